import { button } from '../../kit/button';
import { fields, type Saving, save, text } from '../../kit/fields';
import { type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import type { Column, Table } from '../../kit/table';
import { exists, type Section, section } from '../../kit/tour';

interface Inspected<T extends Table> {
  title: string;
  picture: string;
  /** What is written down, by column. */
  notes: { [C in Column<T>]?: string };
  /** What is photographed, by column. */
  photos: { [C in Column<T>]?: string };
  saving: Pick<Saving<T, string>, 'says' | 'next'>;
}

/** A part of a substation that is looked over: nothing there must be filled. */
export function inspected<T extends Table>(
  table: T,
  { title, picture, notes, photos, saving }: Inspected<T>,
): { page: Page; section: Section } {
  const slots = Object.entries<string | undefined>(photos);
  const form = fields(table, {
    ...Object.fromEntries(
      Object.entries<string | undefined>(notes).map(([column, label]) => [column, text(label!, column as Column<T>)]),
    ),
    ...Object.fromEntries(
      slots.map(([column, label], index) => [
        `imagenC${index + 1}`,
        { ...photo(label!, column as Column<T>), empty: '' as const },
      ]),
    ),
  });
  const filling = page(title, form, button('Guardar', save(form, saving)));
  return { page: filling, section: section(title, filling, picture, exists(table)) };
}
