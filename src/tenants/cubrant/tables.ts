import { integer, key, photo, table, text } from '../../kit/data/table';

const site = {
  id_cedula: integer(),
  nombre_cliente: text(),
  sucursal: text(),
  razon_social: text(),
  fecha: text(),
};
const signed = {
  foto_entrada: photo(),
  foto_salida: photo(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  direccion: text(),
};
const repair = { tipo_servicio: text(), problematica: text(), observaciones: text() };

export const datos_trampa_cubrant = table('datos_trampa_cubrant', {
  id_trampa: key(),
  ...site,
  /** The stations and where they are: several have commas between them, in the same order. */
  estaciones: text(),
  numero_estaciones: text(),
  capacidad: text(),
  ubicacion: text(),
  observaciones: text(),
  ...signed,
  /** 1 where nobody was there to sign. */
  cliente_cerrado: text(),
});
export const datos_extracciones_cubrant = table('datos_extracciones_cubrant', {
  id_mmto: key(),
  ...site,
  area: text(),
  ...signed,
});
export const datos_mmto_cubrant = table('datos_mmto_cubrant', {
  id_extra: key(),
  ...site,
  equipo: text(),
  ...repair,
  ...signed,
});
export const datos_desasolve_cubrant = table('datos_desasolve_cubrant', {
  id_desasolve: key(),
  titulo_reporte: text(),
  ...site,
  numero_lineas: text(),
  ...repair,
  ...signed,
});

export type Detail =
  | typeof datos_trampa_cubrant
  | typeof datos_extracciones_cubrant
  | typeof datos_mmto_cubrant
  | typeof datos_desasolve_cubrant;

export const evidencias_cubrant = table('evidencias_cubrant', {
  id_evidencia: key(),
  id_cedula: integer(),
  comentario: text(),
  area: text(),
  foto: photo(),
  /** 1 before the service, 2 after it. */
  fase: integer(),
  /** 1 by areas, 2 by comments. */
  recorrido: integer(),
  fecha: text(),
  /** The station's number. */
  page: text(),
});
