/*
 * Puts the promotion report together: a tour of five sections from the general data to the
 * closing, and the declaration of its tables and upload. The sections carry conditions over the
 * report's rows, except the closing, which has none. The inventory is reached only through a check
 * that price rows exist. Closing leads from the signature page to the exit page, which ends in
 * `terminarPromotoria`.
 */
import { mdiClipboardList, mdiSchool, mdiSignatureFreehand, mdiStore, mdiTagMultiple } from '@mdi/js';
import { saveSigner, signer } from '../../families/visits/signing';
import { masterAlone, storedRows } from '../../kit/data/upload';
import { fields } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { lacksRows, whenComplete } from '../../kit/report/checks';
import { close, exitPage } from '../../kit/report/closing';
import { every, everyRow, exists, filled, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { datosGeneralesKalvesh } from './general';
import { inventarioKalvesh } from './inventory';
import { preciosKalvesh } from './prices';
import {
  capacitacion_kalvesh,
  datos_capacitado_kalvesh,
  datos_generales_kalvesh,
  kalvesh_Promotoria_checkListProductos,
  kalvesh_promotoria_agregarProducto,
} from './tables';
import { capacitacionKalvesh } from './training';

/**
 * The arrival photo uses the id `imagenC` too, but is stored in `foto_entrada`; this one goes to
 * `foto_salida` of the same table.
 */
export const terminarPromotoria = close([
  fields(datos_generales_kalvesh, { imagenC: photo('Fotografía de salida:', 'foto_salida') }),
]);
export const yamevoy_kalvesh = exitPage(terminarPromotoria);

/**
 * The save operation and the page share this one signer, so the signature drawn is the one that
 * gets saved.
 */
const signed = signer(datos_generales_kalvesh);
export const guardarCierreEzr = saveSigner(signed, yamevoy_kalvesh);
export const cierreKalvesh = page('Cierre', signed, locates(), button('Guardar cierre', guardarCierreEzr));

const WITHOUT_PRODUCTS =
  'Por favor agregue productos en el módulo correspondiente antes de continuar con este proceso.';
/**
 * Serves both Precios and Inventario, because the answers to the inventory go into the
 * `jsonPrecioList` of these same rows.
 */
const priced = exists(kalvesh_promotoria_agregarProducto);

export const recorrido_kalvesh = page(
  'Promotoría',
  tour({
    img1: section(
      'Datos generales',
      datosGeneralesKalvesh,
      mdiStore,
      // Not every store has a branch.
      every(everyRow(datos_generales_kalvesh, ['cliente']), filled(datos_generales_kalvesh, 'sucursal', 'fecha')),
    ),
    img2: section('Precios', preciosKalvesh, mdiTagMultiple, priced),
    img3: section(
      'Inventario',
      whenComplete([[preciosKalvesh, lacksRows(kalvesh_promotoria_agregarProducto, WITHOUT_PRODUCTS)]], () =>
        go(inventarioKalvesh),
      ),
      mdiClipboardList,
      priced,
    ),
    img4: section('Capacitación', capacitacionKalvesh, mdiSchool, exists(capacitacion_kalvesh)),
    img5: section('Cierre', cierreKalvesh, mdiSignatureFreehand),
  }),
);

/**
 * `tables` and `upload.parameters` are separate lists: a new table whose rows must reach the
 * server has to be entered in both.
 */
export const promotoria: ReportType = {
  type: 'Promotoria',
  title: 'Promotoria',
  list: 'promotoria',
  namedBy: ['cliente', 'sucursal'],
  tables: [
    datos_generales_kalvesh,
    kalvesh_promotoria_agregarProducto,
    kalvesh_Promotoria_checkListProductos,
    capacitacion_kalvesh,
    datos_capacitado_kalvesh,
  ],
  tour: recorrido_kalvesh,
  upload: {
    path: '/ZRT2/app/kalvesh/guardarPromotoria.php',
    parameters: {
      datos_generales: storedRows(datos_generales_kalvesh),
      datos_cedula_general: masterAlone,
      datos_promotoria: storedRows(kalvesh_promotoria_agregarProducto),
      datos_capacitacion: storedRows(capacitacion_kalvesh),
      datos_capacitado: storedRows(datos_capacitado_kalvesh),
    },
  },
};
