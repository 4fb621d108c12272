/*
 * Puts the four report types, their pages and the screens around them together into one tenant.
 * Problems have a table of their own and are handed over apart from the reports, through `owes`,
 * `waits` and `keeps`. Of the order functions, `continueOrder` looks in the phone's database,
 * while `showSentOrder` and `findProgrammedOrder` ask the server.
 */
import { mdiAlertOctagon, mdiClipboardSearch, mdiFileDocumentMultiple, mdiHistory } from '@mdi/js';
import type { Tenant } from '../../kit/report/tenant';
import * as documents from './documents';
import * as findings from './findings';
import * as levantamiento from './levantamiento';
import * as mantenimiento from './mantenimiento';
import { continueOrder, findProgrammedOrder, legend, lookOfOrder, showSentOrder } from './orders';
import { sendProblems, sentProblems, waitingProblems } from './problems';
import * as programme from './programme';
import * as servicio from './servicioTXN';
import * as start from './start';
import { problematicaTXN } from './tables';
import * as venta from './ventaTXN';
import * as views from './views';

/**
 * A new report type needs more than its entries in `types` and `pages`: `orders.ts` and
 * `beginning.ts` name the four types again. `getUsers` must stay among the catalogues, as the
 * documents page reads its people from it.
 */
export const tenant: Tenant = {
  start: start.yallegueTXN,
  types: [levantamiento.levantamiento, mantenimiento.mantenimiento, venta.venta, servicio.servicio],
  pages: [start, programme, levantamiento, mantenimiento, venta, servicio, views, findings, documents],
  tables: [problematicaTXN],
  catalogues: ['clientes_desc_TXN', 'Clientes_TXN', 'marcas_TXN', 'getUsers'],
  home: [{ id: 'cardHallazgos', text: 'Mis Hallazgos', picture: mdiAlertOctagon, open: findings.hallazgoTXN }],
  panel: [
    { id: 'documentos', text: 'Documentos', picture: mdiFileDocumentMultiple, open: documents.documentosTXN },
    { id: 'continuarOrden', text: 'Continuar una orden', picture: mdiClipboardSearch, open: continueOrder },
    { id: 'buscarOrden', text: 'Buscar una orden enviada', picture: mdiHistory, open: showSentOrder },
  ],
  views: views.linked,
  owes: [sendProblems],
  waits: waitingProblems,
  keeps: [sentProblems],
  programme: { start: programme.startFromProgram, search: findProgrammedOrder, look: lookOfOrder, legend },
};
