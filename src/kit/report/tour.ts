import { html, nothing } from 'lit-html';
import { hasRows, readLengths, readRows, type Where } from '../data/rows';
import type { Column, Table } from '../data/table';
import { machine } from '../data/working';
import { type Fields, stored } from '../entries/fields';
import { run } from '../page/button';
import { unsavedPages } from '../page/drafts';
import { icon, icons } from '../page/icons';
import type { Block, Operation, Page } from '../page/page';
import { back, go, inView, replace, routeOf } from '../page/router';

/** Whether a section of the report is done. */
export type Mark = (report: number) => Promise<boolean>;

export interface Section {
  label: string;
  /** Its page, or what opens it when the rest of the report allows that. */
  opens: Page | Operation;
  picture: string;
  done?: Mark;
  /** How it stands, below its label. */
  says?(report: number): Promise<string>;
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

/** Longer texts are photos: no answer asks for something because of one. */
const ANSWER = 1000;

/** Whether each column that a form asks for is as it should be, by the length of what it holds; photos are not read for that. */
const each =
  (isDone: (length: number | null) => boolean) =>
  ({ table, inputs }: Pick<Fields, 'table' | 'inputs'>): Mark =>
  async (report) => {
    const all = Object.entries(inputs);
    const lengths = await readLengths(table, report, all.map(([, { column }]) => column) as never[]);
    const open = all.filter(([, { readonly, column }]) => !readonly && !isDone(lengths?.[column as never] ?? null));
    if (!lengths || !open.length || !open.every(([, { asked }]) => asked)) return Boolean(lengths) && !open.length;
    const short = all.filter(([, { column }]) => (lengths[column as never] ?? 0) < ANSWER);
    const values = await stored({ table, inputs: Object.fromEntries(short) }, report);
    return open.every(([, { asked }]) => asked!(values) === false);
  };

/** Everything that a form asks for is stored. */
export const complete = each((length) => length !== null);

/** Everything that a form asks for holds something. */
export const answered = each((length) => Boolean(length));

export const exists =
  <T extends Table>(table: T, where?: Where<T>): Mark =>
  (report) =>
    hasRows(table, report, where);

/** Every row holds something in these columns; without rows nothing is missing. */
export const everyRow =
  <T extends Table>(table: T, columns: Column<T>[], where?: Where<T>): Mark =>
  async (report) =>
    (await readRows(table, report, columns, where)).every((row) => columns.every((column) => row[column]));

export const every =
  (...marks: Mark[]): Mark =>
  async (report) =>
    (await Promise.all(marks.map((mark) => mark(report)))).every(Boolean);

export const some =
  (...marks: Mark[]): Mark =>
  async (report) =>
    (await Promise.all(marks.map((mark) => mark(report)))).some(Boolean);

/** What the sections of a tour open, in their order, by each of its pages: of several tours, the last one in view. */
const roads = new Map<Section['opens'], Section['opens'][]>();

/** The page of the section that follows; nothing after the last one, or before one with a guard. */
function following(place: Page): Page | undefined {
  const road = roads.get(place) ?? [];
  const next = road[road.indexOf(place) + 1];
  return typeof next === 'object' ? next : undefined;
}

/** Goes on to the section that follows the one in view, or back to the tour. */
export const nextSection: Operation = () => {
  const next = following(inView());
  return next ? replace(next) : back();
};

/** Leads from a section to the next one without the way over the tour, unless it asks something of who leaves it. */
export const onward = (place: Page): Block => ({
  draw(page) {
    const next = place.back ? undefined : following(place);
    return next
      ? html`<button type="button" class="bar-button" aria-label="Siguiente sección" @click=${() => run(page, () => replace(next))}>
          ${icon(icons.chevron)}
        </button>`
      : nothing;
  },
});

/** Where to go on: the first section that is to be done, and at the end the last one, which closes the report as a rule. */
function nextOpen(sections: Section[], standing: [done: boolean, says: string][]): number {
  const open = sections.findIndex(({ done }, index) => done && !standing[index]![0]);
  return open < 0 && sections.some(({ done }) => done) ? sections.length - 1 : open;
}

const UNSAVED = 'Sin guardar';

/** The report's sections, each leading to its page, by the element id of their icon; what is done carries a mark. */
export const tour = (
  sections: Record<string, Section>,
): Block<{ standing: [done: boolean, says: string][]; unsaved: Set<string> }> => ({
  async load({ report }) {
    const [unsaved, ...standing] = await Promise.all([
      unsavedPages(report, machine()),
      ...Object.values(sections).map(({ done, says }) => Promise.all([done?.(report) ?? false, says?.(report) ?? ''])),
    ]);
    return { standing, unsaved };
  },
  draw(page, { standing, unsaved }) {
    const road = Object.values(sections).map(({ opens }) => opens);
    for (const opens of road) {
      roads.set(opens, road);
      if (typeof opens === 'object') opens.tools ??= onward(opens);
    }
    const next = nextOpen(Object.values(sections), standing);
    return html`
      <nav class="tour">
        ${Object.entries(sections).map(([id, { label, opens, picture, heading }], index) => {
          const [done, says] = standing[index]!;
          const holds = typeof opens === 'object' && unsaved.has(routeOf(opens) ?? '');
          return html`
            ${heading ? html`<h2>${heading}</h2>` : nothing}
            <button
              type="button"
              class=${done ? 'done' : index === next ? 'next' : ''}
              aria-description=${holds ? UNSAVED : nothing}
              @click=${() => (typeof opens === 'function' ? run(page, opens) : go(opens))}
            >
              <span id=${id}>${icon(picture)}</span>
              <span>${label}${says ? html`<small>${says}</small>` : nothing}${holds ? html`<small class="unsaved" aria-hidden="true">${UNSAVED}</small>` : nothing}</span>
              ${icon(done ? icons.success : icons.chevron)}
            </button>`;
        })}
      </nav>`;
  },
});
