import { expect, test } from 'vitest';
import { customerSearch } from '../src/kit/inputs/customer';
import { type Entry, search } from '../src/kit/inputs/search';
import type { OpenPage } from '../src/kit/page/page';
import { openValues } from '../src/kit/page/values';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';

/*
 * What counts as chosen in a search, and what goes with that: the engine without a page around it.
 */

await createDatabase([]);
store.write({ id_usuario: 7 });

const customers: Entry[] = [
  { id: 1, name: 'Hotel Miravalle', clave: 'H1', contacto: 'Ana' },
  { id: 2, name: 'Hotel Miravalle Reforma', clave: 'H2', contacto: 'Luz' },
  { id: 3, name: 'Taquería El Sol', clave: 'T3', contacto: '' },
  { id: 4, name: 'Taquería El Sol', clave: 'T4', contacto: '' },
];
const fills = { clave: 'clave', contacto: 'contacto' };

let address = 0;
async function open(found: ReturnType<typeof search>, at = `llegada${++address}`) {
  const held = openValues({ report: 0, machine: 0 }, at, '', () => page);
  const page = { ...held.entries, element: {}, asks: held.asks, redraw() {}, saves: [] } as unknown as OpenPage;
  await held.read();
  found.draw(page, customers);
  held.goOn();
  const type = async (text: string) => {
    page.type('cliente', text);
    page.enter('cliente', text);
    await page.started();
  };
  return { page, type, rest: held.atRest, at };
}

test.each([
  ['mirav', '', 2],
  ['hotel miravalle', 'H1', 2],
  ['Taqueria El Sol ', '', 2],
  ['Hotel Nuevo', '', 0],
])('a typed name is chosen when only one entry has all of it: "%s"', async (text, clave, offered) => {
  const found = search('cliente', 'Cliente:', { entries: async () => customers, fills });
  const { page, type } = await open(found);
  await type(text);
  expect([page.values.clave ?? '', found.offered(page)?.length]).toEqual([clave, offered]);
});

test.each([
  ['goes', {}, ['', '']],
  ['goes, but for what was corrected', { byHand: () => true }, ['', 'Eva']],
  ['stays', { lasting: true }, ['H2', 'Eva']],
])('with another text, what a choice has filled %s', async (_, rule, left) => {
  const found = search('cliente', 'Cliente:', { entries: async () => customers, fills, ...rule });
  const before = await open(found);
  await found.choose(before.page, customers[1]!);
  before.page.enter('contacto', 'Eva');
  await before.rest();

  const { page, type } = await open(found, before.at);
  expect(found.isChosen(page)).toBe(true);
  await type('Hotel Mira');
  expect([page.values.clave, page.values.contacto]).toEqual(left);
});

test('the name that its row holds brings back what belongs to it, once another one was typed', async () => {
  const found = search('cliente', 'Cliente:', { entries: async () => customers, fills });
  const { page, type } = await open(found);
  for (const [id, value] of Object.entries({ cliente: 'Hotel Miravalle', clave: 'H1', contacto: 'Eva' }))
    page.show(id, value);
  await type('Hotel');
  await type('Hotel Miravalle');
  expect([page.values.clave, page.values.contacto]).toEqual(['H1', 'Ana']);
});

test.each([
  ['before anybody was chosen', ['photo', 1, 2], 'photo'],
  ['at the first customer’s', [1, 'photo', 2], ''],
  ['at the customer’s who is chosen again', [1, 'photo', 1], 'photo'],
])('an arrival belongs to its customer: a photo that was taken %s', async (_, steps, left) => {
  const found = customerSearch('cliente', 'Cliente:', { entries: async () => customers, fills });
  const { page, type } = await open(found);
  for (const step of steps) {
    if (step === 'photo') page.enter('imagenC', 'photo');
    else {
      await type('');
      await found.choose(page, customers[Number(step)]!);
    }
  }
  expect(page.values.imagenC).toBe(left);
});
