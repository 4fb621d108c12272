import { and, asc, eq } from 'drizzle-orm';
import { dateTime, dayOf, daysBetween } from '../../../kit/data/dates';
import { taken } from '../../../kit/data/reply';
import { cedulas_general, ofWorker, status } from '../../../kit/data/report';
import { changeRow, hasRows, readRow, storeRow } from '../../../kit/data/rows';
import { body, records } from '../../../kit/data/upload';
import { say } from '../../../kit/page/dialogs';
import { forgetDrafts } from '../../../kit/page/drafts';
import { db, type Transaction, transaction } from '../../../platform/database';
import { upload } from '../../../platform/servers';
import { store } from '../../../platform/store';
import { states } from '../counted';
import { datos_eq, papeleta, visita_maxorel } from '../tables';

/*
 * A slip that was left pending is completed and sent by itself, once the server has the visit: a visit's as a whole, or of a
 * visit to several machines each machine's.
 */

/** The pending slip of a visit, or of one of its machines. */
export interface Slip {
  report: number;
  /** The machine's key, or 0. */
  machine: number;
}

/** What becomes of a slip, in the `papeleta` of one machine among several. */
const ofMachine = { pending: '3', sent: '5', dropped: '2' } as const;

/** The worker's visits that the server has and whose slip stands so, or all on the phone, the oldest first. */
export const visitsWithSlip = (estatus_ced: number, whose: 'own' | 'all' = 'own') =>
  db
    .select({
      id_cedula: cedulas_general.id_cedula,
      tipo_cedula: cedulas_general.tipo_cedula,
      nombre_cliente: cedulas_general.nombre_cliente,
      fecha_salida: cedulas_general.fecha_salida,
      no_orden: visita_maxorel.no_orden,
      fecha_papeleta: visita_maxorel.fecha_papeleta,
    })
    .from(visita_maxorel)
    .innerJoin(cedulas_general, eq(cedulas_general.id_cedula, visita_maxorel.id_cedula))
    .where(
      and(
        whose === 'own' ? ofWorker() : undefined,
        eq(cedulas_general.estatus, status.sent),
        eq(visita_maxorel.estatus_ced, estatus_ced),
      ),
    )
    .orderBy(asc(cedulas_general.id_cedula));
export type Visit = Awaited<ReturnType<typeof visitsWithSlip>>[number];

/** Whether a slip was left pending on an earlier day. */
export async function slipsOverdue(): Promise<boolean> {
  const [oldest] = await visitsWithSlip(states.pending);
  const closed = dayOf(oldest?.fecha_salida ?? '');
  return closed !== undefined && daysBetween(closed, new Date()) > 0;
}

export async function remindOfSlips() {
  if (await slipsOverdue()) say('warning', 'Tienes papeletas pendientes.', 'Papeletas');
}

/** What the server knows a slip's visit or machine by. */
async function known({ report, machine }: Slip): Promise<object> {
  if (!machine)
    return { ...(await readRow(visita_maxorel, report, ['type_equipo', 'id_servidor', 'observaciones_papeleta'])) };
  const columns = ['id_servidor', 'id_servidor2', 'observaciones_papeleta', 'nombre', 'modelo', 'serie'] as const;
  const row = await readRow(datos_eq, report, columns, { id_datos: machine });
  const { id_servidor, id_servidor2, observaciones_papeleta: observaciones_papeleta_equipo, ...named } = row ?? {};
  return { id_servidor, id_servidor2, observaciones_papeleta_equipo, ...named };
}

const PATH = '/ZRT2/app/maxorel/guardar_papeleta.php';

/** Sends a slip's lines. Answers whether the server has taken them. */
export async function sendLines(slip: Slip): Promise<boolean> {
  const [visit] = await db.select().from(cedulas_general).where(eq(cedulas_general.id_cedula, slip.report));
  const about = await known(slip);
  const parameters = {
    papeleta: records(papeleta, (line) => ({ ...line, ...about }), { id_equipo: slip.machine }),
    db_development: {
      async *text() {
        yield store.read('db_dev_serv');
      },
    },
  };
  const form = await body({ path: PATH, parameters }, visit!);
  return taken(await upload('main', PATH, form()));
}

/** Notes what became of a slip. A visit's is done once none of its machines' is pending any more. */
async function settle(tx: Transaction, { report, machine }: Slip, became: 'sent' | 'dropped') {
  await forgetDrafts(tx, report, { equipo: machine });
  if (machine) {
    await changeRow(tx, datos_eq, machine, { papeleta: ofMachine[became] });
    if (await hasRows(datos_eq, report, { papeleta: ofMachine.pending }, tx)) return;
  }
  const anySent = became === 'sent' || (await hasRows(datos_eq, report, { papeleta: ofMachine.sent }, tx));
  await storeRow(tx, visita_maxorel, report, {
    estatus_ced: anySent ? states.sent : states.dropped,
    fecha_papeleta: dateTime(),
  });
}

export const slipSent = (of: Slip) => transaction((tx) => settle(tx, of, 'sent'));

/** Drops a slip that turned out not to be needed, with its lines. */
export const dropSlip = (of: Slip) =>
  transaction(async (tx) => {
    await tx.delete(papeleta).where(and(eq(papeleta.id_cedula, of.report), eq(papeleta.id_equipo, of.machine)));
    await settle(tx, of, 'dropped');
  });
