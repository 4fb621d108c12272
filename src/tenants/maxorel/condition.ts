import { choice, type Input, longText, oneOf, when } from '../../kit/entries/fields';
import { lines } from '../../kit/page/button';

/** How many letters a description has at least, where a few words would say nothing. */
export const SHORTEST = 25;
/** Says so before it is refused; `what` asks for the description. */
export const atLength = (what: string) => lines(`${what} en al menos ${SHORTEST} letras.`);

const conditions = { 1: 'En funcionamiento', 2: 'Sin funcionar', 3: 'En otras condiciones' };

/** How a machine was found or is handed back. */
export const condition = <C extends string>(label: string, column: C) => choice(label, column, conditions);

/** The conditions that the list does not name, asked for by the choice with that id. */
export const otherConditions = <C extends string>(chosen: string, column: C) =>
  when((values) => values[chosen] === '3', longText('¿Cuáles?', column));

/** Whether a machine works after the first visit. */
export const solvedAtOnce = <C extends string>(column: C): Input<C> =>
  oneOf('¿Se resolvió en la primera visita?', column, { 'solucion-1': ['Sí', 1], 'solucion-2': ['No', 0] });

/** Whether the first diagnosis of a machine was right. */
export const diagnosedWell = <C extends string>(column: C): Input<C> =>
  oneOf('¿El diagnóstico fue correcto?', column, { 'diagnostico-1': ['Sí', 'Sí'], 'diagnostico-2': ['No', 'No'] });
