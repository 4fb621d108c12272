/*
 * Checks two rules for ending a report: the exit time never lies before the arrival, and a report
 * already sent cannot be closed again. The tests share one database, so each inserts its own
 * report and uses its id.
 */
import { eq } from 'drizzle-orm';
import { beforeAll, expect, test, vi } from 'vitest';
import { cedulas_general, status } from '../src/kit/data/report';
import { close, exitTime, openReport } from '../src/kit/report/closing';
import { db } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';
import { open } from './page';

// Replaces only routeInView and keeps the rest of the real router.
vi.mock(import('../src/kit/page/router'), async (router) => ({ ...(await router()), routeInView: () => 'salida' }));

beforeAll(() => createDatabase([]));

test.each([
  { now: '2026-03-05T10:20:00', left: '2026-3-5 10:20:0' },
  { now: '2026-03-05T08:00:00', left: '2026-3-5 9:7:3' },
])('who came at 9:07 and leaves when the clock says $now left at $left', async ({ now, left }) => {
  const [report] = await db.insert(cedulas_general).values({ fecha_entrada: '2026-3-5 9:7:3' }).returning();
  // Without fake timers this mocks only Date, so asynchronous work goes on. At 8:00 the clock is
  // behind the arrival, and the arrival itself is the answer.
  vi.setSystemTime(new Date(now));
  expect(await exitTime(report!.id_cedula)).toBe(left);
  vi.useRealTimers();
});

test('nobody ends a report that has left', async () => {
  const [report] = await db.insert(cedulas_general).values({ estatus: status.sent }).returning();
  const { id_cedula } = report!;
  const { page } = await open(id_cedula, 'salida', openReport);
  await expect(close([])(page)).rejects.toThrow('No hay ninguna cédula abierta.');
  // Compares the whole row, so a refused closing may not change a single column.
  expect(await db.select().from(cedulas_general).where(eq(cedulas_general.id_cedula, id_cedula))).toEqual([report]);
});
