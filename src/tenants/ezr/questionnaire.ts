/*
 * Builds a page for each questionnaire from its description, with questions from a JSON catalogue
 * and answers from the questionnaire's table, joined by place. Saving an answer stores its row
 * first; `finish` then reads everything again and, once nothing is missing, writes the average and
 * the findings flag in a transaction of its own. The button of the page first saves the changes
 * made to answers already stored and then tries to finish. The photo is kept apart from the other
 * inputs of an answer, so several steps name it separately.
 */
import { html, nothing } from 'lit-html';
import { button, lines, run } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { choice, fieldsWhere, inputs, save, showRow } from '../../kit/fields';
import { fold, openNext } from '../../kit/fold';
import { type Block, type Drawing, type OpenPage, type Operation, type Page, page } from '../../kit/page';
import { photo, storedPhoto } from '../../kit/photo';
import { readRows, storeRow } from '../../kit/rows';
import { asTheyAre } from '../../kit/text';
import { getJSON, whenArrived } from '../../platform/catalogues';
import { transaction } from '../../platform/database';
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

interface Question {
  pregunta: string;
  /** By what the answer is judged, where the auditor does not say that. */
  criterio?: string;
}

/** The questions, and the answers that are stored, by the question's place. */
async function read(asked: Questionnaire, report: number) {
  // A list that cannot be read counts as empty: the page then asks the user to synchronise instead
  // of failing.
  const questions = await getJSON<Question[]>(asked.list).catch(() => []);
  const texts = Object.values(asked.texts).map(({ column }) => column);
  const rows = await readRows(asked.table, report, [
    'id_dato',
    'indice_pregunta',
    'texto_respuesta',
    'valor_respuesta',
    ...texts,
  ]);
  // Gives one entry per question, undefined where nothing is stored: 3 questions with rows for
  // places 0 and 2 give [row, undefined, row]. Rows beyond the end of the list drop out here, so
  // they count neither as answers nor in the average.
  const answers = questions.map((_, index) => rows.find(({ indice_pregunta }) => indice_pregunta === index));
  return { questions, answers };
}
type Answered = Awaited<ReturnType<typeof read>>;

/**
 * Leaves out the gaps, for those who need just the stored answers. The place in the result is then
 * no longer that of the question; `indice_pregunta` still is.
 */
const given = ({ answers }: Answered) => answers.flatMap((answer) => answer ?? []);

/** Notes the result once every question is answered; until then the questionnaire has none. */
async function finish(asked: Questionnaire, report: number): Promise<boolean> {
  const answered = await read(asked, report);
  const answers = given(answered);
  // The first test covers an empty list, where 0 < 0 is false and the questionnaire would pass as
  // finished. With 8 questions, 7 answers return false and 8 go on.
  if (!answers.length || answers.length < answered.questions.length) return false;
  // Average and flag go into different tables, and the transaction keeps one from being stored
  // without the other. The reading above is done before it begins.
  await transaction(async (tx) => {
    await storeRow(tx, ezr_auditoria_promedios, report, { [asked.average]: averageOf(asked, answers) });
    await storeRow(tx, ezr_estado_servicio, report, { [asked.flag]: Number(hasFindings(asked, answers)) });
  });
  return true;
}

const SAVED = 'Se guardaron los datos correctamente';

/**
 * Makes the inputs of one question without its photo. The ids end in the question's place, as
 * `select0` and `select1`, because all questions share one page, and `fieldsWhere` ties them to
 * the row with that place. Both drawing and saving call this, so they agree on the ids.
 */
const answerForm = (asked: Questionnaire, index: number) => {
  const texts = asTheyAre(...options);
  const answer = choice('Respuesta:', 'texto_respuesta', texts, 'SELECCIONE UNA OPCION');
  const all = { select: answer, ...asked.texts };
  const numbered = Object.entries(all).map(([name, input]) => [name + index, input]);
  return fieldsWhere(asked.table, { indice_pregunta: index }, Object.fromEntries(numbered) as typeof asked.texts);
};

/**
 * Saves one answer and shows no message of its own; what follows is up to the caller's `next`,
 * which runs after the photo is settled.
 */
const saveAnswer = (
  asked: Questionnaire,
  { pregunta, criterio }: Question,
  index: number,
  next: Operation,
): Operation =>
  save(answerForm(asked, index), {
    requires: {
      [`select${index}`]: `Por favor, seleccione una opción válida en la pregunta ${index + 1} antes de guardar su respuesta.`,
    },
    // The criterion and the photo are set only when there is one. Otherwise the spread adds
    // nothing and the column is not among those set, so saving a changed text does not hand over
    // an empty photo.
    sets: ({ values }) => ({
      texto_pregunta: pregunta,
      valor_respuesta: pointsOf(asked, values[`select${index}`]!),
      ...(criterio && { valor_criterio: criterio }),
      ...(values[`imagenC${index}`] && { foto_evidencia: values[`imagenC${index}`] }),
    }),
    says: '',
    next(page) {
      // The photo is not an input of `answerForm`, so it is settled here by its id, once the save
      // has gone through.
      page.settle([`imagenC${index}`]);
      return next(page);
    },
  });

