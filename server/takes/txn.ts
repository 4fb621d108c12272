/*
 * Maps the scripts of one forklift service to their names, in two styles. Whole reports go to a
 * single path with several keyed lists beside `master`, while reports being filled are split into
 * sections, each with its own path and a bare string of names. Section strings grow from a common
 * base by template, and matching paths for reading back take only `idCedula`. None of the lists
 * here opens with `Valor`.
 */
import { master, type Takes, text } from '../takes';

const datosLevantamiento = `
  id_cedula foto_entrada nombre_cliente nombre_contacto telefono_contacto correo_contacto orden_servicio id_visita
  marca modelo numero_serie tipo_motor tipo_boquilla tipo_combustible tipo_mastil odometro comentario_equipo
  lugar_reparacion reparo_visita firma_cliente fecha_cliente foto_salida fecha_envio
`;
/**
 * Overlaps with `datosLevantamiento` in contact, machine and signature names but is written out on
 * its own, so a shared name has to be changed in both.
 */
const datosMantenimiento = `
  id_cedula foto_entrada nombre_cliente nombre_contacto telefono_contacto correo_contacto tipo_servicio
  orden_servicio id_visita marca modelo numero_serie odometro foto_equipo firma_cliente fecha_cliente foto_salida
  fecha_envio
`;
/**
 * The names ending in `_prospeccion` belong to the questions of the sales visit. The online
 * `prospeccion.php` section uses other, shorter names such as `objetivo` and `necesidad`, so the
 * two lists cannot stand in for each other.
 */
const datosVenta = `
  id_cedula orden_servicio foto_entrada id_visita nombre_cliente rfc_cliente nombre_contacto telefono_contacto
  correo_contacto tipo_visita comentario_antes comentario_despues objetivo_prospeccion necesidad_prospeccion
  marca_montacargas_prospeccion numero_montacargas_prospeccion status_montacarga_prospeccion venc_contrato
  marca_llantas_prospeccion tipo_llantas_prospeccion mediadas_prospeccion resolvio_prospeccion por_que_prospeccion
  vista_prospeccion cuando_prospeccion presente_prospeccion cuales_prospeccion copetencia_prospeccion
  sugerencia_prospeccion comentarios_prospeccion no_activo no_contrato conclusion_servicio firma_cliente
  fecha_cliente foto_salida fecha_envio
`;
/**
 * Also serves as `evidenciaServicio`, so the sales and service reports have the same evidence
 * names; `fase` sits beside the photo in both.
 */
const evidenciaVenta = 'id_cedula fase comentario foto fecha_regristro';
/**
 * Opens with the same twelve names as `datosVenta`, up to `comentario_despues`, and closes with
 * the same seven from `no_activo` on. Only the middle differs, so a change at either end probably
 * concerns both lists.
 */
const datosServicio = `
  id_cedula orden_servicio foto_entrada id_visita nombre_cliente rfc_cliente nombre_contacto telefono_contacto
  correo_contacto tipo_visita comentario_antes comentario_despues observaciones_prospeccion estado_monta
  numero_monta tipo_monta marca mantenimiento no_activo no_contrato conclusion_servicio firma_cliente fecha_cliente
  foto_salida fecha_envio
`;

/**
 * The two roots differ only by the leading `/ZRT2`. Scripts that store a section mostly use this
 * one and those that read it back mostly use `VIEWS`, with one exception each way:
 * `getDatosGenerales.php` is here, and `setCedulaPendiente.php` is under `VIEWS`.
 */
const SECTIONS = '/app/txn/online_request';
const VIEWS = '/ZRT2/app/txn/online_request';

/** What every section tells of its report, and what those with a photo add. */
const section = 'idCedulaServer cliente usuario recorrido modulo';
/**
 * Expands to `idCedulaServer cliente usuario recorrido modulo foto fecha_registro`, and five
 * section paths add their own names behind it. The maintenance `antes.php` section starts from
 * `section` instead, because its photos are called `foto_equipo` and `foto_observacion`.
 */
const photographed = `${section} foto fecha_registro`;
/**
 * The sales section uses this as it stands and the service section adds `odometro`, the same
 * difference as between `datosEquipoVenta` and `datosEquipoServicio` below. The spelling differs
 * from those two, `tipoMotor` here against `tipo_motor` there.
 */
const forklift = `${section} marca tipoMotor marcaMotor modelo serie aditamentos`;

/**
 * Reading paths take `idCedula`, while the section lists built on `section` carry
 * `idCedulaServer`, so the names are not interchangeable. `consultaOrdenTXN.php` has two lists,
 * and the longer one contains both names of the shorter, `os` and `funcion`, so their presence
 * alone does not tell the two apart. The many computed keys must stay distinct, since a repeated
 * one would silently replace the earlier entry.
 */
