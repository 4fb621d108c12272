/*
 * Checks the calculations of the supervisores tenant without a browser: start times, due dates,
 * critical zones, the budget colour and attendance. The tables concentrate on boundaries and on
 * untidy input such as null, numbers as text and varying spelling.
 */
import { expect, test } from 'vitest';
import { inputDay } from '../src/kit/data/dates';
import { indicators } from '../src/tenants/supervisores/attendance';
import { alarm } from '../src/tenants/supervisores/materials';
import { isCritical } from '../src/tenants/supervisores/programme';
import { beginning, due } from '../src/tenants/supervisores/routines';

// The result is in minutes since midnight: 7:30 gives 7 × 60 + 30 = 450. Text that does not begin
// with an hour, and null, give 0.
test('routines begin at the first hour that they name', () => {
  expect(['10:00 a 11:00', '7:30 a 8:00', '7:00 hrs a 8:00 hrs', '7 a 8', 'a 9:00', null].map(beginning)).toEqual([
    600, 450, 420, 420, 0, 0,
  ]);
});

test.each([
  ['semanal', '2026-12-22', '2026-12-27'],
  ['semanal', '2026-12-27', '2026-12-27'],
  ['quincenal', '2026-02-15', '2026-02-15'],
  ['quincenal', '2026-02-16', '2026-02-28'],
  ['mensual', '2026-01-31', '2026-01-31'],
  ['bimestral', '2026-03-01', '2026-04-30'],
  ['trimestral', '2026-12-22', '2026-12-31'],
  ['semestral', '2026-06-30', '2026-06-30'],
] as const)('a routine of a %s period is due on %s by %s', (period, today, last) => {
  // Noon makes this a local time; a bare date would be read as UTC and could fall on the previous
  // day.
  expect(inputDay(due(period, new Date(`${today}T12:00`)))).toBe(last);
});

test.each([
  [' CRITICA ', true],
  ['Crítica', true],
  ['critica_', true],
  ['área crítica', false],
  [null, false],
])('the zone "%s" is critical: %s', (zone, critical) => {
  expect(isCritical(zone)).toBe(critical);
});

// Here 65 already warns and 85 still does.
test.each([
  [64.9, 'success'],
  [65, 'warning'],
  [85, 'warning'],
  [90, 'error'],
])('%d %% of the budget is a %s', (used, colour) => {
  expect(alarm(used)).toBe(colour);
});

const day = {
  plantilla_am: '10',
  assist_morning: '9',
  vac_morning: 2,
  breaks_morning: 1,
  high_monrning: 3,
  plantilla_an: 'null',
  plantilla_amix: 8,
  assist_mix: 5,
  vacant_mix: 2,
  downs: 1,
};
// In the last row the text null counts as a staff of 0, and the rate must be 0.00 % and not a
// division by zero.
test.each([
  ['Matutino', { asistencias: 11, faltas: 0, altas: 3, nivel_asistencias: '110.00 %', rotacion: '10.00 %' }],
  ['', { asistencias: 5, faltas: 3, vacantes: 2, nivel_asistencias: '62.50 %', rotacion: '12.50 %' }],
  ['nocturno', { plantilla_total: 0, faltas: 0, nivel_asistencias: '0.00 %' }],
])('the attendance of the shift "%s"', (shift, shown) => {
  expect(indicators(day, shift)).toMatchObject(shown);
});
