import { keyOf, type Where } from '../../kit/rows';
import type { Table } from '../../kit/table';
import { type Records, records } from '../../kit/upload';

/** The report's rows of a table, or some of them, without the keys that they have on the phone. */
export function rows<T extends Table>(table: T, where?: Where<T>): Records {
  const keys = ['id_cedula', keyOf(table).name];
  const sent = (row: object) => Object.entries(row).filter(([column]) => !keys.includes(column));
  return records(table, (row, Valor) => ({ Valor, ...Object.fromEntries(sent(row)) }), where);
}
