import { and, eq, inArray, ne, sql } from 'drizzle-orm';
import { type Database, db, type Transaction, transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { date } from '../data/dates';
import { workerId } from '../data/report';
import { type InHand, readRows } from '../data/rows';
import type { NewRow } from '../data/table';
import { reason } from './dialogs';
import { borradores } from './drafts';

export interface Draft {
  value: string;
  /** Entered; still being typed; or left from the row before for the next one, which is nothing begun. */
  state: 'entered' | 'typing' | 'left';
}

interface KeptDraft extends Draft {
  /** Its row's key, made here: one statement writes it, first and again. */
  key: number;
  /** Whether a save waits for it, as its row says. */
  unsaved?: boolean;
  /** What the row before had left there. Whoever enters that again has begun nothing. */
  left?: string;
}

const newKey = () => Math.floor(Math.random() * Number.MAX_SAFE_INTEGER);

type Row = NewRow<typeof borradores>;

/** One statement, so that the last letter is there even when the page goes in the next moment. */
const put = (to: Database, rows: Row[]) =>
  to
    .insert(borradores)
    .values(rows)
    .onConflictDoUpdate({
      target: borradores.id_borrador,
      set: { valor: sql`excluded.valor`, estado: sql`excluded.estado`, por_guardar: sql`excluded.por_guardar` },
    });
const remove = (from: Database, keys: number[]) => from.delete(borradores).where(inArray(borradores.id_borrador, keys));

/** Where a document that goes notes what it has no time left to write. The next page that opens does that. */
const LEFT = 'borradores';
const left = (): Row[] => JSON.parse(store.read(LEFT) || '[]');

/** An input has one draft. Another may have come into being while the last one was being saved. */
const removeOthers = ({ id_borrador, id_cedula, id_usuario, pagina, equipo, campo }: Row) =>
  db
    .delete(borradores)
    .where(
      and(
        ne(borradores.id_borrador, id_borrador!),
        eq(borradores.id_cedula, id_cedula!),
        eq(borradores.id_usuario, id_usuario!),
        eq(borradores.pagina, pagina!),
        eq(borradores.equipo, equipo!),
        eq(borradores.campo, campo!),
      ),
    );

async function writeLeft() {
  const all = left();
  if (!all.length) return;
  // Of one that has gone the key alone is noted.
  const rows = all.filter(({ campo }) => campo !== undefined);
  const gone = all.flatMap(({ id_borrador, campo }) => (campo === undefined ? [id_borrador!] : []));
  if (rows.length) await put(db, rows);
  if (gone.length) await remove(db, gone);
  for (const row of rows) await removeOthers(row);
  store.forget(LEFT);
}

/** What was photographed yesterday, and never begun, is no arrival of today. */
const forgetOldArrivals = () =>
  db
    .delete(borradores)
    .where(and(eq(borradores.id_cedula, 0), eq(borradores.por_guardar, 0), ne(borradores.dia, date())));

/** The drafts of one page, by the names of its inputs. The database hears of each change when `write` is called. */
export function openDrafts({ report, machine }: InHand, pagina: string, camino: string) {
  const held = new Map<string, KeptDraft>();
  /** What is on its way into its table. The worker may enter something else meanwhile. */
  const going = new Map<string, KeptDraft>();
  /** What it must still be told, by key: the name of a draft, or none of one that has gone. */
  const due = new Map<number, string>();
  /** What it is being told. */
  let told: typeof due = new Map();
  const own = { pagina, equipo: machine, id_usuario: workerId() };
  const rowOf = (campo: string, { key, value, state, unsaved = false }: KeptDraft): Row => ({
    ...own,
    id_borrador: key,
    id_cedula: report,
    camino,
    campo,
    valor: value,
    estado: state,
    por_guardar: Number(unsaved),
    dia: date(),
  });

  function set(name: string, draft: Draft) {
    const last = held.get(name);
    // The database has it already, unless it is on its way out of there.
    if (last?.value === draft.value && last.state === draft.state && !going.has(name)) return;
    const { key = newKey(), unsaved } = last ?? {};
    const left = last?.state === 'left' ? last.value : last?.left;
    const state = draft.state === 'entered' && draft.value === left ? 'left' : draft.state;
    held.set(name, { value: draft.value, state, key, unsaved, left });
    due.set(key, name);
  }
  function drop(name: string) {
    const draft = held.get(name);
    if (held.delete(name)) due.set(draft!.key, '');
  }

  return {
    all: (): [name: string, draft: Readonly<KeptDraft>][] => [...held],
    get: (name: string): Readonly<KeptDraft> | undefined => held.get(name),
    going: (name: string): Readonly<KeptDraft> | undefined => going.get(name),
    set,
    drop,
    /** Says whether a save waits for a draft. */
    mark(name: string, unsaved: boolean) {
      const draft = held.get(name)!;
      if (draft.unsaved !== unsaved) due.set(draft.key, name);
      draft.unsaved = unsaved;
    },
    async read() {
      await writeLeft().catch((error) => console.warn(reason(error)));
      if (!report) await forgetOldArrivals();
      const rows = await readRows(borradores, report, ['id_borrador', 'campo', 'valor', 'estado', 'por_guardar'], own);
      for (const { id_borrador: key, campo, valor, estado, por_guardar } of rows) {
        const state = (estado ?? 'entered') as Draft['state'];
        held.set(campo ?? '', { key, value: String(valor ?? ''), state, unsaved: por_guardar === 1 });
      }
    },
    /** A phone that is full keeps them as long as the page is open. */
    async write() {
      told = new Map(due);
      due.clear();
      const rows = [...told].flatMap(([, name]) => (name ? [rowOf(name, held.get(name)!)] : []));
      const gone = [...told].flatMap(([key, name]) => (name ? [] : [key]));
      try {
        if (rows.length) await put(db, rows);
        if (gone.length) await remove(db, gone);
      } catch (error) {
        console.warn(reason(error));
      }
      told.clear();
    },
    /**
     * The document goes, as when it is loaded again: the database may not get to what was entered last. What it has is there again,
     * unless it was just being saved: noted here, it would be saved twice.
     */
    note() {
      const open = new Map([...told, ...due]);
      const rows = [...held].filter(([, { key }]) => open.has(key)).map((draft) => rowOf(...draft));
      const gone = [...open].flatMap(([id_borrador, name]) => (name ? [] : [{ id_borrador }]));
      const all = [...rows, ...gone];
      if (all.length) store.note({ [LEFT]: JSON.stringify([...left(), ...all]) });
    },
    /**
     * Stores drafts in their tables, by name, each with what goes on beyond that. They are out of here with the same transaction;
     * one that was entered anew meanwhile stays.
     */
    async move(names: [name: string, goesOn?: Draft][], write: (tx: Transaction) => unknown) {
      const taken = names.flatMap(([name]) => (held.has(name) ? [[name, held.get(name)!] as const] : []));
      const next = names.flatMap(([name, goesOn]) =>
        goesOn ? [[name, { ...goesOn, key: newKey(), unsaved: false }] as const] : [],
      );
      for (const [name, draft] of taken) going.set(name, draft);
      try {
        await transaction(async (tx) => {
          await write(tx);
          const keys = taken.map(([, { key }]) => key);
          if (keys.length) await remove(tx, keys);
          const rows = next.map((draft) => rowOf(...draft));
          if (rows.length) await put(tx, rows);
        });
      } finally {
        going.clear();
      }
      for (const [name, draft] of taken) {
        due.delete(draft.key);
        if (held.get(name) === draft) held.delete(name);
        // Its row went with the last one.
        else if (held.has(name)) due.set(draft.key, name);
      }
      for (const [name, draft] of next) if (!held.has(name)) held.set(name, draft);
    },
  };
}
