import { ask } from '../kit/page/dialogs';
import { online } from '../platform/network';
import { store } from '../platform/store';
import { signedInTenant } from '../tenants';
import { keepAttempts } from './attempts';
import { countUnsent } from './sending';

const counted = (count: number, one: string, many: string) => (count ? [count === 1 ? one : `${count} ${many}`] : []);

/** What the worker leaves behind unsent, in words. */
async function unsent(): Promise<string> {
  const { waits } = await signedInTenant();
  const [reports, others] = await Promise.all([countUnsent(), waits?.('own')]);
  return [
    ...counted(reports, 'un reporte', 'reportes'),
    ...counted(others?.length ?? 0, 'un registro', 'registros'),
  ].join(' y ');
}

const OFFLINE = 'No tienes internet: si cierras sesión, no podrás volver a entrar hasta que tengas conexión.';

/** Forgets the worker; their reports stay in the database, and wait there until they come back. */
export async function logaout() {
  // The way out is there even when the database does not open.
  const left = await unsent().catch(() => '');
  const wait = `Tienes ${left} sin enviar: si cierras sesión, no se enviará nada hasta que vuelvas a entrar en este teléfono.`;
  const warnings = [...(online() ? [] : [OFFLINE]), ...(left ? [wait] : [])];
  if (warnings.length && !(await ask(warnings.join('\n\n'), 'Aviso', 'Cerrar sesión'))) return;
  store.clear();
  keepAttempts();
  location.replace('index.html');
}
