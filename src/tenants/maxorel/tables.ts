import { integer, key, photo, table, text } from '../../kit/data/table';

/*
 * A visit repairs or maintains a customer's kitchen machines: one, or several with a row each in `datos_eq`. Answers, photos
 * and lines belong to the machine whose key is in `id_equipo`, or with 0 to the visit as a whole.
 */

/** Travel, waiting, work and all together, as "hh:mm". */
const hours = { H_viaje: text(), H_espera: text(), H_trabajo: text(), H_totales: text() };

const site = {
  cliente: text(),
  sucursal_cliente: text(),
  id_cliente: text(),
  direccion: text(),
  ciudad: text(),
  telefono: text(),
  correo: text(),
};
const machine = { equipo: text(), marca: text(), modelo: text(), serie: text(), ml: text() };

/** What is known of a visit on arrival. */
export const arrival = {
  no_orden: text(),
  fecha: text(),
  foto_llegada: photo(),
  tipo_servicio: text(),
  ...site,
  ...machine,
  orden_prospecto: text(),
  id_visita_calendario: text(),
  id_sucursal_si: text(),
  id_equipo: text(),
  equipo_asignado: text(),
  /** "Frio", "Caliente" or "Rational"; the service type where a visit is to several machines. */
  type_equipo: text(),
  falla_reportada: text(),
};

export const visita_maxorel = table('visita_maxorel', {
  id_cedula: integer(),
  ...arrival,
  /** 3 in other conditions, which `otras_condiciones` describes. */
  como_encontro: integer(),
  otras_condiciones: text(),
  voltaje: text(),
  amp: text(),
  wc: text(),
  tierra_fisica: text(),
  /** "Sí" or "No". */
  diagnotico_corecto: text(),
  /** Whether the first visit solved it: 1 yes, 0 no. */
  nombre_comercial: integer(),
  comentarios_entrega: text(),
  trabajo_realizado: text(),
  /** 3 in other conditions, which `otras_condiciones2` describes. */
  como_entrego: integer(),
  otras_condiciones2: text(),
  /** "Sí", "No" or "Pendiente". */
  papeleta: text(),
  refacciones: text(),
  viaticos: text(),
  ...hours,
  observaciones_papeleta: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_sello: photo(),
  puesto: text(),
  numero_socio: text(),
  firma_tecnico: photo(),
  foto_salida: photo(),
  /** How the work slip stands: 1 needed, 2 not, 3 pending, 5 sent, 6 dropped; with 4 the visit is reprogrammed. */
  estatus_ced: integer(),
  fecha_papeleta: text(),
  /** The report's number on the server. */
  id_servidor: text(),
  filtro: integer(),
  extracion: integer(),
  transformadores_rational: integer(),
  fusibles_rational: integer(),
  gas_30: integer(),
  gas_20: integer(),
  observacion_rational: text(),
});

export const datos_eq = table('datos_eq', {
  id_datos: key(),
  id_cedula: integer(),
  /** The kind of machine. */
  fase: integer(),
  nombre: text(),
  marca: text(),
  modelo: text(),
  serie: text(),
  numero_id: text(),
  volts: text(),
  amp: text(),
  tierra: text(),
  breaker: text(),
  ml: text(),
  wc: text(),
  estatus: integer(),
  observaciones: text(),
  otras_condiciones: text(),
  comentarios_entrega: text(),
  trabajo_realizado: text(),
  diagnotico_corecto: text(),
  como_entrego: integer(),
  solucion_visita: text(),
  papeleta: text(),
  observaciones_papeleta: text(),
  viaticos: text(),
  refacciones: text(),
  horas_viaje: text(),
  horas_espera: text(),
  horas_trabajo: text(),
  horas_totales: text(),
  transformadores_rational: integer(),
  fusibles_rational: integer(),
  gas_20: integer(),
  gas_30: integer(),
  observacion_rational: text(),
  filtro: integer(),
  extraccion: integer(),
  /** The report's number on the server, and the machine's own. */
  id_servidor: text(),
  id_servidor2: text(),
});

