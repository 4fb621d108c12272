/*
 * Builds the field lists for three families of paths, kolmar, truloKitchens and KestaServ, from
 * one set of parts. The constants carry neutral names because the same list travels under
 * different fields: service is servicioTecnico for kolmar and datos_generales in the other two.
 * The kolmar entries are written out in the map, while the other families mostly share the
 * ready-made groups technical, minutes, delivery and answered. An edit to a part can thus reach
 * many paths at once.
 */
import { master, masterAlone, type Takes } from '../takes';

const service = `
  Valor foto_entrada nombre_cliente direccion telefono atencion email tipo_servicio firma_cliente fecha_cliente
  puesto foto_salida
`;
const machine = 'Valor equipo marca modelo no_serie fecha_registro';
/**
 * Used twice in technical, for the equipment photos and for the photos taken before. It writes
 * fecha_regristro where machine writes fecha_registro, and both spellings are field names to keep.
 */
const machinePhoto = 'Valor fase foto equipo fecha_regristro';
const part = 'Valor fase clave cantidad descripcion foto fecha_regristro';
const activities = `
  Valor equipo gabinete_exterior gabinete_interior quemadores paneles parillas vulvas_espreas paneles_control
  condensador evaporador motores compresor flautas sistema_hidraulico sistema_lavado empaques dereccion_fugas
  ajuste_electrico libricacion revision_operacion filtro_aire
`;
const components = `
  Valor equipo vulvas termostato control_presion sensor_flama quemadores turbinas resistencias sondas
  tarjeta_electronica compresor motor_difusores aspas contractores fuga_tuberia aislante_tuberia condfensador
  iluminacion empaques fuga
`;
/**
 * Mostly runs in threes of a reading, its estado_ and its evidencia_, as in voltaje,
 * estado_voltaje, evidencia_voltaje. The pattern isn't strict: fases goes with estado_fase, and
 * temperatura with evidencia_estado_temperatura, so the names can't be generated from the
 * readings.
 */
const readings = `
  Valor equipo voltaje estado_voltaje evidencia_voltaje corriente estado_corriente evidencia_corriente fases
  estado_fase evidencia_fase tipo_gas estado_gas evidencia_gas presion_gas estado_presion_gas evidencia_presion_gas
  presion_vapor estado_presion_vapor evidencia_presion_vapor temperatura estado_temperatura
  evidencia_estado_temperatura falla_reportada
`;

/**
 * A base that is always extended before use. For example, `${project} coordonador` gives these
 * names followed by coordonador; the line break that ends this text and the added space keep it
 * apart from puesto. The spelling depends on the path: the kolmar delivery adds coordinador, while
 * the kolmar minutes and both shared groups add coordonador.
 */
const project = `
  Valor foto_entrada empresa coordinador_obra nombre_cliente proyecto direccion firma_cliente fecha_cliente
  foto_salida puesto
`;
const zone = 'Valor nombre foto fecha_registro';
/**
 * Ties a machine to a zone by zona. The kolmar minutes and delivery append the same name to
 * readings, so that measurements carry their zone too.
 */
const zoneMachine = 'Valor zona equipo foto fecha_registro';
const remark = 'Valor acuerdo foto fecha_registro';
const note = 'Valor nota foto fecha_registro';

/**
 * Serves the kolmar checklist and, through answered, the survey and release checklists of the
 * other two families. The name mombre is taken as spelled.
 */
const checklist = `
  Valor proyecto pedido fecha referencia proyectos vendedor mombre razon_social direccion telefono rfc atencion
  puesto foto_entrada fecha_cliente foto_salida firma_cliente nombre_puesto
`;
const inspection = `
  Valor nombre_inspecciona tipo_inspeccion codigo ubicacion responsable_equipo foto_entrada foto_salida
  fecha_cliente firma_cliente
`;
/**
 * One answered question per row, whatever the form. It serves checklists and safety inspections
 * alike, so the questions themselves don't appear in these lists.
 */
const answer = 'Valor fase pregunta id valor tipo';
const evidence = 'Valor comentario area recorrido fecha foto';

/** What the servers of the two newer companies take alike. */
const datos_por_programar = 'Valor nombre_cliente id_cliente visita_programada id_usuario categoria fecha_programada';
/**
 * Both technical report paths outside kolmar point at this same object. A field needed by just one
 * of them calls for a separate object, or the other path would take it as well.
 */
