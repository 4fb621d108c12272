import { html, nothing } from 'lit-html';
import { attempt, run } from '../../kit/button';
import { choice, type Input, inputs, longText, number, oneOf, text, tick } from '../../kit/fields';
import { icon, icons } from '../../kit/icons';
import type { AnyBlock, OpenPage, Operation } from '../../kit/page';
import { readRows, removeRow, storeRow } from '../../kit/rows';
import { asTheyAre } from '../../kit/text';
import { transaction } from '../../platform/database';
import type { AnswersTable } from './tables';

/*
 * Questions of which every answer is a row of its own, stored as soon as it is given. A question is known by its key within
 * its phase, the part of the checklist that asks it.
 */

export interface Question extends Input {
  /** The kind of element that is answered, as the server knows it. */
  tipo: string;
  /** The element that holds an answer, where its id is not the question's key. */
  element?(key: string, answer: string): string;
}
export type Questions = Record<string, Question>;

export const YES = '1';
export const NO = '0';

const radio = (key: string, answer: string) => `radio${key.replaceAll('-', '_')}-${answer}`;
export const yesNo = (label: string): Question => ({
  ...oneOf(label, undefined, {}),
  tipo: 'radio',
  element: radio,
  draw: (key, page) =>
    oneOf(label, undefined, { [radio(key, YES)]: ['Sí', YES], [radio(key, NO)]: ['No', NO] }).draw(key, page),
});
export const short = (label: string): Question => ({ ...text(label), tipo: 'INPUT' });
export const amount = (label: string): Question => ({ ...number(label), tipo: 'INPUT' });
export const long = (label: string): Question => ({ ...longText(label), tipo: 'TEXTAREA' });
export const ticked = (label: string): Question => ({ ...tick(label), tipo: 'checkbox' });
export const oneOfList = (label: string, options: string[]): Question => ({
  ...choice(label, undefined, asTheyAre(...options)),
  tipo: 'SELECT',
});

const storeAnswer =
  (table: AnswersTable, fase: number, pregunta: string, { tipo, empty, element }: Question): Operation =>
  async (page) => {
    const entered = page.values[pregunta];
    const valor = entered || String(empty ?? '');
    const id = element?.(pregunta, valor) ?? pregunta;
    await transaction((tx) => storeRow(tx, table, page.report, { valor, tipo, id }, { pregunta, fase }));
    if (page.values[pregunta] === entered) page.settle([pregunta]);
    page.redraw();
  };

export const questions = (table: AnswersTable, fase: number, asked: Questions): AnyBlock => ({
  async load(page) {
    for (const { pregunta, valor } of await readRows(table, page.report, ['pregunta', 'valor'], { fase })) {
      page.show(pregunta!, valor);
    }
  },
  draw(page) {
    const enter: OpenPage['enter'] = (key, answer) => {
      page.enter(key, answer);
      attempt(page, storeAnswer(table, fase, key, asked[key]!));
    };
    return inputs(asked).draw({ ...page, enter }, {});
  },
});

/** Questions that are asked once more for every case that the worker adds. */
export interface Repeated {
  /** The element id of the list of cases. */
  id: string;
  title: string;
  add: string;
  /** What is asked of a case, by keys that hold its number. */
  one(number: number): Questions;
}

/** How many cases there may be. */
const MOST = 50;

export function repeated(table: AnswersTable, fase: number, { id, title, add, one }: Repeated): AnyBlock {
  const numbers = ({ values }: OpenPage) => (values[id] ?? '').split(',').filter(Boolean).map(Number);
  const remove =
    (number: number): Operation =>
    async (page) => {
      const pregunta = Object.keys(one(number));
      for (const { id_respuesta } of await readRows(table, page.report, ['id_respuesta'], { fase, pregunta })) {
        await removeRow(table, id_respuesta);
      }
      for (const key of pregunta) page.values[key] = '';
      page.enter(
        id,
        numbers(page)
          .filter((other) => other !== number)
          .join(),
      );
    };
  return {
    async load(page) {
      const answers = await readRows(table, page.report, ['pregunta'], { fase });
      const answered = new Set(answers.map(({ pregunta }) => pregunta));
      const cases = Array.from({ length: MOST }, (_, index) => index + 1);
      page.show(id, cases.filter((number) => Object.keys(one(number)).some((key) => answered.has(key))).join());
    },
    draw: (page) => html`
      <h2>${title}</h2>
      <div class="cases" id=${id}>
        ${numbers(page).map(
          (number) => html`
            <section id="some${number}">
              ${questions(table, fase, one(number)).draw(page, undefined)}
              <button type="button" class="delete" aria-label="Quitar" @click=${() => run(page, remove(number))}>${icon(icons.delete)}</button>
            </section>`,
        )}
        ${numbers(page).length ? nothing : html`<p class="none">Sin registros</p>`}
      </div>
      <button type="button" @click=${() => page.enter(id, [...numbers(page), Math.max(0, ...numbers(page)) + 1].join())}>
        ${add}
      </button>`,
  };
}
