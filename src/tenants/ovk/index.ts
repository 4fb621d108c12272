import type { Tenant } from '../../kit/tenant';
import { customerLists } from '../sales/arrival';
import * as start from './start';
import * as ventas from './ventas';

export const tenant: Tenant = {
  start: start.yallegueOVK,
  types: ventas.salesTypes,
  pages: [start, ventas],
  tables: [ventas.proyectos_ovk],
  catalogues: customerLists,
  refresh: ventas.sincronizaSales,
  outbox: { sentFirst: true },
};
