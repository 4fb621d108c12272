/*
 * Adds up times written as "hh:mm" and draws the input by which such a time is entered. The input
 * keeps a single string in the page's values, of which each of its two lists replaces one half. A
 * missing time counts as '00:00' in both the sum and the input.
 */
import { html } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import type { Input } from '../../kit/inputs/inputs';

const two = (part: number) => String(part).padStart(2, '0');
/**
 * The end itself is left out: `upTo(60, 5)` runs from '00' to '55', `upTo(24)` from '00' to '23'.
 */
const upTo = (end: number, step = 1) => Array.from({ length: end / step }, (_, index) => two(index * step));

const NONE = '00:00';

/** All these times together, each as "hh:mm"; there may be more than a day's hours. */
export function total(...times: (string | undefined)[]): string {
  const minutes = times.map((time) => {
    const [hours = 0, minutes = 0] = (time || NONE).split(':').map(Number);
    return hours * 60 + minutes;
  });
  const sum = minutes.reduce((sum, minutes) => sum + minutes, 0);
  // '01:45' and '23:30' make 105 + 1410 = 1515 minutes, written '25:15'; the hours are not wrapped
  // at 24.
  return `${two(Math.floor(sum / 60))}:${two(sum % 60)}`;
}

/** How long something took, as "hh:mm": hours and minutes are chosen each by itself. */
export const duration = <C extends string = never>(label: string, column?: C): Input<C> => ({
  label,
  column: column as C,
  empty: NONE,
  // Whoever puts a wrong choice back has entered nothing.
  clean: (time) => (time === NONE ? '' : time),
  draw(id, page) {
    const what = id.replace('cantidad', '').toLowerCase();
    const chosen = (page.values[id] || NONE).split(':');
    const part = (index: 0 | 1, name: string, options: string[]) => {
      // The other half is taken over from the present value: with '02:30', choosing 05 hours
      // enters '05:30'.
      const choose = (value: string) => page.enter(id, (index ? [chosen[0], value] : [value, chosen[1]]).join(':'));
      return html`
        <select
          id="selec_${index ? 'm' : 'h'}_${what}"
          aria-label="${label.replace(/:$/, '')}, ${name}"
          .value=${live(chosen[index]!)}
          @change=${(event: Event) => choose((event.target as HTMLSelectElement).value)}
        >
          ${options.map((option) => html`<option value=${option} ?selected=${option === chosen[index]}>${option} ${index ? 'min' : 'h'}</option>`)}
        </select>`;
    };
    return html`
      <div class="field ${page.isChanged(id) ? 'changed' : ''}" id=${id} role="group" aria-label=${label}>
        <span class="label">${label}</span>
        <div class="beside">${part(0, 'horas', upTo(24))} ${part(1, 'minutos', upTo(60, 5))}</div>
      </div>`;
  },
});
