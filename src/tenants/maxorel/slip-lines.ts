import { nothing } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import {
  choice,
  entry,
  type Input,
  type Inputs,
  longText,
  noted,
  number,
  oneOf,
  save,
  shown,
  text,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { catalogued, search } from '../../kit/inputs/search';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type OpenPage, under } from '../../kit/page/page';
import { machine } from '../../kit/report/start';
import { everyRow } from '../../kit/report/tour';
import { isNeeded, isPending } from './counted';
import { REMOVED } from './photos';
import { papeleta, refacciones } from './tables';

/*
 * Parts: those that a machine needs, line by line of its work slip, and those that were installed in it.
 */

const SAVED = 'Datos guardados correctamente';

export const options = (id: string, ...texts: string[]) =>
  Object.fromEntries(texts.map((text, index) => [`${id}-${index + 1}`, [text, text] as const]));

/** Whether travel expenses are considered. */
export const travel = oneOf('¿Considerar viáticos?', 'viaticos', options('viaticos', 'Sí', 'No'));

const parts = catalogued('getPartesServ', 'getPartesServ_desc', 'id');

type Any = (page: OpenPage) => boolean;

/**
 * A part's number and description come from the parts' list, by the element ids that keep them. Where any part will do, the
 * worker may describe one that the list lacks.
 */
function part<N extends string, D extends string>(numberId: N, descriptionId: D, any: Any = () => false) {
  const found = search(numberId, 'Número de parte:', {
    ...parts,
    /** A few parts have no name: their number says what they are. */
    async record(entry) {
      const found = await parts.record(entry);
      return found && { ...found, name: found.name || found.codigo };
    },
    by: () => 'buscador',
    fills: { [numberId]: 'codigo', [descriptionId]: 'name' },
    placeholder: 'Seleccionar Parte...',
  });
  const label = 'Descripción:';
  /** As long as the phone has no list, the worker describes the part. */
  const draw: typeof found.draw = (page, listed) => {
    const description = page.values[descriptionId] ? shown(label).draw(descriptionId, page) : nothing;
    return [
      found.draw(page, listed),
      listed.length && !any(page) ? description : text(label).draw(descriptionId, page),
    ];
  };
  const inputs = { [numberId]: noted('numero_parte'), [descriptionId]: noted('descripcion') };
  return {
    search: { ...found, draw },
    inputs: inputs as Record<N, Input<'numero_parte'>> & Record<D, Input<'descripcion'>>,
  };
}

// Needed parts

export const priorities: Record<string, string> = { 1: 'Seguridad', 2: 'Funcionalidad', 3: 'Programa' };

/** What is asked of a part that a machine needs, by element ids that end as the form's do. */
export function neededPart(ending: string, reason = `motivo_prioridad${ending}`, any?: Any) {
  const ids = {
    number: `numero_parte${ending}`,
    description: `descripcion${ending}`,
    priority: `prioridad${ending}`,
    reason,
    quantity: `cantidad${ending}`,
  };
  const { search, inputs } = part(ids.number, ids.description, any);
  const all: Inputs<typeof papeleta> = {
    ...inputs,
    [ids.priority]: choice('Prioridad:', 'prioridad', priorities),
    [ids.reason]: longText('Motivo de la prioridad:', 'motivo_pr'),
    [ids.quantity]: number('Cantidad:', 'cantidad'),
  };
  return { ids, search, inputs: all };
}

/** The lines of the slip in hand. */
export const lines = {
  id: 'table_papeleta',
  where: { id_equipo: machine },
  photo: 'foto_papeleta',
  lacking: { foto_papeleta: 'Sin evidencia' },
  texts: {
    'Número de parte': 'numero_parte',
    Descripción: 'descripcion',
    Prioridad: 'prioridad',
    Motivo: 'motivo_pr',
    Cantidad: 'cantidad',
  },
  words: { prioridad: (code: string) => priorities[code] ?? '' },
  removed: REMOVED,
} as const;

