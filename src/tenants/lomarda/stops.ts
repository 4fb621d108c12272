import { dayOf, partsOf } from '../../kit/data/dates';
import { asTexts, comparable, textsIn } from '../../kit/data/text';
import type { Visit } from '../../kit/programme/programme';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';
import { delivers } from './division';

/** Fetches the stops of the worker's route, and keeps them for when there is no network. */
export async function fetchRoute(): Promise<Visit[]> {
  const worker = { IdUsuario: store.read('id_usuario'), id_empresa: store.read('id_empresa') };
  const reply = await query('product', '/app/RutaLomarda.php', { ...worker, detalle: '2' });
  const stops = asTexts(reply);
  // A route that was taken back is over. An answer without a word tells of none.
  if (reply !== undefined) store.write({ ruta: JSON.stringify(stops) });
  return stops;
}

/** Until the server has given the driver's own route, the downloaded one serves. */
const keptRoute = async (): Promise<Visit[]> =>
  JSON.parse(store.read('ruta') || 'null') ?? textsIn('RutasLomarda').catch(() => []);

/** A stop as the programme has its visits. */
export const asVisit = ({ nombre_comercial = '', fecha = '', ...stop }: Visit): Visit => ({
  ...stop,
  nombre_comercial,
  nombreCliente: nombre_comercial,
  fecha: partsOf(fecha).join('-'),
  realizada: '0',
});

/** By what a stop and its orders find each other: their lists write one name in several ways. */
const place = ({ nombre_comercial = '', fecha = '' }: Visit) =>
  [comparable(nombre_comercial), Number(dayOf(fecha))].join();

/** What a list leaves open, the other one may tell. */
const known = (visit: Visit): Visit => Object.fromEntries(Object.entries(visit).filter(([, value]) => value));

/** The route with the orders of each stop, of which a day may have several: enough to deliver without a network. */
export async function keptVisits(): Promise<Visit[]> {
  if (!delivers()) return [];
  const orders = (await textsIn('clientes_desc_lomarda').catch(() => []))
    .map(asVisit)
    .map((order) => [place(order), order] as const);
  const route = (await keptRoute()).map(asVisit);
  const named = route.map((stop) => [[place(stop), stop.documento].join(), stop] as const);
  return [...new Map(named).values()].flatMap((stop) => {
    const here = place(stop);
    const own = orders
      .filter(([its, { documento }]) => its === here && (!stop.documento || documento === stop.documento))
      .map(([, order]) => ({ orden_servicio: order.documento ?? '', ...order, ...known(stop) }));
    return own.length ? own : [stop];
  });
}

/** The route as the server has it now, or as the phone keeps it. */
export const currentRoute = (): Promise<Visit[]> =>
  fetchRoute().catch(async (error) => {
    const kept = await keptVisits();
    if (!kept.length) throw error;
    return kept;
  });
