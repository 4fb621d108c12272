/*
 * Declares the tenant's tables: the fumigation pair from the shared family, the store and zone of
 * a visit, a header for each monitoring report, and the readings noted under them. Common columns
 * are kept in small objects and spread into each table, so the place of a spread fixes the place
 * of its columns. Rows belong to their report through id_cedula. The entries and uploads elsewhere
 * name these columns, so a rename has to be followed there.
 */
import { fumigationTables } from '../../families/treatments/tables';
import { integer, key, photo, table, text } from '../../kit/data/table';

export const { detail: fumigacion_hostaro, areas: fotos_fumigacion_hostaro } = fumigationTables('_hostaro');

/** The store and the zone of a visit: every report has its row, which nothing fills or reads so far. It outlives the report. */
export const datos_tienda_zona = table('datos_tienda_zona', { id_cedula: integer(), zona: text(), tienda: text() });

/*
 * The headers of the monitoring reports. Their columns, and those of the readings below, stand in the servers' order.
 */

const header = {
  id_cedula: integer(),
  nombre_cliente: text(),
  no_tienda: text(),
  no_cliente: text(),
  ruta: text(),
  fecha_servicio: text(),
  foto_entrada: photo(),
  foto_salida: photo(),
  firma_cliente: photo(),
  firma_especialista: photo(),
  observaciones: text(),
  nombre_especialista: text(),
};
/**
 * Kept apart from site because the headers do not agree on which of the two comes first; one
 * common object could not give both orders.
 */
const event = { tipo_evento: text(), foto_extra: photo() };
const site = { zona: text(), tienda: text() };

export const datos_gral_monroedor = table('datos_gral_monroedor', { ...header, ...event, ...site });
/**
 * The one header with the site before the event: it ends in zona, tienda, tipo_evento, foto_extra,
 * where datos_gral_monroedor ends in tipo_evento, foto_extra, zona, tienda. Making them alike
 * would change the column order.
 */
export const datos_gral_uv = table('datos_gral_uv', { ...header, ...site, ...event });
/**
 * Here comentarios stands between event and site, so the site cannot be moved into the common
 * part. The establishment is a column of this header alone and is asked through the report's
 * additional general input.
 */
export const datos_gral_serviplag = table('datos_gral_serviplag', {
  ...header,
  ...event,
  /** Empty so far: nothing asks for it. */
  comentarios: text(),
  ...site,
  establecimiento: text(),
});
export const datos_gral_mant_maquinaria = table('datos_gral_mant_maquinaria', { ...header, ...event, ...site });
export const datos_gral_trat_transportes = table('datos_gral_trat_transportes', { ...header, ...event, ...site });

/**
 * What a monitoring report may use as its header. The shared pages name columns such as tienda,
 * firma_cliente and foto_extra without knowing the report, so each member must have them.
 */
export type Header =
  | typeof datos_gral_monroedor
  | typeof datos_gral_uv
  | typeof datos_gral_serviplag
  | typeof datos_gral_mant_maquinaria
  | typeof datos_gral_trat_transportes;

/**
 * A report has many rows in these tables: id_cedula ties them to it and id_dato tells them apart.
 * The uploads that use sent leave both out.
 */
const reading = { id_dato: key(), id_cedula: integer() };

export const tipo_dispositivo = table('tipo_dispositivo', {
  ...reading,
  tipo_dispositivo: text(),
  /** Empty so far, like the headers' comments. */
  no_dispositivo: text(),
  no_cordon: text(),
  cod_material: text(),
  lote: text(),
});
/**
 * One row holds rodents, insects and molluscs side by side. A finding of rodents alone enters
 * nothing for the other two, and which kinds were found shows just by the columns that are filled.
 * The form asks in another order than the columns stand in.
 */
export const monitoreo_roedor = table('monitoreo_roedor', {
  ...reading,
  tipo_molusco: text(),
  no_moluscos: text(),
  equipo: text(),
  material: text(),
  tipo_insecto: text(),
  no_insectos: text(),
  tipo_roedor: text(),
  no_roedores: text(),
  fecha_envio: text(),
  comodatos: text(),
  cantidad_comodato: text(),
  no_equipo: text(),
});

/**
 * Up to five kinds of insect fit in a row, each type paired with the count of the same digit:
 * no_insectos3 belongs to tipo_insecto3.
 */
export const monitoreo_uv = table('monitoreo_uv', {
  ...reading,
  nombre_area: text(),
  limpieza: text(),
  trampa: text(),
  bulbos: text(),
  estado_bulbo: text(),
  tipo_insecto1: text(),
  no_insectos1: text(),
  tipo_insecto2: text(),
  no_insectos2: text(),
  tipo_insecto3: text(),
  no_insectos3: text(),
  tipo_insecto4: text(),
  no_insectos4: text(),
  tipo_insecto5: text(),
  no_insectos5: text(),
  fecha_envio: text(),
  comodatos: text(),
  cantidad_comodato: text(),
});

export const monitoreo_servicios_plag = table('monitoreo_servicios_plag', {
  ...reading,
  nombre_area: text(),
  hallazgo: text(),
  metodo: text(),
  cod_material: text(),
  lote: text(),
  dosis: text(),
  cant_uti: text(),
});
/**
 * Has no id_dato, unlike the readings, so nothing in a row but its counts sets it apart from
 * another of the same report. The digit is the link to the entry's label: cant_comod4 holds the UV
 * lamps.
 */
export const eqComodatoSP = table('eqComodatoSP', {
  id_cedula: integer(),
  cant_comod1: text(),
  cant_comod2: text(),
  cant_comod3: text(),
  cant_comod4: text(),
  cant_comod5: text(),
  cant_comod6: text(),
  cant_comod7: text(),
  cant_comod8: text(),
});

/**
 * Each machine has a fecha_servicio of its own, separate from the column of that name in the
 * report's header.
 */
export const mmto_maquinaria = table('mmto_maquinaria', {
  ...reading,
  codigo: text(),
  nombre: text(),
  mmto: text(),
  mmto_realizados: text(),
  fecha_servicio: text(),
  observ: text(),
});

export const tratamiento_transportes_hsx = table('tratamiento_transportes_hsx', {
  ...reading,
  numero_matricula: text(),
  codigo_material: text(),
  tratado: text(),
  residuos_org: text(),
  da_estructural: text(),
  cumple_limpieza: text(),
  hallazgo: text(),
  tratamiento: text(),
});
