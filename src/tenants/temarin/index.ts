/*
 * Gathers what makes up this tenant: its arrival, its one report type, the modules with its pages,
 * the lists that they need and the cards it hides.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as activities from './activities';
import * as general from './general';
import * as report from './report';
import * as start from './start';
import * as verdicts from './verdicts';

export const tenant: Tenant = {
  start: start.yaLlegue,
  types: [report.rutinas],
  pages: [start, report, general, activities, verdicts],
  catalogues: ['sitios', 'usuarioTurno', 'concentradoRutinasDiarias'],
  hidden: ['cardProgramaVisitas', 'cardCalificacionesCliente', 'cardPortalVantu'],
};
