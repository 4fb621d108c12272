/*
 * Defines the machinery maintenance report: a page that records one machine after another, placed
 * between the general data and the closing which all monitoring reports share. The readings part
 * supplies the form, its save and the list, and monitoring builds everything else from the
 * definition.
 */
import { mdiWrench } from '@mdi/js';
import { recordsWithout } from '../../kit/data/upload';
import { code, day, longText, text } from '../../kit/entries/fields';
import { page } from '../../kit/page/page';
import { section } from '../../kit/report/tour';
import { monitoring } from './monitoring';
import { readings } from './readings';
import { datos_gral_mant_maquinaria, mmto_maquinaria } from './tables';

/**
 * The keys are element ids and the second argument is the column, so codigo_equipo is stored in
 * codigo. The list takes its labels from here without the final colon: 'Equipo:' becomes 'Equipo'.
 * With 'all' optional, no input is demanded on saving.
 */
const serviced = readings(mmto_maquinaria, {
  inputs: {
    codigo_equipo: code('Código:', 'codigo'),
    Nombre_equipo: text('Equipo:', 'nombre'),
    mmto: text('Mantenimiento programado:', 'mmto'),
    mmto_realizados: text('Mantenimiento realizado:', 'mmto_realizados'),
    fecha_servicio: day('Fecha del servicio:', 'fecha_servicio'),
    observaciones: longText('Observaciones:', 'observ'),
  },
  optional: 'all',
  id: 'proyectos_content',
});
export const fnGuardarMmtoHostaro = serviced.save;
export const monitoreoEquipo = page('Equipos', ...serviced.blocks);

/** The server takes the header alone: the machines stay on the phone. */
export const {
  general: datosGeneralesMantMaq,
  saveGeneral: guardarDatosMantMaqHostaro,
  closing: cierreMantMaq,
  saveClosing: guardarCierreMantMaqHostaro,
  exit: yaMeVoyMantMaqHostaro,
  finish: terminarCierreMantMaqHostaro,
  tour: recorridoMantMaquinaria,
  type: maquinaria,
} = monitoring({
  type: 'mantenimiento_maquinaria',
  title: 'Mantenimiento de Maquinaria',
  header: datos_gral_mant_maquinaria,
  readings: [mmto_maquinaria],
  sections: { img2: section('Equipos', monitoreoEquipo, mdiWrench) },
  script: 'guardar_mant_maquinaria',
  sends: { datos_generales_: recordsWithout(datos_gral_mant_maquinaria, 'id_cedula', 'zona', 'tienda') },
});
