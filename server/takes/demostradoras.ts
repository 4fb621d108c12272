/*
 * Describes the four reports of the demonstrators: attendance, sales, exchanges and exhibitions.
 * Each opens with the master record and goes on with its own lists, in the order written.
 */
import { master, type Takes } from '../takes';

const visitaDemost = `
  Valor id_datos id_cedula foto_inicio id_cliente nombre_demostradora tienda firma_cliente fecha_firma puesto
  foto_salida id_zona
`;
/**
 * Differs from visitaDemost only by having no fecha_firma. The other order of puesto and
 * foto_salida means nothing, as keys within a record are compared without regard to order.
 */
const visitaCanjes = `
  Valor id_datos id_cedula foto_inicio id_cliente nombre_demostradora tienda firma_cliente foto_salida puesto id_zona
`;
/**
 * The lists for sales and exhibitions have no id_cedula in their records; sending one there is
 * answered with "sobra id_cedula".
 */
const datos_visita_venta = `
  Valor foto_entrada id_cliente nombre_demostradora tienda nombre_encargado cadena detalle ciudad firma_cliente
  fecha_firma fecha foto_salida puesto
`;
const datos_venta = `
  Valor upc descripcion_producto precio tienda fecha inventario_inicial resurtido inventario_total venta_viernes
  venta_sabado venta_domingo ttl_venta inventario_final
`;
const datos_comentarios = `
  Valor comentario_producto comentario_tienda comentario_precio comentario_promociones fotografia
`;
/**
 * Visit and exhibition share one record here, so signature and photographs come with each row.
 */
const datos_exhibiciones = `
  Valor opcion comentario cantidad fotografia_evidencia puesto firma_cliente foto_entrada foto_salida nombre_asesora
  tienda
`;

export default {
  '/app/demostradoras/guardar_asistencia.php': {
    datosCedulaGeneral: master,
    visitaDemost,
    asistencia: 'Valor id_asistencia id_cedula fecha hentrada hsalida hcomidaStart hcomidaEnd',
  },
  '/app/demostradoras/guardar_reporte_venta.php': {
    datosCedulaGeneral: master,
    datos_visita_venta,
    datos_venta,
    datos_comentarios,
  },
  '/app/demostradoras/guardar_canjes.php': {
    datosCedulaGeneral: master,
    visitaCanjes,
    canjes: 'Valor id_canje id_cedula cantidadCompra cantidadProducto nombreCliente presentacion foto_canje',
  },
  '/app/demostradoras/guardar_exhibiciones.php': {
    datosCedulaGeneral: master,
    datos_exhibiciones,
  },
} satisfies Takes;
