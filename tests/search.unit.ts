import type { TemplateResult } from 'lit-html';
import { expect, test, vi } from 'vitest';
import { branches } from '../src/families/treatments/branches';
import { customerSearch } from '../src/kit/inputs/customer';
import { catalogued, type Described, type Entry, search } from '../src/kit/inputs/search';
import { findInList, getJSON } from '../src/platform/catalogues';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';
import { open } from './page';

/*
 * What counts as chosen in a search, and what goes with that: the engine without a page around it.
 */

vi.mock(import('../src/platform/catalogues'), async (lists) => ({
  ...(await lists()),
  findInList: vi.fn(),
  getJSON: vi.fn(),
}));
vi.mock(import('../src/kit/page/dialogs'), async (dialogs) => ({ ...(await dialogs()), say: vi.fn() }));

await createDatabase([]);
store.write({ id_usuario: 7 });

const customers: Entry[] = [
  { id: 101, name: 'Hotel Miravalle', clave: 'H1', contacto: 'Ana' },
  { id: 102, name: 'Hotel Miravalle Reforma', clave: 'H2', contacto: 'Luz' },
  { id: 103, name: 'Taquería El Sol', clave: 'T3', contacto: '' },
  { id: 104, name: 'Taquería El Sol', clave: 'T4', contacto: '' },
  { id: 105, name: 'Café  Andén', clave: 'C5', contacto: 'Sol' },
  { id: 106, name: 'Pan 24', clave: 'P6', contacto: 'Eva' },
  { id: 106, name: 'Pan 24', clave: 'P6', contacto: 'Eva' },
];

let arrivals = 0;
async function arrive(rules: Partial<Described>, entries = customers) {
  // General data are about whomever the worker names: only an arrival has its customer.
  const found = (rules.suggests ? search : customerSearch)('cliente', 'Cliente:', {
    entries: async () => entries,
    fills: { clave: 'clave' },
    proposes: { contacto: 'contacto' },
    ...rules,
  });
  const { page, leaves } = await open(0, `llegada${++arrivals}`);
  const [drawn] = found.draw(page, entries) as [TemplateResult];
  const element = drawn.values.at(-1) as TemplateResult;
  const [input, change] = element.values.filter((value) => typeof value === 'function') as ((event: object) => void)[];

  const does: Record<string, (text: string) => unknown> = {
    tap: (place) => found.choose(page, entries[Number(place)]!),
    async typing(text) {
      for (let end = 0; end <= text.length; end++) {
        input!({ target: { value: text.slice(0, end) } });
        await page.started();
      }
    },
    async type(text) {
      await does.typing!(text);
      change!({ target: { value: text } });
    },
    /** A letter more or less: the rest stays. */
    edit(text) {
      input!({ target: { value: text } });
      return page.started();
    },
    /** Before the record of what stood there meanwhile is read. */
    hurry(text) {
      for (let end = 0; end <= text.length; end++) input!({ target: { value: text.slice(0, end) } });
      change!({ target: { value: text } });
    },
    contact: (name) => page.enter('contacto', name),
    photo: (of) => page.enter('imagenC', of),
  };
  return {
    page,
    found,
    /** What they do while something is read. */
    meanwhile: {
      stays() {},
      'goes on to the photo': () => change!({ target: { value: page.values.cliente } }),
      leaves,
    },
    /** What a worker does, one after the other: "tap 0", "type Hotel", "typing Hotel" as long as they are still there. */
    async does(...steps: string[]) {
      for (const step of steps) {
        const [, what, text] = /^(\w+) (.*)$/.exec(step)!;
        await does[what!]!(text!);
        await page.started();
      }
      const { cliente, clave, contacto, imagenC } = page.values;
      return [cliente, clave, contacto, imagenC].map((value) => value || '-').join(' | ');
    },
  };
}

const suggesting = { suggests: true, fills: { clave: 'clave', contacto: 'contacto' }, proposes: {} };

