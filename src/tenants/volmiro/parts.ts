/*
 * Notes down the spare parts that each machine of a report got, with quantity, remark and photo. A
 * machine's parts are one JSON list in its row, while each photo is a row of fotos_cuestionarios
 * to which the list points by key. Adding and deleting therefore change both places in one
 * transaction, and read the stored list anew before they change it. Loading prepares a search and
 * a form for each machine, which are then drawn within the shared checklists. For the upload, the
 * keys are replaced by the photos themselves.
 */
import { eq } from 'drizzle-orm';
import { html } from 'lit-html';
import { fotos_cuestionarios } from '../../families/questions/questionnaire';
import { platformDateTime } from '../../kit/data/dates';
import { readPhoto, readRow, readRows } from '../../kit/data/rows';
import { joined, recordsIn, said } from '../../kit/data/text';
import { amount, code, customFields, longText, save, text, worth } from '../../kit/entries/fields';
import { storedPhoto } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { type Entry, search } from '../../kit/inputs/search';
import { stampedPhoto } from '../../kit/inputs/stamped-photo';
import { losesPhoto } from '../../kit/lists/list';
import { run } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { fromLists, toCome } from '../../kit/page/from-lists';
import { icon, icons } from '../../kit/page/icons';
import { type Block, type Drawing, type OpenPage, type Operation, page } from '../../kit/page/page';
import { type Transaction, transaction } from '../../platform/database';
import { type Machine, readChecklist, readChecklists, storeChecklist } from './checklist';
import { type Listed, listedMachines, PHOTO_MISSING, rowOf } from './machines';
import { drawChecklists } from './questions';
import { volmiroDemo_servicioMantenimiento_refaccionesEquipos as table } from './tables';

/** A spare part that a machine got. Its photo stands apart, so that no answer writes the photos again. */
interface Fitted {
  /**
   * The key of the machine, the same in each of its parts, so it can't tell one part from another.
   */
  id_dato: number;
  fecha_captura: string;
  codigo_equipo: string | null;
  Part_Number: string;
  Description: string;
  cantidad: number;
  Observation: string;
  /**
   * The key of the photo's row. Each added part inserts a photo of its own, so this number also
   * identifies the part when it is deleted.
   */
  foto: number;
  /**
   * The 1 is a fixed part of the stored name. In the inputs, by contrast, the ending is the
   * machine's key, as in geolocationimagenC12.
   */
  geolocationimagenC1: string;
  fechaCapturaimagenC1: string;
}

/**
 * The line break keeps the fields apart: without it, '1' and '23' would look the same as '12' and
 * '3'.
 */
const identity = ({ id_equipo, nombre_equipo, codigo_equipo }: Listed) =>
  [id_equipo, nombre_equipo, codigo_equipo].map(said).join('\n');

/** What a machine of the report consists of. One that is no longer listed as it was is known by its code. */
function partsOf(machine: Machine, listed: Listed[]): Entry[] {
  const same = listed.find((one) => identity(one) === identity(machine));
  // A listed machine without a code is passed over, or two machines that both lack one would be
  // taken for the same.
  const alike = listed.find(({ codigo_equipo }) => codigo_equipo && said(codigo_equipo) === machine.codigo_equipo);
  // The full match goes before the one by code. The parts are numbered by their place, 0, 1, 2 and
  // so on, which replaces an id that the list may have given them.
  return recordsIn<Entry>((same ?? alike)?.despiece).map((part, id) => ({ ...part, id }));
}

/**
 * A machine that has no row yet, or a row without parts, gives an empty list.
 */
const partsIn = (stored: string | null): Fitted[] => JSON.parse(stored ?? '[]');

/** The parts as the server takes them. */
export async function withPhotos(stored: string | null): Promise<string> {
  const parts = partsIn(stored).map(async (part) => ({
    ...part,
    foto: await readPhoto(fotos_cuestionarios, 'foto', part.foto),
  }));
  // Promise.all keeps the order of the list, whichever photo is read first.
  return JSON.stringify(await Promise.all(parts));
}

const PIECE = 'Por favor utilice el autocomplete para buscar y seleccionar la pieza deseada del equipo';

