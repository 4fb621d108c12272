/*
 * Puts the tenant together: four modules give their exports as pages, three of them a report type,
 * and start the menu and the programme.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as brokers from './brokers';
import * as cliente from './cliente';
import * as prospeccion from './prospeccion';
import * as start from './start';

export const tenant: Tenant = {
  start: start.menuFenda04,
  types: [prospeccion.prospecting, cliente.direct, brokers.brokers],
  pages: [start, prospeccion, cliente, brokers],
  catalogues: ['Clientes_Fenda04', 'Clientes_Fenda04_desc'],
  programme: start.programme,
};
