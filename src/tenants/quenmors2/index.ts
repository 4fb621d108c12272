/*
 * Gathers this tenant's arrival page, report type, pages, catalogues, programme and hour checks
 * into one `tenant` object. It is wiring alone: what each entry does is settled in the modules
 * imported here.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as cobranza from './cobranza';
import * as day from './day';
import { consultaHorasPendientes, hoursLine, sentDays, waitingDays } from './hours';
import { programme } from './programme';
import * as start from './start';
import { control } from './tables';

export const tenant: Tenant = {
  start: day.yallegueQuenmors2,
  types: [cobranza.cobranzaVisita],
  pages: [day, start, cobranza],
  tables: [control],
  catalogues: start.catalogues,
  outbox: { above: hoursLine },
  programme,
  owes: [consultaHorasPendientes],
  waits: waitingDays,
  keeps: [sentDays],
};
