import type { Transaction } from '../../platform/database';
import type { InHand } from '../data/rows';
import { reason, say } from './dialogs';
import { AT } from './drafts';
import { type Draft, openDrafts } from './open-drafts';
import type { Form, OpenPage } from './page';

/** What a save leaves in an input's row, and in the input itself, where it goes on as a draft. */
export interface Left {
  row: string;
  input: string;
  state?: Draft['state'];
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

/**
 * What a page's inputs hold. However a value comes into one (typed, chosen, photographed, there again after a restart, set by
 * another input), it is a draft as long as its row holds something else; what its entry starts happens.
 */
export function openValues(hand: InHand, address: string, road: string, page: () => OpenPage) {
  const values: Record<string, string> = {};
  /** What the tables hold, as far as the page has shown it, and whether that is in the report's own row. */
  const rows = new Map<string, { value: string; inRow: boolean }>();
  /** The row in hand, of inputs that are about one of several. */
  const inHand = new Map<string, string>();
  const nameOf = (id: string) => (inHand.has(id) ? id + AT + inHand.get(id) : id);
  const idIn = (name: string) => name.split(AT)[0]!;

  const drafts = openDrafts(hand, address, road);

  /** The forms in view, by their inputs: one that is made anew takes the place of the last one. */
  const forms = new Map<string, Form>();
  let seen = new Set<string>();
  /** What entries have started. */
  const running = new Set<Promise<unknown>>();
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

  const stored = (id: string) => rows.get(id)?.value ?? '';
  const isChanged = (id: string) => {
    const draft = drafts.get(nameOf(id));
    return draft !== undefined && draft.state !== 'left' && draft !== drafts.going(nameOf(id));
  };
  const isEntered = (id: string) => isChanged(id) && Boolean(values[id]) && page().asks(id);
  const isBegun = ({ inputs = {} }: Form) => Object.keys(inputs).some(isEntered);
  const holdsWork = ({ inputs = {}, adds }: Form) =>
    !adds || Object.entries(inputs).some(([id, { names }]) => !names && isEntered(id));
  /** Whether a save waits for what an input holds. What no answer asks for any more only waits to be asked for again. */
  const isAwaited = (id: string) => formsOf(id).some((form) => form.write && holdsWork(form)) && page().asks(id);

  /** Whether another answer has taken something back that its row holds, or asks for it again. */
  const isDue = ({ inputs }: Form) => Object.keys(inputs!).some((id) => (page().asks(id) ? isChanged(id) : stored(id)));

  /** Makes a draft of what an input holds, unless its row holds the same. */
  function compare(id: string, state?: Draft['state']) {
    const name = nameOf(id);
    const value = values[id] ?? '';
    const last = drafts.get(name);
    // What is on its way into the row counts once it is there.
    if (value === stored(id) && state !== 'typing' && !drafts.going(name)) drafts.drop(name);
    else drafts.set(name, { value, state: state ?? last?.state ?? 'entered' });
  }

  /** Says of what the inputs hold whether a save waits for it. */
  function mark() {
    const ends = page().saves.some((save) => save.ends);
    for (const [name, { state }] of drafts.all()) {
      const id = idIn(name);
      if (nameOf(id) === name && formsOf(id).length) drafts.mark(name, !ends && state !== 'left' && isAwaited(id));
    }
  }
  function write() {
    mark();
    return drafts.write();
  }

  let writing = false;
  /** Whatever the same tap saves at once has gone by then. */
  function writeSoon() {
    if (writing) return;
    writing = true;
    setTimeout(() => {
      writing = false;
      inTurn(write);
    });
  }

  function hold(id: string, value: string, state: Draft['state']) {
    values[id] = value;
    compare(id, state);
    writeSoon();
    page().redraw();
  }

  /** What an entry starts has no button that could tell of its failure. */
  const told = (work: () => unknown) =>
    (async () => work())().catch((error) => say('error', reason(error), 'Error al guardar'));
  function start(work: () => unknown) {
    const done = told(work);
    running.add(done);
    // Whoever typed into an input that is being filled would be overtaken.
    page().element.ariaBusy = 'true';
    done.then(() => {
      running.delete(done);
      page().element.ariaBusy = String(running.size > 0);
    });
  }
  async function started() {
    while (running.size) await Promise.all(running);
  }

  async function store(prepare: () => Storing | undefined): Promise<boolean> {
    const storing = prepare();
    if (!storing) return false;
    const taken = Object.entries(storing.values).map(([id, value]) => ({
      id,
      name: nameOf(id),
      value,
      ...(storing.leaves?.[id] ?? { row: value, input: value }),
    }));
    const going = drafts.move(
      taken.map(({ name, row, input, state = 'entered' }) => [
        name,
        input === row ? undefined : { value: input, state },
      ]),
      storing.write,
    );
    page().redraw();
    await going.finally(writeSoon);
    for (const { id, name, row, input } of taken) {
      // The worker may have gone on to another row, or have entered something else.
      if (nameOf(id) !== name) continue;
      rows.set(id, { value: row, inRow: true });
      values[id] = drafts.get(name)?.value ?? input;
      if (drafts.get(name)) compare(id);
    }
    page().redraw();
    return true;
  }

  const entries = {
    values,
    show(id: string, value: unknown, inRow = false) {
      rows.set(id, { value: value == null ? '' : String(value), inRow });
      if (!drafts.get(nameOf(id))) values[id] = stored(id);
    },
    note(id: string, value: string) {
      values[id] = value;
      page().redraw();
    },
    type: (id: string, value: string) => hold(id, value, 'typing'),
    enter(id: string, entered: string) {
      const inputs = formsOf(id).map(({ inputs }) => inputs![id]!);
      const value = inputs.find(({ clean }) => clean)?.clean?.(entered) ?? entered;
      // What changes nothing starts nothing: a chosen customer would empty what it fills for ever.
      if (value === (values[id] ?? '') && drafts.get(nameOf(id))?.state !== 'typing') return;
      hold(id, value, 'entered');
      for (const starts of new Set(inputs.map(({ starts }) => starts))) start(() => starts?.(page(), value));
      for (const opens of new Set(inputs.map(({ opens }) => opens))) told(() => opens?.(page(), value));
      for (const form of forms.values()) if (id in form.inputs! || isDue(form)) start(() => form.atOnce?.(page()));
    },
    isChanged,
    isBegun,
    stored,
    hasStoredPhoto: (id: string) =>
      Boolean(rows.get(id)?.inRow && values[id]?.startsWith('data:')) && !drafts.get(nameOf(id)),
    settle(ids: string[]) {
      for (const id of ids) {
        rows.set(id, { value: values[id] ?? '', inRow: false });
        compare(id);
      }
      writeSoon();
    },
    store: (prepare: () => Storing | undefined) => inTurn(() => store(prepare)),
    started,
    turnTo(ids: string[], row: string) {
      const turned = ids.filter((id) => inHand.get(id) !== row);
      // What is left behind is marked now: a save that takes its time may hold up the next write.
      if (turned.some((id) => inHand.has(id))) mark();
      for (const id of turned) {
        inHand.set(id, row);
        rows.delete(id);
        values[id] = drafts.get(nameOf(id))?.value ?? '';
      }
    },
    begunRows: (ids: string[]) => [
      ...new Set(
        drafts.all().flatMap(([name, { state }]) => {
          const [id, row] = name.split(AT);
          return row !== undefined && state !== 'left' && ids.includes(id!) ? [row] : [];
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
      await drafts.read();
      for (const [name, { value }] of drafts.all()) if (!name.includes(AT)) values[name] = value;
    },
    /** The page is there again: what was being typed when it went counts as entered, and what is stored at once is stored. */
    goOn() {
      for (const [name, { state }] of drafts.all()) {
        const id = idIn(name);
        if (nameOf(id) !== name) continue;
        if (state === 'typing') entries.enter(id, values[id]!);
        else compare(id);
      }
      for (const form of forms.values()) {
        if (Object.keys(form.inputs!).some(isChanged)) start(() => form.atOnce?.(page()));
      }
    },
    /** Another page may have changed the rows. */
    forget() {
      for (const row of rows.values()) row.inRow = false;
    },
    /** The page is about to read its rows: its forms are those that it then has. */
    renew() {
      seen = new Set();
    },
    drawn() {
      for (const name of [...forms.keys()]) if (!seen.has(name) && forms.delete(name)) asking = undefined;
    },
    write: () => inTurn(write),
    note: drafts.note,
    /** Once the last entry is kept, and all that it has started is done. */
    async atRest() {
      await started();
      await inTurn(write);
    },
    /** Who gives up an arrival gives up what was entered for it. */
    leave() {
      if (hand.report || address.includes('?')) return;
      for (const [name, { unsaved }] of drafts.all()) if (!unsaved) drafts.drop(name);
      inTurn(write);
    },
  };
}
