import { expect, test } from 'vitest';
import './phone';
import { codesIn, compared } from '../src/tenants/quenmors/products';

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
