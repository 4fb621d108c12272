import { button, heading } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { add, choice, entry, longText, text } from '../../kit/fields';
import { list } from '../../kit/list';
import { page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { askedFirst } from './mode';
import { ALL } from './state';
import { entrenaOVK } from './tables';

const trainings: Record<string, string> = { 1: 'Capacitación en línea', 2: 'Capacitación presencial' };
const training = entry(entrenaOVK, {
  tiposCapaV: choice('Tipo de capacitación:', 'tipo', trainings),
  Pcapacitada: text('Persona capacitada:', 'persona_capacita'),
  Ppuesto: text('Puesto:', 'puesto_capacita'),
  tema: text('Tema:', 'tema_capacita'),
  comentarios: longText('Comentarios:', 'comentarios'),
  imagenC: photo('Foto:', 'foto'),
});
export const guardaEntrenamiento = add(training, {
  requires: {
    tiposCapaV: 'Selecciona un tipo de capacitación',
    Pcapacitada: ALL,
    Ppuesto: ALL,
    tema: ALL,
    comentarios: ALL,
    imagenC: ALL,
  },
  sets: () => ({ fecha: dateTime() }),
});
export const entrenamientoOVK = page(
  'Capacitaciones',
  ...askedFirst(
    '¿Se capacitó al personal del cliente?',
    'pregunta_entrena',
    training,
    button('Guardar capacitación', guardaEntrenamiento),
  ),
  heading('Capacitaciones guardadas'),
  list(entrenaOVK, {
    id: 'tabla_entrena',
    photo: 'foto',
    texts: {
      Tipo: 'tipo',
      Persona: 'persona_capacita',
      Puesto: 'puesto_capacita',
      Tema: 'tema_capacita',
      Comentarios: 'comentarios',
    },
    words: { tipo: (code) => trainings[code] ?? '' },
  }),
);
