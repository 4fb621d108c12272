import { registerSW } from 'virtual:pwa-register';

/** How long a start waits for the newer version before it goes on with this one. */
const PATIENCE = 2000;

/** Keeps the application on the phone, so that it opens without a network. */
export const registerWorker = () => registerSW({ immediate: true });

/** Looks for a newer version now; the next start of the home page applies it. */
export const lookForUpdate = async () => (await navigator.serviceWorker?.getRegistration())?.update();

/**
 * A newer version that waits takes over when the home page starts, while nothing is being filled. Answers whether the page
 * loads anew for it.
 */
export async function applyWaitingUpdate(): Promise<boolean> {
  const registration = await navigator.serviceWorker?.getRegistration();
  if (!registration?.waiting) return false;
  const takenOver = new Promise<boolean>((resolve) => {
    navigator.serviceWorker.addEventListener('controllerchange', () => resolve(true), { once: true });
    setTimeout(() => resolve(false), PATIENCE);
  });
  registration.waiting.postMessage({ type: 'SKIP_WAITING' });
  if (!(await takenOver)) return false;
  location.reload();
  return true;
}
