import { momentOf } from '../../kit/data/dates';

const DAY = 86_400_000;
const spans = { años: 365.25 * DAY, meses: 30.437 * DAY, dias: DAY, horas: 3_600_000, minutos: 60_000, segundos: 1000 };
export type Elapsed = Record<keyof typeof spans, number>;

/** The time from one stored moment to another: whole years, the whole months of what is left, and so on. */
export function elapsed(from: string, to: string): Elapsed {
  let left = momentOf(to) - momentOf(from);
  const whole = Object.entries(spans).map(([name, span]) => {
    const count = Math.floor(left / span);
    left -= count * span;
    return [name, count];
  });
  return Object.fromEntries(whole);
}
