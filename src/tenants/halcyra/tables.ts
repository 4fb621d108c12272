import { integer, key, photo, table, text } from '../../kit/data/table';

/** The service order of a report, and how it was closed. */
export const datos_generales_halcyra = table('datos_generales_halcyra', {
  id_cedula: integer(),
  orden_servicio: text(),
  foto_entrada: photo(),
  razon_social: text(),
  ruc: text(),
  local: text(),
  direccion: text(),
  nombre_contacto: text(),
  telefono1: text(),
  telefono2: text(),
  email: text(),
  tipo_servicio: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  cargo: text(),
  dni: text(),
  foto_salida: photo(),
});

/** The units of the service order. */
export const datos_equipos_halcyra = table('datos_equipos_halcyra', {
  id_cedula: integer(),
  id_cliente: text(),
  modelo: text(),
  /** The unit's container. */
  marca: text(),
  ubicacion: text(),
  id_equipo: key(),
});

/** The reports that began before the list of units was on the phone. */
export const equipos_por_llegar = table('equipos_por_llegar', { id_cedula: key() });

/** What a unit is to be refilled with: one of the three quantities, by its model. */
export const reposicion_halcyra = table('reposicion_halcyra', {
  id_cedula: integer(),
  nivelador: text(),
  kit_micro: text(),
  micro_activados: text(),
  observaciones: text(),
  id_reposicion: key(),
});

export const evidencias_halcyra = table('evidencias_halcyra', {
  id_cedula: integer(),
  comentario: text(),
  foto: photo(),
  fecha: text(),
  /** The section to which the photo belongs; each type of report counts its own. */
  page: integer(),
  id_evidencia: key(),
});

export const fotos_halcyra = table('fotos_halcyra', {
  id_cedula: integer(),
  fase: integer(),
  apartado: integer(),
  foto: photo(),
  fecha: text(),
  id_foto: key(),
});

/** One row for each answered question. */
export const checklist_halcyra = table('checklist_halcyra', {
  id_cedula: integer(),
  pregunta: text(),
  valor: text(),
  fase: integer(),
  tipo: text(),
  /** The element that holds the answer: of a question with options, the chosen one. */
  id: text(),
});

export const check_limpieza = table('check_limpieza', {
  id_cedula: integer(),
  fallos: text(),
  componente: text(),
  comentarios: text(),
  piezas: text(),
});

export const check_revision = table('check_revision', {
  id_cedula: integer(),
  fallos: text(),
  componente: text(),
  comentarios: text(),
  piezas: text(),
  observaciones: text(),
  fuente: text(),
});

export const mmto_correctivo = table('mmto_correctivo', {
  id_cedula: integer(),
  reparacion: text(),
  funcionamiento: text(),
});

export const fotografias_reposicion_revision = table('fotografias_reposicion_revision', {
  id_cedula: integer(),
  tipo_fotografia: text(),
  comentario_fotografia: text(),
  fotografia: photo(),
  fecha_fotografia: text(),
  id_evidencia: key(),
});

/** The tickets of a visit. */
export const tickets_halcyra = table('tickets_halcyra', {
  id_cedula: integer(),
  id_ticket: text(),
  descripcion_ticket: text(),
  criticidad: text(),
  /** 1 once it was attended. */
  estado: integer(),
  codigo_equipo: text(),
  /** 1 for the ticket that the visit is to attend, 2 for one that was raised during the visit. */
  seccion: integer(),
  /** Its place in the queue, where it was raised without a network. Only the phone needs it. */
  id_dato: integer(),
});

export const fotografias_tickets_halcyra = table('fotografias_tickets_halcyra', {
  id_cedula: integer(),
  comentario: text(),
  fotografia: photo(),
  fecha_fotografia: text(),
  id_ticket: text(),
  id_evidencia: key(),
});

/** Tickets that were raised without a network. */
export const levantar_tickets_halcyra = table('levantar_tickets_halcyra', {
  id_dato: key(),
  id_cliente: text(),
  nombre_local: text(),
  id_equipo: text(),
  modelo_equipo: text(),
  codigo_equipo: text(),
  criticidad: text(),
  descripcion: text(),
  fotografia_evidencia: photo(),
  fecha_levanta: text(),
  /** Whoever has the phone can send them. */
  usuario: text('id_usuario'),
  estado: integer(),
});
