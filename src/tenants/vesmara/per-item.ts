import { html, nothing } from 'lit-html';
import type { Mark } from '../../kit/data/report';
import { type Held, readRows } from '../../kit/data/rows';
import type { Column, Table } from '../../kit/data/table';
import {
  type AnyForm,
  type Fields,
  fields,
  type Inputs,
  type Save,
  type SaveRules,
  save,
} from '../../kit/entries/fields';
import { choice } from '../../kit/inputs/choices';
import { run } from '../../kit/page/button';
import { UNSAVED } from '../../kit/page/drafts';
import { keepInView, lastInView } from '../../kit/page/in-view';
import type { AnyBlock, Drawing, OpenPage } from '../../kit/page/page';

/** A list of what is looked at one by one. */
export interface Items<C extends string = string> {
  id: string;
  label: string;
  column: C;
  /** The titles by the stored codes. */
  titles: Record<string, string>;
}

const DONE = '✔';
const OPEN = '✘';

interface PerItem<T extends Table, Id extends string> extends Pick<SaveRules<T, Id>, 'requires' | 'missing' | 'sets'> {
  /** What is stored together with an item's answers, once it was begun: a photo of it, say. */
  beside?: AnyForm;
}

export interface ItemForm {
  block: AnyBlock;
  save: Save;
  /** Every item has its row. */
  done: Mark;
}

/** The chosen item's codes; of several lists, one of each. */
export const itemInHand = ({ values }: OpenPage, lists: Items[]): string[] => lists.map(({ id }) => values[id] ?? '');

/** What marks an item as stored: its title begins with a tick from then on. */
export const titleDone = (page: OpenPage, lists: Items[]): string =>
  `${DONE} ${lists.at(-1)!.titles[itemInHand(page, lists).at(-1)!] ?? ''}`;

/**
 * The same inputs for each of several items, or of several pairs of them: a row each. What is entered belongs to the item that
 * was chosen then, and after a save the next open one takes its place.
 */
export function perItem<T extends Table, const I extends Inputs<T>>(
  table: T,
  lists: Items<Column<T>>[],
  own: I,
  { requires = 'all', beside, ...saving }: PerItem<T, keyof I & string> = {},
): ItemForm {
  const columns = lists.map(({ column }) => column);
  const all = lists.reduce<string[][]>(
    (items, { titles }) => items.flatMap((codes) => Object.keys(titles).map((code) => [...codes, code])),
    [[]],
  );
  const stored = async (report: number) =>
    new Set((await readRows(table, report, columns)).map((row) => columns.map((column) => row[column]).join()));
  /** Which items have their row, as each page has read it last. */
  const known = new WeakMap<OpenPage, Set<string>>();
  const isDone = (page: OpenPage, codes: string[]) => known.get(page)?.has(codes.join()) ?? false;
  const current = (page: OpenPage) => itemInHand(page, lists);

  const form: Fields<T, keyof I & string> = fields(
    table,
    own,
    (page) => Object.fromEntries(columns.map((column, index) => [column, current(page)[index]])) as Held<T>,
  );

  const ids = [...Object.keys(own), ...Object.keys(beside?.inputs ?? {})];
  const inHand = lists.map(({ id }) => id).join();
  /** Another item comes into hand, and what was entered for it. */
  const take = (page: OpenPage, codes: string[]) => {
    for (const [index, { id }] of lists.entries()) page.note(id, codes[index]!);
    page.turnTo(ids, codes.join());
    keepInView(inHand, codes.join());
  };

  /** From the item in hand on, and then from the first. */
  async function goOn(page: OpenPage) {
    const place = all.findIndex((codes) => codes.join() === current(page).join());
    const next = [...all.slice(place + 1), ...all.slice(0, place)].find((codes) => !isDone(page, codes));
    if (!next) return;
    take(page, next);
    await page.reload();
    // Who takes another photo has to see whose it is now.
    page.element.querySelector(`#${lists[0]!.id}`)!.scrollIntoView({ block: 'center' });
  }

  /** What marks the items for which something waits, other than the one in hand. */
  const waiting = (page: OpenPage): Drawing => {
    const others = page.begunRows(ids).filter((row) => row !== current(page).join());
    const titles = others.map((row) =>
      row
        .split(',')
        .map((code, index) => lists[index]!.titles[code])
        .join(', '),
    );
    return titles.length ? html`<small class="unsaved">${UNSAVED}: ${titles.join('; ')}</small>` : nothing;
  };

  const selector = (page: OpenPage, { id, label, column, titles }: Items, index: number) => {
    const withCode = (code: string) => current(page).map((own, place) => (place === index ? code : own));
    const marked = Object.entries(titles).map(([code, title]) => [
      code,
      `${isDone(page, withCode(code)) ? DONE : OPEN} ${title}`,
    ]);
    // Nothing is saved before the item's row is read.
    const choose = (_: string, code: string) =>
      run(page, () => {
        take(page, withCode(code));
        return page.reload();
      });
    return choice(label, column, Object.fromEntries(marked), '').draw(id, { ...page, enter: choose });
  };

  const block: AnyBlock = {
    blocks: [form],
    // At once: the photos beside it are read by the item in hand.
    open(page) {
      const last: string | undefined = lastInView(inHand);
      if (last) take(page, last.split(','));
    },
    async load(page) {
      known.set(page, await stored(page.report));
      const begun = page.begunRows(ids)[0]?.split(',');
      const open = all.find((codes) => !isDone(page, codes));
      take(page, current(page).every(Boolean) ? current(page) : (begun ?? open ?? all[0]!));
      await page.load(form);
    },
    draw(page) {
      const place = all.findIndex((codes) => codes.join() === current(page).join());
      return [
        lists.map((list, index) => selector(page, list, index)),
        html`<p class="place">${place + 1} de ${all.length}</p>`,
        waiting(page),
        page.draw(form),
      ];
    },
  };

  const rules: SaveRules<T, keyof I & string> = {
    requires,
    ...saving,
    says: (page) => `Se ${isDone(page, current(page)) ? 'actualizaron' : 'guardaron'} los datos correctamente`,
    async next(page) {
      await page.renew();
      await goOn(page);
    },
  };

  return {
    block,
    save: beside ? save([form, beside], rules) : save(form, rules),
    async done(report) {
      const rows = await stored(report);
      return all.every((codes) => rows.has(codes.join()));
    },
  };
}
