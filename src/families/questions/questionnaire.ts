import { readPhoto, readRow } from '../../kit/data/rows';
import { integer, key, photo, table, text } from '../../kit/data/table';
import type { Text } from '../../kit/data/upload';
import { db, type Transaction } from '../../platform/database';

/*
 * A questionnaire is kept as two texts in one row of the report: its activities as they stand, and the answers of the last
 * time that it was finished, which alone are sent. A photo stands in both as the key of its own row, so that no answer
 * writes the photos again.
 */

export const fotos_cuestionarios = table('fotos_cuestionarios', {
  id_foto: key(),
  id_cedula: integer(),
  foto: photo(),
});

export const questionnaireTable = (name: string) =>
  table(name, { id_dato: key(), id_cedula: integer(), formData_jsonString: text(), respuestas_jsonString: text() });

/** What inputs hold, by name. */
export type Values = Record<string, string>;

/** A photo with what is noted of it. */
export type Evidence = Record<string, string | number> & { imagen: number };

/** An activity with what was last saved of it. */
export type Activity<A = object> = A & {
  /** The answer by the inputs' element ids, and by their names alone. */
  formData?: Values;
  basicObjectFormData?: Values;
  evidencias: Evidence[];
};

/**
 * What a page asks, activity by activity. They are counted from 0 in what is kept, and from 1 in what is said. Each is
 * answered by itself, with any number of photos, or all together on one sheet.
 */
export interface Questionnaire<A extends object = object> {
  title: string;
  table: ReturnType<typeof questionnaireTable>;
  /** What the server gets of an answer between its number and its photos. */
  answer(activity: A, answer: Values): object;
}

/** What a report holds of a questionnaire: its activities once one was saved, and its answers once they were finished. */
export async function readQuestionnaire<A extends object>({ table }: Questionnaire<A>, report: number, tx = db) {
  const row = await readRow(table, report, ['formData_jsonString', 'respuestas_jsonString'], {}, tx);
  const activities: Activity<A>[] | null = JSON.parse(row?.formData_jsonString ?? 'null');
  return { activities, answers: row?.respuestas_jsonString ?? '' };
}

/** Puts a photo into a row of its own. */
export async function addPhoto(tx: Transaction, report: number, foto: string): Promise<number> {
  const [stored] = await tx
    .insert(fotos_cuestionarios)
    .values({ id_cedula: report, foto })
    .returning({ imagen: fotos_cuestionarios.id_foto });
  return stored!.imagen;
}

/** The answers as they are sent, but for the photos. */
export const answersTo = <A extends object>({ answer }: Questionnaire<A>, activities: Activity<A>[]): string =>
  JSON.stringify(
    activities.map((activity, index) => ({
      indice_pregunta: index,
      ...answer(activity, activity.basicObjectFormData ?? {}),
      evidencias: activity.evidencias,
    })),
  );

/** Inside its strings JSON escapes every quote: this can only be the key of a photo. */
const PHOTO = /(?<="imagen":)(\d+)/;

export const holdsPhoto = (answers: string, photo: number): boolean =>
  answers.split(PHOTO).some((part, index) => index % 2 && Number(part) === photo);

/** What the server gets of a questionnaire: its finished answers with their photos, or nothing. */
export const finishedAnswers = ({ table }: Pick<Questionnaire, 'table'>): Text => ({
  async *text({ id_cedula }) {
    const row = await readRow(table, id_cedula, ['respuestas_jsonString']);
    for (const [index, part] of (row?.respuestas_jsonString ?? '').split(PHOTO).entries()) {
      yield index % 2 ? JSON.stringify(await readPhoto(fotos_cuestionarios, 'foto', Number(part))) : part;
    }
  },
});
