/*
 * Gathers the promoters' arrival page, four report types, pages and downloaded store lists into
 * the one object that describes this tenant to the rest of the program.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as asistencia from './asistencia';
import * as canjes from './canjes';
import * as exhibiciones from './exhibiciones';
import * as start from './start';
import { storeLists } from './stores';
import * as ventas from './ventas';

export const tenant: Tenant = {
  start: start.yallegueDemost,
  types: [asistencia.asistencia, ventas.reporteVenta, canjes.canjes, exhibiciones.exhibiciones],
  pages: [start, asistencia, ventas, canjes, exhibiciones],
  catalogues: storeLists,
};
