import type { Programme, Visit } from '../../kit/programme';
import { among, asVisits } from '../../kit/visits';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';

const read = async (list: string) => asVisits(await getJSON(list).catch(() => []));

/** All that is known of the programmed visits, by what the lists call them. */
export const described = () => read('datos_visitas_tandiq');

/** The worker's own visits. The programme is downloaded with the other lists, and opens without a network. */
async function own(): Promise<Visit[]> {
  const [visits, all] = await Promise.all([read('getVisitasTandiq'), described()]);
  return visits
    .filter(({ id_usuario }) => id_usuario === store.read('id_usuario'))
    .map((visit) => ({ ...all.find(({ nombre_comercial }) => nombre_comercial === visit.nombreCliente), ...visit }));
}

export const programme: Programme = {
  month: async (day) => among(await own()).month(day),
  visits: async (first, last) => among(await own()).visits(first, last),
  details: async (chosen) => among(await own()).details(chosen),
  shows: {
    Proyecto: 'proyecto',
    Cliente: 'cliente',
    Sitio: 'sucursal',
    Contratista: 'contratista',
    'Tipo de proyecto': 'tipo_proyecto',
    Región: 'region',
    Torre: 'torre',
    Fecha: 'fecha',
    Horario: 'horario_programado',
  },
};
