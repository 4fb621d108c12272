import { comparable, gathered, recordsIn, said } from '../../kit/data/text';
import { catalogued, type Entry, ownRecords } from '../../kit/inputs/search';
import { getJSON } from '../../platform/catalogues';
import { textOf } from '../../platform/parse-list';

const RECORDS = 'Clientes';
const listed = catalogued('clientes_desc', RECORDS, 'id_cliente', 'nombre_cliente');

/** Whom the visits are to. The branches of a customer may share its number, and its name as well: then they are told apart. */
export const branches = {
  ...listed,
  apart: ['sucursal', 'id'],
  async entries(): Promise<Entry[]> {
    const all = await listed.entries();
    const called = [...gathered(all, ({ name }) => comparable(said(name))).values()];
    const alone = new Set(called.flatMap(([entry, ...others]) => (others.length ? [] : entry!)));
    // Who is called as nobody else can be visited also while their record is not on the phone.
    const entries = all.map((entry) => (alone.has(entry) ? { ...entry, nombre_cliente: entry.name } : entry));
    if (alone.size === all.length) return entries;
    const records = gathered(recordsIn<Entry>(await getJSON(RECORDS).catch(() => [])), (one) => textOf(one.id_cliente));
    const numbered = [...gathered(entries, ({ id }) => textOf(id))];
    const own = new Map(numbered.flatMap(([id, sharing]) => [...ownRecords(sharing, records.get(id) ?? [])]));
    return entries.map((entry) => ({ ...entry, sucursal: own.get(entry)?.sucursal }));
  },
};
