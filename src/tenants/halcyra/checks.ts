/*
 * Builds the pages on which a worker records cleaning and reviews of a unit, and the marks that
 * tell whether they are done. A page made by `check` adds its row on opening, shows albums and
 * single photos, and leads on when `lacks` finds nothing missing. The album number and slots given
 * to the page, to `lacksSlots` and to `hasSlots` must agree, or the page and its mark would judge
 * different photos.
 */
import { addRow, hasRows } from '../../kit/data/rows';
import { atOnce, fields, type Input, longText, oneOf, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { attempt, button, heading } from '../../kit/page/button';
import { type AnyBlock, fitting, group, type Operation, type Page, page, viewing } from '../../kit/page/page';
import type { Lack } from '../../kit/report/checks';
import { beginLater } from '../../kit/report/start';
import { type Mark, nextSection } from '../../kit/report/tour';
import { familyIn } from './equipment';
import { leaving, MARK, single, storedOnce } from './evidence';
import { albums, hasSlots, lacksSlots, type Slots } from './slots';
import { check_limpieza, check_revision, evidencias_halcyra } from './tables';

// What a check found

const yesOrNo = <C extends string>(label: string, column: C): Input<C> =>
  oneOf(label, column, { [`${column}_1`]: ['Sí', 'Si'], [`${column}_2`]: ['No', 'No'] });
/**
 * Shared by the cleaning pages and the dispensing review. The conditions compare with "Si", the
 * unaccented second text in `yesOrNo`, not with the label "Sí".
 */
const findings = {
  fallos: yesOrNo('¿Se encontraron fallos?', 'fallos'),
  comentarios: longText('Comentarios:', 'comentarios'),
  componente: yesOrNo('¿Se requiere cambiar algún componente?', 'componente'),
  piezas: when(({ componente }) => componente === 'Si', longText('Piezas que se requieren:', 'piezas')),
};

// Cleaning

const LABEL = `Foto de la observación${MARK}`;
/**
 * The 6 here and in `storedOnce` below must stay the same, so that both mean the same row.
 */
const written = fields(
  evidencias_halcyra,
  { imagenC5: photo('Foto de la observación:', 'foto'), observaciones: longText('Observación:', 'comentario') },
  { page: 6 },
);
/** The label is kept before the text. */
const observation = storedOnce(6, {
  ...written,
  // Without a comment the label is stored alone, so "Fuga" becomes the label followed by "Fuga",
  // and nothing becomes just the label.
  write: (tx, report, row, place) =>
    written.write(tx, report, { ...row, comentario: `${LABEL}${row.comentario ?? ''}` }, place),
  // A copy of the page gets a `show` that takes the label off again; otherwise the next saving
  // would put a second one before it. Values without the label pass as they are, and null becomes
  // an empty text.
  load: (page) =>
    written.load!({ ...page, show: (id, text, inRow) => page.show(id, String(text ?? '').replace(LABEL, ''), inRow) }),
});

/** A check has its row from when it is first opened, whether or not it is answered. */
const begins = (check: typeof check_limpieza | typeof check_revision): AnyBlock =>
  viewing((page) =>
    attempt(page, async ({ report }) => {
      // Looking first keeps a second opening from adding a second row.
      if (!(await hasRows(check, report))) await beginLater(report, (tx) => addRow(tx, check, report, {}));
    }),
  );

/** A page that leads on once nothing is missing there. */
function check(title: string, lacks: Lack, ...blocks: AnyBlock[]): Page {
  // The same operation serves the page's back button and "Continuar" while something is missing,
  // so both treat an incomplete page alike.
  const back = leaving(lacks);
  const next: Operation = async (page) => ((await lacks(page.report)) ? back(page) : nextSection(page));
  return { ...page(title, ...blocks, button('Continuar', next)), back };
}

/**
 * The given photos stand between those from before the service and the result; the rest is the
 * same for both cleaning pages.
 */
const cleaning = (title: string, photos: AnyBlock[], lacks: Lack): Page =>
  check(
    title,
    lacks,
    begins(check_limpieza),
    single(2, 6, 'Foto antes del servicio'),
    ...photos,
    heading('Resultado'),
    atOnce(fields(check_limpieza, findings)),
    observation,
    single(7, 7, 'Foto después del servicio'),
  );

const parts: Slots = {
  1: 'Limpieza del equipo por fuera',
  2: 'Limpieza del equipo por dentro',
  3: 'Limpieza de filtros',
};
/** What is cleaned follows from the unit's family; of an unknown one it may be everything. */
async function cleanedIn(report: number): Promise<Slots> {
  // The parts keep their numbers whatever the family: one that cleans 1 and 3 gets slots 1 and 3,
  // not 1 and 2. A number used in a family's `cleaned` needs an entry in `parts`.
  const family = await familyIn(report);
  return family ? Object.fromEntries(family.cleaned.map((part) => [part, parts[part]!])) : parts;
}
const CLEANING = 4;
/**
 * Slots are looked up for the report at hand, when the page is fitted and again when it is
 * checked, because they depend on its unit.
 */
export const formHalcyra13 = cleaning(
  'Limpieza del equipo',
  [fitting(async ({ report }) => group(...albums(CLEANING, await cleanedIn(report))))],
  async (report) => lacksSlots(CLEANING, await cleanedIn(report))(report),
);
export const cleaned: Mark = async (report) => hasSlots(CLEANING, await cleanedIn(report))(report);

const hoses: Slots = { 2: 'Limpieza de filtros', 4: 'Limpieza Interna de mangueras' };
export const formHalcyra2 = cleaning('Limpieza de filtros y mangueras', albums(1, hoses), lacksSlots(1, hoses));
export const hosesCleaned = hasSlots(1, hoses);

// Reviews

const dispensing: Slots = { 1: 'Revisión de sistema de dispensación', 2: "Revisión de LED's" };
/**
 * `comentarios` comes after the spread to replace the unconditional one, and so is asked only when
 * `fallos` is "Si". It keeps its place after `fallos`, as a replaced key does not move.
 */
export const formHalcyra3 = check(
  'Sistema de dispensación',
  lacksSlots(2, dispensing),
  begins(check_revision),
  ...albums(2, dispensing),
  single(4, 3, 'Foto de la fuente de poder'),
  single(5, 4, 'Foto de la prueba de dosificación'),
  heading('Resultado'),
  atOnce(
    fields(check_revision, {
      fuente: yesOrNo('¿Funciona la fuente de poder?', 'fuente'),
      ...findings,
      comentarios: when(({ fallos }) => fallos === 'Si', findings.comentarios),
    }),
  ),
);
export const dispensingReviewed = hasSlots(2, dispensing);

const trap: Slots = {
  1: 'Foto de la trampa de grasa abierta',
  2: 'Foto de la salida de la trampa de grasa',
  3: 'Punto de muestreo',
};
/**
 * Stores in `check_revision` like the dispensing review, but asks for observations alone.
 */
export const formHalcyra8 = check(
  'Trampa de grasa',
  lacksSlots(3, trap),
  begins(check_revision),
  ...albums(3, trap),
  atOnce(fields(check_revision, { observaciones: longText('Observaciones:', 'observaciones') })),
);
export const trapReviewed = hasSlots(3, trap);
