/*
 * Runs the equipment queries against stored rows while the catalogue download is faked. The tables
 * are made once before both tests and nothing here empties them in between, so rows of the first
 * test are still stored when the second begins. The second test steers the fake through hasCome,
 * from a list still on its way to one that has arrived.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import type { MasterRow } from '../src/kit/data/report';
import type { OpenPage } from '../src/kit/page/page';
import { Actualizaciones } from '../src/kit/report/refreshes';
import { sayArrived } from '../src/platform/catalogues';
import { db, transaction } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';
import { equipmentTaken, loadEquipment, newEquipment, reviewable } from '../src/tenants/ovk/installed';
import { datosOVK, equiposCargados } from '../src/tenants/ovk/tables';

let hasCome = false;
// The factory is hoisted above the imports, but hasCome is read only when getJSON is called, so
// setting it in the middle of a test changes the next answer.
vi.mock('../src/platform/catalogues', async (original) => ({
  ...(await original<object>()),
  async getJSON(name: string) {
    if (name !== 'Equipos_1QNM1') return [];
    if (!hasCome) throw new Error('Esta lista todavía se está descargando');
    // The row with codigo 0 is a prompt and not equipment: the lists expected below hold LISTED
    // alone.
    return [
      { id_cliente: 7, codigo: 'LISTED', descripcion: 'Toallero' },
      { id_cliente: 7, codigo: 0, descripcion: 'Selecciona una opción' },
    ];
  },
}));
beforeAll(() => createDatabase([equiposCargados, datosOVK]));

test('equipment found while a visit is on its way goes with the next one', async () => {
  const find = (codigo: string) => db.insert(equiposCargados).values({ codigo, enviado: 0 });
  const sent = async () => {
    const codes: unknown[] = [];
    for await (const row of newEquipment({} as MasterRow)) codes.push((row as { codigo: string }).codigo);
    return codes;
  };
  await find('A');
  expect(await sent()).toEqual(['A']);
  // B is stored after the read and before equipmentTaken, which may therefore settle only what was
  // read; settling all rows would lose B.
  await find('B');
  await transaction(equipmentTaken);
  expect(await sent()).toEqual(['B']);
});

test('what was found at a customer’s is theirs until there is a newer list', async () => {
  await db.insert(datosOVK).values({ id_cedula: 1, id_cliente: '7' });
  const own = async () => {
    loadEquipment({ report: 1 } as OpenPage);
    return (await reviewable(1)).flatMap(({ id }) => id ?? []);
  };
  const refresh = (Fecha: string) => db.insert(Actualizaciones).values({ Fecha, IdUsuario: 0 });
  await refresh('2030-3-4 9:0:0');
  expect(await own()).toEqual([]);
  // The list comes while the visit is under way.
  hasCome = true;
  sayArrived();
  expect((await reviewable(1)).map(({ id }) => id)).toEqual(['LISTED']);
  await db.insert(equiposCargados).values({ id_cliente: '7', codigo: 'FOUND', descripcion: 'Rack', enviado: 1 });
  expect(await own()).toEqual(['LISTED', 'FOUND']);
  await refresh('2030-3-5 9:0:0');
  expect(await own()).toEqual(['LISTED']);
});
