import { html } from 'lit-html';
import { answerRows } from '../../../kit/answer-rows';
import { heading } from '../../../kit/button';
import { tick } from '../../../kit/fields';
import { icon, icons } from '../../../kit/icons';
import { type Block, fitting, type OpenPage, page } from '../../../kit/page';
import { go } from '../../../kit/router';
import { readRows } from '../../../kit/rows';
import { integer, key, table, text } from '../../../kit/table';
import { store } from '../../../platform/store';
import { machines } from './machines';

/** The answers by machine and question, both counted from 1. What was never answered with yes may have no row. */
export const tpms = table('tpms', {
  id_respuesta: key(),
  id_cedula: integer(),
  id_tpm: text(),
  pregunta_tpm: text(),
  valor: integer(),
});

const MACHINE = 'maquinaTPM';
const inHand = () => machines[Number(store.read(MACHINE)) - 1]!;

const percent = (yes: number, { questions }: (typeof machines)[number]) =>
  `${Math.round((100 * yes) / questions.length)}%`;

const questions = fitting(() => {
  const id_tpm = store.read(MACHINE);
  const ticks = inHand().questions.map((question, index) => [`${id_tpm}-${index + 1}`, tick(question)]);
  return answerRows(tpms, Object.fromEntries(ticks), {
    question: ['id_tpm', 'pregunta_tpm'],
    answer: 'valor',
    of: { id_tpm },
  });
});

/** What is looked after at one machine. Each answer is stored as soon as it is given. */
export const preguntasTPM = {
  ...page(
    'Checklist TPM',
    heading(() => inHand().name),
    questions,
  ),
  tools: {
    draw: ({ values }: OpenPage) =>
      html`<b id="total">${percent(Object.values(values).filter((value) => value === '1').length, inHand())}</b>`,
  },
};

const all: Block<{ id_tpm: string | null }[]> = {
  load: ({ report }) => readRows(tpms, report, ['id_tpm'], { valor: 1 }),
  draw: (_, answered) => html`
    <ul class="lines">
      ${machines.map((machine, index) => {
        const number = String(index + 1);
        const yes = answered.filter(({ id_tpm }) => id_tpm === number).length;
        const open = () => {
          store.write({ [MACHINE]: number });
          go(preguntasTPM);
        };
        return html`
          <li>
            <button type="button" class="row" @click=${open}>
              <span>${machine.name}<small>${percent(yes, machine)}</small></span> ${icon(icons.chevron)}
            </button>
          </li>`;
      })}
    </ul>`,
};
export const checklistTPM = page('Checklist TPM', all);
