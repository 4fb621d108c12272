import { html, nothing } from 'lit-html';
import Pad from 'signature_pad';
import { date, time } from '../data/dates';
import { attempt, run } from '../page/button';
import { dialog, say } from '../page/dialogs';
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

const EMPTY = 'vacía';

/** Opens the drawing area and answers with the signature as a PNG data URL, with `EMPTY`, or with nothing. */
function draw(left: AbortSignal, mayBeEmpty: boolean): Promise<string> {
  const answer = dialog(
    'popup-services signing',
    (close) => html`
      <h2>Área para Firmar</h2>
      <canvas id="signature-pad"></canvas>
      <div class="choices">
        <button type="button" @click=${() => close()}>Cerrar</button>
        <button type="button" @click=${() => pad.clear()}>Limpiar</button>
        <button type="button" class="primary" @click=${() => close(mayBeEmpty || !pad.isEmpty() ? pad.toDataURL() : EMPTY)}>Guardar Firma</button>
      </div>`,
    left,
  );
  const canvas = document.querySelector<HTMLCanvasElement>('dialog[open] #signature-pad')!;
  const pad = new Pad(canvas, { penColor: '#13262b', minWidth: 1, maxWidth: 3 });
  // The phone may be turned to sign, with some strokes made already.
  new ResizeObserver(() => {
    const strokes = pad.toData();
    canvas.width = canvas.offsetWidth * devicePixelRatio;
    canvas.height = canvas.offsetHeight * devicePixelRatio;
    canvas.getContext('2d')!.scale(devicePixelRatio, devicePixelRatio);
    pad.fromData(strokes);
  }).observe(canvas);
  return answer;
}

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
      if (data === EMPTY) return say('info', 'No puedes dejar la firma vacia');
      if (!data) return;
      page.values.firmaElectro2 = trace(page.values.geolocation ?? '');
      page.enter(id, data);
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
          <button type="button" @click=${() => run(page, () => draw(page.signal, !drawn).then(take))}>${icon(icons.pencil)} Firmar</button>
          ${drawn ? nothing : html`<button type="button" @click=${() => attempt(page, photographed)}>${icon(icons.camera)} Fotografiar</button>`}
        </div>
      </div>`;
  },
});
