import { beforeAll, expect, test } from 'vitest';
import type { MasterRow } from '../src/kit/report';
import { db, transaction } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';
import { equipmentTaken, newEquipment } from '../src/tenants/ovk/installed';
import { equiposCargados } from '../src/tenants/ovk/tables';

beforeAll(() => createDatabase([equiposCargados]));

test('equipment found while a visit is on its way goes with the next one', async () => {
  const find = (codigo: string) => db.insert(equiposCargados).values({ codigo, enviado: 0 });
  const sent = async () => {
    const codes: unknown[] = [];
    for await (const row of newEquipment({} as MasterRow)) codes.push((row as { codigo: string }).codigo);
    return codes;
  };
  await find('A');
  expect(await sent()).toEqual(['A']);
  await find('B');
  await transaction(equipmentTaken);
  expect(await sent()).toEqual(['B']);
});
