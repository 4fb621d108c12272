import { album } from '../../kit/album';
import { choice, type Fields, type Inputs, inputs, type Saving, save, showRow } from '../../kit/fields';
import { type AnyBlock, fitting, type OpenPage, type Operation } from '../../kit/page';
import { readRow, readRows, storeRow } from '../../kit/rows';
import type { Column, Table } from '../../kit/table';
import type { Mark } from '../../kit/tour';
import { VR_Fotos } from './tables';

/** A list of what is looked at one by one. */
export interface Items<C extends string> {
  id: string;
  label: string;
  column: C;
  /** The titles by the stored codes. */
  titles: Record<string, string>;
}

/** Titles by their numbers. */
export const numbered = (first: number, ...titles: string[]) =>
  Object.fromEntries(titles.map((title, index) => [first + index, title]));

/** The codes that are ticked, in the list's order, each followed by a comma: the last one too. */
export const ticked = (codes = '') =>
  codes
    .split(',')
    .filter(Boolean)
    .sort((one, other) => Number(one) - Number(other))
    .map((code) => `${code},`)
    .join('');

const DONE = '✔';
const OPEN = '✘';

/** The same inputs for each of several items, or of several pairs of them: a row each. A mark tells which are stored. */
export function perItem<T extends Table, const I extends Inputs<T>>(
  table: T,
  lists: Items<Column<T>>[],
  own: I,
): Fields<T, keyof I & string> {
  const asked = inputs(own);
  const columns = lists.map(({ column }) => column);
  const chosen = ({ values }: OpenPage) => Object.fromEntries(lists.map(({ id, column }) => [column, values[id]]));
  const stored = (rows: Record<string, unknown>[], where: object) =>
    rows.some((row) => Object.entries(where).every(([column, code]) => String(row[column]) === code));

  return {
    table,
    inputs: {
      ...own,
      ...Object.fromEntries(lists.map(({ id, label, column }) => [id, choice(label, column, {})])),
    },
    adds: false,
    write: (tx, report, row) =>
      storeRow(tx, table, report, row, Object.fromEntries(columns.map((column) => [column, row[column]])) as object),
    async load(page) {
      for (const { id, titles } of lists) page.values[id] ||= Object.keys(titles)[0]!;
      const rows = await readRows(table, page.report, columns);
      const held = Object.values(own).map(({ column }) => column);
      showRow(page, own, await readRow(table, page.report, held, chosen(page) as object));
      return { rows, offered: await asked.load!(page) };
    },
    draw(page, data) {
      const { rows, offered } = data as { rows: Record<string, unknown>[]; offered: Record<string, unknown> };
      /** Another item has answers of its own. */
      const enter: OpenPage['enter'] = (id, code) => {
        page.settle(Object.keys(own));
        page.values[id] = code;
        page.reload();
      };
      return [
        ...lists.map(({ id, label, column, titles }) => {
          const marked = Object.entries(titles).map(([code, title]) => {
            const mark = stored(rows, { ...chosen(page), [column]: code }) ? DONE : OPEN;
            return [code, `${mark} ${title}`];
          });
          return choice(label, column, Object.fromEntries(marked), '').draw(id, { ...page, enter });
        }),
        asked.draw(page, offered),
      ];
    },
  };
}

/** Stores what an item's inputs hold; none of the named ones may be empty. */
export const saveItem = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  requires: 'all' | NoInfer<Id>[] = 'all',
  sets?: Saving<T, Id>['sets'],
): Operation => save(form, { requires, missing: 'Debes llenar todos los campos', ...(sets && { sets }) });

/** Every item of a list has its row. */
export const allItems =
  <T extends Table>(table: T, { column, titles }: Items<Column<T>>): Mark =>
  async (report) => {
    const rows = await readRows(table, report, [column]);
    const stored = new Set(rows.map((row) => String(row[column])));
    return Object.keys(titles).every((code) => stored.has(code));
  };

/** The photos of the chosen item, or pair of items. */
export const itemPhotos = (F_Recorrido: number, lists: Pick<Items<string>, 'id' | 'titles'>[]): AnyBlock =>
  fitting(({ values }) => {
    const codes = lists.map(({ id, titles }) => values[id] || Object.keys(titles)[0]!);
    const title = lists.at(-1)!.titles[codes.at(-1)!];
    return album(VR_Fotos, {
      id: 'fotos',
      label: 'Fotografía:',
      photo: 'F_Foto',
      taken: 'F_FechaHora',
      of: { F_Recorrido, F_Proceso: codes.join(''), F_titulo: `${DONE} ${title}` },
    });
  });
