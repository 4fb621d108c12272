import { cedulas_general } from '../../kit/data/report';
import { columnsOf, readLengths, readRow, removeRows, storeRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { nameIn } from '../../kit/page/address';
import { button } from '../../kit/page/button';
import { askToLose } from '../../kit/page/dialogs';
import { forgetDrafts, hasUnsaved, UNSAVED, unsaved } from '../../kit/page/drafts';
import { type AnyBlock, fitting, group, type Operation, type Page } from '../../kit/page/page';
import { replace, titleOf } from '../../kit/page/router';
import { type Transaction, transaction } from '../../platform/database';
import { given } from './checklist';
import * as all from './tables';

/*
 * What a visit is to, and by which form, is chosen once it has begun. A wrong choice can be made anew as long as no question holds
 * an answer.
 */

type Visit = Partial<typeof all.visita_maxorel.$inferSelect>;

async function keep(tx: Transaction, report: number, chosen: Visit, tipo_cedula?: string) {
  if (tipo_cedula) await storeRow(tx, cedulas_general, report, { tipo_cedula });
  await storeRow(tx, all.visita_maxorel, report, chosen);
}

/** Keeps what is chosen of a visit that has begun, and opens the page that follows. */
export const choose =
  (chosen: Visit, next: Page | string, tipo_cedula?: string): Operation =>
  async ({ report }) => {
    await transaction((tx) => keep(tx, report, chosen, tipo_cedula));
    await replace(next);
  };

const { arrival, visita_maxorel, checklist_maxorel, ...others } = all;

/** What the sections of a visit store in its row. */
const filledIn = columnsOf(visita_maxorel).filter((column) => column !== 'id_cedula' && !(column in arrival));

/** Columns in which a 0 says that nothing is ticked any more. */
const ticks = ['transformadores_rational', 'fusibles_rational', 'gas_20', 'gas_30', 'usbInfo', 'usbHa'];

/** Whether the report's row of a table holds an answer. */
async function holds<T extends Table>(table: T, report: number, columns = columnsOf(table)): Promise<boolean> {
  const lengths = await readLengths(table, report, columns);
  const stored = columns.filter((column) => column !== 'id_cedula' && lengths?.[column]);
  if (stored.some((column) => !ticks.includes(column))) return true;
  const ticked = stored.length ? await readRow(table, report, stored) : undefined;
  return stored.some((column) => ticked![column]);
}

/** What the page of a visit's general data is called, in every form. */
const GENERAL = 'Datos generales';

/** Whether a visit holds no more than its arrival and its general data. */
async function isUntouched(report: number): Promise<boolean> {
  const answered = await Promise.all([
    holds(visita_maxorel, report, filledIn),
    ...Object.values(others).map((table) => holds<Table>(table, report)),
  ]);
  if (answered.some(Boolean) || (await given(report)).length) return false;
  return (await unsaved(report)).every(({ pagina }) => titleOf(nameIn(pagina)) === GENERAL);
}

const LOST = `Lo que no guardaste en '${GENERAL}' se pierde.`;

/** The way back to the choice, with the visit as it was on arrival: answers that were taken back leave nothing. */
export function chooseAnew(arrived: Visit, menu: string, tipo_cedula?: string): AnyBlock {
  const nothing = Object.fromEntries(filledIn.map((column) => [column, null]));
  const begin: Operation = async ({ report }) => {
    // Each form has a page of its own for them.
    if ((await hasUnsaved(report)) && !(await askToLose(LOST, UNSAVED, 'Cambiar'))) return;
    await transaction(async (tx) => {
      await forgetDrafts(tx, report);
      for (const table of [checklist_maxorel, ...Object.values(others)]) await removeRows<Table>(tx, table, report);
      await keep(tx, report, { ...nothing, ...arrived, type_equipo: null }, tipo_cedula);
    });
    await replace(menu);
  };
  const again = button('Elegir otro equipo o formulario', begin, 'secondary');
  return fitting(async ({ report }) => ((await isUntouched(report)) ? again : group()));
}

/** The way back to what a preventive visit can be. */
export const maintenanceAnew = chooseAnew({ tipo_servicio: 'Preventivo' }, 'menuPreventivo');
