import { html, nothing } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { ref } from 'lit-html/directives/ref.js';
import { comparable, said } from '../data/text';
import type { Drawing, OpenPage } from '../page/page';
import { whenSeen } from './photo';

/*
 * Long lists in which the worker looks for something: which entries have a text, and drawing those to which they scroll.
 */

/** One of a list; its key, if it has one, may be a number or a code that workers know. */
export type Entry = Record<string, unknown> & { id?: string | number };

/** How many entries are drawn at first, and how many more each time that the worker has scrolled to their end. */
const DRAWN = 30;
/** How many texts are prepared without a halt of the page. */
const PIECE = 1000;

/** What the worker has looked for in a list. */
interface Search {
  typed: string;
  /** In how many of the prepared texts. */
  among: number;
  found: Entry[];
  /** Those of which one text is all that was typed. */
  called: Entry[];
}

/** What is known of a list while its page is in view. */
interface Looked {
  /** The keys by which its entries are found, and what each entry has there: a line for each key. */
  by?: string;
  texts: string[];
  /** What several entries have under the first key. */
  shared: Set<string>;
  last?: Search;
  /** How much of what was found is drawn. */
  drawn: number;
}
const looked = new WeakMap<Entry[], Looked>();
function lookInto(entries: Entry[]): Looked {
  const look = looked.get(entries) ?? { texts: [], shared: new Set(), drawn: DRAWN };
  looked.set(entries, look);
  return look;
}

/** Prepares the texts under which entries are found. Tens of thousands take a while: `done` tells when they are complete. */
function prepare(entries: Entry[], keys: string[], done: () => void): Pick<Looked, 'texts' | 'shared'> {
  const texts: string[] = [];
  const shared = new Set<string>();
  const names = new Set<string>();
  const some = () => {
    const piece = entries.slice(texts.length, texts.length + PIECE);
    for (const entry of piece) {
      const all = keys.map((key) => comparable(said(entry[key])));
      const [name = ''] = all;
      if (names.has(name)) shared.add(name);
      names.add(name);
      texts.push(`\n${all.join('\n')}\n`);
    }
    if (texts.length < entries.length) setTimeout(some);
    else if (entries.length > PIECE) done();
  };
  some();
  return { texts, shared };
}

/** The entries that have a text under one of these keys, and those that are called so. */
export function lookFor(entries: Entry[], typed: string, keys: string[], done: () => void): Search {
  const look = lookInto(entries);
  const by = keys.join();
  if (look.by !== by) Object.assign(look, { by, ...prepare(entries, keys, done), last: undefined });
  const { texts, last } = look;
  if (last?.typed === typed && last.among === texts.length) return last;
  if (last?.typed !== typed) look.drawn = DRAWN;
  const having = (text: string) => entries.filter((_, index) => texts[index]?.includes(text));
  const found = having(typed);
  look.last = { typed, among: texts.length, found, called: found.length ? having(`\n${typed}\n`) : [] };
  return look.last;
}

/** Whether several entries are called by a name, as far as they were looked through. */
export const isShared = (entries: Entry[], name: string) => lookInto(entries).shared.has(comparable(name));

/** Whether there may be more of them than were found by now. */
export const isLooking = (entries: Entry[]) => lookInto(entries).texts.length < entries.length;

/** The entries that were found in a list, each as it draws itself. */
export function drawOffers(page: OpenPage, entries: Entry[], found: Entry[], draw: (entry: Entry) => Drawing): Drawing {
  const look = lookInto(entries);
  const more = () => {
    look.drawn += DRAWN;
    page.redraw();
  };
  return html`
    <ul class="offered">
      ${found.slice(0, look.drawn).map((entry) => html`<li>${draw(entry)}</li>`)}
      ${found.length > look.drawn ? keyed(look.drawn, html`<li ${ref((end) => whenSeen(end, more))}></li>`) : nothing}
    </ul>`;
}
