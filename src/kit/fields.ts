import { html, nothing } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { type Database, transaction } from '../platform/database';
import { attempt } from './button';
import { asInputDay } from './dates';
import { note, say } from './dialogs';
import type { Block, Drawing, OpenPage, Operation } from './page';
import { addRow, type Held, readRow, storeRow } from './rows';
import type { Column, Row, Table } from './table';

/** One input: its label, the column that keeps what it holds, and how it looks. */
export interface Input<C extends string = string> {
  label: string;
  column: C;
  /** Shown only, never written. */
  readonly?: boolean;
  /** Whether it keeps what it holds when a row was added, for the next one. */
  stays?: boolean;
  /** What an empty input leaves in the column: a text, without letters as a rule, the code of no choice, or no value. */
  empty: string | 0 | null;
  /** Whether the page's other values ask for it. What it holds stays, and is stored, when they no longer do. */
  asked?(values: OpenPage['values']): boolean;
  /** The words for a stored code. */
  words?(code: string): string;
  /** What it offers, read each time the page comes into view. */
  load?(page: OpenPage): Promise<unknown>;
  draw(id: string, page: OpenPage, offered?: unknown): Drawing;
}
export type Inputs<T extends Table> = Record<string, Input<Column<T>>>;

/** What inputs offer, by element id. */
type Offered = Record<string, unknown>;

/** Inputs over the columns of one table, by element id. */
export interface Fields<T extends Table = Table, Id extends string = string> extends Block<Offered> {
  table: T;
  inputs: Record<Id, Input<Column<T>>>;
  /** Each saving adds a row, instead of writing into the report's single one, and empties the inputs. */
  adds: boolean;
  write(tx: Database, report: number, row: Partial<Row<T>>): unknown;
}

const loadAll = async (inputs: Record<string, Input>, page: OpenPage): Promise<Offered> =>
  Object.fromEntries(await Promise.all(Object.entries(inputs).map(async ([id, { load }]) => [id, await load?.(page)])));

const drawAll = (inputs: Record<string, Input>, page: OpenPage, offered: Offered): Drawing =>
  Object.entries(inputs).map(([id, input]) =>
    input.asked?.(page.values) === false ? nothing : input.draw(id, page, offered[id]),
  );

/** Puts what a row holds into its inputs. */
export function showRow(page: OpenPage, inputs: Record<string, Input>, row: Record<string, unknown> = {}) {
  for (const [id, { column, empty }] of Object.entries(inputs)) {
    page.show(id, row[column] === empty ? '' : row[column]);
  }
}

/** Inputs over one of the report's rows of a table, the one that holds some values: they show what else it holds. */
export const fieldsWhere = <T extends Table, const I extends Inputs<T>>(
  table: T,
  where: Held<T>,
  inputs: I,
): Fields<T, keyof I & string> => ({
  table,
  inputs,
  adds: false,
  write: (tx, report, row) => storeRow(tx, table, report, row, where),
  async load(page) {
    const columns = Object.values(inputs).map(({ column }) => column);
    showRow(page, inputs, await readRow(table, page.report, columns, where));
    return loadAll(inputs, page);
  },
  draw: (page, offered) => drawAll(inputs, page, offered),
});

/** Inputs over the report's single row of a table: they show what it holds. */
export const fields = <T extends Table, const I extends Inputs<T>>(table: T, inputs: I): Fields<T, keyof I & string> =>
  fieldsWhere(table, {}, inputs);

/** What the report holds in the columns of a form, by element id. */
export async function stored({ table, inputs }: Pick<Fields, 'table' | 'inputs'>, report: number) {
  const columns = Object.values(inputs).map(({ column }) => column);
  const row: Record<string, unknown> = (await readRow(table, report, columns as never[])) ?? {};
  return Object.fromEntries(Object.entries(inputs).map(([id, { column }]) => [id, String(row[column] ?? '')]));
}

/** The same inputs, which begin with what is known otherwise as long as nothing is stored in them. */
export const proposing = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  known: (page: OpenPage) => Promise<{ [I in Id]?: unknown }>,
): Fields<T, Id> => ({
  ...form,
  async load(page) {
    const offered = await form.load?.(page);
    for (const [id, value] of Object.entries(await known(page))) if (!page.values[id]) page.show(id, value);
    return offered ?? {};
  },
});

/** Inputs that no column keeps: what an operation reads from the page. */
export const inputs = (inputs: Record<string, Input>): Block<Offered> => ({
  load: (page) => loadAll(inputs, page),
  draw: (page, offered) => drawAll(inputs, page, offered),
});

