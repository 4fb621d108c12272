/*
 * Makes the pages on which a technician registers a site's machines, notes what was measured and
 * maintained, lists parts and photographs the machines afterwards. Each exported function takes
 * the company's wording and the shared tables and gives back a page with its savings. Registration
 * comes first, since it adds the machine's row; the others let one of those machines be chosen,
 * and their rows hang from its id_equipo. Parts are the exception and belong to the report as a
 * whole. Deleting a machine's last photo from before the work takes the machine and its rows
 * along.
 */
import { dateTime } from '../../kit/data/dates';
import { addRow, hasRows, readRow, readRows, removeRow, removeRows } from '../../kit/data/rows';
import {
  amount,
  choice,
  code,
  customFields,
  entry,
  type Fields,
  type Input,
  inputs,
  likeLast,
  longText,
  save,
  staying,
  text,
  tick,
} from '../../kit/entries/fields';
import { choiceOrOther } from '../../kit/inputs/or-other';
import { photo } from '../../kit/inputs/photo';
import { list, losesPhoto } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { askToLose } from '../../kit/page/dialogs';
import { type OpenPage, type Operation, page } from '../../kit/page/page';
import { db, type Transaction } from '../../platform/database';
import { CHOOSE, type Company, INCOMPLETE, losesNotes } from './company';
import { activities, brands, components, leaks } from './maintenance';
import {
  byMachine,
  forgetNotes,
  machineChosen,
  type Notes,
  onceRegistered,
  onMachine,
  photographed,
  whichMachine,
} from './of-machine';
import { readings } from './readings';
import type { TechnicalTables } from './tables';

const GOES = 'Es la única foto de este equipo: también se elimina el equipo, con todo lo que registraste de él.';

/** Every saving takes a photo; a machine that is there already is not registered again. */
export function registration({ titled }: Company, tables: TechnicalTables, notes: Notes[]) {
  // Within this function readings, activities and components are tables and hide the imports of
  // the same names.
  const { machines, photos, readings, activities, components } = tables;

  const told = {
    nombreEquipo: text('Nombre del equipo:'),
    marca: choiceOrOther('Marca:', '', async () => brands, 'otraMarca'),
    modelo: code('Modelo:'),
    noSerie: code('Número de serie:'),
  };
  const imagenC = photo('Foto del equipo:');
  // These four trimmed values make a machine the same one: 'Horno ' and 'Horno' match, but another
  // serial number makes another machine. The saving and the check before it both go through here,
  // so that they agree.
  const known = ({ nombreEquipo = '', marca = '', modelo = '', noSerie = '' }: OpenPage['values']) => ({
    equipo: nombreEquipo.trim(),
    marca: marca.trim(),
    modelo: modelo.trim(),
    no_serie: noSerie.trim(),
  });
  const form = (inputs: Record<string, Input>): Fields => ({
    ...customFields(machines, inputs, async (tx, report, values) => {
      const machine = known(values);
      const now = dateTime();
      const isThere = await hasRows(machines, report, machine, tx);
      if (!isThere) await addRow(tx, machines, report, { ...machine, fecha_registro: now });
      // Read back by the same four values, so the photo gets the right id whether the row was just
      // added or was there before.
      const row = await readRow(machines, report, ['id_dato'], machine, tx);
      await addRow(tx, photos, report, {
        id_equipo: row?.id_dato,
        fase: 'antes',
        equipo: machine.equipo,
        foto: values.imagenC,
        fecha_regristro: now,
      });
    }),
    adds: true,
  });
  const rules = { requires: 'all', missing: INCOMPLETE, says: 'Registro guardado' } as const;
  const machine = form({ ...told, imagenC });
  const register = save(machine, rules);
  const photographAgain = save(form({ ...likeLast(told), imagenC }), rules);
  // Picks the saving by whether the machine is stored. Both follow the same rules and write alike;
  // what differs is that photographAgain has its inputs wrapped in likeLast.
  const saveMachine: Operation = async (page) =>
    ((await hasRows(machines, page.report, known(page.values))) ? photographAgain : register)(page);

  /** The machine that a photo from before the work is the last one of: it goes with it. */
  async function shownBy(report: number, id_foto: number, tx = db) {
    const before = await readRows(photos, report, ['id_foto', 'id_equipo'], { fase: 'antes' }, tx);
    const machine = before.find((photo) => photo.id_foto === id_foto)?.id_equipo;
    // With photos 1 and 2 of machine 7 and photo 3 of machine 8, photo 3 gives 8, while photo 1
    // gives undefined because photo 2 remains.
    return before.filter(({ id_equipo }) => id_equipo === machine).length === 1 ? machine : undefined;
  }
  const removes = async (id_foto: number, report: number) =>
    (await shownBy(report, id_foto)) ? askToLose(GOES, 'Aviso', 'Eliminar') : losesPhoto();

  /** Takes along what was noted down on a machine that goes, saved or not. */
  async function leaves(tx: Transaction, report: number, id_foto: number) {
    // The photo's own row must still be stored here: without it no machine is found and nothing
    // more would be removed. Reading through tx keeps the check in the same transaction as the
    // removals.
    const id_equipo = await shownBy(report, id_foto, tx);
    if (!id_equipo) return;
    await forgetNotes(tx, tables, report, id_equipo, notes);
    // No fase is given, so the machine's photos from after the work go too.
    for (const table of [photos, readings, activities, components]) await removeRows(tx, table, report, { id_equipo });
    await removeRow(machines, id_equipo, tx);
  }

  const machinesPage = page(
    titled('Registro de Equipos'),
    machine,
    button('Guardar Equipo', saveMachine),
    photographed(tables, 'antes', (lines) => list(photos, { id: 'tabla_reporteTecnico', removes, leaves, ...lines })),
  );
  return { saveMachine, machinesPage };
}

