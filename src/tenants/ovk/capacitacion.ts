/*
 * Builds the training page: the question about the customer's staff is put before the training
 * inputs, and the stored trainings are listed after them.
 */
import { trainingSection } from '../../families/supplies/sections';
import { page } from '../../kit/page/page';
import { askedFirst } from './mode';
import { entrenaOVK } from './tables';

const trainings = trainingSection(entrenaOVK);
export const guardaEntrenamiento = trainings.save;
export const entrenamientoOVK = page(
  'Capacitaciones',
  ...askedFirst('¿Se capacitó al personal del cliente?', 'pregunta_entrena', ...trainings.asked),
  ...trainings.listed,
);
