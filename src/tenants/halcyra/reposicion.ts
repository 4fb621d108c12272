/*
 * Lays out the report of a refill visit as a tour of general data, units with quantities, evidence
 * photos and closing, and declares the tables it keeps and uploads. The quantities page edits rows
 * that `storeUnits` in units.ts creates when the order's units become known, so it pairs stored
 * rows with units instead of asking what to refill. Evidence photos share one table and are told
 * apart by their `page` number, which the forms, the section marks and the check on leaving must
 * agree on.
 */
import { mdiAccount, mdiImageMultiple, mdiSignatureFreehand, mdiWaterPump } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { readRows } from '../../kit/data/rows';
import { joined } from '../../kit/data/text';
import { usualUpload } from '../../kit/data/upload';
import { atOnce, choice, entry, fields, fieldsOf, longText, number, save } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { fitting, group, page } from '../../kit/page/page';
import { section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { cierreHalcyra1 } from './closing';
import { familyOf, installed } from './equipment';
import { hasPhotos, items, lacksPhotos, leaving, single } from './evidence';
import { datosgeneralesHalcyra1, generalKnown } from './general';
import {
  datos_equipos_halcyra,
  datos_generales_halcyra,
  equipos_por_llegar,
  evidencias_halcyra,
  fotografias_reposicion_revision,
  fotos_halcyra,
  reposicion_halcyra,
} from './tables';
import { orderTour } from './units';

/**
 * Keys are column names of `reposicion_halcyra`; the pair holds the element id and the label of
 * the input.
 */
const refills = {
  nivelador: ['nivelador', 'Unidades para el nivelador de pH:'],
  kit_micro: ['kit', 'Kits de microorganismos:'],
  micro_activados: ['microorganismos', 'Microorganismos activados:'],
} as const;
const columns = Object.keys(refills) as (keyof typeof refills)[];

/** A quantity for each unit that is refilled, and the observations, which stand in the first row of all. */
const quantities = fitting(async ({ report }) => {
  // The headings below pair rows with units by position. This holds because `storeUnits` adds one
  // refill row for a unit whose model has a family and none for others, going through the units in
  // order. With units A (no family), B and C, row 0 belongs to B and row 1 to C.
  const rows = await readRows(reposicion_halcyra, report, ['id_reposicion', 'observaciones', ...columns]);
  const units = await readRows(datos_equipos_halcyra, report, ['modelo', 'marca']);
  // Must stay the same test as in `storeUnits`, or quantities would appear under the wrong unit.
  const refilled = units.filter(({ modelo }) => familyOf(modelo ?? ''));
  // The column that is not null tells which quantity a row asks for. An empty string counts as
  // set, so a unit listed without an amount still gets its input; a row with no quantity at all,
  // such as one holding just observations, gets none.
  const quantities = rows.flatMap((row) => {
    const column = columns.find((column) => row[column] !== null);
    return column ? [{ row, column }] : [];
  });
  const observations = { observaciones: longText('Observaciones:', 'observaciones') };
  const [first] = rows;
  return group(
    ...quantities.flatMap(({ row, column }, index) => {
      const [id, label] = refills[column];
      // Ids must differ on the page when two units share a family: the first quantity keeps the
      // bare id, later ones add their row's key. Two kits, the second with key 12, give `kit` and
      // `kit12`.
      const quantity = { [index ? `${id}${row.id_reposicion}` : id]: number(label, column) };
      return [
        heading(joined(refilled[index]?.modelo, refilled[index]?.marca)),
        atOnce(fieldsOf(reposicion_halcyra, row, quantity), { says: 'Cantidad guardada' }),
      ];
    }),
    atOnce(first ? fieldsOf(reposicion_halcyra, first, observations) : fields(reposicion_halcyra, observations)),
  );
});

const PHOTOLESS = 'Te hace falta tomar la fotografía';
const kinds = ['Antes de la revisión', 'Durante la revisión', 'Después de la revisión'];
const review = entry(fotografias_reposicion_revision, {
  tipo_fotografia: choice('Tipo de fotografía:', 'tipo_fotografia', kinds),
  comentario_fotografia: longText('Comentario:', 'comentario_fotografia'),
  imagenC1: photo('Foto de la revisión:', 'fotografia'),
});
export const fnGuardaFotografiaRevisionHalcyra = save(review, {
  requires: { imagenC1: PHOTOLESS },
  // A function, so the time is taken on saving and not when the module loads.
  sets: () => ({ fecha_fotografia: dateTime() }),
});

/**
 * The numbers 2 and 3 given to `single` must match `hasPhotos(2, 3)` in the tour, which marks this
 * section.
 */
export const formHalcyra1 = page(
  'Equipos y cantidades',
  installed,
  quantities,
  single(2, '', 'Foto antes de la reposición'),
  single(3, 2, 'Foto después de la reposición'),
  heading('Revisión'),
  review,
  button('Guardar foto', fnGuardaFotografiaRevisionHalcyra),
  list(fotografias_reposicion_revision, {
    id: 'body_evidencias',
    photo: 'fotografia',
    texts: { Tipo: 'tipo_fotografia', Comentario: 'comentario_fotografia', Fecha: 'fecha_fotografia' },
  }),
);

/**
 * Keys are `page` numbers in `evidencias_halcyra`. They must not overlap with 2 and 3 of the
 * quantities page or with `EXTRA`, as these photos lie in the same table.
 */
const shows = {
  8: 'Equipo al llegar',
  9: 'Panel de control',
  10: 'Contenedor vacío',
  11: 'Producto nuevo',
  12: 'Contenedor lleno',
  13: 'Conexión de mangueras',
  14: 'Bomba dosificadora',
  15: 'Punto de dosificación',
  16: 'Equipo al terminar',
};
/**
 * Outside `mandatory`, so extra photos count neither for the section's mark nor for the check on
 * leaving.
 */
const EXTRA = 17;
const extra = entry(evidencias_halcyra, {
  imagenC17: photo('Foto adicional:', 'foto'),
  comentario_17: longText('Observaciones de la foto adicional:', 'comentario'),
});
const guardarExtra = save(extra, {
  requires: {
    imagenC17: PHOTOLESS,
    comentario_17: 'Te hace falta colocar las observaciones',
  },
  sets: () => ({ page: EXTRA, fecha: dateTime() }),
});
/**
 * Object keys are strings, hence the conversion: 8 to 16, in ascending order. A photo added to
 * `shows` becomes mandatory with no further change.
 */
const mandatory = Object.keys(shows).map(Number);
export const checklist_reposicion_halcyra = {
  ...page(
    'Evidencias',
    items({
      shows,
      says: ['Se guardaron los datos correctamente', 'Se actualizarón los datos correctamente'],
    }),
    heading('Fotos adicionales'),
    extra,
    button('Guardar foto adicional', guardarExtra),
    list(evidencias_halcyra, {
      id: 'body_evidencias',
      where: { page: EXTRA },
      photo: 'foto',
      texts: { Descripción: 'comentario' },
    }),
  ),
  back: leaving(lacksPhotos(...mandatory)),
};

export const recorridoHalcyra1 = orderTour('Reposición', {
  img1: section('Datos generales', datosgeneralesHalcyra1, mdiAccount, generalKnown),
  img2: section('Equipos y cantidades', formHalcyra1, mdiWaterPump, hasPhotos(2, 3)),
  img3: section('Evidencias', checklist_reposicion_halcyra, mdiImageMultiple, hasPhotos(...mandatory)),
  img4: section('Cierre', cierreHalcyra1, mdiSignatureFreehand),
});

/**
 * `equipos_por_llegar` is left out of the upload: its row is a note on the phone that the units
 * are still awaited, removed once they are stored.
 */
const sent: ReportType['tables'] = [
  datos_generales_halcyra,
  datos_equipos_halcyra,
  reposicion_halcyra,
  evidencias_halcyra,
  fotos_halcyra,
  fotografias_reposicion_revision,
];
/**
 * `storeUnits` looks for `reposicion_halcyra` in `tables` before it adds refill rows; without it
 * there, the quantities page would have no units to ask about.
 */
export const reposicion: ReportType = {
  type: 'Reposicion',
  title: 'Reposición',
  sentAs: 'Reposición',
  namedBy: ['orden_servicio', 'local'],
  tables: [...sent, equipos_por_llegar],
  tour: recorridoHalcyra1,
  upload: usualUpload('halcyra', 'Reposicion', sent),
};
