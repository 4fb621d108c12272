/*
 * Declares the two tables of a visit: one for the general data, the arrival and departure photos
 * and the signature, the other for the evidence of the tour. Both carry id_cedula, the number of
 * the report that their rows belong to.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

export const datosOstrel = table('datosOstrel', {
  id_datos: key(),
  id_cedula: integer(),
  id_proveedor: text(),
  foto_entrada: photo(),
  proveedor: text(),
  sucursal: text(),
  rfc: text(),
  fecha: text(),
  nombre_cliente: text(),
  foto_salida: photo(),
  foto_llegada: photo(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  fecha_llegada: text(),
});

export const evidenciaOstrel = table('evidenciaOstrel', {
  id_evidencia: key(),
  id_cedula: integer(),
  tema: text(),
  observacion: text(),
  foto: photo(),
  fecha_registro: text(),
});
