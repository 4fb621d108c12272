import { asTexts } from '../../kit/data/text';
import type { Kept, Programme, Visit } from '../../kit/programme/programme';
import { among, monthFrom, onlyThisMonth } from '../../kit/programme/visits';
import { getJSON } from '../../platform/catalogues';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';

/** Every promoter's programmed visits, which the phone keeps too. */
export const LIST = 'detallesVisitasCalendario';
/** What this month holds of each promoter's, and how much of it is done. */
export const SUMMARY = 'conteoVisitasCalendarioOffline';
const server = '/ZRT2/app/ARCHIVOSJSONS/kalvesh/calendario';

const own = (reply: unknown): Visit[] =>
  asTexts(reply).filter(({ id_usuario }) => id_usuario === store.read('id_usuario'));

/** The signed-in promoter's visits as the programme knows them. */
const named = (reply: unknown): Visit[] =>
  own(reply).map((visit) => ({
    ...visit,
    nombreCliente: [visit.nombre_cliente, visit.sucursal].filter(Boolean).join(' - '),
  }));

/** What is asked of these visits. The summary names a customer without the branch: it means all that are visited that day. */
const told = (visits: Visit[]): Kept => {
  const ofBranches = visits.filter(({ sucursal }) => sucursal);
  const unnamed = ofBranches.map((visit) => ({ ...visit, nombreCliente: visit.nombre_cliente ?? '' }));
  return { ...among(visits), details: among([...visits, ...unnamed]).details };
};

const names = { total: 'total_' };

const current = async () => named(await query('main', `${server}/${LIST}.php`, {}));
/** What the phone keeps of a list, or nothing where that never arrived: a promoter without visits has an empty month. */
const kept = (list: string): Promise<unknown> => getJSON(list).catch(() => undefined);

/** How long a server may say nothing before the phone's own list will do, in ms. */
const SOON = 3000;

/** The visits to choose from at an arrival. */
export function programmed(): Promise<Visit[]> {
  const own = async () => named(await getJSON(LIST));
  const told = current().catch(own);
  const soon = new Promise((resolve) => setTimeout(resolve, SOON)).then(own);
  return Promise.race([told, soon.catch(() => told)]);
}

export const programme: Programme = {
  month: monthFrom('main', `${server}/conteoVisitasCalendario.php`, names),
  visits: async (first, last) => told(await current()).visits(first, last),
  details: async (chosen) => told(await current()).details(chosen),
  async kept() {
    const [summary, visits] = await Promise.all([SUMMARY, LIST].map(kept));
    return summary || visits ? { ...told(named(visits)), month: onlyThisMonth(own(summary), names) } : undefined;
  },
  shows: {
    Cliente: 'nombre_cliente',
    Sucursal: 'sucursal',
    Zona: 'zona',
    Municipio: 'municipio',
    Fecha: 'fecha',
    Horario: 'horario_programado',
  },
};
