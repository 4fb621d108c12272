/*
 * Hands the kit the tenant's arrival page, its three report types and the modules that hold their
 * pages.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as agua from './agua';
import * as maquinaria from './maquinaria';
import * as quimicos from './quimicos';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegueNautek,
  types: [quimicos.chemicals, maquinaria.machinery, agua.water],
  pages: [start, quimicos, maquinaria, agua],
};
