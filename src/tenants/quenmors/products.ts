import { readRow } from '../../kit/rows';
import { getJSON } from '../../platform/catalogues';
import { inventario } from './tables';

/** A product of a warehouse, as its downloaded list has it. */
export interface Product {
  CodigoLORU: string | number;
  CodigoSAP: string | number;
  Descripcion: string;
  Existencia: string | number;
  Familia: string;
  Precio: string | number;
  Autocomplete: string;
}

/** The lists of the counted warehouses, by company and warehouse. */
const lists: Record<string, string> = {
  '1-1': 'codigos_quenmors',
  '1-2': 'codigos_quenmors2',
  '2-1': 'codigos_quenmors3',
  '2-2': 'codigos_quenmors4',
};
export const catalogues = Object.values(lists);

/** The products of the warehouse that a report counts. */
export async function productsOf(report: number): Promise<Product[]> {
  const counted = await readRow(inventario, report, ['empresa', 'almacen']);
  const list = lists[`${counted?.empresa}-${counted?.almacen}`];
  if (!list) throw new Error('Elige primero la empresa y el almacén en los datos generales');
  return getJSON(list);
}

/** The product codes in what was scanned: a QR code may hold several, with commas between them and a line break at its end. */
export function codesIn(scanned: string): string[] {
  const codes = scanned.replaceAll(' ', '').split(',');
  return codes.map((code) => code.split(/[\r\n]/)[0]!).filter(Boolean);
}

export const hasCode =
  (code: string) =>
  ({ CodigoLORU, CodigoSAP }: Product): boolean =>
    String(CodigoLORU) === code || String(CodigoSAP) === code;

/** How a counted quantity stands to the expected stock: whether it is the same, and whether it is off by half or more. */
export function compared(stock: string, counted: string): { same: boolean; farOff: boolean } {
  const expected = Number.parseFloat(stock);
  const quantity = Number(counted);
  const farOff = (expected !== 0 || quantity !== 0) && Math.abs(quantity - expected) >= Math.abs(expected / 2);
  return { same: quantity === Math.trunc(expected), farOff };
}
