import './style.css';
import './menu.css';
import { reason, say } from '../kit/dialogs';
import { register, startRouter } from '../kit/router';
import { remindOfOpenReports } from '../pending/notice';
import { EliminarActualizacionesAntiguas, EliminarRegistrosAntiguos } from '../pending/purge';
import { openDatabase } from '../platform/database';
import { applyWaitingUpdate } from '../platform/updates';
import { menu } from '../shell/home';
import { followLink } from '../shell/links';
import { refreshDaily } from '../shell/refresh';
import { routes } from '../shell/routes';
import { createDatabase } from '../shell/schema';
import { EnviarCedulas } from '../shell/sending';
import { signedIn } from '../shell/session';
import { signedInTenant } from '../tenants';

if (!signedIn()) location.replace('index.html');
else if (!(await applyWaitingUpdate())) start();

async function start() {
  openDatabase();
  const tenant = await signedInTenant();
  register(...tenant.pages);
  // First in the database's queue: whatever a page asks finds its tables.
  const tables = [...new Set([...tenant.types.flatMap((type) => type.tables), ...(tenant.tables ?? [])])];
  createDatabase(tables).catch(notOpened);
  await startRouter(document.getElementById('app')!, {
    home: menu,
    later: routes,
    startUp(home) {
      refreshDaily().then(home.reload, (error) => console.warn(reason(error)));
      EnviarCedulas();
      tenant.startUp?.();
      remindOfOpenReports(tenant);
      EliminarRegistrosAntiguos(tenant);
      EliminarActualizacionesAntiguas();
    },
  });
  await followLink(tenant);
}

async function notOpened(error: unknown) {
  await say('error', reason(error), 'No se pudo abrir la aplicación');
  location.reload();
}
