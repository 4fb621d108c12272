/*
 * Starts a visit report on arrival, by two ways that meet in `start`. Without an appointment, a
 * customer search fills the page's values; from the programme, the visit travels along as what the
 * page is about. `renamed` brings either source under the column names of `visita_maxorel`, so
 * `start` needs no knowledge of where a value came from. `start` then refuses a visit without a
 * customer name, or opens the report on its tour and adds the visit's row.
 */
import { dateTime, platformDateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { comparable } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { factsOf } from '../../kit/lists/answers';
import { button, tapTime } from '../../kit/page/button';
import { type AnyBlock, type OpenPage, type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { correctivo } from './corrective';
import { customerName } from './general';
import { kindNamed } from './one-machine';
import { preventivo } from './preventive/type';
import { forgetMachine, machineOf, order, prospectMachine } from './prospect';
import { visita_maxorel } from './tables';
import type { VisitType } from './visit-type';

/** Starts a visit with all that is known of it, by the columns. */
async function start(
  { type, tourOf }: VisitType,
  { horario_programado, id_prospecto, id_suc_prospecto, ...visit }: Visit,
  page: OpenPage,
) {
  const { imagenC, geolocation = '' } = page.values;
  // `horario_programado`, `id_prospecto` and `id_suc_prospecto` were taken out of `visit` in the
  // signature, because the rest is spread into a row of `visita_maxorel`, which has no such
  // columns.
  const { id_cliente = '', cliente, sucursal_cliente, type_equipo } = visit;
  const nombre_cliente = customerName(cliente, sucursal_cliente);
  const nameless = 'El nombre del cliente es requerida para este proceso';
  // A name of blanks alone counts as none. This stands before `startReport`, so a refused visit
  // leaves no report behind.
  if (!nombre_cliente.trim()) return refuse(page, SOUGHT, nameless);
  // Taken once and used twice, so that the report's `fecha_entrada` and the row's `fecha` are the
  // same moment.
  const fecha = tapTime(type === preventivo.type ? platformDateTime : dateTime);
  // What is not known stays open in the general data.
  const row = Object.fromEntries(Object.entries(visit).filter(([, value]) => value));
  // `row` is spread first, so `fecha` and the photo win over equal names in it. Without a photo
  // the column gets null.
  await startReport(
    tourOf(type_equipo),
    {
      tipo_cedula: type,
      fecha_entrada: fecha,
      id_cliente,
      nombre_cliente,
      horario_programado,
      geolocalizacion_entrada: geolocation,
    },
    (tx, report) => addRow(tx, visita_maxorel, report, { ...row, fecha, foto_llegada: imagenC || null }),
  );
}

// Without an appointment

/** The inputs that a chosen customer fills, by the columns that keep them. */
const filled = {
  id_cliente: 'id_cliente',
  cliente: 'nombre_comercial',
  sucursal_cliente: 'sucursal',
  no_orden: 'order_number',
  direccion: 'direccion',
  telefono: 'telefono',
  correo: 'correo',
  equipo: 'equipo',
  marca: 'marca',
  modelo: 'modelo',
  serie: 'serie',
  falla_reportada: 'razon_servicio',
  horario_programado: 'horario_programado',
};

/**
 * Both the id of the search input and the key of its text in the page's values, which
 * `buscarClienteMaxorel` falls back on.
 */
const SOUGHT = 'autocomplete-dropdown-ajax';

/**
 * `fills` goes from input id to catalogue column, and `filled` from visit column to input id. A
 * catalogue's `descripcion` thus lands in `razon_servicio` and is kept as `falla_reportada`.
 * `store` is only shown, as `filled` does not name it.
 */
const visited = customerSearch(SOUGHT, 'Cliente:', {
  ...catalogued('clientes_desc_maxorel', 'Clientes_maxorel', 'IdCte'),
  fills: {
    [SOUGHT]: 'Nombre',
    id_cliente: 'IdCliente',
    nombre_comercial: 'Nombre_comercial',
    sucursal: 'Sucursal',
    order_number: 'order_number',
    store: 'store',
    direccion: 'Direccion',
    telefono: 'telefono',
    correo: 'correo',
    equipo: 'equipo',
    marca: 'marca',
    modelo: 'modelo',
    serie: 'serie',
    razon_servicio: 'descripcion',
    horario_programado: 'HorarioProgramado',
  },
  placeholder: 'Seleccionar Cliente...',
  unlisted: BY_NAME,
});

export const buscarClienteMaxorel: Operation = async (page) => {
  if (!(await visited.isMeant(page))) return;
  const visit = renamed(page.values, filled);
  // A customer who is not in the catalogue goes by the typed text: with no `nombre_comercial`, "
  // Hotel Sol " becomes "Hotel Sol". With neither, the name is empty and `start` decides.
  const cliente = visit.cliente || page.values[SOUGHT]?.trim() || '';
  // `filled` has no `type_equipo`, so `tourOf` gets undefined and the row leaves that column open.
  return start(correctivo, { ...visit, cliente, tipo_servicio: correctivo.type }, page);
};

const chosen: AnyBlock = {
  draw: ({ values }) =>
    factsOf(values, {
      'Nombre comercial': 'nombre_comercial',
      'Orden de servicio': 'order_number',
      Sucursal: 'sucursal',
      Tienda: 'store',
      Dirección: 'direccion',
      Teléfono: 'telefono',
      Correo: 'correo',
      Equipo: 'equipo',
      Marca: 'marca',
      Modelo: 'modelo',
      'Número de serie': 'serie',
      'Motivo del servicio': 'razon_servicio',
      'Horario programado': 'horario_programado',
    }),
};

export const yallegueMaxorel = page(
  'Ya llegué',
  refreshed,
  visited,
  chosen,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClienteMaxorel),
);

// From the programme

/** What the programme tells of a visit, by the columns that keep it. */
const programmed = {
  id_visita_calendario: 'id_visita',
  cliente: 'nombre_comercial',
  no_orden: 'orden_servicio',
  sucursal_cliente: 'sucursal',
  direccion: 'direccion',
  ciudad: 'ciudad',
  telefono: 'telefono',
  correo: 'correo',
  tipo_servicio: 'category',
  equipo: 'equip',
  marca: 'mark',
  modelo: 'model',
  serie: 'serie',
  id_cliente: 'id_cliente',
  horario_programado: 'fecha',
  falla_reportada: 'description',
  type_equipo: 'type_equip',
  id_sucursal_si: 'id_sucursal_si',
  orden_prospecto: 'orden_prospecto',
  id_equipo: 'id_equipo',
  equipo_asignado: 'equipo_asignado',
  id_prospecto: 'id_prospecto',
  id_suc_prospecto: 'id_suc_prospecto',
};

/**
 * The renamed visit is what `iniciarVisitaMaxorel` later reads from `page.about`.
 */
export const startFromProgramServ = (visit: Visit) => replace(yallegueMaxorel2, renamed(visit, programmed));

/** What a preventive visit is to is chosen once it has begun, whatever the order says. */
export const iniciarVisitaMaxorel: Operation = async (page) => {
  // The machine comes last in the spread, so its values replace those that the programme told.
  const visit: Visit = { ...page.about, ...machineOf(page) };
  // Both sides pass through `comparable`, so the match does not hang on exact spelling. A missing
  // service type counts as empty text, and whatever does not match is corrective.
  const isPreventive = comparable(visit.tipo_servicio ?? '') === comparable(preventivo.type);
  // The empty `type_equipo` replaces the programme's: it is falsy, so `start` keeps it out of the
  // row, and `tourOf` is not led to one machine's tour.
  if (isPreventive) await start(preventivo, { ...visit, type_equipo: '' }, page);
  else await start(correctivo, { ...visit, type_equipo: kindNamed(visit.type_equipo) }, page);
  // Has to follow `start`, and is not reached if that throws.
  forgetMachine(page);
};

export const yallegueMaxorel2 = page(
  'Ya llegué',
  order,
  prospectMachine,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', iniciarVisitaMaxorel),
);
