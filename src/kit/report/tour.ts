import { html, nothing } from 'lit-html';
import type { Mark } from '../data/report';
import { hasRows, type Of, readLengths, readRows, type Where, whichOf } from '../data/rows';
import { type Column, isPhoto, type Table } from '../data/table';
import { type Fields, stored } from '../entries/fields';
import { run } from '../page/button';
import { icon, icons } from '../page/icons';
import {
  type AnyBlock,
  type Block,
  group,
  type Lead,
  type OpenPage,
  type Operation,
  onlyIf,
  type Page,
  within,
} from '../page/page';
import { back, byName, go, inView, pagesBelow, replace } from '../page/router';
import { holdsUnsaved, unsavedMark, unsavedWords } from '../page/unsaved';
import { whose } from './start';
import { isOwnTour } from './type';

export type { Mark } from '../data/report';

export interface Section extends Lead {
  picture: string;
  /** How it stands, below its label. */
  says?(report: number, machine?: number): Promise<string>;
  /** What it and those that follow have in common. */
  heading?: string;
}

export const section = (label: string, opens: Page | Operation, picture: string, done?: Mark): Section => ({
  label,
  opens,
  picture,
  done,
});

/** Sections of a long tour that belong together. */
export const headed = (heading: string, sections: Record<string, Section>): Record<string, Section> =>
  Object.fromEntries(
    Object.entries(sections).map(([id, section], index) => [id, index ? section : { ...section, heading }]),
  );

/** Every one of these columns holds something; a text without letters counts, a value never stored does not. */
export const filled =
  <T extends Table>(table: T, ...columns: Column<T>[]): Mark =>
  async (report) => {
    const lengths = await readLengths(table, report, columns);
    return lengths !== undefined && columns.every((column) => lengths[column] !== null);
  };

/** Whether each column that a form asks for is as it should be, by the length of what it holds; photos are not read for that. */
const each =
  (isDone: (length: number | null) => boolean) =>
  ({ table, inputs }: Pick<Fields, 'table' | 'inputs'>): Mark =>
  async (report) => {
    const all = Object.entries(inputs);
    const lengths = await readLengths(table, report, all.map(([, { column }]) => column) as never[]);
    const open = all.filter(([, { readonly, column }]) => !readonly && !isDone(lengths?.[column as never] ?? null));
    if (!lengths || !open.length || !open.every(([, { asked }]) => asked)) return Boolean(lengths) && !open.length;
    // No answer asks for something because of a photo.
    const texts = all.filter(([, { column }]) => !isPhoto(table, column));
    const values = await stored({ table, inputs: Object.fromEntries(texts) }, report);
    return open.every(([, { asked }]) => asked!(values) === false);
  };

/** Everything that a form asks for is stored. */
export const complete = each((length) => length !== null);

/** Everything that a form asks for holds something. */
export const answered = each((length) => Boolean(length));

export const exists =
  <T extends Table>(table: T, where: Of<Where<T>> = {}): Mark =>
  (report, machine = 0) =>
    hasRows(table, report, whichOf(where, { report, machine }));

/** Every row holds something in these columns; without rows nothing is missing. */
export const everyRow =
  <T extends Table>(table: T, columns: Column<T>[], where: Of<Where<T>> = {}): Mark =>
  async (report, machine = 0) =>
    (await readRows(table, report, columns, whichOf(where, { report, machine }))).every((row) =>
      columns.every((column) => row[column]),
    );

export const every =
  (...marks: Mark[]): Mark =>
  async (...hand) =>
    (await Promise.all(marks.map((mark) => mark(...hand)))).every(Boolean);

export const some =
  (...marks: Mark[]): Mark =>
  async (...hand) =>
    (await Promise.all(marks.map((mark) => mark(...hand)))).some(Boolean);

const isPage = (opens: Lead['opens']): opens is Page => typeof opens === 'object';

/** The sections of a tour by each page that they open: of several tours, the last one in view. */
const roads = new Map<Lead['opens'], Lead[]>();

