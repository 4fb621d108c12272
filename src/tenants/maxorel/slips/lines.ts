import { html } from 'lit-html';
import type { InHand } from '../../../kit/data/rows';
import { choice, entry, fields, type Inputs, longText, save, text } from '../../../kit/entries/fields';
import { photo, storedPhoto } from '../../../kit/inputs/photo';
import { list } from '../../../kit/lists/list';
import { button, heading, lineLink } from '../../../kit/page/button';
import { say } from '../../../kit/page/dialogs';
import { forgetDrafts } from '../../../kit/page/drafts';
import { icons } from '../../../kit/page/icons';
import { type AnyBlock, type OpenPage, page, under, viewing } from '../../../kit/page/page';
import { addressOf, back, inView } from '../../../kit/page/router';
import { type Lack, lacksNothing, lacksRows, lacksValue } from '../../../kit/report/checks';
import { machinesOf, momentFor, ofMachine, slipOf } from '../counted';
import { part } from '../parts';
import { papeleta } from '../tables';

/*
 * The lines of a work slip: the parts that a machine needs. As long as the slip is pending a line may leave open which part that
 * is; before it is ordered it says everything.
 */

// What an order needs

const MODULE = "en el módulo 'Papeleta'";
export const lacksLines = (id_equipo: number): Lack =>
  lacksRows(papeleta, `Por favor llena los campos ${MODULE} porque marcaste la papeleta como: Sí.`, { id_equipo });
export const lacksWords = (id_equipo: number): Lack =>
  lacksValue(
    papeleta,
    {
      numero_parte: `Por favor llena el campo 'Número de parte' ${MODULE}`,
      descripcion: `Por favor llena el campo 'Descripción' ${MODULE}`,
      prioridad: `Por favor llena el campo 'Prioridad' ${MODULE}`,
      motivo_pr: `Por favor llena el campo 'Motivo de la prioridad' ${MODULE}`,
      cantidad: `Por favor llena el campo 'Cantidad' ${MODULE}`,
    },
    { id_equipo },
  );

/** What the order lacks that goes with the visit: for the machine in hand, or for all its machines. */
export const orderLacks: Lack = async (report, machine) => {
  const needed = (await machinesOf(report)).filter(({ id, slip }) => slip === 'needed' && (!machine || machine === id));
  for (const { id, name } of needed) {
    const text = (await lacksLines(id)(report)) ?? (await lacksWords(id)(report));
    if (text) return name ? `${name}: ${text}` : text;
  }
};

const INCOMPLETE = 'Existen campos vacios en los registros, verifica que la información este completa';

/** Whether the parts of the slip in hand can be ordered; the worker learns when one cannot, and sees them. */
export async function canBeOrdered({ report, machine }: InHand): Promise<boolean> {
  const can = await lacksNothing(lacksWords(machine))(report);
  if (can) return true;
  await say('info', INCOMPLETE);
  // They stand above all that else is asked.
  inView().reveal(['table_papeleta']);
  return false;
}

// One line

export const needsSlip = ({ values: { cotizacion } }: OpenPage) => slipOf(cotizacion) === 'needed';
const isPending = ({ values: { cotizacion } }: OpenPage) => slipOf(cotizacion) === 'pending';

const priorities: Record<string, string> = { 1: 'Seguridad', 2: 'Funcionalidad', 3: 'Programa' };

/** What is asked of a part, by element ids that end as the form's do, but for some. */
export function neededPart(ending: string, others: { reason?: string; photo?: string } = {}, placeholder?: string) {
  const ids = {
    number: `numero_parte${ending}`,
    description: `descripcion${ending}`,
    priority: `prioridad${ending}`,
    reason: `motivo_prioridad${ending}`,
    quantity: `cantidad${ending}`,
    photo: 'imagenC',
    ...others,
  };
  const { inputs, ...asked } = part(ids.number, ids.description, placeholder, isPending);
  const all: Inputs<typeof papeleta> = {
    ...inputs,
    [ids.priority]: choice('Prioridad:', 'prioridad', priorities),
    [ids.reason]: longText('Motivo de la prioridad:', 'motivo_pr'),
    [ids.quantity]: text('Cantidad:', 'cantidad'),
  };
  return { ...asked, ids, inputs: all };
}

type Needed = ReturnType<typeof neededPart>;
/** What is said of a part that lacks something, in the order in which it is asked for. */
type Words = { [A in keyof Needed['ids']]?: string };

/** Refuses a part for what it lacks. */
const refusal = (page: OpenPage, { ids, refuses }: Needed, ...words: Words[]) =>
  refuses(
    page,
    words.flatMap((words) => Object.entries(words)).map(([what, text]) => [ids[what as keyof Words], text]),
  );

