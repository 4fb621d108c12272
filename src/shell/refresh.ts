import { date, dateTime } from '../kit/data/dates';
import { workerId } from '../kit/data/report';
import { reason } from '../kit/page/dialogs';
import { Actualizaciones } from '../kit/report/refreshes';
import { keepCatalogue, sayArrived } from '../platform/catalogues';
import { db } from '../platform/database';
import { online } from '../platform/network';
import { download, Refused } from '../platform/servers';
import { store } from '../platform/store';
import { signedInTenant } from '../tenants';
import { sendOwed } from './queue';

/** The day of the last refresh, as long as the session lasts: whoever signs in may be of another company, division or route. */
const REFRESHED = 'actualizado';

/** The lists that have come since all were asked for, and the day of that. */
const arrived = new Set<string>();
let today = '';

/** Downloads the tenant's lists anew. Those that fail come with the next daily refresh, which is due again. */
export function updateData(): Promise<void> {
  arrived.clear();
  store.forget(REFRESHED);
  return complete();
}

/** Downloads what is missing. A list that fails holds up no other, but the refresh counts only when all have arrived. */
async function complete() {
  const { folder, catalogues = [], refresh } = await signedInTenant();
  const names = typeof catalogues === 'function' ? catalogues() : catalogues;
  if (today !== date()) arrived.clear();
  today = date();
  const missing = names.filter((name) => !arrived.has(name));
  const lists = await Promise.allSettled(
    missing.map(async (name) => {
      await keepCatalogue(name, await download('main', `/ZRT2/app/ARCHIVOSJSONS/${folder}/${name}.json`));
      arrived.add(name);
    }),
  );
  await refresh?.();
  sendOwed();
  const failures = lists.flatMap((list) => (list.status === 'rejected' ? [list.reason] : []));
  if (failures.length) throw failures.find(isPassing) ?? failures[0];
  await db.insert(Actualizaciones).values({ Fecha: dateTime(), IdUsuario: workerId() });
  store.note({ [REFRESHED]: date() });
  arrived.clear();
  sayArrived();
}

/** What a server refuses now it will refuse in a minute. */
const isPassing = (error: unknown) => !(error instanceof Refused);

let refreshing: Promise<void> | undefined;
let again: ReturnType<typeof setTimeout>;
/** The pause before a refresh that broke off goes on, in ms: workers read that their lists are on the way. */
const PAUSE = 60_000;

/** The lists are refreshed once a day, as soon as there is a network. */
export function refreshDaily(): Promise<void> {
  clearTimeout(again);
  refreshing ??= refreshIfDue()
    .catch((error) => {
      console.warn(reason(error));
      if (isPassing(error)) again = setTimeout(refreshDaily, PAUSE);
    })
    .finally(() => {
      refreshing = undefined;
    });
  return refreshing;
}

/** A phone may keep the application open overnight, with a report in hand: the new day begins when it is looked at again. */
export function refreshNewDay() {
  if (!document.hidden && today !== date()) refreshDaily();
}

async function refreshIfDue() {
  if (online() && store.read(REFRESHED) !== date()) await complete();
}
