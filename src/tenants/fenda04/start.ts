/*
 * Takes a worker from the choice of a visit to a started report. The menu opens an arrival page
 * with a customer search, while a programmed visit opens one without it, its details being handed
 * over already. Both pages share the same blocks and the same operation, which picks the report by
 * the category in the page's address, gathers what is known of the customer and writes it as the
 * report's first row. The category must therefore be set before either page opens, and both ways
 * in do so.
 */
import { addRow } from '../../kit/data/rows';
import { asTheyAre, meant, textsIn } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { factsOf, type Labels } from '../../kit/lists/answers';
import { button, heading, ways } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { forgetArrival } from '../../kit/page/drafts';
import { type AnyBlock, type Operation, onlyIf, page } from '../../kit/page/page';
import { addressOf, go, replace } from '../../kit/page/router';
import type { Programme, Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { transaction } from '../../platform/database';
import { brokers } from './brokers';
import { media, operations, properties, resources } from './choices';
import { direct } from './cliente';
import { prospecting } from './prospeccion';

/**
 * Columns of the first row against the names their values are known by, shared by direct customers
 * and brokers: no_exterior, for one, is filled from exterior. Each kind spreads this first, so an
 * entry of its own for the same column would win.
 */
const property = {
  calle: 'street',
  no_exterior: 'exterior',
  no_interior: 'interior',
  colonia: 'colonia',
  alcaldia: 'alcaldia',
  ciudad: 'ciudad',
  cp: 'cp',
  tipo_operacion: 'operacion',
  tipo_inmueble: 'inmueble',
  dia: 'dia',
  hora: 'hora',
};

/**
 * The kinds of visit, each with what its first row takes of what is known: the value's name in the list of customers, or in a
 * list also that in the programme.
 */
const kinds: Record<string, { report: ReportType; takes: Record<string, string | string[]> }> = {
  [prospecting.type]: {
    report: prospecting,
    takes: {
      id_visita: 'IdCte',
      nombre_cliente: ['nombre_completo', 'nombreCliente'],
      telefono: 'celular',
      correo: 'correo',
      direccion: 'direccion',
      tipo_inmueble: 'inmueble',
      otro_inmuble: 'otro_inmueble',
      caracteristicas_generales: 'caracteristicas',
      foto_entrada: 'imagenC',
    },
  },
  [direct.type]: {
    report: direct,
    takes: {
      ...property,
      id_visita: 'IdCte',
      nombre: ['nombre_completo', 'nombreCliente'],
      celular: 'celular',
      correo: 'correo',
      presupuesto: 'presupuesto',
      tipo: ['tipo_recursos', 'tipo_recurso'],
      tipo_otro: 'otro_recurso',
      porque: ['porque', 'otro'],
      porqueotro: 'porqueotro',
      clave: 'clave_easy',
      propiedad: 'titulo_propiedad',
      asesor_asigando: 'agente',
      caracteristicas_inmueble: 'caracteristicas',
    },
  },
  [brokers.type]: {
    report: brokers,
    takes: {
      ...property,
      id_visita: 'IdCte',
      nombre_cliente: ['nombre_completo', 'cliente', 'nombreCliente'],
      celular_cliente: ['celular', 'celular_cliente'],
      correo_cliente: ['correo', 'correo_cliente'],
      presupuesto: 'presupuesto',
      tipo_recursos: 'tipo_recursos',
      otro_recurso: 'otro_recurso',
      porque_medio: 'porque',
      porque_otro_medio: 'porqueotro',
      clave_easy: 'clave_easy',
      titulo_propiedad: ['titulo_propiedad', 'propiedad_visitar'],
      nombre_asesor_asignado: 'agente',
      celular_asesor_asignado: ['', 'celular_fenda'],
      correo_asesor_asignado: ['', 'correo_fenda'],
      caracteristicas: 'caracteristicas',
      nombre_inmobiliaria: ['inmobiliaria', 'inmobiliaria_externa'],
      nombre_asesor_externo: ['asesor_externo', 'asesor_externo_coordina'],
      celular_asesor_externo: ['celular1', 'celular_externo_coordina'],
      correo_asesor_externo: ['correo1', 'correo_externo_asiste'],
      nombre_asesor_asiste: ['asesor_asiste', 'asesor_externo_asiste'],
      celular_asesor_asiste: ['celular2', 'celular_externo_asiste'],
      comision: ['', 'comision'],
      foto_entrada: 'imagenC',
    },
  },
};

/** The first of these values that is known: 0 stands for nothing chosen. */
const known = (visit: Visit, names: string | string[]) =>
  [names]
    .flat()
    .map((name) => visit[name])
    .find((value) => value && value !== '0');

/** Parts of an address may be empty: a house has no inner number, and nobody is asked for the borough of a broker's property. */
const mayLack = (report: ReportType) => [
  ...['calle', 'no_exterior', 'no_interior', 'colonia', 'ciudad', 'cp'],
  ...(report === brokers ? ['alcaldia'] : []),
];

/** What a visit begins with as a form offers it, in whatever letters it is known. */
const offered: Record<string, string[]> = {
  tipo_inmueble: properties,
  tipo_operacion: operations,
  tipo: resources,
  tipo_recursos: resources,
  porque: media,
  porque_medio: media,
};

export const iniciarClienteFenda04: Operation = async (page) => {
  if (!(await visited.isMeant(page))) return;
  const { about, values } = page;
  // The assertions hold because both ways here give a category that is a key of kinds: the menu
  // passes a report's type, and the programme turns away what it can't match. A new way to this
  // page has to do the same.
  const { report, takes } = kinds[about.category!]!;
  // What was entered on the page wins over what came with the visit. An entry hides the visit's
  // value of the same name even when it is empty.
  const visit = { ...about, ...values };
  // The report's own customer name prefers nombreCliente, while the first row looks at
  // nombre_completo before it, so the two can differ when both are known.
  const nombre_cliente = known(visit, ['nombreCliente', 'nombre_completo', 'cliente']);
  if (!nombre_cliente) return refuse(page, 'nombreCliente', 'El nombre del cliente es requerido');

  // What nobody has told yet stays without a value: its section is still to be filled.
  const first = Object.entries(takes).flatMap(([column, names]) => {
    // With no alcaldia known, a broker's visit stores an empty text, while a direct one leaves the
    // column out. A tipo_inmueble of '0' counts as unknown and, as it may not be lacking, is left
    // out as well.
    const value = known(visit, names) ?? (mayLack(report).includes(column) ? '' : undefined);
    // An empty list vanishes in flatMap, so an unknown column never becomes a pair. Columns with a
    // list in offered are matched against its choices; the others get an empty list.
    return value === undefined ? [] : [[column, meant(value, offered[column] ?? [])]];
  });
  // The callback receives the new report's id and the transaction to write with. It adds the row
  // to the first table of the report, so the columns in takes have to be columns of that table.
  await startReport(
    report.tour,
    {
      tipo_cedula: report.type,
      id_cliente: known(visit, ['id_cliente', 'IdCte']) ?? '',
      nombre_cliente,
      geolocalizacion_entrada: values.geolocation ?? '',
    },
    (tx, id) => addRow(tx, report.tables[0], id, Object.fromEntries(first)),
  );
};

/**
 * Makes a label's value out of several names, of which the first known one is shown. Labels with a
 * single source give its name directly.
 */
const told =
  (...names: string[]) =>
  (visit: Visit) =>
    known(visit, names);
const shows: Labels = {
  'Nombre completo': told('nombre_completo', 'cliente', 'nombreCliente', 'nombre_comercial'),
  Celular: told('celular', 'celular_cliente'),
  Correo: told('correo', 'correo_cliente'),
  Inmobiliaria: told('inmobiliaria', 'inmobiliaria_externa'),
  'Asesor externo': told('asesor_externo', 'asesor_externo_coordina'),
  'Propiedad a visitar': told('titulo_propiedad', 'propiedad_visitar'),
  'Clave del inmueble': 'clave_easy',
  Dirección: 'direccion',
  Día: told('dia', 'fecha'),
  Hora: 'hora',
};

/**
 * The photo is asked for unless the visit is a direct one, which matches kinds: only the other two
 * take imagenC as their foto_entrada.
 */
const arrival: AnyBlock[] = [
  { draw: ({ about, values }) => factsOf({ ...about, ...values }, shows) },
  onlyIf(({ about }) => about.category !== direct.type, inputs({ imagenC: photo('Fotografía de llegada:') })),
  arrivalPosition,
  button('Ya llegué', iniciarClienteFenda04),
];

/**
 * The first name in each entry of takes is the one used by the list of customers, so these are the
 * values a chosen customer brings along. The set removes names that several kinds share, such as
 * IdCte. The photo is left out because it is taken on arrival and doesn't come from the list.
 */
const recorded = [
  ...new Set(Object.values(kinds).flatMap(({ takes }) => Object.values(takes).map((names) => [names].flat()[0]!))),
].filter((name) => name && name !== 'imagenC');

const visited = customerSearch('nombreCliente', 'Cliente:', {
  ...catalogued('Clientes_Fenda04', 'Clientes_Fenda04_desc', 'IdCte'),
  // Stands after the spread so that it replaces any entries given there. Each customer gets its
  // IdCte as id as well.
  entries: async () =>
    (await textsIn<'IdCte' | 'Busca'>('Clientes_Fenda04')).map((entry) => ({ ...entry, id: entry.IdCte })),
  by: () => 'Busca',
  fills: { nombreCliente: 'nombre_completo', ...asTheyAre(...recorded) },
  placeholder: 'Seleccionar Cliente...',
  unlisted: BY_NAME,
});

export const yallegueFenda = page('Ya llegué', refreshed, visited, ...arrival);

/** The arrival at a visit of the programme. */
export const yallegueFenda2 = page('Ya llegué', refreshed, ...arrival);

/** Each arrival begins anew: what an earlier one has left under the same kind was another customer's. */
const start =
  (category: string): Operation =>
  async () => {
    // The address is made of the same page and category as the one opened below, so only the draft
    // of this kind is forgotten. It is awaited so that the page can't open on the old entries.
    await transaction((tx) => forgetArrival(tx, addressOf(yallegueFenda, { category })));
    return go(yallegueFenda, { category });
  };
export const menuFenda04 = page(
  'Tipo de visita',
  ways(
    heading('¿Qué vas a realizar?'),
    button('Prospección', start(prospecting.type)),
    button('Clientes Directos', start(direct.type)),
    button('Brokers', start(brokers.type)),
  ),
);

/** Programmed visits with another agency's adviser come without a kind. Any of what is told of these alone gives them away. */
const toldOfBrokers = ['inmobiliaria_externa', 'asesor_externo_coordina', 'asesor_externo_asiste', 'comision'];

export const programme: Programme = {
  shows,
  start(visit) {
    // One known value is enough: a visit with a comision of '5' is a broker's, but one with '0'
    // and nothing else of these is a direct one. A category given by the visit itself goes before
    // this.
    const unnamed = known(visit, toldOfBrokers) ? brokers.type : direct.type;
    const category = meant(visit.category || unnamed, Object.keys(kinds));
    if (!kinds[category]) return say('warning', 'Esta visita no tiene un reporte en la aplicación', 'Aviso');
    // Its details may name nobody: then it is to whom the calendar has named.
    const nombreCliente = known(visit, ['nombreCliente', 'nombre_completo', 'cliente', 'nombre_comercial']) ?? '';
    // The name and the category follow the spread so that they replace the visit's own. If the
    // name is still empty, the page opens, but the arrival is refused until a name is known.
    return replace(yallegueFenda2, { ...visit, nombreCliente, category });
  },
};
