/*
 * Builds a photo-gathering page from a caller's form: saving stores the form's row with a time and
 * an observation filled in, and the list below the button reads that same table.
 */
import { button } from './button';
import { dateTime } from './dates';
import { type Fields, save } from './fields';
import type { Input } from './inputs';
import { list } from './list';
import { type Page, page } from './page';
import type { Column, Row, Table } from './table';

/** A page that gathers photos, each with an observation and whatever else its form asks. */
export function evidences<T extends Table, Id extends string>(
  title: string,
  form: Fields<T, Id>,
  shows: Record<string, Column<T>> = {},
  sets: Partial<Row<T>> = {},
  id = 'evidencias',
): Page {
  // The element id of the input that fills the observaciones column, since forms may name it
  // differently.
  const [observed = ''] = Object.entries<Input>(form.inputs).find(([, { column }]) => column === 'observaciones') ?? [];
  // The cast hides a precondition from the compiler: the form must have an input with the id
  // imagenC.
  const guardar = save(form, {
    requires: ['imagenC' as Id],
    missing: 'La fotografía es requerida',
    // Runs at each save, so fecha is current. These columns are spread over the inputs' own, so an
    // observation left empty is stored as "Sin Observaciones"; fecha and observaciones also win
    // over the caller's sets.
    sets: ({ values }) =>
      ({
        ...sets,
        fecha: dateTime(),
        observaciones: values[observed] || 'Sin Observaciones',
      }) as unknown as Partial<Row<T>>,
  });
  return page(
    title,
    form,
    button('Guardar', guardar),
    list(form.table, {
      id,
      removed: 'El registro se elimino satisfactoriamente',
      newestFirst: true,
      photo: 'foto' as Column<T>,
      texts: { Observaciones: 'observaciones' as Column<T>, ...shows, Fecha: 'fecha' as Column<T> },
    }),
  );
}
