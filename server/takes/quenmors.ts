/*
 * Maps six script paths to the names that belong to them, grouped under keys. Five tables pair
 * `master` with lists for one kind of report, and the `guardar_control.php` table stands apart
 * with a single inline list. Long lists are constants that enter by shorthand, which makes the
 * constant's name the key; short ones are written in place.
 */
import { master, type Takes } from '../takes';

/**
 * The before and after photos are two names in one list, so one entry covers a product's both
 * states.
 */
const productos = `
  Valor codigo_producto descripcion_producto cantidad_producto aplica motivo evidencia_foto_antes
  evidencia_foto_despues fecha
`;
const inventario = 'Valor id_inventario id_cedula id_conteo_general numero_conteo empresa pareja_almacen almacen';
/**
 * Shares `id_conteo_general` and `numero_conteo` with `inventario`, the two names the lists have
 * in common. Unlike `inventario`, it has no `id_cedula`.
 */
const conteo = `
  Valor id_conteo_general numero_conteo codigo_proveedor codigo_sap ubicacion descripcion inventario familia
  costo_unitario usuario estatus_diferencia fisico enviado fecha_registro
`;
/**
 * Weekdays appear twice, Monday to Friday under `revision_` and again under `pago_`, ten names in
 * all. A change to the days therefore has to be made in both runs.
 */
const cobranza = `
  Valor foto_inicio id_visita id_cliente cliente factura fecha_factura importe movimiento direccion dias_revision
  horarios requisitos dias_horarios firma_cliente fecha_cliente foto_salida motivo_vuelta vuelta calle bloque ciudad
  no_calle cp pais codigo estado revision_lunes revision_martes revision_miercoles revision_jueves revision_viernes
  contrarecibo entrada_almacen folio_mercancia id_reglas acuse_soporte firma_quenmors firma_mrw recibido_quenmors
  recibido_mrw orden_compra otro pago_lunes pago_martes pago_miercoles pago_jueves pago_viernes proceso_pago
`;
/**
 * Holds `id_dato` and `id_cedula` followed by exactly the names of `datosGenerales`, in the same
 * order. The two are written out separately, so a name added to one does not reach the other.
 */
const logistica_quenmorsL = `
  Valor id_dato id_cedula foto_entrada firma_cliente fecha_cliente nocliente razon_social nombre_recibe
  segundo_nombre apellido puesto correo telefono_1 telefono_2 calle no_exterior no_interior colonia ciudad cp
  alcadia estado acceso_proveedor OC OC_copias factura factura_copias SUA SUA_copias TIA TIA_copias otro_doc
  otro_doc_copias permiso correo1 correo1_campo medio1 medio1_campo otro_med1 otro_med1_campo dias_solicitud cita
  correo2 correo2_campo medio2 medio2_campo otro_med2 otro_med2_campo dias_anticipacion entrada_almacen
  folio_recepcion contra_recibo firma_sello recibido_factura persona_autorizada sello_cliente oc3 id3 otro3 ninguno
  cofia zapato_seguridad chaleco otro4 otros_requisitos dias horas_I horas_F horasS_I horasS_F motivo motivo_desc
  devoluciones motivo_devolucion devolucion_desc motivo_estatus solicitud estatus
`;
/**
 * The `evidencias` list of the technical service path is this one without `id_evidencia` and
 * `id_cedula`; keep the remaining seven names in step when either changes.
 */
const evidencias_quenmorsL = `
  Valor id_evidencia id_cedula comentario foto fecha no_llamada page foto_despues fecha_foto_despues
`;
/**
 * Becomes the key `datosGenerales` by shorthand, while the longer `logistica_quenmorsL` keeps its
 * own key on the logistics path.
 */
const datosGenerales = `
  Valor foto_entrada firma_cliente fecha_cliente nocliente razon_social nombre_recibe segundo_nombre apellido puesto
  correo telefono_1 telefono_2 calle no_exterior no_interior colonia ciudad cp alcadia estado acceso_proveedor OC
  OC_copias factura factura_copias SUA SUA_copias TIA TIA_copias otro_doc otro_doc_copias permiso correo1
  correo1_campo medio1 medio1_campo otro_med1 otro_med1_campo dias_solicitud cita correo2 correo2_campo medio2
  medio2_campo otro_med2 otro_med2_campo dias_anticipacion entrada_almacen folio_recepcion contra_recibo firma_sello
  recibido_factura persona_autorizada sello_cliente oc3 id3 otro3 ninguno cofia zapato_seguridad chaleco otro4
  otros_requisitos dias horas_I horas_F horasS_I horasS_F motivo motivo_desc devoluciones motivo_devolucion
  devolucion_desc motivo_estatus solicitud estatus
`;
/**
 * Naming styles are mixed here, as in `DocNum`, `createDate`, `custmrName` and `closedate`.
 * JavaScript property names are case-sensitive, so tidying the capitals would produce different
 * names.
 */
const calls = `
  Valor DocNum id_llamada status_name name_problem nom_com createDate customer custmrName status problemTyp
  closedate closetime resolution foto_antes foto_despues fecha_foto_antes fecha_foto_despues comentario
`;
const ticket_documento = `
  Valor id_cliente numero_documento nombre_cliente nombreComercial tipo_servicio fecha_cierre hora_cierre
  descripcion
`;

/**
 * The collection path starts with `/app`, the other five with `/ZRT2/app`. Version-like parts such
 * as `2-1` and `7_4_50` belong to the key, so a script under another number needs an entry of its
 * own.
 */
export default {
  '/ZRT2/app/guardarBajaQuenmors.php': {
    datosCedulaGeneral: master,
    productos,
    datosProductos: 'Valor puesto firma_cliente correo',
  },
  '/ZRT2/app/guardarConteoQuenmors.php': {
    datosCedulaGeneral: master,
    inventario,
    conteo,
  },
  '/app/guardarCobranzaQuenmors2-1.php': {
    datosCedulaGeneral: master,
    cobranza,
    evidencia: 'Valor observacion foto fecha_registro',
    documentos: 'Valor no_documentos importe_app movimiento_realizado porque realizado',
  },
  '/ZRT2/app/quenmorsl/guardar_logistica.php': {
    datosCedulaGeneral: master,
    logistica_quenmorsL,
    evidencias_quenmorsL,
  },
  '/ZRT2/app/quenmors/servicioTecnico/guardarServicioTecnico7_4_50.php': {
    datosCedulaGeneral: master,
    evidencias: 'Valor comentario foto fecha no_llamada page foto_despues fecha_foto_despues',
    datosGenerales,
    calls,
    ticket_documento,
  },
  '/ZRT2/app/quenmors2/guardar_control.php': {
    control: `
      id_control id_usuario fecha hora_oficina geolocalizacion_oficina foto_oficina hora_arranque
      geolocalizacion_arranque foto_arranque hora_cierre geolocalizacion_cierre foto_cierre estatus
    `,
  },
} satisfies Takes;
