import { type Input, inFigures } from '../../kit/entries/fields';

/** A measured value, which its unit may follow, as in "7.2 ppm". Which one is none is for the save to say. */
export const reading = <C extends string>({ refuses, opens, ...input }: Input<C>): Input<C> => input;

/** What a reading is worth without its unit. */
export const measured = (typed = ''): number =>
  Number.parseFloat(inFigures(/^\s*[-+]?[\d.,]+(e[-+]?\d+)?/i.exec(typed)?.[0] ?? ''));
export const isReading = (typed?: string): boolean => !Number.isNaN(measured(typed));
