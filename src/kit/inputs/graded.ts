import { html, nothing } from 'lit-html';
import type { OpenPage } from '../page/page';
import { choice, select } from './choices';
import { type Input, labelled } from './inputs';

/** The code of what is as it should be, and those of what is not. */
const GOOD = 1;
const FAULTS = ['2', '3', '4'];
export const isFault = (code = '') => FAULTS.includes(code);

/**
 * How an inspected item is, from 0 to 5, in the colour of its code. Most are good, which takes a single tap as long as the item
 * is open. A fault asks for its evidence.
 */
export const graded = <C extends string>(
  label: string,
  column: C,
  grades: Record<number, string>,
  askEvidence: (item: string, page: OpenPage) => unknown,
): Input<C> => {
  const graded: Input<C> = {
    ...choice(label, column, grades),
    opens: (page, code) => isFault(code) && askEvidence(label, page),
    draw(id, page) {
      page.knows({ inputs: { [id]: graded } });
      const code = page.values[id] ?? '';
      const good = html`
        <button type="button" aria-description=${label} @click=${() => page.enter(id, String(GOOD))}>${grades[GOOD]}</button>`;
      const control = html`<div>${code ? nothing : good} ${select(id, page, grades, code ? 'Selecciona…' : 'Otro…')}</div>`;
      return html`<div class="graded" data-code=${code}>${labelled(id, label, control)}</div>`;
    },
  };
  return graded;
};
