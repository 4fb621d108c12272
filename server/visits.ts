/*
 * Works out a programme of visits from the calendar alone, so the same day gives the same visits
 * without storing any. visitsOn makes the visits of a day, between() strings days together, and
 * the answers count, shorten or filter the result. programmeOf binds all this to one list of
 * customers, and programme is the one for the customers below. Only realizada depends on the
 * current date.
 */
import { inputDay } from '../src/kit/data/dates';
import type { Answers, Form } from './received';

/**
 * A tuple, so the order matters: visitsOn takes the parts by position.
 */
export type Customer = [name: string, address: string, contact: string];

const customers: Customer[] = [
  ['Bodega Norte', 'Av. Industria 120, Vallejo', 'Luis Peña'],
  ['Panificadora El Trigal', 'Calle 8 #45, Santa Clara', 'Rosa Medina'],
  ['Hotel Las Jacarandas', 'Paseo del Río 300, Centro', 'Iván Cruz'],
  ['Laboratorios Quetzal', 'Circuito Ciencia 7, Juriquilla', 'Marta Solís'],
  ['Refrigerados del Valle', 'Km 14 Carretera a Toluca', 'Hugo Rangel'],
];
const services = ['Mantenimiento', 'Levantamiento', 'Servicio'];

/**
 * Months arrive counted from 1 but Date counts from 0. A missing day means the first of the month.
 */
const dayOf = ({ year, month, day }: Record<string, string>) =>
  new Date(Number(year), Number(month) - 1, Number(day ?? 1));

/** The visits of one day, one to three. What is behind us was done, all but a few. */
function visitsOn(day: Date, customers: Customer[]) {
  // Gives one visit on the 15th, two on the 16th and three on the 17th, then starts over.
  const count = 1 + ((day.getDate() * 7) % 3);
  return Array.from({ length: count }, (_, index) => {
    // Steps of two give a day's visits different customers when the list has five. The list must
    // not be empty, since the remainder would then be NaN and the next line would throw.
    const number = day.getDate() + index * 2;
    const [nombre_comercial, direccion, contacto] = customers[number % customers.length]!;
    const past = inputDay(day) < inputDay();
    // For the first visit of 16 March 2026, number is 16: id_visita is 3160, the order OS-2603161
    // and the hour 9:00. The second has number 18, a multiple of 6, so it stays '0' even once the
    // day is past; today's and later visits are '0' as well.
    return {
      id_visita: Number(`${day.getMonth() + 1}${day.getDate()}${index}`),
      nombreCliente: nombre_comercial,
      nombre_comercial,
      id_cliente: 100 + (number % customers.length),
      fecha: inputDay(day),
      horario_programado: `${inputDay(day)} ${9 + index * 3}:00`,
      realizada: past && number % 6 ? '1' : '0',
      orden_servicio: `OS-${inputDay(day).slice(2).replaceAll('-', '')}${index + 1}`,
      tipo_servicio: services[number % services.length],
      descripcion: index ? 'Revisión programada' : 'El cliente reporta ruido al arrancar',
      direccion,
      contacto,
      telefono: `55 4410 20${10 + number}`,
    };
  });
}
export type Visit = ReturnType<typeof visitsOn>[number];

/** The list of a calendar tells less of a visit than its details do. */
const listed = (visits: Visit[]) =>
  visits.length
    ? visits.map(({ nombreCliente, fecha, realizada, orden_servicio }) => ({
        nombreCliente,
        fecha,
        realizada,
        orden_servicio,
      }))
    : 'null';

/**
 * A function instead of a constant, so a process that runs past New Year still gives the right
 * default.
 */
const thisYear = () => String(new Date().getFullYear());
const thisMonth = () => String(new Date().getMonth() + 1);

/** What the servers tell of the visits to a company's customers, whom nobody visits on Sundays as a rule. */
export function programmeOf(customers: Customer[], sundays = false): Answers {
  // getDay() is 0 on Sundays, which leaves the day empty unless sundays is set.
  const on = (day: Date) => (day.getDay() || sundays ? visitsOn(day, customers) : []);

  function between(first: Date, last: Date): Visit[] {
    const visits: Visit[] = [];
    // The loop moves its own copy of first, so the caller's date stays as it was. Both ends are
    // included, and a first day after the last gives an empty list.
    for (const day = new Date(first); day <= last; day.setDate(day.getDate() + 1)) visits.push(...on(day));
    return visits;
  }

  // Day 0 of the following month is the last day of this one: month '2' ends on new Date(year, 2,
  // 0), which is 28 or 29 February.
  const inMonth = (year: string, month: string) =>
    between(new Date(Number(year), Number(month) - 1), new Date(Number(year), Number(month), 0));

  function month({ currentYear = thisYear(), currentMonth = thisMonth() }: Form) {
    const visits = inMonth(currentYear, currentMonth);
    const done = visits.filter(({ realizada }) => realizada === '1').length;
    // One row for each visit, so a day with three visits appears three times, each with the
    // month's totals.
    return visits.map(({ fecha }) => ({
      fechaVisita: fecha,
      totprogramadas: visits.length,
      totrealizadas: done,
      totfaltantes: visits.length - done,
    }));
  }

  // Parts missing from the second date are taken from the first, so one date asks for one day. If
  // there are no visits, listed() gives the text 'null'.
  const range = ({ day = '', month = '', year = '', day2 = day, month2 = month, year2 = year }: Form) =>
    listed(between(dayOf({ day, month, year }), dayOf({ day: day2, month: month2, year: year2 })));

  /** The month's customers with their counts. */
  function summary({ anio = thisYear(), mes = thisMonth() }: Form) {
    const visits = inMonth(anio, mes);
    // Going through the customers keeps those without visits, with zero counts. Visits are matched
    // by name, so two customers of the same name would share their counts.
    return customers.map(([nombreCliente]) => {
      const own = visits.filter((visit) => visit.nombreCliente === nombreCliente);
      const done = own.filter(({ realizada }) => realizada === '1').length;
      return { nombreCliente, programadas: own.length, realizadas: done, faltantes: own.length - done };
    });
  }

  // DetallesRutas2dev gives full visits of one day and an empty list if there are none, while
  // DetallesRutas gives the shortened list of a month, or 'null'. VisitasServZonder keeps what is
  // still undone this month and renames tipo_servicio to tipo_serv.
  return {
    '/app/RutasVantu.php': month,
    '/app/getVisitas.php': range,
    '/app/getVisitas_dev.php': range,
    '/ZRT2/app/DetallesRutas2dev.php': ({ cliente, anio = '', mes = '', dia = '' }) =>
      on(dayOf({ year: anio, month: mes, day: dia })).filter(({ nombreCliente }) => nombreCliente === cliente),
    '/ZRT2/app/DetallesRutas.php': ({ cliente, mes = '', anio = thisYear() }) =>
      listed(inMonth(anio, mes).filter(({ nombreCliente }) => nombreCliente === cliente)),
    '/ZRT2/app/RutasResumenZRT_dev.php': summary,
    '/app/VisitasServZonder.php': () =>
      inMonth(thisYear(), thisMonth())
        .filter(({ realizada }) => realizada === '0')
        .map(({ tipo_servicio, ...order }) => ({ ...order, tipo_serv: tipo_servicio })),
  };
}

/** What the workers of every company are told that has no customers of its own here. */
export const programme: Answers = {
  ...programmeOf(customers),
  '/pages_txn/calendar/includes/getStatusOS.php': ({ key = '' }) =>
    `${key}-/-${['M', 'MA', 'MJ', 'MK', 'MM'][Number(key.slice(-3)) % 5]}`,
};
