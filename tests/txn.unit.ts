/*
 * Checks two rules about whose data a user deals with: findings go out for the user in the store
 * alone, and a role decides whose documents are shown. The first test fills a table and replaces
 * post with a spy, so what would be sent is read from its calls. The second runs seenBy over one
 * fixed list of people.
 */
import { expect, test, vi } from 'vitest';
import { db } from '../src/platform/database';
import { post } from '../src/platform/servers';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';
import { seenBy } from '../src/tenants/txn/documents';
import { sendProblems } from '../src/tenants/txn/problems';
import { problematicaTXN } from '../src/tenants/txn/tables';

vi.mock(import('../src/platform/servers'), async (servers) => ({ ...(await servers()), post: vi.fn() }));

test('a finding is sent by whoever made it', async () => {
  await createDatabase([problematicaTXN]);
  // The other user's finding goes in first, so a send that ignored the owner would bring Mástil or
  // a second call.
  for (const [id_usuario, modulo] of [
    [8, 'Mástil'],
    [7, 'Frenos'],
  ] as const)
    await db.insert(problematicaTXN).values({ id_usuario, modulo, envio: 'No enviado' });
  store.write({ id_usuario: 7 });
  await sendProblems();
  expect(vi.mocked(post).mock.calls).toEqual([
    [expect.anything(), expect.anything(), { arrInicioPr: expect.stringContaining('Frenos') }],
  ]);
});

const people = [
  { id_user: '15', role: 'Colaborador', name: 'Ana', drive: '' },
  { id_user: '16', role: 'COLABORADOR', name: 'Bruno', drive: '' },
  { id_user: '17', role: 'Supervisor', name: 'Clara', drive: '' },
];

// The number 1 begins each listed number, so a match by prefix would wrongly find people in the
// last case.
test.each([
  ['supervisor', '17', ['Ana', 'Bruno']],
  ['tecnico', '15', ['Ana']],
  ['tecnico', '16', ['Bruno']],
  ['tecnico', '1', []],
])('a %s with the number %s sees the documents of %j', (role, id, seen) => {
  expect(seenBy(role, id, people).map(({ name }) => name)).toEqual(seen);
});
