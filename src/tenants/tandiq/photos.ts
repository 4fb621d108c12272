/*
 * Defines three photo reports that share one way of taking photos. The function taking builds the
 * page with the form, the save and the list, and photoReport joins that page with a table, the
 * texts and the upload to make a report. The first report leads from track to section to concept,
 * each choice narrowed by the ones before it; the second asks only for the track, and the third
 * for nothing but photo and comment. The choices come from the catalogue listado_fotografias,
 * whose spellings are evened out first because they are compared exactly afterwards.
 */
import { dateTime } from '../../kit/data/dates';
import { readRows } from '../../kit/data/rows';
import type { Column, Table } from '../../kit/data/table';
import { comparable, textsIn } from '../../kit/data/text';
import { master, momentSent, records } from '../../kit/data/upload';
import {
  choiceFrom,
  entry,
  type Input,
  longText,
  naming,
  noted,
  proposing,
  save,
  staying,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates, sayNoPosition } from '../../kit/inputs/place';
import { facts } from '../../kit/lists/answers';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type Block, group, type OpenPage, type Page, page } from '../../kit/page/page';
import { lacksRows } from '../../kit/report/checks';
import { exists } from '../../kit/report/tour';
import { copyToGallery, galleryFolder, TAKEN } from './gallery';
import { datosGeneralesUvn, header, headerWithPhotosLast, paddedNow, photoReport } from './report';
import { evidencia_fotografica_kalnet, evidencia_fotografica_uvn, evidenciaFotografica } from './tables';

/**
 * Gets the function paddedNow itself, not a moment read while the module loads. The third report
 * puts the result into its general data at upload.
 */
const sentPadded = momentSent(paddedNow);

/** What is to be photographed, by the project's track and its section. */
interface Concept {
  /**
   * Holds the track, whatever its name says: tracks() offers it as the project's stage.
   */
  nombre_seccion: string;
  seccion: string;
  /**
   * The concept itself, which is stored with a photo as concepto.
   */
  dato: string;
  /**
   * How many photos are asked for, as text; it may be empty, and then progress gives only the
   * count.
   */
  numero_fotos: string;
}
/** The list may write one track or section in several ways: all of them are read as the last one. */
async function concepts(): Promise<Concept[]> {
  const all = await textsIn<keyof Concept>('listado_fotografias');
  for (const key of ['nombre_seccion', 'seccion'] as const) {
    // A Map keeps the last value set for a key, so among spellings that comparable makes equal the
    // last one wins. The filters in onTrack and asked use ===, and without this they would miss
    // the rows spelt otherwise.
    const written = new Map(all.map(({ [key]: name = '' }) => [comparable(name), name]));
    // The lookup cannot fail: every name was entered under the same key just before, a missing one
    // as an empty text. A concept without a section therefore ends up with '' and not undefined.
    for (const concept of all) concept[key] = written.get(comparable(concept[key] ?? ''))!;
  }
  return all;
}

/**
 * Gives one name per concept, so a track with five concepts comes five times.
 */
const tracks = async () => (await concepts()).map(({ nombre_seccion }) => nombre_seccion);
/** What is to be photographed on the chosen track; as long as there is none, the list need not be there. */
const onTrack = async ({ values: { track } }: OpenPage) =>
  track ? (await concepts()).filter(({ nombre_seccion }) => nombre_seccion === track) : [];
const sections = async (page: OpenPage) => (await onTrack(page)).map(({ seccion }) => seccion);
/**
 * Also serves tracks whose concepts name no section: choosing a track sets the section to '',
 * which equals the '' that concepts() gives them, so their subjects can be offered without a
 * section being chosen.
 */
const asked = async (page: OpenPage) => (await onTrack(page)).filter(({ seccion }) => seccion === page.values.seccion);
const subjects = async (page: OpenPage) => (await asked(page)).map(({ dato }) => dato);

/** How many photos of each concept there are, and how many are asked for. */
const progress: Block<[concept: string, count: string][]> = {
  async load(page) {
    const { track = '', seccion } = page.values;
    // An empty section is looked up as null, not as an empty text.
    const chosen = { tracking: track, seccion: seccion || null };
    const taken = await readRows(evidenciaFotografica, page.report, ['concepto'], chosen);
    // With two photos taken of a concept that asks for 4, the line reads "2 de 4 fotos"; if no
    // number is given, it reads "2 fotos". The concept must be stored exactly as the list has it
    // to be counted.
    return (await asked(page)).map(({ dato = '', numero_fotos }) => {
      const count = taken.filter(({ concepto }) => concepto === dato).length;
      return [`${dato}:`, `${count} ${numero_fotos ? `de ${numero_fotos} ` : ''}fotos`];
    });
  },
  draw: (_, counts) => facts(counts),
};

