/*
 * Draws a text as a QR code in a dialog, and loads the encoder only when one is shown.
 */
import { html, svg } from 'lit-html';
import { dialog } from '../page/dialogs';

/** Shows a text for another phone's camera. */
export async function showQr(title: string, text: string) {
  const { encode } = await import('uqr');
  const { data, size } = encode(text, { border: 4 });
  // Each dark cell becomes a square of one unit: with a border of 4, the first is "M4 4h1v1h-1z".
  const dots = data.flatMap((row, y) => row.flatMap((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : [])));
  return dialog(
    'message',
    (close) => html`
      <h2>${title}</h2>
      <svg id="qrcode" role="img" aria-label=${text} viewBox="0 0 ${size} ${size}" shape-rendering="crispEdges">
        ${svg`<path d=${dots.join('')}></path>`}
      </svg>
      <div class="choices"><button type="button" class="primary" @click=${() => close()}>Cerrar</button></div>`,
  );
}
