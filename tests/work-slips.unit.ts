import { beforeAll, beforeEach, expect, test } from 'vitest';
import { date, editar_fecha } from '../src/kit/dates';
import { cedulas_general, status } from '../src/kit/report';
import { integer, table } from '../src/kit/table';
import { db } from '../src/platform/database';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';
import { pendingSlips, slipsOverdue } from '../src/shell/work-slips';

const visits = table('visits', { id_cedula: integer(), estatus_ced: integer() });
const yesterday = `${editar_fecha(date(), '-1', 'd')} 18:0:0`;
const pending = { id_usuario: 7, estatus: status.sent, fecha_salida: yesterday as string | null, estatus_ced: 3 };

beforeAll(() => createDatabase([visits]));
beforeEach(async () => {
  store.write({ id_usuario: 7 });
  await db.delete(cedulas_general);
});

test.each([
  ['closed yesterday', pending, 1, true],
  ['closed today', { ...pending, fecha_salida: `${date()} 0:0:1` }, 1, false],
  ['without a time of leaving', { ...pending, fecha_salida: null }, 1, false],
  ['completed', { ...pending, estatus_ced: 1 }, 0, false],
  ['of a report not sent yet', { ...pending, estatus: status.sending }, 0, false],
  ['of another worker', { ...pending, id_usuario: 8 }, 0, false],
])('a slip %s', async (_, { estatus_ced, ...report }, count, overdue) => {
  const [inserted] = await db.insert(cedulas_general).values(report).returning();
  await db.insert(visits).values({ id_cedula: inserted!.id_cedula, estatus_ced });
  expect([(await pendingSlips(visits)).length, await slipsOverdue(visits)]).toEqual([count, overdue]);
});
