/*
 * Describes the tables in which this tenant's reports are stored, from the customer visit to
 * deliveries, collections and laundry services. Columns that several tables need are kept once, as
 * plain objects or as functions of a table's name, and spread into each table, so a change to one
 * of them changes every table that takes it. The columns for equipment, images, trainings,
 * warehouse and orders come from the supplies family instead. Tables whose columns are written out
 * here carry id_cedula, by which the rows of different tables can be matched. visita.ts builds its
 * sections, its upload and its closing from the first six tables.
 */
import * as columns from '../../families/supplies/tables';
import { integer, key, photo, table, text } from '../../kit/data/table';

/** What every report takes from the arrival. */
const arrival = {
  id_cedula: integer(),
  foto_inicio: photo(),
  id_cliente: text(),
  nombre_cliente: text(),
  nombre_contacto: text(),
  correo: text(),
  telefono: text(),
  /** The programmed visit's number on the server; empty for any other. */
  id_visita: text(),
};
/**
 * Only the return type of this function is used here: ArrivalTable is taken from it, so the type
 * follows arrival without its columns being written a second time. The name is a parameter typed
 * as string, so the type is tied to no particular table name.
 */
const header = (name: string) => table(name, arrival);
/** The single row with which every report begins. */
export type ArrivalTable = ReturnType<typeof header>;

/**
 * The row fills in stages: the arrival first, while the warehouse section and the order page are
 * handed this same table in visita.ts. observaciones_generales is the order's comment there, and
 * is shown again at the closing. Unlike the other headers here, this one has a key of its own,
 * id_datos, beside id_cedula.
 */
export const visitaSorvana = table('visitaSorvana', {
  id_datos: key(),
  ...arrival,
  /** The server has always been told this word. */
  estatus_cliente: text().$default(() => 'Estatus'),
  firma_cliente: photo(),
  foto_salida: photo(),
  observaciones_generales: text(),
  estado_cuenta: text(),
  permite_almacen: text(),
  persona_cuenta: text(),
  correo_cuenta: text(),
});
/**
 * fecha is taken out so that it can stand after the work photos. Spreading columns.equipment whole
 * and naming fecha again would not move it, because a repeated key keeps its first place in an
 * object.
 */
const { fecha, ...reviewed } = columns.equipment;
/**
 * Each work photo has a date column of its own. visita.ts asks for both fecha_foto_durante and
 * fecha_foto_despues in the rows before its equipment section counts as done, so a photo stored
 * without its date would hold the section open.
 */
export const equiposSQ = table('equiposSQ', {
  ...reviewed,
  /** The photos during and after the work on it. */
  foto_durante: photo(),
  foto_despues: photo(),
  fecha,
  fecha_foto_durante: text(),
  fecha_foto_despues: text(),
});
/**
 * This table and the next three take the family's columns unchanged. A column added for this
 * tenant alone must be spread in here, as equiposSQ does, and not added to the shared set.
 */
export const imagenSQ = table('imagenSQ', columns.images);
export const entrenaSQ = table('entrenaSQ', columns.trainings);
export const almacenSQ = table('almacenSQ', columns.warehouse);
export const pedidosSQ = table('pedidosSQ', columns.orders);

/** The header of a delivery and of the technical services. */
export const DatosentregasSQ = table('DatosentregasSQ', {
  ...arrival,
  firma_cliente: photo(),
  foto_salida: photo(),
  hora_entrada: text(),
  hora_salida: text(),
  colaborador: text(),
  direccion: text(),
  ciudad: text(),
  responsable: text(),
  territorio: text(),
  maquina: text(),
  horario: text(),
  localizacion: text(),
  fecha: text(),
  observaciones_generales: text(),
});
/**
 * porque_cobro goes with cobro, as the reason for its answer. cobro is a number with two codes, so
 * "not collected" is 2 and not 0: testing it for truth would take both answers as yes.
 */
