import { cedulas_general, type MasterRow } from '../../kit/data/report';
import { addRow, storeRow } from '../../kit/data/rows';
import type { Row, Table } from '../../kit/data/table';
import type { Fields } from '../../kit/entries/fields';
import type { Visit } from '../../kit/programme/programme';
import type { Transaction } from '../../platform/database';

/** General data from whose saving on the open report is known by what was written there. */
export const knownAs = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  named: (row: Partial<Row<T>>) => Partial<MasterRow>,
): Fields<T, Id> => ({
  ...form,
  async write(tx, report, row, place) {
    await form.write(tx, report, row, place);
    await storeRow(tx, cedulas_general, report, named(row));
  },
});

/** Writes a kind's first row. The report is known by its customer again. */
export async function addHeader(
  tx: Transaction,
  header: Table,
  report: number,
  row: Record<string, unknown>,
  { id_cliente, nombre_cliente }: Visit,
) {
  await addRow(tx, header, report, row);
  await storeRow(tx, cedulas_general, report, { id_cliente, nombre_cliente });
}
