/*
 * Declares the tables of the washing log, each with its own key and an id_cedula column. The
 * general row and the supplies are written when the report starts; vehicles are added one by one
 * during the visit.
 */
import { integer, key, photo, real, table, text } from '../../kit/data/table';

export const datos_generales_Wrenlo = table('datos_generales_Wrenlo', {
  id_datos: key(),
  id_cedula: integer(),
  foto_entrada: photo(),
  /** The site's key. */
  ubicacion: text(),
  operador: text(),
  hora: text(),
  fecha: text(),
  nombre_sitio: text(),
  supervisor_marvisto: text(),
  no_empleados: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
  tipo_servicio: text(),
});

/** What the vehicles are washed with: how much there was at the start and at the end. */
export const insumos = table('insumos', {
  id_insumo: key(),
  id_cedula: integer(),
  nombre: text(),
  cantidad: real(),
  fin: real(),
  unidad: text(),
  Unidad_fin: text(),
});

/**
 * Holds the vehicle's facts as they were when it was saved, not a reference alone. A vehicle that
 * the list lacks has an empty id_vehiculo and 1 in nuevo.
 */
export const bitacora = table('bitacora', {
  id_bitacora: key(),
  id_cedula: integer(),
  id_vehiculo: text(),
  eco: text(),
  placa: text(),
  tipo_unidad: text(),
  modelo: text(),
  observaciones: text(),
  foto_evidencia: photo(),
  fecha: text(),
  clave_sitio: text(),
  nuevo: integer(),
});

export const material_registrado = table('material_registrado', {
  id_registro: key(),
  id_cedula: integer(),
  shampoo: text(),
  desengrasante: text(),
  abrillantador: text(),
  fecha_registro: text(),
});
