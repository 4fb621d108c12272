/*
 * Checks which orders keptVisits finds for the stop in the store, against a catalogue that has two
 * orders, F-1 and F-2, for one shop and day.
 */
import { expect, test, vi } from 'vitest';
import { store } from '../src/platform/store';
import { keptVisits } from '../src/tenants/lomarda/stops';

const stop = { nombre_comercial: 'El Fogón', fecha: '2030-03-05' };
// Vitest moves this call above the imports. That works because stop is read later, when getJSON is
// called.
vi.mock('../src/platform/catalogues', async (original) => ({
  ...(await original<object>()),
  getJSON: async () => ['F-1', 'F-2'].map((documento) => ({ ...stop, documento, comanda: `C-${documento}` })),
}));

test.each([
  ['a stop for one order has that one', [{ ...stop, documento: 'F-2' }], ['C-F-2']],
  ['a stop that names none has all of its day', [stop], ['C-F-1', 'C-F-2']],
])('%s', async (_, ruta, found) => {
  store.write({ division: 1, ruta: JSON.stringify(ruta) });
  expect((await keptVisits()).map(({ comanda }) => comanda)).toEqual(found);
});
