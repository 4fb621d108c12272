/*
 * Lets the customer rate a visit and sign for it. The general data and the ratings are saved by
 * separate buttons into the same row of Visita_PELMO, and ending supplies the signing and the way
 * out. The tour has two sections, marked from the stored general data and from signedBy. On upload
 * each column is given the name that the server expects, which is not always the table's own.
 */
import { mdiAccount, mdiSignatureFreehand } from '@mdi/js';
import { Fotos_PELMO } from '../../families/cleaning/tables';
import { records } from '../../kit/data/upload';
import { day, fields, longText, oneOf, save, text } from '../../kit/entries/fields';
import { button, heading, lines } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { ending, formUpload, placeOf, savingGeneral } from './forms';
import { Visita_PELMO } from './tables';

/**
 * Sender, date and site are written when the report begins; here they can be corrected, and the
 * reason for the visit added.
 */
const general = fields(Visita_PELMO, {
  remitente: text('Remitente:', 'Nombre_remitente'),
  Fecha: day('Fecha:', 'fecha_envio'),
  sitio: text('Sitio:', 'Nombre_sitio'),
  motivo: longText('Motivo de la visita:', 'motivo_vista'),
});
export const guardarDGPELMO2 = save(general, savingGeneral);
export const datosgeneralesPELMO2 = page('Datos generales', general, button('Guardar', guardarDGPELMO2));

/** From 10 down to 1; the ratings are counted from 0 in their options' element ids. */
const rating = <C extends string>(label: string, column: C, index: number) => {
  // below runs from 0 to 9, giving 10, 9 and so on to 1, so the best rating comes first.
  const values = Array.from({ length: 10 }, (_, below) => 10 - below);
  // The value sets the tens and the rating's index the units: 10 for the first rating gives
  // rat100, 1 for the third gives rat12. Ids stay distinct as long as the index is below 10. The
  // letters in front also keep the order, since Object.fromEntries with purely numeric keys would
  // list them ascending.
  const options = values.map((value) => [`rat${10 * value + index}`, [String(value), String(value)] as const]);
  return oneOf(label, column, Object.fromEntries(options));
};
/**
 * Each rating needs an index of its own, or its options would share ids with another's.
 */
const evaluation = fields(Visita_PELMO, {
  rating0: rating('Calificación de Limpieza:', 'cali_limpieza', 0),
  rating1: rating('Calificación Impacto de la visita del Ejecutivo de Operaciones:', 'cali_ejecutivo', 1),
  rating2: rating('Califique la atención del Gerente de Operaciones:', 'cali_gerente', 2),
  comentarios: longText('Comentarios Generales:', 'Comentarios'),
  compromisos: longText('Comentarios o compromisos con el Cliente:', 'compromiso'),
});
export const CierreVisitaEvaPELMO = save(evaluation, {
  requires: 'all',
  missing: 'Todos los campos son obligatorios',
  says: 'Evaluacion fue guardada correctamente',
});

/**
 * Unlike the closings of Seguimiento and Visita B, this one does not set signedFirst. The
 * evaluation is handed in with its own button, so rating and signing are two separate saves.
 */
export const {
  finish: terminarVisitaPELMO,
  exit: yamevoyPELMO2,
  saveClosing: guardarCierrePELMO2,
  closing: cierrePELMO2,
  signedBy,
} = ending({
  letters: 'V',
  code: 500,
  general,
  recorrido: [
    heading('Evaluación'),
    lines(
      'Como parte de nuestra Mejora Continua, le solicitamos nos califique nuestro servicio: (Ponderación de 0 a 10)',
    ),
    evaluation,
    button('Guardar', CierreVisitaEvaPELMO),
  ],
  who: 'Nombre y firma del Cliente :',
  signer: fields(Visita_PELMO, { NombreFirma: text('Nombre de quién recibió el servicio:', 'nombre_cliente') }),
});

export const recorridoPELMO2 = page(
  'Visita',
  tour({
    img1: section('Datos generales', datosgeneralesPELMO2, mdiAccount, complete(general)),
    img2: section('Evaluación y cierre', cierrePELMO2, mdiSignatureFreehand, signedBy),
  }),
);

/**
 * The start of a report writes its first row to tables[0], so Visita_PELMO has to come first. The
 * upload names each column one by one: a new column is not sent until it is added to this mapping.
 */
export const visita: ReportType = {
  type: 'visitaPELMO',
  title: 'Visita',
  list: 'visita',
  tables: [Visita_PELMO, Fotos_PELMO],
  deletionErrors: { Visita_PELMO: 'Error al eliminar Visita_PELMO ', Fotos_PELMO: 'Error al eliminar Visita_PELMO ' },
  tour: recorridoPELMO2,
  upload: formUpload(
    'visita',
    records(Visita_PELMO, (row, Valor, arrival) => ({
      Valor,
      nombre_cliente: row.nombre_cliente,
      nombre_remitente: row.Nombre_remitente,
      fecha_envio: row.fecha_envio,
      // The server spells these two otherwise than the table.
      ubcacion: placeOf(row, arrival),
      nombre_sitio: row.Nombre_sitio,
      motivo_visita: row.motivo_vista,
      cali_limpieza: row.cali_limpieza,
      cali_ejecutivo: row.cali_ejecutivo,
      cali_gerente: row.cali_gerente,
      comentarios: row.Comentarios,
      compromiso: row.compromiso,
    })),
  ),
};
