/*
 * Builds the two pages on which a report's machines are photographed: one before the service,
 * where machines are also added and deleted, and one after it. Both draw their list with the same
 * block, and an evidence record tells it which columns to read and write. A machine is picked from
 * the downloaded catalogue and copied into a row of the equipment table. From then on its id_dato
 * names its inputs and its drafts, and its answers and spare parts refer to it. Updating and
 * deleting end with a reload, so that the list is read anew from the table.
 */
import { html, nothing } from 'lit-html';
import { readRows, removeRow } from '../../kit/data/rows';
import type { Column } from '../../kit/data/table';
import { joined, said } from '../../kit/data/text';
import { choiceFrom, entry, fieldsOf, longText, type Options, save } from '../../kit/entries/fields';
import { storedPhoto } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { type Stamped, stampedPhoto } from '../../kit/inputs/stamped-photo';
import { button, heading, run } from '../../kit/page/button';
import { askToLose, say } from '../../kit/page/dialogs';
import { forgetDrafts } from '../../kit/page/drafts';
import { fold } from '../../kit/page/fold';
import { type Block, type Drawing, type OpenPage, type Operation, page } from '../../kit/page/page';
import { getJSON } from '../../platform/catalogues';
import { transaction } from '../../platform/database';
import { volmiroDemo_servicioMantenimiento_agregarEquipo as equipment } from './tables';

/** A machine as the company's list tells of it, with the parts that it consists of. */
export interface Listed {
  /**
   * Neither certain to be there nor unique in the list, which is why machinesToAdd doesn't rely on
   * it alone.
   */
  id_equipo: string | null;
  nombre_equipo: string | null;
  codigo_equipo: string | null;
  /** A list, as a rule. */
  despiece?: unknown;
}
export const listedMachines = () => getJSON<Listed[]>('equipos_volmiro');

const called = ({ nombre_equipo, codigo_equipo }: Listed) => joined(nombre_equipo, codigo_equipo);

/** The machines by their number, or by all that is known of one where others have the same, or none. */
async function machinesToAdd(): Promise<Map<string, Listed>> {
  const listed = await listedMachines();
  const numbers = listed.map(({ id_equipo }) => said(id_equipo));
  // A number is the only one of its kind if its first and last places in the list agree; an empty
  // one doesn't count. Of '7', '7', '9' and an empty number, '9' alone passes.
  const isOnly = (number: string) => number && numbers.indexOf(number) === numbers.lastIndexOf(number);
  return new Map(
    listed.map((machine, index) => {
      const number = numbers[index]!;
      // Two machines numbered 7 get keys that add their name and code, so that both can be chosen.
      // Should these agree as well, the Map keeps the later machine.
      return [isOnly(number) ? number : joined(number, called(machine)), machine];
    }),
  );
}

/** The machines by their codes; one without a code can't be known by it. */
export const machinesByCode = async (): Promise<Options> =>
  (await listedMachines())
    .filter(({ codigo_equipo }) => codigo_equipo)
    .map((machine) => [machine.codigo_equipo!, called(machine)]);

/** What is entered for a machine of the report belongs to it, on whatever page. */
export const rowOf = ({ id_dato }: { id_dato: number }) => `equipo${id_dato}`;

/** How a machine is shown before and after its service. */
interface Evidence extends Stamped<Column<typeof equipment>> {
  moment: string;
  comment: Column<typeof equipment>;
}
/**
 * No column is shared with the evidence after the service: both stand in the same row, and neither
 * may overwrite the other.
 */
const before: Evidence = {
  moment: 'antes',
  comment: 'comentario_equipo_antes',
  photo: 'foto_equipo_antes',
  taken: 'fecha_foto_antes',
  where: 'geolocation_foto_antes',
};
const after: Evidence = {
  moment: 'después',
  comment: 'comentario_equipo_despues',
  photo: 'foto_equipo_despues',
  taken: 'fecha_foto_despues',
  where: 'geolocation_foto_despues',
};

// What was added already

const readMachines = ({ taken, comment }: Evidence, report: number) =>
  readRows(equipment, report, ['id_dato', 'nombre_equipo', 'codigo_equipo', taken, comment]);
type Machine = Awaited<ReturnType<typeof readMachines>>[number];

/** What is seen of a machine is replaced as a whole: a comment belongs to its photo. */
function updating(evidence: Evidence, machine: Machine) {
  const { id_dato } = machine;
  // The forms of several machines share one page and its values, so each input's name ends with
  // the key of its row: machine 12 has comentario12 and imagenC12.
  const form = fieldsOf(equipment, machine, {
    [`comentario${id_dato}`]: longText('Comentario:', evidence.comment),
    ...stampedPhoto('Foto:', id_dato, evidence),
  });
  const update = save(form, {
    requires: {
      [`imagenC${id_dato}`]: 'La fotografia es obligatoria para continuar con el proceso de actualización.',
    },
    titled: '',
    says: 'Se actualizaron los datos correctamente',
    // Whether a fold is done, and which stored photo it shows, comes from the rows read by load.
    // Without a reload both would still tell of the time before the update.
    next: (page) => page.reload(),
  });
  return { machine, form, update };
}