const saysAll = everyRow(papeleta, ['numero_parte', 'descripcion', 'prioridad', 'motivo_pr', 'cantidad'], lines.where);
const INCOMPLETE = 'Existen campos vacios en los registros, verifica que la información este completa';

/** Whether each line of the slip in hand says all that is needed to order the part; the worker learns when one does not. */
export async function canBeOrdered(report: number): Promise<boolean> {
  const can = await saysAll(report);
  if (!can) await say('info', INCOMPLETE);
  return can;
}

export const needsSlip = ({ values: { cotizacion } }: OpenPage) => isNeeded(cotizacion);
const hasSlip = (page: OpenPage) => needsSlip(page) || isPending(page.values.cotizacion);

type Asked = keyof ReturnType<typeof neededPart>['ids'] | 'photo';

interface Slip extends ReturnType<typeof neededPart> {
  /** The element id of the part's photo. */
  photo: string;
  /** What is said of a line that lacks something, in order: where the part is needed now, and in any case. */
  ifNeeded: { [A in Asked]?: string };
  always: { [A in Asked]?: string };
  says?: string;
}

/** The parts that a machine needs, below the answer that there are some. Of a slip that is completed later a line says less. */
export function neededParts({ search, inputs, ids, photo: photoId, ifNeeded, always, says = SAVED }: Slip): AnyBlock {
  const line = entry(papeleta, { ...inputs, [photoId]: photo('Foto de la pieza:', 'foto_papeleta') });
  const all = { ...ids, photo: photoId };
  const addLine = save(line, {
    refuses(page) {
      const asked = [...(needsSlip(page) ? Object.entries(ifNeeded) : []), ...Object.entries(always)];
      return asked.find(([what]) => !page.values[all[what as Asked]]?.trim())?.[1];
    },
    sets: () => ({ fecha_registro: dateTime(), id_equipo: machine() }),
    says,
  });
  return under(
    hasSlip,
    heading('Piezas por cotizar'),
    list(papeleta, lines),
    search,
    line,
    button('Agregar a la papeleta', addLine, 'secondary'),
  );
}

const ALL = "Todos los datos son requeridos, cuando la opción marcada de papeleta es 'Sí'";
/** As most slips ask for them. */
export const neededInSlip = neededParts({
  ...neededPart('C', 'motivo_pr'),
  photo: 'imagenC',
  ifNeeded: { number: ALL, description: ALL, reason: ALL, priority: ALL, quantity: ALL, photo: ALL },
  always: {
    reason: 'Describe el motivo de la Prioridad',
    priority: 'Selecciona una prioridad',
    photo: 'Favor de tomar una fotografía',
  },
});

// Installed parts

export const installed = {
  refaccion: oneOf('¿Se instalaron refacciones?', 'refacciones', options('refaccion', 'Sí', 'No')),
} as const;

const fitted = part('numero_parte', 'descripcion');
const fittedPart = entry(refacciones, {
  ...fitted.inputs,
  parte: number('Cantidad:', 'parte'),
  imagenC1: photo('Foto de la refacción:', 'foto_refa'),
});
const REQUIRED = 'Todos los datos son requeridos';
const addFitted = save(fittedPart, {
  requires: {
    numero_parte: REQUIRED,
    descripcion: REQUIRED,
    parte: REQUIRED,
    imagenC1: 'Favor de tomar una fotografía',
  },
  sets: () => ({ fecha_registro: dateTime(), id_equipo: machine() }),
  says: SAVED,
});

/** The parts that were installed, below the answer that there were some. */
export const installedParts = under(
  ({ values }) => values.refaccion === 'Sí',
  heading('Refacciones instaladas'),
  list(refacciones, {
    id: 'tabla_refacciones',
    where: { id_equipo: machine },
    photo: 'foto_refa',
    texts: { 'Número de parte': 'numero_parte', Descripción: 'descripcion', Cantidad: 'parte' },
    removed: REMOVED,
  }),
  fitted.search,
  fittedPart,
  button('Agregar refacción', addFitted, 'secondary'),
);
