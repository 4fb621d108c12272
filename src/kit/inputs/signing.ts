import { html } from 'lit-html';
import Pad from 'signature_pad';
import { dialog } from '../page/dialogs';

export const EMPTY = 'vacía';

/** Opens the drawing area and answers with the signature as a PNG data URL, with `EMPTY`, or with nothing. */
export function drawSignature(left: AbortSignal, mayBeEmpty: boolean): Promise<string> {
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
