import { transaction } from '../../platform/database';
import { reason, say } from './dialogs';
import { named, openDrafts } from './drafts';
import type { OpenPage } from './page';

/** How long a page that is left waits for what its last entry stores. */
const AT_MOST = 1000;

/** What a page knows of a form. */
type Form = Parameters<OpenPage['knows']>[0];

type Entries = Pick<
  OpenPage,
  'values' | 'show' | 'note' | 'type' | 'enter' | 'isChanged' | 'shows' | 'settle' | 'store' | 'knows'
>;

/**
 * What a page's inputs hold. However a value comes into one (typed, chosen, photographed, there again after a restart, set by
 * another input), it comes through `enter`: it is a draft from then on, and what its entry starts happens.
 */
export function openValues(report: number, name: string, page: () => OpenPage) {
  const values: Record<string, string> = {};
  /** What the tables hold, as far as the page has shown it. */
  const stored: Record<string, string> = {};
  /** The row in hand whose value an input holds. */
  const rows: Record<string, string> = {};
  /** The forms in view, by the ids of their inputs: one that is made anew takes the place of the last one. */
  const forms = new Map<string, Form>();
  const asking = new Map<string, Set<Form>>();
  let seen = new Set<string>();
  /** Those that may have drafts of an earlier visit to the page. */
  const returning = new Set<Form>();
  /** The inputs whose row holds what they hold. */
  const inRow = new Set<string>();
  /** What entries have started. */
  const running = new Set<Promise<unknown>>();

  const formsOf = (id: string) => [...(asking.get(id) ?? [])];
  const drafts = openDrafts(report, name, (id) => formsOf(id).some(({ write }) => write));
  const rowOf = (id: string) =>
    formsOf(id)
      .find(({ row }) => row)
      ?.row?.(page()) ?? '';
  const draftOf = (id: string) => drafts.get(named(rowOf(id), id));

  function put(ids: string, form?: Form) {
    const last = forms.get(ids);
    for (const id in (form ?? last)?.inputs) {
      const own = asking.get(id) ?? new Set();
      if (last) own.delete(last);
      if (form) own.add(form);
      asking.set(id, own);
    }
    if (form) forms.set(ids, form);
    else forms.delete(ids);
  }

  /** Another row may have come into hand: the inputs hold its drafts at once, for the worker types on. */
  function turn(form: Form) {
    if (!form.row) return;
    for (const id in form.inputs) {
      const row = rowOf(id);
      if (rows[id] === row) continue;
      rows[id] = row;
      delete stored[id];
      inRow.delete(id);
      values[id] = draftOf(id)?.value ?? '';
      returning.add(form);
    }
  }
  const follow = () => forms.forEach(turn);

  function hold(id: string, value: string, typing: boolean) {
    const name = named(rowOf(id), id);
    values[id] = value;
    const last = drafts.get(name);
    const overtakes = Boolean(last?.saving || last?.overtakes);
    const isStored = value === (stored[id] ?? '') && !overtakes;
    if (isStored && !typing) drafts.drop(name);
    else drafts.set(name, { value, typing, overtakes });
    page().redraw();
  }

  /** What an entry starts has no button that could tell of its failure. */
  function start(work: () => unknown) {
    const done = (async () => work())().catch((error) => say('error', reason(error), 'Error al guardar'));
    running.add(done);
    done.then(() => running.delete(done));
  }

  const entries: Entries = {
    values,
    show(id, value, isInRow = false) {
      stored[id] = value == null ? '' : String(value);
      if (isInRow) inRow.add(id);
      else inRow.delete(id);
      if (!draftOf(id)) values[id] = stored[id];
    },
    note(id, value) {
      values[id] = value;
      follow();
      page().redraw();
    },
    type: (id, value) => hold(id, value, true),
    enter(id, entered) {
      const inputs = formsOf(id).map(({ inputs }) => inputs![id]!);
      const value = inputs.find(({ clean }) => clean)?.clean?.(entered) ?? entered;
      // What changes nothing starts nothing: a chosen customer would empty what it fills for ever.
      if (value === (values[id] ?? '') && !draftOf(id)?.typing) return;
      hold(id, value, false);
      follow();
      for (const starts of new Set(inputs.map(({ starts }) => starts))) start(() => starts?.(page(), value));
      for (const { atOnce } of formsOf(id)) start(() => atOnce?.(page()));
    },
    isChanged(id) {
      const draft = draftOf(id);
      return draft !== undefined && !draft.saving;
    },
    shows: (id) => inRow.has(id) && Boolean(values[id]?.startsWith('data:')) && !draftOf(id),
    settle(ids) {
      for (const id of ids) {
        stored[id] = values[id] ?? '';
        drafts.drop(named(rowOf(id), id));
      }
    },
    async store(ids, work) {
      const taken = ids.flatMap((id) => {
        const name = named(rowOf(id), id);
        const draft = drafts.get(name);
        return draft ? [{ id, name, draft, row: rows[id] }] : [];
      });
      const names = taken.map(({ name }) => name);
      for (const { draft } of taken) draft.saving = true;
      try {
        await transaction(async (tx) => {
          await work(tx);
          await drafts.forget(tx, names);
        });
      } catch (error) {
        for (const { name, draft } of taken) {
          if (drafts.get(name) === draft) drafts.set(name, { ...draft, saving: false });
        }
        throw error;
      }
      for (const { id, name, draft, row } of taken) {
        // What was entered again meanwhile is still to be stored.
        if (drafts.get(name) === draft) drafts.drop(name);
        if (rows[id] !== row) continue;
        stored[id] = draft.value;
        inRow.add(id);
      }
    },
    knows(form, behind = false) {
      const ids = Object.keys(form.inputs ?? {}).join();
      const known = forms.get(ids);
      if (!ids) return;
      seen.add(ids);
      // Its button may have named it before the page knew which row is in hand.
      if (known === form) turn(form);
      if (known && (known === form || behind)) return;
      put(ids, form);
      turn(form);
      if (known) return;
      returning.add(form);
      for (const id in form.inputs) values[id] = draftOf(id)?.value ?? values[id] ?? '';
    },
  };

  return {
    entries,
    read: async () => void Object.assign(values, await drafts.read()),
    write: drafts.write,
    note: drafts.note,
    leave: drafts.leave,
    /** Another page may have changed the rows. */
    forget: () => inRow.clear(),
    /** The page is about to read its rows: its forms are those that it then has. */
    renew() {
      seen = new Set();
      follow();
    },
    /** The page is drawn: what was being typed when it went counts as entered, and what is stored at once is stored. */
    drawn() {
      for (const ids of [...forms.keys()]) if (!seen.has(ids)) put(ids);
      for (const form of returning) {
        returning.delete(form);
        const held = Object.keys(form.inputs ?? {}).filter((id) => draftOf(id));
        for (const id of held) if (draftOf(id)?.typing) entries.enter(id, values[id]!);
        if (held.length) start(() => form.atOnce?.(page()));
      }
    },
    /** Once the last entry is kept and all that it has started is done, or a little later. */
    atRest: () =>
      Promise.race([
        Promise.allSettled([...running, drafts.write()]),
        new Promise((resolve) => setTimeout(resolve, AT_MOST)),
      ]),
  };
}
