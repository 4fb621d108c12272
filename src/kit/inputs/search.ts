import { html, nothing } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { findInList, getJSON, onItsWay } from '../../platform/catalogues';
import { comparable, said } from '../data/text';
import { run } from '../page/button';
import { say } from '../page/dialogs';
import { takesLists } from '../page/from-lists';
import type { Block, OpenPage } from '../page/page';
import { type Input, labelled } from './inputs';
import { drawOffers, type Entry, having, isLooking } from './offers';

export type { Entry } from './offers';

type Catalogued = Record<string, unknown>;

/** Stands for a list that the phone does not have yet. */
const notArrived: Entry[] = [];

export interface Described {
  entries(page: OpenPage): Promise<Entry[]>;
  /** The whole record of a chosen entry, where that is more than the entry. */
  record?(entry: Entry): Promise<Catalogued | undefined>;
  /** What a choice fills: the record's keys by element id. */
  fills: Record<string, string>;
  /** What it fills too, unless the worker has entered something there. */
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
  /** Whether workers can type by hand what a choice fills: what they have typed stays when nothing is chosen any more. */
  byHand?(page: OpenPage): boolean;
  /** Whether a choice only saves typing: what it has filled stays when another text is typed. */
  lasting?: boolean;
  /** What a choice starts, besides. */
  starts?(page: OpenPage, entry: Entry): unknown;
  /** Offered before a letter is typed: the worker's own visits, say. */
  whole?: boolean;
}

interface Choice {
  /** What it has filled, by element id, the search itself included. */
  filled: Record<string, string>;
  /** What the worker has typed to its end, if they have tapped nothing: they may go on to a longer name. */
  typed: string;
}

export interface Search extends Block<Entry[]> {
  choose(page: OpenPage, entry: Entry): Promise<unknown>;
  isChosen(page: OpenPage): boolean;
  /** What the list has for the text that stands there; nothing is known as long as it is on its way. */
  offered(page: OpenPage): Entry[] | undefined;
}

/** The usual pair of downloaded lists: a short one to search in, and the records, found by their key. */
export const catalogued = (list: string, records: string, key: string) => ({
  entries: () => getJSON<Entry[]>(list),
  record: ({ id }: Entry) => findInList<Catalogued>(records, key, String(id)),
});

/**
 * A text by which the worker searches, say, a customer; choosing one fills other inputs. Once the text is changed, nothing is
 * chosen any more. A name that is typed to its end is a choice, too, where only one entry has it.
 */
