/*
 * Registers this tenant: its start page, three report types, page modules, the tables that belong
 * to no report type, and the lists it uses.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as equipment from './equipment';
import * as fumigacion from './fumigacion';
import * as levantamiento from './levantamiento';
import * as sanitizacion from './sanitizacion';
import * as start from './start';
import { ced_equipos, entrenamientos, ObservacionesPedido } from './tables';
import * as visitRecords from './visit-records';

/**
 * The two names ending in QPV are what equipment.ts reads for division 3, so both places must
 * change together.
 */
export const tenant: Tenant = {
  start: start.yallegue,
  types: [levantamiento.survey, fumigacion.fumigation, sanitizacion.sanitation],
  pages: [start, levantamiento, fumigacion, sanitizacion, equipment, visitRecords],
  tables: [ced_equipos, entrenamientos, ObservacionesPedido],
  catalogues: ['clientes_desc', 'Clientes', 'equipos_cte', 'Equipos', 'equipos_cteQPV', 'EquiposQPV'],
};
