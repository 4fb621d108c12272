/*
 * Gathers the start page, report types, pages and customer catalogue into one tenant definition.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as visita from './visita';

export const tenant: Tenant = {
  start: visita.yallegueBrevanto,
  types: Object.values(visita.reports),
  pages: [visita],
  catalogues: ['Clientes_Brevanto'],
};
