/** What the text of a list says: a null among its entries is none. Several lists in one are known by their places. */
export function parseList<T>(text: string): T {
  const list = JSON.parse(text);
  const isOne = Array.isArray(list) && !list.some(Array.isArray);
  return isOne ? (list.filter((entry) => entry !== null) as T) : list;
}
