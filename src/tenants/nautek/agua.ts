import { mdiEngine, mdiFlask, mdiWaterCheck } from '@mdi/js';
import { sheet } from '../../kit/answers';
import { button } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { add, entry, fields, type Input, longText, number, oneOfTexts, save, text, trimmed } from '../../kit/fields';
import { list } from '../../kit/list';
import { choiceOrOther } from '../../kit/or-other';
import { type AnyBlock, type OpenPage, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import type { ReportType } from '../../kit/report';
import { asTheyAre } from '../../kit/text';
import { answered, exists, section } from '../../kit/tour';
import { masterAlone, records, storedRows } from '../../kit/upload';
import {
  datos_generales_equipos_calidad_agua,
  reporte_analisis_agua,
  revision_cuarto_maquinas,
  stock_quimicos_reactivos,
} from './tables';
import { visit } from './visit';

const REMOVED = 'El registro se elimino satisfactoriamente';
const invalid = (name: string) => `El valor de ${name} no es valido`;

/** A reading that can only lie within some bounds: another one was mistyped, and is asked for again. */
const within = <C extends string>(
  input: Input<C>,
  [low, high]: [number, number],
  name: string,
  bounds = `${low} - ${high}`,
): Input<C> => ({
  ...input,
  draw(id, page) {
    const enter: OpenPage['enter'] = (id, value) => {
      const mistyped = value !== '' && (Number(value) < low || Number(value) > high);
      page.enter(id, mistyped ? '' : value);
      if (mistyped)
        say('error', `El valor permitido para el campo ${name} es de ${bounds}`, 'Valor capturado incorrecto');
    };
    return input.draw(id, { ...page, enter });
  },
});

const analysis = fields(reporte_analisis_agua, {
  cloro_libre: within(number('Cloro libre:', 'cloro_libre'), [1, 5], 'Cloro libre', '1.0 - 5.0'),
  cloro_total: number('Cloro total:', 'cloro_total'),
  ph: within(number('PH:', 'ph'), [6.5, 8.5], 'PH'),
  temperatura: number('Temperatura (°C):', 'temperatura'),
  alcalinidad_total: within(number('Alcalinidad total:', 'alcalinidad_total'), [80, 120], 'Alcalinidad Total'),
  dureza_calcio: within(number('Dureza de calcio:', 'dureza_calcio'), [200, 400], 'Dureza de Calcio'),
  cya: number('CYA:', 'cya'),
  turbidez: number('Turbidez:', 'turbidez'),
  sdt: number('SDT:', 'sdt'),
  apariencia: text('Apariencia:', 'apariencia'),
  saturacion: within(number('Índice de saturación:', 'saturacion'), [-0.3, 0.3], 'Indice de saturacion'),
});
/** The chlorine that is bound: what is left of all of it without the free one. */
const cloraminas = ({ values: { cloro_libre, cloro_total } }: OpenPage) =>
  cloro_libre && cloro_total ? String(Number((Number(cloro_total) - Number(cloro_libre)).toFixed(2))) : '';
const bound: AnyBlock = { draw: (page) => sheet([['Cloraminas', cloraminas(page) || '—', 'cloraminas']]) };

export const guardarAnalisisAgua = save(analysis, {
  requires: {
    cloro_libre: invalid('Cloro Libre'),
    cloro_total: invalid('Cloro Total'),
    ph: invalid('PH'),
    alcalinidad_total: invalid('Alcalinidad Total'),
    dureza_calcio: invalid('Dureza de Calcio'),
    cya: invalid('CYA'),
    sdt: invalid('SDT'),
    saturacion: invalid('Saturacion'),
  },
  sets: (page) => ({ cloraminas: cloraminas(page) }),
});
export const reporteAnalisisAgua = page('Análisis de agua', analysis, bound, button('Guardar', guardarAnalisisAgua));

const review = trimmed(
  entry(revision_cuarto_maquinas, {
    concepto: text('Concepto:', 'concepto'),
    revision: { ...oneOfTexts('¿Está en buen estado?', 'revision', ['Si', 'No']), empty: 'No' },
    observaciones: longText('Observaciones:', 'observaciones'),
    imagenC1: photo('Fotografía 1:', 'foto_uno'),
    imagenC2: photo('Fotografía 2:', 'foto_dos'),
    imagenC3: photo('Fotografía 3:', 'foto_tres'),
  }),
);
export const guardarDatosMaquinas = add(review, {
  requires: ['imagenC1', 'imagenC2', 'imagenC3'],
  missing: 'Las fotografias son obligatorias para continuar con el proceso.',
});
export const reporteRevisionMaquinas = page(
  'Revisión del cuarto de máquinas',
  review,
  button('Guardar', guardarDatosMaquinas),
  list(revision_cuarto_maquinas, {
    id: 'tabla_maquinas',
    removed: REMOVED,
    photo: ['foto_uno', 'foto_dos', 'foto_tres'],
    texts: { Concepto: 'concepto', 'En buen estado': 'revision', Observaciones: 'observaciones' },
  }),
);

const stock = trimmed(
  entry(stock_quimicos_reactivos, {
    quimicos_reactivos: choiceOrOther(
      'Químico o reactivo:',
      'quimicos_reactivos',
      async () =>
        asTheyAre('Cloro', 'Ácido muriático', 'Alguicida', 'Clarificador', 'Floculante', 'Reactivo DPD', 'Rojo fenol'),
      'otro_stock',
    ),
    tipo_stock: oneOfTexts('Tipo de stock:', 'tipo_stock', ['Químico', 'Reactivo']),
    numerico: number('Cantidad:', 'numerico'),
    observaciones: longText('Observaciones:', 'observaciones'),
  }),
);
export const guardarDatosStockQuimicos = add(stock, {
  requires: {
    quimicos_reactivos: invalid('Quimico / Reactivo'),
    tipo_stock: invalid('Tipo Stock'),
    numerico: invalid('Numerico'),
    observaciones: invalid('Observaciones'),
  },
});
export const reporteStockQuimicos = page(
  'Stock de químicos y reactivos',
  stock,
  button('Guardar', guardarDatosStockQuimicos),
  list(stock_quimicos_reactivos, {
    id: 'tabla_stock',
    removed: REMOVED,
    texts: {
      'Químico o reactivo': 'quimicos_reactivos',
      Tipo: 'tipo_stock',
      Cantidad: 'numerico',
      Observaciones: 'observaciones',
    },
  }),
);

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
