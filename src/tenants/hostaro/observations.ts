import { html } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { type Input, longText } from '../../kit/fields';
import { getJSON } from '../../platform/catalogues';

/** Which of the usual observations a text begins with, whatever commas they have, and what stands there besides. */
export function observed(text: string, usual: string[]): { chosen: string[]; other: string } {
  let rest = `,${text},`;
  const chosen = usual.filter((observation) => {
    const found = rest.includes(`,${observation},`);
    if (found) rest = rest.replace(`,${observation},`, () => ',');
    return found;
  });
  return { chosen, other: rest.slice(1, -1) };
}

/** Any of the company's usual observations, and another in the specialist's own words, as one text. */
export const observations: Input<'observaciones'> = {
  label: 'Observaciones:',
  column: 'observaciones',
  empty: '',
  load: async () => {
    const usual = await getJSON<{ mantenimiento: string }[]>('observaciones_serviplag').catch(() => []);
    return usual.map(({ mantenimiento }) => mantenimiento);
  },
  draw(id, page, offered) {
    const usual = offered as string[];
    const { chosen, other } = observed(page.values[id] ?? '', usual);
    const together = (...all: string[]) => all.filter(Boolean).join();
    const turn = (observation: string) => usual.filter((one) => (one === observation) !== chosen.includes(one));
    return html`
      <fieldset class="field one-of below" id=${id}>
        <legend>${this.label}</legend>
        ${usual.map(
          (observation) => html`
            <label><input
              type="checkbox"
              .checked=${live(chosen.includes(observation))}
              @change=${() => page.enter(id, together(...turn(observation), other))}
            />${observation}</label>`,
        )}
      </fieldset>
      ${longText('Otra observación:').draw('otra_obser', {
        ...page,
        values: { otra_obser: other },
        isChanged: () => page.isChanged(id),
        type: (_, text) => page.type(id, together(...chosen, text)),
        enter: (_, text) => page.enter(id, together(...chosen, text)),
      })}`;
  },
};
