/*
 * Describes the maintenance questionnaire of one aspiration detector and builds its page. Six
 * fixed activities are numbered from 1; the last two also ask for failures, and that one flag
 * decides both the answers offered and the inputs shown. The callbacks of detector depend on each
 * other by field name: inputs names the fields, refuses checks them and answer turns them into the
 * stored columns, so a renamed field must change in all three.
 */
import type { Activities } from '../../families/questions/activity';
import { questionnairePage } from '../../families/questions/page';
import { choice, longText, oneOfTexts, staying } from '../../kit/entries/fields';
import { otrav_informeTecnico_detectorAspiracion } from './tables';

interface Maintenance {
  indiceActividad: number;
  descripcionActividad: string;
  respuestasActividad: string[];
  /** Whether the worker is also asked for failures. */
  mostrarSeccionFallas: boolean;
}

const maintenance: Maintenance[] = [
  '1) Limpieza De La Tubería Mediante Sopleteo Para La Eliminación De partículas De Polvo.',
  '2) Limpieza De La Cámara De Detección, Así Como Limpieza General De Los Aparatos De Aspiración.',
  '3) Realización De Pruebas De Funcionamiento Con Humo Artificial.',
  'Limpieza en puntos de muestreo.',
  'Verificación de funcionamiento de filtros.',
  'Corrección de fallas.',
].map((descripcionActividad, index) => {
  // The index counts from 0, so 4 and 5, the activities numbered 5 and 6, get the failure
  // questions and "No aplica". An activity put in before them would shift which ones this limit
  // catches.
  const mostrarSeccionFallas = index >= 4;
  return {
    indiceActividad: index + 1,
    descripcionActividad,
    respuestasActividad: mostrarSeccionFallas ? ['Sí', 'No', 'No aplica'] : ['Sí', 'No'],
    mostrarSeccionFallas,
  };
});

const kinds = ['Antes', 'Durante', 'Después', 'Falla'];

export const detector: Activities<Maintenance> = {
  title: 'VESDA VLF-500',
  table: otrav_informeTecnico_detectorAspiracion,
  activities: async () => maintenance,
  question: ({ descripcionActividad }) => descripcionActividad,
  // Spreading false adds nothing, so the first four activities have no failure fields and their
  // respuesta_falla is undefined in refuses.
  inputs: ({ respuestasActividad, mostrarSeccionFallas }) => ({
    respuesta_actividad: oneOfTexts('¿Se realizó?', undefined, respuestasActividad),
    comentario_respuesta_actividad: longText('Comentarios sobre actividad:'),
    ...(mostrarSeccionFallas && {
      respuesta_falla: oneOfTexts('¿Se encontró alguna falla?', undefined, ['Sí', 'No']),
      comentario_respuesta_falla: longText('Comentarios sobre falla:'),
    }),
  }),
  evidence: {
    tipo_evidencia: staying(choice('Tipo de evidencia:', undefined, kinds)),
  },
  // Returns false for an acceptable answer, otherwise the field at fault and the message for it. A
  // found failure is checked first, so it is reported even when the activity itself has no answer
  // yet.
  refuses(answer, number) {
    const { respuesta_actividad, comentario_respuesta_actividad = '', comentario_respuesta_falla = '' } = answer;
    const refused = (name: string, please: string) => [name, `Actividad ${number} por favor ${please}`] as const;
    if (answer.respuesta_falla === 'Sí' && comentario_respuesta_falla.length < 3)
      return refused(
        'comentario_respuesta_falla',
        'justifique su respuesta Sí, utilizando comentarios sobre falla para continuar',
      );
    if (!respuesta_actividad)
      return refused('respuesta_actividad', 'selecciona una opcion valida para continuar con el proceso');
    // "Sí" and "No aplica" pass without a comment. "No" needs three characters once the outer
    // spaces are gone: " ok " counts as 2 and is refused.
    if (respuesta_actividad !== 'No' || comentario_respuesta_actividad.trim().length >= 3) return false;
    return refused(
      'comentario_respuesta_actividad',
      'justifique su respuesta NO, utilizando comentarios sobre actividad para continuar con el proceso',
    );
  },
  wantsPhoto: ({ respuesta_actividad }) => respuesta_actividad !== 'No aplica',
  lacksPhoto: (number) =>
    `por favor agrega minimo 1 evidencia fotograficas de la actividad ${number} antes de tratar de finalizar las actividades`,
  // Activities without failure questions get defaults here, so the result has the same keys for
  // all six.
  answer: ({ descripcionActividad }, answer) => ({
    texto_pregunta: descripcionActividad,
    texto_respuesta: answer.respuesta_actividad,
    html_input: 'select',
    comentario_actividad: answer.comentario_respuesta_actividad,
    respuesta_falla: answer.respuesta_falla ?? '',
    comentario_respuesta_falla: answer.comentario_respuesta_falla ?? '',
    html_input_falla: 'select',
  }),
};
export const detectorAspiracion = questionnairePage(detector);
