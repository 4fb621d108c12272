import { integer, key, photo, table, text } from '../../kit/data/table';

export const datos_generales_kalvesh = table('datos_generales_kalvesh', {
  id_dato: key(),
  id_cedula: integer(),
  cliente: text(),
  sucursal: text(),
  zona: text(),
  municipio: text(),
  fecha: text(),
  nombre_evalua: text(),
  foto_entrada: photo(),
  foto_salida: photo(),
  firma_cliente: photo(),
  /** 1 for a programmed visit, whose store is fixed. */
  visita_calendario: integer(),
});

/** The products whose prices were noted. */
export const kalvesh_promotoria_agregarProducto = table('kalvesh_promotoria_agregarProducto', {
  id_dato: key(),
  id_cedula: integer(),
  id_producto: integer(),
  producto: text(),
  presentacion: text(),
  tipo: text(),
  comentario: text(),
  fecha: text(),
  geolocalizacion_foto: text(),
  fecha_foto: text(),
  /** The brands of this kind of product with their prices, and later with the answers to the inventory, as JSON. */
  jsonPrecioList: text(),
  foto_producto: photo(),
});

/** No page fills it so far. */
export const kalvesh_Promotoria_checkListProductos = table('kalvesh_Promotoria_checkListProductos', {
  id_dato: key(),
  id_cedula: integer(),
  id_producto: text(),
  id_dato_agregarProducto: integer(),
  jsonCheckListUnicos: text(),
  jsonCheckListGeneral: text(),
});

export const capacitacion_kalvesh = table('capacitacion_kalvesh', {
  id_dato: key(),
  id_cedula: integer(),
  objetivo: text(),
  tema: text(),
  nombre_imparte: text(),
  aquien_imparte: text(),
  producto: text().default(''),
  tipo_material: text(),
  cantidad: text(),
  comentario: text(),
  foto_evidencia: photo(),
});

/** Who received the training. */
export const datos_capacitado_kalvesh = table('datos_capacitado_kalvesh', {
  id_dato: key(),
  id_cedula: integer(),
  nombre_capacitado: text(),
  correo: text(),
  calificacion_capacitacion: text(),
  comentario: text(),
});
