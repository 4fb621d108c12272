import { mdiAccount, mdiBottleTonic, mdiBottleTonicOutline, mdiCarWash, mdiSignatureFreehand } from '@mdi/js';
import { answers } from '../../kit/answers';
import { button, heading, lines } from '../../kit/button';
import { evaluation, exitPage, finish, saveClosing, signed, UP_TO_THREE } from '../../kit/closing';
import { dateTime } from '../../kit/dates';
import { ask, say } from '../../kit/dialogs';
import {
  add,
  choice,
  entry,
  fields,
  fieldsWhere,
  hour,
  longText,
  noted,
  number,
  proposing,
  save,
  savedEach,
  shown,
  text,
  when,
} from '../../kit/fields';
import { cards, list } from '../../kit/list';
import { beside, type OpenPage, type Operation, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { locates } from '../../kit/place';
import type { ReportType } from '../../kit/report';
import { back } from '../../kit/router';
import { readRow, readRows } from '../../kit/rows';
import { type Entry, search } from '../../kit/search';
import { tabs } from '../../kit/tabs';
import { answered, exists, type Mark, section, tour } from '../../kit/tour';
import { master, records } from '../../kit/upload';
import { getJSON } from '../../platform/catalogues';
import { bitacora, datos_generales_Wrenlo, insumos, material_registrado } from './tables';

// General data

/** A worker who is alone at the site has no operator to help. */
const helped = ({ no_empleados }: OpenPage['values']) => Number(no_empleados) !== 1;
const general = fields(datos_generales_Wrenlo, {
  no_empleados: { ...noted('no_empleados'), readonly: true },
  ubicacion: shown('Ubicación:', 'ubicacion'),
  fecha: shown('Fecha:', 'fecha'),
  operador: when(helped, text('Nombre del operador de apoyo:', 'operador')),
  horario: when(helped, hour('Horario de llegada del operador:', 'hora')),
});
export const guardarDatosGeneralesWrenlo = save(general, {
  requires: {
    operador: 'Debes colocar el nombre del Operador',
    horario: 'Debes colocar el horario de llegada del Operador',
  },
});

const materials = fields(material_registrado, {
  shampoo: text('Shampoo:', 'shampoo'),
  abrillantador: text('Abrillantador:', 'abrillantador'),
  desengrasante: text('Desengrasante:', 'desengrasante'),
  fecha_registro: noted('fecha_registro'),
});
export const registroMaterialWrenlo = save(materials, {
  sets: ({ values }) => ({ fecha_registro: values.fecha_registro || dateTime() }),
  says: 'Datos actualizados correctamente',
});
export const datosgeneralesWrenlo = page(
  'Datos generales',
  general,
  button('Guardar', guardarDatosGeneralesWrenlo),
  heading('Materiales registrados'),
  materials,
  button('Registrar materiales', registroMaterialWrenlo, 'secondary'),
);

// Supplies

export const supplies = ['Shampoo', 'Abrillantador', 'Desengrasante'];
const units = { Mililitros: 'Mililitros', Litros: 'Litros' };

/** How much there is of each supply; every entry is stored at once. */
const measured = (quantity: 'cantidad' | 'fin', unit: 'unidad' | 'Unidad_fin') =>
  supplies.map((nombre) =>
    beside(
      savedEach(
        fieldsWhere(
          insumos,
          { nombre },
          {
            [`cantidad${nombre}`]: number(`${nombre}:`, quantity),
            [`unidad${nombre}`]: choice('Unidad:', unit, units, ''),
          },
        ),
      ),
    ),
  );
export const formWrenlo1 = page('Insumos iniciales', ...measured('cantidad', 'unidad'));

const measuredAll =
  (quantity: 'cantidad' | 'fin', counts: (quantity: string | null) => boolean): Mark =>
  async (report) => {
    const rows = await readRows(insumos, report, [quantity]);
    return rows.length > 0 && rows.every((row) => counts(row[quantity]));
  };
const ended = measuredAll('fin', Boolean);

export const regresarRecorridoWrenlo11: Operation = async ({ report }) => {
  const missing = 'Faltan aún algunos insumos finales, ¿Estas seguro que deseas regresar?';
  if ((await ended(report)) || (await ask(missing))) return back();
};
export const formWrenlo3 = {
  ...page('Insumos finales', ...measured('fin', 'Unidad_fin')),
  back: regresarRecorridoWrenlo11,
};

// Vehicles

const vehicle = entry(bitacora, {
  id_vehiculo: noted('id_vehiculo'),
  eco: text('Número económico:', 'eco'),
  placa: text('Placa:', 'placa'),
  unidad: text('Tipo de unidad:', 'tipo_unidad'),
  modelo: text('Modelo:', 'modelo'),
  observaciones: longText('Observaciones:', 'observaciones'),
  imagenC: photo('Fotografía de evidencia:', 'foto_evidencia'),
  clave_sitio: noted('clave_sitio'),
});
const store = add(vehicle, {
  refuses: ({ values }) => !values.eco && !values.placa && 'Escribe el número económico o la placa del vehículo',
  sets: ({ values }) => ({ fecha: dateTime(), nuevo: values.id_vehiculo ? 0 : 1 }),
  says: 'Datos guardados correctamente',
});
export const guardarVehiculoWrenlo: Operation = async (page) => {
  const site = await readRow(datos_generales_Wrenlo, page.report, ['ubicacion']);
  page.values.clave_sitio = site?.ubicacion ?? '';
  await store(page);
  page.redraw();
};
const washed = {
  photo: 'foto_evidencia',
  texts: { 'Número económico': 'eco', Placa: 'placa', Observaciones: 'observaciones', Fecha: 'fecha' },
  words: {
    eco: (eco: string) => eco || 'Sin Número Económico',
    placa: (placa: string) => placa || 'Sin Placa',
    observaciones: (observed: string) => observed || 'Sin Observaciones',
  },
} as const;
export const formWrenlo2 = page(
  'Vehículos lavados',
  search('nombre_equipo', 'Vehículo:', {
    entries: () => getJSON<Entry[]>('Datos_Vehiculo_Wrenlo'),
    record: async (entry) => entry,
    by: () => 'buscador',
    fills: { id_vehiculo: 'id' },
    proposes: { eco: 'economico', placa: 'placa', unidad: 'tipo', modelo: 'modelo', observaciones: 'NombreEquipo' },
    placeholder: 'Selecciona un Vehículo...',
  }),
  vehicle,
  button('Guardar vehículo', guardarVehiculoWrenlo),
  list(bitacora, {
    id: 'table_bitacora',
    removed: 'El registro se elimino satisfactoriamente',
    ...washed,
  }),
);

// Closing

export const terminarServicioWrenlo = finish(datos_generales_Wrenlo, 'foto_salida');
export const yamevoyWrenlo = exitPage(terminarServicioWrenlo);

const summary = fields(datos_generales_Wrenlo, {
  no_empleados: noted('no_empleados'),
  ubicacion: shown('Ubicación:', 'ubicacion'),
  fecha: shown('Fecha:', 'fecha'),
  operador1: when(helped, shown('Operador:', 'operador')),
  horario1: when(helped, shown('Horario Operador:', 'hora')),
  supervisor: shown('Supervisor de marvisto:', 'supervisor_marvisto'),
});
const signature = signed(datos_generales_Wrenlo, 'firma_cliente');
export const guardarCierreWrenlo = saveClosing(signature, 'fecha_cliente', yamevoyWrenlo, UP_TO_THREE);
export const cierreWrenlo = page(
  'Cierre con Cliente',
  locates(() => say('error', 'Error en la Localización')),
  tabs({
    Cliente: [answers('Datos Generales', summary)],
    Recorrido: [cards(bitacora, 'Evidencias Bitacora', { id: 'evidencias', ...washed })],
    Cierre: [
      heading('Nombre y firma del supervisor de marvisto'),
      proposing(evaluation, async ({ report }) => ({
        NombreFirma: (await readRow(datos_generales_Wrenlo, report, ['supervisor_marvisto']))?.supervisor_marvisto,
      })),
      signature,
      button('Terminar servicio', guardarCierreWrenlo),
      lines('*Este apartado solo puede ser llenado por el supervisor de marvisto*'),
    ],
  }),
);

export const recorridoWrenlo1 = page(
  'Bitácora de lavado',
  tour({
    img1: section('Datos generales', datosgeneralesWrenlo, mdiAccount, answered(general)),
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

export const log: ReportType = {
  type: 'Bitacora',
  title: 'Bitácora de lavado',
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
