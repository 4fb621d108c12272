import { mdiClipboardListOutline, mdiClipboardTextClock, mdiImageSearch } from '@mdi/js';
import { whenComplete } from '../../../kit/checks';
import type { Page } from '../../../kit/page';
import { go } from '../../../kit/router';
import { exists, section } from '../../../kit/tour';
import { datosGeneralesPreventivoQvx } from '../general';
import { datos_eq } from '../tables';
import { visitTour } from '../visit-tour';
import { cierrePreventivoQvx } from './closing';
import { evidence } from './evidence';
import { reportDone, reporteGeneralPreventivoQvx, reportLacks } from './general-report';

/** The tour of a preventive visit to several machines. Their own sections may stay open at its end. */
export const visitToSeveral = (title: string, machines: Page, found = evidence, closing = cierrePreventivoQvx): Page =>
  visitTour(
    title,
    datosGeneralesPreventivoQvx,
    {
      img2: section(found.page.title, found.page, mdiImageSearch, found.done),
      img3: section('Equipos', machines, mdiClipboardListOutline, exists(datos_eq)),
      img12: section('Reporte general', reporteGeneralPreventivoQvx, mdiClipboardTextClock, reportDone),
    },
    whenComplete(
      [
        [found.page, ...found.lacks],
        [reporteGeneralPreventivoQvx, ...reportLacks],
      ],
      () => go(closing),
    ),
  );
