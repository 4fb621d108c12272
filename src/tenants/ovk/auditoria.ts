/*
 * Runs an audit that is stored as it is answered. Choosing a kind of company copies its questions
 * into OVK_Respuesta, one row each, and opens the audit page; there answers and recommendations go
 * to the question's row at once and photos to OVK_Fotos. The number in orden holds this together:
 * it finds the row, names the inputs and ties photos to their question, so it must be unique
 * within a report. Finishing only checks that the obligatory questions are answered. Choosing
 * another audit clears both tables, but not before its questions are known.
 */
import { eq } from 'drizzle-orm';
import { html } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { addRow, hasRows, readRows, storeRow } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { recordsIn, said } from '../../kit/data/text';
import { atOnce, entry, fields, longText, oneOf, worth } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { ELIMITO, list } from '../../kit/lists/list';
import { button, heading, ways } from '../../kit/page/button';
import { askToLose, askWhich, say } from '../../kit/page/dialogs';
import { fold } from '../../kit/page/fold';
import { type Block, type Drawing, type OpenPage, type Operation, page } from '../../kit/page/page';
import { back, replace } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import type { Mark } from '../../kit/report/tour';
import { getJSON } from '../../platform/catalogues';
import { transaction } from '../../platform/database';
import { datosOVK, OVK_Fotos, OVK_Respuesta } from './tables';

/** The four audits in the order of the downloaded list. */
const audits = ['Hotel', 'Restaurante', 'Industria', 'Oficinas'];

type Question = Pick<Row<typeof OVK_Respuesta>, 'id_pregunta' | 'orden' | 'pregunta' | 'factor' | 'obligatorio'>;
type Answer = Pick<Row<typeof OVK_Respuesta>, 'orden' | 'pregunta' | 'respuesta' | 'recomendacion' | 'obligatorio'>;

const given = (report: number): Promise<Answer[]> =>
  readRows(OVK_Respuesta, report, ['orden', 'pregunta', 'respuesta', 'recomendacion', 'obligatorio']);

/**
 * Only null means unanswered: a "No" is stored as 0, so a test for falsy values would take it for
 * missing.
 */
const open = ({ respuesta }: Answer) => respuesta === null;

/**
 * Needs every question answered, the optional ones too. The length is checked because some() is
 * false on an empty list, and a report without an audit would otherwise count as done.
 */
export const audited: Mark = async (report) => {
  const answers = await given(report);
  return answers.length > 0 && !answers.some(open);
};

/**
 * The questions of an audit as a report keeps them. Answers and photos know theirs by its number: one that has none, or that of
 * another, gets its own.
 */
function questionsOf(audit: unknown): Question[] {
  const listed = recordsIn<Question>(audit).filter(({ pregunta }) => said(pregunta));
  const numbers = listed.map(({ orden }) => worth(said(orden)));
  // The highest number in use, from which new ones go on. The 0 keeps Math.max from giving
  // -Infinity when no question has a number.
  let last = Math.max(0, ...numbers.filter(Boolean));
  // The first question to use a number keeps it and a later one gets the next free number: 1, 2,
  // 2, 5 starts with last at 5 and becomes 1, 2, 6, 5.
  return listed.map(({ id_pregunta, pregunta, factor, obligatorio }, index) => ({
    id_pregunta,
    orden: numbers.indexOf(numbers[index]!) === index ? numbers[index]! : ++last,
    pregunta: said(pregunta),
    factor: said(factor),
    obligatorio: Number(obligatorio) || 0,
  }));
}

/** Keeps the questions of an audit with the report, in place of those of another one. */
const begin =
  (audit: number): Operation =>
  async ({ report }) => {
    // A failed read gives an empty list, so lists[audit] is undefined and the error does not break
    // off the operation.
    const lists = await getJSON<unknown[]>('Preguntas-OVK-1').catch(() => []);
    const questions = questionsOf(lists[audit]);
    // Checked before anything is deleted: without new questions the report keeps the audit it has.
    if (!questions.length) return say('warning', 'No hay preguntas. Sincroniza tus datos desde el menú.');
    // One transaction, so a failure cannot leave the old answers gone and the new questions half
    // written. The photos go too, because an old one with orden 3 would turn up under the new
    // question 3.
    await transaction(async (tx) => {
      for (const table of [OVK_Respuesta, OVK_Fotos]) await tx.delete(table).where(eq(table.id_cedula, report));
      // The stored kinds count from 1: Hotel, at index 0, becomes 1 and Oficinas becomes 4.
      await storeRow(tx, datosOVK, report, { tipo_empresa: audit + 1 });
      for (const question of questions) await addRow(tx, OVK_Respuesta, report, question);
    });
    await replace(Recorrido1OVK);
  };

export const tipoAud = page(
  'Tipo de auditoría',
  ways(heading('¿Qué tipo de empresa vas a auditar?'), ...audits.map((name, audit) => button(name, begin(audit)))),
);

