/*
 * Prepares a delivery route in two steps, the evidence of the load and the departure, and
 * describes the report that carries both to the server. Each step saves into the same datos_lm
 * row, first through `load` and then through `departure`, so the second adds to what the first
 * left. The tour leads from one page to the other, and `ruta` joins it to its tables and its
 * upload. Renaming a column therefore touches the entries, the tour's check and the upload's row
 * alike.
 */
import { mdiThermometerCheck, mdiTruckFast } from '@mdi/js';
import { masterByPhone, records, recordsWithout } from '../../kit/data/upload';
import { fields, inputs, missingNames, number, oneOrNone, save, signedNumber, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { button, heading, lines } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { close } from '../../kit/report/closing';
import { filled, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { datos_lm, evidencias_carga } from './tables';

const load = fields(datos_lm, {
  temperatura_caja: signedNumber('Temperatura de la caja', 'temperatura_caja'),
  imagenC1: photo('Foto de la temperatura caja:', 'foto_temperatura'),
  cuantasFacturas: number('¿Cuantas facturas llevas?', 'cuantas_facturas'),
  cuantosKilos: number('¿Cuantos kilos llevas?', 'cuantos_kilos'),
  cuantosClientes: number('¿Cuantos clientes visitaras?', 'cuantos_clientes'),
  numeroVuelta: number('¿Número de vuelta?', 'numero_vuelta'),
});
/** What is missing, where a question would be a strange name for it. */
const names: Record<string, string> = {
  '¿Cuantas facturas llevas?': 'Facturas',
  '¿Cuantos kilos llevas?': 'Kilos',
  '¿Cuantos clientes visitaras?': 'Clientes',
  '¿Número de vuelta?': 'Numero vuelta',
};
/**
 * Nothing may be left empty here, the photo included. Labels found in `names` are shortened for
 * the message and the others stay as they are: "¿Cuantos kilos llevas?" is told as "Kilos",
 * "Temperatura de la caja" in full.
 */
export const fnGuardarEvidenciaCargaLM = save(load, {
  requires: 'all',
  missing: (labels) => missingNames(labels.map((label) => names[label] ?? label)),
  next: nextSection,
});
export const formLM7 = page('Evidencia de Carga', load, button('Guardar Datos', fnGuardarEvidenciaCargaLM));

/**
 * A plain object because it is used twice: `close` binds it to datos_lm, while the page shows its
 * inputs between the reminder and the closing position.
 */
const departure = {
  cumple: oneOrNone('Medidas de higiene:', 'confirmacion_medidas', {
    cumple_requisitos: ['Confirmo cumplir las medidas', 1],
  }),
  nombre_completo: text('Nombre completo', 'nombre_completo', 'Nombre completo'),
  imagenC: photo('Foto:', 'foto_salida'),
};
/**
 * The keys are the names of the entries, not of the columns: `imagenC` stands for foto_salida.
 */
export const guardarCargaRutaLM = close([fields(datos_lm, departure)], {
  requires: {
    imagenC: 'La fotografia es obligatoria',
    cumple: 'Debes palomear la opción que estas cumpliendo con las medidas para poder continuar',
    nombre_completo: 'Debes escribir tu nombre completo para poder terminar',
  },
});
export const formLM8 = page(
  'Inicio de ruta',
  heading('Recordatorio'),
  lines(
    'Bata blanca de tela.',
    'Mandil azul de tela.',
    'Cofia colocada en la cabeza.',
    'Cubre boca tapando nariz y boca',
    'Zapatos boleados o tenis limpios.',
  ),
  inputs(departure),
  closingPosition,
  button('Enviar ruta', guardarCargaRutaLM),
);

export const recorridoLM4 = page(
  'Recorrido de Ruta Entrega',
  tour({
    img1: section(
      'Evidencia de Carga',
      formLM7,
      mdiThermometerCheck,
      filled(datos_lm, 'temperatura_caja', 'foto_temperatura'),
    ),
    img2: section('Arranque de ruta', formLM8, mdiTruckFast),
  }),
);

export const ruta: ReportType = {
  type: 'Ruta',
  title: 'PREPARACIÓN DE RUTA',
  list: 'ruta',
  tables: [datos_lm, evidencias_carga],
  tour: recorridoLM4,
  upload: {
    path: '/ZRT2/app/lomarda/guardarRuta.php',
    parameters: {
      datosCedulaGeneral: masterByPhone,
      datos_lm: records(
        datos_lm,
        ({ id_cedula, foto_temperatura, foto_caja_cargada, nombre_completo, ...row }, Valor) => {
          // The row is rebuilt so that the four counts go last and foto_temperatura leaves as
          // foto_temp_caja. A column that is not named here passes through in `first`.
          const { cuantas_facturas, cuantos_kilos, cuantos_clientes, numero_vuelta, ...first } = row;
          const carried = { cuantas_facturas, cuantos_kilos, cuantos_clientes, numero_vuelta };
          const photos = { foto_temp_caja: foto_temperatura, foto_caja_cargada };
          return { Valor, ...first, ...photos, nombre_completo, id_cedula, ...carried };
        },
      ),
      evidencias_carga: recordsWithout(evidencias_carga, 'id_entrega', 'vuelta', 'fecha'),
    },
  },
};
