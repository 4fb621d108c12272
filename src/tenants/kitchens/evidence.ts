/*
 * Builds the form, the saving and the two views of site photos, all on one evidence table. The
 * caller gives the area input and what happens after saving.
 */
import { button } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { add, entry, type Input, longText } from '../../kit/fields';
import { cards, list } from '../../kit/list';
import type { Operation } from '../../kit/page';
import { photo } from '../../kit/photo';
import type { EvidenceTable } from './tables';

const lines = { photo: 'foto', texts: { Área: 'area', Comentarios: 'comentario', Fecha: 'fecha' } } as const;

/**
 * Both views take `lines`, so a change of columns there reaches the list and the cards alike.
 */
export const taken = (table: EvidenceTable) => list(table, { id: 'tabla_evidencias', ...lines });
export const seen = (table: EvidenceTable) => cards(table, 'Evidencias', { id: 'antes', ...lines });

/** Photos of a site by area, with a comment. `recorrido` is the server's number of the report's kind. */
export function evidence(table: EvidenceTable, recorrido: number, area: Input<'area'>, next?: Operation) {
  const photographed = entry(table, {
    area,
    comentario: longText('Observaciones:', 'comentario'),
    imagenC: photo('Foto:', 'foto', { gallery: true }),
  });
  const saveEvidence = add(photographed, {
    requires: { area: 'Debes seleccionar una área', imagenC: 'Debes tomar una foto' },
    // A blank comment is stored as 'Sin Comentarios'. No input gives recorrido or fecha, so they
    // are added here, with the time taken at saving.
    sets: ({ values }) => ({ comentario: values.comentario || 'Sin Comentarios', recorrido, fecha: dateTime() }),
    next,
  });
  return { saveEvidence, blocks: [photographed, button('Guardar', saveEvidence), taken(table)] };
}
