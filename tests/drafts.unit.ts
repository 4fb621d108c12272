/*
 * Follows what a worker enters from the page into the drafts, and from there into the rows of a
 * table or away. A test opens a form for a report at an address, enters values, and awaits rest
 * before it looks at what was written; opening the same place again shows what would be restored.
 * Some tests let the phone go at a chosen moment, or load the draft store anew, to see what
 * survives. The tables are created once and never emptied, so the tests keep apart by using a new
 * report number each.
 */
import { eq, sql } from 'drizzle-orm';
import { beforeEach, expect, test, vi } from 'vitest';
import { readRows } from '../src/kit/data/rows';
import { integer, key, table, text as words } from '../src/kit/data/table';
import {
  atOnce,
  entry,
  type Fields,
  fields,
  inputs,
  naming,
  proposing,
  save,
  staying,
  text,
  when,
} from '../src/kit/entries/fields';
import {
  borradores,
  forgetArrival,
  forgetDrafts,
  forgetLoose,
  hasUnsaved,
  renameDrafts,
  unsaved,
} from '../src/kit/page/drafts';
import { db, transaction } from '../src/platform/database';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';
import { open } from './page';

/*
 * Whose a draft is, and when it goes: the engine without a page around it.
 */

const say = vi.hoisted(() => vi.fn());
// The factory is hoisted above the imports, which is why say has to come from vi.hoisted. The
// other dialogs stay real; the question whether to lose something is answered with yes.
vi.mock(import('../src/kit/page/dialogs'), async (dialogs) => ({
  ...(await dialogs()),
  say,
  askToLose: async () => true,
}));

const visita = table('visita', { id_cedula: integer(), marca: words(), falla: words(), serie: words() });
const piezas = table('piezas', { id_pieza: key(), id_cedula: integer(), lote: words(), nombre: words() });

/**
 * One row per report: saving again changes it. falla is asked for unless marca is 'nueva', which
 * several tests use to withdraw an answer.
 */
const machine = fields(visita, {
  marca: text('Marca:', 'marca'),
  falla: when(({ marca }) => marca !== 'nueva', text('Falla:', 'falla')),
});
/**
 * Adds a row with each save, unlike machine. lote stays in its input for the next row, nombre does
 * not.
 */
const part = entry(piezas, { lote: staying(text('Lote:', 'lote')), nombre: text('Nombre:', 'nombre') });

await createDatabase([visita, piezas]);
store.write({ id_usuario: 7 });

const rowsOf = (report: number) => readRows(visita, report, ['marca', 'falla']);
let report = 0;
// A new number for each test stands in for cleaning up: drafts and rows of earlier tests belong to
// other reports.
beforeEach(() => {
  report++;
});

test('a draft is there again where it was entered, and nowhere else', async () => {
  const { page, rest } = await open(report, 'equipo?id=1', machine);
  page.type('marca', 'Norv');
  await rest();
  // The report and the whole address, query included, make up the place of a draft. Changing
  // either one must give an empty input.
  for (const [other, address, value] of [
    [report, 'equipo?id=1', 'Norv'],
    [report, 'equipo?id=2', ''],
    [report, 'equipo', ''],
    [report + 100, 'equipo?id=1', ''],
  ] as const) {
    expect((await open(other, address, machine)).page.values.marca).toBe(value);
  }
  expect(await unsaved(report)).toEqual([{ pagina: 'equipo?id=1', camino: ['Equipo'] }]);
  // Both rounds note the draft at equipo?id=1, where the page was opened; the address serves as
  // the entered value, too. The second round forgets by the bare equipo, which has to cover
  // addresses with a query as well.
  for (const pagina of ['equipo?id=1', 'equipo']) {
    page.enter('marca', pagina);
    await rest();
    await transaction((tx) => forgetDrafts(tx, report, { pagina }));
    expect(await unsaved(report)).toEqual([]);
  }
});

