import { expect, test } from 'vitest';
import { turnsUpright } from '../src/platform/tilt';
import { score } from '../src/shell/ratings';

test.each([
  { held: 'upright', beta: 90, gamma: 0, turns: 0 },
  { held: 'on its left side', beta: 0, gamma: -90, turns: -1 },
  { held: 'on its right side', beta: 0, gamma: 90, turns: 1 },
  { held: 'on its right side, tilted over', beta: 175, gamma: -85, turns: 1 },
  { held: 'a little aslant', beta: 60, gamma: 30, turns: 0 },
])('a photo of a phone $held takes $turns quarter turns', ({ beta, gamma, turns }) => {
  expect(turnsUpright(Array(3).fill({ beta, gamma }))).toBe(turns);
});

test.each([
  { reports: [0, 0, 1, 2, 0], points: '7.33' },
  { reports: [0, 0, 0, 0, 4], points: '10.00' },
  { reports: [3, 0, 0, 0, 0], points: '2.00' },
  { reports: [0, 0, 1, 2, 7], points: '9.20' },
  { reports: [0, 0, 0, 0, 0], points: '' },
])('$reports reports of one to five stars score "$points"', ({ reports, points }) => {
  expect(score(reports)).toBe(points);
});
