import { choice, longText, when } from '../../kit/fields';

const conditions = { 1: 'En funcionamiento', 2: 'Sin funcionar', 3: 'En otras condiciones' };

/** How a machine was found or is handed back. */
export const condition = <C extends string>(label: string, column: C) => choice(label, column, conditions);

/** The conditions that the list does not name, asked for by the choice with that id. */
export const otherConditions = <C extends string>(chosen: string, column: C) =>
  when((values) => values[chosen] === '3', longText('¿Cuáles?', column));
