import { integer, key, photo, table, text } from '../../kit/data/table';

/** The report of a site and a shift for a day. */
export const datos_generales_pelmo2 = table('datos_generales_pelmo2', {
  id_cedula: integer(),
  foto_inicio: photo(),
  cliente: text(),
  encargado_turno: text(),
  turno: text(),
  firma_cliente: photo(),
});

/** What begins a report on one topic, and how it ended. */
export const datos_maquinaria = table('datos_maquinaria', {
  id_cedula: integer(),
  foto_inicio: photo(),
  id_cliente: text(),
  cliente: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
  encargado_turno: text(),
  turno: text(),
  firma_especialista: photo(),
});

/** A routine as the cleaning programme has it. `checked` is "1" once it is done. */
const routine = {
  id_registro: key(),
  id_cedula: integer(),
  id: text(),
  version: text(),
  id_sitio: text(),
  sitio: text(),
  operador: text(),
  area_general: text(),
  area_especifica: text(),
  activi_especifica: text(),
  zona: text(),
  hora: text(),
  Necesidad_hora: text(),
  frecuencia: text(),
  tecnica_limpieza: text(),
  tipo_limpieza: text(),
  matutino: text(),
  vespertino: text(),
  nocturno: text(),
  lunes: text(),
  martes: text(),
  miercoles: text(),
  jueves: text(),
  viernes: text(),
  sabado: text(),
  domingo: text(),
  checked: text(),
};
/** The routines of the report's day, the earliest first. */
export const diarias = table('programa_limpieza_filtrado_dia_semana', routine);
/** The special routines, each with the one period in which it comes back. */
export const especiales = table('programa_limpieza_otros_filtrado_periodo', {
  ...routine,
  semanal: text(),
  quincenal: text(),
  mensual: text(),
  bimestral: text(),
  trimestral: text(),
  semestral: text(),
  fecha_vencimiento: text(),
});

/** One row for each operator of the day's routines. */
export const cuestionario = table('programa_limpieza_cuestionario_operador', {
  id_dato: key(),
  id_cedula: integer(),
  operador: text(),
  /** "PLANTILLA" for the site's own staff, or "APOYO". */
  tipo_personal: text(),
  /** What was last answered for all of the operator's routines at once. */
  actividades_realizadas: text(),
});
export const ProgramLimpComent = table('ProgramLimpComent', {
  id_cedula: integer(),
  usuario: text(),
  comentgeneral: text(),
});
/** The routines that were ticked off in a report on just the programme, by their number there. */
export const ProgramLimp = table('ProgramLimp', {
  id_cedula: integer(),
  usuario: text(),
  id_limpieza: text(),
  fecha: text(),
  /** 1 done, 0 taken back. */
  status: integer(),
  comentgeneral: text(),
});

/** Which of the site's machines are available, by their number in the list. */
export const checklist = table('checklist', {
  id_checklist: key(),
  id_cedula: integer(),
  nombre_material: text(),
  fecha: text(),
  sitio: text(),
  encargado: text(),
  disponible: integer(),
  comentariocheck: text(),
});
export const tickets = table('tickets', {
  id_tickets: key(),
  id_cedula: integer(),
  foto_ticket: photo(),
  nombre_usuario: text(),
  nombre_maquina: text(),
  no_serie: text(),
  folio: text(),
  comentarios: text(),
  tipo_ticket: text(),
  fecha_registro: text(),
});
export const correcciones = table('correcciones', {
  id_coreccion: key(),
  id_cedula: integer(),
  accion: text(),
  estatus: text(),
  id_ticket: text(),
  fecha: text(),
  folio_mmto: text(),
  nombre_entrega: text(),
  consumibles: text(),
  costo_reparacion: text(),
  recomendaciones: text(),
});
export const consumibles = table('consumibles', {
  id_consumible: key(),
  id_cedula: integer(),
  nombre_maquina: text(),
  modelo_maquina: text(),
  consumible: text(),
});
/** The machines that a site received. */
export const maquinarias = table('maquinarias', {
  id_maquina: key(),
  id_cedula: integer(),
  sitio: text(),
  nombre_recibe: text(),
  nombre_maquina: text(),
  no_serie: text(),
  marca: text(),
  modelo: text(),
  propietario: text(),
  propietario_mmto: text(),
  fecha_maquina: text(),
});

