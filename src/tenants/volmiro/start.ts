/*
 * Starts a maintenance report from either of two arrival pages: one searches for the customer, the
 * other is opened from a programmed visit. Both buttons run an operation made by the same
 * function, which is told only how to get the customer from the page. It checks the photo, then
 * the customer, and then has the report created together with its row of general data. The
 * programme at the end leads from a visit to the second page.
 */
import { platformDateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { asTheyAre } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import type { Entry } from '../../kit/inputs/search';
import { factsOf } from '../../kit/lists/answers';
import { button, tapTime } from '../../kit/page/button';
import { type OpenPage, type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { type Programme, renamed, type Visit } from '../../kit/programme/programme';
import { detailsFrom } from '../../kit/programme/visits';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { getJSON } from '../../platform/catalogues';
import { mantenimiento } from './mantenimiento';
import { volmiroDemo_servicioMantenimiento_datos_generales } from './tables';

const SEARCH = 'autocomplete-dropdown-all_clientes';
/**
 * Stored as horario_programado when the customer comes without one. That is so after a search,
 * because moveRecorridos returns only an id and a name.
 */
const UNPROGRAMMED = '2000-01-01 00:00:00';

/** Starts a maintenance report with what is known of the customer. */
const start =
  (customer: (page: OpenPage) => Partial<Visit>): Operation =>
  async (page) => {
    const { imagenC: foto_entrada, geolocation: geolocalizacion_entrada = '' } = page.values;
    if (!foto_entrada) return refuse(page, 'imagenC', 'La fotografía es requerida para continuar con el proceso');
    // The name alone decides whether there is a customer; a missing id becomes an empty string and
    // does not stop the start. After a search direccion is undefined as well.
    const { id_cliente = '', nombre_cliente, direccion, horario_programado } = customer(page);
    if (!nombre_cliente)
      return refuse(
        page,
        SEARCH,
        'El debe de seleccionar a un cliente usando el autocomplete para continuar con el proceso',
      );
    await startReport(
      mantenimiento.tour,
      {
        tipo_cedula: mantenimiento.type,
        fecha_entrada: tapTime(platformDateTime),
        geolocalizacion_entrada,
        id_cliente,
        nombre_cliente,
        horario_programado: horario_programado || UNPROGRAMMED,
      },
      (tx, report) =>
        addRow(tx, volmiroDemo_servicioMantenimiento_datos_generales, report, {
          id_cliente,
          nombre_comercial: nombre_cliente,
          direccion,
          foto_entrada,
        }),
    );
  };

/**
 * Both pages spread these same blocks, so the photo is under imagenC on either of them, where the
 * shared operation looks for it.
 */
const arrival = [inputs({ imagenC: photo('Fotografía de llegada:') }), arrivalPosition];

const visited = customerSearch(SEARCH, 'Cliente:', {
  // A function, so the catalogue is read when the search asks for its entries and not when this
  // module loads.
  entries: () => getJSON<Entry[]>('clientes_volmiro'),
  by: () => 'autocomplete_inputEl',
  fills: { id_cliente: 'numero_serie', nombre_cliente: 'cliente' },
  apart: ['numero_serie'],
  placeholder: 'Escriba el nombre o la sucursal',
});
/** A customer may have no name beside the text by which they are found. */
export const moveRecorridos = start((page) => {
  // The computed key takes the text of the search field itself. It stands in for a missing name
  // only if an entry was really chosen: text that was merely typed gives an empty name, and the
  // start is refused at the search field.
  const { id_cliente, nombre_cliente, [SEARCH]: found } = page.values;
  return { id_cliente, nombre_cliente: nombre_cliente || (visited.isChosen(page) ? found : '') };
});
export const yaLlegueGeneral = page(
  'Ya llegué',
  refreshed,
  visited,
  ...arrival,
  button('Iniciar mantenimiento', moveRecorridos),
);

// From the programme

const told = {
  Cliente: 'nombre_cliente',
  Empresa: 'empresa',
  Categoría: 'categoria',
  Horario: 'horario_programado',
  Dirección: 'direccion',
  'Persona que recibe': 'persona_recibe',
  Teléfono: 'telefono',
  Correo: 'correo',
  Descripción: 'descripcion',
};

/**
 * Here the customer is the visit the page was opened with, so a programmed time and an address can
 * come along.
 */
export const iniciarProgramada = start(({ about }) => about);
export const yaLlegueCalendarioVolmiro = page(
  'Ya llegué',
  { draw: ({ about }) => factsOf(about, told) },
  ...arrival,
  button('Iniciar mantenimiento', iniciarProgramada),
);

/** The visits as a customer sees them too. */
export const visits: Programme = {
  customer: 'id_cliente',
  details: detailsFrom('main', '/ZRT2/app/volmiro/demo/detallesVisitas.php', { detalle: '3' }),
  shows: told,
};

export const programme: Programme = {
  ...visits,
  // The names come from told, the same map the page shows its facts by. nombre_cliente, direccion
  // and horario_programado, which the start reads, are all in it; id_cliente is not shown and has
  // to be added here.
  start: (visit) => replace(yaLlegueCalendarioVolmiro, renamed(visit, asTheyAre('id_cliente', ...Object.values(told)))),
};
