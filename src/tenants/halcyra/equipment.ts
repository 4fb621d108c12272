/*
 * Shows the units of a report as cards or as a list in which their place can be corrected, and
 * supplies the marks by which tours judge them. Each of these works on `datos_equipos_halcyra`, so
 * a place written through the list is what the marks read next. Apart from that, it sorts models
 * into families, which tell what a unit is refilled with and how many of its parts are cleaned.
 */
import { changeRow, readRow, readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { asRead } from '../../kit/data/text';
import { cards, list } from '../../kit/lists/list';
import { lineButton } from '../../kit/page/button';
import { askToLose, correct } from '../../kit/page/dialogs';
import { icons } from '../../kit/page/icons';
import { type Operation, page } from '../../kit/page/page';
import { every, everyRow, exists, type Mark } from '../../kit/report/tour';
import { db } from '../../platform/database';
import { datos_equipos_halcyra } from './tables';

interface Family {
  fits(model: string): boolean;
  /** The column of what its units are refilled with. */
  refill: 'nivelador' | 'kit_micro' | 'micro_activados';
  /** The parts that are cleaned, by the slot of their photos. */
  cleaned: number[];
}

/** The families of models; the first that fits counts. */
const families: Family[] = [
  { fits: (model) => model === 'Nivelador de pH', refill: 'nivelador', cleaned: [1] },
  { fits: (model) => model.includes('Halcyra GT'), refill: 'kit_micro', cleaned: [1, 2, 3] },
  { fits: (model) => model.includes('Manual'), refill: 'micro_activados', cleaned: [1, 2] },
];
/**
 * Order matters where a name fits twice: a model with both "Halcyra GT" and "Manual" in it gets
 * `kit_micro`, because that family stands first. A model that fits none gives undefined, which
 * callers must handle.
 */
export const familyOf = (model: string) => families.find(({ fits }) => fits(asRead(model)));

/** A report's first unit decides what is asked of all. */
export async function familyIn(report: number): Promise<Family | undefined> {
  // A report without units has its model taken as an empty text, so the lookup still runs and does
  // not fail on a missing row.
  const unit = await readRow(datos_equipos_halcyra, report, ['modelo']);
  return familyOf(unit?.modelo ?? '');
}

const texts = { Modelo: 'modelo', Contenedor: 'marca', Ubicación: 'ubicacion' } as const;
/**
 * Changes what is displayed and not the row, so the marks still see an empty place as empty.
 */
const words = { ubicacion: (place: string) => place || 'Sin ubicación' };

const units = (title: string, none?: string) =>
  cards(datos_equipos_halcyra, title, { id: 'revisionEquipo', none, texts, words });
export const installed = units('Equipos', 'Sin equipos');
export const allEquipment = units('Revisión de Equipos');
export const formHalcyra6 = page('Datos del equipo', installed);

const locate =
  ({ id_equipo, modelo, ubicacion }: Partial<Row<typeof datos_equipos_halcyra>>): Operation =>
  async (page) => {
    // Undefined ends the operation without a write. An empty text does pass and is stored, after
    // which the unit shows "Sin ubicación" again.
    const place = await correct('Ubicación:', modelo ?? '', ubicacion ?? '');
    if (place === undefined) return;
    await changeRow(db, datos_equipos_halcyra, id_equipo!, { ubicacion: place.trim() });
    await page.reload();
  };

/** Where each unit was installed; one that was not is taken off the list. */
export const formHalcyra7 = page(
  'Ubicación de los equipos',
  list(datos_equipos_halcyra, {
    id: 'tabla_equipos',
    texts,
    words,
    removes: () =>
      askToLose('El equipo no se puede volver a agregar a esta instalación.', '¿Eliminar el equipo?', 'Eliminar'),
    tool: (unit, page) => lineButton(page, `Ubicar ${unit.modelo}`, icons.pencil, locate(unit)),
  }),
);

export const hasEquipment = exists(datos_equipos_halcyra);
/**
 * Both columns must be filled in the same row: one unit with just `marca` and another with just
 * `ubicacion` do not add up to a located unit.
 */
export const someLocated: Mark = async (report) =>
  (await readRows(datos_equipos_halcyra, report, ['marca', 'ubicacion'])).some(
    ({ marca, ubicacion }) => marca && ubicacion,
  );
/**
 * Existence is asked for separately, so a report with no units does not pass merely because there
 * is no row that lacks a place.
 */
export const allLocated = every(hasEquipment, everyRow(datos_equipos_halcyra, ['ubicacion']));
