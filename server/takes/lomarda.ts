/*
 * Describes the paths that save loads, deliveries, sales and home deliveries, and a few that take
 * plain top-level fields or fetch prospects. The saving paths that group their fields combine
 * masterAlone with lists for the form, its photos and its products. Some field names recur with
 * other contents, so a list has to be looked up by path and not by field name alone.
 */
import { masterAlone, type Takes, text } from '../takes';

const datos_lm = `
  Valor foto_entrada id_cliente nombre_cliente nombre_usuario firma_cliente fecha_cliente foto_salida pesocon_taras
  pesosin_taras total_coincide comentarios temperatura_caja confirmacion_medidas foto_temp_caja foto_caja_cargada
  nombre_completo id_cedula cuantas_facturas cuantos_kilos cuantos_clientes numero_vuelta
`;
const evidencias_carga = 'Valor cliente no_pedido descripcion peso_ruta peso_actual foto id_cedula';
const datosEntrega = `
  Valor id_cedula nombre_cliente nombre_contacto foto_entrada foto_temp_caja orden comanda firma_cliente
  fecha_cliente foto_salida
`;
/**
 * Shared by the delivery and sale paths. A delivery also takes fotos_entrega_lm, whose rows add
 * the delivered temperature, the customer's weight and any anomaly.
 */
const fotos_lm = 'Valor id_evidencia id_cedula foto comentarios fecha_evidencia fase apartado enviado';
const fotos_entrega_lm = `
  Valor id_evidencia_F id_cedula fecha_evidencia temp_entregado peso_cliente foto_temp_producto foto_peso foto
  comentarios anomalia anomalia_comun descripcion_anomalia
`;
/**
 * Travels as datos_lm on the delivery path, while the route path sends the longer list of that
 * name. This one has foto_temperatura in place of foto_temp_caja and leaves out the tare weights,
 * total_coincide and foto_salida, among others. Using the shorthand datos_lm there would silently
 * pick the wrong list.
 */
const prepared = `
  Valor foto_entrada id_cliente nombre_cliente nombre_completo firma_cliente fecha_cliente temperatura_caja
  foto_temperatura confirmacion_medidas cuantas_facturas cuantos_kilos cuantos_clientes numero_vuelta
`;
const datos_ventas = `
  Valor nombre telefono correo medio_conocido potencia_kg negocio ubicacion medio_contacto otro_medio foto_entrada
  id_cliente firma_cliente fecha_cliente foto_salida porque_cierre
`;
const visitas_lm = `
  Valor tipo_visita potencia potencia_correcta ubicacion ubicacion_correcta proveedor_actual problematica
`;
/**
 * The constant's spelling is also the field name on the sale path, through the shorthand property,
 * so it can't be corrected on its own.
 */
const prodcutos_lm = `
  Valor id_producto id_cedula producto precio kilos observaciones foto_producto fecha_registro enviado
`;
const cierre_seguimiento_lm = `
  Valor id_cedula credito documentos foto_doc factura pedido pagos otro_pago dia hora direccion observaciones
  producto kg
`;
const pedido_lm = 'Valor id_cedula fecha_caducidad cfdi correo_cliente numero_telefono numero_celular calle_1 calle_2';
/**
 * Unlike the other constants in these lists it has no Valor, and its path spells the master field
 * datos_cedula_general where the other three saving forms write datosCedulaGeneral.
 */
const datos_entregaDomicilio = `
  id_cedula fecha_guardado cliente direccion remision producto precio kilos observaciones fechaCapturaimagen
  geolocalizacion_foto foto_producto fecha_firma firma_cliente puesto nombre_evalua comentarios_cliente foto_salida
`;

/**
 * Keys are whole paths, and the prefix varies: guardarRuta.php sits under /ZRT2/app, the other
 * lomarda forms under /app. On the sale path, visita_numero is a group holding numero_visita,
 * while numero_visita and id_visita_calendario are also taken as fields of their own, marked with
 * text. The brackets in dataRuta[] are part of that entry's notation and must stay.
 */
export default {
  '/ZRT2/app/lomarda/guardarRuta.php': { datosCedulaGeneral: masterAlone, datos_lm, evidencias_carga },
  '/app/lomarda/guardarEntrega.php': {
    datosCedulaGeneral: masterAlone,
    datosEntrega,
    fotos_lm,
    fotos_entrega_lm,
    datos_lm: prepared,
  },
  '/app/lomarda/guardarVenta.php': {
    datosCedulaGeneral: masterAlone,
    datos_ventas,
    visitas_lm,
    prodcutos_lm,
    minuta_lm: 'Valor id_minuta id_cedula acciones fecha_minuta',
    visita_seguimiento: 'Valor id_cedula objetivo cotizacion resultado_visita muestras_check credito_check',
    cierre_seguimiento_lm,
    pedido_lm,
    fotos_lm,
    visita_numero: 'Valor numero_visita',
    numero_visita: text,
    id_visita_calendario: text,
  },
  '/app/lomarda/guardarEntregaDomicilio.php': { datos_cedula_general: masterAlone, datos_entregaDomicilio },

  '/app/RutaLomarda.php': 'IdUsuario id_empresa detalle',
  '/app/lomarda/guardarVisita.php': 'dataRuta[]',
  '/ZRT2/app/ARCHIVOSJSONS/get_prospectos_lm.php': '',
  '/ZRT2/app/ARCHIVOSJSONS/get_prospectos_lm_desc.php': '',
} satisfies Takes;
