/*
 * Gathers the tenant's sections into the one object that describes it: where a report starts, the
 * report types, the pages, the tables and the lists to download. The sections do their own work;
 * here they are only joined.
 */
import { customerLists } from '../../families/sales/arrival';
import { ownLists } from '../../families/sales/firm';
import type { Tenant } from '../../kit/report/tenant';
import * as almacen from './almacen';
import * as apoyo from './apoyo';
import * as auditoria from './auditoria';
import * as capacitacion from './capacitacion';
import * as cierre from './cierre';
import * as equipo from './equipo';
import * as imagen from './imagen';
import { installedList } from './installed';
import * as pedido from './pedido';
import * as start from './start';
import * as supervision from './supervision';
import { equiposCargados } from './tables';
import * as tpm from './tpm/checklist';
import * as pictures from './tpm/pictures';
import * as ventas from './ventas';
import * as visita from './visita';

export const tenant: Tenant = {
  start: start.yallegueOVK,
  types: [visita.visita, visita.visitaTicket, apoyo.apoyo, ...ventas.salesTypes, supervision.supervision],
  pages: [
    start,
    visita,
    equipo,
    imagen,
    capacitacion,
    almacen,
    pedido,
    auditoria,
    cierre,
    apoyo,
    ventas,
    supervision,
    tpm,
    pictures,
  ],
  tables: [ventas.proyectos_ovk, equiposCargados],
  // A function, because `installedList()` names a different list for firm J than for the others,
  // so the answer must be worked out when it is asked for. The start page reads "tickets" and
  // "visita_supervision" from here.
  catalogues: () => [
    ...customerLists(),
    installedList(),
    ...ownLists('Equipos', 'Productos'),
    'Preguntas-OVK-1',
    'tickets',
    'visita_supervision',
    pictures.PICTURES,
  ],
  // The caller gets the promise of the projects alone; the pictures are merely told that they are
  // due.
  refresh() {
    pictures.picturesKept.due();
    return ventas.refreshProjects();
  },
  tidies: ventas.sincronizaSales,
  owes: [ventas.projectsTold, pictures.picturesKept],
  outbox: { sentFirst: true },
};
