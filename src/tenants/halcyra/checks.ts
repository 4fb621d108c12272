import { button, heading } from '../../kit/button';
import type { Lack } from '../../kit/checks';
import { dateTime } from '../../kit/dates';
import { fields, fieldsWhere, type Input, longText, oneOf, savedEach, when } from '../../kit/fields';
import { type AnyBlock, fitting, group, type Operation, type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { go } from '../../kit/router';
import { familyIn } from './equipment';
import { leaving, MARK, PHOTO_SAVED, saveOnce, single } from './evidence';
import { albums, lacksSlots, type Slots } from './slots';
import { check_limpieza, check_revision, evidencias_halcyra } from './tables';

// What a check found

const yesOrNo = <C extends string>(label: string, column: C): Input<C> =>
  oneOf(label, column, { [`${column}_1`]: ['Sí', 'Si'], [`${column}_2`]: ['No', 'No'] });
const findings = {
  fallos: yesOrNo('¿Se encontraron fallos?', 'fallos'),
  comentarios: longText('Comentarios:', 'comentarios'),
  componente: yesOrNo('¿Se requiere cambiar algún componente?', 'componente'),
  piezas: when(({ componente }) => componente === 'Si', longText('Piezas que se requieren:', 'piezas')),
};

// Cleaning

/** The label is kept before the text. */
const observed: Input<'comentario'> = {
  ...longText('Observación:', 'comentario'),
  empty: `Foto de la observación${MARK}`,
  draw(id, page) {
    const marked = (text: string) => observed.empty + text;
    return longText('Observación:').draw(id, {
      ...page,
      values: { [id]: (page.values[id] ?? '').split(MARK).slice(1).join(MARK) },
      type: (id, text) => page.type(id, marked(text)),
      enter: (id, text) => page.enter(id, marked(text)),
    });
  },
};
const observation = fieldsWhere(
  evidencias_halcyra,
  { page: 6 },
  { imagenC5: photo('Foto de la observación:', 'foto'), observaciones: observed },
);
export const guardarChecklistHalcyra = saveOnce(6, observation, PHOTO_SAVED, {
  requires: { imagenC5: 'La fotografía es requerida para poder guardar' },
  sets: () => ({ fecha: dateTime() }),
});

const cleaning = (photos: AnyBlock[], lacks: Lack): Page => ({
  ...page(
    'Limpieza',
    single(2, 6, 'Foto antes del servicio'),
    ...photos,
    heading('Resultado'),
    savedEach(fields(check_limpieza, findings)),
    observation,
    button('Guardar observación', guardarChecklistHalcyra),
    single(7, 7, 'Foto después del servicio'),
  ),
  back: leaving(lacks),
});

const parts: Slots = {
  1: 'Limpieza del equipo por fuera',
  2: 'Limpieza del equipo por dentro',
  3: 'Limpieza de filtros',
};
/** What is cleaned follows from the unit's family. */
async function cleanedIn(report: number): Promise<Slots> {
  const family = await familyIn(report);
  return Object.fromEntries(family?.cleaned.map((part) => [part, parts[part]!]) ?? []);
}
const CLEANING = 4;
export const formHalcyra13 = cleaning(
  [fitting(async ({ report }) => group(...albums(CLEANING, await cleanedIn(report))))],
  async (report) => lacksSlots(CLEANING, await cleanedIn(report))(report),
);

/** Units of no known family have filters and hoses. */
const others: Slots = { 2: 'Limpieza de filtros', 4: 'Limpieza Interna de mangueras' };
export const formHalcyra2 = cleaning(albums(1, others), lacksSlots(1, others));
export const formRevisionHalcyra: Operation = async ({ report }) =>
  go((await familyIn(report)) ? formHalcyra13 : formHalcyra2);

// Reviews

const dispensing: Slots = { 1: 'Revisión de sistema de dispensación', 2: "Revisión de LED's" };
export const formHalcyra3 = {
  ...page(
    'Sistema de dispensación',
    ...albums(2, dispensing),
    single(4, 3, 'Foto de la fuente de poder'),
    single(5, 4, 'Foto de la prueba de dosificación'),
    heading('Resultado'),
    savedEach(
      fields(check_revision, {
        fuente: yesOrNo('¿Funciona la fuente de poder?', 'fuente'),
        ...findings,
        comentarios: when(({ fallos }) => fallos === 'Si', findings.comentarios),
      }),
    ),
  ),
  back: leaving(lacksSlots(2, dispensing)),
};

const trap: Slots = {
  1: 'Foto de la trampa de grasa abierta',
  2: 'Foto de la salida de la trampa de grasa',
  3: 'Punto de muestreo',
};
export const formHalcyra8 = {
  ...page(
    'Trampa de grasa',
    ...albums(3, trap),
    savedEach(fields(check_revision, { observaciones: longText('Observaciones:', 'observaciones') })),
  ),
  back: leaving(lacksSlots(3, trap)),
};
