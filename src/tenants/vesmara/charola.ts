import { button } from '../../kit/button';
import { choice, longText, oneOf, severalFrom, text } from '../../kit/fields';
import { page } from '../../kit/page';
import { allItems, type Items, itemPhotos, numbered, perItem, saveItem, ticked } from './per-item';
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
const scale = { 1: 'Deficiente', 2: 'Regular', 3: 'Bueno', 4: 'Muy bueno', 5: 'Excelente' };

function trayCycle(tipo: 1 | 2, title: string) {
  const stage: Items<'CC_Etapa'> = { id: 'Etapa', label: 'Etapa:', column: 'CC_Etapa', titles: stages[tipo] };
  const form = perItem(Ciclo_Charola, [stage], {
    RespMD: text('Responsable:', 'CC_Responsable'),
    EscalaR: choice('Escala:', 'CC_Escala', scale),
    areaOportunidad: text('Área de oportunidad:', 'CC_Oportunidad'),
    Comentarios: longText('Comentarios:', 'CC_Comentario'),
  });
  const guardar = saveItem(form, 'all', () => ({ CC_tipo: String(tipo) }));
  return {
    page: page(title, form, itemPhotos(1, [stage]), button('Guardar', guardar)),
    done: allItems(Ciclo_Charola, stage),
  };
}
export const { page: formVR1, done: firstStagesDone } = trayCycle(1, 'Ciclo de charola: antes de la máquina');
export const { page: formVR2, done: lastStagesDone } = trayCycle(2, 'Ciclo de charola: desde la máquina');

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
const training = async () => numbered(1, 'Uso de la máquina', 'Manejo de químicos', 'Higiene', 'Seguridad');
const certificates = async () => numbered(1, 'Distintivo H', 'Manejo higiénico', 'Ninguna');
const people = perItem(Factor_Humano, [position], {
  pregunta1: severalFrom('Capacitación:', 'FH_Capacitacion', training),
  pregunta2: severalFrom('Certificación:', 'FH_Certificacion', certificates),
  pregunta3: oneOf('¿Cuenta con manuales?', 'FH_Manuales', { SI3: ['Sí', 1], NO3: ['No', 2] }),
  ObservacionFH: longText('Observación:', 'FH_Observacion'),
});
export const peopleDone = allItems(Factor_Humano, position);
export const guardarFHVR = saveItem(people, 'all', ({ values }) => ({
  FH_Capacitacion: ticked(values.pregunta1),
  FH_Certificacion: ticked(values.pregunta2),
}));
export const formVR3 = page('Factor humano', people, itemPhotos(2, [position]), button('Guardar', guardarFHVR));
