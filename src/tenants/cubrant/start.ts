/*
 * Registers the arrival at a customer and leads on to the choice of a service. Two arrival pages
 * share their fields and button: one searches for the customer, the other opens from a programme's
 * visit with what that visit knows. The button checks the photo and the customer, then hands the
 * arrival to startReport together with the menu of services. The service chosen there fills its
 * first row from those values through maps that go from column to arrival name.
 */
import { branches } from '../../families/treatments/branches';
import { inputs, shown, text, when } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading, tapTime } from '../../kit/page/button';
import { type AnyBlock, fitting, type Operation, opening, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { desasolve, extraccion, mantenimiento, trampa } from './reports';

/** What a service's first row takes from the arrival, by its columns. */
const site = {
  foto_entrada: 'imagenC',
  nombre_cliente: 'nombre_cliente',
  sucursal: 'sucursal',
  razon_social: 'razon_social',
  fecha: 'fecha',
  direccion: 'ubicacion_sucursal',
};
/**
 * Only the grease trap has these columns. The same names are spread into known, so that they
 * travel from the customer or the visit through the arrival to the trap's row.
 */
const trap = {
  estaciones: 'estaciones',
  numero_estaciones: 'numero_estaciones',
  capacidad: 'capacidad',
  ubicacion: 'ubicacion',
};
/**
 * In row the key is the column to fill and the value is the name to read: direccion is taken from
 * ubicacion_sucursal, and foto_entrada from imagenC.
 */
const generate = (type: ReportType, row: Record<string, string> = site) =>
  chooseType(type, (visit) => renamed(visit, row));
export const generarTrampaCubrant = generate(trampa, { ...site, ...trap });
export const generarExtraccionCubrant = generate(extraccion);
export const generarMantenimientoCubrant = generate(mantenimiento);
export const generarDesasolveCubrant = generate(desasolve);

export const menuCubrant = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button(trampa.title, generarTrampaCubrant),
  button(extraccion.title, generarExtraccionCubrant),
  button(mantenimiento.title, generarMantenimientoCubrant),
  button(desasolve.title, generarDesasolveCubrant),
);

const SEARCH = 'cliente-Vantu';

export const buscarClienteCubrant: Operation = async (page) => {
  const { imagenC, id_cliente = '', nombre_cliente = '', sucursal, geolocation = '' } = page.values;
  // The page opened from the programme has no search, so there the message belongs to the typed
  // name.
  const customer = page.definition === yallegueCubrant2 ? 'nombre_cliente' : SEARCH;
  // With a name already given, only the branch can be what is lacking.
  const unknown = nombre_cliente ? 'sucursal' : customer;
  // A branch of nothing but spaces counts as missing, since trim leaves an empty text.
  const isKnown = nombre_cliente && sucursal?.trim();
  // The photo is checked first. Where the customer is unclear too, both inputs are named in the
  // one refusal.
  if (!imagenC)
    return refuse(page, isKnown ? 'imagenC' : ['imagenC', unknown], 'La fotografía es requerida para este proceso');
  if (!isKnown) return refuse(page, unknown, 'Favor de verificar el nombre del cliente', 'Cliente no encontrado');
  // Taken once, so that the report's fecha_entrada and the fecha of the service's row are the same
  // moment. It is spread after page.values and wins over a fecha there.
  const fecha = tapTime();
  await startReport(
    menuCubrant,
    { fecha_entrada: fecha, id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation },
    { ...page.values, fecha },
  );
};

/**
 * The branch, company name and address appear only once there is a customer's name.
 */
const arrived: AnyBlock[] = [
  inputs({
    ...when(({ nombre_cliente }) => Boolean(nombre_cliente), {
      sucursal: text('Sucursal:'),
      razon_social: shown('Razon Social:'),
      ubicacion_sucursal: shown('Dirección:'),
    }),
    imagenC: photo('Fotografía de llegada:'),
  }),
  arrivalPosition,
  button('Ya llegué', buscarClienteCubrant),
];

/** What is known of a customer, by the names of the company's list and of its programme. */
const known = {
  id_cliente: 'id_cliente',
  razon_social: 'razon_social',
  ...trap,
  ubicacion_sucursal: 'ubicacion_sucursal',
};

export const yallegueCubrant = page(
  'Ya llegué',
  refreshed,
  customerSearch(SEARCH, 'Cliente:', {
    ...branches,
    fills: { ...known, nombre_cliente: 'nombre_cliente' },
    proposes: { sucursal: 'sucursal' },
    placeholder: 'Seleccionar Cliente...',
  }),
  ...arrived,
);

/** Each visit has an arrival of its own, also where two are to the same customer. */
const visited = { id_visita: 'id_visita', ...known, nombre_cliente: 'marca', sucursal: 'sucursal' };
/**
 * An empty marca falls back to nombre_comercial, and then to an empty text. With marca '' and
 * nombre_comercial 'Centro', nombre_cliente becomes 'Centro'.
 */
export const startFromProgramCubrant = (visit: Visit) =>
  replace(yallegueCubrant2, renamed({ ...visit, marca: visit.marca || visit.nombre_comercial || '' }, visited));
/**
 * A visit with a name shows it as a heading. Without one the page asks for it in nombre_cliente,
 * the same id that buscarClienteCubrant uses for its refusal on this page, so the two must change
 * together.
 */
export const yallegueCubrant2 = page(
  'Ya llegué',
  opening((page) => {
    for (const [id, value] of Object.entries(page.about)) page.show(id, value);
  }),
  fitting(({ about }) =>
    about.nombre_cliente ? heading(about.nombre_cliente) : inputs({ nombre_cliente: text('Cliente:') }),
  ),
  ...arrived,
);
