import { button, heading } from '../../kit/button';
import { type Lack, lacksValue } from '../../kit/checks';
import { fields, longText, oneOf, type Saving, save } from '../../kit/fields';
import { list } from '../../kit/list';
import { group, page } from '../../kit/page';
import { machine } from '../../kit/start';
import { filled, nextSection } from '../../kit/tour';
import { titleOf } from './checklist';
import { condition, otherConditions } from './condition';
import { fotos_check, visita_maxorel } from './tables';

export const delivery = fields(visita_maxorel, {
  trabajo: longText('¿Qué trabajo se realizó?', 'trabajo_realizado'),
  comentarios: longText('Comentarios generales:', 'comentarios_entrega'),
  diagnostico: oneOf('¿El diagnóstico fue correcto?', 'diagnotico_corecto', {
    'diagnostico-1': ['Sí', 'Sí'],
    'diagnostico-2': ['No', 'No'],
  }),
  entrega_equipo: condition('¿Cómo se entregó el equipo?', 'como_entrego'),
  otras_condiciones: otherConditions('entrega_equipo', 'otras_condiciones2'),
  solucion: oneOf('¿Se resolvió en la primera visita?', 'nombre_comercial', {
    'solucion-1': ['Sí', 1],
    'solucion-2': ['No', 0],
  }),
});

/** The evidence of all the machine's faults, by the phases of its checklist. */
const evidence = group(
  heading('Evidencias del checklist'),
  list(fotos_check, {
    id: 'tabla_evidencias',
    where: { id_equipo: machine },
    by: 'fase',
    photo: 'foto',
    texts: { Sección: 'fase', Pregunta: 'no_pregunta', Observaciones: 'observaciones' },
    words: { fase: titleOf },
  }),
);

const WORK = 'Escribe un comentario y el trabajo realizado';

const saving = {
  requires: {
    comentarios: WORK,
    trabajo: WORK,
    diagnostico: 'Favor de contestar la pregunta del diágnostico',
    entrega_equipo: 'Selecciona como se entrego el equipo',
    solucion: 'Se debe marcar la opción si se resolvió el servicio en la primera visita',
    otras_condiciones: 'Describe las otras condiciones',
  },
  says: 'Guardado correctamente',
  next: nextSection,
} satisfies Saving<typeof visita_maxorel, keyof typeof delivery.inputs>;

export const guardarEntregaServicio2 = save(delivery, saving);
export const formServ8 = page('Entrega de servicio', delivery, button('Guardar', guardarEntregaServicio2), evidence);

/** The work on cold machines is described at some length. */
const SHORTEST = 25;
const SHORT = `${WORK} debe ser mayor a ${SHORTEST} caracteres`;
export const guardarEntregaServicio = save(delivery, {
  ...saving,
  requires: { ...saving.requires, comentarios: SHORT, trabajo: SHORT },
  refuses: ({ values: { trabajo = '' } }) => trabajo.length < SHORTEST && SHORT,
});
export const formServ18 = page('Entrega de servicio', delivery, button('Guardar', guardarEntregaServicio), evidence);

export const deliveryDone = filled(visita_maxorel, 'comentarios_entrega');

/** `module` is what the section is called. */
export const deliveryLacks = (module: string): Lack =>
  lacksValue(visita_maxorel, {
    trabajo_realizado: `Por favor llene el campo 'Que trabajo se realizo' en el módulo '${module}'`,
    como_entrego: `Por favor selecciona un valor valido el campo 'Cómo se entrego el equipo' en el módulo '${module}'`,
    comentarios_entrega: `Por favor llene el campo 'Comentarios generales' en el módulo '${module}'`,
  });
