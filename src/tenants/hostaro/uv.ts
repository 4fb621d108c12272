/*
 * Builds the report on UV lamps, with one reading per lamp and up to five kinds of insect in each.
 * The number of kinds chosen steers how many pairs of kind and quantity the form shows, and the
 * list later joins each pair into one text. The finished page and its `done` state go into the
 * tour that `monitoring` makes, which also sends the header and the readings.
 */
import { mdiLightbulbFluorescentTube } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import type { Row } from '../../kit/data/table';
import { choice, type Inputs, number, oneOfTexts, staying, text, when } from '../../kit/entries/fields';
import { page } from '../../kit/page/page';
import { section } from '../../kit/report/tour';
import { monitoring } from './monitoring';
import { kind, lent, readings, sent, steering } from './readings';
import { datos_gral_uv, monitoreo_uv } from './tables';

const insects = ['Mosca', 'Mosquito', 'Palomilla', 'Abeja', 'Avispa', 'Escarabajo'];

/**
 * The literal numbers let the compiler match names such as `tipo_insecto3` to the table's columns.
 * A sixth kind needs its columns, a wider `Place`, a choice '6', and one more call each of
 * `insect` and `counted`.
 */
type Place = 1 | 2 | 3 | 4 | 5;

/** One of the kinds of insect in a trap, of up to five. */
const insect = (place: Place): Inputs<typeof monitoreo_uv> =>
  when(({ hallazgos_enc }) => Number(hallazgos_enc) >= place, {
    [`tipo_insecto${place}`]: kind(`Insecto ${place}:`, `tipo_insecto${place}`, insects),
    [`no_insectos${place}`]: number(`Cantidad del insecto ${place}:`, `no_insectos${place}`),
  });

/** Its kind and number in one. */
const counted = (place: Place) => ({
  // 'Mosca' with a quantity of 3 reads 'Mosca: 3'. An empty kind is returned as it is, so an
  // unused place shows no stray colon.
  [`tipo_insecto${place}`]: (kind: string, row: Partial<Row<typeof monitoreo_uv>>) =>
    kind && `${kind}: ${row[`no_insectos${place}`]}`,
  // The quantity already stands beside its kind, so its own column is left blank rather than shown
  // twice.
  [`no_insectos${place}`]: () => '',
});

/** The lamps of one site are alike. */
const lamps = readings(monitoreo_uv, {
  inputs: {
    nombre_area: text('Área:', 'nombre_area'),
    limpieza: staying(oneOfTexts('Limpieza:', 'limpieza', ['Limpio', 'Sucio'])),
    trampa: staying(oneOfTexts('Trampa:', 'trampa', ['En buen estado', 'Se cambió'])),
    bulbos: staying(number('Número de bulbos:', 'bulbos')),
    estado_bulbo: staying(oneOfTexts('Estado de los bulbos:', 'estado_bulbo', ['Funcionan', 'Fundidos'])),
    hallazgos_enc: steering(
      choice('¿Cuántos tipos de insecto encontraste?', undefined, ['1', '2', '3', '4', '5'], 'Ninguno'),
    ),
    ...insect(1),
    ...insect(2),
    ...insect(3),
    ...insect(4),
    ...insect(5),
    ...lent,
  },
  optional: Object.keys(lent),
  id: 'lecturas',
  words: { ...counted(1), ...counted(2), ...counted(3), ...counted(4), ...counted(5) },
  // A function, so that the time is taken when it is called and not once when the module loads.
  sets: () => ({ fecha_envio: dateTime() }),
});
export const monitoreoUV = page('Dispositivos UV', ...lamps.blocks);

export const {
  general: datosGeneralesUV,
  saveGeneral: fnGuardarDatosUVHostaro,
  closing: cierreUV,
  saveClosing: fnGuardarCierreUVHostaro,
  exit: yaMeVoyUVHostaro,
  finish: fnTerminarCierreUVHostaro,
  tour: menuDispositivosUV,
  type: dispositivosUV,
} = monitoring({
  type: 'monitoreo_dispositivo_uv',
  title: 'Monitoreo de Dispositivos UV',
  list: 'monitoreo_uv',
  header: datos_gral_uv,
  readings: [monitoreo_uv],
  deletionErrors: { monitoreo_uv: 'Error al eliminar datos de monitoreo' },
  sections: { img2: section('Dispositivos UV', monitoreoUV, mdiLightbulbFluorescentTube, lamps.done) },
  script: 'guardar_dispositivos_uv',
  sends: { datos_generales_uv: sent(datos_gral_uv), datos_monitoreo_uv: sent(monitoreo_uv) },
});
