import { type Installed, ownFirst, type Product, placedAt } from '../../families/supplies/products';
import { cedulas_general } from '../../kit/data/report';
import { readRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import { toCome } from '../../kit/page/from-lists';
import type { OpenPage } from '../../kit/page/page';
import { store } from '../../platform/store';

const ofDivision: Record<string, string> = { 1: 'clientesCuernavaca', 2: 'clientesCuautla' };
const ofBranch: Record<string, string> = { CA: 'Equipos_Sorvana_CA', CE: 'Equipos_Sorvana' };

/** The customers of the worker's division, and the products of their branch, which the role names after its "-". */
const customerList = () => ofDivision[store.read('division')];
const productList = () => ofBranch[store.read('rol').split('-')[1] ?? ''];

/** The equipment that stands at each customer's. */
const INSTALLED = 'Equipos_1SQ';

export const lists = () => [customerList(), productList(), INSTALLED].filter((list) => list !== undefined);

/** Whoever lacks the text by which they are looked for, or a name, is known by the other one. */
export async function customers(): Promise<Record<string, string>[]> {
  const list = customerList();
  const all = list ? await textsIn<'autocomplete_inputEl' | 'nombre_cliente'>(list) : [];
  return all
    .map(({ autocomplete_inputEl: text, nombre_cliente: name, ...customer }) => ({
      ...customer,
      autocomplete_inputEl: text || name,
      nombre_cliente: name || text,
    }))
    .filter(({ nombre_cliente }) => nombre_cliente);
}

export async function products(): Promise<Product[]> {
  const list = productList();
  const all = list ? await textsIn<'CodigoEquipo' | 'DescripcionEquipo' | 'NombreEquipo'>(list) : [];
  return all.map(({ CodigoEquipo, DescripcionEquipo, NombreEquipo }) => ({
    id: CodigoEquipo,
    called: NombreEquipo || DescripcionEquipo || CodigoEquipo,
    name: DescripcionEquipo || NombreEquipo || CodigoEquipo,
  }));
}

const installed = () => textsIn<keyof Installed>(INSTALLED);

/** What can stand at the visited customer's, as far as the phone has its lists. */
export async function equipment({ report }: OpenPage): Promise<Product[]> {
  const visited = await readRow(cedulas_general, report, ['id_cliente']);
  const own = await installed().catch(() => undefined);
  const all = await products().catch((error) => {
    if (own) return [];
    throw error;
  });
  return ownFirst(placedAt(visited?.id_cliente ?? '', own ?? []), all);
}

export const listToCome = toCome({ 'el equipo propio del cliente': installed, 'el catálogo de equipos': products });
