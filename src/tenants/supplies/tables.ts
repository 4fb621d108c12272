import { integer, key, photo, table, text } from '../../kit/table';

/** What the sections of one company's visits fill; their names end with the company's letters. */
export const supplyTables = (letters: string) => ({
  equipment: table(`equipos${letters}`, {
    id_equipos: key(),
    id_cedula: integer(),
    estado: text(),
    descripcion: text(),
    /** The code under which the equipment is listed. */
    equipo: text(),
    cantidad: text(),
    /** Why equipment in a bad state is: a number, 0 for none. */
    motivo: text(),
    comentarios: text(),
    ubicacion: text(),
    foto: photo(),
    foto_durante: photo(),
    foto_despues: photo(),
    fecha: text(),
    fecha_foto_durante: text(),
    fecha_foto_despues: text(),
  }),
  images: table(`imagen${letters}`, {
    id_imagen: key(),
    id_cedula: integer(),
    tipo: text(),
    estado: text(),
    cantidad: text(),
    ubicacion: text(),
    comentarios: text(),
    foto: photo(),
    fecha: text(),
  }),
  trainings: table(`entrena${letters}`, {
    id_entrena: key(),
    id_cedula: integer(),
    tema_capacita: text(),
    persona_capacita: text(),
    puesto_capacita: text(),
    comentarios: text(),
    foto: photo(),
    fecha: text(),
  }),
  warehouse: table(`almacen${letters}`, {
    id_almacen: key(),
    id_cedula: integer(),
    observaciones: text(),
    foto: photo(),
    fecha: text(),
  }),
  orders: table(`pedidos${letters}`, {
    id_producto: key(),
    id_cedula: integer(),
    codigo: text(),
    descripcion: text(),
    inventario_dia: text(),
    cantidad_solicitada: text(),
    comentarios: text(),
  }),
});
export type SupplyTables = ReturnType<typeof supplyTables>;

const ordering = (name: string) => table(name, { id_cedula: integer(), observaciones_generales: text() });
/** The header row of a report with an order. */
export type OrderingTable = ReturnType<typeof ordering>;

const signing = (name: string) => table(name, { id_cedula: integer(), firma_cliente: photo(), foto_salida: photo() });
/** The header row of a report that the customer signs. */
export type SignedTable = ReturnType<typeof signing>;

const visiting = (name: string) =>
  table(name, {
    id_cedula: integer(),
    observaciones_generales: text(),
    /** "Sí" or "No": whether the customer lets their warehouse be photographed. */
    permite_almacen: text(),
  });
/** The header row of a visit with all its sections. */
export type VisitTable = ReturnType<typeof visiting>;
