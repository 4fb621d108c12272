import { atOnce, choice, entry, fields, inputs, longText, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { ELIMITO, list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { page } from '../../kit/page/page';
import { tooShort } from '../../kit/report/checks';
import { entrenamientos, ObservacionesPedido } from './tables';

/*
 * What a technician notes down during a visit for the phone alone: it is neither sent nor deleted with the report.
 */

const types: Record<string, string> = { 1: 'Capacitacion en linea', 2: 'Capacitacion presencial' };

/** Stays as it was chosen from one training to the next. */
const type = inputs({ TipoCapacitacion: choice('Tipo de capacitación:', '', types) });

const training = entry(entrenamientos, {
  personaCapacitada: text('Persona capacitada:', 'PersonaCapacitada'),
  puesto: text('Puesto:', 'Puesto'),
  temaCapacitacion: text('Tema capacitación:', 'TemaCapacitacion'),
  comentario: text('Comentario:', 'Comentario'),
  imagenC: { ...photo('Fotografía:', 'ImagenFirma'), empty: '' },
});

export const gentrenamiento = save(training, {
  refuses: tooShort({
    TipoCapacitacion: [1, 'Favor de seleccionar un tipo de capacitacion.'],
    personaCapacitada: [1, 'El campo: Persona capacitada. Es requerido.'],
    puesto: [1, 'El campo: Puesto. Es requerido.'],
    temaCapacitacion: [1, 'El campo: Tema capacitación. Es requerido.'],
    comentario: [1, 'El campo: Comentario. Es requerido.'],
  }),
  sets: ({ values }) => ({ Tipo: Number(values.TipoCapacitacion) }),
  says: 'El registro se guardo correctamente.',
  tells: (text) => say('success', text, 'Aviso'),
});

export const entrenamiento = page(
  'Capacitaciones',
  type,
  training,
  button('Guardar capacitación', gentrenamiento),
  list(entrenamientos, {
    id: 'tablaE',
    removed: ELIMITO,
    photo: 'ImagenFirma',
    texts: {
      Tipo: 'Tipo',
      'Persona capacitada': 'PersonaCapacitada',
      Puesto: 'Puesto',
      Tema: 'TemaCapacitacion',
      Comentario: 'Comentario',
    },
    words: { Tipo: (code) => types[code] ?? '' },
  }),
);

/** The observations on the customer's order, stored as soon as they are entered. */
export const ObservacionesPe = atOnce(
  fields(ObservacionesPedido, { Obser: longText('Observaciones del pedido:', 'Observaciones') }),
  { says: '' },
);
