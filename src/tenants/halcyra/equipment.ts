import { html } from 'lit-html';
import { run } from '../../kit/button';
import { correct } from '../../kit/dialogs';
import { icon, icons } from '../../kit/icons';
import { cards, list } from '../../kit/list';
import { type Operation, page } from '../../kit/page';
import { changeRow, readRow } from '../../kit/rows';
import { every, everyRow, exists } from '../../kit/tour';
import { db } from '../../platform/database';
import { datos_equipos_halcyra } from './tables';

interface Family {
  fits(model: string): boolean;
  /** The column of what its units are refilled with. */
  refill: 'nivelador' | 'kit_micro' | 'micro_activados';
}

/** The families of models; the first that fits counts. */
const families = {
  leveller: { fits: (model) => model === 'Nivelador de pH', refill: 'nivelador' },
  dosing: { fits: (model) => model.includes('Halcyra GT'), refill: 'kit_micro' },
  manual: { fits: (model) => model.includes('Manual'), refill: 'micro_activados' },
} satisfies Record<string, Family>;
export type FamilyName = keyof typeof families;

const familyOf = (model: string) => (Object.keys(families) as FamilyName[]).find((name) => families[name].fits(model));

export const refillOf = (model: string): Family['refill'] | undefined => {
  const family = familyOf(model);
  return family && families[family].refill;
};

/** A report's first unit decides what is asked of all. */
export async function familyIn(report: number): Promise<FamilyName | undefined> {
  const unit = await readRow(datos_equipos_halcyra, report, ['modelo']);
  return familyOf(unit?.modelo ?? '');
}

const texts = { Modelo: 'modelo', Contenedor: 'marca', Ubicación: 'ubicacion' } as const;
const words = { ubicacion: (place: string) => place || 'Sin ubicación' };

export const installed = cards(datos_equipos_halcyra, 'Equipos', { id: 'revisionEquipo', texts, words });
export const formHalcyra6 = page('Datos del equipo', installed);

const locate =
  ({ id_equipo, modelo, ubicacion }: { id_equipo?: number; modelo?: string | null; ubicacion?: string | null }) =>
  async (page: Parameters<Operation>[0]) => {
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
    tool: (unit, page) => html`
      <button type="button" class="edit" aria-label="Ubicar ${unit.modelo}" @click=${() => run(page, locate(unit))}>
        ${icon(icons.pencil)}
      </button>`,
  }),
);

export const hasEquipment = exists(datos_equipos_halcyra);
export const allLocated = every(hasEquipment, everyRow(datos_equipos_halcyra, ['ubicacion']));
