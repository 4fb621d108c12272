import { and, eq, inArray } from 'drizzle-orm';
import { date, dayOf, editar_fecha } from '../../kit/data/dates';
import { cedulas_general, ofWorker, status, workerId } from '../../kit/data/report';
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

/** Removes the worker's reports that the server took long ago, each with all its rows, unless something of it waits on. */
export async function EliminarRegistrosAntiguos({ types, waits }: Tenant) {
  const sent = await db
    .select()
    .from(cedulas_general)
    .where(
      and(
        ofWorker(),
        eq(cedulas_general.estatus, status.sent),
        inArray(
          cedulas_general.tipo_cedula,
          types.map(({ type }) => type),
        ),
      ),
    );
  const held = new Set((await waits?.())?.map(({ id_cedula }) => id_cedula));
  const old = before(11);
  for (const { id_cedula, fecha_entrada } of sent) {
    if (!old(fecha_entrada) || held.has(id_cedula)) continue;
    await removeReport(id_cedula, types).catch((error) => console.warn('Error al depurar registros: ', reason(error)));
  }
}

/** Forgets the worker's catalogue refreshes of more than 30 days ago. */
export async function EliminarActualizacionesAntiguas() {
  const refreshes = await db.select().from(Actualizaciones).where(eq(Actualizaciones.IdUsuario, workerId()));
  const old = before(30);
  const gone = refreshes.filter(({ Fecha }) => old(Fecha)).map(({ idActualizacion }) => idActualizacion);
  if (gone.length) await db.delete(Actualizaciones).where(inArray(Actualizaciones.idActualizacion, gone));
}
