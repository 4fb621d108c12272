/*
 * Builds the pages on which a machine is handed back, and the fields by which the customer reads
 * the result at closing. `deliveryPage` receives its fields bound either to the visit's row or to
 * the row of one machine among several. Both use the same field ids, so one set of rules for
 * saving serves all four pages. The questions are stored as they are answered, while the texts
 * wait for 'Guardar', which then leads on to the next section.
 */
import type { Table } from '../../kit/data/table';
import { atOnce, type Fields, fields, longText, save } from '../../kit/entries/fields';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { group, page } from '../../kit/page/page';
import { type Lack, lacksValue, tooShort } from '../../kit/report/checks';
import { filled, nextSection } from '../../kit/report/tour';
import { phases, titleOf } from './checklist';
import { atLength, condition, diagnosedWell, otherConditions, SHORTEST, solvedAtOnce } from './condition';
import { inHand, ofMachine } from './counted';
import { datos_eq, fotos_check, visita_maxorel } from './tables';

/**
 * Holds the inputs whose columns are named alike in `visita_maxorel` and `datos_eq`. Those whose
 * columns differ, `solucion` and `otras_condiciones`, are added for each table further down.
 */
const described = {
  trabajo: longText('¿Qué trabajo se realizó?', 'trabajo_realizado'),
  comentarios: longText('Comentarios generales:', 'comentarios_entrega'),
  entrega_equipo: condition('¿Cómo se entregó el equipo?', 'como_entrego'),
} as const;
const judged = { diagnostico: diagnosedWell('diagnotico_corecto') } as const;

/** The evidence of all the machine's faults, by the phases of its checklist. */
const evidence = group(
  heading('Evidencias del checklist'),
  list(fotos_check, {
    id: 'tabla_evidencias',
    // Narrows the photos to the machine in hand and to the phases that the checklist knows; one
    // with another `fase` is left out.
    where: (hand) => ({ ...ofMachine(hand), fase: Object.keys(phases) }),
    by: 'fase',
    photo: 'foto',
    texts: { Sección: 'fase', Pregunta: 'no_pregunta', Observaciones: 'observaciones' },
    words: { fase: titleOf },
  }),
);

const WORK = 'Escribe un comentario y el trabajo realizado';
const SHORT = `${WORK} debe ser mayor a ${SHORTEST} caracteres`;

/**
 * The page on which a machine is handed back. The answers to its questions are stored as soon as they are given. The work on cold
 * machines is described at some length.
 */
function deliveryPage<T extends Table>(
  texts: Fields<T, keyof typeof described | 'otras_condiciones'>,
  answers: Fields<T, 'diagnostico' | 'solucion'>,
  isLong = false,
) {
  const missing = isLong ? SHORT : WORK;
  // The answers are checked again here although they are stored by then, since a question nobody
  // touched would otherwise go unnoticed. `trabajo` needs 25 letters on the long pages and 1 on
  // the others. The keys are field ids, not columns.
  const guardar = save([texts, answers], {
    requires: { trabajo: missing, comentarios: missing },
    refuses: tooShort({
      trabajo: [isLong ? SHORTEST : 1, missing],
      diagnostico: [1, 'Favor de contestar la pregunta del diágnostico'],
      entrega_equipo: [1, 'Selecciona como se entrego el equipo'],
      solucion: [1, 'Se debe marcar la opción si se resolvió el servicio en la primera visita'],
      otras_condiciones: [1, 'Describe las otras condiciones'],
    }),
    says: 'Guardado correctamente',
    next: nextSection,
  });
  const hint = isLong ? [atLength('Describe el trabajo')] : [];
  return page('Entrega de servicio', ...hint, texts, atOnce(answers), button('Guardar', guardar), evidence);
}

/**
 * The visit's own column `otras_condiciones` already holds how the machine was found, so the state
 * at delivery goes to `otras_condiciones2`. Sharing one column would overwrite the finding.
 */
const others = { otras_condiciones: otherConditions('entrega_equipo', 'otras_condiciones2') } as const;
/**
 * Whether the first visit solved the matter is kept in `nombre_comercial`, as 1 or 0, whatever
 * that column's name suggests.
 */
const answered = fields(visita_maxorel, { ...judged, solucion: solvedAtOnce('nombre_comercial') });
const told = fields(visita_maxorel, { ...described, ...others });
export const formServ8 = deliveryPage(told, answered);
export const formServ18 = deliveryPage(told, answered, true);

/** What the customer looks over. */
export const delivery = fields(visita_maxorel, {
  trabajo: longText('Trabajo realizado:', 'trabajo_realizado'),
  diagnostico: { ...judged.diagnostico, label: '¿El diágnostico fue correcto?:' },
  comentarios: longText('Comentarios:', 'comentarios_entrega'),
  entrega_equipo: condition('Se entregó:', 'como_entrego'),
  ...others,
  solucion: answered.inputs.solucion,
});

const othersOfMachine = { otras_condiciones: otherConditions('entrega_equipo', 'otras_condiciones') } as const;
/**
 * `inHand` picks the row by `id_datos`, as a report may have several rows in this table.
 */
const answeredOfMachine = fields(datos_eq, { ...judged, solucion: solvedAtOnce('solucion_visita') }, inHand);
const toldOfMachine = fields(datos_eq, { ...described, ...othersOfMachine }, inHand);
/** The same for one machine among several. */
export const entregaEquipoCaliente = deliveryPage(toldOfMachine, answeredOfMachine);
export const entregaEquipoFrio = deliveryPage(toldOfMachine, answeredOfMachine, true);

/**
 * The comments can stand for the whole page: 'Guardar' requires them, and they are not stored
 * before it.
 */
export const deliveryDone = filled(visita_maxorel, 'comentarios_entrega');

/** `module` is what the section is called. */
export const deliveryLacks = (module: string): Lack =>
  lacksValue(visita_maxorel, {
    trabajo_realizado: `Por favor llene el campo 'Que trabajo se realizo' en el módulo '${module}'`,
    como_entrego: `Por favor selecciona un valor valido el campo 'Cómo se entrego el equipo' en el módulo '${module}'`,
    comentarios_entrega: `Por favor llene el campo 'Comentarios generales' en el módulo '${module}'`,
  });
