import { readRow } from '../../kit/data/rows';
import type { Column } from '../../kit/data/table';
import { customFields, type Fields, tick } from '../../kit/entries/fields';
import { logistica_quenmorsL as sheet } from './tables';

/** A tick without a column of its own: what it asks for is stored as long as it is set, and shows that it was. */
export const implied = (id: string, label: string, column: Column<typeof sheet>): Fields => ({
  ...customFields(sheet, { [id]: tick(label) }, () => {}),
  async load(page) {
    const stored = await readRow(sheet, page.report, [column]);
    page.show(id, stored?.[column] ? '1' : '');
    return {};
  },
});
