/** A moment as every table keeps it: local time, no leading zeros. */
export const dateTime = (moment = new Date()): string => `${date(moment)} ${time(moment)}`;

export const date = (moment = new Date()): string =>
  [moment.getFullYear(), moment.getMonth() + 1, moment.getDate()].join('-');

export const time = (moment = new Date()): string =>
  [moment.getHours(), moment.getMinutes(), moment.getSeconds()].join(':');

/** A day as a date input holds it: with leading zeros. */
export const inputDay = (moment = new Date()): string => date(moment).replace(/-(\d)\b/g, '-0$1');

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
  const [year, month, day] = text.split(' ')[0]!.split(/[-/]/).map(Number);
  return year && month && day ? new Date(year, month - 1, day) : undefined;
}

/** Whole days from one moment's day to another's. */
export const daysBetween = (from: Date, to: Date): number =>
  Math.round((startOfDay(to).getTime() - startOfDay(from).getTime()) / 86_400_000);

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
