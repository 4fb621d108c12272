import { comparable, said } from '../../kit/data/text';

/*
 * A cleaning programme lists the routines of all sites together, each with marks for the shifts, weekdays and periods that
 * it falls on.
 */

const days = ['domingo', 'lunes', 'martes', 'miercoles', 'jueves', 'viernes', 'sabado'] as const;
export const periods = ['semanal', 'quincenal', 'mensual', 'bimestral', 'trimestral', 'semestral'] as const;
export const shifts = ['matutino', 'mixto', 'nocturno', 'vespertino'] as const;

type Day = (typeof days)[number];
export type Period = (typeof periods)[number];
export type Shift = (typeof shifts)[number];

type Text = string | number | null;
type Routine = { [Name in 'id_sitio' | 'sitio' | Shift | Day | Period]?: Text };

/** The routines that say the same of one thing, however it is written: names differ from list to list. */
const having = <R extends Routine>(routines: R[], name: keyof Routine, value: string | number): R[] => {
  const wanted = comparable(String(value));
  return routines.filter((routine) => comparable(said(routine[name])) === wanted);
};
export const filtroRutinasPorIdSitio = <R extends Routine>(routines: R[], site: string | number): R[] =>
  having(routines, 'id_sitio', site);
export const filtroRutinasPorNombreSitio = <R extends Routine>(routines: R[], name: string): R[] =>
  having(routines, 'sitio', name);

export function filtroRutinasPorTurno<R extends Routine>(routines: R[], name: string): R[] {
  const shift = shifts.find((shift) => shift === name.toLowerCase());
  return shift ? routines.filter((routine) => String(routine[shift]).toUpperCase() === 'X') : [];
}

/** The routines by each of these flags; one that has several set stands in several lists. */
const grouped = <R extends Routine, F extends Day | Period>(routines: R[], flags: readonly F[]) =>
  Object.fromEntries(
    flags.map((flag) => [flag, routines.filter((routine) => String(routine[flag]) === '1')]),
  ) as Record<F, R[]>;

export const filtroRutinasPorDiasSemanas = <R extends Routine>(routines: R[]) => grouped(routines, days);
export const filtroRutinasPorPeriodo = <R extends Routine>(routines: R[]) => grouped(routines, periods);

/** The routines of a weekday as dates count it: from 0, Sunday. */
export const getRutinaPorDíaSemana = <R>(weekday: number, routines: Record<Day, R[]>): R[] =>
  routines[days[weekday]!] ?? [];
