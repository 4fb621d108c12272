import { html } from 'lit-html';
import { icon, icons } from '../page/icons';
import type { Input } from './inputs';

/** Five stars; the number of the chosen one is stored. */
export const stars = <C extends string>(label: string, column: C): Input<C> => ({
  label,
  column,
  empty: null,
  draw: (id, page) => html`
    <div class="field ${page.isChanged(id) ? 'changed' : ''}">
      <span class="label">${label}</span>
      <div class="rating" id=${id} role="radiogroup" aria-label=${label}>
        ${[1, 2, 3, 4, 5].map((star) => {
          const lit = star <= Number(page.values[id]);
          return html`
            <button
              type="button"
              role="radio"
              aria-checked=${page.values[id] === String(star)}
              aria-label="${star} de 5"
              class=${lit ? 'lit' : ''}
              @click=${() => page.enter(id, String(star))}
            >${icon(lit ? icons.star : icons.starOutline)}</button>`;
        })}
      </div>
    </div>`,
});
