/*
 * Tests four decisions with plain values, without a browser: which days a tap leaves chosen, which
 * visits are known offline, which customer a visit means, and whether a link may open a view.
 */
import { expect, test } from 'vitest';
import { saidOf } from '../src/families/kitchens/arrival';
import { choose } from '../src/kit/programme/calendar';
import { among } from '../src/kit/programme/visits';
import { target } from '../src/shell/links';

/**
 * Months count from 0, so 2 is March. Numbers beyond 31 run on into April: day(50) is 19 April.
 */
const day = (number: number) => new Date(2024, 2, number);

// One day twice, as in [5, 5], is a range just begun, while [5] is a single chosen day. Both ends
// count: 1 to 50 makes fifty days, and a tap on 51 starts again with that day.
test.each([
  ['a tap chooses a day', [5], 8, [8]],
  ['a second one begins a range', [5], 5, [5, 5]],
  ['the next one ends it', [5, 5], 8, [5, 8]],
  ['backwards too', [5, 5], 1, [1, 5]],
  ['or leaves it at that day', [5, 5], 5, [5]],
  ['then a day is chosen anew', [5, 8], 9, [9]],
  ['a range holds up to fifty days', [1, 1], 50, [1, 50]],
  ['and no more', [1, 1], 51, [51]],
])('%s', (_, chosen, tapped, days) => {
  expect(choose(chosen.map(day), day(tapped))).toEqual(days.map(day));
});

// Both visits fall on the same day, so the name alone tells them apart.
test('without a network the phone tells of the chosen customer’s visits alone', () => {
  const all = ['A', 'B'].map((nombreCliente) => ({ nombreCliente, fecha: '2024-3-5' }));
  const chosen = { id_cliente: 'B', nombreCliente: 'B', year_detalle: '2024', month_detalle: '3', day_detalle: '5' };
  expect(among(all).details(chosen)).toEqual([all[1]]);
});

// An e-mail is told only if one customer remains: Juárez 1 fits two and gives an empty text, while
// 'roma 2' fits one despite its small letter. The telephone is the same for all three, so it is
// told in each case.
test.each([
  ['its number', { id_cliente: '7', direccion: 'Juárez 1' }, 'norte@ejemplo.mx'],
  ['or else its address', { direccion: 'roma 2' }, 'centro@ejemplo.mx'],
  ['which two may share', { direccion: 'Juárez 1' }, ''],
  ['or neither', {}, ''],
])('of several customers of one name, a visit tells which it is to: %s', (_, visit, email) => {
  const called = [
    { IdCte: 7, Direccion: 'Juárez 1', Email: 'norte@ejemplo.mx', Telefono: '55 6120 4010' },
    { IdCte: 8, Direccion: 'Juárez 1', Email: 'sur@ejemplo.mx', Telefono: '55 6120 4010' },
    { IdCte: 9, Direccion: 'Roma 2', Email: 'centro@ejemplo.mx', Telefono: '55 6120 4010' },
  ];
  const listed = saidOf(visit, called);
  expect([listed('Email'), listed('Telefono')]).toEqual([email, '55 6120 4010']);
});

// The worker's company is 3. A leading zero is accepted, a trailing letter is not, and seccion
// must have an entry in the given table.
test.each([
  ['id_empresa=3&seccion=1&idCedula=57', { view: 'general', idCedula: '57' }],
  ['id_empresa=03&seccion=1&idCedula=../x', { view: 'general', idCedula: '../x' }],
  ['id_empresa=3&seccion=1', { view: 'general', idCedula: '' }],
  ['id_empresa=3x&seccion=1&idCedula=57', undefined],
  ['id_empresa=5&seccion=1&idCedula=57', undefined],
  ['id_empresa=3&seccion=6&idCedula=57', undefined],
  ['id_empresa=3&idCedula=57', undefined],
  ['', undefined],
])('a link opens a view of the worker’s own company only: %s', (query, found) => {
  expect(target(new URL(`https://localhost/menu.html?${query}`), '3', { 1: 'general' })).toEqual(found);
});
