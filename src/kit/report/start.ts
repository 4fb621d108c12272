import { and, desc, eq, isNull, or } from 'drizzle-orm';
import { db, type Transaction, transaction } from '../../platform/database';
import { store } from '../../platform/store';
import {
  cedulas_general,
  type MasterRow,
  openReports,
  type ReportType,
  status,
  typeNamed,
  workerName,
} from '../data/report';
import { addRow, columnsOf, hasRows, placesOf, readLengths, readRow, removeRows } from '../data/rows';
import { inWork, workOn } from '../data/working';
import { tapTime, ways } from '../page/button';
import { ask } from '../page/dialogs';
import { forgetArrival } from '../page/drafts';
import { type AnyBlock, type Operation, type Page, page, viewing } from '../page/page';
import { back, go, routeInView } from '../page/router';
import { removeReport } from './removal';

export { machine, workOn, workOnMachine } from '../data/working';

type Arrival = Pick<MasterRow, 'id_cliente' | 'nombre_cliente' | 'geolocalizacion_entrada'> &
  Partial<Pick<MasterRow, 'tipo_cedula' | 'nombre_usuario' | 'fecha_entrada' | 'horario_programado'>>;

/** Writes the rows with which a report begins. */
export type Begin = (tx: Transaction, id_cedula: number) => PromiseLike<unknown>;

/**
 * Starts a report: its master row, and in the same transaction whatever rows it begins with. From here on the section
 * pages work on this report.
 */
export async function startReport(arrival: Arrival, begin?: Begin) {
  await transaction(async (tx) => {
    const now = tapTime();
    const [inserted] = await tx
      .insert(cedulas_general)
      .values({
        id_usuario: Number(store.read('id_usuario')),
        nombre_usuario: workerName(),
        fecha_entrada: now,
        horario_programado: now,
        estatus: status.open,
        ...arrival,
      })
      .returning({ id_cedula: cedulas_general.id_cedula });
    await begin?.(tx, inserted!.id_cedula);
    await forgetArrival(tx);
    // A store that is full leaves no report behind that no page works on.
    workOn(inserted!.id_cedula);
  });
}

/** What a report holds of a type: its rows by table, and how long the values of the first one are. */
const outline = async (report: number, { tables }: Pick<ReportType, 'tables'>) =>
  JSON.stringify(
    await Promise.all(
      tables.map(async (table) => [await placesOf(table, report), await readLengths(table, report, columnsOf(table))]),
    ),
  );

const BEGUN = 'comienzo';
const GOES = 'Esta visita ya tiene datos de otro tipo de cédula. Si cambias el tipo, se eliminan.';

/**
 * Gives a started report its type and the type's first rows; those that it has already stay. One that had another type loses
 * what it held of that, after a question where the worker has entered something. Answers whether it has the type now.
 */
export async function giveType(report: number, type: ReportType, begin: Begin): Promise<boolean> {
  const [header] = type.tables;
  const master = await readRow(cedulas_general, report, ['tipo_cedula']);
  const last = master?.tipo_cedula === type.type ? undefined : typeNamed(master?.tipo_cedula);
  if (last) {
    const begun = store.read(BEGUN) === `${report} ${await outline(report, last)}`;
    if (!begun && !(await ask(GOES, 'Aviso', 'Cambiar'))) return false;
  }
  await transaction(async (tx) => {
    for (const table of last?.tables ?? []) await removeRows(tx, table, report);
    await tx.update(cedulas_general).set({ tipo_cedula: type.type }).where(eq(cedulas_general.id_cedula, report));
    if (!(await hasRows(header, report, {}, tx))) await begin(tx, report);
  });
  if (master?.tipo_cedula !== type.type) store.write({ [BEGUN]: `${report} ${await outline(report, type)}` });
  return true;
}

/** Gives a started report its type and the type's first row, and opens its tour. */
export const chooseType =
  (type: ReportType, firstRow: () => Record<string, unknown>): Operation =>
  async ({ report }) => {
    if (await giveType(report, type, (tx) => addRow(tx, type.tables[0], report, firstRow()))) await go(type.tour);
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

const MENU = 'menuTipos';

/** The page on which the worker says what kind of report the arrival begins. */
export const typeMenu = (title: string, ...choices: AnyBlock[]): Page => ({
  ...page(
    title,
    viewing(() => store.write({ [MENU]: routeInView() })),
    ways(...choices),
  ),
  back: leaveArrival,
});

/** An arrival whose type was still to be chosen when the application was closed: the worker goes on there. */
export async function resumeArrival() {
  const [left] = await db
    .select({ id_cedula: cedulas_general.id_cedula })
    .from(cedulas_general)
    .where(and(openReports(), or(isNull(cedulas_general.tipo_cedula), eq(cedulas_general.tipo_cedula, ''))))
    .orderBy(desc(cedulas_general.id_cedula))
    .limit(1);
  if (!left || !store.read(MENU) || inWork()) return;
  workOn(left.id_cedula);
  await go(store.read(MENU));
}
