/*
 * Puts the pages, tables, catalogues and menu entries of this tenant together in one object.
 * Nothing is worked out here apart from the pending notice; the behaviour lives in the imported
 * modules.
 */
import { mdiHistory, mdiSprayBottle, mdiTicket } from '@mdi/js';
import type { Tenant } from '../../kit/report/tenant';
import * as agreements from './agreements';
import * as availability from './availability';
import * as clientTickets from './clientTickets';
import * as closing from './closing';
import * as general from './general';
import * as handover from './handover';
import * as machineRegister from './machineRegister';
import * as machinery from './machinery';
import * as machineTickets from './machineTickets';
import * as materials from './materials';
import * as menu from './menu';
import * as programme from './programme';
import * as receipt from './receipt';
import * as siteMaterials from './siteMaterials';
import * as start from './start';
import * as survey from './survey';
import { minuta_PELMO, tickets_limpieza_cliente } from './tables';
import * as tickets from './tickets';
import * as topicClosing from './topicClosing';
import * as topics from './topics';

/**
 * Pages are handed over as whole modules. Calls such as go('cerrarTicketClientePelmo2') use the
 * very names under which pages are exported, so the two must be renamed together. The catalogues
 * are the names by which other modules read their lists, for example 'tickets_maquinarias' for the
 * pending tickets. `waits` and `keeps` look at the same table of customer requests, the first at
 * estado 1 and the second at estado 2.
 */
export const tenant: Tenant = {
  start: start.yalleguePelmoE,
  types: [menu.daily, receipt.receipt, ...topics.topics],
  pages: [
    start,
    menu,
    general,
    programme,
    tickets,
    machinery,
    availability,
    materials,
    handover,
    agreements,
    survey,
    closing,
    receipt,
    machineTickets,
    clientTickets,
    topics,
    topicClosing,
    siteMaterials,
    machineRegister,
  ],
  tables: [minuta_PELMO, tickets_limpieza_cliente],
  catalogues: [
    'sitios_gerente',
    'concentradoVersionesProgramaLimpieza',
    'concentradoVersionesRutinasEspeciales',
    'maquinarias',
    'tickets_maquinarias',
    'Maquinaria_PELMOE',
    'materiales_lista_completa',
    'lista_materiales',
    'materiales_aprobacion_pedido',
  ],
  home: [
    { id: 'ticketsMaquinaria', text: 'Tickets Maquinaria', picture: mdiTicket, open: machineTickets.ticketsMaquinaria },
    {
      id: 'cardTicketsClientes',
      text: 'Tickets de limpieza',
      picture: mdiSprayBottle,
      open: clientTickets.ticketsLimpiezaClientesPelmo2,
    },
  ],
  panel: [
    {
      id: 'historial_pedidos',
      text: 'Historial de pedidos',
      picture: mdiHistory,
      open: receipt.historialPedidosPelmo2,
    },
  ],
  waits: clientTickets.waitingRequests,
  keeps: [clientTickets.sentRequests],
  // With `open` at 3 the notice begins 'Se encontraron 3 cedulas pendientes por cerrar'.
  pendingNotice: (open) =>
    `Se encontraron ${open} cedulas pendientes por cerrar, por favor consulta la sección de continuar cédula en el menú lateral.`,
};
