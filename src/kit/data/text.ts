import { getJSON } from '../../platform/catalogues';
import { withoutGaps } from '../../platform/parse-list';

/** What a server or a list says of something, as text. Where it writes null, in quotes or not, it says nothing. */
export function said(value: unknown): string {
  const text = typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value ?? '').trim();
  return text === 'null' ? '' : text;
}

/** The records of an answer, of which there may be one, several, or null in their place; also what is still to be filled in. */
export function allRecordsIn<T extends object>(answer: unknown): T[] {
  // An empty one by itself stands for none.
  if (!Array.isArray(answer) && !Object.keys(answer ?? {}).length) return [];
  return [withoutGaps(answer)].flat().filter((record): record is T => typeof record === 'object' && record !== null);
}

/** Those that say something: one that says nothing at all is what some servers answer where they have none. */
export const recordsIn = <T extends object>(answer: unknown): T[] =>
  allRecordsIn<T>(answer).filter((record) => Object.values(record).some(said));

/** The same as texts, whatever is said of each. */
export const asTexts = <Name extends string>(answer: unknown): Record<Name, string>[] =>
  recordsIn(answer).map(
    (record) =>
      Object.fromEntries(Object.entries(record).map(([name, value]) => [name, said(value)])) as Record<Name, string>,
  );

/** The same of a downloaded list. */
export const textsIn = async <Name extends string>(list: string) => asTexts<Name>(await getJSON(list));

/** Records that are known by a number, say: one without is known by what else it says, and one that says nothing is none. */
export const identified = <R extends Record<string, string>>(records: R[], key: keyof R, ...others: (keyof R)[]): R[] =>
  records
    .map((record) => ({ ...record, [key]: record[key] || joined(...others.map((other) => record[other])) }))
    .filter((record) => record[key]);

/** What a list holds, by a text of each. */
export function gathered<T>(all: T[], textOf: (one: T) => string): Map<string, T[]> {
  const found = new Map<string, T[]>();
  for (const one of all) {
    const text = textOf(one);
    const alike = found.get(text);
    if (alike) alike.push(one);
    else found.set(text, [one]);
  }
  return found;
}

/** Texts of older versions hold %XX and %uXXXX escapes. What is no escape stays as it was typed. */
export const decoded = (text: string): string =>
  text.replace(/%u([0-9a-f]{4})|%([0-9a-f]{2})/gi, (_, long, short) =>
    String.fromCharCode(Number.parseInt(long ?? short, 16)),
  );

/** What is known of something in one line; what is not known is left out. */
export const joined = (...texts: unknown[]): string => texts.filter(Boolean).join(' · ');

/** A text as Base64 of one byte a letter, as old pages read it; what does not fit in one is left to the reader. */
export const base64 = (text: string): string => btoa(text.replace(/[^\0-\xff]/g, '?'));

/** Texts by themselves: options that are stored as they read, or inputs named as what fills them. */
export const asTheyAre = (...texts: readonly string[]): Record<string, string> =>
  Object.fromEntries(texts.map((text) => [text, text]));

/** A text as servers keep it that were written for older versions, where every other letter is escaped. */
export const escaped = (text = ''): string =>
  text.replace(/[^\w@*+\-./]/g, (letter) => {
    const code = letter.charCodeAt(0).toString(16).toUpperCase();
    return code.length > 2 ? `%u${code.padStart(4, '0')}` : `%${code.padStart(2, '0')}`;
  });

/**
 * A text as people read it: old databases hold several blanks, or line breaks, where one is seen, and phones write quotes and
 * dashes of their own.
 */
export const asRead = (text: string): string =>
  text
    .replace(/[‘’´`]/g, "'")
    .replace(/[“”]/g, '"')
    .replace(/[‐-―−]/g, '-')
    .replace(/\s+/g, ' ')
    .trim();

/** The same as it is compared with what a worker looks for: phones are typed on without accents. */
export const comparable = (text: string): string => asRead(text.normalize('NFD').replace(/\p{M}/gu, '')).toLowerCase();

/** The one of some known texts that a list means with other capitals, accents or blanks; any other text is its own. */
export const meant = (text: string, among: string[]): string =>
  among.find((one) => comparable(one) === comparable(text)) ?? text;
