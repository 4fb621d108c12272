import { joined } from '../../kit/data/text';
import type { Options } from '../../kit/inputs/options';

/** One of a list: what is stored of it, how it reads, and its number. */
interface Listed {
  code: string;
  text: string;
  number: string;
}

/** What can be chosen. Those that read alike say their number, too. */
export function toldApart(all: Listed[]): Options {
  const known = new Set<string>();
  const alike = new Set<string>();
  for (const { text } of all) (known.has(text) ? alike : known).add(text);
  return all.map(({ code, text, number }) => [code, alike.has(text) ? joined(text, number) : text]);
}
