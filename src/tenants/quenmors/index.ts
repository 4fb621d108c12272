/*
 * Gathers the start page, two report types, four page modules and the product list names into one
 * tenant object.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as baja from './baja';
import * as conteo from './conteo';
import * as counted from './counted';
import { catalogues } from './products';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yallegueQuenmors,
  types: [baja.baja, conteo.conteoInventario],
  pages: [start, baja, conteo, counted],
  catalogues,
};
