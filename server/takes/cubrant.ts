/*
 * Describes four service reports, each at its own address. They share one shape: the master
 * record, one list particular to the service, then the evidence, in that order. Only the middle
 * list tells them apart, so a form sent to the wrong address is refused by its parameter names.
 */
import { master, type Takes } from '../takes';

const datos_trampa_cubrant = `
  Valor id_trampa id_cedula nombre_cliente sucursal razon_social fecha estaciones numero_estaciones capacidad
  ubicacion observaciones foto_entrada foto_salida firma_cliente fecha_cliente direccion cliente_cerrado
`;
/**
 * One set of keys for all four reports; a key added here is demanded by each of them.
 */
const evidencias_cubrant = 'Valor id_evidencia id_cedula comentario area foto fase recorrido fecha page';
const datos_extracciones_cubrant = `
  Valor id_mmto id_cedula nombre_cliente sucursal razon_social fecha area foto_entrada foto_salida firma_cliente
  fecha_cliente direccion
`;
const datos_mmto_cubrant = `
  Valor id_extra id_cedula nombre_cliente sucursal razon_social fecha equipo tipo_servicio problematica
  observaciones foto_entrada foto_salida firma_cliente fecha_cliente direccion
`;
/**
 * The only one of the four service lists with a titulo_reporte.
 */
const datos_desasolve_cubrant = `
  Valor id_desasolve titulo_reporte id_cedula nombre_cliente sucursal razon_social fecha numero_lineas tipo_servicio
  problematica observaciones foto_entrada foto_salida firma_cliente fecha_cliente direccion
`;

export default {
  '/ZRT2/app/cubrant/guardar_Trampa.php': {
    datosCedulaGeneral: master,
    datos_trampa_cubrant,
    evidencias_cubrant,
  },
  '/ZRT2/app/cubrant/guardar_Extraccion.php': {
    datosCedulaGeneral: master,
    datos_extracciones_cubrant,
    evidencias_cubrant,
  },
  '/ZRT2/app/cubrant/guardar_Mantenimiento.php': {
    datosCedulaGeneral: master,
    datos_mmto_cubrant,
    evidencias_cubrant,
  },
  '/ZRT2/app/cubrant/guardar_Desasolve.php': {
    datosCedulaGeneral: master,
    datos_desasolve_cubrant,
    evidencias_cubrant,
  },
} satisfies Takes;
