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

/** Fails when the list was never downloaded. */
export async function getJSON<T>(name: string): Promise<T> {
  const folder = await caches.open(FOLDER);
  const list = await folder.match(address(name));
  if (!list) throw new Error(`No se ha descargado ${name}`);
  return list.json();
}
