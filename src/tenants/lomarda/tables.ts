import { integer, key, photo, table, text } from '../../kit/data/table';

/** The preparation of a route. What no page of today fills goes to the server as it is. */
export const datos_lm = table('datos_lm', {
  id_cedula: integer(),
  foto_entrada: photo(),
  id_cliente: text(),
  nombre_cliente: text(),
  nombre_usuario: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
  pesocon_taras: text(),
  pesosin_taras: text(),
  total_coincide: integer(),
  comentarios: text(),
  temperatura_caja: text(),
  /** 1 once the driver has confirmed the hygiene measures. */
  confirmacion_medidas: integer(),
  foto_temperatura: photo(),
  foto_caja_cargada: photo(),
  nombre_completo: text(),
  cuantas_facturas: text(),
  cuantos_kilos: text(),
  cuantos_clientes: text(),
  numero_vuelta: text(),
});

/** The orders loaded for a route. */
export const evidencias_carga = table('evidencias_carga', {
  id_entrega: key(),
  id_cedula: integer(),
  cliente: text(),
  no_pedido: text(),
  descripcion: text(),
  peso_ruta: text(),
  vuelta: text(),
  fecha: text(),
  peso_actual: text(),
  foto: photo(),
});

/** A delivery. */
export const datos_generales = table('datos_generales', {
  id_cedula: integer(),
  nombre_cliente: text(),
  nombre_contacto: text(),
  foto_entrada: photo(),
  foto_temp_caja: photo(),
  orden: text(),
  comanda: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
});

/** What was delivered, measure by measure; the first one also tells of the delivery's anomaly. */
export const fotos_entrega_lm = table('fotos_entrega_lm', {
  id_evidencia_F: key(),
  id_cedula: integer(),
  fecha_evidencia: text(),
  temp_entregado: text(),
  peso_cliente: text(),
  foto_temp_producto: photo(),
  foto_peso: photo(),
  foto: photo(),
  comentarios: text(),
  /** 1 there was one, 0 there was none. */
  anomalia: integer(),
  anomalia_comun: text(),
  descripcion_anomalia: text(),
});

/** Photos of deliveries and of sales visits. */
export const fotos_lm = table('fotos_lm', {
  id_evidencia: key(),
  id_cedula: integer(),
  foto: photo(),
  comentarios: text(),
  fecha_evidencia: text(),
  fase: text(),
  apartado: text(),
  /** 1 for what the server had before the visit. */
  enviado: integer(),
});

/** A home delivery. */
export const lomarda_entregadomicilio_orden = table('lomarda_entregadomicilio_orden', {
  id_cedula: integer(),
  fecha_guardado: text(),
  cliente: text(),
  direccion: text(),
  remision: text(),
  producto: text(),
  precio: text(),
  kilos: text(),
  observaciones: text(),
  fechaCapturaimagen: text(),
  geolocalizacion_foto: text(),
  foto_producto: photo(),
  fecha_firma: text(),
  firma_cliente: photo(),
  puesto: text(),
  nombre_evalua: text(),
  comentarios_cliente: text(),
  foto_salida: photo(),
});

/** A sales visit. */
export const datos_ventas = table('datos_ventas', {
  id_cedula: integer(),
  nombre: text(),
  telefono: text(),
  correo: text(),
  medio_conocido: text(),
  potencia_kg: text(),
  negocio: text(),
  ubicacion: text(),
  medio_contacto: text(),
  otro_medio: text(),
  foto_entrada: photo(),
  id_cliente: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
  porque_cierre: text(),
  tipo_visita: text(),
  foto_visita: photo(),
  nivel: text(),
  pendiente_vendedor: text(),
  /** 1 the level goes up, 2 it does not. */
  nivel_sube: text(),
});

/** What the first visit found out. */
export const visitas_lm = table('visitas_lm', {
  id_cedula: integer(),
  tipo_visita: text(),
  potencia: text(),
  potencia_correcta: text(),
  ubicacion: text(),
  ubicacion_correcta: text(),
  proveedor_actual: text(),
  problematica: text(),
});

/** Which of a prospect's visits a programmed one is, and its number in the programme. */
export const numero_visita = table('numero_visita', {
  id_cedula: integer(),
  numero_visita: text(),
  id_visita_calendario: text(),
});

/** The products that a customer buys. */
export const prodcutos_lm = table('prodcutos_lm', {
  id_producto: key(),
  id_cedula: integer(),
  producto: text(),
  precio: text(),
  kilos: text(),
  observaciones: text(),
  foto_producto: photo(),
  fecha_registro: text(),
  /** 1 for what the server had before the visit. */
  enviado: integer(),
});

export const minuta_lm = table('minuta_lm', {
  id_minuta: key(),
  id_cedula: integer(),
  acciones: text(),
  fecha_minuta: text(),
});

export const visita_seguimiento = table('visita_seguimiento', {
  id_cedula: integer(),
  objetivo: text(),
  cotizacion: text(),
  resultado_visita: text(),
  muestras_check: integer(),
  credito_check: integer(),
});

/** How a sale was closed. */
export const cierre_seguimiento_lm = table('cierre_seguimiento_lm', {
  id_cedula: integer(),
  credito: integer(),
  documentos: text(),
  foto_doc: photo(),
  /** 1 an invoice, 0 a delivery note. */
  factura: integer(),
  pedido: integer(),
  pagos: integer(),
  otro_pago: text(),
  dia: text(),
  hora: text(),
  direccion: text(),
  observaciones: text(),
  producto: text(),
  kg: text(),
});

/** Whom the order of a sale is invoiced and delivered to. */
export const pedido_lm = table('pedido_lm', {
  id_cedula: integer(),
  fecha_caducidad: text(),
  cfdi: text(),
  correo_cliente: text(),
  numero_telefono: text(),
  numero_celular: text(),
  calle_1: text(),
  calle_2: text(),
});
