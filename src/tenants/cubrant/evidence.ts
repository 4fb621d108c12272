/*
 * Builds the pages where photos are taken before and after a service, and the cards that show them
 * to the customer. Every row goes into one table, told apart by fase (before or after) and
 * recorrido (by areas or by comments), which the forms set on saving and the lists and cards
 * filter by. In the kind by areas, the rows saved before the service supply the areas and stations
 * offered after it.
 */
import { dateTime } from '../../kit/data/dates';
import { hasRows, readRow, readRows } from '../../kit/data/rows';
import { entry, save, text, when } from '../../kit/entries/fields';
import { choiceOrOther } from '../../kit/inputs/or-other';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, type OpenPage, type Operation, type Page, page, viewing } from '../../kit/page/page';
import { plain, whereabouts } from './plain';
import { type Station, stationsOf } from './stations';
import { datos_trampa_cubrant, evidencias_cubrant } from './tables';

/**
 * These numbers are stored in fase and read back as filters, so changing one would hide the rows
 * already saved under it.
 */
const BEFORE = 1;
const AFTER = 2;
const phases = {
  [BEFORE]: {
    title: 'Evidencia Antes',
    photo: photo('Foto Antes:', 'foto'),
    list: 'Evidencia de Antes del Servicio',
    cards: 'Evidencias Antes del Servicio',
  },
  [AFTER]: {
    title: 'Evidencia Después',
    photo: photo('Foto Después:', 'foto'),
    list: 'Evidencia de Después del Servicio',
    cards: 'Evidencias Despues del Servicio',
  },
};
type Phase = keyof typeof phases;

/** Evidence is sorted by the areas where it was taken, or, where a service knows none, told apart by its comments. */
const BY_AREAS = 1;
const BY_COMMENTS = 2;
const listed = {
  [BY_AREAS]: { Area: 'area', Estación: 'page', Comentarios: 'comentario', Fecha: 'fecha' },
  [BY_COMMENTS]: { Comentarios: 'comentario', Fecha: 'fecha' },
} as const;
type Kind = keyof typeof listed;

/**
 * Stands in the column page for a station left empty. The list shows it as a blank, and the
 * stations offered after the service turn it back into an empty text.
 */
const NO_STATION = 'NA';

const evidence = (fase: Phase, recorrido: Kind, guardarEvidenciaCubrant: Operation, ...asked: AnyBlock[]): Page =>
  page(
    phases[fase].title,
    ...asked,
    button('Guardar Evidencia', guardarEvidenciaCubrant),
    heading(phases[fase].list),
    list(evidencias_cubrant, {
      id: 'tabla_evidencias',
      where: { fase, recorrido },
      photo: 'foto',
      texts: listed[recorrido],
      words: { page: (station) => (station === NO_STATION ? '' : station) },
    }),
  );

/** Before the service these are the trap's stations; after it, what was photographed before. */
const stations: Record<Phase, (page: OpenPage) => Promise<Station[]>> = {
  async [BEFORE]({ report }) {
    const trap = await readRow(datos_trampa_cubrant, report, ['ubicacion', 'estaciones']);
    // Without a row for the trap there is nothing to offer, and the area is then one that the user
    // names.
    return trap ? stationsOf(trap.ubicacion ?? '', trap.estaciones ?? '') : [];
  },
  async [AFTER]({ report }) {
    const before = await readRows(evidencias_cubrant, report, ['area', 'page'], { fase: BEFORE, recorrido: BY_AREAS });
    // Rows are not merged: an area photographed twice before the service comes twice, and
    // fillStation takes the station of the first.
    return before.map(({ area, page }) => ({ area: area ?? '', estacion: page && page !== NO_STATION ? page : '' }));
  },
};

/** Only a grease trap has stations. */
const noteTrap = viewing(async (page) =>
  page.note('trampa', (await hasRows(datos_trampa_cubrant, page.report)) ? 'si' : ''),
);

