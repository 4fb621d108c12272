import { integer, key, photo, table, text } from '../../kit/data/table';

export const velcaroMx_cambaceo_datos_generales = table('velcaroMx_cambaceo_datos_generales', {
  id_dato: key(),
  id_cedula: integer(),
  nombre_evalua: text(),
  foto_entrada: photo(),
  foto_salida: photo(),
  firma_cliente: photo(),
});

/** Where the seller was during a round, about once a minute. */
export const velcaroMx_cambaceo_datos_geolocalizacion = table('velcaroMx_cambaceo_datos_geolocalizacion', {
  id_dato: key(),
  id_cedula: integer(),
  /** "ubicación" and a number; the arrival's is 1. */
  ubicacion: text(),
  fecha_captura: text(),
  geolocalizacion: text(),
});
