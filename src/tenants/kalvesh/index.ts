/*
 * Registers this tenant: its start page, one report type, page modules, downloaded lists, the
 * visit programme and the notice about open reports.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as general from './general';
import * as inventory from './inventory';
import * as prices from './prices';
import * as promotoria from './promotoria';
import * as start from './start';
import * as training from './training';
import { LIST, SUMMARY } from './visits';

export const tenant: Tenant = {
  start: start.yaLlegueKalvesh,
  types: [promotoria.promotoria],
  pages: [start, promotoria, general, prices, inventory, training],
  catalogues: [
    LIST,
    SUMMARY,
    'clientes_kalvesh',
    'usuario_clientes_kalvesh',
    'productos_promotoria',
    'marcas_productos_promotoria',
    'checkList_promotoria',
    'capacitacion_objetivos',
    'capacitacion_temas',
    'capacitacion_tipo_material',
  ],
  programme: start.programme,
  // Called with the number of open reports, which goes into the sentence as it is: 3 gives 'un
  // total de 3 reportes'.
  pendingNotice: (open) =>
    `Se encontraron un total de ${open} reportes de visitas pendientes por cerrar, por favor consulta la sección de continuar cédula en el menú lateral.`,
};
