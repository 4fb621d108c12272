/*
 * Checks the figures of a supplier audit: the average and findings of a questionnaire, the
 * averages shown for a kind of supplier, and the colour of a gauge. The made-up answers get their
 * points from the real pointsOf, so points and averages are tested together.
 */
import { expect, test } from 'vitest';
import { colourOf } from '../src/tenants/ezr/gauge';
import {
  administration,
  averageOf,
  finances,
  food,
  getAveragesByTypesOfSuppliers,
  hasFindings,
  pointsOf,
  type Questionnaire,
} from '../src/tenants/ezr/questionnaires';

const answers = (asked: Questionnaire, counts: Record<string, number>) =>
  Object.entries(counts).flatMap(([texto_respuesta, count]) =>
    Array.from({ length: count }, () => ({ texto_respuesta, valor_respuesta: pointsOf(asked, texto_respuesta) })),
  );

// Expected averages are rounded up: 5 of 6 is 83.33 and gives 84, and 0.55 * 100, in floating
// point 55.00000000000001, gives 56. Answers that do not apply leave the divisor, as 43 less 3 is
// 40.
test.each([
  ['one of 43', food, { CUMPLE: 1 }, 3, false],
  ['22 of 40', food, { CUMPLE: 22, 'NO CUMPLE': 18, 'No Aplica': 3 }, 56, true],
  ['83.33 %', administration, { CUMPLE: 5, Critico: 1 }, 84, true],
  ['one that does not apply', administration, { CUMPLE: 5, 'No Aplica': 1 }, 100, false],
  ['none that applies', administration, { 'No Aplica': 6 }, 0, false],
  ['a failure that is no finding', finances, { CUMPLE: 31, 'NO CUMPLE': 1 }, 97, false],
])('a questionnaire with %s', (_, asked, counts, average, findings) => {
  const given = answers(asked, counts as Record<string, number>);
  expect([averageOf(asked, given), hasFindings(asked, given)]).toEqual([average, findings]);
});

const common = {
  promedio_analisis_administrativo: 80,
  promedio_analisis_legal: 70,
  promedio_analisis_financiero: 90,
  promedio_requisitos_basicos: 60,
  promedio_obra: 50,
  promedio_alimentos: 100,
  promedio_sitio: 100,
};
// Obra gives (80 + 70 + 90 + 60 + 50) / 5 = 70. The last two kinds list no average of their own,
// and their 60 is 300 / 5.
test.each([
  ['Obra', 70, 6],
  ['Alimentos y bebidas', 80, 6],
  ['Servicios', 60, 5],
  ['', 60, 5],
])('the averages of a supplier of the kind "%s"', (supplier, general, length) => {
  const averages = getAveragesByTypesOfSuppliers(supplier, common);
  expect(averages).toHaveLength(length);
  expect(averages[0]).toEqual(['Promedio general', general]);
});

// The limits hold for unrounded values: 59.8 does not count as 60, nor 79.2 as 79.
test.each([
  [59.8, '#ff3b30'],
  [60, '#ffcc00'],
  [79, '#ffcc00'],
  [79.2, '#4cd964'],
])('the colour of %d %%', (average, colour) => {
  expect(colourOf(average)).toBe(colour);
});
