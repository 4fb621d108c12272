import { html, nothing } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { db } from '../../platform/database';
import { dateTime } from '../data/dates';
import { changeRow, keyOf } from '../data/rows';
import type { Column, Row, Table } from '../data/table';
import { takePhoto } from '../inputs/camera';
import { storedPhoto } from '../inputs/photo';
import { attempt } from '../page/button';
import { note } from '../page/dialogs';
import { icon, icons } from '../page/icons';
import type { Drawing, OpenPage } from '../page/page';

/** Photos that are taken after their row was stored, by what the worker is asked for: the photo's column and its time's. */
export type Later<T extends Table> = Record<string, readonly [photo: Column<T>, taken: Column<T>]>;

/** A photo of a stored row, taken from the row itself: a blurred one again. */
export function laterPhoto<T extends Table>(
  page: OpenPage,
  table: T,
  row: Partial<Row<T>>,
  name: string,
  [photo, taken]: Later<T>[string],
): Drawing {
  const key = Number(row[keyOf(table).name as Column<T>]);
  const take = async () => {
    const picture = await takePhoto();
    if (!picture) return;
    page.start(async () => {
      await changeRow(db, table, key, { [photo]: await picture.data, [taken]: dateTime() } as Partial<Row<T>>);
      note(`Se guardo la fotografía del: ${name.toLowerCase()} correctamente`);
      await page.reload();
    });
  };
  const last = row[taken];
  return html`
    <button type="button" class="capture later" aria-label=${last ? `Tomar otra: ${name}` : nothing} @click=${() => attempt(page, take)}>
      ${last ? keyed(last, storedPhoto(table, photo, key)) : nothing}
      <span>${last ? icon(icons.cameraRetake) : [icon(icons.camera), name]}</span>
    </button>`;
}