test.each<[steps: string, left: string, rules?: Partial<Described>]>([
  // What is typed to its end is chosen, where only one customer is called so. Nobody sees more than one blank.
  ['type mirav', 'mirav | - | - | -'],
  ['type hotel miravalle', 'Hotel Miravalle | H1 | Ana | -'],
  ['typing hotel miravalle', 'hotel miravalle | H1 | Ana | -'],
  ['type Taqueria El Sol', 'Taqueria El Sol | - | - | -'],
  ['type cafe anden ', 'Café  Andén | C5 | Sol | -'],
  ['type pan 24', 'Pan 24 | P6 | Eva | -'],
  ['hurry Hotel Miravalle Sur', 'Hotel Miravalle Sur | - | - | -'],
  ['type 102', '102 | - | - | -'],
  ['type 102', 'Hotel Miravalle Reforma | H2 | Luz | -', { numbered: true }],
  // It takes the place of nothing that somebody has typed. What is tapped does, as far as it is known.
  ['contact Eva, type Hotel Miravalle', 'Hotel Miravalle | H1 | Eva | -'],
  ['contact Eva, tap 0', 'Hotel Miravalle | H1 | Ana | -'],
  ['contact Eva, tap 2', 'Taquería El Sol | T3 | Eva | -'],
  ['tap 0, type Hotel Miravalle Reforma', 'Hotel Miravalle Reforma | H2 | Luz | -'],
  // Of several who are called so, the one that was tapped comes back with a corrected name; keyboards add a blank by themselves.
  ['tap 2, edit Taquería El So, edit Taquería El Sol', 'Taquería El Sol | T3 | - | -'],
  ['tap 2, contact Eva, photo A, edit Taquería El, edit Taquería El Sol ', 'Taquería El Sol  | T3 | Eva | A'],
  // Whoever types the name anew may mean the other one.
  ['tap 2, type Taquería El Sol', 'Taquería El Sol | - | - | -'],
  // As long as its record is not on the phone, the list tells what it can: its number at least.
  ['typing hotel miravalle', 'hotel miravalle | 101 | Ana | -', { record: async () => undefined, idKey: 'clave' }],
  // With another text all of it goes, but for what was corrected.
  ['tap 0, type Hotel Mira', 'Hotel Mira | - | - | -'],
  ['tap 0, contact Eva, type Hotel Mira', 'Hotel Mira | - | Eva | -'],
  // What only suggests fills in all that it says, nothing included, and only what is tapped.
  ['contact Eva, tap 2, type Hotel Miravalle', 'Hotel Miravalle | T3 | - | -', suggesting],
  // A photo belongs to its customer, and whoever was met there. What was there before anybody was chosen stays.
  ['photo A, tap 0, tap 1', 'Hotel Miravalle Reforma | H2 | Luz | A'],
  ['tap 0, photo A, tap 1', 'Hotel Miravalle Reforma | H2 | Luz | -'],
  ['tap 0, photo A, tap 1, tap 0', 'Hotel Miravalle | H1 | Ana | -'],
  ['tap 1, photo A, type Hotel Miravalle Reforma', 'Hotel Miravalle Reforma | H2 | Luz | A'],
  ['tap 1, photo A, typing Hotel Miravalle', 'Hotel Miravalle | H1 | Ana | A'],
  ['tap 1, photo A, type Hotel Miravalle', 'Hotel Miravalle | H1 | Ana | -'],
  ['tap 0, contact Eva, tap 2', 'Taquería El Sol | T3 | - | -'],
])('in a search, %s: %s', async (steps, left, rules = {}) => {
  const { does } = await arrive(rules);
  expect(await does(...steps.split(', '))).toBe(left);
});

test.each([
  ['of several records the last one counts', 'Bodega', 'B1, B2', 'B2'],
  ['where entries share a number, too, each has its own', 'Norte, Sur', 'N1, S2', 'N1, S2'],
  ['the one that says its name, whatever their order', 'Norte, Sur, Este', 'Este, Norte, S2', 'Norte, S2, Este'],
])('%s', async (_, names, records, own) => {
  vi.mocked(findInList).mockResolvedValue(records.split(', ').map((clave) => ({ clave })));
  const entries = names.split(', ').map((name) => ({ id: 7, name }));
  const { record } = catalogued('clientes_desc', 'Clientes', 'id');
  const chosen = await Promise.all(entries.map((entry) => record(entry, entries)));
  expect(chosen.map((one) => one?.clave).join(', ')).toBe(own);
});

test.each([
  ['stays', 'N1'],
  ['goes on to the photo', 'N1'],
  ['leaves', undefined],
] as const)('of a worker who %s while it is read, the record that arrives later is %s', async (what, own) => {
  const entries = ['Norte', 'Sur'].map((name) => ({ id: 7, name }));
  const { record } = catalogued('clientes_desc', 'Clientes', 'id');
  // The list says more of them by then.
  const known = async () => entries.map((entry) => ({ ...entry, sucursal: entry.name }));
  const { page, found, does, meanwhile } = await arrive({ record, entries: known }, entries);
  vi.mocked(findInList)
    .mockRejectedValueOnce('on its way')
    .mockImplementation(async () => {
      meanwhile[what]();
      return [{ clave: 'N1' }, { clave: 'S2' }];
    });
  expect(await does('typing Norte')).toBe('Norte | - | - | -');
  await found.load!(page);
  expect(page.values.clave).toBe(own);
});

test('without a record, a name says whom a visit is to unless two branches are called so', async () => {
  const listed = ['Sur', 'Norte', 'norte'].map((name, id) => ({ id, name }));
  vi.mocked(getJSON).mockResolvedValueOnce(listed).mockRejectedValueOnce('on its way');
  expect((await branches.entries()).map(({ nombre_cliente }) => nombre_cliente)).toEqual(['Sur', undefined, undefined]);
});

test('another customer is known by the record, also where a list has no numbers', async () => {
  const { does } = await arrive(
    {},
    customers.map(({ id, ...customer }) => customer),
  );
  expect(await does('tap 0', 'photo A', 'tap 0')).toContain('A');
  expect(await does('tap 1')).toBe('Hotel Miravalle Reforma | H2 | Luz | -');
});

test('a name is chosen once a long list was looked through for others who are called so', async () => {
  const between = Array.from({ length: 1000 }, (_, place) => ({ name: `Sitio ${place}` }));
  const { does } = await arrive({}, [customers[0]!, ...between, { ...customers[0], clave: 'H9' }]);
  expect(await does('edit Hotel Miravalle')).toBe('Hotel Miravalle | - | - | -');
});

test('what belongs to the name in the row is there again with it, once another one was typed', async () => {
  const { page, does } = await arrive({});
  for (const [id, value] of Object.entries({ cliente: 'Hotel Miravalle', clave: 'H7', contacto: 'Eva' }))
    page.show(id, value);
  expect(await does('type Constructora')).toBe('Constructora | - | Eva | -');
  expect(await does('type Hotel Miravalle')).toBe('Hotel Miravalle | H7 | Eva | -');
});
