import { integer, key, photo, table, text } from '../../kit/data/table';

/** A detail row has the report's own key: a report has one row, or none. */
export const detail = { id_cedula: key() };
export const contact = { nombre_contacto: text(), telefono_contacto: text(), correo_contacto: text() };
export const departure = {
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
  /** The server's own number for this report. */
  cedulaResponse: text(),
};

/** How a sale and a service begin. */
export const visit = {
  ...detail,
  orden_servicio: text(),
  foto_entrada: photo(),
  id_visita: text(),
  nombre_cliente: text(),
  rfc_cliente: text(),
  ...contact,
  tipo_visita: text(),
  comentario_antes: text(),
  comentario_despues: text(),
};
/** How they end. */
export const conclusion = { no_activo: text(), no_contrato: text(), conclusion_servicio: text(), ...departure };

export const servicioTXN = table('servicioTXN', {
  ...visit,
  observaciones_prospeccion: text(),
  estado_monta: text(),
  numero_monta: text(),
  tipo_monta: integer(),
  marca: text(),
  mantenimiento: text(),
  ...conclusion,
});

export const visitEvidence = {
  id_evidencia: key(),
  id_cedula: integer(),
  /** "antes" or "despues". */
  fase: text(),
  comentario: text(),
  foto: photo(),
  fecha_regristro: text(),
};
export const evidencia_servicio_txn = table('evidencia_servicio_txn', visitEvidence);
