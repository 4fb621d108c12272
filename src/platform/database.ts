import { drizzle, type SqliteRemoteDatabase } from 'drizzle-orm/sqlite-proxy';
import type { Answer, Statement } from './database.worker';

export type Database = SqliteRemoteDatabase;
/** What only a transaction gives: whoever finds and writes in two steps asks for it. */
export type Transaction = Database & { readonly inside: true };
type Rows = Extract<Answer, { rows: unknown }>['rows'];

const waiting = new Map<number, { resolve(rows: Rows): void; reject(error: Error): void }>();
let worker: Worker | undefined;
let statements = 0;

function execute(sql: string, params: Statement['params'] = []): Promise<Rows> {
  worker ??= start();
  const id = ++statements;
  worker.postMessage({ id, sql, params } satisfies Statement);
  return new Promise((resolve, reject) => waiting.set(id, { resolve, reject }));
}

/**
 * Opens the database while other things load, and asks the browser never to clear it. iPhones keep a page that was left, with all
 * that it holds: it lets go of the database for the next one, and is loaded anew when the worker comes back to it.
 */
export function openDatabase() {
  worker ??= start();
  navigator.storage.persist();
  addEventListener('pagehide', ({ persisted }) => persisted && worker?.terminate());
  addEventListener('pageshow', ({ persisted }) => persisted && location.reload());
}

function start(): Worker {
  const started = new Worker(new URL('./database.worker.ts', import.meta.url), { type: 'module' });
  started.onmessage = ({ data }: MessageEvent<Answer>) => {
    const caller = waiting.get(data.id);
    waiting.delete(data.id);
    if ('error' in data) caller?.reject(new (data.isClosed ? Closed : Error)(data.error));
    else caller?.resolve(data.rows);
  };
  // Its code did not arrive: whoever asks next begins anew.
  started.onerror = () => {
    worker = undefined;
    for (const { reject } of waiting.values()) reject(new Error('No hay conexión con el servidor'));
    waiting.clear();
  };
  return started;
}

/** The phone has closed the files under the database. */
class Closed extends Error {}

type Asked = Parameters<typeof execute>;
/** What the transaction in hand has done so far. */
let done: Asked[] = [];

/** Where the phone has closed the files, a new worker opens them. It finds nothing of the transaction in hand, and does it again. */
async function surely(...asked: Asked): Promise<Rows> {
  try {
    return await execute(...asked);
  } catch (error) {
    if (!(error instanceof Closed)) throw error;
    worker?.terminate();
    worker = undefined;
    for (const before of done) await execute(...before);
    return execute(...asked);
  }
}

async function next(...asked: Asked): Promise<Rows> {
  const rows = await surely(...asked);
  done.push(asked);
  return rows;
}

const open = (run: typeof execute): Database =>
  drizzle(async (sql, params, method) => {
    const rows = await run(sql, params);
    return { rows: method === 'get' ? (rows[0] as unknown as unknown[]) : rows };
  });

let last: Promise<unknown> = Promise.resolve();

/** A transaction holds the connection: whatever else is asked waits until it has ended. */
function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const result = last.then(work);
  last = result.catch(() => {});
  return result;
}

export const db = open((sql, params) => inTurn(() => surely(sql, params)));
const inside = open(next) as Transaction;

/** All or nothing. The work uses the handle that it is given: `db` would wait for the transaction's own end. */
export const transaction = <T>(work: (tx: Transaction) => Promise<T>): Promise<T> =>
  inTurn(async () => {
    try {
      await next('BEGIN IMMEDIATE');
      const result = await work(inside);
      // Nobody knows whether one that fails here is stored: it is not done again.
      await execute('COMMIT');
      return result;
    } catch (error) {
      // A phone that is full has ended the transaction already.
      await execute('ROLLBACK').catch(() => {});
      throw error;
    } finally {
      done = [];
    }
  });
