import { html } from 'lit-html';
import { reason } from '../page/dialogs';
import { takesLists } from '../page/from-lists';
import type { OpenPage } from '../page/page';
import { choice } from './choices';
import { type Input, text } from './inputs';
import { type Options, pairsOf } from './options';

const OTHER = 'otro';
/** Stands before what is being typed: it may begin like an option, or be nothing yet. No text is stored with it. */
const OWN = ' ';

type OrOther = <C extends string>(
  label: string,
  column: C,
  options: (page: OpenPage) => Promise<Options>,
  typed: string,
  none?: string,
  /** How another one is typed. */
  own?: typeof text,
) => Input<C>;

const orOther =
  (staying: boolean): OrOther =>
  (label, column, options, typed, none, own = text) => {
    let listed: [code: string, text: string][] = [];
    const isListed = (value: string) => listed.some(([code]) => code === value);
    return {
      ...choice(label, column, {}),
      clean: (value) => value.trim() || (value && OWN),
      // What was typed is of one row alone.
      stays: (value) => staying && isListed(value),
      async load(page) {
        try {
          listed = pairsOf(await options(page));
        } catch (error) {
          takesLists(page);
          return reason(error);
        }
      },
      draw(id, page, lacking) {
        if (lacking) return own(label, column, String(lacking)).draw(id, page);
        if (!listed.length) return own(label, column).draw(id, page);

        const value = page.values[id] ?? '';
        const other = value !== '' && !isListed(value);
        return [
          choice(label, column, [...listed, [OTHER, 'Otra opción']], none).draw(id, {
            ...page,
            values: { [id]: other ? OTHER : value },
            enter: (_, chosen) => (chosen === OTHER ? page.type(id, OWN) : page.enter(id, chosen)),
          }),
          other
            ? html`<div data-typed=${id}>${own('¿Cuál?').draw(typed, {
                ...page,
                values: { [typed]: value.trimStart() },
                isChanged: () => page.isChanged(id),
                type: (_, value) => page.type(id, OWN + value),
                enter: (_, value) => page.enter(id, value),
              })}</div>`
            : '',
        ];
      },
    };
  };

/**
 * One of many, or another that the list lacks: the worker then types it below, in the input `typed`, and it is stored as it
 * stands there. So it is at once where there is no list, or as long as that is on its way.
 */
export const choiceOrOther = orOther(false);

/** The same, which keeps a choice for the next row, as `staying`, but no text that was typed. */
export const choiceStaying = orOther(true);