export default {
  '/ZRT2/app/guardarLevantamientoTXN.php': {
    datosCedulaGeneral: master,
    datosLevantamiento,
    evidenciaLevantamiento: 'id_cedula observacion foto_observacion fecha_regristro',
  },
  '/ZRT2/app/guardarMantenimientoTXN.php': {
    datosCedulaGeneral: master,
    datosMantenimiento,
    evidenciaMantenimiento: 'id_cedula fase descripcion foto_decripcion fecha_regristro',
  },
  '/ZRT2/app/guardarVentaTXN.php': {
    datosCedulaGeneral: master,
    datosVenta,
    evidenciaVenta,
    datosEquipoVenta: 'id_cedula marca tipo_motor marca_motor modelo serie aditamentos',
  },
  '/ZRT2/app/guardarServicioTXN.php': {
    datosCedulaGeneral: master,
    datosServicio,
    evidenciaServicio: evidenciaVenta,
    datosEquipoServicio: 'id_cedula marca tipo_motor marca_motor modelo serie aditamentos odometro',
  },

  // How far a report has come, and the problems found: lists without names
  '/ZRT2/app/txn/actualizacion_cedula.php': { arrProcesoTXN: text },
  '/ZRT2/app/txn/finalizacion_cedula.php': { arrFinTXN: text },
  '/ZRT2/app/txn/prInicio.php': { arrInicioPr: text },
  '/app/txn/getHallazgosTXN.php': 'id_usuario rangoFecha',

  '/ZRT2/app/consultaOrdenTXN.php': ['os funcion', 'IdUsuario id_empresa day month year day2 month2 year2 os funcion'],
  '/pages_txn/calendar/includes/getStatusOS.php': 'key',

  // Reports that are being filled
  [`${SECTIONS}/setDatosGeneralesInicio.php`]: `
    id_usuario nombre_usuario fecha_entrada geolocalizacion_entrada id_cliente horario_programado foto_llegada
    tipo_servicio nombre_cliente
  `,
  [`${SECTIONS}/setTipoCedulaInicio.php`]: `
    nombreCliente fotoLlegada rfc nombreContacto telefono email tipoServicio datosCliente ordenServicio
    nombreClienteTXN idClienteTXN tipoDeCedula id_cedula
  `,
  [`${SECTIONS}/setDatosGeneralesCalendario.php`]: `
    id_usuario nombre_usuario fecha_entrada geolocalizacion_entrada id_cliente horario_programado foto_llegada
    tipoCedula nombre_cliente orden_servicio nombre_contacto datos_cliente rfc telefono_contacto correo_contacto marca
    tipo_motor estatus marca_motor modelo serie aditamentos id_visita modelo_motor no_contrato no_activo tipo_servicio
  `,
  [`${SECTIONS}/levantamiento/revisionDelEquipo.php`]: `
    ${photographed} comentariosEquipo lugarReparacion reparado observaciones
  `,
  [`${SECTIONS}/levantamiento/datosDelEquipo.php`]: `
    ${section} marca modelo serie motor boquilla combustible mastil odometro
  `,
  [`${SECTIONS}/mantenimiento/antes.php`]: `
    ${section} fecha_registro orden marca modelo serie odometro descripcion foto_equipo foto_observacion
  `,
  [`${SECTIONS}/mantenimiento/despues.php`]: `${photographed} observacion fase`,
  [`${SECTIONS}/ventas/prospeccion.php`]: `
    ${section} objetivo necesidad marca numero pregunta1 cuandoc marcall llantas medidas pregunta2 porque pregunta3
    cuando pregunta4 cuales competencia sugerencia comentarios
  `,
  [`${SECTIONS}/ventas/datosDelEquipo.php`]: forklift,
  [`${SECTIONS}/ventas/evidenciaDeCierre.php`]: `${photographed} comentarios`,
  [`${SECTIONS}/servicios/antes.php`]: `${photographed} comentarios`,
  [`${SECTIONS}/servicios/despues.php`]: `${photographed} comentarios`,
  [`${SECTIONS}/servicios/datosDelEquipo.php`]: `${forklift} odometro`,
  [`${SECTIONS}/servicios/datosDeMantenimiento.php`]: `
    ${section} observaciones estadoGeneral numeroMontacargas tipo marca requiereMantenimiento
  `,
  [`${SECTIONS}/servicios/valoresDeMantenimiento.php`]: `${section} numeroActivo numeroContrato`,
  [`${VIEWS}/setCedulaPendiente.php`]: 'idCedulaServer usuario recorrido modulo tipoReporte cliente',

  // What was told of them
  [`${SECTIONS}/getDatosGenerales.php`]: 'idCedula',
  [`${VIEWS}/levantamiento/getRevisionDelEquipo.php`]: 'idCedula',
  [`${VIEWS}/levantamiento/getDatosDelEquipo.php`]: 'idCedula',
  [`${VIEWS}/mantenimiento/getAntes.php`]: 'idCedula',
  [`${VIEWS}/mantenimiento/getDespues.php`]: 'idCedula',
  [`${VIEWS}/ventas/getProspeccion.php`]: 'idCedula',
  [`${VIEWS}/ventas/getDatosDelEquipo.php`]: 'idCedula',
  [`${VIEWS}/ventas/getEvidenciaDeCierre.php`]: 'idCedula',
  [`${VIEWS}/servicios/getAntes.php`]: 'idCedula',
  [`${VIEWS}/servicios/getDespues.php`]: 'idCedula',
  [`${VIEWS}/servicios/getDatosDelEquipo.php`]: 'idCedula',
  [`${VIEWS}/servicios/getDatosDeMantenimiento.php`]: 'idCedula',
  [`${VIEWS}/servicios/getValoresDeMantenimiento.php`]: 'idCedula',
} satisfies Takes;
