/*
 * Assembles the fumigation report from the shared treatment blocks, bound to the tables fumigacion
 * and fotos_fumigacion. The worker goes from the general data through three photo phases to the
 * closing, whose save leads on to the exit page, and the operation of that page finishes the
 * report. The tour ties these pages together with the equipment section.
 */
import { applied, scope } from '../../families/treatments/fumigation';
import {
  closing,
  documents,
  general,
  paperReport,
  phase,
  preparation,
  schedule,
  site,
  treatmentTour,
} from '../../families/treatments/treatment';
import { fields } from '../../kit/entries/fields';
import { ELIMITO } from '../../kit/lists/list';
import { lines } from '../../kit/page/button';
import type { Page } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { exitPage, finish, saveClosing, signed } from '../../kit/report/closing';
import type { ReportType } from '../../kit/report/type';
import { installed } from './equipment';
import { fotos_fumigacion, fumigacion } from './tables';

export const datosgenerales = general(...site(fumigacion), fields(fumigacion, { ...documents, ...scope }), schedule);

export const antes = phase(
  fumigacion,
  fotos_fumigacion,
  'antes',
  { id: 'tabla_fumigacion', removed: ELIMITO },
  ...preparation(fumigacion),
);
export const durante = phase(fumigacion, fotos_fumigacion, 'durante', {
  id: 'tabla-durante-fumigacion',
  removed: ELIMITO,
});

export const despues = phase(
  fumigacion,
  fotos_fumigacion,
  'despues',
  { id: 'tabla-despues-fumigacion', removed: ELIMITO },
  ...applied(fumigacion),
  paperReport(fumigacion),
);

/**
 * The closing is built from the end backwards: the exit page needs this operation, and saveClosing
 * needs the exit page, so the constants must keep this order.
 */
export const terminarFumigacion = finish(fumigacion, 'foto_salida');
export const yamevoyfumigacion = exitPage(terminarFumigacion);

const signature = signed(fumigacion, 'firma_evalua');
export const guardarCierreFumigacion = saveClosing(signature, 'fecha_firma', yamevoyfumigacion);
/**
 * Repeats site, schedule and scope from the general data; the documents asked for there are left
 * out.
 */
export const cierre = closing(
  fumigacion,
  fotos_fumigacion,
  [...site(fumigacion), schedule, fields(fumigacion, scope)],
  signature,
  guardarCierreFumigacion,
  lines(
    'Recomendaciones:',
    '-El ingreso del personal deberá ser posterior a las 2 horas de haber culminado el servicio.',
    '-En caso de realizar limpieza, ésta debera ser ligera y posterior a las 2 horas de haber culminado el servicio.',
    '-Despues de las 72 hrs el Cliente podrá programar la limpieza profunda en caso de que así lo requiera.',
  ),
);

/**
 * The spread comes first so that the back given here wins over one that the shared tour may bring.
 */
export const recorrido: Page = {
  ...treatmentTour(
    'Fumigación',
    fotos_fumigacion,
    { general: datosgenerales, antes, durante, despues, closing: cierre },
    installed,
  ),
  back: goHome,
};

export const fumigation: ReportType = {
  type: 'fumigacion',
  title: 'Fumigación',
  tables: [fumigacion, fotos_fumigacion],
  tour: recorrido,
  namedBy: ['nombre_cliente', 'sucursal'],
  deletionErrors: { fumigacion: 'Error al eliminar fumigacion', fotos_fumigacion: 'Error al eliminar fumigacion' },
};
