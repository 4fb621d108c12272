import { keyOf, type Where } from '../../kit/rows';
import type { Table } from '../../kit/table';
import { type Records, records } from '../../kit/upload';
import { keptHere } from './tables';

/** The report's rows of a table, or some of them, as the servers take them. */
export function rows<T extends Table>(table: T, where?: Where<T>): Records {
  const left = [...keptHere, keyOf(table).name];
  const sent = (row: object) => Object.entries(row).filter(([column]) => !left.includes(column));
  return records(table, (row, Valor) => ({ Valor, ...Object.fromEntries(sent(row)) }), where);
}
