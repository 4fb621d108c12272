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
