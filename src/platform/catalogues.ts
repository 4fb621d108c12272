import { store } from './store';

/** The downloaded lists (customers, equipment, products…), kept on the phone so that they open without a network. */
const FOLDER = 'jsons';

/** Each company's lists are its own: others on the same phone may have some of the same name. */
const address = (name: string) =>
  `/${FOLDER}/${[store.read('nombre_empresa'), name].map(encodeURIComponent).join('/')}.json`;

const arrivals = new EventTarget();

/** Runs each time that a list has arrived: at the first start they may still be on their way while the worker goes on. */
export const whenArrived = (then: () => void, signal: AbortSignal) =>
  arrivals.addEventListener('arrived', then, { signal });

export async function keepCatalogue(name: string, list: Response) {
  const folder = await caches.open(FOLDER);
  await folder.put(address(name), list);
  arrivals.dispatchEvent(new Event('arrived'));
}

/** Fails when the list was never downloaded. */
export async function getJSON<T>(name: string): Promise<T> {
  const folder = await caches.open(FOLDER);
  const list = await folder.match(address(name));
  if (!list) throw new Error(`No se ha descargado ${name}`);
  return list.json();
}
