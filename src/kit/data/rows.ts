import { and, asc, eq, getTableColumns, gt, inArray, isNull, or, type SQL, sql } from 'drizzle-orm';
import type { SQLiteColumn } from 'drizzle-orm/sqlite-core';
import { type Database, db, type Transaction } from '../../platform/database';
import { cedulas_general, workerId } from './report';
import { type Column, isPhoto, type Row, type Table } from './table';

/** What rows hold, by column. */
export type Held<T extends Table> = { [C in Column<T>]?: Row<T>[C] };

/** Which of a report's rows: what they hold, or any of several values of a column. */
export type Where<T extends Table> = { [C in Column<T>]?: Held<T>[C] | NonNullable<Row<T>[C]>[] };

/** What a page works on: a report, and one of its machines by its row's key, or 0 for the report as a whole. */
export interface InHand {
  readonly report: number;
  readonly machine: number;
}

/** Which rows, where that may depend on what is in hand. */
export type Of<Which, Hand = InHand> = Which | ((hand: Hand) => Which);
export const whichOf = <Which extends object, Hand>(of: Of<Which, Hand>, hand: Hand): Which =>
  typeof of === 'function' ? of(hand) : of;

/** Which rows of a table a list shows. */
export interface Listed<T extends Table = Table> {
  table: T;
  where?: Of<Where<T>>;
  /** Keeps what outlives a row that is about to go, or takes along what does not, in the same transaction. */
  leaves?(tx: Transaction, report: number, key: number): unknown;
}

const named = (table: Table) => getTableColumns(table) as Record<string, SQLiteColumn>;
export const columnsOf = <T extends Table>(table: T) => Object.keys(named(table)) as Column<T>[];

export const keyOf = (table: Table): SQLiteColumn => {
  const columns = Object.values(named(table));
  return columns.find((column) => column.primary) ?? columns[0]!;
};

/** What marks the rows of a report; in a table that knows no reports, those of the signed-in worker, if it knows workers. */
function owned(table: Table, report: number) {
  const columns = named(table);
  if ('id_cedula' in columns) return { id_cedula: report };
  return 'id_usuario' in columns ? { id_usuario: workerId() } : {};
}

export function matching<T extends Table>(table: T, report: number, where: Where<T> = {}): SQL | undefined {
  const columns = named(table);
  const conditions = Object.entries({ ...where, ...owned(table, report) }).map(([name, value]) => {
    const column = columns[name]!;
    if (value === null) return isNull(column);
    return Array.isArray(value) ? inArray(column, value) : eq(column, value);
  });
  return and(...conditions);
}

/** The report's rows of a table, oldest first, with the named columns only: photos are read where they are looked at. */
export async function readRows<T extends Table, C extends Column<T>>(
  table: T,
  report: number,
  columns: readonly C[],
  where?: Where<T>,
  tx = db,
): Promise<Pick<Row<T>, C>[]> {
  const chosen = Object.fromEntries(columns.map((name) => [name, named(table)[name]!]));
  const rows = await tx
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
  tx = db,
) => (await readRows(table, report, columns, where, tx))[0];

/** How long what a row holds is, by column, or no number where it holds nothing: a photo is not read for that. */
export async function readLengths<T extends Table, C extends Column<T>>(
  table: T,
  report: number,
  columns: readonly C[],
) {
  const chosen = Object.fromEntries(columns.map((name) => [name, sql<number | null>`length(${named(table)[name]!})`]));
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
 * that nothing said to be stored is lost; with the whole of it, where only what was changed is written into one that is there.
 */
export async function storeRow<T extends Table>(
  tx: Transaction,
  table: T,
  report: number,
  values: Partial<Row<T>>,
  where: Held<T> = {},
  whole = values,
) {
  const place = matching(table, report, where);
  const isThere = Object.keys(values).length
    ? (
        await tx
          .update(table)
          .set(values as object)
          .where(place)
          .returning({ key: keyOf(table) })
      ).length
    : await tx.$count(table, place);
  if (!isThere) await addRow(tx, table, report, { ...whole, ...where });
}

export async function addRow<T extends Table>(tx: Database, table: T, report: number, values: Partial<Row<T>>) {
  const owner = owned(table, report);
  // A report begins with its arrival: one that is gone does not come back with a save.
  if (owner.id_cedula === 0 || table === (cedulas_general as Table)) throw new Error('No hay ninguna cédula abierta.');
  await tx.insert(table).values({ ...values, ...owner } as T['$inferInsert']);
}

/** Writes into one of the report's rows of a table. */
export const changeRow = <T extends Table>(tx: Database, table: T, key: number, values: Partial<Row<T>>) =>
  tx
    .update(table)
    .set(values as object)
    .where(eq(keyOf(table), key));

/** Removes the report's rows of a table, or some of them. */
export const removeRows = <T extends Table>(tx: Transaction, table: T, report: number, where?: Where<T>) =>
  tx.delete(table).where(matching(table, report, where));

export const removeRow = (table: Table, key: number, tx: Database = db) =>
  tx.delete(table).where(eq(keyOf(table), key));

/** One photo of one row, read when it is looked at. */
export async function readPhoto(table: Table, column: string, key: number): Promise<string> {
  const [row] = await db
    .select({ photo: named(table)[column]! })
    .from(table)
    .where(eq(keyOf(table), key));
  return String(row?.photo ?? '');
}

const photosOf = (table: Table) => columnsOf<Table>(table).filter((column) => isPhoto(table, column));

/** Whether a row holds any photo, in view or not, or one in some columns; none is read for that. */
export async function holdsPhoto(table: Table, key: number, columns: string[] = photosOf(table)): Promise<boolean> {
  const isThere = or(...columns.map((column) => gt(sql`length(${named(table)[column]!})`, 0)));
  return columns.length > 0 && (await db.$count(table, and(eq(keyOf(table), key), isThere))) > 0;
}
