import { eq, getTableColumns } from 'drizzle-orm';
import { db, type Transaction } from '../../platform/database';
import type { Server } from '../../platform/servers';
import { dateTime, platformDateTime } from './dates';
import type { MasterRow } from './report';
import { place, placesOf, type Where } from './rows';
import { type Column, nameOf, type Row, type Table } from './table';

/** Where a report goes, and what it says there, by form parameter in order. */
export interface Upload {
  server?: Server;
  /** The server takes a report once: one that it has is not sent again. */
  once?: boolean;
  path: string;
  parameters: Record<string, Records | Text>;
  /** What the worker is told once the server has the report, where that is not the usual. */
  says?: string;
  /** What stands above that. */
  titled?: string;
  /** Whether the worker is told when there is no answer. The report goes again at a later start in any case. */
  tellsFailure?: boolean;
  /** Keeps what the server's answer tells of a report that it has taken: its number there, and what stands behind it. */
  keeps?(tx: Transaction, report: number, answer: string[]): unknown;
  /** Notes what falls due once the server has the report. */
  accepted?(): void;
}

/** One form parameter's records. They come one by one: a photo's text is long, and the screen must go on answering. */
export type Records = (report: MasterRow) => AsyncIterable<object>;

/** A form parameter that is no list of records: its text, in pieces for the same reason. */
export interface Text {
  text(report: MasterRow): AsyncIterable<string>;
}

/** Stands on both sides of a moment of sending in a form: no text of a worker or a server has this letter. */
const MARK = '\uFDD0';
const moments: (() => string)[] = [];

/** The moment of sending, for a record: each attempt writes its own, while what was put together with it stays. */
export const momentSent = (written: () => string): string => `${MARK}${moments.push(written) - 1}${MARK}`;
export const sentAt = momentSent(dateTime);
const sentAtByPhone = momentSent(platformDateTime);

/** The master row as the servers of the newer companies take it. */
export const masterAlone: Records = async function* (report) {
  const { estatus, empresa, comentario_cliente, nombre_evalua, ...row } = report;
  yield { ...row, nombre_evalua, comentario_cliente, fecha_envio: sentAt };
};

/** The same where the company's server gets the moment of sending in the phone's own form. */
export const masterByPhone: Records = async function* (report) {
  for await (const row of masterAlone(report)) yield { ...row, fecha_envio: sentAtByPhone };
};

/** The master row as every other server takes it: with its number, as any row. */
export const master: Records = async function* (report) {
  for await (const row of masterAlone(report)) yield { Valor: 0, ...row };
};

/** A row by the names that its columns have in the database. */
const asStored = (table: Table, row: Row<Table>) =>
  Object.fromEntries(Object.entries(getTableColumns(table)).map(([key, { name }]) => [name, row[key]]));

/** The report's rows of a table, or some of them, each with its number and all its columns, or as `shape` makes it. */
export const records = <T extends Table>(
  table: T,
  shape: (row: Row<T>, index: number, report: MasterRow) => object = (row, index) => ({
    Valor: index,
    ...asStored(table, row),
  }),
  where?: Where<T>,
): Records =>
  async function* (report) {
    const places = await placesOf(table, report.id_cedula, where);
    const read = async (at?: number) =>
      at === undefined ? [] : db.select(getTableColumns(table)).from(table).where(eq(place, at));
    let next = read(places[0]);
    for (const index of places.keys()) {
      const [row] = await next;
      // The database reads the next photo while this one is written.
      next = read(places[index + 1]);
      if (row) yield shape(row as Row<T>, index, report);
    }
  };

/** The report's rows of a table as they are stored. */
export const storedRows = (table: Table): Records => records(table, (row) => asStored(table, row));

/** Each row with its number, without some columns. */
export const recordsWithout = <T extends Table>(table: T, ...left: Column<T>[]): Records =>
  records(table, (row, Valor) => ({
    Valor,
    ...Object.fromEntries(Object.entries(row).filter(([column]) => !left.includes(column as Column<T>))),
  }));

/** What a server gets of a report type that declares no upload of its own. */
export const usualUpload = (tenant: string, type: string, tables: Table[]): Upload => ({
  path: `/ZRT2/app/${tenant}/guardar_${type}.php`,
  parameters: {
    datosCedulaGeneral: master,
    ...Object.fromEntries(tables.map((table) => [nameOf(table), records(table)])),
  },
});

async function* listed(records: AsyncIterable<object>) {
  let separator = '';
  yield '[';
  for await (const record of records) {
    yield separator + JSON.stringify(record);
    separator = ',';
  }
  yield ']';
}

const MOMENT = new RegExp(`${encodeURIComponent(MARK)}(\\d+)${encodeURIComponent(MARK)}`);

/** The form's body, put together piece by piece. What is answered gives it to each attempt to send it. */
export async function body({ parameters }: Upload, report: MasterRow): Promise<() => Blob> {
  const parts: (Blob | (() => string))[] = [];
  /** Each text goes to the browser's side at once: putting them together then costs nothing. */
  const write = (text: string) => {
    for (const [index, part] of text.split(MOMENT).entries())
      parts.push(index % 2 ? moments[Number(part)]! : new Blob([part]));
  };
  for (const [name, value] of Object.entries(parameters)) {
    write(`${parts.length ? '&' : ''}${encodeURIComponent(name)}=`);
    const pieces = typeof value === 'function' ? listed(value(report)) : value.text(report);
    for await (const piece of pieces) write(encodeURIComponent(piece));
  }
  const sent = () => parts.map((part) => (typeof part === 'function' ? encodeURIComponent(part()) : part));
  return () => new Blob(sent(), { type: 'application/x-www-form-urlencoded' });
}
