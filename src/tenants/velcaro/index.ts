import type { Tenant } from '../../kit/report/tenant';
import * as cambaceo from './cambaceo';
import { notePositions } from './positions';

export const tenant: Tenant = {
  start: cambaceo.yaLlegueVelcaroMx,
  types: [cambaceo.cambaceo],
  pages: [cambaceo],
  startUp: notePositions,
};
