import type { Programme } from '../../kit/programme';
import { detailsFrom, monthFrom, visitsFrom } from '../../kit/visits';
import { server, programme as usual } from './start';

/** The company has a programme of its own. */
export const programme: Programme = {
  ...usual,
  customer: 'id_cliente',
  month: monthFrom('main', `${server}/DetallesRutasKestaServ.php`),
  visits: visitsFrom('main', `${server}/VisitasKestaServ.php`),
  details: detailsFrom('main', `${server}/DetallesVisitasKestaServ.php`, { detalle: '3' }),
};
