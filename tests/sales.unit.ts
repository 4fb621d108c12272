/*
 * Two rules about sales visits are checked against real tables: which abandoned visits are cleared
 * away, and how a finished visit changes the level of its project. A made-up company supplies the
 * tables and settings that both work with. The tables are created once and shared, so later tests
 * find the rows of earlier ones.
 */
import { eq } from 'drizzle-orm';
import { beforeAll, expect, test } from 'vitest';
import { salesVisits } from '../src/families/sales';
import type { Company } from '../src/families/sales/company';
import { advance } from '../src/families/sales/ending';
import { salesTables } from '../src/families/sales/tables';
import { date, editar_fecha } from '../src/kit/data/dates';
import { cedulas_general, status } from '../src/kit/data/report';
import { borradores } from '../src/kit/page/drafts';
import { db, transaction } from '../src/platform/database';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';
import { tpms } from '../src/tenants/ovk/tpm/checklist';

const tables = salesTables('_test');
/**
 * The checklist table is listed under more, which is how the clean-up learns that its rows count
 * as work done.
 */
const own: Company = {
  tables,
  folder: 'test',
  lists: 'test',
  script: 'test.php',
  supportPath: '/test',
  ways: {},
  open: 'test',
  photographed: false,
  more: { sections: {}, tables: [tpms] },
};
const { refreshProjects, removeAbandoned } = salesVisits(own);

beforeAll(() => createDatabase([...Object.values(tables), tpms]));

test('the clean-up removes only visits of earlier days that were never filled', async () => {
  store.write({ id_usuario: 7 });
  const yesterday = `${editar_fecha(date(), '-1', 'd')} 18:5:1`;
  const empty = { tipo_cedula: 'VentasOVK_ConV', fecha_entrada: yesterday, id_proyecto: 0, rows: undefined };
  // The cases in between differ from the empty visit in one point that must save them. The last
  // one is just as empty, but it has the highest number and is kept as the visit in hand.
  const cases = {
    empty,
    today: { ...empty, fecha_entrada: `${date()} 0:0:1` },
    onProject: { ...empty, id_proyecto: 3 },
    withMinutes: { ...empty, rows: tables.minutes },
    withChecklist: { ...empty, rows: tpms },
    withDraft: { ...empty, rows: borradores },
    workOnProjects: { ...empty, tipo_cedula: 'VentasOVK_SinV' },
    inHand: empty,
  };
  for (const [index, [nombre_cliente, { id_proyecto, rows, ...master }]] of Object.entries(cases).entries()) {
    const id_cedula = index + 1;
    await db
      .insert(cedulas_general)
      .values({ ...master, id_cedula, nombre_cliente, id_usuario: 7, estatus: status.open });
    await db.insert(tables.visits).values({ id_cedula, id_proyecto });
    if (rows)
      await db
        .insert(rows)
        .values({ id_cedula, ...(rows === borradores && { id_usuario: 7, valor: 'Precio', por_guardar: 1 }) });
  }
  // The day's first refresh takes none along.
  await expect(refreshProjects()).rejects.toThrow('No hay conexión');
  // The refresh fails for lack of a connection, and the eight visits are still there.
  expect(await db.$count(cedulas_general)).toBe(Object.keys(cases).length);
  await removeAbandoned();
  const left = await db.select().from(cedulas_general);
  expect(left.map((row) => row.nombre_cliente)).toEqual(Object.keys(cases).slice(1));
  // The row in the visits table goes together with its report: eight less one.
  expect(await db.$count(tables.visits)).toBe(7);
});

// A level rises but does not fall: 1 becomes 4, while a visit that ends at 1 leaves a project at 4
// where it is.
test.each([
  { before: '1', reached: '4', after: '4' },
  // Another visit was closed meanwhile.
  { before: '4', reached: '1', after: '4' },
])('a project at $before that a visit leaves at $reached is at $after', async ({ before, reached, after }) => {
  const [project] = await db.insert(tables.projects).values({ nivel: before }).returning();
  // Starting above 100 keeps clear of the reports 1 to 8 from the test before.
  const id_cedula = 100 + project!.id_proyecto;
  await db.insert(tables.visits).values({ id_cedula, id_proyecto: project!.id_proyecto, nivel: reached });
  await transaction((tx) => advance(own)(tx, id_cedula));
  const [row] = await db.select().from(tables.projects).where(eq(tables.projects.id_proyecto, project!.id_proyecto));
  expect(row!.nivel).toBe(after);
});
