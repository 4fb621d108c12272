/*
 * Puts together the technical service report from the same data sheet as the delivery report, with
 * other headings and reasons, and adds service calls and documents to it. Photos are taken before
 * and after the service and sit in the same evidence rows. Whether the later ones are there
 * decides both the mark of the calls section and the question asked before closing. The ReportType
 * also names the upload path and the records that go with it.
 */
import { mdiSignatureFreehand, mdiWrench } from '@mdi/js';
import { master, recordsWithout } from '../../kit/data/upload';
import { cards } from '../../kit/lists/list';
import { askToLose } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { every, everyRow, exists, section, some, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closingPage } from './closing';
import { formQuenmorsL8ST } from './llamadas';
import { sheetPages, sheetSections, summary } from './survey';
import { evidencias_quenmorsL, llamadas_servicio, logistica_quenmorsL, ticket_documento } from './tables';

const WHERE = 'Dirección de Servicio Técnico';
const ISSUED = 'Documentos que emitirá el cliente posterior a la realización del Servicio Técnico';

/**
 * Here 13 is the last key and therefore the reason that asks for a description. It has to keep the
 * highest number, since the keys are listed in numeric order.
 */
const pages = sheetPages(WHERE, ISSUED, {
  1: 'Equipo dañado',
  2: 'Equipo equivocado',
  3: 'Equipo sin uso',
  4: 'Equipo incompleto',
  5: 'Refacción dañada',
  6: 'Refacción equivocada',
  7: 'Refacción sobrante',
  8: 'Producto caducado',
  9: 'Producto dañado',
  10: 'Garantía',
  11: 'Cambio de equipo',
  12: 'Fin de contrato',
  13: 'Otro',
});
export const {
  contact: datosgeneralesLQuenmors2,
  address: formQuenmorsL3ST,
  reception: formQuenmorsL4ST,
  arranged: formQuenmorsL5ST,
  issued: formQuenmorsL6ST,
  protection: formQuenmorsL7ST,
} = pages;

/**
 * Both sets of cards read the same table: the first shows foto with its comment, the second
 * foto_despues. A row whose later photo has no date shows "Sin evidencia" in the second set.
 */
export const cierreQuenmorsL2 = closingPage(summary('Servicio Técnico', WHERE, ISSUED), [
  cards(evidencias_quenmorsL, 'Evidencias Antes del Servicio', {
    id: 'revisionEquipo',
    photo: 'foto',
    texts: { Comentario: 'comentario', Fecha: 'fecha' },
  }),
  cards(evidencias_quenmorsL, 'Evidencias Después del Servicio', {
    id: 'revisionDespuesEquipo',
    photo: 'foto_despues',
    texts: { Fecha: 'fecha_foto_despues' },
    words: { fecha_foto_despues: (taken) => taken || 'Sin evidencia' },
  }),
]);

/**
 * Used in two places, as part of the mark of the calls section and as the check before closing, so
 * that the tour and the question agree on what is missing.
 */
const photographed = everyRow(evidencias_quenmorsL, ['fecha_foto_despues']);

/** The worker may close without the photos that are taken after the service, but knows that they are missing. */
export const fnVerificarFotosST: Operation = async ({ report }) => {
  const missing =
    'Te hacen falta fotografías en el módulo de Llamadas de servicio, ¿Quieres continuar? Si continuas tus reportes se verán incompletos.';
  // The question is asked only if the check fails, because the right side of the "or" is not
  // evaluated otherwise. Whoever declines gets no navigation and stays where they were.
  if ((await photographed(report)) || (await askToLose(missing, 'Alto', 'Continuar'))) return go(cierreQuenmorsL2);
};

/**
 * The calls section counts as done when there is a service call or a document, and the later
 * photos are dated as well. The closing section is given the checking operation instead of the
 * closing page, so that the tour cannot skip the question about missing photos.
 */
export const recorridoQuenmorsL2 = page(
  'Servicio Técnico',
  tour({
    ...sheetSections(pages),
    img7: section(
      'Llamadas de servicio',
      formQuenmorsL8ST,
      mdiWrench,
      every(some(exists(llamadas_servicio), exists(ticket_documento)), photographed),
    ),
    img8: section('Cierre con cliente', fnVerificarFotosST, mdiSignatureFreehand),
  }),
);

/**
 * Each of the four tables has its own upload parameter beside the general record. The evidence
 * rows name id_evidencia as their id column where the other three name id_dato, so a table added
 * here needs its own id column looked up.
 */
export const servicioTecnico: ReportType = {
  type: 'servicio_tecnico',
  title: 'Servicio Técnico',
  list: 'servicio',
  tables: [logistica_quenmorsL, evidencias_quenmorsL, llamadas_servicio, ticket_documento],
  tour: recorridoQuenmorsL2,
  deletionErrors: {
    evidencias_quenmorsL: 'Error al eliminar levantamiento servicio',
    ticket_documento: 'Error al eliminar el documento',
  },
  upload: {
    path: '/ZRT2/app/quenmors/servicioTecnico/guardarServicioTecnico7_4_50.php',
    parameters: {
      datosCedulaGeneral: master,
      evidencias: recordsWithout(evidencias_quenmorsL, 'id_evidencia', 'id_cedula'),
      datosGenerales: recordsWithout(logistica_quenmorsL, 'id_dato', 'id_cedula'),
      calls: recordsWithout(llamadas_servicio, 'id_dato', 'id_cedula'),
      ticket_documento: recordsWithout(ticket_documento, 'id_dato', 'id_cedula'),
    },
  },
};
