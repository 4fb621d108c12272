import { dateTime } from '../../kit/data/dates';
import type { Column, Table } from '../../kit/data/table';
import { entry, type Fields, type Inputs, type SaveRules } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { ELIMITO, list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { type AnyBlock, fitting, type OpenPage } from '../../kit/page/page';
import { type Items, itemInHand, perItem, titleDone } from './per-item';
import { VR_Fotos } from './tables';

/** Titles by their numbers. */
export const numbered = (first: number, ...titles: string[]) =>
  Object.fromEntries(titles.map((title, index) => [first + index, title]));

/** The codes that are ticked, in the list's order, each followed by a comma: the last one too. */
export const ticked = (codes = '') =>
  codes
    .split(',')
    .filter(Boolean)
    .sort((one, other) => Number(one) - Number(other))
    .map((code) => `${code},`)
    .join('');

/** A photo of the item in hand, stored with its answers. */
function picture(F_Recorrido: number, lists: Items[]): Fields<typeof VR_Fotos, 'imagenC'> {
  const form = entry(VR_Fotos, { imagenC: photo('Fotografía:', 'F_Foto', { removable: true }) }, (page) => ({
    F_Recorrido,
    F_Proceso: itemInHand(page, lists).join(''),
    F_titulo: titleDone(page, lists),
  }));
  return {
    ...form,
    write: (tx, report, row, place) => form.write(tx, report, { ...row, F_FechaHora: dateTime() }, place),
  };
}

/** Answers item by item with photos of each; `id` is that of the photos' list. */
export function withPhotos<T extends Table, const I extends Inputs<T>>(
  F_Recorrido: number,
  id: string,
  table: T,
  lists: Items<Column<T>>[],
  own: I,
  sets?: SaveRules<T, keyof I & string>['sets'],
) {
  const taken = picture(F_Recorrido, lists);
  const { block, save, done } = perItem(table, lists, own, { beside: taken, ...(sets && { sets }) });
  const pictures: AnyBlock = fitting((page: OpenPage) =>
    list(VR_Fotos, {
      id,
      removed: ELIMITO,
      where: { F_Recorrido, F_Proceso: itemInHand(page, lists).join('') },
      photo: 'F_Foto',
      texts: { Foto: 'F_titulo', Fecha: 'F_FechaHora' },
    }),
  );
  return { blocks: [block, taken, button('Guardar', save), pictures], save, done };
}