test.each<[what: string, does: (leave: () => unknown) => unknown, gone: string[]]>([
  ['a visit begins', () => transaction((tx) => forgetArrival(tx, 'llegada?visita=1')), ['llegada', 'llegada?visita=1']],
  ['the worker goes back', (leave) => leave(), ['llegada']],
  [
    'the day is over',
    () => db.update(borradores).set({ dia: '2030-03-05' }),
    ['llegada', 'llegada?visita=1', 'llegada?visita=2'],
  ],
  ['a meeting is sent', () => transaction(forgetLoose), ['junta']],
])('when %s, only what belongs to that is forgotten', async (_, does, gone) => {
  const noted = inputs({ marca: text('Marca:') }) as unknown as Fields;
  // Report 0 stands for no report. The first four places belong to none; the last two must outlive
  // whatever happens here.
  const places = [
    [0, 'llegada', noted],
    [0, 'llegada?visita=1', noted],
    [0, 'llegada?visita=2', noted],
    [0, 'junta', machine],
    [report, 'salida', noted],
    [report, 'equipo', machine],
  ] as const;
  const openAll = () => Promise.all(places.map(([of, address, form]) => open(of, address, form)));
  const pages = await openAll();
  for (const { page } of pages) page.enter('marca', 'Norvik');
  for (const { rest } of pages) await rest();
  // What was noted is at rest by now, so does meets stored drafts. Only the second case calls
  // leave, which makes all the pages leave at once.
  await does(() => pages.map(({ leaves }) => leaves()));
  for (const { rest } of pages) await rest();
  const again = await openAll();
  // Both lists have the same order, so the index pairs a place with its reopened page. An empty
  // marca means that its draft was forgotten.
  expect(places.flatMap(([, address], index) => (again[index]!.page.values.marca ? [] : [address]))).toEqual(gone);
});

test.each(['Norvik 2', ''])(
  'a save takes what it stores; what is entered meanwhile is still to be saved: "%s"',
  async (next) => {
    const { page, rest } = await open(report, 'equipo', machine);
    page.enter('marca', 'Norvik');
    // Runs in the midst of the save. 'Norvik' has already been taken for the row, so what is
    // entered now must neither get into it nor be dropped with the draft that the save clears.
    const enterNext = () => {
      page.type('marca', next);
      page.enter('marca', next);
    };
    await save(machine, { says: '', also: enterNext })(page);
    await rest();
    expect(await rowsOf(report)).toEqual([{ marca: 'Norvik', falla: '' }]);
    // The empty value is the harder case: it has to be kept as a draft of its own, or the stored
    // 'Norvik' would show up again.
    expect((await open(report, 'equipo', machine)).page.values.marca).toBe(next);
  },
);

test('what is taken back letter by letter is nothing unsaved', async () => {
  const { page, rest } = await open(report, 'equipo', machine);
  page.enter('marca', 'Norvik');
  await save(machine, { says: '' })(page);
  // The last value equals the stored one. The draft that 'Norvik 2' began has to go, not stay with
  // the same content.
  for (const text of ['Norvik 2', 'Norvik']) page.type('marca', text);
  await rest();
  expect(page.isChanged('marca')).toBe(false);
  expect(await unsaved(report)).toEqual([]);
});

test('a save, and whoever leaves, wait for a photo that is still being read', async () => {
  const { page, rest } = await open(report, 'equipo', machine);
  // A placeholder until the Promise hands over its resolve function, which it does at once, so
  // read can be called at a moment that the test picks.
  let read = (_photo: string) => {};
  const photo = new Promise<string>((resolve) => {
    read = resolve;
  });
  // start announces work whose result belongs to falla. The inner start begins only when the outer
  // one has its photo, so whoever waits must also wait for work that is added meanwhile.
  page.start(async () => {
    page.enter('falla', await photo);
    // What follows from it, as its place, takes a moment longer.
    page.start(async () => {
      await new Promise((found) => setTimeout(found));
      page.enter('marca', 'Norvik');
    });
  }, 'falla');
  expect(page.isComing('falla')).toBe(true);
  // Both begin while the photo is still missing.
  const saved = save(machine, { says: '' })(page);
  const left = rest();
  read('data:image/jpeg');
  // Only the leaving is awaited before the rows are read. That they are complete shows that
  // leaving waits for the running save, not just for the photo.
  await left;
  expect(await rowsOf(report)).toEqual([{ marca: 'Norvik', falla: 'data:image/jpeg' }]);
  await saved;
});