export const DatoscobranzasSQ = table('DatoscobranzasSQ', {
  ...arrival,
  /** Whether the invoice was collected: 1 yes, 2 no. */
  cobro: integer(),
  porque_cobro: text(),
  firma_cliente: photo(),
  observaciones_generales: text(),
});

/**
 * Both tables made with this have the same columns and, since the name is just a string to the
 * compiler, the same type. That is why HandedOverTable can be taken from entregasSQ and still fit
 * cobranzasSQ.
 */
const handedOver = (name: string) =>
  table(name, { id_entrega: key(), id_cedula: integer(), comentarios: text(), foto_entrega: photo(), fecha: text() });
export const entregasSQ = handedOver('entregasSQ');
export const cobranzasSQ = handedOver('cobranzasSQ');
export type HandedOverTable = typeof entregasSQ;

/** The equipment that a programmed visit is about. */
export const equipo_comision = table('equipo_comision', {
  id_equipo: key(),
  id_cedula: integer(),
  equipo: text(),
  cantidad: text(),
  /** The report's type. */
  reporte: text(),
});

/**
 * One table serves several kinds of photo, told apart by fase, so a query that leaves fase out
 * mixes them. A row has room for a single photo in foto and for a pair in foto_durante and
 * foto_despues, and the pair has its own dates.
 */
export const evidencias_equipo_comision = table('evidencias_equipo_comision', {
  id_evidencia: key(),
  id_cedula: integer(),
  fecha: text(),
  fecha_foto_despues: text(),
  fecha_foto_durante: text(),
  foto: photo(),
  foto_despues: photo(),
  foto_durante: photo(),
  equipo: text(),
  quimico: text(),
  comentarios: text(),
  /** What was photographed: see the sections of the services. */
  fase: integer(),
  condiciones_equipo: text(),
  area: text(),
  nombre_equipo: text(),
  otro_equipo: text(),
});

/** The machine that washes. */
export const dosificadores_lavanderia = table('dosificadores_lavanderia', {
  id_cedula: integer(),
  nombre_equipo: text(),
  lavad_rdio: text(),
  dureza_agua: text(),
  solidos: text(),
  cloro: text(),
  detergente: text(),
  secante: text(),
  tempe_agua: text(),
  foto_analisis: photo(),
  comentario_analisis: text(),
  lav_rdio2: text(),
  brazo_lavado: text(),
  charola_desperdicios: text(),
  filtro_bomba: text(),
  tubo_rebosaderos: text(),
  presion_brazos: text(),
  bomba_lavado: text(),
  valvula_solenoide_llenado: text(),
  temp_prelav: text(),
  temp_lava: text(),
  temp_enju: text(),
  canastillas: text(),
  sistema_calentamiento: text(),
  cortinas_exterior: text(),
  microswitch_encendido: text(),
  timmer: text(),
  control_nivel: text(),
  transportador: text(),
  microswitch_puerta: text(),
  desague_maquina: text(),
  foto_proceso: photo(),
  comentario_proceso: text(),
});

/** The unit that doses its detergent. */
export const dosificadores_p_detergentes = table('dosificadores_p_detergentes', {
  id_cedula: integer(),
  seccion: text(),
  modelo: text(),
  dosificador_detergente: text(),
  tablilla_electronica: text(),
  transferencia: text(),
  bomba_detergente: text(),
  bomba_enjuague: text(),
  manguera_enjuague: text(),
  manguera_detergente: text(),
  manguera_poli: text(),
  valvula_check: text(),
  sensor_conductor: text(),
  contenedor_polvo: text(),
  valvula_solenoide: text(),
  alcalinidad_tanque: text(),
  dosificador_aditivo: text(),
  limpieza_dosificador: text(),
  numero_canastillas: text(),
  lavance_100: text(),
  lavance_145: text(),
  portagalones: text(),
  otros: text(),
  foto_dosificador: photo(),
  comentario_dosificador: text(),
});

