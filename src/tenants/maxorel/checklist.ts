import { html } from 'lit-html';
import { cedulas_general } from '../../kit/data/report';
import { hasRows, readRow, readRows, type Where } from '../../kit/data/rows';
import { answerRows } from '../../kit/entries/answer-rows';
import { entry, type Input, longText, number, oneOrNone, save, text } from '../../kit/entries/fields';
import { awaitFault, faults, graded } from '../../kit/inputs/graded';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { ask, say } from '../../kit/page/dialogs';
import {
  type AnyBlock,
  type Drawing,
  fitting,
  group,
  type OpenPage,
  type Operation,
  type Page,
  page,
} from '../../kit/page/page';
import { back, go } from '../../kit/page/router';
import { tooShort } from '../../kit/report/checks';
import { nextSection, type Section, section } from '../../kit/report/tour';
import { cold } from './checklists/cold';
import { combi } from './checklists/combi';
import { hot } from './checklists/hot';
import { others } from './checklists/machines';
import { atLength, SHORTEST } from './condition';
import { momentFor, ofMachine } from './counted';
import { checklist_maxorel, fotos_check } from './tables';

/*
 * A machine's checklist is cut into phases, numbered through all kinds of machines; a few kinds have a single one. Each answer is
 * a row of its own, stored as soon as it is given; a fault is shown in photos.
 */

/** What a question asks for: a grade, what was measured or counted, or a tick, each by its label. */
export type Asked = Partial<Record<'select' | 'input' | 'check', string>>;
/** Most questions are the name of something to grade. */
export type Question = string | Asked;

export interface Phase {
  title: string;
  picture: string;
  asked: Question[];
}

/** All phases: of hot machines from 1, of cold ones from 7, of combi ovens from 12, of the other kinds from 22. */
export const phases: Record<number, Phase> = { ...hot, ...cold, ...combi, ...others };

export const titleOf = (fase: string): string => phases[Number(fase)]?.title ?? '';

const grades = { 1: 'Bien', 2: 'Requiere atención', 3: 'Dañado', 4: 'No funciona', 5: 'No aplica' };

/** What is stored where nothing is chosen. */
const none: Record<string, string> = { select: '0', input: '', check: 'false' };

interface Element {
  id: string;
  tipo: string;
  pregunta: string;
  label: string;
  /** What was counted. A reading, which goes with a grade, is kept as typed: 221/219/220, say, or "N/A" where there is none. */
  counts: boolean;
  /** A value that belongs to what was asked before: they stand side by side. */
  follows: boolean;
}

function control({ id, tipo, label, counts }: Element, askEvidence: () => unknown): Input {
  if (tipo === 'select') return graded(label, '', grades, askEvidence);
  if (tipo === 'check') return oneOrNone(label, '', { [`${id}-si`]: ['Sí', 'true'] });
  return counts ? number(label) : text(label);
}

/** What a phase asks for, question by question, counted from 1. */
const elements = (fase: string): Element[] => {
  const { asked } = phases[Number(fase)]!;
  const isValue = (question?: Question) => typeof question === 'object' && Object.keys(question).join() === 'input';
  return asked.flatMap((question, index) => {
    const pregunta = String(index + 1);
    return Object.entries(typeof question === 'string' ? { select: question } : question).map(([tipo, text], part) => ({
      id: [fase, pregunta, tipo].join('-'),
      tipo,
      pregunta,
      label: part ? text : `${pregunta}. ${text}`,
      counts: isValue(question),
      follows: part > 0 || (isValue(question) && isValue(asked[index - 1])),
    }));
  });
};

const evidenceOf = (id: string) => {
  const [fase = '', pregunta = ''] = id.split('-');
  return [TomaEvidencia, { fase, pregunta }] as const;
};
const awaitEvidence = awaitFault(evidenceOf);

const gradedIn = (fase: string) =>
  Object.fromEntries(elements(fase).flatMap(({ id, tipo, label }) => (tipo === 'select' ? [[id, label]] : [])));

/** What has been answered, in a phase of the machine in hand or of all. */
export async function given(report: number, where?: Where<typeof checklist_maxorel>) {
  const columns = ['id_equipo', 'fase', 'pregunta', 'tipo', 'valor'] as const;
  const answers = await readRows(checklist_maxorel, report, columns, where);
  return answers.filter(({ tipo, valor }) => valor !== none[tipo!]);
}

/** How many questions these answers belong to: one may ask for a grade and a text. */
export const countOf = (answers: Awaited<ReturnType<typeof given>>): number =>
  new Set(answers.map(({ fase, pregunta }) => `${fase}-${pregunta}`)).size;

