import { readRows, storeRow } from '../../kit/data/rows';
import { allRecordsIn, comparable, recordsIn, said } from '../../kit/data/text';
import { askToLose } from '../../kit/page/dialogs';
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
  id_equipo: string | null;
  nombre_equipo: string | null;
  codigo_equipo: string | null;
  answered: boolean;
}

type Stored = Record<'jsonCheckListUnicos' | 'jsonCheckListGeneral', string | null>;

/** Whether something was ticked, chosen or written: the page's button also stores a checklist as it came. */
export const holdsAnswers = (stored: Stored) =>
  /"checked":true|"valueTextarea":"[^"]/.test(stored.jsonCheckListUnicos! + stored.jsonCheckListGeneral);

const lists = ['checkListUnicos', 'checkListGeneral', 'radioList', 'checkList'];
/** Those whose entries need no words: a cell is known by its place in the table, a text by what stands above it. */
const places = ['textareaList', 'tbody_tr_td', 'row'];

const saysAnything = (record: object) => Object.values(record).flat().some(said);

/** A downloaded checklist. Where it has nothing to ask, or a single thing, there may be no list. */
export async function readChecklist(name: string): Promise<Checklist> {
  const [listed] = recordsIn<Partial<Checklist>>(await getJSON(name));
  const inLists = (key: string, value: unknown) => {
    if (places.includes(key)) return allRecordsIn(value);
    return lists.includes(key) ? recordsIn(value).filter(saysAnything) : value;
  };
  return JSON.parse(JSON.stringify({ checkListUnicos: [], checkListGeneral: [], ...listed }), inLists);
}

/** The report's machines with their answers. One that was stored before its checklist had arrived gets that later. */
export async function readChecklists(
  blank: Checklist,
  table: AnswersTable,
  report: number,
  isAnswered: (stored: Stored) => boolean = () => true,
) {
  const answers = await readRows(table, report, [
    'id_dato_agregarEquipo',
    'jsonCheckListUnicos',
    'jsonCheckListGeneral',
  ]);
  const machines = (await readRows(equipment, report, ['id_dato', 'id_equipo', 'nombre_equipo', 'codigo_equipo'])).map(
    (machine): Machine => {
      const stored = answers.find(({ id_dato_agregarEquipo }) => id_dato_agregarEquipo === machine.id_dato);
      const checkListUnicos: Item[] = JSON.parse(stored?.jsonCheckListUnicos ?? '[]');
      const checkListGeneral: Group[] = JSON.parse(stored?.jsonCheckListGeneral ?? '[]');
      const isAsked = checkListUnicos.length + checkListGeneral.length > 0;
      return {
        ...machine,
        ...(isAsked ? { checkListUnicos, checkListGeneral } : structuredClone(blank)),
        answered: Boolean(stored && isAnswered(stored)),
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

const isPreventive = (option?: Option) => comparable(said(option?.labelRadio)) === 'preventivo';

const checksOf = (groups: Group[]): Check[] =>
  groups.flatMap(({ checkList }) =>
    (checkList ?? []).flatMap((component) => [component, ...(component.checkList ?? [])]),
  );

/** A preventive maintenance is done to every component, any other to those that the technician names. */
function beginning({ checkListGeneral }: Checklist, preventive: boolean): Group[] {
  const groups = structuredClone(checkListGeneral);
  if (preventive) for (const check of checksOf(groups)) check.checked = true;
  return groups;
}

const given = (groups: Group[]): string =>
  JSON.stringify([
    checksOf(groups).map(({ checked = false }) => checked),
    groups.flatMap(({ textareaList }) => (textareaList ?? []).flatMap(({ valueTextarea }) => valueTextarea || [])),
  ]);

/** Whether another option makes the maintenance preventive, or no longer so. */
const changesKind = (options: Option[], chosen: number) =>
  isPreventive(options[chosen]) !== isPreventive(options.find(({ checked }) => checked));

const LOSES = 'Con este cambio se borra lo que respondiste de los componentes.';

/** Whether another option may be chosen: nobody loses what they have answered without a question. */
export async function mayChoose(machine: Machine, options: Option[], chosen: number, blank: Checklist) {
  if (!changesKind(options, chosen)) return true;
  const begun = beginning(blank, !isPreventive(options[chosen]));
  return given(machine.checkListGeneral) === given(begun) || askToLose(LOSES, 'Aviso', 'Cambiar');
}

/** Chooses one of several options. The general answers begin anew with another kind of maintenance. */
export function chooseOption(machine: Machine, options: Option[], chosen: number, blank: Checklist) {
  const definition = blank.checkListGeneral.length ? blank : machine;
  if (changesKind(options, chosen)) machine.checkListGeneral = beginning(definition, isPreventive(options[chosen]));
  for (const [index, option] of options.entries()) option.checked = index === chosen;
}

/** Nothing was done to a component that was not attended. */
export function checkComponent(component: Component, checked: boolean) {
  component.checked = checked;
  if (!checked) for (const activity of component.checkList ?? []) activity.checked = false;
}