/** What is measured on the machines, and the parts that they need. */
export function review({ titled }: Company, tables: TechnicalTables) {
  const { readings: measured, parts } = tables;
  const equipo = whichMachine(tables);
  const { form, blocks } = readings(measured, { equipo });
  const saveReadings = save(onMachine(tables, form), { ...machineChosen, says: 'Evidencia del equipo Guardada' });

  // No machine is asked for, so a part is kept for the report alone, and its blocks stand outside
  // onceRegistered on the page. refaccion fills fase with 1 or 2.
  const part = entry(parts, {
    refaccion: choice('Refacciones:', 'fase', { 1: 'A cotizar', 2: 'Utilizadas' }, CHOOSE),
    clave: code('Clave:', 'clave'),
    cantidad: amount('Cantidad:', 'cantidad'),
    descripcion: longText('Descripción:', 'descripcion'),
    imagenC: photo('Foto Pieza:', 'foto'),
  });
  const savePart = save(part, {
    requires: 'all',
    missing: INCOMPLETE,
    // The list of parts shows this as Fecha.
    sets: () => ({ fecha_regristro: dateTime() }),
    says: 'Registro guardado exitosamente',
  });

  const reviewPage = page(
    titled('Evidencia de Revisión del Equipo'),
    onceRegistered(
      tables,
      inputs({ equipo }),
      ...blocks,
      button('Guardar Evidencia', saveReadings),
      heading('Equipos revisados'),
      byMachine(tables, ({ texts, words }) =>
        list(measured, {
          id: 'tabla_revision',
          removes: losesNotes,
          texts: { ...texts, 'Falla reportada': 'falla_reportada' },
          words,
        }),
      ),
    ),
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

/**
 * Asks on one page what was maintained on a machine and what works or leaks, and stores two rows
 * for it, one of activities and one of components, joined by id_dato.
 */
export function maintenance({ titled }: Company, tables: TechnicalTables) {
  const equipo = whichMachine(tables);
  const done = ticks(activities);
  // quemadores, compresor and empaques are columns in both lists. The ending makes the second
  // input quemadores2, which still fills the column quemadores, so both can stand on one page.
  const working = ticks(components, '2');
  const leaking = ticks(leaks);
  const checked = entry(tables.components, { equipo, ...working, ...leaking });
  const withActivities: typeof checked = {
    ...checked,
    async write(tx, report, row, place) {
      // The activities must be written first, which is why they come first in saveMaintenance: the
      // last row read is then the one just stored, and its id_dato goes into the components row.
      // leaves counts on that shared number to remove both.
      const last = (await readRows(tables.activities, report, ['id_dato'], {}, tx)).at(-1);
      return checked.write(tx, report, { ...row, id_dato: last?.id_dato }, place);
    },
  };
  const saveMaintenance = save(
    [onMachine(tables, entry(tables.activities, { equipo, ...done })), onMachine(tables, withActivities)],
    {
      ...machineChosen,
      says: 'Comprobacion Guardada',
      // The scrolling waits for the renewal, so that the fresh page is the one left at its top.
      async next(page) {
        await page.renew();
        page.element.querySelector('.content')!.scrollTop = 0;
      },
    },
  );

  /** Both rows of a saving go together. */
  const leaves = (tx: Transaction, report: number, id_dato: number) =>
    removeRows(tx, tables.components, report, { id_dato });
  const maintenancePage = page(
    titled('Comprobacion de Actividades de Mantenimiento'),
    inputs({ equipo }),
    heading('Se le dio mantenimiento a:'),
    inputs(done),
    heading('Funciona correctamente:'),
    inputs(working),
    heading('Se encontró:'),
    inputs(leaking),
    button('Guardar Comprobacion', saveMaintenance),
    heading('Equipos comprobados'),
    byMachine(tables, (lines) =>
      list(tables.activities, { id: 'tabla_comprobacion', removes: losesNotes, leaves, ...lines }),
    ),
  );
  return { saveMaintenance, maintenancePage };
}

/** The machines as the work leaves them. */
export function after({ titled }: Company, tables: TechnicalTables) {
  const { photos } = tables;
  const taken = entry(photos, { equipo: staying(whichMachine(tables)), imagenC: photo('Foto del equipo:', 'foto') });
  const saveAfter = save(onMachine(tables, taken), {
    requires: 'all',
    missing: INCOMPLETE,
    // Photos from before and after share a table, and fase parts them. One marked despues does not
    // count in shownBy, so it does not keep a machine whose last earlier photo goes.
    sets: () => ({ fase: 'despues', fecha_regristro: dateTime() }),
    says: 'Registro guardado',
  });
  const afterPage = page(
    titled('Evidencia del cierre del equipo'),
    taken,
    button('Guardar Foto', saveAfter),
    photographed(tables, 'despues', (lines) => list(photos, { id: 'tabla_equipo_despues', ...lines })),
  );
  return { saveAfter, afterPage };
}