function byAreas(fase: Phase) {
  const areas = async (page: OpenPage) => (await stations[fase](page)).map(({ area }) => area);
  /** An area that nobody knows has none of the known stations. */
  async function fillStation(page: OpenPage, entered: string) {
    const known = await stations[fase](page);
    const chosen = known.find(({ area }) => area === entered);
    const filled = known.map(({ estacion }) => estacion);
    // A known area brings its station along. For an unknown one the station is cleared if it is
    // among the known ones, as it may have been filled in for the area chosen before, and kept if
    // it was typed by hand. With "Cocina" at station 2, changing to an unknown "Patio" clears a 2
    // but leaves a 7.
    if (chosen || filled.includes(page.values.estacion ?? '')) page.enter('estacion', chosen?.estacion ?? '');
  }
  const form = entry(evidencias_cubrant, {
    area: {
      ...choiceOrOther('Área:', 'area', areas, 'otra_area', 'Seleccione una opción de área', whereabouts),
      starts: fillStation,
    },
    estacion: {
      ...when(({ trampa }) => Boolean(trampa), whereabouts('Número Estación:', 'page', NO_STATION)),
      empty: NO_STATION,
    },
    comentario: plain(text('Comentario:', 'comentario')),
    imagenC: phases[fase].photo,
  });
  const guardar = save(form, {
    requires: ['area', 'imagenC'],
    // A function, so that the date is worked out when it is called and not once when the module
    // loads.
    sets: () => ({ fase, recorrido: BY_AREAS, fecha: dateTime() }),
  });
  // noteTrap goes along with the form because the station input appears only if the note trampa is
  // not empty.
  return evidence(fase, BY_AREAS, guardar, noteTrap, form);
}

function byComments(fase: Phase) {
  const form = entry(evidencias_cubrant, {
    comentario: plain(text('Comentario:', 'comentario')),
    imagenC: phases[fase].photo,
  });
  // Here the comment is required too, being what tells one photo from another. In the kind by
  // areas it may stay empty.
  const guardar = save(form, {
    requires: 'all',
    sets: () => ({ fase, recorrido: BY_COMMENTS, fecha: dateTime() }),
  });
  return evidence(fase, BY_COMMENTS, guardar, form);
}

export const antesCubrant1 = byAreas(BEFORE);
export const despuesCubrant1 = byAreas(AFTER);
export const antesCubrant2 = byComments(BEFORE);
export const despuesCubrant2 = byComments(AFTER);

export interface Evidence {
  before: Page;
  after: Page;
  /** What the customer looks over. */
  cards: AnyBlock[];
}

const comment = { 'Comentario:': 'comentario' } as const;
const date = { 'Fecha:': 'fecha' } as const;
const area = { 'Nombre Área:': 'area' } as const;
/**
 * After the service, the cards by areas name the date ahead of the comment; the other three sets
 * end with the date.
 */
const told = {
  [BY_AREAS]: { [BEFORE]: { ...area, ...comment, ...date }, [AFTER]: { ...area, ...date, ...comment } },
  [BY_COMMENTS]: { [BEFORE]: { ...comment, ...date }, [AFTER]: { ...comment, ...date } },
};
/**
 * Gives two blocks, before and then after, each with an id of its own so that both can stand on
 * one page.
 */
const lookedOver = (recorrido: Kind) =>
  ([BEFORE, AFTER] as const).map((fase) =>
    cards(evidencias_cubrant, phases[fase].cards, {
      id: fase === BEFORE ? 'revisionEquipo' : 'revisionEquipo1',
      where: { fase, recorrido },
      photo: 'foto',
      texts: told[recorrido][fase],
    }),
  );
export const ofAreas: Evidence = { before: antesCubrant1, after: despuesCubrant1, cards: lookedOver(BY_AREAS) };
export const ofComments: Evidence = { before: antesCubrant2, after: despuesCubrant2, cards: lookedOver(BY_COMMENTS) };
