import { getTableColumns } from 'drizzle-orm';
import type { Visit } from '../../kit/programme';
import type { ReportType } from '../../kit/report';
import { addRow } from '../../kit/rows';
import type { Database } from '../../platform/database';
import { store } from '../../platform/store';
import { levantamiento } from './levantamiento';
import { mantenimiento } from './mantenimiento';
import { servicio } from './servicioTXN';
import { venta } from './ventaTXN';

/** The report types by the server's names. */
export const types: Record<string, ReportType> = {
  Levantamiento: levantamiento,
  Mantenimiento: mantenimiento,
  Ventas: venta,
  Servicios: servicio,
};

const KEY = 'visitaTXN';

/** Keeps what is known of a visit, by the columns that will hold it, until its report has begun. */
export const remember = (visit: Visit) => store.write({ [KEY]: JSON.stringify(visit) });
export const forget = () => store.forget(KEY);
export const remembered = (): Visit => JSON.parse(store.read(KEY) || '{}');

/** A report begins with a row in each of its tables that has a column for something known. */
export const begin = (type: ReportType, visit: Visit) => async (tx: Database, report: number) => {
  for (const table of type.tables) {
    const known = Object.keys(getTableColumns(table)).filter((column) => visit[column]);
    if (known.length)
      await addRow(tx, table, report, Object.fromEntries(known.map((column) => [column, visit[column]])));
  }
};

/** What the server calls what is known. */
export const named = (visit: Visit, names: Record<string, string>) =>
  Object.fromEntries(Object.entries(names).map(([name, column]) => [name, visit[column] ?? '']));

/** The forklift as one text; "0" stands where nothing is known. */
export const forklift = (visit: Visit) =>
  ['marca', 'tipo_motor', 'marca_motor', 'modelo', 'serie', 'aditamentos']
    .map((part) => visit[part] || '0')
    .join('/+/');

export const lacking = (photo: string | undefined, customer: string | undefined) =>
  (!photo && 'La fotografía es requerida para este proceso') ||
  (!customer && 'El nombre del cliente es requerida para este proceso');
