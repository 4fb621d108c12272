/** How long the start waits for the browser's word on newer versions and other windows, in ms: now and then it gives none. */
const SHORTLY = 1000;
/** How long this version gets to finish serving the page, and then the newer one to take over, in ms. */
const QUIET = 1000;
const PATIENCE = 2000;

/** Keeps the application on the phone, so that it opens without a network. */
export function registerWorker() {
  if (import.meta.env.PROD) navigator.serviceWorker?.register('sw.js').catch(console.warn);
}

/** Looks for a newer version now; the next start of the home page applies it. */
export const lookForUpdate = async () => (await navigator.serviceWorker?.getRegistration())?.update();

/** Whether the application is open in another window. From now on it is open in this one. */
async function isOpenElsewhere(): Promise<boolean> {
  const name = 'ventana';
  const asked = navigator.locks.query();
  navigator.locks.request(name, () => new Promise(() => {}));
  const { held } = await asked;
  return held!.some((lock) => lock.name === name);
}

/** The newer version that may take over now: it throws away the files that another window has yet to load. */
async function waitingUpdate() {
  const [registration, openElsewhere] = await Promise.all([
    navigator.serviceWorker?.getRegistration(),
    isOpenElsewhere(),
  ]);
  // The browser forgets an installation that a weak network broke off, and a signed-in worker starts here.
  if (!registration) registerWorker();
  return openElsewhere ? undefined : registration?.waiting;
}

/**
 * A newer version that waits takes over when the home page starts, while nothing is being filled. Answers whether the page
 * loads anew for it.
 */
export async function applyWaitingUpdate(): Promise<boolean> {
  const newer = await Promise.race([
    waitingUpdate().catch(console.warn),
    new Promise<undefined>((resolve) => setTimeout(resolve, SHORTLY)),
  ]);
  if (!newer) return false;

  const takenOver = new Promise<boolean>((resolve) => {
    const loadAnew = () => {
      location.reload();
      resolve(true);
    };
    // However late: this page has files to load, too.
    navigator.serviceWorker.addEventListener('controllerchange', loadAnew, { once: true });
    setTimeout(() => resolve(false), QUIET + PATIENCE);
  });
  // Chromium that is asked while this version is at work puts the change off, often until long after the start.
  setTimeout(() => newer.postMessage({ type: 'SKIP_WAITING' }), QUIET);
  return takenOver;
}

/** A newer version has taken the place of the one in view, whose files are gone: only loading the page anew helps. */
export class Outdated extends Error {
  constructor() {
    super('Hay una versión nueva de la aplicación. Se abrirá ahora, con lo que ya habías capturado.');
  }
}

/** Whether the page would load other code if it were opened now. */
async function isOutdated(): Promise<boolean> {
  const [code] = document.querySelectorAll<HTMLScriptElement>('script[type="module"][src]');
  const page = await fetch(location.pathname).then((reply) => (reply.ok ? reply.text() : undefined));
  return !!page && !page.includes(code!.getAttribute('src')!);
}

/** Loads a part of the application that was left for later. */
export async function loadPart<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch {
    if (await isOutdated().catch(() => false)) throw new Outdated();
    throw new Error('No hay conexión con el servidor');
  }
}
