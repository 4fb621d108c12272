/*
 * Checks how a report turns into what is sent: records walks the rows that belong to it, and body
 * returns a function that builds the form at each call. Both work on one database made before the
 * tests. The system is mocked as iOS, which the date format of masterByPhone is tested under.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { cedulas_general } from '../src/kit/data/report';
import { integer, key, table, text } from '../src/kit/data/table';
import { body, masterAlone, masterByPhone, records } from '../src/kit/data/upload';
import { db } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';

vi.mock('../src/platform/system', () => ({ onIOS: () => true }));

const keyed = table('keyed', { id: key(), id_cedula: integer(), text: text() });
const keyless = table('keyless', { id_cedula: integer('report'), text: text() });

beforeAll(() => createDatabase([keyed, keyless]));

test.each([keyed, keyless])('every row of a report is sent once', async (rows) => {
  const [report] = await db.insert(cedulas_general).values({}).returning();
  const { id_cedula } = report!;
  // The row of -1 lies between the two that count, so a walk that stops at the first stranger
  // loses c.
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

test('each attempt tells its own moment, in the form that the server takes from an iPhone', async () => {
  const [report] = await db.insert(cedulas_general).values({ nombre_cliente: 'Café Ñ & Ñu' }).returning();
  // body is awaited once, but form() runs in each round; a date fixed here would be equal in both.
  const form = await body({ path: '', parameters: { plain: masterAlone, phone: masterByPhone } }, report!);
  vi.useFakeTimers();
  for (const [moment, plain, phone] of [
    ['2026-03-07T10:00:05', '2026-3-7 10:0:5', '2026/3/7 10:0:5'],
    ['2026-03-07T16:06:00', '2026-3-7 16:6:0', '2026/3/7 16:6:0'],
  ] as const) {
    vi.setSystemTime(new Date(moment));
    // Parsing the form again shows that the bare & of the name was escaped and did not cut the
    // value in two.
    const sent = Object.fromEntries(new URLSearchParams(await form().text()));
    const told = { nombre_cliente: 'Café Ñ & Ñu', fecha_envio: plain };
    expect([JSON.parse(sent.plain!), JSON.parse(sent.phone!)]).toMatchObject([[told], [{ fecha_envio: phone }]]);
  }
  vi.useRealTimers();
});
