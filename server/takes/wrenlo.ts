/*
 * Maps two PHP request paths to named groups of whitespace-separated field names. The longer lists
 * stand above as constants whose names double as group keys; the short ones are written in place.
 */
import { master, type Takes } from '../takes';

const datos_generales_Wrenlo = `
  Valor id_datos id_cedula foto_entrada ubicacion operador hora fecha nombre_sitio supervisor_marvisto no_empleados
  firma_cliente fecha_cliente foto_salida tipo_servicio
`;
const bitacora = `
  Valor id_bitacora id_cedula id_vehiculo eco placa tipo_unidad modelo observaciones foto_evidencia fecha
  clave_sitio nuevo
`;

export default {
  '/app/guardarBitcoraWrenlo.php': {
    datosCedulaGeneral: master,
    datos_generales_Wrenlo,
    insumos: 'Valor id_insumo id_cedula nombre cantidad fin unidad Unidad_fin',
    bitacora,
    materiales: 'Valor abrillantador desengrasante fecha_registro shampoo',
  },
  '/ZRT2/app/guardardatosVentaWN.php': { datos_v: 'id_usario nombre_usuario id_cliente nombre_cliente fecha_envio' },
} satisfies Takes;
