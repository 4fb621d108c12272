import { html, nothing } from 'lit-html';
import { guard } from 'lit-html/directives/guard.js';
import { live } from 'lit-html/directives/live.js';
import type { Drawing, OpenPage } from '../page/page';
import { fromList } from './from-list';
import { type Input, labelled } from './inputs';
import { type Options, pairsOf } from './options';

export type { Options } from './options';

/** How many letters stand in a line on a phone. */
const LINE = 36;
/** From how many options on the browser would halt at each choice to find the longest. */
const MANY = 300;

/** The list itself; without words for it, there is no taking a choice back. */
export const select = (id: string, page: OpenPage, options: Options, none: string): Drawing => {
  const value = page.values[id] ?? '';
  const offered = pairsOf(options);
  // What a server knew in other words is chosen all the same.
  const isOffered = !value || offered.some(([code]) => code === value);
  const pairs = isOffered ? offered : [...offered, [value, value] as const];
  const isLong = pairs.length > MANY || pairs.some(([, { length }]) => length > LINE);
  return html`
    <select
      id=${id}
      class="${page.isChanged(id) ? 'changed' : ''} ${isLong ? 'long' : ''}"
      .value=${live(value)}
      @change=${(event: Event) => page.enter(id, (event.target as HTMLSelectElement).value)}
    >
      ${none ? html`<option value="">${none}</option>` : nothing}
      ${pairs.map(([code, text]) => {
        // Only a new option says so: of two with one code, the other would take the place of what the worker has chosen.
        const isChosen = guard([code], () => code === value);
        return html`<option value=${code} ?selected=${isChosen}>${text}</option>`;
      })}
    </select>`;
};

/** One of many, from a list: the stored code and its text. */
export const choice = <C extends string = never>(
  label: string,
  column: C | undefined,
  options: Options,
  none = 'Selecciona…',
): Input<C> => ({
  label,
  column: column as C,
  empty: null,
  words: (stored) => pairsOf(options).find(([code]) => code === stored)?.[1] ?? stored,
  draw: (id, page) => labelled(id, label, select(id, page, options, none)),
});

type Offering = (page: OpenPage) => Promise<Options>;

/** One of many, from a list that is read when the page comes into view. */
export const choiceFrom = <C extends string>(label: string, column: C, options: Offering, none?: string): Input<C> =>
  fromList({
    ...choice(label, column, {}),
    async load(page, id) {
      const offered = await options(page);
      const chosen = page.values[id];
      // What is offered no more is no choice.
      if (chosen && !pairsOf(offered).some(([code]) => code === chosen))
        (page.isChanged(id) ? page.enter : page.show)(id, '');
      return offered;
    },
    draw: (id, page, offered) => choice(label, column, offered as Options, none).draw(id, page),
  });

/** Any of many, from a list that is read when the page comes into view: the codes in one text, with commas between them. */
export const severalFrom = <C extends string = never>(
  label: string,
  column: C | undefined,
  options: Offering,
): Input<C> =>
  fromList({
    label,
    column: column as C,
    empty: '',
    load: options,
    draw(id, page, options) {
      const chosen = (page.values[id] ?? '').split(',').filter(Boolean);
      const turn = (code: string) =>
        page.enter(id, (chosen.includes(code) ? chosen.filter((one) => one !== code) : [...chosen, code]).join());
      return html`
      <fieldset class="field one-of below any-of ${page.isChanged(id) ? 'changed' : ''}" id=${id}>
        <legend>${label}</legend>
        ${pairsOf(options as Options).map(
          ([code, text]) => html`
            <label class=${chosen.includes(code) ? 'chosen' : ''}>
              <input type="checkbox" .checked=${live(chosen.includes(code))} @change=${() => turn(code)} />${text}
            </label>`,
        )}
      </fieldset>`;
    },
  });

/** Whether texts are too long to stand side by side on a phone. */
const wordy = (texts: string[]) => texts.length * Math.max(...texts.map(({ length }) => length)) > LINE;

const sideBySide =
  (type: 'radio' | 'checkbox') =>
  <C extends string = never>(
    label: string,
    column: C | undefined,
    options: Record<string, readonly [text: string, code: string | number]>,
  ): Input<C> => ({
    label,
    column: column as C,
    empty: null,
    words: (stored) => Object.values(options).find(([, code]) => String(code) === stored)?.[0] ?? stored,
    draw: (id, page) => html`
      <fieldset
        class="field one-of ${wordy(Object.values(options).map(([text]) => text)) ? 'below' : ''} ${page.isChanged(id) ? 'changed' : ''}"
        id=${id}
      >
        <legend>${label}</legend>
        ${Object.entries(options).map(
          ([option, [text, code]]) => html`
            <label class=${page.values[id] === String(code) ? 'chosen' : ''}><input
              id=${option}
              type=${type}
              name=${id}
              .checked=${live(page.values[id] === String(code))}
              @change=${(event: Event) => page.enter(id, (event.target as HTMLInputElement).checked ? String(code) : '')}
            />${text}</label>`,
        )}
      </fieldset>`,
  });

/** One of two or three, side by side where they fit: each with its element id, its text and the stored code. */
export const oneOf = sideBySide('radio');

/** The same for what may stay open: a second tap takes the choice back. */
export const oneOrNone = sideBySide('checkbox');

/** One thing that is so, or is not. */
export const tick = <C extends string = never>(label: string, column?: C): Input<C> => ({
  label,
  column: column as C,
  empty: '0',
  words: (stored) => (stored === '1' ? 'Sí' : 'No'),
  draw: (id, page) => html`
    <label class="tick ${page.isChanged(id) ? 'changed' : ''}">
      <input
        id=${id}
        type="checkbox"
        .checked=${live(page.values[id] === '1')}
        @change=${(event: Event) => page.enter(id, (event.target as HTMLInputElement).checked ? '1' : '')}
      />${label}
    </label>`,
});

/** One of several texts, stored as it is. */
export const oneOfTexts = <C extends string = never>(
  label: string,
  column: C | undefined,
  texts: string[],
): Input<C> => ({
  ...oneOf(label, column, {}),
  draw: (id, page) =>
    oneOf(
      label,
      column,
      Object.fromEntries(texts.map((text, option) => [`${id}_${option}`, [text, text] as const])),
    ).draw(id, page),
});
