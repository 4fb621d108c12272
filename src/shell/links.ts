import { go } from '../kit/page/router';
import type { Tenant } from '../kit/report/tenant';
import { store } from '../platform/store';

interface Target {
  view: NonNullable<Tenant['views']>[number];
  /** The server's number of the report, as the link has it. */
  idCedula: string;
}

/** What a link shows to a worker of a company: nothing, when it names another one or no view of theirs. */
export function target(link: URL, id_empresa: string, views: Tenant['views'] = {}): Target | undefined {
  const named = (name: string) => Number(link.searchParams.get(name) || Number.NaN);
  const view = named('id_empresa') === Number(id_empresa) ? views[named('seccion')] : undefined;
  return view ? { view, idCedula: link.searchParams.get('idCedula') ?? '' } : undefined;
}

/** Opens what the application's address asks for, once. */
export function followLink({ views }: Tenant) {
  const found = target(new URL(location.href), store.read('id_empresa'), views);
  history.replaceState(history.state, '', location.pathname + location.hash);
  if (!found) return;
  return go(found.view, { idCedula: found.idCedula });
}
