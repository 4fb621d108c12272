import { and, eq } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { hasRows, type InHand, readRow, readRows } from '../../../kit/data/rows';
import { choice, inputs } from '../../../kit/entries/fields';
import { button, heading, rowButton, run } from '../../../kit/page/button';
import { ask, askFor, askToLose, say } from '../../../kit/page/dialogs';
import { forgetDrafts, unsaved } from '../../../kit/page/drafts';
import { icon, icons } from '../../../kit/page/icons';
import { type Block, fitting, group, type Operation, type Page, page } from '../../../kit/page/page';
import { byName, go } from '../../../kit/page/router';
import { refuse } from '../../../kit/report/checks';
import { headed, onwardBy, type Section, tour } from '../../../kit/report/tour';
import { transaction } from '../../../platform/database';
import { checklist, countOf, given, goOn, phases } from '../checklist';
import { others } from '../checklists/machines';
import { inHand } from '../counted';
import { type Checklist, checklists, sectionsOf } from '../phases';
import { settleVisitSlip } from '../slips/section';
import { checklist_maxorel, datos_eq, fotos_check, papeleta, refacciones } from '../tables';

/*
 * The machines of a visit to several. Each has a row of its own, whose `fase` is its kind, and a tour of its own.
 */

interface Kind {
  name: string;
  /** How the list marks its machines, where that is not its name. */
  mark?: string;
  checklist: Checklist;
}
export type Kinds = Record<number, Kind>;

const leavesOpen = () => ask('Faltan campos por contestar, ¿Estas seguro que deseas continuar?');

export const kindInHand = async (hand: InHand) => (await readRow(datos_eq, hand.report, ['fase'], inHand(hand)))!.fase!;

const next: Operation = async (page) => goOn(await kindInHand(page), leavesOpen)(page);
/** The checklist of a machine that is looked at in one go. */
export const checklistEquipo: Page = {
  ...page(
    'Checklist',
    fitting(async (page) => checklist(await kindInHand(page), 'tabla_check', next)),
  ),
  tools: onwardBy(next),
};

/** The kinds that have their checklist in several phases, as every visit has them. */
export const phased: Kinds = {
  1: { name: 'Equipo frío', checklist: checklists.Frio },
  2: { name: 'Equipo caliente', checklist: checklists.Caliente },
  3: { name: 'Horno combinado', checklist: checklists.Rational },
};
export const single: Kinds = Object.fromEntries(
  Object.entries(others).map(([kind, { title }]) => [
    kind,
    { name: title, checklist: { [Number(kind)]: checklistEquipo } },
  ]),
);
export const all: Kinds = { ...phased, ...single };

/** The tour of the machine in hand: what it is, its checklist, and what is asked at its end. */
export const machineTour = (
  kinds: Kinds,
  first: Record<string, Section>,
  last: (kind: number) => Record<string, Section>,
): Page =>
  page(
    'Equipo',
    fitting(async (page) => {
      const row = await readRow(datos_eq, page.report, ['fase', 'nombre'], inHand(page));
      const kind = row!.fase!;
      return group(
        heading(row!.nombre ?? ''),
        tour({ ...first, ...sectionsOf(kinds[kind]!.checklist), ...headed('Al terminar', last(kind)) }),
      );
    }),
  );

const fnEquipoInicio = (machine: number, name: string, tour: Page) =>
  byName(`${name}:`, () => go(tour, {}, { machine }));

/** What the technician reads where a machine is added or removed. */
export interface Words {
  unchosen: string;
  removes: Parameters<typeof askToLose>;
}
const usual: Words = {
  unchosen: 'Debes seleccionar un checklist',
  removes: ['Se va a eliminar el checklist seleccionado. ¿Desea continuar?', 'Aviso', 'Continuar'],
};

const fnEliminarChecklist =
  (id: number, { removes }: Words): Operation =>
  async ({ report, reload }) => {
    if (!(await askToLose(...removes))) return;
    await transaction(async (tx) => {
      await tx.delete(datos_eq).where(eq(datos_eq.id_datos, id));
      for (const table of [fotos_check, checklist_maxorel, papeleta, refacciones]) {
        await tx.delete(table).where(and(eq(table.id_cedula, report), eq(table.id_equipo, id)));
      }
      await forgetDrafts(tx, report, { equipo: id });
      await settleVisitSlip(tx, report);
    });
    say('success', 'El registro se elimino satisfactoriamente');
    await reload();
  };

