import { asTexts, comparable } from '../../kit/data/text';
import { type Entry, search } from '../../kit/inputs/search';
import type { OpenPage } from '../../kit/page/page';

/** What a company supplies: its code, what it is called, and the text by which it is found. */
export interface Product extends Entry {
  id: string;
  called: string;
  name: string;
}

/** What stands at customers' sites, as the downloaded lists have it. */
export interface Installed {
  id_cliente: string | number;
  codigo: string;
  descripcion: string;
}
/** What stands at one customer's. Code 0 is none. */
export const placedAt = (id_cliente: string, all: Installed[]) =>
  asTexts<keyof Installed>(
    all.filter((one) => id_cliente && String(one.id_cliente) === id_cliente && String(one.codigo) !== '0'),
  );

type Named = Record<'codigo' | 'descripcion', string>;

/** A customer's own equipment first, then whatever else it could be. */
export function ownFirst(
  own: Pick<Installed, 'codigo' | 'descripcion'>[],
  all: Product[],
  called = ({ descripcion }: Named) => descripcion,
): Product[] {
  const known = asTexts<keyof Named>(own).map(({ codigo = '', descripcion }) => ({
    codigo,
    descripcion: descripcion || codigo,
  }));
  const codes = new Set(known.map(({ codigo }) => comparable(codigo)).filter(Boolean));
  return [
    ...known.map((one) => ({ id: one.codigo, called: called(one), name: one.descripcion })),
    ...all.filter(({ id = '' }) => !codes.has(comparable(id))),
  ];
}

/** The search for a piece of equipment: the worker need not type. */
export const equipmentSearch = (entries: (page: OpenPage) => Promise<Product[]>) =>
  search('descripcionEquipo', 'Equipo:', {
    entries,
    fills: { descripcionEquipo: 'called' },
    proposes: { codigoEquipo: 'id' },
    placeholder: 'Selecciona un Equipo...',
    numbered: true,
    whole: () => true,
  });
