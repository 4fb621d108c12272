/*
 * Selects or counts the worker's open reports of the given types. Both queries share one
 * condition, so that a count and a list agree.
 */
import { and, asc, eq, inArray } from 'drizzle-orm';
import { cedulas_general, type ReportType, status } from '../kit/report';
import { db } from '../platform/database';
import { store } from '../platform/store';

/**
 * The worker's id is read from the store at each call.
 */
const ofWorker = (types: ReportType[]) =>
  and(
    eq(cedulas_general.id_usuario, Number(store.read('id_usuario'))),
    eq(cedulas_general.estatus, status.open),
    inArray(
      cedulas_general.tipo_cedula,
      types.map(({ type }) => type),
    ),
  );

/** The worker's reports that are still being filled, the oldest first. */
export const openReports = (types: ReportType[]) =>
  db.select().from(cedulas_general).where(ofWorker(types)).orderBy(asc(cedulas_general.id_cedula));

/**
 * Counted in the database: no rows are loaded.
 */
export const countOpenReports = (types: ReportType[]) => db.$count(cedulas_general, ofWorker(types));
