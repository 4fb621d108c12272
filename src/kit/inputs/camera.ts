import { type Picture, photograph } from '../../platform/camera';
import { store } from '../../platform/store';

/**
 * Takes a photo with the camera that the worker has chosen in the settings, and answers with it, or with nothing. To be called in
 * the tap's own turn.
 */
export const takePhoto = (): Promise<Picture | undefined> => (store.read('camera') === '0' ? withOwn() : photograph());

async function withOwn(): Promise<Picture | undefined> {
  const { openCamera } = await import('./own-camera');
  const data = await openCamera();
  return data ? { data: Promise.resolve(data) } : undefined;
}
