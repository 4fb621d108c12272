import { asTheyAre, comparable, said } from '../../kit/data/text';
import { inputs, oneOf, shown, when } from '../../kit/entries/fields';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { factsOf } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, type OpenPage, type Operation, onlyIf, type Page, page } from '../../kit/page/page';
import { go, replace } from '../../kit/page/router';
import { type Programme, renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport, typeMenu } from '../../kit/report/start';
import { getJSON } from '../../platform/catalogues';

/** The names of a company's two downloaded lists of customers. */
export const customerLists = (company: string) => [`clientes_desc_${company}`, `Clientes_${company}`] as const;

type Listed = Record<string, unknown>;

/** What a company's list says of those whom its programme calls so, each in letters of its own. */
export async function listedAs(name: string, company: string): Promise<Listed[]> {
  const [, records] = customerLists(company);
  const listed = await getJSON<Listed[]>(records).catch(() => []);
  const sought = comparable(name);
  return listed.filter(({ Nombre }) => comparable(said(Nombre)) === sought);
}

/**
 * What the list says of a visit's customer, by its keys. Of several who are called so, the visit tells the number, or else the address;
 * where that is still more than one, only what they share is known.
 */
export function saidOf({ id_cliente, direccion }: Visit, called: Listed[]): (key: string) => string {
  const alike = (key: string, text = '') =>
    called.filter((customer) => text && comparable(said(customer[key])) === comparable(text));
  const meant = [alike('IdCte', id_cliente), alike('Direccion', direccion), called].find(({ length }) => length) ?? [];
  // One who stands there several times is known as the last time.
  const each = new Map(meant.map((customer) => [said(customer.IdCte) || customer, customer]));
  return (key) => {
    const [text = '', ...others] = new Set([...each.values()].map((customer) => said(customer[key])));
    return others.length ? '' : text;
  };
}

const SEARCH = 'autocomplete-dropdown-ajax';

const customerOf = (company: string) =>
  customerSearch(SEARCH, 'Cliente:', {
    ...catalogued(...customerLists(company), 'IdCte'),
    fills: {
      id_cliente: 'IdCte',
      nombre_cliente: 'Nombre',
      horario_programado: 'HorarioProgramado',
      direccion: 'Direccion',
      persona_recibe: 'PersonaRecibe',
      documento_ingresar: 'DocumentoIngresar',
      telefono: 'Telefono',
      correo: 'Email',
    },
    placeholder: 'Seleccionar Cliente...',
    unlisted: BY_NAME,
    whole: ({ values }) => values.visita_programada === NOT_PROGRAMMED,
  });

const known = inputs(
  when(({ id_cliente, nombre_cliente }) => Boolean(id_cliente || nombre_cliente), {
    horario_programado: shown('Horario:'),
    direccion: shown('Dirección:'),
    persona_recibe: shown('Persona que recibe:'),
    documento_ingresar: shown('Documento para ingresar:'),
    telefono: shown('Teléfono:'),
    correo: shown('Correo:'),
  }),
);

const PROGRAMMED = 'Si';
const NOT_PROGRAMMED = 'No';
/** A programmed visit starts from the programme, or with its customer where there is no network. */
const whetherProgrammed: AnyBlock[] = [
  inputs({
    visita_programada: oneOf('¿La visita está programada?', undefined, {
      visitaSi: ['Sí', PROGRAMMED],
      visitaNo: ['No', NOT_PROGRAMMED],
    }),
  }),
  onlyIf(
    ({ values }) => values.visita_programada === PROGRAMMED,
    button('Abrir el programa de visitas', () => go('calendar'), 'secondary'),
  ),
];

/** What is told of a programmed visit, by the names that the arrival has for it. */
const labels = {
  Cliente: 'nombre_cliente',
  Empresa: 'empresa',
  Categoría: 'categoria',
  Descripción: 'descripcion',
  Horario: 'horario_programado',
  Dirección: 'direccion',
  'Persona que recibe': 'persona_recibe',
  Teléfono: 'telefono',
};
/** Most programmes have other names for some of it. */
const usual = { nombre_cliente: 'nombre_comercial', categoria: 'category', persona_recibe: 'person_receive' };

const expected: AnyBlock = { draw: ({ about }) => factsOf(about, labels) };

const atTheDoor = (start: Operation): AnyBlock[] => [
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', start),
];

interface Arrivals {
  /** What the programme calls what it tells of a visit. */
  names?: Record<string, string>;
  /** Whether the server must hear of visits that were in no programme. */
  asksProgrammed?: boolean;
}

/**
 * How a company's workers arrive: at a customer whom they look for, or at a visit from the programme, which hands over all
 * that it tells. The kind of the report is chosen next, in the menu.
 */
export function arrivals(menu: Page, company: string, { names = usual, asksProgrammed = false }: Arrivals = {}) {
  async function start(visit: Visit, page: OpenPage) {
    const { imagenC, geolocation = '' } = page.values;
    const { id_cliente, nombre_cliente = '', horario_programado = '' } = visit;
    if (!imagenC) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
    const customer = { id_cliente: id_cliente || nombre_cliente, nombre_cliente };
    const arrival = { ...customer, horario_programado, geolocalizacion_entrada: geolocation };
    await startReport(menu, arrival, { ...visit, ...customer, foto_llegada: imagenC });
  }

  const visited = customerOf(company);
  const startVisit: Operation = async (page) => {
    if (asksProgrammed && !page.values.visita_programada) {
      return refuse(page, 'visita_programada', 'Indica si la visita está programada');
    }
    if (!(await visited.isMeant(page))) return;
    const { imagenC, [SEARCH]: typed = '', ...visit } = page.values;
    const nombre_cliente = visit.nombre_cliente || typed.trim();
    if (!nombre_cliente) return refuse(page, SEARCH, 'El nombre del cliente es requerida para este proceso');
    return start({ ...visit, nombre_cliente }, page);
  };
  const arrival = page(
    'Ya llegué',
    ...(asksProgrammed ? whetherProgrammed : []),
    refreshed,
    visited,
    known,
    ...atTheDoor(startVisit),
  );

  const startProgrammed: Operation = (page) => start({ ...page.about, visita_programada: PROGRAMMED }, page);
  const programmedArrival = page('Ya llegué', refreshed, expected, ...atTheDoor(startProgrammed));
  const programme = {
    shows: Object.fromEntries(Object.entries(labels).map(([label, name]) => [label, names[name] ?? name])),
    async start(visit) {
      const told = renamed(visit, { ...asTheyAre('id_cliente', 'correo', ...Object.values(labels)), ...names });
      // The list also knows how to reach the customer.
      const listed = saidOf(told, await listedAs(told.nombre_cliente ?? '', company));
      return replace(programmedArrival, {
        ...told,
        telefono: told.telefono || listed('Telefono'),
        correo: told.correo || listed('Email'),
      });
    },
  } satisfies Programme;

  return { startVisit, arrival, startProgrammed, programmedArrival, programme };
}

export const kindsMenu = (kinds: Record<string, Operation>): Page =>
  typeMenu(
    'Tipo de cédula',
    heading('¿Qué vas a realizar?'),
    ...Object.entries(kinds).map(([title, choose]) => button(title, choose)),
  );
