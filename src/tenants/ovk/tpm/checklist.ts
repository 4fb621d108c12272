import { html } from 'lit-html';
import { attempt, heading } from '../../../kit/button';
import { tick } from '../../../kit/fields';
import { icon, icons } from '../../../kit/icons';
import { type Block, type OpenPage, page } from '../../../kit/page';
import { go } from '../../../kit/router';
import { readRows, storeRow } from '../../../kit/rows';
import { integer, key, table, text } from '../../../kit/table';
import { transaction } from '../../../platform/database';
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

const questions: Block = {
  async load(page) {
    const answers = await readRows(tpms, page.report, ['pregunta_tpm', 'valor'], { id_tpm: store.read(MACHINE) });
    for (const { pregunta_tpm, valor } of answers) page.show(`pregunta${pregunta_tpm}`, valor);
  },
  draw: (page) =>
    inHand().questions.map((question, index) => {
      const answer = { id_tpm: store.read(MACHINE), pregunta_tpm: String(index + 1) };
      const enter: OpenPage['enter'] = (id, value) => {
        page.enter(id, value);
        attempt(page, () => transaction((tx) => storeRow(tx, tpms, page.report, { valor: Number(value) }, answer)));
      };
      return tick(question).draw(`pregunta${index + 1}`, { ...page, enter });
    }),
};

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
