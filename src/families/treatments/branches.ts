import { comparable, recordsIn, said } from '../../kit/data/text';
import { catalogued, type Entry } from '../../kit/inputs/search';
import { getJSON } from '../../platform/catalogues';

const RECORDS = 'Clientes';
const listed = catalogued('clientes_desc', RECORDS, 'id_cliente', 'nombre_cliente');

/** Whom the visits are to. The branches of a customer may share its number, and its name as well: then they are told apart. */
export const branches = {
  ...listed,
  apart: ['sucursal', 'id'],
  async entries(): Promise<Entry[]> {
    const entries = await listed.entries();
    const names = new Set(entries.map(({ name }) => comparable(said(name))));
    if (names.size === entries.length) return entries;
    const records = recordsIn<Entry>(await getJSON(RECORDS).catch(() => []));
    const branchesOf = new Map(records.map(({ id_cliente }): [string, unknown[]] => [said(id_cliente), []]));
    for (const { id_cliente, sucursal } of records) branchesOf.get(said(id_cliente))!.push(sucursal);
    return entries.map((entry) => ({ ...entry, sucursal: branchesOf.get(said(entry.id))?.shift() }));
  },
};
