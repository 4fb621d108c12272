import { integer, key, nameOf, photo, type Table, table, text } from '../../kit/data/table';

/*
 * The columns of what is noted down at a customer's whom the company supplies with products and equipment. A company may add
 * its own.
 */

export const equipment = {
  id_equipos: key(),
  id_cedula: integer(),
  estado: text(),
  descripcion: text(),
  /** The code under which the equipment is listed. */
  equipo: text(),
  cantidad: text(),
  /** Why it is in a bad state: 0 while it is not. */
  motivo: integer(),
  comentarios: text(),
  ubicacion: text(),
  foto: photo(),
  fecha: text(),
};

export const images = {
  id_imagen: key(),
  id_cedula: integer(),
  tipo: integer(),
  estado: text(),
  cantidad: text(),
  ubicacion: text(),
  comentarios: text(),
  foto: photo(),
  fecha: text(),
};

export const trainings = {
  id_entrena: key(),
  id_cedula: integer(),
  tipo: integer(),
  persona_capacita: text(),
  puesto_capacita: text(),
  tema_capacita: text(),
  comentarios: text(),
  foto: photo(),
  fecha: text(),
};

export const warehouse = {
  id_almacen: key(),
  id_cedula: integer(),
  observaciones: text(),
  foto: photo(),
  fecha: text(),
};

export const orders = {
  id_producto: key(),
  id_cedula: integer(),
  codigo: text(),
  descripcion: text(),
  inventario_dia: text(),
  cantidad_solicitada: text(),
  comentarios: text(),
};

const tables = (name: string) => ({
  equipment: table(name, equipment),
  images: table(name, images),
  trainings: table(name, trainings),
  warehouse: table(name, warehouse),
  orders: table(name, orders),
});
/** Any company's tables with these columns. */
export type SupplyTables = ReturnType<typeof tables>;

/** Under which titles a failed deletion of the sections' rows is told. */
export const notDeleted = (company: string, sections: Table[]) =>
  Object.fromEntries(
    sections.map(nameOf).map((section) => [section, `Error al eliminar ${section} de Ventas ${company}`]),
  );

const headerTables = (name: string) => ({
  visit: table(name, { id_cedula: integer(), permite_almacen: text() }),
  ordering: table(name, { id_cedula: integer(), observaciones_generales: text() }),
  signed: table(name, { id_cedula: integer(), firma_cliente: photo(), foto_salida: photo() }),
});
/** The header rows of reports that have some of the sections. */
export type HeaderTables = ReturnType<typeof headerTables>;
