import { html, nothing } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { live } from 'lit-html/directives/live.js';
import { ref } from 'lit-html/directives/ref.js';
import { findInList, getJSON, onItsWay } from '../../platform/catalogues';
import { comparable } from '../data/text';
import { attempt, run } from '../page/button';
import { say } from '../page/dialogs';
import { takesLists } from '../page/from-lists';
import type { Block, OpenPage } from '../page/page';
import { labelled } from './inputs';
import { whenSeen } from './photo';

/** What is said of a customer who is in no list, where the name will do. */
export const BY_NAME = 'No está en la lista: puedes visitarlo con este nombre';

/** How many entries are drawn at first, and how many more each time that the worker has scrolled to their end. */
const DRAWN = 30;

type Catalogued = Record<string, unknown>;
export type Entry = Catalogued & { id: string | number };

/** How many texts are prepared without a halt of the page. */
const PIECE = 2000;

/** What is known of a list while its page is in view: the texts under which its entries are found, and how many are drawn. */
interface Looked {
  key?: string;
  texts: string[];
  drawn: number;
}
const looked = new WeakMap<Entry[], Looked>();

/** Stands for a list that the phone does not have yet. */
const notArrived: Entry[] = [];

/** Prepares the texts under which entries are found. Tens of thousands take a while: `done` tells when they are complete. */
function prepare(entries: Entry[], textOf: (entry: Entry) => unknown, done: () => void): string[] {
  const texts: string[] = [];
  const some = () => {
    const piece = entries.slice(texts.length, texts.length + PIECE);
    for (const entry of piece) texts.push(comparable(String(textOf(entry) ?? '')));
    if (texts.length < entries.length) setTimeout(some);
    else if (entries.length > PIECE) done();
  };
  some();
  return texts;
}

interface Search {
  entries(page: OpenPage): Promise<Entry[]>;
  /** The whole record of a chosen entry, where that is more than the entry. */
  record?(entry: Entry): Promise<Catalogued | undefined>;
  /** What a choice fills: the record's keys by element id. */
  fills: Record<string, string>;
  /** What it fills too, for the worker to correct: what they have corrected stays when nothing is chosen any more. */
  proposes?: Record<string, string>;
  placeholder?: string;
  /** The key of the text by which entries are offered and found, where it is not their name. */
  by?(page: OpenPage): string;
  /** Whether workers know their numbers, and can look for those as well. */
  numbered?: boolean;
  /** How an entry is offered, where that is more than the text by which it is found. */
  offers?(entry: Entry): string;
  /** What is said of a text that is in no entry, where that will do too. */
  unlisted?: string;
  /** A text that is typed to the end chooses its entry, too: workers know these by heart. */
  typed?: boolean;
  /** Whether workers can type by hand what a choice fills. Their own text stays, as long as nothing is chosen. */
  byHand?: boolean;
  /** Offered before a letter is typed: the worker's own visits, say. */
  whole?: boolean;
}

/** The usual pair of downloaded lists: a short one to search in, and the records, found by their key. */
export const catalogued = (list: string, records: string, key: string) => ({
  entries: () => getJSON<Entry[]>(list),
  record: ({ id }: Entry) => findInList<Catalogued>(records, key, String(id)),
});

/**
 * A text by which the worker searches, say, a customer; choosing one fills other inputs. Once the text is changed, nothing is
 * chosen any more.
 */
