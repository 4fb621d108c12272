/*
 * Gathers what makes up this tenant: its start page, its one report type, its page modules, its
 * catalogues and the cards it hides.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as auditoria from './auditoria';
import * as questionnaires from './questionnaires';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegue,
  types: [auditoria.auditoria],
  pages: [start, auditoria, questionnaires],
  catalogues: ['sucursales', 'visitasProgramadas', 'aprobacionNorvia'],
  hidden: ['cardProgramaVisitas', 'cardCalificacionesCliente', 'cardPortalVantu'],
};
