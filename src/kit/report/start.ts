import { and, desc, eq, isNotNull, isNull } from 'drizzle-orm';
import { html } from 'lit-html';
import { db, type Transaction, transaction } from '../../platform/database';
import { momentOf, written } from '../data/dates';
import { cedulas_general, isOpen, llegadas, type MasterRow, status, workerId, workerName } from '../data/report';
import {
  addRow,
  changeRow,
  columnsOf,
  hasRows,
  placesOf,
  readLengths,
  readRow,
  removeRows,
  storeRow,
} from '../data/rows';
import { isPhoto, type Table } from '../data/table';
import { placeAfter, placeOnArrival } from '../inputs/place';
import { tapTime, ways } from '../page/button';
import { askToLose } from '../page/dialogs';
import { forgetArrival, forgetDrafts, hasUnsaved } from '../page/drafts';
import { type AnyBlock, type Block, type Operation, type Page, page } from '../page/page';
import { addressInView, back, go, goOn, inView, replace, routeOf } from '../page/router';
import type { Visit } from '../programme/programme';
import { removeReport } from './removal';
import { type ReportType, typeNamed } from './type';

type Arrival = Pick<MasterRow, 'id_cliente' | 'nombre_cliente' | 'geolocalizacion_entrada'> &
  Partial<Pick<MasterRow, 'tipo_cedula' | 'nombre_usuario' | 'fecha_entrada' | 'horario_programado'>>;

/** Writes the rows with which a report begins. */
export type Begin = (tx: Transaction, id_cedula: number, known: Visit) => PromiseLike<unknown>;

/** The worker was quicker than the phone, which still looks for its place. */
async function noteLater(report: number, found: Promise<string | undefined>) {
  const geolocalizacion_entrada = await found;
  if (geolocalizacion_entrada) await changeRow(db, cedulas_general, report, { geolocalizacion_entrada });
}

/**
 * Looks once more for the place of the last report that has none: the phone may have ended the application before it found that,
 * as when the camera opened.
 */
export async function placeArrival() {
  const { id_cedula, fecha_entrada, geolocalizacion_entrada } = cedulas_general;
  const [last] = await db
    .select({ id_cedula, fecha_entrada })
    .from(cedulas_general)
    .where(and(isOpen(), eq(geolocalizacion_entrada, '')))
    .orderBy(desc(id_cedula))
    .limit(1);
  if (last) await noteLater(last.id_cedula, placeAfter(momentOf(last.fecha_entrada ?? '')));
}

/**
 * Starts a report: its master row, and in the same transaction what is known of the visit, the rows with which it begins, or both,
 * and the page on which the worker goes on, so that they find that after a restart.
 */
export const beginReport = (
  arrival: Arrival,
  first: Visit | Begin = {},
  second?: Begin,
  opens?: Page,
): Promise<number> =>
  transaction(async (tx) => {
    const [known, begin] = typeof first === 'function' ? [undefined, first] : [first, second];
    const now = tapTime();
    const [inserted] = await tx
      .insert(cedulas_general)
      .values({
        id_usuario: workerId(),
        nombre_usuario: workerName(),
        fecha_entrada: now,
        horario_programado: now,
        estatus: status.open,
        ...arrival,
      })
      .returning({ id_cedula: cedulas_general.id_cedula });
    const { id_cedula } = inserted!;
    const { id_cliente, nombre_cliente } = arrival;
    await addRow(tx, llegadas, id_cedula, {
      visita: JSON.stringify(known ?? {}),
      cliente: JSON.stringify({ id_cliente, nombre_cliente }),
      menu: opens && routeOf(opens),
    });
    await begin?.(tx, id_cedula, known ?? {});
    await forgetArrival(tx, addressInView());
    if (arrival.geolocalizacion_entrada === '') noteLater(id_cedula, placeOnArrival(inView())).catch(console.warn);
    return id_cedula;
  });

