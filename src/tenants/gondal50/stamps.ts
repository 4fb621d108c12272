/*
 * Keeps the date and place of photos in a table apart from the photos themselves. `stamped` makes
 * a photo input that notes both under ids built from its slot number, and `stamps` holds inputs of
 * those same ids, writes them as rows and shows them again.
 */
import { eq } from 'drizzle-orm';
import { dateTime } from '../../kit/data/dates';
import { readRows } from '../../kit/data/rows';
import { customFields, type Fields } from '../../kit/entries/fields';
import { noted } from '../../kit/inputs/inputs';
import { photo } from '../../kit/inputs/photo';
import type { Stamps } from './tables';

const when = (slot: number) => `fechaCapturaimagenC${slot}`;
const where = (slot: number) => `geolocationimagenC${slot}`;

/** A photo, from the camera or the gallery, beside which is noted when and where it was taken. */
export const stamped = <C extends string>(label: string, column: C, slot: number) =>
  photo(label, column, {
    gallery: true,
    notes: () => ({ [when(slot)]: dateTime() }),
    where: where(slot),
    anew: true,
  });

/** The stamps of a questionnaire's photos: each saving replaces them all. */
export function stamps(table: Stamps, slots: number): Fields {
  // Slots count from 1, and one without a photo gets its row as well. With only the third of five
  // photographed, five rows are stored, so the third row still belongs to slot 3.
  const all = Array.from({ length: slots }, (_, index) => index + 1);
  const inputs = Object.fromEntries(all.flatMap((slot) => [when(slot), where(slot)]).map((id) => [id, noted(id)]));
  return {
    ...customFields(table, inputs, async (tx, id_cedula, values) => {
      await tx.delete(table).where(eq(table.id_cedula, id_cedula));
      await tx
        .insert(table)
        .values(
          all.map((slot) => ({ id_cedula, fecha_captura: values[when(slot)], geolocation_foto: values[where(slot)] })),
        );
    }),
    async load(page) {
      // No slot number is stored: this relies on the rows coming back in the order they were
      // inserted.
      const rows = await readRows(table, page.report, ['fecha_captura', 'geolocation_foto']);
      for (const [index, { fecha_captura, geolocation_foto }] of rows.entries()) {
        page.show(when(index + 1), fecha_captura);
        page.show(where(index + 1), geolocation_foto);
      }
      return {};
    },
  };
}
