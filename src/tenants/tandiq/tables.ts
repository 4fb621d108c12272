import { integer, key, photo, table, text } from '../../kit/data/table';

/** The header of every report: what the programme knows of the visit, and how it ended. */
export const reporteFotografico = table('reporteFotografico', {
  id_reporte: key(),
  id_cedula: integer(),
  id_visita: integer(),
  foto_entrada: photo(),
  orden_compra: text(),
  /** The project; the customer's code is in `cliente`. */
  nombre_cliente: text(),
  cliente: text(),
  sitio: text(),
  contratista: text(),
  tipo_proyecto: text(),
  region: text(),
  torre: text(),
  proceso: text(),
  foto_salida: photo(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  id_proyecto: integer(),
});

const taken = { id_evidencia: key(), id_cedula: integer(), coordenadas: text(), foto: photo(), fecha_registro: text() };

export const evidenciaFotografica = table('evidenciaFotografica', {
  ...taken,
  observacion: text(),
  tracking: text(),
  seccion: text(),
  concepto: text(),
});
export const evidencia_fotografica_kalnet = table('evidencia_fotografica_kalnet', {
  ...taken,
  comentario: text(),
  tracking: text(),
});
export const evidencia_fotografica_uvn = table('evidencia_fotografica_uvn', { ...taken, comentario: text() });
