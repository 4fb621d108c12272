import type { Tenant } from '../../kit/tenant';
import * as visita from './visita';

export const tenant: Tenant = {
  start: visita.yallegueKH,
  types: [visita.visita],
  pages: [visita],
  catalogues: visita.customerLists,
};
