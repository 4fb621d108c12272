import { eq } from 'drizzle-orm';
import { ask, reason, say } from '../kit/dialogs';
import { cedulas_general, owner, type ReportType } from '../kit/report';
import { nameOf, type Table } from '../kit/table';
import { transaction } from '../platform/database';
import { signedInTenant } from '../tenants';

/** The caller has asked the worker already, or there is nothing to ask. */
const WITHOUT_ASKING = 2;

class NotDeleted extends Error {
  constructor(
    readonly table: Table,
    cause: unknown,
  ) {
    super(reason(cause));
  }
}

/** Removes a report and all its rows, or nothing. It may also have rows of a type that the worker chose first. */
export const removeReport = (report: number, types: Pick<ReportType, 'tables'>[]) =>
  transaction(async (tx) => {
    for (const table of new Set([cedulas_general, ...types.flatMap(({ tables }) => tables)])) {
      try {
        await tx.delete(table).where(eq(owner(table), report));
      } catch (error) {
        throw new NotDeleted(table, error);
      }
    }
  });

/** Discards an open report when the worker confirms it. Answers whether it is gone. */
export async function EliminarReg(report: number, tipo_cedula: string, asking?: number): Promise<boolean> {
  const { types } = await signedInTenant();
  const type = types.find(({ type }) => type === tipo_cedula);
  if (!type) return false;
  const question = 'Se eliminarán todos los datos de la cédula. ¿Deseas continuar?';
  if (asking !== WITHOUT_ASKING && !(await ask(question, 'Eliminar cédula', 'Eliminar'))) return false;
  try {
    await removeReport(report, types);
    return true;
  } catch (error) {
    const failed = error instanceof NotDeleted ? nameOf(error.table) : '';
    say('error', reason(error), type.deletionErrors?.[failed] ?? `Error al eliminar ${failed}`);
    return false;
  }
}
