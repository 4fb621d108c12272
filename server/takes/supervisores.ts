/*
 * Maps supervisor report scripts to the names they go with, from one large general report to small
 * single-topic ones. The general report and the topic reports draw on the same list constants, so
 * one edit can touch several tables. Two small objects, `receipt` and `start`, each serve a pair
 * of paths. Nearly all paths are built from one folder prefix, and shorthand makes the constants'
 * names the keys.
 */
import { master, type Takes } from '../takes';

/**
 * Used alone for the weekly programme and as the start of the longer periodic list, which adds
 * seven names from `semanal` to `fecha_vencimiento`. `Valor` therefore still comes first in the
 * longer list, and the nested line breaks are only more whitespace between names.
 */
const routine = `
  Valor id_registro id_cedula id version id_sitio sitio operador area_general area_especifica activi_especifica zona
  hora Necesidad_hora frecuencia tecnica_limpieza tipo_limpieza matutino vespertino nocturno lunes martes miercoles
  jueves viernes sabado domingo checked
`;
const checklist = 'Valor id_checklist id_cedula nombre_material fecha sitio encargado disponible comentariocheck';
/**
 * Shared by the general report and the machinery report; `correcciones` goes with the first only
 * and `maquinarias` with the second only.
 */
const tickets = `
  Valor id_tickets id_cedula foto_ticket nombre_usuario nombre_maquina no_serie folio comentarios tipo_ticket
  fecha_registro
`;
const correcciones = `
  Valor id_coreccion id_cedula accion estatus id_ticket fecha folio_mmto nombre_entrega consumibles costo_reparacion
  recomendaciones
`;
const maquinarias = `
  Valor id_maquina id_cedula sitio nombre_recibe nombre_maquina no_serie marca modelo propietario propietario_mmto
  fecha_maquina
`;
/**
 * Used by the general report and by the corrective cleaning report, under the same key in both.
 */
const TicketsLimpieza = `
  Valor id_entrada id_cedula solicitud observaciones evidencia fecha_solicitud fecha_atencion evidencia_desp
`;
/**
 * Not the list of the site report: that one is inline under the plural key `solicitud_materiales`
 * and has six names, with neither unit nor price.
 */
const solicitud_material = `
  Valor id_solicitud id_cedula codigo_material nombre_material unidad cantidad_existencia cantidad_solicitada
  precio_unitario fecha_solicita quiem_solicita
`;
/**
 * The handover within the general report. It has `id_entrega`, `obser_gene` and `foto_evi`, which
 * `datos_entrega`, the list of the separate handover report, does not.
 */
const entrega_turno = `
  Valor id_entrega id_cedula nombre_entrega cleaning_asign cleaning_dejan t_rutinas no_tarjetas_acces_dejan
  radios_asign radios_dejan cel_cargador c_tablet herraminetas_asign herramientas_dejan activi_pendi obser_gene
  foto_evi
`;
/**
 * Shared by the general report and the separate survey report, so a question added here is added
 * to both.
 */
const encuesta_pelmo2 = `
  Valor id_cedula nombre_clie puesto recomienda_QL uniforme_completo tiempo_forma seguimiento_sp comentarios
`;
const datos_entrada_materiales = `
  Valor id_pedidoDetalle id_pedido id_sitio nombre_sitio estado_completo nombre_recibe fecha_pedido
  comentario_general foto_entrada_material fecha_entrada
`;

/**
 * Goes into the general report and into the cleaning programme report, where it stands beside a
 * list that has `comentgeneral` too.
 */
const ProgramLimpComent = 'Valor id_cedula usuario comentgeneral';
const consumibles = 'Valor id_consumible id_cedula nombre_maquina modelo_maquina consumible';

/** The header of the reports on one topic. */
const datos_maquinaria = `
  Valor id_cedula foto_inicio id_cliente cliente firma_cliente fecha_cliente foto_salida encargado_turno turno
  firma_especialista
`;
/**
 * Accompanied on its path by `datos_maquinaria`, which there stands under `datos_generales`
 * instead of its own name.
 */
const datos_entrega = `
  Valor id_cedula nombre_entrega cleaning_asign cleaning_dejan t_rutinas no_tarjetas_acces_dejan radios_asign
  radios_dejan cel_cargador herramientas_asign herramientas_dejan activi_pendi
`;
const listado_material = `
  Valor id_entrada id_cedula nombre_material codigo_material fecha_alta sitio inventario_sitio supervisor_alta precio
`;

/**
 * Its `entrada_materiales` lacks the `id_entrada` and `id_cedula` that open the list of the same
 * key in the general report. The five names after them are the same, so a change to those has to
 * be made in both places.
 */