/** Changes a machine's parts as they are stored: its page may show older ones. */
async function changeParts(tx: Transaction, report: number, machine: Machine, change: (fitted: Fitted[]) => Fitted[]) {
  const own = { id_dato_agregarEquipo: machine.id_dato };
  // Read through the caller's transaction, so that the list changed here is the one that is
  // written back.
  const row = await readRow(table, report, ['jsonRefaccionesAtendidas'], own, tx);
  const fitted = change(partsIn(row?.jsonRefaccionesAtendidas ?? null));
  await storeChecklist(tx, table, report, machine, { jsonRefaccionesAtendidas: JSON.stringify(fitted) });
}

/** A new part of a machine. The ids of its inputs end with the machine's key. */
function adding(machine: Machine) {
  const { id_dato, codigo_equipo } = machine;
  // For machine 12, 'pieza' becomes 'pieza12'. Inputs of several machines stand on one page and
  // would otherwise share their values.
  const id = (name: string) => name + id_dato;
  const piece = id('pieza');
  // Each part needs a quantity of its own.
  const found = search(piece, 'Buscar refacción:', {
    // The search has no entries of its own: drawParts hands it the machine's parts when it draws.
    entries: async () => [],
    // Replaces whatever quantity the list gives. The proposed 0 is refused on adding, so a
    // quantity has to be entered for the chosen part.
    record: async (part) => ({ ...part, cantidad: 0 }),
    by: () => 'autocomplete_inputEl',
    fills: {},
    proposes: {
      [id('Part_Number')]: 'Part_Number',
      [id('Description')]: 'Description',
      [id('cantidad')]: 'cantidad',
    },
    // A quantity is of the part beside it, and goes with that one.
    byHand: ({ values }) => Boolean(values[id('Part_Number')] || values[id('Description')]),
    apart: ['Part_Number', 'Description'],
    // Nothing of a part that was typed stays beside the chosen one, whatever the list lacks of it.
    settles({ enter }) {
      for (const typed of ['Part_Number', 'Description']) enter(id(typed), '');
    },
    placeholder: 'Escriba el nombre o la sucursal',
  });
  const asked = {
    [id('Part_Number')]: code('Número de parte:'),
    [id('Description')]: text('Descripción:'),
    [id('cantidad')]: amount('Cantidad:'),
    [id('Observation')]: longText('Observación (opcional):'),
    ...stampedPhoto('Fotografía de la refacción:', id_dato),
  };
  const form = customFields(table, asked, async (tx, report, typed) => {
    // The photo goes in first, because the part needs the key that the insert returns. Both use
    // the same transaction, so a failure in the second step leaves no photo without a part.
    const [photo] = await tx
      .insert(fotos_cuestionarios)
      .values({ id_cedula: report, foto: typed[id('imagenC')] })
      .returning({ key: fotos_cuestionarios.id_foto });
    const part: Fitted = {
      id_dato,
      fecha_captura: platformDateTime(),
      codigo_equipo,
      Part_Number: typed[id('Part_Number')]!,
      Description: typed[id('Description')]!,
      cantidad: worth(typed[id('cantidad')]),
      Observation: typed[id('Observation')]!,
      foto: photo!.key,
      geolocationimagenC1: typed[id('geolocationimagenC')]!,
      fechaCapturaimagenC1: typed[id('fechaCapturaimagenC')]!,
    };
    await changeParts(tx, report, machine, (fitted) => [...fitted, part]);
  });
  // The quantity is refused unless it is greater than 0, a test that NaN fails too. The part
  // number and the photo must be there as well; the remark may stay empty.
  const add = save(
    { ...form, adds: true },
    {
      refuses: [
        ({ values }) =>
          !(worth(values[id('cantidad')]) > 0) && [
            id('cantidad'),
            'Por favor valide la cantidad ingresada sea mayor a 0.',
          ],
        ({ values }) => !values[id('Part_Number')] && [id('Part_Number'), `${PIECE} ${codigo_equipo ?? ''}`],
        ({ values }) => !values[id('imagenC')] && [id('imagenC'), PHOTO_MISSING],
      ],
      next(page) {
        // The search isn't among the form's inputs and has to be emptied by itself, or the name of
        // the added part would stay in it.
        page.enter(piece, '');
        return page.reload();
      },
    },
  );
  return { piece, found, form, add };
}

/** "Guardar" means a part too that was filled in and not added yet. */
const addBegun = (all: Iterable<ReturnType<typeof adding>>) => async (page: OpenPage) => {
  for (const { add, piece } of all) {
    // A machine whose form wasn't begun is passed over, so its empty inputs don't count as
    // missing.
    if (!add.begun(page)) continue;
    // Stops at the first part that is refused. Parts of earlier machines are stored by then, and
    // the caller reloads the page instead of storing the checklists.
    if (!(await add.inPassing(page))) return false;
    // Just the search is emptied here: the caller reloads the page once, after the last machine.
    page.enter(piece, '');
  }
  return true;
};

