import { integer, key, photo, table, text } from '../../kit/data/table';

const equipmentVisit = {
  id_levantamiento: key(),
  id_cedula: integer(),
  foto_entrada: photo(),
  nombre_cliente: text(),
  nombre_contacto: text(),
  telefono_contacto: text(),
  correo_contacto: text(),
  orden_servicio: text(),
  marca: text(),
  modelo: text(),
  numero_serie: text(),
  tipo_motor: text(),
  tipo_boquilla: text(),
  tipo_combustible: text(),
  tipo_mastil: text(),
  comentario_equipo: text(),
};
const departure = { firma_cliente: photo(), fecha_cliente: text(), foto_salida: photo() };
const observation = {
  id_evidencia: key(),
  id_cedula: integer(),
  observacion: text(),
  foto_observacion: photo(),
  fecha_regristro: text(),
};

export const levantamiento_Vantu = table('levantamiento_Vantu', {
  ...equipmentVisit,
  lugar_reparacion: integer(),
  /** 1 repaired during the visit, 2 not. */
  reparo_visita: text(),
  ...departure,
});
export const evidencia_levantamiento_Vantu = table('evidencia_levantamiento_Vantu', observation);

/** The letter keeps its two interest answers in `orden_servicio` and `marca`; the equipment's other columns stay empty. */
export const carta_Vantu = table('carta_Vantu', {
  ...equipmentVisit,
  lugar_cita: integer(),
  reparo_visita: text(),
  ...departure,
});
export const evidencia_carta_Vantu = table('evidencia_carta_Vantu', observation);

export const mantenimiento_Vantu = table('mantenimiento_Vantu', {
  id_levantamiento: key(),
  id_cedula: integer(),
  foto_entrada: photo(),
  nombre_cliente: text(),
  nombre_contacto: text(),
  telefono_contacto: text(),
  correo_contacto: text(),
  /** 1 corrective, 2 preventive. */
  tipo_servicio: integer(),
  orden_servicio: text(),
  marca: text(),
  modelo: text(),
  numero_serie: text(),
  foto_equipo: photo(),
  ...departure,
});
export const evidencia_mantenimiento_Vantu = table('evidencia_mantenimiento_Vantu', {
  id_evidencia: key(),
  id_cedula: integer(),
  /** "antes", "pieza" or "cambio". */
  fase: text(),
  descripcion: text(),
  foto_decripcion: photo(),
  fecha_regristro: text(),
});
