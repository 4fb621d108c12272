/*
 * Declares the tables of online meetings and their notes, with a narrower second definition of the
 * meetings table. The two definitions share one stored table, so a column renamed in one must be
 * renamed in the other.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

export const datos_ciber_juntas = table('datos_ciber_juntas', {
  id_dato: key(),
  tipo_cedula: text(),
  empresa: text(),
  coordinador_obra: text(),
  nombre_cliente: text(),
  proyecto: text(),
  coordinador: text(),
  direccion: text(),
  participantes: text(),
  fecha_registro: text(),
  id_usuario: integer(),
  geolocalizacion_entrada: text(),
  estado_enviado: integer(),
  fecha_salida: text(),
  geolocalizacion_salida: text(),
});

/** The same meetings without their workers: whoever has the phone sees and sends a colleague's that waits. */
export const everybodys = table('datos_ciber_juntas', {
  id_dato: key(),
  nombre_cliente: text(),
  fecha_registro: text(),
  estado_enviado: integer(),
});

/**
 * `id_junta` holds the `id_dato` of the note's meeting.
 */
export const notas_ciber_juntas = table('notas_ciber_juntas', {
  id_dato: key(),
  id_junta: integer(),
  nota: text(),
  foto: photo(),
  fecha_registro: text(),
});