/** Inputs for a new row of a table: empty until the worker fills them. */
export const entry = <T extends Table, const I extends Inputs<T>>(
  table: T,
  inputs: I,
): Fields<T, keyof I & string> => ({
  table,
  inputs,
  adds: true,
  write: (tx, report, row) => addRow(tx, table, report, row),
  load: (page) => loadAll(inputs, page),
  draw: (page, offered) => drawAll(inputs, page, offered),
});

/** The same inputs, whose row is written in a way of its own: only when a photo was taken, say. */
export const writing = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  write: Fields<T, Id>['write'],
): Fields<T, Id> => ({ ...form, write });

export interface Saving<T extends Table, Id extends string> {
  /** The inputs that must hold something, in order; each may have its own words for when it does not. */
  requires?: 'all' | NoInfer<Id>[] | { [I in NoInfer<Id>]?: string };
  /** What is said otherwise when one does not. */
  missing?: string | ((labels: string[]) => string);
  /** Any other reason not to save, as the text to say. */
  refuses?: (page: OpenPage) => string | false | undefined;
  /** Columns that no input fills, as the time of saving. */
  sets?: (page: OpenPage) => Partial<Row<T>>;
  says?: string;
  /** How it is said; without this, in a dialog. */
  tells?: (text: string) => unknown;
  /** What the same tap does with the same values: telling a server, say. Neither waits for the other. */
  beside?: Operation;
  /** Where the page goes from here; without it the page stays and shows what is stored now. */
  next?: Operation;
}

/** Names the inputs that must still be filled. */
export const missingNames = (labels: string[]): string =>
  `Debes llenar estos campos para poder guardar: ${labels.map((label) => label.replace(/:$/, '')).join(', ')}`;

/** Writes what the inputs hold into the report's row. */
export const save = <T extends Table, Id extends string>(form: Fields<T, Id>, saving: Saving<T, Id> = {}): Operation =>
  storing([form], saving);

/** Stores up to three forms, all or nothing. The columns that are set belong to the first one's table. */
export const saveAll = <T extends Table, A extends string, B extends string, C extends string = never>(
  forms: [Fields<T, A>] | [Fields<T, A>, AnyForm<B>] | [Fields<T, A>, AnyForm<B>, AnyForm<C>],
  saving: Saving<T, A | B | C>,
): Operation => storing(forms, saving);

/** The same by the name that fits an entry: adds what the inputs hold as a new row, and empties them. */
export const add = save;

/** Inputs that start an operation as soon as the worker has entered one of them. */
export const onEntering = <Form extends Block>(form: Form, operation: Operation): Form => ({
  ...form,
  draw(page, data) {
    const enter: OpenPage['enter'] = (id, value) => {
      page.enter(id, value);
      attempt(page, operation);
    };
    return form.draw({ ...page, enter }, data);
  },
});

/** Inputs that are stored as soon as the worker has entered them. */
export const saved = <T extends Table, Id extends string>(form: Fields<T, Id>, saving: Saving<T, Id>): Fields<T, Id> =>
  onEntering(form, save(form, { tells: note, ...saving }));

/** Inputs of which each is stored by itself, without a word, as soon as the worker has entered it. */
export const savedEach = <T extends Table, Id extends string>(form: Fields<T, Id>): Fields<T, Id> => ({
  ...form,
  draw(page, data) {
    const enter: OpenPage['enter'] = (id, value) => {
      page.enter(id, value);
      const one = { ...form, inputs: { [id]: form.inputs[id as Id] } };
      attempt(page, save(one, { says: '', next: page.redraw }));
    };
    return form.draw({ ...page, enter }, data);
  },
});

export type AnyForm<Id extends string = string> = Pick<Fields<Table, Id>, 'table' | 'inputs' | 'adds' | 'write'>;

