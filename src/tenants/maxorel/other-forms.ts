import { button, heading } from '../../kit/button';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page';
import { cedulas_general, type ReportType } from '../../kit/report';
import { replace } from '../../kit/router';
import { storeRow } from '../../kit/rows';
import { transaction } from '../../platform/database';
import { audits } from './audits';
import { forms } from './older';
import { visita_maxorel } from './tables';

/** Makes a report of another type of the visit that has begun. */
const become =
  ({ type, tour }: ReportType): Operation =>
  async ({ report }) => {
    await transaction(async (tx) => {
      await storeRow(tx, cedulas_general, report, { tipo_cedula: type });
      await storeRow(tx, visita_maxorel, report, { tipo_servicio: type, type_equipo: type });
    });
    await replace(tour);
  };

const choices = (types: Record<string, ReportType>): AnyBlock[] =>
  Object.entries(types).map(([name, type]) => button(name, become(type), 'secondary'));

/** What a visit can be beside the repair of a machine. It opens in place of that choice, and leads back to it. */
export const otrosFormularios: Page = {
  ...page(
    'Otros formularios',
    heading('Mantenimiento preventivo'),
    ...choices(forms),
    heading('Auditoría'),
    ...choices(audits),
  ),
  back: () => replace('menuMaxorel'),
};
