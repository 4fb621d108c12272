/*
 * Joins a form, its save button and a newest-first list of the same table into one page, filling
 * in the date and observation at saving.
 */
import { dateTime } from '../data/dates';
import type { Column, Row, Table } from '../data/table';
import { type Fields, save } from '../entries/fields';
import type { Input } from '../inputs/inputs';
import { button } from '../page/button';
import { type Page, page } from '../page/page';
import { list } from './list';

/** A page that gathers photos, each with an observation and whatever else its form asks. */
export function evidences<T extends Table, Id extends string>(
  title: string,
  form: Fields<T, Id>,
  shows: Record<string, Column<T>> = {},
  sets: Partial<Row<T>> = {},
  id = 'evidencias',
): Page {
  // The id of the input that writes this column; without one, the lookup below falls through to
  // the default text.
  const [observed = ''] = Object.entries<Input>(form.inputs).find(([, { column }]) => column === 'observaciones') ?? [];
  const guardar = save(form, {
    requires: ['imagenC' as Id],
    missing: 'La fotografía es requerida',
    // The spread comes first, so a caller's `sets` cannot replace the date or observation; `||`
    // also replaces an observation left empty.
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
      newestFirst: true,
      photo: 'foto' as Column<T>,
      texts: { Observaciones: 'observaciones' as Column<T>, ...shows, Fecha: 'fecha' as Column<T> },
    }),
  );
}
