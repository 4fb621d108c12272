import { integer, key, photo, table, text } from '../../kit/table';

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
export const levantamiento_evidencia = table('levantamiento_evidencia', {
  id_levantamiento_foto: key(),
  id_cedula: integer(),
  area: text(),
  foto_plaga: photo(),
  descripcion_plaga: text(),
  observacion: text(),
  fecha_regristro: text(),
});

const arrival = {
  id_cedula: integer(),
  foto_entrada: photo(),
  sucursal: text(),
  direccion: text(),
  persona_recibe: text(),
  documento_ingresar: text(),
};
const phases = {
  descripcion_antes: text(),
  descripcion_durante: text(),
  descripcion_despues: text(),
  foto_quimico: photo(),
  foto_equipo: photo(),
  foto_reporte: photo(),
};
const closing = { recomendaciones: text(), firma_evalua: photo(), fecha_firma: text(), foto_salida: photo() };
const area = {
  id_cedula: integer(),
  /** "antes", "durante" or "despues". */
  fase: text(),
  foto_area: photo(),
  nombre_area: text(),
  fecha_foto: text(),
};

export const fumigacion = table('fumigacion', {
  ...arrival,
  alcance_servicio: text(),
  ...phases,
  producto_utilizado: text(),
  tipo_aplicacion: integer(),
  descripcion_tipo: text(),
  grado_infestacion: integer(),
  descripcion_infestacion: text(),
  /** 1 done, 0 not. */
  mantenimiento: integer(),
  detalle_mantenimiento: text(),
  ...closing,
});
export const fotos_fumigacion = table('fotos_fumigacion', { id_fumigacion_foto: key(), ...area });

export const sanitizacion = table('sanitizacion', {
  ...arrival,
  ...phases,
  /** 1 cleared and clean, 0 not. */
  areas_despejadas: integer(),
  ...closing,
});
export const fotos_sanitizacion = table('fotos_sanitizacion', { id_sanitizacion_foto: key(), ...area });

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
