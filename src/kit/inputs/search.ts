import { html, nothing } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { findInList, getJSON, onItsWay } from '../../platform/catalogues';
import { textOf } from '../../platform/parse-list';
import { asRead, comparable, gathered, joined, recordsIn, said } from '../data/text';
import { run } from '../page/button';
import { say } from '../page/dialogs';
import { takesLists } from '../page/from-lists';
import type { Block, OpenPage } from '../page/page';
import { type Input, inOneLine, labelled } from './inputs';
import { drawOffers, type Entry, isLooking, isShared, lookFor } from './offers';

export type { Entry } from './offers';

type Catalogued = Record<string, unknown>;

/** Stands for a list that the phone does not have yet. */
const notArrived: Entry[] = [];

export interface Described {
  entries(page: OpenPage): Promise<Entry[]>;
  /** The whole record of an entry that was chosen among others, where that is more than the entry. */
  record?(entry: Entry, among: Entry[]): Promise<Catalogued | undefined>;
  /** What the records call an entry's `id`: that much is known also where the phone has no record of it. */
  idKey?: string;
  /** What belongs to a choice, and goes with it: the record's keys by element id. */
  fills: Record<string, string>;
  /** What workers can type as well. Only an entry that they tap takes the place of what they have typed. */
  proposes?: Record<string, string>;
  /** Whether they can type that now. */
  byHand?(page: OpenPage): boolean;
  /** Whether it only suggests: a tapped entry fills in all that it says, and what is typed changes nothing else. */
  suggests?: boolean;
  placeholder?: string;
  /** The key of the text by which entries are offered and found, where it is not their name. */
  by?(page: OpenPage): string;
  /** The key of a text that a list has for being searched in, and that nobody reads. */
  alsoBy?: string;
  /** Whether workers know their numbers or codes, too: those stand in each line, and can be looked for. */
  numbered?: boolean;
  /** What else each line says, by its keys. */
  tells?: string[];
  /** What tells entries of one name apart, by its keys: their number, where that is not in each line anyway. */
  apart?: string[];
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
  /** What tells it from others that are called so. */
  apart?: string;
  /** Its entry, as long as the phone has no record of it: that may still be on its way. */
  awaits?: Entry;
  /** Whether the worker is still to learn that, once they have typed. */
  unknown?: boolean;
  /** The one before, of which a letter or a word was changed: it is chosen again as soon as its own text stands there. */
  last?: Choice;
}

export interface Search extends Block<Entry[]> {
  choose(page: OpenPage, entry: Entry): Promise<unknown>;
  isChosen(page: OpenPage): boolean;
  /** What the list has for the text that stands there; nothing is known as long as it is on its way. */
  offered(page: OpenPage): Entry[] | undefined;
}

/**
 * The records of entries that share a key: each entry has the one that says its name, or else the next that says no other's. Where
 * only one entry has the key, the last record counts.
 */
export function ownRecords<R extends Catalogued>(sharing: Entry[], records: R[]): Map<Entry, R | undefined> {
  if (sharing.length < 2) return new Map(sharing.map((entry) => [entry, records.at(-1)]));
  const called = gathered(sharing, ({ name }) => comparable(said(name)));
  // Where all have one name, nothing but their order tells whose they are: long lists are not compared for that.
  if (called.size < 2 && records.length === sharing.length)
    return new Map(sharing.map((entry, place) => [entry, records[place]]));
  const telling = new Map([...called.keys()].map((name): [string, R[]] => [name, []]));
  for (const record of records)
    for (const text of new Set(Object.values(record).map((value) => comparable(said(value)))))
      telling.get(text)?.push(record);
  const own = new Map<Entry, R | undefined>();
  for (const [name, entries] of called) {
    const told = telling.get(name)!;
    // Where more or fewer records say a name than entries have it, it does not tell whose they are.
    if (told.length === entries.length) for (const entry of entries) own.set(entry, told.shift());
  }
  const taken = new Set(own.values());
  const others = records.filter((record) => !taken.has(record));
  for (const entry of sharing) if (!own.has(entry)) own.set(entry, others.shift() ?? records.at(-1));
  return own;
}

