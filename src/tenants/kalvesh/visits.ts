import type { Programme, Visit } from '../../kit/programme';
import { among, amongAny, asVisits, monthFrom } from '../../kit/visits';
import { getJSON } from '../../platform/catalogues';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';

/** Every promoter's programmed visits, which the phone keeps too. */
export const LIST = 'detallesVisitasCalendario';
const server = '/ZRT2/app/ARCHIVOSJSONS/kalvesh/calendario';

/** The signed-in promoter's visits as the programme knows them. */
const own = (reply: unknown): Visit[] =>
  asVisits(reply)
    .filter(({ id_usuario }) => id_usuario === store.read('id_usuario'))
    .map((visit) => ({ ...visit, nombreCliente: `${visit.nombre_cliente} - ${visit.sucursal}` }));

const current = async () => own(await query('main', `${server}/${LIST}.php`, {}));
const kept = async () => own(await getJSON(LIST).catch(() => []));

export const programmed = () => current().catch(kept);

export const programme: Programme = {
  month: monthFrom('main', `${server}/conteoVisitasCalendario.php`, { total: 'total_' }),
  visits: async (first, last) => among(await current()).visits(first, last),
  details: async (chosen) => among(await current()).details(chosen),
  kept: () => kept().then(amongAny),
  shows: {
    Cliente: 'nombre_cliente',
    Sucursal: 'sucursal',
    Zona: 'zona',
    Municipio: 'municipio',
    Fecha: 'fecha',
    Horario: 'horario_programado',
  },
};
