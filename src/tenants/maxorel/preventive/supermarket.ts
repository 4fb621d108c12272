/*
 * Defines the forms that a worker fills in for one supermarket machine, and joins them into the
 * tour of that machine and then into the whole visit. The forms keep their values in datos_eq, in
 * the rows that inHand picks. Saving one leads on to the next section, and the tour judges a
 * section done by the saved columns, not by what the form shows. The kind of the machine decides
 * whether its tour has the page for its state or the longer one for handing it back.
 */
import { mdiFileDocumentEdit, mdiHandshakeOutline, mdiIdentifier } from '@mdi/js';
import { code, fields, longText, oneOf, type SaveRules, save, text, when } from '../../../kit/entries/fields';
import { button } from '../../../kit/page/button';
import { fitting, type OpenPage, page } from '../../../kit/page/page';
import { tooShort } from '../../../kit/report/checks';
import { everyRow, nextSection, type Section, section } from '../../../kit/report/tour';
import { maintenanceAnew } from '../choice';
import { atLength, condition, SHORTEST, solvedAtOnce } from '../condition';
import { inHand } from '../counted';
import { ofMaintenance, tells } from '../general';
import { neededPart, neededParts } from '../slips/lines';
import { machineSlip, machineSlipDone, remarksOfSlip } from '../slips/section';
import { datos_eq } from '../tables';
import { cierrePreventivoQvx } from './closing';
import { evidence } from './evidence';
import { machinePhotos } from './machine-photos';
import { all, kindInHand, machinesPage, machineTour, phased } from './machines';
import { visitToSeveral } from './several';

/*
 * A preventive visit to a supermarket of the chain QVX, which has machines of many kinds.
 */

/** What such a visit is called, and its machines' kind. */
export const SUPERMARKET = 'Preventivo QVX';

const SAVED = 'Se guardaron los datos correctamente';

/**
 * Each key is an element id, and the last argument is the column that keeps its value:
 * marca_equipo goes to marca. The rules of saveIdentity go by element ids, while the tour's mark
 * for this section goes by columns, so an input that must be filled in belongs in both lists.
 */
const identity = fields(
  datos_eq,
  {
    marca_equipo: text('Marca:', 'marca'),
    modelo_equipo: code('Modelo:', 'modelo'),
    serie_equipo: code('Número de serie:', 'serie'),
    id: code('Número ID:', 'numero_id'),
    volts: text('Volts:', 'volts'),
    amp: text('Amperaje:', 'amp'),
    tierra: text('Tierra física:', 'tierra'),
    capacidad: text('Capacidad del breaker:', 'breaker'),
  },
  inHand,
);
const saveIdentity = save(identity, {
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
  tells,
  next: nextSection,
});
export const datosGenerales = page('Datos del equipo', identity, button('Guardar', saveIdentity));

// How the machine was found, and for those with several phases how it was handed back

const OTHER = '3';
/**
 * The default covers a form without that input: the state form has no entrega_equipo, so its value
 * is undefined and counts as not chosen.
 */
const isOther = (value = '') => value === OTHER;
const hasOthers = ({ estatus_equipo, entrega_equipo }: OpenPage['values']) =>
  isOther(estatus_equipo) || isOther(entrega_equipo);
/**
 * One text serves arrival and handover, as both share the column otras_condiciones. It applies as
 * soon as either of them is '3'. The 'N/A' is the same text that the shared saving rules write
 * when neither is, so the two must stay alike.
 */
const others = (label: string) => ({
  otras_condiciones: { ...when(hasOthers, longText(label, 'otras_condiciones')), empty: 'N/A' as const },
});

const found = { estatus_equipo: condition('¿Cómo se encontró el equipo?', 'estatus') } as const;
const remarks = { comentarios_generales: longText('Comentarios generales del equipo:', 'observaciones') } as const;
const foundMissing = {
  comentarios_generales: 'Ingresa los comentarios generales del equipo',
  estatus_equipo: 'Selecciona el estatus del equipo',
};
/**
 * Both saves below spread these rules. While estatus_equipo is '3', sets adds nothing and the
 * typed text stands. When it is changed to '1' and no handover condition is '3', 'N/A' takes the
 * place of that text.
 */
const saving = {
  // Conditions that were typed and no longer hold are not told.
  sets: ({ values }) => (hasOthers(values) ? {} : { otras_condiciones: 'N/A' }),
  says: SAVED,
  tells,
  next: nextSection,
} satisfies SaveRules<typeof datos_eq, string>;

const state = fields(
  datos_eq,
  {
    ...found,
    ...others('¿Cuáles son las otras condiciones?'),
    ...remarks,
  },
  inHand,
);
const saveState = save(state, {
  ...saving,
  requires: { ...foundMissing, otras_condiciones: 'Ingresa las otras condiciones' },
});

const delivery = fields(
  datos_eq,
  {
    ...found,
    entrega_equipo: condition('¿Cómo se entregó el equipo?', 'como_entrego'),
    ...others('¿Cuáles son las otras condiciones, al llegar o al entregar?'),
    ...remarks,
    trabajo: longText('¿Qué trabajo se realizó?', 'trabajo_realizado'),
    comentarios: longText('Comentarios generales:', 'comentarios_entrega'),
    solucion: solvedAtOnce('solucion_visita'),
  },
  inHand,
);
const SHORT = `El trabajo realizado debe ser mayor a ${SHORTEST} caracteres`;
/**
 * These pairs hold a minimum length and what is said below it. A minimum of 1 just asks for an
 * answer, while the work done has to reach SHORTEST, the constant that its message quotes too.
 */
