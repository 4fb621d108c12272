/*
 * Records the hours worked on a promoter's visit and makes the attendance report out of them. The
 * day, the working hours and the lunch break are drawn as separate groups, but one save writes
 * them to the same table. Their page becomes the middle section of the tour that report builds,
 * between the general data and the closing.
 */
import { mdiClockOutline } from '@mdi/js';
import { usualUpload } from '../../kit/data/upload';
import { day, fields, hour, missingNames, proposing, save } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { beside, page } from '../../kit/page/page';
import { complete, section } from '../../kit/report/tour';
import { arrivalDay, report } from './report';
import { asistencia as hours, visitaDemost } from './tables';

/**
 * The proposed day comes from the report's fecha_entrada, not from the moment at which the page is
 * opened.
 */
const date = proposing(fields(hours, { fecha: day('Fecha:', 'fecha') }), arrivalDay);
const worked = fields(hours, { hentrada: hour('Entrada:', 'hentrada'), hsalida: hour('Salida:', 'hsalida') });
const lunch = fields(hours, {
  hcomidaStart: hour('Inicio de comida:', 'hcomidaStart'),
  hcomidaEnd: hour('Fin de comida:', 'hcomidaEnd'),
});
/**
 * Joins the three groups into one set, which serves both the save and the section's test of
 * completeness. An input added to a group is therefore covered by both.
 */
const attendance = fields(hours, { ...date.inputs, ...worked.inputs, ...lunch.inputs });
export const fnGuardarDatosAsistencia = save(attendance, {
  requires: ['fecha', 'hentrada', 'hsalida'],
  missing: missingNames,
  // Not every day has a lunch break.
  refuses({ values: { hcomidaStart, hcomidaEnd } }) {
    // Both empty or both filled is accepted. A start of 14:00 with no end gives true against false
    // and goes on to the refusal.
    if (Boolean(hcomidaStart) === Boolean(hcomidaEnd)) return false;
    // Names the empty one of the two, so the message stands where the time is missing.
    return [hcomidaStart ? 'hcomidaEnd' : 'hcomidaStart', 'Completa el horario de comida'];
  },
});
export const asistenciademost = page(
  'Asistencia',
  date,
  beside(worked),
  beside(lunch),
  button('Guardar', fnGuardarDatosAsistencia),
);

/**
 * The table is imported as hours because asistencia is the name under which the report type is
 * exported.
 */
export const {
  general: datosGenDemost,
  saveGeneral: guardarDatosDemost,
  closing: cierreDemost,
  saveClosing: fnGuardarCierreAsistenciaDemostradora,
  exit: yaMeVoyAsistenciaDemostradora,
  finish: fnTerminarAsistenciaDemostradora,
  tour: menuasistencia,
  type: asistencia,
} = report({
  type: 'asistencia',
  title: 'Asistencia',
  list: 'ventas_cedulas2',
  visit: visitaDemost,
  signedAt: 'fecha_firma',
  tables: [hours],
  sections: { img2: section('Horario', asistenciademost, mdiClockOutline, complete(attendance)) },
  upload: {
    ...usualUpload('demostradoras', 'asistencia', [visitaDemost, hours]),
    server: 'product',
    path: '/app/demostradoras/guardar_asistencia.php',
  },
  deletionErrors: {
    visitaDemost: 'Error al eliminar visita',
    asistencia: 'Error al eliminar asistencia',
  },
});
