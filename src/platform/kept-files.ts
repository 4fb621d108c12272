import { download } from './servers';

/** A server's pictures and manuals, kept on the phone so that they open without a network. */
const FOLDER = 'tpm';

/** A server's file, downloaded once. */
export async function keptFile(path: string): Promise<Response> {
  const folder = await caches.open(FOLDER);
  const kept = await folder.match(path);
  if (kept) return kept;
  const file = await download('main', path);
  await folder.put(path, file.clone());
  return file;
}
