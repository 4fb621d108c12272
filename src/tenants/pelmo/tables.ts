/*
 * Declares the tables that hold the answers, photos and groups of these reports. Every row carries
 * id_cedula, the report it belongs to. The forms bind their inputs to these columns by name, so a
 * renamed column must be followed in the fields, the first rows and the uploads that use it.
 * Groups and evidence have keys of their own, as one report can hold many of them.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

export const Recorrido_PELMO = table('Recorrido_PELMO', {
  id_cedula: integer(),
  Nombre_remitente: text(),
  fecha_envio: text(),
  ubicacion: text(),
  /** The worker's role; `puesto` is the customer's position. */
  puesto_re: text(),
  Nombre_sitio: text(),
  Pregunta_bodega: text(),
  Comentarios_bodega: text(),
  Pregunta_maq1: text(),
  Pregunta_maq2: text(),
  Comentarios_maq: text(),
  puesto: text(),
  nombre_cliente: text(),
});

/**
 * The three ratings are kept as text, from '10' down to '1', so comparing them as strings would
 * put '10' before '2'. The spelling motivo_vista is used by the form and turned into motivo_visita
 * only on upload.
 */
export const Visita_PELMO = table('Visita_PELMO', {
  id_cedula: integer(),
  Nombre_remitente: text(),
  fecha_envio: text(),
  ubicacion: text(),
  Nombre_sitio: text(),
  motivo_vista: text(),
  cali_limpieza: text(),
  cali_ejecutivo: text(),
  cali_gerente: text(),
  Comentarios: text(),
  compromiso: text(),
  nombre_cliente: text(),
});

/** A question that does not apply has "N/A" as its answer and comment. The survey has five; the general comment is the seventh. */
export const Encuesta_PELMO = table('Encuesta_PELMO', {
  id_cedula: integer(),
  Nombre_remitente: text(),
  fecha_envio: text(),
  ubicacion: text(),
  nombre_sitio: text(),
  pregunta1: text(),
  pregunta2: text(),
  pregunta3: text(),
  pregunta4: text(),
  pregunta5: text(),
  pregunta6: text(),
  pregunta7: text(),
  comentarios1: text(),
  comentarios2: text(),
  comentarios3: text(),
  comentarios4: text(),
  comentarios5: text(),
  comentarios6: text(),
  comentarios7: text(),
  nombre_cliente: text(),
});

/**
 * gestion1 to gestion8 hold the number of the chosen option as text, '1' for Bien to '3' for Mal,
 * while gestion9 is free text. recorrido1 to recorrido3 are answers too, unrelated to the number
 * recorrido under which photos are filed.
 */
export const VisitaB_PELMO = table('VisitaB_PELMO', {
  id_cedula: integer(),
  responsable: text(),
  fecha: text(),
  sitio: text(),
  pendientes: text(),
  numero_ti: text(),
  gestion1: text(),
  gestion2: text(),
  gestion3: text(),
  gestion4: text(),
  gestion5: text(),
  gestion6: text(),
  gestion7: text(),
  gestion8: text(),
  gestion9: text(),
  almacen1: text(),
  almacen2: text(),
  almacen3: text(),
  almacen4: text(),
  recorrido1: text(),
  recorrido2: text(),
  recorrido3: text(),
  frecuencia1: text(),
  frecuencia2: text(),
  frecuencia3: text(),
  frecuencia4: text(),
  nombre_cliente: text(),
});

/**
 * observacion holds the comments or commitments with the customer; the remarks of whoever receives
 * the service are in comentarios.
 */
export const Seguimiento = table('Seguimiento', {
  id_cedula: integer(),
  fecha: text(),
  sitio: text(),
  motivo: text(),
  comentarios: text(),
  observacion: text(),
  nombre_cliente: text(),
});

/**
 * Filled in stages: foto_entrada and the customer when the report begins, the six photos from
 * foto_epp to foto_delimita_area before the work, signature, date and position at the closing. The
 * customer's rating has no column here, as it is saved in cedulas_general.
 */
export const sanitizacion_Pelmo = table('sanitizacion_Pelmo', {
  id_cedula: integer(),
  foto_entrada: photo(),
  nombre_cliente: text(),
  nombre_usuario: text(),
  sucursal: text(),
  direccion: text(),
  correo: text(),
  foto_epp: photo(),
  foto_maquina: photo(),
  foto_aspersor: photo(),
  foto_quimico: photo(),
  foto_accesos: photo(),
  foto_delimita_area: photo(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  puesto: text(),
  foto_salida: photo(),
});

/** The areas under which the photos of a phase are filed. */
export const grupos = table('grupos', {
  id_grupo: key(),
  id_cedula: integer(),
  nombre_grupo: text(),
  fases: text(),
  indice: integer(),
});

/** A photo belongs to the group of its phase that has its `nombre_grupo`. */
export const evidencia = table('evidencia', {
  id_evidencia: key(),
  id_cedula: integer(),
  nombre_grupo: text(),
  foto_evidencia: photo(),
  fases: text(),
  fecha_foto: text(),
});
