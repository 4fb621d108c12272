/*
 * Assembles the tenant from its reports: the types and most of the pages are drawn from one list,
 * and each tile on the home page opens an arrival page of its own. The catalogues named here
 * include those that the forms read for brands, states, chains, supervisors and promoters.
 */
import { mdiPackageVariant, mdiStarShooting, mdiStoreCheck } from '@mdi/js';
import type { Tenant } from '../../kit/report/tenant';
import * as inventario from './inventario';
import * as start from './start';
import { visits } from './store';
import { storeCheck } from './storeCheck';

/**
 * A report added here gets its type and its pages registered together.
 */
const reports = [...Object.values(visits.general), inventario.inventory, storeCheck, ...Object.values(visits.special)];

export const tenant: Tenant = {
  start: start.yaLlegueGondal50,
  types: reports.map(({ type }) => type),
  pages: [start, inventario, ...reports.map(({ pages }) => pages)],
  catalogues: ['clientes', 'estados_region', 'marcasPorDivision', 'cadenaGondal50', 'supervisores', 'promotores'],
  home: [
    { id: 'inventario', text: 'Inventario', picture: mdiPackageVariant, open: start.yaLlegueInventarioGondal50 },
    { id: 'store_check', text: 'Store check', picture: mdiStoreCheck, open: start.yaLlegueStoreCheckGondal50 },
    {
      id: 'actividades_especiales',
      text: 'Actividades Especiales',
      picture: mdiStarShooting,
      open: start.yaLlegueActividadesEspecialesGondal50,
    },
  ],
  hidden: ['cardProgramaVisitas', 'cardHistorialVisitas', 'cardCalificacionesCliente'],
  quiet: true,
};
