/*
 * Puts together the tour of each machine and, around it, the tour of the whole visit. A machine's
 * tour runs from its data through the phases of its kind to delivery and slip; it is opened from
 * the list of machines, which is itself a section of the visit. The machine's forms work on its
 * row through `inHand`, so they need a machine to have been opened first. Whether a section is
 * done is judged by columns of that row, not by what is typed on the page.
 */
import { mdiFileDocumentEdit, mdiHandshakeOutline, mdiIdentifier } from '@mdi/js';
import { code, fields, longText, type SaveRules, save, text } from '../../../kit/entries/fields';
import { button } from '../../../kit/page/button';
import { type AnyBlock, page } from '../../../kit/page/page';
import { tooShort } from '../../../kit/report/checks';
import { every, everyRow, nextSection, section } from '../../../kit/report/tour';
import { maintenanceAnew } from '../choice';
import { atLength, condition, otherConditions, SHORTEST, solvedAtOnce } from '../condition';
import { hasHours, inHand } from '../counted';
import { duration } from '../duration';
import { ofMaintenance, tells } from '../general';
import { allTogether, totalHours } from '../hours';
import { CANTEEN } from '../parts';
import { neededPart, neededParts, needsSlip } from '../slips/lines';
import { machineSlip, machineSlipDone, travel } from '../slips/section';
import { datos_eq } from '../tables';
import { cierrePreventivoQvx } from './closing';
import { evidence } from './evidence';
import { machinesPage, machineTour, phased } from './machines';
import { visitToSeveral } from './several';

/*
 * A preventive visit to an industrial canteen of GLM, which has cold and hot machines and combi ovens.
 */

const data = fields(
  datos_eq,
  {
    equipo: text('Equipo:', 'nombre'),
    marca: text('Marca:', 'marca'),
    modelo: code('Modelo:', 'modelo'),
    serie: code('Serie:', 'serie'),
    ml: text('ML:', 'ml'),
    volt: text('Voltaje:', 'volts'),
    amp: text('Amperaje:', 'amp'),
    wc: text('WC:', 'wc'),
    tierra: text('Tierra Física:', 'tierra'),
  },
  inHand,
);
/** The data of a canteen's machine, which have no gaps. */
export const machineData = (saving: SaveRules<typeof datos_eq, keyof typeof data.inputs>, ...first: AnyBlock[]) =>
  page(
    'Datos del equipo',
    ...first,
    data,
    button('Guardar', save(data, { requires: 'all', next: nextSection, ...saving })),
  );
/**
 * These are names of columns, not of inputs: `volts` is what the input `volt` stores. A field
 * added to `data` has to be added here too, or the section counts as done without it.
 */
export const dataDone = everyRow(
  datos_eq,
  ['nombre', 'marca', 'modelo', 'serie', 'ml', 'volts', 'amp', 'wc', 'tierra'],
  inHand,
);
export const datosGeneralesPMPGLMComedorIndustrialCaliente = machineData({
  // The label loses its first colon, so a missing `Equipo:` is told as "Ingresa el campo Equipo".
  missing: ([label]) => `Ingresa el campo ${label!.replace(':', '')}`,
  says: 'Datos actualizados',
  tells,
});

/**
 * `otherConditions` is tied to the choice by its input id, `entrega_equipo`, which is not the
 * column's name. The rules of `saveDelivery` are keyed by input ids as well, so a renamed input
 * must be renamed in all of them.
 */
const delivery = fields(
  datos_eq,
  {
    entrega_equipo: condition('¿Cómo se entregó el equipo?', 'como_entrego'),
    otras_condiciones: otherConditions('entrega_equipo', 'otras_condiciones'),
    comentarios: longText('Comentarios generales:', 'comentarios_entrega'),
    solucion: solvedAtOnce('solucion_visita'),
  },
  inHand,
);
const SHORT = `Los comentarios generales debe ser mayor a ${SHORTEST} caracteres`;
/**
 * An empty remark and one that is too short get the same words. The mark for a service solved at
 * once has no entry under `requires`; its minimum length of 1 is what refuses it when left blank.
 */
