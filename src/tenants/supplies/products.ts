import { type Entry, search } from '../../kit/search';

/** What a company supplies: its code, the text by which it is found, and its name. */
export interface Product extends Entry {
  id: string;
  name: string;
  product: string;
}

/**
 * A search among products, whose text is the chosen one's name; its code is filled in beside it. Where they are offered whole,
 * the worker need not type.
 */
export const productSearch = (
  id: string,
  label: string,
  code: string,
  entries: Parameters<typeof search>[2]['entries'],
  whole = false,
) =>
  search(id, label, {
    entries,
    record: async (product) => product,
    fills: { [id]: 'product', [code]: 'id' },
    placeholder: 'Escribe el nombre o una parte',
    whole,
  });
