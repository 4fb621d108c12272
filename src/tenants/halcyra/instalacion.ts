/*
 * Defines the installation report, which follows the work in time: the place, then photos before,
 * during and after, then the closing. It has no forms of its own; the pages come from the
 * equipment, evidence, general and closing modules, and the tour joins each to the mark that tells
 * when it is done.
 */
import { mdiAccount, mdiImageMultiple, mdiImageSearch, mdiMapMarker, mdiSignatureFreehand } from '@mdi/js';
import { section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { cierreHalcyra4 } from './closing';
import { allLocated, formHalcyra7 } from './equipment';
import { formHalcyra5, formHalcyra9, formHalcyra10, formHalcyra11, formHalcyra12, hasPhotos } from './evidence';
import { datosgeneralesHalcyra1, generalKnown } from './general';
import { datos_equipos_halcyra, datos_generales_halcyra, equipos_por_llegar, evidencias_halcyra } from './tables';
import { orderTour } from './units';
import { equipment, evidence, upload } from './upload';

/**
 * The numbers given to `hasPhotos` have to match those with which evidence.ts builds the pages.
 * `formHalcyra10` stores under section 10, for instance, so another number here would leave its
 * section pending however many photos are taken.
 */
export const recorridoHalcyra4 = orderTour('Instalación', {
  img1: section('Datos generales', datosgeneralesHalcyra1, mdiAccount, generalKnown),
  img2: section('Ubicación de los equipos', formHalcyra7, mdiMapMarker, allLocated),
  img3: section('Fotos del lugar', formHalcyra9, mdiImageMultiple, hasPhotos(1)),
  img4: section('Antes de la instalación', formHalcyra10, mdiImageMultiple, hasPhotos(10)),
  img5: section('Durante la instalación', formHalcyra11, mdiImageMultiple, hasPhotos(11)),
  img6: section('Después de la instalación', formHalcyra12, mdiImageMultiple, hasPhotos(12)),
  img7: section('Todas las evidencias', formHalcyra5, mdiImageSearch),
  img8: section('Cierre', cierreHalcyra4, mdiSignatureFreehand),
});

/**
 * The type is written without the accent, and `begin` stores it in that form as `tipo_servicio`;
 * `title` and `sentAs` carry the accent. The three are not interchangeable.
 */
export const instalacion: ReportType = {
  type: 'Instalacion',
  title: 'Instalación',
  sentAs: 'Instalación',
  namedBy: ['orden_servicio', 'local'],
  tables: [datos_generales_halcyra, datos_equipos_halcyra, equipos_por_llegar, evidencias_halcyra],
  tour: recorridoHalcyra4,
  upload: upload('Instalacion', { ...evidence, ...equipment }),
};
