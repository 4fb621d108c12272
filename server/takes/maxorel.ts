/*
 * Describes what the maxorel paths take for corrective and preventive visits, audits, pending
 * slips and look-ups. The lists that visits have in common are gathered in visit, which is spread
 * into each visit entry and then extended or partly replaced. Entries that match entirely share
 * one object, older or audit. Because of the spreads, the order of properties matters: a later one
 * with the same name wins.
 */
import { master, masterAlone, type Takes, text } from '../takes';

/**
 * Used by the visit entries other than guardar_PMP.php, and by the audits. Spellings such as
 * diagnotico_corecto and extracion are the names as taken.
 */
const visita_maxorel = `
  Valor id_cedula no_orden fecha foto_llegada tipo_servicio cliente sucursal_cliente id_cliente direccion ciudad
  telefono correo equipo marca modelo serie ml orden_prospecto id_visita_calendario id_sucursal_si id_equipo
  equipo_asignado type_equipo falla_reportada como_encontro otras_condiciones voltaje amp wc tierra_fisica
  diagnotico_corecto nombre_comercial comentarios_entrega trabajo_realizado como_entrego otras_condiciones2 papeleta
  refacciones viaticos H_viaje H_espera H_trabajo H_totales observaciones_papeleta firma_cliente fecha_cliente
  foto_sello puesto numero_socio firma_tecnico foto_salida estatus_ced fecha_papeleta id_servidor filtro extracion
  transformadores_rational fusibles_rational gas_30 gas_20 observacion_rational
`;
const checklist_maxorel = 'Valor id_cedula fase pregunta valor tipo no_pregunta id_equipo';
const fotos_check = 'Valor id_foto id_cedula foto pregunta fase observaciones fecha_foto no_pregunta id_equipo';
const fotos_diagnostico = 'Valor id_foto id_cedula foto fecha tipo';
const diagnostico_maxorel = 'Valor foto_diagnostico falla_en diagnostico sw usbInfo usbHa';
/**
 * Has no id_cedula, whereas the pending slip further down needs one and so uses its own list,
 * line.
 */
const papeleta = `
  Valor cantidad descripcion fecha_registro foto_papeleta id_papeleta numero_parte motivo_pr prioridad id_equipo
`;
const refacciones = 'Valor id_refaccion id_cedula foto_refa numero_parte descripcion parte fecha_registro id_equipo';
const encuesta_serv = 'Valor id_cedula recomienda rapidez capacidad atencion satisfaccion fecha_encuesta';
const fotos_posteriores = 'Valor id_evidencia id_cedula foto fecha_registro';
/**
 * Covers the same ground as the visit list for one machine, but under other names: volts for
 * voltaje, tierra for tierra_fisica, horas_viaje for H_viaje, and extraccion for extracion.
 * Copying names between the two lists would break the match.
 */
const datos_eq = `
  Valor id_datos id_cedula fase nombre marca modelo serie numero_id volts amp tierra breaker ml wc estatus
  observaciones otras_condiciones comentarios_entrega trabajo_realizado como_entrego solucion_visita papeleta
  observaciones_papeleta viaticos refacciones horas_viaje horas_espera horas_trabajo horas_totales
  transformadores_rational fusibles_rational gas_20 gas_30 observacion_rational diagnotico_corecto filtro extraccion id_servidor
  id_servidor2
`;
const diagnostico_maxorelQVX = 'Valor id_cedula comentario pregunta';
const datos_generales_serv = `
  Valor no_orden fecha foto_llegada tipo_servicio cliente sucursal_cliente id_cliente direccion ciudad telefono
  correo equipo marca modelo serie ml tecnico estatus_ced
`;
/**
 * Takes the place of visita_maxorel on guardar_PMP.php. It is shorter, without id_cedula for one,
 * yet it includes foto_diagnostico, which the full list doesn't have.
 */
const canteen = `
  Valor no_orden fecha foto_llegada tipo_servicio id_cliente cliente nombre_comercial sucursal_cliente direccion
  ciudad telefono correo equipo marca modelo serie ml voltaje amp wc tierra_fisica falla_reportada como_encontro
  foto_diagnostico comentarios_entrega diagnotico_corecto trabajo_realizado como_entrego papeleta refacciones
  viaticos H_viaje H_espera H_trabajo H_totales firma_cliente foto_sello foto_salida firma_tecnico fecha_cliente
`;
const Aud_Tec = 'Valor AT_ID_cedula AT_P8 AT_P9 AT_P10 AT_P11 AT_P12 AT_P13 AT_P14 AT_P15 AT_P17 AT_P18';
const Aud_General = `
  Valor AG_ID_cedula AG_Auditoria AG_CaliGen AG_Cali AG_Obse AG_correo AG_Puesto AG_ID_Tecnico AG_Tecnico
`;
/**
 * The three audit lists prefix their names and differ in case: SV_ID_Cedula here, but AT_ID_cedula
 * and AG_ID_cedula in the others.
 */
