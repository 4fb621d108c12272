import { attempt, button, heading } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { ask } from '../../kit/dialogs';
import { add, entry, type Input, longText, oneOrNone, text } from '../../kit/fields';
import { graded } from '../../kit/graded';
import { list } from '../../kit/list';
import { type AnyBlock, type OpenPage, type Operation, type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { back, go } from '../../kit/router';
import { hasRows, readRows, storeRow } from '../../kit/rows';
import { machine } from '../../kit/start';
import { transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { checklist_maxorel, fotos_check } from './tables';

/*
 * A machine's checklist is cut into phases, numbered through all kinds of machines. Each answer is a row of its own, stored
 * as soon as it is given; a fault is shown in photos.
 */

/** What the phases are called: of hot machines from 1, of cold ones from 7, of combi ovens from 12. */
export const phases: Record<number, string> = {
  1: 'Revisión de suministros mecánicos',
  2: 'Revisión de sistema de calentamiento',
  3: 'Sistemas de control eléctrico y/o electrónicos',
  4: 'Revisión de sensores de proceso',
  5: 'Revisión de sistemas de microondas',
  6: 'Revisión de gabinete en general',
  7: 'Revisión de suministros mecánicos',
  8: 'Revisión de sistema de refrigeración',
  9: 'Revisión de sistemas de control eléctrico',
  10: 'Revisión y funcionamiento de partes eléctricas',
  11: 'Revisión de gabinete en general',
  12: 'Revisión de Suministros Mecánicos',
  13: 'Revisión de Elementos Eléctricos',
  14: 'Revisión de Tarjetas Electrónicas',
  15: 'Revisión de condiciones de Empaques',
  16: 'Revisión y Condiciones de Sensores de Proceso',
  17: 'Revisión de Sistemas de Termostato de Seguridad',
  18: 'Revisión y Condiciones de Maguera',
  19: 'Revisión de Ciclos de Lavado',
  20: 'Otras Revisiones',
  21: 'Revisión de Sistema de Gas',
};

/** What a question asks for: a grade, a text or a tick, each by its label. */
export type Question = Partial<Record<'select' | 'input' | 'check', string>>;

const grades = { 1: 'Bien', 2: 'Requiere atención', 3: 'Dañado', 4: 'No funciona', 5: 'No aplica' };

/** What is stored where nothing is chosen. */
const none: Record<string, string> = { select: '0', input: '', check: 'false' };

function control(tipo: string, id: string, label: string, askEvidence: () => unknown): Input {
  if (tipo === 'select') return graded(label, '', grades, askEvidence);
  return tipo === 'check' ? oneOrNone(label, '', { [`${id}-si`]: ['Sí', 'true'] }) : text(label);
}

const storeAnswer =
  (id: string, value: string): Operation =>
  async (page) => {
    const [fase = '', pregunta = '', tipo = ''] = id.split('-');
    const answer = { valor: value || none[tipo]!, no_pregunta: tipo === 'check' ? '0' : pregunta };
    const question = { fase, pregunta, tipo, id_equipo: machine };
    await transaction((tx) => storeRow(tx, checklist_maxorel, page.report, answer, question));
    if (page.values[id] === value) page.settle([id]);
    page.redraw();
  };

/** A phase's questions, counted from 1, with what the machine in hand has been answered. */
const questions = (fase: string, asked: Question[]): AnyBlock => ({
  async load(page) {
    const columns = ['pregunta', 'tipo', 'valor'] as const;
    const answers = await readRows(checklist_maxorel, page.report, columns, { fase, id_equipo: machine });
    for (const { pregunta, tipo, valor } of answers) {
      page.show(`${fase}-${pregunta}-${tipo}`, valor === none[tipo!] ? '' : valor);
    }
  },
  draw(page) {
    const enter: OpenPage['enter'] = (id, value) => {
      page.enter(id, value);
      attempt(page, storeAnswer(id, value));
    };
    return asked.map((question, index) =>
      Object.entries(question).map(([tipo, text], part) => {
        const pregunta = String(index + 1);
        const id = [fase, pregunta, tipo].join('-');
        const label = part ? text : `${pregunta}. ${text}`;
        return control(tipo, id, label, () => askEvidence({ fase, pregunta, label })).draw(id, { ...page, enter });
      }),
    );
  },
});

const evidenceTexts = { Pregunta: 'no_pregunta', Observaciones: 'observaciones', Fecha: 'fecha_foto' } as const;

/** The page of a phase; `table` is the element id of its photos' list. */
export const phase = (fase: number, table: string, asked: Question[]): Page =>
  page(
    phases[fase]!,
    questions(String(fase), asked),
    heading('Evidencias'),
    list(fotos_check, {
      id: table,
      where: { fase: String(fase), id_equipo: machine },
      photo: 'foto',
      texts: evidenceTexts,
    }),
  );

// The evidence of a fault

interface Fault {
  fase: string;
  pregunta: string;
  label: string;
}

const KEY = 'inputEvidencia';
const fault = (): Fault => JSON.parse(store.read(KEY));
const shown = { fase: () => fault().fase, pregunta: () => fault().pregunta, id_equipo: machine };

function askEvidence(fault: Fault) {
  store.write({ [KEY]: JSON.stringify(fault) });
  return go(TomaEvidencia);
}

const evidence = entry(fotos_check, {
  falla: longText('Observaciones:', 'observaciones'),
  imagenC: photo('Foto:', 'foto'),
});

const SHORTEST = 25;

export const guardarEvidencia = add(evidence, {
  refuses: ({ values: { falla = '', imagenC } }) =>
    falla.length < SHORTEST
      ? 'Debes colocar un comentario mayor a 25 caracteres'
      : !imagenC && 'Debes tomar una fotografía',
  sets() {
    const { fase, pregunta } = fault();
    return { fase, pregunta, no_pregunta: pregunta, id_equipo: machine(), fecha_foto: dateTime() };
  },
  says: 'Datos guardados correctamente',
});

const leave: Operation = async ({ report }) => {
  const question = 'Aún no agregas una evidencia, ¿Estas seguro que deseas regresar?';
  if ((await hasRows(fotos_check, report, shown)) || (await ask(question))) back();
};

export const TomaEvidencia: Page = {
  ...page(
    'Agregar Evidencia',
    heading(() => fault().label),
    evidence,
    button('Guardar', guardarEvidencia),
    list(fotos_check, { id: 'evidencias', where: shown, photo: 'foto', texts: evidenceTexts }),
  ),
  back: leave,
};
