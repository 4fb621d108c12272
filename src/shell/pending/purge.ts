import { and, eq, inArray, isNull, or } from 'drizzle-orm';
import { date, dayOf, editar_fecha } from '../../kit/data/dates';
import { cedulas_general, ofCompany, status, workerId } from '../../kit/data/report';
import { hasRows, keyOf } from '../../kit/data/rows';
import { reason } from '../../kit/page/dialogs';
import { Actualizaciones } from '../../kit/report/refreshes';
import { removeReport } from '../../kit/report/removal';
import type { Tenant } from '../../kit/report/tenant';
import { db } from '../../platform/database';

const before = (days: number) => {
  const cutoff = dayOf(editar_fecha(date(), `-${days}`, 'd'))!;
  return (stored: string | null) => {
    const day = dayOf(stored ?? '');
    return day !== undefined && day < cutoff;
  };
};

/** For how many days the phone keeps what the server has. */
const KEPT = 11;

/**
 * Removes the reports that the server took long ago, each with all its rows, unless something of it waits on, and what else lies
 * there. That of colleagues goes, too: they may never sign in on this phone again.
 */
export async function EliminarRegistrosAntiguos({ types, waits, keeps = [] }: Tenant) {
  const { id_cedula, fecha_entrada, estatus, tipo_cedula, empresa } = cedulas_general;
  const headers = new Map(types.map(({ type, tables: [header] }) => [type, header]));
  const sent = await db
    .select({ id_cedula, fecha_entrada, tipo_cedula, empresa })
    .from(cedulas_general)
    .where(and(or(ofCompany(), isNull(empresa)), eq(estatus, status.sent), inArray(tipo_cedula, [...headers.keys()])));
  const held = new Set((await waits?.('all'))?.map(({ id_cedula }) => id_cedula));
  const old = before(KEPT);
  for (const { id_cedula, fecha_entrada, tipo_cedula, empresa } of sent) {
    if (!old(fecha_entrada) || held.has(id_cedula)) continue;
    // Earlier versions did not note the company: another one's report of this name has its rows elsewhere.
    if (empresa === null && !(await hasRows(headers.get(tipo_cedula!)!, id_cedula))) continue;
    await removeReport(id_cedula, types).catch((error) => console.warn('Error al depurar registros: ', reason(error)));
  }
  for (const { table, sent, day } of keeps) {
    const key = keyOf(table);
    const rows = await db.select({ key, day }).from(table).where(sent);
    const gone = rows.filter(({ day }) => old(String(day))).map(({ key }) => key);
    if (gone.length) await db.delete(table).where(inArray(key, gone));
  }
}

/** Forgets the worker's catalogue refreshes of more than 30 days ago. */
export async function EliminarActualizacionesAntiguas() {
  const refreshes = await db.select().from(Actualizaciones).where(eq(Actualizaciones.IdUsuario, workerId()));
  const old = before(30);
  const gone = refreshes.filter(({ Fecha }) => old(Fecha)).map(({ idActualizacion }) => idActualizacion);
  if (gone.length) await db.delete(Actualizaciones).where(inArray(Actualizaciones.idActualizacion, gone));
}
