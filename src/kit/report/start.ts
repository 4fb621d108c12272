import { and, desc, eq, isNotNull, isNull, or } from 'drizzle-orm';
import { html } from 'lit-html';
import { db, type Transaction, transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { written } from '../data/dates';
import { cedulas_general, isOpen, llegadas, type MasterRow, status, workerId, workerName } from '../data/report';
import { addRow, columnsOf, hasRows, placesOf, readLengths, readRow, removeRows, storeRow } from '../data/rows';
import { inWork, workOn } from '../data/working';
import { tapTime, ways } from '../page/button';
import { ask } from '../page/dialogs';
import { forgetArrival, forgetDrafts, hasUnsaved } from '../page/drafts';
import { type AnyBlock, type Block, type OpenPage, type Operation, type Page, page, viewing } from '../page/page';
import { addressInView, back, go, routeInView } from '../page/router';
import type { Visit } from '../programme/programme';
import { removeReport } from './removal';
import { type ReportType, typeNamed } from './type';

export { machine, workOn, workOnMachine } from '../data/working';

type Arrival = Pick<MasterRow, 'id_cliente' | 'nombre_cliente' | 'geolocalizacion_entrada'> &
  Partial<Pick<MasterRow, 'tipo_cedula' | 'nombre_usuario' | 'fecha_entrada' | 'horario_programado'>>;

/** Writes the rows with which a report begins. */
export type Begin = (tx: Transaction, id_cedula: number, known: Visit) => PromiseLike<unknown>;

/**
 * Starts a report: its master row, and in the same transaction what is known of the visit, the rows with which it begins, or both.
 * From here on the section pages work on this report.
 */
export async function startReport(arrival: Arrival, first: Visit | Begin = {}, second?: Begin) {
  const [known, begin] = typeof first === 'function' ? [undefined, first] : [first, second];
  await transaction(async (tx) => {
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
    if (known) await addRow(tx, llegadas, id_cedula, { visita: JSON.stringify(known) });
    await begin?.(tx, id_cedula, known ?? {});
    await forgetArrival(tx, addressInView());
    // A store that is full leaves no report behind that no page works on.
    workOn(id_cedula);
  });
}

/** What is known of the visit to which a report belongs. */
export const visitOf = async (report: number): Promise<Visit> =>
  JSON.parse((await readRow(llegadas, report, ['visita']))?.visita ?? '{}');

/** What a report holds of a type: its rows by table, and how long the values of the first one are. */
const outline = async (report: number, { tables }: Pick<ReportType, 'tables'>) =>
  JSON.stringify(
    await Promise.all(
      tables.map(async (table) => [await placesOf(table, report), await readLengths(table, report, columnsOf(table))]),
    ),
  );

const GOES = 'Esta visita ya tiene datos de otro tipo de cédula. Si cambias el tipo, se eliminan.';
/** What a closing writes into the master row. */
const unsigned = { calificacion: null, comentario_cliente: null, nombre_evalua: null };

/**
 * Gives a started report its type and the type's first rows; those that it has already stay. One that had another type loses
 * what it held of that, saved or not, after a question where the worker has entered something. What is written after this counts
 * as entered. Answers whether it has the type now.
 */
export async function giveType(report: number, type: ReportType, begin: Begin): Promise<boolean> {
  const [header] = type.tables;
  const master = await readRow(cedulas_general, report, ['tipo_cedula']);
  const isNew = master?.tipo_cedula !== type.type;
  const last = isNew ? typeNamed(master?.tipo_cedula) : undefined;
  if (last) {
    const begun = (await readRow(llegadas, report, ['comienzo']))?.comienzo;
    const holds = begun !== (await outline(report, last)) || (await hasUnsaved(report));
    if (holds && !(await ask(GOES, 'Aviso', 'Cambiar'))) return false;
  }
  const known = await visitOf(report);
  await transaction(async (tx) => {
    if (last) {
      for (const table of last.tables) await removeRows(tx, table, report);
      await forgetDrafts(tx, report);
      await storeRow(tx, cedulas_general, report, unsigned);
    }
    await storeRow(tx, cedulas_general, report, { tipo_cedula: type.type });
    if (!(await hasRows(header, report, {}, tx))) await begin(tx, report, known);
  });
  if (isNew) {
    const comienzo = await outline(report, type);
    await transaction((tx) => storeRow(tx, llegadas, report, { comienzo }));
  }
  return true;
}

/** Gives a started report its type and the type's first row, of what is known of the visit, and opens its tour. */
export const chooseType =
  (type: ReportType, firstRow: (known: Visit) => Record<string, unknown>): Operation =>
  async ({ report }) => {
    const begin: Begin = (tx, _, known) => addRow(tx, type.tables[0], report, firstRow(known));
    if (await giveType(report, type, begin)) await go(type.tour);
  };

/** Without a type the report would be in no list of open ones: the worker stays to choose one, or gives the arrival up. */
const leaveArrival: Operation = async ({ report }) => {
  const arrival = await readRow(cedulas_general, report, ['tipo_cedula']);
  if (arrival && !arrival.tipo_cedula) {
    const lost = 'Todavía no eliges qué vas a realizar. Si regresas, tendrás que registrar tu llegada otra vez.';
    if (!(await ask(lost, 'Aviso', 'Descartar'))) return;
    await removeReport(report, []);
  }
  return back();
};

/** Says whose visit it is: the menu may open by itself the next morning. */
const whose: Block<Partial<MasterRow> | undefined> = {
  load: ({ report }) => readRow(cedulas_general, report, ['nombre_cliente', 'fecha_entrada']),
  draw(_, { nombre_cliente, fecha_entrada } = {}) {
    const arrived = written(fecha_entrada ?? '');
    return html`<p class="whose">${nombre_cliente === fecha_entrada ? '' : nombre_cliente}<small>${arrived}</small></p>`;
  },
};

/** As long as an arrival may wait for its type: the home page looks for one before it can be tapped. */
const WAITING = 'menuTipos';

/** The page on which the worker says what kind of report the arrival begins. */
export const typeMenu = (title: string, ...choices: AnyBlock[]): Page => ({
  ...page(
    title,
    viewing(async ({ report }) => {
      store.write({ [WAITING]: 1 });
      await transaction((tx) => storeRow(tx, llegadas, report, { menu: routeInView() }));
    }),
    whose,
    ways(...choices),
  ),
  back: leaveArrival,
});

/** An arrival whose type was still to be chosen when the application was closed: the worker goes on there. */
export async function resumeArrival({ element }: OpenPage) {
  if (store.read(WAITING) === '0') return;
  element.inert = true;
  const { id_cedula, tipo_cedula } = cedulas_general;
  const [left] = await db
    .select({ id_cedula, menu: llegadas.menu })
    .from(cedulas_general)
    .innerJoin(llegadas, eq(llegadas.id_cedula, id_cedula))
    .where(and(isOpen(), or(isNull(tipo_cedula), eq(tipo_cedula, '')), isNotNull(llegadas.menu)))
    .orderBy(desc(id_cedula))
    .limit(1)
    .finally(() => {
      element.inert = false;
    });
  if (!left) return store.write({ [WAITING]: 0 });
  if (inWork()) return;
  workOn(left.id_cedula);
  await go(left.menu!);
}
