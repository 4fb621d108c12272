/*
 * Starts a visit report in one of two ways: from a page where the promoter picks a programmed
 * visit or says that it is unprogrammed, or from a visit opened in the calendar. Both ask for an
 * arrival photo, note the arrival time at the first attempt, and end in `start`, which creates the
 * report and its row of general data. The first way also refuses to begin while another report is
 * open. `programme` ties the calendar to the second page by handing over the chosen visit.
 */
import { inputDay, platformDateTime, written } from '../../kit/data/dates';
import { cedulas_general, openOf } from '../../kit/data/report';
import { addRow } from '../../kit/data/rows';
import { asTheyAre } from '../../kit/data/text';
import { inputs, oneOf } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { locates, sayNoPosition } from '../../kit/inputs/place';
import { factsOf } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { fetched } from '../../kit/page/fetched';
import { type OpenPage, type Operation, onlyIf, opening, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { type Programme, renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { db } from '../../platform/database';
import { promotoria } from './promotoria';
import { datos_generales_kalvesh } from './tables';
import { programmed, programme as visits } from './visits';

const MISSING_PHOTO = 'La fotografía es requerida para continuar con el proceso';

/** Starts the report of a visit. The promoter arrived when they first tried to. */
async function start({ values }: OpenPage, customer: Partial<Visit>, general: object) {
  // The general data are added in the callback because their row needs the report that
  // `startReport` hands over.
  await startReport(
    promotoria.tour,
    {
      tipo_cedula: promotoria.type,
      fecha_entrada: values.fecha_entrada,
      geolocalizacion_entrada: values.geolocation ?? '',
      horario_programado: customer.horario_programado,
      id_cliente: customer.id_cliente ?? '',
      nombre_cliente: customer.nombre_cliente ?? '',
    },
    (tx, report) => addRow(tx, datos_generales_kalvesh, report, { ...general, foto_entrada: values.imagenC }),
  );
}

/** What the general data of a programmed visit hold from the start. */
const storeOf = ({ nombre_cliente, sucursal, zona, municipio }: Partial<Visit>, fecha = '') => ({
  cliente: nombre_cliente,
  sucursal,
  zona,
  municipio,
  fecha,
  visita_calendario: 1,
});

// Without the programme

const NOBODY = { id_cliente: '0', nombre_cliente: 'Promotoria', horario_programado: '2000-01-01 00:00:00' };

/** A promoter finishes one visit before the next; says so while one is open. */
async function stillOpen(): Promise<boolean> {
  // The count is both the test and part of the message: with 2 open reports it warns and returns
  // true, with 0 it says nothing and returns false.
  const open = await db.$count(cedulas_general, openOf(promotoria.type));
  const text = `No se puede iniciar un nuevo reporte de visita, debido a que existen ${open} reportes pendientes. Por favor revise la sección de continuar cédula en el menú principal`;
  if (open) say('warning', text, 'Aviso');
  return open > 0;
}

const PROGRAMMED = '1';
/**
 * The fields copied from a visit in both ways of starting. `storeOf` and `start` read them
 * afterwards, so one removed here would be missing from the new report.
 */
const chosen = ['id_cliente', 'nombre_cliente', 'sucursal', 'zona', 'municipio', 'fecha', 'horario_programado'];

export const InicioRecorridos: Operation = async (page) => {
  const { values } = page;
  // Asked again although the page asks on opening, since a report may have been started in
  // between.
  if (await stillOpen()) return;
  const isProgrammed = values.visita === PROGRAMMED;
  // The search for a customer is there, and marked, only where the visit is programmed.
  const open = ['visita', 'imagenC', 'nombre_cliente'].filter((id) => !values[id]);
  // The answer '0' for an unprogrammed visit is a non-empty string, so it passes as an answer
  // here.
  if (!values.visita)
    return refuse(page, open, 'Por favor seleccione el tipo de visita para continuar con el proceso.', 'Aviso');
  // Set before the photo is checked, so that a refused attempt leaves its time behind: pressed at
  // 9:00 without a photo and at 9:05 with one, the arrival stays 9:00.
  values.fecha_entrada ||= platformDateTime();
  if (!values.imagenC) return refuse(page, open, isProgrammed ? `${MISSING_PHOTO}.` : MISSING_PHOTO);
  // An unprogrammed visit leaves before the customer is checked, and its general data get nothing
  // but the photo from here; `visita_calendario` is not set.
  if (!isProgrammed) return start(page, NOBODY, {});
  if (!values.nombre_cliente)
    return refuse(
      page,
      open,
      'El nombre del cliente es requerido para continuar con el proceso, por favor selecciona un cliente de la lista.',
    );
  const { fecha, horario_programado } = values;
  // Day and hour come apart from the chosen visit; joined by a space they take the same shape as
  // the `horario_programado` of `NOBODY`.
  await start(page, { ...values, horario_programado: `${fecha} ${horario_programado}` }, storeOf(values, fecha));
};

const visited = customerSearch('autocomplete-dropdown-all', 'Cliente:', {
  whole: () => true,
  // Nothing is looked up here, because the page hands the fetched visits to `visited.draw` itself.
  entries: async () => [],
  apart: ['horario_programado'],
  fills: { 'autocomplete-dropdown-all': 'nombreCliente', ...asTheyAre(...chosen) },
});

export const yaLlegueKalvesh = page(
  'Ya llegué',
  opening(stillOpen),
  refreshed,
  inputs({
    visita: oneOf('Visita:', undefined, {
      seleccionoProgramada: ['Programada', PROGRAMMED],
      seleccinoNoProgramada: ['No programada', '0'],
    }),
  }),
  onlyIf(
    ({ values }) => values.visita === PROGRAMMED,
    fetched(
      async () =>
        (await programmed()).map(({ autocomplete_inputEl = '', fecha = '', ...visit }) => ({
          ...visit,
          fecha,
          name: autocomplete_inputEl.replace(fecha, written(fecha)),
        })),
      (visits, page) => visited.draw(page, visits),
    ),
  ),
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  locates(sayNoPosition),
  button('Iniciar visita', InicioRecorridos),
);

// From the programme

export const fnIniciarCedula: Operation = async (page) => {
  const { values } = page;
  values.fecha_entrada ||= platformDateTime();
  if (!values.imagenC) return refuse(page, 'imagenC', MISSING_PHOTO);
  // The day comes from `inputDay()` and not from the visit's own `fecha`, which `InicioRecorridos`
  // uses.
  await start(page, page.about, storeOf(page.about, inputDay()));
};

export const yaLlegueCalendarioKalvesh = page(
  'Ya llegué',
  {
    draw: ({ about }) =>
      factsOf(about, { Cliente: 'nombre_cliente', Sucursal: 'sucursal', Horario: 'horario_programado' }),
  },
  refreshed,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  locates(sayNoPosition),
  button('Iniciar visita', fnIniciarCedula),
);

export const programme: Programme = {
  ...visits,
  // The fields named in `chosen` travel with the page and are what `fnIniciarCedula` reads from
  // `about`.
  start: (visit) => replace(yaLlegueCalendarioKalvesh, renamed(visit, asTheyAre(...chosen))),
};
