import { eq } from 'drizzle-orm';
import { type Database, transaction } from '../platform/database';
import { store } from '../platform/store';
import { ways } from './button';
import { dateTime } from './dates';
import { ask } from './dialogs';
import { type AnyBlock, type Operation, type Page, page } from './page';
import { removeReport } from './removal';
import { cedulas_general, type MasterRow, type ReportType, status, workerName } from './report';
import { back, go } from './router';
import { addRow, hasRows, readRow } from './rows';

type Arrival = Pick<MasterRow, 'id_cliente' | 'nombre_cliente' | 'geolocalizacion_entrada'> &
  Partial<Pick<MasterRow, 'tipo_cedula' | 'nombre_usuario' | 'fecha_entrada' | 'horario_programado'>>;

/** Writes the rows with which a report begins. */
export type Begin = (tx: Database, id_cedula: number) => PromiseLike<unknown>;

/**
 * Starts a report: its master row, and in the same transaction whatever rows it begins with. From here on the section
 * pages work on this report.
 */
export async function startReport(arrival: Arrival, begin?: Begin) {
  await transaction(async (tx) => {
    const now = dateTime();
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
    // A store that is full leaves no report behind that no page works on.
    workOn(inserted!.id_cedula);
  });
}

/** The section pages open this report from now on, as a whole. */
export const workOn = (report: number) => store.write({ IdCedula: report, Opcion: 1, insertId: 0 });

/**
 * A report on several machines has answers, photos and lines of each. This is the one that the pages work on, by the key of
 * its row, or 0 for the report as a whole.
 */
export const machine = (): number => Number(store.read('insertId'));
export const workOnMachine = (key: number) => store.write({ insertId: key });

/** Gives a started report its type and the type's first rows; those that it has already stay. */
export const giveType = (report: number, { type, tables: [header] }: ReportType, begin: Begin) =>
  transaction(async (tx) => {
    await tx.update(cedulas_general).set({ tipo_cedula: type }).where(eq(cedulas_general.id_cedula, report));
    if (!(await hasRows(header, report, {}, tx))) await begin(tx, report);
  });

/** Gives a started report its type and the type's first row, and opens its tour. */
export const chooseType =
  (type: ReportType, firstRow: () => Record<string, unknown>): Operation =>
  async ({ report }) => {
    await giveType(report, type, (tx) => addRow(tx, type.tables[0], report, firstRow()));
    await go(type.tour);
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

/** The page on which the worker says what kind of report the arrival begins. */
export const typeMenu = (title: string, ...choices: AnyBlock[]): Page => ({
  ...page(title, ways(...choices)),
  back: leaveArrival,
});
