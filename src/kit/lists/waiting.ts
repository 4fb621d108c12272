import { mdiSend } from '@mdi/js';
import { keyOf } from '../data/rows';
import { type Column, nameOf, type Row, type Table } from '../data/table';
import { lineButton } from '../page/button';
import type { Message } from '../page/dialogs';
import { followOutgoing, isOnItsWay, sendOnce } from '../page/outgoing';
import type { Block } from '../page/page';
import { list } from './list';

type Lines<T extends Table> = Omit<Parameters<typeof list<T>>[1], 'tool'>;

/** Rows that a server gets one by one: each as soon as it was entered, or later from the list of those that wait. */
export function sentAlone<T extends Table>(table: T, sendRow: (key: number) => Promise<Message>) {
  const what = (key: unknown) => `${nameOf(table)} ${key}`;
  const keyName = keyOf(table).name as Column<T>;
  const send = (key: number) => {
    sendOnce(what(key), () => sendRow(key));
  };
  return {
    send,
    /** Those that wait, each with a button of these words. One that is on its way is not there: nobody can send or delete it. */
    waiting(words: string, lines: Lines<T>): Block<Partial<Row<T>>[]> {
      const all = list(table, {
        ...lines,
        tool: (row, page) => lineButton(page, words, mdiSend, () => send(Number(row[keyName]))),
      });
      return {
        ...all,
        open: followOutgoing,
        load: async (page) => (await all.load!(page)).filter((row) => !isOnItsWay(what(row[keyName]))),
      };
    },
  };
}
