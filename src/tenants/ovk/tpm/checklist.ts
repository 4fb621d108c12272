/*
 * Shows the machines with the share of their questions answered yes, and a page of questions for
 * each machine. The two are joined by `id_tpm`, the machine's place in `machines` counted from 1
 * and carried as text: the list passes it on, and the questions page finds its machine by it. Both
 * take their percentages from `tpms`, so the places of machines and questions must not change
 * while answers are stored.
 */
import { html, nothing } from 'lit-html';
import { readRows } from '../../../kit/data/rows';
import { integer, key, table, text } from '../../../kit/data/table';
import { comparable } from '../../../kit/data/text';
import { answerRows } from '../../../kit/entries/answer-rows';
import { type Input, inputs, sought, tick } from '../../../kit/entries/fields';
import { heading, rowButton } from '../../../kit/page/button';
import { icons } from '../../../kit/page/icons';
import { type Block, fitting, type OpenPage, page } from '../../../kit/page/page';
import { go } from '../../../kit/page/router';
import { holdsUnsaved } from '../../../kit/page/unsaved';
import { machines } from './machines';

/** The answers by machine and question, both counted from 1. What was never answered with yes may have no row. */
export const tpms = table('tpms', {
  id_respuesta: key(),
  id_cedula: integer(),
  id_tpm: text(),
  pregunta_tpm: text(),
  valor: integer(),
});

/**
 * "1" is the first machine, hence the - 1. The number must be one that the list gave: for another
 * there is no machine, and the page could not draw.
 */
const inHand = ({ about }: OpenPage) => machines[Number(about.id_tpm) - 1]!;

/** What a yes to one of a machine's questions counts. */
const share = ({ questions }: (typeof machines)[number]) => `${Number((100 / questions.length).toFixed(2))}%`;
/**
 * Worked out from the number of yes answers, not by adding rounded shares. With 3 questions each
 * yes counts 33.33%, two show as 67% and all three as exactly 100%.
 */
const percent = (yes: number, { questions }: (typeof machines)[number]) =>
  `${Math.round((100 * yes) / questions.length)}%`;

/** A question, with what its answer counts. */
const counting = (question: string, counts: string): Input => {
  const input = tick(question);
  return {
    ...input,
    // The tick is drawn under an id of its own, on a copy of the page that holds just its value.
    // What is entered there is handed back under the question's real id; without that it would be
    // stored under the "-select" id, which no question has.
    draw(id, page) {
      const value = page.values[id] ?? '';
      const select = `${id}-select`;
      const enter: OpenPage['enter'] = (_, given) => page.enter(id, given);
      return html`
        <div class="counting">
          ${input.draw(select, { ...page, values: { [select]: value }, enter })}
          <span id="${id}-value">${value === '1' ? counts : '0%'}</span>
        </div>`;
    },
  };
};

/**
 * Ids join machine and question in the order of the two `question` columns: the third question of
 * machine 2 is "2-3". The questions depend on the page's machine, so they are made for the page
 * and not once for all.
 */
const questions = fitting((page) => {
  const { id_tpm } = page.about;
  const machine = inHand(page);
  const counts = share(machine);
  const ticks = machine.questions.map((question, index) => [`${id_tpm}-${index + 1}`, counting(question, counts)]);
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
    heading((page) => inHand(page).name),
    questions,
  ),
  tools: {
    // Counts the ticks as they stand on the page, so the total follows each answer. An unanswered
    // question weighs the same as a no.
    draw: (page: OpenPage) =>
      html`<b id="total">${percent(Object.values(page.values).filter((value) => value === '1').length, inHand(page))}</b>`,
  },
};

const SEARCH = 'buscar_maquina';
const searched = inputs({ [SEARCH]: sought('Buscar:') });

/**
 * Loads the yes answers of all machines in one read and counts them by machine while drawing, so
 * typing in the search needs no further reading.
 */
const all: Block<{ id_tpm: string | null }[]> = {
  load: ({ report }) => readRows(tpms, report, ['id_tpm'], { valor: 1 }),
  // A machine's number comes from its place in `machines`, not in the filtered list; otherwise a
  // search would open the questions of another machine. Name and search text both pass through
  // `comparable` before they are matched.
  draw(page, answered) {
    const text = comparable(page.values[SEARCH] ?? '');
    const found = machines.filter(({ name }) => comparable(name).includes(text));
    return html`
      <ul class="lines">
        ${found.map((machine) => {
          const number = String(machines.indexOf(machine) + 1);
          const yes = answered.filter(({ id_tpm }) => id_tpm === number).length;
          const waits = holdsUnsaved(page, preguntasTPM, { id_tpm: number });
          const says = [machine.name, html`<small>${percent(yes, machine)}</small>`];
          return html`<li>${rowButton(says, waits, () => go(preguntasTPM, { id_tpm: number }), icons.chevron)}</li>`;
        })}
      </ul>
      ${found.length ? nothing : html`<p class="none">Sin resultados</p>`}`;
  },
};
export const checklistTPM = page('Checklist TPM', searched, all);
