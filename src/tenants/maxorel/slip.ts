import { eq } from 'drizzle-orm';
import { nothing } from 'lit-html';
import { button, heading } from '../../kit/button';
import { ifRows, lacksRows, lacksValue } from '../../kit/checks';
import { dateTime } from '../../kit/dates';
import { say } from '../../kit/dialogs';
import {
  add,
  choice,
  entry,
  fields,
  type Input,
  longText,
  noted,
  number,
  oneOf,
  saved,
  shown,
  text,
  writing,
} from '../../kit/fields';
import { list } from '../../kit/list';
import { type OpenPage, type Operation, onlyIf, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { hasRows, storeRow } from '../../kit/rows';
import { catalogued, search } from '../../kit/search';
import { machine } from '../../kit/start';
import { nextSection } from '../../kit/tour';
import { allTogether, hours, saveHours } from './hours';
import { answers, isPending } from './pending-slips';
import { papeleta, refacciones, visita_maxorel } from './tables';

/*
 * The work slip lists the parts that the machine needs; beside it the visit's page asks for the parts that were installed, for
 * travel expenses and for the hours.
 */

const options = (id: string, ...texts: string[]) =>
  Object.fromEntries(texts.map((text, index) => [`${id}-${index + 1}`, [text, text] as const]));

const parts = catalogued('getPartesServ', 'getPartesServ_desc', 'id');

/** A part's number and description come from the parts' list, by the element ids that keep them. */
function part<N extends string, D extends string>(numberId: N, descriptionId: D) {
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
    return [found.draw(page, listed), listed.length ? description : text(label).draw(descriptionId, page)];
  };
  const inputs = { [numberId]: noted('numero_parte'), [descriptionId]: noted('descripcion') };
  return {
    search: { ...found, draw },
    inputs: inputs as Record<N, Input<'numero_parte'>> & Record<D, Input<'descripcion'>>,
  };
}

// The slip

const priorities: Record<string, string> = { 1: 'Seguridad', 2: 'Funcionalidad', 3: 'Programa' };

const answer = saved(
  fields(visita_maxorel, {
    cotizacion: oneOf('¿Se requiere papeleta?', 'papeleta', options('cotizacion', ...Object.keys(answers))),
  }),
  { sets: ({ values }) => ({ estatus_ced: answers[values.cotizacion!] }), says: '' },
);

/** A machine among several keeps its answer as a code. */
export const isNeeded = ({ values: { cotizacion } }: OpenPage) => cotizacion === 'Sí' || cotizacion === '1';
const hasSlip = (page: OpenPage) => isNeeded(page) || isPending(page.values.cotizacion);

export const needs = part('numero_parteC', 'descripcionC');

/** What is asked of a part that the machine needs. */
export const needed = {
  ...needs.inputs,
  prioridadC: choice('Prioridad:', 'prioridad', priorities),
  motivo_pr: longText('Motivo de la prioridad:', 'motivo_pr'),
  cantidadC: number('Cantidad:', 'cantidad'),
};
const line = entry(papeleta, { ...needed, imagenC: photo('Foto de la pieza:', 'foto_papeleta') });

/** The lines of the slip in hand. */
export const lines = {
  id: 'table_papeleta',
  where: { id_equipo: machine },
  photo: 'foto_papeleta',
  texts: {
    'Número de parte': 'numero_parte',
    Descripción: 'descripcion',
    Prioridad: 'prioridad',
    Motivo: 'motivo_pr',
    Cantidad: 'cantidad',
  },
  words: { prioridad: (code: string) => priorities[code] ?? '' },
  removed: 'El registro se elimino satisfactoriamente',
} as const;

/** What a line lacks; of a slip that is completed later it needs less. */
function lineLacks(page: OpenPage) {
  const { values } = page;
  if (isNeeded(page)) {
    const empty = Object.keys(line.inputs).some((id) => !values[id]);
    return empty && "Todos los datos son requeridos, cuando la opción marcada de papeleta es 'Sí'";
  }
  if (!values.motivo_pr) return 'Describe el motivo de la Prioridad';
  if (!values.prioridadC) return 'Selecciona una prioridad';
  return !values.imagenC && 'Favor de tomar una fotografía';
}

export const guardarPapeletaServ = add(line, {
  refuses: lineLacks,
  sets: () => ({ fecha_registro: dateTime(), id_equipo: machine() }),
  says: 'Datos guardados correctamente',
});

