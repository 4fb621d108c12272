/*
 * Joins all questions of a sheet into one form and keeps them in a single row, both as activities
 * and as finished answers. Photos get rows of their own, and `write` settles those first because
 * the texts carry their keys. `load` goes the other way, from the stored activities back to the
 * values on the page.
 */
import { eq } from 'drizzle-orm';
import { readPhoto, storeRow } from '../../kit/data/rows';
import { customFields, type Fields } from '../../kit/entries/fields';
import type { Input } from '../../kit/inputs/inputs';
import {
  type Activity,
  addPhoto,
  answersTo,
  fotos_cuestionarios,
  type Questionnaire,
  readQuestionnaire,
  type Values,
} from './questionnaire';

/** Questions that are answered together. Their inputs carry their numbers. */
export interface Sheet<Q extends object = object> extends Questionnaire<Q> {
  /**
   * Saved activities are matched to these by position alone, so changing the order moves stored
   * answers and photos to other questions.
   */
  questions: Q[];
  /** By element id, the answer itself first; a photo that it asks for is in `imagenC`. */
  inputs(question: Q, number: number): Record<string, Input>;
  /** What is sent of that photo before the picture. */
  evidence(answer: Values, number: number): Values;
}

const photoOf = (number: number) => `imagenC${number}`;
const picked = (values: Values, ids: string[]) => Object.fromEntries(ids.map((id) => [id, values[id] ?? '']));

/** One form over all questions. A save writes the answers both as they are kept and as they are sent. */
export function sheet<Q extends object>(asked: Sheet<Q>): Fields {
  const { questions, table } = asked;
  const inputs = questions.map((question, index) => asked.inputs(question, index + 1));
  // All inputs merge into one object, so ids must differ between questions; a repeated id would
  // replace the earlier input. The empty writer is never used, as `write` below takes its place.
  const form = customFields(table, Object.assign({}, ...inputs), () => {});
  return {
    ...form,
    async write(tx, report, row, { unchanged } = {}) {
      const last = (await readQuestionnaire(asked, report, tx)).activities;
      const activities: Activity<Q>[] = [];
      for (const [index, question] of questions.entries()) {
        const number = index + 1;
        // The picture is split off, so the kept texts hold its key and not its data.
        const { [photoOf(number)]: photo, ...answer } = picked(row as Values, Object.keys(inputs[index]!));
        const before = last?.[index]?.evidencias[0]?.imagen;
        // With photo 7 stored and `imagenC2` unchanged, question 2 keeps key 7 and its row is left
        // alone. If the photo changed, row 7 is deleted and the new picture gets a new key; if it
        // was emptied, the row goes and no evidence is left.
        const stays = before && unchanged?.has(photoOf(number));
        if (before && !stays) await tx.delete(fotos_cuestionarios).where(eq(fotos_cuestionarios.id_foto, before));
        const imagen = stays ? before : photo && (await addPhoto(tx, report, photo));
        const evidencias = imagen ? [{ ...asked.evidence(answer, number), imagen }] : [];
        activities.push({ ...question, basicObjectFormData: answer, evidencias });
      }
      await storeRow(tx, table, report, {
        formData_jsonString: JSON.stringify(activities),
        respuestas_jsonString: answersTo(asked, activities),
      });
    },
    async load(page) {
      const { activities } = await readQuestionnaire(asked, page.report);
      for (const [index, { basicObjectFormData = {}, evidencias }] of (activities ?? []).entries()) {
        for (const [id, value] of Object.entries(basicObjectFormData)) page.show(id, value);
        const photo = photoOf(index + 1);
        // Questions that ask for no photo have no such input to fill.
        if (!(photo in inputs[index]!)) continue;
        const [evidence] = evidencias;
        // Without evidence the input is emptied. Otherwise the picture is read from its row only
        // if the page does not have it yet.
        if (!evidence) page.show(photo, '');
        else if (!page.hasStoredPhoto(photo))
          page.show(photo, await readPhoto(fotos_cuestionarios, 'foto', evidence.imagen), true);
      }
      return (await form.load?.(page)) ?? {};
    },
  };
}
