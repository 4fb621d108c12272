/*
 * Defines the customer survey: general data, five rated questions with comments, a general
 * comment, and the closing with the customer's signature. The inputs of the questions are
 * generated from their numbers, and those numbers also form the element ids and column names. A
 * question that does not apply is stored as "N/A" in its own columns, which is why loading has to
 * tell a box from a rating. At the end the row is mapped to the names the upload uses.
 */
import { mdiAccount, mdiClipboardCheck, mdiSignatureFreehand } from '@mdi/js';
import { Fotos_PELMO } from '../../families/cleaning/tables';
import { readRow } from '../../kit/data/rows';
import { records } from '../../kit/data/upload';
import { fields, type Input, longText, oneOrNone, save, shown, text, when } from '../../kit/entries/fields';
import { stars } from '../../kit/inputs/stars';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { ending, formUpload, placeOf, savingGeneral } from './forms';
import { Encuesta_PELMO } from './tables';

/**
 * Used three times: to save the page, to test whether its section is complete, and to show the
 * data again at the closing.
 */
const general = fields(Encuesta_PELMO, {
  remitente: shown('Remitente:', 'Nombre_remitente'),
  Fecha: shown('Fecha:', 'fecha_envio'),
  sitio: text('Sitio:', 'nombre_sitio'),
});
export const guardarDGPELMO3 = save(general, savingGeneral);
export const datosgeneralesPELMO3 = page('Datos generales', general, button('Guardar', guardarDGPELMO3));

/** What the customer rates, by the element id of the box that leaves it out. */
const questions = {
  check_one: '1. ¿Cómo califica la limpieza de sus instalaciones?',
  check_two: '2. ¿Cómo califica la presentación del personal de limpieza?',
  check_three: '3. ¿Cómo califica la actitud de servicio del personal?',
  check_four: '4. ¿Cómo califica la atención del supervisor?',
  check_five: '5. ¿Cómo califica los materiales y equipos que se utilizan?',
};
/**
 * The tuple is constant so that Question becomes the union of 1 to 5 and not just number. The
 * column names in the types below are built from it.
 */
const NUMBERS = [1, 2, 3, 4, 5] as const;
type Question = (typeof NUMBERS)[number];

/**
 * Written to the database and sent with the report as it stands, and compared on loading. Another
 * text here would make stored surveys read as rated.
 */
const NOT_APPLICABLE = 'N/A';

/** A rating in stars and its comment, or neither where the question does not apply. */
function question(number: Question) {
  // Entries keep the order in which questions are written, so number 1 takes index 0, check_one.
  // Moving a question there would tie its label to another column.
  const [check, label] = Object.entries(questions)[number - 1]!;
  // For question 2 this is aplica2. The box writes to pregunta2, the same column as the stars in
  // estrella2, and the stars and comment show only while the box does not hold "N/A".
  const box = `aplica${number}`;
  const rating = {
    ...stars(`Calificación de la pregunta ${number}:`, `pregunta${number}` as const, `star${number}`),
    empty: NOT_APPLICABLE,
  };
  const comment = { ...text('Comentario:', `comentarios${number}` as const), empty: NOT_APPLICABLE };
  return {
    [box]: oneOrNone(label, `pregunta${number}` as const, { [check]: ['No aplica', NOT_APPLICABLE] }),
    ...when((values) => values[box] !== NOT_APPLICABLE, {
      [`estrella${number}`]: rating,
      [`comentario_${number}`]: comment,
    }),
  };
}

/**
 * Merges the five sets of inputs into one form. Their ids differ by number, so none replaces
 * another. The merge loses the types, hence the cast that names the columns again.
 */
const rated = fields(
  Encuesta_PELMO,
  Object.assign({}, ...NUMBERS.map(question)) as Record<string, Input<`${'pregunta' | 'comentarios'}${Question}`>>,
);
const answers: typeof rated = {
  ...rated,
  /** Box and stars share a column, and a customer may have no comment but "N/A": only the rating tells whether a question applies. */
  async load(page) {
    // The usual loading comes first, since what is shown below has to replace what it put into the
    // boxes and comments. Its result is handed back unchanged at the end.
    const offered = await rated.load!(page);
    const columns = Object.values(rated.inputs).map(({ column }) => column);
    const row = await readRow(Encuesta_PELMO, page.report, columns);
    for (const number of NUMBERS) {
      // With "N/A" in pregunta2, aplica2 is ticked and the comment is left alone. With "4" there
      // and "N/A" in comentarios2, the box is cleared and "N/A" is shown as a real comment. With
      // no row yet, every question applies.
      const applies = row?.[`pregunta${number}`] !== NOT_APPLICABLE;
      page.show(`aplica${number}`, applies ? '' : NOT_APPLICABLE);
      if (applies) page.show(`comentario_${number}`, row?.[`comentarios${number}`]);
    }
    return offered;
  },
};
const summary = fields(Encuesta_PELMO, { comentario_general: longText('Comentario general:', 'comentarios7') });