/** The same, and opens the page that works on the report in place of the arrival: its tour, or the menu of its kinds. */
export async function startReport(opens: Page, arrival: Arrival, first?: Visit | Begin, second?: Begin) {
  const report = await beginReport(arrival, first, second, opens);
  await replace(opens, {}, { report });
  await wasOpened(report, arrival.tipo_cedula);
}

/** Once its tour was there, a report is found in the list of open ones. */
const wasOpened = async (report: number, type?: string | null) =>
  type && changeRow(db, llegadas, report, { menu: null });

/** What is known of the visit to which a report belongs. */
export const visitOf = async (report: number): Promise<Visit> =>
  JSON.parse((await readRow(llegadas, report, ['visita']))?.visita ?? '{}');

/** What a report holds of a type: its rows by table, and what the first one says; of photos, how long they are. */
const outline = async (report: number, { tables }: Pick<ReportType, 'tables'>) =>
  JSON.stringify(
    await Promise.all(tables.map(async (table) => [await placesOf(table, report), await gist(table, report)])),
  );

async function gist(table: Table, report: number) {
  const columns = columnsOf(table);
  const photos = columns.filter((column) => isPhoto(table, column));
  const texts = columns.filter((column) => !photos.includes(column));
  return [await readRow(table, report, texts), photos.length && (await readLengths(table, report, photos))];
}

/** Whether a report holds no more than its type began it with. */
const isAsBegun = async (report: number, type: ReportType) =>
  (await readRow(llegadas, report, ['comienzo']))?.comienzo === (await outline(report, type));
async function noteBeginning(report: number, type: ReportType) {
  const comienzo = await outline(report, type);
  await transaction((tx) => storeRow(tx, llegadas, report, { comienzo }));
}

/** Writes what a report would have begun with, had it been known or needed then: the worker has entered nothing by that. */
export async function beginLater(report: number, write: (tx: Transaction, type: ReportType) => Promise<unknown>) {
  const master = await readRow(cedulas_general, report, ['tipo_cedula']);
  const type = typeNamed(master?.tipo_cedula)!;
  const asBegun = await isAsBegun(report, type);
  await transaction((tx) => write(tx, type));
  if (asBegun) await noteBeginning(report, type);
}

const GOES = 'Esta visita ya tiene datos de otro tipo de cédula. Si cambias el tipo, se eliminan';
/** Where both kinds have some in common, that stays, as far as it was saved. */
const NOT_SHARED = 'los que el nuevo no comparte y los que no has guardado';
/** What a closing writes into the master row. */
const unrated = { calificacion: null, comentario_cliente: null, nombre_evalua: null };

interface Choosing {
  /** Writes what each choice says, also of the same type again. */
  always?: Begin;
  /** Stay where the last type had them for the same, and with them the name under which the report is known. */
  shared?: Table[];
  /** What a closing writes into the header that stays, emptied: whoever has signed the one has not signed the other. */
  unsigned?: Record<string, null>;
}

/**
 * Gives a started report its type and the type's first rows; those that it has already stay. One that had another type loses
 * what it held of that, saved or not, after a question where the worker has entered something. What is written after this counts
 * as entered. Answers whether it has the type now.
 */
