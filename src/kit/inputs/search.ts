import { html, nothing } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { findInList, getJSON, onItsWay } from '../../platform/catalogues';
import { comparable, joined, said } from '../data/text';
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
  /** What belongs to a choice, and goes with it: the record's keys by element id. */
  fills: Record<string, string>;
  /** What workers can type as well. Only an entry that they tap takes the place of what they have typed. */
  proposes?: Record<string, string>;
  /** Whether they can type that now. */
  byHand?(page: OpenPage): boolean;
  /** Whether what was proposed stays when another text is typed. */
  lasting?: boolean;
  placeholder?: string;
  /** The key of the text by which entries are offered and found, where it is not their name. */
  by?(page: OpenPage): string;
  /** Whether workers know their numbers or codes, too: those stand in each line, and can be looked for. */
  numbered?: boolean;
  /** What else a line says, by its keys, where several entries may read alike. */
  tells?: string[];
  /** What is said of a text that is in no entry, where that will do too. */
  unlisted?: string;
  /** What happens once it is settled what is meant, before that is filled in. */
  settles?(page: OpenPage, filled: Choice['filled']): void;
  /** Whether all of it is offered before a letter is typed: the worker's own visits, say. */
  whole?(page: OpenPage): boolean;
}

interface Choice {
  /** What it knows, by element id, the search itself included. */
  filled: Record<string, string>;
  /** What the worker has typed to its end, if they have tapped nothing: they may go on to a longer name. */
  typed?: string;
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
 * chosen any more. What is typed to its end is a choice, too, where only one entry is called so; it takes the place of nothing that
 * somebody has typed.
 */
export const search = (
  id: string,
  label: string,
  {
    entries,
    record = async (entry) => entry,
    fills,
    proposes = {},
    byHand = () => true,
    lasting,
    placeholder = 'Buscar…',
    by = () => 'name',
    numbered,
    tells = [],
    unlisted = 'Sin resultados',
    whole = () => false,
    settles,
  }: Described,
): Search => {
  /** A text as it is compared with what entries are called. */
  const typedIn = ({ values }: OpenPage) => comparable((values[id] ?? '').trim());
  /** Whether the row's own text stands there: what belongs to it is in the row. */
  const isOwn = ({ values, stored }: OpenPage) => (values[id] ?? '') === stored(id);

  /** What was chosen is one of the page's values, and counts as long as its text stands in the search. */
  const CHOICE = `${id}Elegido`;
  const lastOf = ({ values }: OpenPage): Choice => JSON.parse(values[CHOICE] || '{"filled":{}}');
  const choiceOf = (page: OpenPage) => {
    const last = lastOf(page);
    const text = page.values[id];
    return text && (text === last.filled[id] || last.typed === typedIn(page)) ? last : undefined;
  };

  const matching = (page: OpenPage, entries: Entry[], typed = typedIn(page)) => {
    if (!typed) return whole(page) ? entries : [];
    return having(entries, typed, numbered ? [by(page), 'id'] : [by(page)], page.redraw);
  };
  /** Why nothing is offered. */
  const missing = (page: OpenPage, entries: Entry[]) => {
    // Whoever has not begun to search sees nothing move when the list arrives.
    if (!page.values[id] && !whole(page)) return nothing;
    if (entries === notArrived) return onItsWay();
    if (!entries.length) return 'Esta lista está vacía';
    return isLooking(entries) ? 'Buscando…' : unlisted;
  };
  const nameOf = (page: OpenPage, entry: Entry) => said(entry[by(page)]).trim();
  const lineOf = (page: OpenPage, entry: Entry) => {
    const text = nameOf(page, entry);
    const number = numbered && !text.startsWith(String(entry.id)) && entry.id;
    return joined(...new Set([text, number, ...tells.map((key) => said(entry[key]))]));
  };
  /** The entry of which the worker has typed all that it is called, or its number; of several with one key it is the last. */
  const meant = (page: OpenPage) => {
    const typed = typedIn(page);
    if (!typed || isOwn(page)) return;
    const names = [by(page), fills[id] ?? '', numbered ? 'id' : ''];
    const isTyped = (name: string) => name.length === typed.length && comparable(name) === typed;
    const called = matching(page, inView.get(page)!).filter((entry) =>
      names.some((key) => isTyped(said(entry[key]).trim())),
    );
    const entry = called.pop();
    return called.every(({ id }) => id !== undefined && id === entry!.id) ? entry : undefined;
  };

  /** Whether somebody has typed what stands in another input: it is not what the last choice has left there. */
  const isTyped = (page: OpenPage, input: string, { filled }: Choice) =>
    input in proposes && byHand(page) && Boolean(page.values[input]) && page.values[input] !== filled[input];

  /** Fills in what a choice knows, or some of it. */
  function fill(page: OpenPage, choice: Choice, known = choice.filled) {
    const last = lastOf(page);
    const free = Object.entries(known).filter(
      ([input, value]) => !isTyped(page, input, last) || (value && !choice.typed),
    );
    page.enter(CHOICE, JSON.stringify(choice));
    for (const [input, value] of free) page.enter(input, value);
  }
  /** The worker has tapped it, or has left a text that says all of it. */
  function settle(page: OpenPage, choice: Choice) {
    settles?.(page, choice.filled);
    fill(page, choice);
  }
  async function choose(page: OpenPage, entry: Entry, typed?: string) {
    const found = await record(entry).catch(() => undefined);
    // The worker has typed on, or tapped another one.
    if (typed && typedIn(page) !== typed) return;
    const filled: Choice['filled'] = { [id]: '' };
    for (const [input, key] of Object.entries({ ...fills, ...proposes })) filled[input] = said(found?.[key]).trim();
    filled[id] ||= nameOf(page, entry);
    // What is still being typed stays as it is.
    const { [id]: _, ...others } = filled;
    if (typed) fill(page, { filled, typed }, others);
    else settle(page, { filled });
    if (!found) return say('warning', `Los datos de «${filled[id]}» no están en el teléfono.`);
  }
  /** Another text stands there: what belonged to the last one goes with it, and what belongs to the row's own comes back. */
  function giveUp(page: OpenPage) {
    if (choiceOf(page)) return;
    const last = lastOf(page);
    const left = isOwn(page) ? page.stored : () => '';
    for (const input of Object.keys({ ...fills, ...(lasting ? {} : proposes) }))
      if (input !== id && !isTyped(page, input, last)) page.enter(input, left(input));
    const { [id]: _, ...filled } = last.filled;
    page.enter(CHOICE, lasting ? JSON.stringify({ filled }) : '');
  }

  const inView = new WeakMap<OpenPage, Entry[]>();
  const text: Input = {
    label,
    column: '',
    empty: '',
    async starts(page) {
      giveUp(page);
      const entry = !choiceOf(page) && meant(page);
      if (entry) await choose(page, entry, typedIn(page));
      const choice = choiceOf(page);
      if (choice?.typed) settle(page, choice);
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
            if (!page.values[id]) giveUp(page);
            page.type(id, (event.target as HTMLInputElement).value);
            giveUp(page);
            // What a longer name would leave there is filled once the worker has typed all of it.
            const entry = !lasting && !choiceOf(page) && meant(page);
            if (entry) page.start(() => choose(page, entry, typedIn(page)));
          }}
          @change=${(event: Event) => page.enter(id, (event.target as HTMLInputElement).value.trim())}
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
      const isSettled = choice ? !choice.typed : page.values[id] && isOwn(page);
      // What was typed may have given way to the name: nothing moves then.
      const found = isSettled ? [] : matching(page, entries, choice?.typed);
      // A tap may have to wait for a photo: by then another list may have come, as for another kind of visit.
      const tapped = (entry: Entry) => run(page, () => inView.get(page) === entries && choose(page, entry));
      const button = (entry: Entry) =>
        html`<button type="button" @click=${() => tapped(entry)}>${lineOf(page, entry)}</button>`;
      return [
        text.draw(id, page),
        found.length ? drawOffers(page, entries, found, button) : nothing,
        isSettled || choice || found.length ? nothing : html`<p class="none">${missing(page, entries)}</p>`,
      ];
    },
  };
};
