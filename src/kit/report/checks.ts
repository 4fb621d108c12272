import { hasRows, type Of, readRows, type Where, whichOf } from '../data/rows';
import type { Column, Table } from '../data/table';
import { say } from '../page/dialogs';
import { unsaved } from '../page/drafts';
import type { OpenPage, Operation, Page } from '../page/page';
import { byName, go, inView } from '../page/router';
import { holdsUnsaved, unsavedIn } from '../page/unsaved';
import type { Mark } from './tour';

/** Refuses what a button is to do: says what is missing, and marks it. */
export async function refuse(page: OpenPage, ids: string | string[], text: string, titled = 'Falta un campo') {
  await say('warning', text, titled);
  page.reveal([ids].flat());
}

/**
 * Refuses all that has too few letters, of what is asked for: by input in order, how many it needs and what is said where it is the
 * first with fewer.
 */
export const tooShort =
  (required: Record<string, readonly [letters: number, lacking: string]>) =>
  ({ values, asks }: OpenPage) => {
    const short = Object.entries(required).filter(
      ([id, [letters]]) => asks(id) && (values[id] ?? '').trim().length < letters,
    );
    return short[0] && ([short.map(([id]) => id), short[0][1][1]] as const);
  };

/** What a report still lacks, as the text to say; nothing where it lacks nothing. */
export interface Lack {
  (report: number, machine?: number): Promise<string | undefined>;
  /** The input that it is about, where that is another one than the buttons of its page ask for; or several. */
  input?: string | string[];
}

/** The same, with the input that is marked for it; of several those that are empty, if any is. */
export const marking = (input: string | string[], lack: Lack): Lack =>
  Object.assign((...hand: Parameters<Lack>) => lack(...hand), { input });

/** The columns that every row must have filled, in order, each with what is said where one has not. */
export const lacksValue =
  <T extends Table>(table: T, columns: { [C in Column<T>]?: string }, where: Of<Where<T>> = {}): Lack =>
  async (report, machine = 0) => {
    const names = Object.keys(columns) as Column<T>[];
    const rows = await readRows(table, report, names, whichOf(where, { report, machine }));
    const [empty] = rows.flatMap((row) => names.find((name) => !row[name]) ?? []);
    return empty && columns[empty];
  };

export const lacksRows =
  <T extends Table>(table: T, text: string, where?: Where<T>): Lack =>
  async (report) =>
    (await hasRows(table, report, where)) ? undefined : text;

export const lacksSection =
  (done: Mark, text: string): Lack =>
  async (...hand) =>
    (await done(...hand)) ? undefined : text;

/** Checks that count only for reports of which something holds. */
export const ifSo =
  (holds: Mark, ...lacks: Lack[]): Lack =>
  async (...hand) =>
    (await holds(...hand)) ? (await lackingOf(lacks, ...hand))[0]?.text : undefined;

/** Which of these a report lacks, each with what is said of it. */
async function lackingOf(lacks: Lack[], ...hand: Parameters<Lack>) {
  const texts = await Promise.all(lacks.map((lack) => lack(...hand)));
  return lacks.flatMap(({ input }, index) => (texts[index] ? { text: texts[index], input } : []));
}

/** Marks a section as done once it would hold up no closing. */
export const lacksNothing =
  (...lacks: Lack[]): Mark =>
  async (...hand) =>
    (await lackingOf(lacks, ...hand)).length === 0;

/** What to say beside what is missing where the worker has entered something on that page and not saved it. */
export async function unsavedThere({ report, machine }: OpenPage, filledIn: Page): Promise<string> {
  // The page in view may just have saved what it knows of.
  const left = (await unsaved(report, machine)).filter((one) => holdsUnsaved({ left: [one] }, filledIn));
  return left.length ? `\n${unsavedIn(left)}` : '';
}

/** What is marked for something that a report lacks: its own inputs, or else all that the page's buttons ask for. */
function marked(page: OpenPage, { input }: Pick<Lack, 'input'>): string[] {
  if (!input) return page.saves.flatMap((save) => save.lacks(page));
  const about = [input].flat();
  const empty = about.filter((id) => !page.values[id] && page.asks(id));
  return empty.length ? empty : about;
}

/**
 * Goes on once a report lacks nothing. The first thing that it lacks is said, and opens the page where it is filled: there, all that
 * the report lacks of that page is marked.
 */
export const whenComplete =
  (checks: [filledIn: Page, ...lacks: Lack[]][], next: Operation, titled = 'Aviso'): Operation =>
  async (page) => {
    for (const [filledIn, ...lacks] of checks) {
      const lacking = await lackingOf(lacks, page.report, page.machine);
      if (!lacking[0]) continue;
      await say('warning', lacking[0].text + (await unsavedThere(page, filledIn)), titled);
      // It is no part of the section that the worker has tapped.
      await (filledIn === page.definition ? page.reload() : byName('', () => go(filledIn)));
      const there = inView();
      return there.reveal(() => lacking.flatMap((lack) => marked(there, lack)));
    }
    return next(page);
  };
