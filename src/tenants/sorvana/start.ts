/*
 * Starts a report, either for a customer looked up on arrival or for a visit from the programme.
 * In the first case the arrival page checks its answers and opens the menu, where the chosen
 * button gives the report its type, writes the header and goes to the tour. In the second the
 * programme's facts travel in the page's `about`, and a service that matches a type skips the
 * menu. Both ways rely on `begin` for the header and `equip` for the programmed equipment.
 */
import { platformDateTime } from '../../kit/data/dates';
import { addRow, hasRows } from '../../kit/data/rows';
import { asTheyAre, comparable } from '../../kit/data/text';
import { inputs, oneOf, shown, when } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { factsOf } from '../../kit/lists/answers';
import { button, heading, tapTime } from '../../kit/page/button';
import { type AnyBlock, type Operation, onlyIf, page } from '../../kit/page/page';
import { go, replace } from '../../kit/page/router';
import { moveProgram, renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { type Begin, giveType, startReport, typeMenu } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { store } from '../../platform/store';
import { cobranza, entrega } from './entregas';
import { dosingKinds, hygieneKinds, odourKinds } from './equipment';
import { lavanderia } from './lavanderia';
import { customers } from './lists';
import { botones, mantenimiento } from './mantenimiento';
import { control, desinstalacion, instalacion } from './servicios';
import { DatosentregasSQ, equipo_comision } from './tables';
import { visita } from './visita';

/**
 * The types that a programmed service is matched against. One missing here sends its visits to the
 * menu; the menu's buttons are listed separately, so a new type needs an entry in both places.
 */
export const types = [
  visita,
  entrega,
  cobranza,
  lavanderia,
  control,
  instalacion,
  desinstalacion,
  mantenimiento,
  botones,
];

/**
 * Gives undefined where no type matches. Callers rely on that: `service` then shows the text as
 * programmed, and the start goes to the menu.
 */
const typeFor = ({ tipo_servicio = '' }: Visit) =>
  types.find(({ type }) => comparable(type) === comparable(tipo_servicio));
/** What a programmed visit is for, in words. */
export const service = (visit: Visit) => typeFor(visit)?.title ?? visit.tipo_servicio;

/** The equipment that a programmed visit of a type can be about. */
const programmed: Record<string, Record<string, string>> = {
  Control: odourKinds,
  Instalacion: hygieneKinds,
  Desinstalacion: hygieneKinds,
  Mantenimiento: dosingKinds,
  Botones: dosingKinds,
};

/**
 * Copied from the visit under the same names, so whoever builds a visit must use these: hence the
 * arrival pages turn imagenC into foto_inicio. A value that is absent or empty is stored as null.
 */
const arrival = ['foto_inicio', 'id_cliente', 'nombre_cliente', 'nombre_contacto', 'correo', 'telefono', 'id_visita'];

/** What is not known of the customer stays open. */
const begin =
  ({ tables: [header] }: ReportType): Begin =>
  (tx, report, visit) =>
    addRow(tx, header, report, Object.fromEntries(arrival.map((column) => [column, visit[column] || null])));

/** The programmed equipment, once for each type that has some. */
const equip =
  ({ type }: ReportType): Begin =>
  async (tx, report, visit) => {
    // Rows already there end it, so giving the report its type again does not double the
    // equipment. The check reads through `tx`, the same transaction that adds the rows.
    if (await hasRows(equipo_comision, report, {}, tx)) return;
    // Types without programmed equipment, such as the visit or the delivery, have no entry and
    // fall to the empty object: nothing is added.
    for (const [name, equipo] of Object.entries(programmed[type] ?? {})) {
      const cantidad = visit[name];
      // Both tests are needed: the first skips a missing quantity, the second the text "0", which
      // is truthy. A quantity of "2" adds one row with cantidad "2", not two rows.
      if (cantidad && Number(cantidad) !== 0)
        await addRow(tx, equipo_comision, report, { equipo, cantidad, reporte: type });
    }
  };

/** A delivery and most services have one header: their general data are the customer's. */
const same = { shared: [DatosentregasSQ], unsigned: { firma_cliente: null, foto_salida: null } };
const generate =
  (type: ReportType): Operation =>
  async ({ report }) => {
    const isGiven = await giveType(report, type, begin(type), { always: equip(type), ...same });
    // Where the type was not given, the user stays on the menu.
    if (isGiven) await go(type.tour, {}, { report });
  };
export const generarVisitaSorvana = generate(visita);
export const generarEntrgasSQ = generate(entrega);
export const generarCobranzaSQ = generate(cobranza);
export const generarLavanderiaSQ = generate(lavanderia);
export const generarservOlores = generate(control);
export const generarinstalldes = generate(instalacion);
export const generarDesinstalacionSQ = generate(desinstalacion);
export const generarmantenimientobtns = generate(mantenimiento);
export const generarBotonesSQ = generate(botones);

/**
 * Stands below the operations because constants cannot be read before they are set. Both arrival
 * operations open it when the type is still to be chosen.
 */
export const menuSorvana = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button('Visita a cliente', generarVisitaSorvana),
  button('Entrega', generarEntrgasSQ),
  button('Cobranza', generarCobranzaSQ),
  heading('Servicios técnicos'),
  button('Lavandería', generarLavanderiaSQ, 'secondary'),
  button('Control de olores', generarservOlores, 'secondary'),
  button('Instalación', generarinstalldes, 'secondary'),
  button('Desinstalación', generarDesinstalacionSQ, 'secondary'),
  button('Mantenimiento', generarmantenimientobtns, 'secondary'),
  button('Instalación de botones', generarBotonesSQ, 'secondary'),
);

