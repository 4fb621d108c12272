import { integer, key, photo, table, text } from '../../kit/data/table';

/*
 * What these reports ask of their own. Their signature, their exit and their photos stand in the tables of a TXN service.
 */

const detail = { id_dato: key(), id_cedula: integer() };

export const visitaJebra = table('visitaJebra', {
  ...detail,
  orden_servicio: text(),
  numero_reporte: text(),
  estatus_reporte: text(),
  servicio_a: text(),
  direccion: text(),
  ciudad: text(),
  estado: text(),
  clave_tienda: text(),
  contacto: text(),
  reporta: text(),
  prioridad: text(),
  /** How the customer rates the technician, the work and the time that it took, beside the whole. */
  atencion: integer(),
  calidad: integer(),
  tiempo: integer(),
});

export const checklistJebra = table('checklistJebra', {
  ...detail,
  tienda: text(),
  numero_tienda: text(),
  numero_reporte: text(),
  marca: text(),
  modelo: text(),
  numero_serie: text(),
  orden_servicio: text(),
  equipo: text(),
  falla_reportada: text(),
  proveedor: text(),
  tipo_servicio: text(),
  refaccion_usada: text(),
  area_limpia: text(),
  equipo_funciona: text(),
  conexiones_seguras: text(),
  sin_fugas: text(),
  refaccion_entregada: text(),
  nombre_gerente: text(),
  firma_gerente: photo(),
  foto_sello: photo(),
});
