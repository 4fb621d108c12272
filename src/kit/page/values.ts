import type { Transaction } from '../../platform/database';
import { date } from '../data/dates';
import { workerId } from '../data/report';
import type { InHand } from '../data/rows';
import { reason, say } from './dialogs';
import { type DraftRow, moveDrafts, noteDrafts, readDrafts, tell, writeDrafts } from './draft-store';
import { AT } from './drafts';
import type { Form, OpenPage } from './page';

/** What a save leaves in an input's row, and in the input itself, where it goes on as a draft, or stays for the next row. */
export interface Left {
  row: string;
  input: string;
  stays?: boolean;
}

/** What is written at once: what inputs hold, by element id, and what that leaves in them where it is something else. */
export interface Storing {
  values: Record<string, string>;
  leaves?: Record<string, Left>;
  write(tx: Transaction): unknown;
}

/** What inputs hold, to be written in a way of their page's own: they are empty then, for the next one. */
export const usedUp = (ids: string[], held: Record<string, string>): Pick<Storing, 'values' | 'leaves'> => ({
  values: Object.fromEntries(ids.map((id) => [id, held[id] ?? ''])),
  leaves: Object.fromEntries(ids.map((id) => [id, { row: '', input: '' }])),
});

/** What one input holds, or holds for one of several rows. It is a draft as long as its row holds something else, or is about to. */
interface Held {
  /** The input's element id, and the row that it is about where the page has several. */
  readonly name: string;
  /** The key of its draft. */
  readonly key: number;
  value: string;
  /** What its row holds; after a restart that is not known before the page has shown it. */
  row?: string;
  /** Whether the report's own row was read for that: a photo need not be read again, nor written. */
  isRead?: boolean;
  /** Whether the worker is still at it: what is typed has started nothing yet. */
  isTyping?: boolean;
  /** What the last row has left there for this one. By itself it is nothing begun. */
  left?: string;
  /** What a save is just writing into the row. */
  going?: string;
  /** Whether a save waits for it. */
  awaited?: boolean;
  /** What the database was told of it last. */
  told?: DraftRow;
}

const isDraft = ({ value, row, going = value }: Held) => value !== row || value !== going;
const stateOf = ({ value, left, isTyping }: Held) => (value === left ? 'left' : isTyping ? 'typing' : 'entered');
const isChanged = (held: Held) => isDraft(held) && held.value !== held.left && held.value !== held.going;

const newKey = () => Math.floor(Math.random() * Number.MAX_SAFE_INTEGER);
const idIn = ({ name }: Held) => name.split(AT)[0]!;

/**
 * What a page's inputs hold. However a value comes into one (typed, chosen, photographed, there again after a restart, set by
 * another input), what its entry starts happens, and it is there until it is saved.
 */
