/*
 * Gathers the arrival page, the four report types and the page modules of this tenant into the one
 * object that describes it.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as evidence from './evidence';
import * as reports from './reports';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yallegueCubrant,
  types: [reports.trampa, reports.extraccion, reports.mantenimiento, reports.desasolve],
  pages: [start, reports, evidence],
  catalogues: ['clientes_desc', 'Clientes'],
  programme: { start: start.startFromProgramCubrant },
};
