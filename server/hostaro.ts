/*
 * Answers with fixed lists of customers, materials and remarks. Nothing here depends on the
 * request: the same lists go out each time, and a request to send mail gets 'ok' without being
 * read. The customers are derived from the table of sites, where the position of a row decides
 * both number and category.
 */
import type { Answers } from './received';

/**
 * A customer's number is 3100 plus the position of its first row. The first two rows share 3100,
 * so the third is 3102, and moving rows renumbers customers.
 */
const sites = [
  ['Súper La Canasta', 'Del Valle', 'Centro', 'Av. Coyoacán 1435, Del Valle, CDMX', 'Patricia Robles'],
  ['Súper La Canasta', 'Lindavista', 'Norte', 'Montevideo 321, Lindavista, CDMX', 'Óscar Lima'],
  ['Panificadora La Espiga', 'Planta Toluca', 'Poniente', 'Paseo Tollocan 1200, Toluca', 'Ing. Daniela Ávila'],
  ['Transportes Del Bajío', 'Patio Querétaro', 'Bajío', 'Carretera 57 km 201, Querétaro', 'Raúl Montes'],
  ['Hotel Plaza Real', 'Reforma', 'Centro', 'Paseo de la Reforma 88, CDMX', 'Lucía Barrera'],
  ['Bodegas del Puerto', 'Veracruz', 'Golfo', 'Recinto portuario, bodega 7, Veracruz', 'Elías Cano'],
] as const;

/**
 * Dealt out by position, one to a site; the sixth site finds none left and gets an empty category.
 */
const categories = [
  'Monitoreo de Roedores y Otras Plagas',
  'Monitoreo de Dispositivos UV',
  'Monitoreo de Servicios y/o Plaguicidas',
  'Tratamiento a Transportes',
  'Fumigación',
];

/** The branches of a customer share their number. */
const customers = sites.map(([nombre_cliente, sucursal, zona, direccion, personaRecibe], site) => ({
  id_cliente: 3100 + sites.findIndex(([customer]) => customer === nombre_cliente),
  nombre_cliente,
  nombre_comercial: nombre_cliente,
  sucursal,
  zona,
  direccion,
  personaRecibe,
  documentoIngresar: 'Identificación oficial',
  alcance: 'Interior y perímetro',
  category: categories[site] ?? '',
}));

/**
 * The first two go to the rodent list and the rest to the transport list, so a new material must
 * be put on the right side of that cut.
 */
const materials = [
  ['M-101', 'Rodentrex bloque'],
  ['M-115', 'Rodentrex pasta'],
  ['M-204', 'Cipertán 20 CE'],
  ['M-231', 'Blatigel'],
  ['M-310', 'Nebulín ULV'],
  ['Otro', 'Otro material'],
] as const;

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/hostaro';

export const hostaro: Answers = {
  '/ZRT2/app/EnviarCorreoZRT.php': () => 'ok',
  [`${LISTS}/clientes_desc.json`]: () =>
    customers.map(({ id_cliente, nombre_cliente, sucursal }) => ({
      id: id_cliente,
      name: `${nombre_cliente} · ${sucursal}`,
    })),
  [`${LISTS}/Clientes.json`]: () => customers,
  [`${LISTS}/datos_materiales_monroedor.json`]: () =>
    materials.slice(0, 2).map(([codigo, nombre_comercial]) => ({ codigo, nombre_comercial })),
  // The code is called codigo_material here, but codigo in the rodent list.
  [`${LISTS}/datos_materiales_transportes.json`]: () =>
    materials.slice(2).map(([codigo_material, nombre_comercial]) => ({ codigo_material, nombre_comercial })),
  [`${LISTS}/observaciones_serviplag.json`]: () =>
    ['Sellar coladeras', 'Reparar guardapolvos, puertas y mosquiteros', 'Retirar cartón del almacén'].map(
      (mantenimiento) => ({ mantenimiento }),
    ),
};