export async function giveType(
  report: number,
  type: ReportType,
  begin: Begin,
  { always, shared = [], unsigned }: Choosing = {},
): Promise<boolean> {
  const [header] = type.tables;
  const master = await readRow(cedulas_general, report, ['tipo_cedula']);
  const held = typeNamed(master?.tipo_cedula);
  const last = held?.type === type.type ? undefined : held;
  const stay = type.tables.filter((table) => shared.includes(table) && last?.tables.includes(table));
  const arrived = await readRow(llegadas, report, ['cliente']);
  const holds = held && (!(await isAsBegun(report, held)) || (await hasUnsaved(report)));
  const goes = stay.length ? `${GOES} ${NOT_SHARED}.` : `${GOES}.`;
  if (last && holds && !(await askToLose(goes, 'Aviso', 'Cambiar'))) return false;
  const known = await visitOf(report);
  await transaction(async (tx) => {
    if (last) {
      for (const table of last.tables) if (!stay.includes(table)) await removeRows(tx, table, report);
      await forgetDrafts(tx, report);
      const customer = stay.length ? {} : JSON.parse(arrived?.cliente ?? '{}');
      await storeRow(tx, cedulas_general, report, { ...unrated, ...customer });
      if (unsigned && stay.includes(header)) await storeRow(tx, header, report, unsigned);
    }
    await storeRow(tx, cedulas_general, report, { tipo_cedula: type.type });
    if (!(await hasRows(header, report, {}, tx))) await begin(tx, report, known);
    await always?.(tx, report, known);
  });
  if (!holds || (last && !stay.length)) await noteBeginning(report, type);
  return true;
}

/** Gives a started report its type and the type's first row, of what is known of the visit, and opens its tour. */
export const chooseType =
  (type: ReportType, firstRow: (known: Visit) => Record<string, unknown>, choosing?: Choosing): Operation =>
  async ({ report }) => {
    const begin: Begin = (tx, _, known) => addRow(tx, type.tables[0], report, firstRow(known));
    if (await giveType(report, type, begin, choosing)) await go(type.tour, {}, { report });
  };

/** Without a type the report would be in no list of open ones: the worker stays to choose one, or gives the arrival up. */
const leaveArrival: Operation = async ({ report }) => {
  const arrival = await readRow(cedulas_general, report, ['tipo_cedula']);
  if (arrival && !arrival.tipo_cedula) {
    const lost = 'Todavía no eliges qué vas a realizar. Si regresas, tendrás que registrar tu llegada otra vez.';
    if (!(await askToLose(lost, 'Aviso', 'Descartar'))) return;
    await removeReport(report, []);
  }
  return back();
};

/** Says whose visit it is: another one may be open, or the application have started anew the next morning. */
export const whose: Block<Partial<MasterRow> | undefined> = {
  load: ({ report }) => readRow(cedulas_general, report, ['nombre_cliente', 'fecha_entrada']),
  draw(_, { nombre_cliente, fecha_entrada } = {}) {
    const arrived = written(fecha_entrada ?? '');
    return html`<p class="whose">${nombre_cliente === fecha_entrada ? '' : nombre_cliente}<small>${arrived}</small></p>`;
  },
};

/** The page on which the worker says what kind of report the arrival begins. */
export const typeMenu = (title: string, ...choices: AnyBlock[]): Page => ({
  ...page(title, whose, ways(...choices)),
  back: leaveArrival,
});

/** How long the worker waits for the database's word on that, in ms. */
const SHORTLY = 1000;

/**
 * An arrival whose type was still to be chosen when the application was closed: the worker goes on there, also from the page on
 * which they arrived, where the phone ended the application before the next one came.
 */
export async function resumeArrival() {
  const { element, report } = inView();
  if (report) return;
  const { id_cedula, tipo_cedula } = cedulas_general;
  const allowTaps = () => {
    element.inert = false;
  };
  element.inert = true;
  setTimeout(allowTaps, SHORTLY);
  const [left] = await db
    .select({ id_cedula, tipo_cedula, menu: llegadas.menu })
    .from(cedulas_general)
    .innerJoin(llegadas, eq(llegadas.id_cedula, id_cedula))
    .where(and(isOpen(), isNull(llegadas.comienzo), isNotNull(llegadas.menu)))
    .orderBy(desc(id_cedula))
    .limit(1)
    // Why the database does not open is said elsewhere.
    .catch(() => [])
    .finally(allowTaps);
  if (!left || !element.isConnected) return;
  await goOn(true, left);
  await wasOpened(left.id_cedula, left.tipo_cedula);
}