test('a full phone takes later what it had no room for, and its worker is told once', async () => {
  const { page, rest } = await open(report, 'equipo', machine);
  // SQLite refuses writes on this connection from here on, while reading still works. That stands
  // for a phone without room.
  await db.run(sql`PRAGMA query_only = 1`);
  for (const text of ['Nor', 'Norvik']) {
    page.type('marca', text);
    await rest();
  }
  // Two drafts could not be written, but the worker hears of it once.
  expect(say).toHaveBeenCalledOnce();
  expect((await open(report, 'equipo', machine)).page.values.marca).toBe('Norvik');
  await db.run(sql`PRAGMA query_only = 0`);
  // Opening some other page is enough to write what was held back. unsaved finds it for equipo,
  // though nothing was entered there again.
  await open(report, 'serie', machine);
  expect(await unsaved(report)).toHaveLength(1);
});

test('what was entered in the moment in which the phone went waits for a save, too', async () => {
  const { page, goes } = await open(report, 'equipo', machine);
  page.enter('marca', 'Norvik');
  // No rest comes before this, so the draft had no time to be written in the ordinary way.
  goes();
  await open(report, 'piezas', part);
  expect(await unsaved(report)).toHaveLength(1);
});

test.each([
  ['not there again to be saved twice', [], () => {}],
  [
    'there again where the database did not finish it',
    [{ campo: 'nombre', valor: 'Banda' }],
    () => {
      throw new Error('No room');
    },
  ],
])('what the phone was just saving when it went is %s', async (_, expected, ends) => {
  const { page, rest, goes } = await open(report, 'piezas', part);
  page.enter('nombre', 'Banda');
  await rest();
  // Called within the save, after the draft was already written. If ends throws, the row is not
  // stored and the draft has to be there; if it does not, the draft must be gone, or the same row
  // would be saved twice.
  const also = () => {
    goes();
    ends();
  };
  // The second case rejects on purpose, and allSettled lets the test go on to look at the drafts.
  await Promise.allSettled([save(part, { says: '', also })(page)]);
  // The next import gives a draft store without memory of this one, as after a restart. It can
  // only know what was left outside the module.
  vi.resetModules();
  const next = await import('../src/kit/page/draft-store');
  const owner = { id_cedula: report, pagina: 'piezas', equipo: 0, id_usuario: 7 };
  expect(await next.readDrafts(owner)).toMatchObject(expected);
});

test('what a document noted when it went is there in the next one, whatever that writes first', async () => {
  const { page, goes } = await open(report, 'equipo', machine);
  page.type('marca', 'Norvik');
  goes();
  vi.resetModules();
  const next = await import('../src/kit/page/draft-store');
  // Writing before anything was read must not wipe out the note that the previous document left.
  await next.writeDrafts();
  const owner = { id_cedula: report, pagina: 'equipo', equipo: 0, id_usuario: 7 };
  expect(await next.readDrafts(owner)).toMatchObject([{ campo: 'marca', valor: 'Norvik' }]);
  // The note has been taken over by now, so nothing is left in the store to be taken over a second
  // time.
  expect(store.read('borradores')).toBe('');
});

test('a photo that is deleted while its page reads the rows stays deleted', async () => {
  const { page } = await open(report, 'equipo', machine);
  page.enter('falla', 'data:image/jpeg');
  await save(machine, { says: '' })(page);
  // Not awaited: the photo is removed while the stored rows are still on their way. The row that
  // arrives still has the photo and must not put it back over the newer, empty value.
  const reading = page.renew();
  page.enter('falla', '');
  await reading;
  expect(page.isChanged('falla')).toBe(true);
});