export function openValues({ report, machine }: InHand, address: string, road: string, page: () => OpenPage) {
  const owner = { id_cedula: report, pagina: address, equipo: machine, id_usuario: workerId() };
  const values: Record<string, string> = {};
  const all = new Map<string, Held>();
  /** The row in hand, of inputs that are about one of several. */
  const inHand = new Map<string, string>();
  const nameOf = (id: string) => (inHand.has(id) ? id + AT + inHand.get(id) : id);
  const isInHand = (held: Held) => nameOf(idIn(held)) === held.name;

  function heldIn(id: string): Held {
    const name = nameOf(id);
    const held = all.get(name) ?? { name, key: newKey(), value: '', row: '' };
    all.set(name, held);
    return held;
  }
  /** Puts a value into an input: where another row is in hand, it waits there. */
  function put(held: Held, value: string) {
    held.value = value;
    if (isInHand(held)) values[idIn(held)] = value;
  }

  /** The forms in view, by their inputs: one that is made anew takes the place of the last one. */
  const forms = new Map<string, Form>();
  let seen = new Set<string>();
  /** What is under way, by the input that waits for it, if one does. */
  const underWay = new Map<Promise<unknown>, string>();
  let saving: Promise<unknown> = Promise.resolve();
  let last: Promise<unknown> = Promise.resolve();

  /** One thing after the other: each finds what the last one has left. */
  function inTurn<T>(work: () => Promise<T>): Promise<T> {
    const done = last.then(work);
    last = done.catch(() => {});
    return done;
  }

  /** The forms of each input, until one comes or goes: there may be hundreds. */
  let asking: Map<string, Form[]> | undefined;
  function formsOf(id: string): Form[] {
    if (!asking) {
      asking = new Map();
      for (const form of forms.values())
        for (const id in form.inputs) asking.set(id, [...(asking.get(id) ?? []), form]);
    }
    return asking.get(id) ?? [];
  }

  const isEntered = (id: string) => isChanged(heldIn(id)) && Boolean(values[id]) && page().asks(id);
  const isBegun = ({ inputs = {} }: Form) => Object.keys(inputs).some(isEntered);
  const holdsWork = ({ inputs = {}, adds }: Form) =>
    !adds || Object.entries(inputs).some(([id, { names }]) => !names && isEntered(id));
  /** Whether a save waits for what an input holds. What no answer asks for any more only waits to be asked for again. */
  const isAwaited = (id: string) => formsOf(id).some((form) => form.write && holdsWork(form)) && page().asks(id);

  /** Whether another answer has taken something back that its row holds, or asks for it again. */
  const isDue = ({ inputs }: Form) =>
    Object.keys(inputs!).some((id) => (page().asks(id) ? isChanged(heldIn(id)) : heldIn(id).row));

  const draftRow = ({ name, key, awaited }: Held, value: string, estado: string): DraftRow => ({
    ...owner,
    id_borrador: key,
    camino: road,
    campo: name,
    valor: value,
    estado,
    por_guardar: Number(awaited ?? false),
    dia: date(),
  });

  /** Notes for the database which drafts there are, and whether a save waits for them. */
  function noteChanges() {
    const ends = page().saves.some((save) => save.ends);
    for (const held of all.values()) {
      const id = idIn(held);
      if (!isDraft(held)) {
        if (held.told) tell(held.key);
        held.told = undefined;
        continue;
      }
      const state = stateOf(held);
      if (isInHand(held) && formsOf(id).length) held.awaited = !ends && state !== 'left' && isAwaited(id);
      const draft = draftRow(held, held.value, state);
      const { valor, estado, por_guardar } = held.told ?? {};
      if (valor === draft.valor && estado === draft.estado && por_guardar === draft.por_guardar) continue;
      held.told = draft;
      tell(held.key, draft);
    }
  }
  function write() {
    noteChanges();
    return writeDrafts();
  }

  let isWriting = false;
  /** Whatever the same tap saves at once has gone by then. */
  function writeSoon() {
    if (isWriting) return;
    isWriting = true;
    setTimeout(() => {
      isWriting = false;
      inTurn(write);
    });
  }

  function changed() {
    writeSoon();
    page().redraw();
  }

  /** What an entry starts has no button that could tell of its failure. */
  const told = (work: () => unknown) =>
    (async () => work())().catch((error) => say('error', reason(error), 'Error al guardar'));
  function start(work: () => unknown, id = '') {
    const done = told(work);
    underWay.set(done, id);
    // Whoever typed into an input that is being filled would be overtaken.
    page().element.ariaBusy = 'true';
    if (id) page().redraw();
    done.then(() => {
      underWay.delete(done);
      page().element.ariaBusy = String(underWay.size > 0);
      if (id) page().redraw();
    });
  }
  async function ended() {
    while (underWay.size) await Promise.all(underWay.keys());
  }

  async function store(prepare: () => Storing | undefined): Promise<boolean> {
    const storing = prepare();
    if (!storing) return false;
    const taken = Object.entries(storing.values).map(([id, value]) => {
      const { row, input, stays } = storing.leaves?.[id] ?? { row: value, input: value };
      const held = heldIn(id);
      const next = input === row ? undefined : draftRow({ ...held, awaited: false }, input, stays ? 'left' : 'entered');
      return { held, value, row, input, stays, next };
    });
    for (const { held, value } of taken) held.going = value;
    page().redraw();
    try {
      await moveDrafts(
        taken.map(({ held, value }) => ({ key: held.key, value })),
        taken.flatMap(({ next }) => next ?? []),
        storing.write,
      );
      for (const { held, value, row, input, stays, next } of taken) {
        Object.assign(held, { row, isRead: true, told: next });
        // The worker may have entered something else meanwhile.
        if (held.value !== value) continue;
        Object.assign(held, { isTyping: false, left: stays && input ? input : undefined });
        put(held, input);
      }
    } finally {
      for (const { held } of taken) held.going = undefined;
      changed();
    }
    return true;
  }

  /** Until the page has shown its rows once, what was entered last time stands, whatever they hold. */
  let isOpening = true;

  const entries = {
    values,
    show(id: string, value: unknown, isRead = false) {
      const held = heldIn(id);
      // What is just being stored is not there yet.
      if (held.going !== undefined) return;
      const isKept = isDraft(held) || (isOpening && held.told);
      Object.assign(held, { row: value == null ? '' : String(value), isRead });
      if (isKept) return;
      held.isTyping = false;
      put(held, held.row!);
    },
    note(id: string, value: string) {
      values[id] = value;
      page().redraw();
    },
    type(id: string, value: string) {
      const held = heldIn(id);
      // Whoever types the same once more enters it once more.
      held.isTyping ||= value !== held.value;
      put(held, value);
      changed();
    },
    enter(id: string, text: string) {
      const held = heldIn(id);
      const inputs = formsOf(id).map(({ inputs }) => inputs![id]!);
      const value = inputs.find(({ clean }) => clean)?.clean?.(text) ?? text;
      // What changes nothing starts nothing: a chosen customer would empty what it fills for ever.
      if (value === held.value && !held.isTyping) return;
      held.isTyping = false;
      put(held, value);
      changed();
      for (const starts of new Set(inputs.map(({ starts }) => starts))) start(() => starts?.(page(), value));
      for (const opens of new Set(inputs.map(({ opens }) => opens))) told(() => opens?.(page(), value));
      for (const form of forms.values()) if (id in form.inputs! || isDue(form)) start(() => form.atOnce?.(page()));
    },
    start,
    isComing: (id: string) => [...underWay.values()].includes(id),
    started: () => (underWay.size ? ended() : undefined),
    save<T>(work: () => Promise<T>): Promise<T> {
      const saved = ended().then(work);
      saving = Promise.allSettled([saving, saved]);
      return saved;
    },
    isChanged: (id: string) => isChanged(heldIn(id)),
    isBegun,
    stored: (id: string) => heldIn(id).row ?? '',
    hasStoredPhoto(id: string) {
      const held = heldIn(id);
      return Boolean(held.isRead && held.value.startsWith('data:')) && !isDraft(held);
    },
    settle(ids: string[]) {
      for (const id of ids) {
        const value = values[id] ?? '';
        Object.assign(heldIn(id), { value, row: value, isTyping: false, left: undefined, isRead: false });
      }
      writeSoon();
    },
    store: (prepare: () => Storing | undefined) => inTurn(() => store(prepare)),
    turnTo(ids: string[], row: string) {
      const turned = ids.filter((id) => inHand.get(id) !== row);
      // Whether a save waits for what is left behind shows only now.
      if (turned.some((id) => inHand.has(id))) noteChanges();
      for (const id of turned) {
        inHand.set(id, row);
        const held = heldIn(id);
        // The page is about to show what the row holds.
        if (!isDraft(held)) Object.assign(held, { value: '', row: '', isTyping: false });
        values[id] = held.value;
      }
    },
    begunRows: (ids: string[]) => [
      ...new Set(
        [...all.values()].flatMap((held) => {
          const [id, row] = held.name.split(AT);
          return row !== undefined && ids.includes(id!) && isChanged(held) ? [row] : [];
        }),
      ),
    ],
    knows(form: Form, behind = false) {
      const ids = Object.keys(form.inputs ?? {});
      if (!ids.length) return;
      // What a button stores may be shown by inputs of the same names.
      const name = `${ids} ${form.write ? 'saved' : ''}`;
      seen.add(name);
      if (forms.get(name) !== form && !(behind && forms.has(name))) {
        forms.set(name, form);
        asking = undefined;
      }
      for (const id of ids) values[id] ??= '';
    },
  };

  return {
    entries,
    /** Whether the other answers ask for an input, as its forms know. */
    asks: (id: string) => formsOf(id).every(({ inputs }) => inputs![id]!.asked?.(values) !== false),
    async read() {
      for (const told of await readDrafts(owner)) {
        const value = String(told.valor ?? '');
        const held: Held = {
          name: told.campo ?? '',
          key: told.id_borrador!,
          value,
          isTyping: told.estado === 'typing',
          left: told.estado === 'left' ? value : undefined,
          awaited: told.por_guardar === 1,
          told,
        };
        all.set(held.name, held);
        put(held, value);
      }
    },
    /** The page is there again: what was being typed when it went counts as entered, and what is stored at once is stored. */
    goOn() {
      isOpening = false;
      for (const held of [...all.values()].filter(isInHand)) {
        held.row ??= '';
        if (isDraft(held) && stateOf(held) === 'typing') entries.enter(idIn(held), held.value);
      }
      for (const form of forms.values()) {
        if (Object.keys(form.inputs!).some(entries.isChanged)) start(() => form.atOnce?.(page()));
      }
    },
    /** Another page may have changed the rows. */
    forget() {
      for (const held of all.values()) held.isRead = false;
    },
    /** The page is about to read its rows: its forms are those that it then has. */
    renew() {
      seen = new Set();
    },
    drawn() {
      for (const name of [...forms.keys()]) if (!seen.has(name) && forms.delete(name)) asking = undefined;
    },
    write: () => inTurn(write),
    /** The document goes, as when it is loaded again. */
    note() {
      noteChanges();
      noteDrafts();
    },
    /** Once the last entry is kept, and all is done that was under way. */
    async atRest() {
      await ended();
      await saving;
      await inTurn(write);
    },
    /** Who gives up an arrival gives up what was entered for it. */
    leave() {
      if (report || address.includes('?')) return;
      for (const held of all.values()) if (!held.awaited) held.value = held.row = '';
      inTurn(write);
    },
  };
}
