import { keyOf, type Where } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { type Records, records } from '../../kit/data/upload';
import { keptHere } from './tables';

/** The report's rows of a table, or some of them, as the servers take them. */
export function rows<T extends Table>(table: T, where?: Where<T>): Records {
  const left = [...keptHere, keyOf(table).name];
  const sent = (row: object) => Object.entries(row).filter(([column]) => !left.includes(column));
  return records(table, (row, Valor) => ({ Valor, ...Object.fromEntries(sent(row)) }), where);
}
