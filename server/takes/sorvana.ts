/*
 * Maps eight script paths to keyed lists of names for visits, deliveries, collections, laundry
 * checks and equipment work. Small lists are shared between tables, and two prepared objects carry
 * what several equipment paths have in common: `header` is spread into a larger table, `machines`
 * is used whole. Shorthand turns many constants into keys, so their spelling and capitals matter
 * as much as their contents.
 */
import { master, type Takes } from '../takes';

const visitaSorvana = `
  Valor id_datos id_cedula foto_inicio id_cliente nombre_cliente nombre_contacto correo telefono estatus_cliente
  firma_cliente foto_salida observaciones_generales estado_cuenta permite_almacen persona_cuenta correo_cuenta
`;
/**
 * Each of the three photos has its own date: `foto` goes with `fecha`, and the `durante` and
 * `despues` photos with the dates named after them.
 */
const equiposSQ = `
  Valor id_equipos id_cedula estado descripcion equipo cantidad motivo comentarios ubicacion foto foto_durante
  foto_despues fecha fecha_foto_durante fecha_foto_despues
`;
const entrenaSQ = `
  Valor id_entrena id_cedula tipo persona_capacita puesto_capacita tema_capacita comentarios foto fecha
`;
/**
 * Shared by the visit, delivery and collection paths.
 */
const pedidosSQ = 'Valor id_producto id_cedula codigo descripcion inventario_dia cantidad_solicitada comentarios';
/**
 * Differs from `datosentregasSQ` in the case of its first letter, and both names are keys. This
 * one also has `id_cedula`, `localizacion`, `observaciones_generales` and `fecha`, so picking the
 * wrong constant changes both the key and the list without a type error from the name alone.
 */
const DatosentregasSQ = `
  Valor id_cedula foto_inicio id_cliente nombre_cliente nombre_contacto correo telefono id_visita firma_cliente
  foto_salida hora_entrada hora_salida colaborador direccion ciudad responsable territorio maquina horario
  localizacion observaciones_generales fecha
`;
/**
 * Also stands under `cobranzasSQ` on the collection path, so the name `foto_entrega` applies there
 * too.
 */
const entregasSQ = 'Valor id_entrega id_cedula comentarios foto_entrega fecha';
const DatoscobranzasSQ = `
  Valor id_cedula foto_inicio id_cliente nombre_cliente nombre_contacto correo telefono id_visita cobro porque_cobro
  firma_cliente observaciones_generales
`;
const Datos_lavanderia = `
  Valor id_cedula foto_inicio id_cliente nombre_cliente nombre_contacto correo telefono id_visita direccion puesto
  ciudad tipo_servicio comentarios_servicio firma_cliente foto_salida
`;
/**
 * Runs parallel to `resultados_lavado` from `apariencia` to `capacidad_lavadora`, then the
 * spellings part: `formulas_lavado` here is `formulas_lav` there, and `mangles` is `manglesitem`.
 * The two cannot be merged into one constant without changing names.
 */
const check_lavanderia = `
  Valor id_cedula apariencia rango olor estatico suavidad remocion_mancha hierro cloro pH efecto_cebra efecto_piling
  temperatura niveles_agua extraccion drenajes rotacion incrustacion manual_auto capacidad_lavadora
  cartulinas_lavado formulas_lavado clasificacion_ropa peso_ropa cargado_ropa tiempo_secado filtros_secadora mangles
  otros cloro_residual dureza_agua bicarbonatos pH2 hierro2
`;
const datosentregasSQ = `
  Valor foto_inicio id_cliente nombre_cliente nombre_contacto correo telefono id_visita firma_cliente foto_salida
  hora_entrada hora_salida colaborador direccion ciudad responsable territorio maquina horario
`;
/**
 * Covers three photos with a date for each. The shorter `surveyed` has one photo and one date, and
 * each of its names occurs here as well.
 */
const evidencias_equipo = `
  Valor id_evidencia id_cedula fecha fecha_foto_despues fecha_foto_durante foto foto_despues foto_durante equipo
  quimico comentarios fase condiciones_equipo area nombre_equipo otro_equipo
`;
const equipo_comision = 'Valor equipo cantidad reporte';
/**
 * Placed under the key `evidencias_equipo` in `machines`, the same key that the longer list has on
 * the odour and installation paths. The key alone therefore does not tell which list applies.
 */
const surveyed = 'Valor id_evidencia id_cedula foto equipo quimico fecha comentarios fase condiciones_equipo';
const inventario_producto = `
  Valor id_producto id_cedula nombre_producto presentacion existencia_dos existencia_alm comentarios
`;
/**
 * Photos and comments come in two pairs, one for the analysis and one for the process, each placed
 * after the readings it belongs with.
 */
