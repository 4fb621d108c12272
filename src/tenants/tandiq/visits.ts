import type { Kept, Programme, Visit } from '../../kit/programme/programme';
import { among, asVisits, onlyThisMonth } from '../../kit/programme/visits';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';

const read = async (list: string) => asVisits(await getJSON(list).catch(() => []));

/** The visits that the arrival offers. */
export const described = async () => asVisits(await getJSON('datos_visitas_tandiq'));

/** The lists of the morning: a summary of this month, the visits, and all that is known of each. */
async function kept(): Promise<Kept | undefined> {
  const own = ({ id_usuario }: Visit) => id_usuario === store.read('id_usuario');
  const summary = (await read('RutasVantuTandiq')).filter(own);
  const visits = (await read('getVisitasTandiq')).filter(own);
  const details = await read('detalleVisita');
  if (!summary.length && !visits.length) return undefined;
  return {
    month: onlyThisMonth(summary),
    visits: among(visits).visits,
    details: among(details).details,
  };
}

export const programme: Programme = {
  kept,
  shows: {
    Proyecto: 'proyecto',
    Cliente: 'cliente',
    Sitio: 'sucursal',
    Contratista: 'contratista',
    'Tipo de proyecto': 'type_proyect',
    Región: 'region',
    Torre: 'tower',
    Horario: 'horario_programado',
  },
};
