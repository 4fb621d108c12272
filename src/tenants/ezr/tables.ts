import { integer, key, photo, table, text } from '../../kit/data/table';

/** The audited supplier, and who signs for them. */
export const ezr_auditoria_datos_generales = table('ezr_auditoria_datos_generales', {
  id_cedula: integer(),
  id_cliente: text(),
  cliente: text(),
  razonSocial: text(),
  domicilioFiscal: text(),
  domicilioFisico: text(),
  fechaEnvio: text(),
  fechaAuditoria: text(),
  contacto: text(),
  puesto: text(),
  telefono: text(),
  celular: text(),
  correo: text(),
  /** Decides which questionnaires the audit needs. */
  tipo_proveedor: text(),
  objetivo_auditoria: text(),
  alcance_auditoria: text(),
  certificaciones: text(),
  iniciatica_esg: text(),
  facturacion_margen: text(),
  foto_entrada: photo(),
  firma_cliente: photo(),
  nombre_evalua: text(),
});

/** The percentage of every finished questionnaire. */
export const ezr_auditoria_promedios = table('ezr_auditoria_promedios', {
  id_cedula: integer(),
  promedio_analisis_administrativo: integer(),
  promedio_analisis_financiero: integer(),
  promedio_analisis_legal: integer(),
  promedio_requisitos_basicos: integer(),
  promedio_obra: integer(),
  promedio_alimentos: integer(),
  promedio_sitio: integer(),
});

/** Whether a finished questionnaire has findings, as 1 or 0. */
export const ezr_estado_servicio = table('ezr_estado_servicio', {
  id_cedula: integer(),
  estado_analisis_financiero: integer(),
  estado_analisis_legal: integer(),
  estado_analisis_administrativo: integer(),
  estado_sitio: integer(),
  estado_alimentos: integer(),
  estado_obra: integer(),
  estado_requisitos_basicos: integer(),
});

/** The answers to a questionnaire, by the question's place in it. Each questionnaire asks for some of the texts. */
const answers = (name: string) =>
  table(name, {
    id_dato: key(),
    id_cedula: integer(),
    indice_pregunta: integer(),
    texto_pregunta: text(),
    texto_respuesta: text(),
    /** The answer's points. */
    valor_respuesta: text(),
    valor_comentarios: text().default(''),
    valor_observaciones: text().default(''),
    valor_desviaciones: text().default(''),
    valor_criterio: text().default(''),
    foto_evidencia: photo().default(''),
  });
export type AnswersTable = ReturnType<typeof answers>;

export const ezr_analisis_administrativo = answers('ezr_analisis_administrativo');
export const ezr_analisis_financiero = answers('ezr_analisis_financiero');
export const ezr_analisis_legal = answers('ezr_analisis_legal');
export const ezr_sitio = answers('ezr_sitio');
export const requisitos_basicos = answers('requisitos_basicos');
export const ezr_alimento = answers('ezr_alimento');
export const ezr_obra = answers('ezr_obra');
