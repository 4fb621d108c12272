/*
 * Lets a field be filled by typing or from a code held before the camera. A tap on the button
 * opens a dialog with the live picture, and a search runs beside it until a code is found or the
 * dialog closes. The closing of the dialog is what ends the wait, so both outcomes take the same
 * way out, with or without a code. A code that is not refused is then entered as the input's
 * value.
 */
import { mdiBarcodeScan, mdiCameraFlip, mdiFlash } from '@mdi/js';
import { html } from 'lit-html';
import { type Code, readCode } from '../../platform/codes';
import { type Facing, lightTorch, opposite, showLive } from '../../platform/live-camera';
import { run } from '../page/button';
import { dialog, reason, say } from '../page/dialogs';
import { icon, icons } from '../page/icons';
import type { Input } from '../page/input';
import type { OpenPage } from '../page/page';

/** Reads a code with the phone's camera. Answers with nothing when the worker changes their mind. */
export async function scan(): Promise<Code | undefined> {
  let facing: Facing = 'environment';
  let found: Code | undefined;
  let looking = new AbortController();
  let close = () => {};
  const video = () => document.querySelector<HTMLVideoElement>('#camera-view')!;

  async function look() {
    looking.abort();
    looking = new AbortController();
    // Each run keeps its own signal, since `looking` belongs to the next run once the camera is
    // switched. A failure of the run that was ended is thereby told apart and stays silent.
    const { signal } = looking;
    try {
      await showLive(video(), facing, signal);
      found = await readCode(video(), signal);
      if (found) close();
    } catch (error) {
      if (signal.aborted) return;
      close();
      say('error', `Scanning failed: ${reason(error)}`);
    }
  }

  const closed = dialog('camera', (end) => {
    close = end;
    return html`
      <section id="camera">
        <video id="camera-view" playsinline muted></video>
        <p class="aim">Coloca el codigo de barras en la zona marcada</p>
        <div class="controls">
          <button type="button" aria-label="Cerrar" @click=${() => end()}>${icon(icons.close)}</button>
          <button type="button" aria-label="Encender la luz" @click=${() => lightTorch(video())}>
            ${icon(mdiFlash)}
          </button>
          <button
            type="button"
            aria-label="Cambiar de cámara"
            @click=${() => {
              facing = opposite[facing];
              look();
            }}
          >${icon(mdiCameraFlip)}</button>
        </div>
      </section>`;
  });
  // Comes after the dialog, because `video()` looks for its element in the document at once.
  look();
  await closed;
  // Ends a search that still runs when the worker closed the dialog.
  looking.abort();
  return found;
}

/** A text that can also be read from a code, unless the code is refused. */
export const scanned = <C extends string>(
  input: Input<C>,
  refuses: (code: Code) => readonly [title: string, text: string] | false = () => false,
): Input<C> => ({
  ...input,
  draw(id, page, offered) {
    const take = async (page: OpenPage) => {
      const code = await scan();
      if (!code) return;
      const refused = refuses(code);
      if (refused) return say('warning', refused[1], refused[0]);
      // Spaces go only after `refuses` has seen the code as it was read: "AB 12 3" is entered as
      // "AB123".
      page.enter(id, code.text.replaceAll(' ', ''));
    };
    return html`
      <div class="field">
        ${input.draw(id, page, offered)}
        <button type="button" id="take-${id}" @click=${() => run(page, take)}>${icon(mdiBarcodeScan)} Escanear código</button>
      </div>`;
  },
});
