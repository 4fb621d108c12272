import { getTableColumns } from 'drizzle-orm';
import {
  customType,
  real as float,
  getTableConfig,
  integer as int,
  type SQLiteColumn,
  type SQLiteTable,
  sqliteTable,
  text as txt,
} from 'drizzle-orm/sqlite-core';

const blob = customType<{ data: string }>({ dataType: () => 'blob' });

/*
 * The words in which a tenant's tables are written. The type is what the column is declared as; SQLite keeps what it is given.
 * A column is named as its key, or as its argument says.
 */
export const key = () => int().primaryKey({ autoIncrement: true });
export const integer = (name = '') => int(name);
export const real = (name = '') => float(name);
export const text = (name = '') => txt(name);
/** A photo or a signature: a data URL as text. */
export const photo = (name = '') => blob(name);

export const table = sqliteTable;
export type Table = SQLiteTable;
export type Row<T extends Table> = T['$inferSelect'];
export type NewRow<T extends Table> = T['$inferInsert'];
export type Column<T extends Table> = keyof Row<T> & string;

export const nameOf = (table: Table): string => getTableConfig(table).name;

export const isPhoto = (table: Table, column: string): boolean =>
  (getTableColumns(table) as Record<string, SQLiteColumn>)[column]?.getSQLType() === 'blob';
