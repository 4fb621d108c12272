import { and, eq, inArray, like, ne, notLike, or } from 'drizzle-orm';
import { db, type Transaction } from '../../platform/database';
import { workerId } from '../data/report';
import { integer, key, photo, table, text } from '../data/table';

/*
 * What workers have entered and not saved yet. It belongs to what is in hand: to this report, or to what the page was opened for.
 * It is there again after going back, after a restart, and after the phone threw the application away; a save takes it out of here.
 */
export const borradores = table('borradores', {
  id_borrador: key(),
  id_cedula: integer(),
  id_usuario: integer(),
  /** The page's address. */
  pagina: text(),
  /** By which section of the tour the worker came there, and by which machine of a list. */
  camino: text(),
  equipo: integer(),
  /** The input's element id, and the row that it is about where the page has several. */
  campo: text(),
  valor: photo(),
  estado: text(),
  /** Whether a save waits for it. */
  por_guardar: integer(),
  dia: text(),
});

const ofWorker = () => eq(borradores.id_usuario, workerId());

/** What marks whatever holds such a thing. */
export const UNSAVED = 'Sin guardar';

/** Something that the worker has entered and not saved: on which page, and by which sections and machines they came there. */
export interface Unsaved {
  pagina: string;
  camino: string[];
}

const BETWEEN = ' › ';
/** The names by which a worker came to a page, as one text. */
export const asRoad = (names: string[]) => names.join(BETWEEN);

/** The last of them, which the worker looks for; a machine's name, which ends in ":", stands before it. */
export const endOf = (names: string[]): string => {
  const last = names.findLastIndex((name, index) => index < names.length - 1 && !name.endsWith(':'));
  return names.slice(last + 1).join(' ');
};

/** Between an input and the row that it is about, where a page has several. */
export const AT = '@';

/**
 * What was entered for a machine, for a row, or on a page: by its address, or by its name alone, whatever it was opened for; in all
 * inputs, or in some.
 */
interface Entered {
  equipo?: number;
  pagina?: string;
  fila?: string;
  campos?: string[];
}

const among = (report: number, { equipo, pagina, fila, campos }: Entered) =>
  and(
    eq(borradores.id_cedula, report),
    equipo === undefined ? undefined : eq(borradores.equipo, equipo),
    fila === undefined ? undefined : like(borradores.campo, `%${AT}${fila}`),
    campos && inArray(borradores.campo, campos),
    pagina === undefined ? undefined : or(eq(borradores.pagina, pagina), like(borradores.pagina, `${pagina}?%`)),
  );

/** Where a report has something unsaved: one of its machines, by its key, or all of it. */
export async function unsaved(report: number, machine = 0): Promise<Unsaved[]> {
  const { pagina, camino, por_guardar } = borradores;
  const rows = await db
    .selectDistinct({ pagina, camino })
    .from(borradores)
    .where(and(among(report, { equipo: machine || undefined }), eq(por_guardar, 1), ofWorker()));
  return rows.map(({ pagina, camino }) => ({ pagina: pagina ?? '', camino: camino ? camino.split(BETWEEN) : [] }));
}

export const hasUnsaved = async (report: number) => (await unsaved(report)).length > 0;

/** Forgets what was entered for something that is gone: all of a report, or some of it. */
export const forgetDrafts = (tx: Transaction, report: number, of: Entered = {}) =>
  tx.delete(borradores).where(among(report, of));

/** The same for something that outlives its report, and that other reports may have in hand as well. */
export const forgetEverywhere = (tx: Transaction, pagina: string) =>
  tx.delete(borradores).where(eq(borradores.pagina, pagina));

/** What was chosen there by a name that changes is chosen by the new one. */
export const renameDrafts = (tx: Transaction, report: number, of: Entered, name: string, valor: string) =>
  tx
    .update(borradores)
    .set({ valor })
    .where(and(among(report, of), eq(borradores.valor, name)));

/** Says whether a save waits for what was entered: not as long as no answer leads there. */
export const awaitDrafts = (tx: Transaction, report: number, of: Entered, awaited: boolean) =>
  tx
    .update(borradores)
    .set({ por_guardar: Number(awaited) })
    .where(and(among(report, of), ne(borradores.estado, 'left')));

/** A report that begins takes what was entered at its arrival along; an arrival that was opened for another visit keeps its own. */
export const forgetArrival = (tx: Transaction, address: string) =>
  tx
    .delete(borradores)
    .where(
      and(
        eq(borradores.id_cedula, 0),
        eq(borradores.por_guardar, 0),
        ofWorker(),
        or(eq(borradores.pagina, address), notLike(borradores.pagina, '%?%')),
      ),
    );

/** What was left unsaved outside of any report. An arrival that is not begun yet stays. */
export const forgetLoose = (tx: Transaction) =>
  tx.delete(borradores).where(and(eq(borradores.id_cedula, 0), eq(borradores.por_guardar, 1), ofWorker()));
