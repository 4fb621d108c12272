/*
 * Assembles the fumigation report from the shared treatment family, bound to this tenant's detail
 * and area tables. The general page, the three phases and the closing become one tour, which the
 * report type at the end offers to the rest of the app. The constants are built from one another
 * as the module loads, so their order matters.
 */
import { applied, scope } from '../../families/treatments/fumigation';
import {
  closing,
  documents,
  general,
  paperReport,
  phase,
  preparation,
  site,
  treatmentTour,
} from '../../families/treatments/treatment';
import { fields } from '../../kit/entries/fields';
import { exitPage, finish, saveClosing, signed } from '../../kit/report/closing';
import type { ReportType } from '../../kit/report/type';
import { fotos_fumigacion_hostaro as areas, fumigacion_hostaro as detail } from './tables';

/**
 * The general page and the closing both spread or take this one array, so an input added here
 * reaches both.
 */
const agreed = [...site(detail), fields(detail, { ...documents, ...scope })];
export const datosgeneraleshostaro = general(...agreed);

export const anteshostaro = phase(
  detail,
  areas,
  'antes',
  { id: 'tabla_fumigacion', timed: true },
  ...preparation(
    detail,
    'Foto quimico hostaro fue guardada correctamente',
    'Foto equipo hostaro fue guardada correctamente',
  ),
);
export const durantehostaro = phase(
  detail,
  areas,
  'durante',
  { id: 'tabla-durante-fumigacion', timed: true },
  ...applied(detail, 'El producto hostaro utilizado fue guardado correctamente'),
);
export const despueshostaro = phase(
  detail,
  areas,
  'despues',
  { id: 'tabla-despues-fumigacion', timed: true },
  paperReport(detail),
);

export const fnTerminarFumigacionHostaro = finish(detail, 'foto_salida');
export const yamevoyfumigacionhostaro = exitPage(fnTerminarFumigacionHostaro);

const signature = signed(detail, 'firma_evalua');
/**
 * Finish, exit page and this save form a chain read from its end: saving the closing is given the
 * exit page, and the exit page is given the operation that finishes the report.
 */
export const fnGuardarCierreFumigacionHostaro = saveClosing(signature, 'fecha_firma', yamevoyfumigacionhostaro);
export const cierrehostarofumigacion = closing(detail, areas, agreed, signature, fnGuardarCierreFumigacionHostaro);

export const recorridofumigacion = treatmentTour('Fumigación', areas, {
  general: datosgeneraleshostaro,
  antes: anteshostaro,
  durante: durantehostaro,
  despues: despueshostaro,
  closing: cierrehostarofumigacion,
});

export const fumigacion: ReportType = {
  type: 'fumigacion',
  title: 'Fumigación',
  namedBy: ['nombre_cliente', 'sucursal'],
  tables: [detail, areas],
  tour: recorridofumigacion,
  mailedBy: '/ZRT2/app/EnviarCorreoZRT.php',
};
