import { and, eq, lte } from 'drizzle-orm';
import { firm, readOwn } from '../../families/sales/firm';
import { type Installed, ownFirst, type Product, placedAt } from '../../families/supplies/products';
import { readRow, readRows } from '../../kit/data/rows';
import { records } from '../../kit/data/upload';
import { reason } from '../../kit/page/dialogs';
import { toCome } from '../../kit/page/from-lists';
import type { OpenPage } from '../../kit/page/page';
import { lastRefresh } from '../../kit/report/refreshes';
import { getJSON, whenArrived } from '../../platform/catalogues';
import { type Transaction, transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { datosOVK, equiposCargados, equiposOVK } from './tables';

/** The firm's list of what stands at its customers' sites. */
export const installedList = () => (firm() === 'J' ? 'Equipos_1MRW1' : 'Equipos_1QNM1');

const visited = async (report: number) => (await readRow(datosOVK, report, ['id_cliente']))?.id_cliente ?? '';

/** When the list was downloaded from which the customers' equipment was taken last. */
const LISTED = 'equiposCargados';

/**
 * Takes the visited customer's equipment from the downloaded list, and answers whether there is one. What a visit has found beside it
 * stays until there is a newer list, and until the server knows it.
 */
async function equipos(report: number): Promise<boolean> {
  const id_cliente = await visited(report);
  const all = await getJSON<Installed[]>(installedList()).catch(() => undefined);
  if (!all) return false;
  const downloaded = (await lastRefresh()) ?? '';
  await transaction(async (tx) => {
    if (store.read(LISTED) !== downloaded) await tx.delete(equiposCargados).where(eq(equiposCargados.enviado, 1));
    const held = await readRows(equiposCargados, report, ['codigo'], { id_cliente }, tx);
    const known = new Set(held.map(({ codigo }) => codigo));
    const own = placedAt(id_cliente, all).map(({ codigo, descripcion }) => ({
      id_cliente,
      codigo: codigo || descripcion,
      descripcion,
      enviado: 1,
    }));
    const rows = own.filter(({ codigo }) => !known.has(codigo));
    if (rows.length) await tx.insert(equiposCargados).values(rows);
  });
  store.note({ [LISTED]: downloaded });
  return true;
}

/** The list is long: a visit opens without waiting for it, and the page that shows the equipment waits. */
let loaded: Promise<unknown> = Promise.resolve();
export function loadEquipment({ report, signal }: OpenPage) {
  let isTaken = false;
  async function take() {
    if (!isTaken) isTaken = await equipos(report);
  }
  const load = () => {
    loaded = loaded.then(take).catch((error) => console.warn(reason(error)));
  };
  load();
  // At the first start the list may come during the visit. Others come, too: once taken, it is not read again for them.
  whenArrived(load, signal);
}

/** Some are listed with their code before their name. */
const withoutCode = ({ codigo, descripcion }: Record<'codigo' | 'descripcion', string>) =>
  (codigo && descripcion.split(codigo)[1]?.trim()) || descripcion;

const firmsEquipment = async (): Promise<Product[]> =>
  (await readOwn<'CodigoEquipo' | 'DescripcionEquipo'>('Equipos')).map(
    ({ CodigoEquipo: codigo, DescripcionEquipo: descripcion }) => ({
      id: codigo || descripcion,
      called: withoutCode({ codigo, descripcion }),
      name: descripcion,
    }),
  );

/** What can stand at the visited customer's. */
export async function reviewable(report: number): Promise<Product[]> {
  await loaded;
  const own = await readRows(equiposCargados, report, ['codigo', 'descripcion'], { id_cliente: await visited(report) });
  // What stands there can be reviewed without the firm's list, too.
  const others = await firmsEquipment().catch((error) => (own.length ? [] : Promise.reject(error)));
  return ownFirst(own as Installed[], others, withoutCode);
}

export const listToCome = toCome({ 'el catálogo de equipos': firmsEquipment });

/** What a visit has reviewed at a customer's is among their equipment once it ends: the server learns of it with the visit. */
export async function joinEquipment(tx: Transaction, report: number) {
  const reviewed = await tx
    .selectDistinct({
      id_cliente: datosOVK.id_cliente,
      codigo: equiposOVK.equipo,
      descripcion: equiposOVK.descripcion,
    })
    .from(equiposOVK)
    .innerJoin(datosOVK, eq(datosOVK.id_cedula, equiposOVK.id_cedula))
    .where(eq(equiposOVK.id_cedula, report));
  for (const { id_cliente, codigo, descripcion } of reviewed) {
    if (!id_cliente || !codigo) continue;
    const known = and(eq(equiposCargados.id_cliente, id_cliente), eq(equiposCargados.codigo, codigo));
    if (!(await tx.$count(equiposCargados, known)))
      await tx.insert(equiposCargados).values({ id_cliente, codigo, descripcion, enviado: 0 });
  }
}

/** The last piece of equipment of which a visit on its way tells the server. */
let told = 0;

/** All equipment that the server does not know yet, whichever visit found it. */
export const newEquipment = records(
  equiposCargados,
  (row, Valor) => {
    told = row.id_equipo;
    return { Valor, ...row };
  },
  { enviado: 0 },
);

/** The server has taken a visit, and with it that equipment. What was found meanwhile goes with the next one. */
export const equipmentTaken = (tx: Transaction) =>
  tx
    .update(equiposCargados)
    .set({ enviado: 1 })
    .where(and(eq(equiposCargados.enviado, 0), lte(equiposCargados.id_equipo, told)));
