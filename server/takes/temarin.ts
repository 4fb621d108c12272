/*
 * Ties one script path to six keyed lists describing a routine report: general data, ruling,
 * evidence, daily routine and completion counts, beside `masterAlone`. Five lists are kept here,
 * none of them opening with `Valor`.
 */
import { masterAlone, type Takes } from '../takes';

const datos_generales = `
  id_dato id_cedula id_cliente nombre_cliente direccion fecha_visita nombre_evalua puesto comentarios_cliente
  fecha_firma mejoraServicio foto_entrada foto_salida firma_cliente
`;
const datos_dictamen = `
  id_dato id_cedula area_general tiempoTranscurrido dictamen tipo_documento fecha_guardado geolocalizacion_foto
  foto_documento
`;
const datos_evidencias = `
  id_dato id_cedula id_programa ubicacion_zona observacion fecha_guardado tiempoTranscurrido geolocalizacion_foto
  foto
`;
/**
 * Shares `id_programa` with the evidence list. All seven weekdays are present, though `domingo`
 * stands before `viernes`, so do not read the order as the calendar's.
 */
const datos_rutinaDiaria = `
  id_dato id_cedula id_programa id_sitio sitio version_rutina operador area_general area_especifica
  activi_especifica hora Necesidad_hora matutino vespertino nocturno mixto tipo_limpieza zona tecnica_limpieza
  frecuencia lunes martes miercoles jueves sabado domingo viernes checked fecha_checked
`;

export default {
  '/ZRT2/app/grupoTemarin/guardarReporteGeneralRutina.php': {
    datos_cedula_general: masterAlone,
    datos_generales,
    datos_dictamen,
    datos_evidencias,
    datos_rutinaDiaria,
    datos_cumplimiento_rutina: 'conteo_asignadas conteo_realizadas conteo_faltante id_usuario id_sitio fecha',
  },
} satisfies Takes;
