import type { Tenant } from '../../kit/tenant';
import * as auditoria from './auditoria';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegue,
  types: [auditoria.auditoria],
  pages: [start, auditoria],
  catalogues: ['sucursales', 'visitasProgramadas', 'aprobacionNorvia'],
  hidden: ['cardProgramaVisitas', 'cardCalificacionesCliente', 'cardPortalVantu'],
};
