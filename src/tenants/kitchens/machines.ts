/*
 * Builds the pages for the work on machines: registering them, reviewing them, ticking off
 * maintenance and photographing the result. Registration fills the machines table, and the other
 * pages offer its names through `registered`, so a machine must be registered before it can be
 * chosen. Photos from before and after the work share one table and are told apart by `fase`. Rows
 * refer to a machine by its name within the report.
 */
import { and, eq, notInArray } from 'drizzle-orm';
import { button, heading } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import {
  add,
  choice,
  choiceFrom,
  entry,
  inputs,
  longText,
  number,
  saveAll,
  staying,
  text,
  tick,
  writing,
} from '../../kit/fields';
import { list } from '../../kit/list';
import { type OpenPage, type Operation, page, viewing } from '../../kit/page';
import { photo } from '../../kit/photo';
import { addRow, hasRows, readRows } from '../../kit/rows';
import { asTheyAre } from '../../kit/text';
import { db } from '../../platform/database';
import type { Company } from './company';
import { activities, brands, components } from './maintenance';
import { readings } from './readings';
import type { TechnicalTables } from './tables';

const INCOMPLETE = 'Todos los campos son requeridos';

/** The photos of a phase as they are listed and looked over. */
export const phase = (fase: 'antes' | 'despues') =>
  ({ where: { fase }, photo: 'foto', texts: { Equipo: 'equipo', Fecha: 'fecha_regristro' } }) as const;

/** Every saving takes a photo; a machine that is there already is not registered again. */
export function registration({ titled }: Company, { machines, photos }: TechnicalTables) {
  const machine = writing(
    entry(machines, {
      nombreEquipo: text('Nombre del equipo:', 'equipo'),
      marca: choice('Marca:', 'marca', brands),
      modelo: text('Modelo:', 'modelo'),
      noSerie: text('Número de serie:', 'no_serie'),
    }),
    (tx, report, row) => addRow(tx, machines, report, { ...row, fecha_registro: dateTime() }),
  );
  const taken = entry(photos, { imagenC: photo('Foto del equipo:', 'foto') });
  const photographed = {
    missing: INCOMPLETE,
    // The photo form has no input for the machine, so equipo is copied from the name typed in the
    // machine's form. That name is what ties the photo to its machine.
    sets: ({ values }: OpenPage) => ({ fase: 'antes', equipo: values.nombreEquipo, fecha_regristro: dateTime() }),
    says: 'Registro guardado',
  };
  // Stores the photo and the machine together, for a machine that is new to the report;
  // photographAgain stores the photo alone.
  const register = saveAll([taken, machine], { requires: 'all', ...photographed });
  const photographAgain = add(taken, { requires: 'all', ...photographed });
  const saveMachine: Operation = async (page) => {
    const { nombreEquipo: equipo = '', marca = '', modelo = '', noSerie: no_serie = '' } = page.values;
    // All four values must match. The same equipo, marca and modelo with another no_serie counts
    // as a new machine and is registered too.
    const known = await hasRows(machines, page.report, { equipo, marca, modelo, no_serie });
    if (!known) return register(page);
    await photographAgain(page);
    // photographAgain deals only with the photo's form, so the machine's inputs, which nothing has
    // written this time, are settled here.
    page.settle(Object.keys(machine.inputs));
  };

  /** A machine goes with its last photo. */
  const removeUnseen = ({ report }: OpenPage) => {
    // The names that still have a photo from before the work. One with fase 'despues' does not
    // keep a machine in the table.
    const seen = db
      .select({ equipo: photos.equipo })
      .from(photos)
      .where(and(eq(photos.id_cedula, report), eq(photos.fase, 'antes')));
    // The condition on the report is needed: `seen` holds this report's names only, so without it
    // the machines of other reports would go as well. With machines A and B and a photo of A
    // alone, B is deleted; with no photos left, both are.
    return db.delete(machines).where(and(eq(machines.id_cedula, report), notInArray(machines.equipo, seen)));
  };

  const machinesPage = page(
    titled('Registro de Equipos'),
    viewing(removeUnseen),
    machine,
    taken,
    button('Guardar Equipo', saveMachine),
    list(photos, { id: 'tabla_reporteTecnico', ...phase('antes') }),
  );
  return { saveMachine, machinesPage };
}

/** The registered machines, the last one first. */
const registered = ({ machines }: TechnicalTables) =>
  choiceFrom('Equipo:', 'equipo', async ({ report }) => {
    // Rows read as A, B, C are offered as C, B, A. A machine without a name becomes an empty
    // string.
    const names = (await readRows(machines, report, ['equipo'])).map(({ equipo }) => equipo ?? '').reverse();
    return asTheyAre(...names);
  });