/**
 * Both forms go in one save. The messages are made per number, from "estrella1" to "comentario_5",
 * and must match the ids that question builds.
 */
export const guardarEncustaPELMO = save([answers, summary], {
  requires: {
    ...Object.fromEntries(
      NUMBERS.flatMap((number) => [
        [`estrella${number}`, `Ingresa la calificación de la pregunta ${number}`],
        [`comentario_${number}`, `Ingresa el comentario de la pregunta ${number}`],
      ]),
    ),
    comentario_general: 'Ingresa el comentario general',
  },
  // No question on the page has the number 6, and the general comment is in column 7. The columns
  // between them are filled with empty text at each save.
  sets: () => ({ pregunta6: '', comentarios6: '' }),
  titled: 'Alto',
  says: 'La encuesta fue guardada correctamente',
  next: nextSection,
});
export const formPELMO4 = page('Encuesta', answers, summary, button('Guardar', guardarEncustaPELMO));

/**
 * The code 800 marks the customer's signature; ending derives 900 for the exit photo and 950 for
 * the worker's signature. With signedFirst, the worker's signature is handed to the closing before
 * the photo.
 */
export const {
  finish: terminarEncuestaPELMO,
  exit: yamevoyPELMO3,
  saveClosing: guardarCierrePELMO3,
  closing: cierrePELMO3,
  signedBy,
} = ending({
  letters: 'E',
  code: 800,
  signedFirst: true,
  general,
  who: 'Nombre y firma de la persona que se realizó la  encuesta:',
  signer: fields(Encuesta_PELMO, { NombreFirma: text('Nombre de quién recibió el servicio:', 'nombre_cliente') }),
});

/**
 * The second section is judged by answers and not by summary, so a missing general comment does
 * not keep it open.
 */
export const recorridoPELMO3 = page(
  'Encuesta a cliente',
  tour({
    img1: section('Datos generales', datosgeneralesPELMO3, mdiAccount, complete(general)),
    img2: section('Encuesta', formPELMO4, mdiClipboardCheck, complete(answers)),
    img3: section('Cierre con cliente', cierrePELMO3, mdiSignatureFreehand, signedBy),
  }),
);

/**
 * The photos share a table with other reports and go up as a list of their own. The place is the
 * one in the row, or else that of the arrival.
 */
export const encuesta: ReportType = {
  type: 'encuestaPELMO',
  title: 'Encuesta a cliente',
  list: 'mot',
  tables: [Encuesta_PELMO, Fotos_PELMO],
  deletionErrors: {
    Encuesta_PELMO: 'Error al eliminar encuestaPELMO  ',
    Fotos_PELMO: 'Error al eliminar encuestaPELMO  ',
  },
  tour: recorridoPELMO3,
  upload: formUpload(
    'encuesta',
    records(Encuesta_PELMO, (row, Valor, arrival) => ({
      Valor,
      nombre_remitente: row.Nombre_remitente,
      fecha_envio: row.fecha_envio,
      ubicacion: placeOf(row, arrival),
      pregunta1: row.pregunta1,
      pregunta2: row.pregunta2,
      pregunta3: row.pregunta3,
      pregunta4: row.pregunta4,
      pregunta5: row.pregunta5,
      pregunta6: row.pregunta6,
      pregunta7: row.pregunta7,
      nombre_cliente: row.nombre_cliente,
      comentario1: row.comentarios1,
      comentario2: row.comentarios2,
      comentario3: row.comentarios3,
      comentario4: row.comentarios4,
      comentario5: row.comentarios5,
      comentario6: row.comentarios6,
      comentario7: row.comentarios7,
      nombre_sitio: row.nombre_sitio,
      version: 3,
    })),
  ),
};
