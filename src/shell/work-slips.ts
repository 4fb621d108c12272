/*
 * Finds a worker's sent reports with a slip still pending and shows a warning when the first of
 * them was closed before today. The reminder asks the overdue check, which runs the query. The
 * slip table comes in as a parameter, so it must have an `estatus_ced` column and one that `owner`
 * can match to the report.
 */
import { and, asc, eq } from 'drizzle-orm';
import { dayOf, daysBetween } from '../kit/dates';
import { say } from '../kit/dialogs';
import { cedulas_general, owner, status } from '../kit/report';
import type { Table } from '../kit/table';
import { db } from '../platform/database';
import { store } from '../platform/store';

const PENDING = 3;

/** The worker's sent reports whose work slip is still pending, the oldest first. */
export const pendingSlips = (table: Table) =>
  db
    .select({ id_cedula: cedulas_general.id_cedula, closed: cedulas_general.fecha_salida })
    .from(cedulas_general)
    .innerJoin(table, eq(owner(table), cedulas_general.id_cedula))
    .where(
      and(
        eq(cedulas_general.id_usuario, Number(store.read('id_usuario'))),
        eq(cedulas_general.estatus, status.sent),
        eq((table as Table & { estatus_ced: typeof cedulas_general.estatus }).estatus_ced, PENDING),
      ),
    )
    .orderBy(asc(cedulas_general.id_cedula));

/** Whether a slip was left pending on an earlier day. */
export async function slipsOverdue(table: Table): Promise<boolean> {
  // Oldest means the lowest `id_cedula`, not the earliest closing date. With no rows `oldest` is
  // undefined, hence the optional chaining below.
  const [oldest] = await pendingSlips(table);
  const closed = dayOf(oldest?.closed ?? '');
  // A difference of 0 days does not count, and neither does a closing that `dayOf` turns into
  // undefined.
  return closed !== undefined && daysBetween(closed, new Date()) > 0;
}

export async function remindOfSlips(table: Table) {
  if (await slipsOverdue(table)) say('warning', 'Tienes papeletas pendientes.', 'Papeletas');
}