const handedBack = tooShort({
  trabajo: [SHORTEST, SHORT],
  entrega_equipo: [1, 'Selecciona como se entrego el equipo'],
});
const toldOfIt = tooShort({
  comentarios: [1, 'Escribe los comentarios generales'],
  solucion: [1, 'Se debe marcar la opción si se resolvió el servicio en la primera visita'],
  comentarios_generales: [1, foundMissing.comentarios_generales],
  estatus_equipo: [1, foundMissing.estatus_equipo],
});
/**
 * Builds the check for one of the two conditions. With '3' chosen and nothing but blanks typed, it
 * gives the input's element id and the message; otherwise it gives false, and there is nothing to
 * refuse.
 */
const lacksOthers =
  (condition: string, text: string) =>
  ({ values }: OpenPage) =>
    isOther(values[condition]) && !values.otras_condiciones?.trim() && (['otras_condiciones', text] as const);
/**
 * The order of the checks puts the work and the handover before the arrival. When both conditions
 * are '3' and the text is blank, both lacksOthers checks point at the same input, and the one for
 * the handover stands first.
 */
const saveDelivery = save(delivery, {
  ...saving,
  refuses: [
    handedBack,
    lacksOthers('entrega_equipo', 'Describe las otras condiciones'),
    toldOfIt,
    lacksOthers('estatus_equipo', 'Ingresa las otras condiciones'),
  ],
});

/**
 * Which photos belong here depends on the kind of the machine in hand. That has to be awaited for
 * an open page, so it cannot be settled when the module loads.
 */
const photos = fitting(async (page) => machinePhotos(await kindInHand(page), page.machine));
export const estadoEquipo = page('Estado del equipo', photos, state, button('Guardar', saveState));
export const entregaTrabajoEquipos = page(
  'Entrega de trabajo',
  photos,
  atLength('Describe el trabajo'),
  delivery,
  button('Guardar', saveDelivery),
);

/**
 * The ending gives ids such as prioridad_papeleta and motivo_prioridad_papeleta, and the photo's
 * id replaces the usual imagenC. The words under ifNeeded count when the slip is needed now. A
 * pending slip is held to those under always, so a line may be added with a priority, a reason and
 * a photo but no part number. The slip itself is refused until both the need for parts and the
 * travel expenses are answered.
 */
export const papeletaEquipos = machineSlip({
  needed: neededParts({
    ...neededPart('_papeleta', { photo: 'imagenC1000' }),
    ifNeeded: {
      number: 'Ingresa el número de parte',
      description: 'Ingresa la descripción',
      quantity: 'Ingresa una Cantidad',
    },
    always: {
      priority: 'Selecciona una prioridad',
      reason: 'Ingresa el motivo de la prioridad',
      photo: 'Favor de tomar una fotografía',
    },
  }),
  viaticos: oneOf('¿Considerar viáticos?', 'viaticos', { 'viaticos-1': ['Sí', 1], 'viaticos-2': ['No', 2] }),
  rest: remarksOfSlip,
  saving: {
    refuses: [
      ({ values }) => !values.cotizacion && ['cotizacion', "Selecciona una opción de 'Requiere refacción'"],
      ({ values }) => !values.viaticos && ['viaticos', "Selecciona una opción de 'Considerar viáticos'"],
    ],
    says: SAVED,
    tells,
  },
});

/**
 * Serves both the state page and the delivery page, so it reads the two columns that both forms
 * hold and insist on.
 */
const stateDone = everyRow(datos_eq, ['estatus', 'observaciones'], inHand);

/** The tour of a supermarket's machine, with what a form asks for besides. */
export const supermarketMachine = (more: Record<string, Section> = {}) =>
  machineTour(
    all,
    {
      datos: section(
        'Datos del equipo',
        datosGenerales,
        mdiIdentifier,
        everyRow(datos_eq, ['marca', 'modelo', 'serie', 'numero_id', 'volts', 'amp', 'tierra', 'breaker'], inHand),
      ),
    },
    (kind) => ({
      entrega:
        kind in phased
          ? section('Entrega de trabajo', entregaTrabajoEquipos, mdiHandshakeOutline, stateDone)
          : section('Estado del equipo', estadoEquipo, mdiHandshakeOutline, stateDone),
      ...more,
      papeleta: section('Papeleta', papeletaEquipos, mdiFileDocumentEdit, machineSlipDone),
    }),
  );
/**
 * Without further sections a machine has three: datos, entrega and papeleta. Those passed as more
 * land between entrega and papeleta, since the spread stands there, and one with the key papeleta
 * would be replaced by the slip.
 */
export const equipoSeleccionadoPreventivoQvx = supermarketMachine();

export const equiposPreventivoQvx = machinesPage({ kinds: all, once: true, tour: equipoSeleccionadoPreventivoQvx });

/**
 * The title is also the name under which the preventive menu offers this visit and which it hands
 * on for tipo_servicio and type_equipo, so changing SUPERMARKET changes those values as well.
 */
const visit = visitToSeveral({
  title: SUPERMARKET,
  general: ofMaintenance,
  found: evidence,
  machines: equiposPreventivoQvx,
  closing: cierrePreventivoQvx,
  anew: maintenanceAnew,
});
export const recorridoPreventivoQvx = visit.tour;
export const reporteGeneralPreventivoQvx = visit.report;
