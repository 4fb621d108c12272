/*
 * Defines the store check, a visit whose section gathers photos with a comment instead of
 * answering a questionnaire. `evidence` holds the inputs, the save operation requires the photo
 * and adds the date, and the list below the button shows what is stored. `visit` joins this
 * section with the general data and the closing.
 */
import { dateTime } from '../../kit/data/dates';
import { masterAlone, storedRows } from '../../kit/data/upload';
import { entry, save } from '../../kit/entries/fields';
import { longText, noted } from '../../kit/inputs/inputs';
import { locates } from '../../kit/inputs/place';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { exists } from '../../kit/report/tour';
import { stamped } from './stamps';
import { gondal_datos_generales_store_check, gondal_reporte_store_check } from './tables';
import { upload, visit } from './visit';

/**
 * The date and place are stored in the photo's own row here, not in a table of stamps. Slot 1
 * makes `stamped` note them under `fechaCapturaimagenC1` and `geolocationimagenC1`, so those two
 * keys must keep these names.
 */
const evidence = entry(gondal_reporte_store_check, {
  comentarioStoreCheck: longText('Comentario:', 'comentario'),
  imagenC1: stamped('Evidencia:', 'foto_evidencia', 1),
  fechaCapturaimagenC1: noted('fecha_captura'),
  geolocationimagenC1: noted('geolocation_foto'),
});
const guardarDatosReporteStoreCheck = save(evidence, {
  requires: ['imagenC1'],
  missing: 'La fotografia es obligatoria para continuar con el proceso.',
  // `fecha` is the time of saving, while `fecha_captura` is noted with the photo.
  sets: () => ({ fecha: dateTime() }),
});

/**
 * With no `told`, `visit` falls back to its own wording and choices for the general data. One
 * stored row is enough for `done`.
 */
export const storeCheck = visit({
  type: 'store_check',
  title: 'Store check',
  name: 'StoreCheckGondal50',
  tour: 'recorridoStoreCheckGondal50',
  back: goHome,
  general: gondal_datos_generales_store_check,
  details: [gondal_reporte_store_check],
  section: {
    label: 'Reporte store check',
    page: page(
      'Store check',
      evidence,
      locates(),
      button('Guardar evidencia', guardarDatosReporteStoreCheck),
      list(gondal_reporte_store_check, {
        id: 'recordsSaved',
        photo: 'foto_evidencia',
        texts: { Comentario: 'comentario', Fecha: 'fecha' },
      }),
    ),
    done: exists(gondal_reporte_store_check),
    missing:
      'No se encontró evidencia fotográfica en Reporte Store Check, debes de tener por lo menos un registro para continuar con el cierre.',
  },
  upload: upload('guardarStoreCheck', {
    datos_reporte_store_check: storedRows(gondal_reporte_store_check),
    datos_generales_store_check: storedRows(gondal_datos_generales_store_check),
    datos_cedula_general: masterAlone,
  }),
});
