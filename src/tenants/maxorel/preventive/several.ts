import { mdiClipboardListOutline, mdiClipboardTextClock, mdiImageSearch } from '@mdi/js';
import type { AnyBlock, Operation, Page } from '../../../kit/page/page';
import { go } from '../../../kit/page/router';
import { lacksNothing, whenComplete } from '../../../kit/report/checks';
import { every, exists, section } from '../../../kit/report/tour';
import type { Found } from '../found';
import type { General } from '../general';
import { orderLacks } from '../slips/lines';
import { datos_eq } from '../tables';
import { visitTour } from '../visit-tour';
import { generalReport, reportDone, reportLacks } from './general-report';

/** What a kind of visit to several machines has of its own. */
interface Visit {
  title: string;
  general: General;
  found: Found;
  machines: Page;
  closing: Page;
  /** Whether it is one of the older forms. */
  older?: boolean;
  anew: AnyBlock;
}

/** The tour of a preventive visit to several machines, and its last section. The machines' own sections may stay open. */
export function visitToSeveral({ title, general, found, machines, closing, older, anew }: Visit) {
  const finish: Operation = (page) => complete(page);
  const report = generalReport(finish, older);
  const complete = whenComplete(
    [
      [found.page, ...found.lacks],
      [machines, orderLacks],
      [report, ...reportLacks],
    ],
    () => go(closing),
    'Alto',
  );
  const sections = {
    img2: section(found.page.title, found.page, mdiImageSearch, found.done),
    img3: section('Equipos', machines, mdiClipboardListOutline, every(exists(datos_eq), lacksNothing(orderLacks))),
    img12: section('Reporte general', report, mdiClipboardTextClock, reportDone),
  };
  return { tour: visitTour(title, general, sections, finish, anew), report };
}
