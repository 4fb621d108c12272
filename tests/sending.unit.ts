/*
 * Runs the sending code without a page, with the upload and the confirmation replaced and the
 * database left real. The session and the tables are made once, before the first test, and the
 * tests share them. While a report is uploaded, the replaced function notes what else is waiting,
 * which shows from within whether a report could be taken twice.
 */
import { sql } from 'drizzle-orm';
import { expect, test, vi } from 'vitest';
import { taken } from '../src/kit/data/reply';
import { cedulas_general, type MasterRow, status } from '../src/kit/data/report';
import { db } from '../src/platform/database';
import { store } from '../src/platform/store';
import { bandejaSalida } from '../src/shell/outbox';
import { openReports } from '../src/shell/pending/open-reports';
import { createDatabase } from '../src/shell/schema';
import { send, waiting } from '../src/shell/sending';
import { logaout } from '../src/shell/sign-out';
import { tenant } from '../src/tenants/vantu';

/** What else could be sent while each report was on its way. */
const others: number[][] = [];
// Vitest moves this call above the imports. `others` and `waiting` are used only when an upload
// happens, by which time both exist.
vi.mock(import('../src/platform/servers'), async (servers) => ({
  ...(await servers()),
  async upload() {
    others.push(await waiting());
    // An answer that takes the report, since it ends in a number other than zero.
    return 'CEDULA._.5';
  },
  post: async () => '',
}));
vi.mock(import('../src/kit/page/dialogs'), async (dialogs) => ({ ...(await dialogs()), ask: async () => true }));
vi.stubGlobal('location', { replace() {} });

const session = { id_usuario: 7, nombre_empresa: 'Vantu' };
const report = { id_usuario: 7, empresa: 'Vantu', tipo_cedula: 'cartaVantu' };
// The session comes before the tables, because creating them draws on the worker's company.
store.write(session);
await createDatabase(tenant.types.flatMap(({ tables }) => tables));

test('a report goes once, also where the phone has no room to note that the server has it', async () => {
  const closed = { ...report, estatus: status.closed };
  await db.insert(cedulas_general).values([closed, closed]);
  const [first, second] = await waiting();
  // SQLite now refuses every write, as on a phone without room.
  await db.run(sql`PRAGMA query_only = 1`);
  for (const one of [first!, second!]) await send(one);
  // During the first upload only the second report was waiting, during the second none, and none
  // afterwards. The report under way is never among those waiting.
  expect([...others, await waiting()]).toEqual([[second], [], []]);

  // The worker signs out, and opens the application anew.
  await logaout();
  store.write(session);
  // Fresh modules have lost all that the old ones held in memory, as after a new start. The
  // database could not be written either, so the note must have been kept elsewhere.
  vi.resetModules();
  const again = await import('../src/shell/sending');
  expect(await again.waiting()).toEqual([]);
  await db.run(sql`PRAGMA query_only = 0`);
  // With writing allowed again, this must leave the database itself without an unsent report.
  await again.settle();
  expect(await again.countUnsent()).toBe(0);
}, 60_000);

test('a server that takes a report once does not get it again', async () => {
  // Already sent, and of a kind that may not be repeated: the result is a message for the worker.
  const sent = { ...report, empresa: 'TXN', tipo_cedula: 'ventaTXN', estatus: status.sent };
  const [known] = await db.insert(cedulas_general).values(sent).returning();
  expect(await send(known!.id_cedula)).toEqual(['El servidor ya tiene esta cédula.']);
}, 60_000);

test('an answer without a report’s number takes none', () => {
  expect(taken('CEDULA._.0')).toBe(false);
});

test('a worker goes on with their own reports, and sees in the outbox what is theirs', async () => {
  await db.delete(cedulas_general);
  const owners = { mine: {}, 'a colleague’s': { id_usuario: 8 }, 'of my last company': { empresa: 'J&V' } };
  // One report for each pairing of status and owner. The owner is spread last, so it replaces the
  // worker or the company of the common report.
  for (const estatus of Object.values(status))
    for (const [nombre_cliente, owner] of Object.entries(owners))
      await db.insert(cedulas_general).values({ ...report, nombre_cliente, estatus, ...owner });
  const told = (reports: Pick<MasterRow, 'nombre_cliente' | 'estatus'>[]) =>
    reports.map(({ nombre_cliente, estatus }) => `${estatus} ${nombre_cliente}`);
  expect(told(await openReports([{ type: report.tipo_cedula }] as never))).toEqual(['0 mine']);
  const [outbox] = bandejaSalida.blocks;
  const { reports } = (await outbox!.load!({} as never)) as { reports: MasterRow[] };
  // Open reports are missing, and so are the colleague's. Those of the last company show up to
  // status 2 but no longer at 3.
  expect(told(reports)).toEqual(['1 mine', '1 of my last company', '2 mine', '2 of my last company', '3 mine']);
});
