import { dateTime } from '../../kit/data/dates';
import { entry, type Input } from '../../kit/entries/fields';
import { list } from '../../kit/lists/list';
import type { AnyBlock } from '../../kit/page/page';
import { fotos_lm } from './tables';

/** The phase of the work in which a photo was taken, as the server counts them. */
export const phases = { firstVisit: '1', followUp: '3', invoice: '4' };

/** Inputs for one more photo of a phase. */
export function evidence<const I extends Record<string, Input<'foto' | 'comentarios'>>>(
  fase: string,
  inputs: I,
  comentarios?: string,
) {
  const form = entry(fotos_lm, inputs, { fase, apartado: '1' });
  const write: typeof form.write = (tx, report, photo, place) =>
    form.write(tx, report, { comentarios, ...photo, fecha_evidencia: dateTime() }, place);
  return { ...form, write };
}

/** The photos of a phase. Those that the visit began with are not withdrawn by an answer. */
export function taken(fase: string, texts: Record<string, 'comentarios' | 'fecha_evidencia'>): AnyBlock {
  const where = { fase, apartado: '1' };
  const photos = list(fotos_lm, { id: 'evidencias', where, photo: 'foto', texts });
  return { ...photos, lists: { table: fotos_lm, where: { ...where, enviado: null } } as AnyBlock['lists'] };
}
