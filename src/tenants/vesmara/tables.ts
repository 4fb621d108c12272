/*
 * Declares the tables that hold an audit: its general data, its pictures and the findings of its
 * tours, some groups of which are split over several tables. Every table has id_cedula, so other
 * code can select an audit by the same property everywhere, although the name passed to integer()
 * differs between tables. Nothing declared here links the tables, so rows of one audit belong
 * together through that id alone.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

export const DG_Vesmara = table('DG_Vesmara', {
  id_cedula: integer('DG_ID_Cedula'),
  DG_Empresa: text(),
  DG_CEmpleados: text(),
  DG_FechaA: text(),
  DG_HoraA: text(),
  DG_Contacto: text(),
  DG_Puesto: text(),
  DG_Correo: text(),
  DG_Movil: text(),
  /** Whether each of the three tours is finished. */
  CC: integer(),
  FH: integer(),
  SN: integer(),
  Nombre_R: text(),
  Comentarios_Cierre: text(),
});

/** Every picture of an audit, by its tour and what it shows there. */
export const VR_Fotos = table('VR_Fotos', {
  F_ID_Fotos: key(),
  id_cedula: integer('F_ID_Cedula'),
  F_Recorrido: integer(),
  F_Proceso: text(),
  F_titulo: text(),
  F_FechaHora: text(),
  F_Foto: photo(),
});

/**
 * CC_Etapa is a number while CC_Escala beside it is text, so a condition on the two needs values
 * of different types.
 */
export const Ciclo_Charola = table('Ciclo_Charola', {
  id_cedula: integer('CC_ID_Cedula'),
  CC_tipo: text(),
  CC_Etapa: integer(),
  CC_Escala: text(),
  CC_Oportunidad: text(),
  CC_Comentario: text(),
  CC_Responsable: text(),
});

export const Factor_Humano = table('Factor_Humano', {
  id_cedula: integer('FH_ID_Cedula'),
  FH_Puesto: text(),
  FH_Capacitacion: text(),
  FH_Certificacion: text(),
  FH_Observacion: text(),
  FH_Manuales: text(),
});

export const Info_Equipo = table('Info_Equipo', {
  id_cedula: integer('IE_ID_Cedula'),
  IE_Modelo: text(),
  IE_NS: text(),
  IE_Ubicacion: text(),
  IE_Fecha: text(),
  IE_Uso: text(),
  IE_Consumo: text(),
  IE_Agua: text(),
  IE_Suministro: text(),
});

export const Capa_Equipo_A = table('Capa_Equipo_A', {
  id_cedula: integer('CE_ID_Cedula'),
  CE_Turno: text(),
  CE_Horario: text(),
  CE_Cantidad: text(),
});

/**
 * CE_ID_Cedula and CE_Cantidad are also names in Capa_Equipo_A: a query over both tables has to
 * say which one it means.
 */
export const Capa_Equipo_B = table('Capa_Equipo_B', {
  id_cedula: integer('CE_ID_Cedula'),
  CE_Utencilio: text(),
  CE_Cantidad: text(),
  CE_Tipo: text(),
  CE_Material: text(),
});

export const Tipo_Sistema = table('Tipo_Sistema', {
  id_cedula: integer('TS_ID_Cedula'),
  TS_Equipo: text(),
  TS_Boiler: text(),
  TS_Booster: text(),
  TS_Maquina: text(),
  TS_Observacion: text(),
});

/**
 * The id is named ID_Cedula without a prefix here, as in the other Insumos tables, Stress and
 * Resultado.
 */
export const Insumos_A = table('Insumos_A', {
  id_cedula: integer('ID_Cedula'),
  Equipo: text(),
  Marca: text(),
  Modelo: text(),
  Dosificador: text(),
});

export const Insumos_B = table('Insumos_B', {
  id_cedula: integer('ID_Cedula'),
  Dosificador: text(),
  Marca: text(),
  Modelo: text(),
});

export const Insumos_C = table('Insumos_C', {
  id_cedula: integer('ID_Cedula'),
  Horas: text(),
  Cantidad: text(),
});

/**
 * The readings are text and sort as such: "9" comes after "10" unless it is converted first.
 */
export const Stress = table('Stress', {
  id_cedula: integer('ID_Cedula'),
  Tomas: text(),
  Equipo: text(),
  Hora: text(),
  TempeE: text(),
  PreE: text(),
  TempeS: text(),
  PreS: text(),
  Bitacora: text(),
});

export const Prueba_Calidad_Agua = table('Prueba_Calidad_Agua', {
  id_cedula: integer('PCA_ID_Cedula'),
  PCA_Tipo: text(),
  PCA_Dureza: text(),
  PCA_Partes: text(),
  PCA_Sitema: text(),
});

export const Resultado = table('Resultado', {
  id_cedula: integer('ID_Cedula'),
  Tipo: text(),
  Suciedad: text(),
  Detergente: text(),
});
