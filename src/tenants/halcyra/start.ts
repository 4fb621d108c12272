/*
 * Starts the report of a visit on arrival, by one of two ways. The technician either searches for
 * the customer, whose catalogue entry fills the page, or opens a programmed visit, whose fields
 * are renamed and handed to a second page as `about`. Both ways end in `arrive`, which wants a
 * photo and a service order, stops if the order already has a report on the phone, and then starts
 * the report with the menu of kinds as the next page.
 */
import { asc, eq } from 'drizzle-orm';
import { platformDateTime } from '../../kit/data/dates';
import { cedulas_general, status } from '../../kit/data/report';
import { inputs, shown, when } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { factsOf } from '../../kit/lists/answers';
import { button, tapTime } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type OpenPage, type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { type Programme, renamed, type Visit } from '../../kit/programme/programme';
import { detailsOf } from '../../kit/programme/visits';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { db } from '../../platform/database';
import { menuHalcyra } from './kinds';
import { datos_generales_halcyra } from './tables';

/** An order has one report on the phone, whoever filled it. Tells the technician of the one that there is. */
async function refuses(orden: string): Promise<boolean> {
  // The inner join leaves out reports without general data. If several match, the one with the
  // lowest `id_cedula` decides which message is shown.
  const [report] = await db
    .select({ estatus: cedulas_general.estatus })
    .from(cedulas_general)
    .innerJoin(datos_generales_halcyra, eq(datos_generales_halcyra.id_cedula, cedulas_general.id_cedula))
    .where(eq(datos_generales_halcyra.orden_servicio, orden))
    .orderBy(asc(cedulas_general.id_cedula))
    .limit(1);
  const next =
    'en caso de que el cliente cuente con visitas el mismo día selecciona la siguiente que aparece en la lista.';
  // A status other than sent counts as begun. Either way the order is refused; just the advice
  // differs.
  if (report?.estatus === status.sent) {
    const done = `La orden de servicio: ${orden} ya la has terminado, asegurate de seleccionar el cliente con la fecha correcta, ${next}`;
    say('warning', done, 'Realizada');
  } else if (report) {
    const begun = `La orden de servicio: ${orden} ya la has iniciado, dirígete al apartado de 'Continuar cédula' para terminar de llenar la información de tu servicio, ${next}`;
    say('warning', begun, 'Por favor selecciona una orden de servicio distinta');
  }
  // True means the technician has already been told, so callers simply return.
  return report !== undefined;
}

/**
 * Also the element at which `arrive` reports a missing customer or order.
 */
const SEARCH = 'autocomplete-dropdown-ajax';
/**
 * In `fills`, keys are the page's fields and values the catalogue's columns: `nombre_local`
 * arrives as `local`. The keys must match the ids shown on the page and the names that
 * `fnBuscarOrden` passes on.
 */
const visited = customerSearch(SEARCH, 'Cliente:', {
  ...catalogued('clientesDescripcion', 'clientes', 'IdCte'),
  fills: {
    orden_servicio: 'orden_servicio',
    id_cliente: 'IdCliente',
    razon_social: 'razon_social',
    ruc: 'ruc',
    local: 'nombre_local',
    direccion: 'direccion',
    nombre_contacto: 'contacto',
    telefono1: 'telefono1',
    telefono2: 'telefono2',
    correo: 'correo1',
  },
  placeholder: 'Seleccionar Cliente...',
});

/** Starts the visit's report, whose kind is chosen next. */
async function arrive(page: OpenPage, visit: Visit) {
  // An empty string counts as no photo, which is what both callers pass when none was taken.
  if (!visit.foto_entrada) return refuse(page, 'imagenC', 'La fotografía es requerida');
  if (!visit.orden_servicio) {
    // A customer can be chosen and still have no order in the catalogue; then choosing again would
    // not help, so the message asks for a sync instead.
    const lacking = visited.isChosen(page)
      ? 'Falta la orden de servicio de este cliente. Sincroniza tus datos desde el menú.'
      : 'El nombre del cliente es requerido, selecciona de la lista';
    return refuse(page, SEARCH, lacking);
  }
  // Must come before `startReport`, or an order could get a second report. A programmed visit was
  // checked before its page opened, and is checked again here, when the button is tapped.
  if (await refuses(visit.orden_servicio)) return;
  const { id_cliente = '', razon_social, local } = visit;
  // Taken once, so that entry and scheduled time are identical.
  const now = tapTime(platformDateTime);
  await startReport(
    menuHalcyra,
    {
      id_cliente,
      nombre_cliente: `${razon_social} ${local}`.trim(),
      fecha_entrada: now,
      horario_programado: now,
      geolocalizacion_entrada: page.values.geolocation ?? '',
    },
    visit,
  );
}

