/*
 * Defines the tables of both treatments: one for the report's details and one for the photographed
 * areas. The shared columns are spread into each, so the pages common to fumigation and sanitation
 * can take either through `Detail` and `Areas`.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

/*
 * What the reports of a treatment keep. Every company has the same columns in tables of its own names.
 */

const treated = {
  id_cedula: integer(),
  foto_entrada: photo(),
  sucursal: text(),
  direccion: text(),
  persona_recibe: text(),
  documento_ingresar: text(),
  descripcion_antes: text(),
  descripcion_durante: text(),
  descripcion_despues: text(),
  foto_quimico: photo(),
  foto_equipo: photo(),
  foto_reporte: photo(),
  recomendaciones: text(),
  firma_evalua: photo(),
  fecha_firma: text(),
  foto_salida: photo(),
};

/**
 * Without a key, since each table names its own. The phase is what separates the three lists of
 * one report.
 */
const area = {
  id_cedula: integer(),
  /** "antes", "durante" or "despues". */
  fase: text(),
  foto_area: photo(),
  nombre_area: text(),
  fecha_foto: text(),
};

/**
 * The ending goes on both names: without one they are `fumigacion` and `fotos_fumigacion`.
 */
export const fumigationTables = (ending = '') => ({
  detail: table(`fumigacion${ending}`, {
    ...treated,
    alcance_servicio: text(),
    producto_utilizado: text(),
    tipo_aplicacion: integer(),
    descripcion_tipo: text(),
    grado_infestacion: integer(),
    descripcion_infestacion: text(),
    /** 1 done, 0 not. */
    mantenimiento: integer(),
    detalle_mantenimiento: text(),
  }),
  areas: table(`fotos_fumigacion${ending}`, { id_fumigacion_foto: key(), ...area }),
});

export const sanitationTables = () => ({
  detail: table('sanitizacion', {
    ...treated,
    /** 1 cleared and clean, 0 not. */
    areas_despejadas: integer(),
  }),
  areas: table('fotos_sanitizacion', { id_sanitizacion_foto: key(), ...area }),
});

/**
 * Narrower than `Detail`, for code that needs the columns sanitation lacks, such as the product
 * used.
 */
export type Fumigation = ReturnType<typeof fumigationTables>['detail'];
type Treatment = ReturnType<typeof fumigationTables> | ReturnType<typeof sanitationTables>;
export type Detail = Treatment['detail'];
export type Areas = Treatment['areas'];