const dosificadores_lavanderia = `
  Valor nombre_equipo lavad_rdio dureza_agua solidos cloro detergente secante tempe_agua foto_analisis
  comentario_analisis lav_rdio2 brazo_lavado charola_desperdicios filtro_bomba tubo_rebosaderos presion_brazos
  bomba_lavado valvula_solenoide_llenado temp_prelav temp_lava temp_enju canastillas sistema_calentamiento
  cortinas_exterior microswitch_encendido timmer control_nivel transportador microswitch_puerta desague_maquina
  foto_proceso comentario_proceso
`;
/**
 * Has no `id_cedula`, unlike `check_lavanderia`, and opens with three numbered questions.
 */
const resultados_lavado = `
  Valor pregunta1 pregunta2 pregunta3 apariencia rango olor estatico suavidad remocion_mancha hierro cloro pH
  efecto_cebra efecto_piling temperatura niveles_agua extraccion drenajes rotacion incrustacion manual_auto
  capacidad_lavadora cartulinas_la formulas_lav clasi_ropa peso_ropa cargado_agua tiempo_secado filtro_secadora
  manglesitem othersitem
`;
const dosificadores_detergente = `
  Valor seccion modelo dosificador_detergente tablilla_electronica transferencia bomba_detergente bomba_enjuague
  manguera_enjuague manguera_detergente manguera_poli valvula_check sensor_conductor contenedor_polvo
  valvula_solenoide alcalinidad_tanque dosificador_aditivo limpieza_dosificador numero_canastillas lavance_100
  lavance_145 portagalones otros foto_dosificador comentario_dosificador
`;
/**
 * The constant's name occurs again as a name inside its own list: outside it is the key of the
 * table, inside it is one entry.
 */
const biodigestor = `
  Valor id_dato id_cedula calibracion programacion manguera_bomba manguera_poliet tablilla_electronica
  transferencia_vca bateria biodigestor limpieza_dosificador comentario_biodigestor foto_antes fecha_foto_antes
  foto_durante fecha_foto_durante foto_despues fecha_foto_despues
`;

/**
 * Spread into two tables, which copies its two keys into each new object; a key added here reaches
 * both, while one added after the spread stays local to that path.
 */
const header = { datosCedulaGeneral: master, datosentregasSQ };
/**
 * Uses `datos_cedula_general` and `datos_entregas` where `header` has `datosCedulaGeneral` and
 * `datosentregasSQ`, though the values behind them are the same. Spreading `header` here would add
 * keys instead of replacing these.
 */
const machines = {
  datos_cedula_general: master,
  datos_entregas: datosentregasSQ,
  evidencias_equipo: surveyed,
  equipo_comision,
  inventario_producto,
  dosificadores_lavanderia,
  resultados_lavado,
  dosificadores_detergente,
  biodigestor,
};

/**
 * The last two paths point to the same `machines` object, so they cannot differ until one of them
 * gets an object of its own.
 */
export default {
  '/ZRT2/app/sorvana/guardar_visitaSorvana.php': {
    datosCedulaGeneral: master,
    visitaSorvana,
    equiposSQ,
    imagenSQ: 'Valor id_imagen id_cedula tipo estado cantidad ubicacion comentarios foto fecha',
    entrenaSQ,
    almacenSQ: 'Valor id_almacen id_cedula observaciones foto fecha',
    pedidosSQ,
  },
  '/ZRT2/app/sorvana/guardar_Entregas.php': { datosCedulaGeneral: master, DatosentregasSQ, entregasSQ, pedidosSQ },
  '/ZRT2/app/sorvana/guardar_Cobranza.php': {
    datosCedulaGeneral: master,
    DatoscobranzasSQ,
    cobranzasSQ: entregasSQ,
    pedidosSQ,
  },
  '/ZRT2/app/sorvana/guardar_Lavanderia.php': { datosCedulaGeneral: master, Datos_lavanderia, check_lavanderia },
  '/ZRT2/app/sorvana/guardarControlOlores.php': { ...header, evidencias_equipo, equipo_comision },
  '/ZRT2/app/sorvana/guardarInstalacionDesinstalacion.php': { ...header, evidencias_equipo, equipo_comision },
  '/ZRT2/app/sorvana/guardar_Mantenimiento.php': machines,
  '/ZRT2/app/sorvana/guardarInstalacionBotones.php': machines,
} satisfies Takes;
