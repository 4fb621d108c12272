import { html, nothing } from 'lit-html';
import { transaction } from '../../platform/database';
import { written } from '../data/dates';
import {
  holdsPhoto,
  type InHand,
  keyOf,
  type Listed,
  type Of,
  readRows,
  removeRow,
  type Where,
  whichOf,
} from '../data/rows';
import type { Column, Row, Table } from '../data/table';
import { storedPhoto } from '../inputs/photo';
import { run } from '../page/button';
import { askToLose, reason, say } from '../page/dialogs';
import { icon, icons } from '../page/icons';
import type { Block, Drawing, OpenPage } from '../page/page';
import { type Later, laterPhoto } from './later-photo';

interface Lines<T extends Table> {
  where?: Of<Where<T>>;
  photo?: Column<T> | Column<T>[];
  /** What stands in a photo's place where none was taken. */
  lacking?: { [C in Column<T>]?: string };
  /** What stands above a photo, where there may be several. */
  captions?: { [C in Column<T>]?: string };
  /** What a line says: the columns by their headings. */
  texts: Record<string, Column<T>>;
  /** Whether each text stands below the last, with its heading: several may say the same of different things. */
  headed?: boolean;
  /** The words for stored codes, by column. */
  words?: { [C in Column<T>]?: (code: string, row: Partial<Row<T>>) => Drawing };
  /** What keeps lines together: the number of their section, say, or one of several values, in the order of `where`. */
  by?: Column<T>;
  newestFirst?: boolean;
}

const keyName = (table: Table) => keyOf(table).name;

async function read<T extends Table>(
  table: T,
  hand: InHand,
  { where: of = {}, texts, by, newestFirst }: Lines<T>,
  ...others: Column<T>[]
): Promise<Partial<Row<T>>[]> {
  const where = whichOf(of, hand);
  const columns = [keyName(table) as Column<T>, ...Object.values(texts), ...others, ...(by ? [by] : [])];
  const rows = (await readRows(table, hand.report, columns, where)) as Partial<Row<T>>[];
  if (newestFirst) rows.reverse();
  if (!by) return rows;
  const values: unknown = where[by];
  const place = (row: Partial<Row<T>>) => (Array.isArray(values) ? values.indexOf(row[by]) : Number(row[by]));
  return rows.sort((one, other) => place(one) - place(other));
}

const sayings = <T extends Table>(row: Partial<Row<T>>, { texts, words }: Lines<T>): Drawing =>
  Object.entries(texts).map(([heading, column]) => {
    const stored = String(row[column] ?? '');
    const told = words?.[column]?.(stored, row) ?? stored;
    const text = typeof told === 'string' ? written(told) : told;
    // A number, with its unit or without, a yes or a no says nothing alone, not even on a line of its own.
    const bare = /^([\d.,]+( \S+)?|s[ií]|no?)$/i.test(String(text));
    return text
      ? html`<div class=${bare ? 'bare' : ''}><dt>${heading}</dt>${bare ? '\u00a0' : ' '}<dd>${text}</dd></div>`
      : nothing;
  });

const record = <T extends Table>(row: Partial<Row<T>>, lines: Lines<T>): Drawing =>
  html`<dl class="record ${lines.headed ? 'headed' : ''}">${sayings(row, lines)}</dl>`;

const pictures = <T extends Table>(
  table: T,
  row: Partial<Row<T>>,
  { photo, lacking, captions }: Lines<T>,
  ...later: Drawing[]
): Drawing => {
  const key = Number(row[keyName(table) as Column<T>]);
  const taken = [photo ?? []].flat().map((column) => {
    const picture = storedPhoto(table, column, key, lacking?.[column]);
    const caption = captions?.[column];
    return caption ? html`<div class="captioned"><small>${caption}</small>${picture}</div>` : picture;
  });
  const all = [...taken, ...later];
  return all.length ? html`<div class="photos">${all}</div>` : nothing;
};

interface List<T extends Table> extends Lines<T>, Pick<Listed, 'leaves'> {
  id: string;
  removed?: string;
  /** Whether a row may be removed; without this, one with photos is asked about. */
  removes?(key: number, report: number): Promise<boolean>;
  /** What else can be done with a row: a `lineButton`, as a rule. */
  tool?(row: Partial<Row<T>>, page: OpenPage): Drawing;
  /** Whether the lines are counted. */
  numbered?: boolean;
  /** Photos that are still to be taken, from the line itself. */
  later?: Later<T>;
}

