/*
 * Lets the worker choose the kind of report and fills a new one with what the visit already knows.
 * A menu button runs `generate`, which first reads the units and any general data already stored,
 * then hands `begin` to `giveType` to write the starting rows. The tour opens once the type has
 * been given.
 */
import { addRow, readRow } from '../../kit/data/rows';
import { asTheyAre } from '../../kit/data/text';
import { button, heading } from '../../kit/page/button';
import type { Operation } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { renamed } from '../../kit/programme/programme';
import { type Begin, giveType, typeMenu } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { correctivo } from './correctivo';
import { flow } from './flow';
import { instalacion } from './instalacion';
import { preventivo } from './preventivo';
import { reposicion } from './reposicion';
import { datos_generales_halcyra, tickets_halcyra } from './tables';
import { ASSIGNED } from './tickets';
import { listedUnits, storeUnits, type Unit } from './units';

export const types = [reposicion, preventivo, correctivo, instalacion, flow];

const order = [
  'orden_servicio',
  'foto_entrada',
  'razon_social',
  'ruc',
  'local',
  'direccion',
  'nombre_contacto',
  'telefono1',
  'telefono2',
  'email',
] as const;

/**
 * A report begins with its order, the order's units, and the ticket that the visit is to attend, if its kind has them. What was
 * corrected of the order while the report was of another kind holds on.
 */
const begin =
  (type: ReportType, units: Unit[], corrected?: object): Begin =>
  async (tx, report, visit) => {
    // Stored data wins as a whole and not field by field: if a row exists, a field that is empty
    // in it is not filled again from the visit.
    const general = corrected ?? renamed(visit, asTheyAre(...order));
    // The type comes after the spread so that it replaces any `tipo_servicio` in the data. This
    // and the writes below share `tx`, so a report does not end up with its order but without its
    // units.
    await addRow(tx, datos_generales_halcyra, report, { ...general, tipo_servicio: type.type });
    await storeUnits(tx, report, type, units);
    const { id_ticket, descripcion_ticket, criticidad, codigo_equipo } = visit;
    if (id_ticket && type.tables.includes(tickets_halcyra)) {
      // `ASSIGNED` keeps this ticket apart from those the technician raises during the visit,
      // which problems.ts stores in the same table as `RAISED`.
      const ticket = { id_ticket, descripcion_ticket, criticidad, codigo_equipo, estado: 0, seccion: ASSIGNED };
      await addRow(tx, tickets_halcyra, report, ticket);
    }
  };

const generate =
  (type: ReportType): Operation =>
  async ({ report }) => {
    // A list of units that cannot be had counts as empty, so the report can begin without it.
    const units = await listedUnits(report).catch(() => []);
    // Undefined when no type was chosen before, which makes `begin` fall back on the visit. It has
    // to be read ahead of `giveType`, since `begin` receives it ready made.
    const corrected = await readRow(datos_generales_halcyra, report, order);
    // A falsy result leaves the worker where they are, with no tour opened.
    if (await giveType(report, type, begin(type, units, corrected))) await go(type.tour, {}, { report });
  };
export const generarReposicionHalcyra = generate(reposicion);
export const generarPreventivoHalcyra = generate(preventivo);
export const generarCorrectivoHalcyra = generate(correctivo);
export const generarInstalacionHalcyra = generate(instalacion);
export const fnGenerarFlow = generate(flow);

export const menuHalcyra = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button('Reposición', generarReposicionHalcyra),
  button('Preventivo', generarPreventivoHalcyra),
  button('Correctivo', generarCorrectivoHalcyra),
  button('Instalación', generarInstalacionHalcyra),
  button('Flow', fnGenerarFlow),
);
