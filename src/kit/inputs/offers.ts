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

/** What is known of a list while its page is in view. */
interface Looked {
  /** The keys by which its entries are found, and their texts. */
  by?: string;
  texts: string[];
  /** What was looked for, in how many of the texts, what was found, and how much of that is drawn. */
  typed?: string;
  among?: number;
  found: Entry[];
  drawn: number;
}
const looked = new WeakMap<Entry[], Looked>();
function lookInto(entries: Entry[]): Looked {
  const look = looked.get(entries) ?? { texts: [], found: [], drawn: DRAWN };
  looked.set(entries, look);
  return look;
}

/** Prepares the texts under which entries are found. Tens of thousands take a while: `done` tells when they are complete. */
function prepare(entries: Entry[], keys: string[], done: () => void): string[] {
  const texts: string[] = [];
  const some = () => {
    const piece = entries.slice(texts.length, texts.length + PIECE);
    for (const entry of piece) texts.push(comparable(keys.map((key) => said(entry[key])).join(' ')));
    if (texts.length < entries.length) setTimeout(some);
    else if (entries.length > PIECE) done();
  };
  some();
  return texts;
}

/** The entries that have a text under one of these keys. */
export function having(entries: Entry[], typed: string, keys: string[], done: () => void): Entry[] {
  const look = lookInto(entries);
  const by = keys.join();
  if (look.by !== by) Object.assign(look, { by, texts: prepare(entries, keys, done), typed: undefined });
  if (look.typed !== typed) Object.assign(look, { typed, among: 0, drawn: DRAWN });
  if (look.among !== look.texts.length) {
    look.among = look.texts.length;
    look.found = entries.filter((_, index) => look.texts[index]?.includes(typed));
  }
  return look.found;
}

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
