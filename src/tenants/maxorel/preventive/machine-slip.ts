import { hasRows, storeRow } from '../../../kit/data/rows';
import {
  atOnce,
  type Fields,
  fields,
  type Input,
  longText,
  oneOf,
  type Saving,
  save,
} from '../../../kit/entries/fields';
import { button } from '../../../kit/page/button';
import { type AnyBlock, type Page, page } from '../../../kit/page/page';
import { nextSection } from '../../../kit/report/tour';
import type { Transaction } from '../../../platform/database';
import { answers, dropUnneeded, inHand } from '../counted';
import { canBeOrdered, needsSlip } from '../slip-lines';
import { datos_eq, visita_maxorel } from '../tables';

/** A visit's slip is pending while any machine's is; else it is needed when any machine needs one. */
export async function settleVisitSlip(tx: Transaction, report: number) {
  for (const papeleta of ['Pendiente', 'Sí', 'No']) {
    const estatus_ced = answers[papeleta]!;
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
  saving?: Saving<typeof datos_eq, Id>;
  /** What stands below. */
  more?: AnyBlock[];
}

/** The slip of one machine among several. */
export const machineSlip = <Id extends string>({ needed, viaticos, rest, saving, more = [] }: MachineSlip<Id>): Page =>
  page(
    'Papeleta',
    answered,
    needed,
    atOnce(fields(datos_eq, { viaticos }, inHand)),
    rest,
    ...more,
    button(
      'Guardar',
      save(rest, {
        // A line that was begun while the slip was pending may lack its part.
        confirms: async (page) => !needsSlip(page) || canBeOrdered(page.report),
        also: dropUnneeded,
        next: nextSection,
        ...saving,
      }),
    ),
  );
