import { and, eq, getTableColumns, inArray } from 'drizzle-orm';
import { store } from '../../platform/store';
import type { Page } from '../page/page';
import { integer, key, type Row, type Table, table, text } from './table';
import type { Upload } from './upload';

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
});
export type MasterRow = Row<typeof cedulas_general>;

/** What is known of an arrival whose kind of report is chosen next. It goes with the report. */
export const llegadas = table('llegadas', {
  id_cedula: key(),
  /** A JSON object by the names that the company's kinds know, the arrival photo among them. */
  visita: text(),
  /** The page on which the kind is chosen. */
  menu: text(),
  /** What the report held when its kind had just been chosen. */
  comienzo: text(),
});

/** `estatus` of the master row. */
export const status = { open: 0, closed: 1, sending: 2, sent: 3 } as const;

/** What marks the signed-in worker's reports that are still being filled. */
export const openReports = () =>
  and(eq(cedulas_general.id_usuario, Number(store.read('id_usuario'))), eq(cedulas_general.estatus, status.open));
export const openOf = (...types: string[]) => and(openReports(), inArray(cedulas_general.tipo_cedula, types));

/**
 * A report type, declared once. Its tables, its place in the continue list and the home page's badge, its deletion, purge
 * and upload all follow from this.
 */
export interface ReportType {
  /** The text in `tipo_cedula`; other tenants may use the same one. */
  type: string;
  /** The heading above the open reports of this type; types with the same one share their list. */
  title: string;
  /** The report's tables, the one with its single detail row first. */
  tables: [Table, ...Table[]];
  /** The page from which the worker opens the report's sections. */
  tour: Page;
  /** The element id of its list of open reports, where it is not the type's text. */
  list?: string;
  /** What names an open report in that list, where its customer alone does not: columns of its master row and its detail row, or nothing but its arrival. */
  named?: string[];
  /** Its own pages discard it, and that list does not. */
  discardsItself?: true;
  /** What goes on with an open report, where that is more than to open its tour: its type may have several. */
  resume?(report: MasterRow): unknown;
  /** What is said once an open report is discarded. */
  deleted?: string;
  /** The titles under which a failed deletion is told, by table. */
  deletionErrors?: Record<string, string>;
  /** Where the report goes, unless to the address that follows from the tenant's and the type's names. */
  upload?: Upload;
  /** What the history calls it, where it is not the type's text. */
  sentAs?: string;
  /** What the history opens, where it is not the general viewer. */
  viewer?: Page | string;
  /** What e-mails it as a PDF, where that is not the general address: it is told who asks. */
  mailedBy?: string;
}

/** The report types of the signed-in worker's company. */
let declared: ReportType[] = [];
export const declare = (types: ReportType[]) => {
  declared = types;
};
export const typeNamed = (type?: string | null) => declared.find((one) => one.type === type);

export const workerName = (): string => `${store.read('nombre')} ${store.read('apellido_paterno')}`;

/** The column by which a table's rows belong to a report. */
export function owner(table: Table) {
  const column = getTableColumns(table).id_cedula;
  if (!column) throw new Error('This table belongs to no report');
  return column;
}

/** Whether a section of the report is done. */
export type Mark = (report: number) => Promise<boolean>;
