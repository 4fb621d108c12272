/*
 * Turns the catalogue of questions into the preventive report's checklist page, together with the
 * photos of the control panel. Each question becomes an input, and `answerRows` ties the inputs to
 * rows of `checklist_halcyra` that also carry the question's text and the type and id of its
 * control.
 */
import { answerRows } from '../../kit/entries/answer-rows';
import { type Input, longText, oneOf, when } from '../../kit/entries/fields';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { nextSection } from '../../kit/report/tour';
import { type Question, questions } from './questions';
import { albums } from './slots';
import { checklist_halcyra } from './tables';

const PHASE = 1;

const YES = '1';

function input(id: string, { asks, inWords, after }: Question): Input {
  // The option ids must agree with those that `sets` builds further down: `-1` stands for yes and
  // `-2` for no.
  const answer = inWords
    ? longText(asks)
    : oneOf(asks, undefined, { [`${id}-1`]: ['Sí', YES], [`${id}-2`]: ['No', '0'] });
  // A dependent question applies once the one it follows is answered "1"; a no or a missing answer
  // leaves it out.
  return after ? when((values) => values[after] === YES, answer) : answer;
}

const inputs = Object.fromEntries(Object.entries(questions).map(([id, question]) => [id, input(id, question)]));
const answers = answerRows(checklist_halcyra, inputs, {
  question: ['pregunta'],
  called: (id) => questions[id]!.asks,
  answer: 'valor',
  of: { fase: PHASE },
  // For a question with id `q`, "1" is stored with id `q-1` and "0" with `q-2`. With no answer
  // yet, `answer &&` passes the empty value on, so that no option is named by mistake.
  sets: (id, answer) =>
    questions[id]!.inWords
      ? { tipo: 'TEXTAREA', id }
      : { tipo: 'radio', id: answer && `${id}-${answer === YES ? 1 : 2}` },
});

/** The phase of the photos that are taken of the control panel. */
export const PANEL = 2;
/**
 * Number 1 must stay with the photo of the inside: the preventive report looks for `apartado` 1 in
 * this phase before it lets the worker close.
 */
export const checklist_inspeccion_halcyra = page(
  'Checklist',
  ...albums(PANEL, {
    1: 'Fotografía del panel de control por dentro',
    2: 'Fotografía del panel de control después de la inspección',
  }),
  heading('Inspección'),
  answers,
  button('Continuar', nextSection),
);
