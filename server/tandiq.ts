/*
 * Answers requests about visits to three fixed sites, with all dates reckoned from today. visits()
 * makes nine visits over three weeks, and the lists, details and monthly counts are all views of
 * it, so they agree with each other. Nothing is stored: each call works the days out again. Two
 * tables of answers are exported, one with JSON lists and tracking, the other with the calendar's
 * requests, which filter by dates or customer.
 */
import { inputDay } from '../src/kit/data/dates';
import { type Answers, type Form, workers } from './received';

/** A site of each end customer. */
const projects = [
  ['Torre Norte', 'BELQUIN', 'Cerro del Mirador', 'Autosoportada 45 m', 'Occidente', 'TN-45'],
  ['Enlace San Jacinto', 'KALNET', 'San Jacinto', 'Fibra óptica', 'Centro', 'SJ-12'],
  ['Subestación Sur 3', 'UVNTE', 'Parque Industrial Sur', 'Subestación', 'Bajío', 'SS-03'],
].map(([proyecto, cliente, sucursal, tipo_proyecto, region, torre], index) => ({
  nombre_comercial: `${proyecto} ${cliente}`,
  id_proyecto: 51 + index,
  proyecto,
  cliente,
  sucursal,
  tipo_proyecto,
  region,
  torre,
  categoria: 'Obra civil',
}));

/** Every site is visited once a week; this week yesterday, today and tomorrow. Each visit has a number and an order of its own. */
const visits = () =>
  [0, 1, 2].flatMap((week) =>
    projects.map((project, index) => {
      const day = new Date();
      // Week 1 is the current one: its offsets are -1, 0 and 1 days, while week 0 gives -8 to -6
      // and week 2 gives 6 to 8. setDate carries an offset over the end of a month by itself.
      day.setDate(day.getDate() + 7 * (week - 1) + index - 1);
      const fecha = inputDay(day);
      // Steps of ten keep the weeks apart: 801 to 803, 811 to 813 and 821 to 823.
      const id_visita = 801 + week * 10 + index;
      return { ...project, id_visita, fecha, horario_programado: `${fecha} 10:00:00`, week };
    }),
  );

/** What the arrival's list tells of this week's visits. */
const catalogue = () => visits().flatMap(({ week, ...visit }) => (week === 1 ? [visit] : []));

/**
 * A visit counts as done only when its day is before today, so today's is still '0'. The dates are
 * compared as text, which works because year, month and day come in that order with fixed widths.
 */
const listed = () =>
  visits().map(({ nombre_comercial, fecha }) => ({
    nombreCliente: nombre_comercial,
    fecha,
    realizada: fecha < inputDay() ? '1' : '0',
  }));

/** The details call some things otherwise than the lists, and know more. */
const details = () =>
  visits().map(({ week, tipo_proyecto, categoria, torre, ...visit }) => ({
    ...visit,
    nombreCliente: visit.nombre_comercial,
    id_cliente: visit.id_proyecto - 50,
    numero_orden: `OC-${visit.id_visita}`,
    contratista: 'Constructora Mesa',
    type_proyect: tipo_proyecto,
    category: categoria,
    tower: torre,
  }));

/**
 * Pads a month or day to two digits, so '2026' and '3' give '2026-03'. A missing part becomes
 * empty text but keeps its hyphen: a year alone gives '2026-', which as a prefix fits the whole
 * year.
 */
const padded = (...parts: (string | undefined)[]) => parts.map((part) => part?.padStart(2, '0')).join('-');

/**
 * Gives a row for each visit, and every row repeats the totals of the whole month.
 */
function month(of: string) {
  const own = listed().filter(({ fecha }) => fecha.startsWith(of));
  const done = own.filter(({ realizada }) => realizada === '1').length;
  return own.map(({ fecha }) => ({
    fechaVisita: fecha,
    totprogramadas: own.length,
    totrealizadas: done,
    totfaltantes: own.length - done,
  }));
}

/**
 * The second date falls back on the first part by part, so a request with one date asks for that
 * single day. Both ends are included.
 */
function range({ year, month, day, year2 = year, month2 = month, day2 = day }: Form) {
  const [first, last] = [padded(year, month, day), padded(year2, month2, day2)];
  return listed().filter(({ fecha }) => fecha >= first && fecha <= last);
}

const inMonth = ({ anio, mes }: Form) => {
  // Without a year the current month is used, even if a month was given.
  const month = anio ? padded(anio, mes) : inputDay().slice(0, 7);
  return listed().filter(({ fecha }) => fecha.startsWith(month));
};

/** The month's visits by site. */
const summary = (form: Form) =>
  projects.map(({ nombre_comercial: nombreCliente }) => {
    // Starting from the sites instead of the visits keeps a site with no visit that month in the
    // result, with zero counts.
    const own = inMonth(form).filter((visit) => visit.nombreCliente === nombreCliente);
    const realizadas = own.filter(({ realizada }) => realizada === '1').length;
    return { nombreCliente, programadas: own.length, realizadas, faltantes: own.length - realizadas };
  });

/**
 * Pairs every worker with every record. The record is spread last, so an id_usuario of its own
 * would win over the worker's.
 */
const forEveryone = (records: object[]) =>
  workers().flatMap((id_usuario) => records.map((record) => ({ id_usuario, ...record })));

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/tandiq';
/**
 * The tracking detail marks its first steps with boton '2', fewer for each later track: of seven
 * steps, six for track 1, four for track 2, two for track 3 and none for track 4.
 */
export const tandiq: Answers = {
  [`${LISTS}/datos_visitas_tandiq.json`]: catalogue,
  [`${LISTS}/RutasVantuTandiq.json`]: () => forEveryone(month(inputDay().slice(0, 7))),
  [`${LISTS}/getVisitasTandiq.json`]: () => forEveryone(listed()),
  [`${LISTS}/detalleVisita.json`]: details,
  '/app/trackingDocumentalTnq.php': () => [{ progreso: 46, etapa1: 2, etapa2: 1, etapa3: 0, etapa4: 0 }],
  '/app/trackingDetalleTnq.php': ({ track }) =>
    ['Alta del proyecto', 'Anteproyecto', 'Licencia', 'Dictamen', 'Memoria de cálculo', 'Planos', 'Cierre'].map(
      (step, index) => ({
        fecha: `2026-${index + 4}-15`,
        agente: `${step}: Marta Gil`,
        boton: index < 8 - 2 * Number(track) ? '2' : '0',
        liga: `./docs/etapa${track}-${index + 1}.pdf`,
      }),
    ),
};

/**
 * A day's details are matched on both the customer's full name and the exact padded date, whereas
 * DetallesRutas takes the whole month.
 */
export const tandiqVisits: Answers = {
  '/app/RutasVantu.php': ({ currentYear, currentMonth }) => month(padded(currentYear, currentMonth)),
  '/app/getVisitas.php': range,
  '/app/getVisitas_dev.php': range,
  '/ZRT2/app/RutasResumenZRT_dev.php': summary,
  '/ZRT2/app/DetallesRutas.php': ({ cliente, ...form }) =>
    inMonth(form).filter(({ nombreCliente }) => nombreCliente === cliente),
  '/ZRT2/app/DetallesRutas2dev.php': ({ cliente, anio, mes, dia }) =>
    details().filter(({ nombreCliente, fecha }) => nombreCliente === cliente && fecha === padded(anio, mes, dia)),
};
