import { ask } from '../kit/page/dialogs';
import { store } from '../platform/store';
import { keepAttempts } from './attempts';
import { countUnsent } from './sending';

/** Forgets the worker; their reports stay in the database, and wait there until they come back. */
export async function logaout() {
  // The way out is there even when the database does not open.
  const unsent = await countUnsent().then(
    (count) => count,
    () => 0,
  );
  const reports = unsent === 1 ? 'un reporte' : `${unsent} reportes`;
  const wait = `Tienes ${reports} sin enviar: si cierras sesión, no se enviará nada hasta que vuelvas a entrar en este teléfono.`;
  if (unsent && !(await ask(wait, 'Aviso', 'Cerrar sesión'))) return;
  store.clear();
  keepAttempts();
  location.replace('index.html');
}
