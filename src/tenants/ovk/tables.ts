import * as columns from '../../families/supplies/tables';
import { integer, key, photo, table, text } from '../../kit/data/table';

/** The customer as the arrival knew them; the contact is corrected during the visit. */
const customer = {
  nombre_cliente: text(),
  id_cliente: text(),
  nombre_comercial: text(),
  nombre_contacto: text(),
  telefono: text(),
  correo: text(),
  estatus_cliente: text(),
};

/** The header of a support visit and of a supervision report. */
export const apoyo_quenmors = table('apoyo_quenmors', {
  id_apoyo: key(),
  id_cedula: integer(),
  foto_entrada: photo(),
  ...customer,
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
});

export const fotos_apoyo = table('fotos_apoyo', {
  id_foto_apoyo: key(),
  id_cedula: integer(),
  foto: photo(),
  tipo_apoyo: text(),
  comentario: text(),
  fechaYHora: text(),
});

/** One row for each question of a supervision report that has an answer. */
export const datos_reporte_supervision = table('datos_reporte_supervision', {
  id_dato: key(),
  id_cedula: integer(),
  pregunta: text(),
  respuesta: text(),
  comentario: text(),
  fase: integer(),
  tipo: text(),
  /** The server knows a question by the number of the chosen option on its page. */
  id_check: text(),
});

// A client visit

export const datosOVK = table('datosOVK', {
  id_dato: key(),
  id_cedula: integer(),
  foto_inicio: photo(),
  /** "Llamada" or "Visita". */
  tipo_visita: text(),
  ...customer,
  /** Which of the four audits is made, once it is chosen. */
  tipo_empresa: integer(),
  /** Whether a customer on the telephone has something to say of a section: "Sí" or "No". */
  pregunta_equipo: text(),
  pregunta_imagen: text(),
  pregunta_entrena: text(),
  pregunta_pedido: text(),
  permite_almacen: text(),
  observaciones_generales: text(),
  estado_cuenta: text(),
  persona_cuenta: text(),
  correo_cuenta: text(),
  firma_cliente: photo(),
  foto_salida: photo(),
});

export const equiposOVK = table('equiposOVK', { ...columns.equipment, comoDato: text() });
export const imagenOVK = table('imagenOVK', columns.images);
export const entrenaOVK = table('entrenaOVK', columns.trainings);
export const almacenOVK = table('almacenOVK', columns.warehouse);
export const pedidosOVK = table('pedidosOVK', { ...columns.orders, producto: text() });

/**
 * The visited customer's equipment as the firm's list has it, and what was found at any customer's beside their list: that stays
 * until the server has it. Code 0 is none.
 */
export const equiposCargados = table('equiposCargados', {
  id_equipo: key(),
  id_cliente: text(),
  codigo: text(),
  descripcion: text(),
  /** Whether the server knows it. */
  enviado: integer(),
});

/** The ticket that a visit attends, if any, and whether the worker stood in for a companion. */
export const tickets_emergentes = table('tickets_emergentes', {
  id_emergente: key(),
  id_cedula: integer(),
  id_ticket: text(),
  id_sucursal: text(),
  nombre_sucursal: text(),
  visita_companero: text(),
});

/** The questions of the chosen audit, as they were when it was chosen. */
export const OVK_Respuesta = table('OVK_Respuesta', {
  id_respuesta: key(),
  id_cedula: integer(),
  id_pregunta: integer(),
  pregunta: text(),
  orden: integer(),
  /** 1 yes, 0 no, nothing until it is answered. */
  respuesta: integer(),
  fecha: text(),
  factor: text(),
  recomendacion: text(),
  obligatorio: integer(),
});

export const OVK_Fotos = table('OVK_Fotos', {
  ID_Fotos: key(),
  id_cedula: integer(),
  orden: integer(),
  Foto: photo(),
  FechaHora: text(),
});
