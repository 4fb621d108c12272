import { dateTime, dayOf, daysBetween } from '../kit/data/dates';
import { Actualizaciones, lastRefresh } from '../kit/report/refreshes';
import { keepCatalogue, sayArrived } from '../platform/catalogues';
import { db } from '../platform/database';
import { online } from '../platform/network';
import { download } from '../platform/servers';
import { store } from '../platform/store';
import { signedInTenant } from '../tenants';
import { sendOwed } from './queue';

/** Downloads the tenant's lists. One that fails holds up no other, but the refresh counts only when all have arrived. */
export async function updateData() {
  const { folder, catalogues = [], refresh } = await signedInTenant();
  const names = typeof catalogues === 'function' ? catalogues() : catalogues;
  const lists = await Promise.allSettled(
    names.map(async (name) =>
      keepCatalogue(name, await download('main', `/ZRT2/app/ARCHIVOSJSONS/${folder}/${name}.json`)),
    ),
  );
  await refresh?.();
  sendOwed();
  const failed = lists.find((list) => list.status === 'rejected');
  if (failed) throw failed.reason;
  await db.insert(Actualizaciones).values({ Fecha: dateTime(), IdUsuario: Number(store.read('id_usuario')) });
  sayArrived();
}

let refreshing: Promise<void> | undefined;

/** The lists are refreshed once a day, as soon as there is a network. */
export function refreshDaily(): Promise<void> {
  refreshing ??= refreshIfDue().finally(() => {
    refreshing = undefined;
  });
  return refreshing;
}

async function refreshIfDue() {
  const last = dayOf((await lastRefresh()) ?? '');
  if (online() && !(last && daysBetween(last, new Date()) === 0)) await updateData();
}
