/*
 * Describes an audit sent as one large form, and two small requests that ask for percentages. The
 * audit carries general data, averages and states, followed by seven lists of answered questions.
 * The small ones are given as bare parameter names, so their order isn't checked.
 */
import { masterAlone, type Takes } from '../takes';

const ezr_auditoria_datos_generales = `
  id_cedula id_cliente cliente razonSocial domicilioFiscal domicilioFisico fechaEnvio fechaAuditoria contacto puesto
  telefono celular correo tipo_proveedor objetivo_auditoria alcance_auditoria certificaciones iniciatica_esg
  facturacion_margen foto_entrada firma_cliente nombre_evalua
`;
/**
 * One average for each of the seven question lists, matched by the seven states in
 * ezr_estado_servicio; an eighth list would need both.
 */
const ezr_auditoria_promedios = `
  id_cedula promedio_analisis_administrativo promedio_analisis_financiero promedio_analisis_legal
  promedio_requisitos_basicos promedio_obra promedio_alimentos promedio_sitio
`;
const ezr_estado_servicio = `
  id_cedula estado_analisis_financiero estado_analisis_legal estado_analisis_administrativo estado_sitio
  estado_alimentos estado_obra estado_requisitos_basicos
`;
/**
 * Each record is one question with its answer. All seven lists use these keys, so a change here
 * alters every one.
 */
const ezr_analisis_administrativo = `
  id_dato id_cedula indice_pregunta texto_pregunta texto_respuesta valor_respuesta valor_comentarios
  valor_observaciones valor_desviaciones valor_criterio foto_evidencia
`;

export default {
  '/ZRT2/app/ezr/guardar_Auditoria.php': {
    datos_cedula_general: masterAlone,
    ezr_auditoria_datos_generales,
    ezr_auditoria_promedios,
    ezr_estado_servicio,
    ezr_analisis_administrativo,
    ezr_analisis_financiero: ezr_analisis_administrativo,
    ezr_analisis_legal: ezr_analisis_administrativo,
    ezr_sitio: ezr_analisis_administrativo,
    requisitos_basicos: ezr_analisis_administrativo,
    ezr_alimento: ezr_analisis_administrativo,
    ezr_obra: ezr_analisis_administrativo,
  },
  '/ZRT2/app/ARCHIVOSJSONS/ezr/listaCedulasPorcentaje.php': 'id_usuario mes anio',
  '/ZRT2/app/ARCHIVOSJSONS/ezr/porcentajeAuditoria.php': 'id_cedula',
} satisfies Takes;
