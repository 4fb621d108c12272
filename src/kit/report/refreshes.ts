import { desc, eq } from 'drizzle-orm';
import { html } from 'lit-html';
import { db } from '../../platform/database';
import { written } from '../data/dates';
import { workerId } from '../data/report';
import { integer, key, table, text } from '../data/table';
import { takesLists } from '../page/from-lists';
import type { Block } from '../page/page';

/** One row per refresh of the downloaded lists. */
export const Actualizaciones = table('Actualizaciones', {
  idActualizacion: key(),
  Fecha: text(),
  IdUsuario: integer(),
});

/** The worker's own last refresh: another one on the same phone may be of another company. */
export async function lastRefresh(): Promise<string | undefined> {
  const [last] = await db
    .select()
    .from(Actualizaciones)
    .where(eq(Actualizaciones.IdUsuario, workerId()))
    .orderBy(desc(Actualizaciones.idActualizacion))
    .limit(1);
  return last?.Fecha ?? undefined;
}

/** How old the lists are in which the worker searches here. Its place is kept free: the search would move under the finger. */
export const refreshed: Block<string | undefined> = {
  // At the first start they may still be on their way.
  open: takesLists,
  load: lastRefresh,
  draw(_, date) {
    const when = written(date ?? '');
    const age = html`${when.startsWith('hoy') ? 'Datos de' : 'Datos del'} <b id="FechaACT">${when}</b>`;
    return html`<p class="none">${when ? age : '\u00a0'}</p>`;
  },
};
