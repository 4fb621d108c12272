import { dayOf, inputDay } from '../../kit/dates';
import { reason } from '../../kit/dialogs';
import type { Programme } from '../../kit/programme';
import { asVisits, visitsFrom } from '../../kit/visits';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';
import { startFromProgramServ } from './start';

const visits = visitsFrom('product', '/app/getVisitas.php', '/app/getVisitas_dev.php');

/** All the worker's service orders, whatever their day. */
const orders = async () => {
  const worker = { IdUsuario: store.read('id_usuario'), isDbDevelopServ: '' };
  return asVisits(await query('product', '/app/VisitasServZonder.php', worker));
};

export const programme: Programme = {
  start: startFromProgramServ,
  /** The visits, and the orders of those days that are no visit yet. */
  async visits(first, last = first) {
    const [visited, ordered] = await Promise.all([
      first === last ? visits(first) : visits(first, last),
      orders().catch((error) => {
        console.warn(reason(error));
        return [];
      }),
    ]);
    const known = new Set(visited.map(({ orden_servicio }) => orden_servicio));
    const inTime = (text = '') => {
      const day = dayOf(text);
      return day !== undefined && inputDay(day) >= inputDay(first) && inputDay(day) <= inputDay(last);
    };
    return [...visited, ...ordered.filter(({ orden_servicio, fecha }) => !known.has(orden_servicio) && inTime(fecha))];
  },
  shows: {
    Cliente: 'nombre_comercial',
    Sucursal: 'sucursal',
    'Orden de servicio': 'orden_servicio',
    Equipo: 'equip',
    'Falla reportada': 'description',
    Dirección: 'direccion',
    Teléfono: 'telefono',
  },
};
