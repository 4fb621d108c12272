import { reason } from '../page/dialogs';
import { takesLists } from '../page/from-lists';
import type { OpenPage } from '../page/page';
import { choice } from './choices';
import { type Input, text } from './inputs';

const OTHER = 'otro';

/**
 * One of many, or another that the list lacks: the worker then types it below, in the input `typed`, and it is stored as it
 * stands there. So it is at once where there is no list, or as long as that is on its way.
 */
export const choiceOrOther = <C extends string>(
  label: string,
  column: C,
  options: (page: OpenPage) => Promise<Record<string, string>>,
  typed: string,
  none?: string,
): Input<C> => ({
  ...choice(label, column, {}),
  load: (page) =>
    options(page).catch((error) => {
      takesLists(page);
      return reason(error);
    }),
  draw(id, page, offered) {
    if (typeof offered === 'string') return text(label, column, offered).draw(id, page);
    const listed = offered as Record<string, string>;
    if (!Object.keys(listed).length) return text(label, column).draw(id, page);

    const value = page.values[id] ?? '';
    // What is being typed may begin like an option.
    const typing = page.isChanged(id) && page.values[typed] === OTHER;
    const other = typing || (value !== '' && !(value in listed));
    if (other) page.values[typed] = OTHER;
    const choose = (_: string, chosen: string) => {
      page.values[typed] = chosen === OTHER ? OTHER : '';
      if (chosen === OTHER) page.type(id, '');
      else page.enter(id, chosen);
    };
    return [
      choice(label, column, { ...listed, [OTHER]: 'Otra opción' }, none).draw(id, {
        ...page,
        values: { [id]: other ? OTHER : value },
        enter: choose,
      }),
      other
        ? text('¿Cuál?').draw(typed, {
            ...page,
            values: { [typed]: value },
            isChanged: () => page.isChanged(id),
            type: (_, value) => page.type(id, value),
            enter: (_, value) => page.enter(id, value),
          })
        : '',
    ];
  },
});

/** The same, which keeps a choice for the next row, as `staying`, but no text that was typed. */
export const choiceStaying: typeof choiceOrOther = (label, column, options, typed, none) => ({
  ...choiceOrOther(label, column, options, typed, none),
  stays: ({ values }) => values[typed] !== OTHER,
});
