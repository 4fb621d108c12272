/*
 * Describes three saving paths, for chemical readings, machinery and water quality equipment. Each
 * takes masterAlone, the same general data and its own report lists, and none of the lists has
 * Valor.
 */
import { masterAlone, type Takes } from '../takes';

const datos_reporte_parametricos_quimicos = `
  id_dato id_cedula ph concentracion_cloro_libre calidad_agua alcalinidad dureza_agua solidos_disueltos_totales
  turbidez calculo_total
`;
/**
 * Reused under datos_generales_maquinaria and datos_generales_equipos_calidad_agua, so a change
 * reaches all three forms. The capital Q is part of the field name on the first path.
 */
const datos_generales_parametricos_Quimicos = `
  id_dato id_cedula id_cliente nombre_comercial nombre_sucursal nombre_evalua puesto foto_entrada foto_salida
  firma_cliente
`;
/**
 * The one list here without id_dato; its rows carry just id_cedula. Some measures resemble those
 * of the chemical report but are named differently, such as alcalinidad_total against alcalinidad.
 */
const datos_reporte_analisis_agua = `
  id_cedula cloro_libre cloro_total cloraminas ph temperatura alcalinidad_total dureza_calcio cya turbidez sdt
  apariencia saturacion
`;

export default {
  '/ZRT2/app/Nautek/guardarParametricosQuimicos.php': {
    datos_reporte_parametricos_quimicos,
    datos_generales_parametricos_Quimicos,
    datos_cedula_general: masterAlone,
  },
  '/ZRT2/app/Nautek/guardarMaquinaria.php': {
    datos_generales_maquinaria: datos_generales_parametricos_Quimicos,
    datos_reporte_maquinaria: 'id_dato id_cedula fecha observaciones foto_evidencia',
    datos_cedula_general: masterAlone,
  },
  '/ZRT2/app/Nautek/guardarEquiposCalidadAgua.php': {
    datos_generales_equipos_calidad_agua: datos_generales_parametricos_Quimicos,
    datos_reporte_analisis_agua,
    datos_revision_cuarto_maquinas: 'id_dato id_cedula concepto revision observaciones foto_uno foto_dos foto_tres',
    datos_stock_quimicos_reactivos: 'id_dato id_cedula quimicos_reactivos tipo_stock numerico observaciones',
    datos_cedula_general: masterAlone,
  },
} satisfies Takes;