/** The kinds of machines that the list does not name: the technician does, and a visit may have several. */
const UNNAMED = [29, 36];

interface Machines {
  kinds: Kinds;
  /** Whether a visit has but one machine of a kind. */
  once?: boolean;
  /** Whether the technician names each machine, as there may be several of a kind. */
  named?: boolean;
  words?: Words;
  tour: Page;
  /** The element id of the choice of a machine's kind. */
  chooser?: string;
}

const fnValidarChecklist =
  ({ kinds, once, named, words = usual, tour, chooser = 'seleEquipo' }: Machines): Operation =>
  async (page) => {
    const fase = Number(page.values[chooser]);
    if (!fase) return refuse(page, chooser, words.unchosen, '');
    const unnamed = UNNAMED.includes(fase);
    if (once && !unnamed && (await hasRows(datos_eq, page.report, { fase }))) {
      return say('info', 'Ya tienes un registro con ese checklist');
    }
    const { name } = kinds[fase]!;
    const given =
      unnamed || named ? await askFor('Ingrese nombre del equipo', 'VANTU', 'text', unnamed ? '' : name) : name;
    if (given === undefined) return;
    const nombre = given.trim() || name;
    const [added] = await transaction((tx) =>
      tx.insert(datos_eq).values({ id_cedula: page.report, fase, nombre }).returning({ id: datos_eq.id_datos }),
    );
    page.values[chooser] = '';
    page.settle([chooser]);
    return fnEquipoInicio(added!.id, nombre, tour);
  };

interface Listed {
  id: number;
  name: string;
  /** Its kind, if its name is another, its serial number, and how far its checklist is. */
  says: string;
  /** Something of it is not saved. */
  waits: boolean;
}

async function listed(report: number, kinds: Kinds): Promise<Listed[]> {
  const rows = await readRows(datos_eq, report, ['id_datos', 'fase', 'nombre', 'serie']);
  const answers = await given(report);
  const all = rows
    .sort((one, other) => one.fase! - other.fase!)
    .map(async ({ id_datos, fase, nombre, serie }) => {
      const { name, mark = name, checklist } = kinds[fase!]!;
      const asked = Object.keys(checklist).flatMap((phase) => phases[Number(phase)]!.asked);
      const answered = countOf(answers.filter(({ id_equipo }) => id_equipo === id_datos));
      const standing = `${answered} de ${asked.length} preguntas`;
      const says = [mark !== nombre && mark, serie, standing].filter(Boolean).join(' · ');
      return { id: id_datos, name: nombre ?? '', says, waits: (await unsaved(report, id_datos)).length > 0 };
    });
  return Promise.all(all);
}

const machineList = ({ kinds, words = usual, tour }: Machines): Block<Listed[]> => ({
  load: ({ report }) => listed(report, kinds),
  draw: (page, machines) => html`
    <ul class="lines" id="equipos">
      ${machines.map(
        ({ id, name, says, waits }) => html`
          <li id="fila${id}">
            ${rowButton([name, html`<small>${says}</small>`], waits, () => run(page, () => fnEquipoInicio(id, name, tour)))}
            <button
              type="button"
              class="delete"
              aria-label="Eliminar ${name}"
              @click=${() => run(page, fnEliminarChecklist(id, words))}
            >${icon(icons.delete)}</button>
          </li>`,
      )}
    </ul>
    ${machines.length ? nothing : html`<p class="none">Sin equipos</p>`}`,
});

/** The machines of a visit: to go on with, to remove, and to add to. */
export const machinesPage = (machines: Machines): Page =>
  page(
    'Equipos',
    machineList(machines),
    heading('Agregar un equipo'),
    inputs({
      [machines.chooser ?? 'seleEquipo']: choice(
        'Tipo de equipo:',
        undefined,
        Object.fromEntries(Object.entries(machines.kinds).map(([kind, { name }]) => [kind, name])),
      ),
    }),
    button('Agregar equipo', fnValidarChecklist(machines), 'secondary'),
  );
