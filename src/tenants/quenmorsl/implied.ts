import { inputs, tick } from '../../kit/fields';
import { type AnyBlock, group, viewing } from '../../kit/page';
import { readRow } from '../../kit/rows';
import type { Column } from '../../kit/table';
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
