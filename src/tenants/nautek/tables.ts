/*
 * Declares the tables for the tenant's general data and for the results of its services. The
 * general tables are built from one set of columns, which lets visit work with whichever it is
 * given. Inputs, section marks and lists refer to the columns by name, so renaming one here has to
 * be followed there. Rows belong to a report through id_cedula.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

/**
 * Shared by the three general tables: a column added here appears in each of them.
 */
const general = {
  id_dato: key(),
  id_cedula: integer(),
  id_cliente: integer(),
  nombre_comercial: text(),
  nombre_sucursal: text(),
  nombre_evalua: text(),
  puesto: text(),
  foto_entrada: photo(),
  foto_salida: photo(),
  firma_cliente: photo(),
};
const generalTable = (name: string) => table(name, general);
/**
 * Derived from the builder, so the type follows the columns without a second list to maintain.
 */
export type GeneralTable = ReturnType<typeof generalTable>;

export const datos_generales_parametricos_quimicos = generalTable('datos_generales_parametricos_quimicos');
export const datos_generales_maquinaria = generalTable('datos_generales_maquinaria');
export const datos_generales_equipos_calidad_agua = generalTable('datos_generales_equipos_calidad_agua');

/**
 * The readings are texts because a unit may follow the number, as in "7.2 ppm". The total is text
 * as well: it is either empty or a figure with two decimals.
 */
export const reporte_parametricos_quimicos = table('reporte_parametricos_quimicos', {
  id_dato: key(),
  id_cedula: integer(),
  ph: text(),
  concentracion_cloro_libre: text(),
  calidad_agua: text(),
  alcalinidad: text(),
  dureza_agua: text(),
  solidos_disueltos_totales: text(),
  turbidez: text(),
  calculo_total: text(),
});

export const reporte_maquinaria = table('reporte_maquinaria', {
  id_reporte: key(),
  id_cedula: integer(),
  fecha: text(),
  observaciones: text(),
  foto_evidencia: photo(),
});

/**
 * The one table here without a key() column, so id_cedula is what tells the row of one report from
 * that of another.
 */
export const reporte_analisis_agua = table('reporte_analisis_agua', {
  id_cedula: integer(),
  cloro_libre: text(),
  cloro_total: text(),
  cloraminas: text(),
  ph: text(),
  temperatura: text(),
  alcalinidad_total: text(),
  dureza_calcio: text(),
  cya: text(),
  turbidez: text(),
  sdt: text(),
  apariencia: text(),
  saturacion: text(),
});

export const revision_cuarto_maquinas = table('revision_cuarto_maquinas', {
  id_reporte: key(),
  id_cedula: integer(),
  concepto: text(),
  revision: text(),
  observaciones: text(),
  foto_uno: photo(),
  foto_dos: photo(),
  foto_tres: photo(),
});

export const stock_quimicos_reactivos = table('stock_quimicos_reactivos', {
  id_stock: key(),
  id_cedula: integer(),
  quimicos_reactivos: text(),
  tipo_stock: text(),
  numerico: text(),
  observaciones: text(),
});
