import { html, nothing } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { getJSON, whenArrived } from '../platform/catalogues';
import { run } from './button';
import { labelled } from './inputs';
import type { Block, OpenPage } from './page';

/** How many entries are offered at once, and how many where they are offered whole. */
const OFFERED = 10;
const WHOLE = 50;

/** A text as it is compared: phones are typed on without accents. */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

type Catalogued = Record<string, unknown>;
export type Entry = Catalogued & { id: string | number };

interface Search {
  entries(page: OpenPage): Promise<Entry[]>;
  /** The whole record of a chosen entry. */
  record(entry: Entry): Promise<Catalogued | undefined>;
  /** What a choice fills: the record's keys by element id. */
  fills: Record<string, string>;
  /** What it fills too, and what stays there when nothing is chosen any more: the worker may have corrected it. */
  proposes?: Record<string, string>;
  placeholder?: string;
  /** The key of the text by which entries are offered and found, where it is not their name. */
  by?(page: OpenPage): string;
  /** How an entry is offered, where that is more than the text by which it is found. */
  offers?(entry: Entry): string;
  /** Offered before anything is typed: the worker's own visits, say. */
  whole?: boolean;
}

/** The usual pair of downloaded lists: a short one to search in, and the records, found by their key. */
export const catalogued = (list: string, records: string, key: string) => ({
  entries: () => getJSON<Entry[]>(list),
  record: async ({ id }: Entry) =>
    (await getJSON<Catalogued[]>(records)).find((record) => String(record[key]) === String(id)),
});

/**
 * A text by which the worker searches, say, a customer; choosing one fills other inputs. Once the text is changed, nothing is
 * chosen any more.
 */
export const search = (
  id: string,
  label: string,
  { entries, record, fills, placeholder = 'Buscar…', by = () => 'name', offers, whole, proposes = {} }: Search,
): Block<Entry[]> => {
  const fill = (page: OpenPage, from: Catalogued, keys = fills) => {
    for (const [input, key] of Object.entries(keys)) page.enter(input, String(from[key] ?? ''));
  };
  const isChosen = ({ values }: OpenPage) => Object.keys(fills).some((input) => input !== id && values[input]);
  const offer = (entry: Entry, page: OpenPage) => offers?.(entry) ?? String(entry[by(page)] ?? '');
  /** The texts of a list that may have tens of thousands: too many to prepare anew with each letter. */
  let texts: { entries: Entry[]; key: string; plain: string[] } | undefined;
  const plainTexts = (entries: Entry[], key: string) => {
    if (texts?.entries !== entries || texts.key !== key)
      texts = { entries, key, plain: entries.map((entry) => plain(String(entry[key] ?? ''))) };
    return texts.plain;
  };
  const matching = (entries: Entry[], key: string, typed: string) => {
    const texts = plainTexts(entries, key);
    return entries.filter((_, index) => texts[index]!.includes(typed));
  };
  const choose = (entry: Entry) => async (page: OpenPage) => {
    const found = await record(entry);
    if (!found) return;
    page.enter(id, offer(entry, page));
    fill(page, found, { ...fills, ...proposes });
  };
  return {
    open: (page) => whenArrived(page.reload, page.signal),
    load: (page) => entries(page).catch(() => []),
    draw(page, entries) {
      const typed = plain(page.values[id] ?? '');
      const searching = (typed || whole) && !isChosen(page);
      const found = searching ? matching(entries, by(page), typed) : [];
      const offered = found.slice(0, whole ? WHOLE : OFFERED);
      return [
        labelled(
          id,
          label,
          html`<input
            id=${id}
            type="search"
            autocomplete="off"
            enterkeyhint="done"
            placeholder=${placeholder}
            .value=${live(page.values[id] ?? '')}
            @input=${(event: Event) => {
              fill(page, {});
              page.type(id, (event.target as HTMLInputElement).value);
            }}
          />`,
        ),
        offered.length
          ? html`<ul class="offered">
              ${offered.map(
                (entry) =>
                  html`<li><button type="button" @click=${() => run(page, choose(entry))}>${offer(entry, page)}</button></li>`,
              )}
            </ul>`
          : nothing,
        searching && !offered.length
          ? html`<p class="none">${entries.length ? 'Sin resultados' : 'Esta lista está vacía'}</p>`
          : nothing,
      ];
    },
  };
};
