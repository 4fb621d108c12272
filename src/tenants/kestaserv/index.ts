/*
 * Puts together the tenant from the start pages, the reports that start builds and the programme
 * of visits.
 */
import { customerLists } from '../../families/kitchens/arrival';
import type { Tenant } from '../../kit/report/tenant';
import { programme } from './programme';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegueKestaServ,
  types: start.reports.types,
  pages: [start, ...start.reports.pages],
  catalogues: [...customerLists('KestaServ')],
  programme,
  cedula: 'cédula',
};
