/*
 * Builds a page for each questionnaire out of its description. The questions come from a catalogue
 * list and the answers from the questionnaire's own table, and the two are matched by the
 * question's place in the list. An answer can be saved by itself, or all changed ones together
 * with the button of the page. Either way `finish` decides inside a transaction whether everything
 * is answered, and only then notes the average and whether there are findings. After a save the
 * page is renewed, so what it shows is what is stored.
 */
import { html, nothing } from 'lit-html';
import { readRows, storeRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import { choice, type Fields, fields, save, showRow } from '../../kit/entries/fields';
import { photo, storedPhoto } from '../../kit/inputs/photo';
import { button, lines, run } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { fold, openNext } from '../../kit/page/fold';
import { fromLists } from '../../kit/page/from-lists';
import { type Block, type Drawing, type OpenPage, type Operation, type Page, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { db, type Transaction, transaction } from '../../platform/database';
import {
  administration,
  averageOf,
  basics,
  finances,
  food,
  hasFindings,
  legality,
  options,
  pointsOf,
  type Questionnaire,
  site,
  works,
} from './questionnaires';
import { ezr_auditoria_promedios, ezr_estado_servicio } from './tables';

/** What is asked, and by what the answer is judged, where the auditor does not say that. */
type Question = Record<'pregunta' | 'criterio', string>;

/**
 * The order of this list matters: a question's place in it is what `indice_pregunta` stores, so
 * reordering the list would attach stored answers to other questions.
 */
const readQuestions = (asked: Questionnaire): Promise<Question[]> => textsIn(asked.list);

/**
 * `tx` lets `finish` read within the transaction of a running save, so that the answer just being
 * stored is counted as well.
 */
const readAnswers = (asked: Questionnaire, report: number, tx = db) =>
  readRows(
    asked.table,
    report,
    [
      'id_dato',
      'indice_pregunta',
      'texto_respuesta',
      'valor_respuesta',
      ...Object.values(asked.texts).map(({ column }) => column),
    ],
    {},
    tx,
  );
type Answer = Awaited<ReturnType<typeof readAnswers>>[number];

/** Notes the result once every question is answered; until then the questionnaire has none. */
async function finish(tx: Transaction, asked: Questionnaire, questions: number, report: number): Promise<boolean> {
  const stored = await readAnswers(asked, report, tx);
  // A list that has become shorter no longer asks for the last ones.
  const answers = stored.filter(({ indice_pregunta }) => indice_pregunta! < questions);
  // The first test is needed because 0 answers to 0 questions would otherwise pass as complete
  // when the list is empty. With 12 questions, 11 answers give false and 12 go on.
  if (!questions || answers.length < questions) return false;
  await storeRow(tx, ezr_auditoria_promedios, report, { [asked.average]: averageOf(asked, answers) });
  // Written in the same transaction as the average, so that result and flag are stored together or
  // not at all. `Number` turns the finding into 1 or 0.
  await storeRow(tx, ezr_estado_servicio, report, { [asked.flag]: Number(hasFindings(asked, answers)) });
  return true;
}

const SAVED = 'Se guardaron los datos correctamente';

/** What is asked of one question; its photo is read only when it is looked at, and written only when it is new. */
function formsOf(asked: Questionnaire, index: number): [answer: Fields, evidence: Fields] {
  const answer = choice('Respuesta:', 'texto_respuesta', options, 'SELECCIONE UNA OPCION');
  // All questions share one page, so each id carries the place of its question: the answer to the
  // third one is `select2`.
  const numbered = Object.entries({ select: answer, ...asked.texts }).map(([name, input]) => [name + index, input]);
  const evidence = { [`imagenC${index}`]: photo('Evidencia fotográfica:', 'foto_evidencia') };
  // Ties both forms to the row of this question, so the photo ends up with the answer it belongs
  // to.
  const place = { indice_pregunta: index };
  // The order of the pair counts: the loading of the page shows the stored row in the first form
  // alone, and `drawQuestion` takes the two apart by position.
  return [
    fields(asked.table, Object.fromEntries(numbered) as typeof asked.texts, place),
    { ...fields(asked.table, evidence, place), adds: true },
  ];
}

/** One question as the page shows it. */
interface Shown extends Question {
  forms: ReturnType<typeof formsOf>;
  answer: Answer | undefined;
}

/** Stores an answer, and the questionnaire's result with the last one. */
function saveAnswer(
  asked: Questionnaire,
  all: Shown[],
  index: number,
  next: (page: OpenPage, finished: boolean) => unknown,
): Operation {
  const { forms, pregunta, criterio } = all[index]!;
  // Set inside the transaction by `also` and read afterwards by `next`, which has no other way to
  // learn whether this answer was the last one missing.
  let finished = false;
  return save(forms, {
    requires: {
      [`select${index}`]: `Por favor, seleccione una opción válida en la pregunta ${index + 1} antes de guardar su respuesta.`,
    },
    // Question, points and criterion are stored beside the answer, so the row can be read without
    // the list. The criterion of the list is left out where the questionnaire has a `criterio`
    // input, since there the auditor gives it; an empty one is stored as null.
    sets: ({ values }) => ({
      texto_pregunta: pregunta,
      valor_respuesta: pointsOf(asked, values[`select${index}`]!),
      ...(!asked.texts.criterio && { valor_criterio: criterio || null }),
    }),
    async also(tx, report) {
      finished = await finish(tx, asked, all.length, report);
    },
    says: '',
    next: (page) => next(page, finished),
  });
}

const saveFormResponses = (asked: Questionnaire, all: Shown[], index: number): Operation =>
  saveAnswer(asked, all, index, async (page, finished) => {
    say('success', finished ? SAVED : `Las respuestas a la pregunta ${index + 1} se han guardado correctamente.`);
    // Renewed before the next question is opened, so that `openNext` works on a page that already
    // knows this answer.
    await page.renew();
    openNext(page);
  });

/** Finishes the questionnaire, with whatever was answered and not saved yet. */
const saveInfo =
  (asked: Questionnaire): Operation =>
  async (page) => {
    // Questions and answers are read again, so an answer stored since the page was drawn is not
    // taken for missing.
    const all = await readShown(asked, page);
    for (const [index, { answer, forms }] of all.entries()) {
      const changed = forms.some(({ inputs }) => Object.keys(inputs).some(page.isChanged));
      // A question with neither a stored answer nor a chosen option is passed over, even if a text
      // or photo was entered. It is reported below among those still open.
      const isGiven = answer || page.values[`select${index}`];
      // The answers are saved one after the other, with an empty `next` so that no message or
      // renewal comes in between. The first save that does not succeed ends the operation; those
      // before it were saves of their own and stay.
      if (isGiven && changed && !(await saveAnswer(asked, all, index, () => {})(page))) return;
    }
    // Asked again although each save already did so, because with nothing changed no save has run.
    if (!(await transaction((tx) => finish(tx, asked, all.length, page.report)))) {
      await page.renew();
      // Gathers the ids of the unanswered questions for `refuse`. With 10 questions and 3 open the
      // message is `some`; with all 10 open, or with an empty list, it is `all`.
      const open = (await readShown(asked, page)).flatMap(({ answer }, index) => (answer ? [] : `select${index}`));
      return refuse(page, open, asked.missing[open.length < all.length ? 'some' : 'all'], '');
    }
    say('success', SAVED);
    await page.renew();
  };

/**
 * Pairs each question with its forms and its stored answer. Without a row for its place `answer`
 * is undefined, which the other functions read as not answered.
 */
async function readShown(asked: Questionnaire, page: OpenPage): Promise<Shown[]> {
  const answers = await readAnswers(asked, page.report);
  return (await readQuestions(asked)).map((question, index) => ({
    ...question,
    forms: formsOf(asked, index),
    answer: answers.find(({ indice_pregunta }) => indice_pregunta === index),
  }));
}

/**
 * The stored photo is drawn only for a stored answer and only while the page holds no new one, so
 * the old and the new never stand side by side. The button builds its operation at the moment of
 * the click.
 */
function drawQuestion(page: OpenPage, asked: Questionnaire, all: Shown[], index: number): Drawing {
  const { pregunta, criterio, answer, forms } = all[index]!;
  const [given, evidence] = forms;
  return fold(
    index + 1,
    { title: pregunta, says: answer?.texto_respuesta ?? 'Sin contestar', done: answer !== undefined },
    html`
      <div>
        ${criterio ? page.draw(lines(criterio)) : nothing}
        ${given.draw(page, {})}
        ${answer && !page.values[`imagenC${index}`] ? storedPhoto(asked.table, 'foto_evidencia', answer.id_dato) : nothing}
        ${evidence.draw(page, {})}
        <button type="button" class="primary" @click=${() => run(page, saveFormResponses(asked, all, index))}>
          Guardar respuesta
        </button>
      </div>`,
  );
}

function questionnairePage(asked: Questionnaire): Page {
  const questions: Block<Shown[]> = {
    async load(page) {
      const all = await readShown(asked, page);
      // The page has to know both forms, but only the first is filled from the stored row: the
      // columns read for an answer do not include the photo.
      for (const { forms, answer } of all) {
        for (const form of forms) page.knows(form);
        showRow(page, forms[0].inputs, answer);
      }
      return all;
    },
    draw: (page, all) => html`
      <div class="folds">${all.map((_, index) => drawQuestion(page, asked, all, index))}</div>
      ${all.length ? nothing : html`<p class="none">No hay preguntas. Sincroniza tus datos desde el menú.</p>`}`,
  };
  // Reckoned from the answers stored so far, so it already shows a value before the questionnaire
  // is finished and a result is noted.
  const average: Block<number> = {
    load: async ({ report }) => averageOf(asked, await readAnswers(asked, report)),
    draw: (_, average) => html`<b id="promedio">${average}%</b>`,
  };
  return {
    ...page(asked.title, fromLists(questions), button('Guardar cuestionario', saveInfo(asked))),
    tools: average,
  };
}

/**
 * Built once on load. The module is handed whole to the tenant, so these export names reach the
 * kit along with the pages.
 */
export const ezr_alimentos = questionnairePage(food);
export const ezr_obra = questionnairePage(works);
export const ezr_requisitos_basicos = questionnairePage(basics);
export const ezr_analisis_administrativo = questionnairePage(administration);
export const ezr_analisis_financiero = questionnairePage(finances);
export const ezr_analisis_legal = questionnairePage(legality);
export const ezr_sitio = questionnairePage(site);
