import { download } from './servers';

/** Pictures that downloaded lists name, kept on the phone so that they open without a network. */
const FOLDER = 'tpm';

/** A server's picture, downloaded once. */
export async function keptPicture(path: string): Promise<Response> {
  const folder = await caches.open(FOLDER);
  const kept = await folder.match(path);
  if (kept) return kept;
  const picture = await download('main', path);
  await folder.put(path, picture.clone());
  return picture;
}
