import './style.css';
import './page.css';
import './home.css';
import './rows.css';
import './inputs.css';
import './records.css';
import './programme.css';
import './camera.css';
import { loadSigning } from '../kit/inputs/signature';
import { reason, say } from '../kit/page/dialogs';
import { register, startRouter } from '../kit/page/router';
import { placeArrival, resumeArrival } from '../kit/report/start';
import { onward } from '../kit/report/tour';
import { declare } from '../kit/report/type';
import { openDatabase } from '../platform/database';
import { whenOnline } from '../platform/network';
import { applyWaitingUpdate } from '../platform/updates';
import { menu } from '../shell/home';
import { followLink } from '../shell/links';
import { remindOfOpenReports } from '../shell/pending/notice';
import { EliminarActualizacionesAntiguas, EliminarRegistrosAntiguos } from '../shell/pending/purge';
import { EnviarCedulas } from '../shell/queue';
import { refreshDaily, refreshNewDay } from '../shell/refresh';
import { routes } from '../shell/routes';
import { createDatabase } from '../shell/schema';
import { countUnsent } from '../shell/sending';
import { keepSession, signedIn } from '../shell/session';
import { signedInTenant } from '../tenants';

const left = history.state;
if (!signedIn()) location.replace(`index.html${location.search}`);
else if (!(await applyWaitingUpdate())) start().catch(notOpened);

async function start() {
  keepSession();
  openDatabase();
  const tenant = await signedInTenant();
  register(...tenant.pages);
  declare(tenant.types);
  // First in the database's queue: whatever a page asks finds its tables.
  const tables = [...new Set([...tenant.types.flatMap((type) => type.tables), ...(tenant.tables ?? [])])];
  const opened = createDatabase(tables).then(() => true, notCreated);
  await startRouter(document.getElementById('app')!, {
    home: menu,
    later: routes,
    tools: onward,
    async startUp(home) {
      resumeArrival();
      loadSigning().catch(console.warn);
      // A window that may not have the database leaves everything else to the one that has it.
      if (!(await opened)) return;
      placeArrival().catch(console.warn);
      refreshDaily().then(home?.reload);
      EnviarCedulas();
      tenant.startUp?.();
      EliminarRegistrosAntiguos(tenant);
      EliminarActualizacionesAntiguas();
      if (!home) return;
      tenant.reminds?.();
      remindOfOpenReports(tenant, home);
    },
  });
  whenOnline(() => {
    EnviarCedulas();
    refreshDaily();
  });
  addEventListener('visibilitychange', refreshNewDay);
  await followLink(tenant);
}

/** The page that the worker left in view, which the home page has stood in for, is there again once the application opens. */
async function notOpened(error: unknown) {
  await say('error', reason(error), 'No se pudo abrir la aplicación');
  history.replaceState(left, '');
  location.reload();
}

/** A phone that has no room for a newer version's tables still sends what waits in the others. */
async function notCreated(error: unknown) {
  const opened = await countUnsent().then(
    () => true,
    () => false,
  );
  if (opened) say('error', reason(error), 'Aviso');
  else notOpened(error);
  return opened;
}
