import { html } from 'lit-html';
import type { OpenPage } from '../page/page';
import { choice } from './choices';
import type { Input } from './inputs';

/** The codes of what is not as it should be. */
const FAULTS = ['2', '3', '4'];

/** How an inspected item is, from 0 to 5, in the colour of its code. A fault asks for its evidence. */
export const graded = <C extends string>(
  label: string,
  column: C,
  grades: Record<number, string>,
  askEvidence: (item: string, page: OpenPage) => unknown,
): Input<C> => {
  const input = choice(label, column, grades);
  const graded: Input<C> = {
    ...input,
    starts: (page, code) => FAULTS.includes(code) && askEvidence(label, page),
    draw(id, page) {
      page.knows({ inputs: { [id]: graded } });
      return html`<div class="graded" data-code=${page.values[id] ?? ''}>${input.draw(id, page)}</div>`;
    },
  };
  return graded;
};
