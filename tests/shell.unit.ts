/*
 * Checks rules of the shell that need no page: how old reports get their company and new ones
 * their number, whose session a window follows, how far a photo is turned and how ratings become a
 * score. The first two work on the stored session, the last two on plain values.
 */
import { sql } from 'drizzle-orm';
import { expect, test } from 'vitest';
import { cedulas_general, workerId } from '../src/kit/data/report';
import { db } from '../src/platform/database';
import { store } from '../src/platform/store';
import { turnsUpright } from '../src/platform/tilt';
import { score } from '../src/shell/ratings';
import { createDatabase } from '../src/shell/schema';
import { keepSession } from '../src/shell/session';

test('reports of an earlier version stay with their worker’s company, and new ones get numbers of no other phone', async () => {
  await createDatabase([]);
  // Without this column the table looks as an earlier version left it.
  await db.run(sql`ALTER TABLE cedulas_general DROP COLUMN empresa`);
  await db.run(sql`INSERT INTO cedulas_general (id_cedula, id_usuario) VALUES (201000000, 7), (201000001, 8)`);
  // SQLite would go on from here with 201000002, so the high number expected below can only come
  // from creating the database again.
  await db.run(sql`UPDATE sqlite_sequence SET seq = 201000001`);
  store.write({ id_usuario: 7, nombre_empresa: 'Vantu' });
  // Only worker 7 is known now, so only their report gets a company. The other waits until worker
  // 8 signs in.
  await createDatabase([]);
  store.write({ id_usuario: 8, nombre_empresa: 'J&V' });
  await createDatabase([]);
  await db.insert(cedulas_general).values([{}, {}]);
  const [first, second, third, fourth] = await db.select().from(cedulas_general);
  expect([first!.empresa, second!.empresa, third!.empresa]).toEqual(['Vantu', 'J&V', 'J&V']);
  expect(third!.id_cedula).toBeGreaterThan(2 ** 30);
  expect(fourth!.id_cedula).toBe(third!.id_cedula + 1);
});

test('a window stays with its worker when another one signs in in the next', () => {
  store.write({ id_usuario: 7 });
  keepSession();
  // Written past the application, as another window would do it. The number kept before must win.
  localStorage.setItem('id_usuario', '8');
  expect(workerId()).toBe(7);
});

// Past a beta of 90 the sign of gamma turns over. That is why -85 with a beta of 175 means the
// right side, while -90 with a beta of 0 means the left.
test.each([
  { held: 'upright', beta: 90, gamma: 0, turns: 0 },
  { held: 'on its left side', beta: 0, gamma: -90, turns: -1 },
  { held: 'on its right side', beta: 0, gamma: 90, turns: 1 },
  { held: 'on its right side, tilted over', beta: 175, gamma: -85, turns: 1 },
  { held: 'a little aslant', beta: 60, gamma: 30, turns: 0 },
])('a photo of a phone $held takes $turns quarter turns', ({ beta, gamma, turns }) => {
  expect(turnsUpright(Array(3).fill({ beta, gamma }))).toBe(turns);
});

// The score is twice the average of the stars, with two decimals: one report of 3 and two of 4
// give 11 / 3 * 2, or 7.33. Without reports there is nothing to divide by, and the score stays
// empty.
test.each([
  { reports: [0, 0, 1, 2, 0], points: '7.33' },
  { reports: [0, 0, 0, 0, 4], points: '10.00' },
  { reports: [3, 0, 0, 0, 0], points: '2.00' },
  { reports: [0, 0, 1, 2, 7], points: '9.20' },
  { reports: [0, 0, 0, 0, 0], points: '' },
])('$reports reports of one to five stars score "$points"', ({ reports, points }) => {
  expect(score(reports)).toBe(points);
});
