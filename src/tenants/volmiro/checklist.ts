import { readRows, storeRow } from '../../kit/data/rows';
import { getJSON } from '../../platform/catalogues';
import type { Transaction } from '../../platform/database';
import { type AnswersTable, volmiroDemo_servicioMantenimiento_agregarEquipo as equipment } from './tables';

/*
 * A downloaded checklist says what is asked of a machine and holds the answers too: each machine of a report has a copy of its
 * own from its first answer on.
 */

export interface Texts {
  titulo: string;
  textareaList?: { titulo: string; valueTextarea?: string }[];
}
export interface Check {
  titulo: string;
  checked?: boolean;
}
export interface Option {
  labelRadio?: string;
  checked?: boolean;
}
/** What is asked once of a machine. */
export interface Item extends Texts {
  radioList?: Option[];
  checkList?: Check[];
  dataTablecard?: { tbody_tr_td: { row: { titulo: string; label_value?: string }[] }[] };
}
/** A part of a machine, with what can be done to it. */
export interface Component extends Check {
  checkList?: Check[];
}
export interface Group extends Texts {
  checkList?: Component[];
}
export interface Checklist {
  checkListUnicos: Item[];
  checkListGeneral: Group[];
}

export interface Machine extends Checklist {
  id_dato: number;
  nombre_equipo: string | null;
  codigo_equipo: string | null;
  /** Whether its answers are stored. */
  answered: boolean;
}

/** The report's machines with their answers, and the checklist as it begins. */
export async function readChecklists(list: string, table: AnswersTable, report: number) {
  const blank = await getJSON<Checklist>(list).catch((): Checklist => ({ checkListUnicos: [], checkListGeneral: [] }));
  const answers = await readRows(table, report, [
    'id_dato_agregarEquipo',
    'jsonCheckListUnicos',
    'jsonCheckListGeneral',
  ]);
  const machines = (await readRows(equipment, report, ['id_dato', 'nombre_equipo', 'codigo_equipo'])).map(
    (machine): Machine => {
      const stored = answers.find(({ id_dato_agregarEquipo }) => id_dato_agregarEquipo === machine.id_dato);
      if (!stored) return { ...machine, ...structuredClone(blank), answered: false };
      const { jsonCheckListUnicos, jsonCheckListGeneral } = stored;
      return {
        ...machine,
        answered: true,
        checkListUnicos: JSON.parse(jsonCheckListUnicos!),
        checkListGeneral: JSON.parse(jsonCheckListGeneral!),
      };
    },
  );
  return { blank, machines };
}

export const storeChecklist = (
  tx: Transaction,
  table: AnswersTable,
  report: number,
  { id_dato, codigo_equipo, checkListUnicos, checkListGeneral }: Machine,
  more: object = {},
) =>
  storeRow(
    tx,
    table,
    report,
    {
      codigo_equipo,
      jsonCheckListUnicos: JSON.stringify(checkListUnicos),
      jsonCheckListGeneral: JSON.stringify(checkListGeneral),
      ...more,
    },
    { id_dato_agregarEquipo: id_dato },
  );

const isPreventive = ({ labelRadio }: Option) => labelRadio?.toLowerCase() === 'preventivo';

/**
 * Chooses one of several options: the general answers begin anew. A preventive maintenance is done to every component, any other
 * to those that the technician names.
 */
export function chooseOption(machine: Machine, options: Option[], chosen: number, blank: Checklist) {
  for (const [index, option] of options.entries()) option.checked = index === chosen;
  if (blank.checkListGeneral.length) machine.checkListGeneral = structuredClone(blank.checkListGeneral);
  if (!isPreventive(options[chosen]!)) return;
  for (const component of machine.checkListGeneral.flatMap(({ checkList = [] }) => checkList)) {
    for (const check of [component, ...(component.checkList ?? [])]) check.checked = true;
  }
}

/** Nothing was done to a component that was not attended. */
export function checkComponent(component: Component, checked: boolean) {
  component.checked = checked;
  if (!checked) for (const activity of component.checkList ?? []) activity.checked = false;
}
