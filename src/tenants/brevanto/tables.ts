/*
 * Declares the tables that a visit fills: general data, exit, four kinds of photo evidence and the
 * survey. They are tied to a report by `id_cedula`.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

export const datos_gene_brevanto = table('datos_gene_brevanto', {
  id_cedula: integer(),
  foto_inicio: photo(),
  id_cliente: text(),
  id_visita: integer(),
  /** Who received the service. */
  cliente: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
});

/** What the worker leaves at the door. */
export const visita_Brevanto = table('visita_Brevanto', {
  id_cedula: integer(),
  firma_tecnico: photo(),
  foto_salida: photo(),
});

/**
 * Spread into four tables, which thus share these very column objects. A column added here appears
 * in each of them.
 */
const evidence = { id_evidencia: key(), id_cedula: integer(), observaciones: text(), foto: photo(), fecha: text() };

export const validaAntesServ = table('validaAntesServ', {
  ...evidence,
  tipo_tarima: text(),
  no_tarimas: text(),
  page: integer(),
});
export const checkPointPacas = table('checkPointPacas', { ...evidence, No_pacas: text() });
export const checkoutPacas = table('checkoutPacas', {
  ...evidence,
  nombre_operador: text(),
  hora_salida: text(),
  tipo_tarima: text(),
  no_pacasrealizadas: text(),
});
export const incidenciasPacas = table('incidenciasPacas', { ...evidence, tipo_incidencia: text() });

/**
 * The upload takes `id_cedula` and the two dates out by name and sends whatever remains as marks,
 * so a new column here is sent too.
 */
export const encuesta_Brevanto = table('encuesta_Brevanto', {
  id_cedula: integer(),
  recomienda: integer(),
  rapidez: integer(),
  capacidad: integer(),
  atencion: integer(),
  satisfaccion: integer(),
  fecha_encuesta: text(),
  fecha_visita: text(),
});