/** A choice that another follows from. */
const before = <C extends string>(input: Input<C>, next: string): Input<C> => ({
  ...input,
  starts(page) {
    // What was chosen next belonged to the old choice, so it is emptied before the page is
    // renewed; the other way round the renewal would start with the old value still there.
    page.enter(next, '');
    return page.renew();
  },
});

/** The comment begins with the concept, which the worker may go on from. */
function begin(page: OpenPage) {
  page.settle(['comentario']);
  page.show('comentario', page.values.concepto);
}

/** A photo keeps where it was taken, also where the network is gone. */
const photoPosition = locates((error) =>
  error.switchedOff ? say('error', 'Favor de regresar y encender tu ubicacion!', 'GPS Apagado') : sayNoPosition(error),
);

/**
 * The photo input puts the position under this name, and the noted input of the same name in
 * taking carries it to the coordenadas column.
 */
const PLACE = 'geolocationimagenC';

interface Taking<T extends Table> {
  /** What is photographed: it stays chosen from photo to photo. */
  choices?: Record<string, Input<Column<T>>>;
  /** What the list says of a photo. */
  texts: Record<string, Column<T>>;
  /**
   * Handed on to the list; only the third report gives one.
   */
  removed?: string;
  progress?: AnyBlock;
  /** The element id of the list. */
  id?: string;
}

/** The page on which photos are taken, one after the other. */
function taking<T extends Table>(
  table: T,
  comment: Column<T>,
  { choices = {}, texts, removed, progress = group(), id = 'tabla_evidencias' }: Taking<T>,
): Page {
  // The casts hide it from the compiler, but each table used here must have the columns foto,
  // fecha_registro and coordenadas. The comment proposed is the concept, so a form without that
  // choice has none to propose.
  const form = proposing(
    entry(table, {
      ...Object.fromEntries(Object.entries(choices).map(([id, choice]) => [id, staying(naming(choice))])),
      comentario: longText('Comentario:', comment),
      imagenC: photo('Fotografía:', 'foto' as Column<T>, {
        // Read when the photo input asks for its notes, not when the page is built. The moment
        // goes to fecha_registro and also into the file name of the gallery copy.
        notes: () => ({ [TAKEN]: dateTime() }),
        where: PLACE,
      }),
      [TAKEN]: noted('fecha_registro' as Column<T>),
      [PLACE]: noted('coordenadas' as Column<T>),
    }),
    async ({ values }) => ({ comentario: values.concepto }),
  );
  // The copy to the gallery goes beside the save and catches its own errors, so a failed copy
  // leaves only a warning in the console.
  const guardarEvidencia = save(form, {
    refuses({ values }) {
      // The order of the choices counts: the last key is taken as the most specific one. Without
      // choices there is no last key, and only the photo is required.
      const ids = Object.keys(choices);
      // The list may name no section for a concept: whoever has chosen that has chosen them all.
      const asked = values[ids.at(-1) ?? ''] ? [] : ids;
      // With a track and a concept but no section, the concept is enough and just the photo is
      // checked. With a track alone, section and concept are both open, and the photo too if there
      // is none.
      const open = [...asked, 'imagenC'].filter((id) => !values[id]);
      // Gives false when nothing is open, which lets the save go on; otherwise the open inputs
      // together with the message.
      return open.length > 0 && [open, 'Debes llenar todos los campos'];
    },
    beside: copyToGallery,
  });
  return page(
    'Toma de evidencias',
    form,
    photoPosition,
    button('Guardar evidencia', guardarEvidencia),
    progress,
    list(table, { id, photo: 'foto' as Column<T>, texts, removed }),
    galleryFolder,
  );
}

/**
 * Shared by all three reports. At the closing, photoReport puts the text about unsaved inputs
 * directly behind it.
 */
const MISSING =
  'Te hacen falta fotografías en el módulo de Tama de evidencias, no puedes cerrar la visita sin información';

/**
 * The keys must run from track to concepto, as the save relies on the last one, and each before()
 * names the key that follows it.
 */
