import { alike, amount, type Input, type Inputs, oneOf, oneOfTexts, when } from '../../kit/entries/fields';
import type { WashedTable } from './tables';

/** How an inspected item is, or whether there is any. */
export const condition = <C extends string>(label: string, column: C) =>
  oneOfTexts(label, column, ['Bueno', 'Malo', 'N/A']);
const presence = <C extends string>(label: string, column: C) => oneOfTexts(label, column, ['Sí', 'No', 'N/A']);

/** Whether a part of a review applies here, and what is asked unless it does not. */
export const whether = <C extends string>(question: string, column: C, yes: string, no: string) =>
  oneOf(question, column, { [yes]: ['Sí', 'Sí'], [no]: ['No', 'No'] });
export const unlessNot = <I extends Record<string, Input>>(question: string, inputs: I): I =>
  when((values) => values[question] !== 'No', inputs);

/** How the laundry comes out of the wash. */
export const linen: Inputs<WashedTable> = {
  ...alike(condition, {
    apariencia: 'Apariencia:',
    rango: 'Rango de blancura:',
    olor: 'Olor:',
    suavidad: 'Suavidad:',
    remocion_mancha: 'Remoción de manchas:',
  }),
  ...alike(presence, {
    estatico: 'Estática:',
    efecto_cebra: 'Efecto cebra:',
    efecto_piling: 'Efecto piling:',
  }),
};

export const readings: Inputs<WashedTable> = alike(amount, {
  hierro: 'Hierro (ppm):',
  cloro: 'Cloro (ppm):',
  pH: 'pH:',
});

export const washer: Inputs<WashedTable> = {
  manual_auto: oneOfTexts('Operación de la lavadora:', 'manual_auto', ['Manual', 'Automática']),
  ...alike(amount, { capacidad_lavadora: 'Capacidad de la lavadora (kg):', temperatura: 'Temperatura (°C):' }),
  ...alike(condition, {
    niveles_agua: 'Niveles de agua:',
    extraccion: 'Extracción:',
    drenajes: 'Drenajes:',
    rotacion: 'Rotación:',
  }),
  ...alike(presence, { incrustacion: 'Incrustación:' }),
};
