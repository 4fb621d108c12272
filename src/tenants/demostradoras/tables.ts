import { integer, key, photo, table, text } from '../../kit/table';

/** What every report says of the promoter's visit to a store. */
const visit = {
  id_datos: key(),
  id_cedula: integer(),
  /** The number of the zone in which its store is looked for. */
  id_zona: text(),
  foto_inicio: photo(),
  nombre_demostradora: text(),
  tienda: text(),
  firma_cliente: photo(),
  fecha_firma: text(),
  /** Of whoever signs for the store. */
  puesto: text(),
};
const visitTable = (name: string) => table(name, visit);
export type VisitTable = ReturnType<typeof visitTable>;

export const visitaDemost = visitTable('visitaDemost');
export const asistencia = table('asistencia', {
  id_asistencia: key(),
  id_cedula: integer(),
  fecha: text(),
  hentrada: text(),
  hsalida: text(),
  hcomidaStart: text(),
  hcomidaEnd: text(),
});

export const visitaDemostVent = table('visitaDemostVent', {
  ...visit,
  nombre_encargado: text(),
  Cadena: text(),
  det: text(),
  ciudad: text(),
  fecha: text(),
});
export const datos_venta_demostradora = table('datos_venta_demostradora', {
  id_dato: key(),
  id_cedula: integer(),
  upc: text(),
  descripcion_producto: text(),
  precio: text(),
  tienda: text(),
  fecha: text(),
  inventario_inicial: text(),
  resurtido: text(),
  inventario_total: text(),
  venta_viernes: text(),
  venta_sabado: text(),
  venta_domingo: text(),
  ttl_venta: text(),
  inventario_final: text(),
});
export const datos_comentarios = table('datos_comentarios', {
  id_dato: key(),
  id_cedula: integer(),
  comentario_producto: text(),
  comentario_tienda: text(),
  comentario_precio: text(),
  comentario_promociones: text(),
  fotografia: photo(),
});

export const visitaCanjes = visitTable('visitaCanjes');
export const canjes = table('canjes', {
  id_canje: key(),
  id_cedula: integer(),
  cantidadCompra: text(),
  cantidadProducto: text(),
  nombreCliente: text(),
  presentacion: text(),
  foto_canje: photo(),
});

export const visitaExhibiciones = visitTable('visitaExhibiciones');
export const datos_exhibiciones = table('datos_exhibiciones', {
  id_dato: key(),
  id_cedula: integer(),
  opcion: text(),
  comentario: text(),
  cantidad: text(),
  fotografia_evidencia: photo(),
});