const receipt = {
  datos_cedula_general: master,
  datos_entrada_materiales,
  entrada_materiales: 'Valor id_pedido sitio codigo_material cantidad_entrada fecha_recibe',
};
/**
 * Has no `master` entry; the user, shift and client names are in its single list instead. The
 * plain and the `dev_` script share the object, so they stay identical.
 */
const start = {
  datos_inicio_cedula: `
    id_usuario nombre_usuario turno fecha_entrada geolocalizacion_entrada tipo_cedula id_cliente nombre_cliente
    fecha_envio foto_inicio
  `,
};

/**
 * Prefix of nearly every key below. The attendance path at the end lies in another folder and is
 * written out in full.
 */
const SCRIPTS = '/ZRT2/app/pelmo2';

/**
 * General and receipt tables use the key `datos_cedula_general`, the topic reports
 * `datosCedulaGeneral`, both holding `master`; copy the spelling from the right group when adding
 * a path. Keys are computed from template strings, so if two came out equal the later entry would
 * silently replace the earlier.
 */
export default {
  [`${SCRIPTS}/guardar_reporte_general.php`]: {
    datos_cedula_general: master,
    datos_generales_pelmo2: 'Valor id_cedula foto_inicio cliente encargado_turno turno firma_cliente',
    programa_limpieza_filtrado_dia_semana: routine,
    programa_limpieza_otros_filtrado_periodo: `
      ${routine} semanal quincenal mensual bimestral trimestral semestral fecha_vencimiento
    `,
    programa_limpieza_cuestionario_operador: 'Valor id_dato id_cedula operador tipo_personal actividades_realizadas',
    ProgramLimpComent,
    checklist,
    tickets,
    correcciones,
    TicketsLimpieza,
    solicitud_material,
    entrada_materiales: 'Valor id_entrada id_cedula id_pedido sitio codigo_material cantidad_entrada fecha_recibe',
    entrega_turno,
    encuesta_pelmo2,
  },
  [`${SCRIPTS}/guardarReporteGeneralEntradaMaterial_7_5_39.php`]: receipt,
  [`${SCRIPTS}/guardarReporteGeneralEntradaMaterial.php`]: receipt,

  // The reports on one topic
  [`${SCRIPTS}/guardarEntregaTurno.php`]: {
    datosCedulaGeneral: master,
    datos_entrega,
    datos_generales: datos_maquinaria,
  },
  [`${SCRIPTS}/guardar_ProgramaLimpieza.php`]: {
    datosCedulaGeneral: master,
    datos_maquinaria,
    ProgramLimp: 'Valor id_cedula usuario id_limpieza fecha status comentgeneral',
    ProgramLimpComent,
  },
  [`${SCRIPTS}/guardar_LimpiezaCorrec.php`]: { datosCedulaGeneral: master, datos_maquinaria, TicketsLimpieza },
  [`${SCRIPTS}/guardar_Maquinaria.php`]: { datosCedulaGeneral: master, datos_maquinaria, maquinarias, tickets },
  [`${SCRIPTS}/guardar_encuestaPelmo2.php`]: { datosCedulaGeneral: master, datos_maquinaria, encuesta_pelmo2 },
  [`${SCRIPTS}/guardar_Sitio.php`]: {
    datosCedulaGeneral: master,
    datos_maquinaria,
    listado_material,
    solicitud_materiales: 'Valor id_solicitud id_cedula sitio quiem_solicita codigo_material cantidad_solicitada',
    entrada_material: 'Valor id_entrada id_cedula nom_material fecha_recepcion quien_recibe cant_recibe',
    consumibles,
  },

  // What is told outside any report
  [`${SCRIPTS}/guardarInicioCedulaReporteGeneral.php`]: start,
  [`${SCRIPTS}/dev_guardarInicioCedulaReporteGeneral.php`]: start,
  [`${SCRIPTS}/getTicketsMaquinaria.php`]: 'rangoFecha',
  [`${SCRIPTS}/getDataTicketMaquinaria.php`]: 'id_cedula',
  [`${SCRIPTS}/cerrarTicketMaquinaria.php`]: 'id_ticket',
  [`${SCRIPTS}/guardarTicketCliente.php`]: {
    datos_tickets: 'solicitud observaciones fotografia_antes id_usuario_levanta fecha_levanta id_sitio',
  },
  [`${SCRIPTS}/mostrarTicketCliente.php`]: 'id_sitio cerrar',
  [`${SCRIPTS}/cerrarTicketLimpiezaCliente.php`]:
    'id_ticket id_usuario_atiende fecha_cierre comentario_general fotografia_despues',
  '/PelmoIndicadores/php/AsistenciaDiaria.php': 'site_key nameday',
} satisfies Takes;
