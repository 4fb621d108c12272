/*
 * Cleaning routines are filtered by shift, weekday, site and period, and elapsed times are split
 * into units. The filters share two rows whose marks and site names are deliberately uneven.
 */
import { expect, test } from 'vitest';
import {
  filtroRutinasPorDiasSemanas,
  filtroRutinasPorNombreSitio,
  filtroRutinasPorPeriodo,
  filtroRutinasPorTurno,
  getRutinaPorDíaSemana,
} from '../src/families/visits/routines';
import { elapsed } from '../src/tenants/temarin/elapsed';

const routines = [
  { name: 'piso', sitio: 'Estación Ñandú', matutino: 'X', mixto: 'x', lunes: '1', jueves: 1, mensual: '1' },
  { name: 'vidrios', sitio: 'ESTACION  ÑANDÚ', matutino: 'X ', nocturno: 'X', domingo: '1', lunes: '0' },
];
const names = (found: { name: string }[]) => found.map(({ name }) => name).join();

// Upper and lower case both count, in the shift and in its mark, but "X " with a blank does not.
test.each([
  ['Matutino', 'piso'],
  ['mixto', 'piso'],
  ['nocturno', 'vidrios'],
  ['vespertino', ''],
  ['name', ''],
])('the shift %s has the routines "%s"', (shift, found) => {
  expect(names(filtroRutinasPorTurno(routines, shift))).toBe(found);
});

// Days count from Sunday as 0. A mark may be text or number, "0" is none, and 7 finds nothing
// instead of failing.
test.each([
  [0, 'vidrios'],
  [1, 'piso'],
  [4, 'piso'],
  [6, ''],
  [7, ''],
])('weekday %i has the routines "%s"', (weekday, found) => {
  expect(names(getRutinaPorDíaSemana(weekday, filtroRutinasPorDiasSemanas(routines)))).toBe(found);
});

test('routines are found by site and period', () => {
  expect(names(filtroRutinasPorNombreSitio(routines, 'Estación Ñandú'))).toBe('piso,vidrios');
  expect(filtroRutinasPorNombreSitio(routines, 'Estación')).toEqual([]);
  expect(filtroRutinasPorPeriodo(routines)).toMatchObject({ mensual: [routines[0]], semanal: [] });
});

// Years and months have average lengths: 398 days and 6 hours, less 365.25 and 30.437 days, leave
// 2 days 13:30:43.
test.each([
  ['2025-3-9 8:5:0', '2025-3-9 9:10:12', [0, 0, 0, 1, 5, 12]],
  ['2024/12/31 23:59:59', '2025/1/2 1:1:0', [0, 0, 1, 1, 1, 1]],
  ['2024-1-1 0:0:0', '2025-2-2 6:0:0', [1, 1, 2, 13, 30, 43]],
])('from %s to %s', (from, to, time) => {
  expect(Object.values(elapsed(from, to))).toEqual(time);
});
