import { html, nothing } from 'lit-html';
import { icon, icons } from '../page/icons';
import type { Input } from './inputs';

/** Five stars; the number of the chosen one is stored. With `one`, each has an element id, which ends in its number. */
export const stars = <C extends string>(label: string, column: C, one?: string): Input<C> => ({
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
              id=${one ? `${one}_${star}` : nothing}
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
