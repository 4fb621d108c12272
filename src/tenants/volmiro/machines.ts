import { html, nothing } from 'lit-html';
import { button, heading, run } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { add, choiceFrom, entry, fieldsWhere, inputs, longText, save, showRow } from '../../kit/fields';
import { fold } from '../../kit/fold';
import { type Block, type Drawing, type OpenPage, type Operation, page } from '../../kit/page';
import { storedPhoto } from '../../kit/photo';
import { locates } from '../../kit/place';
import { readRows, removeRow } from '../../kit/rows';
import { type Stamped, stampedPhoto } from '../../kit/stamped-photo';
import type { Column } from '../../kit/table';
import { getJSON } from '../../platform/catalogues';
import { volmiroDemo_servicioMantenimiento_agregarEquipo as equipment } from './tables';

/** A machine as the company's list tells of it, with the parts that it consists of. */
interface Listed {
  id_equipo: string | number;
  nombre_equipo: string;
  codigo_equipo: string;
  despiece?: Part[];
}
export interface Part extends Record<string, unknown> {
  autocomplete_inputEl: string;
  Part_Number: string;
  Description: string;
}
export const LIST = 'equipos_volmiro';
export const listedMachines = () => getJSON<Listed[]>(LIST).catch(() => []);

/** How a machine is shown before and after its service. */
interface Evidence extends Stamped<Column<typeof equipment>> {
  comment: Column<typeof equipment>;
}
const before: Evidence = {
  comment: 'comentario_equipo_antes',
  photo: 'foto_equipo_antes',
  taken: 'fecha_foto_antes',
  where: 'geolocation_foto_antes',
};
const after: Evidence = {
  comment: 'comentario_equipo_despues',
  photo: 'foto_equipo_despues',
  taken: 'fecha_foto_despues',
  where: 'geolocation_foto_despues',
};

// What was added already

const readMachines = ({ taken, comment }: Evidence, report: number) =>
  readRows(equipment, report, ['id_dato', 'nombre_equipo', 'codigo_equipo', taken, comment]);
type Machine = Awaited<ReturnType<typeof readMachines>>[number];

const commentOn = ({ comment }: Evidence, { id_dato }: Machine) =>
  fieldsWhere(equipment, { id_dato }, { [`comentario${id_dato}`]: longText('Comentario:', comment) });

/** The photo stays until another one is taken. */
function updateEvidence(evidence: Evidence, machine: Machine): Operation {
  const photo = Object.entries(stampedPhoto('', machine.id_dato, evidence));
  const isTaken = ({ values }: OpenPage) => Boolean(values[`imagenC${machine.id_dato}`]);
  return save(commentOn(evidence, machine), {
    refuses: (page) =>
      !machine[evidence.taken] &&
      !isTaken(page) &&
      'La fotografia es obligatoria para continuar con el proceso de actualización.',
    sets: (page) =>
      isTaken(page) ? Object.fromEntries(photo.map(([id, { column }]) => [column, page.values[id] ?? ''])) : {},
    says: 'Se actualizaron los datos correctamente',
    next(page) {
      for (const [id] of photo) page.values[id] = '';
      page.settle(photo.map(([id]) => id));
      return page.reload();
    },
  });
}

const evidenceOf = (
  evidence: Evidence,
  tool: (machine: Machine, page: OpenPage) => Drawing = () => nothing,
): Block<Machine[]> => ({
  async load(page) {
    const machines = await readMachines(evidence, page.report);
    for (const machine of machines) showRow(page, commentOn(evidence, machine).inputs, machine);
    return machines;
  },
  draw: (page, machines) => html`
    <div class="folds">
      ${machines.map((machine, index) => {
        const { id_dato, nombre_equipo, codigo_equipo } = machine;
        const done = Boolean(machine[evidence.taken]);
        return fold(
          index + 1,
          { title: nombre_equipo ?? '', says: codigo_equipo ?? '', done },
          html`
            <div id="equipo${id_dato}">
              ${commentOn(evidence, machine).draw(page, {})}
              ${done && !page.values[`imagenC${id_dato}`] ? storedPhoto(equipment, evidence.photo, id_dato) : nothing}
              ${inputs(stampedPhoto('Fotografía:', id_dato)).draw(page, {})}
              <button type="button" class="primary" @click=${() => run(page, updateEvidence(evidence, machine))}>
                Actualizar
              </button>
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
    await removeRow(equipment, id_dato);
    say('success', 'El registro se elimino satisfactoriamente');
    await page.reload();
  };

// Before the service

export const PHOTO_MISSING = 'La fotografia es obligatoria para continuar con el proceso.';

const added = entry(equipment, {
  equipo: choiceFrom('Equipo:', 'id_equipo', async () =>
    Object.fromEntries(
      (await listedMachines()).map(({ id_equipo, nombre_equipo, codigo_equipo }) => [
        id_equipo,
        `${nombre_equipo} · ${codigo_equipo}`,
      ]),
    ),
  ),
  comentario: longText('Comentario inicial:', before.comment),
  ...stampedPhoto('Fotografía antes del servicio:', '', before),
});

export const guardaDatos: Operation = async (page) => {
  const machine = (await listedMachines()).find(({ id_equipo }) => String(id_equipo) === page.values.equipo);
  if (!machine) return say('warning', 'La seleccion del equipo es obligatoria para continuar con el proceso.');
  const { nombre_equipo, codigo_equipo } = machine;
  return add(added, {
    refuses: ({ values }) => !values.imagenC && PHOTO_MISSING,
    sets: () => ({ nombre_equipo, codigo_equipo, calendario: 0 }),
  })(page);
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

export const agregaEquiposDespues = page('Equipos después del servicio', locates(), evidenceOf(after));
