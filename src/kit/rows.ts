import { and, asc, eq, getTableColumns, inArray, type SQL, sql } from 'drizzle-orm';
import type { SQLiteColumn } from 'drizzle-orm/sqlite-core';
import { type Database, db } from '../platform/database';
import { store } from '../platform/store';
import type { Column, Row, Table } from './table';

/** What rows hold, by column: a value, or one that is known only when they are looked for, as the machine in hand. */
export type Held<T extends Table> = { [C in Column<T>]?: Row<T>[C] | (() => Row<T>[C]) };

/** Which of a report's rows: what they hold, or any of several values of a column. */
export type Where<T extends Table> = { [C in Column<T>]?: Held<T>[C] | NonNullable<Row<T>[C]>[] };

const now = (where: object): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(where).map(([name, value]) => [name, typeof value === 'function' ? value() : value]),
  );

const columnsOf = (table: Table) => getTableColumns(table) as Record<string, SQLiteColumn>;

export const keyOf = (table: Table): SQLiteColumn => {
  const columns = Object.values(columnsOf(table));
  return columns.find((column) => column.primary) ?? columns[0]!;
};

/** What marks the rows of a report; in a table that knows no reports, those of the signed-in worker, if it knows workers. */
function owned(table: Table, report: number) {
  const columns = columnsOf(table);
  if ('id_cedula' in columns) return { id_cedula: report };
  return 'id_usuario' in columns ? { id_usuario: Number(store.read('id_usuario')) } : {};
}

function matching<T extends Table>(table: T, report: number, where: Where<T> = {}): SQL | undefined {
  const columns = columnsOf(table);
  const conditions = Object.entries({ ...now(where), ...owned(table, report) }).map(([name, value]) =>
    Array.isArray(value) ? inArray(columns[name]!, value) : eq(columns[name]!, value),
  );
  return and(...conditions);
}

/** The report's rows of a table, oldest first, with the named columns only: photos are read where they are looked at. */
export async function readRows<T extends Table, C extends Column<T>>(
  table: T,
  report: number,
  columns: readonly C[],
  where?: Where<T>,
): Promise<Pick<Row<T>, C>[]> {
  const chosen = Object.fromEntries(columns.map((name) => [name, columnsOf(table)[name]!]));
  const rows = await db
    .select(chosen)
    .from(table)
    .where(matching(table, report, where))
    .orderBy(asc(keyOf(table)));
  return rows as Pick<Row<T>, C>[];
}

/** Where the database keeps a row: its key, in a table that has one. */
export const place = sql<number>`rowid`;

/** The places of the report's rows of a table, oldest first. */
export async function placesOf<T extends Table>(table: T, report: number, where?: Where<T>): Promise<number[]> {
  const rows = await db
    .select({ place })
    .from(table)
    .where(matching(table, report, where))
    .orderBy(place);
  return rows.map(({ place }) => place);
}

/** The report's single row of a table, or the one that holds some values. */
export const readRow = async <T extends Table, C extends Column<T>>(
  table: T,
  report: number,
  columns: readonly C[],
  where?: Where<T>,
) => (await readRows(table, report, columns, where))[0];

/** How long what a row holds is, by column, or no number where it holds nothing: a photo is not read for that. */
export async function readLengths<T extends Table, C extends Column<T>>(
  table: T,
  report: number,
  columns: readonly C[],
) {
  const chosen = Object.fromEntries(
    columns.map((name) => [name, sql<number | null>`length(${columnsOf(table)[name]!})`]),
  );
  const [row] = await db
    .select(chosen)
    .from(table)
    .where(matching(table, report))
    .orderBy(asc(keyOf(table)))
    .limit(1);
  return row as Record<C, number | null> | undefined;
}

export const hasRows = async <T extends Table>(table: T, report: number, where?: Where<T>, tx = db): Promise<boolean> =>
  (await tx.$count(table, matching(table, report, where))) > 0;

/**
 * Writes into the report's single row of a table, or into the one that holds some values; without one it comes into being, so
 * that nothing said to be stored is lost.
 */
export async function storeRow<T extends Table>(
  tx: Database,
  table: T,
  report: number,
  values: Partial<Row<T>>,
  where: Held<T> = {},
) {
  const written = await tx
    .update(table)
    .set(values as object)
    .where(matching(table, report, where))
    .returning({ key: keyOf(table) });
  if (!written.length) await addRow(tx, table, report, { ...values, ...now(where) });
}

export const addRow = <T extends Table>(tx: Database, table: T, report: number, values: Partial<Row<T>>) =>
  tx.insert(table).values({ ...values, ...owned(table, report) } as T['$inferInsert']);

/** Writes into one of the report's rows of a table. */
export const changeRow = <T extends Table>(tx: Database, table: T, key: number, values: Partial<Row<T>>) =>
  tx
    .update(table)
    .set(values as object)
    .where(eq(keyOf(table), key));

export const removeRow = (table: Table, key: number) => db.delete(table).where(eq(keyOf(table), key));

/** One photo of one row, read when it is looked at. */
export async function readPhoto(table: Table, column: string, key: number): Promise<string> {
  const [row] = await db
    .select({ photo: columnsOf(table)[column]! })
    .from(table)
    .where(eq(keyOf(table), key));
  return String(row?.photo ?? '');
}