const evidenceOf = (
  evidence: Evidence,
  tool: (machine: Machine, page: OpenPage) => Drawing = () => nothing,
): Block<ReturnType<typeof updating>[]> => ({
  async load(page) {
    const machines = (await readMachines(evidence, page.report)).map((machine) => updating(evidence, machine));
    // Ties the inputs to their machine before the forms are loaded. It must be the key that
    // eliminaFila hands to forgetDrafts, or the drafts of a deleted machine would not be found.
    for (const { machine, form } of machines) page.turnTo(Object.keys(form.inputs), rowOf(machine));
    await Promise.all(machines.map(({ form }) => page.load(form)));
    return machines;
  },
  // A fold is done once the date of its photo is stored. The stored photo gives way as soon as the
  // machine's input holds a new one.
  draw: (page, machines) => html`
    <div class="folds">
      ${machines.map(({ machine, form, update }, index) => {
        const { id_dato, nombre_equipo, codigo_equipo } = machine;
        const done = Boolean(machine[evidence.taken]);
        return fold(
          index + 1,
          { title: nombre_equipo ?? '', says: codigo_equipo ?? '', done },
          html`
            <div id="equipo${id_dato}">
              <h2>Actualiza Evidencia Equipo ${nombre_equipo} ${evidence.moment}</h2>
              ${done && !page.values[`imagenC${id_dato}`] ? storedPhoto(equipment, evidence.photo, id_dato) : nothing}
              ${page.draw(form)}
              <button type="button" class="primary" @click=${() => run(page, update)}>Actualizar</button>
              ${tool(machine, page)}
            </div>`,
        );
      })}
    </div>
    ${machines.length ? nothing : html`<p class="none">Sin equipos registrados</p>`}`,
});

const eliminaFila =
  ({ id_dato }: Machine): Operation =>
  async (page) => {
    const lost = 'Se pierden también sus fotografías, su revisión y sus refacciones.';
    if (!(await askToLose(lost, '¿Eliminar el equipo?', 'Eliminar'))) return;
    // The row and its drafts go in one transaction: if either step fails, both stay. The question
    // is asked before, so that no transaction is open while it waits for an answer.
    await transaction(async (tx) => {
      await removeRow(equipment, id_dato, tx);
      await forgetDrafts(tx, page.report, { fila: rowOf({ id_dato }) });
    });
    say('success', 'El registro se elimino satisfactoriamente');
    await page.reload();
  };

// Before the service

export const PHOTO_MISSING = 'La fotografia es obligatoria para continuar con el proceso.';

/**
 * The new machine has no row yet, so its photo input is plain imagenC, which can't collide with
 * the imagenC12 of a listed one. The value of equipo is a key of machinesToAdd, not necessarily an
 * id_equipo.
 */
const added = entry(equipment, {
  equipo: choiceFrom('Equipo:', 'id_equipo', async () =>
    [...(await machinesToAdd())].map(([key, machine]) => [key, called(machine)]),
  ),
  comentario: longText('Comentario inicial:', before.comment),
  ...stampedPhoto('Fotografía antes del servicio:', '', before),
});

const MACHINE_MISSING = 'La seleccion del equipo es obligatoria para continuar con el proceso.';
export const guardaDatos: Operation = async (page) => {
  // Looked up by the same kind of key as the choice offers. A key that the list doesn't have gives
  // undefined, which is refused below.
  const machine = (await machinesToAdd()).get(page.values.equipo ?? '');
  const add = save(added, {
    requires: { equipo: MACHINE_MISSING, imagenC: PHOTO_MISSING },
    // Catches a choice that is filled in but no longer matches a machine of the list. sets()
    // counts on this when it takes the machine for granted.
    refuses: () => !machine && ['equipo', MACHINE_MISSING],
    titled: '',
    sets() {
      const { id_equipo, nombre_equipo, codigo_equipo } = machine!;
      // Writes the machine's real id_equipo, since the chosen key may be a number joined with name
      // and code. Name and code are copied, so the row can be shown without the catalogue.
      return { id_equipo, nombre_equipo, codigo_equipo, calendario: 0 };
    },
  });
  await add(page);
};

export const agregaEquiposAntes = page(
  'Equipos antes del servicio',
  locates(),
  added,
  button('Agregar equipo', guardaDatos),
  heading('Equipos registrados'),
  evidenceOf(
    before,
    (machine, page) => html`
      <button type="button" class="bad" @click=${() => run(page, eliminaFila(machine))}>Eliminar equipo</button>`,
  ),
);

/**
 * Without a tool the block offers no deletion, and there is no form for adding: this page
 * completes the rows that were made before the service.
 */
export const agregaEquiposDespues = page('Equipos después del servicio', locates(), evidenceOf(after));
