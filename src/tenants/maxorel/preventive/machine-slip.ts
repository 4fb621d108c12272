import { and, eq } from 'drizzle-orm';
import { button } from '../../../kit/button';
import {
  type Fields,
  fieldsWhere,
  type Input,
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
import type { Database } from '../../../platform/database';
import { answers } from '../pending-slips';
import { neededParts } from '../slip';
import { datos_eq, papeleta, visita_maxorel } from '../tables';

/** The row of the machine in hand. */
export const inHand = { id_datos: machine };

/** A visit's slip is pending while any machine's is; else it is needed when any machine needs one. */
export async function settleVisitSlip(tx: Database, report: number) {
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

/** The slip of one machine among several; one that is not needed after all loses its lines. */
export function machineSlip<Id extends string>(
  viaticos: Input<'viaticos'>,
  rest: Fields<typeof datos_eq, Id>,
  { refuses, ...saving }: Saving<typeof datos_eq, Id> = {},
  ...more: AnyBlock[]
): Page {
  const form = writing(rest, async (tx, report, row) => {
    await rest.write(tx, report, row);
    if (await hasRows(datos_eq, report, { ...inHand, papeleta: '2' }, tx)) {
      await tx.delete(papeleta).where(and(eq(papeleta.id_cedula, report), eq(papeleta.id_equipo, machine())));
    }
  });
  const store = save(form, {
    says: 'Se guardaron los datos correctamente',
    next: nextSection,
    ...saving,
    refuses: (page) =>
      (!page.values.cotizacion && "Selecciona una opción de 'Requiere refacción'") ||
      (!page.values.viaticos && "Selecciona una opción de 'Considerar viáticos'") ||
      refuses?.(page),
  });
  const expenses = savedEach(fieldsWhere(datos_eq, inHand, { viaticos }));
  return page('Papeleta', answered, neededParts, expenses, rest, ...more, button('Guardar', store));
}