const SV_Fotos = 'Valor SV_ID_Fotos SV_ID_Cedula SV_Recorrido SV_Proceso SV_titulo SV_FechaHora SV_Foto';

/** What the servers take of every visit. */
const visit = {
  visita_maxorel,
  checklist_maxorel,
  fotos_check,
  fotos_diagnostico,
  diagnostico_maxorel,
  papeleta,
  refacciones,
  encuesta_serv,
  fotos_posteriores,
};
/**
 * Shared by the cold, hot and Rational paths. guardar_QVX.php takes all of this plus datos_eq, so
 * a change meant for all four has to be made there too.
 */
const older = { datosCedulaGeneral: master, ...visit, diagnostico_maxorelQVX, datos_generales_serv };
/**
 * Takes visita_maxorel by itself and not the whole of visit, so an audit carries no checklist,
 * slip or survey lists.
 */
const audit = { datosCedulaGeneral: master, Aud_Tec, Aud_General, SV_Fotos, visita_maxorel };

/**
 * The nine names of papeleta plus id_cedula, without Valor. Both pending slip shapes start from
 * it: the first adds three names, the second six. The line break at its end keeps the added names
 * apart from motivo_pr.
 */
const line = `
  id_papeleta id_cedula foto_papeleta numero_parte descripcion prioridad cantidad fecha_registro id_equipo motivo_pr
`;

/**
 * In guardar_PMP.php, visita_maxorel: canteen comes after ...visit and so replaces the list that
 * was spread in; placed before it, canteen would be lost. guardar_Preventivo.php is the one visit
 * path with masterAlone in place of master. The pending slip maps to an array of two shapes that
 * share the fields papeleta and db_development and differ in the names inside papeleta. Path keys
 * are case-sensitive, and maxorel, maxorelIndustrial and maxorelindustrial all occur.
 */
export default {
  '/ZRT2/app/maxorel/guardar_Correctivo.php': { datosCedulaGeneral: master, ...visit },
  '/ZRT2/app/maxorel/guardar_Preventivo.php': {
    datosCedulaGeneral: masterAlone,
    ...visit,
    datos_eq,
    diagnostico_maxorelQVX,
  },
  '/ZRT2/app/maxorel/guardar_PMP_Frio.php': older,
  '/ZRT2/app/maxorel/guardar_PMP_Caliente.php': older,
  '/ZRT2/app/maxorel/guardar_PMP_Rational.php': older,
  '/ZRT2/app/maxorel/guardar_PMP.php': {
    datosCedulaGeneral: master,
    ...visit,
    visita_maxorel: canteen,
    diagnostico_maxorelQVX: 'Valor comentario pregunta',
    datos_eq,
    datos_generales_serv,
  },
  '/ZRT2/app/maxorel/guardar_QVX.php': {
    datosCedulaGeneral: master,
    ...visit,
    diagnostico_maxorelQVX,
    datos_eq,
    datos_generales_serv,
  },
  '/ZRT2/app/maxorel/guardar_AuditoriaTecnico.php': audit,
  '/ZRT2/app/maxorel/guardar_AuditoriaSupervisorTecnico.php': audit,
  '/ZRT2/app/maxorel/guardar_AuditoriaLider.php': audit,

  // A slip that was left pending, of a visit or of one of its machines.
  '/ZRT2/app/maxorel/guardar_papeleta.php': [
    { papeleta: `${line} type_equipo id_servidor observaciones_papeleta`, db_development: text },
    {
      papeleta: `${line} id_servidor id_servidor2 observaciones_papeleta_equipo nombre modelo serie`,
      db_development: text,
    },
  ],

  '/app/VisitasServZonder.php': 'IdUsuario isDbDevelopServ',
  '/ZRT2/app/ARCHIVOSJSONS/maxorelindustrial/equiposProspectos.php': 'id_prospecto id_suc_prospecto datos_ambiente',
  '/ZRT2/app/ARCHIVOSJSONS/getPartesServ.php': '',
  '/ZRT2/app/ARCHIVOSJSONS/getPartesServ_desc.php': '',
  '/ZRT2/app/ARCHIVOSJSONS/getPartesServ_dev.php': '',
  '/ZRT2/app/ARCHIVOSJSONS/getPartesServ_desc_dev.php': '',
  '/ZRT2/app/serv/buscar_cedula.php': 'modelo_b serie_b',
  '/ZRT2/app/serv/historicoServ.php': 'IdUsuario id_empresa',
  '/ZRT2/app/maxorelIndustrial/datosGeneralesPdfCorrectivo.php': 'id_cedula tipo_cedula db_development',
  '/ZRT2/app/maxorelIndustrial/datosGeneralesPdfPreventivo.php': 'id_cedula tipo_cedula db_development',
  '/ZRT2/app/maxorelIndustrial/enviarReporteHistorialCorreo.php': 'correo id_cedula db_development',
} satisfies Takes;
