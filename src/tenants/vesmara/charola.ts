/*
 * Builds the pages for the tray cycle and for the people who work there, both answered item by
 * item with photos. The tray cycle is split into two pages that share one table, each with its own
 * stages and its own check. The modules of the tours take the pages and the checks from here.
 */
import { choice, longText, oneOf, severalFrom, text } from '../../kit/entries/fields';
import { page } from '../../kit/page/page';
import { numbered, ticked, withPhotos } from './items';
import type { Items } from './per-item';
import { Ciclo_Charola, Factor_Humano } from './tables';

/** The stages that a tray goes through, up to the machine and from there on. */
const stages = {
  1: numbered(
    1,
    'Recolección de charolas',
    'Traslado al área de lavado',
    'Separación de desechos',
    'Escamoche',
    'Clasificación de la loza',
    'Remojo de cubiertos',
    'Prelavado',
    'Acomodo en canastillas',
    'Entrada a la máquina',
  ),
  2: numbered(10, 'Lavado', 'Enjuague', 'Secado', 'Almacenamiento', 'Entrega a la línea de servicio'),
};
/**
 * The keys are what CC_Escala stores; the words are only shown.
 */
const scale = { 1: 'Deficiente', 2: 'Regular', 3: 'Bueno', 4: 'Muy bueno', 5: 'Excelente' };

/**
 * Both parts keep their rows in Ciclo_Charola and their photos under F_Recorrido 1, and a row is
 * found by its stage code alone. The codes must therefore not overlap: the first part has 1 to 9,
 * the second 10 to 14.
 */
function trayCycle(tipo: 1 | 2, title: string) {
  const stage: Items<'CC_Etapa'> = { id: 'Etapa', label: 'Etapa:', column: 'CC_Etapa', titles: stages[tipo] };
  const { blocks, done } = withPhotos(
    1,
    'tabla_ciclo_charola',
    Ciclo_Charola,
    [stage],
    {
      RespMD: text('Responsable:', 'CC_Responsable'),
      EscalaR: choice('Escala:', 'CC_Escala', scale),
      areaOportunidad: text('Área de oportunidad:', 'CC_Oportunidad'),
      Comentarios: longText('Comentarios:', 'CC_Comentario'),
    },
    () => ({ CC_tipo: String(tipo) }),
  );
  // The check covers only this part's stages, so the first page can be done while the second is
  // still open.
  return { page: page(title, ...blocks), done };
}
export const { page: formVR1, done: firstStagesDone } = trayCycle(1, 'Ciclo de charola: antes de la máquina');
export const { page: formVR2, done: lastStagesDone } = trayCycle(2, 'Ciclo de charola: desde la máquina');

/**
 * Each of the ten positions gets one row, and peopleDone holds only when all ten have theirs.
 */
const position: Items<'FH_Puesto'> = {
  id: 'Puesto',
  label: 'Puesto:',
  column: 'FH_Puesto',
  titles: numbered(
    1,
    'Gerente',
    'Chef',
    'Supervisor de lavado',
    'Operador de máquina',
    'Escamochero',
    'Lavador de ollas',
    'Cocinero',
    'Ayudante de cocina',
    'Almacenista',
    'Limpieza',
  ),
};
/**
 * The codes of these options are what the answer keeps, so a changed order would give stored
 * answers another meaning.
 */
const training = async () => numbered(1, 'Uso de la máquina', 'Manejo de químicos', 'Higiene', 'Seguridad');
const certificates = async () => numbered(1, 'Distintivo H', 'Manejo higiénico', 'Ninguna');
/**
 * Its photos go under F_Recorrido 2, apart from those of the tray cycle. Before storing, ticked
 * puts the chosen codes in order: "3,1" becomes "1,3,", and no choice becomes an empty text.
 */
const people = withPhotos(
  2,
  'tabla_FH',
  Factor_Humano,
  [position],
  {
    pregunta1: severalFrom('Capacitación:', 'FH_Capacitacion', training),
    pregunta2: severalFrom('Certificación:', 'FH_Certificacion', certificates),
    pregunta3: oneOf('¿Cuenta con manuales?', 'FH_Manuales', { SI3: ['Sí', 1], NO3: ['No', 2] }),
    ObservacionFH: longText('Observación:', 'FH_Observacion'),
  },
  ({ values }) => ({ FH_Capacitacion: ticked(values.pregunta1), FH_Certificacion: ticked(values.pregunta2) }),
);
export const { done: peopleDone, save: guardarFHVR } = people;
export const formVR3 = page('Factor humano', ...people.blocks);
