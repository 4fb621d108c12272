import { html } from 'lit-html';
import { button } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { drawOver, text } from '../../kit/fields';
import { type Block, type Operation, type Page, page } from '../../kit/page';
import type { questionnaireTable } from '../../kit/questions/questionnaire';
import { readRow, storeRow } from '../../kit/rows';
import { transaction } from '../../platform/database';

/** A table as it is kept and sent: what the worker writes into a cell is its `label_value`. */
interface DataTable {
  tbody_tr_td: { titulo: string; row: { titulo: string; label_value: string }[] }[];
}

/** A table whose cells are stored as soon as they are filled, and sent as they are. */
export function progressPage(
  title: string,
  stored: ReturnType<typeof questionnaireTable>,
  rows: string[],
  columns: string[],
): Page {
  const empty = (): DataTable => ({
    tbody_tr_td: rows.map((titulo) => ({ titulo, row: columns.map((titulo) => ({ titulo, label_value: '' })) })),
  });
  const read = async (report: number): Promise<DataTable> => {
    const row = await readRow(stored, report, ['formData_jsonString']);
    return row?.formData_jsonString ? JSON.parse(row.formData_jsonString) : empty();
  };
  const keep = (report: number, table: DataTable) => {
    const whole = JSON.stringify(table);
    return transaction((tx) =>
      storeRow(tx, stored, report, { formData_jsonString: whole, respuestas_jsonString: whole }),
    );
  };
  const cells: Block<DataTable> = {
    load: ({ report }) => read(report),
    draw: (page, table) =>
      table.tbody_tr_td.map(
        ({ titulo, row }, index) => html`
          <h2>${titulo}</h2>
          <div class="beside">
            ${row.map((cell, place) =>
              drawOver(
                page,
                `dataTableInputTextAreaUnicos_${place}_${index}`,
                text(cell.titulo),
                cell.label_value,
                (entered) => {
                  cell.label_value = entered;
                  return keep(page.report, table);
                },
              ),
            )}
          </div>`,
      ),
  };
  const saveDataTableInfo: Operation = async ({ report }) => {
    await keep(report, await read(report));
    say('success', 'El registro se guardo satisfactoriamente');
  };
  return page(title, cells, button('Guardar', saveDataTableInfo));
}
