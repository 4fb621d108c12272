import type { Tenant } from '../../kit/tenant';
import { customerLists } from '../kitchens/arrival';
import { datos_por_programar } from '../kitchens/unprogrammed';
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
