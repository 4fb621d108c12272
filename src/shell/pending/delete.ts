/*
 * Asks before it removes an open report, then tells the outcome in the words of the report's type
 * where it has some. A caller learns from the answer alone whether to refresh, since failures are
 * caught here.
 */
import { nameOf } from '../../kit/data/table';
import { askToLose, reason, say } from '../../kit/page/dialogs';
import { NotDeleted, removeReport } from '../../kit/report/removal';
import { signedInTenant } from '../../tenants';

/** Discards an open report when the worker confirms it, who reads which one it is. Answers whether it is gone. */
export async function EliminarReg(report: number, tipo_cedula: string, named: string): Promise<boolean> {
  const { types, cedula = 'cedula' } = await signedInTenant();
  const type = types.find(({ type }) => type === tipo_cedula);
  // An unknown type ends it before the question, without a message.
  if (!type) return false;
  const question = `Estas apunto de eliminar todos los datos de la ${cedula}, ¿Estas seguro continuar con la acción?`;
  if (!(await askToLose(`${question}\n\n${named}`, 'Aviso', 'Eliminar'))) return false;
  try {
    await removeReport(report, types);
    if (type.deleted) say('success', ...type.deleted);
    return true;
  } catch (error) {
    // The table that could not be emptied selects the type's own title for the error; any other
    // error leaves the name empty.
    const failed = error instanceof NotDeleted ? nameOf(error.table) : '';
    say('error', reason(error), type.deletionErrors?.[failed] ?? `Error al eliminar ${failed}`);
    return false;
  }
}
