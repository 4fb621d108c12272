import { type Input, text, without } from '../../kit/inputs/inputs';

/** What the company's servers take of a typed text: letters, digits, blanks, commas and points. */
export const plain = <C extends string>(input: Input<C>): Input<C> => without(/[^\p{L}\d ,.]/gu, input);

/** Where something is: numbers of stations also have a hyphen. What the customer calls it stays as it is. */
export const whereabouts: typeof text = (...described) => {
  const input = text(...described);
  return { ...without(/[^\p{L}\d ,.-]/gu, input), clean: input.clean };
};
