import { cedulas_general } from '../../kit/data/report';
import { hasRows, readLengths, storeRow } from '../../kit/data/rows';
import { button } from '../../kit/page/button';
import { unsavedPages } from '../../kit/page/drafts';
import { type AnyBlock, fitting, group, type Operation, type Page } from '../../kit/page/page';
import { replace, titleOf } from '../../kit/page/router';
import { transaction } from '../../platform/database';
import * as all from './tables';

/*
 * What a visit is to, and by which form, is chosen once it has begun. A wrong choice can be made anew as long as nothing hangs on
 * it.
 */

type Visit = Partial<typeof all.visita_maxorel.$inferSelect>;

/** Keeps what is chosen of a visit that has begun, and opens the page that follows. */
export const choose =
  (chosen: Visit, next: Page | string, tipo_cedula?: string): Operation =>
  async ({ report }) => {
    await transaction(async (tx) => {
      if (tipo_cedula) await storeRow(tx, cedulas_general, report, { tipo_cedula });
      await storeRow(tx, all.visita_maxorel, report, chosen);
    });
    await replace(next);
  };

const { visita_maxorel, ...others } = all;

/** What the sections of a visit store in its row. */
const filledIn = [
  'como_encontro',
  'voltaje',
  'amp',
  'wc',
  'tierra_fisica',
  'diagnotico_corecto',
  'nombre_comercial',
  'comentarios_entrega',
  'trabajo_realizado',
  'papeleta',
  'refacciones',
  'viaticos',
  'H_totales',
  'estatus_ced',
  'filtro',
  'extracion',
  'transformadores_rational',
  'gas_20',
  'observacion_rational',
] as const;

/** What the page of a visit's general data is called, in every form. */
const GENERAL = 'Datos generales';

/** Whether a visit holds no more than its arrival and its general data. */
async function isUntouched(report: number): Promise<boolean> {
  const lengths = await readLengths(visita_maxorel, report, filledIn);
  if (Object.values(lengths ?? {}).some(Boolean)) return false;
  const rows = await Promise.all(Object.values(others).map((table) => hasRows(table, report)));
  if (rows.some(Boolean)) return false;
  return [...(await unsavedPages(report))].every((route) => titleOf(route) === GENERAL);
}

/** The way back to the choice, with the visit as it was on arrival. */
export const chooseAnew = (arrived: Visit, menu: string, tipo_cedula?: string): AnyBlock =>
  fitting(async ({ report }) =>
    (await isUntouched(report))
      ? button(
          'Elegir otro equipo o formulario',
          choose({ ...arrived, type_equipo: null }, menu, tipo_cedula),
          'secondary',
        )
      : group(),
  );
