/*
 * Maps two PHP request paths to groups of whitespace-separated field names; the group
 * datos_geolocalizacion occurs under both, with a different list of fields in each.
 */
import { masterAlone, type Takes } from '../takes';

export default {
  '/ZRT2/app/velcaroMx/demo/guardarServicioCambaceo.php': {
    datos_generales: 'id_dato id_cedula nombre_evalua foto_entrada foto_salida firma_cliente',
    datos_geolocalizacion: 'id_dato id_cedula ubicacion fecha_captura geolocalizacion',
    datos_cedula_general: masterAlone,
  },
  '/ZRT2/app/velcaroMx/demo/guardarServicioCambaceoGeoUsuario.php': {
    datos_geolocalizacion: 'id_usuario nombre_completo_usuario ubicacion fecha_captura geolicalizacion',
  },
} satisfies Takes;
