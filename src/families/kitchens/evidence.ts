import { dateTime } from '../../kit/data/dates';
import { entry, type Fields, type Input, longText, save } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import type { EvidenceTable } from './tables';

const lines = { photo: 'foto', texts: { Área: 'area', Comentarios: 'comentario', Fecha: 'fecha' } } as const;

export const taken = (table: EvidenceTable) => list(table, { id: 'tabla_evidencias', ...lines });
export const seen = (table: EvidenceTable) => cards(table, 'Evidencias', { id: 'antes', ...lines });

interface Evidence {
  /** The server's number of the report's kind. */
  recorrido: number;
  /** What it shows: chosen with the photo, or what the page was opened for. */
  area?: Input<'area'>;
  gallery?: boolean;
}

/** Photos of a site, each with what it shows and a comment. */
export function evidence(table: EvidenceTable, { recorrido, area, gallery }: Evidence) {
  const photographed: Fields<EvidenceTable> = entry(table, {
    ...(area && { area }),
    comentario: longText('Observaciones:', 'comentario'),
    imagenC: photo('Foto:', 'foto', { gallery }),
  });
  const saveEvidence = save(photographed, {
    requires: { ...(area && { area: 'Debes seleccionar una área' }), imagenC: 'Debes tomar una foto' },
    sets: ({ values, about }) => ({
      ...(!area && { area: about.area }),
      comentario: values.comentario?.trim() || 'Sin Comentarios',
      recorrido,
      fecha: dateTime(),
    }),
  });
  return { saveEvidence, blocks: [photographed, button('Guardar', saveEvidence), taken(table)] };
}