export const search = (
  id: string,
  label: string,
  {
    entries,
    record = async (entry) => entry,
    fills,
    placeholder = 'Buscar…',
    by = () => 'name',
    numbered,
    offers,
    whole,
    unlisted = 'Sin resultados',
    typed,
    byHand,
    proposes = {},
  }: Search,
): Block<Entry[]> => {
  const fill = (page: OpenPage, from: Catalogued, keys = fills) => {
    for (const [input, key] of Object.entries(keys)) page.enter(input, String(from[key] ?? ''));
  };
  /** An own text may read as an entry does, or as the beginning of one. */
  const holds = ({ values }: OpenPage, entry: Entry) =>
    Object.entries(fills).every(([input, key]) => String(entry[key] ?? '').trim() === (values[input] ?? '').trim());
  const others = Object.keys(fills).filter((input) => input !== id);
  const isListed = (page: OpenPage, entries: Entry[]) => entries.some((entry) => holds(page, entry));
  /** Where a choice fills nothing else, it is known by its text; one that was saved is settled. */
  const isChosen = (page: OpenPage, entries: Entry[]) =>
    others.length
      ? others.some((input) => page.values[input]) && (!byHand || isListed(page, entries))
      : Boolean(page.values[id]) && (page.values[id] === page.stored(id) || isListed(page, entries));
  const offer = (entry: Entry, page: OpenPage) => offers?.(entry) ?? String(entry[by(page)] ?? '');
  const matching = (page: OpenPage, entries: Entry[], look: Looked) => {
    const typed = comparable(page.values[id] ?? '');
    if (!typed) return whole ? entries : [];
    const key = by(page);
    const textOf = (entry: Entry) => (numbered ? `${entry[key]} ${entry.id}` : entry[key]);
    if (look.key !== key) Object.assign(look, { key, texts: prepare(entries, textOf, page.redraw) });
    return entries.filter((_, index) => look.texts[index]?.includes(typed));
  };
  /** Why nothing is offered. */
  const missing = (page: OpenPage, entries: Entry[], { texts }: Looked) => {
    if (entries === notArrived) return onItsWay();
    if (!page.values[id] && !whole) return nothing;
    if (!entries.length) return 'Esta lista está vacía';
    return texts.length < entries.length ? 'Buscando…' : unlisted;
  };
  const choose = (entry: Entry) => async (page: OpenPage) => {
    const text = offer(entry, page);
    const found = await record(entry).catch(() => undefined);
    page.enter(id, text);
    if (!found) return say('warning', `Los datos de «${text}» no están en el teléfono.`);
    fill(page, found, { ...fills, ...proposes });
  };
  /** The text is changed: nothing is chosen any more. */
  const giveUp = async (page: OpenPage, entries: Entry[]) => {
    const last = entries.find((entry) => offer(entry, page) === page.values[id]);
    fill(page, {});
    const known = last && (await record(last).catch(() => undefined));
    for (const [input, key] of Object.entries(known ? proposes : {}))
      if (page.values[input] === String(known![key] ?? '').trim()) page.enter(input, '');
  };
  return {
    open: takesLists,
    load: (page) => entries(page).catch(() => notArrived),
    draw(page, entries) {
      const look = looked.get(entries) ?? { texts: [], drawn: DRAWN };
      looked.set(entries, look);
      const chosen = isChosen(page, entries);
      const found = chosen ? [] : matching(page, entries, look);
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
              look.drawn = DRAWN;
              if (isChosen(page, entries)) giveUp(page, entries);
              const text = (event.target as HTMLInputElement).value;
              page.type(id, text);
              const meant = typed && entries.findLast((entry) => comparable(offer(entry, page)) === comparable(text));
              if (meant) attempt(page, choose(meant));
            }}
          />`,
        ),
        found.length
          ? html`<ul
              class="offered"
            >
              ${found
                .slice(0, look.drawn)
                .map(
                  (entry) =>
                    html`<li><button type="button" @click=${() => run(page, choose(entry))}>${offer(entry, page)}</button></li>`,
                )}
              ${
                found.length > look.drawn
                  ? keyed(
                      look.drawn,
                      html`<li
                        ${ref((element) =>
                          whenSeen(element, () => {
                            look.drawn += DRAWN;
                            page.redraw();
                          }),
                        )}
                      ></li>`,
                    )
                  : nothing
              }
            </ul>`
          : nothing,
        chosen || found.length ? nothing : html`<p class="none">${missing(page, entries, look)}</p>`,
      ];
    },
  };
};
