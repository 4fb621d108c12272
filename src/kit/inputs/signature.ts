import { html, nothing } from 'lit-html';
import { date, time } from '../data/dates';
import { attempt, run } from '../page/button';
import { say } from '../page/dialogs';
import { icon, icons } from '../page/icons';
import { takePhoto } from './camera';
import type { Input } from './inputs';

/** The text under a signature: where and when it was given, and the same once more in Base64. */
export function trace(position: string, moment = new Date()): string {
  const when = `${date(moment)}|${time(moment)}`;
  if (!position) return `|${when}|f-${when}-`;
  const text = `${position}|${when}`;
  return `|${text}|f-${btoa(text)}-`;
}

/** The drawing area is loaded once the home page stands: nobody signs there, and whoever signs later may have no network. */
export const loadSigning = () => import('./signing');

/** A signature's image is named as its input: there may be several on a page. */
const imageOf = (id: string) => (id.startsWith('signate') ? id.replace('signate', 'ImagenFirmaView') : `imagen_${id}`);

/** A signature, drawn on the phone or photographed on paper; one that must be drawn is neither empty nor a photo. */
export const signature = <C extends string>(label: string, column: C, { drawn = false } = {}): Input<C> => ({
  label,
  column,
  empty: null,
  draw(id, page) {
    const signed = page.values[id];
    const take = (data: string | undefined) => {
      if (!data) return;
      page.values.firmaElectro2 = trace(page.values.geolocation ?? '');
      page.enter(id, data);
    };
    const sign = async () => {
      const { drawSignature, EMPTY } = await loadSigning();
      const signature = await drawSignature(page.signal, !drawn);
      if (signature === EMPTY) return say('info', 'No puedes dejar la firma vacia');
      take(signature);
    };
    const photographed = async () => {
      const picture = await takePhoto();
      if (picture) page.start(() => picture.data.then(take), id);
    };
    return html`
      <div class="field signature ${page.isChanged(id) ? 'changed' : ''}" id=${id}>
        <span class="label">${label}</span>
        ${signed ? html`<img id=${imageOf(id)} src=${signed} alt="Firma" />` : ''}
        <div class="choices">
          <button type="button" @click=${() => run(page, sign)}>${icon(icons.pencil)} Firmar</button>
          ${drawn ? nothing : html`<button type="button" @click=${() => attempt(page, photographed)}>${icon(icons.camera)} Fotografiar</button>`}
        </div>
      </div>`;
  },
});
