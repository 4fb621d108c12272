import type { Piece, Reading } from './catalogues.worker';
import { online } from './network';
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

/** Fails when a web page came in the list's place, as from a hotel's network before its sign-in. */
export async function keepCatalogue(name: string, list: Response) {
  if (list.headers.get('content-type')?.startsWith('text/html')) throw new Error(`No se pudo descargar ${name}`);
  const folder = await caches.open(FOLDER);
  await folder.put(address(name), list);
  sayArrived();
}

/** Up to how many bytes a list is read in the page itself. */
const SMALL = 200_000;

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

/** Reads a long list beside the page, which would halt for it. */
function readBeside<T>(reading: Reading): Promise<T[]> {
  const reader = new Worker(new URL('./catalogues.worker.ts', import.meta.url), { type: 'module' });
  const read: T[] = [];
  const whole = new Promise<T[]>((resolve, reject) => {
    reader.onmessage = ({ data }: MessageEvent<Piece>) => {
      if ('error' in data) return reject(new Error(data.error));
      for (const entry of data.entries) read.push(entry as T);
      if (data.last) resolve(read);
    };
    reader.onerror = () => reject(new Error('No hay conexión con el servidor'));
  });
  reader.postMessage(reading);
  return whole.finally(() => reader.terminate());
}

const isLong = (list: Blob) => list.size > SMALL;

/** A downloaded list. */
export async function getJSON<T>(name: string): Promise<T> {
  const list = await stored(name);
  const inPieces = isLong(list) && (await list.slice(0, 1).text()) === '[';
  return inPieces ? (readBeside({ list }) as Promise<T>) : JSON.parse(await list.text());
}

/** The first entry of a downloaded list that holds a value: none of the others comes into the page. */
export async function findInList<T extends object>(name: string, key: string, value: string): Promise<T | undefined> {
  const list = await stored(name);
  const entries = isLong(list) ? readBeside<T>({ list, holding: { key, value } }) : JSON.parse(await list.text());
  return (await entries).find((entry: T) => String(entry[key as keyof T]) === value);
}