function storing<T extends Table, Id extends string>(
  forms: AnyForm[],
  {
    requires = [],
    missing = 'Debes llenar todos los campos',
    refuses,
    sets,
    says = 'Se guardaron los datos correctamente',
    tells = (text) => say('success', text),
    beside,
    next,
  }: Saving<T, Id>,
): Operation {
  const inputs: Record<string, Input> = Object.assign({}, ...forms.map((form) => form.inputs));
  const all = Object.keys(inputs).filter((id) => !inputs[id]!.readonly);
  const words: Record<string, string | undefined> = requires === 'all' || Array.isArray(requires) ? {} : requires;
  const required: string[] = requires === 'all' ? all : Array.isArray(requires) ? requires : Object.keys(requires);
  const complaint = (empty: string[]) =>
    words[empty[0]!] ?? (typeof missing === 'function' ? missing(empty.map((id) => inputs[id]!.label)) : missing);
  return async (page) => {
    const empty = required.filter((id) => !page.values[id]?.trim() && inputs[id]!.asked?.(page.values) !== false);
    const refusal = empty.length ? complaint(empty) : refuses?.(page);
    if (refusal) return say('warning', refusal);

    beside?.(page);
    const written = { ...page.values };
    await transaction(async (tx) => {
      for (const [index, form] of forms.entries()) {
        await form.write(tx, page.report, { ...valuesOf(form, written), ...(index === 0 && sets?.(page)) });
      }
    });
    page.settle(Object.keys(inputs).filter((id) => page.values[id] === written[id]));
    for (const { adds, inputs } of forms) {
      if (adds) for (const [id, { stays }] of Object.entries(inputs)) if (!stays) page.values[id] = '';
    }
    if (says) tells(says);
    if (next) return next(page);
    await page.reload();
  };
}

function valuesOf(form: AnyForm, values: OpenPage['values']): Record<string, unknown> {
  const written = Object.entries(form.inputs).filter(([, input]) => !input.readonly);
  return Object.fromEntries(written.map(([id, { column, empty }]) => [column, values[id] || empty]));
}

// How inputs look

/** A label over whatever the worker fills. */
export const labelled = (id: string, label: string, control: Drawing): Drawing =>
  html`<div class="field"><label for=${id}>${label}</label>${control}</div>`;

const typed =
  (type: string, suggests = false) =>
  <C extends string = never>(label: string, column?: C, placeholder = ''): Input<C> => ({
    label,
    column: column as C,
    empty: '',
    draw: (id, page) =>
      labelled(
        id,
        label,
        html`<input
          id=${id}
          class=${page.isChanged(id) ? 'changed' : ''}
          type=${type}
          placeholder=${placeholder}
          autocomplete="off"
          enterkeyhint="done"
          list=${suggests ? `${id}-suggested` : nothing}
          .value=${live(page.values[id] ?? '')}
          @input=${(event: Event) => page.type(id, (event.target as HTMLInputElement).value)}
          @change=${(event: Event) => page.enter(id, (event.target as HTMLInputElement).value)}
        />`,
      ),
  });

export const text = typed('text');
export const phone = typed('tel');
export const email = typed('email');
export const number = typed('number');
export const hour = typed('time');

const typedDay = typed('date');
/** A day. One that was stored in another way, as the time of the arrival, stays as it is until the worker changes it. */
export const day: typeof typedDay = (...described) => {
  const input = typedDay(...described);
  return {
    ...input,
    draw: (id, page) => input.draw(id, { ...page, values: { [id]: asInputDay(page.values[id] ?? '') } }),
  };
};

/** An input that keeps what it holds when a row was added: the next one is of the same machine, say. */
export const staying = <C extends string>(input: Input<C>): Input<C> => ({ ...input, stays: true });

/** Drops the letters that a pattern names as the worker types them, and blanks around the text when they have. */
export const plain = <C extends string>(input: Input<C>, dropped: RegExp): Input<C> => ({
  ...input,
  draw(id, page, offered) {
    const type: OpenPage['type'] = (id, text) => page.type(id, text.replace(dropped, ''));
    const enter: OpenPage['enter'] = (id, text) => page.enter(id, text.replace(dropped, '').trim());
    return input.draw(id, { ...page, type, enter }, offered);
  },
});

/** Says below an input what is wrong with what the worker is typing. */
export const complaining = <C extends string>(
  input: Input<C>,
  complaint: (text: string) => string | false,
): Input<C> => ({
  ...input,
  draw(id, page, offered) {
    const wrong = page.isChanged(id) && complaint(page.values[id] ?? '');
    return html`<div class="field">${input.draw(id, page, offered)}${wrong ? html`<small role="alert">${wrong}</small>` : nothing}</div>`;
  },
});

/** A free text for which the phone suggests what is usual. */
export const suggested = <C extends string>(
  label: string,
  column: C,
  suggestions: () => Promise<string[]>,
): Input<C> => {
  const input = typed('text', true)(label, column);
  return {
    ...input,
    load: () => suggestions().catch(() => []),
    draw: (id, page, suggested) => [
      input.draw(id, page),
      html`<datalist id="${id}-suggested">
        ${(suggested as string[]).map((text) => html`<option value=${text}></option>`)}
      </datalist>`,
    ],
  };
};

type Asked = (values: OpenPage['values']) => boolean;

