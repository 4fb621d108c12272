/*
 * Assembles the sanitation report from the shared treatment blocks, bound to the tables
 * sanitizacion and fotos_sanitizacion. Control runs from the general data through three photo
 * phases to the closing, whose save leads to the exit page and its finishing operation.
 */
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
import { atOnce, fields, oneOf } from '../../kit/entries/fields';
import { ELIMITO } from '../../kit/lists/list';
import { exitPage, finish, saveClosing, signed } from '../../kit/report/closing';
import type { ReportType } from '../../kit/report/type';
import { installed } from './equipment';
import { fotos_sanitizacion, sanitizacion } from './tables';

/**
 * Used by both the general page and the closing, so a block added here appears in both.
 */
const agreed = [...site(sanitizacion), fields(sanitizacion, documents), schedule];
export const datosgenerales3 = general(...agreed);

/**
 * Stored as soon as it is chosen, without a button. 'No' is kept as 0, so code that reads the
 * column must tell 0 from an answer not yet given.
 */
const cleared = atOnce(
  fields(sanitizacion, {
    areasDespejadas: oneOf('¿Áreas despejadas y en óptimas condiciones de limpieza?', 'areas_despejadas', {
      DespejadoSi: ['Si', 1],
      DespejadoNo: ['No', 0],
    }),
  }),
  { says: 'Se guardo el estado area y limpieza' },
);
export const antes2 = phase(
  sanitizacion,
  fotos_sanitizacion,
  'antes',
  { id: 'tabla_sanitizacion', removed: ELIMITO },
  ...preparation(sanitizacion),
  cleared,
);
export const durante2 = phase(sanitizacion, fotos_sanitizacion, 'durante', {
  id: 'tabla-durante-sanitizacion',
  removed: ELIMITO,
});
export const despues2 = phase(
  sanitizacion,
  fotos_sanitizacion,
  'despues',
  { id: 'tabla-despues-sanitizacion', removed: ELIMITO },
  paperReport(sanitizacion),
);

export const terminarSanitizacion = finish(sanitizacion, 'foto_salida');
/**
 * Must be declared before the closing save, which takes this page as its next step.
 */
export const yamevoysanitizacion = exitPage(terminarSanitizacion);

const signature = signed(sanitizacion, 'firma_evalua');
export const guardarCierreSanitizacion = saveClosing(signature, 'fecha_firma', yamevoysanitizacion);
export const cierresani = closing(sanitizacion, fotos_sanitizacion, agreed, signature, guardarCierreSanitizacion);

/**
 * Takes the five pages under fixed names, and the equipment section as an extra one.
 */
export const recorrido2 = treatmentTour(
  'Sanitización',
  fotos_sanitizacion,
  { general: datosgenerales3, antes: antes2, durante: durante2, despues: despues2, closing: cierresani },
  installed,
);

export const sanitation: ReportType = {
  type: 'sanitizacion',
  title: 'Sanitización',
  tables: [sanitizacion, fotos_sanitizacion],
  tour: recorrido2,
  namedBy: ['nombre_cliente', 'sucursal'],
  viewer: 'visualizars',
  deletionErrors: {
    sanitizacion: 'Error al eliminar fumigacion',
    fotos_sanitizacion: 'Error al eliminar sanitizacion',
  },
};
