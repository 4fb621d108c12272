import { NEEDS_PERMISSION } from './camera';

export type Facing = 'environment' | 'user';
/** The phone's other camera. */
export const opposite = { environment: 'user', user: 'environment' } as const;

/** Why a camera does not open, by the browser's name for it. */
const REASONS: Record<string, string> = {
  NotAllowedError: NEEDS_PERMISSION,
  NotFoundError: 'El teléfono no tiene cámara.',
};
const UNKNOWN = 'Puede que otra aplicación esté usando la cámara.';

/** Shows the live picture of one of the phone's cameras, until the signal ends it: one that opens too late is closed at once. */
export async function showLive(video: HTMLVideoElement, facing: Facing, ended: AbortSignal) {
  const stream = await navigator.mediaDevices
    .getUserMedia({
      // A camera lies on its side: its width is the screen's height.
      video: { facingMode: facing, width: innerHeight * devicePixelRatio, height: innerWidth * devicePixelRatio },
    })
    .catch(({ name }) => {
      throw new Error(REASONS[name] ?? UNKNOWN);
    });
  const stop = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  if (ended.aborted) return stop();
  ended.addEventListener('abort', stop);
  video.srcObject = stream;
  await video.play();
}

/** Lights the torch of the camera in view. One without a torch takes its photo all the same. */
export async function lightTorch({ srcObject }: HTMLVideoElement) {
  const torch = { torch: true } as MediaTrackConstraintSet;
  for (const track of (srcObject as MediaStream).getVideoTracks()) {
    await track.applyConstraints({ advanced: [torch] }).catch((error) => console.warn(error));
  }
}

/** The sound of a shutter: a short burst of noise. */
export function click() {
  const audio = new AudioContext();
  const noise = audio.createBuffer(1, audio.sampleRate * 0.06, audio.sampleRate);
  const samples = noise.getChannelData(0);
  for (const index of samples.keys()) samples[index] = (Math.random() - 0.5) * (1 - index / samples.length) ** 4;
  const source = audio.createBufferSource();
  source.buffer = noise;
  source.connect(audio.destination);
  source.addEventListener('ended', () => audio.close());
  source.start();
}