/** An input that shows only while the page's values ask for it. */
export const when = <C extends string>(asked: Asked, input: Input<C>): Input<C> => ({
  ...input,
  asked: (values) => asked(values) && input.asked?.(values) !== false,
});

export const whenAll = <I extends Record<string, Input>>(asked: Asked, inputs: I): I =>
  Object.fromEntries(Object.entries(inputs).map(([id, input]) => [id, when(asked, input)])) as I;

/** A text of several lines; with a limit, its label counts the letters. */
export const longText = <C extends string = never>(label: string, column?: C, limit?: number): Input<C> => ({
  label,
  column: column as C,
  empty: '',
  draw: (id, page) =>
    labelled(
      id,
      limit ? `${label} (${page.values[id]?.length ?? 0}/${limit}):` : label,
      html`<textarea
        id=${id}
        class=${page.isChanged(id) ? 'changed' : ''}
        rows="3"
        maxlength=${limit ?? nothing}
        .value=${live(page.values[id] ?? '')}
        @input=${(event: Event) => page.type(id, (event.target as HTMLTextAreaElement).value)}
        @change=${(event: Event) => page.enter(id, (event.target as HTMLTextAreaElement).value)}
      ></textarea>`,
    ),
});

/** What is stored, as the worker reads it: a photo is shown as such. */
export const legible = (stored: string, label: string): Drawing =>
  stored.startsWith('data:image/') ? html`<img src=${stored} alt=${label} />` : stored;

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
export const noted = <C extends string>(column: C): Input<C> => ({ label: '', column, empty: '', draw: () => nothing });

/** One of many, from a list: the stored code and its text. */
export const choice = <C extends string = never>(
  label: string,
  column: C | undefined,
  options: Record<string, string>,
  none = 'Selecciona…',
): Input<C> => ({
  label,
  column: column as C,
  empty: null,
  words: (code) => options[code] ?? code,
  draw: (id, page) =>
    labelled(
      id,
      label,
      html`<select
        id=${id}
        class=${page.isChanged(id) ? 'changed' : ''}
        .value=${live(page.values[id] ?? '')}
        @change=${(event: Event) => page.enter(id, (event.target as HTMLSelectElement).value)}
      >
        ${none ? html`<option value="">${none}</option>` : nothing}
        ${Object.entries(options).map(([code, text]) => html`<option value=${code} ?selected=${code === page.values[id]}>${text}</option>`)}
      </select>`,
    ),
});

/** One of many, from a list that is read when the page comes into view. */
export const choiceFrom = <C extends string>(
  label: string,
  column: C,
  options: (page: OpenPage) => Promise<Record<string, string>>,
): Input<C> => ({
  ...choice(label, column, {}),
  load: options,
  draw: (id, page, options) => choice(label, column, options as Record<string, string>).draw(id, page),
});

/** Any of many, from a list that is read when the page comes into view: the codes in one text, with commas between them. */
export const severalFrom = <C extends string>(
  label: string,
  column: C,
  options: (page: OpenPage) => Promise<Record<string, string>>,
): Input<C> => ({
  label,
  column,
  empty: '',
  load: options,
  draw(id, page, options) {
    const chosen = (page.values[id] ?? '').split(',').filter(Boolean);
    const turn = (code: string) =>
      page.enter(id, (chosen.includes(code) ? chosen.filter((one) => one !== code) : [...chosen, code]).join());
    return html`
      <fieldset class="field one-of below" id=${id}>
        <legend>${label}</legend>
        ${Object.entries(options as Record<string, string>).map(
          ([code, text]) => html`
            <label><input type="checkbox" .checked=${live(chosen.includes(code))} @change=${() => turn(code)} />${text}</label>`,
        )}
      </fieldset>`;
  },
});

/** Whether texts are too long to stand side by side on a phone. */
const wordy = (texts: string[]) => texts.length * Math.max(...texts.map(({ length }) => length)) > 36;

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
      <fieldset class="field one-of ${wordy(Object.values(options).map(([text]) => text)) ? 'below' : ''}" id=${id}>
        <legend>${label}</legend>
        ${Object.entries(options).map(
          ([option, [text, code]]) => html`
            <label><input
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
    <label class="tick">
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

/** The same kind of input for several columns, by their labels; the inputs are named as the columns. */
export const alike = <C extends string>(
  input: (label: string, column: C) => Input<C>,
  labels: { [K in C]: string },
): { [K in C]: Input<C> } =>
  Object.fromEntries(Object.entries<string>(labels).map(([column, label]) => [column, input(label, column as C)])) as {
    [K in C]: Input<C>;
  };
