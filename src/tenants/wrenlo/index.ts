/*
 * Joins the arrival page, the washing log and the two catalogues they read by name.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as bitacora from './bitacora';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yallegueWrenlo,
  types: [bitacora.log],
  pages: [start, bitacora],
  catalogues: ['Datos_Sitio_Wrenlo', 'Datos_Vehiculo_Wrenlo'],
};
