/*
 * Ties the visit's start page, report type, pages and customer catalogue into one tenant.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as visita from './visita';

export const tenant: Tenant = {
  start: visita.yallegueostrel,
  types: [visita.visita],
  pages: [visita],
  catalogues: ['Clientes_Ostrel'],
};