const saveFormResponses = (asked: Questionnaire, question: Question, index: number): Operation =>
  saveAnswer(asked, question, index, async (page) => {
    // Has to come after the save, since `finish` counts the rows in the table and not what the
    // page holds.
    const finished = await finish(asked, page.report);
    say('success', finished ? SAVED : `Las respuestas a la pregunta ${index + 1} se han guardado correctamente.`);
    // Reloaded before the next question is opened, so that `openNext` meets the page with this
    // answer in it.
    await page.reload();
    openNext(page);
  });

/** Finishes the questionnaire, with whatever was added to its answers since they were saved. */
const saveInfo =
  (asked: Questionnaire): Operation =>
  async (page) => {
    // Read once for the whole loop: it tells which questions have a stored answer, and saving
    // those again does not change that.
    const { questions, answers } = await read(asked, page.report);
    for (const [index, question] of questions.entries()) {
      // The photo's id is added by hand, as the inputs of the form do not include it; a new photo
      // alone is then enough for the answer to be saved.
      const ids = [`imagenC${index}`, ...Object.keys(answerForm(asked, index).inputs)];
      // Only questions with a stored answer are saved here. One that was never saved stays out,
      // whatever was entered, and makes `finish` return false below. The empty `next` avoids a
      // message and a reload for every answer.
      if (answers[index] && ids.some(page.isChanged)) await saveAnswer(asked, question, index, () => {})(page);
    }
    // Ends with the warning and without a reload, so what was entered and not saved stays on the
    // page.
    if (!(await finish(asked, page.report))) return say('warning', asked.missing);
    say('success', SAVED);
    await page.reload();
  };

/**
 * Draws one question as a fold that counts as done once a row is stored for it. The stored photo
 * appears only while the page holds no new one. The photo's input is drawn apart from the form,
 * under the id by which `saveAnswer` looks for it.
 */
function drawQuestion(page: OpenPage, asked: Questionnaire, { questions, answers }: Answered, index: number): Drawing {
  const question = questions[index]!;
  const answer = answers[index];
  const evidence = `imagenC${index}`;
  return fold(
    index + 1,
    { title: question.pregunta, says: answer?.texto_respuesta ?? 'Sin contestar', done: answer !== undefined },
    html`
      <div>
        ${question.criterio ? page.draw(lines(question.criterio)) : nothing}
        ${answerForm(asked, index).draw(page, {})}
        ${answer && !page.values[evidence] ? storedPhoto(asked.table, 'foto_evidencia', answer.id_dato) : nothing}
        ${inputs({ [evidence]: photo('Evidencia fotográfica:') }).draw(page, {})}
        <button type="button" class="primary" @click=${() => run(page, saveFormResponses(asked, question, index))}>
          Guardar respuesta
        </button>
      </div>`,
  );
}

function questionnairePage(asked: Questionnaire): Page {
  const questions: Block<Answered> = {
    // The questions may arrive when the page is already open; it is then reloaded to show them.
    open: (page) => whenArrived(page.reload, page.signal),
    async load(page) {
      const answered = await read(asked, page.report);
      for (const answer of given(answered)) {
        // The place is taken from the row itself, because `given` has closed the gaps. It is
        // certain to be there, as `read` matched the rows by it.
        showRow(page, answerForm(asked, answer.indice_pregunta!).inputs, answer);
      }
      return answered;
    },
    draw: (page, answered) => html`
      <div class="folds">${answered.questions.map((_, index) => drawQuestion(page, asked, answered, index))}</div>
      ${answered.questions.length ? nothing : html`<p class="none">No hay preguntas. Sincroniza tus datos desde el menú.</p>`}`,
  };
  // Reads the answers for itself and averages those stored so far, so it shows a value before the
  // questionnaire is finished.
  const average: Block<number> = {
    load: async ({ report }) => averageOf(asked, given(await read(asked, report))),
    draw: (_, average) => html`<b id="promedio">${average}%</b>`,
  };
  return { ...page(asked.title, questions, button('Guardar cuestionario', saveInfo(asked))), tools: average };
}

/**
 * One page per questionnaire, built on load; they differ only in the description passed in.
 */
export const ezr_alimentos = questionnairePage(food);
export const ezr_obra = questionnairePage(works);
export const ezr_requisitos_basicos = questionnairePage(basics);
export const ezr_analisis_administrativo = questionnairePage(administration);
export const ezr_analisis_financiero = questionnairePage(finances);
export const ezr_analisis_legal = questionnairePage(legality);
export const ezr_sitio = questionnairePage(site);
