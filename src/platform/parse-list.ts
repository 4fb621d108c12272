/** What the text of a list says: a null among its entries is none. */
export function parseList<T>(text: string): T {
  const list = JSON.parse(text);
  return Array.isArray(list) ? (list.filter((entry) => entry !== null) as T) : list;
}
