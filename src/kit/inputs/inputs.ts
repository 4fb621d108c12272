import { html, nothing } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { onIOS } from '../../platform/system';
import { asInputDay, asInputHour, written } from '../data/dates';
import { note } from '../page/dialogs';
import type { Input } from '../page/input';
import type { Drawing, OpenPage, Operation } from '../page/page';
import { type Options, pairsOf } from './options';

export type { Input } from '../page/input';

/** Nobody means the blanks that keyboards leave around a text. */
const trim = (text: string) => text.trim();

/** A label over whatever the worker fills. */
export const labelled = (id: string, label: string, control: Drawing): Drawing =>
  html`<div class="field"><label for=${id}>${label}</label>${control}</div>`;

/** A text in an input of one line, which by itself would drop line breaks and write two words as one. */
export const inOneLine = (text = '') => text.replace(/[\r\n]+/g, ' ');

const typed =
  (type: string, { suggests = false, keys = '', role = '', exact = false } = {}) =>
  <C extends string = never>(label: string, column?: C, placeholder = ''): Input<C> => ({
    label,
    column: column as C,
    empty: '',
    clean: trim,
    draw: (id, page) =>
      labelled(
        id,
        label,
        html`<input
          id=${id}
          class=${page.isChanged(id) ? 'changed' : ''}
          type=${type}
          role=${role || nothing}
          placeholder=${placeholder}
          autocomplete="off"
          autocorrect=${exact ? 'off' : nothing}
          spellcheck=${exact ? 'false' : nothing}
          inputmode=${keys || nothing}
          list=${suggests ? `${id}-suggested` : nothing}
          .value=${live(inOneLine(page.values[id]))}
          @input=${(event: Event) => page.type(id, (event.target as HTMLInputElement).value)}
          @change=${(event: Event) => page.enter(id, (event.target as HTMLInputElement).value)}
        />`,
      ),
  });

export const text = typed('text');
/** What is written on a machine or in a list, as a serial number: no keyboard knows it better than the worker. */
export const code = typed('text', { exact: true });
export const phone = typed('tel');
export const email = typed('email');
/** Words to look for: nothing that is entered into the report. */
export const sought = <C extends string = never>(label: string): Input<C> => {
  const input = typed('search')<C>(label);
  return { ...input, draw: (id, page) => input.draw(id, { ...page, type: page.note, enter: page.note }) };
};
/** A number that is stored as it was typed. */
export const amount = typed('text', { keys: 'decimal' });

/**
 * A typed number in figures. A comma parts thousands, as in 1,250, or is the decimal point, as in 12,50. What is no number yet,
 * as $1,200, stays as it was typed: without the "$" its comma may be the other one.
 */
