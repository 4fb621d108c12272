/*
 * Puts together the delivery report out of the shared data sheet in survey.ts and an evidence form
 * of its own. The two headings and the reasons for returns go into sheetPages, and the same
 * headings go into summary, so the pages and the closing overview use the same words. The tour
 * takes its first six sections from the sheet and adds the evidence and the closing. The
 * ReportType at the end joins that tour to the two tables that the report fills.
 */
import { mdiCameraBurst, mdiSignatureFreehand } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { entry, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closingPage } from './closing';
import { sheetPages, sheetSections, summary } from './survey';
import { evidencias_quenmorsL, logistica_quenmorsL } from './tables';

const WHERE = 'Dirección de Entrega';
const ISSUED = 'Documentos que emitirá el Cliente en el momento de la entrega del pedido';

/**
 * Other, as the last key, is the reason that opens the description field in survey.ts.
 * Whole-number keys are listed in ascending order however they are written, so a new reason needs
 * a number below that of Otro.
 */
const pages = sheetPages(WHERE, ISSUED, {
  1: 'Producto dañado',
  2: 'Producto equivocado',
  3: 'Cantidad incorrecta',
  4: 'Producto caducado',
  5: 'Pedido duplicado',
  6: 'Otro',
});
export const {
  contact: datosgeneralesLQuenmors,
  address: formQuenmorsL3,
  reception: formQuenmorsL4,
  arranged: formQuenmorsL5,
  issued: formQuenmorsL6,
  protection: formQuenmorsL7,
} = pages;

const evidence = entry(evidencias_quenmorsL, {
  imagenC: photo('Evidencia fotográfica:', 'foto'),
  comentario: text('Comentario:', 'comentario'),
});
/**
 * Both the photo and the comment are required. The date is set at the moment of saving and is not
 * an input of the form.
 */
export const guardarEvidenciaQuenmorsL = save(evidence, { requires: 'all', sets: () => ({ fecha: dateTime() }) });

/**
 * Shared by the list below the form and the cards of the closing page, so that both show the same
 * columns.
 */
const taken = { photo: 'foto', texts: { Comentario: 'comentario', Fecha: 'fecha' } } as const;
export const formQuenmorsL2 = page(
  'Evidencias',
  evidence,
  button('Guardar evidencia', guardarEvidenciaQuenmorsL),
  list(evidencias_quenmorsL, {
    id: 'tabla_evidencias',
    ...taken,
  }),
);

export const cierreQuenmorsL = closingPage(summary('Logística', WHERE, ISSUED), [
  cards(evidencias_quenmorsL, 'Evidencias Antes del Servicio', { id: 'revisionEquipo', ...taken }),
]);

/**
 * The spread brings img1 to img6, so the sections added here go on from img7; a repeated key would
 * replace a section of the sheet.
 */
export const recorridoQuenmorsL1 = page(
  'Logística',
  tour({
    ...sheetSections(pages),
    img7: section('Evidencias', formQuenmorsL2, mdiCameraBurst, exists(evidencias_quenmorsL)),
    img8: section('Cierre con cliente', cierreQuenmorsL, mdiSignatureFreehand),
  }),
);

export const logistica: ReportType = {
  type: 'logistica',
  title: 'Logística',
  list: 'logis',
  tables: [logistica_quenmorsL, evidencias_quenmorsL],
  tour: recorridoQuenmorsL1,
  deletionErrors: { evidencias_quenmorsL: 'Error al eliminar levantamiento servicio' },
};
