/*
 * Asks the customer seven questions in one form over `encuesta_pelmo2`, and exports its save
 * operation, its page and its `done` check for the survey topic in topics.ts.
 */
import { longText, oneOfTexts, text } from '../../kit/entries/fields';
import { page } from '../../kit/page/page';
import { part } from '../../kit/report/part';
import { encuesta_pelmo2 } from './tables';

/**
 * Three questions share these answers, so a change of wording reaches them all; `seguimiento_sp`
 * has a scale of its own.
 */
const YES_NO = ['Sí', 'No'];

const survey = part(
  encuesta_pelmo2,
  {
    nombre_clie: text('Nombre:', 'nombre_clie'),
    puesto: text('Puesto:', 'puesto'),
    recomienda_QL: oneOfTexts('¿Recomendaría nuestro servicio?', 'recomienda_QL', YES_NO),
    uniforme_completo: oneOfTexts('¿El personal porta el uniforme completo?', 'uniforme_completo', YES_NO),
    tiempo_forma: oneOfTexts('¿Las actividades se realizan en tiempo y forma?', 'tiempo_forma', YES_NO),
    seguimiento_sp: oneOfTexts('Seguimiento del supervisor:', 'seguimiento_sp', ['Bueno', 'Regular', 'Malo']),
    comentarios: longText('Comentarios:', 'comentarios'),
  },
  {},
  { missing: 'Formulario incompleto', says: 'La encuesta fue guardada correctamente' },
);
export const guardarEncuestaPELMO2 = survey.save;
export const formPELMOE15 = page('Encuesta a cliente', ...survey.blocks);
export const surveyed = survey.done;
