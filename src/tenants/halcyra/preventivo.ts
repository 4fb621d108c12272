/*
 * Defines the preventive report, the one that joins an inspection, several cleaning and review
 * sections and the tickets of the visit. The tour takes its pages and marks from the modules of
 * each subject; what is added here is the check in front of the closing. That check reads the
 * photo rows the checklist page stores, so the two depend on the same phase and slot.
 */
import {
  mdiAccount,
  mdiAlertPlus,
  mdiChip,
  mdiClipboardCheck,
  mdiPipe,
  mdiPipeValve,
  mdiSignatureFreehand,
  mdiSprayBottle,
  mdiWaterPump,
} from '@mdi/js';
import { hasRows } from '../../kit/data/rows';
import { records } from '../../kit/data/upload';
import { say } from '../../kit/page/dialogs';
import type { Operation } from '../../kit/page/page';
import { every, exists, section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import {
  cleaned,
  dispensingReviewed,
  formHalcyra2,
  formHalcyra3,
  formHalcyra8,
  formHalcyra13,
  hosesCleaned,
  trapReviewed,
} from './checks';
import { cierreHalcyra2 } from './closing';
import { formHalcyra6, hasEquipment } from './equipment';
import { datosgeneralesHalcyra1, generalKnown } from './general';
import { checklist_inspeccion_halcyra, PANEL } from './inspection';
import { levantarTicketVisita } from './problems';
import {
  check_limpieza,
  check_revision,
  checklist_halcyra,
  datos_equipos_halcyra,
  datos_generales_halcyra,
  equipos_por_llegar,
  evidencias_halcyra,
  fotografias_tickets_halcyra,
  fotos_halcyra,
  reposicion_halcyra,
  tickets_halcyra,
} from './tables';
import { fnValidaInformacionTicketHalcyra, RAISED, ticketSection } from './tickets';
import { orderTour } from './units';
import { columns, equipment, evidence, tickets, upload } from './upload';

/** Nothing is closed without a look into the control panel. */
export const fnValidaFotografia: Operation = async (page) => {
  // Looks for slot 1 in particular. A photo taken after the inspection is enough for the photo
  // half of the checklist's mark, but does not open the closing.
  const inside = await hasRows(fotos_halcyra, page.report, { fase: PANEL, apartado: 1 });
  const missing = "debes tomar la fotografía del panel de control por dentro, en el modulo 'Checklist'";
  // `fnValidaInformacionTicketHalcyra` returns an operation, which is run at once with this page,
  // so the check on the tickets comes second and is reached only with the photo in place.
  return inside ? fnValidaInformacionTicketHalcyra(cierreHalcyra2)(page) : say('warning', missing, 'Alto');
};

/**
 * The keys are not in numeric order, and JavaScript keeps such keys as written: walking this
 * object meets `img9` before `img6`. The checklist needs both a panel photo and a stored answer,
 * and the section for raising a ticket looks for `RAISED`, so a ticket assigned to the visit does
 * not mark it.
 */
export const recorridoHalcyra2 = orderTour('Preventivo', {
  img1: section('Datos generales', datosgeneralesHalcyra1, mdiAccount, generalKnown),
  img2: section('Datos del equipo', formHalcyra6, mdiWaterPump, hasEquipment),
  img3: section(
    'Checklist',
    checklist_inspeccion_halcyra,
    mdiClipboardCheck,
    every(exists(fotos_halcyra, { fase: PANEL }), exists(checklist_halcyra)),
  ),
  img4: section('Limpieza de filtros y mangueras', formHalcyra2, mdiPipe, hosesCleaned),
  img9: section('Limpieza del equipo', formHalcyra13, mdiSprayBottle, cleaned),
  img6: section('Sistema de dispensación', formHalcyra3, mdiChip, dispensingReviewed),
  img7: section('Trampa de grasa', formHalcyra8, mdiPipeValve, trapReviewed),
  img5: ticketSection,
  img8: section('Levantar ticket', levantarTicketVisita, mdiAlertPlus, exists(tickets_halcyra, { seccion: RAISED })),
  img10: section('Cierre', fnValidaFotografia, mdiSignatureFreehand),
});

/**
 * `checklist_halcyra` is sent through `columns` with five named columns, unlike the tables passed
 * to `records`; a column added to that table has to be named here as well to be sent. The entry
 * for `tickets_halcyra` lets `begin` store the ticket of the visit.
 */
export const preventivo: ReportType = {
  type: 'Preventivo',
  title: 'Preventivo',
  namedBy: ['orden_servicio', 'local'],
  tables: [
    datos_generales_halcyra,
    datos_equipos_halcyra,
    equipos_por_llegar,
    reposicion_halcyra,
    evidencias_halcyra,
    fotos_halcyra,
    check_limpieza,
    check_revision,
    checklist_halcyra,
    tickets_halcyra,
    fotografias_tickets_halcyra,
  ],
  tour: recorridoHalcyra2,
  upload: upload('Preventivo', {
    ...equipment,
    ...evidence,
    fotos_halcyra: records(fotos_halcyra),
    check_limpieza: records(check_limpieza),
    check_revision: records(check_revision),
    ...tickets,
    checklist_halcyra: columns(checklist_halcyra, 'fase', 'pregunta', 'id', 'valor', 'tipo'),
  }),
};