// Any visit

const NO_PHOTO = 'La fotografia es requerida para continuar';

/** Drivers say whether the visit is programmed: such a one starts from the programme. */
const drives = () => /\bCHOFER\b/.test(store.read('rol'));

/**
 * Checks one thing at a time and stops at the first that is lacking, so nothing is started with an
 * incomplete arrival. The last argument of `startReport` carries the customer's data on for when a
 * type is chosen.
 */
export const fnIniciarCedula: Operation = async (page) => {
  const { values } = page;
  // Renames the page's ids to the header's column names. What is left in `customer` goes along
  // whole; `begin` later picks out just the columns it knows.
  const { imagenC: foto_inicio = '', NombreContacto: nombre_contacto = '', ...customer } = values;
  const { id_cliente = '', nombre_cliente = '', horario_programado = '', geolocation = '' } = customer;
  // The question is drawn only for drivers. Without `drives()` here, everyone else would be
  // stopped by a question they cannot see.
  if (drives() && !values.pregunta_programada)
    return refuse(page, 'pregunta_programada', 'Selecciona si es una visita programada', '');
  if (!foto_inicio) return refuse(page, 'imagenC', NO_PHOTO, '');
  // Tests the name, not the number, because a listed customer may have no number.
  if (!nombre_cliente) return refuse(page, 'autocomplete_inputEl', 'Selecciona un cliente de la lista', '');
  await startReport(
    menuSorvana,
    {
      fecha_entrada: tapTime(platformDateTime),
      id_cliente,
      nombre_cliente,
      horario_programado,
      geolocalizacion_entrada: geolocation,
    },
    { ...customer, nombre_contacto, foto_inicio },
  );
};

/** Not every listed customer has a number. */
const chosen = ({ nombre_cliente }: Record<string, string>) => Boolean(nombre_cliente);
/**
 * The option is declared as the number 1, but values are read as text. "2" and no answer both give
 * false, so the programme's button appears only after "Sí".
 */
