import { asWritten } from '../../platform/parse-list';
import { answered, download, query, type Server } from '../../platform/servers';
import { store } from '../../platform/store';
import { dayOf } from '../data/dates';
import { asTexts, comparable, recordsIn } from '../data/text';
import { say } from '../page/dialogs';
import { type Chosen, type Kept, type Month, type Visit, visited } from './programme';

const worker = () => ({ IdUsuario: store.read('id_usuario'), id_empresa: store.read('id_empresa') });

/** Empty, unless the phone is to work with the servers' test data. */
export const development = () => store.read('db_dev_serv');

const parts = (day: Date) =>
  [day.getDate(), day.getMonth() + 1, day.getFullYear()].map(String) as [string, string, string];

/** Records differ in what they call the day of a visit, and in how the names of the counts begin. */
const usual = { visited: 'fechaVisita', total: 'tot' };

/** A month from its visits, of which the last has the month's counts. */
export function asMonth(visits: Visit[], { visited, total } = usual): Month {
  const count = (what: string) => visits.at(-1)?.[total + what] ?? '0';
  return {
    days: visits.map((visit) => visit[visited] ?? ''),
    programmed: count('programadas'),
    done: count('realizadas'),
    missing: count('faltantes'),
  };
}

/** What the phone can tell of the months: of this one, from a summary that it keeps. */
export const onlyThisMonth =
  (summary: Visit[], names: Partial<typeof usual> = {}) =>
  (day: Date): Month => {
    const today = new Date();
    const away = (day.getFullYear() - today.getFullYear()) * 12 + day.getMonth() - today.getMonth();
    if (!away) return asMonth(summary, { ...usual, ...names });
    const which = away < 0 ? 'mes anterior' : 'siguiente mes';
    say('error', `Al no tener una conexión a internet no puedes ver las visitas del ${which}`, '¡Lo siento!');
    return { ...asMonth([]), unknown: true };
  };

/** A month's visits from a server. Servers differ in what they call the worker, and in what else they are told. */
export const monthFrom =
  (
    server: Server,
    path: string,
    { user = 'IdUsuario', ...names }: { user?: string } & Partial<typeof usual> = {},
    more: Record<string, string> = {},
  ) =>
  async (day: Date): Promise<Month> => {
    const { IdUsuario, id_empresa } = worker();
    const [currentDay, currentMonth, currentYear] = parts(day);
    const division = store.read('division');
    const asked = { currentMonth, currentYear, currentDay, division, isDbDevelopServ: development(), ...more };
    const reply = await query(server, path, { [user]: IdUsuario, id_empresa, ...asked });
    return asMonth(asTexts(reply), { ...usual, ...names });
  };

/** The visits of an answer, each with its customer's name as the server writes it: by that it finds them again. */
export function visitsIn(reply: string): Visit[] {
  const written = recordsIn<Visit>(answered(reply, asWritten));
  return asTexts(written).map((visit, index) => ({
    ...visit,
    nombreCliente: visit.nombreCliente ? String(written[index]!.nombreCliente) : '',
  }));
}

/** Asks a server for visits that the worker can choose from. */
export async function visitsAt(server: Server, path: string, question: Record<string, string>): Promise<Visit[]> {
  const reply = await download(server, `${path}?${new URLSearchParams(question)}`);
  return visitsIn(await reply.text());
}

/** The visits of a day, or between two days, from a server that may have an address for each question. */
export const visitsFrom =
  (server: Server, path: string, ofOneDay = path) =>
  async (first: Date, last?: Date): Promise<Visit[]> => {
    const [day, month, year] = parts(first);
    const question = { ...worker(), day, month, year };
    if (!last) return visitsAt(server, ofOneDay, { ...question, detalle: '2', isDbDevelopServ: development() });
    const [day2, month2, year2] = parts(last);
    return visitsAt(server, path, { ...question, day2, month2, year2, isDbDevelopServ: development() });
  };

/** Who asks the main server about visits. */
export const asker = () => ({
  usuario: store.read('id_usuario'),
  id_empresa: store.read('id_empresa'),
  rol: store.read('rol'),
});

const on = ({ year_detalle, month_detalle, day_detalle }: Chosen) => ({
  mes: month_detalle,
  anio: year_detalle,
  dia: day_detalle,
});

/** All that is known of the visits to a customer on a day. */
export async function detailsOf(chosen: Chosen): Promise<Visit[]> {
  const visit = { cliente: chosen.id_cliente, ...asker(), ...on(chosen), detalle: '3' };
  return asTexts(await query('main', '/ZRT2/app/DetallesRutas2dev.php', visit));
}

/** The same from a server that knows the customers by their numbers, and may not repeat the one that it was asked for. */
export const detailsFrom =
  (server: Server, path: string, more: Record<string, string> = {}) =>
  async (chosen: Chosen): Promise<Visit[]> => {
    const { usuario: id_usuario, ...others } = asker();
    const visit = { id_cliente: chosen.id_cliente, id_usuario, ...others, ...on(chosen), ...more };
    const visits = asTexts(await query(server, path, visit));
    return visits.map(({ id_cliente, nombre_cliente, ...visit }) => ({
      ...visit,
      id_cliente: id_cliente || chosen.id_cliente.trim(),
      nombre_cliente: nombre_cliente || chosen.nombreCliente,
    }));
  };

const within = (first: Date, last: Date) => (visit: Visit) => {
  const day = dayOf(visit.fecha ?? '');
  return day !== undefined && day >= first && day <= last;
};

/** What the programme asks, answered from visits with all that is known of them. */
export const among = (all: Visit[]): Kept => ({
  month(day) {
    const [year, index] = [day.getFullYear(), day.getMonth()];
    const visits = all.filter(within(new Date(year, index), new Date(year, index + 1, 0)));
    const done = visits.filter(({ realizada }) => realizada === '1').length;
    return {
      days: visits.map(({ fecha = '' }) => fecha),
      programmed: String(visits.length),
      done: String(done),
      missing: String(visits.length - done),
    };
  },
  visits: (first, last = first) => all.filter(within(first, last)),
  details({ id_cliente, year_detalle, month_detalle, day_detalle }) {
    const day = dayOf(`${year_detalle}-${month_detalle}-${day_detalle}`)!;
    return all.filter(within(day, day)).filter((visit) => comparable(visited(visit)) === comparable(id_cliente));
  },
});

/** The same where there are any. */
export const amongAny = (all: Visit[]): Kept | undefined => (all.length ? among(all) : undefined);
