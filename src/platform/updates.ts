/** How long this version gets to finish serving the page, and then the newer one to take over, in ms. */
const QUIET = 1000;
const PATIENCE = 2000;

/** Keeps the application on the phone, so that it opens without a network. */
export function registerWorker() {
  if (import.meta.env.PROD) navigator.serviceWorker?.register('sw.js').catch(console.warn);
}

/** Looks for a newer version now; the next start of the home page applies it. */
export const lookForUpdate = async () => (await navigator.serviceWorker?.getRegistration())?.update();

/**
 * A newer version that waits takes over when the home page starts, while nothing is being filled. Answers whether the page
 * loads anew for it.
 */
export async function applyWaitingUpdate(): Promise<boolean> {
  const registration = await navigator.serviceWorker?.getRegistration();
  // The browser forgets an installation that a weak network broke off, and a signed-in worker starts here.
  if (!registration) registerWorker();
  const newer = registration?.waiting;
  if (!newer) return false;

  const takenOver = new Promise<boolean>((resolve) => {
    const loadAnew = () => {
      location.reload();
      resolve(true);
    };
    // However late: the newer version throws away the files that this page has yet to load.
    navigator.serviceWorker.addEventListener('controllerchange', loadAnew, { once: true });
    setTimeout(() => resolve(false), QUIET + PATIENCE);
  });
  // Chromium that is asked while this version is at work puts the change off, often until long after the start.
  setTimeout(() => newer.postMessage({ type: 'SKIP_WAITING' }), QUIET);
  return takenOver;
}
