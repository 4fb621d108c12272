import { known } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { inputs, oneOf, shown, whenAll } from '../../kit/fields';
import { type AnyBlock, type Block, type OpenPage, type Operation, onlyIf, type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { named, type Programme, remember, remembered, type Visit } from '../../kit/programme';
import { refreshed } from '../../kit/refreshes';
import { go, replace } from '../../kit/router';
import { catalogued, search } from '../../kit/search';
import { startReport, typeMenu } from '../../kit/start';

/** The names of a company's two downloaded lists of customers. */
export const customerLists = (company: string) => [`clientes_desc_${company}`, `Clientes_${company}`] as const;

const SEARCH = 'autocomplete-dropdown-ajax';

const customers = (company: string): AnyBlock[] => [
  refreshed,
  search(SEARCH, 'Cliente:', {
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
      empresa: 'Empresa',
    },
    placeholder: 'Seleccionar Cliente...',
  }),
  inputs(
    whenAll(({ id_cliente }) => Boolean(id_cliente), {
      direccion: shown('Dirección:'),
      persona_recibe: shown('Persona que recibe:'),
      documento_ingresar: shown('Documento para ingresar:'),
    }),
  ),
];

const PROGRAMMED = 'Si';
const NOT_PROGRAMMED = 'No';
const whetherProgrammed = inputs({
  visita_programada: oneOf('¿La visita está programada?', undefined, {
    visitaSi: ['Sí', PROGRAMMED],
    visitaNo: ['No', NOT_PROGRAMMED],
  }),
});
const isProgrammed = ({ values }: OpenPage) => values.visita_programada === PROGRAMMED;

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
const renamed = { nombre_cliente: 'nombre_comercial', categoria: 'category', persona_recibe: 'person_receive' };

const expected: Block<Visit> = { load: remembered, draw: (_, visit) => known(visit, labels) };

const atTheDoor = (start: Operation): AnyBlock[] => [
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', start),
];

/**
 * How a company's workers arrive: at a customer whom they look for, or at a visit from the programme, which hands over all
 * that it tells. The kind of the report is chosen next, in the menu.
 */
export function arrivals(menu: Page, company: string, names: Record<string, string> = renamed) {
  /** Until the kind is chosen, what is known of the visit is kept. */
  async function start(visit: Visit, { values: { imagenC, geolocation = '' } }: OpenPage) {
    const { id_cliente = '', nombre_cliente, horario_programado } = visit;
    const refuse = (text: string) => say('warning', text, 'Falta un campo');
    if (!nombre_cliente) return refuse('El nombre del cliente es requerida para este proceso');
    if (!imagenC) return refuse('La fotografía es requerida para este proceso');
    await startReport({ id_cliente, nombre_cliente, horario_programado, geolocalizacion_entrada: geolocation });
    remember({ ...visit, foto_llegada: imagenC });
    await replace(menu);
  }

  /** Who is in no list yet can be visited by their name. */
  const startVisit: Operation = (page) => {
    const { imagenC, [SEARCH]: typed = '', ...customer } = page.values;
    const nombre_cliente = customer.nombre_cliente || typed.trim();
    return start({ ...customer, nombre_cliente, visita_programada: NOT_PROGRAMMED }, page);
  };
  const arrival = page(
    'Ya llegué',
    whetherProgrammed,
    onlyIf(
      isProgrammed,
      button('Abrir el programa de visitas', () => go('calendar')),
    ),
    onlyIf((page) => !isProgrammed(page), ...customers(company), ...atTheDoor(startVisit)),
  );

  const startProgrammed: Operation = (page) => start({ ...remembered(), visita_programada: PROGRAMMED }, page);
  const programmedArrival = page('Ya llegué', expected, ...atTheDoor(startProgrammed));
  const programme = {
    shows: Object.fromEntries(Object.entries(labels).map(([label, name]) => [label, names[name] ?? name])),
    start(visit) {
      remember({ ...visit, ...named(visit, names) });
      return replace(programmedArrival);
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