export const search = (
  id: string,
  label: string,
  {
    entries,
    record = async (entry) => entry,
    fills,
    proposes = {},
    placeholder = 'Buscar…',
    by = () => 'name',
    numbered,
    offers,
    unlisted = 'Sin resultados',
    whole,
    byHand = () => false,
    lasting,
    starts,
  }: Described,
): Search => {
  /** A text as it is compared with what entries are called. */
  const typedIn = ({ values }: OpenPage) => comparable((values[id] ?? '').trim());

  /** What was chosen is one of the page's values, and counts as long as its text stands in the search. */
  const CHOICE = `${id}Elegido`;
  const lastOf = ({ values }: OpenPage): Choice => JSON.parse(values[CHOICE] || '{"filled":{}}');
  const choiceOf = (page: OpenPage) => {
    const last = lastOf(page);
    const text = page.values[id];
    return text && (text === last.filled[id] || (last.typed && last.typed === typedIn(page))) ? last : undefined;
  };

  const matching = (page: OpenPage, entries: Entry[]) => {
    const typed = typedIn(page);
    if (!typed) return whole ? entries : [];
    return having(entries, typed, numbered ? [by(page), 'id'] : [by(page)], page.redraw);
  };
  /** Why nothing is offered. */
  const missing = ({ values }: OpenPage, entries: Entry[]) => {
    if (entries === notArrived) return onItsWay();
    if (!values[id] && !whole) return nothing;
    if (!entries.length) return 'Esta lista está vacía';
    return isLooking(entries) ? 'Buscando…' : unlisted;
  };
  const offer = (entry: Entry, page: OpenPage) => offers?.(entry) ?? String(entry[by(page)] ?? '');
  /** The only entry of which the worker has typed all that it is called. */
  const meant = (page: OpenPage) => {
    const typed = typedIn(page);
    const key = by(page);
    const isTyped = (name: unknown) => String(name).length === typed.length && comparable(String(name)) === typed;
    const [entry, ...others] = matching(page, inView.get(page)!).filter(
      (entry) => isTyped(entry[key]) || isTyped(entry[fills[id] ?? '']) || (offers && isTyped(offers(entry))),
    );
    return typed && !others.length ? entry : undefined;
  };

  async function choose(page: OpenPage, entry: Entry, typed = '') {
    const found = await record(entry).catch(() => undefined);
    // The worker has typed on, or tapped another one.
    if (typed && typedIn(page) !== typed) return;
    const free = Object.entries(proposes).filter(([input]) => !page.values[input]);
    const filled: Choice['filled'] = { [id]: '' };
    for (const [input, key] of [...Object.entries(fills), ...free]) filled[input] = said(found?.[key]).trim();
    filled[id] ||= offer(entry, page).trim();
    page.enter(CHOICE, JSON.stringify({ filled, typed }));
    // What is still being typed stays as it is.
    for (const [input, value] of Object.entries(filled)) if (!typed || input !== id) page.enter(input, value);
    starts?.(page, entry);
    if (!found) return say('warning', `Los datos de «${filled[id]}» no están en el teléfono.`);
  }
  /** Another text was typed. */
  function giveUp(page: OpenPage) {
    if (lasting || choiceOf(page)) return;
    const { filled } = lastOf(page);
    const untouched = Object.keys(filled).filter((input) => page.values[input] === filled[input]);
    for (const input of byHand(page) ? untouched : [...untouched, ...Object.keys(fills)])
      if (input !== id) page.enter(input, '');
    page.enter(CHOICE, '');
  }

  /** Whether the row's own text stands there, with what belongs to it: another one that was typed meanwhile has emptied that. */
  const isStored = ({ values, stored }: OpenPage) => {
    const own = Object.keys(fills).filter((input) => input !== id && stored(input));
    return values[id] === stored(id) && (!own.length || own.some((input) => values[input]));
  };

  const inView = new WeakMap<OpenPage, Entry[]>();
  const text: Input = {
    label,
    column: '',
    empty: '',
    async starts(page) {
      giveUp(page);
      const entry = !choiceOf(page) && !isStored(page) && meant(page);
      if (entry) await choose(page, entry, typedIn(page));
    },
    draw: (_, page) =>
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
            // The last choice went with its row, as a line that was saved.
            if (!page.values[id]) page.enter(CHOICE, '');
            page.type(id, (event.target as HTMLInputElement).value);
            giveUp(page);
            // What a longer name would leave there is filled once the worker has typed all of it.
            if (!lasting && meant(page)) page.enter(id, page.values[id]!);
          }}
          @change=${(event: Event) =>
            page.enter(id, choiceOf(page)?.filled[id] ?? (event.target as HTMLInputElement).value.trim())}
        />`,
      ),
  };
  const form = { inputs: { [id]: text } };

  return {
    choose,
    isChosen: (page) => Boolean(choiceOf(page)),
    offered(page) {
      const entries = inView.get(page)!;
      return entries === notArrived ? undefined : matching(page, entries);
    },
    open: takesLists,
    load: (page) => entries(page).catch(() => notArrived),
    draw(page, entries) {
      inView.set(page, entries);
      page.knows(form);
      const choice = choiceOf(page);
      const isSettled = choice ? !choice.typed : page.values[id] && isStored(page);
      const found = isSettled ? [] : matching(page, entries);
      // A tap may have to wait for a photo: by then another list may have come, as for another kind of visit.
      const tapped = (entry: Entry) => run(page, () => inView.get(page) === entries && choose(page, entry));
      const button = (entry: Entry) =>
        html`<button type="button" @click=${() => tapped(entry)}>${offer(entry, page)}</button>`;
      return [
        text.draw(id, page),
        found.length ? drawOffers(page, entries, found, button) : nothing,
        isSettled || choice || found.length ? nothing : html`<p class="none">${missing(page, entries)}</p>`,
      ];
    },
  };
};
