/*
 * Maps PHP request paths to the field names that go with them. A path has either named groups,
 * each with its own list, or one bare string where the fields belong to no group.
 */
import { masterAlone, type Takes } from '../takes';

const datos_generales = `
  id_dato id_cedula id_cliente nombre_comercial sucursal numero_sucursal direccion propiedad numero_reporte orden
  folio comentario nombre_evalua puesto foto_entrada foto_salida firma_cliente foto_punto_venta
  geolocation_foto_punto_venta fecha_foto_punto_venta
`;
/**
 * The fields for before and after come in pairs (comment, place, date, photo), but the two photos
 * stand together after the dates instead of beside their own comments.
 */
const datos_equipos = `
  id_dato id_cedula calendario id_equipo nombre_equipo codigo_equipo comentario_equipo_antes geolocation_foto_antes
  fecha_foto_antes comentario_equipo_despues geolocation_foto_despues fecha_foto_despues foto_equipo_antes
  foto_equipo_despues checkListEquiposPage refaccionesEquiposPage
`;

/**
 * Shorthand entries use the constant's name as the group's key, so these constants can't be
 * renamed freely.
 */
export default {
  '/ZRT2/app/volmiro/demo/guardarServicioMantenimiento.php': {
    datos_generales,
    datos_equipos,
    datos_cedula_general: masterAlone,
  },
  '/ZRT2/app/volmiro/demo/listadoViaticos.php': '',
  '/ZRT2/app/volmiro/demo/guardarViaticos.php': {
    pendientes: `
      id_dato id_viatico descripcion_gasto geolocalizacion_foto monto_gastado fecha_registro estado_enviado id_usuario
      fotografia_gasto
    `,
    opciones_solicitud: 'id_viatico id_usuario opcion_solicitud',
  },
  '/ZRT2/app/volmiro/demo/guardarSucursal.php': 'id_usuario sucursal numero_sucursal direccion',
  '/reportes/volmiro/demo/reporte_viaticos.php': 'id_viatico',
} satisfies Takes;