/** The section that follows a page's own; nothing after the last one, or before one with a guard. */
function following(place: Page): (Lead & { opens: Page }) | undefined {
  const isOn = (road: Lead[]) => road.some(({ opens }) => opens === place);
  // After a restart the tour below the page has not been drawn yet.
  const declared = () => pagesBelow().flatMap(({ blocks }) => within(blocks).map(({ leads = [] }) => leads));
  const road = roads.get(place) ?? declared().findLast(isOn) ?? [];
  const next = road[road.findIndex(({ opens }) => opens === place) + 1];
  return next && isPage(next.opens) ? { ...next, opens: next.opens } : undefined;
}

const goOnTo = ({ label, opens }: Lead & { opens: Page }) => byName(label, () => replace(opens));

/** Goes on to the section that follows the one in view, or back to the tour. */
export const nextSection: Operation = async () => {
  const { definition } = inView();
  const next = following(definition);
  if (next) return goOnTo(next);
  await back();
  // After a restart a tour that depends on its machine tells only now what follows.
  const later = following(definition);
  if (later) await byName(later.label, () => go(later.opens));
};

/**
 * Leads from a section to the next one without the way over the tour, unless it asks something of who leaves it. A section that
 * asks something of who goes on passes what its own button does.
 */
export const onwardBy = (goOn: Operation): Block => ({
  draw: (page) =>
    !page.definition.back && following(page.definition)
      ? html`<button type="button" class="bar-button" aria-label="Siguiente sección" @click=${() => run(page, goOn)}>
          ${icon(icons.chevron)}
        </button>`
      : nothing,
});
export const onward = onwardBy(nextSection);

/** What tells whether something is left to do in a section: its own mark, or those of the tour behind it. */
const marks = ({ done, opens }: Lead): Mark[] =>
  done ? [done] : isPage(opens) ? within(opens.blocks).flatMap(({ leads = [] }) => leads.flatMap(marks)) : [];

interface Standing {
  isOpen: boolean;
  /** Shown as done, which takes a mark of its own. */
  done: boolean;
  says: string;
}

async function standing(section: Section, ...hand: Parameters<Mark>): Promise<Standing> {
  const [holds, says = ''] = await Promise.all([every(...marks(section))(...hand), section.says?.(...hand)]);
  return { isOpen: !holds, done: holds && section.done !== undefined, says };
}

/** Where to go on: the first section that is to be done, and at the end the last one, which closes the report as a rule. */
function nextOpen(sections: Section[], standings: Standing[]): number {
  const open = standings.findIndex(({ isOpen }) => isOpen);
  return open < 0 && sections.some(({ done }) => done) ? sections.length - 1 : open;
}

/** Whether something unsaved lies behind a section: the worker came there by it, or could. */
const holds = (page: OpenPage, { label, opens }: Section): boolean =>
  page.left.some(({ camino }) => camino.includes(label)) || holdsUnsaved(page, opens);

const sectionList = (sections: Record<string, Section>): Block<Standing[]> => ({
  leads: Object.values(sections),
  load: ({ report, machine }) =>
    Promise.all(Object.values(sections).map((section) => standing(section, report, machine))),
  draw(page, standings) {
    const all = Object.values(sections);
    for (const { opens } of all) roads.set(opens, all);
    const next = nextOpen(all, standings);
    return html`
      <nav class="tour">
        ${Object.entries(sections).map(([id, section], index) => {
          const { label, opens, picture, heading } = section;
          const { done, says } = standings[index]!;
          const waits = holds(page, section);
          return html`
            ${heading ? html`<h2>${heading}</h2>` : nothing}
            <button
              type="button"
              class=${done ? 'done' : index === next ? 'next' : ''}
              aria-description=${unsavedWords(waits)}
              @click=${() => byName(label, () => (isPage(opens) ? go(opens) : run(page, opens)))}
            >
              <span id=${id}>${icon(picture)}</span>
              <span>${label}${says ? html`<small>${says}</small>` : nothing}${unsavedMark(waits)}</span>
              ${icon(done ? icons.success : icons.chevron)}
            </button>`;
        })}
      </nav>`;
  },
});

/**
 * The report's sections, each leading to its page, by the element id of their icon; what is done carries a mark. The report's own
 * tour says whose visit it is, and those inside it need not.
 */
export const tour = (sections: Record<string, Section>): AnyBlock =>
  group(onlyIf(isOwnTour, whose), sectionList(sections));
