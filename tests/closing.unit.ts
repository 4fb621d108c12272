import { beforeAll, expect, test, vi } from 'vitest';
import { cedulas_general } from '../src/kit/data/report';
import { exitTime } from '../src/kit/report/closing';
import { db } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';

beforeAll(() => createDatabase([]));

test.each([
  { now: '2026-03-05T10:20:00', left: '2026-3-5 10:20:0' },
  { now: '2026-03-05T08:00:00', left: '2026-3-5 9:7:3' },
])('who came at 9:07 and leaves when the clock says $now left at $left', async ({ now, left }) => {
  const [report] = await db.insert(cedulas_general).values({ fecha_entrada: '2026-3-5 9:7:3' }).returning();
  vi.setSystemTime(new Date(now));
  expect(await exitTime(report!.id_cedula)).toBe(left);
  vi.useRealTimers();
});
