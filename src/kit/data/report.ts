import { and, eq, getTableColumns, inArray } from 'drizzle-orm';
import { store } from '../../platform/store';
import { integer, key, nameOf, type Row, type Table, table, text } from './table';

/** The signed-in worker, by number and name, and their company. */
export const workerId = (): number => Number(store.read('id_usuario'));
export const workerName = (): string => `${store.read('nombre')} ${store.read('apellido_paterno')}`;
export const company = (): string => store.read('nombre_empresa');

/** The master row of every report. The tenants' tables hang on it through `id_cedula`. */
export const cedulas_general = table('cedulas_general', {
  id_cedula: key(),
  tipo_cedula: text(),
  id_usuario: integer(),
  nombre_usuario: text(),
  fecha_entrada: text(),
  geolocalizacion_entrada: text(),
  id_cliente: text(),
  nombre_cliente: text(),
  horario_programado: text(),
  calificacion: integer(),
  fecha_salida: text(),
  geolocalizacion_salida: text(),
  estatus: integer(),
  comentario_cliente: text(),
  nombre_evalua: text(),
  /** The company for which it was made: its worker may go to another one. No server gets it. */
  empresa: text().$default(company),
});
export type MasterRow = Row<typeof cedulas_general>;

/** What is known of an arrival whose kind of report is chosen next. It goes with the report. */
export const llegadas = table('llegadas', {
  id_cedula: key(),
  /** A JSON object by the names that the company's kinds know, the arrival photo among them. */
  visita: text(),
  /** The customer's columns of the master row, as a JSON object: some kinds write others there. */
  cliente: text(),
  /** The page on which the worker goes on: where the kind is chosen, or a tour that was never there yet. */
  menu: text(),
  /** What the report held when its kind had just been chosen. */
  comienzo: text(),
});

/** `estatus` of the master row. */
export const status = { open: 0, closed: 1, sending: 2, sent: 3 } as const;

/** What marks all reports of the signed-in worker, also those that they made for another company. */
export const byWorker = () => eq(cedulas_general.id_usuario, workerId());
/** What marks all that were made for the worker's company on this phone. */
export const ofCompany = () => eq(cedulas_general.empresa, company());
/** What marks the worker's own among them, those that are still being filled, and those of some types. */
export const ofWorker = () => and(byWorker(), ofCompany());
export const isOpen = () => and(ofWorker(), eq(cedulas_general.estatus, status.open));
export const openOf = (...types: string[]) => and(isOpen(), inArray(cedulas_general.tipo_cedula, types));

/** The column by which a table's rows belong to a report. */
export function owner(table: Table) {
  const column = getTableColumns(table).id_cedula;
  if (!column) throw new Error(`The table ${nameOf(table)} belongs to no report`);
  return column;
}

/** Whether a section is done: the report's, or that of one of its machines. */
export type Mark = (report: number, machine?: number) => Promise<boolean>;
