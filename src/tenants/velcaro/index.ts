import type { Tenant } from '../../kit/report/tenant';
import * as cambaceo from './cambaceo';
import { notePositions } from './positions';

export const tenant: Tenant = {
  start: cambaceo.yaLlegueVelcaroMx,
  types: [cambaceo.cambaceo],
  pages: [cambaceo],
  startUp: notePositions,
  pendingNotice: (open) =>
    `Se encontro ${open} reporte abierto, para finalizar recuerda consultar  la sección de continuar cédula en el menú lateral.`,
};
