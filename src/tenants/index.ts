/*
 * Finds the code of a client company by its name and loads it on demand. The table holds only a
 * name and an import function per folder, so reading it loads no company. `tenantNamed` looks the
 * name up, loads the module, and lays what the worker's role changes over the company's own
 * settings. Both the company name and the role come from the store, so they must be there before
 * the signed-in company is asked for.
 */
import type { Tenant } from '../kit/report/tenant';
import { store } from '../platform/store';
import { loadPart } from '../platform/updates';

interface Entry {
  /** `id_empresa` and `nombre_empresa` of its workers. */
  id: number;
  /**
   * Compared letter for letter with the stored company name, so the mixed capitals here matter:
   * 'Kolmar' would not find 'KOLMAR'.
   */
  name: string;
  /**
   * The import runs only when this is called, and the module must export a `tenant`.
   */
  load(): Promise<{ tenant: Tenant }>;
}

/** The client companies by their folder. Only the signed-in worker's is ever loaded. */
export const tenants: Record<string, Entry> = {
  vantu: { id: 1, name: 'Vantu', load: () => import('./vantu') },
  kolmar: { id: 2, name: 'KOLMAR', load: () => import('./kolmar') },
  txn: { id: 3, name: 'TXN', load: () => import('./txn') },
  jv: { id: 4, name: 'J&V', load: () => import('./jv') },
  quenmors: { id: 5, name: 'Quenmors', load: () => import('./quenmors') },
  pelmo: { id: 6, name: 'Pelmo', load: () => import('./pelmo') },
  vesmara: { id: 7, name: 'Vesmara', load: () => import('./vesmara') },
  maxorel: { id: 8, name: 'Maxorel', load: () => import('./maxorel') },
  tandiq: { id: 9, name: 'Tandiq', load: () => import('./tandiq') },
  ovk: { id: 10, name: 'OVK', load: () => import('./ovk') },
  kh: { id: 11, name: 'KH', load: () => import('./kh') },
  lomarda: { id: 12, name: 'Lomarda', load: () => import('./lomarda') },
  sorvana: { id: 14, name: 'Sorvana', load: () => import('./sorvana') },
  halcyra: { id: 15, name: 'Halcyra', load: () => import('./halcyra') },
  ejecutivos: { id: 16, name: 'Pelmo Ejecutivos', load: () => import('./supervisores') },
  ostrel: { id: 17, name: 'Ostrel', load: () => import('./ostrel') },
  wrenlo: { id: 18, name: 'Wrenlo', load: () => import('./wrenlo') },
  cubrant: { id: 19, name: 'Cubrant', load: () => import('./cubrant') },
  quenmorsl: { id: 20, name: 'QuenmorsL', load: () => import('./quenmorsl') },
  quenmors2: { id: 21, name: 'Quenmors2', load: () => import('./quenmors2') },
  pelvio: { id: 22, name: 'Pelvio', load: () => import('./pelvio') },
  sales_vantu: { id: 23, name: 'Sales_vantu', load: () => import('./sales_vantu') },
  sales_pelmo: { id: 24, name: 'sales_pelmo', load: () => import('./sales_pelmo') },
  jebra: { id: 25, name: 'Jebra', load: () => import('./jebra') },
  fenda04: { id: 26, name: 'Fenda04', load: () => import('./fenda04') },
  brevanto: { id: 27, name: 'Brevanto', load: () => import('./brevanto') },
  nrx: { id: 30, name: 'NRX', load: () => import('./nrx') },
  hostaro: { id: 31, name: 'Hostaro', load: () => import('./hostaro') },
  demostradoras: { id: 32, name: 'Demostradoras', load: () => import('./demostradoras') },
  supervisores: { id: 34, name: 'Pelmo Supervisores', load: () => import('./supervisores') },
  energia: { id: 33, name: 'Energia', load: () => import('./energia') },
  gondal50: { id: 35, name: 'GONDAL50', load: () => import('./gondal50') },
  nautek: { id: 36, name: 'Nautek', load: () => import('./nautek') },
  trulo: { id: 37, name: 'TRULO', load: () => import('./trulo') },
  cavendra: { id: 38, name: 'CAVENDRA', load: () => import('./cavendra') },
  rendalo: { id: 39, name: 'RENDALO', load: () => import('./rendalo') },
  otrav: { id: 40, name: 'OTRAV', load: () => import('./otrav') },
  temarin: { id: 41, name: 'GRUPO_TEMARIN', load: () => import('./temarin') },
  kestaserv: { id: 42, name: 'KESTASERV', load: () => import('./kestaserv') },
  volmiro: { id: 43, name: 'VOLMIRO', load: () => import('./volmiro') },
  ezr: { id: 44, name: 'EZR', load: () => import('./ezr') },
  kalvesh: { id: 45, name: 'KALVESH', load: () => import('./kalvesh') },
  velcaro: { id: 46, name: 'VELCARO_MX', load: () => import('./velcaro') },
};

/** A company by its name, with the folder's name that its addresses on the servers carry too. */
export async function tenantNamed(company: string | null): Promise<Tenant & { folder: string }> {
  // The first match wins, so two companies must not share a name. A null company matches nothing.
  const found = Object.entries(tenants).find(([, { name }]) => name === company);
  // An unknown or absent company gives an empty tenant instead of an error, so callers can read
  // `types` and `pages` without a check.
  if (!found) return { folder: '', types: [], pages: [] };
  // The folder is the key in the table, not the path of the import: `ejecutivos` and
  // `supervisores` load the same module but keep different folder names.
  const [folder, { load }] = found;
  const { tenant } = await loadPart(load);
  // Later spreads win, so a field set for the role replaces the company's whole field; a `types`
  // list there is not merged with the general one. A role without an entry spreads undefined,
  // which adds nothing.
  return { folder, ...tenant, ...tenant.roles?.[store.read('rol')] };
}

/** The signed-in worker's company. */
export const signedInTenant = () => tenantNamed(store.read('nombre_empresa'));
