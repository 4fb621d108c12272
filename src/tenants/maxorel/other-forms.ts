import { button, heading } from '../../kit/button';
import { type Operation, type Page, page } from '../../kit/page';
import type { ReportType } from '../../kit/report';
import { replace } from '../../kit/router';
import { addRow, storeRow } from '../../kit/rows';
import { giveType } from '../../kit/start';
import { audits } from './audits';
import { visita_maxorel } from './tables';

/** Makes a report of another type of the visit that has begun. */
const become =
  (type: ReportType): Operation =>
  async ({ report }) => {
    await giveType(report, type, async (tx) => {
      await addRow(tx, type.tables[0], report, {});
      await storeRow(tx, visita_maxorel, report, { tipo_servicio: type.type });
    });
    await replace(type.tour);
  };

/** What a visit can be beside the repair of a machine. It opens in place of that choice, and leads back to it. */
export const otrosFormularios: Page = {
  ...page(
    'Otros formularios',
    heading('Auditoría'),
    ...audits.map((type) => button(type.title, become(type), 'secondary')),
  ),
  back: () => replace('menuMaxorel'),
};
