import { nothing } from 'lit-html';
import { type Database, transaction } from '../platform/database';
import { attempt } from './button';
import { note, say } from './dialogs';
import type { Input } from './inputs';
import type { Block, Drawing, OpenPage, Operation } from './page';
import { addRow, type Held, readRow, storeRow } from './rows';
import type { Column, Row, Table } from './table';

/** Whoever writes a form finds its inputs here too. */
export * from './inputs';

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

/** Inputs that one text of the report's single row of a table keeps together: a JSON object by their element ids. */
export const packed = <T extends Table>(table: T, column: Column<T>, inputs: Record<string, Input>): Fields => ({
  table,
  inputs: Object.fromEntries(Object.entries(inputs).map(([id, input]) => [id, { ...input, column: id }])),
  adds: false,
  write: (tx, report, row) => storeRow(tx, table, report, { [column]: JSON.stringify(row) } as Partial<Row<T>>),
  async load(page) {
    const row = await readRow(table, page.report, [column]);
    const kept: Offered = JSON.parse(String(row?.[column] ?? '{}'));
    for (const id in inputs) page.show(id, kept[id]);
    return loadAll(inputs, page);
  },
  draw: (page, offered) => drawAll(inputs, page, offered),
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

/** The same inputs, whose texts are stored without the blanks around them. */
export const trimmed = <T extends Table, Id extends string>(form: Fields<T, Id>): Fields<T, Id> =>
  writing(form, (tx, report, row) => {
    const texts = Object.entries(row).map(([column, value]) => [
      column,
      typeof value === 'string' ? value.trim() : value,
    ]);
    return form.write(tx, report, Object.fromEntries(texts));
  });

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

/** Draws an input over a value inside something larger that is kept whole: it is kept as soon as one is entered. */
export function drawOver(
  page: OpenPage,
  id: string,
  input: Input,
  value: string | undefined,
  keep: (entered: string) => unknown,
): Drawing {
  const enter: OpenPage['enter'] = (_, entered) => {
    page.enter(id, entered);
    attempt(page, async () => {
      await keep(entered.trim());
      if (page.values[id] === entered) page.settle([id]);
      page.redraw();
    });
  };
  return input.draw(id, { ...page, values: { [id]: page.values[id] ?? value ?? '' }, enter });
}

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
