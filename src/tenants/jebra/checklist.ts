/*
 * Builds the checklist report of a service: general data, photos before and after the work, a list
 * of checks with photos of its own, and a closing signed by coordinator and manager. The inputs
 * are defined once and used twice, first on the pages where the technician fills them and again in
 * the closing, where the customer looks them over. Each section brings the state that tells the
 * tour whether it is done, and the report type at the end ties the tour to its tables.
 */
import { mdiAccount, mdiClipboardCheck, mdiHammerWrench, mdiSignatureFreehand, mdiWrenchCheck } from '@mdi/js';
import { evidencia_servicio_txn, servicioTXN } from '../../families/service/tables';
import { cedulas_general } from '../../kit/data/report';
import { alike, atOnce, code, fields, oneOfTexts, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { signature } from '../../kit/inputs/signature';
import { stars } from '../../kit/inputs/stars';
import { heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { part } from '../../kit/report/part';
import { nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closing, signatureLabelled } from './closing';
import { photographed } from './photos';
import { checklistJebra } from './tables';

/**
 * The keys are column names of `checklistJebra`, and `alike` hands each key and label to the same
 * maker.
 */
const data = {
  tienda: text('Tienda:', 'tienda'),
  ...alike(code, { numero_tienda: 'Numero de Tienda:', numero_reporte: 'Numero de Reporte:' }),
  marca: text('Marca:', 'marca'),
  ...alike(code, { modelo: 'Modelo:', numero_serie: 'Numero de Serie:', orden_servicio: 'Orden de Servicio:' }),
  ...alike(text, {
    equipo: 'Equipo:',
    falla_reportada: 'Falla reportada:',
    proveedor: 'Proveedor:',
    tipo_servicio: 'Tipo de Servicio:',
    refaccion_usada: 'Refacción Usada:',
  }),
};
/**
 * Three fields are named apart and the rest fall into `known`. A field added to `data` therefore
 * joins `known` by itself, and shows in the closing too.
 */
const { tienda, numero_tienda, numero_reporte, ...known } = data;
const general = part(checklistJebra, { tienda, numero_tienda, numero_reporte }, known, { next: nextSection });
export const datosgeneralesJebra2 = page('Datos Generales', ...general.blocks);

/**
 * These go into the `CheckList` section, which then counts as done only when the questions as well
 * as the photos are.
 */
const checks = atOnce(
  fields(
    checklistJebra,
    alike((label, column) => oneOfTexts(label, column, ['Sí', 'No', 'N/A']), {
      equipo_funciona: '¿El equipo quedó funcionando?',
      conexiones_seguras: '¿Las conexiones quedaron seguras?',
      sin_fugas: '¿El equipo está libre de fugas?',
      area_limpia: '¿El área de trabajo quedó limpia?',
      refaccion_entregada: '¿Se entregó la refacción usada a la tienda?',
    }),
  ),
);
/**
 * The title is also the `fase` stored with each photo and used to find it again, so rewording it
 * would leave photos already stored under the old title out of the section.
 */
const before = photographed('Antes del Servicio', mdiHammerWrench);
const checked = photographed('CheckList', mdiClipboardCheck, checks);
const after = photographed('Despues del Servicio', mdiWrenchCheck);
export const formJebra6 = before.page;
export const formJebra7 = checked.page;
export const formJebra8 = after.page;

/**
 * These answers go to the general report table, not to the checklist's own. The comment is not in
 * `requires`, but the closing's `refuses` rule looks at low ratings that have no reason.
 */
const coordinator = fields(cedulas_general, {
  NombreFirma: text('Nombre del coordinador:', 'nombre_evalua'),
  eval: stars('Evalue nuestro Servicio', 'calificacion'),
  comentario_cliente: text('¿Por que coloco esa calificación?', 'comentario_cliente'),
});
const coordinatorSigns = signatureLabelled('Firma del Coordinador');
const manager = fields(checklistJebra, {
  nombre_gerente: text('Nombre del gerente:', 'nombre_gerente'),
  firma_gerente: signature('Firma del Gerente o Encargado', 'firma_gerente'),
  imagenC: photo('Foto del sello en la orden de servicio', 'foto_sello'),
});

/**
 * `asked` follows the order of the page, while `forms` has a fixed order: the signature, the form
 * on `cedulas_general`, then the form on the report's own table. That is why the coordinator's
 * signature stands third in one and first in the other.
 */
export const cierreJebra2 = closing({
  general: { table: checklistJebra, inputs: { ...data, ...checks.inputs } },
  lookedOver: [before, checked, after].map(({ lookedOver }) => lookedOver),
  asked: [
    heading('Nombre y firma del Coordinador'),
    coordinator,
    coordinatorSigns,
    heading('Nombre y firma del Gerente o Encargado'),
    manager,
  ],
  forms: [coordinatorSigns, coordinator, manager],
  requires: ['NombreFirma', 'signate', 'eval'],
});

/**
 * The photo sections bring their own `done`; general data passes it here, and the closing has
 * none.
 */
export const recorridoJebra2 = page(
  'Checklist',
  tour({
    img1: section('Datos Generales', datosgeneralesJebra2, mdiAccount, general.done),
    img2: before.section,
    img3: checked.section,
    img4: after.section,
    cierre: section('Cierre con Cliente', cierreJebra2, mdiSignatureFreehand),
  }),
);

export const checklist: ReportType = {
  type: 'checklistJebra',
  title: 'Checklist',
  tables: [servicioTXN, evidencia_servicio_txn, checklistJebra],
  tour: recorridoJebra2,
};
