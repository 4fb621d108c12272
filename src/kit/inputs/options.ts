import { said } from '../data/text';

/**
 * What can be chosen: texts that are stored as they read, or texts by their codes. Downloaded lists are arrays, which keep their order:
 * an object sorts its keys where they are numbers.
 */
export type Options = Record<string, string> | (string | readonly [code: string | number, text: string])[];

/** The options with their codes. Two are apart as long as one of them reads otherwise or has another code. */
export function pairsOf(options: Options): [code: string, text: string][] {
  if (!Array.isArray(options)) return Object.entries(options);
  const pairs = options.map((one): [string, string] =>
    Array.isArray(one) ? [said(one[0]), said(one[1])] : [said(one), said(one)],
  );
  // What has no words in its list is no option.
  return [...new Map(pairs.map((pair) => [pair.join('\n'), pair])).values()].filter(([, text]) => text);
}
