import { html, nothing } from 'lit-html';
import { readRows, removeRows } from '../../kit/data/rows';
import { answerRows } from '../../kit/entries/answer-rows';
import { amount, choice, type Input, longText, number, oneOf, text, tick } from '../../kit/entries/fields';
import { run } from '../../kit/page/button';
import { icon, icons } from '../../kit/page/icons';
import type { AnyBlock, OpenPage, Operation } from '../../kit/page/page';
import { usedUp } from '../../kit/page/values';
import type { Transaction } from '../../platform/database';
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
export const reading = (label: string): Question => ({ ...amount(label), tipo: 'INPUT' });
export const figure = (label: string): Question => ({ ...number(label), tipo: 'INPUT' });
export const long = (label: string): Question => ({ ...longText(label), tipo: 'TEXTAREA' });
export const ticked = (label: string): Question => ({ ...tick(label), tipo: 'checkbox' });
export const oneOfList = (label: string, options: string[]): Question => ({
  ...choice(label, undefined, options),
  tipo: 'SELECT',
});

export const questions = (
  table: AnswersTable,
  fase: number,
  asked: Questions,
  also?: Parameters<typeof answerRows>[2]['also'],
): AnyBlock =>
  answerRows(table, asked, {
    question: ['pregunta'],
    answer: 'valor',
    of: { fase },
    sets(key, answer) {
      const { tipo, element } = asked[key]!;
      return { tipo, id: element?.(key, answer) ?? key };
    },
    also,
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

/** The number at the end of a question's key. */
const lastNumber = (key: string | null) => Number(/\d*$/.exec(key ?? '')![0]);

export function repeated(table: AnswersTable, fase: number, { id, title, add, one }: Repeated): AnyBlock {
  const numbers = ({ values }: OpenPage) => (values[id] ?? '').split(',').filter(Boolean).map(Number);
  const forms = new Map<number, AnyBlock>();
  const form = (number: number) =>
    forms.get(number) ?? forms.set(number, questions(table, fase, one(number))).get(number)!;
  const remove =
    (number: number): Operation =>
    async (page) => {
      const pregunta = Object.keys(one(number));
      const write = (tx: Transaction) => removeRows(tx, table, page.report, { fase, pregunta });
      await page.store(() => ({ ...usedUp(pregunta, page.values), write }));
      page.note(
        id,
        numbers(page)
          .filter((other) => other !== number)
          .join(),
      );
    };
  const addOne: Operation = async (page) => {
    const next = Math.max(0, ...numbers(page)) + 1;
    await page.load(form(next));
    page.note(id, [...numbers(page), next].join());
  };
  return {
    async load(page) {
      const answers = await readRows(table, page.report, ['pregunta'], { fase });
      // The phone may have been restarted before the first answer of a case was stored.
      const entered = Object.keys(page.values).filter((key) => page.values[key]);
      const held = new Set([...answers.map(({ pregunta }) => pregunta), ...entered]);
      const begun = (number: number) =>
        numbers(page).includes(number) || Object.keys(one(number)).some((key) => held.has(key));
      const most = Math.max(0, ...numbers(page), ...[...held].map(lastNumber));
      const cases = Array.from({ length: most }, (_, index) => index + 1).filter(begun);
      await Promise.all(cases.map((number) => page.load(form(number))));
      page.show(id, cases.join());
    },
    draw: (page) => html`
      <h2>${title}</h2>
      <div class="cases" id=${id}>
        ${numbers(page).map(
          (number) => html`
            <section id="some${number}">
              ${page.draw(form(number))}
              <button type="button" class="delete" aria-label="Quitar" @click=${() => run(page, remove(number))}>${icon(icons.delete)}</button>
            </section>`,
        )}
        ${numbers(page).length ? nothing : html`<p class="none">Sin registros</p>`}
      </div>
      <button type="button" @click=${() => run(page, addOne)}>${add}</button>`,
  };
}
