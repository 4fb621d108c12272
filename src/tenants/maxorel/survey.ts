/*
 * Builds the customer's survey of a visit: five marks, kept as numbers in `encuesta_serv`, and the
 * page, operation and block that `surveyOf` makes of them.
 */
import { readRow } from '../../kit/data/rows';
import { fields, type Input, oneOf } from '../../kit/entries/fields';
import { survey as surveyOf } from '../../kit/report/survey';
import { encuesta_serv, visita_maxorel } from './tables';

/** A mark up to 10. */
export const mark = <C extends string>(id: string, label: string, column: C, from = 1): Input<C> => {
  // The length follows from the lowest mark: from 1 it is 10 marks, 1 to 10; from 0 it is 11, 0 to
  // 10.
  const marks = Array.from({ length: 11 - from }, (_, index) => index + from);
  // Mark 7 of `rat` becomes the option `rat7`, with "7" as text and 7 as number.
  return oneOf(label, column, Object.fromEntries(marks.map((mark) => [id + mark, [String(mark), mark]])));
};

const marks = fields(encuesta_serv, {
  rat: mark('rat', '¿Qué tan probable es que nos recomiende?', 'recomienda'),
  RCcarita: mark('RCcarita', 'Rapidez del servicio', 'rapidez'),
  CCcarita: mark('CCcarita', 'Capacidad del técnico', 'capacidad'),
  ACcarita: mark('ACcarita', 'Atención recibida', 'atencion'),
  SCcarita: mark('SCcarita', 'Satisfacción con el servicio', 'satisfaccion'),
});

/**
 * The customer's name comes from the visit's row; without a row it is undefined.
 */
const asked = surveyOf(
  marks,
  'Del 1 al 10, donde 10 es la mejor calificación.',
  async (report) => (await readRow(visita_maxorel, report, ['cliente']))?.cliente,
  '/pages_maxorel/encuesta/index.php',
);
export const { page: encuestaMaxorel, save: guardaEncuesta, block: survey } = asked;
