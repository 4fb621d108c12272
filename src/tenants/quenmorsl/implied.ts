import { readRow } from '../../kit/data/rows';
import type { Column } from '../../kit/data/table';
import { inputs, tick } from '../../kit/entries/fields';
import { type AnyBlock, group, viewing } from '../../kit/page/page';
import { logistica_quenmorsL as sheet } from './tables';

/** A tick that no column keeps: it is there as long as what it asks for, in a column and its input, holds something. */
export const implied = (id: string, label: string, column: Column<typeof sheet>, input: string): AnyBlock =>
  group(
    viewing(async (page) => {
      const stored = await readRow(sheet, page.report, [column]);
      page.show(id, stored?.[column] || page.values[input] ? '1' : '');
    }),
    inputs({ [id]: tick(label) }),
  );
