/*
 * Holds a worker's own inspection of a site: pending matters, management, site, warehouse and
 * walk, then a closing with a signature. All answers share one row of VisitaB_PELMO, while the
 * photos go to Fotos_PELMO, told apart by recorrido and proceso. Three pages save a photo together
 * with answers by a single button, and the tour marks them by their photos. The management page
 * has answers alone and is marked by them.
 */
import { mdiAccount, mdiClipboardCheck, mdiOfficeBuilding, mdiSignatureFreehand, mdiWalk, mdiWarehouse } from '@mdi/js';
import { Fotos_PELMO } from '../../families/cleaning/tables';
import { records } from '../../kit/data/upload';
import { code, day, entry, fields, longText, oneOf, save, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, exists, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { ending, formUpload, named, photographed, photos, picture, pictureOfArea, savingGeneral, taken } from './forms';
import { VisitaB_PELMO } from './tables';

/**
 * Site, person responsible and date have values from the start of the report. The date is that of
 * the arrival until the worker enters the one agreed.
 */
const general = fields(VisitaB_PELMO, {
  sitio: text('Nombre del sitio:', 'sitio'),
  Pendientes: longText('Pendientes en el sitio:', 'pendientes'),
  remitente: text('Responsable de los pendientes:', 'responsable'),
  numero: code('Numero de ticket:', 'numero_ti'),
  Fecha: day('Fecha Compromiso:', 'fecha'),
});
export const guardarDGPELMO4 = save(general, savingGeneral);
export const datosgeneralesPELMO4 = page('Datos generales', general, button('Guardar', guardarDGPELMO4));

/** An item of the management; the element ids of all options are counted on. */
const item = <C extends string>(label: string, column: C, number: number) => {
  // The order matters: an option's place decides both its stored value and its element id.
  const texts = ['Bien', 'Regular', 'Mal'];
  // Each item takes three ids after those of the items before it. For item 8, Mal has index 2, so
  // its id is Res24-11 (3 × 7 + 2 + 1) and its value '3'; Bien of item 1 is Res1-11 with value
  // '1'.
  const options = texts.map((text, index) => [
    `Res${3 * (number - 1) + index + 1}-11`,
    [text, String(index + 1)] as const,
  ]);
  return oneOf(`${number}. ${label}`, column, Object.fromEntries(options));
};
/**
 * The numbers passed to item must stay distinct, or options of two items would get the same ids.
 * The ninth is free text, so its number is typed in the label.
 */
const management = fields(VisitaB_PELMO, {
  p1: item('Plantilla completa', 'gestion1', 1),
  p2: item('Puntualidad y asistencia', 'gestion2', 2),
  p3: item('Uniforme y gafete', 'gestion3', 3),
  p4: item('Uso de equipo de protección', 'gestion4', 4),
  p5: item('Cumplimiento de las rutinas', 'gestion5', 5),
  p6: item('Bitácoras al día', 'gestion6', 6),
  p7: item('Trato con el cliente', 'gestion7', 7),
  p8: item('Atención a los reportes del cliente', 'gestion8', 8),
  p9: longText('9. ¿Qué hay que mejorar en la gestión?', 'gestion9'),
});
export const GuardarPELMOF4 = save(management, { requires: 'all', missing: 'Encuesta incompleta', next: nextSection });
export const formPELMO5 = page('Gestión', management, button('Guardar', GuardarPELMOF4));

/**
 * The same pair files the photos, lists them and completes the section. The three pairs in this
 * module differ only in proceso, which keeps the photos of each page apart.
 */
const ofSite = { recorrido: 4, proceso: 2 };
const frequencies = fields(VisitaB_PELMO, {
  p1: text('¿Cada cuándo se limpian los sanitarios?', 'frecuencia1'),
  p2: text('¿Cada cuándo se limpian las oficinas?', 'frecuencia2'),
  p3: text('¿Cada cuándo se limpian los vidrios?', 'frecuencia3'),
  p4: text('¿Cada cuándo se limpian los exteriores?', 'frecuencia4'),
});
const area = entry(Fotos_PELMO, pictureOfArea);
/**
 * The photo goes to Fotos_PELMO and the frequencies to VisitaB_PELMO in one save.
 */
export const GuardarPELMOF5 = save([area, frequencies], { requires: named, sets: taken(ofSite) });
export const formPELMO6 = page(
  'Sitio',
  area,
  frequencies,
  button('Guardar', GuardarPELMOF5),
  photos('tabla_PELMO4', ofSite),
);

/**
 * Shared by the warehouse and the walk. The entry itself does not say where a photo belongs; the
 * sets of each save does.
 */
const photo = entry(Fotos_PELMO, picture);

const ofWarehouse = { recorrido: 4, proceso: 3 };
const warehouse = fields(VisitaB_PELMO, {
  p1: text('¿El almacén está ordenado?', 'almacen1'),
  p2: text('¿Hay materiales suficientes?', 'almacen2'),
  p3: text('¿Los productos están etiquetados?', 'almacen3'),
  p4: text('¿Qué material hace falta?', 'almacen4'),
});
/**
 * The page has no input for an area, so the name 'Almacen' is passed to taken as a fixed text.
 */
export const GuardarPELMOF6 = save([photo, warehouse], {
  requires: photographed,
  sets: taken(ofWarehouse, 'Almacen'),
});
export const formPELMO7 = page(
  'Almacén',
  photo,
  warehouse,
  button('Guardar', GuardarPELMOF6),
  photos('tabla_PELMO5', ofWarehouse),
);

const ofWalk = { recorrido: 4, proceso: 4 };
const walk = fields(VisitaB_PELMO, {
  p1: text('¿Qué áreas se recorrieron?', 'recorrido1'),
  p2: text('¿Qué se encontró?', 'recorrido2'),
  p3: text('¿Qué se acordó?', 'recorrido3'),
});
/**
 * Takes the same photo entry as the warehouse, but files it under proceso 4 with the text
 * 'Recorrido'.
 */
export const GuardarPELMOF7 = save([photo, walk], { requires: photographed, sets: taken(ofWalk, 'Recorrido') });
export const formPELMO8 = page(
  'Recorrido',
  photo,
  walk,
  button('Guardar', GuardarPELMOF7),
  photos('tabla_PELMO6', ofWalk),
);

/**
 * No recorrido is passed, as the inspection's answers have pages of their own in the tour.
 */
export const {
  finish: terminarvisitaBPELMO,
  exit: yamevoyPELMO4,
  saveClosing: guardarCierrePELMO4,
  closing: cierrePELMO4,
  signedBy,
} = ending({
  letters: 'VB',
  code: 1000,
  signedFirst: true,
  general,
  who: 'Nombre y firma del afanador:',
  signer: fields(VisitaB_PELMO, { NombreFirma: text('Nombre de quién recibió el servicio:', 'nombre_cliente') }),
});

/**
 * Sitio, Almacén and Recorrido are complete once a photo is stored under their pair, whatever
 * their text answers hold. Gestión instead needs its answers.
 */
export const recorridoPELMO4 = page(
  'Visita B',
  tour({
    img1: section('Datos generales', datosgeneralesPELMO4, mdiAccount, complete(general)),
    img2: section('Gestión', formPELMO5, mdiClipboardCheck, complete(management)),
    img3: section('Sitio', formPELMO6, mdiOfficeBuilding, exists(Fotos_PELMO, ofSite)),
    img4: section('Almacén', formPELMO7, mdiWarehouse, exists(Fotos_PELMO, ofWarehouse)),
    img5: section('Recorrido', formPELMO8, mdiWalk, exists(Fotos_PELMO, ofWalk)),
    img6: section('Cierre con cliente', cierrePELMO4, mdiSignatureFreehand, signedBy),
  }),
);

/**
 * path comes after the spread so that it replaces any path formUpload has set; the other way round
 * it could be overwritten. records gets no mapping here, unlike in the other visit form.
 * VisitaB_PELMO must remain first in tables, where the first row is written.
 */
export const visitaB: ReportType = {
  type: 'visitaBPELMO',
  title: 'Visita B',
  list: 'visitab',
  tables: [VisitaB_PELMO, Fotos_PELMO],
  deletionErrors: { VisitaB_PELMO: 'Error al eliminar visitaBPELMO', Fotos_PELMO: 'Error al eliminar visitaBPELMO' },
  tour: recorridoPELMO4,
  upload: { ...formUpload('VisitaB_PELMO', records(VisitaB_PELMO)), path: '/ZRT2/app/pelmo/guardar_visitaBPELMO.php' },
};