function questions(fase: string): AnyBlock {
  const all = elements(fase);
  const inputs: Record<string, Input> = {};
  for (const element of all) {
    const { id, tipo } = element;
    inputs[id] = { ...control(element, () => go(...evidenceOf(id))), empty: none[tipo]! };
  }
  return {
    ...answerRows(checklist_maxorel, inputs, {
      question: ['fase', 'pregunta', 'tipo'],
      answer: 'valor',
      of: ofMachine,
      sets(id) {
        const [, pregunta, tipo] = id.split('-');
        return { no_pregunta: tipo === 'check' ? '0' : pregunta };
      },
      also: (tx, report, id, value, { id_equipo }) =>
        id.endsWith('select') && awaitEvidence(tx, report, id, value, id_equipo!),
    }),
    draw(page) {
      const rows: Drawing[][] = [];
      for (const { id, follows } of all) {
        const drawn = inputs[id]!.draw(id, page);
        if (follows) rows.at(-1)!.push(drawn);
        else rows.push([drawn]);
      }
      return rows.map((row) => (row.length > 1 ? html`<div class="beside">${row}</div>` : row));
    },
  };
}

/** Whether the worker may leave questions of a phase open. */
type LeavesOpen = (report: number) => Promise<boolean>;

/** A maintenance looks at everything; whoever repairs a machine leaves open what has nothing to do with its fault. */
const unlessMaintained: LeavesOpen = async (report) => {
  const visit = await readRow(cedulas_general, report, ['tipo_cedula']);
  if (visit?.tipo_cedula !== 'Preventivo') return true;
  await say('warning', 'Debes llenar todos los campos');
  return false;
};

/** Goes on to the next section when nothing is open any more, or when the worker leaves it so. */
export const goOn =
  (fase: number, leavesOpen = unlessMaintained): Operation =>
  async (page) => {
    const open = elements(String(fase)).filter(({ id, tipo }) => tipo !== 'check' && !page.values[id]);
    if (!open.length || (await leavesOpen(page.report))) return nextSection(page);
    page.reveal(open.map(({ id }) => id));
  };

const evidenceTexts = { Pregunta: 'no_pregunta', Observaciones: 'observaciones', Fecha: 'fecha_foto' } as const;

/** The questions of a phase with their evidence; `table` is the element id of its photos' list, and `next` leads on. */
export const checklist = (fase: number, table: string, next: Operation, ...more: AnyBlock[]): AnyBlock =>
  group(
    questions(String(fase)),
    ...more,
    heading('Evidencias'),
    faults(gradedIn(String(fase)), evidenceOf),
    list(fotos_check, {
      id: table,
      // Photos of the machine itself belong to no question.
      where: (hand) => ({
        ...ofMachine(hand),
        fase: String(fase),
        pregunta: elements(String(fase)).map(({ pregunta }) => pregunta),
      }),
      photo: 'foto',
      texts: evidenceTexts,
    }),
    button('Continuar', next),
  );

/** The section of a phase in a machine's tour. It counts as done from its first answer on. */
export const phaseSection = (fase: number, page: Page): Section => {
  const { picture, asked } = phases[fase]!;
  const answered = async (report: number, id_equipo = 0) =>
    countOf(await given(report, { fase: String(fase), id_equipo }));
  return {
    ...section(page.title, page, picture, async (...hand) => (await answered(...hand)) > 0),
    says: async (...hand) => `${await answered(...hand)} de ${asked.length} preguntas`,
  };
};

// The evidence of a fault

/** The question whose fault the page was opened for. */
const inQuestion = ({ about: { fase = '', pregunta = '' }, machine }: OpenPage) => ({
  fase,
  pregunta,
  id_equipo: machine,
});
const asked = ({ about: { fase = '', pregunta } }: OpenPage) =>
  elements(fase).find((element) => element.pregunta === pregunta)!.label;

const evidence = entry(
  fotos_check,
  {
    falla: longText('Observaciones:', 'observaciones'),
    imagenC: photo('Foto:', 'foto'),
  },
  inQuestion,
);

const saveEvidence = save(evidence, {
  refuses: tooShort({
    falla: [SHORTEST, `Debes colocar un comentario mayor a ${SHORTEST} caracteres`],
    imagenC: [1, 'Debes tomar una fotografía'],
  }),
  sets: (page) => ({ no_pregunta: page.about.pregunta, fecha_foto: momentFor(page) }),
  says: 'Datos guardados correctamente',
});

const leave: Operation = async (page) => {
  const question = 'Aún no agregas una evidencia, ¿Estas seguro que deseas regresar?';
  if ((await hasRows(fotos_check, page.report, inQuestion(page))) || (await ask(question))) back();
};

export const TomaEvidencia: Page = {
  ...page(
    'Agregar Evidencia',
    heading(asked),
    atLength('Describe la falla'),
    evidence,
    button('Guardar', saveEvidence),
    fitting((page) =>
      list(fotos_check, {
        id: 'evidencias',
        where: inQuestion(page),
        photo: 'foto',
        texts: evidenceTexts,
      }),
    ),
  ),
  back: leave,
};
