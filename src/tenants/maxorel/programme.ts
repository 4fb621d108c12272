/*
 * Supplies the worker's programme: the counts of a month, the orders between two days and the
 * labels under which an order's columns are shown. The counts of the current month are corrected
 * with the orders themselves, which month fetches through orders.
 */
import { dayOf, inputDay } from '../../kit/data/dates';
import { button } from '../../kit/page/button';
import { replace } from '../../kit/page/router';
import type { Programme, Visit } from '../../kit/programme/programme';
import { development, monthFrom, visitsAt } from '../../kit/programme/visits';
import { store } from '../../platform/store';
import { startFromProgramServ, yallegueMaxorel } from './start';

/**
 * The method of the same name below calls this function, not itself, as a method's name is not in
 * scope in its own body.
 */
const month = monthFrom('product', '/app/RutasVantu.php');

/** The worker's service orders between two days. */
async function orders(first: Date, last = first): Promise<Visit[]> {
  const worker = { IdUsuario: store.read('id_usuario'), isDbDevelopServ: development() };
  const all = await visitsAt('product', '/app/VisitasServZonder.php', worker);
  // Both ends are included, and days are compared without their time. An order whose date cannot
  // be read is left out.
  return all.filter(({ fecha = '' }) => {
    const day = dayOf(fecha);
    return day !== undefined && inputDay(day) >= inputDay(first) && inputDay(day) <= inputDay(last);
  });
}

export const programme: Programme = {
  start: startFromProgramServ,
  /** This month is counted by its orders. The server's summary counts visits: nobody is told how many of those are done. */
  async month(day) {
    const { done, ...counted } = await month(day);
    const summary = { ...counted, done: '' };
    const [year, index] = [day.getFullYear(), day.getMonth()];
    if (inputDay(day).slice(0, 7) !== inputDay().slice(0, 7)) return summary;
    // Day 0 of the next month is the last of this one: for February 2024 it gives the 29th. A
    // failed request counts as no orders, and the server's summary stands.
    const { length } = await orders(new Date(year, index), new Date(year, index + 1, 0)).catch(() => []);
    if (!length) return summary;
    // With 20 orders and 5 done, 15 are missing. With 25 done the difference is -5, and all 20 are
    // given as missing.
    const open = length - Number(done);
    return { ...summary, programmed: String(length), missing: String(open < 0 ? length : open) };
  },
  orders,
  shows: {
    Cliente: 'nombre_comercial',
    Sucursal: 'sucursal',
    'Orden de servicio': 'orden_servicio',
    Equipo: 'equip',
    'Falla reportada': 'description',
    Dirección: 'direccion',
    Teléfono: 'telefono',
  },
  blocks: [button('Visita sin programar', () => replace(yallegueMaxorel), 'secondary')],
};
