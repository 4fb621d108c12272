import { integer, key, photo, table, text } from '../../kit/data/table';

/** The photos and signatures of the cleaning visits and the supervisors’ reports. What a row shows is told by its two numbers. */
export const Fotos_PELMO = table('Fotos_PELMO', {
  id_fotos: key(),
  id_cedula: integer(),
  titulo: text(),
  foto: photo(),
  fecha: text(),
  recorrido: integer(),
  proceso: integer(),
});
