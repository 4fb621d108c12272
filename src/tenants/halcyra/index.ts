/*
 * Gathers the modules of this tenant into the one object that the kit works from: where it starts,
 * its report types, pages, tables, catalogues and home entry. Whole modules are handed over as
 * `pages`, so what they export matters beyond the imports seen in code.
 */
import { mdiAlertPlus } from '@mdi/js';
import type { Tenant } from '../../kit/report/tenant';
import * as checks from './checks';
import * as closing from './closing';
import * as correctivo from './correctivo';
import * as equipment from './equipment';
import * as evidence from './evidence';
import * as flow from './flow';
import * as general from './general';
import * as inspection from './inspection';
import * as instalacion from './instalacion';
import * as kinds from './kinds';
import * as preventivo from './preventivo';
import * as problems from './problems';
import * as reposicion from './reposicion';
import * as start from './start';
import { levantar_tickets_halcyra } from './tables';
import * as tickets from './tickets';

/**
 * `levantar_tickets_halcyra` belongs to the tenant and not to a report type, because a problem can
 * be reported from the home screen with no report open; `waits` and `keeps` both concern that same
 * table.
 */
export const tenant: Tenant = {
  start: start.yallegueHalcyra,
  types: kinds.types,
  pages: [
    start,
    kinds,
    general,
    equipment,
    evidence,
    reposicion,
    preventivo,
    checks,
    inspection,
    correctivo,
    instalacion,
    flow,
    tickets,
    problems,
    closing,
  ],
  tables: [levantar_tickets_halcyra],
  catalogues: ['clientesDescripcion', 'clientes', 'equipos', 'listaEquipos'],
  home: [
    { id: 'tickets_halcyra', text: 'Reportar problema', picture: mdiAlertPlus, open: problems.levantar_ticket_halcyra },
  ],
  outbox: { order: 'orden_servicio' },
  waits: problems.waitingTickets,
  keeps: [problems.raisedTickets],
  programme: start.programme,
};