/** Whatever is answered, written or photographed is stored at once. */
const answer = (orden: number) => {
  // The answer is kept as 1 or 0. Its input is called Res plus the number, a name that load and
  // the finishing check build in the same way, and { orden } ties the field to the row of this one
  // question.
  const options = { [`Res2-${orden}`]: ['Sí', 1], [`Res1-${orden}`]: ['No', 0] } as const;
  return atOnce(fields(OVK_Respuesta, { [`Res${orden}`]: oneOf('Respuesta:', 'respuesta', options) }, { orden }), {
    sets: () => ({ fecha: dateTime() }),
    says: '',
  });
};
const advice = (orden: number) =>
  atOnce(fields(OVK_Respuesta, { [`RE${orden}`]: longText('Recomendación:', 'recomendacion') }, { orden }));
/**
 * A photo is a new row, so its question's number is set along with it; drawQuestion finds it again
 * by that number.
 */
const evidence = (orden: number) =>
  atOnce(entry(OVK_Fotos, { [`imagenC${orden}`]: photo('Evidencia:', 'Foto') }), {
    sets: () => ({ orden, FechaHora: dateTime() }),
    says: '',
  });
const photos = (orden: number) =>
  list(OVK_Fotos, { id: `tabla_fotos${orden}`, removed: ELIMITO, photo: 'Foto', texts: { Fecha: 'FechaHora' } });

interface Asked {
  answers: Answer[];
  taken: Pick<Row<typeof OVK_Fotos>, 'ID_Fotos' | 'orden' | 'FechaHora'>[];
}

const drawQuestion = (page: OpenPage, { answers, taken }: Asked, index: number): Drawing => {
  const { pregunta, respuesta, obligatorio, orden } = answers[index]!;
  const own = taken.filter((photo) => photo.orden === orden);
  // null is tested before the value, as 0 has to read "No" and not "Sin contestar".
  const says = respuesta === null ? (obligatorio ? 'Obligatoria' : 'Sin contestar') : respuesta ? 'Sí' : 'No';
  return fold(
    index + 1,
    { title: pregunta ?? '', says, done: respuesta !== null },
    html`<div>
      ${answer(orden!).draw(page, {})} ${advice(orden!).draw(page, {})} ${evidence(orden!).draw(page, {})} ${own.length ? photos(orden!).draw(page, own) : ''}
    </div>`,
  );
};

const questions: Block<Asked> = {
  async load(page) {
    const [answers, taken] = await Promise.all([
      given(page.report),
      readRows(OVK_Fotos, page.report, ['ID_Fotos', 'orden', 'FechaHora']),
    ]);
    // The fields of a question are drawn with an empty state, so the stored values reach the
    // inputs through show, under the names that answer and advice give them.
    for (const { orden, respuesta, recomendacion } of answers) {
      page.show(`Res${orden}`, respuesta);
      page.show(`RE${orden}`, recomendacion);
    }
    return { answers, taken };
  },
  draw: (page, asked) =>
    html`<div class="folds">${asked.answers.map((_, index) => drawQuestion(page, asked, index))}</div>`,
};

/** The questions that must be answered and are not: their numbers, and where they are answered. */
const missing = async (report: number) =>
  (await given(report)).flatMap((answer, index) =>
    answer.obligatorio && open(answer) ? { number: index + 1, id: `Res${answer.orden}` } : [],
  );

/**
 * The message gives positions while the ids use orden: if the third question has orden 6, the
 * worker reads 3 and the input referred to is Res6. Optional questions do not hold anyone back.
 */
export const terminarAuditoriaOVK: Operation = async (page) => {
  const unanswered = await missing(page.report);
  if (!unanswered.length) return back();
  const numbers = unanswered.map(({ number }) => number).join();
  const ids = unanswered.map(({ id }) => id);
  return refuse(page, ids, `Debe de contestar las pregunta numero: ${numbers}`, 'Falta Pregunta');
};
const LEAVE = 'Salir a Menu';
/**
 * Without a choice in the dialog the page stays open. "Salir a Menu" goes back without the check
 * for unanswered questions, while the other choice takes the same way as the save button.
 */
export const regresarOVK: Operation = async (page) => {
  const answer = await askWhich('¿Que acción desea realizar?', 'Aviso', LEAVE, 'Guardar y Salir');
  if (answer) return answer === LEAVE ? back() : terminarAuditoriaOVK(page);
};

const changeAudit: Operation = async ({ report }) => {
  const question = 'Se borrarán las respuestas y las fotos de esta auditoría. ¿Deseas elegir otra?';
  // Asks only when an answer, a recommendation or a photo would be lost. Nothing is deleted here:
  // that happens in begin, once another kind has been chosen and its questions were found.
  const begun = (await given(report)).some((answer) => !open(answer) || answer.recomendacion);
  if (!(begun || (await hasRows(OVK_Fotos, report))) || (await askToLose(question))) await replace(tipoAud);
};

/**
 * back comes after the spread so that it holds over one that page may return. Leaving with it
 * therefore asks the same question as regresarOVK.
 */
export const Recorrido1OVK = {
  ...page(
    'Auditoría',
    questions,
    button('Guardar y Salir', terminarAuditoriaOVK),
    button('Elegir otra auditoría', changeAudit, 'secondary'),
  ),
  back: regresarOVK,
};
