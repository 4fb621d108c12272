import { dateTime } from '../../kit/data/dates';
import { addRow, removeRows, storeRow } from '../../kit/data/rows';
import { integer, table, text } from '../../kit/data/table';
import { go } from '../../kit/page/router';
import { giveType } from '../../kit/report/start';
import { store } from '../../platform/store';
import type { Company } from './company';

/** Visits that were in no programme. The server enters them when it gets their report. */
export const datos_por_programar = table('datos_por_programar', {
  id_cedula: integer(),
  nombre_cliente: text(),
  id_cliente: text(),
  visita_programada: text(),
  id_usuario: text(),
  categoria: text(),
  fecha_programada: text(),
});

/**
 * Gives the started report its kind. A visit that was in no programme is noted once, whatever the worker chose first; some kinds
 * never enter the programme.
 */
export const choosing =
  ({ entersProgramme }: { entersProgramme: boolean }): Company['choose'] =>
  (type, firstRow) =>
  async ({ report }) => {
    const isGiven = await giveType(report, type, async (tx, _, visit) => {
      const { nombre_cliente, id_cliente, visita_programada } = visit;
      await addRow(tx, type.tables[0], report, firstRow(visit));
      if (!entersProgramme) return removeRows(tx, datos_por_programar, report);
      if (visita_programada !== 'No') return;
      await storeRow(tx, datos_por_programar, report, {
        nombre_cliente,
        id_cliente,
        visita_programada,
        id_usuario: store.read('id_usuario'),
        categoria: type.type,
        fecha_programada: dateTime(),
      });
    });
    if (isGiven) await go(type.tour, {}, { report });
  };
