/*
 * Takes the chemical readings of a visit, checks that each can be read as a number, and describes
 * their upload. Entering dissolved solids or turbidity recalculates the total, which is stored in
 * the same row as the readings. The save turns away the whole form while one reading has no number
 * in it. The readings are also used at the start of the service, which adds their row with empty
 * texts.
 */
import { mdiFlask } from '@mdi/js';
import { masterAlone, storedRows } from '../../kit/data/upload';
import { fields, number, save, starting } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { answered, nextSection, section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { difference } from './difference';
import { isReading, reading } from './reading';
import { datos_generales_parametricos_quimicos, reporte_parametricos_quimicos } from './tables';
import { visit } from './visit';

/**
 * The first argument has to equal the key that total.result has in readings, since the follow-up
 * enters the result under that id. Solids of "350 ppm" and turbidity of "1.5" give "348.50"; with
 * either one missing the total is empty.
 */
const total = difference('calculoTotal', 'Cálculo total', 'calculo_total', 'solidosDisueltos', 'turbidez');
export const readings = fields(reporte_parametricos_quimicos, {
  ph: reading(number('PH:', 'ph')),
  concentracionCloro: reading(number('Concentración de cloro libre:', 'concentracion_cloro_libre')),
  calidadAgua: reading(number('Calidad del agua:', 'calidad_agua')),
  alcalinidad: reading(number('Alcalinidad:', 'alcalinidad')),
  durezaAgua: reading(number('Dureza del agua:', 'dureza_agua')),
  ...starting(total.follows, {
    solidosDisueltos: reading(number('Sólidos disueltos totales:', 'solidos_disueltos_totales')),
    turbidez: reading(number('Turbidez:', 'turbidez')),
  }),
  calculoTotal: total.result,
});

/**
 * These keys are the input ids that the save checks, and their order decides which field the
 * message names. A reading added to the form without an entry here would be stored unchecked;
 * calculoTotal is left out because it is derived.
 */
const names: Record<string, string> = {
  ph: 'PH',
  concentracionCloro: 'Concentracion de cloro',
  calidadAgua: 'Calidad del agua',
  alcalinidad: 'Alcalinidad',
  durezaAgua: 'Dureza del agua',
  solidosDisueltos: 'Sólido disueltos totales',
  turbidez: 'Turbidez',
};
export const guardarDatosReporteParametricosQuimicos = save(readings, {
  refuses({ values }) {
    // An empty field counts as wrong too, as no number can be read from it. With ph "7.2",
    // alcalinidad "x" and turbidez empty, and the others filled in, wrong is ['alcalinidad',
    // 'turbidez'].
    const wrong = Object.keys(names).filter((id) => !isReading(values[id]));
    // Gives false when nothing is wrong, which lets the save go on. Otherwise all the wrong ids
    // are returned, but the message names just the first, here "Alcalinidad".
    return wrong[0] !== undefined && [wrong, `El valor del campo ${names[wrong[0]]} no es valido.`];
  },
  next: nextSection,
});
export const reporteNautekParametricosQuimicos = page(
  'Parámetros químicos',
  readings,
  button('Guardar', guardarDatosReporteParametricosQuimicos),
);

export const {
  recorrido: recorridoNautekParametricosQuimicos,
  datosGenerales: datosGeneralesNautekParametricosQuimicos,
  cierre: cierreNautekParametricosQuimicos,
  yaMeVoy: yaMeVoyNautekParametricosQuimicos,
} = visit(datos_generales_parametricos_quimicos, 'Parámetros químicos', [
  section('Parámetros químicos', reporteNautekParametricosQuimicos, mdiFlask, answered(readings)),
]);

export const chemicals: ReportType = {
  type: 'parametricos_quimicos',
  title: 'Parámetros químicos',
  tables: [datos_generales_parametricos_quimicos, reporte_parametricos_quimicos],
  tour: recorridoNautekParametricosQuimicos,
  upload: {
    path: '/ZRT2/app/Nautek/guardarParametricosQuimicos.php',
    parameters: {
      datos_reporte_parametricos_quimicos: storedRows(reporte_parametricos_quimicos),
      datos_generales_parametricos_Quimicos: storedRows(datos_generales_parametricos_quimicos),
      datos_cedula_general: masterAlone,
    },
  },
};
