import { type Input, without } from '../../kit/inputs/inputs';

/** What the company's servers take of a typed text: letters, digits, blanks, commas and points. */
export const plain = <C extends string>(input: Input<C>): Input<C> => without(/[^\p{L}\d ,.]/gu, input);
