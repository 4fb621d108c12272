import { button, heading, ways } from '../../kit/page/button';
import { type AnyBlock, type Page, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { whose } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { audits } from './audits';
import { choose } from './choice';
import { forms } from './older';

const choices = (types: Record<string, ReportType>): AnyBlock[] =>
  Object.entries(types).map(([name, { type, tour }]) =>
    button(name, choose({ tipo_servicio: type, type_equipo: type }, tour, type)),
  );

/** What a visit can be beside the repair of a machine. It opens in place of that choice, and leads back to it. */
export const otrosFormularios: Page = {
  ...page(
    'Otros formularios',
    whose,
    ways(heading('Mantenimiento preventivo'), ...choices(forms), heading('Auditoría'), ...choices(audits)),
  ),
  back: () => replace('menuMaxorel'),
};
