/*
 * Joins the tenant's modules into the one object that describes it. Pages takes whole module
 * namespaces, so each export there is reachable under its exported name.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as fumigacion from './fumigacion';
import * as maquinaria from './maquinaria';
import * as plaguicidas from './plaguicidas';
import * as roedores from './roedores';
import * as start from './start';
import { datos_tienda_zona } from './tables';
import * as transportes from './transportes';
import * as uv from './uv';

/**
 * Some catalogues are read by these exact names when materials and usual observations are loaded.
 */
export const tenant: Tenant = {
  start: start.yallegueHostaro,
  types: start.types,
  pages: [start, fumigacion, roedores, uv, plaguicidas, maquinaria, transportes],
  tables: [datos_tienda_zona],
  catalogues: [
    'clientes_desc',
    'Clientes',
    'datos_materiales_monroedor',
    'datos_materiales_transportes',
    'observaciones_serviplag',
  ],
};
