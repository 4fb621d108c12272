import { type Input, seenAs, shown } from '../../kit/entries/fields';
import type { OpenPage, Operation } from '../../kit/page/page';
import { measured } from './reading';

interface Difference<C extends string> {
  /** Shows it, also while a reading is being typed, and stores it with the readings. */
  result: Input<C>;
  /** What the entry of either reading starts. */
  follows: Operation;
}

/** What one reading is more than another, with two decimals: nothing as long as one of them is missing. */
export function difference<C extends string>(
  id: string,
  label: string,
  column: C,
  whole: string,
  part: string,
): Difference<C> {
  const now = (values: OpenPage['values']) => {
    const difference = measured(values[whole]) - measured(values[part]);
    return Number.isNaN(difference) ? '' : difference.toFixed(2);
  };
  return {
    result: { ...seenAs(shown(label, column), (_, values) => now(values)), readonly: false, empty: '' },
    follows: (page) => page.enter(id, now(page.values)),
  };
}
