/*
 * Declares the tables in which this tenant keeps its reports and visit notes. Those of the survey
 * are spelled out here, while the treatments get theirs from the shared family. Rows of one visit
 * are tied together by id_cedula.
 */
import { fumigationTables, sanitationTables } from '../../families/treatments/tables';
import { integer, key, photo, table, text } from '../../kit/data/table';

export const levantamiento_servicio = table('levantamiento_servicio', {
  id_cedula: integer(),
  foto_entrada: photo(),
  nombre_cliente: text(),
  direccion: text(),
  colonia: text(),
  revision: text(),
  grado_infeccion: integer(),
  descripcion: text(),
  comentarios_tecnico: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
});
/**
 * Has a key of its own beside id_cedula, because one survey can hold many pests.
 */
export const levantamiento_evidencia = table('levantamiento_evidencia', {
  id_levantamiento_foto: key(),
  id_cedula: integer(),
  area: text(),
  foto_plaga: photo(),
  descripcion_plaga: text(),
  observacion: text(),
  fecha_regristro: text(),
});

/**
 * Each call gives a detail table and one for the areas; they are renamed here because both
 * treatments use the same two property names.
 */
export const { detail: fumigacion, areas: fotos_fumigacion } = fumigationTables();
export const { detail: sanitizacion, areas: fotos_sanitizacion } = sanitationTables();

/*
 * The equipment installed at the customer's site and what was ordered for it, for the worker alone: neither is sent, nor
 * deleted with the report.
 */
export const ced_equipos = table('ced_equipos', {
  IdCedproductos: key(),
  id_cedula: integer('IdCedula'),
  IdPrd: text(),
  Descripcion: text(),
  Cantidad: text(),
  Ubicacion: text(),
  checkBox: text(),
  Comentario: text(),
  Tickets: integer(),
  ImgPrd: photo(),
});

/** The trainings given during a visit. */
export const entrenamientos = table('entrenamiento', {
  IdEntrenamiento: key(),
  id_cedula: integer('IdCedula'),
  PersonaCapacitada: text(),
  Puesto: text(),
  TemaCapacitacion: text(),
  Comentario: text(),
  ImagenFirma: photo(),
  Tipo: integer(),
});

/**
 * Without a key of its own, unlike equipment and trainings, which gather several rows in a visit.
 */
export const ObservacionesPedido = table('ObservacionesPedido', {
  id_cedula: integer('IdCedula'),
  Observaciones: text(),
});
