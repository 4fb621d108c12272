import { beforeAll, expect, test } from 'vitest';
import { date, editar_fecha } from '../src/kit/dates';
import { cedulas_general, status } from '../src/kit/report';
import { db } from '../src/platform/database';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';
import { salesVisits } from '../src/tenants/sales';
import { salesTables } from '../src/tenants/sales/tables';

const tables = salesTables('_test');
const { synchronise } = salesVisits({
  tables,
  folder: 'test',
  lists: 'test',
  script: 'test.php',
  supportPath: '/test',
  ways: {},
  photographed: false,
});

beforeAll(() => createDatabase(Object.values(tables)));

test('synchronising removes only visits of earlier days that were never filled', async () => {
  store.write({ id_usuario: 7, IdCedula: 6 });
  const yesterday = `${editar_fecha(date(), '-1', 'd')} 18:5:1`;
  const empty = { tipo_cedula: 'VentasOVK_ConV', fecha_entrada: yesterday, id_proyecto: 0, minutes: 0 };
  const cases = {
    empty,
    today: { ...empty, fecha_entrada: `${date()} 0:0:1` },
    onProject: { ...empty, id_proyecto: 3 },
    withMinutes: { ...empty, minutes: 1 },
    workOnProjects: { ...empty, tipo_cedula: 'VentasOVK_SinV' },
    inHand: empty,
  };
  for (const [index, [nombre_cliente, { id_proyecto, minutes, ...master }]] of Object.entries(cases).entries()) {
    const id_cedula = index + 1;
    await db
      .insert(cedulas_general)
      .values({ ...master, id_cedula, nombre_cliente, id_usuario: 7, estatus: status.open });
    await db.insert(tables.visits).values({ id_cedula, id_proyecto });
    if (minutes) await db.insert(tables.minutes).values({ id_cedula });
  }
  // Without a server the projects cannot be exchanged.
  await expect(synchronise()).rejects.toThrow('No hay conexión');
  const left = await db.select().from(cedulas_general);
  expect(left.map((row) => row.nombre_cliente)).toEqual(Object.keys(cases).slice(1));
  expect(await db.$count(tables.visits)).toBe(5);
});
