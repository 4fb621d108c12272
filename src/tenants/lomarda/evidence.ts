import { dateTime } from '../../kit/data/dates';
import { entry, type Input } from '../../kit/entries/fields';
import { list } from '../../kit/lists/list';
import { fotos_lm } from './tables';

export const REMOVED = 'El registro se elimino satisfactoriamente';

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

export const taken = (fase: string, texts: Record<string, 'comentarios' | 'fecha_evidencia'>) =>
  list(fotos_lm, { id: 'evidencias', where: { fase, apartado: '1' }, photo: 'foto', texts, removed: REMOVED });
