import { mdiAccount, mdiCalendarRefresh } from '@mdi/js';
import { button } from '../../kit/page/button';
import { type AnyBlock, type Operation, onlyIf, type Page, page } from '../../kit/page/page';
import { type Section, section, tour } from '../../kit/report/tour';
import type { General } from './general';
import { formServ40, isReprogrammed, state } from './reprogram';

/** A visit's tour: its sections, the way to the closing and what stands below; or what is left of it when it was reprogrammed. */
export function visitTour(
  title: string,
  general: General,
  sections: Record<string, Section>,
  finish: Operation,
  ...more: AnyBlock[]
): Page {
  const img1 = section('Datos generales', general.page, mdiAccount, general.done);
  const reprogrammed = tour({ img1, img2: section('Visita reprogramada', formServ40, mdiCalendarRefresh) });
  return page(
    title,
    state,
    onlyIf(isReprogrammed, reprogrammed),
    onlyIf((page) => !isReprogrammed(page), tour({ img1, ...sections }), button('Cerrar visita', finish), ...more),
  );
}
