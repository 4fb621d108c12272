/*
 * Gathers the tenant's report types, pages, tables and start into the one object that the kit
 * takes. Online meetings are no report type, so they come in by their own entries: tables, waiting
 * and sent meetings, and a button on the home page.
 */
import { mdiVideoAccount } from '@mdi/js';
import { customerLists } from '../../families/kitchens/arrival';
import type { Tenant } from '../../kit/report/tenant';
import * as checklists from './checklists';
import * as entrega from './entrega';
import * as inspeccion from './inspeccion';
import * as juntas from './juntas';
import * as minuta from './minuta';
import * as start from './start';
import { datos_ciber_juntas, notas_ciber_juntas } from './tables';
import * as tecnico from './tecnico';

/**
 * `everybodys` is not among the tables, being a second view of `datos_ciber_juntas`.
 */
export const tenant: Tenant = {
  start: start.yallegueKOLMAR,
  types: [
    tecnico.tecnico,
    minuta.minuta,
    checklists.levantamiento,
    checklists.liberacion,
    inspeccion.inspeccion,
    entrega.entrega,
  ],
  pages: [start, tecnico, minuta, checklists, inspeccion, entrega, juntas],
  tables: [datos_ciber_juntas, notas_ciber_juntas],
  catalogues: [...customerLists('KOLMAR')],
  programme: start.programme,
  waits: juntas.waitingMeetings,
  keeps: juntas.sentMeetings,
  home: [{ id: 'ciber_juntas', text: 'Ciber Juntas', picture: mdiVideoAccount, open: juntas.recorridoCiberJuntas }],
};
