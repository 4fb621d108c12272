import { onIOS } from '../../platform/system';

/** A moment as every table keeps it: local time, no leading zeros. */
export const dateTime = (moment = new Date()): string => `${date(moment)} ${time(moment)}`;

/** The same where a company's servers know the phone by it: iPhones write the day with "/". */
export const platformDateTime = (moment?: Date): string =>
  onIOS() ? dateTime(moment).replaceAll('-', '/') : dateTime(moment);

export const date = (moment = new Date()): string =>
  [moment.getFullYear(), moment.getMonth() + 1, moment.getDate()].join('-');

export const time = (moment = new Date()): string =>
  [moment.getHours(), moment.getMinutes(), moment.getSeconds()].join(':');

const YEAR_FIRST = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?!\d)/;
const YEAR_LAST = /^(\d{1,2})[-/](\d{1,2})[-/](\d{4})(?!\d)/;

/** Year, month and day of what a text names, as it writes them; lists may have the year last. */
export const partsOf = (text: string): string[] => YEAR_FIRST.exec(text.replace(YEAR_LAST, '$3-$2-$1'))?.slice(1) ?? [];

/** A day as a date input holds it: with leading zeros, and without the time that a stored one may have. */
export const asInputDay = (stored: string): string =>
  partsOf(stored)
    .map((part) => part.padStart(2, '0'))
    .join('-');
export const inputDay = (moment = new Date()): string => asInputDay(date(moment));

/** An hour as a time input holds it. */
export const asInputHour = (stored: string): string => stored.replace(/^\d:/, '0$&');

export const months = [
  'Enero',
  'Febrero',
  'Marzo',
  'Abril',
  'Mayo',
  'Junio',
  'Julio',
  'Agosto',
  'Septiembre',
  'Octubre',
  'Noviembre',
  'Diciembre',
];

/** Midnight of the day that a stored date or date-time names; the parts may have leading zeros. */
export function dayOf(text: string): Date | undefined {
  const [year, month, day] = partsOf(text).map(Number);
  return year && month && day ? new Date(year, month - 1, day) : undefined;
}

const STORED = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T](\d{1,2}):(\d{1,2})(?::\d{1,2})?)?$/;

/** A stored day or moment as people write it; any other text stays as it is. */
export function written(text: string, now = new Date()): string {
  const [, year, month, day, hour, minute = ''] = STORED.exec(text) ?? [];
  const name = months[Number(month) - 1];
  if (!name) return text;
  const today = daysBetween(new Date(Number(year), Number(month) - 1, Number(day)), now) === 0;
  const when = today ? 'hoy' : `${Number(day)} ${name.slice(0, 3).toLowerCase()} ${year}`;
  return hour ? `${when}, ${Number(hour)}:${minute.padStart(2, '0')}` : when;
}

const DAY = 86_400_000;

/** A stored moment in milliseconds. */
export function momentOf(text: string): number {
  const parts = text.split(/[-/ :]/).map(Number) as [number, number, number, number, number, number];
  const [year, month, ...rest] = parts;
  return new Date(year, month - 1, ...rest).getTime();
}

/** Whole days from one moment's day to another's. */
export const daysBetween = (from: Date, to: Date): number =>
  Math.round((startOfDay(to).getTime() - startOfDay(from).getTime()) / DAY);

export const startOfDay = (moment = new Date()) => new Date(moment.getFullYear(), moment.getMonth(), moment.getDate());

/**
 * A date text moved by a number of days, months or years, as the calendar does. The result always has "-" between its parts,
 * and a day of two digits.
 */
export function editar_fecha(fecha: string, intervalo: string, dma: string, separador = '-'): string {
  const [year, month, day] = fecha.split(separador).map(Number) as [number, number, number];
  const by = Number.parseInt(intervalo, 10);
  const units: Record<string, () => Date> = {
    d: () => new Date(year, month - 1, day + by),
    m: () => new Date(year, month - 1 + by, day),
    y: () => new Date(year + by, month - 1, day),
  };
  const moved = units[dma.toLowerCase()]?.();
  if (!moved) return fecha;
  return [moved.getFullYear(), moved.getMonth() + 1, String(moved.getDate()).padStart(2, '0')].join('-');
}
