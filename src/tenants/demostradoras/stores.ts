import { readRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import type { VisitTable } from './tables';

/** Where the promoters work, by number. Each zone has a downloaded list of its stores. */
export const zones: Record<string, string> = { 1: 'Norte', 2: 'Centro', 3: 'Sur', 4: 'Oriente', 5: 'Poniente' };
const listOf = (zone: string) => `datos_tiendas_${zone.toLowerCase()}`;
export const storeLists = Object.values(zones).map(listOf);

/** Finds a store in the zone of the visit. */
export const storeSearch = (visit: VisitTable) =>
  customerSearch('nombre_tienda', 'Tienda:', {
    async entries({ report }) {
      const zone = zones[(await readRow(visit, report, ['id_zona']))?.id_zona ?? ''];
      const stores = zone ? await textsIn<'id' | 'nombre_tienda'>(listOf(zone)) : [];
      return stores.map(({ id, nombre_tienda }) => ({ id, name: nombre_tienda }));
    },
    fills: { id_tienda: 'id' },
    placeholder: 'Selecciona una tienda...',
    unlisted: BY_NAME,
  });
