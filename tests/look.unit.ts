/*
 * Checks two things that people read on the screen: the contrast of the colours declared in
 * style.css, and the words that written makes of a stored date.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { written } from '../src/kit/data/dates';

const sheet = readFileSync('src/pages/style.css', 'utf8');
const colours = Object.fromEntries([...sheet.matchAll(/--(\w+): (#\w+);/g)].map(([, name, value]) => [name, value!]));

function light(colour: string): number {
  // A short colour has its digits doubled, so #abc counts as aabbcc.
  const [, short, long = short!.replace(/./g, '$&$&')] = /^#(?:(\w{3})|(\w{6}))$/.exec(colour)!;
  const [red, green, blue] = long.match(/../g)!.map((part) => {
    // Undoes the gamma of sRGB, since the weights below hold for linear light. Black gives 0 and
    // white 1.
    const value = Number.parseInt(part, 16) / 255;
    return value > 0.04045 ? ((value + 0.055) / 1.055) ** 2.4 : value / 12.92;
  }) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

const contrast = (one: string, other: string) => {
  // Sorted, so the order of the arguments does not matter. Black and white give 1.05 / 0.05 = 21.
  const [dark, bright] = [light(one), light(other)].sort((a, b) => a - b) as [number, number];
  return (bright + 0.05) / (dark + 0.05);
};

test.each([
  // Texts
  ...['ink', 'muted', 'faint', 'accent', 'success', 'warning', 'error', 'info'].map((name) => [name, 4.5] as const),
  // Edges and signs
  ...['edge', 'star', 'mark'].map((name) => [name, 3] as const),
])('%s can be seen in the sun', (name, least) => {
  for (const ground of ['card', 'ground', 'fresh'])
    expect(contrast(colours[name]!, colours[ground]!)).toBeGreaterThan(least);
});

test.each([
  ['2030-3-5 10:0:0', 'hoy, 10:00'],
  ['2030-03-05', 'hoy'],
  ['2030-3-4 23:59:59', '4 mar 2030, 23:59'],
  ['2029/12/24 9:7', '24 dic 2029, 9:07'],
  ['2029-13-1', '2029-13-1'],
  ['Sus datos no estan actualizados', 'Sus datos no estan actualizados'],
  ['2030-3-5 a 2030-3-9', '2030-3-5 a 2030-3-9'],
])('%s is written as %s', (stored, shown) => {
  // Now is fixed at 5 March 2030, 18:00, as months count from 0. Texts that are no single valid
  // date must come back unchanged.
  expect(written(stored, new Date(2030, 2, 5, 18))).toBe(shown);
});
