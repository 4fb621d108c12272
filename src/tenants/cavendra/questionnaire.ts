/*
 * Builds a page of numbered questions whose answers go into one table. A question is made by free,
 * yesNo or photoFirst, and questionnaire lays the questions on a sheet with the functions that
 * turn entered values into stored answers and evidence. questionnairePage then proposes a yes for
 * the yes-or-no questions and sets a save button under the form. A question's place in the list,
 * counted from 1, names its inputs, its requirements and its evidence, so these must agree on the
 * number.
 */
import type { questionnaireTable } from '../../families/questions/questionnaire';
import { type Sheet, sheet } from '../../families/questions/sheet';
import { platformDateTime } from '../../kit/data/dates';
import { type Input, oneOf, proposing, save, text, when } from '../../kit/entries/fields';
import { locates } from '../../kit/inputs/place';
import { stampedPhoto } from '../../kit/inputs/stamped-photo';
import { button } from '../../kit/page/button';
import { type AnyBlock, type Page, page } from '../../kit/page/page';

/** Answered with a text, or with yes or no; a no asks for its reason and a photo. */
interface Question {
  asked: string;
  kind: 'text' | 'checkbox';
  /** What a message calls it. */
  called: string;
  /** Which of the two a no is asked for first. */
  photoFirst?: boolean;
}
/**
 * The message puts its own colon before the name, so a closing one is cut: "Tipo de Inventario:"
 * is called "Tipo de Inventario".
 */
export const free = (asked: string, called = asked.replace(/:$/, '')): Question => ({ asked, kind: 'text', called });
export const yesNo = (asked: string): Question => ({ asked, kind: 'checkbox', called: asked });
export const photoFirst = (question: Question): Question => ({ ...question, photoFirst: true });

const YES = 'SI';
const NO = 'NO';
/**
 * Both kinds share one count: a text in seventh place is pregunta7, a yes or no in first place is
 * toggle1.
 */
const answerId = ({ kind }: Question, number: number) => `${kind === 'text' ? 'pregunta' : 'toggle'}${number}`;

function inputsOf(question: Question, number: number): Record<string, Input> {
  const { asked, kind } = question;
  const id = answerId(question, number);
  if (kind === 'text') return { [id]: text(asked) };
  return {
    [id]: oneOf(asked, undefined, { [`${id}_si`]: ['Sí', YES], [`${id}_no`]: ['No', NO] }),
    ...when((values) => values[id] === NO, {
      [`motivo${number}`]: text(`${number}.1 Motivo:`),
      ...stampedPhoto(`${number}.2 Evidencia fotográfica:`, number, undefined, platformDateTime),
    }),
  };
}

/** What must be there of a question, in order, each with what is said when it is not. */
function requiredOf(question: Question, number: number): [id: string, lacking: string][] {
  // The caller brings the separator along: ": " before a question's name, a blank before "3.1
  // Motivo".
  const lacking = (what: string) => `Es necesario ingresar${what} para continuar con el proceso de guardado.`;
  const answer: [string, string] = [answerId(question, number), lacking(`: ${question.called}`)];
  if (question.kind === 'text') return [answer];
  const reason: [string, string] = [`motivo${number}`, lacking(` ${number}.1 Motivo`)];
  const photo: [string, string] = [`imagenC${number}`, lacking(` ${number}.2 Evidencia fotográfica`)];
  return question.photoFirst ? [answer, photo, reason] : [answer, reason, photo];
}

/** What a page asks, on one sheet. */
export type Questionnaire = Sheet<Question>;

export const questionnaire = (
  title: string,
  table: ReturnType<typeof questionnaireTable>,
  ...questions: Question[]
): Questionnaire => ({
  title,
  table,
  questions,
  inputs: inputsOf,
  // The first value is taken as the answer, so inputsOf has to keep the answer's own input ahead
  // of the reason and the photo.
  answer: ({ asked, kind }, answer) => ({
    texto_pregunta: asked,
    texto_respuesta: Object.values(answer)[0],
    html_input: kind,
  }),
  evidence: (answer, number) => ({
    fechaCaptura: answer[`fechaCapturaimagenC${number}`]!,
    geolocation: answer[`geolocationimagenC${number}`]!,
    motivo: answer[`motivo${number}`]!,
  }),
});

/** Everything complies until the worker says otherwise. */
export function questionnairePage(asked: Questionnaire, ...others: AnyBlock[]): Page {
  const numbered = asked.questions.map((question, index) => [question, index + 1] as const);
  // A yes or no in second place gives ["toggle2", "SI"]; a text gives an empty array, which
  // flatMap drops, so nothing is proposed for it.
  const begins = numbered.flatMap(([question, number]) =>
    question.kind === 'checkbox' ? [[answerId(question, number), YES]] : [],
  );
  const form = proposing(sheet(asked), async () => Object.fromEntries(begins));
  const saveQuizInfo = save(form, {
    requires: Object.fromEntries(numbered.flatMap(([question, number]) => requiredOf(question, number))),
    titled: 'Atención',
    says: 'El registro se guardo satisfactoriamente',
  });
  return page(asked.title, locates(), form, button('Guardar', saveQuizInfo), ...others);
}
