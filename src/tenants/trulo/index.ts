import type { Tenant } from '../../kit/tenant';
import { customerLists } from '../kitchens/arrival';
import { datos_por_programar } from '../kitchens/unprogrammed';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegueTruloKitchens,
  types: [...start.reports.types, start.inspections.type],
  pages: [start, ...start.reports.pages, start.inspections.pages],
  tables: [datos_por_programar],
  catalogues: [...customerLists('Trulo')],
  programme: start.programme,
};