/**
 * Renames `imagenC` and `correo` to the columns `foto_entrada` and `email`. The position is taken
 * out of the visit because `arrive` reads it from the page itself.
 */
export const fnBuscarOrden: Operation = (page) => {
  const { imagenC: foto_entrada = '', correo: email = '', geolocation, ...customer } = page.values;
  return arrive(page, { ...customer, foto_entrada, email });
};
/**
 * The customer's details appear once an order is filled in; the photo can be taken before that.
 */
export const yallegueHalcyra = page(
  'Ya llegué',
  refreshed,
  visited,
  inputs({
    ...when(({ orden_servicio }) => Boolean(orden_servicio), {
      orden_servicio: shown('Orden de servicio:'),
      ruc: shown('RUC:'),
      local: shown('Local:'),
      direccion: shown('Dirección:'),
      nombre_contacto: shown('Contacto:'),
      telefono1: shown('Teléfono:'),
      telefono2: shown('Teléfono 2:'),
      correo: shown('Correo:'),
    }),
    imagenC: photo('Fotografía de llegada:'),
  }),
  arrivalPosition,
  button('Ya llegué', fnBuscarOrden),
);

// A programmed visit

const orderOf = ({ id_visita, orden_servicio = '' }: Visit) => (id_visita ? `OS-${id_visita}` : orden_servicio);

export async function fnIniciarCedulaCalendar(visit: Visit) {
  // A visit's id takes precedence over an order it carries: id 25 gives `OS-25`. Without an id its
  // own order is used, or an empty string, which `arrive` later refuses.
  const orden_servicio = orderOf(visit);
  if (await refuses(orden_servicio)) return;
  // Keys are the names used from here on, values those of the programme: `direction` becomes
  // `direccion`.
  const told = renamed(visit, {
    id_cliente: 'id_cliente',
    razon_social: 'social_reason',
    ruc: 'ruc',
    local: 'local',
    direccion: 'direction',
    nombre_contacto: 'contact_name',
    telefono1: 'phone1',
    email: 'email',
    id_ticket: 'id_ticket',
    descripcion_ticket: 'descripcion_ticket',
    criticidad: 'criticidad',
    codigo_equipo: 'codigo_equipo',
  });
  // The order comes after the spread so that the derived one wins.
  return replace(yallegueHalcyra2, { ...told, orden_servicio });
}

const programmed: AnyBlock = {
  // Reads `about`, where the renamed visit lies, and not the page's values.
  draw: ({ about }) =>
    factsOf(about, {
      'Orden de servicio:': 'orden_servicio',
      'Cliente:': 'razon_social',
      'Local:': 'local',
      'Dirección:': 'direccion',
      'Contacto:': 'nombre_contacto',
    }),
};
export const iniciarVisita: Operation = (page) =>
  arrive(page, { ...page.about, foto_entrada: page.values.imagenC ?? '' });
export const yallegueHalcyra2 = page(
  'Ya llegué',
  programmed,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', iniciarVisita),
);

export const programme: Programme = {
  start: fnIniciarCedulaCalendar,
  // Adds the order by the same rule as the start, so the number in the details is the one the
  // report gets. The other fields keep the programme's names, as `shows` expects.
  details: async (chosen) => (await detailsOf(chosen)).map((visit) => ({ ...visit, orden: orderOf(visit) })),
  shows: {
    'Orden de servicio': 'orden',
    Cliente: 'nombre_comercial',
    Local: 'local',
    Dirección: 'direction',
    Contacto: 'contact_name',
    Teléfono: 'phone1',
    Horario: 'horario_programado',
    Servicio: 'category',
    Descripción: 'description',
    'Equipo con ticket': 'codigo_equipo',
  },
};
