import { and, eq, inArray, ne, sql } from 'drizzle-orm';
import { type Database, db, type Transaction, transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { date } from '../data/dates';
import { readRows } from '../data/rows';
import type { NewRow } from '../data/table';
import { reason, say } from './dialogs';
import { borradores } from './drafts';

/*
 * How drafts come into the database and out of it. What it could not take is due until it has: when the page was left meanwhile,
 * on a phone that was full, after a restart.
 */

export type DraftRow = NewRow<typeof borradores>;
/** Where a draft belongs: to a page, of one worker, in a report, of a machine. */
type Owner = Pick<DraftRow, 'id_cedula' | 'pagina' | 'equipo' | 'id_usuario'>;

/** What the database must still be told, by the drafts' keys: a row, or nothing of one that has gone. */
const due = new Map<number, DraftRow | undefined>();
/** The drafts that a save is just taking out of it, with what it takes. */
const going = new Map<number, Taken & { save: string }>();
/** A draft that a save takes, by its key: the worker may enter something else meanwhile. */
interface Taken {
  key: number;
  value: string;
}

/** The key under which the database holds the last save that it has finished: a document that goes meanwhile hears nothing of it. */
const FINISHED = 0;
async function lastSaved(): Promise<string | null | undefined> {
  const [last] = await db
    .select({ valor: borradores.valor })
    .from(borradores)
    .where(eq(borradores.id_borrador, FINISHED));
  return last?.valor;
}

/** What a document notes when it goes: a row, or the key alone of one that has gone, and the save that was just taking it. */
type Noted = DraftRow & { save?: string };

/** Where the last document has noted what it had no time left to tell. */
const LEFT = 'borradores';
let left: Noted[] | undefined;
async function recall() {
  const noted: Noted[] = JSON.parse(store.read(LEFT) || '[]');
  const saved = noted.length ? await lastSaved() : undefined;
  for (const { save, ...row } of noted)
    if (!save || save !== saved) due.set(row.id_borrador!, row.campo === undefined ? undefined : row);
  left = noted;
}

/** One statement, so that the last letter is there even when the page goes in the next moment. */
const put = (to: Database, rows: DraftRow[]) =>
  to
    .insert(borradores)
    .values(rows)
    .onConflictDoUpdate({
      target: borradores.id_borrador,
      set: { valor: sql`excluded.valor`, estado: sql`excluded.estado`, por_guardar: sql`excluded.por_guardar` },
    });
const remove = (from: Database, keys: number[]) => from.delete(borradores).where(inArray(borradores.id_borrador, keys));

export const tell = (key: number, row?: DraftRow) => due.set(key, row);

const FULL = 'Lo que capturas sigue en la pantalla, pero todavía no está en el teléfono.';
let isTold = false;

/** Tells the database what is due. The worker learns once that it takes nothing. */
export async function writeDrafts() {
  const told = [...due].filter(([key]) => !going.has(key));
  const rows = told.flatMap(([, row]) => row ?? []);
  const gone = told.flatMap(([key, row]) => (row ? [] : [key]));
  try {
    if (gone.length) await remove(db, gone);
    if (rows.length) await put(db, rows);
    for (const [key, row] of told) if (due.get(key) === row) due.delete(key);
    if (left?.length) {
      store.forget(LEFT);
      left = [];
    }
    isTold = false;
  } catch (error) {
    if (!isTold) say('error', `${reason(error)} ${FULL}`);
    isTold = true;
  }
}

/** Stores something, and takes its drafts out in the same transaction; some of them go on as others. */
export async function moveDrafts(taken: Taken[], next: DraftRow[], write: (tx: Transaction) => unknown) {
  const save = String(Math.random());
  const keys = taken.map(({ key }) => key);
  for (const one of taken) going.set(one.key, { ...one, save });
  try {
    await transaction(async (tx) => {
      await write(tx);
      await remove(tx, keys);
      await put(tx, [...next, { id_borrador: FINISHED, valor: save }]);
    });
    for (const key of keys) due.delete(key);
  } finally {
    for (const key of keys) going.delete(key);
  }
}

/** Notes what is due when the document goes: the database may not get to it. */
export function noteDrafts() {
  const rows = [...due].map(([id_borrador, row]): Noted => {
    const taken = going.get(id_borrador);
    return { id_borrador, ...row, save: row?.valor === taken?.value ? taken?.save : undefined };
  });
  if (rows.length) store.note({ [LEFT]: JSON.stringify(rows) });
}

/** What was photographed yesterday, and never begun, is no arrival of today. */
const forgetOldArrivals = () =>
  db
    .delete(borradores)
    .where(and(eq(borradores.id_cedula, 0), eq(borradores.por_guardar, 0), ne(borradores.dia, date())));

export async function readDrafts(owner: Owner): Promise<DraftRow[]> {
  if (!left) await recall();
  await writeDrafts();
  if (!owner.id_cedula) await forgetOldArrivals();
  const { id_cedula, ...own } = owner;
  const columns = ['id_borrador', 'campo', 'valor', 'estado', 'por_guardar'] as const;
  const rows: DraftRow[] = await readRows(borradores, id_cedula ?? 0, columns, own);
  const isOwn = (row: DraftRow) => Object.entries(owner).every(([name, value]) => row[name as keyof Owner] === value);
  const waiting = [...due.values()].flatMap((row) => (row && isOwn(row) ? row : []));
  return [...rows.filter(({ id_borrador }) => !due.has(id_borrador!)), ...waiting];
}
