import { customerLists } from '../../families/kitchens/arrival';
import { datos_por_programar } from '../../families/kitchens/unprogrammed';
import type { Tenant } from '../../kit/report/tenant';
import { programme } from './programme';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegueKestaServ,
  types: start.reports.types,
  pages: [start, ...start.reports.pages],
  tables: [datos_por_programar],
  catalogues: [...customerLists('KestaServ')],
  programme,
};
