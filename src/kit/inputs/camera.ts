import { photograph } from '../../platform/camera';
import { store } from '../../platform/store';

/**
 * Takes a photo with the camera that the worker has chosen in the settings, and answers with it as a data URL, or with
 * nothing. To be called in the tap's own turn.
 */
export const takePhoto = (): Promise<string | undefined> =>
  store.read('camera') === '0' ? import('./own-camera').then(({ openCamera }) => openCamera()) : photograph();
