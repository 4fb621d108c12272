import { getTableColumns } from 'drizzle-orm';
import type { Visit } from '../../kit/programme';
import type { ReportType } from '../../kit/report';
import { addRow } from '../../kit/rows';
import type { Database } from '../../platform/database';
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

/** A report begins with a row in each of its tables that has a column for something known. */
export const begin = (type: ReportType, visit: Visit) => async (tx: Database, report: number) => {
  for (const table of type.tables) {
    const known = Object.keys(getTableColumns(table)).filter((column) => visit[column]);
    if (known.length)
      await addRow(tx, table, report, Object.fromEntries(known.map((column) => [column, visit[column]])));
  }
};

/** The forklift as one text; "0" stands where nothing is known. */
export const forklift = (visit: Visit) =>
  ['marca', 'tipo_motor', 'marca_motor', 'modelo', 'serie', 'aditamentos']
    .map((part) => visit[part] || '0')
    .join('/+/');

export const lacking = (photo: string | undefined, customer: string | undefined) =>
  (!photo && 'La fotografía es requerida para este proceso') ||
  (!customer && 'El nombre del cliente es requerida para este proceso');
