import { servicioTXN } from '../../families/service/tables';
import { addRow } from '../../kit/data/rows';
import type { Column, Table } from '../../kit/data/table';
import { caution } from '../../kit/page/button';
import type { AnyBlock } from '../../kit/page/page';
import type { Visit } from '../../kit/programme/programme';
import type { ReportType } from '../../kit/report/type';
import type { Database } from '../../platform/database';
import { levantamiento } from './levantamiento';
import { mantenimiento } from './mantenimiento';
import { lift } from './registration';
import { servicio } from './servicioTXN';
import { levantamiento_txn, mantenimiento_txn, ventaTXN } from './tables';
import { venta } from './ventaTXN';

/** The report types by the server's names. */
export const types: Record<string, ReportType> = {
  Levantamiento: levantamiento,
  Mantenimiento: mantenimiento,
  Ventas: venta,
  Servicios: servicio,
};

/** What a report begins with, of all that is known of a visit; the rest is the worker's to find out. */
interface Beginning {
  columns: string[];
  /** And when the visit was programmed: then its forklift is known for certain. */
  programmed: string[];
}
const known = <T extends Table>(_: T, columns: Column<T>[], programmed: Column<T>[] = []): Beginning => ({
  columns,
  programmed,
});

const customer = [
  'foto_entrada',
  'nombre_cliente',
  'nombre_contacto',
  'telefono_contacto',
  'correo_contacto',
  'orden_servicio',
  'id_visita',
  'cedulaResponse',
] as const;
const visited = [...customer, 'rfc_cliente', 'tipo_visita', 'no_activo', 'no_contrato'] as const;

const beginnings: Record<string, Beginning> = {
  [levantamiento.type]: known(levantamiento_txn, [...customer], ['marca', 'modelo', 'numero_serie', 'tipo_motor']),
  [mantenimiento.type]: known(mantenimiento_txn, [...customer], ['marca', 'modelo', 'numero_serie']),
  [venta.type]: known(ventaTXN, [...visited]),
  [servicio.type]: known(servicioTXN, [...visited]),
};

/** Writes the rows with which a report begins: its own, and the forklift's where the type has a table for it. */
export async function begin(
  tx: Database,
  report: number,
  { type, tables: [detail, , equipment] }: ReportType,
  visit: Visit,
  isProgrammed = false,
) {
  const { columns, programmed } = beginnings[type]!;
  const own = [...columns, ...(isProgrammed ? programmed : [])].filter((column) => visit[column]);
  await addRow(tx, detail, report, Object.fromEntries(own.map((column) => [column, visit[column]])));
  if (!equipment) return;
  // The customers' list may say "0" where nothing is known.
  const parts = lift.map((part) => [part, visit[part] === '0' ? '' : (visit[part] ?? '')]);
  await addRow(tx, equipment, report, Object.fromEntries(parts));
}

export const BEGUN = 'Esta visita ya comenzó';

/** Says which button goes on with a report of which the server could not be told. */
export const goesOn = (by: string): AnyBlock => caution(`${BEGUN}. Toca "${by}" para seguir, también sin internet.`);

export const lacking = (photo = '', customer = ''): [id: string, text: string] | false =>
  (!photo && ['imagenC', 'La fotografía es requerida para este proceso']) ||
  (!customer && ['cliente-txn', 'El nombre del cliente es requerida para este proceso']);
