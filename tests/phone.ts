import sqlite3InitModule from '@sqlite.org/sqlite-wasm';
import type { Answer, Statement } from '../src/platform/database.worker';

/*
 * A phone without a screen, for tests of what is stored: the key-value store and the database's worker, in memory.
 */
const sqlite3 = await sqlite3InitModule();
const database = new sqlite3.oo1.DB(':memory:');

class DatabaseWorker {
  onmessage?: (message: { data: Answer }) => void;

  postMessage({ id, sql, params }: Statement) {
    // Answers follow in a microtask, after postMessage has returned, as with a real worker.
    queueMicrotask(() => this.onmessage?.({ data: this.answer(id, sql, params) }));
  }

  private answer(id: number, sql: string, params: Statement['params']): Answer {
    try {
      const bind = params.length ? params : undefined;
      return { id, rows: database.exec({ sql, bind, rowMode: 'array', returnValue: 'resultRows' }) };
    } catch (error) {
      // A failed statement is answered too, so whoever waits for this id is not left waiting.
      return { id, error: String(error) };
    }
  }
}

const kept = new Map<string, string>();

Object.assign(globalThis, {
  navigator: { userAgent: 'Android', maxTouchPoints: 5 },
  Worker: DatabaseWorker,
  localStorage: {
    // Browsers give null for an unknown key, a Map undefined.
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => kept.set(key, value),
    removeItem: (key: string) => kept.delete(key),
    clear: () => kept.clear(),
  },
});
