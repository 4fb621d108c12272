/*
 * Puts the corrective report together from a form for the repair, a page of photos in tabs and the
 * tour through its sections. The `maintenance` fields serve the page, the save and the tour's mark
 * alike, so a question added there reaches all three, but saving insists on it only once
 * `requires` names it. Photos go to the evidence table under a section number, and the same number
 * finds them again for the lists and the marks.
 */
import { mdiAccount, mdiImageMultiple, mdiImageSearch, mdiSignatureFreehand, mdiTools, mdiWaterPump } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { records } from '../../kit/data/upload';
import { entry, fields, longText, oneOf, save, staying } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { button } from '../../kit/page/button';
import { type AnyBlock, page } from '../../kit/page/page';
import { tabs } from '../../kit/page/tabs';
import { answered, nextSection, section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { cierreHalcyra1 } from './closing';
import { formHalcyra6, hasEquipment } from './equipment';
import { formHalcyra5, hasPhotos, listed } from './evidence';
import { datosgeneralesHalcyra1, generalKnown } from './general';
import {
  datos_equipos_halcyra,
  datos_generales_halcyra,
  equipos_por_llegar,
  evidencias_halcyra,
  fotografias_tickets_halcyra,
  mmto_correctivo,
  tickets_halcyra,
} from './tables';
import { fnValidaInformacionTicketHalcyra, ticketSection } from './tickets';
import { orderTour } from './units';
import { equipment, evidence, tickets, upload } from './upload';

const maintenance = fields(mmto_correctivo, {
  reparacion: longText('Reparación a realizar:', 'reparacion'),
  funcionamiento: oneOf('¿Se validó el funcionamiento?', 'funcionamiento', {
    funcionamiento_1: ['Sí', 'Si'],
    funcionamiento_2: ['No', 'No'],
  }),
});
export const guardarMmtoCorrectivo = save(maintenance, {
  requires: {
    reparacion: 'Debes describir la reparación a realizar.',
    funcionamiento: 'Falta indicar si se válido el funcionamiento.',
  },
  next: nextSection,
});
export const formHalcyra4 = page('Mantenimiento', maintenance, button('Guardar', guardarMmtoCorrectivo));

/** Photos of one kind, each with an observation. */
function photos(label: string, number: number, slot: number): AnyBlock[] {
  // Slot 1 keeps the bare ids `imagenC` and `observacion`, while slot 3 gives `imagenC3` and
  // `observacion_3`. The tabs share one page, so two forms with the same slot would claim the same
  // ids.
  const id = slot === 1 ? 'observacion' : `observacion_${slot}`;
  const form = entry(evidencias_halcyra, {
    [`imagenC${slot === 1 ? '' : slot}`]: photo(label, 'foto'),
    [id]: staying(longText('Observación:', 'comentario')),
  });
  const fnGuardarFotografiaHalcyra = save(form, {
    titled: 'Alto',
    requires: 'all',
    missing: 'Debes de llenar los campos correspondientes',
    // The stored section is what keeps the tabs apart, since `listed` filters on it. As a
    // function, this takes the time when it is called and not when the module loads.
    sets: () => ({ page: number, fecha: dateTime() }),
  });
  return [form, button('Guardar', fnGuardarFotografiaHalcyra), listed(`tabla_evidencias_${slot}`, number)];
}
/**
 * Section and slot do not run in step: Daños is section 10 in slot 3. A section number has its
 * meaning within one kind of report; 10 is the damaged part here, but the state before the work in
 * an installation.
 */
export const checklist_correccion_halcyra = page(
  'Evidencias',
  tabs({
    Trabajo: photos('Foto del mantenimiento:', 8, 1),
    Daños: photos('Foto del componente dañado:', 10, 3),
    Prueba: photos('Foto del equipo funcionando:', 9, 2),
    Después: photos('Foto después del servicio:', 1, 4),
  }),
);

/**
 * The evidence counts as done with at least one photo in each of sections 8 and 9. The tabs for
 * sections 10 and 1 have no part in the mark.
 */
export const recorridoHalcyra3 = orderTour('Correctivo', {
  img1: section('Datos generales', datosgeneralesHalcyra1, mdiAccount, generalKnown),
  img2: section('Datos del equipo', formHalcyra6, mdiWaterPump, hasEquipment),
  img3: section('Mantenimiento', formHalcyra4, mdiTools, answered(maintenance)),
  img4: section('Evidencias', checklist_correccion_halcyra, mdiImageMultiple, hasPhotos(8, 9)),
  img5: section('Todas las evidencias', formHalcyra5, mdiImageSearch),
  img6: ticketSection,
  img7: section('Cierre', fnValidaInformacionTicketHalcyra(cierreHalcyra1), mdiSignatureFreehand),
});

/**
 * `begin` in kinds.ts looks for `tickets_halcyra` among these tables before it stores the ticket a
 * visit brings, so without that entry the report would start with no ticket.
 */
export const correctivo: ReportType = {
  type: 'Correctivo',
  title: 'Correctivo',
  namedBy: ['orden_servicio', 'local'],
  tables: [
    datos_generales_halcyra,
    datos_equipos_halcyra,
    equipos_por_llegar,
    mmto_correctivo,
    evidencias_halcyra,
    tickets_halcyra,
    fotografias_tickets_halcyra,
  ],
  tour: recorridoHalcyra3,
  upload: upload('Correctivo', {
    ...equipment,
    ...evidence,
    mmto_correctivo: records(mmto_correctivo),
    ...tickets,
  }),
};
