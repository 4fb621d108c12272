import { html, nothing } from 'lit-html';
import { run } from './button';
import { reason, say } from './dialogs';
import { icon, icons } from './icons';
import type { Block, Drawing, OpenPage } from './page';
import { storedPhoto } from './photo';
import { keyOf, readRows, removeRow, type Where } from './rows';
import type { Column, Row, Table } from './table';
import { decoded } from './text';

interface Lines<T extends Table> {
  where?: Where<T>;
  photo?: Column<T> | Column<T>[];
  /** What a line says: the columns by their headings. */
  texts: Record<string, Column<T>>;
  /** The words for stored codes, by column. */
  words?: { [C in Column<T>]?: (code: string) => string };
}

const keyName = (table: Table) => keyOf(table).name;

const read = <T extends Table>(table: T, report: number, { where, texts }: Lines<T>) =>
  readRows(table, report, [keyName(table) as Column<T>, ...Object.values(texts)], where) as Promise<Partial<Row<T>>[]>;

const sayings = <T extends Table>(row: Partial<Row<T>>, { texts, words }: Lines<T>): Drawing =>
  Object.entries(texts).map(([heading, column]) => {
    const text = (words?.[column] ?? decoded)(String(row[column] ?? ''));
    return text ? html`<dt>${heading}</dt><dd>${text}</dd>` : nothing;
  });

const pictures = <T extends Table>(table: T, row: Row<T>, { photo }: Lines<T>): Drawing => {
  const key = Number(row[keyName(table) as Column<T>]);
  const columns = [photo ?? []].flat();
  return columns.length
    ? html`<div class="photos">${columns.map((column) => storedPhoto(table, column, key))}</div>`
    : nothing;
};

interface Listed<T extends Table> extends Lines<T> {
  id: string;
  removed?: string;
  /** What else can be done with a row. */
  tool?(row: Partial<Row<T>>, page: OpenPage): Drawing;
}

/** The rows that the worker has added to the report, each with its delete button. */
export const list = <T extends Table>(
  table: T,
  { id, removed = 'El registro se elimito satisfactoriamente', tool, ...lines }: Listed<T>,
): Block<Partial<Row<T>>[]> => ({
  load: (page) => read(table, page.report, lines),
  draw: (page, rows) => html`
    <ul class="lines" id=${id}>
      ${rows.map((row) => {
        const key = Number(row[keyName(table) as Column<T>]);
        const remove = async () => {
          try {
            await removeRow(table, key);
          } catch (error) {
            return say('error', reason(error), 'Error al eliminar registro');
          }
          say('success', removed);
          await page.reload();
        };
        return html`
          <li id="fila${key}">
            ${pictures(table, row, lines)}
            <dl>${sayings(row, lines)}</dl>
            <div class="tools">
              ${tool?.(row, page) ?? nothing}
              <button type="button" class="delete" aria-label="Eliminar" @click=${() => run(page, remove)}>${icon(icons.delete)}</button>
            </div>
          </li>`;
      })}
    </ul>
    ${rows.length ? nothing : html`<p class="none">Sin registros</p>`}`,
});

/** The report's photos as the customer looks them over at the closing. */
export const cards = <T extends Table>(
  table: T,
  title: string,
  { id, ...lines }: Lines<T> & { id: string },
): Block<Partial<Row<T>>[]> => ({
  load: (page) => read(table, page.report, lines),
  draw: (_, rows) => html`
    <h2>${title}</h2>
    <div class="cards" id=${id}>
      ${rows.map(
        (row) => html`
          <figure>
            ${pictures(table, row, lines)}
            <figcaption><dl>${sayings(row, lines)}</dl></figcaption>
          </figure>`,
      )}
      ${rows.length ? nothing : html`<p class="none">Sin evidencias</p>`}
    </div>`,
});
