/*
 * Describes the single path that saves a promotion visit, joining general data, products, training
 * and trained people with masterAlone. Each of the four lists opens with id_dato and id_cedula,
 * and none of them has Valor.
 */
import { masterAlone, type Takes } from '../takes';

const datos_generales = `
  id_dato id_cedula cliente sucursal zona municipio fecha nombre_evalua foto_entrada foto_salida firma_cliente
  visita_calendario
`;
const datos_promotoria = `
  id_dato id_cedula id_producto producto presentacion tipo comentario fecha geolocalizacion_foto fecha_foto
  jsonPrecioList foto_producto
`;
const datos_capacitacion = `
  id_dato id_cedula objetivo tema nombre_imparte aquien_imparte producto tipo_material cantidad comentario
  foto_evidencia
`;

export default {
  '/ZRT2/app/kalvesh/guardarPromotoria.php': {
    datos_generales,
    datos_cedula_general: masterAlone,
    datos_promotoria,
    datos_capacitacion,
    datos_capacitado: 'id_dato id_cedula nombre_capacitado correo calificacion_capacitacion comentario',
  },
} satisfies Takes;
