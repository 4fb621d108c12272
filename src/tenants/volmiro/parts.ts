import { eq } from 'drizzle-orm';
import { html } from 'lit-html';
import { run } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { say } from '../../kit/dialogs';
import { inputs, longText, number, text } from '../../kit/fields';
import { icon, icons } from '../../kit/icons';
import { type Block, type Drawing, type OpenPage, type Operation, page } from '../../kit/page';
import { storedPhoto } from '../../kit/photo';
import { locates } from '../../kit/place';
import { fotos_cuestionarios } from '../../kit/questions/questionnaire';
import { readPhoto, readRows } from '../../kit/rows';
import { type Entry, search } from '../../kit/search';
import { stampedPhoto } from '../../kit/stamped-photo';
import { type Transaction, transaction } from '../../platform/database';
import { type Machine, readChecklists, storeChecklist } from './checklist';
import { listedMachines, type Part, PHOTO_MISSING } from './machines';
import { drawChecklists } from './questions';
import { volmiroDemo_servicioMantenimiento_refaccionesEquipos as table } from './tables';

/** A spare part that a machine got. Its photo stands apart, so that no answer writes the photos again. */
interface Fitted {
  id_dato: number;
  fecha_captura: string;
  codigo_equipo: string | null;
  Part_Number: string;
  Description: string;
  cantidad: number;
  Observation: string;
  foto: number;
  geolocationimagenC1: string;
  fechaCapturaimagenC1: string;
}

const partsIn = (stored: string | null): Fitted[] => JSON.parse(stored ?? '[]');

/** The parts as the server takes them. */
export async function withPhotos(stored: string | null): Promise<string> {
  const parts = partsIn(stored).map(async (part) => ({
    ...part,
    foto: await readPhoto(fotos_cuestionarios, 'foto', part.foto),
  }));
  return JSON.stringify(await Promise.all(parts));
}

/** The inputs of a new part; their ids end with the machine's key. */
const asked = (machine: number) => ({
  [`Part_Number${machine}`]: text('Número de parte:'),
  [`Description${machine}`]: text('Descripción:'),
  [`cantidad${machine}`]: number('Cantidad:'),
  [`Observation${machine}`]: longText('Observación (opcional):'),
  ...stampedPhoto('Fotografía de la refacción:', machine),
});

const saveSpareParts =
  (machine: Machine, fitted: Fitted[]): Operation =>
  async (page) => {
    const { id_dato, codigo_equipo } = machine;
    const typed = (name: string) => page.values[name + id_dato]?.trim() ?? '';
    const cantidad = Number(typed('cantidad'));
    const Part_Number = typed('Part_Number');
    if (!(cantidad > 0)) return say('warning', 'Por favor valide la cantidad ingresada sea mayor a 0.', 'Aviso');
    const choose = `Por favor utilice el autocomplete para buscar y seleccionar la pieza deseada del equipo ${codigo_equipo}`;
    if (!Part_Number) return say('warning', choose, 'Aviso');
    if (!typed('imagenC')) return say('warning', PHOTO_MISSING);
    await transaction(async (tx) => {
      const [photo] = await tx
        .insert(fotos_cuestionarios)
        .values({ id_cedula: page.report, foto: typed('imagenC') })
        .returning({ key: fotos_cuestionarios.id_foto });
      const part: Fitted = {
        id_dato,
        fecha_captura: dateTime(),
        codigo_equipo,
        Part_Number,
        Description: typed('Description'),
        cantidad,
        Observation: typed('Observation'),
        foto: photo!.key,
        geolocationimagenC1: typed('geolocationimagenC'),
        fechaCapturaimagenC1: typed('fechaCapturaimagenC'),
      };
      await storeParts(tx, page, machine, [...fitted, part]);
    });
    const ids = [`pieza${id_dato}`, ...Object.keys(asked(id_dato))];
    for (const id of ids) page.values[id] = '';
    page.settle(ids);
    say('success', 'Se guardaron los datos correctamente');
    await page.reload();
  };

const deleteSparePart =
  (machine: Machine, fitted: Fitted[], part: Fitted): Operation =>
  async (page) => {
    await transaction(async (tx) => {
      await tx.delete(fotos_cuestionarios).where(eq(fotos_cuestionarios.id_foto, part.foto));
      await storeParts(
        tx,
        page,
        machine,
        fitted.filter((other) => other !== part),
      );
    });
    say('success', 'Se elimino la información correctamente');
    await page.reload();
  };

const storeParts = (tx: Transaction, { report }: OpenPage, machine: Machine, fitted: Fitted[]) =>
  storeChecklist(tx, table, report, machine, { jsonRefaccionesAtendidas: JSON.stringify(fitted) });

const drawFitted = (page: OpenPage, machine: Machine, fitted: Fitted[]): Drawing => html`
  <ul class="lines" id="refacciones${machine.id_dato}">
    ${fitted.map(
      (part) => html`
        <li>
          ${storedPhoto(fotos_cuestionarios, 'foto', part.foto)}
          <dl>
            <dt>${part.Part_Number}</dt>
            <dd>${part.cantidad} × ${part.Description}</dd>
            <dd>${part.Observation}</dd>
          </dl>
          <button
            type="button"
            class="delete"
            aria-label="Eliminar refacción"
            @click=${() => run(page, deleteSparePart(machine, fitted, part))}
          >${icon(icons.delete)}</button>
        </li>`,
    )}
  </ul>`;

function drawParts(page: OpenPage, machine: Machine, parts: Part[], fitted: Fitted[]): Drawing {
  const { id_dato } = machine;
  const entries: Entry[] = parts.map((part, id) => ({ ...part, id }));
  const piece = search(`pieza${id_dato}`, 'Buscar refacción:', {
    entries: async () => entries,
    record: async (part) => part,
    by: () => 'autocomplete_inputEl',
    fills: { [`Part_Number${id_dato}`]: 'Part_Number', [`Description${id_dato}`]: 'Description' },
    placeholder: 'Número o descripción',
  });
  return [
    drawFitted(page, machine, fitted),
    piece.draw(page, entries),
    inputs(asked(id_dato)).draw(page, {}),
    html`<button type="button" class="primary" @click=${() => run(page, saveSpareParts(machine, fitted))}>
      Agregar refacción
    </button>`,
  ];
}

async function read(report: number) {
  const rows = await readRows(table, report, ['id_dato_agregarEquipo', 'jsonRefaccionesAtendidas']);
  return {
    checklists: await readChecklists('checkListRefaccionesGenericasEquipos', table, report),
    listed: await listedMachines(),
    fitted: new Map(
      rows.map(({ id_dato_agregarEquipo, jsonRefaccionesAtendidas }) => [
        id_dato_agregarEquipo,
        partsIn(jsonRefaccionesAtendidas),
      ]),
    ),
  };
}

const spareParts: Block<Awaited<ReturnType<typeof read>>> = {
  load: ({ report }) => read(report),
  draw: (page, { checklists, listed, fitted }) =>
    drawChecklists(page, table, checklists, (machine) => {
      const { despiece = [] } = listed.find(({ codigo_equipo }) => codigo_equipo === machine.codigo_equipo) ?? {};
      return drawParts(page, machine, despiece, fitted.get(machine.id_dato) ?? []);
    }),
};
export const refaccionesEquipos = page('Refacciones', locates(), spareParts);
