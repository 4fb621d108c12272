import type { Chosen, Programme } from '../../kit/programme';
import { asVisits, monthFrom, visitsFrom } from '../../kit/visits';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';
import { server, programme as usual } from './start';

/** The company has a programme of its own. */
export const programme: Programme = {
  ...usual,
  customer: 'id_cliente',
  month: monthFrom('main', `${server}/DetallesRutasKestaServ.php`),
  visits: visitsFrom('main', `${server}/VisitasKestaServ.php`),
  async details({ id_cliente, year_detalle, month_detalle, day_detalle }: Chosen) {
    const question = {
      id_cliente,
      id_usuario: store.read('id_usuario'),
      id_empresa: store.read('id_empresa'),
      rol: store.read('rol'),
      mes: month_detalle,
      anio: year_detalle,
      dia: day_detalle,
      detalle: '3',
    };
    return asVisits(await query('main', `${server}/DetallesVisitasKestaServ.php`, question));
  },
};
