/*
 * Declares the table that keeps the customer and the contact met on a visit.
 */
import { integer, key, table, text } from '../../kit/data/table';

export const datos_visita = table('datos_visita', {
  id_dato: key(),
  id_cedula: integer(),
  nombre_cliente: text(),
  nombre_contacto: text(),
  puesto_contacto: text(),
  telefono_contacto: text(),
  correo_contacto: text(),
});
