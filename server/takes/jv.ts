/*
 * Lists what three saving paths take: a survey, a fumigation and a sanitization. Each entry has
 * the same shape, which is master, one list for the form and one list for its photos.
 */
import { master, type Takes } from '../takes';

const levantamiento_servicio = `
  Valor id_cedula foto_entrada nombre_cliente direccion colonia revision grado_infeccion descripcion
  comentarios_tecnico firma_cliente fecha_cliente foto_salida
`;
const levantamiento_evidencia = `
  Valor id_levantamiento_foto id_cedula area foto_plaga descripcion_plaga observacion fecha_regristro
`;
const fumigacion = `
  Valor id_cedula foto_entrada sucursal direccion persona_recibe documento_ingresar descripcion_antes
  descripcion_durante descripcion_despues foto_quimico foto_equipo foto_reporte recomendaciones firma_evalua
  fecha_firma foto_salida alcance_servicio producto_utilizado tipo_aplicacion descripcion_tipo grado_infestacion
  descripcion_infestacion mantenimiento detalle_mantenimiento
`;
/**
 * Shares its first 16 names after Valor with fumigacion, from id_cedula to foto_salida. It then
 * ends with areas_despejadas, where fumigacion goes on with eight names about product, application
 * and infestation. A change to the common part has to be made in both lists.
 */
const sanitizacion = `
  Valor id_cedula foto_entrada sucursal direccion persona_recibe documento_ingresar descripcion_antes
  descripcion_durante descripcion_despues foto_quimico foto_equipo foto_reporte recomendaciones firma_evalua
  fecha_firma foto_salida areas_despejadas
`;

export default {
  '/ZRT2/app/jv/guardar_levantamiento.php': {
    datosCedulaGeneral: master,
    levantamiento_servicio,
    levantamiento_evidencia,
  },
  '/ZRT2/app/jv/guardar_fumigacion.php': {
    datosCedulaGeneral: master,
    fumigacion,
    fotos_fumigacion: 'Valor id_fumigacion_foto id_cedula fase foto_area nombre_area fecha_foto',
  },
  '/ZRT2/app/jv/guardar_sanitizacion.php': {
    datosCedulaGeneral: master,
    sanitizacion,
    fotos_sanitizacion: 'Valor id_sanitizacion_foto id_cedula fase foto_area nombre_area fecha_foto',
  },
} satisfies Takes;
