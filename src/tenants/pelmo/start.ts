/*
 * Opens a report on arrival, by one of two ways. A worker who searches for a customer gives a
 * photo, gets a report without a type and picks one in menuPELMO, which writes the first rows and
 * moves on to that type's tour. A visit from the programme skips the search and the menu: its
 * customer is carried in the page's about, and the report starts at once as a sanitation. Both
 * ways share siteOf and arrival, so the customer is written alike in each.
 */
import { Fotos_PELMO } from '../../families/cleaning/tables';
import { date, dateTime } from '../../kit/data/dates';
import { workerName } from '../../kit/data/report';
import { addRow } from '../../kit/data/rows';
import { inputs, shown, when } from '../../kit/entries/fields';
import { customerSearch, WITHOUT_RECORD } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { button, heading, lines } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { type Begin, giveType, startReport, typeMenu } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { store } from '../../platform/store';
import { encuesta } from './encuesta';
import { single } from './forms';
import { firstGroups } from './phases';
import { recorrido } from './recorrido';
import { sanitizacion } from './sanitizacion';
import { seguimiento } from './seguimiento';
import { sanitizacion_Pelmo } from './tables';
import { visita } from './visita';
import { visitaB } from './visitaB';

/** Who have the executives' customers whatever their division. */
const EXECUTIVES = ['229', '230', '231', '232', '233', '234', '235'];
/**
 * A string because the stored division is compared with ===; the number 4 would never match.
 */
const EXECUTIVES_DIVISION = '4';

/** The lists of the worker's customers: to search in, and the records. */
export const customerLists = () =>
  EXECUTIVES.includes(store.read('id_usuario')) || store.read('division') === EXECUTIVES_DIVISION
    ? (['Clientes_desc_PELMOE', 'Clientes_PELMOE'] as const)
    : (['clientes_desc_PELMO', 'Clientes_PELMO'] as const);
/**
 * Asks for the lists anew at each call, so the choice follows the user and division stored at that
 * moment and not those present when the module loaded.
 */
const customers = () => {
  const [list, records] = customerLists();
  return catalogued(list, records, 'IdCte');
};

/** A customer by name and branch. */
const siteOf = ({ Nombre, Sucursal }: Visit) => [Nombre, Sucursal].filter(Boolean).join(' ');

/**
 * Used by both ways into a sanitation: through choose from the menu, and directly for a programmed
 * visit. Both writes take the same tx.
 */
const beginSanitation: Begin = async (tx, report, visit) => {
  // Empty texts become null, so the column has no value until the worker fills it in. With Nombre
  // 'Hotel' and Sucursal 'Norte', nombre_cliente is 'Hotel Norte' and sucursal 'Norte'; without a
  // branch they are 'Hotel' and null.
  await addRow(tx, sanitizacion_Pelmo, report, {
    foto_entrada: visit.imagenC,
    nombre_cliente: siteOf(visit),
    nombre_usuario: workerName(),
    sucursal: visit.Sucursal || null,
    direccion: visit.Direccion || null,
    correo: visit.correo || null,
  });
  await firstGroups(tx, report);
};

const choose =
  (type: ReportType, begin: Begin): Operation =>
  async ({ report }) => {
    // The tour opens only if giveType reports success; otherwise the worker stays on the menu. The
    // begin function goes along so that the first rows belong to the giving of the type.
    if (await giveType(report, type, begin)) await replace(type.tour, {}, { report });
  };
/**
 * Does not go through generate: its arrival photo belongs in foto_entrada of its own row, not in
 * Fotos_PELMO.
 */
export const generarSanitizacionPELMO = choose(sanitizacion, beginSanitation);

/** Gives the report one of the five forms that are alike: its first row, and the photo of the arrival. */
const generate = (
  type: ReportType,
  titulo: string,
  code: number,
  now: () => string,
  firstRow: (fecha: string, visit: Visit) => object,
) =>
  choose(type, async (tx, report, visit) => {
    // Read once, so that the form's row and its arrival photo carry the same moment even when now
    // is dateTime.
    const fecha = now();
    // The form's own table must therefore be the first of its type. The keys of firstRow have to
    // be columns of that table; its return type, object, leaves this to whoever edits the calls
    // below.
    await addRow(tx, type.tables[0], report, firstRow(fecha, visit));
    await addRow(tx, Fotos_PELMO, report, { ...single(titulo, code), foto: visit.imagenC, fecha });
  });

/**
 * The three columns that the tables of Recorrido, Visita and Encuesta have in common. Visita B and
 * Seguimiento lack them and write their rows out.
 */
const sent = (fecha_envio: string, { geolocation: ubicacion }: Visit) => ({
  Nombre_remitente: workerName(),
  fecha_envio,
  ubicacion,
});
/**
 * The only one of the five that stores the time with the date; the others pass date.
 */
