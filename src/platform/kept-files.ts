import { download, Unreadable } from './servers';

/** A server's pictures and manuals, kept on the phone so that they open without a network. */
const FOLDER = 'tpm';

/** What came in place of a picture or a manual is a web page, or words about an error. */
const isFile = ({ headers }: Response) => !/^text|json/.test(headers.get('content-type') ?? '');

/** A server's file, downloaded once. */
export async function keptFile(path: string): Promise<Response> {
  const folder = await caches.open(FOLDER);
  const kept = await folder.match(path);
  if (kept && isFile(kept)) return kept;
  const file = await download('main', path);
  if (!isFile(file)) throw new Unreadable();
  await folder.put(path, file.clone());
  return file;
}
