import { integer, key, photo, table, text } from '../../kit/data/table';

/** The person of the customer's whom the seller meets: of a visit, of its project, or one more of them. */
const contact = { nombre_cliente: text(), puesto_cliente: text(), telefono: text(), correo: text() };

/* Columns that nothing fills are there all the same: the servers know them. */

const visit = {
  id_ventas: key(),
  id_cedula: integer(),
  foto_inicio: photo(),
  ...contact,
  firma_cliente: photo(),
  foto_salida: photo(),
  /** 0 until one is chosen. */
  id_proyecto: integer(),
  tipo_visita: text(),
  foto_visita: photo(),
  /** How far the visit has brought its project, "0" to "5". */
  nivel: text(),
  pendiente_vendedor: text(),
  fecha_inicio: text(),
  fecha_final: text(),
  correo_apoyo: text(),
  actividadSelect: text(),
};

const project = {
  id_usuario: integer(),
  nombre_proyecto: text(),
  potencial: text(),
  /** The numbers of its segment and of its strategies, as the downloaded lists have them. */
  segmento: text(),
  division: integer(),
  fecha_creacion: text(),
  estatus: integer(),
  /** Whether the server knows it. */
  enviado: integer(),
  estrategia: text(),
  metodo: text(),
  grupo: text(),
  ...contact,
  nivel: text(),
};

/** The tables of one company's sales visits; their names end with the company's letters. Its projects may have `more` columns. */
export const salesTables = (letters = '', more: object = {}) => ({
  visits: table(`ventas_quenmors${letters}`, visit),
  minutes: table(`minuta${letters}`, {
    id_minuta: key(),
    id_cedula: integer(),
    tema: text(),
    compromiso: text(),
    fecha: text(),
    foto: photo(),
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
  projects: table(`proyectos_ovk${letters}`, { id_proyecto: key(), ...more, ...project }),
});

/** Where a visit and its project could be copied to. Nothing does. */
export const backupTables = (letters: string) => [
  table(`ventas_quenmors${letters}_resguardo`, visit),
  table(`proyectos_ovk${letters}_resguardo`, { id_proyecto: key(), ...project }),
];
export type SalesTables = ReturnType<typeof salesTables>;
