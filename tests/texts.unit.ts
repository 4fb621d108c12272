/*
 * Checks, without browser or server, how texts that are typed, stored or received become dates,
 * figures, lists, escapes and digests. The tables pair an input with the exact result it must
 * give. No state is shared, so the tests can run in any order.
 */
import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { asInputDay, editar_fecha } from '../src/kit/data/dates';
import { md5 } from '../src/kit/data/md5';
import { asTexts, decoded, escaped, identified } from '../src/kit/data/text';
import { inFigures } from '../src/kit/inputs/inputs';
import { type Options, pairsOf } from '../src/kit/inputs/options';
import { trace } from '../src/kit/inputs/signature';
import { parseList } from '../src/platform/parse-list';

// A day that the month lacks runs over: 31 January and a month is 31 February, so 2 March in the
// leap year 2024. The result pads the day but not the month, and an unknown unit such as 'w' gives
// the text back as it was.
test.each([
  [['2024-3-5', '-30', 'd'], '2024-2-04'],
  [['2024-1-5', '-11', 'd'], '2023-12-25'],
  [['2024-1-31', '1', 'M'], '2024-3-02'],
  [['2024/3/5', '1', 'y', '/'], '2025-3-05'],
  [['2024/3/5', '1', 'w', '/'], '2024/3/5'],
] as const)('a date moves as the calendar does: %j', ([date, by, unit, separator], moved) => {
  expect(editar_fecha(date, by, unit, separator)).toBe(moved);
});

test.each([
  ['2024-3-5 9:7:3', '2024-03-05'],
  ['2024/03/05', '2024-03-05'],
  ['5/3/2024', '2024-03-05'],
  ['23-12-2026T10:00', '2026-12-23'],
  ['por definir', ''],
])('a day is read however it is written: %s', (written, day) => expect(asInputDay(written)).toBe(day));

test.each([
  ['Ca%F1o %u2013 50%', 'Caño – 50%'],
  ['100%', '100%'],
  ['%zz', '%zz'],
])('old escapes are read, and nothing else changes: %s', (stored, shown) => expect(decoded(stored)).toBe(shown));

// Three digits after the comma make it a thousands mark, so '1,250' is 1250, but not after a lone
// 0: '0,125' is 0.125. A text that is not wholly a number is just trimmed.
test.each([
  ['12,50', '12.50'],
  ['-0,5 ', '-0.5'],
  ['1,250', '1250'],
  ['1,250.50', '1250.50'],
  ['0,125', '0.125'],
  ['0042', '0042'],
  ['$1,200', '$1,200'],
  ['1,500 ppm ', '1,500 ppm'],
])('a comma in a number is no nothing: %s', (typed, stored) => expect(inFigures(typed)).toBe(stored));

test('a downloaded list is offered in its own order, once each, also where two have one code', () => {
  const list: Options = [
    [3, 'Ninguna'],
    [1, 'Grave'],
    [1, 'Muy grave'],
    [3, 'Ninguna'],
  ];
  // An object keyed by code would put 1 before 3 and lose one of the two texts of code 1.
  expect(pairsOf(list).join(' · ')).toBe('3,Ninguna · 1,Grave · 1,Muy grave');
});
test.each([
  [
    { sitio: null, codigo: 'null', piezas: 3, areas: [{ id: 1 }] },
    [{ sitio: '', codigo: '', piezas: '3', areas: '[{"id":1}]' }],
  ],
  [[{ id: 0 }, null, { id: null }], [{ id: '0' }]],
  [[null], []],
  ['null', []],
  [undefined, []],
])('a server may say nothing in many ways: %j', (answer, texts) => expect(asTexts(answer)).toEqual(texts));

test('what has no number is known by what else is said of it', () => {
  const machines = [
    { id: '7', nombre: 'Pulidora', serie: '' },
    { id: '', nombre: 'Pulidora', serie: 'B2' },
    { id: '', nombre: '', serie: '' },
  ];
  expect(identified(machines, 'id', 'serie', 'nombre').map(({ id }) => id)).toEqual(['7', 'B2 · Pulidora']);
});

test('what is stored escaped reads as it was typed', () => {
  // '%de' would itself read as an escape, so `escaped` has to escape the percent sign too.
  const typed = 'Caño – 10%de cloro';
  expect(decoded(escaped(typed))).toBe(typed);
});

// 28 times ñ is 56 bytes in UTF-8, the shortest text whose padding needs a second block of 64.
test.each(['2024-3-5|9:7:3', 'ñ'.repeat(28), ''])('a text has the digest that others know it by: %j', (text) =>
  expect(md5(text)).toBe(createHash('md5').update(text).digest('hex')),
);

test('a signature’s trace tells where and when, twice', () => {
  const moment = new Date(2024, 2, 5, 9, 7, 3);
  expect(trace('19.43,-99.13', moment)).toBe('|19.43,-99.13|2024-3-5|9:7:3|f-MTkuNDMsLTk5LjEzfDIwMjQtMy01fDk6Nzoz-');
  expect(trace('', moment)).toBe('|2024-3-5|9:7:3|f-2024-3-5|9:7:3-');
});

// A null is kept where it holds the place of a list among lists; among plain entries it is
// dropped, and the keys 0 and 2 close up into two entries.
test.each([
  ['[null, [{ "id": 1 }]]', [null, [{ id: 1 }]]],
  ['[null, { "sitio": " Norte\\n", "areas": ["Patio "] }]', [{ sitio: 'Norte', areas: ['Patio'] }]],
  ['{ "0": { "id": 1 }, "2": { "id": 3 } }', [{ id: 1 }, { id: 3 }]],
  ['{ "0": "?", "2": { "id": 3 } }', ['?', { id: 3 }]],
  ['null', []],
  ['\n', []],
])('several lists in one keep their places, and nothing else keeps a gap or blanks: %s', (text, list) =>
  expect(parseList(text)).toEqual(list),
);
