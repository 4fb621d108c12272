import type { Input } from '../../kit/entries/fields';

/** A measured value, which its unit may follow, as in "7.2 ppm". Which one is none is for the save to say. */
export const reading = <C extends string>({ refuses, opens, ...input }: Input<C>): Input<C> => input;

export const isReading = (typed = ''): boolean => /^\s*[-+]?[.,]?\d/.test(typed);
