/*
 * Drives the photo page in a browser, both with the camera inside the application and with the
 * file chooser. The tests with the inner camera start from openCamera, which stores that
 * preference and then opens the camera from a new report. They follow a photo from the shot to the
 * small image in the form, and cover a stream that arrives too late, the wait for the torch and
 * the refusals.
 */
import { expect, test, type worker } from './worker';

/** The worker prefers the application's own camera, and is about to take a photo with it. */
async function openCamera({ signIn, tap, pick, reads, goBack, page }: ReturnType<typeof worker>) {
  await signIn();
  await tap('Menú');
  await tap('Configuración');
  await pick('Cámara para las fotografías:', 'De la aplicación');
  await reads('Se cambio exitosamente la configuracion de la camara.');
  await goBack();
  await tap('Nueva Cédula');
  await page.locator('#photoIcon').click();
}

test('a photo is framed, turned and accepted within the application', async ({ worker }) => {
  const { page, tap } = worker;
  await openCamera(worker);
  // Natural sizes are the pixels of the picture itself, whatever size the layout shows it in.
  const size = (id: string) =>
    page.locator(id).evaluate((image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight]);

  await tap('Tomar la foto');
  await expect.poll(() => size('#phototaked')).toEqual([900, expect.any(Number)]);
  await tap('Girar a la derecha');
  // Merely swapping the sides would make the photo 900 high; the turned one is expected to be
  // scaled to 800.
  await expect.poll(() => size('#phototaked')).toEqual([expect.any(Number), 800]);
  await tap('Usar la foto');
  await expect(page.locator('#camera')).toHaveCount(0);
  await expect.poll(() => size('#smallImage')).toEqual([expect.any(Number), 800]);

  // The photo stays when the worker changes their mind about another one.
  await page.locator('#photoIcon').click();
  await tap('Cerrar');
  await expect.poll(() => size('#smallImage')).toEqual([expect.any(Number), 800]);
});

test('a camera that opens after the worker gave up is closed at once', async ({ worker }) => {
  const { page, tap } = worker;
  // An init script runs only in documents loaded after it was added, so it has to come before
  // openCamera.
  await page.addInitScript(() => {
    const media = navigator.mediaDevices;
    // Without its MediaDevices as this, getUserMedia would throw.
    const open = media.getUserMedia.bind(media);
    media.getUserMedia = async (constraints) => {
      const stream = await open(constraints);
      // Holds the stream back until the test calls window.opens, so that the worker can close the
      // camera in between.
      await new Promise((resolve) => Object.assign(window, { opens: resolve }));
      return Object.assign(window, { stream }).stream;
    };
  });
  await openCamera(worker);
  await expect.poll(() => page.evaluate(() => 'opens' in window)).toBe(true);
  await tap('Cerrar');
  const live = () =>
    page.evaluate(() => {
      const { opens, stream } = window as unknown as { opens(): void; stream?: MediaStream };
      // Polling calls this again and again, which is harmless: a promise resolves only once. The
      // first call may still see no stream, as that is put on the window a moment later.
      opens();
      return stream?.getTracks().map((track) => track.readyState);
    });
  await expect.poll(live).toEqual(['ended']);
});

test('with the torch, a photo can be accepted only once it is there', async ({ worker }) => {
  const { page, tap } = worker;
  // The fake timers have to be there before the page sets its own, or runFor could not drive them.
  await page.clock.install();
  await openCamera(worker);
  await tap('Encender la luz');
  await tap('Tomar la foto');
  await page.clock.runFor(1000);
  await expect(page.getByRole('button', { name: 'Usar la foto' })).toHaveCount(0);
  await page.clock.runFor(500);
  await tap('Usar la foto');
  await expect(page.locator('#smallImage')).toBeVisible();
});

test('a file that is no picture is refused in words, and so is a camera that may not open', async ({ worker }) => {
  const { page, tap } = worker;
  await worker.signIn();
  await tap('Nueva Cédula');
  // Waits for the chooser before the tap that opens it; awaiting it here would stop the test
  // before that tap.
  const camera = page.waitForEvent('filechooser');
  await tap('Tomar foto');
  await (await camera).setFiles({ name: 'nota.txt', mimeType: 'text/plain', buffer: Buffer.from('Hola') });
  await worker.reads('nota.txt no es una imagen.');

  await page.evaluate(() => {
    // Shadows the inherited click for inputs only: instead of a chooser, the page gets the cancel
    // event at once.
    HTMLInputElement.prototype.click = function () {
      this.dispatchEvent(new Event('cancel'));
    };
  });
  await tap('Tomar foto');
  await worker.reads('Vantu no tiene permiso para usar la cámara.');
});
