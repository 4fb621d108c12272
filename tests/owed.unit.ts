/*
 * Checks two ways of getting outstanding work done: owed goes through a list with one sender,
 * while duty repeats a single task until a run has settled it.
 */
import { expect, test } from 'vitest';
import { duty, owed } from '../src/kit/data/owed';

test('one that a server refuses holds up no other, and none goes twice', async () => {
  let refused = 'Monday';
  const sent: string[] = [];
  const send = owed(
    async () => ['Monday', 'Tuesday', 'Wednesday'].filter((day) => !sent.includes(day)),
    async (day) => {
      if (day === refused) throw new Error('refused');
      sent.push(day);
    },
  );
  // Both calls start before either has ended, so a day sent by each would stand twice in sent.
  // Monday makes both reject.
  const both = await Promise.allSettled([send(), send()]);
  expect(both.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  refused = '';
  await send();
  expect(sent).toEqual(['Tuesday', 'Wednesday', 'Monday']);
});

test('what falls due stays so until it has worked once after that', async () => {
  const tries: string[] = [];
  const tell = duty('told', async () => {
    tries.push('tried');
    if (tries.length === 1) throw new Error('No network');
    // Another report arrives meanwhile.
    if (tries.length === 2) localStorage.setItem('told', 'later');
  });
  await tell();
  expect(tries).toHaveLength(0);
  tell.due();
  await expect(tell()).rejects.toThrow('No network');
  // The second try is overtaken by a new mark and leaves the duty due, the third settles it, and
  // the last call does nothing.
  for (const _ of ['first report', 'second report', 'neither']) await tell();
  expect(tries).toHaveLength(3);
});
