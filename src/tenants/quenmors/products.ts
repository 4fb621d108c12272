import { readRow } from '../../kit/data/rows';
import type { Column } from '../../kit/data/table';
import { recordsIn, said } from '../../kit/data/text';
import { inFigures, worth } from '../../kit/inputs/inputs';
import { getJSON } from '../../platform/catalogues';
import type { Code } from '../../platform/codes';
import { type conteo, inventario } from './tables';

/** A product of a warehouse, as its downloaded list has it. */
export type Product = {
  CodigoLORU: string | number;
  CodigoSAP: string | number;
  Descripcion: string;
  Existencia: string | number;
  Familia: string;
  Precio: string | number;
  Autocomplete: string;
};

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
  return recordsIn<Product>(await getJSON(list)).map(({ Autocomplete, ...product }) => {
    const { CodigoSAP, CodigoLORU, Descripcion } = product;
    return { ...product, Autocomplete: said(Autocomplete) || [CodigoSAP, CodigoLORU, Descripcion].map(said).join(' ') };
  });
}

/**
 * By what a product is known, by the columns of a count: its codes, or its description where "N/A", 0 or nothing stands for
 * both. The first is what the worker calls it.
 */
export function marksOf(product: Partial<Product>): [column: Column<typeof conteo>, mark: string][] {
  const codes: ReturnType<typeof marksOf> = [
    ['codigo_sap', said(product.CodigoSAP)],
    ['codigo_proveedor', said(product.CodigoLORU)],
  ];
  const own = codes.filter(([, code]) => /[1-9]/.test(code));
  return own.length ? own : [['descripcion', said(product.Descripcion)]];
}
export const codeOf = (product: Partial<Product>) => marksOf(product)[0]![1];

/** Why a scanned code will not do. */
interface Refusal {
  title: string;
  text: string;
}

export const isQr = ({ format }: Code) => format === 'QRCode';
const withoutBlanks = (text: string) => text.replaceAll(' ', '');

/** The location in a scanned code. Upright, the phone takes no list of products for one. */
export const locationIn = (code: Code, upright: boolean): string | Refusal =>
  upright && isQr(code) && /[,\r\n]/.test(code.text)
    ? { title: 'Formato no compatible', text: 'El QR no cumple con los requisitos para cargar la ubicación.' }
    : withoutBlanks(code.text);

/**
 * The products in a scanned code: a barcode names one, a QR code several, with commas between them and maybe a line break after each.
 * Only upright does the phone overlook blanks, and take a QR code that names one.
 */
export function productsIn(code: Code, upright: boolean): string[] | Refusal {
  const text = upright ? withoutBlanks(code.text) : code.text;
  if (!isQr(code)) return text.trim() ? [text] : [];
  if (text.includes(',')) return text.split(',').flatMap((product) => product.match(/[^\r\n]+/)?.[0] ?? []);
  if (upright) return [text];
  return {
    title: 'Formato no valido',
    text: 'El codigo QR escaneado no cumple con los requisitos para la captura multiequipo.',
  };
}

/** Labels write a number with zeros before it that the list leaves out. */
export const hasCode =
  (code: string) =>
  (product: Partial<Product>): boolean =>
    [product.CodigoLORU, product.CodigoSAP, codeOf(product)].some((own) =>
      typeof own === 'number' ? own === Number(code) : own === code,
    );

/** How a counted quantity stands to the expected stock: whether it is the same, and whether it is off by half or more. */
export function compared(stock: string, counted: string): { same: boolean; farOff: boolean } {
  const expected = Number.parseFloat(inFigures(stock));
  const quantity = worth(counted) || 0;
  const farOff = (expected !== 0 || quantity !== 0) && Math.abs(quantity - expected) >= Math.abs(expected / 2);
  return { same: quantity === Math.trunc(expected), farOff };
}
