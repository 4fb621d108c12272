/*
 * Checks what leaves the phone's database: the rows of a report that is deleted, and old reports
 * and other rows that the server already has. The first group runs for each company and compares
 * one deleted report with one that stays. The others build rows that differ from a purgeable one
 * in a single respect or two, run the purge, and look at what is left. The tables have to be
 * created before rows are filled in, and the tests share one database.
 */
import { eq, getTableColumns } from 'drizzle-orm';
import { beforeAll, describe, expect, test } from 'vitest';
import { date, editar_fecha } from '../src/kit/data/dates';
import { cedulas_general, owner, status } from '../src/kit/data/report';
import { keyOf } from '../src/kit/data/rows';
import { integer, nameOf, type Table, table } from '../src/kit/data/table';
import { removeReport } from '../src/kit/report/removal';
import { db } from '../src/platform/database';
import { store } from '../src/platform/store';
import { EliminarRegistrosAntiguos } from '../src/shell/pending/purge';
import { createDatabase } from '../src/shell/schema';
import { tenants } from '../src/tenants';
import { datos_viaticos } from '../src/tenants/volmiro/tables';

const rowsOf = (table: Table, report: number) => db.$count(table, eq(owner(table), report));

/** One row of the report in a table, whatever its columns are. */
const fill = (table: Table, report: number) => {
  // id_cedula is left out of the filler and set by the caller's number; primary keys are left to
  // the database.
  const columns = Object.entries(getTableColumns(table)).filter(
    ([name, column]) => !column.primary && name !== 'id_cedula',
  );
  return db
    .insert(table)
    .values({ ...Object.fromEntries(columns.map(([name]) => [name, 1])), id_cedula: report } as never);
};

const loaded = await Promise.all(
  Object.entries(tenants).map(async ([folder, { load }]) => ({ folder, ...(await load()).tenant })),
);

describe.each(loaded)('$folder', ({ types, tables = [] }) => {
  const all = [...new Set([...types.flatMap((type) => type.tables), ...tables])];
  beforeAll(() => createDatabase(all));

  test('deleting a report removes all its rows, of every type that it had, and nobody else’s', async () => {
    const [gone, stays] = [1001, 1002];
    // Only the report's table and those of the types are filled. Tables that the company lists
    // apart from its types are created but not expected to be emptied.
    const own = new Set([cedulas_general, ...types.flatMap((type) => type.tables)]);
    for (const table of own) {
      await fill(table, gone);
      await fill(table, stays);
    }
    await removeReport(gone, types);
    for (const table of own) {
      // The table's name is part of the comparison only so that a failure says which table it was.
      expect([nameOf(table), await rowsOf(table, gone), await rowsOf(table, stays)]).toEqual([nameOf(table), 0, 1]);
    }
    // The next company uses the number 1002 again.
    await removeReport(stays, types);
  });
});

/**
 * The time has no leading zeros. As text, 9:5:1 sorts after 10:00:00, so such values cannot simply
 * be compared as strings.
 */
const daysAgo = (days: number) => `${editar_fecha(date(), `-${days}`, 'd')} 9:5:1`;

test('only reports that the server took more than eleven days ago are purged, whoever made them', async () => {
  store.write({ id_usuario: 7 });
  const [{ types }] = loaded as [(typeof loaded)[0]];
  await createDatabase(types.flatMap((type) => type.tables));
  const report = { id_usuario: 7, tipo_cedula: types[0]!.type, estatus: status.sent, fecha_entrada: daysAgo(12) };
  // Each key becomes the customer's name of its row, which is how the survivors are recognised
  // below. Twelve days is past the limit, eleven is not.
  const cases = {
    old: report,
    recent: { ...report, fecha_entrada: daysAgo(11) },
    refused: { ...report, estatus: status.sending },
    open: { ...report, estatus: status.open },
    ofColleague: { ...report, id_usuario: 8 },
    pending: { ...report, id_usuario: 8, id_cedula: 9 },
    ofAnotherCompany: { ...report, empresa: 'Otra' },
    ofSomeCompany: { ...report, empresa: null },
    ofThisCompany: { ...report, empresa: null, id_cedula: 99 },
  };
  for (const [nombre_cliente, row] of Object.entries(cases))
    await db.insert(cedulas_general).values({ ...row, nombre_cliente });
  // Report 99 names no company, but this row in one of the company's tables shows whose it is.
  // ofSomeCompany has no such row and therefore stays.
  await fill(types[0]!.tables[0], 99);
  // The phone had no room for it when it came with an update.
  const newer = { type: 'nuevo', tables: [table('nuevo', { id_cedula: integer() })] };
  // The table of the added type was never created, and the purge has to get through regardless.
  // Report 9 is old and marked as sent, but it is kept because waits names it.
  await EliminarRegistrosAntiguos({ types: [...types, newer], waits: async () => [{ id_cedula: 9 }] } as never);
  const left = await db.select().from(cedulas_general);
  expect(left.map((row) => row.nombre_cliente).sort()).toEqual([
    'ofAnotherCompany',
    'ofSomeCompany',
    'open',
    'pending',
    'recent',
    'refused',
  ]);
});

// What marks a row that the server has, and one that it has not.
test.each<[string, object, object, role?: string]>([
  ['txn', { envio: 'Enviado', id_cedula: 1 }, { envio: 'No enviado', id_cedula: 1 }],
  ['halcyra', { estado: 2 }, { estado: 1 }],
  ['supervisores', { estado: 2 }, { estado: 1 }],
  ['kolmar', { estado_enviado: 3 }, { estado_enviado: 2 }],
  ['quenmors2', { estatus: 5 }, { estatus: 4 }],
  ['volmiro', { id_viatico: 1, estado_enviado: 1 }, { id_viatico: 1, estado_enviado: 0 }, 'tecnico'],
])('what %s has sent beside its reports leaves the phone with them', async (folder, sent, waiting, role) => {
  const { roles, ...own } = loaded.find((tenant) => tenant.folder === folder)!;
  // What the role declares replaces the company's own entries. Without a role the lookup gives
  // undefined, and spreading that adds nothing.
  const tenant = { ...own, ...roles?.[role!] };
  const { table, day } = tenant.keeps![0]!;
  await createDatabase([...tenant.types.flatMap((type) => type.tables), ...tenant.tables!]);
  if (role) await db.insert(datos_viaticos).values({ id_viatico: 1, estado_viaticos: 2 });
  // Inserted one by one, so the keys follow the order: 1 is sent and old, 2 is sent and recent, 3
  // is old but waiting. Only 1 may go.
  for (const row of [
    { ...sent, [day.name]: daysAgo(12) },
    { ...sent, [day.name]: daysAgo(2) },
    { ...waiting, [day.name]: daysAgo(12) },
  ])
    await db.insert(table).values(row as never);
  await EliminarRegistrosAntiguos(tenant);
  expect(await db.select({ key: keyOf(table) }).from(table)).toEqual([{ key: 2 }, { key: 3 }]);
});