const deleteSparePart =
  (machine: Machine, part: Fitted): Operation =>
  async (page) => {
    if (!(await losesPhoto())) return;
    await transaction(async (tx) => {
      await tx.delete(fotos_cuestionarios).where(eq(fotos_cuestionarios.id_foto, part.foto));
      // Photo and entry go together, so that the list doesn't point to a photo that is gone. The
      // filter works on the stored list: of the photos 31, 32 and 33, deleting 31 keeps 33 even if
      // the page was drawn before that part was added.
      await changeParts(tx, page.report, machine, (fitted) => fitted.filter(({ foto }) => foto !== part.foto));
    });
    say('success', 'Se elimino la información correctamente');
    await page.reload();
  };

/** A machine with what it got, and with what is needed to note down more. */
interface Served extends ReturnType<typeof adding> {
  /**
   * The parts as they were on loading, for drawing; changes start from the stored list.
   */
  fitted: Fitted[];
  parts: Entry[];
}

const drawParts = (page: OpenPage, machine: Machine, { fitted, parts, found, form, add }: Served): Drawing => html`
  <ul class="lines" id="refacciones${machine.id_dato}">
    ${fitted.map(
      (part) => html`
        <li>
          ${storedPhoto(fotos_cuestionarios, 'foto', part.foto)}
          <span class="text">
            ${part.cantidad} × ${part.Description}
            <small>${joined(part.Part_Number, part.Observation)}</small>
          </span>
          <button
            type="button"
            class="delete"
            aria-label="Eliminar refacción"
            @click=${() => run(page, deleteSparePart(machine, part))}
          >${icon(icons.delete)}</button>
        </li>`,
    )}
  </ul>
  ${found.draw(page, parts)}
  ${page.draw(form)}
  <button type="button" class="secondary wide" @click=${() => run(page, add)}>Agregar refacción</button>`;

/** A machine's own parts can be noted down before this list has come. */
const usualParts = () => readChecklist('checkListRefaccionesGenericasEquipos');

async function read({ report }: OpenPage) {
  const rows = await readRows(table, report, ['id_dato_agregarEquipo', 'jsonRefaccionesAtendidas']);
  const listed = await listedMachines();
  // If the generic list can't be had, an empty checklist takes its place, and the parts of the
  // machines themselves can still be entered.
  const blank = await usualParts().catch(() => ({ checkListUnicos: [], checkListGeneral: [] }));
  const checklists = await readChecklists(blank, table, report);
  const served = checklists.machines.map((machine): [number, Served] => {
    // There may be no such row before the first part or answer is stored, hence the fallback to an
    // empty list.
    const row = rows.find(({ id_dato_agregarEquipo }) => id_dato_agregarEquipo === machine.id_dato);
    const fitted = partsIn(row?.jsonRefaccionesAtendidas ?? null);
    return [machine.id_dato, { fitted, parts: partsOf(machine, listed), ...adding(machine) }];
  });
  return { checklists, served: new Map(served) };
}

const spareParts: Block<Awaited<ReturnType<typeof read>>> = {
  async load(page) {
    const found = await read(page);
    for (const machine of found.checklists.machines) {
      // Can't be missing, since read makes an entry for each machine of these same checklists.
      const { piece, form } = found.served.get(machine.id_dato)!;
      // The search is named beside the form's inputs because it isn't one of them, yet what is
      // typed there belongs to the machine, too.
      page.turnTo([piece, ...Object.keys(form.inputs)], rowOf(machine));
      await page.load(form);
    }
    return found;
  },
  // "Guardar" runs addBegun before it stores the checklists, so a part that was filled in is added
  // first or, if refused, holds up the rest.
  draw: (page, { checklists, served }) =>
    drawChecklists(
      page,
      table,
      checklists,
      (machine) => drawParts(page, machine, served.get(machine.id_dato)!),
      addBegun(served.values()),
    ),
};
/**
 * The generic list is announced apart, because read swallows its failure and the page would
 * otherwise not tell that it is still to come.
 */
export const refaccionesEquipos = page(
  'Refacciones',
  locates(),
  toCome({ 'la lista de refacciones genéricas': usualParts }),
  fromLists(spareParts),
);