const isProgrammed = ({ pregunta_programada }: Record<string, string>) => pregunta_programada === '1';
export const yallegueSorvana = page(
  'Ya llegué',
  refreshed,
  arrivalPosition,
  onlyIf(
    drives,
    inputs({
      pregunta_programada: oneOf('¿Es una visita programada?', undefined, {
        programadaSi: ['Sí', 1],
        programadaNo: ['No', 2],
      }),
    }),
  ),
  // Without a network there is no programme: the customer can be looked for all the same.
  onlyIf(({ values }) => isProgrammed(values), button('Elegirla en el programa', moveProgram, 'secondary')),
  customerSearch('autocomplete_inputEl', 'Cliente:', {
    entries: customers,
    by: () => 'autocomplete_inputEl',
    fills: {
      autocomplete_inputEl: 'nombre_cliente',
      id_cliente: 'id_cliente',
      nombre_cliente: 'nombre_cliente',
      NombreComercial: 'nombre_comercial',
      NombreContacto: 'nombre_contacto',
      horario_programado: 'horario_programado',
      direccion: 'direccion',
      telefono: 'telefono',
      correo: 'correo',
    },
    apart: ['id_cliente', 'direccion'],
    placeholder: 'Escribe el nombre o una parte',
    whole: () => true,
  }),
  inputs({
    ...when(chosen, {
      NombreComercial: shown('Nombre comercial:'),
      NombreContacto: shown('Nombre del Contacto:'),
      direccion: shown('Dirección:'),
      telefono: shown('Teléfono:'),
      correo: shown('Correo:'),
    }),
    imagenC: photo('Fotografía de llegada:'),
  }),
  button('Ya llegué', fnIniciarCedula),
);

// A programmed visit

/** What the programme tells of the visit, by the names of the columns and of the quantities. */
export const startFromProgramSORVANA2 = (visit: Visit) =>
  replace(
    yallegueSorvana2,
    renamed(visit, {
      ...asTheyAre('id_cliente', 'correo', 'telefono', 'id_visita', 'horario_programado', 'tipo_servicio'),
      ...asTheyAre(...Object.values(programmed).flatMap(Object.keys)),
      nombre_cliente: 'nombre_comercial',
      nombre_contacto: 'contact_name',
    }),
  );

/** A service that is none of the types' is chosen next. */
export const yaLlegueCalendario: Operation = async (page) => {
  // Only the photo is checked, since the customer and service come from the programme.
  const { imagenC: foto_inicio, geolocation = '' } = page.values;
  if (!foto_inicio) return refuse(page, 'imagenC', NO_PHOTO, '');
  const visit: Visit = { ...page.about, foto_inicio };
  const { id_cliente = '', nombre_cliente = '', horario_programado = '' } = visit;
  const type = typeFor(visit);
  // With a known type the report gets its tipo_cedula at once and opens on the tour. Otherwise
  // tipo_cedula is undefined, the menu opens, and the visit is passed on as data for the type
  // chosen there.
  await startReport(
    type?.tour ?? menuSorvana,
    {
      tipo_cedula: type?.type,
      fecha_entrada: tapTime(platformDateTime),
      id_cliente,
      nombre_cliente,
      horario_programado,
      geolocalizacion_entrada: geolocation,
    },
    type
      ? async (tx, report) => {
          // The same two steps that the menu's operations hand to `giveType`: the header first,
          // then the equipment, both in the transaction that starts the report.
          await begin(type)(tx, report, visit);
          await equip(type)(tx, report, visit);
        }
      : visit,
  );
};

const programmedVisit: AnyBlock = {
  // The first three facts are read by key from `about`; the service is worked out by a function,
  // so a matched type shows its title instead of the programmed text.
  draw: ({ about }) =>
    factsOf(about, {
      Cliente: 'nombre_cliente',
      Contacto: 'nombre_contacto',
      Horario: 'horario_programado',
      Servicio: service,
    }),
};
export const yallegueSorvana2 = page(
  'Ya llegué',
  refreshed,
  programmedVisit,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', yaLlegueCalendario),
);
