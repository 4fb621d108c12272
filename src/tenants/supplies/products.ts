import type { OpenPage } from '../../kit/page';
import { cedulas_general } from '../../kit/report';
import { readRow } from '../../kit/rows';
import { type Entry, search } from '../../kit/search';
import { getJSON } from '../../platform/catalogues';

/** What a company supplies: its code, what it is called, and the text by which it is found. */
export interface Product extends Entry {
  id: string;
  called: string;
  name: string;
}

interface Installed {
  id_cliente: string | number;
  codigo: string;
  descripcion: string;
}

/** The equipment of a downloaded list: the visited customer's own first, then whatever else it could be. */
export async function equipment(
  { report }: OpenPage,
  list: string,
  others: (all: Product[]) => Product[] | Promise<Product[]>,
): Promise<Product[]> {
  const visited = await readRow(cedulas_general, report, ['id_cliente']);
  const all = await getJSON<Installed[]>(list);
  const product = ({ codigo, descripcion }: Installed) => ({
    id: codigo,
    called: descripcion,
    name: `${descripcion} · ${codigo}`,
  });
  const own = all.filter(({ id_cliente }) => String(id_cliente) === visited?.id_cliente).map(product);
  const rest = new Map((await others(all.map(product))).map((one) => [one.id, one]));
  for (const { id } of own) rest.delete(id);
  return [...own, ...rest.values()];
}

/** The search for a piece of equipment: the worker need not type. */
export const equipmentSearch = (entries: (page: OpenPage) => Promise<Product[]>) =>
  search('descripcionEquipo', 'Equipo:', {
    entries,
    record: async (found) => found,
    fills: { descripcionEquipo: 'called', codigoEquipo: 'id' },
    placeholder: 'Selecciona un Equipo...',
    whole: true,
  });
