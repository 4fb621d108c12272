import { integer, key, photo, table, text } from '../../kit/data/table';

/** What every report says of the visit to a store. */
const ofVisit = {
  id_cedula: integer(),
  foto_inicio: photo(),
  nombre_demostradora: text(),
  tienda: text(),
  firma_cliente: photo(),
  /** Nobody photographs the exit: the servers are told so. */
  foto_salida: photo().default(''),
  /** Of whoever signs for the store. */
  puesto: text(),
  /** The number of the zone in which its store is looked for. */
  id_zona: text(),
};
const visit = (name: string) => table(name, ofVisit);
export type VisitTable = ReturnType<typeof visit>;

const visited = { id_datos: key(), id_cliente: text(), ...ofVisit };

export const visitaDemost = table('visitaDemost', { ...visited, fecha_firma: text() });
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
  ...visited,
  nombre_encargado: text(),
  Cadena: text(),
  det: text(),
  ciudad: text(),
  fecha_firma: text(),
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

export const visitaCanjes = table('visitaCanjes', visited);
export const canjes = table('canjes', {
  id_canje: key(),
  id_cedula: integer(),
  cantidadCompra: text(),
  cantidadProducto: text(),
  nombreCliente: text(),
  presentacion: text(),
  foto_canje: photo(),
});

/** The visit and its exhibitions in one: each row repeats what is known of the visit. */
export const datos_exhibiciones = table('datos_exhibiciones', {
  ...ofVisit,
  id_dato: key(),
  opcion: text(),
  comentario: text(),
  fotografia_evidencia: photo(),
  cantidad: text(),
  foto_inicio: photo('foto_entrada'),
  nombre_demostradora: text('nombre_asesora'),
});
