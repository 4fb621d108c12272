/*
 * Builds the slip page of a visit to one machine, and the checks that tell what the slip still
 * lacks. The answer about parts steers both: it sets estatus_ced, opens the inputs for needed
 * parts and decides whether remarks are required. The button saves the remarks and the hours, and
 * drops lines that the answer no longer calls for. The checks read the stored rows, so they also
 * hold when the page is not open.
 */
import { hasRows } from '../../kit/data/rows';
import { atOnce, fields, longText, oneOf } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, page } from '../../kit/page/page';
import { ifSo, type Lack, lacksNothing, lacksRows, lacksValue } from '../../kit/report/checks';
import { every, type Mark, nextSection } from '../../kit/report/tour';
import { answers, dropUnneeded, hasHours, machinesOf } from './counted';
import { allTogether, hours, saveHours } from './hours';
import { installed, installedParts, neededInSlip, needsSlip, options, travel } from './slip-lines';
import { papeleta, refacciones, visita_maxorel } from './tables';

/*
 * The work slip of a visit to one machine. Beside it the page asks for the parts that were installed, for travel expenses and for
 * the hours.
 */

const answer = atOnce(
  fields(visita_maxorel, {
    cotizacion: oneOf('¿Se requiere papeleta?', 'papeleta', options('cotizacion', ...Object.keys(answers))),
  }),
  { sets: ({ values }) => ({ estatus_ced: answers[values.cotizacion!] }), says: '' },
);

const expenses = atOnce(fields(visita_maxorel, { viaticos: travel }), {});

const rest = fields(visita_maxorel, {
  observaciones_papeleta: longText('Observaciones:', 'observaciones_papeleta'),
  ...hours,
});
/**
 * Dropping the unneeded lines is part of this save, which is why saveSlip has to look at the lines
 * on both sides of the call.
 */
const store = saveHours(rest, {
  // Remarks are required only while parts are needed now, and blanks alone do not count as
  // remarks. With any other answer the check gives false.
  refuses: (page) =>
    needsSlip(page) &&
    !page.values.observaciones_papeleta?.trim() && [
      'observaciones_papeleta',
      "Por favor llena el campo de 'Observaciones'",
    ],
  titled: 'Alto',
  also: dropUnneeded,
  next: nextSection,
});

const saveSlip: Operation = async (page) => {
  // This has to be read before the save, since afterwards lines that were dropped cannot be told
  // from lines that never existed. If the save is refused, the lines are still there and the
  // message about their removal stays away.
  const lines = await hasRows(papeleta, page.report);
  await store(page);
  if (lines && !(await hasRows(papeleta, page.report)))
    say('success', "Al seleccionar 'No' los registros de refacciones de su Papeleta se han eliminado");
};

/**
 * The extra blocks go between the needed parts and the travel expenses.
 */
const slipPage = (...fitted: AnyBlock[]) =>
  page('Papeleta', answer, neededInSlip, ...fitted, expenses, rest, allTogether, button('Guardar', saveSlip));

/**
 * The answer in the first block decides whether the second one shows: installedParts appears when
 * refaccion is 'Sí'.
 */
export const formServ19 = slipPage(atOnce(fields(visita_maxorel, installed), {}), installedParts);
/** Nothing is installed in a cold machine that is maintained. */
export const papeletaPMPGLM1EquipoFrio = slipPage();

const MODULE = "en el módulo 'Papeleta'";
const PARTS = "en el módulo de 'Papeleta' en la sección 'Refacciones'";
/**
 * One machine with a needed slip is enough. A pending slip does not count, so its lines may still
 * have gaps when the visit is checked, and a report without machines gives false.
 */
const needsLines: Mark = async (report) => (await machinesOf(report)).some(({ slip }) => slip === 'needed');
const hasParts: Mark = async (report) => (await machinesOf(report)).some(({ fitted }) => fitted);

/**
 * The question itself must be answered in any case. The rest applies when needsLines holds: first
 * that there are lines at all, then that their columns are filled in, and last the remarks of the
 * visit.
 */
const slipLacks = [
  lacksValue(visita_maxorel, { papeleta: `Por favor llena los campos obligatorios ${MODULE}` }),
  ifSo(
    needsLines,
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
/**
 * Built like slipLacks, with hasParts as the condition: whoever answers that nothing was installed
 * is not asked for rows in refacciones.
 */
const partsLacks = [
  lacksValue(visita_maxorel, {
    refacciones: "Por favor selecciona una opción de 'Refacciones Instaladas' en el módulo de 'Papeleta'",
  }),
  ifSo(
    hasParts,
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
/**
 * A single check, not a list, so slipMissing adds it without a spread: a repair is held to five
 * entries, other visits to three.
 */
const expensesLack = lacksValue(visita_maxorel, {
  viaticos: "Por favor selecciona una opción de 'Considerar viáticos' en el módulo de 'Papeleta'",
});

/** What a slip still lacks before its visit can be closed. What was installed is asked where a machine is repaired. */
export const slipMissing = (repair: boolean): Lack[] => [...slipLacks, ...(repair ? partsLacks : []), expensesLack];

/** A visit may be closed without hours; its slip is not done before they are saved. */
export const slipDone = (lacks: Lack[]): Mark => every(lacksNothing(...lacks), hasHours);
