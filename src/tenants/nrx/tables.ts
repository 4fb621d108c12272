/*
 * Declares one visit table for each service and the tables for their photos. Visit tables share
 * all their columns, so visit can build the same pages on either.
 */
import { integer, key, photo, table, text } from '../../kit/data/table';

const visitTable = (name: string) =>
  table(name, {
    id_servicio: key(),
    id_cedula: integer(),
    foto_entrada: photo(),
    nombre_cliente: text(),
    atencion: text(),
    documento_ingresar: text(),
    direccion: text(),
    telefono: text(),
    email: text(),
    firma_cliente: photo(),
    fecha_cliente: text(),
    foto_salida: photo(),
    puesto: text(),
    resumen: text(),
  });
export type VisitTable = ReturnType<typeof visitTable>;

export const limpieza_NRX = visitTable('limpieza_NRX');
export const levantamiento_NRX = visitTable('levantamiento_NRX');

/**
 * Common to the four photo tables, which add only the page and where the photo was taken.
 */
const evidence = {
  id_evidencia: key(),
  id_cedula: text(),
  observaciones: text(),
  foto: photo(),
  fecha: text(),
};
const evidenceTable = (name: string) => table(name, { ...evidence, ubicacion: text(), page: text() });

/**
 * Built separately because it holds two texts about the site, tipo_tarima and no_tarimas, in place
 * of ubicacion.
 */
export const validaNRX = table('validaNRX', { ...evidence, tipo_tarima: text(), no_tarimas: text(), page: text() });
export const duranteNRX = evidenceTable('duranteNRX');
export const finalNRX = evidenceTable('finalNRX');
export const ini_levaNRX = evidenceTable('ini_levaNRX');
