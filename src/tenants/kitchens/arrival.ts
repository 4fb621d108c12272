import { known } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { inputs, shown, whenAll } from '../../kit/fields';
import { type AnyBlock, type Block, group, type OpenPage, type Operation, type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { named, remember, remembered, type Visit } from '../../kit/programme';
import { refreshed } from '../../kit/refreshes';
import { go, replace } from '../../kit/router';
import { catalogued, search } from '../../kit/search';
import { startReport } from '../../kit/start';

/** Starts a visit, whose kind is chosen next: until then all that is known of it is kept. */
async function start(visit: Visit, { values: { imagenC, geolocation = '' } }: OpenPage, menu: Page) {
  const { id_cliente = '', nombre_cliente, horario_programado } = visit;
  const refuse = (text: string) => say('warning', text, 'Falta un campo');
  if (!nombre_cliente) return refuse('El nombre del cliente es requerida para este proceso');
  if (!imagenC) return refuse('La fotografía es requerida para este proceso');
  await startReport({ id_cliente, nombre_cliente, horario_programado, geolocalizacion_entrada: geolocation });
  remember({ ...visit, foto_llegada: imagenC });
  await replace(menu);
}

const atTheDoor = (start: Operation): AnyBlock[] => [
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', start),
];

const SEARCH = 'autocomplete-dropdown-ajax';

/** The company's customers, from its two downloaded lists. */
export const customers = (list: string, records: string): AnyBlock =>
  group(
    refreshed,
    search(SEARCH, 'Cliente:', {
      ...catalogued(list, records, 'IdCte'),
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
  );

/** Starts a visit to the chosen customer. One who is in no list yet can be visited by their name. */
export const startVisit =
  (menu: Page): Operation =>
  (page) => {
    const { imagenC, [SEARCH]: typed = '', ...customer } = page.values;
    const nombre_cliente = customer.nombre_cliente || typed.trim();
    return start({ ...customer, nombre_cliente, visita_programada: 'No' }, page, menu);
  };

export const arrival = (start: Operation, ...finding: AnyBlock[]): Page =>
  page('Ya llegué', ...finding, ...atTheDoor(start));

/** Hands a programmed visit over to its arrival: each name with the one by which the programme tells it. */
export const startsFromProgramme = (arrival: Page, names: Record<string, string>) => (visit: Visit) => {
  remember(named(visit, names));
  return go(arrival);
};

/** Starts the visit that was chosen in the programme. */
export const startProgrammed =
  (menu: Page): Operation =>
  (page) =>
    start({ ...remembered(), visita_programada: 'Si' }, page, menu);

const expected: Block<Visit> = {
  load: remembered,
  draw: (_, visit) =>
    known(visit, {
      Cliente: 'nombre_cliente',
      Empresa: 'empresa',
      Categoría: 'categoria',
      Descripción: 'descripcion',
      Dirección: 'direccion',
      'Persona que recibe': 'persona_recibe',
    }),
};

export const programmedArrival = (start: Operation): Page => page('Ya llegué', expected, ...atTheDoor(start));

export const kindsMenu = (kinds: Record<string, Operation>): Page =>
  page(
    'Tipo de cédula',
    heading('¿Qué vas a realizar?'),
    ...Object.entries(kinds).map(([title, choose]) => button(title, choose)),
  );
