import type { Column, Row, Table } from '../../kit/data/table';
import { atOnce, type Fields, fields, type Input } from '../../kit/entries/fields';
import { note, say } from '../../kit/page/dialogs';

interface Words<T extends Table> {
  /** The column that keeps the text beside the code, and the texts by code. */
  column: Column<T>;
  texts: Record<string, string>;
  says: string;
  /** What is said when the worker takes the choice back, which is stored too. */
  warns: string;
}

/** A choice that is stored with its text as soon as it is made. */
export function coded<T extends Table>(
  table: T,
  id: string,
  choice: Input<Column<T>>,
  { column, texts, says, warns }: Words<T>,
): Fields<T> {
  return atOnce(fields(table, { [id]: { ...choice, empty: 0 } }), {
    sets: ({ values }) => ({ [column]: texts[values[id]!] ?? '' }) as Partial<Row<T>>,
    says: ({ values }) => (values[id] ? says : warns),
    tells: (text) => (text === warns ? say('warning', text) : note(text)),
  });
}
