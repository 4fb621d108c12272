/*
 * Builds the vehicle treatment report: a page that takes readings one vehicle at a time, and the
 * general data, closing and tour that surround it. The readings come first, because their blocks
 * make the page, and that page and their `done` state then go into the report's `img2` section.
 * Apart from the finding, the answers are wrapped to stay for the next vehicle. Sending goes table
 * by table, with the header reshaped on the way.
 */
import { mdiTruck } from '@mdi/js';
import { records } from '../../kit/data/upload';
import { code, longText, oneOfTexts, proposing, staying } from '../../kit/entries/fields';
import { choiceOrOther, choiceStaying } from '../../kit/inputs/or-other';
import { page } from '../../kit/page/page';
import { section } from '../../kit/report/tour';
import { pesticides } from './materials';
import { monitoring } from './monitoring';
import { readings, sent } from './readings';
import { datos_gral_trat_transportes, tratamiento_transportes_hsx } from './tables';

/**
 * Four questions share these two words, so a change here changes the answers of all four.
 */
const yesOrNo = ['Sí', 'No'];

/**
 * This code is both the first choice, ahead of the fetched pesticides, and the value that `begins`
 * proposes, so the two must agree. If `pesticides()` fails, the catch yields '' and '' is proposed
 * instead; a list that arrives, even an empty one, is truthy and gives 'N'.
 */
const NONE = 'N';

/** The next vehicle is often like the last one. */
const vehicles = readings(tratamiento_transportes_hsx, {
  inputs: {
    no_matricula: staying(code('Matrícula:', 'numero_matricula')),
    cod_material: staying(
      choiceOrOther(
        'Material aplicado:',
        'codigo_material',
        async () => [[NONE, 'N Ninguno'], ...(await pesticides())],
        'otro_mat',
        '---Selecciona un Material---',
      ),
    ),
    tratado: staying(oneOfTexts('¿Se trató?', 'tratado', yesOrNo)),
    tratamiento: staying(longText('Tratamiento:', 'tratamiento')),
    residuo: staying(oneOfTexts('¿Tiene residuos orgánicos?', 'residuos_org', yesOrNo)),
    estructural: staying(oneOfTexts('¿Tiene daño estructural?', 'da_estructural', yesOrNo)),
    limpieza: staying(oneOfTexts('¿Cumple con la limpieza?', 'cumple_limpieza', yesOrNo)),
    hallazgo: choiceStaying(
      'Hallazgo:',
      'hallazgo',
      async () => ['Sin hallazgo', 'Cucarachas', 'Hormigas', 'Moscas', 'Roedores', 'Gorgojos'],
      'otros_hallazgos',
    ),
  },
  optional: ['tratamiento'],
  id: 'reporte_transportes',
  // Nothing stands where the worker types as long as the list is still to come.
  begins: (form) => proposing(form, async () => ({ cod_material: (await pesticides().catch(() => '')) && NONE })),
});
export const guardaReporteTransportesHsx = vehicles.save;
export const reporteTratamientoTransportes = page('Transportes', ...vehicles.blocks);

/**
 * The header is renamed as it is sent: `no_tienda` goes out as `numero_tienda` and `no_cliente` as
 * `numero_cliente`, while `id_cedula` is taken out of the row and left behind. Other columns pass
 * through `...row` under their own names.
 */
export const {
  general: datosGeneralesTransportesHsx,
  saveGeneral: guardarDatosTransportesHsx,
  closing: cierreTransportesHsx,
  saveClosing: guardarCierreTransportesHsx,
  exit: yaMeVoyTransportesHsx,
  finish: terminarCierreTransportesHsx,
  tour: recorridoTransportesHsx,
  type: transportes,
} = monitoring({
  type: 'tratamiento_transportes',
  title: 'Tratamiento a Transportes',
  header: datos_gral_trat_transportes,
  readings: [tratamiento_transportes_hsx],
  deletionErrors: { tratamiento_transportes_hsx: 'Error al eliminar datos transportes' },
  sections: { img2: section('Transportes', reporteTratamientoTransportes, mdiTruck, vehicles.done) },
  script: 'guardar_transportes_hsx',
  sends: {
    datos_generales_trat_transportes: records(
      datos_gral_trat_transportes,
      ({ id_cedula, nombre_cliente, no_tienda: numero_tienda, no_cliente: numero_cliente, ...row }, Valor) => ({
        Valor,
        nombre_cliente,
        numero_tienda,
        numero_cliente,
        ...row,
      }),
    ),
    tratamiento_transportes_hsx: sent(tratamiento_transportes_hsx),
  },
});