/** Cleaning that was asked for beside the programme. */
export const TicketsLimpieza = table('TicketsLimpieza', {
  id_entrada: key(),
  id_cedula: integer(),
  solicitud: text(),
  observaciones: text(),
  evidencia: photo(),
  fecha_solicitud: text(),
  /** Both are empty until it was attended to. */
  fecha_atencion: text(),
  evidencia_desp: photo(),
});

export const solicitud_material = table('solicitud_material', {
  id_solicitud: key(),
  id_cedula: integer(),
  codigo_material: text(),
  nombre_material: text(),
  unidad: text(),
  cantidad_existencia: integer(),
  cantidad_solicitada: integer(),
  precio_unitario: text(),
  fecha_solicita: text(),
  quiem_solicita: text(),
});

/** What a site has, asks for and receives, in a report on just that. */
export const listado_material = table('listado_material', {
  id_entrada: key(),
  id_cedula: integer(),
  nombre_material: text(),
  codigo_material: text(),
  fecha_alta: text(),
  sitio: text(),
  inventario_sitio: text(),
  supervisor_alta: text(),
  precio: text(),
});
export const solicitud_materiales = table('solicitud_materiales', {
  id_solicitud: key(),
  id_cedula: integer(),
  sitio: text(),
  quiem_solicita: text(),
  codigo_material: text(),
  cantidad_solicitada: text(),
});
export const entrada_material = table('entrada_material', {
  id_entrada: key(),
  id_cedula: integer(),
  nom_material: text(),
  fecha_recepcion: text(),
  quien_recibe: text(),
  cant_recibe: text(),
});

export const entrega_turno = table('entrega_turno', {
  id_entrega: key(),
  id_cedula: integer(),
  nombre_entrega: text(),
  cleaning_asign: text(),
  cleaning_dejan: text(),
  t_rutinas: text(),
  no_tarjetas_acces_dejan: text(),
  radios_asign: text(),
  radios_dejan: text(),
  cel_cargador: text(),
  c_tablet: text(),
  herraminetas_asign: text(),
  herramientas_dejan: text(),
  activi_pendi: text(),
  obser_gene: text(),
  foto_evi: photo(),
});

export const encuesta_pelmo2 = table('encuesta_pelmo2', {
  id_cedula: integer(),
  nombre_clie: text(),
  puesto: text(),
  recomienda_QL: text(),
  uniforme_completo: text(),
  tiempo_forma: text(),
  seguimiento_sp: text(),
  comentarios: text(),
});

/** What arrived of a material: of an order in a report of its own, or without one during the day. */
export const entrada_materiales = table('entrada_materiales', {
  id_entrada: key(),
  id_cedula: integer(),
  id_pedido: text(),
  sitio: text(),
  codigo_material: text(),
  cantidad_entrada: integer(),
  fecha_recibe: text(),
});
export const datos_entrada_materiales = table('datos_entrada_materiales', {
  id_cedula: integer(),
  id_pedidoDetalle: text(),
  id_pedido: text(),
  id_sitio: text(),
  nombre_sitio: text(),
  /** 2 when the order arrived complete, 1 when something is missing. */
  estado_completo: integer(),
  nombre_recibe: text(),
  fecha_pedido: text(),
  comentario_general: text(),
  foto_entrada_material: photo(),
  fecha_entrada: text(),
});

/** What was agreed with a site. It stays on the phone, beside the reports, until it is done. */
export const minuta_PELMO = table('minuta_PELMO', {
  id_minuta: key(),
  report: integer('id_cedula'),
  id_user: integer(),
  /** The site's name. */
  id_cliente: text(),
  acuerdo: text(),
  urgencia: text(),
  fecha: text(),
  fecha_compromiso: text(),
  /** 1 open, 2 done. */
  status: integer(),
  fecha_entrega: text(),
  foto: photo(),
});

/** What customers asked for while there was no network: whichever shift has the phone hands it over. */
export const tickets_limpieza_cliente = table('tickets_limpieza_cliente', {
  id_dato: key(),
  solicitud: text(),
  observaciones: text(),
  fotografia_antes: photo(),
  fecha_levanta: text(),
  id_sitio: text(),
  /** 1 waiting, 2 sent. */
  estado: integer(),
});
