import { note, say } from '../../kit/dialogs';
import { type Fields, saved } from '../../kit/fields';
import type { Column, Row, Table } from '../../kit/table';

interface Words<T extends Table> {
  /** The column that keeps the text beside the code, and the texts by code. */
  column: Column<T>;
  texts: Record<string, string>;
  says: string;
  /** What is said when the worker takes the choice back, which is stored too. */
  warns: string;
}

/** A choice that is stored with its text as soon as it is made. */
export const coded = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  { column, texts, says, warns }: Words<T>,
): Fields<T, Id> => {
  const [id] = Object.keys(form.inputs) as [Id];
  return saved(form, {
    sets: ({ values }) => ({ [column]: texts[values[id]!] ?? '' }) as Partial<Row<T>>,
    says: '',
    next(page) {
      if (page.values[id]) note(says);
      else say('warning', warns);
      return page.reload();
    },
  });
};