export function inFigures(typed: string): string {
  const text = typed.trim();
  const figures = text.replaceAll(',', /^-?[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/.test(text) ? '' : '.');
  return Number.isNaN(Number(figures)) ? text : figures;
}
/** What a typed number is worth; nothing is no number. */
export const worth = (typed = ''): number => (typed.trim() ? Number(inFigures(typed)) : Number.NaN);

/** A number. An input for numbers alone would drop a comma without a word. */
const figures = typed('text', { keys: 'decimal', role: 'spinbutton' });
export const number: typeof figures = (label, ...described) => {
  const refuses = (typed: string) => Number.isNaN(worth(typed)) && `${label} ${typed} no es un número`;
  return {
    ...figures(label, ...described),
    storedAs: inFigures,
    refuses,
    // A page that stores by itself has no button that could say so.
    opens(_, value) {
      const wrong = value && refuses(value);
      if (wrong) note(wrong);
    },
  };
};
const lettered = typed('text', { role: 'spinbutton' });
/** What may be below zero: an iPhone has a minus only among the keys for texts. */
const signed =
  (input: typeof figures): typeof figures =>
  (...described) => ({
    ...input(...described),
    draw: (id, page) => (onIOS() ? lettered : figures)(...described).draw(id, page),
  });
export const signedNumber = signed(number);
export const signedAmount = signed(amount);

/** An input that shows what it holds in another way, until the worker changes it. */
export const seenAs = <C extends string>(
  input: Input<C>,
  as: (value: string, values: OpenPage['values']) => string,
): Input<C> => ({
  ...input,
  draw: (id, page, offered) =>
    input.draw(id, { ...page, values: { ...page.values, [id]: as(page.values[id] ?? '', page.values) } }, offered),
});

const typedDay = typed('date');
/** A day; it may have been stored as a moment. */
export const day: typeof typedDay = (...described) => seenAs(typedDay(...described), asInputDay);
const typedHour = typed('time');
/** An hour; a list may have it without its leading zero. */
export const hour: typeof typedHour = (...described) => seenAs(typedHour(...described), asInputHour);

/** Takes letters out of the box in which they are typed, and leaves the caret where it is in the text. */
function drop(letters: RegExp, { target, isComposing }: InputEvent) {
  const box = target as HTMLInputElement;
  const kept = box.value.replace(letters, '');
  // A keyboard that is still composing a word would write it again.
  if (isComposing || kept === box.value) return;
  const caret = box.value.slice(0, box.selectionStart!).replace(letters, '').length;
  box.value = kept;
  box.setSelectionRange(caret, caret);
  // An iPhone says nothing of a change whose last step was not the worker's.
  box.addEventListener('blur', () => box.dispatchEvent(new Event('change')), { once: true });
}

/** An input that does not take some letters: they fall away as they are typed, so that the worker sees it. */
export const without = <C extends string>(letters: RegExp, input: Input<C>): Input<C> => ({
  ...input,
  clean: (text) => trim(text.replace(letters, '')),
  draw: (id, page, offered) => html`
    <div
      class="field"
      @input=${{ handleEvent: (event: InputEvent) => drop(letters, event), capture: true }}
      @compositionend=${({ target }: Event) => target!.dispatchEvent(new InputEvent('input', { bubbles: true }))}
    >
      ${input.draw(id, page, offered)}
    </div>`,
});

/** An input that keeps what it holds when a row was added: the next one is of the same machine, say. */
export const staying = <C extends string>(input: Input<C>): Input<C> => ({ ...input, stays: true });
/** A row that begins with all that the last one held. */
export const likeLast = <I extends Record<string, Input>>(inputs: I): I =>
  Object.fromEntries(Object.entries(inputs).map(([id, input]) => [id, staying(input)])) as I;

/** An input that only says what a new row is about, as the machine: by itself it begins nothing. */
export const naming = <C extends string>(input: Input<C>): Input<C> => ({ ...input, names: true });

/** An input with a short answer: two of them in a row stand side by side. */
export const half = <C extends string>(input: Input<C>): Input<C> => ({ ...input, half: true });
export const shortText = <C extends string = never>(label: string, column?: C): Input<C> => half(text(label, column));

/** A free text for which the phone suggests what is usual, or the codes for what it says. */
export const suggested = <C extends string>(
  label: string,
  column: C,
  suggestions: () => Promise<Options>,
): Input<C> => {
  const input = typed('text', { suggests: true })(label, column);
  return {
    ...input,
    load: () => suggestions().catch(() => []),
    draw: (id, page, suggested) => [
      input.draw(id, page),
      html`<datalist id="${id}-suggested">
        ${pairsOf(suggested as Options).map(([value, text]) => html`<option value=${value}>${text === value ? nothing : text}</option>`)}
      </datalist>`,
    ],
  };
};

type Asked = (values: OpenPage['values']) => boolean;

/** An input that can only be read while something holds. */
export const locked = <C extends string>(holds: Asked, input: Input<C>): Input<C> => ({
  ...input,
  draw: (id, page, offered) =>
    html`<fieldset class="field" ?disabled=${holds(page.values)}>${input.draw(id, page, offered)}</fieldset>`,
});

const asking = <C extends string>(asked: Asked, input: Input<C>): Input<C> => ({
  ...input,
  asked: (values) => asked(values) && input.asked?.(values) !== false,
});

/** Inputs that an answer asks for: one, or several by element id. Else they are neither shown nor required nor stored. */
export function when<C extends string>(asked: Asked, input: Input<C>): Input<C>;
export function when<I extends Record<string, Input>>(asked: Asked, inputs: I): I;
export function when(asked: Asked, one: Input | Record<string, Input>) {
  if (typeof one.draw === 'function') return asking(asked, one as Input);
  return Object.fromEntries(
    Object.entries(one as Record<string, Input>).map(([id, input]) => [id, asking(asked, input)]),
  );
}

/** Inputs of which every entry starts the same, or opens it. */
export const starting = <I extends Record<string, Input>>(
  operation: Operation,
  inputs: I,
  how: 'starts' | 'opens' = 'starts',
): I =>
  Object.fromEntries(
    Object.entries(inputs).map(([id, input]) => [
      id,
      { ...input, [how]: (page: OpenPage) => operation(page) } as Input,
    ]),
  ) as I;

/** A text of several lines; with a limit, its label counts the letters. */
export const longText = <C extends string = never>(
  label: string,
  column?: C,
  { limit, placeholder }: { limit?: number; placeholder?: string } = {},
): Input<C> => ({
  label,
  column: column as C,
  empty: '',
  clean: trim,
  draw: (id, page) =>
    labelled(
      id,
      limit ? `${label} (${page.values[id]?.length ?? 0}/${limit}):` : label,
      html`<textarea
        id=${id}
        class=${page.isChanged(id) ? 'changed' : ''}
        rows="3"
        maxlength=${limit ?? nothing}
        placeholder=${placeholder ?? nothing}
        .value=${live(page.values[id] ?? '')}
        @input=${(event: Event) => page.type(id, (event.target as HTMLTextAreaElement).value)}
        @change=${(event: Event) => page.enter(id, (event.target as HTMLTextAreaElement).value)}
      ></textarea>`,
    ),
});

/** What is stored, as the worker reads it: a photo is shown as such, a moment as people write it. */
export const legible = (stored: string, label: string): Drawing =>
  stored.startsWith('data:image/') ? html`<img src=${stored} alt=${label} />` : written(stored);

/** A stored text that the worker only reads. */
export const shown = <C extends string = never>(
  label: string,
  column?: C,
  as = (value: string) => value,
): Input<C> => ({
  label,
  column: column as C,
  readonly: true,
  empty: null,
  draw: (id, page) =>
    html`<dl class="shown"><dt>${label}</dt><dd id=${id}>${legible(as(page.values[id] ?? ''), label) || '—'}</dd></dl>`,
});

/** A stored value that no input shows: what is noted beside a photo, say. */
export const noted = <C extends string = never>(column?: C): Input<C> => ({
  label: '',
  column: column as C,
  empty: '',
  draw: () => nothing,
});

/** The same kind of input for several columns, by their labels; the inputs are named as the columns. */
export const alike = <C extends string>(
  input: (label: string, column: C) => Input<C>,
  labels: { [K in C]: string },
): { [K in C]: Input<C> } =>
  Object.fromEntries(Object.entries<string>(labels).map(([column, label]) => [column, input(label, column as C)])) as {
    [K in C]: Input<C>;
  };
