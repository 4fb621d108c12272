/*
 * Builds the page on which a supervisor or promoter answers questions about a store, and the check
 * that tells whether all of them are dealt with. The item lists tie a question to its answer and
 * photo columns; `questionnaire` turns them into inputs and saves those together with the photo
 * stamps, while `allAnswered` reads the stored columns of the same items. An item's place in its
 * list gives its photo number, so the inputs, the stamps and their stored rows depend on that
 * order.
 */
import { html } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { readLengths } from '../../kit/data/rows';
import type { Column, Row, Table } from '../../kit/data/table';
import { fields, save } from '../../kit/entries/fields';
import { oneOfTexts } from '../../kit/inputs/choices';
import { type Input, text } from '../../kit/inputs/inputs';
import { locates } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { type Page, page } from '../../kit/page/page';
import type { Mark } from '../../kit/report/tour';
import { stamped, stamps } from './stamps';
import type { gondal_cuestionario_promotor, gondal_cuestionario_supervisor, Stamps } from './tables';

type Questionnaire = typeof gondal_cuestionario_supervisor | typeof gondal_cuestionario_promotor;

/** What is looked at in a store: the columns of its answer and photo, and the question. */
type Item<T extends Table> = readonly [answer: Column<T>, photo: Column<T>, question: string];

/**
 * Reordering these moves the photo numbers: `bodega` at index 0 is `imagenC1` and `descuento` at
 * index 6 is `imagenC7`. Stamps already stored by position would then show beside another photo.
 */
export const supervisorItems: Item<typeof gondal_cuestionario_supervisor>[] = [
  ['bodega', 'foto_bodega', '¿Hay producto en bodega?'],
  ['productoExhibido', 'foto_productoExhibido', '¿Hay producto exhibido?'],
  ['exhibicionAdicional', 'foto_exhibicionAdicional', '¿Hay exhibición adicional?'],
  ['mercancia', 'foto_mercancia', '¿Hay mercancía por acomodar?'],
  ['POP', 'foto_POP', '¿Hay material POP?'],
  ['actividadesCompetencia', 'foto_actividadesCompetencia', '¿Hay actividades de la competencia?'],
  ['descuento', 'foto_descuento', '¿Hay producto con descuento?'],
];
export const promoterItems: Item<typeof gondal_cuestionario_promotor>[] = [
  ['perimetral', 'foto_perimetral', '¿Hay exhibición perimetral?'],
  ['despues_perimetral', 'foto_desPerimetral', '¿Hay exhibición perimetral al terminar?'],
  ['exhibicionAdicional', 'foto_exhibicionAdicional', '¿Hay exhibición adicional?'],
  ['productoDescuento', 'foto_productoDescuento', '¿Hay producto con descuento?'],
  ['ActCompetencia', 'foto_ActCompetencia', '¿Hay actividades de la competencia?'],
];
const ANSWERS = ['Sí hay', 'No hay'];
/** From how many letters on an answer counts; a photo alone will do, too. */
const COUNTS = 3;

/** An input that belongs to the one above it. */
const below = <C extends string>(input: Input<C>): Input<C> => ({
  ...input,
  draw: (...drawn) => html`<div class="within">${input.draw(...drawn)}</div>`,
});

/** The questionnaire of a visit; one for a special activity also asks for that. */
export function questionnaire<T extends Questionnaire>(
  table: T,
  taken: Stamps,
  items: Item<T>[],
  special = false,
): Page {
  // The photo input is keyed by its number, not by its column, as the ids of its stamps end in
  // that same key: `mercancia` at index 3 has `imagenC4`, noted in `fechaCapturaimagenC4`.
  const asked: Record<string, Input<Column<T>>> = Object.fromEntries(
    items.flatMap(([answer, photo, question], index) => [
      [answer, oneOfTexts(question, answer, ANSWERS)],
      [`imagenC${index + 1}`, below(stamped(`Evidencia ${index + 1}:`, photo, index + 1))],
    ]),
  );
  const activity = { actividad: text('Actividad especial:', 'actividad' as Column<T>) };
  const form = fields(table, { ...(special && activity), ...asked });
  // There must be as many slots as items, or the last photos would note a date and place that no
  // input here holds.
  const photos = stamps(taken, items.length);
  const guardarCuestionario = save([form, photos], {
    ...(special && { requires: { actividad: 'La actividad especial es requerida para continuar con el proceso' } }),
    // An item with an answer or a photo yields an empty list, which `flatMap` drops; any other
    // yields its answer column, so that is what is named as lacking.
    closingNeeds: ({ values }) =>
      items.flatMap(([answer], index) => (values[answer] || values[`imagenC${index + 1}`] ? [] : answer)),
    sets: () => ({ fecha: dateTime() }) as Partial<Row<T>>,
  });
  return page('Cuestionario', form, photos, locates(), button('Guardar', guardarCuestionario));
}

export const allAnswered =
  <T extends Questionnaire>(table: T, items: Item<T>[]): Mark =>
  async (report) => {
    const photos = items.map(([, photo]) => photo);
    const lengths = await readLengths(table, report, [...photos, ...items.map(([answer]) => answer)]);
    // A length that was not found is taken as 0. "No hay" has six letters and passes just as "Sí
    // hay" does: what matters is that there is an answer, not which.
    const counts = (column: Column<T>) => (lengths?.[column] ?? 0) >= COUNTS;
    return items.every(([answer, photo]) => counts(answer) || counts(photo));
  };
