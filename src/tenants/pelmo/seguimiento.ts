/*
 * Records a follow-up visit: general data, commented photos and a closing with the customer's
 * remarks. The answers go to the report's row in Seguimiento, the photos to Fotos_PELMO under a
 * fixed pair of numbers. The pieces shared with the sibling forms come from ./forms, above all
 * ending, which builds the closing and exit pages from the settings given here. The tour reads the
 * stored rows to mark its sections, and the report type adds the upload.
 */
import { mdiAccount, mdiCameraPlus, mdiSignatureFreehand } from '@mdi/js';
import { Fotos_PELMO } from '../../families/cleaning/tables';
import { records } from '../../kit/data/upload';
import { day, entry, fields, longText, save, text } from '../../kit/entries/fields';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { ending, formUpload, photographed, photos, picture, savingGeneral, taken } from './forms';
import { Seguimiento } from './tables';

/**
 * The date and site already have values from the start of the report, so the reason is what
 * remains to be written. All three must be stored before the tour marks the section.
 */
const general = fields(Seguimiento, {
  Fecha: day('Fecha:', 'fecha'),
  Sitio: text('Sitio:', 'sitio'),
  Motivo: longText('Motivo:', 'motivo'),
});
export const guardarDGPELMO5 = save(general, savingGeneral);
export const datosgeneralesPELMO5 = page('Datos generales', general, button('Guardar', guardarDGPELMO5));

/**
 * Used for saving, listing and marking alike. Photos stored under another pair would neither
 * appear on the page nor complete the section.
 */
const found = { recorrido: 1, proceso: 5 };
/**
 * Adds a comment to the shared picture input and files it in the photo's titulo column.
 */
const commented = entry(Fotos_PELMO, { ...picture, p1: longText('Comentario:', 'titulo') });
/**
 * The spread keeps the shared demand for a photo and adds one for the comment, with its own
 * message.
 */
export const GuardarPELMOF8 = save(commented, {
  requires: { ...photographed, p1: 'Favor de ingresar un comentario' },
  sets: taken(found),
});
export const formPELMO9 = page(
  'Evidencias',
  commented,
  button('Guardar', GuardarPELMOF8),
  photos('tabla_PELMO9', found, 'Comentario'),
);

/**
 * Input and column names part here: compromisos is stored in observacion.
 */
const evaluation = fields(Seguimiento, {
  comentarios: longText('Observaciones de quien recibe el servicio:', 'comentarios'),
  compromisos: longText('Comentarios o compromisos con el Cliente:', 'observacion'),
});
export const CierreSeguimientoPELMO = save(evaluation, {
  requires: 'all',
  missing: 'Los campos son obligatorios',
  says: 'Evaluacion fue guardada correctamente',
});

/**
 * The evaluation keeps its own button inside the closing, so its remarks are saved apart from the
 * signature. The renamed parts are unique to this form, but signedBy keeps its name and is used
 * only by the tour below.
 */
export const {
  finish: terminarSegPELMO,
  exit: yamevoyPELMO6,
  saveClosing: guardarCierrePELMO55,
  closing: cierrePELMO5,
  signedBy,
} = ending({
  letters: 'S',
  code: 1200,
  signedFirst: true,
  general,
  recorrido: [heading('Evaluación'), evaluation, button('Guardar', CierreSeguimientoPELMO)],
  who: 'Nombre de quien recibe el servicio:',
  signer: fields(Seguimiento, { NombreFirma: text('Nombre de quién recibió el servicio:', 'nombre_cliente') }),
});

/**
 * No section waits for another. One photo under found completes Evidencias.
 */
export const recorridoPELMO5 = page(
  'Seguimiento',
  tour({
    img1: section('Datos generales', datosgeneralesPELMO5, mdiAccount, complete(general)),
    img6: section('Evidencias', formPELMO9, mdiCameraPlus, exists(Fotos_PELMO, found)),
    img7: section('Evaluación y cierre', cierrePELMO5, mdiSignatureFreehand, signedBy),
  }),
);

/**
 * Seguimiento must stay first in tables, since the start of a report writes its first row to
 * tables[0]. In the upload the shorthand properties make the column names the sent names, so
 * renaming a column would also change what is sent.
 */
export const seguimiento: ReportType = {
  type: 'seguimientoPELMO',
  title: 'Seguimiento',
  list: 'seguimiento',
  tables: [Seguimiento, Fotos_PELMO],
  deletionErrors: {
    Seguimiento: 'Error al eliminar seguimientoPELMO',
    Fotos_PELMO: 'Error al eliminar seguimientoPELMO',
  },
  tour: recorridoPELMO5,
  upload: formUpload(
    'seguimiento',
    records(Seguimiento, ({ comentarios, fecha, motivo, nombre_cliente, observacion, sitio }, Valor) => ({
      Valor,
      comentarios,
      fecha,
      motivo,
      nombre_cliente,
      observacion,
      sitio,
    })),
  ),
};