/** The parts that are needed, below the answer that there are some. */
export const neededParts = onlyIf(
  hasSlip,
  heading('Piezas por cotizar'),
  needs.search,
  line,
  button('Agregar a la papeleta', guardarPapeletaServ, 'secondary'),
  list(papeleta, lines),
);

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
export const guardarRefasServ = add(fittedPart, {
  requires: {
    numero_parte: REQUIRED,
    descripcion: REQUIRED,
    parte: REQUIRED,
    imagenC1: 'Favor de tomar una fotografía',
  },
  sets: () => ({ fecha_registro: dateTime(), id_equipo: machine() }),
  says: 'Datos guardados correctamente',
});

/** The parts that were installed, below the answer that there were some. */
export const installedParts = onlyIf(
  ({ values }) => values.refaccion === 'Sí',
  heading('Refacciones instaladas'),
  fitted.search,
  fittedPart,
  button('Agregar refacción', guardarRefasServ, 'secondary'),
  list(refacciones, {
    id: 'tabla_refacciones',
    where: { id_equipo: machine },
    photo: 'foto_refa',
    texts: { 'Número de parte': 'numero_parte', Descripción: 'descripcion', Cantidad: 'parte' },
  }),
);

// Expenses, observations and hours

const expenses = saved(
  fields(visita_maxorel, {
    viaticos: oneOf('¿Considerar viáticos?', 'viaticos', options('viaticos', 'Sí', 'No')),
  }),
  { says: '' },
);

/** A slip that is not needed after all loses its lines. */
const rest = writing(
  fields(visita_maxorel, {
    cotizacion: { ...noted('papeleta'), empty: null },
    observaciones_papeleta: longText('Observaciones:', 'observaciones_papeleta'),
    ...hours,
  }),
  async (tx, report, row) => {
    await storeRow(tx, visita_maxorel, report, row);
    if (row.papeleta === 'No') await tx.delete(papeleta).where(eq(papeleta.id_cedula, report));
  },
);

const saveRest = saveHours(rest, nextSection);

export const guardarCotiza: Operation = async (page) => {
  const { cotizacion, observaciones_papeleta } = page.values;
  if (cotizacion === 'Sí' && !observaciones_papeleta) {
    return say('warning', "Por favor llena el campo de 'Observaciones'", 'Alto');
  }
  const lines = await hasRows(papeleta, page.report);
  await saveRest(page);
  if (lines && !(await hasRows(papeleta, page.report)))
    say('success', "Al seleccionar 'No' los registros de refacciones de su Papeleta se han eliminado");
};

export const formServ19 = page(
  'Papeleta',
  answer,
  neededParts,
  saved(fields(visita_maxorel, installed), { says: '' }),
  installedParts,
  expenses,
  rest,
  allTogether,
  button('Guardar', guardarCotiza),
);

const MODULE = "en el módulo 'Papeleta'";
const PARTS = "en el módulo de 'Papeleta' en la sección 'Refacciones'";
export const slipLacks = [
  lacksValue(visita_maxorel, { papeleta: `Por favor llena los campos obligatorios ${MODULE}` }),
  ifRows(
    visita_maxorel,
    { papeleta: 'Sí' },
    lacksRows(papeleta, `Por favor llena los campos ${MODULE} porque marcaste la papeleta como: Sí.`),
    lacksValue(papeleta, {
      numero_parte: `Por favor llena el campo 'Número de parte' ${MODULE}`,
      descripcion: `Por favor llena el campo 'Descripción' ${MODULE}`,
      prioridad: `Por favor llena el campo 'Prioridad' ${MODULE}`,
      motivo_pr: `Por favor llena el campo 'Motivo de la prioridad' ${MODULE}`,
      cantidad: `Por favor llena el campo 'Cantidad' ${MODULE}`,
    }),
    lacksValue(visita_maxorel, { observaciones_papeleta: `Por favor llena el campo 'Observaciones' ${MODULE}` }),
  ),
];
export const partsLacks = [
  lacksValue(visita_maxorel, {
    refacciones: "Por favor selecciona una opción de 'Refacciones Instaladas' en el módulo de 'Papeleta'",
  }),
  ifRows(
    visita_maxorel,
    { refacciones: 'Sí' },
    lacksRows(
      refacciones,
      `Por favor llena los campos ${MODULE}, debido a que seleccionaste: Sí en la sección 'Refacciones'`,
    ),
    lacksValue(refacciones, {
      numero_parte: `Por favor llena el campo 'Número de parte' ${PARTS}`,
      descripcion: `Por favor llena el campo 'Descripción' ${PARTS}`,
      parte: `Por favor llena el campo 'Cantidad' ${PARTS}`,
    }),
  ),
];
export const expensesLack = lacksValue(visita_maxorel, {
  viaticos: "Por favor selecciona una opción de 'Considerar viáticos' en el módulo de 'Papeleta'",
});
