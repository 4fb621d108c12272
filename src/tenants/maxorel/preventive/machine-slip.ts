import { and, eq } from 'drizzle-orm';
import { button } from '../../../kit/button';
import {
  type Fields,
  fieldsWhere,
  type Input,
  longText,
  oneOf,
  type Saving,
  save,
  savedEach,
  writing,
} from '../../../kit/fields';
import { type AnyBlock, type Page, page } from '../../../kit/page';
import { hasRows, storeRow } from '../../../kit/rows';
import { machine } from '../../../kit/start';
import { nextSection } from '../../../kit/tour';
import type { Transaction } from '../../../platform/database';
import { answers, inHand } from '../counted';
import { datos_eq, papeleta, visita_maxorel } from '../tables';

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

const answer = fieldsWhere(datos_eq, inHand, {
  cotizacion: oneOf('¿Requiere refacción?', 'papeleta', {
    'cotizacion-1': ['Sí', 1],
    'cotizacion-2': ['No', 2],
    'cotizacion-3': ['Pendiente', 3],
  }),
});
const answered = savedEach(
  writing(answer, async (tx, report, row) => {
    await answer.write(tx, report, row);
    await settleVisitSlip(tx, report);
  }),
);

export const remarksOfSlip = fieldsWhere(datos_eq, inHand, {
  observaciones_papeleta: longText('Observaciones de la papeleta:', 'observaciones_papeleta'),
});

interface MachineSlip<Id extends string> {
  /** The parts that the machine needs. */
  needed: AnyBlock;
  viaticos: Input<'viaticos'>;
  rest: Fields<typeof datos_eq, Id>;
  saving?: Saving<typeof datos_eq, Id>;
  /** What stands below. */
  more?: AnyBlock[];
}

/** The slip of one machine among several; one that is not needed after all loses its lines. */
export function machineSlip<Id extends string>({ needed, viaticos, rest, saving, more = [] }: MachineSlip<Id>): Page {
  const form = writing(rest, async (tx, report, row) => {
    await rest.write(tx, report, row);
    if (await hasRows(datos_eq, report, { ...inHand, papeleta: '2' }, tx)) {
      await tx.delete(papeleta).where(and(eq(papeleta.id_cedula, report), eq(papeleta.id_equipo, machine())));
    }
  });
  const expenses = savedEach(fieldsWhere(datos_eq, inHand, { viaticos }));
  const store = save(form, { next: nextSection, ...saving });
  return page('Papeleta', answered, needed, expenses, rest, ...more, button('Guardar', store));
}
