/*
 * Puts together the tenant: the arrival page, the technical report, the page modules, the two
 * catalogues and the cards to hide.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as detector from './detector';
import * as informe from './informe';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yallegue,
  types: [informe.informeTecnico],
  pages: [start, informe, detector],
  catalogues: ['datos_clientes', 'visitasProgramadas'],
  hidden: ['cardProgramaVisitas', 'cardCalificacionesCliente', 'cardPortalVantu'],
};
