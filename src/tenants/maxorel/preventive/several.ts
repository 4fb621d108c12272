import { mdiClipboardListOutline, mdiClipboardTextClock, mdiImageSearch } from '@mdi/js';
import { whenComplete } from '../../../kit/checks';
import type { Page } from '../../../kit/page';
import { go } from '../../../kit/router';
import { exists, section } from '../../../kit/tour';
import { datosGeneralesPreventivoQvx } from '../general';
import { datos_eq } from '../tables';
import { visitTour } from '../visit-tour';
import { cierrePreventivoQvx } from './closing';
import { diagnosticoPreventivoQvx, evidenceDone, evidenceLacks } from './evidence';
import { reportDone, reporteGeneralPreventivoQvx, reportLacks } from './general-report';

/** What the chain of checks at the end of a visit to several machines asks for. Their own sections may stay open. */
const finish = whenComplete(
  [
    [diagnosticoPreventivoQvx, ...evidenceLacks],
    [reporteGeneralPreventivoQvx, ...reportLacks],
  ],
  () => go(cierrePreventivoQvx),
);

/** The tour of a preventive visit to several machines. */
export const visitToSeveral = (title: string, machines: Page): Page =>
  visitTour(
    title,
    datosGeneralesPreventivoQvx,
    {
      img2: section('Evidencia previa a mantto', diagnosticoPreventivoQvx, mdiImageSearch, evidenceDone),
      img3: section('Equipos', machines, mdiClipboardListOutline, exists(datos_eq)),
      img12: section('Reporte general', reporteGeneralPreventivoQvx, mdiClipboardTextClock, reportDone),
    },
    finish,
  );
