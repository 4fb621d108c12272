import { desc, getTableColumns } from 'drizzle-orm';
import { addRow, matching, place } from '../../kit/data/rows';
import type { Column, Table } from '../../kit/data/table';
import {
  type Fields,
  failing,
  fields,
  type Input,
  oneOfTexts,
  type Save,
  type SaveRules,
  save,
  showRow,
} from '../../kit/entries/fields';
import { inPairs, photo } from '../../kit/inputs/photo';
import { button } from '../../kit/page/button';
import { type Page, page } from '../../kit/page/page';
import { exists, type Section, section } from '../../kit/report/tour';
import { db } from '../../platform/database';

export const yesOrNo = <C extends string>(label: string, column: C): Input<C> => ({
  ...oneOfTexts(label, column, ['Sí', 'No']),
  empty: '',
});

interface Inspected<T extends Table> {
  title: string;
  picture: string;
  /** What is written down, by column. */
  notes: { [C in Column<T>]?: Input<Column<T>> };
  /** What is photographed, by column. */
  photos: { [C in Column<T>]?: string };
  /** The number of the first photo's slot. */
  firstSlot?: number;
  saving: Pick<SaveRules<T, string>, 'says' | 'next'>;
  /** The title under which a failed save is told. */
  failed: string;
}

/**
 * A part of a substation that is looked over: nothing there must be filled. Each save adds a row with all that the page holds,
 * for there may be several readings; the page opens with the last one.
 */
export function inspected<T extends Table>(
  table: T,
  { title, picture, notes, photos, firstSlot = 1, saving, failed }: Inspected<T>,
): { page: Page; section: Section; save: Save } {
  const slots = Object.entries<string | undefined>(photos).map(([column, label], index) => [
    `imagenC${firstSlot + index}`,
    { ...photo(label!, column as Column<T>), empty: '' as const },
  ]);
  const inputs: Record<string, Input<Column<T>>> = { ...notes, ...Object.fromEntries(slots) };
  const rows: Fields<T> = {
    ...fields(table, inputs),
    write: (tx, report, row) => addRow(tx, table, report, row),
    async load(page) {
      const unread = Object.fromEntries(Object.entries(inputs).filter(([id]) => !page.hasStoredPhoto(id)));
      const columns = getTableColumns(table);
      // One of these tables has no key.
      const [last] = await db
        .select(Object.fromEntries(Object.values(unread).map(({ column }) => [column, columns[column]!])))
        .from(table)
        .where(matching(table, page.report))
        .orderBy(desc(place))
        .limit(1);
      showRow(page, unread, last);
      return {};
    },
  };
  const form = inPairs(rows);
  const guardar = failing(failed, save(form, saving));
  const filling = page(title, form, button('Guardar', guardar));
  return { page: filling, section: section(title, filling, picture, exists(table)), save: guardar };
}
