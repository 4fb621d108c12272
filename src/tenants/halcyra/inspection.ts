import { atOnce, fields, longText, oneOf } from '../../kit/entries/fields';
import { heading } from '../../kit/page/button';
import { type AnyBlock, onlyIf, page } from '../../kit/page/page';
import { type Question, questions } from './questions';
import { albums } from './slots';
import { checklist_halcyra } from './tables';

const PHASE = 1;

const idOf = (question: string) => `p${questions.findIndex(({ asks }) => asks === question) + 1}`;

/** Each answer is a row of its own, stored as soon as it is given. */
function control({ asks, inWords }: Question): AnyBlock {
  const id = idOf(asks);
  const yes = `${id}-1`;
  const no = `${id}-2`;
  const input = inWords ? longText(asks, 'valor') : oneOf(asks, 'valor', { [yes]: ['Sí', '1'], [no]: ['No', '0'] });
  return atOnce(fields(checklist_halcyra, { [id]: input }, { pregunta: asks, fase: PHASE }), {
    sets: ({ values }) => (inWords ? { tipo: 'TEXTAREA', id } : { tipo: 'radio', id: values[id] === '1' ? yes : no }),
    says: '',
    next: (page) => page.redraw(),
  });
}

const answers = questions.map((question) => {
  const { after } = question;
  return after ? onlyIf(({ values }) => values[idOf(after)] === '1', control(question)) : control(question);
});

/** The phase of the photos that are taken of the control panel. */
export const PANEL = 2;
export const checklist_inspeccion_halcyra = page(
  'Checklist',
  ...albums(PANEL, {
    1: 'Fotografía del panel de control por dentro',
    2: 'Fotografía del panel de control después de la inspección',
  }),
  heading('Inspección'),
  ...answers,
);
