import { and, eq, lt, ne, or } from 'drizzle-orm';
import { db, type Transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { date } from '../data/dates';
import { hasRows, matching, readRows, removeRows } from '../data/rows';
import { integer, key, type NewRow, photo, table, text } from '../data/table';
import { machine } from '../data/working';
import { nameIn } from './address';
import { reason } from './dialogs';

/*
 * What workers have entered and not saved yet. It is there again after going back, after a restart, and after the phone threw
 * the application away; a save takes it out of here.
 */
export const borradores = table('borradores', {
  id_borrador: key(),
  id_cedula: integer(),
  id_usuario: integer(),
  /** The page's address, the machine and the row in hand, and the input's element id. */
  pagina: text(),
  equipo: integer(),
  fila: text(),
  campo: text(),
  valor: photo(),
  /** Whether the worker was still typing it. */
  a_medias: integer(),
  /** Whether a save waits for it. A search's text is only there again after a restart. */
  por_guardar: integer(),
  dia: text(),
});

export interface Draft {
  value: string;
  typing: boolean;
  /** It is on its way into its table. */
  saving?: boolean;
  /** It was entered while the last one was: what the table will hold is another value than this one. */
  overtakes?: boolean;
}

/** The names under which a page keeps a draft: the row in hand, and the input. */
type Name = string;
export const named = (fila: string, campo: string): Name => JSON.stringify([fila, campo]);

/** Where a document that goes notes what it has no time left to write. The next page that opens does that. */
const LEFT = 'borradores';
const left = (): NewRow<typeof borradores>[] => JSON.parse(store.read(LEFT) || '[]');

async function writeLeft() {
  const rows = left();
  if (!rows.length) return;
  await db.insert(borradores).values(rows);
  store.forget(LEFT);
}

/** What was photographed yesterday, and never begun, is no arrival of today. */
const forgetOldArrival = () =>
  db
    .delete(borradores)
    .where(and(eq(borradores.id_cedula, 0), eq(borradores.por_guardar, 0), ne(borradores.dia, date())));

/** What one page holds unsaved. Each change is written beside the page; what is saved at once is never written here. */
export function openDrafts(report: number, pagina: string, waitedFor: (campo: string) => boolean) {
  const held = new Map<Name, Draft>();
  /** What the database has of them, and what it must still be told. */
  const kept = new Set<Name>();
  const due = new Set<Name>();
  const written = new WeakSet<Draft>();
  let writing = false;
  const own = { pagina, equipo: machine(), id_usuario: Number(store.read('id_usuario')) };
  const placeOf = (name: Name) => {
    const [fila, campo] = JSON.parse(name) as [string, string];
    return { ...own, fila, campo };
  };
  const rowOf = (name: Name, { value, typing }: Draft) => {
    const place = placeOf(name);
    const por_guardar = Number(waitedFor(place.campo));
    return { ...place, id_cedula: report, valor: value, a_medias: Number(typing), por_guardar, dia: date() };
  };

  /**
   * One statement each, so that the last letter is there even when the page goes in the next moment: a newer row counts, and
   * the older ones go afterwards.
   */
  async function put(name: Name) {
    const draft = held.get(name);
    if (draft?.saving) return;
    const all = matching(borradores, report, placeOf(name));
    if (!draft) {
      if (kept.delete(name)) await db.delete(borradores).where(all);
      return;
    }
    const older = kept.has(name);
    kept.add(name);
    const [added] = await db.insert(borradores).values(rowOf(name, draft)).returning({ id: borradores.id_borrador });
    written.add(draft);
    if (older) await db.delete(borradores).where(and(all, lt(borradores.id_borrador, added!.id)));
  }

  /** A phone that is full keeps them as long as the page is open. */
  function write() {
    const names = [...due];
    due.clear();
    return Promise.all(names.map(put)).catch((error) => console.warn(reason(error)));
  }

  /** Whatever the same tap saves at once has gone by then. */
  function later(name: Name) {
    due.add(name);
    if (writing) return;
    writing = true;
    setTimeout(async () => {
      while (due.size) await write();
      writing = false;
    });
  }

  return {
    write,
    /** The document goes, as when it is loaded again: the database may not get to the last letters. */
    note() {
      const rows = [...held].flatMap(([name, draft]) => (written.has(draft) ? [] : [rowOf(name, draft)]));
      if (rows.length) store.note({ [LEFT]: JSON.stringify([...left(), ...rows]) });
    },
    /** Answers with what belongs to no row in hand: a search's text, too, for which no form asks. */
    async read() {
      await writeLeft().catch((error) => console.warn(reason(error)));
      if (!report) await forgetOldArrival();
      const loose: Record<string, string> = {};
      for (const row of await readRows(borradores, report, ['fila', 'campo', 'valor', 'a_medias'], own)) {
        const name = named(row.fila ?? '', row.campo ?? '');
        kept.add(name);
        const draft = { value: String(row.valor ?? ''), typing: row.a_medias === 1 };
        held.set(name, draft);
        written.add(draft);
        if (!row.fila) loose[row.campo ?? ''] = String(row.valor ?? '');
      }
      return loose;
    },
    get: (name: Name) => held.get(name),
    set(name: Name, draft: Draft) {
      held.set(name, draft);
      later(name);
    },
    drop(name: Name) {
      if (held.delete(name)) later(name);
    },
    /** Inside the transaction that stores them. */
    async forget(tx: Transaction, names: Name[]) {
      const gone = names.filter((name) => kept.delete(name)).map((name) => matching(borradores, report, placeOf(name)));
      if (gone.length) await tx.delete(borradores).where(or(...gone));
    },
    /** The page is left for good: what no save waits for goes with it. */
    leave() {
      for (const name of held.keys()) {
        if (!waitedFor(placeOf(name).campo)) {
          held.delete(name);
          later(name);
        }
      }
    },
  };
}

/** Whether a report holds something that the worker has not saved. */
export const hasDrafts = (report: number) => hasRows(borradores, report, { por_guardar: 1 });

/** The pages on which a report has something unsaved, by their routes; of one machine, or of all. */
export async function unsavedPages(report: number, equipo?: number): Promise<Set<string>> {
  const { id_cedula, por_guardar, valor, a_medias } = borradores;
  const ofMachine = equipo === undefined ? undefined : eq(borradores.equipo, equipo);
  const rows = await db
    .selectDistinct({ pagina: borradores.pagina })
    .from(borradores)
    .where(and(eq(id_cedula, report), eq(por_guardar, 1), or(ne(valor, ''), eq(a_medias, 0)), ofMachine));
  return new Set(rows.map(({ pagina }) => nameIn(pagina ?? '')));
}

/**
 * A report that is closed has no drafts, nor has a machine that was taken out of it; one that begins takes those of its arrival
 * along.
 */
export const forgetDrafts = (tx: Transaction, report: number, equipo?: number) =>
  removeRows(tx, borradores, report, equipo === undefined ? {} : { equipo });
export const forgetArrival = (tx: Transaction) => removeRows(tx, borradores, 0, { por_guardar: 0 });
/** What was left unsaved outside of any report. An arrival that is not begun yet stays. */
export const forgetLoose = (tx: Transaction) => removeRows(tx, borradores, 0, { por_guardar: 1 });
