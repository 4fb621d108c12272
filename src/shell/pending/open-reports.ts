import { asc, getTableColumns, inArray } from 'drizzle-orm';
import type { SQLiteColumn } from 'drizzle-orm/sqlite-core';
import { cedulas_general, type MasterRow, openOf, owner } from '../../kit/data/report';
import type { Table } from '../../kit/data/table';
import type { ReportType } from '../../kit/report/type';
import { db } from '../../platform/database';

const ofTypes = (types: ReportType[]) => openOf(...types.map(({ type }) => type));

/** The worker's reports that are still being filled, the oldest first. */
export const openReports = (types: ReportType[]) =>
  db.select().from(cedulas_general).where(ofTypes(types)).orderBy(asc(cedulas_general.id_cedula));

export const countOpenReports = (types: ReportType[]) => db.$count(cedulas_general, ofTypes(types));

/** The filled ones of some columns of the reports' detail rows, by report, read at once. */
export async function readDetails(detail: Table, reports: Pick<MasterRow, 'id_cedula'>[], columns: string[]) {
  const all = getTableColumns(detail) as Record<string, SQLiteColumn>;
  const chosen = Object.fromEntries(columns.map((name) => [name, all[name]!]));
  const keys = reports.map(({ id_cedula }) => id_cedula);
  const rows = await db
    .select({ report: owner(detail), ...chosen })
    .from(detail)
    .where(inArray(owner(detail), keys));
  return new Map(
    rows.map(({ report, ...row }) => [Number(report), Object.values(row).filter(Boolean).map(String)] as const),
  );
}
