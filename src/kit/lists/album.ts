import { html } from 'lit-html';
import { dateTime } from '../data/dates';
import type { Column, Row, Table } from '../data/table';
import { atOnce, entry } from '../entries/fields';
import { photo } from '../inputs/photo';
import { type AnyBlock, group } from '../page/page';
import { list } from './list';

interface Album<T extends Table> {
  /** The element id of the photos' list. */
  id: string;
  label: string;
  photo: Column<T>;
  /** The column that keeps when a photo was taken. */
  taken: Column<T>;
  /** What sets these photos apart from others in the same table. */
  of?: Partial<Row<T>>;
  /** The number of its photo slot, on a page with several albums. */
  slot?: number | '';
  says?: string;
  removed?: string;
  newestFirst?: boolean;
  /** How the time is written, where a company's servers get it in the phone's own form. */
  dated?: typeof dateTime;
}

/** Any number of photos side by side, each stored as soon as it is taken. */
export const album = <T extends Table>(
  table: T,
  {
    id,
    label,
    photo: column,
    taken,
    of,
    slot = '',
    says = 'Se guardo la foto',
    removed,
    newestFirst,
    dated = dateTime,
  }: Album<T>,
): AnyBlock => {
  // What was noted without one is in the same table.
  const lacking = { [column]: 'Sin foto' } as { [C in Column<T>]?: string };
  const photos = group(
    atOnce(entry(table, { [`imagenC${slot}`]: photo(label, column) }), {
      sets: () => ({ ...of, [taken]: dated() }) as Partial<Row<T>>,
      says,
    }),
    list(table, { id, where: of, photo: column, lacking, texts: { Fecha: taken }, removed, newestFirst }),
  );
  return { ...photos, draw: (page, data) => html`<div class="album">${photos.draw(page, data)}</div>` };
};
