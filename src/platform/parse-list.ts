/** Takes away what old databases leave around a text, in all that a value holds: white space, and the quotes of a null. */
function tidied<T>(value: T): T {
  if (typeof value === 'string') return (value.trim() === 'null' ? null : value.trim()) as T;
  if (typeof value === 'object') for (const part in value) value[part] = tidied(value[part]);
  return value;
}

/** What a list or a server says as JSON, letter for letter; nothing where it says nothing at all. */
export const asWritten = (text: string): unknown => (text.trim() ? JSON.parse(text) : undefined);
/** The same as people read it. */
export const parsed = (text: string): unknown => tidied(asWritten(text));

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const holdsEntries = (value: unknown) => Array.isArray(value) && value.length > 0;

/** A list whose entries have gaps between their places comes as an object, by those places. Some entry may be no record. */
export function withoutGaps(value: unknown): unknown {
  const places = isRecord(value) ? Object.entries(value) : [];
  const hasGaps =
    places.some(([, entry]) => isRecord(entry)) &&
    places.every(([place, entry]) => /^\d+$/.test(place) && !holdsEntries(entry));
  return hasGaps ? places.map(([, entry]) => entry) : value;
}

/** What the text of a list says: a null among its entries is none. Several lists in one are known by their places. */
export function parseList<T>(text: string): T {
  const list = withoutGaps(parsed(text) ?? []);
  const isOne = Array.isArray(list) && !list.some(Array.isArray);
  return (isOne ? list.filter((entry) => entry !== null) : list) as T;
}

/** A value by which entries are found, as a text: some lists write their numbers as such, and others their codes in capitals. */
export interface Held {
  key: string;
  value: string;
}
export const textOf = (value: unknown): string =>
  String(value ?? '')
    .trim()
    .toLowerCase();
export const holds =
  ({ key, value }: Held) =>
  (entry: object | null): boolean =>
    entry !== null && textOf(entry[key as keyof typeof entry]) === value;
