/*
 * Builds a page with a grid of amounts that is kept as one JSON text per report. Loading reads the
 * stored grid, or an empty one, and shows each cell under an id made from its position. Storing
 * reads the grid again, lays the entered cells over it and writes it back whole.
 */
import { html } from 'lit-html';
import type { questionnaireTable } from '../../families/questions/questionnaire';
import { readRow, storeRow } from '../../kit/data/rows';
import { amount, atOnce, customFields, type Fields, save, signedAmount } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { type Page, page } from '../../kit/page/page';
import { db } from '../../platform/database';

/** A table as it is kept and sent: what the worker writes into a cell is its `label_value`. */
interface DataTable {
  tbody_tr_td: { titulo: string; row: { titulo: string; label_value: string }[] }[];
}

/**
 * Column first, then row, both from 0: the third column of the first row ends in `_2_0`. Ids carry
 * no titles, so reordering rows or columns would shift values already stored.
 */
const cellId = (cell: number, row: number) => `dataTableInputTextAreaUnicos_${cell}_${row}`;

/** A table whose cells are stored as soon as they are filled, and sent as they are. The row `signed` may fall below zero. */
export function progressPage(
  title: string,
  stored: ReturnType<typeof questionnaireTable>,
  rows: string[],
  columns: string[],
  signed?: string,
): Page {
  const empty: DataTable = {
    tbody_tr_td: rows.map((titulo) => ({ titulo, row: columns.map((titulo) => ({ titulo, label_value: '' })) })),
  };
  async function read(report: number, tx = db): Promise<DataTable> {
    const row = await readRow(stored, report, ['formData_jsonString'], {}, tx);
    // The clone matters because storing changes the grid in place. Without it, one report's
    // entries would end up in `empty` and show in the next new report.
    return row?.formData_jsonString ? JSON.parse(row.formData_jsonString) : structuredClone(empty);
  }
  // Visits the cells row by row and returns the results in one flat list. The callback receives
  // the cell itself, so it can also change it.
  const every = <T>({ tbody_tr_td }: DataTable, of: (id: string, cell: { label_value: string }) => T) =>
    tbody_tr_td.flatMap(({ row }, index) => row.map((cell, place) => of(cellId(place, index), cell)));

  const inputs = Object.fromEntries(
    rows.flatMap((row, index) => {
      // Without `signed` the comparison matches no row, and every cell takes a plain amount.
      const cell = row === signed ? signedAmount : amount;
      return columns.map((column, place) => [cellId(place, index), cell(column)]);
    }),
  );
  const cells: Fields = {
    ...customFields(stored, inputs, async (tx, report, entered) => {
      // Read through `tx`, so that the read and the write below belong to the same transaction.
      const table = await read(report, tx);
      every(table, (id, cell) => {
        // A cell absent from `entered` keeps its stored value, while an empty string passes `??`
        // and clears it.
        cell.label_value = entered[id] ?? cell.label_value;
      });
      const whole = JSON.stringify(table);
      // Both columns get the same text: `read` uses the first, and the second is what the
      // questionnaire tour checks.
      await storeRow(tx, stored, report, { formData_jsonString: whole, respuestas_jsonString: whole });
    }),
    async load(page) {
      every(await read(page.report), (id, { label_value }) => page.show(id, label_value));
      return {};
    },
    draw: (page) =>
      rows.map(
        (titulo, index) => html`
          <h2>${titulo}</h2>
          <div class="beside">
            ${columns.map((_, place) => inputs[cellId(place, index)]!.draw(cellId(place, index), page))}
          </div>`,
      ),
  };
  const saveDataTableInfo = save(cells, { says: 'El registro se guardo satisfactoriamente' });
  return page(title, atOnce(cells), button('Guardar', saveDataTableInfo));
}
