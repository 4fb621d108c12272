import { expect, test } from 'vitest';
import { seenBy } from '../src/tenants/txn/documents';

const people = [
  { id_user: '15', role: 'Colaborador', name: 'Ana', drive: '' },
  { id_user: '16', role: 'COLABORADOR', name: 'Bruno', drive: '' },
  { id_user: '17', role: 'Supervisor', name: 'Clara', drive: '' },
];

test.each([
  ['supervisor', '17', ['Ana', 'Bruno']],
  ['tecnico', '15', ['Ana']],
  ['tecnico', '16', ['Bruno']],
  ['tecnico', '1', []],
])('a %s with the number %s sees the documents of %j', (role, id, seen) => {
  expect(seenBy(role, id, people).map(({ name }) => name)).toEqual(seen);
});
