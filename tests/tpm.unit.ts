import { expect, test } from 'vitest';
import { machines } from '../src/tenants/ovk/tpm/machines';

test('every machine keeps the number of questions by which the server counts them', () => {
  const counts = [
    [15, 15, 13, 16, 19, 19, 15, 21, 20, 10, 15, 12, 11, 23, 19, 9, 13, 14, 21],
    [14, 22, 27, 10, 23, 25, 14, 25, 5, 11, 12, 9, 18, 15, 19, 13, 24, 24, 10],
  ];
  expect(machines.map(({ questions }) => questions.length)).toEqual(counts.flat());
});
