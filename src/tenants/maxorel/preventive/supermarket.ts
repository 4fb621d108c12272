import { mdiFileDocumentEdit, mdiHandshakeOutline, mdiIdentifier } from '@mdi/js';
import { button } from '../../../kit/button';
import { fieldsWhere, longText, oneOf, type Saving, save, text, trimmed, when } from '../../../kit/fields';
import { fitting, type OpenPage, page } from '../../../kit/page';
import { everyRow, nextSection, type Section, section } from '../../../kit/tour';
import { condition } from '../condition';
import { datos_eq } from '../tables';
import { machinePhotos } from './machine-photos';
import { inHand, machineSlip } from './machine-slip';
import { all, kindInHand, machinesPage, machineTour, phased } from './machines';
import { visitToSeveral } from './several';

/*
 * A preventive visit to a supermarket of the chain QVX, which has machines of many kinds.
 */

const SAVED = 'Se guardaron los datos correctamente';

const identity = trimmed(
  fieldsWhere(datos_eq, inHand, {
    marca_equipo: text('Marca:', 'marca'),
    modelo_equipo: text('Modelo:', 'modelo'),
    serie_equipo: text('Número de serie:', 'serie'),
    id: text('Número ID:', 'numero_id'),
    volts: text('Volts:', 'volts'),
    amp: text('Amperaje:', 'amp'),
    tierra: text('Tierra física:', 'tierra'),
    capacidad: text('Capacidad del breaker:', 'breaker'),
  }),
);
export const fnValidarDatosEquipo = save(identity, {
  requires: {
    marca_equipo: 'Ingresa la  marca',
    modelo_equipo: 'Ingresa el modelo',
    serie_equipo: 'Ingresa la serie',
    id: 'Ingresa el número ID',
    volts: 'Ingresa los volts',
    amp: 'Ingresa el amperaje',
    tierra: 'Ingresa la tierra',
    capacidad: 'Ingresa la capacidad breaker',
  },
  says: SAVED,
  next: nextSection,
});
export const datosGenerales = page('Datos del equipo', identity, button('Guardar', fnValidarDatosEquipo));

// How the machine was found, and for those with several phases how it was handed back

const OTHER = '3';
const hasOthers = (values: OpenPage['values']) => [values.estatus_equipo, values.entrega_equipo].includes(OTHER);
const others = {
  ...when(hasOthers, longText('¿Cuáles son las otras condiciones?', 'otras_condiciones')),
  empty: 'N/A',
};

const found = { estatus_equipo: condition('¿Cómo se encontró el equipo?', 'estatus') } as const;
const remarks = { comentarios_generales: longText('Comentarios generales del equipo:', 'observaciones') } as const;
const foundMissing = {
  comentarios_generales: 'Ingresa los comentarios generales del equipo',
  estatus_equipo: 'Selecciona el estatus del equipo',
  otras_condiciones: 'Ingresa las otras condiciones',
};
const saving = {
  // Conditions that were typed and no longer hold are not told.
  sets: ({ values }) => (hasOthers(values) ? {} : { otras_condiciones: 'N/A' }),
  says: SAVED,
  next: nextSection,
} satisfies Saving<typeof datos_eq, string>;

const state = fieldsWhere(datos_eq, inHand, { ...found, otras_condiciones: others, ...remarks });
export const fnGuardarDatosEquipo = save(state, { ...saving, requires: foundMissing });

const delivery = fieldsWhere(datos_eq, inHand, {
  ...found,
  trabajo: longText('¿Qué trabajo se realizó?', 'trabajo_realizado'),
  entrega_equipo: condition('¿Cómo se entregó el equipo?', 'como_entrego'),
  otras_condiciones: others,
  comentarios: longText('Comentarios de la entrega:', 'comentarios_entrega'),
  solucion: oneOf('¿Se resolvió en la primera visita?', 'solucion_visita', {
    'solucion-1': ['Sí', 1],
    'solucion-2': ['No', 0],
  }),
  ...remarks,
});
const SHORTEST = 25;
const SHORT = `El trabajo realizado debe ser mayor a ${SHORTEST} caracteres`;
export const fnGuardarEntrega = save(delivery, {
  ...saving,
  requires: {
    trabajo: SHORT,
    entrega_equipo: 'Selecciona como se entrego el equipo',
    comentarios: 'Escribe los comentarios generales',
    solucion: 'Se debe marcar la opción si se resolvió el servicio en la primera visita',
    ...foundMissing,
  },
  refuses: ({ values: { trabajo = '' } }) => trabajo.trim().length < SHORTEST && SHORT,
});

const photos = fitting(async ({ report }) => machinePhotos(await kindInHand(report)));
export const estadoEquipo = page('Estado del equipo', photos, state, button('Guardar', fnGuardarDatosEquipo));
export const entregaTrabajoEquipos = page('Entrega de trabajo', photos, delivery, button('Guardar', fnGuardarEntrega));

export const papeletaEquipos = machineSlip(
  oneOf('¿Considerar viáticos?', 'viaticos', { 'viaticos-1': ['Sí', 1], 'viaticos-2': ['No', 2] }),
  fieldsWhere(datos_eq, inHand, {
    observaciones_papeleta: longText('Observaciones de la papeleta:', 'observaciones_papeleta'),
  }),
);

const stateDone = everyRow(datos_eq, ['estatus', 'observaciones'], inHand);
const slipDone = everyRow(datos_eq, ['papeleta', 'viaticos'], inHand);

/** The tour of a supermarket's machine, with what a form asks for besides. */
export const supermarketMachine = (more: Record<string, Section> = {}) =>
  machineTour(
    section(
      'Datos del equipo',
      datosGenerales,
      mdiIdentifier,
      everyRow(datos_eq, ['marca', 'modelo', 'serie', 'numero_id', 'volts', 'amp', 'tierra', 'breaker'], inHand),
    ),
    (kind) => ({
      entrega:
        kind in phased
          ? section('Entrega de trabajo', entregaTrabajoEquipos, mdiHandshakeOutline, stateDone)
          : section('Estado del equipo', estadoEquipo, mdiHandshakeOutline, stateDone),
      ...more,
      papeleta: section('Papeleta', papeletaEquipos, mdiFileDocumentEdit, slipDone),
    }),
  );
export const equipoSeleccionadoPreventivoQvx = supermarketMachine();

export const equiposPreventivoQvx = machinesPage({ kinds: all, once: true, tour: equipoSeleccionadoPreventivoQvx });
export const recorridoPreventivoQvx = visitToSeveral('Preventivo QVX', equiposPreventivoQvx);
