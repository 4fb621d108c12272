/*
 * Builds the log of a vehicle washing visit: general data, supplies at the start and at the end,
 * washed vehicles and the closing, joined into a tour and a report type. Supplies are stored as
 * they are entered, while the other forms wait for their button. The supply pages only draw rows
 * that exist already, so those have to be created when the report starts. The vehicle search and
 * the vehicle form work through shared page values: a choice fills them, and they decide what may
 * be typed. The marks of the tour are worked out from stored rows.
 */
import { mdiAccount, mdiBottleTonic, mdiBottleTonicOutline, mdiCarWash, mdiSignatureFreehand } from '@mdi/js';
import { asInputDay, dateTime } from '../../kit/data/dates';
import { addRow, readRow, readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { comparable, textsIn } from '../../kit/data/text';
import { master, records } from '../../kit/data/upload';
import {
  atOnce,
  choice,
  code,
  customFields,
  day,
  fields,
  fieldsOf,
  hour,
  type Input,
  locked,
  longText,
  naming,
  noted,
  number,
  proposing,
  save,
  seenAs,
  shown,
  text,
  when,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { type Entry, search } from '../../kit/inputs/search';
import { answers } from '../../kit/lists/answers';
import { cards, list } from '../../kit/lists/list';
import { button, caution, heading, lines } from '../../kit/page/button';
import { ask, say } from '../../kit/page/dialogs';
import { beside, fitting, group, type OpenPage, type Operation, page } from '../../kit/page/page';
import { back } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { evaluation, exitPage, finish, saveClosing, signed, UP_TO_THREE } from '../../kit/report/closing';
import { answered, every, everyRow, exists, type Mark, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { bitacora, datos_generales_Wrenlo, insumos, material_registrado } from './tables';

// General data

/** A worker who is alone at the site has no operator to help. */
const helped = ({ no_empleados }: OpenPage['values']) => Number(no_empleados) !== 1;
/** The day of the log, as its people write it. */
const logged: Input<'fecha'> = {
  ...locked(() => true, day('Fecha:', 'fecha')),
  readonly: true,
  words: asInputDay,
};
/**
 * no_empleados has to be among the fields because helped reads it from the page's values. With '1'
 * both operator fields fall away; an empty value gives Number('') = 0, so they are still asked
 * for.
 */
const general = fields(datos_generales_Wrenlo, {
  no_empleados: { ...noted('no_empleados'), readonly: true },
  ubicacion: shown('Ubicación:', 'ubicacion'),
  fecha: logged,
  operador: when(helped, text('Nombre del operador de apoyo:', 'operador')),
  horario: when(helped, hour('Horario de llegada del operador:', 'hora')),
});
/**
 * The messages are keyed by the ids of the inputs, so the arrival time is horario here although
 * its column is hora.
 */
export const guardarDatosGeneralesWrenlo = save(general, {
  requires: {
    operador: 'Debes colocar el nombre del Operador',
    horario: 'Debes colocar el horario de llegada del Operador',
  },
});

/**
 * The same row is written again when the button is used later, so these fields hold one set of
 * materials and not a list.
 */
const materials = fields(material_registrado, {
  shampoo: text('Shampoo:', 'shampoo'),
  abrillantador: text('Abrillantador:', 'abrillantador'),
  desengrasante: text('Desengrasante:', 'desengrasante'),
  fecha_registro: noted('fecha_registro'),
});
export const registroMaterialWrenlo = save(materials, {
  // The time of the first saving stays: a later one finds fecha_registro filled and writes the
  // same value back.
  sets: ({ values }) => ({ fecha_registro: values.fecha_registro || dateTime() }),
  says: 'Datos actualizados correctamente',
});
export const datosgeneralesWrenlo = page(
  'Datos generales',
  general,
  button('Guardar', guardarDatosGeneralesWrenlo),
  heading('Materiales registrados'),
  materials,
  button('Registrar materiales', registroMaterialWrenlo),
);

// Supplies

const usual = 'Mililitros';
/**
 * The entry 0 is a choice that is no unit: the form refuses it. An integer key comes first in a
 * JavaScript object, so it heads the list wherever it is written here.
 */
const units = { 0: 'Unidades', Litros: 'Litros', [usual]: usual };
const NO_UNIT = 'Selecciona una unidad válida';

/** How much there is of each supply. Each entry is stored at once, a quantity with the unit that stands beside it. */
const measured = (quantity: 'cantidad' | 'fin', unit: 'unidad' | 'Unidad_fin') =>
  fitting(async ({ report }) => {
    // The start page works on cantidad and unidad, the end page on fin and Unidad_fin, both in the
    // same rows. Only the pair in question is read.
    const rows = await readRows(insumos, report, ['id_insumo', 'nombre', quantity, unit]);
    return group(...rows.map((row) => beside(ofSupply(row, quantity, unit))));
  });

/**
 * Makes the two inputs of one supply, quantity and unit. Their ids end in the key of the row, so
 * that several supplies can share a page: the row with id_insumo 7 gets cantidad7 and unidad7.
 */
function ofSupply(row: Partial<Row<typeof insumos>>, quantity: 'cantidad' | 'fin', unit: 'unidad' | 'Unidad_fin') {
  const unitId = `unidad${row.id_insumo}`;
  const form = fieldsOf(insumos, row, {
    [`cantidad${row.id_insumo}`]: number(`${row.nombre}:`, quantity),
    [unitId]: {
      ...seenAs(choice('Unidad:', unit, units, ''), (code) => code || usual),
      refuses: (value) => value === '0' && NO_UNIT,
      // Choosing the entry that is no unit is undone at once: after the warning the stored unit is
      // entered again, so the field does not go on showing a refused choice.
      starts(page, value) {
        if (value !== '0') return;
        say('warning', NO_UNIT);
        page.enter(unitId, page.stored(unitId));
      },
    },
  });
  return atOnce(form, {
    // The unit is written with every change, also when only the quantity was typed. An empty unit
    // is shown as Mililitros, and this stores what is shown; without it a final quantity could be
    // kept with no unit, since Unidad_fin is not set when the row is created.
    sets: ({ values }) => ({ [unit]: values[unitId] || usual }),
    // Only a changed unit is confirmed in words; a quantity gives an empty text.
    says: ({ isChanged }) => (isChanged(unitId) ? 'Dato guardado correctamente' : ''),
    tells: (text) => say('success', text),
  });
}

const storedAtOnce = lines('Cada cantidad se guarda al escribirla.');
export const formWrenlo1 = page(
  'Insumos iniciales',
  storedAtOnce,
  measured('cantidad', 'unidad'),
  button('Continuar', nextSection),
);

/**
 * Makes a mark that is reached when the quantity of every supply passes the given test. The check
 * for rows is needed because every is true for an empty array, and a report without supplies would
 * count as measured.
 */
const measuredAll =
  (quantity: 'cantidad' | 'fin', counts: (quantity: number | null) => boolean): Mark =>
  async (report) => {
    const rows = await readRows(insumos, report, [quantity]);
    return rows.length > 0 && rows.every((row) => counts(row[quantity]));
  };
/** Nothing left counts, too. */
const ended = measuredAll('fin', (quantity) => String(quantity ?? '') !== '');

/**
 * Serves the button and the way back alike. The question is asked only if a final quantity is
 * missing, and declining it leaves the worker on the page.
 */
export const regresarRecorridoWrenlo11: Operation = async ({ report }) => {
  const missing = 'Faltan aún algunos insumos finales, ¿Estas seguro que deseas regresar?';
  if ((await ended(report)) || (await ask(missing))) return back();
};
/**
 * The back entry follows the spread, so it holds over anything the page brings under that name.
 * Without it, going back would pass by the question about missing quantities.
 */
export const formWrenlo3 = {
  ...page(
    'Insumos finales',
    storedAtOnce,
    measured('fin', 'Unidad_fin'),
    button('Continuar', regresarRecorridoWrenlo11),
  ),
  back: regresarRecorridoWrenlo11,
};

// Vehicles

/** What the list knows of a vehicle, by element id. */
const recorded = { eco: 'economico', placa: 'placa', unidad: 'tipo', modelo: 'modelo' } as const;

/** Only what the list lacks of the chosen vehicle can be typed. */
const known =
  (id: keyof typeof recorded) =>
  ({ abiertos = '' }: OpenPage['values']) =>
    !abiertos.split(' ').includes(id);

/** Stands for a vehicle that the list lacks. */
const NEW = 'Nuevo Vehículo';

/**
 * The inputs have ids of their own and the function at the end assigns them to columns: unidad
 * goes to tipo_unidad, imagenC to foto_evidencia. The search fills abiertos with the ids that may
 * be typed: 'placa modelo' opens those two and locks eco and unidad. Before a choice it is empty,
 * and all four are locked.
 */
const vehicle = {
  ...customFields(
    bitacora,
    {
      nombre_equipo: naming(noted()),
      // The photo shows the vehicle that was chosen.
      buscabitacora: { ...noted(), starts: (page, chosen) => chosen || page.enter('imagenC', '') },
      abiertos: noted(),
      id_vehiculo: noted(),
      eco: locked(known('eco'), code('Número económico:')),
      placa: locked(known('placa'), code('Placa:')),
      unidad: locked(known('unidad'), text('Tipo de unidad:')),
      modelo: locked(known('modelo'), text('Modelo:')),
      // The vehicle of which it was observed.
      observado: noted(),
      observaciones: {
        ...longText('Observaciones:'),
        // Remembers which vehicle the text belongs to, for the search to compare at the next
        // choice. Emptying the text empties the memory too.
        starts: ({ values, enter }, observed) => enter('observado', observed && values.buscabitacora!),
      },
      imagenC: photo('Fotografía de evidencia:'),
    },
    async (tx, report, { buscabitacora, id_vehiculo, eco, placa, unidad, modelo, observaciones, imagenC }) => {
      // The key of the site is copied from the report's general row into each vehicle. It is read
      // through the same tx as the writing, and stays undefined if there is no such row.
      const site = await readRow(datos_generales_Wrenlo, report, ['ubicacion'], {}, tx);
      await addRow(tx, bitacora, report, {
        id_vehiculo,
        eco,
        placa,
        tipo_unidad: unidad,
        modelo,
        observaciones,
        foto_evidencia: imagenC,
        fecha: dateTime(),
        clave_sitio: site?.ubicacion,
        nuevo: Number(buscabitacora === NEW),
      });
    },
  ),
  adds: true,
};
/**
 * Asks for a chosen vehicle first, since the other fields are locked until then. After that one of
 * eco and placa is enough; a false result means that nothing is refused.
 */
export const guardarVehiculoWrenlo = save(vehicle, {
  refuses({ values }) {
    if (!values.buscabitacora) return ['nombre_equipo', 'Elige un vehículo de la lista, o "Nuevo"'];
    return !values.eco && !values.placa && ['eco', 'Escribe el número económico o la placa del vehículo'];
  },
  says: 'Datos guardados correctamente',
});

/** A vehicle that the list lacks. The list may have an entry for such ones itself. */
const unlisted: Entry = { id: NEW, buscador: 'Nuevo' };
/**
 * Either text is enough to recognise such an entry, and a missing one counts as empty.
 */
const isUnlisted = ({ id = '', buscador = '' }: Record<string, string>) =>
  [id, buscador].some((text) => comparable(text) === 'nuevo');

/**
 * Entries of the list that mean a new vehicle are dropped and unlisted is put at the end, so the
 * worker finds exactly one. It has to be this very object, because record recognises it by
 * identity.
 */
const vehicles = search('nombre_equipo', 'Vehículo:', {
  entries: async () => [
    ...(await textsIn('Datos_Vehiculo_Wrenlo')).filter((vehicle) => !isUnlisted(vehicle)),
    unlisted,
  ],
  record: async (vehicle) => {
    // Collects the element ids whose facts are empty. A vehicle with economico and tipo but
    // neither placa nor modelo gives 'placa modelo'; the unlisted one has none of them and gives
    // 'eco placa unidad modelo', so everything can be typed.
    const lacking = Object.entries(recorded).filter(([, key]) => !vehicle[key]);
    // The id of unlisted is only a mark and must not be stored as a vehicle's key. It still
    // reaches buscabitacora by way of elegido, where the saving compares it with NEW to set nuevo
    // to 1.
    const id_vehiculo = vehicle === unlisted ? '' : vehicle.id;
    return {
      ...vehicle,
      id_vehiculo,
      elegido: vehicle.id || vehicle.buscador,
      abiertos: lacking.map(([id]) => id).join(' '),
    };
  },
  by: () => 'buscador',
  apart: ['economico', 'placa'],
  fills: {
    buscabitacora: 'elegido',
    abiertos: 'abiertos',
    id_vehiculo: 'id_vehiculo',
    ...recorded,
  },
  proposes: { observaciones: 'NombreEquipo' },
  // What was observed of one vehicle says nothing of another.
  settles({ values, enter }, { buscabitacora }) {
    // The vehicle of the text counts first, otherwise the one chosen until now. With a text
    // written for A, choosing B clears it and choosing A again keeps it. If neither is known, as
    // at the first choice, nothing is cleared.
    const observed = values.observado || values.buscabitacora;
    if (observed && observed !== buscabitacora) enter('observaciones', '');
  },
  placeholder: 'Selecciona un Vehículo...',
});
/**
 * Hands over the same object that the list ends with. A copy would fail the comparison in record
 * and be stored with the mark as its id_vehiculo.
 */
const newVehicle: Operation = (page) => vehicles.choose(page, unlisted);
/**
 * Shared by the list under the form and the cards of the closing, so the customer sees a vehicle
 * in the same words as the worker.
 */
const washed = {
  photo: 'foto_evidencia',
  lacking: { foto_evidencia: 'Sin Foto' },
  texts: { 'Número económico': 'eco', Placa: 'placa', Observaciones: 'observaciones', Fecha: 'fecha' },
  words: {
    eco: (eco: string) => eco || 'Sin Número Económico',
    placa: (placa: string) => placa || 'Sin Placa',
    observaciones: (observed: string) => observed || 'Sin Observaciones',
  },
} as const;
export const formWrenlo2 = page(
  'Vehículos lavados',
  vehicles,
  button('Nuevo', newVehicle, 'secondary'),
  vehicle,
  button('Guardar vehículo', guardarVehiculoWrenlo),
  list(bitacora, {
    id: 'table_bitacora',
    ...washed,
  }),
);

// Closing

export const terminarServicioWrenlo = finish(datos_generales_Wrenlo, 'foto_salida');
export const yamevoyWrenlo = exitPage(terminarServicioWrenlo);

/**
 * Shows the customer what general stores, without letting it be changed. no_empleados is included
 * for helped, which leaves out the operator's lines for a worker who is alone.
 */
const summary = fields(datos_generales_Wrenlo, {
  no_empleados: noted('no_empleados'),
  ubicacion: shown('Ubicación:', 'ubicacion'),
  fecha: logged,
  operador1: when(helped, shown('Operador:', 'operador')),
  horario1: when(helped, shown('Horario Operador:', 'hora')),
  supervisor: shown('Supervisor de marvisto:', 'supervisor_marvisto'),
});
const signature = signed(datos_generales_Wrenlo, 'firma_cliente');
export const guardarCierreWrenlo = saveClosing(signature, 'fecha_cliente', yamevoyWrenlo, UP_TO_THREE, [
  'signate',
  'eval',
]);
/**
 * The name of the signer is proposed from the supervisor stored at the start of the report;
 * without a general row it is undefined.
 */
export const cierreWrenlo = page(
  'Cierre con Cliente',
  closingPosition,
  tabs({
    Cliente: [answers('Datos Generales', summary)],
    Recorrido: [cards(bitacora, 'Evidencias Bitacora', { id: 'evidencias', ...washed })],
    Cierre: [
      heading('Nombre y firma del supervisor de marvisto'),
      caution('*Este apartado solo puede ser llenado por el supervisor de marvisto*'),
      proposing(evaluation, async ({ report }) => ({
        NombreFirma: (await readRow(datos_generales_Wrenlo, report, ['supervisor_marvisto']))?.supervisor_marvisto,
      })),
      signature,
      button('Terminar servicio', guardarCierreWrenlo),
    ],
  }),
);

/**
 * The two supply sections count differently. A supply is created with the quantity 0, so at the
 * start 0 means not yet measured, while at the end 0 is an answer and only null or an empty value
 * is a gap. The closing has no mark of its own.
 */
export const recorridoWrenlo1 = page(
  'Bitácora de lavado',
  tour({
    img1: section(
      'Datos generales',
      datosgeneralesWrenlo,
      mdiAccount,
      every(everyRow(datos_generales_Wrenlo, ['ubicacion', 'fecha']), answered(general)),
    ),
    img2: section(
      'Insumos iniciales',
      formWrenlo1,
      mdiBottleTonic,
      measuredAll('cantidad', (quantity) => Number(quantity) !== 0),
    ),
    img3: section('Vehículos lavados', formWrenlo2, mdiCarWash, exists(bitacora)),
    img4: section('Insumos finales', formWrenlo3, mdiBottleTonicOutline, ended),
    img5: section('Cierre', cierreWrenlo, mdiSignatureFreehand),
  }),
);

/**
 * The arrival page reads type and tour from here. The keys under parameters are the names the
 * server gets, so the materials travel as materiales and not under their table's name. Their
 * columns are picked by hand: a column added to that table is not sent until it is named here.
 */
export const log: ReportType = {
  type: 'Bitacora',
  title: 'Bitácora de lavado',
  list: 'bitacoras',
  tables: [datos_generales_Wrenlo, insumos, bitacora, material_registrado],
  tour: recorridoWrenlo1,
  deletionErrors: {
    datos_generales_Wrenlo: 'Error al eliminar levantamiento servicio',
    insumos: 'Error al eliminar levantamiento servicio',
    bitacora: 'Error al eliminar levantamiento servicio',
    material_registrado: 'Error al eliminar levantamiento servicio',
  },
  upload: {
    server: 'product',
    path: '/app/guardarBitcoraWrenlo.php',
    parameters: {
      datosCedulaGeneral: master,
      datos_generales_Wrenlo: records(datos_generales_Wrenlo),
      insumos: records(insumos),
      bitacora: records(bitacora),
      materiales: records(material_registrado, ({ abrillantador, desengrasante, fecha_registro, shampoo }, Valor) => ({
        Valor,
        abrillantador,
        desengrasante,
        fecha_registro,
        shampoo,
      })),
    },
  },
};
