import { mdiCameraFlip, mdiFlash, mdiFlashOff, mdiRotateLeft, mdiRotateRight } from '@mdi/js';
import { html } from 'lit-html';
import { type Frame, jpeg } from '../../platform/camera';
import { click, type Facing, lightTorch, opposite, showLive } from '../../platform/live-camera';
import { photoTurns } from '../../platform/tilt';
import { dialog, reason } from '../page/dialogs';
import { whenNoticed } from '../page/hasty';
import { icon, icons } from '../page/icons';

const ACCEPTED: Frame = { width: 900, height: 800, enlarge: true };
/** How long a camera takes to get used to the torch. */
const TORCH_SETTLES = 1500;

/** The application's own camera: frame, take, turn, accept. Answers with the accepted photo, or with an empty text. */
export async function openCamera(): Promise<string> {
  let facing: Facing = 'environment';
  let torch = false;
  /** The photo under review; without one the live picture is in view. */
  let taken: { picture: ImageBitmap; turns: number; data: string } | undefined;
  let busy = false;
  /** A photo is accepted where it was taken: not by the second tap of a hasty finger. */
  let noticed = false;
  let failure = '';
  /** Ends with the live picture, or with the review. */
  let view = new AbortController();
  let redraw = () => {};
  const video = () => document.querySelector<HTMLVideoElement>('#camera-view')!;

  /** One thing at a time: a second tap while the camera works does nothing. */
  const working = (work: () => Promise<unknown>) => async () => {
    if (busy) return;
    busy = true;
    failure = '';
    redraw();
    await work().catch((error) => {
      failure = reason(error);
    });
    busy = false;
    redraw();
  };

  function turnOver(): AbortSignal {
    view.abort();
    view = new AbortController();
    return view.signal;
  }

  const watch = working(async () => {
    const ended = turnOver();
    taken = undefined;
    video().srcObject = null;
    redraw();
    await showLive(video(), facing, ended);
  });

  const take = working(async () => {
    if (torch && facing === 'environment') {
      await lightTorch(video());
      await new Promise((resolve) => setTimeout(resolve, TORCH_SETTLES));
    }
    if (view.signal.aborted) return;
    const picture = await createImageBitmap(video());
    click();
    const discarded = turnOver();
    taken = { picture, turns: 0, data: await jpeg(picture, ACCEPTED) };
    noticed = false;
    whenNoticed(() => {
      noticed = true;
      redraw();
    });
    photoTurns(discarded).then((turns) => {
      if (turns) turn(turns)();
    });
  });

  const turn = (by: number) =>
    working(async () => {
      const { picture, turns } = taken!;
      const turned = (turns + by + 4) % 4;
      taken = { picture, turns: turned, data: await jpeg(picture, ACCEPTED, turned) };
    });

  const control = (id: string, label: string, picture: string, then: () => unknown, waits = busy) =>
    html`<button type="button" id=${id} aria-label=${label} ?disabled=${waits} @click=${then}>${icon(picture)}</button>`;

  const answer = dialog('camera', (close, draw) => {
    redraw = draw;
    return html`
      <section id="camera" aria-busy=${busy}>
        <video id="camera-view" playsinline muted ?hidden=${taken || failure}></video>
        ${taken ? html`<img id="phototaked" src=${taken.data} alt="Foto tomada" />` : ''}
        ${failure ? html`<p role="alert">No se pudo abrir la cámara.<small>${failure}</small></p>` : ''}
        <div class="controls">
          ${
            taken
              ? [
                  control('cancelPicure', 'Repetir la foto', icons.cameraRetake, watch),
                  control('rotateLeft', 'Girar a la izquierda', mdiRotateLeft, turn(-1)),
                  control('select', 'Usar la foto', icons.check, () => close(taken?.data), busy || !noticed),
                  control('rotateRight', 'Girar a la derecha', mdiRotateRight, turn(1)),
                ]
              : [
                  html`<button type="button" id="cancelCamera" aria-label="Cerrar" @click=${() => close()}>${icon(icons.close)}</button>`,
                  control('torch', torch ? 'Apagar la luz' : 'Encender la luz', torch ? mdiFlash : mdiFlashOff, () => {
                    torch = !torch;
                    draw();
                  }),
                  control('take', 'Tomar la foto', icons.camera, failure ? watch : take),
                  control('switch', 'Cambiar de cámara', mdiCameraFlip, () => {
                    facing = opposite[facing];
                    watch();
                  }),
                ]
          }
        </div>
      </section>`;
  });
  // The phone's back button would throw the photo under review away.
  document.querySelector('dialog.camera')!.addEventListener('cancel', (event) => event.preventDefault());
  watch();
  return answer.finally(() => view.abort());
}
