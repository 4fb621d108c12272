/*
 * Defines the report on water quality equipment: one water analysis, a photographed review of the
 * machine room and a stock of chemicals. Readings are checked twice, by `within` against their
 * bounds as they are entered and by `lacks` when the section is saved. `visit` joins the three
 * sections into a tour with general data and closing, and `water` ties that tour to the tables and
 * to the parameters under which their rows are uploaded.
 */
import { mdiEngine, mdiFlask, mdiWaterCheck } from '@mdi/js';
import { masterAlone, records, storedRows } from '../../kit/data/upload';
import {
  entry,
  fields,
  type Input,
  longText,
  number,
  oneOfTexts,
  proposing,
  save,
  signedNumber,
  starting,
  text,
  worth,
} from '../../kit/entries/fields';
import { choiceOrOther } from '../../kit/inputs/or-other';
import { inPairs, photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type OpenPage, page } from '../../kit/page/page';
import { answered, exists, nextSection, section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { difference } from './difference';
import { isReading, reading } from './reading';
import {
  datos_generales_equipos_calidad_agua,
  reporte_analisis_agua,
  revision_cuarto_maquinas,
  stock_quimicos_reactivos,
} from './tables';
import { visit } from './visit';

/**
 * Text of blanks alone counts as empty, and so does an undefined value.
 */
const isFilled = (text = '') => text.trim() !== '';
/** Of several that lack something, the last one is named. */
const lacks =
  (names: Record<string, string>, holds = isFilled) =>
  ({ values }: OpenPage) => {
    const empty = Object.keys(names).filter((id) => !holds(values[id]));
    // Read before `reverse`, which turns the array round in place; afterwards the last element
    // would be the first one lacking.
    const last = empty.at(-1);
    // Gives false when nothing lacks. With `cya` and `sdt` empty it gives `['sdt', 'cya']` and a
    // message that names SDT.
    return last !== undefined && ([empty.reverse(), `El valor de ${names[last]} no es valido`] as const);
  };

/** A reading that can only lie within some bounds: another one was mistyped, and is asked for again. */
const within = <C extends string>(
  input: Input<C>,
  [low, high]: [number, number],
  name: string,
  bounds = `${low} - ${high}`,
): Input<C> => ({
  ...input,
  starts(page, value) {
    // This `starts` replaces the one that came with the spread, so the input's own has to be
    // called here. Without it, free chlorine would no longer update the chloramines.
    input.starts?.(page, value);
    // The bounds themselves are allowed: for 1 to 5, a 5 stays and 0.5 is cleared. The condition
    // is written as a negation so that a value worth NaN, which is neither below nor above, is
    // left alone.
    if (!(worth(value) < low || worth(value) > high)) return;
    // `enter` is given the column's name, which for the inputs wrapped in `analysis` is also their
    // id. Keep the two equal when wrapping another one.
    page.enter(input.column, '');
    say('error', `El valor permitido para el campo ${name} es de ${bounds}`, 'Valor capturado incorrecto');
  },
});

/** The chlorine that is bound is what is left of all of it without the free one. */
const bound = difference('cloraminas', 'Cloraminas', 'cloraminas', 'cloro_total', 'cloro_libre');
/**
 * Both inputs of the subtraction carry `bound.follows`, since either one changes the result: a
 * total of 3 with 1 free leaves 2.
 */
const chlorine = starting(bound.follows, {
  cloro_libre: reading(number('Cloro libre:', 'cloro_libre')),
  cloro_total: reading(number('Cloro total:', 'cloro_total')),
});
/**
 * Free chlorine passes its bounds as text, because the default made from the numbers would read "1
 * - 5". Total chlorine has no bounds, and the chloramines are a result. Saturation takes a signed
 * number, as its range goes below zero.
 */
export const analysis = fields(reporte_analisis_agua, {
  cloro_libre: within(chlorine.cloro_libre, [1, 5], 'Cloro libre', '1.0 - 5.0'),
  cloro_total: chlorine.cloro_total,
  cloraminas: bound.result,
  ph: within(reading(number('PH:', 'ph')), [6.5, 8.5], 'PH'),
  temperatura: number('Temperatura (°C):', 'temperatura'),
  alcalinidad_total: within(reading(number('Alcalinidad total:', 'alcalinidad_total')), [80, 120], 'Alcalinidad Total'),
  dureza_calcio: within(reading(number('Dureza de calcio:', 'dureza_calcio')), [200, 400], 'Dureza de Calcio'),
  cya: reading(number('CYA:', 'cya')),
  turbidez: number('Turbidez:', 'turbidez'),
  sdt: reading(number('SDT:', 'sdt')),
  apariencia: text('Apariencia:', 'apariencia'),
  saturacion: within(reading(signedNumber('Índice de saturación:', 'saturacion')), [-0.3, 0.3], 'Indice de saturacion'),
});
/**
 * Judged by `isReading` rather than by mere text. Temperature, turbidity, appearance and the
 * chloramines are not named here, so they do not hold up the saving.
 */
export const guardarAnalisisAgua = save(analysis, {
  refuses: lacks(
    {
      cloro_libre: 'Cloro Libre',
      cloro_total: 'Cloro Total',
      ph: 'PH',
      alcalinidad_total: 'Alcalinidad Total',
      dureza_calcio: 'Dureza de Calcio',
      cya: 'CYA',
      sdt: 'SDT',
      saturacion: 'Saturacion',
    },
    isReading,
  ),
  next: nextSection,
});
export const reporteAnalisisAgua = page('Análisis de agua', analysis, button('Guardar', guardarAnalisisAgua));

/**
 * "No" is proposed for `revision`, so a review counts as done only where someone says so.
 */
const review = proposing(
  inPairs(
    entry(revision_cuarto_maquinas, {
      concepto: text('Concepto:', 'concepto'),
      revision: oneOfTexts('¿Se revisó?', 'revision', ['Si', 'No']),
      observaciones: longText('Observaciones:', 'observaciones'),
      imagenC1: photo('Fotografía 1:', 'foto_uno'),
      imagenC2: photo('Fotografía 2:', 'foto_dos'),
      imagenC3: photo('Fotografía 3:', 'foto_tres'),
    }),
  ),
  async () => ({ revision: 'No' }),
);
/**
 * Only the three photos are required; the concept and the observations may stay empty.
 */
export const guardarDatosMaquinas = save(review, {
  requires: ['imagenC1', 'imagenC2', 'imagenC3'],
  missing: 'Las fotografias son obligatorias para continuar con el proceso.',
});
export const reporteRevisionMaquinas = page(
  'Revisión del cuarto de máquinas',
  review,
  button('Guardar', guardarDatosMaquinas),
  list(revision_cuarto_maquinas, {
    id: 'tabla_maquinas',
    photo: ['foto_uno', 'foto_dos', 'foto_tres'],
    texts: { Concepto: 'concepto', Revisado: 'revision', Observaciones: 'observaciones' },
  }),
);

/**
 * `numerico` is a text input despite its name, so an amount can carry its unit, as in "2 litros".
 */
const stock = entry(stock_quimicos_reactivos, {
  quimicos_reactivos: choiceOrOther(
    'Químico o reactivo:',
    'quimicos_reactivos',
    async () => ['Cloro', 'Ácido muriático', 'Alguicida', 'Clarificador', 'Floculante', 'Reactivo DPD', 'Rojo fenol'],
    'otro_stock',
  ),
  tipo_stock: oneOfTexts('Tipo de stock:', 'tipo_stock', ['Químico', 'Reactivo']),
  numerico: text('Cantidad:', 'numerico'),
  observaciones: longText('Observaciones:', 'observaciones'),
});
/**
 * Without a second argument `lacks` uses `isFilled`, so any text that is not blank will do. If the
 * amount and the observations are both empty, the message names the observations.
 */
export const guardarDatosStockQuimicos = save(stock, {
  refuses: lacks({
    quimicos_reactivos: 'Quimico / Reactivo',
    tipo_stock: 'Tipo Stock',
    numerico: 'Numerico',
    observaciones: 'Observaciones',
  }),
});
export const reporteStockQuimicos = page(
  'Stock de químicos y reactivos',
  stock,
  button('Guardar', guardarDatosStockQuimicos),
  list(stock_quimicos_reactivos, {
    id: 'tabla_stock',
    texts: {
      'Químico o reactivo': 'quimicos_reactivos',
      Tipo: 'tipo_stock',
      Cantidad: 'numerico',
      Observaciones: 'observaciones',
    },
  }),
);

/**
 * The analysis counts as done by its answers, the other two sections as soon as their table has a
 * row for the report.
 */
export const {
  recorrido: recorridoNautekEquiposAgua,
  datosGenerales: datosGeneralesNautekEquiposAgua,
  cierre: cierreNautekEquiposAgua,
  yaMeVoy: yaMeVoyNautekEquiposAgua,
} = visit(datos_generales_equipos_calidad_agua, 'Equipos de calidad de agua', [
  section('Análisis de agua', reporteAnalisisAgua, mdiWaterCheck, answered(analysis)),
  section('Cuarto de máquinas', reporteRevisionMaquinas, mdiEngine, exists(revision_cuarto_maquinas)),
  section('Stock de químicos', reporteStockQuimicos, mdiFlask, exists(stock_quimicos_reactivos)),
]);

/**
 * The keys `id_reporte` and `id_stock` are both sent as `id_dato`, with the other columns
 * unchanged: `{ id_stock: 4, numerico: '2' }` goes out as `{ id_dato: 4, numerico: '2' }`. A table
 * added to the report needs a place both in `tables` and among the parameters.
 */
export const water: ReportType = {
  type: 'equipos_calidad_agua',
  title: 'Equipos de calidad de agua',
  tables: [
    datos_generales_equipos_calidad_agua,
    reporte_analisis_agua,
    revision_cuarto_maquinas,
    stock_quimicos_reactivos,
  ],
  tour: recorridoNautekEquiposAgua,
  upload: {
    path: '/ZRT2/app/Nautek/guardarEquiposCalidadAgua.php',
    parameters: {
      datos_generales_equipos_calidad_agua: storedRows(datos_generales_equipos_calidad_agua),
      datos_reporte_analisis_agua: storedRows(reporte_analisis_agua),
      datos_revision_cuarto_maquinas: records(revision_cuarto_maquinas, ({ id_reporte: id_dato, ...row }) => ({
        id_dato,
        ...row,
      })),
      datos_stock_quimicos_reactivos: records(stock_quimicos_reactivos, ({ id_stock: id_dato, ...row }) => ({
        id_dato,
        ...row,
      })),
      datos_cedula_general: masterAlone,
    },
  },
};
