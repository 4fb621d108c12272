/*
 * Checks how slips are counted, sent and settled, with real tables and `upload` alone replaced.
 * `visit` stores a report together with its visit row and returns the key by which machines and
 * slip lines are attached. The functions under test are then called with that key, and their
 * effect is read back from the tables or from the form handed to `upload`.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { date, editar_fecha } from '../src/kit/data/dates';
import { cedulas_general, type MasterRow, status } from '../src/kit/data/report';
import { readRow, readRows } from '../src/kit/data/rows';
import { db } from '../src/platform/database';
import { upload } from '../src/platform/servers';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';
import { states } from '../src/tenants/maxorel/counted';
import { dropSlip, sendLines, slipSent, slipsOverdue, visitsWithSlip } from '../src/tenants/maxorel/slips/pending';
import { datos_eq, papeleta, visita_maxorel } from '../src/tenants/maxorel/tables';

vi.mock(import('../src/platform/servers'), async (servers) => ({ ...(await servers()), upload: vi.fn() }));

const yesterday = `${editar_fecha(date(), '-1', 'd')} 18:0:0`;
/**
 * The row that counts as pending for worker 7; the cases below change one field of it at a time.
 */
const pending = { id_usuario: 7, estatus: status.sent, fecha_salida: yesterday, estatus_ced: 3 };

/**
 * `estatus_ced` belongs to the visit's table and the rest to the report's, whose insert comes
 * first because it yields the key.
 */
async function visit({ estatus_ced, ...report }: { estatus_ced: number } & Partial<MasterRow>) {
  const [inserted] = await db.insert(cedulas_general).values(report).returning();
  const { id_cedula } = inserted!;
  await db.insert(visita_maxorel).values({ id_cedula, estatus_ced, papeleta: 'Pendiente' });
  return id_cedula;
}

beforeAll(() => createDatabase([visita_maxorel, datos_eq, papeleta]));
// Clearing the reports keeps visits of earlier cases out of the counts, and the stored user must
// match the one in `pending`.
beforeEach(async () => {
  store.write({ id_usuario: 7 });
  await db.delete(cedulas_general);
});

// The last two columns are the number of pending visits and whether one is overdue. The day
// decides, not 24 hours: at 10:00, a visit closed at 18:00 yesterday is overdue after 16 hours.
test.each([
  ['closed yesterday', pending, 1, true],
  ['closed today', { ...pending, fecha_salida: `${date()} 0:0:1` }, 1, false],
  ['without a time of leaving', { ...pending, fecha_salida: null }, 1, false],
  ['completed', { ...pending, estatus_ced: 1 }, 0, false],
  ['of a report not sent yet', { ...pending, estatus: status.sending }, 0, false],
  ['of another worker', { ...pending, id_usuario: 8 }, 0, false],
])('a slip %s', async (_, row, count, overdue) => {
  await visit(row);
  expect([(await visitsWithSlip(states.pending)).length, await slipsOverdue()]).toEqual([count, overdue]);
});

test('the slip of one machine among several goes with its own lines, under its own name', async () => {
  const report = await visit(pending);
  const machines = await db
    .insert(datos_eq)
    .values(['Horno', 'Freidora'].map((nombre) => ({ id_cedula: report, papeleta: '3', nombre })))
    .returning();
  for (const { id_datos: id_equipo, nombre: descripcion } of machines)
    await db.insert(papeleta).values({ id_cedula: report, id_equipo, descripcion });
  vi.mocked(upload).mockResolvedValue('OK');
  await sendLines({ report, machine: machines[1]!.id_datos });
  const form = new URLSearchParams(await vi.mocked(upload).mock.lastCall![2].text());
  // One line, so the oven's stayed behind. `nombre` was not stored with the line and has to come
  // from the machine.
  expect(JSON.parse(form.get('papeleta')!)).toMatchObject([{ descripcion: 'Freidora', nombre: 'Freidora' }]);
});

test.each([
  ['sent one by one', [slipSent, slipSent], ['5', '5', '1'], states.sent],
  ['sent and dropped', [slipSent, dropSlip], ['5', '2', '1'], states.sent],
  ['dropped', [dropSlip, dropSlip], ['2', '2', '1'], states.dropped],
] as const)('the slips of a visit’s machines, %s', async (_, [first, second], left, became) => {
  const report = await visit(pending);
  const state = async () => (await readRow(visita_maxorel, report, ['estatus_ced', 'fecha_papeleta']))!;
  const machines = await db
    .insert(datos_eq)
    .values(['3', '3', '1'].map((papeleta) => ({ id_cedula: report, papeleta })))
    .returning();
  const keys = machines.map(({ id_datos }) => id_datos);
  for (const id_equipo of keys) await db.insert(papeleta).values({ id_cedula: report, id_equipo });

  await first({ report, machine: keys[0]! });
  expect(await state()).toEqual({ estatus_ced: states.pending, fecha_papeleta: null });
  await second({ report, machine: keys[1]! });
  expect(await state()).toEqual({ estatus_ced: became, fecha_papeleta: expect.stringContaining(date()) });
  expect((await readRows(datos_eq, report, ['papeleta'])).map(({ papeleta }) => papeleta)).toEqual(left);
  const lines = await readRows(papeleta, report, ['id_equipo']);
  // Dropping a slip deletes its lines, sending keeps them. The third machine has no step, so the
  // lookup gives undefined and its line stays.
  const kept = keys.filter((_, index) => [first, second][index] !== dropSlip);
  expect(lines.map(({ id_equipo }) => id_equipo)).toEqual(kept);
});
