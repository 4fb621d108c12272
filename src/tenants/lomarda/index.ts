/*
 * Puts the tenant together from its report types, pages, programme and start page. Drivers and
 * sellers share this one definition: the division is asked at each call, so the catalogues and the
 * refresh follow whoever is signed in at that moment.
 */
import { mdiCalendarToday } from '@mdi/js';
import type { Tenant } from '../../kit/report/tenant';
import * as cierreVenta from './cierreVenta';
import { delivers } from './division';
import * as domicilio from './domicilio';
import * as entrega from './entrega';
import * as programme from './programme';
import * as programmedVisit from './programmed-visit';
import { prospectsRefreshed, UpdateDataLM } from './prospects';
import * as ruta from './ruta';
import * as start from './start';
import { fetchRoute } from './stops';
import * as venta from './venta';

export const tenant: Tenant = {
  start: start.yallegueLM,
  types: [
    ruta.ruta,
    entrega.entrega,
    venta.prospecto,
    venta.seguimiento,
    venta.postventa,
    venta.recuperacion,
    domicilio.domicilio,
  ],
  pages: [start, programmedVisit, programme, ruta, entrega, domicilio, venta, cierreVenta],
  catalogues: () => (delivers() ? ['clientes_desc_lomarda', 'RutasLomarda'] : []),
  // The key 0 only reports that the prospects were updated. The duty in owes calls without it and
  // announces the new standing.
  refresh: () => (delivers() ? fetchRoute() : UpdateDataLM(0)),
  owes: [prospectsRefreshed],
  home: [{ id: 'cardVisitasHoy', text: 'Visitas de hoy', picture: mdiCalendarToday, open: 'calendar' }],
  programme: programme.programme,
  pendingTitle: 'Continuar Cedulas',
};
