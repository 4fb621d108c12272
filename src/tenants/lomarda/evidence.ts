import { dateTime } from '../../kit/dates';
import { entry, type Input, writing } from '../../kit/fields';
import { list } from '../../kit/list';
import { addRow } from '../../kit/rows';
import { fotos_lm } from './tables';

export const REMOVED = 'El registro se elimino satisfactoriamente';

/** The phase of the work in which a photo was taken, as the server counts them. */
export const phases = { firstVisit: '1', followUp: '3', invoice: '4' };

/** Inputs for one more photo of a phase. One that was not taken is not stored, whatever else is. */
export const evidence = <const I extends Record<string, Input<'foto' | 'comentarios'>>>(
  fase: string,
  inputs: I,
  comentarios?: string,
) =>
  writing(
    entry(fotos_lm, inputs),
    (tx, report, photo) =>
      photo.foto &&
      addRow(tx, fotos_lm, report, { comentarios, ...photo, fecha_evidencia: dateTime(), fase, apartado: '1' }),
  );

export const taken = (fase: string, texts: Record<string, 'comentarios' | 'fecha_evidencia'>) =>
  list(fotos_lm, { id: 'evidencias', where: { fase, apartado: '1' }, photo: 'foto', texts, removed: REMOVED });
