import type { Input } from '../../kit/inputs/inputs';

/** What the company's servers take of a typed text: letters, digits, blanks, commas and points. */
export const plain = <C extends string>(input: Input<C>): Input<C> => ({
  ...input,
  clean: (text) => text.replace(/[^\p{L}\d ,.]/gu, '').trim(),
});
