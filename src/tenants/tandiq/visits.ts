import type { Kept, Programme, Visit } from '../../kit/programme/programme';
import { among, asVisits, onlyThisMonth } from '../../kit/programme/visits';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';

/** The visits that the arrival offers. */
export const described = async () => asVisits(await getJSON('datos_visitas_tandiq'));

/** The worker's own in a list, as far as it says whose they are; nothing as long as it has not arrived. */
async function own(list: string): Promise<Visit[] | undefined> {
  const visits = await getJSON(list).then(asVisits, () => undefined);
  return visits?.filter(({ id_usuario = store.read('id_usuario') }) => id_usuario === store.read('id_usuario'));
}

/** The lists of the morning: a summary of this month, the visits, and all that is known of each. */
async function kept(): Promise<Kept | undefined> {
  const [summary, visits, details] = await Promise.all(
    ['RutasVantuTandiq', 'getVisitasTandiq', 'detalleVisita'].map(own),
  );
  if (!summary && !visits) return undefined;
  return {
    month: onlyThisMonth(summary ?? []),
    visits: among(visits ?? []).visits,
    details: among(details ?? []).details,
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
