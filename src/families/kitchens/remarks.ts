/*
 * Makes the page on which remarks with a photo are written, listed and corrected, and the cards in
 * which the customer looks them over. A remark's text and the origin of its photo share one
 * column, so saving appends a mark, showing cuts it off, and correcting takes it off and puts it
 * back. The wording and element ids come from one of the constants below, the table and its text
 * column from the caller.
 */
import { mdiEye, mdiHandshake, mdiNoteText } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { changeRow, keyOf } from '../../kit/data/rows';
import type { Column, Row } from '../../kit/data/table';
import { entry, longText, save } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button, lineButton } from '../../kit/page/button';
import { correct, say } from '../../kit/page/dialogs';
import { icons } from '../../kit/page/icons';
import { type OpenPage, page } from '../../kit/page/page';
import { exists, section } from '../../kit/report/tour';
import { db } from '../../platform/database';
import { type Company, INCOMPLETE } from './company';
import type { agreementsTable, notesTable } from './tables';

type RemarksTable = ReturnType<typeof agreementsTable> | ReturnType<typeof notesTable>;

/** Behind a remark's text stands where its photo came from: S for the gallery, C for the camera. */
const MARK = ' #$ ';

/**
 * Splits at the last mark, so a text that happens to contain the same characters stays whole. The
 * separator remains in the second part, so that joining both gives the stored value again: "Mover
 * toma #$ S" becomes "Mover toma" and " #$ S". A value without a mark comes back as it is, with an
 * empty mark.
 */
function parted(stored: string): [text: string, mark: string] {
  const end = stored.lastIndexOf(MARK);
  return end < 0 ? [stored, ''] : [stored.slice(0, end), stored.slice(end)];
}

const shown = (stored: string) => parted(stored)[0];

interface Remarks {
  /** What they are called, all and one: where they are written, and where the customer looks them over. */
  title: string;
  one: string;
  seen: readonly [title: string, one: string];
  picture: string;
  /** The element id of their list. */
  id: string;
  /** What is said when one is stored. */
  says: string;
}

export const agreements: Remarks = {
  title: 'Acuerdos',
  one: 'Acuerdo',
  seen: ['Observaciones', 'Observacion'],
  picture: mdiHandshake,
  id: 'tabla_acuerdo',
  says: 'Acuerdo guardado',
};
/**
 * Shares the list's element id, the message on saving and the customer's headings with the
 * agreements; a change to those there also changes them here.
 */
export const observations: Remarks = { ...agreements, title: 'Observaciones', one: 'Observación', picture: mdiEye };
export const notes: Remarks = {
  title: 'Notas',
  one: 'Nota',
  seen: ['Notas', 'Nota'],
  picture: mdiNoteText,
  id: 'tabla_notas',
  says: 'Nota guardada',
};

/** What was agreed or noted on the site, each with its photo. Its text can be corrected later. */
export function remarks<T extends RemarksTable>(
  { titled }: Company,
  table: T,
  column: Column<T>,
  { title, one, seen: [all, each], picture, id, says }: Remarks,
) {
  const remark = entry(table, {
    [column]: longText(`${one}:`, column),
    imagenC: photo('Foto:', 'foto', { gallery: true }),
  });
  const saveRemark = save(remark, {
    requires: 'all',
    missing: INCOMPLETE,
    // Only a source of "Subida" gives S; anything else, also none at all, gives C. "Mover toma"
    // with an uploaded photo is stored as "Mover toma #$ S".
    sets: ({ values }) =>
      ({
        [column]: `${values[column]}${MARK}${values.sourceP === 'Subida' ? 'S' : 'C'}`,
        fecha_registro: dateTime(),
      }) as Partial<Row<T>>,
    says,
  });

  // Corrects the text alone: the old mark goes back behind it, as the photo stays the same. An
  // undefined answer leaves the row untouched, and a blank one is refused with a warning. The key
  // column is asked of the table, since agreements and notes name theirs differently. The reload
  // comes after the change, so that the list is drawn from the new text.
  const correctText = (row: Partial<Row<T>>) => async (page: OpenPage) => {
    const [text, mark] = parted(String(row[column]));
    const corrected = await correct(`${one}:`, 'Corregir', text);
    if (corrected === undefined) return;
    if (!corrected.trim()) return say('warning', INCOMPLETE);
    const key = Number(row[keyOf(table).name as Column<T>]);
    await changeRow(db, table, key, { [column]: corrected.trim() + mark } as Partial<Row<T>>);
    say('success', 'Registro Actualizado Exitosamente!!');
    await page.reload();
  };

  // Common to the list and the customer's cards, which differ in the heading of the text. Without
  // the words given here, the stored mark would be shown behind each remark.
  const lines = (name: string) => ({
    photo: 'foto' as const,
    texts: { [name]: column, Fecha: 'fecha_registro' as const },
    words: { [column]: shown } as Partial<Record<Column<T>, typeof shown>>,
  });
  const remarksPage = page(
    titled(title),
    remark,
    button('Guardar', saveRemark),
    list(table, {
      id,
      ...lines(one),
      tool: (row, page) => lineButton(page, 'Corregir', icons.pencil, correctText(row)),
    }),
  );
  return {
    save: saveRemark,
    page: remarksPage,
    tables: [table],
    section: section(title, remarksPage, picture, exists(table)),
    seen: cards(table, all, { id: all.toLowerCase(), ...lines(each) }),
  };
}
