/*
 * Drives the application in a browser the way a worker does: sign in, arrive, fill in sections,
 * close and send. In between, the tests do what a phone does to a page, such as dropping the
 * document, going back, moving on to the next day or opening a second window. They then check what
 * the page shows again and, in two cases, what the server received. The steps come from the worker
 * fixture; arrive has to run before a section can be opened, and close before a maintenance report
 * can be finished.
 */
import { expect, image, PHOTO, test, type worker } from './worker';

/*
 * What a worker has entered is there again, whatever happens to the phone, and the server gets what was saved.
 */

type Worker = ReturnType<typeof worker>;

/**
 * The last tap chooses the type of the report, so the test continues on the page that lists its
 * sections.
 */
async function arrive({ signIn, tap, takePhoto, type }: Worker, report: string) {
  await signIn();
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await type('Nombre del cliente:', 'Bodega Norte');
  await tap('Ya llegué');
  await tap(report);
}

/**
 * Expects the sections of the report to be in view, and waits for the confirmation, so that the
 * caller can go on at once.
 */
async function close({ tap, type, rate, sign, reads }: Worker) {
  await tap('Evaluación y cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await rate(5);
  await sign();
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
}

test('what is not saved waits on its page, and whoever leaves is told', async ({ page, worker }) => {
  const { tap, type, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'Mantenimiento');
  await tap('Piezas y cambios');
  await takePhoto('Foto:');
  await type('Descripción:', 'Banda rota');
  await goBack();
  await expect(page.getByText('Sin guardar')).toHaveCount(1);

  // The browser's process is gone, and with it whatever was in memory.
  await page.goto('about:blank');
  // A fresh document, so whatever shows up from here on was read from storage.
  await page.goto('menu.html');
  await tap('Menú');
  await tap('Continuar cédula 1');
  await page.getByText('Bodega Norte').click();
  await expect(page.locator('.whose')).toContainText('Bodega Norte');
  await close(worker);
  await takePhoto('Fotografía de salida:');
  await tap('Terminar');
  // Finishing is held up by the unsaved piece, and the dialog names its section. Nothing may be
  // sent yet.
  await expect(page.getByRole('dialog')).toContainText('Piezas y cambios');
  await tap('Cancelar');
  await goBack();
  await tap('Piezas y cambios');
  await expect(page.getByLabel('Descripción:')).toHaveValue('Banda rota');
  await tap('Agregar como pieza');
  await reads('Se guardaron los datos correctamente');
  await expect(page.getByLabel('Descripción:')).toHaveValue('');
  await goBack();
  await expect(page.getByText('Sin guardar')).toHaveCount(0);
  // The closing is gone through again, while the exit photo from the first attempt has to be there
  // without being taken anew.
  await close(worker);
  await expect(page.getByRole('img', { name: 'Fotografía de salida:' })).toBeVisible();
  await tap('Terminar');
  await reads('Enviado!');
  const [sent] = await worker.received('vantu/guardar_mantenimiento.php');
  // The list must hold exactly one entry: the piece came through the restart and was not sent
  // twice.
  expect(sent!.evidencia_mantenimiento_Vantu).toEqual([
    expect.objectContaining({ fase: 'pieza', descripcion: 'Banda rota', foto_decripcion: image }),
  ]);
});

test('a refusal leads to what is missing', async ({ page, worker }) => {
  await arrive(worker, 'Levantamiento');
  await worker.tap('Datos generales');
  await worker.type('Nombre del contacto:', 'Luis');
  await worker.tap('Guardar');
  await worker.reads('Debes llenar todos los campos');
  const missing = page.locator('[data-missing]');
  // Given a list, the check wants exactly these fields in this order, so the name, which was
  // filled in, must not be marked.
  await expect(missing).toHaveText([/Teléfono/, /Correo/]);
  await expect(page.getByLabel('Teléfono del contacto:')).toBeFocused();
  await worker.type('Teléfono del contacto:', '5512345678');
  // The mark goes as soon as the field is filled, without another attempt to save.
  await expect(missing).toHaveText([/Correo/]);
});

test('another type can be chosen, but not over what was entered', async ({ page, worker }) => {
  const { tap, type, reads, goBack } = worker;
  // Nothing was entered for this type, so the next one can be chosen without a question.
  await arrive(worker, 'Carta de interés');
  await goBack();
  await tap('Levantamiento');
  await tap('Datos del equipo');
  await type('Marca:', 'Norvik');
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  await goBack();
  await tap('Mantenimiento');
  // Keeps the report as it was and stays at the choice of types.
  await tap('Cancelar');
  await expect(page.getByRole('heading', { name: 'Tipo de cédula' })).toBeVisible();
  await tap('Mantenimiento');
  await tap('Cambiar');
  await expect(page.getByRole('heading', { name: 'Mantenimiento' })).toBeVisible();
  await goBack();
  await tap('Levantamiento');
  await tap('Datos del equipo');
  // The change deleted the row that was stored under this type, so coming back to it starts empty.
  await expect(page.getByLabel('Marca:')).toHaveValue('');
  // What was not saved yet counts, too, and goes with its type.
  await type('Marca:', 'Norvik');
  await goBack();
  await goBack();
  await tap('Mantenimiento');
  await tap('Cambiar');
  await goBack();
  await tap('Levantamiento');
  await expect(page.getByRole('button', { name: 'Datos del equipo' })).toBeVisible();
  // The draft went with the change as well. Waiting for the button first makes sure that the page
  // is drawn, as a count of 0 would also hold on an empty page.
  await expect(page.getByText('Sin guardar')).toHaveCount(0);
});

test('an arrival without a type is gone on with at the next start, by its own worker', async ({ page, worker }) => {
  const { tap, type, takePhoto } = worker;
  const start = async (user: string) => {
    // Forgets who was signed in, so that another user can start on the same phone. Only
    // localStorage is emptied, and the arrivals have to outlast that.
    await page.evaluate(() => localStorage.clear());
    await page.goto('index.html');
    await page.getByLabel('Usuario').fill(user);
    await page.getByLabel('Contraseña', { exact: true }).fill('demo');
    await tap('Entrar');
    await page.getByRole('heading', { name: 'Bienvenido' }).waitFor();
  };
  // localStorage belongs to an address, so a page of the application has to be open before start
  // can clear it.
  await page.goto('index.html');
  // Names that no earlier run has used, so that no arrival of theirs is waiting.
  const mine = `vantu-${Date.now()}-${Math.random()}`;
  for (const [user, customer] of [
    [mine, 'Bodega Norte'],
    [`${mine}-colega`, 'Bodega Sur'],
  ] as const) {
    await start(user);
    await tap('Nueva Cédula');
    // The colleague comes second and must not find the customer that the first worker entered.
    await expect(page.getByLabel('Nombre del cliente:')).toHaveValue('');
    await type('Nombre del cliente:', customer);
    await takePhoto('Fotografía de llegada:');
    await tap('Ya llegué');
    await expect(page.getByText(customer)).toBeVisible();
  }
  // No new report is begun this time: signing in leads straight to the arrival that still has no
  // type.
  await start(mine);
  await expect(page.getByText('Bodega Norte')).toBeVisible();
  await tap('Levantamiento');
  await tap('Datos generales');
  await expect(page.getByLabel('Nombre del cliente:')).toHaveValue('Bodega Norte');
});

test("yesterday's arrival is none of today's", async ({ page, worker }) => {
  // Fixes what the page takes for the current time, while timers go on running. The day matters
  // here, hence the explicit offset.
  await page.clock.setFixedTime(new Date('2030-03-05T18:00:00-06:00'));
  await worker.signIn();
  const photo = page.getByRole('img', { name: 'Fotografía de llegada:' });
  // Passing through about:blank drops the document, so the photo can only come from storage.
  const start = async () => {
    await page.goto('about:blank');
    await page.goto('menu.html');
    await worker.tap('Nueva Cédula');
    await page.getByLabel('Nombre del cliente:').waitFor();
  };
  await start();
  await worker.takePhoto('Fotografía de llegada:');
  await start();
  // On the same day it is still there; without this, its absence on the next day would prove
  // nothing.
  await expect(photo).toBeVisible();
  await page.clock.setFixedTime(new Date('2030-03-06T09:00:00-06:00'));
  await start();
  await expect(photo).toHaveCount(0);
});

test("a report left open overnight keeps nobody from the new day's lists", async ({ page, worker }) => {
  await page.clock.setFixedTime(new Date('2030-03-05T18:00:00-06:00'));
  await arrive(worker, 'Levantamiento');
  await page.clock.setFixedTime(new Date('2030-03-06T09:00:00-06:00'));
  // Stands for the worker taking up the phone again in the morning, with the page still open from
  // the evening.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));
  await worker.goBack();
  await worker.goBack();
  await expect(page.getByText('Última sincronización de datos: hoy, 9:00')).toBeVisible();
});

test('a visit goes on whatever other windows do', async ({ page, context, worker }) => {
  const { tap, type, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'Mantenimiento');
  // A page of the same context shares its storage, as a second window on the phone would. It is
  // turned away, and the first has to go on working afterwards.
  const other = await context.newPage();
  await other.goto('menu.html');
  await other.getByText('Ya está abierta en otra ventana').waitFor();
  await other.close();
  await tap('Piezas y cambios');
  await takePhoto('Foto:');
  await type('Descripción:', 'Banda rota');
  await tap('Agregar como pieza');
  await reads('Se guardaron los datos correctamente');

  // The start address opened in the same window, and back again by the phone's own button.
  await page.goto('menu.html');
  await page.getByRole('heading', { name: 'Bienvenido' }).waitFor();
  // Returns through the browser's history to the section, which has to find its report again and
  // show the stored piece.
  await page.goBack();
  await expect(page.getByText('Banda rota')).toBeVisible();
  await goBack();
  await close(worker);
  await worker.leave();
  const [sent] = await worker.received('vantu/guardar_mantenimiento.php');
  expect(sent!.evidencia_mantenimiento_Vantu).toEqual([expect.objectContaining({ descripcion: 'Banda rota' })]);
});

test('a report that was deleted in another window comes back in none', async ({ page, worker }) => {
  // Runs in each new document before the application's code, so the worker that the application
  // creates is already this one.
  await page.addInitScript(() => {
    window.Worker = class extends Worker {
      constructor(...code: ConstructorParameters<typeof Worker>) {
        super(...code);
        // Deletes the reports past the application, which learns nothing of it, just as when
        // another window did so.
        addEventListener('deleted', () => this.postMessage({ id: 0, sql: 'DELETE FROM cedulas_general', params: [] }));
      }
    };
  });
  const home = page.getByRole('heading', { name: 'Bienvenido' });
  await arrive(worker, 'Mantenimiento');
  await worker.tap('Piezas y cambios');
  // Leaves one entry for the section in the history. After the report is opened again there are
  // two, and the later goBack comes to the older one.
  await page.goto('menu.html');
  await worker.tap('Menú');
  await worker.tap('Continuar cédula 1');
  await page.getByText('Bodega Norte').click();
  await worker.tap('Piezas y cambios');
  await worker.type('Descripción:', 'Banda rota');
  await page.evaluate(() => {
    dispatchEvent(new Event('deleted'));
    // Becoming visible is the moment at which the page notices that its report is gone and leads
    // home.
    document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
  });
  await home.waitFor();
  // The same section lies behind the address that was opened anew.
  await page.goBack();
  await home.waitFor();
});

test('a photo that is still being read stays with what it was taken for', async ({ page, worker }) => {
  await page.addInitScript(() => {
    // Kept before it is replaced, since the replacement still calls it after a second's delay.
    const read = createImageBitmap;
    window.createImageBitmap = async (source: ImageBitmapSource) => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return read(source);
    };
  });
  const photo = page.getByRole('img', { name: 'Foto:' });
  /** Nobody who taps on at once, or twice, waits for the photo to be seen. */
  async function photographAndTap(label: string, text: string, name: string) {
    await worker.type(label, text);
    // The wait begins before the click, as the file chooser could otherwise open unnoticed.
    const camera = page.waitForEvent('filechooser');
    await page.locator('.capture').click();
    await (await camera).setFiles(PHOTO);
    // Saving is tapped twice while the photo is still being read, and must happen once. Going back
    // is tapped once, as a second tap would leave a further page.
    await page.getByRole('button', { name }).click({ clickCount: name === 'Regresar' ? 1 : 2 });
  }
  await worker.signIn();
  await worker.tap('Nueva Cédula');
  await photographAndTap('Nombre del cliente:', 'Bodega Norte', 'Ya llegué');
  await worker.tap('Mantenimiento');
  await worker.tap('Piezas y cambios');
  await photographAndTap('Descripción:', 'Banda rota', 'Agregar como pieza');
  await worker.reads('Se guardaron los datos correctamente');
  // A single item is expected; with two the check would fail for being ambiguous.
  await expect(page.getByRole('listitem')).toContainText('Banda rota');
  await expect(photo).toHaveCount(0);
  await photographAndTap('Descripción:', 'Banda rota', 'Regresar');
  await worker.tap('Piezas y cambios');
  // The worker left before the photo was read, and it is still found in the draft of its section.
  await expect(photo).toBeVisible();
  // One arrival is one report: no other waits for its type.
  await page.goto('menu.html');
  // Had the double tap made two arrivals, the second would still lack a type, and the application
  // would go on with that instead of showing its start page.
  await page.getByRole('heading', { name: 'Bienvenido' }).waitFor();
});

test('a section that is tapped while the worker goes back does not open: it would be about no report', async ({
  page,
  worker,
}) => {
  await arrive(worker, 'Mantenimiento');
  const section = page.getByRole('button', { name: 'Piezas y cambios' });
  await section.waitFor();
  await page.goto('menu.html');
  await worker.tap('Menú');
  await worker.tap('Continuar cédula 1');
  const visit = page.locator('.content .row');
  await visit.click();
  await section.evaluate((button: HTMLElement) => {
    // The listener taps the section at the very moment of going back, which a tap from outside
    // could hardly hit. With once it does not interfere with later steps.
    addEventListener('popstate', () => button.click(), { once: true });
    history.back();
  });
  // Works only if the list of reports is in view, so it also shows that the tap did not open the
  // section.
  await visit.click();
  await section.click();
  await worker.type('Descripción:', 'Banda rota');
  await worker.goBack();
  // The draft is found under the report that was opened again, so the entry was tied to it.
  await expect(section).toContainText('Sin guardar');
});
