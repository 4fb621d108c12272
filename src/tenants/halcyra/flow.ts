/*
 * Assembles the Flow report, whose work is recorded in one checklist of seven sections instead of
 * separate photo pages. `items` stores each section as an evidence row under its number, and both
 * the tour's mark and the question on leaving look for rows by these numbers. The upload is
 * spelled out here with its own path and parameters and does not go through the `upload` helper
 * that the corrective, preventive and installation reports use.
 */
import { mdiAccount, mdiClipboardCheck, mdiSignatureFreehand, mdiWaterPump } from '@mdi/js';
import { platformDateTime } from '../../kit/data/dates';
import { master, storedRows } from '../../kit/data/upload';
import { page } from '../../kit/page/page';
import { section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { cierreHalcyra1 } from './closing';
import { formHalcyra6, someLocated } from './equipment';
import { hasPhotos, items, lacksPhotos, leaving } from './evidence';
import { datosGeneralesFlow, generalKnown } from './general';
import { datos_equipos_halcyra, datos_generales_halcyra, equipos_por_llegar, evidencias_halcyra } from './tables';
import { orderTour } from './units';

/**
 * The keys of `shows` become the stored section and part of the input ids, so 4 gives `imagenC4`
 * and `comentario_4`; renumbering would part stored rows from their titles. Section 7 can be saved
 * with observations alone, and still counts for `lacksPhotos`, which asks for a row in the section
 * and not for a picture.
 */
export const checklistFlow = {
  ...page(
    'Checklist del equipo',
    items({
      shows: {
        1: 'Equipo al llegar',
        2: 'Tablero y conexiones',
        3: 'Lectura del caudal',
        4: 'Sensor limpio',
        5: 'Refacciones cambiadas',
        6: 'Equipo en operación',
        7: 'Observaciones generales',
      },
      photoless: [7],
      says: ['Datos guardados correctamente', 'Datos actualizados correctamente'],
      dated: platformDateTime,
    }),
  ),
  back: leaving(lacksPhotos(1, 2, 3, 4, 7)),
};

/**
 * One unit with both `marca` and `ubicacion` is enough for the equipment section here, whereas the
 * installation tour wants every unit located.
 */
export const recorridoHalcyra5 = orderTour('Flow', {
  img1: section('Datos generales', datosGeneralesFlow, mdiAccount, generalKnown),
  img2: section('Datos del equipo', formHalcyra6, mdiWaterPump, someLocated),
  img7: section('Checklist del equipo', checklistFlow, mdiClipboardCheck, hasPhotos(1, 2, 3, 6)),
  img8: section('Cierre', cierreHalcyra1, mdiSignatureFreehand),
});

/**
 * With no `tickets_halcyra` among the tables, a ticket that comes with the visit is not stored
 * when a report of this kind begins.
 */
export const flow: ReportType = {
  type: 'Flow',
  title: 'Flow',
  namedBy: ['orden_servicio', 'local'],
  tables: [datos_generales_halcyra, datos_equipos_halcyra, equipos_por_llegar, evidencias_halcyra],
  tour: recorridoHalcyra5,
  upload: {
    path: '/ZRT2/app/halcyra/guardarHalcyraFlow_7_5_72.php',
    parameters: {
      datosCedulaGeneral: master,
      datosGenerales: storedRows(datos_generales_halcyra),
      datosEquipos: storedRows(datos_equipos_halcyra),
      datosEvidencias: storedRows(evidencias_halcyra),
    },
    tellsFailure: true,
  },
};
