import { nothing } from 'lit-html';
import { date } from '../../kit/data/dates';
import { cedulas_general, workerName } from '../../kit/data/report';
import { readRow } from '../../kit/data/rows';
import { asTheyAre } from '../../kit/data/text';
import { choice, inputs } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, placeAtTheDoor } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { factsOf } from '../../kit/lists/answers';
import { button, heading, tapTime } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type Block, type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { giveType, startReport, typeMenu } from '../../kit/report/start';
import { type ReportType, typeNamed } from '../../kit/report/type';
import type { Transaction } from '../../platform/database';
import { online } from '../../platform/network';
import { store } from '../../platform/store';
import { begin, goesOn, lacking, types } from './beginning';
import { catchUp, untold } from './registration';
import { aloud, announce, known, register } from './server';

/** The columns by the keys of the downloaded customers. */
const catalogue = {
  id_cliente: 'IdCliente',
  horario_programado: 'HorarioProgramado',
  rfc_cliente: 'RFC',
  nombre_contacto: 'NombreContacto',
  telefono_contacto: 'TelefonoContacto',
  correo_contacto: 'CorreoContacto',
  tipo_visita: 'TipoServicio',
  marca: 'brand',
  tipo_motor: 'motor_type',
  marca_motor: 'motor_brand',
  modelo: 'motor_model',
  serie: 'serie',
  numero_serie: 'serie',
  aditamentos: 'aditaments',
  id_visita: 'id_visita',
  orden_servicio: 'order_service',
};

/** The numbers that nobody has waited for, by day and visit: whoever comes back to it gets that one, and the server no second report. */
const numbers = new Map<string, Promise<string>>();

const visited = customerSearch('cliente-txn', 'Cliente:', {
  ...catalogued('clientes_desc_TXN', 'Clientes_TXN', 'id'),
  by: ({ values }) => values['tipe-search'] || 'order_service',
  tells: ['order_service', 'serie', 'address'],
  // What is chosen says so itself, below.
  apart: [],
  fills: { 'cliente-txn': 'Nombre', ...catalogue },
  placeholder: 'Seleccionar Cliente...',
  unlisted: 'Sin resultados: aquí los clientes no se buscan por nombre, pero la visita llevará el que escribas',
});

/** Once somebody is chosen, the search says only what they are called: of the customer's orders this is the one. */
const ordered: AnyBlock = {
  draw: ({ values }) => factsOf(values, { 'Orden de servicio': 'orden_servicio', 'Número de serie': 'serie' }),
};

/**
 * The server gives the report its number first: without one there is no report, and none either for a worker who did not wait
 * for it and works on another one by now.
 */
export const iniciarCedula: Operation = async (page) => {
  const { values, signal } = page;
  const { imagenC: foto_entrada = '', 'cliente-txn': nombre_cliente = '' } = values;
  const lacks = lacking(foto_entrada, nombre_cliente);
  if (lacks) return refuse(page, ...lacks);
  if (!(await visited.isMeant(page))) return;
  if (!online()) return say('error', 'Necesitas Internet o Datos moviles para continuar!', 'Error');

  const visit: Visit = { ...renamed(values, asTheyAre(...Object.keys(catalogue))), foto_entrada, nombre_cliente };
  // The worker may be quicker than the phone, which still looks for its place.
  const geolocalizacion_entrada = (await aloud(placeAtTheDoor(page))) ?? '';
  if (signal.aborted) return;
  const start = {
    id_usuario: store.read('id_usuario'),
    nombre_usuario: workerName(),
    fecha_entrada: tapTime(),
    geolocalizacion_entrada,
    ...renamed(visit, {
      id_cliente: 'id_cliente',
      horario_programado: 'horario_programado',
      foto_llegada: 'foto_entrada',
      tipo_servicio: 'tipo_visita',
      nombre_cliente: 'nombre_cliente',
    }),
  };
  const same = [date(), visit.orden_servicio, nombre_cliente].join();
  const number = numbers.get(same) ?? register('setDatosGeneralesInicio', start);
  numbers.set(same, number);
  const cedulaResponse = await aloud(number);
  if (cedulaResponse && signal.aborted) return;
  numbers.delete(same);
  if (!cedulaResponse) return;
  const { id_cliente = '', horario_programado = '' } = visit;
  const arrival = { id_cliente, nombre_cliente, horario_programado, geolocalizacion_entrada };
  await startReport(menuTXN, arrival, { ...visit, cedulaResponse });
};

export const yallegueTXN = page(
  'Ya llegué',
  inputs({
    'tipe-search': {
      ...choice<never>(
        'Buscar por:',
        undefined,
        { IdCte: 'Número de cliente', IdCliente: 'Clave de cliente', serie: 'Número de serie', address: 'Dirección' },
        'Orden de servicio',
      ),
      // An order is no address.
      starts: (page) => page.enter('cliente-txn', ''),
    },
  }),
  visited,
  ordered,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', iniciarCedula),
);

/** The server's word for a report that is being filled. */
const IN_PROCESS = 1;

/**
 * Both servers learn the type. When the second refuses it, the worker stays, and goes on with another tap: the report has its
 * rows, and its tour tells the server once more.
 */
const generatePath =
  (name: string): Operation =>
  async ({ report, signal, reload }) => {
    const type = types[name]!;
    const master = await readRow(cedulas_general, report, ['tipo_cedula']);
    if (master?.tipo_cedula === type.type) return replace(type.tour);
    async function first(tx: Transaction, _: number, visit: Visit) {
      await begin(tx, report, type, visit);
      await untold(tx, report);
    }
    if (!(await giveType(report, type, first))) return;
    const news = [String(report), type.type, IN_PROCESS, store.read('id_usuario')];
    announce('actualizacion_cedula', 'arrProcesoTXN', news, 'Cedula en Proceso');
    const { idCedulaServer } = await known(report);
    const isTaken = !idCedulaServer || (await aloud(catchUp(report, name)));
    if (!signal.aborted) return isTaken ? replace(type.tour) : reload();
  };

export const generarLevantamientoTXN = generatePath('Levantamiento');
export const generarMantenimientoTXN = generatePath('Mantenimiento');
export const generarVentaTXN = generatePath('Ventas');
export const generarServicioTXN = generatePath('Servicios');

const hasBegun: Block<ReportType | undefined> = {
  load: async ({ report }) => typeNamed((await readRow(cedulas_general, report, ['tipo_cedula']))?.tipo_cedula),
  draw: (page, type) => (type ? goesOn(type.title).draw(page, undefined) : nothing),
};

export const menuTXN = typeMenu(
  'Tipo de cédula',
  hasBegun,
  heading('¿Qué vas a realizar?'),
  button('Levantamiento', generarLevantamientoTXN),
  button('Mantenimiento', generarMantenimientoTXN),
  button('Venta', generarVentaTXN),
  button('Servicio', generarServicioTXN),
);
