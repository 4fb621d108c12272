/*
 * Joins the start page, the two report types and their pages into the `tenant` that the table of
 * companies loads.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as checklist from './checklist';
import * as closing from './closing';
import * as start from './start';
import * as visita from './visita';

export const tenant: Tenant = {
  start: start.yallegueJebra,
  types: [visita.visita, checklist.checklist],
  pages: [start, visita, checklist, closing],
  catalogues: start.customerLists,
};
