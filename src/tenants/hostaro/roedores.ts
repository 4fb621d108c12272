/*
 * Defines the report on rodents and other pests. Devices and findings are two independent
 * readings, each with its own table, page and list, and both become sections of the shared
 * monitoring frame. In either form an earlier answer decides which further questions appear: the
 * kind of device governs the bait, and what was found governs the questions on each pest. On
 * upload both tables go beside the header.
 */
import { mdiRodent, mdiTools } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { choice, code, likeLast, number, severalFrom, text, when } from '../../kit/entries/fields';
import { choiceOrOther } from '../../kit/inputs/or-other';
import { page } from '../../kit/page/page';
import { section } from '../../kit/report/tour';
import { baits } from './materials';
import { monitoring } from './monitoring';
import { kind, lent, readings, sent, steering } from './readings';
import { datos_gral_monroedor, monitoreo_roedor, tipo_dispositivo } from './tables';

/** A glue board holds no bait. */
const GLUE = 'Goma';
/**
 * Just the glue board hides material and lot. While no device is chosen the value is not 'Goma'
 * either, so both inputs show from the start.
 */
const baited = ({ tipo_dispositivo }: Record<string, string>) => tipo_dispositivo !== GLUE;

/**
 * Nothing is demanded here, so a device can be saved with its type left open; kind then stores an
 * empty text for it. GLUE serves both as the option and in the condition, which keeps the two
 * equal.
 */
const devices = readings(tipo_dispositivo, {
  inputs: likeLast({
    tipo_dispositivo: kind('Tipo de dispositivo:', 'tipo_dispositivo', [
      'Cebadero',
      GLUE,
      'Trampa mecánica',
      'Trampa de captura viva',
    ]),
    no_cordon: code('Número de cordón:', 'no_cordon'),
    ...when(baited, {
      cod_material: choiceOrOther('Material:', 'cod_material', baits, 'otro_material', '---Selecciona un material---'),
      lote: code('Lote:', 'lote'),
    }),
  }),
  optional: 'all',
  id: 'dispositivos',
  says: 'Se guardo correctamente tipo',
});
export const fnGuardarTipoDispoMonRoedorHostaro = devices.save;
export const tipoDispositivoMonRoedor = page('Dispositivos', ...devices.blocks);

/**
 * These texts are compared exactly in the conditions below, so a renamed option needs the same
 * change in its call of found, or its questions stay hidden.
 */
const plagues = ['Roedor', 'Insecto', 'Molusco'];
/**
 * Several answers arrive as one text joined by commas. 'Roedor,Molusco' splits into two entries,
 * so the rodent and mollusc questions show and the insect ones do not. An empty or missing answer
 * splits into a single empty text and matches no plague.
 */
const found =
  (plague: string) =>
  ({ tipo_plaga = '' }: Record<string, string>) =>
    tipo_plaga.split(',').includes(plague);

/**
 * The first question steers the others and is read-only for storage: it is neither required nor
 * listed, and no column of the table holds it. The replaced material and the lent equipment may
 * stay empty; the quantity lent is asked once something is entered as lent.
 */
const findings = readings(monitoreo_roedor, {
  inputs: {
    tipo_plaga: steering(severalFrom('¿Qué encontraste?', undefined, async () => plagues)),
    ...when(found('Roedor'), {
      tipo_roedor: kind('Tipo de roedor:', 'tipo_roedor', ['Rata gris', 'Rata negra', 'Ratón doméstico']),
      no_roedores: number('Número de roedores:', 'no_roedores'),
    }),
    ...when(found('Insecto'), {
      tipo_insecto: kind('Tipo de insecto:', 'tipo_insecto', [
        'Cucaracha',
        'Hormiga',
        'Araña',
        'Alacrán',
        'Grillo',
        'Cochinilla',
      ]),
      no_insectos: number('Número de insectos:', 'no_insectos'),
    }),
    ...when(found('Molusco'), {
      tipo_molusco: kind('Tipo de molusco:', 'tipo_molusco', ['Caracol', 'Babosa']),
      no_moluscos: number('Número de moluscos:', 'no_moluscos'),
    }),
    equipo: choice('Equipo:', 'equipo', ['Cebadero', 'Trampa de goma', 'Trampa mecánica']),
    no_equipo: code('Número de equipo:', 'no_equipo'),
    material: text('Material repuesto:', 'material'),
    ...lent,
  },
  optional: ['material', ...Object.keys(lent)],
  id: 'hallazgos',
  // Given as a function so that each call takes the current time; a plain object would keep the
  // time at which the module was loaded.
  sets: () => ({ fecha_envio: dateTime() }),
});
export const hallazgoMonRoedor = page('Hallazgos', ...findings.blocks);

/**
 * The keys of deletionErrors are table names, while those of sends are parameter names. For
 * tipo_dispositivo the two happen to be equal, for the findings they are not.
 */
export const {
  general: datosGeneralesMonRoedor,
  saveGeneral: fnGuardarDatosMonRoedorHostaro,
  closing: cierreMonRoedor,
  saveClosing: fnGuardarCierreMonRoedorHostaro,
  exit: yaMeVoyMonRoedorHostaro,
  finish: fnTerminarCierreMonRoedorHostaro,
  tour: recorridoMonRoedor,
  type: roedores,
} = monitoring({
  type: 'monitoreo_roedor',
  title: 'Monitoreo de Roedores y Otras Plagas',
  header: datos_gral_monroedor,
  readings: [monitoreo_roedor, tipo_dispositivo],
  deletionErrors: {
    monitoreo_roedor: 'Error al eliminar datos de monitoreo',
    tipo_dispositivo: 'Error al eliminar datos de tipo_dispositivo',
  },
  sections: {
    img2: section('Dispositivos', tipoDispositivoMonRoedor, mdiTools, devices.done),
    img3: section('Hallazgos', hallazgoMonRoedor, mdiRodent, findings.done),
  },
  script: 'guardar_dispositivos_monroedor',
  sends: {
    datos_generales_monroedor: sent(datos_gral_monroedor),
    datos_monitoreo_roedor: sent(monitoreo_roedor),
    tipo_dispositivo: sent(tipo_dispositivo),
  },
});