const saveDelivery = save(delivery, {
  requires: {
    entrega_equipo: 'Selecciona como se entrego el equipo',
    otras_condiciones: 'Describe las otras condiciones',
    comentarios: SHORT,
  },
  refuses: tooShort({
    comentarios: [SHORTEST, SHORT],
    solucion: [1, 'Se debe marcar la opción si se resolvió el servicio en la primera visita'],
  }),
  // Written with the answers though the page does not ask for it. This is the machine's own
  // column; the work that the general report asks for is in the visit's row.
  sets: () => ({ trabajo_realizado: '' }),
  says: 'Datos actualizados',
  tells,
  next: nextSection,
});
export const entregaTrabajoEquiposPMPGLMComedorIndustrial = page(
  'Entrega de trabajo',
  atLength('Escribe los comentarios generales'),
  delivery,
  button('Guardar', saveDelivery),
);

/**
 * Remarks are demanded only where the slip is needed, and spaces alone do not count. Work time is
 * always demanded: unset is taken as `00:00` and refused, while `01:30` passes. Travel and waiting
 * have no such rule here.
 */
export const papeletaEquiposPMPGLMComedorIndustrial = machineSlip({
  needed: neededParts({
    ...neededPart(''),
    ifNeeded: {
      number: 'Ingresa el Número de parte',
      description: 'Ingresa la Descripción',
      quantity: 'Ingresa la cantidad',
    },
    always: {
      priority: 'Ingresa la Prioridad',
      reason: 'Ingresa el Motivo de la prioridad',
      photo: 'Toma una fotografía',
    },
    says: 'Papeleta guardada',
  }),
  viaticos: travel,
  rest: fields(
    datos_eq,
    {
      observaciones_papeleta: longText('Observaciones de la papeleta:', 'observaciones_papeleta'),
      cantidadViaje: duration('Tiempo de viaje:', 'horas_viaje'),
      cantidadEspera: duration('Tiempo de espera:', 'horas_espera'),
      cantidadTrabajo: duration('Tiempo de trabajo:', 'horas_trabajo'),
    },
    inHand,
  ),
  saving: {
    refuses: [
      (page) =>
        needsSlip(page) &&
        !page.values.observaciones_papeleta?.trim() && ['observaciones_papeleta', 'Ingresa las observaciones'],
      ({ values }) =>
        (values.cantidadTrabajo || '00:00') === '00:00' && ['cantidadTrabajo', 'Ingresa las horas de trabajo'],
    ],
    // The total is no input of this form, so it is worked out from the page at each save and
    // stored beside the times.
    sets: (page) => ({ horas_totales: totalHours(page) }),
    says: 'Datos guardados correctamente',
    tells,
  },
  more: [allTogether],
});

/**
 * The closing sections ignore the kind, so cold, hot and combi machines end alike.
 * `otras_condiciones` is not among the columns that make the delivery done, so leaving it empty
 * does not hold the section open.
 */
export const recorridoPMPGLMComedorIndustrialEquipos = machineTour(
  phased,
  { datos: section('Datos del equipo', datosGeneralesPMPGLMComedorIndustrialCaliente, mdiIdentifier, dataDone) },
  () => ({
    entrega: section(
      'Entrega de trabajo',
      entregaTrabajoEquiposPMPGLMComedorIndustrial,
      mdiHandshakeOutline,
      everyRow(datos_eq, ['comentarios_entrega', 'como_entrego', 'solucion_visita'], inHand),
    ),
    papeleta: section(
      'Papeleta',
      papeletaEquiposPMPGLMComedorIndustrial,
      mdiFileDocumentEdit,
      every(machineSlipDone, hasHours),
    ),
  }),
);

/**
 * The kinds must be those of the tour, which looks up the checklist by the kind stored when a
 * machine is added. Without `once`, a visit may have several machines of a kind, so each is named
 * by the technician; a blank name falls back to that of the kind.
 */
export const checklistPMPGLMComedorIndustrial = machinesPage({
  kinds: phased,
  named: true,
  tour: recorridoPMPGLMComedorIndustrialEquipos,
});

/**
 * As `older` is not set, the general report refuses a total of `00:00`. The closing page opens
 * once the evidence, the order lines and the report lack nothing.
 */
const visit = visitToSeveral({
  title: CANTEEN,
  general: ofMaintenance,
  found: evidence,
  machines: checklistPMPGLMComedorIndustrial,
  closing: cierrePreventivoQvx,
  anew: maintenanceAnew,
});
/**
 * Both come from one call, so the page exported as the report is the very one that the tour holds.
 */
export const recorridoPMPGLMComedorIndustrial = visit.tour;
export const reporteGeneralPMPGLMComedorIndustrial = visit.report;
