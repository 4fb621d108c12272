/*
 * Makes a photo section for one phase of a service, as a page to fill, an entry in the tour and
 * cards for the customer. All three share one phase name, which marks the photos when they are
 * stored and filters them when they are shown.
 */
import { evidencia_servicio_txn } from '../../families/service/tables';
import { dateTime } from '../../kit/data/dates';
import { type Fields, longText } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards } from '../../kit/lists/list';
import { page } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { answered, every, section } from '../../kit/report/tour';

const texts = { Comentario: 'comentario', Fecha: 'fecha_regristro' } as const;

/** A section of photos, with questions or none: its page, its place in the tour, and how the customer looks it over. */
export function photographed(fase: string, picture: string, questions?: Fields) {
  // 'Antes del Servicio' gives the id 'AntesdelServicio'.
  const id = fase.replaceAll(' ', '');
  const photos = entries(
    evidencia_servicio_txn,
    { imagenC: photo('Fotografía:', 'foto'), comentario: longText('Comentario:', 'comentario') },
    { id, where: { fase }, photo: 'foto', texts },
    {
      requires: ['imagenC'],
      missing: 'La fotografia es obligatoria',
      // `fase` must equal the one in `where`, or a new photo would not appear in its own section.
      sets: () => ({ fase, fecha_regristro: dateTime() }),
    },
  );
  const own = page(fase, ...(questions ? [questions] : []), ...photos.blocks);
  // With questions, both they and the photos must be done.
  const done = questions ? every(answered(questions), photos.done) : photos.done;
  return {
    page: own,
    section: section(fase, own, picture, done),
    lookedOver: cards(evidencia_servicio_txn, fase, { id, where: { fase }, photo: 'foto', texts }),
  };
}