/** The usual pair of downloaded lists: a short one to search in, and the records. With `name`, one without is called as its entry. */
export const catalogued = (list: string, records: string, key: string, name = '') => ({
  idKey: key,
  entries: async () => recordsIn<Entry>(await getJSON(list)),
  async record(entry: Entry, among: Entry[] = []): Promise<Catalogued | undefined> {
    const found = recordsIn<Catalogued>(await findInList(records, key, entry.id));
    const sharing = found.length > 1 ? among.filter(({ id }) => textOf(id) === textOf(entry.id)) : [];
    const record = ownRecords(sharing, found).get(entry) ?? found.at(-1);
    return record && name && !said(record[name]) ? { ...record, [name]: entry.name } : record;
  },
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
    record,
    idKey = 'id',
    fills,
    proposes = {},
    byHand = () => true,
    suggests,
    placeholder = 'Buscar…',
    by = () => 'name',
    alsoBy,
    numbered,
    tells = [],
    apart = tells.length ? tells : ['id'],
    unlisted = 'Sin resultados',
    whole = () => false,
    settles,
  }: Described,
): Search => {
  /** A text as it is compared with what entries are called. */
  const typedIn = ({ values }: OpenPage) => comparable(values[id] ?? '');
  /** Whether the row's own text stands there: what belongs to it is in the row. */
  const isOwn = ({ values, stored }: OpenPage) => asRead(values[id] ?? '') === asRead(stored(id));

  /** What was chosen is one of the page's values, and counts as long as its text stands in the search. */
  const CHOICE = `${id}Elegido`;
  const lastOf = ({ values }: OpenPage): Choice => JSON.parse(values[CHOICE] || '{"filled":{}}');
  const standing = (page: OpenPage, choice?: Choice) => {
    const text = asRead(page.values[id] ?? '');
    return text && (text === asRead(choice?.filled[id] ?? '') || typedIn(page) === choice?.typed) ? choice : undefined;
  };
  const choiceOf = (page: OpenPage) => standing(page, lastOf(page));

  const keysOf = (page: OpenPage) => [
    ...new Set([by(page), fills[id] ?? [], numbered ? 'id' : [], alsoBy ?? []].flat()),
  ];
  const look = (page: OpenPage, entries: Entry[], typed = typedIn(page)) =>
    lookFor(entries, typed, keysOf(page), page.redraw);
  const matching = (page: OpenPage, entries: Entry[], typed = typedIn(page)) =>
    typed || whole(page) ? look(page, entries, typed).found : [];
  /** Why nothing is offered. */
  const missing = (page: OpenPage, entries: Entry[]) => {
    // Whoever has not begun to search sees nothing move when the list arrives.
    if (!page.values[id] && !whole(page)) return nothing;
    if (entries === notArrived) return onItsWay();
    if (!entries.length) return 'Esta lista está vacía';
    return isLooking(entries) ? 'Buscando…' : unlisted;
  };
  const nameOf = (page: OpenPage, entry: Entry) => said(entry[by(page)]) || said(entry[fills[id] ?? '']);
  const lineOf = (page: OpenPage, entries: Entry[], entry: Entry) => {
    const text = nameOf(page, entry);
    const keys = [...(numbered ? ['id'] : []), ...tells, ...(isShared(entries, text) ? apart : [])];
    const isSaid = (key: string) => key === 'id' && text.startsWith(said(entry.id));
    return joined(...new Set([text, ...keys.map((key) => (isSaid(key) ? '' : said(entry[key])))]));
  };
  /** The entry of which the worker has typed all that it is called, or its number; where several are, they tap one. */
  const meant = (page: OpenPage) => {
    if (suggests || !typedIn(page) || isOwn(page)) return;
    const entries = inView.get(page)!;
    const [entry, ...others] = look(page, entries).called;
    // Others may be called so, too, further down in a long list.
    if (isLooking(entries)) return;
    // An entry that stands there twice, with all that is known of it, is one.
    const isOne = !record && others.every((other) => JSON.stringify(other) === JSON.stringify(entry));
    return isOne || !others.length ? entry : undefined;
  };

  /** Whether somebody has typed what stands in another input: it is not what the last choice has left there. */
  const isTyped = (page: OpenPage, input: string, { filled }: Choice) =>
    input in proposes && byHand(page) && Boolean(page.values[input]) && page.values[input] !== filled[input];

  /** Fills in what a choice knows, or some of it. */
  function fill(page: OpenPage, choice: Choice, known = choice.filled, isTapped = !choice.typed) {
    const last = lastOf(page);
    const free = Object.entries(known).filter(([input, value]) => !isTyped(page, input, last) || (value && isTapped));
    page.enter(CHOICE, JSON.stringify(choice));
    for (const [input, value] of free) page.enter(input, value);
  }
  /** The same where the worker is still typing: the text stays as it is. */
  function fillOthers(page: OpenPage, choice: Choice) {
    const { [id]: _, ...others } = choice.filled;
    fill(page, choice, others, false);
  }
  /** The worker has tapped it, or has left a text that says all of it. */
  function settle(page: OpenPage, { unknown, ...choice }: Choice) {
    settles?.(page, choice.filled);
    fill(page, choice);
    if (unknown) say('warning', `Los datos de «${choice.filled[id]}» no están en el teléfono.`);
  }
  /** What is known of an entry that was chosen, and the entry itself as long as the phone has no record of it. */
  async function knownOf(page: OpenPage, entry: Entry, entries = inView.get(page) ?? []) {
    const found = record ? await record(entry, entries).catch(() => undefined) : entry;
    const known = found ?? { ...entry, [idKey]: entry.id };
    const filled: Choice['filled'] = { [id]: '' };
    for (const [input, key] of Object.entries({ ...fills, ...proposes })) filled[input] = said(known[key]);
    filled[id] ||= nameOf(page, entry);
    return { filled, awaits: found ? undefined : entry };
  }
  async function choose(page: OpenPage, entry: Entry, typed?: string) {
    const { filled, awaits } = await knownOf(page, entry);
    // The worker has typed on, or tapped another one.
    if (typed && typedIn(page) !== typed) return;
    const choice: Choice = { filled, typed, awaits, unknown: Boolean(awaits) };
    const entries = inView.get(page) ?? [];
    if (isShared(entries, nameOf(page, entry))) choice.apart = joined(...apart.map((key) => said(entry[key])));
    if (typed) fillOthers(page, choice);
    else settle(page, choice);
  }
  /** A list has arrived: a choice without its record may get that now, and keeps what was entered for it. */
  async function complete(page: OpenPage, entry: Entry, entries: Entry[]) {
    // Others may share its number, and the list may say more of it by now. Which one of two that are alike was meant, nobody knows.
    const isSame = (one: Entry) => Object.keys(entry).every((key) => said(one[key]) === said(entry[key]));
    const [same, ...others] = entries.filter(isSame);
    if (!same || others.length) return;
    const { filled, awaits } = await knownOf(page, same, entries);
    const { typed, unknown: isTyping, apart, awaits: awaited } = choiceOf(page) ?? {};
    // The worker may have chosen another one meanwhile, or have left: the next arrival begins without this one.
    if (awaits || page.signal.aborted || JSON.stringify(awaited) !== JSON.stringify(entry)) return;
    if (isTyping) fillOthers(page, { filled, typed, apart });
    else fill(page, { filled, apart }, filled, false);
  }
  /** Another text stands there: what belonged to the last one goes with it, and what belongs to this one comes back. */
  function follow(page: OpenPage) {
    if (suggests || choiceOf(page)) return;
    const last = lastOf(page);
    const again = isOwn(page) ? undefined : standing(page, last.last);
    if (again) return fillOthers(page, again);
    const left = isOwn(page) ? page.stored : () => '';
    for (const input of Object.keys({ ...fills, ...proposes }))
      if (input !== id && !isTyped(page, input, last)) page.enter(input, left(input));
    const given = last.filled[id] ? last : last.last;
    // Whoever has taken away most of its text looks for another one, which may be called the same.
    const isEdited = given && asRead(page.values[id] ?? '').length * 2 > asRead(given.filled[id]!).length;
    page.enter(CHOICE, isEdited ? JSON.stringify({ filled: {}, last: given }) : '');
  }

  const inView = new WeakMap<OpenPage, Entry[]>();
  const text: Input = {
    label,
    column: '',
    empty: '',
    async starts(page) {
      follow(page);
      const entry = !choiceOf(page) && meant(page);
      if (entry) await choose(page, entry, typedIn(page));
      const choice = choiceOf(page);
      if (choice?.typed) settle(page, choice);
      else if (choice) page.enter(id, choice.filled[id]!);
    },
    draw: (_, page) =>
      labelled(
        id,
        label,
        html`<input
          id=${id}
          data-fills=${Object.keys({ ...fills, ...proposes }).join(' ')}
          type="search"
          autocomplete="off"
          enterkeyhint="done"
          placeholder=${placeholder}
          .value=${live(inOneLine(page.values[id]))}
          @input=${(event: Event) => {
            // The last choice went with its row, as a line that was saved.
            if (!page.values[id]) follow(page);
            page.type(id, (event.target as HTMLInputElement).value);
            follow(page);
            const entry = !choiceOf(page) && meant(page);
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
    async load(page) {
      const arrived = await entries(page).catch(() => notArrived);
      const { awaits } = choiceOf(page) ?? {};
      if (awaits) {
        // Whoever taps waits for it. So does the page: what that shows would push the buttons away later.
        const completed = complete(page, awaits, arrived);
        page.start(() => completed);
        await completed;
      }
      return arrived;
    },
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
        html`<button type="button" @click=${() => tapped(entry)}>${lineOf(page, entries, entry)}</button>`;
      return [
        text.draw(id, page),
        found.length ? drawOffers(page, entries, found, button) : nothing,
        choice?.apart ? html`<p class="none">${choice.apart}</p>` : nothing,
        isSettled || choice || found.length ? nothing : html`<p class="none">${missing(page, entries)}</p>`,
      ];
    },
  };
};
