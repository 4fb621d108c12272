import { textsIn } from '../../kit/data/text';
import type { Kept, Programme, Visit } from '../../kit/programme/programme';
import { among, onlyThisMonth } from '../../kit/programme/visits';
import { store } from '../../platform/store';

/** The visits that the arrival offers. */
export const described = () => textsIn('datos_visitas_tandiq');

/** The worker's own in a list, as far as it says whose they are; nothing as long as it has not arrived. */
async function own(list: string): Promise<Visit[] | undefined> {
  const visits = await textsIn(list).catch(() => undefined);
  return visits?.filter(({ id_usuario }) => !id_usuario || id_usuario === store.read('id_usuario'));
}

/** The lists of the morning: a summary of this month, the visits, and all that is known of each. */
async function kept(): Promise<Kept | undefined> {
  const [summary, visits, details] = await Promise.all(
    ['RutasVantuTandiq', 'getVisitasTandiq', 'detalleVisita'].map(own),
  );
  // A summary alone would say that no day has any.
  if (!visits) return undefined;
  return {
    month: onlyThisMonth(summary ?? []),
    visits: among(visits).visits,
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
