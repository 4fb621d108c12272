import { closed } from '../../families/visits/tables';
import { integer, key, photo, table, text } from '../../kit/data/table';

export const datosGenerales = table('grupoTemarin_reporteGeneralRutinas_datosGenerales', {
  id_dato: key(),
  id_cedula: integer(),
  /** A number, unless the site's has letters. */
  id_cliente: integer().$type<number | string>(),
  nombre_cliente: text(),
  direccion: text(),
  /** Empty until the day's routines are in the report. */
  fecha_visita: text(),
  ...closed,
});

/** The day's routines as the site's cleaning programme had them. */
export const rutinaDiaria = table('grupoTemarin_reporteGeneralRutinas_rutinaDiaria', {
  id_dato: key(),
  id_cedula: integer(),
  id_programa: text(),
  id_sitio: text(),
  sitio: text(),
  version_rutina: text(),
  operador: text(),
  area_general: text(),
  area_especifica: text(),
  activi_especifica: text(),
  hora: text(),
  Necesidad_hora: text(),
  matutino: text(),
  vespertino: text(),
  nocturno: text(),
  mixto: text(),
  tipo_limpieza: text(),
  zona: text(),
  tecnica_limpieza: text(),
  frecuencia: text(),
  lunes: text(),
  martes: text(),
  miercoles: text(),
  jueves: text(),
  sabado: text(),
  domingo: text(),
  viernes: text(),
  /** "1" while the activity is started, and when that last changed. */
  checked: text(),
  fecha_checked: text(),
});

/** One row for each general area of the day's routines. */
export const dictamen = table('grupoTemarin_reporteGeneralRutinas_dictamen', {
  id_dato: key(),
  id_cedula: integer(),
  area_general: text(),
  tiempoTranscurrido: text(),
  /** "1" when the area has its document; "0" says that it has none only once `fecha_guardado` is set. */
  dictamen: text(),
  tipo_documento: text(),
  fecha_guardado: text(),
  geolocalizacion_foto: text(),
  foto_documento: photo(),
});

/** What was done for a routine, by its `id_programa`. */
export const evidenciaActividades = table('grupoTemarin_reporteGeneralRutinas_evidenciaActividades', {
  id_dato: key(),
  id_cedula: integer(),
  id_programa: text(),
  ubicacion_zona: text(),
  observacion: text(),
  fecha_guardado: text(),
  tiempoTranscurrido: text(),
  geolocalizacion_foto: text(),
  foto: photo(),
});