export const formTandiq1 = taking(evidenciaFotografica, 'observacion', {
  choices: {
    track: before(choiceFrom('Etapa del proyecto:', 'tracking', tracks), 'seccion'),
    seccion: before(choiceFrom('Sección:', 'seccion', sections), 'concepto'),
    concepto: { ...choiceFrom('Concepto:', 'concepto', subjects), starts: begin },
  },
  texts: { Etapa: 'tracking', Sección: 'seccion', Concepto: 'concepto', Fecha: 'fecha_registro' },
  progress,
});
/**
 * The upload lists its fields one by one, so a column added to the table is not sent until it is
 * named here as well. Track, section and concept go out under names that begin with nombre_.
 */
export const belquin = photoReport({
  type: 'reporteFotografico',
  title: 'Reporte fotográfico',
  list: 'fotografico',
  tour: 'recorridoTandiq',
  table: evidenciaFotografica,
  taking: formTandiq1,
  done: exists(evidenciaFotografica),
  texts: { 'Tracking:': 'tracking', 'Concepto:': 'concepto', 'Fecha:': 'fecha_registro' },
  lacks: lacksRows(evidenciaFotografica, MISSING),
  script: 'guardarReporteFotograficoTandiq',
  parameters: {
    datosCedulaGeneral: master,
    reporteFotografico: header,
    evidenciaFotografica: records(
      evidenciaFotografica,
      ({ coordenadas, observacion, foto, fecha_registro, ...row }, Valor) => ({
        Valor,
        coordenadas,
        observacion,
        foto,
        fecha_registro,
        nombre_tracking: row.tracking,
        nombre_seccion: row.seccion,
        nombre_concepto: row.concepto,
      }),
    ),
  },
});

/**
 * The track is the only choice and so also the last: once it is chosen, only the photo can still
 * be open.
 */
export const formularioKalnet = taking(evidencia_fotografica_kalnet, 'comentario', {
  choices: { track: choiceFrom('Etapa del proyecto:', 'tracking', tracks) },
  texts: { Etapa: 'tracking', Comentario: 'comentario', Fecha: 'fecha_registro' },
});
export const kalnet = photoReport({
  type: 'reporte_semanal',
  title: 'Reporte semanal',
  list: 'semanal',
  tour: 'recorridoSemanalTandiq',
  table: evidencia_fotografica_kalnet,
  taking: formularioKalnet,
  done: exists(evidencia_fotografica_kalnet),
  texts: { 'Tracking:': 'tracking', 'Comentario:': 'comentario', 'Fecha:': 'fecha_registro' },
  lacks: lacksRows(evidencia_fotografica_kalnet, MISSING),
  script: 'reporteFotograficoSemanal',
  parameters: {
    datosCedulaGeneral: master,
    reporteFotografico: header,
    evidenciaFotografica: records(
      evidencia_fotografica_kalnet,
      ({ coordenadas, comentario, foto, fecha_registro, tracking }, Valor) => ({
        Valor,
        coordenadas,
        comentario,
        foto,
        fecha_registro,
        nombre_tracking: tracking,
      }),
    ),
  },
});

/**
 * Without choices, a photo is all that saving requires; the comment may stay empty.
 */
export const formularioUvn = taking(evidencia_fotografica_uvn, 'comentario', {
  texts: { Comentario: 'comentario', Fecha: 'fecha_registro' },
  removed: 'El registro se elimino correctamente',
  id: 'body_evidencias',
});
export const uvn = photoReport({
  type: 'reporte_uvn',
  title: 'Reporte UVN',
  list: 'uvn',
  tour: 'recorridoUvn',
  table: evidencia_fotografica_uvn,
  general: datosGeneralesUvn,
  taking: formularioUvn,
  done: exists(evidencia_fotografica_uvn),
  texts: { 'Comentario:': 'comentario', 'Fecha:': 'fecha_registro' },
  lacks: lacksRows(evidencia_fotografica_uvn, MISSING),
  script: 'reporteFotograficoUvn',
  says: 'Ya se envio tu visita.',
  titled: '¡Enviado!',
  parameters: {
    reporteFotografico: headerWithPhotosLast,
    evidenciaFotografica: records(
      evidencia_fotografica_uvn,
      ({ coordenadas, comentario, fecha_registro, foto }, Valor) => ({
        Valor,
        coordenadas,
        comentario,
        fecha_registro,
        foto,
      }),
    ),
    datosCedulaGeneral: async function* (report) {
      // The spread comes first, so that fecha_envio replaces a value that the row may already
      // have.
      for await (const row of master(report)) yield { ...row, fecha_envio: sentPadded };
    },
  },
});