export const checklist_maxorel = table('checklist_maxorel', {
  id_cedula: integer(),
  fase: text(),
  pregunta: text(),
  valor: text(),
  /** "select", "input" or "check". */
  tipo: text(),
  no_pregunta: text(),
  id_equipo: integer(),
});

export const fotos_check = table('fotos_check', {
  id_foto: key(),
  id_cedula: integer(),
  foto: photo(),
  pregunta: text(),
  fase: text(),
  observaciones: text(),
  fecha_foto: text(),
  no_pregunta: text(),
  id_equipo: integer(),
});

export const fotos_diagnostico = table('fotos_diagnostico', {
  id_foto: key(),
  id_cedula: integer(),
  foto: photo(),
  fecha: text(),
  /** The kind of visit, or whether it was taken before or after the maintenance. */
  tipo: text(),
});

export const fotos_posteriores = table('fotos_posteriores', {
  id_evidencia: key(),
  id_cedula: integer(),
  foto: photo(),
  fecha_registro: text(),
});

export const papeleta = table('papeleta', {
  id_papeleta: key(),
  id_cedula: integer(),
  foto_papeleta: photo(),
  numero_parte: text(),
  descripcion: text(),
  prioridad: integer(),
  cantidad: text(),
  fecha_registro: text(),
  id_equipo: integer(),
  motivo_pr: text(),
});

export const refacciones = table('refacciones', {
  id_refaccion: key(),
  id_cedula: integer(),
  foto_refa: photo(),
  numero_parte: text(),
  descripcion: text(),
  /** How many. */
  parte: text(),
  fecha_registro: text(),
  id_equipo: integer(),
});

/** Five marks from 1 to 10. */
export const encuesta_serv = table('encuesta_serv', {
  id_cedula: integer(),
  recomienda: integer(),
  rapidez: integer(),
  capacidad: integer(),
  atencion: integer(),
  satisfaccion: integer(),
  fecha_encuesta: text(),
});

/** How a combi oven was found. */
export const diagnostico_maxorel = table('diagnostico_maxorel', {
  id_cedula: integer(),
  foto_diagnostico: photo(),
  falla_en: text(),
  diagnostico: integer(),
  sw: text(),
  usbInfo: integer(),
  usbHa: integer(),
});

export const diagnostico_maxorelQVX = table('diagnostico_maxorelQVX', {
  id_cedula: integer(),
  comentario: text(),
  pregunta: integer(),
});

// Audits

/** The marks of an audit, by the numbers of its sections. */
export const Aud_Tec = table('Aud_Tec', {
  id_cedula: integer('AT_ID_cedula'),
  P8: integer('AT_P8'),
  P9: integer('AT_P9'),
  P10: integer('AT_P10'),
  P11: integer('AT_P11'),
  P12: integer('AT_P12'),
  P13: integer('AT_P13'),
  P14: integer('AT_P14'),
  P15: integer('AT_P15'),
  P17: integer('AT_P17'),
  P18: integer('AT_P18'),
});

/** A photo of an audit's section; 100, 200 and 300 are its signatures. */
export const SV_Fotos = table('SV_Fotos', {
  SV_ID_Fotos: key(),
  id_cedula: integer('SV_ID_Cedula'),
  SV_Recorrido: integer(),
  SV_Proceso: integer(),
  SV_titulo: text(),
  SV_FechaHora: text(),
  SV_Foto: photo(),
});

/** How an audit's round was graded. */
export const Aud_General = table('Aud_General', {
  id_cedula: integer('AG_ID_cedula'),
  AG_Auditoria: integer(),
  AG_CaliGen: text(),
  AG_Cali: text(),
  AG_Obse: text(),
  AG_correo: text(),
  AG_Puesto: text(),
  AG_ID_Tecnico: text(),
  AG_Tecnico: text(),
});