const begun = { priority: 'Selecciona la Prioridad', reason: 'Ingresa el Motivo de la prioridad' };
/** Refuses a part that cannot be ordered. */
export const refusesPart = (part: Needed) => (page: OpenPage) =>
  refusal(page, part, {
    number: 'Ingresa el Número de la parte',
    description: 'Ingresa la Descripción',
    ...begun,
    quantity: 'Ingresa la cantidad',
  });

const PHOTO = 'foto_papeleta';
const SAVED = 'Datos guardados correctamente';
/** What is read where a slip is completed. */
export const CHOOSE = 'Seleccionar parte...';
const corrected = neededPart('P', { reason: 'motivo_prP' }, CHOOSE);
const lineOf = ({ about }: OpenPage) => ({ id_papeleta: Number(about.id_papeleta) });
const edited = fields(papeleta, corrected.inputs, lineOf);
const saveEdited = save(edited, {
  refuses: (page) => (needsSlip(page) ? refusesPart(corrected)(page) : refusal(page, corrected, begun)),
  sets: corrected.inWords,
  says: SAVED,
  next: back,
});
/** Completes a line where it stands: at once in a slip that is needed, otherwise little by little. */
export const papeletasEdit = page(
  'Editar pieza',
  viewing(async (page) => {
    const ofMachine = (await machinesOf(page.report)).find(({ id }) => id === page.machine);
    page.note('cotizacion', ofMachine?.slip === 'needed' ? 'Sí' : 'Pendiente');
  }),
  // Often it is all that tells which part to look for.
  { draw: (page) => html`<div class="photos">${storedPhoto(papeleta, PHOTO, lineOf(page).id_papeleta)}</div>` },
  corrected.search,
  edited,
  button('Guardar', saveEdited),
);

// All lines

/** Those of the slip in hand. */
export const slipLines = list(papeleta, {
  id: 'table_papeleta',
  where: ofMachine,
  photo: PHOTO,
  lacking: { [PHOTO]: 'Sin evidencia' },
  texts: {
    'Número de parte': 'numero_parte',
    Descripción: 'descripcion',
    Prioridad: 'prioridad',
    Motivo: 'motivo_pr',
    Cantidad: 'cantidad',
  },
  words: {
    prioridad: (code) => priorities[code] ?? '',
    // Below the list the next part is asked for: who looks for the gap there would order one more.
    numero_parte: (number) => number || 'Sin número',
    descripcion: (description) => description || 'Sin descripción',
    cantidad: (quantity) => quantity || 'Sin cantidad',
  },
  leaves: (tx, report, id_papeleta) => forgetDrafts(tx, report, { pagina: addressOf(papeletasEdit, { id_papeleta }) }),
  tool: ({ id_papeleta }, page) => lineLink(page, 'Editar', icons.pencil, papeletasEdit, { id_papeleta: id_papeleta! }),
});

interface Slip extends Needed {
  /** What is asked where the part is needed now, and in any case. */
  ifNeeded: Words;
  always: Words;
  says?: string;
}

/** The parts that a machine needs, below the answer that there are some. Of a slip that is completed later a line says less. */
export function neededParts({ ifNeeded, always, says = SAVED, ...part }: Slip): AnyBlock {
  const line = entry(papeleta, { ...part.inputs, [part.ids.photo]: photo('Foto de la pieza:', PHOTO) });
  const addLine = save(line, {
    refuses: (page) => refusal(page, part, needsSlip(page) ? ifNeeded : {}, always),
    sets: (page) => ({ ...part.inWords(page), fecha_registro: momentFor(page), ...ofMachine(page) }),
    says,
  });
  return under(
    ({ values }) => slipOf(values.cotizacion) !== undefined,
    heading('Piezas por cotizar'),
    slipLines,
    part.search,
    line,
    button('Agregar a la papeleta', addLine, 'secondary'),
  );
}

const ALL = "Todos los datos son requeridos, cuando la opción marcada de papeleta es 'Sí'";
const inSlip = neededPart('C', { reason: 'motivo_pr' });
/** The inputs of a new part there. */
export const neededIds = Object.values(inSlip.ids);
/** As most slips ask for them. */
export const neededInSlip = neededParts({
  ...inSlip,
  ifNeeded: { number: ALL, description: ALL, reason: ALL, priority: ALL, quantity: ALL, photo: ALL },
  always: {
    reason: 'Describe el motivo de la Prioridad',
    priority: 'Selecciona una prioridad',
    photo: 'Favor de tomar una fotografía',
  },
});
