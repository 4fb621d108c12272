/*
 * Checks how the trail of pages that led a worker somewhere is restored, and where the app then
 * goes on. `trailIn` turns what was stored into a usable trail, or into `home`; `leadsTo` then
 * decides whether that trail still holds. The first test reads ids from the shared `store`, the
 * second passes all it needs as arguments.
 */
import { expect, test } from 'vitest';
import { home, leadsTo, trailIn } from '../src/kit/page/trail';
import { store } from '../src/platform/store';

const menu = { address: 'menu', report: 0, machine: 0 };
const tour = { address: 'recorrido', as: 'Continuar' };

test.each([
  ['goes on where it was', [menu, { ...tour, report: 7, machine: 3 }], [menu, { ...tour, report: 7, machine: 3 }]],
  [
    'takes report and machine from where an older version kept them',
    [{ address: 'menu' }, tour, { address: 'equipo', as: 'Horno:' }, { address: 'datos?id=2', as: 'Datos' }],
    [
      menu,
      { ...tour, report: 5, machine: 0 },
      { address: 'equipo', as: 'Horno:', report: 5, machine: 9 },
      { address: 'datos?id=2', as: 'Datos', report: 5, machine: 9 },
    ],
  ],
  [
    'does so also where no name led to the machine',
    [{ address: 'menu' }, { address: 'recorrido' }, { address: 'equipo' }],
    [menu, { address: 'recorrido', report: 5, machine: 0 }, { address: 'equipo', report: 5, machine: 9 }],
  ],
  ['begins at the home page where there are only names', ['menu', 'recorrido'], home],
  ['or a page that is there no more', [menu, { ...tour, address: 'antigua', report: 7, machine: 0 }], home],
  ['or nothing', undefined, home],
  ["or another worker's", [menu, { ...tour, report: 7, machine: 3 }], home, 2],
])('a page that comes back %s', (_, trail, expected, worker = 1) => {
  // The stored user is 1, so the last row, with worker 2, falls back to `home`. Entries that lack
  // their own ids take report 5 from here and, from 'equipo' on, machine 9.
  store.write({ id_usuario: 1, IdCedula: 5, insertId: 9 });
  // Knows bare names, whereas a trail may hold 'datos?id=2', so the query has to be cut off before
  // the name is looked up.
  const isPage = (name: string) => ['menu', 'recorrido', 'equipo', 'datos'].includes(name);
  expect(trailIn({ trail, worker }, isPage)).toEqual(expected);
});

const arrival = { address: 'llegada', report: 0, machine: 0 };
const inReport = [menu, { ...tour, report: 7, machine: 0 }, { address: 'equipo', report: 7, machine: 3 }];
const waits = { id_cedula: 8, menu: 'tipos' };
const chooses = { address: 'tipos', report: 8, machine: 0 };

// With a report in the trail, `isOpen` decides and the day does not count; with a mere arrival the
// day does. An arrival that waits goes before both: its `menu` and `id_cedula` give the page
// 'tipos' with report 8, even when the day has passed.
test.each([
  ['an open report, whatever the day', inReport, true, false, inReport],
  ['one that was finished or deleted', inReport, false, true, home],
  ['an arrival of today', [menu, arrival], false, true, [menu, arrival]],
  ['an arrival of yesterday', [menu, arrival], false, false, home],
  ['an arrival that had just been stored', [menu, arrival], true, false, [menu, chooses], waits],
  ['the home page', home, false, true, home],
  ['the home page, with an arrival that waits', home, true, true, [menu, chooses], waits],
])('%s is gone on with, or is over', (_, trail, isOpen, isToday, expected, waiting?: typeof waits) => {
  expect(leadsTo(trail, isOpen, isToday, waiting)).toEqual(expected);
});
