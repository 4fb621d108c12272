/*
 * Puts together one tenant from its reports and inspections, whose types, pages and arrival are
 * all made in `start`.
 */
import { customerLists } from '../../families/kitchens/arrival';
import type { Tenant } from '../../kit/report/tenant';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegueTruloKitchens,
  types: [...start.reports.types, start.inspections.type],
  pages: [start, ...start.reports.pages, start.inspections.pages],
  catalogues: [...customerLists('Trulo')],
  programme: start.programme,
  cedula: 'cédula',
};
