import { say } from '../../kit/dialogs';
import type { Kept, Month, Programme, Visit } from '../../kit/programme';
import { among, asMonth, asVisits } from '../../kit/visits';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';

const read = async (list: string) => asVisits(await getJSON(list).catch(() => []));

/** The visits that the arrival offers. */
export const described = () => read('datos_visitas_tandiq');

const UNKNOWN: Month = { days: [], programmed: '—', done: '—', missing: '—' };

/** The lists of the morning: a summary of this month, the visits, and all that is known of each. */
async function kept(): Promise<Kept | undefined> {
  const own = ({ id_usuario }: Visit) => id_usuario === store.read('id_usuario');
  const summary = (await read('RutasVantuTandiq')).filter(own);
  const visits = (await read('getVisitasTandiq')).filter(own);
  const details = await read('detalleVisita');
  if (!summary.length && !visits.length) return undefined;
  return {
    month(day) {
      const today = new Date();
      const away = (day.getFullYear() - today.getFullYear()) * 12 + day.getMonth() - today.getMonth();
      if (!away) return asMonth(summary);
      const which = away < 0 ? 'mes anterior' : 'siguiente mes';
      say('error', `Al no tener una conexión a internet no puedes ver las visitas del ${which}`, '¡Lo siento!');
      return UNKNOWN;
    },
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
