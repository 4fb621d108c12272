/*
 * Defines the walk through a customer's site: general data, three photographed sections and the
 * closing. Photos of all sections go into one shared table, where a pair of numbers tells them
 * apart, while the answers belong to the report's own detail row. The same pair is used to save a
 * section's photos, to list them and to show them again at the closing. The sections come first in
 * the code because the closing is built from them.
 */
import { mdiAccount, mdiOfficeBuilding, mdiSignatureFreehand, mdiVacuum, mdiWarehouse } from '@mdi/js';
import { Fotos_PELMO } from '../../families/cleaning/tables';
import { records } from '../../kit/data/upload';
import { day, entry, fields, longText, oneOf, save, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { ending, formUpload, named, photoCards, photos, pictureOfArea, placeOf, savingGeneral, taken } from './forms';
import { Recorrido_PELMO } from './tables';

/**
 * The closing shows these again for the customer to look over, and the tour tests them for
 * completeness, so a field added here appears in all three places.
 */
const general = fields(Recorrido_PELMO, {
  remitente: text('Remitente:', 'Nombre_remitente'),
  Fecha: day('Fecha:', 'fecha_envio'),
  sitio: text('Sitio:', 'Nombre_sitio'),
});
export const guardarDGPELMO1 = save(general, savingGeneral);
export const datosgeneralesPELMO1 = page('Datos generales', general, button('Guardar', guardarDGPELMO1));

/**
 * One form for three pages. It does not know its section: the numbers are added by the sets of
 * each save.
 */
const area = entry(Fotos_PELMO, pictureOfArea);

/**
 * Marks the photos of this section. Changing it would hide those already stored, since the list,
 * the cards and the test in the tour all look for this pair. The numbers of the closing images,
 * 200 and above, stay clear of it.
 */
const facilities = { recorrido: 1, proceso: 1 };
/**
 * Each save needs a photo and the name of its area, and taken adds the two numbers and the time.
 */
export const GuardarPELMOF1 = save(area, { requires: named, sets: taken(facilities) });
export const formPELMO1 = page(
  'Instalaciones del cliente',
  area,
  button('Guardar', GuardarPELMOF1),
  photos('tabla_PELMO1', facilities),
);

/**
 * Only recorrido differs from the section before; proceso is 1 in all three.
 */
const warehouse = { recorrido: 2, proceso: 1 };
/**
 * The answer is stored as "1" for yes and "2" for no, and goes up in that form.
 */
const ofWarehouse = fields(Recorrido_PELMO, {
  pregunta1: oneOf('2.1 ¿La bodega está limpia y ordenada?', 'Pregunta_bodega', {
    'Res1-11': ['Sí', '1'],
    'Res2-11': ['No', '2'],
  }),
  Comentarios: longText('Comentarios:', 'Comentarios_bodega'),
});
/**
 * One save for two tables: a photo for the shared one and the answers for the detail row. Photo,
 * area, comment and answer are all required together.
 */
export const GuardarPELMOF2 = save([area, ofWarehouse], {
  requires: {
    ...named,
    Comentarios: 'Agregar comentarios',
    pregunta1: 'Para avanzar necesitas contestar la pregunta 2.1',
  },
  sets: taken(warehouse),
});
export const formPELMO2 = page(
  'Bodega del cliente',
  area,
  ofWarehouse,
  button('Guardar', GuardarPELMOF2),
  photos('tabla_PELMO2', warehouse),
);

const machinery = { recorrido: 3, proceso: 1 };
const ofMachinery = fields(Recorrido_PELMO, {
  p1: text('3.1 ¿Qué maquinaria hay en el sitio?', 'Pregunta_maq1'),
  p2: text('3.2 ¿En qué estado se encuentra?', 'Pregunta_maq2'),
  comentarios: longText('Comentarios:', 'Comentarios_maq'),
});
/**
 * The photo and the area keep their own messages. The other three are listed without one, so
 * missing gives the words for them. They must stay in the list, as a field that is not named here
 * is not required.
 */
export const GuardarPELMOF3 = save([area, ofMachinery], {
  requires: { ...named, comentarios: undefined, p1: undefined, p2: undefined },
  missing: 'Debe de llenar todos los campos',
  sets: taken(machinery),
});
export const formPELMO3 = page(
  'Maquinaria',
  area,
  ofMachinery,
  button('Guardar', GuardarPELMOF3),
  photos('tabla_PELMO3', machinery),
);

/**
 * From the code 200, ending derives 300 for the exit photo and 350 for the worker's signature.
 * Without signedFirst the photo comes before that signature. The cards reuse the three pairs
 * above, so the customer sees just what was saved under them; only the machinery has a text for
 * when there is nothing.
 */
export const {
  finish: terminarRecorridoPELMO,
  exit: yamevoyPELMO1,
  saveClosing: guardarCierrePELMO1,
  closing: cierrePELMO1,
  signedBy,
} = ending({
  letters: 'R',
  code: 200,
  general,
  recorrido: [
    photoCards('Recorrido de instalaciones del cliente', 'evidenciaInsta', facilities),
    photoCards('Bodega del cliente', 'evidenciaDurante', warehouse),
    photoCards('Maquinaria', 'evidenciaFomites', machinery, 'Sin evidencia'),
  ],
  who: 'Cliente presente en el recorrido:',
  signer: fields(Recorrido_PELMO, {
    NombreFirma: text('Nombre del Cliente:', 'nombre_cliente'),
    puesto: text('Puesto', 'puesto', 'Ingrese puesto'),
  }),
});

/**
 * The first photographed section has no questions, so one photo completes it. The next two go by
 * their answers in the detail row, and the last by the customer's signature.
 */
export const recorridoPELMO1 = page(
  'Recorrido',
  tour({
    img1: section('Datos generales', datosgeneralesPELMO1, mdiAccount, complete(general)),
    img2: section('Instalaciones del cliente', formPELMO1, mdiOfficeBuilding, exists(Fotos_PELMO, facilities)),
    img3: section('Bodega del cliente', formPELMO2, mdiWarehouse, complete(ofWarehouse)),
    img4: section('Maquinaria', formPELMO3, mdiVacuum, complete(ofMachinery)),
    img5: section('Cierre con cliente', cierrePELMO1, mdiSignatureFreehand, signedBy),
  }),
);

/**
 * The upload names most columns in lower case, so Pregunta_bodega is sent as pregunta_bodega. A
 * column added to the table is sent only if it is named here, too.
 */
export const recorrido: ReportType = {
  type: 'recorridoPELMO',
  title: 'Recorrido',
  list: 'recorrido',
  tables: [Recorrido_PELMO, Fotos_PELMO],
  deletionErrors: {
    Recorrido_PELMO: 'Error al eliminar Recorrido_PELMO ',
    Fotos_PELMO: 'Error al eliminar Recorrido_PELMO ',
  },
  tour: recorridoPELMO1,
  upload: formUpload(
    'recorrido',
    records(Recorrido_PELMO, (row, Valor, arrival) => ({
      Valor,
      comentarios_bodega: row.Comentarios_bodega,
      comentarios_maq: row.Comentarios_maq,
      nombre_remitente: row.Nombre_remitente,
      nombre_sitio: row.Nombre_sitio,
      pregunta_bodega: row.Pregunta_bodega,
      pregunta_maq1: row.Pregunta_maq1,
      pregunta_maq2: row.Pregunta_maq2,
      fecha_envio: row.fecha_envio,
      ubicacion: placeOf(row, arrival),
      nombre_cliente: row.nombre_cliente,
      puesto: row.puesto,
      puesto_re: row.puesto_re,
    })),
  ),
};
