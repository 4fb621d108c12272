import { eq, sql } from 'drizzle-orm';
import { transaction } from '../../platform/database';
import { cedulas_general, llegadas, owner } from '../data/report';
import { nameOf, type Table } from '../data/table';
import { reason } from '../page/dialogs';
import { borradores } from '../page/drafts';
import type { ReportType } from './type';

/** What belongs to every report, of whatever kind. */
export const ofEveryReport: Table[] = [cedulas_general, llegadas, borradores];

export class NotDeleted extends Error {
  constructor(
    readonly table: Table,
    cause: unknown,
  ) {
    super(reason(cause));
  }
}

/** Removes a report and all its rows, or nothing. It may also have rows of a type that the worker chose first. */
export const removeReport = (report: number, types: Pick<ReportType, 'tables'>[]) =>
  transaction(async (tx) => {
    // A phone that was full at an update lacks the new tables until this makes room for them.
    const there = (await tx.all<[table: string]>(sql`SELECT name FROM sqlite_master WHERE type = 'table'`)).flat();
    for (const table of new Set([...ofEveryReport, ...types.flatMap(({ tables }) => tables)])) {
      if (!there.includes(nameOf(table))) continue;
      try {
        await tx.delete(table).where(eq(owner(table), report));
      } catch (error) {
        throw new NotDeleted(table, error);
      }
    }
  });
