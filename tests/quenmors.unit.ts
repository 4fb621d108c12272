import { expect, test } from 'vitest';
import './phone';
import { date } from '../src/kit/dates';
import { db } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';
import { codesIn, compared } from '../src/tenants/quenmors/products';
import { forgetSentDays, progress } from '../src/tenants/quenmors2/hours';
import { control } from '../src/tenants/quenmors2/tables';

test.each([
  ['101, 102,103\r\n', ['101', '102', '103']],
  ['LR 101', ['LR101']],
  [' ', []],
])('the product codes in %j', (scanned, codes) => expect(codesIn(scanned)).toEqual(codes));

test.each([
  ['10', '5', false, true],
  ['10', '6', false, false],
  ['10', '10', true, false],
  ['10', '15', false, true],
  ['10', '', false, true],
  ['4.7', '4', true, false],
  ['0', '0', true, false],
  ['0', '1', false, true],
  ['sin dato', '3', false, false],
])('of %s expected, %j counted', (stock, counted, same, farOff) =>
  expect(compared(stock, counted)).toEqual({ same, farOff }),
);

test('a driver’s days leave the phone when the server has had them for long', async () => {
  await createDatabase([control]);
  const daysAgo = (days: number) => date(new Date(Date.now() - days * 86_400_000));
  await db.insert(control).values([
    { fecha: daysAgo(30), estatus: progress.closeSent },
    { fecha: daysAgo(30), estatus: progress.closed },
    { fecha: daysAgo(2), estatus: progress.closeSent },
  ]);
  await forgetSentDays();
  expect(await db.select({ key: control.id_control }).from(control)).toEqual([{ key: 2 }, { key: 3 }]);
});
