import { type Picture, photograph } from '../../platform/camera';
import { store } from '../../platform/store';
import { say } from '../page/dialogs';

/**
 * Takes a photo with the camera that the worker has chosen in the settings, and answers with it, or with nothing. To be called in
 * the tap's own turn.
 */
export const takePhoto = (): Promise<Picture | undefined> =>
  store.read('camera') === '0' ? withOwn() : photograph().catch(notOpened);

async function notOpened(error: Error): Promise<undefined> {
  await say('error', error.message, 'No se pudo abrir la cámara');
}

async function withOwn(): Promise<Picture | undefined> {
  const { openCamera } = await import('./own-camera');
  const data = await openCamera();
  return data ? { data: Promise.resolve(data) } : undefined;
}
