import { mdiFileDocumentEdit, mdiHandshakeOutline, mdiIdentifier } from '@mdi/js';
import { button } from '../../../kit/button';
import { fields, fieldsWhere, longText, oneOf, save, shown, text } from '../../../kit/fields';
import { duration } from '../../../kit/hours';
import { page } from '../../../kit/page';
import { cedulas_general } from '../../../kit/report';
import { everyRow, nextSection, type Section, section } from '../../../kit/tour';
import { condition, otherConditions } from '../condition';
import { equipment } from '../general';
import { allTogether, totalHours } from '../hours';
import { isNeeded } from '../slip';
import { datos_eq } from '../tables';
import { inHand, machineSlip } from './machine-slip';
import { machinesPage, machineTour, phased } from './machines';
import { visitToSeveral } from './several';

/*
 * A preventive visit to an industrial canteen of GLM, which has cold and hot machines and combi ovens.
 */

const machine = fieldsWhere(datos_eq, inHand, {
  ...equipment,
  equipo: text('Equipo:', 'nombre'),
  ml: text('ML:', 'ml'),
  volt: text('Voltaje:', 'volts'),
  amp: text('Amperaje:', 'amp'),
  wc: text('W.C.:', 'wc'),
  tierra: text('Tierra física:', 'tierra'),
});
export const guardarDatoscheckMaxorel4 = save(machine, {
  requires: 'all',
  missing: ([label]) => `Ingresa el campo ${label!.replace(':', '')}`,
  says: 'Se guardo los datos correctamente',
  next: nextSection,
});
export const datosgeneralesServEquipo = page(
  'Datos del equipo',
  fields(cedulas_general, { fecha_entrada: shown('Fecha de llegada:', 'fecha_entrada') }),
  machine,
  button('Guardar', guardarDatoscheckMaxorel4),
);

const delivery = fieldsWhere(datos_eq, inHand, {
  entrega_equipo: condition('¿Cómo se entregó el equipo?', 'como_entrego'),
  otras_condiciones: otherConditions('entrega_equipo', 'otras_condiciones'),
  comentarios: longText('Comentarios generales:', 'comentarios_entrega'),
  solucion: oneOf('¿Se resolvió en la primera visita?', 'solucion_visita', {
    'solucion-1': ['Sí', 1],
    'solucion-2': ['No', 0],
  }),
});
const SHORTEST = 25;
const SHORT = `Los comentarios generales debe ser mayor a ${SHORTEST} caracteres`;
export const fnGuardarEntregaComedor = save(delivery, {
  requires: {
    entrega_equipo: 'Selecciona como se entrego el equipo',
    otras_condiciones: 'Describe las otras condiciones',
    comentarios: SHORT,
    solucion: 'Se debe marcar la opción si se resolvió el servicio en la primera visita',
  },
  refuses: ({ values: { comentarios = '' } }) => comentarios.trim().length < SHORTEST && SHORT,
  sets: () => ({ trabajo_realizado: '' }),
  says: 'Datos actualizados',
  next: nextSection,
});
export const entregaTrabajoEquiposPMPGLMComedorIndustrial = page(
  'Entrega de trabajo',
  delivery,
  button('Guardar', fnGuardarEntregaComedor),
);

export const papeletaEquiposPMPGLMComedorIndustrial = machineSlip(
  oneOf('¿Considerar viáticos?', 'viaticos', { 'viaticos-1': ['Sí', 'Sí'], 'viaticos-2': ['No', 'No'] }),
  fieldsWhere(datos_eq, inHand, {
    observaciones_papeleta: longText('Observaciones de la papeleta:', 'observaciones_papeleta'),
    cantidadViaje: duration('Tiempo de viaje:', 'horas_viaje'),
    cantidadEspera: duration('Tiempo de espera:', 'horas_espera'),
    cantidadTrabajo: duration('Tiempo de trabajo:', 'horas_trabajo'),
  }),
  {
    refuses: (page) =>
      (isNeeded(page) && !page.values.observaciones_papeleta?.trim() && 'Ingresa las observaciones') ||
      ((page.values.cantidadTrabajo || '00:00') === '00:00' && 'Ingresa las horas de trabajo'),
    sets: (page) => ({ horas_totales: totalHours(page) }),
    says: 'Datos guardados correctamente',
  },
  allTogether,
);

/** The tour of a canteen's machine, with what a form asks for besides. */
export const canteenMachine = (more: Record<string, Section> = {}) =>
  machineTour(
    section(
      'Datos del equipo',
      datosgeneralesServEquipo,
      mdiIdentifier,
      everyRow(datos_eq, ['nombre', 'marca', 'modelo', 'serie', 'ml', 'volts', 'amp', 'wc', 'tierra'], inHand),
    ),
    () => ({
      entrega: section(
        'Entrega de trabajo',
        entregaTrabajoEquiposPMPGLMComedorIndustrial,
        mdiHandshakeOutline,
        everyRow(datos_eq, ['comentarios_entrega', 'como_entrego', 'solucion_visita'], inHand),
      ),
      ...more,
      papeleta: section(
        'Papeleta',
        papeletaEquiposPMPGLMComedorIndustrial,
        mdiFileDocumentEdit,
        everyRow(datos_eq, ['papeleta', 'viaticos', 'horas_trabajo'], inHand),
      ),
    }),
  );
export const recorridoPMPGLMComedorIndustrialEquipos = canteenMachine();

export const checklistPMPGLMComedorIndustrial = machinesPage({
  kinds: phased,
  once: false,
  tour: recorridoPMPGLMComedorIndustrialEquipos,
});
export const recorridoPMPGLMComedorIndustrial = visitToSeveral('Comedor industrial', checklistPMPGLMComedorIndustrial);
