import { type Held, holds, parseList } from './parse-list';

export interface Reading {
  list: Blob;
  /** The entries that hold a value, or none where the list only has to be readable. */
  wanted: 'all' | 'none' | Held;
}
/** Some of the entries; nothing follows the last ones, nor an error. */
export type Piece = { entries: unknown[]; last: boolean } | { error: string };

/** How many entries the page takes at once without a halt. */
const PIECE = 2000;

self.onmessage = async ({ data }: MessageEvent<Reading>) => {
  try {
    const entries = await read(data);
    for (let from = 0; from === 0 || from < entries.length; from += PIECE) {
      const last = from + PIECE >= entries.length;
      self.postMessage({ entries: entries.slice(from, from + PIECE), last } satisfies Piece);
    }
  } catch (error) {
    self.postMessage({ error: String(error) } satisfies Piece);
  }
};

async function read({ list, wanted }: Reading): Promise<unknown[]> {
  const entries = parseList<Record<string, unknown>[]>(await list.text());
  if (wanted === 'all') return entries;
  if (wanted === 'none') return [];
  return entries.filter(holds(wanted));
}
