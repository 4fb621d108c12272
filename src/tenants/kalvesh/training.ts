/*
 * Records a training given during the visit and who received it. The page holds two forms, each
 * with its own table, checks and save button, so they are saved separately. The name of the person
 * who gives the training is not asked for but put together from the store.
 */
import { textsIn } from '../../kit/data/text';
import {
  amount,
  choice,
  email,
  fields,
  longText,
  type Options,
  oneOf,
  save,
  suggested,
  text,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { tooShort } from '../../kit/report/checks';
import { store } from '../../platform/store';
import { capacitacion_kalvesh, datos_capacitado_kalvesh } from './tables';

/** Each suggestion says what it is about, and puts its name into the input. */
const names = (list: string) => async (): Promise<Options> =>
  (await textsIn<'nombre' | 'autocomplete_inputEl'>(list)).map(({ nombre, autocomplete_inputEl }) => [
    nombre,
    autocomplete_inputEl || nombre,
  ]);

/**
 * The keys are input ids and need not match the columns: `imparte` fills `aquien_imparte`. The
 * checks in `fnGuardarDatosCapacitacion` use the same ids, so a renamed input has to be renamed
 * there too.
 */
const training = fields(capacitacion_kalvesh, {
  'autocomplete-dropdown-all-objetivo': suggested('Objetivo:', 'objetivo', names('capacitacion_objetivos')),
  'autocomplete-dropdown-all-tema': suggested('Tema:', 'tema', names('capacitacion_temas')),
  imparte: oneOf('¿A quién se imparte?', 'aquien_imparte', {
    imparteVendedor: ['Vendedor', 'vendedor'],
    imparteTecnico: ['Técnico', 'tecnico'],
  }),
  'autocomplete-dropdown-all-tipo-material': suggested(
    'Tipo de material:',
    'tipo_material',
    names('capacitacion_tipo_material'),
  ),
  cantidad: amount('Cantidad:', 'cantidad'),
  comentario: longText('Comentario:', 'comentario'),
  imagenC: photo('Evidencia fotográfica:', 'foto_evidencia'),
});

/**
 * Each entry pairs a least length with its message: two letters are too short for an objective,
 * which asks for 3, while one character will do for the amount. `comentario` is not listed and may
 * stay empty.
 */
export const fnGuardarDatosCapacitacion = save(training, {
  refuses: tooShort({
    'autocomplete-dropdown-all-objetivo': [3, 'El objetivo es requerido para continuar con el proceso'],
    'autocomplete-dropdown-all-tema': [3, 'El tema es requerido para continuar con el proceso'],
    imparte: [1, 'Debe seleccionar a quien imparte (vendedor o Técnico) para continuar con el proceso'],
    'autocomplete-dropdown-all-tipo-material': [3, 'El tipo de material es requerido para continuar con el proceso'],
    cantidad: [1, 'La cantidad es requerida para continuar con el proceso'],
    imagenC: [3, 'La evidencia fotografica es requerida para continuar con el proceso'],
  }),
  // `join` writes a null or undefined part as nothing but keeps the space beside it.
  sets: () => ({ nombre_imparte: ['nombre', 'apellido_paterno', 'apellido_materno'].map(store.read).join(' ') }),
});

/**
 * The id `comentario_capacitacion` keeps this input apart from the `comentario` of `training`,
 * which stands on the same page; the column is still `comentario`.
 */
const trained = fields(datos_capacitado_kalvesh, {
  nombre_capacitado: text('Nombre:', 'nombre_capacitado'),
  correo: email('Correo:', 'correo'),
  calificacion_capacitacion: choice('¿Que tal le parecio la capacitación?', 'calificacion_capacitacion', [
    'Excelente',
    'Buena',
    'Regular',
    'Mala',
  ]),
  comentario_capacitacion: longText('Comentario de quien la recibió:', 'comentario'),
});

/**
 * The comment of the person trained is optional, as it has no entry here.
 */
export const fnGuardarDatosCapacitado = save(trained, {
  refuses: tooShort({
    nombre_capacitado: [3, 'El nombre de quien recibió la capacitacion es requerido para continuar con el proceso'],
    correo: [5, 'El correo de quien recibió la capacitacion es requerida para continuar con el proceso'],
    calificacion_capacitacion: [
      1,
      'Debe de seleccionar una de las opciones sobre ¿Que tal le parecio la capacitación? para continuar con el proceso',
    ],
  }),
});

export const capacitacionKalvesh = page(
  'Capacitación',
  training,
  button('Guardar capacitación', fnGuardarDatosCapacitacion),
  heading('Quién recibió la capacitación'),
  trained,
  button('Guardar datos', fnGuardarDatosCapacitado),
);
