/*
 * Answers the sellers' application for three companies. company builds one set of addresses:
 * customer lists per firm, the sellers' own lists and two addresses that receive forms. What
 * arrives is handed to keep under the seller's id from the first record, and the sender gets "ok".
 * The sets are then spread into one table keyed by address.
 */
import { type Answers, type Form, keep, parse, workers } from './received';

/**
 * The position feeds the telephone, so the first row ends in 3110 and the second in 3111. Where
 * there is no contact name, && leaves telephone and mail without a value of their own.
 */
export const clients = [
  ['4101', 'Hoteles Jacaranda SA de CV', 'Hotel Jacaranda Reforma', 'Elena Duarte'],
  ['4102', 'Operadora La Parroquia SA de CV', 'Café La Parroquia', 'Joel Barrera'],
  ['4103', 'Clínica San Rafael Norte AC', 'Clínica San Rafael', 'Dra. Alma Quiroz'],
  ['4104', 'Alimentos Sierra Alta SAPI', 'Comedor Sierra Alta', 'Chef Bruno Lira'],
  ['4105', 'Colegio Mar de Cortés AC', 'Colegio Mar de Cortés', 'Nadia Robles'],
  ['9999', 'PROYECTO SALES', 'Proyecto Sales', ''],
].map(([IdCte, Nombre, NombreComercial, NombreContacto], index) => ({
  IdCte,
  Nombre,
  NombreComercial,
  NombreContacto,
  Telefono: NombreContacto && `55 5200 31${10 + index}`,
  Correo: NombreContacto && `compras@cliente${IdCte}.mx`,
  Estatus: 'Activo',
}));

/** Every seller has the same segments, strategies and activities. */
const ofEverybody = (number: string, text: string, entries: string[]) =>
  workers().flatMap((usuario) =>
    entries.map((entry, index) => ({ usuario, Orden: index + 1, [number]: index + 1, [text]: entry })),
  );
/**
 * A function, so workers() is asked at each call and not once when the module loads.
 */
const lists = () => [
  ofEverybody('id_segmento', 'nombre_segmento', ['Hotelería', 'Restaurantes', 'Salud', 'Educación', 'Industria']),
  ofEverybody('id_estrategia', 'estrategia', ['Higiene de manos', 'Lavandería', 'Cocina y vajilla', 'Pisos']),
  ofEverybody('id_actividad', 'actividad', ['Levantamiento', 'Presentación', 'Prueba de producto', 'Cotización']),
];

const takeProjects = (form: Form, path: string) => {
  // A form without records is still kept, under an empty id.
  keep(String(parse(form.datos)[0]?.id_usuario ?? ''), { path, form });
  return 'ok';
};

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';

/** What a company's sellers are told, and what they tell beside their reports. */
const company = (folder: string, projects: string, script: string, arrivals: string): Answers => ({
  ...Object.fromEntries(
    ['OVK', 'MRW'].flatMap((firm) => [
      [`${LISTS}/${folder}/Clientes_${firm}.json`, () => clients],
      [
        `${LISTS}/${folder}/Clientes_desc_${firm}.json`,
        () => clients.map(({ IdCte, Nombre }) => ({ id: IdCte, name: Nombre })),
      ],
    ]),
  ),
  [`${LISTS}/${projects}.json`]: lists,
  [`${LISTS}/${script}`]: takeProjects,
  // Some companies' reports go to the same address.
  [arrivals]: (form, path) => {
    // Without datos_v the form isn't a seller's report: nothing is kept and no answer is given
    // here.
    if (!form.datos_v) return undefined;
    // The seller is read from id_usario here, not from id_usuario as in takeProjects.
    keep(String(parse(form.datos_v)[0]?.id_usario), { path, form });
    return 'ok';
  },
});

/**
 * selling('vantu', 'QW') gives the folder sales_vantu and the list Gestion-SE-QW.json. The script
 * is the same for each call, so in the merged table the later entry replaces an equal one.
 */
const selling = (name: string, letters: string) =>
  company(
    `sales_${name}`,
    `Gestion-SE-${letters}`,
    'Sales_pelmo-Gestion.php',
    `/ZRT2/app/guardarDatosVentasSales_${name}_D.php`,
  );

export const sales: Answers = {
  ...company('ovk', 'Gestion-SE-OVK', 'OVK-Gestion.php', '/ZRT2/app/guardardatosVenta.php'),
  ...selling('vantu', 'QW'),
  ...selling('pelmo', 'QY'),
};
