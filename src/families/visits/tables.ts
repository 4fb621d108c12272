import { integer, key, photo, table, text } from '../../kit/data/table';

/** What the closing and the photos at the door leave in a visit's general data. */
export const closed = {
  nombre_evalua: text(),
  puesto: text(),
  comentarios_cliente: text(),
  fecha_firma: text(),
  /** All improvements that a customer can ask for, each with whether this one does, as JSON. */
  mejoraServicio: text(),
  foto_entrada: photo(),
  foto_salida: photo(),
  firma_cliente: photo(),
};

/** The general data of a visit to a site of the downloaded lists. */
export const visitTable = (name: string) =>
  table(name, {
    id_dato: key(),
    id_cedula: integer(),
    /** "1" for a programmed visit, "0" for any other. */
    calendario: text(),
    /** The site's whole record, as JSON. */
    formData: text(),
    ...closed,
  });

const siteTable = (name: string) => table(name, { id_cedula: integer(), formData: text() });
/** Any general data that hold the visited site's record. */
export type SiteTable = ReturnType<typeof siteTable>;

const closedTable = (name: string) => table(name, { id_dato: key(), id_cedula: integer(), ...closed });
/** Any general data that ends with the same closing. */
export type ClosedTable = ReturnType<typeof closedTable>;

const leftTable = (name: string) => table(name, { id_cedula: integer(), foto_salida: photo() });
/** Any general data that end with a photo at the door. */
export type LeftTable = ReturnType<typeof leftTable>;

const signedTable = (name: string) =>
  table(name, { id_cedula: integer(), nombre_evalua: text(), firma_cliente: photo() });
/** Any general data that end with a name and a signature. */
export type SignedTable = ReturnType<typeof signedTable>;
