/*
 * Handles the arrival at a customer and the start of a report. The worker picks a customer and
 * takes a photo; buscarCliente checks both and calls startReport with the menu of report types and
 * two sets of values, one for the general record and one describing the visit. The operation
 * chosen in the menu then picks from the visit what the first row of its type needs.
 */
import { inputs, shown, when } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { button, heading } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { fumigation } from './fumigacion';
import { survey } from './levantamiento';
import { sanitation } from './sanitizacion';

/** What the first rows take from the arrival. */
const arrived = ({ foto_entrada, direccion }: Visit) => ({ foto_entrada, direccion });
/**
 * Shared by both treatments; fumigation adds the scope of the service to it.
 */
const received = (visit: Visit) => {
  const { sucursal, persona_recibe, documento_ingresar } = visit;
  return { ...arrived(visit), sucursal, persona_recibe, documento_ingresar };
};

/**
 * The survey's table has no columns for branch, receiving person or documents, so these are not
 * passed on.
 */
export const generarLevantamiento = chooseType(survey, (visit) => ({
  ...arrived(visit),
  nombre_cliente: visit.nombre_cliente,
}));
export const generarFumigacion = chooseType(fumigation, (visit) => ({
  ...received(visit),
  alcance_servicio: visit.alcance_servicio,
}));
export const generarSanitizacion = chooseType(sanitation, received);

export const menuJV = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button('Levantamiento', generarLevantamiento),
  button('Fumigación', generarFumigacion),
  button('Sanitización', generarSanitizacion),
);

const SEARCH = 'autocomplete-dropdown-ajax';
/** The list may lack a customer's number, or their name. */
const chosen = ({ id_cliente, nombre_cliente }: Record<string, string>) => Boolean(id_cliente || nombre_cliente);

/**
 * Customer and photo are checked before anything is started, and the first one missing ends the
 * operation.
 */
export const buscarCliente: Operation = async (page) => {
  if (!chosen(page.values)) return refuse(page, SEARCH, 'Selecciona un cliente de la lista');
  const { values } = page;
  const { imagenC, id_cliente = '', horario_programado, geolocation = '' } = values;
  if (!imagenC) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  // A listed customer may have a number but no name; then the text in the search field serves as
  // the name. The operator is || because an empty name must fall back as well.
  const nombre_cliente = values.nombre_cliente || values[SEARCH]!;
  // Keys are the visit's names, values those of the inputs: foto_entrada takes what imagenC holds.
  // The name of the customer is added later, as it may come from the fallback above.
  const visit = renamed(values, {
    foto_entrada: 'imagenC',
    direccion: 'direccion',
    sucursal: 'sucursal',
    persona_recibe: 'persona_recibe',
    documento_ingresar: 'documento_ingresar',
    alcance_servicio: 'alcance',
  });
  await startReport(
    menuJV,
    { id_cliente, nombre_cliente, horario_programado, geolocalizacion_entrada: geolocation },
    { ...visit, nombre_cliente },
  );
};

/**
 * The search also fills values that have no input on this page, such as alcance and
 * persona_recibe; buscarCliente reads them from the page's values, so they must stay in fills.
 */
export const yallegue = page(
  'Ya llegué',
  refreshed,
  customerSearch(SEARCH, 'Cliente:', {
    ...catalogued('clientes_desc', 'Clientes', 'IdCte'),
    fills: {
      id_cliente: 'IdCte',
      nombre_cliente: 'Nombre',
      horario_programado: 'HorarioProgramado',
      direccion: 'Direccion',
      persona_recibe: 'PersonaRecibe',
      sucursal: 'Sucursal',
      documento_ingresar: 'DocumentoIngresar',
      codigo_postal: 'Codigo_postal',
      alcance: 'Alcance',
    },
    placeholder: 'Seleccionar Cliente...',
    numbered: true,
  }),
  inputs({
    sucursal: when(chosen, shown('Sucursal:')),
    direccion: when(chosen, shown('Dirección:')),
    imagenC: photo('Fotografía de llegada:'),
  }),
  arrivalPosition,
  button('Ya llegué', buscarCliente),
);
