import { hasRows, storeRow } from '../../../kit/data/rows';
import {
  atOnce,
  type Fields,
  fields,
  type Input,
  longText,
  oneOf,
  type SaveRules,
  save,
} from '../../../kit/entries/fields';
import { button } from '../../../kit/page/button';
import { say } from '../../../kit/page/dialogs';
import { type AnyBlock, type OpenPage, type Operation, type Page, page } from '../../../kit/page/page';
import { ifSo, type Lack, lacksNothing, lacksRows, lacksValue, marking } from '../../../kit/report/checks';
import { every, everyRow, type Mark, nextSection } from '../../../kit/report/tour';
import type { Transaction } from '../../../platform/database';
import { answerCodes, hasHours, inHand, machinesOf } from '../counted';
import { allTogether, hours, saveHours } from '../hours';
import { installed, installedParts, options } from '../parts';
import { datos_eq, papeleta, refacciones, visita_maxorel } from '../tables';
import { canBeOrdered, lacksLines, lacksWords, neededIds, neededInSlip, needsSlip, orderLacks } from './lines';

/*
 * The work slip as a section of a visit. Beside it the section asks for travel expenses, and in some visits for the parts that
 * were installed and the hours.
 */

/** Whether travel expenses are considered. */
export const travel = oneOf('¿Considerar viáticos?', 'viaticos', options('viaticos', 'Sí', 'No'));

/** A line that was begun while the slip was pending may lack its part. */
const confirms = async (page: OpenPage) => !needsSlip(page) || canBeOrdered(page);

// Of the only machine

const answer = atOnce(
  fields(visita_maxorel, {
    cotizacion: oneOf('¿Se requiere papeleta?', 'papeleta', options('cotizacion', ...Object.keys(answerCodes))),
  }),
  { sets: ({ values }) => ({ estatus_ced: answerCodes[values.cotizacion!] }), says: '' },
);

const expenses = atOnce(fields(visita_maxorel, { viaticos: travel }), {});

const rest = fields(visita_maxorel, {
  observaciones_papeleta: longText('Observaciones:', 'observaciones_papeleta'),
  ...hours,
});
const guardar = saveHours(rest, {
  refuses: (page) =>
    needsSlip(page) &&
    !page.values.observaciones_papeleta?.trim() && [
      'observaciones_papeleta',
      "Por favor llena el campo de 'Observaciones'",
    ],
  titled: 'Alto',
  confirms,
  next: nextSection,
});

const saveSlip: Operation = async (page) => {
  const lines = await hasRows(papeleta, page.report);
  await guardar(page);
  if (lines && !(await hasRows(papeleta, page.report)))
    say('success', "Al seleccionar 'No' los registros de refacciones de su Papeleta se han eliminado");
};

const slipPage = (...fitted: AnyBlock[]) =>
  page('Papeleta', answer, neededInSlip, ...fitted, expenses, rest, allTogether, button('Guardar', saveSlip));

export const formServ19 = slipPage(atOnce(fields(visita_maxorel, installed), {}), installedParts);
/** Nothing is installed in a cold machine that is maintained. */
export const papeletaPMPGLM1EquipoFrio = slipPage();

const MODULE = "en el módulo 'Papeleta'";
const PARTS = "en el módulo de 'Papeleta' en la sección 'Refacciones'";
const needsLines: Mark = async (report) => (await machinesOf(report)).some(({ slip }) => slip === 'needed');
const hasParts: Mark = async (report) => (await machinesOf(report)).some(({ fitted }) => fitted);

