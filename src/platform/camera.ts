/** Longest side of a stored photo, and the quality at which it stays well under 300 KB. */
const SIDE = 1280;
const QUALITY = 0.72;

/**
 * Opens the phone's camera and answers with the photo as a data URL, or with nothing when the worker changes their mind.
 * To be called in the tap's own turn: a browser opens no camera once something was awaited.
 */
export function takePhoto(): Promise<string | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  input.capture = 'environment';
  const chosen = new Promise<File | undefined>((resolve) => {
    input.addEventListener('change', () => resolve(input.files?.[0]), { once: true });
    input.addEventListener('cancel', () => resolve(undefined), { once: true });
  });
  input.click();
  return chosen.then((file) => file && scaled(file));
}

/** The picture as a JPEG data URL, no larger than a report needs it. */
export async function scaled(file: Blob, side = SIDE, enlarge = false): Promise<string> {
  const picture = await createImageBitmap(file);
  const fit = side / Math.max(picture.width, picture.height);
  const scale = enlarge ? fit : Math.min(1, fit);
  const canvas = new OffscreenCanvas(Math.trunc(picture.width * scale), Math.trunc(picture.height * scale));
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return dataUrl(await canvas.convertToBlob({ type: 'image/jpeg', quality: QUALITY }));
}

function dataUrl(blob: Blob): Promise<string> {
  const reader = new FileReader();
  return new Promise((resolve, reject) => {
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}