test('a save that fails leaves everything as it was', async () => {
  const { page, rest } = await open(report, 'equipo', machine);
  page.enter('marca', 'Norvik');
  // Throwing within the save makes it fail after it has begun, so what it did to the rows has to
  // be undone and the draft kept.
  const full = () => {
    // A page that draws its answers anew shows this one as well.
    page.show('marca', 'Norvik');
    throw new Error('No room');
  };
  await expect(save(machine, { says: '', also: full })(page)).rejects.toThrow('No room');
  expect(page.isChanged('marca')).toBe(true);
  await rest();
  expect(await rowsOf(report)).toEqual([]);
  expect((await open(report, 'equipo', machine)).page.values.marca).toBe('Norvik');
});

test('an answer that is taken back is stored as empty, and there again when it is asked for again', async () => {
  // This form stores what is entered without a button, so the test waits for rest and never calls
  // save.
  const form = atOnce(machine);
  const { page, rest } = await open(report, 'equipo', form);
  page.enter('falla', 'Fuga');
  await rest();
  page.enter('marca', 'nueva');
  await rest();
  // 'nueva' withdraws the question for falla. The row gets an empty text, while 'Fuga' is kept
  // aside and does not count as unsaved.
  expect(await rowsOf(report)).toEqual([{ marca: 'nueva', falla: '' }]);
  expect(await unsaved(report)).toEqual([]);
  // Also when the phone was restarted in between.
  const again = await open(report, 'equipo', form);
  expect(again.page.values.falla).toBe('Fuga');
  again.page.enter('marca', 'vieja');
  await again.rest();
  // 'vieja' asks for falla again, and the kept answer returns to the row without being typed.
  expect(await rowsOf(report)).toEqual([{ marca: 'vieja', falla: 'Fuga' }]);
  // The table itself is counted, because unsaved can report nothing while an answer is still kept
  // aside.
  expect(await db.$count(borradores, eq(borradores.id_cedula, report))).toBe(0);
});

test('what stays for the next row is its first draft, and by itself nothing begun', async () => {
  const { page, rest } = await open(report, 'piezas', part);
  page.enter('lote', 'L-7');
  page.enter('nombre', 'Perilla');
  await save(part, { says: '' })(page);
  await rest();
  // After the save the form is ready for the next row: lote has stayed, nombre is empty.
  expect(page.values).toMatchObject({ lote: 'L-7', nombre: '' });
  expect(await unsaved(report)).toEqual([]);
  // Nor when it was changed and put back.
  for (const lote of ['L-8', 'L-7']) page.enter('lote', lote);
  await rest();
  expect(await unsaved(report)).toEqual([]);

  page.enter('nombre', 'Manguera');
  await rest();
  expect(await unsaved(report)).toHaveLength(1);
  const again = await open(report, 'piezas', part);
  expect(again.page.values).toMatchObject({ lote: 'L-7', nombre: 'Manguera' });

  again.page.enter('nombre', '');
  // nombre is empty again, so only lote decides. L-8 differs from what stayed and counts as begun;
  // L-7 is what stayed, and an empty lote is nothing, so both give 0.
  for (const lote of ['L-8', 'L-7', '']) {
    again.page.enter('lote', lote);
    await again.rest();
    expect(await unsaved(report)).toHaveLength(lote === 'L-8' ? 1 : 0);
  }
});

test('what is proposed and was emptied is not there again', async () => {
  const form = proposing(machine, async () => ({ marca: 'Norvik' }));
  const { page, rest } = await open(report, 'equipo', form);
  expect(page.values.marca).toBe('Norvik');
  // Emptying is an entry as well. Without a draft for the empty value, the proposal would fill the
  // input again at the next opening.
  page.enter('marca', '');
  await rest();
  expect((await open(report, 'equipo', form)).page.values.marca).toBe('');
});

test('what only says what a row is about begins nothing', async () => {
  // lote names the row here instead of staying. Alone it is not worth a warning; together with
  // nombre the page counts as unsaved.
  const measured = entry(piezas, { lote: naming(text('Lote:', 'lote')), nombre: text('Nombre:', 'nombre') });
  const { page, rest } = await open(report, 'medidas', measured);
  page.enter('lote', 'L-7');
  await rest();
  expect(await unsaved(report)).toEqual([]);
  page.enter('nombre', 'Perilla');
  await rest();
  expect(await unsaved(report)).toHaveLength(1);
});