/** What the order for the only machine lacks. What one of its parts lacks is filled in from its line. */
export const orderLacksOfOne = [
  marking(neededIds, ifSo(needsLines, lacksLines(0))),
  marking('table_papeleta', ifSo(needsLines, lacksWords(0))),
];
const slipLacks = [
  marking('cotizacion', lacksValue(visita_maxorel, { papeleta: `Por favor llena los campos obligatorios ${MODULE}` })),
  ...orderLacksOfOne,
  marking(
    'observaciones_papeleta',
    ifSo(
      needsLines,
      lacksValue(visita_maxorel, { observaciones_papeleta: `Por favor llena el campo 'Observaciones' ${MODULE}` }),
    ),
  ),
];
const partsLacks = [
  marking(
    'refaccion',
    lacksValue(visita_maxorel, {
      refacciones: "Por favor selecciona una opción de 'Refacciones Instaladas' en el módulo de 'Papeleta'",
    }),
  ),
  marking(
    ['numero_parte', 'descripcion', 'parte', 'imagenC1'],
    ifSo(
      hasParts,
      lacksRows(
        refacciones,
        `Por favor llena los campos ${MODULE}, debido a que seleccionaste: Sí en la sección 'Refacciones'`,
      ),
    ),
  ),
  ifSo(
    hasParts,
    lacksValue(refacciones, {
      numero_parte: `Por favor llena el campo 'Número de parte' ${PARTS}`,
      descripcion: `Por favor llena el campo 'Descripción' ${PARTS}`,
      parte: `Por favor llena el campo 'Cantidad' ${PARTS}`,
    }),
  ),
];
const expensesLack = marking(
  'viaticos',
  lacksValue(visita_maxorel, {
    viaticos: "Por favor selecciona una opción de 'Considerar viáticos' en el módulo de 'Papeleta'",
  }),
);

/** What a slip still lacks before its visit can be closed. What was installed is asked where a machine is repaired. */
export const slipMissing = (repair: boolean): Lack[] => [...slipLacks, ...(repair ? partsLacks : []), expensesLack];

/** A visit may be closed without hours; its slip is not done before they are saved. */
export const slipDone = (lacks: Lack[]): Mark => every(lacksNothing(...lacks), hasHours);

// Of one machine among several

/** A visit's slip is pending while any machine's is; else it is needed when any machine needs one. */
export async function settleVisitSlip(tx: Transaction, report: number) {
  for (const papeleta of ['Pendiente', 'Sí', 'No']) {
    const estatus_ced = answerCodes[papeleta]!;
    if (await hasRows(datos_eq, report, { papeleta: String(estatus_ced) }, tx)) {
      return storeRow(tx, visita_maxorel, report, { papeleta, estatus_ced });
    }
  }
  return storeRow(tx, visita_maxorel, report, { papeleta: null, estatus_ced: null });
}

const answered = atOnce(
  fields(
    datos_eq,
    {
      cotizacion: oneOf('¿Requiere refacción?', 'papeleta', {
        'cotizacion-1': ['Sí', 1],
        'cotizacion-2': ['No', 2],
        'cotizacion-3': ['Pendiente', 3],
      }),
    },
    inHand,
  ),
  { also: settleVisitSlip },
);

export const remarksOfSlip = fields(
  datos_eq,
  {
    observaciones_papeleta: longText('Observaciones de la papeleta:', 'observaciones_papeleta'),
  },
  inHand,
);

interface MachineSlip<Id extends string> {
  /** The parts that the machine needs. */
  needed: AnyBlock;
  viaticos: Input<'viaticos'>;
  rest: Fields<typeof datos_eq, Id>;
  saving?: SaveRules<typeof datos_eq, Id>;
  /** What stands below. */
  more?: AnyBlock[];
}

export const machineSlip = <Id extends string>({ needed, viaticos, rest, saving, more = [] }: MachineSlip<Id>): Page =>
  page(
    'Papeleta',
    answered,
    needed,
    atOnce(fields(datos_eq, { viaticos }, inHand)),
    rest,
    ...more,
    button('Guardar', save(rest, { confirms, next: nextSection, ...saving })),
  );

export const machineSlipDone = every(everyRow(datos_eq, ['papeleta', 'viaticos'], inHand), lacksNothing(orderLacks));
