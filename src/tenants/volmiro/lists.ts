import { getJSON, keepCatalogue } from '../../platform/catalogues';
import { parseList } from '../../platform/parse-list';
import { download, query } from '../../platform/servers';
import { tenant as txn } from '../txn';

export const SERVER = '/ZRT2/app/volmiro/demo';
const LISTS = '/ZRT2/app/ARCHIVOSJSONS';

const fetchFrom = (folder: string, names: string[]) =>
  Promise.all(
    names.map(async (name) => keepCatalogue(name, await download('main', `${LISTS}/${folder}/${name}.json`))),
  );

/** Downloads the lists that a role needs: the server names them in a list of its own. */
export async function fetchLists(role: string) {
  const names = await download('main', `${LISTS}/jsonName_volmiro_${role}.json`);
  await fetchFrom('volmiro', Object.values(parseList<string[]>(await names.text())));
}

/** Those from which a customer's report of a problem begins. */
export const fetchProblemLists = () => fetchFrom('txn', txn.catalogues as string[]);

/** Everybody's travel allowances. The phone keeps them for when there is no network: others may use it, too. */
const ALLOWANCES = 'listado_viaticos';
export const keptAllowances = () => getJSON<unknown>(ALLOWANCES);
export async function fetchAllowances(): Promise<unknown> {
  const all = await query('main', `${SERVER}/listadoViaticos.php`, {});
  await keepCatalogue(ALLOWANCES, new Response(JSON.stringify(all ?? [])));
  return all;
}
