/*
 * Gathers the reports of this tenant into the one object that describes it: where a visit starts,
 * which types there are, and the modules with their pages.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as encuesta from './encuesta';
import * as phases from './phases';
import * as recorrido from './recorrido';
import * as sanitizacion from './sanitizacion';
import * as seguimiento from './seguimiento';
import * as start from './start';
import * as visita from './visita';
import * as visitaB from './visitaB';

export const tenant: Tenant = {
  start: start.yalleguePELMO,
  types: [
    sanitizacion.sanitizacion,
    recorrido.recorrido,
    visita.visita,
    encuesta.encuesta,
    visitaB.visitaB,
    seguimiento.seguimiento,
  ],
  pages: [start, sanitizacion, phases, recorrido, visita, encuesta, visitaB, seguimiento],
  // The lists are asked for at each call and copied into a new array.
  catalogues: () => [...start.customerLists()],
  programme: { start: start.startFromProgramPELMO },
};
