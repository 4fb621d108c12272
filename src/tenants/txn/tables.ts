import { conclusion, contact, departure, detail, visit, visitEvidence } from '../../families/service/tables';
import { integer, key, photo, table, text } from '../../kit/data/table';

export const levantamiento_txn = table('levantamiento_txn', {
  ...detail,
  foto_entrada: photo(),
  nombre_cliente: text(),
  ...contact,
  orden_servicio: text(),
  id_visita: text(),
  marca: text(),
  modelo: text(),
  numero_serie: text(),
  tipo_motor: text(),
  tipo_boquilla: text(),
  tipo_combustible: text(),
  tipo_mastil: text(),
  odometro: text(),
  comentario_equipo: text(),
  /** 1 on site, 2 in the workshop. */
  lugar_reparacion: integer(),
  /** 1 repaired during the visit, 2 not. */
  reparo_visita: integer(),
  ...departure,
});

export const mantenimiento_txn = table('mantenimiento_txn', {
  ...detail,
  foto_entrada: photo(),
  nombre_cliente: text(),
  ...contact,
  /** 1 corrective, 2 preventive. */
  tipo_servicio: integer(),
  orden_servicio: text(),
  id_visita: text(),
  marca: text(),
  modelo: text(),
  numero_serie: text(),
  odometro: text(),
  foto_equipo: photo(),
  ...departure,
});

export const ventaTXN = table('ventaTXN', {
  ...visit,
  objetivo_prospeccion: text(),
  necesidad_prospeccion: text(),
  marca_montacargas_prospeccion: text(),
  numero_montacargas_prospeccion: text(),
  /** 1 the customer's own, 0 rented. */
  status_montacarga_prospeccion: integer(),
  venc_contrato: text(),
  marca_llantas_prospeccion: text(),
  tipo_llantas_prospeccion: text(),
  mediadas_prospeccion: text(),
  resolvio_prospeccion: integer(),
  por_que_prospeccion: text(),
  vista_prospeccion: integer(),
  cuando_prospeccion: text(),
  presente_prospeccion: integer(),
  cuales_prospeccion: text(),
  copetencia_prospeccion: text(),
  sugerencia_prospeccion: text(),
  comentarios_prospeccion: text(),
  ...conclusion,
});

const forklift = {
  marca: text(),
  tipo_motor: text(),
  marca_motor: text(),
  modelo: text(),
  serie: text(),
  aditamentos: text(),
};
/** The forklifts of a sale. */
export const datos_equipo_txn = table('datos_equipo_txn', { id_equipo: key(), id_cedula: integer(), ...forklift });
/** The forklift of a service. */
export const datos_servicio_txn = table('datos_servicio_txn', { ...detail, ...forklift, odometro: text() });

const evidence = { id_evidencia: key(), id_cedula: integer() };

export const evidencia_levantamiento_txn = table('evidencia_levantamiento_txn', {
  ...evidence,
  observacion: text(),
  foto_observacion: photo(),
  fecha_regristro: text(),
});
export const evidencia_mantenimiento_txn = table('evidencia_mantenimiento_txn', {
  ...evidence,
  /** "antes", "pieza" or "cambio". */
  fase: text(),
  descripcion: text(),
  foto_decripcion: photo(),
  fecha_regristro: text(),
});

export const evidencia_venta_txn = table('evidencia_venta_txn', visitEvidence);

/** Problems found during a visit. They are sent by themselves, and stay when their report is deleted. */
export const problematicaTXN = table('problematicaTXN', {
  id_problematica: key(),
  id_cedula: integer(),
  modulo: text(),
  f_inicio: text(),
  explicacion: text(),
  img_inicio: photo(),
  /** "Enviado" once the server has it, "No enviado" until then. */
  envio: text(),
  /** Whose visit it was found on, and at which customer's: the report may be gone before it is sent. */
  id_usuario: integer(),
  id_cliente: text(),
  nombre_cliente: text(),
});
