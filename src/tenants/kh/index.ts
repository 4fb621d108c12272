/*
 * Gathers the one report type, its pages and its customer lists into a tenant.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as visita from './visita';

export const tenant: Tenant = {
  start: visita.yallegueKH,
  types: [visita.visita],
  pages: [visita],
  catalogues: visita.customerLists,
};
