/*
 * Declares the local tables of these reports. Two builders, `general` and `stamps`, give the same
 * columns to several tables, and the questionnaires, the store check and the inventory have their
 * own. Rows carry `id_cedula`, which ties them to their report, beside a key of their own. Other
 * modules take their column names and types from here, so renaming a column also changes what they
 * read, store and upload.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

/** The general data of every report; a server gets the columns in this order. */
const general = (name: string) =>
  table(name, {
    id_dato: key(),
    id_cedula: integer(),
    id_cliente: text(),
    nombre_comercial: text(),
    comentario: text(),
    marca: text(),
    sucursal: text(),
    estado: text(),
    nombre_evalua: text(),
    puesto: text(),
    foto_entrada: photo(),
    foto_salida: photo(),
    firma_cliente: photo(),
  });
/**
 * The builder takes any string as the name, so its tables share one type and `visit` can accept
 * whichever it is given.
 */
export type General = ReturnType<typeof general>;

export const gondal_datos_generales_supervisor = general('gondal_datos_generales_supervisor');
export const gondal_datos_generales_promotor = general('gondal_datos_generales_promotor');
export const gondal_datos_generales_store_check = general('gondal_datos_generales_store_check');
export const gondal_datos_generales_inventario = general('gondal_datos_generales_inventario');

/** An answer and a photo of each item; `actividad` is the special activity, where the visit is for one. */
export const gondal_cuestionario_supervisor = table('gondal_cuestionario_supervisor', {
  id_reporte: key(),
  id_cedula: integer(),
  fecha: text(),
  bodega: text(),
  foto_bodega: photo(),
  productoExhibido: text(),
  foto_productoExhibido: photo(),
  exhibicionAdicional: text(),
  foto_exhibicionAdicional: photo(),
  mercancia: text(),
  foto_mercancia: photo(),
  POP: text(),
  foto_POP: photo(),
  actividadesCompetencia: text(),
  foto_actividadesCompetencia: photo(),
  descuento: text(),
  foto_descuento: photo(),
  actividad: text(),
});
/**
 * A photo column cannot be derived from its answer column: `despues_perimetral` goes with
 * `foto_desPerimetral`. That is why the questionnaire's items name both.
 */
export const gondal_cuestionario_promotor = table('gondal_cuestionario_promotor', {
  id_reporte: key(),
  id_cedula: integer(),
  fecha: text(),
  perimetral: text(),
  foto_perimetral: photo(),
  despues_perimetral: text(),
  foto_desPerimetral: photo(),
  exhibicionAdicional: text(),
  foto_exhibicionAdicional: photo(),
  productoDescuento: text(),
  foto_productoDescuento: photo(),
  ActCompetencia: text(),
  foto_ActCompetencia: photo(),
  actividad: text(),
});

/** When and where a questionnaire's photos were taken: a row for each, in the items' order. */
const stamps = (name: string) =>
  table(name, { id_foto: key(), id_cedula: integer(), fecha_captura: text(), geolocation_foto: text() });
/**
 * Lets one set of functions save, load and upload the stamps of either role.
 */
export type Stamps = ReturnType<typeof stamps>;

/**
 * There is no column for the photo's number, so a row's place among those of its `id_cedula` is
 * what links it to an item.
 */
export const gondal_cuestionario_supervisor_photo_geolocation = stamps(
  'gondal_cuestionario_supervisor_photo_geolocation',
);
export const gondal_cuestionario_promotor_photo_geolocation = stamps('gondal_cuestionario_promotor_photo_geolocation');

/**
 * Date and place of capture sit beside the photo, so a row is complete in itself and needs no
 * order.
 */
export const gondal_reporte_store_check = table('gondal_reporte_store_check', {
  id_reporte: key(),
  id_cedula: integer(),
  fecha: text(),
  comentario: text(),
  foto_evidencia: photo(),
  fecha_captura: text(),
  geolocation_foto: text(),
});

/**
 * The store is named in `tienda` because the report itself is started with client "0". The amounts
 * `inventario` and `inventario_fisico` are text: convert them before comparing, since "10" sorts
 * before "9".
 */
export const gondal_inventario = table('gondal_inventario', {
  id_reporte: key(),
  id_cedula: integer(),
  fecha: text(),
  tienda: text(),
  supervisor: text(),
  promotor: text(),
  sku: text(),
  nombre: text(),
  inventario: text(),
  inventario_fisico: text(),
  accion: text(),
  motivo: text(),
  fecha_inventario: text(),
  gerente: text(),
  foto_testigo: photo(),
  comentario: text(),
  fecha_captura: text(),
  geolocation_foto: text(),
});