test('what a row only shows waits for no save once its row is stored', async () => {
  const shown = fields(visita, {
    marca: text('Marca:', 'marca'),
    falla: { ...text('Falla:', 'falla'), readonly: true },
  });
  const { page, rest } = await open(report, 'equipo', shown);
  page.enter('marca', 'Norvik');
  page.enter('falla', 'Fuga');
  await save(shown, { says: '' })(page);
  await rest();
  // The save leaves a readonly input out of the row, so its column stays null. Its draft has to go
  // nevertheless, or the page would count as unsaved for good.
  expect(await rowsOf(report)).toEqual([{ marca: 'Norvik', falla: null }]);
  expect(page.values.falla).toBe('');
  expect(await unsaved(report)).toEqual([]);
});

test('each of several rows under the same inputs has its own', async () => {
  const { page, rest } = await open(report, 'equipo', machine);
  // The same two inputs stand for one row after another. Turning to a row swaps their values, so
  // row 2 starts empty and 'Norvik' stays with row 1.
  page.turnTo(['marca', 'falla'], '1');
  page.type('marca', 'Norvik');
  page.turnTo(['marca', 'falla'], '2');
  expect(page.values.marca).toBe('');
  await rest();
  // Nor does it go with another row, or another machine.
  for (const gone of [{ fila: '2' }, { equipo: 2 }]) await transaction((tx) => forgetDrafts(tx, report, gone));
  expect(await hasUnsaved(report)).toBe(true);
  const again = await open(report, 'equipo', machine);
  expect(again.page.begunRows(['marca', 'falla'])).toEqual(['1']);
  again.page.turnTo(['marca', 'falla'], '1');
  expect(again.page.values.marca).toBe('Norvik');
});

test('an answer that is taken back takes its rows along, and no others', async () => {
  const { page } = await open(report, 'equipo', machine, part);
  for (const lote of ['A', 'B']) {
    page.enter('lote', lote);
    await save(part, { says: '' })(page);
  }
  // Replaces what the page gives as withdrawn. The save of the other form then deletes the rows
  // that match, here the one with lote 'A', and leaves 'B'.
  page.withdrawn = () => [{ table: piezas, where: { lote: 'A' } }];
  await save(machine, { says: '' })(page);
  expect(await readRows(piezas, report, ['lote'])).toEqual([{ lote: 'B' }]);
});

test('what an input refuses is stored by no button, nor at once', async () => {
  // Gives the message for a value that is refused, and false for one that is fine. The save does
  // not reject in that case; it just stores nothing.
  const refuses = (value: string) => value === 'doce' && 'No es un número';
  const form = fields(visita, { marca: { ...text('Piezas:', 'marca'), refuses } });
  for (const one of [form, atOnce(form)]) {
    const { page, rest } = await open(report, 'equipo', one);
    page.enter('marca', 'doce');
    await save(one, { says: '' })(page);
    await rest();
    expect(await rowsOf(report)).toEqual([]);
  }
});

test('what was chosen by a name that changes is chosen by the new one, and nothing else is', async () => {
  const { page, rest } = await open(report, 'equipo', machine);
  page.enter('marca', 'Cocina');
  page.enter('falla', 'data:image/jpeg');
  await rest();
  // Only a draft whose value is the old name changes. The photo on the same page has another value
  // and stays as it is.
  await transaction((tx) => renameDrafts(tx, report, { pagina: 'equipo' }, 'Cocina', 'Barra'));
  const again = await open(report, 'equipo', machine);
  expect(again.page.values).toMatchObject({ marca: 'Barra', falla: 'data:image/jpeg' });
});

test('without a report nothing is said to be stored', async () => {
  const { page } = await open(0, 'equipo', machine);
  page.enter('marca', 'Norvik');
  // Report 0 means that none is open. The save has to fail loudly, and the entry stays marked as
  // changed instead of passing for stored.
  await expect(save(machine)(page)).rejects.toThrow('No hay ninguna cédula abierta.');
  expect(page.isChanged('marca')).toBe(true);
});
