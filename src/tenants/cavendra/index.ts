/*
 * Assembles the tenant from two review types, four page modules, two catalogue names and three
 * hidden cards; `start` supplies both the first page and a page module.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as empenos from './empenos';
import * as findings from './findings';
import * as start from './start';
import * as ventas from './ventas';

export const tenant: Tenant = {
  start: start.yaLlegue,
  types: [empenos.revisionEmpenos, ventas.revisionVentas],
  pages: [start, empenos, ventas, findings],
  catalogues: ['usuarios_zonas', 'visitasProgramadas'],
  hidden: ['cardProgramaVisitas', 'cardCalificacionesCliente', 'cardPortalVantu'],
};