export const generarRecorridoPELMO = generate(recorrido, 'Foto de entrada R', 100, dateTime, (fecha, visit) => ({
  ...sent(fecha, visit),
  puesto_re: store.read('rol'),
  Nombre_sitio: siteOf(visit),
}));
export const generarVisitaPELMO = generate(visita, 'Foto de entrada V', 400, date, (fecha, visit) => ({
  ...sent(fecha, visit),
  Nombre_sitio: siteOf(visit),
}));
/**
 * Here the column begins with a small letter, as Encuesta_PELMO spells it.
 */
export const generarEncuestaPELMO = generate(encuesta, 'Foto de entrada E', 700, date, (fecha, visit) => ({
  ...sent(fecha, visit),
  nombre_sitio: siteOf(visit),
}));
export const generarVisitaBPELMO = generate(visitaB, 'Foto de entrada VB', 400, date, (fecha, visit) => ({
  responsable: workerName(),
  fecha,
  sitio: siteOf(visit),
}));
export const generarSeguimientoPELMO = generate(seguimiento, 'Foto de entrada S', 500, date, (fecha, visit) => ({
  fecha,
  sitio: siteOf(visit),
}));

export const menuPELMO = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button('Sanitización', generarSanitizacionPELMO),
  button('Recorrido', generarRecorridoPELMO),
  button('Visita', generarVisitaPELMO),
  button('Encuesta a cliente', generarEncuestaPELMO),
  button('Visita B', generarVisitaBPELMO),
  button('Seguimiento', generarSeguimientoPELMO),
  lines(
    'Visita: el cliente califica la limpieza, al ejecutivo y al gerente.',
    'Visita B: tú revisas la gestión, el sitio y el almacén.',
  ),
);

/**
 * Names the search input in three places that must agree: the refusal, the search itself and the
 * value it fills.
 */
const SEARCH = 'autocomplete-dropdown-ajax';
const NO_PHOTO = 'La fotografía es requerida para este proceso';

/** The master row's part of a visit. */
const arrival = (visit: Visit) => ({
  id_cliente: visit.id_cliente ?? '',
  nombre_cliente: siteOf(visit),
  geolocalizacion_entrada: visit.geolocation ?? '',
});

/**
 * Refuses one thing at a time, the photo before the customer, and starts the report only when both
 * are there. It uses visited, declared further down, which works because it runs after the module
 * has loaded.
 */
export const buscarClientePELMO: Operation = async (page) => {
  const { values } = page;
  if (!values.imagenC) return refuse(page, 'imagenC', NO_PHOTO);
  // Empty only if both name and branch are. A customer picked from the list but without a record
  // fills neither, and gets a message of its own.
  if (!siteOf(values)) {
    // The list alone does not tell the number under which the server files a visit.
    const lacking = visited.isChosen(page) ? WITHOUT_RECORD : 'El nombre del cliente es requerida para este proceso';
    return refuse(page, SEARCH, lacking);
  }
  await startReport(menuPELMO, arrival(values), values);
};

/**
 * In fills the input stands left and the record's field right. The two arrow functions call
 * customers each time, so the lists can change with the user.
 */
const visited = customerSearch(SEARCH, 'Cliente:', {
  entries: () => customers().entries(),
  record: (...chosen) => customers().record(...chosen),
  fills: {
    [SEARCH]: 'Nombre',
    id_cliente: 'IdCliente',
    Nombre: 'Nombre',
    Sucursal: 'Sucursal',
    Direccion: 'Direccion',
    correo: 'correo',
  },
  placeholder: 'Seleccionar Cliente...',
});

const chosen = (values: Visit) => Boolean(siteOf(values));
export const yalleguePELMO = page(
  'Ya llegué',
  refreshed,
  visited,
  inputs({
    Sucursal: when(chosen, shown('Sucursal:')),
    Direccion: when(chosen, shown('Dirección:')),
    imagenC: photo('Fotografía de llegada:'),
  }),
  arrivalPosition,
  button('Ya llegué', buscarClientePELMO),
);

/** A programmed visit is a sanitation. */
export const iniciarClientePELMO: Operation = async (page) => {
  const { about, values } = page;
  if (!values.imagenC) return refuse(page, 'imagenC', NO_PHOTO);
  // On equal names the page's values win over the programme's, since they are spread last. The
  // programme gives the customer, the page the photo.
  const visit = { ...about, ...values };
  // The type is written with the master row, so no menu follows. The visit is passed on by the
  // closure, as it joins both sources.
  await startReport(sanitizacion.tour, { ...arrival(visit), tipo_cedula: sanitizacion.type }, (tx, report) =>
    beginSanitation(tx, report, visit),
  );
};
export const yalleguePELMO2 = page(
  'Ya llegué',
  heading(({ about }) => siteOf(about)),
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', iniciarClientePELMO),
);

/**
 * Left the names a Visit uses here, right those of the programme. siteOf and beginSanitation read
 * only the left ones.
 */
const programmed = {
  Nombre: 'nombre_comercial',
  Sucursal: 'sucursal',
  Direccion: 'direccion',
  correo: 'correo',
  id_cliente: 'id_cliente',
};
export const startFromProgramPELMO = (visit: Visit) => replace(yalleguePELMO2, renamed(visit, programmed));
