import sqlite3InitModule, { type Database, type SAHPoolUtil, type SqlValue } from '@sqlite.org/sqlite-wasm';

export interface Statement {
  id: number;
  sql: string;
  params: SqlValue[];
}
export type Answer = { id: number; rows: SqlValue[][] } | { id: number; error: string; isClosed?: boolean };

/**
 * Without the first, the library deletes a database that it could not get hold of; without the second it never tries again.
 * What fails is thrown: it need not be logged too.
 */
const POOL = { preserveOnInitFailure: true, forceReinitIfPreviouslyFailed: true, verbosity: 0 };
const FILE = '/cedulas.db';
const JOURNAL = `${FILE}-journal`;
const FILES = 6;
/** Photos are long texts: with large pages they are written twice and read four times as fast. */
const PAGE_SIZE = 32768;
/** How much the journal keeps between its transactions: the deletion of a large report writes that much. */
const ROOM = 2 ** 21;

let pool: SAHPoolUtil | undefined;
const opened = open();

self.onmessage = async ({ data: { id, sql, params } }: MessageEvent<Statement>) => {
  let answer: Answer;
  try {
    const database = await opened;
    answer = {
      id,
      rows: database.exec({
        sql,
        bind: params.length ? params : undefined,
        rowMode: 'array',
        returnValue: 'resultRows',
      }),
    };
  } catch (error) {
    answer = { id, error: complaint(error as Failure), isClosed: isClosed() };
  }
  self.postMessage(answer);
};

const NO_ROOM = 'No se pudo escribir en el teléfono. Revisa que le quede espacio.';
const TAKEN = 'Ya está abierta en otra ventana. Ciérrala y vuelve a intentarlo.';
const PRIVATE = 'El navegador no deja guardar nada. Si es una ventana privada, abre Vantu en una normal.';
/** What the browsers' errors mean, by their names; of each pair the second is the iPhones'. */
const MEANT: Record<string, string> = {
  QuotaExceededError: NO_ROOM,
  NoModificationAllowedError: TAKEN,
  InvalidStateError: TAKEN,
  SecurityError: PRIVATE,
  UnknownError: PRIVATE,
};
/** SQLite's own codes for what the phone has no room for. */
const NOT_WRITTEN = [10, 13];

type Failure = Error & { resultCode?: number };

/** The last byte tells the kind of error. */
const complaint = ({ name, message, resultCode = 0 }: Failure): string =>
  NOT_WRITTEN.includes(resultCode & 0xff) ? NO_ROOM : (MEANT[name] ?? message);

async function open(): Promise<Database> {
  const sqlite3 = await sqlite3InitModule();
  pool = await patiently(() => {
    answerTrial();
    return sqlite3.installOpfsSAHPoolVfs(POOL);
  });
  // A first start that was broken off leaves fewer files than the database and its journal need, and nothing else adds them.
  await pool.reserveMinimumCapacity(FILES);
  const database = new pool.OpfsSAHPoolDb(FILE);
  // Exclusive first: the journal of a browser that was killed would lose its size otherwise.
  database.exec(`
    PRAGMA page_size = ${PAGE_SIZE};
    PRAGMA locking_mode = EXCLUSIVE;
    PRAGMA journal_mode = PERSIST;
    PRAGMA journal_size_limit = ${ROOM}`);
  if (!database.selectValue('PRAGMA user_version')) reserveRoom(database);
  return database;
}

/** Whether the phone has closed the files under the database, as iPhones may in the background. A full one still reads them. */
function isClosed(): boolean {
  try {
    pool?.exportFile(JOURNAL);
    return false;
  } catch {
    return true;
  }
}

/** Makes room in the journal and inside the database: a phone that becomes full can still delete and begin reports. */
function reserveRoom(database: Database) {
  try {
    database.exec(`
      CREATE TABLE IF NOT EXISTS reserva AS SELECT randomblob(${ROOM}) AS room;
      UPDATE reserva SET room = randomblob(${ROOM});
      DROP TABLE reserva;
      PRAGMA user_version = 1`);
  } catch (error) {
    // It is full already: the next start tries again.
    console.warn(error);
  }
}

/**
 * The library begins with a trial: it makes a file and removes it. A full phone lets it make none, although the database needs no
 * more than the files that are there. So the trial, the first to ask for the folder, gets one that agrees to everything.
 */
function answerTrial() {
  const file = { createSyncAccessHandle: async () => ({ close() {} }) };
  const folder = { getFileHandle: async () => file, removeEntry: async () => {} };
  const storage = navigator.storage as Partial<StorageManager>;
  storage.getDirectory = async () => {
    // The phone's own answers from now on.
    delete storage.getDirectory;
    return folder as unknown as FileSystemDirectoryHandle;
  };
}

/** Only one page can have the file; one that was just left may hold it for a moment longer. */
async function patiently<T>(work: () => Promise<T>): Promise<T> {
  for (let attempt = 0; ; attempt++) {
    try {
      return await work();
    } catch (error) {
      if (attempt === 20) throw error;
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
  }
}
