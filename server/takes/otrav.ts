/*
 * Ties one script path to three keys: `masterAlone` and `text` come ready from the shared module,
 * and one list of names is kept here.
 */
import { masterAlone, type Takes, text } from '../takes';

const datos_generales = `
  id_dato id_cedula calendario formData nombre_evalua puesto comentarios_cliente fecha_firma mejoraServicio
  foto_entrada foto_salida firma_cliente datos_cliente
`;

export default {
  '/ZRT2/app/otrav/guardarReporteInformeTecnico.php': {
    datos_cedula_general: masterAlone,
    datos_generales,
    equipoDetectorAspiracion: text,
  },
} satisfies Takes;
