import type { Piece, Reading } from './catalogues.worker';
import { online } from './network';
import { holds, parseList, textOf } from './parse-list';
import { store } from './store';

/** The downloaded lists (customers, equipment, products…), kept on the phone so that they open without a network. */
const FOLDER = 'jsons';

/** Each company's lists are its own: others on the same phone may have some of the same name. */
const address = (name: string) =>
  `/${FOLDER}/${[store.read('nombre_empresa'), name].map(encodeURIComponent).join('/')}.json`;

const arrivals = new EventTarget();
export const sayArrived = () => arrivals.dispatchEvent(new Event('arrived'));

/** Runs each time that a list has arrived: at the first start they may still be on their way while the worker goes on. */
export const whenArrived = (then: () => void, signal: AbortSignal) =>
  arrivals.addEventListener('arrived', then, { signal });

/** Whether something is a list, or holds some: an error that came in a list's place has words and numbers only. */
const isList = (read: unknown): boolean =>
  Array.isArray(read) || Object.values(read ?? {}).some((part) => part && typeof part === 'object');

/** Fails, and leaves the last one in place, when no whole list came: half of one, an error, or a hotel network's own page. */
export async function keepCatalogue(name: string, list: Response) {
  const arrived = await list.blob().catch(() => undefined);
  const isWhole = arrived && isList(await read(arrived, 'none').catch(() => undefined));
  if (!isWhole) throw new Error(`No se pudo descargar ${name}`);
  const folder = await caches.open(FOLDER);
  await folder.put(address(name), new Response(arrived));
  sayArrived();
}

/** Why a list is not there yet. */
export const onItsWay = (): string =>
  online()
    ? 'Esta lista todavía se está descargando'
    : 'Esta lista no ha llegado al teléfono: se descargará cuando tengas internet';

/** Fails when the list was never downloaded. */
async function stored(name: string): Promise<Blob> {
  const folder = await caches.open(FOLDER);
  const list = await folder.match(address(name));
  if (!list) throw new Error(onItsWay());
  return list.blob();
}

/** Up to how many bytes a list is read in the page itself, which would halt for a longer one. */
const SMALL = 200_000;

/** What a list says; of a long one, the entries that are wanted. */
async function read<T>(list: Blob, wanted: Reading['wanted'] = 'all'): Promise<T> {
  const isLong = list.size > SMALL && (await list.slice(0, 9).text()).trimStart().startsWith('[');
  return isLong ? (readBeside({ list, wanted }) as Promise<T>) : parseList(await list.text());
}

function readBeside(reading: Reading): Promise<unknown[]> {
  const reader = new Worker(new URL('./catalogues.worker.ts', import.meta.url), { type: 'module' });
  const read: unknown[] = [];
  const whole = new Promise<unknown[]>((resolve, reject) => {
    reader.onmessage = ({ data }: MessageEvent<Piece>) => {
      if ('error' in data) return reject(new Error(data.error));
      for (const entry of data.entries) read.push(entry);
      if (data.last) resolve(read);
    };
    reader.onerror = () => reject(new Error('No hay conexión con el servidor'));
  });
  reader.postMessage(reading);
  return whole.finally(() => reader.terminate());
}

/** A downloaded list. */
export const getJSON = async <T>(name: string): Promise<T> => read(await stored(name));

/** The entries of a downloaded list that hold a value: none of the others comes into the page. */
export async function findInList<T extends object>(name: string, key: string, value: unknown): Promise<T[]> {
  const wanted = { key, value: textOf(value) };
  return (await read<T[]>(await stored(name), wanted)).filter(holds(wanted));
}
