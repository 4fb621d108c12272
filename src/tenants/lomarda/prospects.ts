import { duty } from '../../kit/data/owed';
import type { Column, Row, Table } from '../../kit/data/table';
import { comparable, recordsIn, said } from '../../kit/data/text';
import type { Entry } from '../../kit/inputs/search';
import { note, say } from '../../kit/page/dialogs';
import { getJSON, keepCatalogue } from '../../platform/catalogues';
import { download, post } from '../../platform/servers';
import { store } from '../../platform/store';
import { sells } from './division';
import type { datos_ventas, fotos_lm, prodcutos_lm, visitas_lm } from './tables';

/*
 * The server knows the prospects by what the visits to them found out. A short list is searched; the other holds their data,
 * their first visit, the products that they buy and photos, each as a list by the prospect's number.
 */
const SHORT = 'get_prospectos_lm';
const WHOLE = 'get_prospectos_lm_desc';

type Of<T extends Table, C extends Column<T>> = Pick<Row<T>, C> & { id: number | string };
type Lists = [
  data: (Of<typeof datos_ventas, 'correo' | 'telefono' | 'otro_medio' | 'negocio' | 'ubicacion' | 'medio_contacto'> &
    Record<'prospecto' | 'nombre_contacto' | 'potencial' | 'medio_conocio', string | null>)[],
  firstVisits: Of<
    typeof visitas_lm,
    'problematica' | 'proveedor_actual' | 'potencia_correcta' | 'ubicacion_correcta'
  >[],
  products: Of<
    typeof prodcutos_lm,
    'producto' | 'precio' | 'kilos' | 'observaciones' | 'foto_producto' | 'fecha_registro'
  >[],
  photos: Of<typeof fotos_lm, 'foto' | 'comentarios' | 'fecha_evidencia' | 'fase' | 'apartado'>[],
];

export const prospects = () => getJSON<Entry[]>(SHORT);

/** All that the phone knows of a prospect: the number alone, until the longer list has them too. Two may share a number. */
export async function prospect(id: string | null, name: unknown) {
  const lists = await getJSON<Partial<Lists>>(WHOLE).catch((): Partial<Lists> => []);
  const own = <K extends { id: number | string }>(list?: K[]) =>
    id ? recordsIn<K>(list).filter((known) => String(known.id) === id) : [];
  const isNamed = (text: unknown) => comparable(said(text)) === comparable(said(name));
  const data = own(lists[0]);
  const numbered: Partial<Lists[0][number]> | undefined = id ? { id } : undefined;
  return {
    data: data.findLast(({ prospecto }) => isNamed(prospecto)) ?? data.at(-1) ?? numbered,
    firstVisit: own(lists[1]).at(-1),
    products: own(lists[2]),
    photos: own(lists[3]),
  };
}

/** Has the server build a list anew, and downloads it. */
async function rebuild(name: string) {
  const path = `/ZRT2/app/ARCHIVOSJSONS/${name}`;
  await post('main', `${path}.php`, {});
  await keepCatalogue(name, await download('main', `${path}.json`));
}

/** Refreshes the prospects of those who sell, and tells them so: with their new standing, unless the key is 0. */
export async function UpdateDataLM(key?: 0) {
  if (!sells()) return;
  await Promise.all([SHORT, WHOLE].map(rebuild));
  if (key === 0) return note('Se actualizaron los prospectos');
  const own = (await prospects()).filter(({ usuario }) => String(usuario) === store.read('id_usuario'));
  say('success', `Tu nuevo top se a actualizado a top ${own.length + 1}`, 'Felicidades!');
}

/** A visit changes the standing of who has made it. */
export const prospectsRefreshed = duty('topPorActualizar', () => UpdateDataLM());
