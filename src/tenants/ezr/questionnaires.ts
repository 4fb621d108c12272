import type { Column, Row } from '../../kit/data/table';
import { meant } from '../../kit/data/text';
import { type Input, longText, text } from '../../kit/entries/fields';
import {
  type AnswersTable,
  ezr_alimento,
  ezr_analisis_administrativo,
  ezr_analisis_financiero,
  ezr_analisis_legal,
  type ezr_auditoria_promedios,
  type ezr_estado_servicio,
  ezr_obra,
  ezr_sitio,
  requisitos_basicos,
} from './tables';

/** The only answer that earns points, and the one that takes the question out of the count. */
const COMPLIES = 'CUMPLE';
const NOT_APPLICABLE = 'No Aplica';
const FAILS = 'NO CUMPLE';
const grades = ['Menor', 'Mayor', 'Critico'];
export const options = [COMPLIES, ...grades, FAILS, NOT_APPLICABLE];

/** What sets a family of questionnaires apart: the points of a question, and the answers that are findings. */
const commented = { points: 1, findings: [...grades, FAILS] };
const deviating = { points: 20, findings: grades };

export interface Questionnaire {
  title: string;
  /** The downloaded list of its questions. */
  list: string;
  table: AnswersTable;
  /** The points of a supplier who complies with everything. */
  full: number;
  points: number;
  findings: string[];
  /** Where the audit keeps its percentage, and whether it has findings. */
  average: Exclude<Column<typeof ezr_auditoria_promedios>, 'id_cedula'>;
  flag: Exclude<Column<typeof ezr_estado_servicio>, 'id_cedula'>;
  /** What is asked beside the answer. */
  texts: Record<string, Input<Column<AnswersTable>>>;
  /** What is said while all answers are missing, or some. */
  missing: { all: string; some: string };
  /** What its average is called on a gauge, where that is not the title. */
  caption?: string;
}

const comentario = longText('Comentario:', 'valor_comentarios');
const observaciones = longText('Observaciones:', 'valor_observaciones');
const desviaciones = longText('Desviaciones:', 'valor_desviaciones');
const criterio = text('Criterio:', 'valor_criterio');

const MUST = 'Debes de contestar todas las preguntas';
const PLEASE = 'Por favor, asegúrate de responder todas las preguntas.';
const strict = { all: MUST, some: MUST };
const kind = { all: PLEASE, some: PLEASE };
const mixed = { all: MUST, some: PLEASE };

export const food: Questionnaire = {
  title: 'Alimentos y bebidas',
  list: 'ezr_alimentos',
  table: ezr_alimento,
  full: 43,
  ...commented,
  average: 'promedio_alimentos',
  flag: 'estado_alimentos',
  texts: { comentario },
  missing: strict,
  caption: 'Alimentos',
};
export const works: Questionnaire = {
  title: 'Obra',
  list: 'ezr_obra',
  table: ezr_obra,
  full: 29,
  ...commented,
  average: 'promedio_obra',
  flag: 'estado_obra',
  texts: { comentario },
  missing: strict,
};
export const basics: Questionnaire = {
  title: 'Requisitos Básicos',
  list: 'ezr_requisitos_basicos',
  table: requisitos_basicos,
  full: 22,
  ...commented,
  average: 'promedio_requisitos_basicos',
  flag: 'estado_requisitos_basicos',
  texts: { comentario },
  missing: strict,
};
export const administration: Questionnaire = {
  title: 'Análisis Administrativo',
  list: 'ezr_analisis_administrativo',
  table: ezr_analisis_administrativo,
  full: 120,
  ...deviating,
  average: 'promedio_analisis_administrativo',
  flag: 'estado_analisis_administrativo',
  texts: { observaciones, desviaciones },
  missing: kind,
  caption: 'Analisis Administrativo',
};
export const finances: Questionnaire = {
  title: 'Análisis Financiero',
  list: 'ezr_analisis_financiero',
  table: ezr_analisis_financiero,
  full: 640,
  ...deviating,
  average: 'promedio_analisis_financiero',
  flag: 'estado_analisis_financiero',
  texts: { desviaciones, criterio },
  missing: mixed,
  caption: 'Analisis Financiero',
};
export const legality: Questionnaire = {
  title: 'Análisis Legal',
  list: 'ezr_analisis_legal',
  table: ezr_analisis_legal,
  full: 280,
  ...deviating,
  average: 'promedio_analisis_legal',
  flag: 'estado_analisis_legal',
  texts: { desviaciones, criterio },
  missing: strict,
  caption: 'Analisis Legal',
};
export const site: Questionnaire = {
  title: 'Sitio',
  list: 'ezr_sitio',
  table: ezr_sitio,
  full: 340,
  ...deviating,
  average: 'promedio_sitio',
  flag: 'estado_sitio',
  texts: { observaciones, desviaciones, criterio },
  missing: mixed,
};
export const questionnaires = [administration, finances, legality, site, basics, food, works];

type Answer = Pick<Row<AnswersTable>, 'texto_respuesta' | 'valor_respuesta'>;

export const pointsOf = ({ points }: Questionnaire, answer: string): string => String(answer === COMPLIES ? points : 0);

/**
 * The percentage that the answers reach, rounded up; what is not answered yet has no points. The server divides first, too: 22 of
 * 40 are 56 to both.
 */
export function averageOf({ full, points }: Questionnaire, answers: Answer[]): number {
  const excused = answers.filter(({ texto_respuesta }) => texto_respuesta === NOT_APPLICABLE).length;
  const expected = full - excused * points;
  const reached = answers.reduce((sum, { valor_respuesta }) => sum + Number(valor_respuesta), 0);
  return expected > 0 ? Math.ceil((reached / expected) * 100) : 0;
}

export const hasFindings = ({ findings }: Questionnaire, answers: Answer[]): boolean =>
  answers.some(({ texto_respuesta }) => findings.includes(texto_respuesta ?? ''));

// What a kind of supplier is asked

const own: Record<string, Questionnaire[]> = { Obra: [works], 'Alimentos y bebidas': [food] };
export const supplierTypes = [
  ...Object.keys(own),
  'Servicios',
  'Suministros de operación',
  'Mercadotecnia',
  'Tecnología de la información',
];

/** What a list or the programme calls a supplier: one of the usual kinds, or any other as they say. */
export const kindOf = (said: string): string => meant(said.trim(), supplierTypes);

export const requiredOf = (supplier: string): Questionnaire[] => [
  administration,
  legality,
  finances,
  basics,
  ...(own[supplier] ?? []),
];

/** A visit to the supplier's site counts for no average of the audit. */
export const askedOf = (supplier: string): Questionnaire[] => [...requiredOf(supplier), site];

/** An average counts five questionnaires; of a supplier who is asked four, the fifth counts nothing. */
const COUNTED = 5;

export type Averages = [caption: string, average: number][];
export const captionOf = ({ caption, title }: Questionnaire): string => caption ?? title;

/** The audit's averages by their captions, the general one first. */
export function getAveragesByTypesOfSuppliers(
  supplier: string,
  record: Partial<Row<typeof ezr_auditoria_promedios>>,
): Averages {
  const averages = requiredOf(supplier).map((asked): Averages[number] => [
    captionOf(asked),
    record[asked.average] ?? 0,
  ]);
  const sum = averages.reduce((sum, [, average]) => sum + average, 0);
  return [['Promedio general', sum / COUNTED], ...averages];
}
