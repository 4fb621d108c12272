import { html, nothing } from 'lit-html';
import { run } from './button';
import { type Fields, stored } from './fields';
import { icon, icons } from './icons';
import type { Block, Operation, Page } from './page';
import { back, go, inView, replace } from './router';
import { hasRows, readLengths, readRows, type Where } from './rows';
import type { Column, Table } from './table';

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
}

export const section = (label: string, opens: Page | Operation, picture: string, done?: Mark): Section => ({
  label,
  opens,
  picture,
  done,
});

/** Every one of these columns holds something; a text without letters counts, a value never stored does not. */
export const filled =
  <T extends Table>(table: T, ...columns: Column<T>[]): Mark =>
  async (report) => {
    const lengths = await readLengths(table, report, columns);
    return lengths !== undefined && columns.every((column) => lengths[column] !== null);
  };

/** Everything that a form asks for is stored. */
export const complete = ({ table, inputs }: Pick<Fields, 'table' | 'inputs'>): Mark =>
  filled(
    table,
    ...Object.values(inputs)
      .filter(({ readonly }) => !readonly)
      .map(({ column }) => column as never),
  );

/** Everything that a form asks for holds something. */
export const answered =
  (form: Pick<Fields, 'table' | 'inputs'>): Mark =>
  async (report) => {
    const values = await stored(form, report);
    return Object.entries(form.inputs).every(([id, { asked }]) => values[id] || asked?.(values) === false);
  };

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
const onward = (place: Page): Block => ({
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

/** The report's sections, each leading to its page, by the element id of their icon; what is done carries a mark. */
export const tour = (sections: Record<string, Section>): Block<[done: boolean, says: string][]> => ({
  load: ({ report }) =>
    Promise.all(
      Object.values(sections).map(({ done, says }) => Promise.all([done?.(report) ?? false, says?.(report) ?? ''])),
    ),
  draw(page, standing) {
    const road = Object.values(sections).map(({ opens }) => opens);
    for (const opens of road) {
      roads.set(opens, road);
      if (typeof opens === 'object') opens.tools ??= onward(opens);
    }
    const next = nextOpen(Object.values(sections), standing);
    return html`
      <nav class="tour">
        ${Object.entries(sections).map(([id, { label, opens, picture }], index) => {
          const [done, says] = standing[index]!;
          return html`
            <button
              type="button"
              class=${done ? 'done' : index === next ? 'next' : ''}
              @click=${() => (typeof opens === 'function' ? run(page, opens) : go(opens))}
            >
              <span id=${id}>${icon(picture)}</span>
              <span>${label}${says ? html`<small>${says}</small>` : nothing}</span>
              ${icon(done ? icons.success : icons.chevron)}
            </button>`;
        })}
      </nav>`;
  },
});