/** The moment of a photo does not come back. */
export const losesPhoto = () =>
  askToLose('La fotografía se pierde con el registro.', '¿Eliminar el registro?', 'Eliminar');

/** Asks only where a photo goes with the row, in any column or in some. */
export const losesAny =
  <T extends Table>(table: T, columns?: Column<T>[]) =>
  async (key: number) =>
    !(await holdsPhoto(table, key, columns)) || losesPhoto();

/** What some companies' workers have always read. */
export const ELIMITO = 'El registro se elimito satisfactoriamente';

/** Takes a row out of the report. */
export const deleteButton = (
  page: OpenPage,
  table: Table,
  key: number,
  removed = 'El registro se elimino satisfactoriamente',
  removes?: List<Table>['removes'],
  leaves?: List<Table>['leaves'],
): Drawing => {
  const remove = async () => {
    if (removes && !(await removes(key, page.report))) return;
    try {
      await transaction(async (tx) => {
        await leaves?.(tx, page.report, key);
        await removeRow(table, key, tx);
      });
    } catch (error) {
      return say('error', reason(error), 'Error al eliminar registro');
    }
    say('success', removed);
    await page.reload();
  };
  return html`
    <button type="button" class="delete" aria-label="Eliminar" @click=${() => run(page, remove)}>${icon(icons.delete)}</button>`;
};

/** The rows of each list as a page has shown them last; of what is in hand, where that decides which ones they are. */
const shown = new WeakMap<OpenPage, Record<string, number[]>>();

/** Brings a row that was added into view, above the news of it, unless that would take the worker from where they are. */
function showAdded(page: OpenPage, list: string, where: Of<object>, keys: number[]) {
  const before = shown.get(page) ?? {};
  const listed = list + JSON.stringify(whichOf(where, page));
  shown.set(page, { ...before, [listed]: keys });
  const added = keys.filter((key) => before[listed]?.includes(key) === false);
  if (added.length !== 1) return;
  queueMicrotask(() => {
    const row = page.element.querySelector(`[id="${list}"] #fila${added}`);
    if (row && Math.abs(row.getBoundingClientRect().top) < 1.5 * innerHeight) row.scrollIntoView({ block: 'nearest' });
  });
}

/** The rows that the worker has added to the report, each with its delete button. */
export const list = <T extends Table>(
  table: T,
  { id, removed, tool, later = {}, removes, leaves, numbered, ...lines }: List<T>,
): Block<Partial<Row<T>>[]> => ({
  lists: { table, where: lines.where, leaves } as Listed,
  load: (page) => read(table, page, lines, ...Object.values(later).map(([, taken]) => taken)),
  draw(page, rows) {
    const keys = rows.map((row) => Number(row[keyName(table) as Column<T>]));
    showAdded(page, id, lines.where ?? {}, keys);
    return html`
      <ul class="lines" id=${id}>
        ${rows.map((row, index) => {
          const key = keys[index]!;
          return html`
            <li id="fila${key}">
              ${pictures(table, row, lines, ...Object.entries(later).map(([name, columns]) => laterPhoto(page, table, row, name, columns)))}
              ${numbered ? html`<span class="number">${index + 1}</span>` : nothing}
              ${record(row, lines)}
              <div class="tools">
                ${tool?.(row, page) ?? nothing} ${deleteButton(page, table, key, removed, removes ?? losesAny(table), leaves)}
              </div>
            </li>`;
        })}
      </ul>
      ${rows.length ? nothing : html`<p class="none" id="message-nr">Sin registros</p>`}`;
  },
});

/** The report's photos as the customer looks them over at the closing. */
export const cards = <T extends Table>(
  table: T,
  title: string,
  { id, none = 'Sin evidencias', ...lines }: Lines<T> & { id: string; none?: string },
): Block<Partial<Row<T>>[]> => ({
  load: (page) => read(table, page, lines),
  draw: (_, rows) => html`
    ${title ? html`<h2>${title}</h2>` : nothing}
    <div class="cards" id=${id}>
      ${rows.map(
        (row) => html`
          <figure>
            ${pictures(table, row, lines)}
            <figcaption>${record(row, lines)}</figcaption>
          </figure>`,
      )}
      ${rows.length ? nothing : html`<p class="none">${none}</p>`}
    </div>`,
});
