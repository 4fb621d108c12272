import { mdiFlask } from '@mdi/js';
import { sheet } from '../../kit/answers';
import { button } from '../../kit/button';
import { fields, number, save } from '../../kit/fields';
import { type AnyBlock, type OpenPage, page } from '../../kit/page';
import type { ReportType } from '../../kit/report';
import { answered, section } from '../../kit/tour';
import { masterAlone, storedRows } from '../../kit/upload';
import { datos_generales_parametricos_quimicos, reporte_parametricos_quimicos } from './tables';
import { visit } from './visit';

const readings = fields(reporte_parametricos_quimicos, {
  ph: number('PH:', 'ph'),
  concentracionCloro: number('Concentración de cloro libre:', 'concentracion_cloro_libre'),
  calidadAgua: number('Calidad del agua:', 'calidad_agua'),
  alcalinidad: number('Alcalinidad:', 'alcalinidad'),
  durezaAgua: number('Dureza del agua:', 'dureza_agua'),
  solidosDisueltos: number('Sólidos disueltos totales:', 'solidos_disueltos_totales'),
  turbidez: number('Turbidez:', 'turbidez'),
});
const total = ({ values: { solidosDisueltos, turbidez } }: OpenPage) =>
  solidosDisueltos && turbidez ? (Number(solidosDisueltos) - Number(turbidez)).toFixed(2) : '';
const shownTotal: AnyBlock = { draw: (page) => sheet([['Cálculo total', total(page) || '—', 'calculoTotal']]) };

const invalid = (name: string) => `El valor del campo ${name} no es valido.`;
export const guardarDatosReporteParametricosQuimicos = save(readings, {
  requires: {
    ph: invalid('PH'),
    concentracionCloro: invalid('Concentracion de cloro'),
    calidadAgua: invalid('Calidad del agua'),
    alcalinidad: invalid('Alcalinidad'),
    durezaAgua: invalid('Dureza del agua'),
    solidosDisueltos: invalid('Sólido disueltos totales'),
    turbidez: invalid('Turbidez'),
  },
  sets: (page) => ({ calculo_total: total(page) }),
});
export const reporteNautekParametricosQuimicos = page(
  'Parámetros químicos',
  readings,
  shownTotal,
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
