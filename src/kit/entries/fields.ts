import { html, nothing } from 'lit-html';
import type { Transaction } from '../../platform/database';
import { addRow, changeRow, type Held, keyOf, type Of, readRow, storeRow, whichOf } from '../data/rows';
import type { Column, Row, Table } from '../data/table';
import type { Input } from '../inputs/inputs';
import type { AnyBlock, Block, Drawing, OpenPage } from '../page/page';

/** Whoever writes a form finds its inputs here too. */
export * from '../inputs/choices';
export * from '../inputs/inputs';
export * from './plan';
export * from './save';

export type Inputs<T extends Table> = Record<string, Input<Column<T>>>;

/** What inputs offer, by element id. */
type Offered = Record<string, unknown>;

/** Which row a save writes into, and what of it stands there already. */
interface Place<T extends Table> {
  held?: Held<T>;
  unchanged?: Set<string>;
}

/** Inputs over the columns of one table, by element id. What is entered is a draft until a save writes it. */
export interface Fields<T extends Table = Table, Id extends string = string> extends Block<Offered> {
  table: T;
  inputs: Record<Id, Input<Column<T>>>;
  /** Each save adds a row, instead of writing into one that is there, and empties the inputs. */
  adds: boolean;
  /** What the row in hand holds, as long as the page has several. */
  held?(page: OpenPage): Held<T>;
  write(tx: Transaction, report: number, row: Partial<Row<T>>, place?: Place<T>): unknown;
}

const loadAll = async (inputs: Record<string, Input>, page: OpenPage): Promise<Offered> =>
  Object.fromEntries(
    await Promise.all(Object.entries(inputs).map(async ([id, { load }]) => [id, await load?.(page, id)])),
  );

/** The inputs by the lines in which they stand: of two short answers in a row, one beside the other. */
function inLines(inputs: Record<string, Input>): [string, Input][][] {
  const lines: [string, Input][][] = [];
  for (const input of Object.entries(inputs)) {
    const last = lines.at(-1);
    if (input[1].half && last?.length === 1 && last[0]![1].half) last.push(input);
    else lines.push([input]);
  }
  return lines;
}

/** A form that is made while the page is drawn is known to it from then on, too. */
function drawAll(this: AnyBlock, page: OpenPage, offered: Offered): Drawing {
  page.knows(this);
  const one = ([id, input]: [string, Input]) =>
    input.asked?.(page.values) === false ? nothing : input.draw(id, page, offered?.[id]);
  return inLines(this.inputs!).map((line) =>
    line.length > 1 ? html`<div class="beside">${line.map(one)}</div>` : one(line[0]!),
  );
}

/** Puts what a row holds into its inputs. */
export function showRow(page: OpenPage, inputs: Record<string, Input>, row: Record<string, unknown> = {}) {
  for (const [id, { column, empty }] of Object.entries(inputs)) {
    const value = String(row[column] ?? '');
    if (!page.hasStoredPhoto(id)) page.show(id, value === String(empty ?? '') ? '' : value, true);
  }
}

function known<T extends Table>(of: Of<Held<T>, OpenPage>): Held<T> {
  if (typeof of === 'function') throw new Error('Only its page knows which row this is: pass the place on');
  return of;
}

/** Inputs over the report's single row of a table, or over the one that holds some values: they show what it holds. */
export const fields = <T extends Table, const I extends Inputs<T>>(
  table: T,
  inputs: I,
  of: Of<Held<T>, OpenPage> = {},
): Fields<T, keyof I & string> => {
  const held = (page: OpenPage) => whichOf(of, page);
  return {
    table,
    inputs,
    adds: false,
    held,
    write(tx, report, row, { held = known(of), unchanged } = {}) {
      const changed = Object.entries(row).filter(([column]) => !unchanged?.has(column));
      return storeRow(tx, table, report, Object.fromEntries(changed) as Partial<Row<T>>, held, row);
    },
    async load(page) {
      const read = Object.fromEntries(Object.entries(inputs).filter(([id]) => !page.hasStoredPhoto(id)));
      const columns = Object.values(read).map(({ column }) => column);
      showRow(page, read, columns.length ? await readRow(table, page.report, columns, held(page)) : {});
      return loadAll(inputs, page);
    },
    draw: drawAll,
  };
};

/** Inputs over one of several rows that were read together, as the lines of a list. */
export const fieldsOf = <T extends Table, const I extends Inputs<T>>(
  table: T,
  row: Partial<Row<T>>,
  inputs: I,
): Fields<T, keyof I & string> => ({
  table,
  inputs,
  adds: false,
  write: (tx, _, values) => changeRow(tx, table, Number(row[keyOf(table).name as Column<T>]), values),
  load(page) {
    showRow(page, inputs, row);
    return loadAll(inputs, page);
  },
  draw: drawAll,
});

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
    for (const [id, value] of Object.entries(await known(page))) if (!page.stored(id)) page.show(id, value);
    return offered ?? {};
  },
});

/** Inputs that are kept in a way of their own: what they hold is written by their element ids. */
export const customFields = (
  table: Table,
  inputs: Record<string, Input>,
  write: (tx: Transaction, report: number, values: Record<string, string>, held?: Held<Table>) => unknown,
): Fields => ({
  table,
  inputs: Object.fromEntries(Object.entries(inputs).map(([id, input]) => [id, { ...input, column: id, empty: '' }])),
  adds: false,
  write: (tx, report, values, place) => write(tx, report, values as Record<string, string>, place?.held),
  load: (page) => loadAll(inputs, page),
  draw: drawAll,
});

/** Inputs that no column keeps: what an operation reads from the page. */
export const inputs = (inputs: Record<string, Input>): Block<Offered> => ({
  inputs,
  load: (page) => loadAll(inputs, page),
  draw: drawAll,
});

/** Inputs for a new row of a table, which may belong to whatever the page has in hand. It is begun once one of them is filled. */
export const entry = <T extends Table, const I extends Inputs<T>>(
  table: T,
  inputs: I,
  of: Of<Held<T>, OpenPage> = {},
): Fields<T, keyof I & string> => ({
  table,
  inputs,
  adds: true,
  held: (page) => whichOf(of, page),
  write: (tx, report, row, { held = known(of) } = {}) => addRow(tx, table, report, { ...row, ...held }),
  load: (page) => loadAll(inputs, page),
  draw: drawAll,
});
