/** What a photo has to fit in, and whether a smaller one is enlarged to it. */
export interface Frame {
  width: number;
  height: number;
  enlarge?: boolean;
  /** The encoder's own where it is not given. */
  quality?: number;
}

/** A photo of the phone's camera: large enough to read a plate on it, and well under 300 KB. */
const TAKEN: Frame = { width: 1280, height: 1280, quality: 0.72 };
const CHOSEN: Frame = { width: 800, height: 800, enlarge: true };

/** A picture that is there, and still being read: large ones take a while. */
export interface Picture {
  /** As a data URL. Fails when the file is no picture. */
  data: Promise<string>;
  /** The file's name, of one that the phone held. */
  name?: string;
}

export const NEEDS_PERMISSION =
  'Vantu no tiene permiso para usar la cámara. Actívalo en los ajustes del navegador y del teléfono.';

/** Sooner than this nobody has seen a camera and closed it again, in ms. */
const AT_ONCE = 1000;

/**
 * Opens the phone's camera and answers with the photo, or with nothing when the worker changes their mind.
 * To be called in the tap's own turn: a browser opens no camera once something was awaited.
 */
export async function photograph(): Promise<Picture | undefined> {
  const tapped = Date.now();
  let wasHidden = false;
  const hides = () => {
    wasHidden = true;
  };
  addEventListener('visibilitychange', hides, { once: true });
  const file = await pick('environment');
  removeEventListener('visibilitychange', hides);
  if (file) return { data: jpegOf(file, TAKEN) };
  // A browser that may not open the camera says the same as a worker who changes their mind.
  if (!wasHidden && Date.now() - tapped < AT_ONCE) throw new Error(NEEDS_PERMISSION);
}

/** A picture that the phone holds already. */
export const choosePicture = (): Promise<Picture | undefined> =>
  pick().then((file) => file && { name: file.name, data: jpegOf(file, CHOSEN) });

/** WebKit throws away an input that nothing holds, and with it the photo that is still being taken. */
const asked = new Set<HTMLInputElement>();

/** The browser's own choice of a picture; with `capture` it opens that camera instead. */
function pick(capture?: 'environment'): Promise<File | undefined> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*' });
  if (capture) input.capture = capture;
  const chosen = new Promise<File | undefined>((resolve) => {
    input.addEventListener('change', () => resolve(input.files?.[0]), { once: true });
    input.addEventListener('cancel', () => resolve(undefined), { once: true });
  });
  asked.add(input);
  input.click();
  return chosen.finally(() => asked.delete(input));
}

async function jpegOf(file: File, frame: Frame): Promise<string> {
  const picture = await createImageBitmap(file).catch(() => {
    throw new Error(`${file.name} no es una imagen.`);
  });
  const data = await jpeg(picture, frame);
  picture.close();
  return data;
}

/** The picture as a JPEG data URL that fits the frame, after some quarter turns to the right. */
export async function jpeg(picture: ImageBitmap, frame: Frame, turns = 0): Promise<string> {
  const [width, height] = turns % 2 ? [picture.height, picture.width] : [picture.width, picture.height];
  const fit = Math.min(frame.width / width, frame.height / height);
  const scale = frame.enlarge ? fit : Math.min(1, fit);
  const canvas = new OffscreenCanvas(Math.trunc(width * scale), Math.trunc(height * scale));
  const context = canvas.getContext('2d')!;
  context.translate(canvas.width / 2, canvas.height / 2);
  context.rotate((turns * Math.PI) / 2);
  context.scale(scale, scale);
  // A photo is several times as large: drawn coarsely, the small letters on a plate break.
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, -picture.width / 2, -picture.height / 2);
  return dataUrl(await canvas.convertToBlob({ type: 'image/jpeg', quality: frame.quality }));
}

function dataUrl(blob: Blob): Promise<string> {
  const reader = new FileReader();
  return new Promise((resolve, reject) => {
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}
