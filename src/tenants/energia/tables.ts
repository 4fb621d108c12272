/*
 * Describes the tables in which both inspections keep what is noted and photographed until it is
 * uploaded. Rows belong to a report through id_cedula, and a table of an inspected part may hold
 * several rows for the same report. Column names are used as they stand by the forms, the lists
 * and several upload records, so renaming one reaches well beyond this module.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

/**
 * Spread into most of the tables below. The two columns come first and have the same names
 * everywhere, which lets shared code find the rows of a report.
 */
const row = { id_dato: key(), id_cedula: integer() };

/**
 * The main row of a high voltage report. The arrival photo is put in when the type is chosen, the
 * signature at the closing and foto_salida on departure, so the columns are empty until their step
 * is reached.
 */
export const datos_alta_tension = table('datos_alta_tension', {
  ...row,
  foto_entrada: photo(),
  foto_salida: photo(),
  puesto: text(),
  firma_cliente: photo(),
});

export const vista_subestacion = table('vista_subestacion', {
  ...row,
  verificacion_acceso: text(),
  medidas: text(),
  verificacion_interruptor: text(),
  perfil_subestacion: photo(),
  area_acometida: photo(),
  detalle_estructura: photo(),
  area_transformador: photo(),
  media_tension: photo(),
  placa_interruptor_alta: photo(),
  placa_interruptor_media: photo(),
  placa_transformador: photo(),
  acceso_subestacion: photo(),
  etiqueta_interruptor: photo(),
});

export const transformadores_instrumentos = table('transformadores_instrumentos', {
  ...row,
  tablillas_conexion: text(),
  tuberia_cable: text(),
  equipos_comparten: text(),
  medidas_agujeros: text(),
  medidas_barrenos: text(),
  calibre_cable: text(),
  equipos_actuales: text(),
  transformador_corriente: photo(),
  transformador_potencial: photo(),
  centralizacion_tcs: photo(),
  centralizacion_tps: photo(),
  arnes_centralizacion: photo(),
  tuberias_existentes: photo(),
});

/**
 * libre_grietas holds the answer "Sí" or "No" as text, not as a boolean.
 */
export const cimentacion_estructuras = table('cimentacion_estructuras', {
  ...row,
  libre_grietas: text(),
  anclas_fijacion: text(),
  estado_pintura: text(),
  medidas_estructuras: text(),
  registros_cableado: text(),
  medidas_registros: text(),
  bancos_ductos: text(),
  medidas_equipos: text(),
  foto_cimentacion: photo(),
  foto_anclas: photo(),
});

export const puesta_tierra = table('puesta_tierra', {
  ...row,
  firme_soldadura: text(),
  libre_grietas: text(),
  lectura_tierra: text(),
  foto_puesta_tierra: photo(),
});

export const cuarto_medicion = table('cuarto_medicion', {
  ...row,
  medida_interna: text(),
  existencia_ups: text(),
  existencia_aire: text(),
  existencia_centro: text(),
  estado: text(),
  instalar_cableado: text(),
  tuberia_libre: text(),
  instalar_mmf: text(),
  foto_cuarto_medicion: photo(),
  tablero_medicion: photo(),
  tableros_sistemas: photo(),
  contactos_servicio: photo(),
  base_medicion: photo(),
  gabinete_mmf: photo(),
  placa_ups: photo(),
  aire_acondicionado: photo(),
});

/**
 * Does not take the shared columns, as it has no id_dato. Code that works on all the inspected
 * tables must therefore not rely on a key to tell rows apart or to put them in order.
 */
export const cuarto_control = table('cuarto_control', {
  id_cedula: integer(),
  modelo_interruptores: text(),
  interruptores_disponibles: text(),
  banco_baterias: text(),
  interior_cuarto: photo(),
  tableros_protecciones: photo(),
  corriente_alterna: photo(),
  corriente_directa: photo(),
  banco_baterias_existente: photo(),
});

/**
 * One row is one piece, so three pieces of a material are three rows with the same code. The
 * material's data are copied from the list when it is chosen, and a later change of the list
 * leaves a saved line as it was. The price is text and has to be read as a number before it is
 * added up.
 */
export const cuarto_materials = table('cuarto_materials', {
  ...row,
  id_material: text(),
  cod_material: text(),
  category: text(),
  tension: text(),
  concepto: text(),
  unidad: text(),
  precio: text(),
});

/**
 * Filled in stages by the arrival, the general form, the closing and the departure. The two dates
 * differ in origin: fecha_cliente is entered by the user, fecha_servicio is set when the closing
 * is saved.
 */
export const datos_generales_media_tension = table('datos_generales_media_tension', {
  ...row,
  foto_entrada: photo(),
  nombre_cliente: text(),
  atencion: text(),
  direccion: text(),
  telefono: text(),
  email: text(),
  fecha_cliente: text(),
  puesto: text(),
  firma_cliente: photo(),
  fecha_servicio: text(),
  foto_salida: photo(),
});

export const transformadores_medicion = table('transformadores_medicion', {
  ...row,
  foto_uno: photo(),
  foto_dos: photo(),
  foto_tres: photo(),
  foto_cuatro: photo(),
  foto_cinco: photo(),
  distancia: text(),
});

export const transformadores_instrumento_media = table('transformadores_instrumento_media', {
  ...row,
  foto_uno: photo(),
  foto_dos: photo(),
  foto_tres: photo(),
  distancia: text(),
});

/**
 * The photo columns start at foto_cuatro, which the form follows with its first slot.
 */
export const tierra_fisica = table('tierra_fisica', {
  ...row,
  tierras: text(),
  tierragab: text(),
  tierrabase: text(),
  firme: text(),
  oxidacion: text(),
  foto_cuatro: photo(),
  foto_cinco: photo(),
  taparta: text(),
});

export const gabinete_medicion = table('gabinete_medicion', {
  ...row,
  foto_uno: photo(),
  foto_dos: photo(),
  foto_tres: photo(),
  foto_cuatro: photo(),
  foto_cinco: photo(),
  foto_seis: photo(),
  foto_siete: photo(),
  foto_ocho: photo(),
  foto_nueve: photo(),
  limite: text(),
  reubica: text(),
  acceso: text(),
  sincronia: text(),
  medidor: text(),
});

/**
 * The key is named id here and not id_dato, so the shared columns are not used and the upload
 * renames it.
 */
export const cuarto_control_media = table('cuarto_control_media', {
  id: key(),
  id_cedula: integer(),
  foto_uno: photo(),
  foto_dos: photo(),
  foto_tres: photo(),
  marca: text(),
  espacio: text(),
  contacto: text(),
});

/** The server expects this list too; no page fills it. */
export const materiales_media_tension = table('materiales_media_tension', {
  id: key(),
  id_cedula: integer(),
  foto_uno: photo(),
  foto_dos: photo(),
  foto_tres: photo(),
  campo: text(),
});
