import { customerLists } from '../../families/kitchens/arrival';
import { datos_por_programar } from '../../families/kitchens/unprogrammed';
import type { Tenant } from '../../kit/report/tenant';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegueTruloKitchens,
  types: [...start.reports.types, start.inspections.type],
  pages: [start, ...start.reports.pages, start.inspections.pages],
  tables: [datos_por_programar],
  catalogues: [...customerLists('Trulo')],
  programme: start.programme,
};
