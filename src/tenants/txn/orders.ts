/*
 * Finds reports and visits by their service order, and tells the calendar how an order looks.
 * `continueOrder` searches the phone's open reports and goes to the tour of the one it finds.
 * `showSentOrder` and `findProgrammedOrder` ask the server through `lookUp`, which tells the
 * worker of a failure itself, so they then stop without another message. `lookOfOrder` asks a
 * different server for the order's status and turns it into a colour.
 */
import { eq } from 'drizzle-orm';
import { servicioTXN } from '../../families/service/tables';
import { cedulas_general, openOf } from '../../kit/data/report';
import { comparable } from '../../kit/data/text';
import { askFor, notice, reason, say } from '../../kit/page/dialogs';
import { go } from '../../kit/page/router';
import { clientSelected, type Look, type Visit } from '../../kit/programme/programme';
import { visitsIn } from '../../kit/programme/visits';
import { db } from '../../platform/database';
import { download, post } from '../../platform/servers';
import { store } from '../../platform/store';
import { levantamiento } from './levantamiento';
import { mantenimiento } from './mantenimiento';
import { servicio } from './servicioTXN';
import { levantamiento_txn, mantenimiento_txn, ventaTXN } from './tables';
import { venta } from './ventaTXN';

const FIND = 'Ingresa la Orden de Servicio que deseas buscar';
const NOTHING = 'No se encontraron resultados con esa Orden de Servicio o ya esta realizada';

/** Phone keyboards add a blank. */
const askOrder = async (text: string) => (await askFor(text, 'VANTU'))?.trim();
const nothing = () => say('warning', `${NOTHING}.`);

/** Asks the main server for an order's reports (1) or its programmed visits (2). Answers with nothing where it can't be asked. */
async function lookUp(os: string, funcion: 1 | 2, during = ''): Promise<string | undefined> {
  // The order and the function go in the body; `during` is a ready query string with its question
  // mark, used only for programmed visits.
  const reply = post('main', `/ZRT2/app/consultaOrdenTXN.php${during}`, { os, funcion: String(funcion) });
  notice('Buscando', reply);
  try {
    return await reply;
  } catch (error) {
    // The result is then undefined, which callers must test for with `===`: an empty text is a
    // reply, not a failure.
    say('error', reason(error), 'Error');
  }
}

/**
 * Each type stands beside the table that holds its order. The sequence matters if an order has
 * open reports of several types: the first one here is opened.
 */
const details = [
  [levantamiento_txn, levantamiento],
  [mantenimiento_txn, mantenimiento],
  [ventaTXN, venta],
  [servicioTXN, servicio],
] as const;

/** Goes on with the worker's open report of an order, however its letters were typed. */
export async function continueOrder() {
  const order = await askOrder('Ingresa la Orden de Servicio que deseas Continuar');
  if (!order) return;
  for (const [detail, type] of details) {
    // All open reports of the type are read and compared here, since `comparable` is a function of
    // the app that the database query can't call.
    const reports = await db
      .select({ id_cedula: cedulas_general.id_cedula, orden_servicio: detail.orden_servicio })
      .from(cedulas_general)
      .innerJoin(detail, eq(detail.id_cedula, cedulas_general.id_cedula))
      .where(openOf(type.type));
    const open = reports.find(({ orden_servicio }) => comparable(orden_servicio ?? '') === comparable(order));
    if (!open) continue;
    return go(type.tour, {}, { report: open.id_cedula });
  }
  nothing();
}

/** Shows the report that was sent of an order. */
export async function showSentOrder() {
  const order = await askOrder(FIND);
  if (!order) return;
  const reply = await lookUp(order, 1);
  if (reply === undefined) return;
  // The position in the reply decides the type, so this sequence follows the server's and differs
  // from that of `details`.
  const types = [levantamiento, mantenimiento, servicio, venta];
  const numbers = reply.split('._.').map(Number);
  // The reply "0._.57._.0._.0" gives index 1, so maintenance report 57 is shown. Parts that are
  // missing or not numbers fail the comparison and count as not found.
  const found = types.findIndex((_, index) => numbers[index]! > 0);
  if (found < 0) return nothing();
  return go('visualizar', { IdCedula: numbers[found]!, TipoCed: types[found]!.type });
}

/** Opens the visit of an order that is programmed for this month. */
export async function findProgrammedOrder(): Promise<undefined> {
  const order = await askOrder(FIND);
  if (!order) return;
  const today = new Date();
  const [month, year] = [String(today.getMonth() + 1), String(today.getFullYear())];
  // Day 0 of the next month is the last day of this one: in February 2024 this is `new Date(2024,
  // 2, 0)`, which gives 29. It works in December too, as month 12 runs over into the next year.
  const lastDay = new Date(today.getFullYear(), today.getMonth() + 1, 0).getDate();
  const during = new URLSearchParams({
    IdUsuario: store.read('id_usuario'),
    id_empresa: '3',
    day: '1',
    month,
    year,
    day2: String(lastDay),
    month2: month,
    year2: year,
  });
  const reply = await lookUp(order, 2, `?${during}`);
  if (reply === undefined) return;
  // Only a reply that begins like JSON is read as visits; other text counts as nothing found. If
  // there are several visits, the first is taken.
  const [visit] = /^\s*[[{]/.test(reply) ? visitsIn(reply) : [];
  if (!visit) {
    say('warning', NOTHING);
    return;
  }
  // The order is the part of `nombreCliente` before the first bar: "A12 | Bodega" gives "A12".
  const [orden_servicio = ''] = (visit.nombreCliente ?? '').split('|');
  await clientSelected({ ...visit, orden_servicio: orden_servicio.trim() });
}

const OPEN = '#e91e63';
const AUTHORISED = '#4caf50';
const FINISHED = '#d2db2f';
const CLOSED = '#3f2fdb';
const CANCELLED = '#524e4e';
const OTHER = '#c07710';

/**
 * Keyed by colour, so two entries with the same colour would become one.
 */
export const legend = {
  [OPEN]: 'Abierta(M)',
  [AUTHORISED]: 'Autorizada (MA)',
  [FINISHED]: 'Terminada(MJ)',
  [CLOSED]: 'Cerrada(MK)',
  [CANCELLED]: 'Cancelada(MM)',
};
/**
 * MB shares its look with MA, and MH with MK, though the legend names only MA and MK.
 */
const looks: Record<string, Look> = {
  M: { colour: OPEN, open: true },
  MA: { colour: AUTHORISED, open: true },
  MB: { colour: AUTHORISED, open: true },
  MJ: { colour: FINISHED, open: false },
  MH: { colour: CLOSED, open: false },
  MK: { colour: CLOSED, open: false },
  MM: { colour: CANCELLED, open: false },
};

/** A programmed visit looks as its order stands. */
export async function lookOfOrder({ orden_servicio = '' }: Visit): Promise<Look> {
  const question = new URLSearchParams({ key: orden_servicio });
  const reply = await download('product', `/pages_txn/calendar/includes/getStatusOS.php?${question}`);
  const [, status = ''] = (await reply.text()).split('-/-');
  // The status is the second part of the reply: "x-/-MA" gives the authorised colour. A missing or
  // unknown status gets `OTHER` and stays open. A failed download is not caught here and reaches
  // the caller.
  return looks[status.trim()] ?? { colour: OTHER, open: true };
}