/** How the laundry comes out of the wash. */
const washed = {
  apariencia: text(),
  rango: text(),
  olor: text(),
  estatico: text(),
  suavidad: text(),
  remocion_mancha: text(),
  hierro: text(),
  cloro: text(),
  pH: text(),
  efecto_cebra: text(),
  efecto_piling: text(),
  temperatura: text(),
  niveles_agua: text(),
  extraccion: text(),
  drenajes: text(),
  rotacion: text(),
  incrustacion: text(),
  manual_auto: text(),
  capacidad_lavadora: text(),
};
/**
 * Like header above, this is here for its return type. WashedTable therefore knows id_cedula and
 * the washed columns, which resultados_lavado and check_lavanderia both have. peso_ropa and
 * tiempo_secado are also in both, but each table declares them itself, so the type does not offer
 * them.
 */
const washing = (name: string) => table(name, { id_cedula: integer(), ...washed });
export type WashedTable = ReturnType<typeof washing>;

/**
 * Several columns after washed resemble those of check_lavanderia but are named otherwise, for
 * example formulas_lav against formulas_lavado and clasi_ropa against clasificacion_ropa. They
 * cannot move into washed without renaming a column of one of the tables.
 */
export const resultados_lavado = table('resultados_lavado', {
  id_cedula: integer(),
  pregunta1: text(),
  pregunta2: text(),
  pregunta3: text(),
  ...washed,
  cartulinas_la: text(),
  formulas_lav: text(),
  clasi_ropa: text(),
  peso_ropa: text(),
  cargado_agua: text(),
  tiempo_secado: text(),
  filtro_secadora: text(),
  manglesitem: text(),
  othersitem: text(),
});

/**
 * A report can list many products, each row with its own id_producto. Both existencia columns are
 * texts, so they must be converted before they are added up: '2' + '3' would give '23'.
 */
export const inventario_productos = table('inventario_productos', {
  id_producto: key(),
  id_cedula: integer(),
  nombre_producto: text(),
  presentacion: text(),
  existencia_dos: text(),
  existencia_alm: text(),
  comentarios: text(),
});

/**
 * The three photos, before, during and after, each have a date column beside them, so each can be
 * taken and dated at a different time.
 */
export const biodigestor = table('biodigestor', {
  id_dato: key(),
  id_cedula: integer(),
  calibracion: text(),
  programacion: text(),
  manguera_bomba: text(),
  manguera_poliet: text(),
  tablilla_electronica: text(),
  transferencia_vca: text(),
  bateria: text(),
  biodigestor: text(),
  limpieza_dosificador: text(),
  comentario_biodigestor: text(),
  foto_antes: photo(),
  fecha_foto_antes: text(),
  foto_durante: photo(),
  fecha_foto_durante: text(),
  foto_despues: photo(),
  fecha_foto_despues: text(),
});

/**
 * It begins with the arrival, as the other headers do, and adds what is known at the end of the
 * service, the signature and the exit photo among it.
 */
export const Datos_lavanderia = table('Datos_lavanderia', {
  ...arrival,
  direccion: text(),
  puesto: text(),
  ciudad: text(),
  tipo_servicio: text(),
  comentarios_servicio: text(),
  firma_cliente: photo(),
  foto_salida: photo(),
});
/**
 * pH2 and hierro2 need their digit because washed already brings pH and hierro. The same key given
 * twice in an object leaves a single column, so one of the two values would have nowhere to go.
 */
export const check_lavanderia = table('check_lavanderia', {
  id_cedula: integer(),
  ...washed,
  cartulinas_lavado: text(),
  formulas_lavado: text(),
  clasificacion_ropa: text(),
  peso_ropa: text(),
  cargado_ropa: text(),
  tiempo_secado: text(),
  filtros_secadora: text(),
  mangles: text(),
  otros: text(),
  cloro_residual: text(),
  dureza_agua: text(),
  bicarbonatos: text(),
  pH2: text(),
  hierro2: text(),
});