const technical = {
  datos_generales: service,
  datos_equipo: machine,
  datos_evidencia_equipo: machinePhoto,
  datos_evidencia_antes: machinePhoto,
  datos_evidencia_refacciones: part,
  datos_check_list: activities,
  datos_check_list2: components,
  datos_equipo_despues: readings,
  datos_por_programar,
  datos_cedula_general: masterAlone,
};
const minutes = {
  datos_cedula_general: masterAlone,
  datos_generales: `${project} coordonador`,
  datos_zonas: zone,
  datos_observaciones: remark,
  datos_notas: note,
  datos_por_programar,
};
/**
 * Matches minutes except that it has no datos_zonas, so a field added to one for both forms must
 * be added to the other by hand.
 */
const delivery = {
  datos_cedula_general: masterAlone,
  datos_generales: `${project} coordonador`,
  datos_observaciones: remark,
  datos_notas: note,
  datos_por_programar,
};
/**
 * Stands for both the survey and the release checklist, which take identical fields in each
 * family: four paths in total.
 */
const answered = {
  datos_cedula_general: masterAlone,
  datos_check_list: answer,
  datos_evidencias: evidence,
  datos_generales: checklist,
  datos_por_programar,
};

/**
 * The safety path under truloKitchens is written out because it takes inspection as its general
 * data and has no datos_por_programar, so answered doesn't fit it. KestaServ has no such entry.
 * The kolmar CiberJuntas path has no master entry; its notes carry id_junta, which the shared note
 * list lacks.
 */
export default {
  '/ZRT2/app/kolmar/guardarReporteTecnico.php': {
    datosCedulaGeneral: master,
    servicioTecnico: service,
    datosEquipo: machine,
    evidenciaEquipo: machinePhoto,
    evidenciaRefacciones: part,
    checkList: activities,
    checkList2: components,
    datosEquipoDespues: readings,
  },
  '/ZRT2/app/kolmar/guardarMinutaCoordinador.php': {
    datosCedulaGeneral: master,
    minutaCoordinador: `${project} coordonador participantes`,
    zonasCoordinador: zone,
    equiposCoordinador: zoneMachine,
    datosCoordinador: `${readings} zona`,
    observaciones: remark,
    notas: note,
  },
  '/ZRT2/app/kolmar/guardarCheckList.php': {
    datosCedulaGeneral: master,
    datosGeneralesKolmar: checklist,
    checklistKolmar: answer,
    evidenciasKolmar: evidence,
  },
  '/ZRT2/app/kolmar/guardarInspeccion.php': {
    datosCedulaGeneral: master,
    datosGeneralesHse: inspection,
    checklistSeguridadHigiene: answer,
    fotoEvidenciaSeguridadHigiene: evidence,
  },
  '/ZRT2/app/kolmar/guardarEntrega.php': {
    datosCedulaGeneral: master,
    entregaKolmar: `${project} coordinador`,
    zonasEntrega: zone,
    equiposEntrega: zoneMachine,
    datosEntrega: `${readings} zona`,
    observacionesEntrega: remark,
    notasEntrega: note,
  },
  '/ZRT2/app/kolmar/guardarCiberJuntas_7_6_67.php': {
    datosGenerales: `
      id_dato tipo_cedula empresa coordinador_obra nombre_cliente proyecto coordinador direccion participantes
      fecha_registro id_usuario geolocalizacion_entrada estado_enviado fecha_salida geolocalizacion_salida fecha_envio
    `,
    datosNotas: 'id_dato id_junta nota foto fecha_registro',
  },

  '/ZRT2/app/truloKitchens/guardarReporteTecnico_7_5_17.php': technical,
  '/ZRT2/app/truloKitchens/guardarMinutaCoordinador_7_5_17.php': minutes,
  '/ZRT2/app/truloKitchens/guardarCheckListLevantamiento_7_5_17.php': answered,
  '/ZRT2/app/truloKitchens/guardarCheckListLiberacion_7_5_17.php': answered,
  '/ZRT2/app/truloKitchens/guardarEntrega_7_5_17.php': delivery,
  '/ZRT2/app/truloKitchens/guardarSeguridadHigiene.php': {
    datos_cedula_general: masterAlone,
    datos_check_list: answer,
    datos_evidencias: evidence,
    datos_generales: inspection,
  },

  '/ZRT2/app/KestaServ/PRUEBAS/guardarReporteTecnico_7_5_17.php': technical,
  '/ZRT2/app/KestaServ/PRUEBAS/guardarMinutaCoordinador_7_5_17.php': minutes,
  '/ZRT2/app/KestaServ/PRUEBAS/guardarCheckListLevantamiento_7_5_17.php': answered,
  '/ZRT2/app/KestaServ/PRUEBAS/guardarCheckListLiberacion_7_5_17.php': answered,
  '/ZRT2/app/KestaServ/PRUEBAS/guardarEntrega_7_5_17.php': delivery,
} satisfies Takes;
