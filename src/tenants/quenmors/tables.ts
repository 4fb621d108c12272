/*
 * Declares four tables, each with a key of its own and an id_cedula column.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

export const datos_productos = table('datos_productos', {
  id_producto: key(),
  id_cedula: integer(),
  puesto: text(),
  firma_cliente: photo(),
  correo: text(),
});

export const productos = table('productos', {
  id_producto: key(),
  id_cedula: integer(),
  codigo_producto: text(),
  descripcion_producto: text(),
  cantidad_producto: integer(),
  aplica: text(),
  motivo: text(),
  evidencia_foto_antes: photo(),
  evidencia_foto_despues: photo(),
  fecha: text(),
  /** When the photo after was taken, which may come later; the phone alone needs to know. */
  fecha_foto_despues: text(),
});

/**
 * The pair empresa and almacen picks the product list in productsOf: 1 and 2 give the entry '1-2'.
 */
export const inventario = table('inventario', {
  id_inventario: key(),
  id_cedula: integer(),
  id_conteo_general: integer(),
  numero_conteo: integer(),
  empresa: text(),
  pareja_almacen: text(),
  almacen: text(),
});

/**
 * marksOf names a product by codigo_sap, codigo_proveedor or descripcion, so renaming one of these
 * columns must reach it too. A product whose codes are both 0 goes by descripcion.
 */
export const conteo = table('conteo', {
  id_conteo: key(),
  id_cedula: integer(),
  id_conteo_general: integer(),
  numero_conteo: integer(),
  codigo_proveedor: text(),
  codigo_sap: text(),
  ubicacion: text(),
  descripcion: text(),
  inventario: text(),
  familia: text(),
  costo_unitario: text(),
  usuario: text(),
  estatus_diferencia: text(),
  fisico: text(),
  enviado: text(),
  fecha_registro: text(),
});
