/*
 * Scanned codes, stock counts and customer records go through the tenant's helpers, with the
 * expected result beside each input. Products and locations are read twice from the same code,
 * once per way of holding the phone. The customer sheets also depend on the shared store, so role
 * and division are written before sheetOf is called.
 */
import { expect, test } from 'vitest';
import './phone';
import { store } from '../src/platform/store';
import { compared, hasCode, locationIn, productsIn } from '../src/tenants/quenmors/products';
import { sheetOf } from '../src/tenants/quenmorsl/customers';

const qr = (text: string) => ({ text, format: 'QRCode' });
const barcode = (text: string) => ({ text, format: 'Code128' });
const refused = (title: string) => expect.objectContaining({ title });

// Upright, a QR text is cut at commas and loses its blanks; on its side it keeps the blank in "
// 102", and a text without a comma is refused. A barcode is one product even with a comma in it,
// and a blank one gives an empty list, not a refusal.
test.each([
  [qr('101, 102,103\r\n'), ['101', '102', '103'], ['101', ' 102', '103']],
  [qr('101,\n102,\n103,\n'), ['101', '102', '103'], ['101', '102', '103']],
  [qr('LR 101'), ['LR101'], refused('Formato no valido')],
  [barcode('LR 101,5'), ['LR101,5'], ['LR 101,5']],
  [barcode(' '), [], []],
])('the products in %j, with the phone upright and on its side', (code, upright, onItsSide) => {
  expect(productsIn(code, true)).toEqual(upright);
  expect(productsIn(code, false)).toEqual(onItsSide);
});

test.each([
  [qr('A 01'), 'A01', 'A01'],
  [qr('101,102'), refused('Formato no compatible'), '101,102'],
  [barcode('A,1'), 'A,1', 'A,1'],
])('the location in %j, with the phone upright and on its side', (code, upright, onItsSide) => {
  expect(locationIn(code, true)).toEqual(upright);
  expect(locationIn(code, false)).toEqual(onItsSide);
});

// The scanned text 0500102 fits the number 500102 despite its leading zero, but a zero before
// LR101 is not forgiven.
test.each([
  ['0500102', true],
  ['LR101', true],
  ['0LR101', false],
  ['0', false],
])('a scanned %s is a product’s code: %s', (code, found) =>
  expect(hasCode(code)({ CodigoLORU: 'LR101', CodigoSAP: 500102 })).toBe(found),
);

// Far off begins at half of what was expected: 5 of 10 differs by 5 and is, 6 differs by 4 and is
// not. An empty count weighs as zero, 4.7 expected is met by 4, and a stock that is no number
// gives neither verdict.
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

test.each([
  ['TECNICO-QE', 2, 'Calle del taller'],
  ['TECNICO-PELMO', 2, 'Calle del taller'],
  ['TECNICO-PELMO', 1, 'Calle del almacén'],
  ['TECNICO-MRW', 2, 'Calle del almacén'],
])('the rules by which %s of division %i visits a customer', (rol, division, calle) => {
  store.write({ rol, division });
  expect(sheetOf({ Street: 'Calle del almacén', StreetServTec: 'Calle del taller' })).toMatchObject({ calle });
});

const permit = { U_MedioP: 'permisos@ejemplo.mx', U_TEntrega: 2 };
// Hours are taken over from one plain range, padded to 08:00; am and pm or a second range leave
// them out. Without a permit, its mail and days are left out too.
test.each([
  [{ U_HorariosLV: '8:00 a 14:00' }, { horas_I: '08:00', horas_F: '14:00' }],
  [{ U_HorariosLV: '8:00 am a 2:00 pm' }, {}],
  [{ U_HorariosLV: '8:00 a 12:00 y 14:00 a 18:00' }, {}],
  [
    { U_PEntrega: 'Y', ...permit },
    { permiso: 1, otro_med1: 1, otro_med1_campo: 'permisos@ejemplo.mx', dias_solicitud: '2' },
  ],
  [{ U_PEntrega: 'N', ...permit }, { permiso: 0 }],
])('a data sheet begins with what the lists say in %j', (customer, known) => {
  store.write({ rol: 'LOGISTICA-QE', division: 1 });
  expect(sheetOf(customer)).toEqual({ nocliente: '', razon_social: '', ...known });
});
