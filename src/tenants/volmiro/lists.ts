import { keepCatalogue } from '../../platform/catalogues';
import { download } from '../../platform/servers';
import { tenant as txn } from '../txn';

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';

const fetchFrom = (folder: string, names: string[]) =>
  Promise.all(
    names.map(async (name) => keepCatalogue(name, await download('main', `${LISTS}/${folder}/${name}.json`))),
  );

/** Downloads the lists that a role needs: the server names them in a list of its own. */
export async function fetchLists(role: string) {
  const names = await download('main', `${LISTS}/jsonName_volmiro_${role}.json`);
  await fetchFrom('volmiro', await names.json());
}

/** Those from which a customer's report of a problem begins. */
export const fetchProblemLists = () => fetchFrom('txn', txn.catalogues as string[]);
