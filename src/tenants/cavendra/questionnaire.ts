import { button } from '../../kit/button';
import { type Input, onEntering, oneOf, packed, proposing, save, text, when, writing } from '../../kit/fields';
import { type AnyBlock, type OpenPage, type Page, page } from '../../kit/page';
import { locates } from '../../kit/place';
import type { questionnaireTable } from '../../kit/questions/questionnaire';
import { readRow, storeRow } from '../../kit/rows';
import { stampedPhoto } from '../../kit/stamped-photo';
import type { Mark } from '../../kit/tour';

/** Answered with a text, or with yes or no; a no asks for its reason and a photo. */
interface Question {
  asked: string;
  kind: 'text' | 'checkbox';
  /** What a message calls it. */
  called: string;
}
export const free = (asked: string, called = asked.replace(/:$/, '')): Question => ({ asked, kind: 'text', called });
export const yesNo = (asked: string): Question => ({ asked, kind: 'checkbox', called: asked });

/** What a page asks. Each question's inputs carry its number, counted from 1. */
export interface Questionnaire {
  title: string;
  table: ReturnType<typeof questionnaireTable>;
  questions: Question[];
}

type Values = OpenPage['values'];

const YES = 'SI';
const NO = 'NO';
const answerId = ({ kind }: Question, number: number) => `${kind === 'text' ? 'pregunta' : 'toggle'}${number}`;

function inputsOf(question: Question, number: number): Record<string, Input> {
  const { asked, kind } = question;
  const id = answerId(question, number);
  if (kind === 'text') return { [id]: text(asked) };
  const isNo = (values: Values) => values[id] === NO;
  const evidence = {
    [`motivo${number}`]: text(`${number}.1 Motivo:`),
    ...stampedPhoto(`${number}.2 Evidencia fotográfica:`, number),
  };
  return {
    [id]: oneOf(asked, undefined, { [`${id}_si`]: ['Sí', YES], [`${id}_no`]: ['No', NO] }),
    ...when(isNo, evidence),
  };
}

/** The first thing that is missing, as the text to say. */
function lacking({ questions }: Questionnaire, values: Values): string | undefined {
  const toSave = 'para continuar con el proceso de guardado.';
  for (const [index, question] of questions.entries()) {
    const number = index + 1;
    const answer = values[answerId(question, number)];
    if (!answer) return `Es necesario ingresar: ${question.called} ${toSave}`;
    if (question.kind === 'text' || answer === YES) continue;
    if (!values[`motivo${number}`]) return `Es necesario ingresar ${number}.1 Motivo ${toSave}`;
    if (!values[`imagenC${number}`]) return `Es necesario ingresar ${number}.2 Evidencia fotográfica ${toSave}`;
  }
}

/** The answers as they are sent. */
const answersTo = ({ questions }: Questionnaire, values: Values): string =>
  JSON.stringify(
    questions.map((question, index) => {
      const number = index + 1;
      const answer = values[answerId(question, number)];
      const evidence = {
        fechaCaptura: values[`fechaCapturaimagenC${number}`],
        geolocation: values[`geolocationimagenC${number}`],
        motivo: values[`motivo${number}`],
        imagen: values[`imagenC${number}`],
      };
      return {
        indice_pregunta: index,
        texto_pregunta: question.asked,
        texto_respuesta: answer,
        html_input: question.kind,
        evidencias: question.kind === 'checkbox' && answer === NO ? [evidence] : [],
      };
    }),
  );

/** A page that keeps whatever is entered. Its button turns that into the answers that are sent. */
export function questionnairePage(asked: Questionnaire, ...others: AnyBlock[]): Page {
  const { table, title, questions } = asked;
  const yes = questions.flatMap((question, index) =>
    question.kind === 'checkbox' ? [answerId(question, index + 1)] : [],
  );
  const inputs = Object.assign({}, ...questions.map((question, index) => inputsOf(question, index + 1)));
  const form = proposing(packed(table, 'formData_jsonString', inputs), async () =>
    Object.fromEntries(yes.map((id) => [id, YES])),
  );
  const saveFormData = save(form, { says: '', next: ({ redraw }) => redraw() });
  const answered = writing(form, (tx, report, row) =>
    storeRow(tx, table, report, {
      formData_jsonString: JSON.stringify(row),
      respuestas_jsonString: answersTo(asked, row as Values),
    }),
  );
  const saveQuizInfo = save(answered, {
    refuses: ({ values }) => lacking(asked, values),
    says: 'El registro se guardo satisfactoriamente',
  });
  return page(title, locates(), onEntering(form, saveFormData), button('Guardar', saveQuizInfo), ...others);
}

async function kept(asked: Questionnaire, report: number) {
  const row = await readRow(asked.table, report, ['formData_jsonString', 'respuestas_jsonString']);
  const entered = row?.formData_jsonString;
  return { entered: entered && answersTo(asked, JSON.parse(entered)), answers: row?.respuestas_jsonString };
}

/** The answers that are sent hold all that was entered. */
export const finished =
  (asked: Questionnaire): Mark =>
  async (report) => {
    const { entered, answers } = await kept(asked, report);
    return Boolean(answers) && entered === answers;
  };

export async function isOpen(asked: Questionnaire, report: number): Promise<boolean> {
  const { entered, answers } = await kept(asked, report);
  return Boolean(entered) && entered !== answers;
}
