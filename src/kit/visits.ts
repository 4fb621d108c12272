import { query, type Server } from '../platform/servers';
import { store } from '../platform/store';
import type { Month, Visit } from './programme';

const worker = () => ({ IdUsuario: store.read('id_usuario'), id_empresa: store.read('id_empresa') });

const parts = (day: Date) =>
  [day.getDate(), day.getMonth() + 1, day.getFullYear()].map(String) as [string, string, string];

const asText = (value: unknown) =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value ?? '');

/** A server's records, whatever it says of each, as texts. */
export const asVisits = (reply: unknown): Visit[] =>
  [reply ?? []]
    .flat()
    .map((record) => Object.fromEntries(Object.entries(record).map(([name, value]) => [name, asText(value)])));

/** A month's visits from a server that has its counts in the last of them. */
export const monthFrom =
  (server: Server, path: string) =>
  async (day: Date): Promise<Month> => {
    const [currentDay, currentMonth, currentYear] = parts(day);
    const division = store.read('division');
    const question = { ...worker(), currentMonth, currentYear, currentDay, division, isDbDevelopServ: '' };
    const visits = asVisits(await query(server, path, question));
    const { totprogramadas = '0', totrealizadas = '0', totfaltantes = '0' } = visits.at(-1) ?? {};
    return {
      days: visits.map(({ fechaVisita = '' }) => fechaVisita),
      programmed: totprogramadas,
      done: totrealizadas,
      missing: totfaltantes,
    };
  };

/** The visits of a day, or between two days, from a server that may have an address for each question. */
export const visitsFrom =
  (server: Server, path: string, ofOneDay = path) =>
  async (first: Date, last?: Date): Promise<Visit[]> => {
    const [day, month, year] = parts(first);
    const question = { ...worker(), day, month, year };
    if (!last) return asVisits(await query(server, ofOneDay, { ...question, detalle: '2', isDbDevelopServ: '' }));
    const [day2, month2, year2] = parts(last);
    return asVisits(await query(server, path, { ...question, day2, month2, year2, isDbDevelopServ: '' }));
  };
