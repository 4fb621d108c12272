import { beforeAll, expect, test } from 'vitest';
import { cedulas_general } from '../src/kit/data/report';
import { integer, key, table, text } from '../src/kit/data/table';
import { records } from '../src/kit/data/upload';
import { db } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';

const keyed = table('keyed', { id: key(), id_cedula: integer(), text: text() });
const keyless = table('keyless', { id_cedula: integer('report'), text: text() });

beforeAll(() => createDatabase([keyed, keyless]));

test.each([keyed, keyless])('every row of a report is sent once', async (rows) => {
  const [report] = await db.insert(cedulas_general).values({}).returning();
  const { id_cedula } = report!;
  for (const [owner, text] of [
    [id_cedula, 'a'],
    [-1, 'b'],
    [id_cedula, 'c'],
  ] as const) {
    await db.insert(rows).values({ id_cedula: owner, text });
  }
  const sent: unknown[] = [];
  for await (const { text } of records(rows)(report!) as AsyncIterable<{ text: string }>) sent.push(text);
  expect(sent).toEqual(['a', 'c']);
});
