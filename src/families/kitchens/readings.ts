/*
 * Builds the entry for what is measured on one machine: a reading, a yes or no and a photo per
 * measure, and one reported fault. The table of measures is turned once, when the module loads,
 * into inputs, and both the folds on the page and the form to be saved are made of these same
 * inputs. The caller gives the inputs that name the machine and must draw them itself, as the
 * returned blocks leave them out.
 */
import { html } from 'lit-html';
import type { Column } from '../../kit/data/table';
import { entry, type Input, inputs, longText, oneOrNone, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { fold } from '../../kit/page/fold';
import type { AnyBlock, OpenPage } from '../../kit/page/page';
import type { TechnicalTables, zoneReadingsTable } from './tables';

type Readings = TechnicalTables['readings'] | ReturnType<typeof zoneReadingsTable>;

/** What is measured, by the element id of its value: the label, and the columns of value, state and photo. */
const measures = {
  voltaje: ['Voltaje', 'voltaje', 'estado_voltaje', 'evidencia_voltaje'],
  corriente: ['Corriente', 'corriente', 'estado_corriente', 'evidencia_corriente'],
  fase: ['Fases', 'fases', 'estado_fase', 'evidencia_fase'],
  tipogas: ['Tipo de gas', 'tipo_gas', 'estado_gas', 'evidencia_gas'],
  presiongas: ['Presión de gas', 'presion_gas', 'estado_presion_gas', 'evidencia_presion_gas'],
  presionvapor: ['Presión de vapor', 'presion_vapor', 'estado_presion_vapor', 'evidencia_presion_vapor'],
  temperaturaequipo: ['Temperatura del equipo', 'temperatura', 'estado_temperatura', 'evidencia_estado_temperatura'],
} as const;

const correct = (id: string) => `${id}Correcto`;

/**
 * The photo's id follows the position in the table, not the measure's name: voltaje, the first,
 * gets imagenC1 and temperaturaequipo, the seventh, imagenC7. Reordering the measures therefore
 * changes which id belongs to which photo column.
 */
const measured = Object.entries(measures).map(([id, [title, value, state, evidence]], index) => {
  const own = {
    [id]: text('Lectura:', value),
    [correct(id)]: oneOrNone('¿Es correcta?', state, { [`${id}1`]: ['Si', 1], [`${id}0`]: ['No', 0] }),
    [`imagenC${index + 1}`]: { ...photo('Evidencia:', evidence), empty: '' },
  };
  return { id, title, own, asked: inputs(own) };
});

const fault = { fallareportada: longText('Falla reportada:', 'falla_reportada') };

/** How a measure stands, in a few words. */
function standing(id: string, { values }: OpenPage): string {
  // An unanswered question finds no state here and is filtered out below: a reading of 220 marked
  // 1 gives "220 · Correcta", without an answer just "220".
  const state = { 1: 'Correcta', 0: 'Incorrecta' }[values[correct(id)] ?? ''];
  return [values[id], state].filter(Boolean).join(' · ') || 'Sin lectura';
}

const measuring: AnyBlock = {
  draw: (page) => html`
    <div class="folds">
      ${measured.map(({ id, title, own, asked }, index) =>
        fold(
          index + 1,
          { title, says: standing(id, page), done: Object.keys(own).some((id) => page.values[id]) },
          html`<div>${asked.draw(page, {})}</div>`,
        ),
      )}
    </div>`,
};

/** What was measured on one machine, named by these inputs; and the block in which it is entered. */
export function readings<T extends Readings>(table: T, machine: Record<string, Input<Column<T>>>) {
  // On an equal id the later object wins, so the machine's inputs must not reuse an id of a
  // measure or of the fault.
  const all = Object.assign({}, machine, ...measured.map(({ own }) => own), fault);
  return { form: entry(table, all), blocks: [measuring, inputs(fault)] };
}