const whichMachine = { requires: { equipo: 'Selecciona el equipo' } };

/** What is measured on the machines, and the parts that they need. */
export function review({ titled }: Company, tables: TechnicalTables) {
  const { readings: measured, parts } = tables;
  const equipo = registered(tables);
  const { form, blocks } = readings(measured, { equipo });
  const saveReadings = add(form, { ...whichMachine, says: 'Evidencia del equipo Guardada' });

  // Here the column `fase` takes '1' for a part to be quoted or '2' for one that was used, not the
  // 'antes' and 'despues' of the photos. No machine is asked for, so a part belongs to the report
  // as a whole.
  const part = entry(parts, {
    refaccion: choice('Refacciones:', 'fase', { 1: 'A cotizar', 2: 'Utilizadas' }, 'Seleccione una opción'),
    clave: text('Clave:', 'clave'),
    cantidad: number('Cantidad:', 'cantidad'),
    descripcion: longText('Descripción:', 'descripcion'),
    imagenC: photo('Foto Pieza:', 'foto'),
  });
  const savePart = add(part, {
    requires: 'all',
    missing: INCOMPLETE,
    sets: () => ({ fecha_regristro: dateTime() }),
    says: 'Registro guardado exitosamente',
  });

  // The machine is drawn by a small entry of its own above the readings. saveReadings works on
  // `form`, which has the same `equipo` key and so takes the machine chosen there.
  const reviewPage = page(
    titled('Evidencia de Revisión del Equipo'),
    entry(measured, { equipo }),
    ...blocks,
    button('Guardar Evidencia', saveReadings),
    heading('Equipos revisados'),
    list(measured, { id: 'tabla_revision', texts: { Equipo: 'equipo', 'Falla reportada': 'falla_reportada' } }),
    heading('Refacciones'),
    part,
    button('Guardar Refaccion', savePart),
    heading('Listado de Refacciones'),
    list(parts, {
      id: 'tabla_refacciones',
      photo: 'foto',
      texts: { Clave: 'clave', Cantidad: 'cantidad', Descripción: 'descripcion', Fecha: 'fecha_regristro' },
    }),
  );
  return { saveReadings, savePart, reviewPage };
}

/** What holds of a machine, by the columns. The inputs' ids may need an ending to be the page's only ones. */
const ticks = <C extends string>(labels: Record<C, string>, ending = '') =>
  Object.fromEntries(
    Object.entries<string>(labels).map(([column, label]) => [column + ending, tick(label, column as C)]),
  );

export function maintenance({ titled }: Company, tables: TechnicalTables) {
  const equipo = registered(tables);
  const done = ticks(activities);
  // Both sets of ticks stand on one page. With the ending, a column `motor` would get the input id
  // `motor2`, while the tick is still bound to the column `motor`.
  const working = ticks(components, '2');
  // One press saves to both tables under the same machine. Only equipo is required, so boxes left
  // unticked do not hold up the saving.
  const saveMaintenance = saveAll(
    [entry(tables.activities, { equipo, ...done }), entry(tables.components, { equipo, ...working })],
    { ...whichMachine, says: 'Comprobacion Guardada' },
  );
  // The machine is drawn once, though both entries of saveMaintenance use it: they share the key
  // `equipo`.
  const maintenancePage = page(
    titled('Comprobacion de Actividades de Mantenimiento'),
    entry(tables.activities, { equipo }),
    heading('Se le dio mantenimiento a:'),
    inputs(done),
    heading('Funciona correctamente:'),
    inputs(working),
    button('Guardar Comprobacion', saveMaintenance),
  );
  return { saveMaintenance, maintenancePage };
}

/** The machines as the work leaves them. */
export function after({ titled }: Company, tables: TechnicalTables) {
  const { photos } = tables;
  const taken = entry(photos, { equipo: staying(registered(tables)), imagenC: photo('Foto del equipo:', 'foto') });
  const saveAfter = add(taken, {
    requires: 'all',
    missing: INCOMPLETE,
    // This fase puts the photo in the list below and keeps it out of the one on the registration
    // page.
    sets: () => ({ fase: 'despues', fecha_regristro: dateTime() }),
    says: 'Registro guardado',
  });
  const afterPage = page(
    titled('Evidencia del cierre del equipo'),
    taken,
    button('Guardar Foto', saveAfter),
    list(photos, { id: 'tabla_equipo_despues', ...phase('despues') }),
  );
  return { saveAfter, afterPage };
}
