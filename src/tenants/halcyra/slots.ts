import { album } from '../../kit/lists/album';
import type { AnyBlock } from '../../kit/page/page';
import { type Lack, lacksSection } from '../../kit/report/checks';
import { every, exists, type Mark } from '../../kit/report/tour';
import { fotos_halcyra } from './tables';

/** What the photos of a phase show, by their slot. */
export type Slots = Record<number, string>;

/** Any number of photos for each slot; the first slot of a page has no number. */
export const albums = (fase: number, slots: Slots): AnyBlock[] =>
  Object.entries(slots).map(([apartado, shows]) =>
    album(fotos_halcyra, {
      id: `fotos_${apartado}`,
      label: `${shows}:`,
      photo: 'foto',
      taken: 'fecha',
      of: { fase, apartado: Number(apartado) },
      slot: apartado === '1' ? '' : Number(apartado),
      says: 'Se guardaron los datos correctamente',
    }),
  );

/** Every slot wants a photo. */
export const hasSlots = (fase: number, slots: Slots): Mark =>
  every(...Object.keys(slots).map((apartado) => exists(fotos_halcyra, { fase, apartado: Number(apartado) })));

export function lacksSlots(fase: number, slots: Slots): Lack {
  const names = Object.values(slots);
  const all = [names.slice(0, -1).join(', '), names.at(-1)].filter(Boolean).join(' y/o ');
  const missing = `Aun no agregas evidencias en el apartado de: ${all}. ¿Estas seguro que deseas regresar?`;
  return lacksSection(hasSlots(fase, slots), missing);
}
