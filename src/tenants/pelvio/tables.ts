/*
 * Declares the tables that a visit fills; apartado counts groups in one of them and items in
 * another.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

export const datos_generales_pelvio = table('datos_generales_pelvio', {
  id_datos: key(),
  id_cedula: integer(),
  foto_entrada: photo(),
  foto_salida: photo(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  nombre_sitio: text(),
  fecha: text(),
});

/**
 * A comment saved alone leaves foto as an empty string.
 */
export const fotos_pelvio = table('fotos_pelvio', {
  id_foto: key(),
  id_cedula: integer(),
  foto: photo(),
  observaciones: text(),
  /** The group of the checklist. */
  apartado: integer(),
  page: text(),
  fecha_registro: text(),
});

/**
 * value is 1 for "Sí" and 0 for "No"; descripcion then holds "N/A" or the reason.
 */
export const checks_pelvio = table('checks_pelvio', {
  id_pelvio: key(),
  id_cedula: integer(),
  /** The number of the item. */
  apartado: integer(),
  value: integer(),
  /** What the item belongs to. */
  page: text(),
  fecha_registro: text(),
  descripcion: text(),
});
