import { cedulas_general, type MasterRow } from '../../kit/data/report';
import { storeRow } from '../../kit/data/rows';
import type { Row, Table } from '../../kit/data/table';
import type { Fields } from '../../kit/entries/fields';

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
