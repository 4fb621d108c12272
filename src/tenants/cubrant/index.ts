import type { Tenant } from '../../kit/report/tenant';
import * as evidence from './evidence';
import * as services from './services';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yallegueCubrant,
  types: [services.trampa, services.extraccion, services.mantenimiento, services.desasolve],
  pages: [start, services, evidence],
  catalogues: ['clientes_desc', 'Clientes'],
  programme: { start: start.startFromProgramCubrant },
};
