import { html, nothing } from 'lit-html';
import { guard } from 'lit-html/directives/guard.js';
import { keyed } from 'lit-html/directives/keyed.js';
import { ref } from 'lit-html/directives/ref.js';
import { choosePicture, type Picture } from '../../platform/camera';
import { readPhoto } from '../data/rows';
import type { Table } from '../data/table';
import { attempt, run } from '../page/button';
import { askToLose } from '../page/dialogs';
import { icon, icons } from '../page/icons';
import type { AnyBlock, Drawing, OpenPage } from '../page/page';
import { takePhoto } from './camera';
import type { Input } from './inputs';
import { locate, shortly } from './place';

interface Slot {
  /** What is noted at the tap and kept with the photo, by element id: its time. */
  notes?: (page: OpenPage) => Record<string, string>;
  /** The input that keeps where it was taken: the place that the page knows already, until the phone finds a newer one. */
  where?: string;
  /** Whether that only stands in until the phone has answered: the photo has no place where that finds none. */
  anew?: boolean;
  /** Whether a picture that the phone holds will do too: the page's value `sourceP` is then "Subida". */
  gallery?: boolean;
  /** Whether it can be taken back before it is saved. */
  removable?: boolean;
}

/**
 * A photo slot. Its elements are numbered as their input: `imagenC2` holds the photo, `photoIcon2` takes it and
 * `smallImage2` shows it.
 */
export const photo = <C extends string = never>(
  label: string,
  column?: C,
  { notes, where, anew, gallery, removable }: Slot = {},
): Input<C> => ({
  label,
  column: column as C,
  empty: null,
  draw(id, page) {
    const slot = id.replace('imagenC', '');
    const taken = page.values[id];
    const isComing = page.isComing(id);
    const fill = (data: string, file = '') => {
      if (gallery) {
        page.enter('sourceP', file && 'Subida');
        page.enter(`textInput${slot}`, file);
      }
      page.enter(id, data);
    };
    /** What is noted goes with the photo, and is lost with one that never came. */
    const take = (source: () => Promise<Picture | undefined>) => async () => {
      const chosen = source();
      const noted = { ...(where && { [where]: page.values.geolocation ?? '' }), ...notes?.(page) };
      const found = where ? locate(page) : undefined;
      const picture = await chosen;
      if (!picture) return;
      page.start(async () => {
        const data = await picture.data;
        for (const [id, text] of Object.entries(noted)) page.type(id, text);
        if (where) {
          const isHere = () => !page.signal.aborted && page.isChanged(id) && page.values[id] === data;
          page.start(() => shortly(found!.then((place) => (place || anew) && isHere() && page.type(where, place))));
        }
        fill(data, picture.name);
      }, id);
    };
    const capture = take(takePhoto);
    const choose = take(choosePicture);
    const remove = async () => {
      if (await askToLose('', '¿Eliminar la fotografía?', 'Eliminar')) fill('');
    };
    return html`
      <div class="field photo ${page.isChanged(id) ? 'changed' : ''}" data-input=${id}>
        <span class="label">${label}</span>
        <button type="button" id="photoIcon${slot}" class="capture" aria-busy=${isComing} @click=${() => isComing || attempt(page, capture)}>
          ${taken ? html`<img id="smallImage${slot}" src=${taken} alt=${label} />` : ''}
          <span>${icon(taken ? icons.cameraRetake : icons.camera)} ${isComing ? 'Un momento…' : taken ? 'Tomar otra' : 'Tomar foto'}</span>
        </button>
        ${
          gallery
            ? html`<button type="button" @click=${() => attempt(page, choose)}>
                ${icon(icons.gallery)} <span id="textInput${slot}">${(taken && page.values[`textInput${slot}`]) || 'Elegir de la galería'}</span>
              </button>`
            : nothing
        }
        ${
          removable && taken
            ? html`<button type="button" @click=${() => run(page, remove)}>${icon(icons.delete)} Eliminar la foto</button>`
            : nothing
        }
      </div>`;
  },
});

/** A form with its photo slots two side by side. */
export const inPairs = <Form extends AnyBlock>(form: Form): Form => ({
  ...form,
  draw(page: OpenPage, data: unknown) {
    return html`<div class="pairs">${form.draw.call(this, page, data)}</div>`;
  },
});

/** Runs once when an element comes into view. */
export const whenSeen = (element: Element | undefined, then: () => void) => {
  if (!element) return;
  const observer = new IntersectionObserver(
    ([entry]) => {
      if (!entry?.isIntersecting) return;
      observer.disconnect();
      then();
    },
    { rootMargin: '200px' },
  );
  observer.observe(element);
};

const readWhenSeen = (table: Table, column: string, key: number, lacking: string): Drawing =>
  html`${guard(
    [table, column, key],
    () => html`<img
      class="stored"
      alt=""
      decoding="async"
      ${ref((element) =>
        whenSeen(element, async () => {
          const image = element as HTMLImageElement;
          image.src = await readPhoto(table, column, key);
          image.hidden = !image.getAttribute('src');
          if (image.hidden && lacking)
            image.after(Object.assign(document.createElement('small'), { className: 'lacking', textContent: lacking }));
        }),
      )}
    />`,
  )}`;

/**
 * A stored photo, read from the database when it comes into view, or what is said where there is none. Nothing of that stays for
 * the row that follows a deleted one.
 */
export const storedPhoto = (table: Table, column: string, key: number, lacking = ''): Drawing =>
  html`${keyed(key, readWhenSeen(table, column, key, lacking))}`;
