/*
 * Feeds tables of text to two functions: one pairs a comma-separated list of places with its
 * stations, the other splits stored observations into known options and free text.
 */
import { expect, test } from 'vitest';
import { stationsOf } from '../src/tenants/cubrant/stations';
import { observed } from '../src/tenants/hostaro/observations';

test.each([
  ['Cocina , Patio', 'T1, T2 ', '1. Cocina=T1 2. Patio=T2'],
  ['Cocina, Patio, ', 'T1, T2, 0', '1. Cocina=T1 2. Patio=T2'],
  ['Cocina, , Patio', 'T1, T2, T3', '1. Cocina=T1 2.=T2 3. Patio=T3'],
  ['Cocina, Patio, Bar', '7,8', '1. Cocina=7 2. Patio=8 3. Bar=POR DEFINIR'],
  ['Cocina', '0', 'Cocina=POR DEFINIR'],
  ['', ' ', 'POR DEFINIR=POR DEFINIR'],
  ['Cocina, al fondo', '4', 'Cocina, al fondo=4'],
])('a grease trap at "%s" with the stations "%s"', (places, numbers, stations) => {
  expect(
    stationsOf(places, numbers)
      .map(({ area, estacion }) => `${area}=${estacion}`)
      .join(' '),
  ).toBe(stations);
});

test.each([
  ['', [], ''],
  ['Sellar', ['Sellar'], ''],
  ['Puertas, ventanas,Sellar,Volver, pronto,', ['Sellar', 'Puertas, ventanas'], 'Volver, pronto,'],
  ['Sellar coladeras', [], 'Sellar coladeras'],
])('the observations "%s"', (text, chosen, other) => {
  // The second option contains a comma itself, so cutting the text at each comma would lose it.
  // What is chosen comes back in the order of the options, not of the text.
  expect(observed(text, ['Sellar', 'Puertas, ventanas'])).toEqual({ chosen, other });
});
