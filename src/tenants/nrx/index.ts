/*
 * Gives the kit the tenant's arrival page, two report types, pages and catalogue names.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as reports from './reports';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yallegueNRX,
  types: [reports.cleaning, reports.survey],
  pages: [start, reports],
  catalogues: ['clientes_desc_NRX', 'Clientes_NRX'],
};
