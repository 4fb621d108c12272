import { integer, key, photo, table, text } from '../../kit/table';

/** The person of the customer's whom the seller meets: of a visit, of its project, or one more of them. */
const contact = { nombre_cliente: text(), puesto_cliente: text(), telefono: text(), correo: text() };

/** The tables of one company's sales visits; their names end with the company's letters. */
export const salesTables = (letters = '') => ({
  visits: table(`ventas_quenmors${letters}`, {
    id_ventas: key(),
    id_cedula: integer(),
    foto_inicio: photo(),
    ...contact,
    foto_salida: photo(),
    /** 0 until one is chosen. */
    id_proyecto: integer(),
    tipo_visita: text(),
    foto_visita: photo(),
    /** How far the visit has brought its project, "0" to "5". */
    nivel: text(),
    pendiente_vendedor: text(),
    correo_apoyo: text(),
    actividadSelect: text(),
  }),
  minutes: table(`minuta${letters}`, {
    id_minuta: key(),
    id_cedula: integer(),
    tema: text(),
    compromiso: text(),
    fecha: text(),
    fecha_foto: text(),
    h_inicio: text(),
    h_fin: text(),
  }),
  contacts: table(`datos_contacto${letters}`, {
    id_contacto: key(),
    id_cedula: integer(),
    id_proyecto: integer(),
    ...contact,
  }),
  support: table(`apoyo_venta_ovk${letters}`, {
    id_avv: key(),
    id_cedula: integer(),
    proyecto: text(),
    companero: text(),
    comentario: text(),
    fecha: text(),
  }),
  /** A seller's projects outlive the visits. */
  projects: table(`proyectos_ovk${letters}`, {
    id_proyecto: key(),
    id_usuario: integer(),
    nombre_proyecto: text(),
    potencial: text(),
    /** The numbers of its segment and of its strategies, as the downloaded lists have them. */
    segmento: text(),
    estrategia: text(),
    fecha_creacion: text(),
    /** Whether the server knows it. */
    enviado: integer(),
    ...contact,
    nivel: text(),
  }),
});
export type SalesTables = ReturnType<typeof salesTables>;
