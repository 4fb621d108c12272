import type { Transaction } from '../../platform/database';
import { type Held, type Of, readRows, storeRow, whichOf } from '../data/rows';
import type { Column, Row, Table } from '../data/table';
import type { Input } from '../inputs/inputs';
import { atOnce, customFields, type Fields } from './fields';

interface Rows<T extends Table> {
  /** The columns that tell the question: their values, with "-" between them, are its element id. */
  question: Column<T>[];
  /** What tells a question in its column, where that is not its element id. */
  called?(id: string): string;
  answer: Column<T>;
  /** What else all these rows hold: the phase of a checklist, or its machine. */
  of?: Of<Held<T>>;
  /** What is stored beside an answer. */
  sets?(id: string, answer: string): Partial<Row<T>>;
  /** What else goes with an answer, in the same transaction; it gets what all these rows hold. */
  also?(tx: Transaction, report: number, id: string, answer: string, of: Held<T>): unknown;
}

/** Questions of which every answer is a row of its own, stored as soon as it is given. */
export function answerRows<T extends Table>(
  table: T,
  inputs: Record<string, Input>,
  { question, called = (id) => id, answer, of = {}, sets, also }: Rows<T>,
): Fields {
  const asked = (id: string) => {
    const parts = question.length > 1 ? id.split('-') : [called(id)];
    return Object.fromEntries(question.map((column, index) => [column, parts[index]]));
  };
  const form = customFields(table, inputs, async (tx, report, answers, held) => {
    for (const [id, given] of Object.entries(answers)) {
      const value = given || String(inputs[id]!.empty ?? '');
      const place = { ...held, ...asked(id) } as Held<T>;
      await storeRow(tx, table, report, { [answer]: value, ...sets?.(id, value) } as Partial<Row<T>>, place);
      await also?.(tx, report, id, value, held as Held<T>);
    }
  });
  return atOnce({
    ...form,
    // As it is when the answer is given: the worker may be at another machine before it is written.
    held: (page) => whichOf(of, page) as Held<Table>,
    async load(page) {
      const rows = await readRows(table, page.report, [...question, answer], whichOf(of, page));
      const answers = new Map(rows.map((row) => [question.map((column) => row[column]).join('-'), row[answer]]));
      for (const [id, { empty }] of Object.entries(inputs)) {
        const value = answers.get(called(id));
        page.show(id, value === String(empty) ? '' : value);
      }
      return (await form.load?.(page)) ?? {};
    },
  });
}
