/*
 * Answers the supervisors' application about one site: cleaning routines, machines, materials,
 * orders and tickets. The lists are served under two folders alike, and the scripts beside them
 * receive forms or look up single tickets. Customer requests are the only state changed here:
 * takeRequest adds to the array, closeRequest dates a row in it, and mostrarTicketCliente reads it
 * back. It lives in memory, so a reload of the module starts again with one request.
 */
import { date, dateTime } from '../src/kit/data/dates';
import { concentradoRutinasDiarias } from './cleaning';
import { type Answers, type Form, keep, parse, workers } from './received';

/** The account of the demo: a site and a shift. */
export const account = ['Hospital Santa Elena', 'Matutino', ''] as const;
const [sitio] = account;
/**
 * Shared by machines, orders and requests, so that they all belong to the account's site.
 */
const id_sitio = 5101;

/**
 * Base64 spares escaping the markup and the # of the colours, which would start a fragment in an
 * address. btoa throws on characters beyond Latin-1, so the drawing must do without them.
 */
const picture = (colour: string) =>
  `data:image/svg+xml;base64,${btoa(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200"><path fill="#eef3f1" d="M0 0h320v200H0z"/><path fill="${colour}" d="M96 96h116a20 20 0 0 1 20 20v34H76v-34a20 20 0 0 1 20-20z"/><path fill="none" stroke="#4c6266" stroke-width="8" stroke-linecap="round" d="M214 98l42-62h22"/><circle cx="108" cy="156" r="14" fill="#13262b"/><circle cx="202" cy="156" r="14" fill="#13262b"/></svg>`,
  )}`;

/**
 * The position gives the id and the month: the first machine is 31, registered 2025-3-14, with no
 * zero before the month. The colour is taken out of the row and only goes into the picture.
 */
const machines = [
  ['Lavadora de pisos', 'T300', 'TN-48211', 'Tornado', 1, '#0b6b63'],
  ['Pulidora de alta velocidad', 'PX-20', 'PU-10934', 'Karvel', 1, '#b45309'],
  ['Aspiradora de polvo y agua', 'WD-5', 'AS-77120', 'Karvel', 0, '#1d5f9e'],
].map(([nombre, modelo, no_serie, marca, disponibilidad, colour], index) => ({
  id: 31 + index,
  id_sitio,
  sitio,
  disponibilidad,
  nombre,
  modelo,
  no_serie,
  marca,
  fecha_alta: `2025-${3 + index}-14`,
  foto_maquinaria: picture(String(colour)),
}));

/** Each area has its operator, and the daily work its hours. */
const routines = () =>
  concentradoRutinasDiarias().map(({ id_programa, hora, operador: _, ...routine }) => ({
    ...routine,
    id: id_programa,
    hora: `${hora} a ${String(Number(hora.slice(0, 2)) + 1).padStart(2, '0')}${hora.slice(2)}`,
    operador: `Operador ${1 + (routine.area_general.length % 3)}`,
    zona: routine.area_general === 'Sanitarios' ? 'Crítica' : 'General',
  }));

/**
 * Each row starts as a copy of the first daily routine and overrides what differs, so the spread
 * has to come first. The period becomes a key of its own: the first row gets semanal: '1'. The
 * hour is inherited as a span, where 07:00 has become "07:00 a 08:00".
 */
const special = () =>
  [
    ['Lavar la cancelería exterior', 'Fachada', 'semanal'],
    ['Sanitizar rejillas y ductos', 'Consulta externa', 'mensual'],
    ['Pulir y sellar el piso', 'Vestíbulo', 'trimestral'],
  ].map(([activi_especifica, area_especifica, period], index) => ({
    ...routines()[0],
    id: String(9500 + index),
    sitio,
    matutino: 'X',
    activi_especifica,
    area_especifica,
    [period!]: '1',
  }));

/**
 * Prices are texts, with a comma for thousands, and can't go through Number as they are.
 * fecha_pedido is set once, when the module loads, unlike the time on machine tickets.
 */
const materials = [
  ['JAB-20', 'Jabón líquido para manos', 'Garrafa 20 L', '412.50', 6],
  ['PAP-12', 'Papel higiénico jumbo', 'Caja 12 rollos', '385.00', 14],
  ['BOL-90', 'Bolsa negra 90 × 120', 'Kilo', '48.00', 30],
  ['CLO-05', 'Cloro al 6 %', 'Garrafa 5 L', '61.00', 9],
  ['', 'Escoba de 14"', 'Caja 24 piezas', '1,045.00', 0],
].map(([codigo_material = '', nombre_material, unidad, precio_unitario, stock]) => ({
  codigo_material,
  nombre_material,
  unidad,
  precio_unitario,
  inventario_sitio: stock,
  codigo_descripcion: `${codigo_material} ${nombre_material}`,
  version: 4,
  pedido: 10,
  fecha_pedido: date(),
}));

/** How each order stands: what was approved of a material, what was delivered already, and both states. */
const orders = Object.entries({ 1204: [10, 4, 1, 1], 1198: [8, 8, 1, 2], 1211: [0, 0, 0, 0] }).flatMap(
  ([id_pedido, [cantidad_aprobada, cantidad_entregada, estado_validacion, estado_entrega]]) =>
    materials.slice(0, 3).map(({ codigo_material, nombre_material }) => ({
      id_sitio,
      id_pedido,
      id_pedidoDetalle: `${id_pedido}-1`,
      fecha_pedido: date(),
      codigo_material,
      nombre_material,
      cantidad_solicitada: 10,
      cantidad_aprobada,
      cantidad_entregada,
      estado_validacion,
      estado_entrega,
    })),
);

/**
 * The first machine has no ticket. The second gets ticket 801 with id_cedula 7701 at the account's
 * site, the third 802 with 7702 at another one. The rows are built anew at each call, so their
 * time is that of the request.
 */
const machineTickets = () =>
  machines.slice(1).map(({ nombre, no_serie }, index) => ({
    id_ticket: 801 + index,
    id_cedula: 7701 + index,
    sitio: index ? 'Plaza Los Encinos' : sitio,
    folio: `TM-${801 + index}`,
    nombre_maquina: nombre,
    no_serie,
    tipo_ticket: 'Correctivo',
    comentarios: index ? 'No succiona' : 'El disco vibra al arrancar',
    fecha_registro: dateTime(),
  }));

/** What customers have asked for, by site. */
const requests = [{ id_ticket: 1, nomenclatura: 'TKC-0001', fecha_levanta: date(), fecha_cierre: '' }];

function takeRequest(form: Form, path: string) {
  const [ticket] = parse(form.datos_tickets);
  // Must be read before the new row goes in. Rows are never removed, so the length plus one is a
  // free number: after the first request comes 2, named TKC-0002.
  const id_ticket = requests.length + 1;
  const nomenclatura = `TKC-${String(id_ticket).padStart(4, '0')}`;
  // The newest request goes to the front, so lists show it first.
  requests.unshift({ id_ticket, nomenclatura, fecha_levanta: String(ticket?.fecha_levanta), fecha_cierre: '' });
  keep(String(ticket?.id_usuario_levanta), { path, form });
  // Name and number travel in one text, as in "TKC-0002._.2".
  return `${nomenclatura}._.${id_ticket}`;
}

function closeRequest(form: Form, path: string) {
  // Forms carry texts and the rows numbers, hence String before comparing.
  const found = requests.find(({ id_ticket }) => String(id_ticket) === form.id_ticket);
  // Changes the row in the shared array, so the next list shows the request as closed.
  if (found) found.fecha_cierre = form.fecha_cierre ?? '';
  // Kept even when no request matches and the answer is "Error".
  keep(form.id_usuario_atiende ?? '', { path, form });
  return found ? 'OK._.' : 'Error';
}

/**
 * Each key becomes a file name, served under both ejecutivos and supervisores; renaming one moves
 * its address.
 */
const lists = {
  sitios_gerente: () =>
    workers().map((id_gerente) => ({ id_gerente, id_sitio, id_sitio_nomivera: 'SE-01', presupuesto: 12000 })),
  concentradoVersionesProgramaLimpieza: routines,
  concentradoVersionesRutinasEspeciales: special,
  maquinarias: () => machines,
  Maquinaria_PELMOE: () => machines,
  tickets_maquinarias: machineTickets,
  materiales_lista_completa: () => materials,
  lista_materiales: () => materials,
  // Nine rows, three materials for each of three orders. Integer keys come out of Object.entries
  // in ascending order, so 1198 stands before 1204 however they are written.
  materiales_aprobacion_pedido: () => orders,
};

const SCRIPTS = '/ZRT2/app/pelmo2';
export const supervisores: Answers = {
  ...Object.fromEntries(
    Object.entries(lists).flatMap(([name, list]) =>
      ['ejecutivos', 'supervisores'].map((folder) => [`/ZRT2/app/ARCHIVOSJSONS/${folder}/${name}.json`, list]),
    ),
  ),
  [`${SCRIPTS}/guardarInicioCedulaReporteGeneral.php`](form, path) {
    keep(String(parse(form.datos_inicio_cedula)[0]?.id_usuario), { path, form });
    return 'ok';
  },
  [`${SCRIPTS}/getTicketsMaquinaria.php`]: machineTickets,
  // A number that matches no ticket gives undefined.
  [`${SCRIPTS}/getDataTicketMaquinaria.php`]: ({ id_cedula }) =>
    machineTickets().find((ticket) => String(ticket.id_cedula) === id_cedula),
  // Nothing is recorded, so the ticket stays in the list.
  [`${SCRIPTS}/cerrarTicketMaquinaria.php`]: () => 'ok',
  [`${SCRIPTS}/guardarTicketCliente.php`]: takeRequest,
  // The rows hold no site of their own; it is added as they are read.
  [`${SCRIPTS}/mostrarTicketCliente.php`]: () =>
    requests.map((request) => ({ ...request, id_sitio, nombre_sitio: sitio })),
  [`${SCRIPTS}/cerrarTicketLimpiezaCliente.php`]: closeRequest,
  '/PelmoIndicadores/php/AsistenciaDiaria.php': () => [
    {
      plantilla_am: 24,
      assist_morning: 19,
      vac_morning: 2,
      breaks_morning: 2,
      high_monrning: 1,
      vacant_morning: 3,
      downs: 1,
    },
  ],
};
