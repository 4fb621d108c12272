/** The downloaded lists (customers, equipment, products…), kept on the phone so that they open without a network. */
const FOLDER = 'jsons';

const address = (name: string) => `/${FOLDER}/${encodeURIComponent(name)}.json`;

export async function keepCatalogue(name: string, list: Response) {
  const folder = await caches.open(FOLDER);
  await folder.put(address(name), list);
}

/** Fails when the list was never downloaded. */
export async function getJSON<T>(name: string): Promise<T> {
  const folder = await caches.open(FOLDER);
  const list = await folder.match(address(name));
  if (!list) throw new Error(`No se ha descargado ${name}`);
  return list.json();
}
