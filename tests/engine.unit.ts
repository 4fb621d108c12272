import { promisify } from 'node:util';
import { sql } from 'drizzle-orm';
import { expect, test, vi } from 'vitest';
import { readRows } from '../src/kit/data/rows';
import { integer, key, table, text as words } from '../src/kit/data/table';
import { db } from '../src/platform/database';
import type { Statement } from '../src/platform/database.worker';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';

/*
 * Workers at random: they type, enter and save while the database answers late, and the phone ends the application between any two
 * of its statements. `SEED=17 WALKS=1 npx vitest run engine` walks one walk again.
 */
const { SEED = 1, WALKS = 40 } = process.env;

const equipo = table('equipo', { id_cedula: integer(), marca: words(), falla: words() });
const piezas = table('piezas', { id_pieza: key(), id_cedula: integer(), lote: words(), nombre: words() });

vi.mock(import('../src/kit/page/dialogs'), async (dialogs) => ({ ...(await dialogs()), say: vi.fn() }));
await createDatabase([equipo, piezas]);
store.write({ id_usuario: 7 });
vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] });

let state = 0;
function chance() {
  state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
  return state / 2 ** 32;
}
const any = <T>(all: T[]) => all[Math.floor(chance() * all.length)]!;
/** Whatever follows from a moment has happened before the next one. */
const followed = promisify(setImmediate);
async function pass(most: number) {
  for (let left = most * chance(); left > 0; left--) {
    vi.advanceTimersByTime(1);
    await followed();
  }
}
async function ended<T>(work: Promise<T>): Promise<T> {
  for (await followed(); vi.getTimerCount(); await followed()) vi.advanceTimersToNextTimer();
  return work;
}

let database: Worker;
/** One statement after the other, each in its time. */
class LateDatabase extends Worker {
  private free = 0;
  postMessage(statement: Statement) {
    database = this;
    this.free = Math.max(this.free, Date.now()) + Math.ceil(9 * chance());
    setTimeout(() => super.postMessage(statement), this.free - Date.now());
  }
}
vi.stubGlobal('Worker', LateDatabase);

/** The application begins anew, with a page of two forms. */
async function start(report: number) {
  vi.resetModules();
  const { atOnce, entry, fields, save, staying, text, when } = await import('../src/kit/entries/fields');
  const { open } = await import('./page');
  const falla = when(({ marca }) => marca !== '', text('Falla:', 'falla'));
  const machine = fields(equipo, { marca: text('Marca:', 'marca'), falla });
  const part = entry(piezas, { lote: staying(text('Lote:', 'lote')), nombre: text('Nombre:', 'nombre') });
  const opened = await ended(open(report, 'equipo', report % 2 ? machine : atOnce(machine), part));
  return { ...opened, saves: [save(machine, { says: '' }), save(part, { says: '' })] };
}

/** What the document has asked for may still be done, but it hears of nothing, and asks for nothing more. */
async function goesBy() {
  database.onmessage = database.postMessage = () => {};
  await pass(20);
  vi.clearAllTimers();
  await db.run(sql`SAVEPOINT gone; ROLLBACK`);
}

test('what was entered last is there again, and what was saved is there once', async () => {
  for (let seed = Number(SEED), end = seed + Number(WALKS); seed < end; seed++) {
    state = seed;
    const entered: Record<string, string> = { marca: '', falla: '', lote: '', nombre: '' };
    for (let deed = 0, life = 0; life < 6; life++) {
      const { page, saves, goes } = await start(seed);
      const names = (await readRows(piezas, seed, ['nombre'])).flatMap(({ nombre }) => nombre || []);
      if (names.includes(entered.nombre!)) entered.nombre = '';
      expect({ ...page.values, names }, `seed ${seed}`).toEqual({ ...entered, names: [...new Set(names)] });
      do {
        const id = any(Object.keys(entered));
        if (chance() < 0.4) any(saves)(page);
        else {
          entered[id] = chance() < 0.2 ? '' : `${any(['', 'data:'])}${id} ${++deed}`;
          page.type(id, entered[id]);
          if (chance() < 0.7) page.enter(id, entered[id]);
        }
        await pass(30);
      } while (chance() < 0.8);
      goes();
      await goesBy();
    }
  }
}, 600_000);
