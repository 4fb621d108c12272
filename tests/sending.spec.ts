/*
 * Drives the application in a browser through making, queueing, sending and reopening reports,
 * with the server, the network, the clock or the storage made to misbehave. Most tests first make
 * the upload fail, check what the page and the outbox say, then let it through and count what the
 * server received, so that a report neither gets lost nor goes twice. The `worker` fixture acts as
 * the person at the phone. Reports are made through the pages, except where thirty are needed at
 * once: those are written into the database directly while the application is closed.
 */
import type { Page } from '@playwright/test';
import { expect, test, type worker } from './worker';

/**
 * Serves both to choose the request that fails and to count the arrivals, so the two always speak
 * of the same endpoint.
 */
const UPLOAD = 'guardar_cartaVantu.php';

/** The shortest report there is. */
async function visit({ tap, takePhoto, type, reads, rate, sign }: ReturnType<typeof worker>, client: string) {
  // Needs a signed-in worker and a page that offers a new report. It ends on such a page again,
  // which is why two visits can follow each other directly.
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await type('Nombre del cliente:', client);
  await tap('Ya llegué');
  await tap('Carta de interés');
  await tap('Evaluación y cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await rate(4);
  await sign();
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await takePhoto('Fotografía de salida:');
  await tap('Terminar');
}

/** What has failed is tried again by itself, later each time. */
const sentByItself = ({ page }: ReturnType<typeof worker>) =>
  page.getByRole('dialog').filter({ hasText: 'Enviado!' }).waitFor({ timeout: 70_000 });

test('reports that the server refuses are told to its log, and go by themselves once it takes them', async ({
  worker,
}) => {
  await worker.signIn();
  await worker.failing('refuse', UPLOAD);
  await visit(worker, 'Primero');
  // The refusal is logged apart from what the page does, so it has to be polled for. Until
  // something arrives, the first entry is undefined, which matches nothing, and the poll goes on.
  await expect
    .poll(async () => (await worker.received('guardarErrorRespuesta.php'))[0])
    .toMatchObject({ datos: [{ respuesta: 'Error' }] });
  // Made while the first still waits, so that the counter and the final message have to cover two
  // reports.
  await visit(worker, 'Segundo');
  await worker.tap('Menú');
  const waiting = worker.page.locator('#contceb');
  await expect(waiting).toHaveText('2');
  // Without arguments the failure is lifted, and the next attempt gets through.
  await worker.failing();
  await sentByItself(worker);
  await worker.reads('Ya se enviaron tus 2 reportes!');
  await expect(waiting).toHaveText('0');
  // Two reports make two arrivals, however many attempts were refused before.
  expect(await worker.received(UPLOAD)).toHaveLength(2);
});

test('the outbox sends what waits, and what was sent once more with the password', async ({ worker }) => {
  const { page, tap, reads, type } = worker;
  await worker.signIn();
  await worker.failing('refuse', UPLOAD);
  await visit(worker, 'Café Ñ');

  await tap('Menú');
  await expect(page.locator('#contceb')).toHaveText('1');
  // Signing out with an unsent report asks first. Cancelling keeps the session, so the outbox can
  // still be opened below.
  await tap('Cerrar sesión');
  await expect(page.getByText('Tienes un reporte sin enviar')).toBeVisible();
  await tap('Cancelar');
  await tap('Bandeja de salida 1');
  // The line shows the customer, a pipe and a date. The pipe is escaped because a bare one would
  // make the pattern match either side alone.
  const line = page.getByRole('listitem').filter({ hasText: /Café Ñ\|20\d\d\/\d\d\/\d\d/ });
  await expect(line).toContainText('Enviando...');
  // A tap tries at once instead of waiting for the next automatic attempt, and unlike that one it
  // tells its failure in a message.
  await tap('Enviar Café Ñ');
  await reads('Ha ocurrido un error inesperado');
  await worker.failing();
  await sentByItself(worker);
  await reads('Enviado!');
  await expect(line).toContainText('Enviado');
  // A sent report offers no button, so it cannot go twice by mistake. The password below brings
  // the button back.
  await expect(line.getByRole('button')).toHaveCount(0);

  await tap('Reenviar cédulas');
  await type('Por favor escribe la contraseña', 'otra');
  await tap('OK');
  await reads('Contraseña Incorrecta.');
  // The wrong password must leave the line as it was.
  await expect(line.getByRole('button')).toHaveCount(0);
  await tap('Reenviar cédulas');
  await type('Por favor escribe la contraseña', 'demo');
  await tap('OK');
  await tap('Enviar Café Ñ');
  await reads('Enviado!');
  // One arrival from the automatic attempt and one from the deliberate repetition.
  expect(await worker.received(UPLOAD)).toHaveLength(2);
});

test('what was made for a company that the worker has left goes there, and is no report of the new one', async ({
  worker,
}) => {
  const { page, tap } = worker;
  await worker.signIn();
  await worker.failing('refuse', UPLOAD);
  // Leaves one closed report that waits to be sent; the steps after it leave a second one open.
  // Both belong to the company the worker is about to leave.
  await visit(worker, 'Cerrado');
  await tap('Nueva Cédula');
  await worker.takePhoto('Fotografía de llegada:');
  await worker.type('Nombre del cliente:', 'Abierto');
  await tap('Ya llegué');
  await tap('Levantamiento');
  await expect(page.getByRole('button', { name: 'Datos del equipo' })).toBeVisible();
  // The faked reply has to name the same worker. With another number the waiting report would be a
  // colleague's and would not show in the outbox at all.
  const id = await page.evaluate(() => localStorage.getItem('id_usuario'));
  // The reply is one line split by slashes, with the worker's number first and the company in
  // eighth place. Only the company has to change for this test.
  await page.route('**/validarUsuario_vantu.php', (route) =>
    route.fulfill({ body: `${id}/Ana/Ruiz/Soto/ana@ejemplo.mx/1/4/J&V/tecnico/1` }),
  );
  await page.goto('menu.html');
  await tap('Menú');
  await tap('Cerrar sesión');
  await expect(page.getByText('Tienes un reporte sin enviar')).toBeVisible();
  // The first tap opened the warning, and this one confirms it.
  await tap('Cerrar sesión');
  await worker.enter('jv');

  await tap('Menú');
  // The unsent report is still counted after the change of company, while the open one, counted by
  // the next line, is not offered for continuing.
  await expect(page.locator('#contceb')).toHaveText('1');
  await expect(page.locator('#contce')).toHaveText('0');
  await tap('Bandeja de salida 1');
  // The line names the company the report was made for, since that is no longer the worker's own.
  await expect(page.getByRole('listitem').filter({ hasText: 'Cerrado' })).toContainText('Vantu · Enviando...');
  await worker.failing();
  await sentByItself(worker);
  await worker.reads('Enviado!');
  // Once sent, a report of the former company leaves the list, whereas one of the current company
  // stays there as sent.
  await expect(page.getByText('Cerrado')).toHaveCount(0);
  await worker.goBack();
  await tap('Nueva Cédula');
  // This customer comes from the new company's list, which shows that the lists changed along with
  // the sign-in.
  await worker.type('Cliente:', 'fogón');
  await expect(page.getByRole('button', { name: 'Restaurante El Fogón' }).first()).toBeVisible();
  expect(await worker.received(UPLOAD)).toHaveLength(1);
});

test('a full phone sends what waits, once', async ({ worker, context }) => {
  const { page } = worker;
  await worker.signIn();
  await worker.failing('refuse', UPLOAD);
  await visit(worker, 'Último');
  // The refused attempt must be over before the storage is closed. Otherwise the test could not
  // tell a failed first attempt from a lack of room.
  await expect.poll(() => worker.received('guardarErrorRespuesta.php')).not.toEqual([]);
  const phone = await context.newCDPSession(page);
  const origin = new URL(page.url()).origin;
  // Setting the quota to exactly what is in use leaves no room for growth. The override goes
  // through the DevTools protocol, which needs a Chromium browser.
  const { usage } = await phone.send('Storage.getUsageAndQuota', { origin });
  await phone.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: usage });
  await worker.failing();
  await page.reload();
  await worker.reads('Enviado!');

  // A second start forgets whatever was held in memory, so the report counts as sent only if that
  // was noted somewhere that outlasts the page.
  await page.reload();
  await worker.tap('Menú');
  // The name is matched in part, with or without a number behind it, because the point here is the
  // state of the line and not the counter.
  await page.getByRole('button', { name: 'Bandeja de salida' }).click();
  await expect(page.getByRole('listitem').filter({ hasText: 'Último' })).toContainText('Enviado');
  expect(await worker.received(UPLOAD)).toHaveLength(1);
});

test('a server that keeps silent is given up, wherever the phone comes back to, and asked again', async ({
  worker,
}) => {
  const { page, tap } = worker;
  // The clock has to be in place before the application sets its timers, or moving it forward
  // would not reach them.
  await page.clock.install();
  await worker.signIn();
  await worker.failing('stall', UPLOAD);
  await visit(worker, 'Café Ñ');
  await expect(page.getByText('Procesando! El envío de tu reporte')).toBeVisible();
  await tap('Menú');
  await tap('Bandeja de salida 1');
  // The automatic attempt is still under way, so a tap must not start a second upload of the same
  // report.
  await tap('Enviar Café Ñ');
  await expect(page.getByText('Este reporte ya se está enviando')).toBeVisible();
  // It may be at work on the report: who gives up early sends all its photos again.
  await page.clock.fastForward(60_000);
  await tap('Enviar Café Ñ');
  await expect(page.getByText('Este reporte ya se está enviando')).toBeVisible();
  // Together with the first step this makes 121 seconds. After 60 the upload still counts as
  // running; now it has been given up and put off.
  await page.clock.fastForward(61_000);
  await expect(page.getByText('se enviará solo un poco más tarde')).toBeVisible();
  await worker.failing();
  await page.reload();
  await worker.reads('Enviado!');
});

test.describe('a report too large for the server', () => {
  test.use({ complaints: ['status of 413'] });

  test('says so in the outbox, and holds up no other', async ({ worker }) => {
    const { page } = worker;
    await worker.signIn();
    // Only the first upload gets this answer, and from the route itself. The next one finds the
    // route used up and goes to the server.
    await page.route(`**/${UPLOAD}`, (route) => route.fulfill({ status: 413 }), { times: 1 });
    await visit(worker, 'Grande');
    await worker.reads('Pesa más de lo que el servidor acepta');
    await visit(worker, 'Chico');
    await worker.reads('Enviado!');
    // Arrays must match in length too, so this also proves that the large report never reached the
    // server.
    expect(await worker.received(UPLOAD)).toMatchObject([{ datosCedulaGeneral: [{ nombre_cliente: 'Chico' }] }]);
    await worker.tap('Menú');
    // The number in the button is the refused report, which still counts as unsent after the other
    // has gone.
    await worker.tap('Bandeja de salida 1');
    await expect(page.getByRole('listitem').filter({ hasText: 'Grande' })).toContainText('Pesa más');
  });
});

/** Writes into the phone's database while the application is closed. */
async function store(page: Page, statements: string[]) {
  // The address is read from the running page because the built file has a changing part in its
  // name. It must be read before leaving, as the workers end with their page.
  const file = page
    .workers()
    .find((worker) => worker.url().includes('database.worker'))!
    .url();
  // Leaving the application ends its worker, which frees the database. The page opened instead has
  // the same origin and therefore reaches the same storage.
  await page.goto('stand-in/portal');
  await page.evaluate(
    async ([file, statements]) => {
      const database = new Worker(file, { type: 'module' });
      // One statement at a time: the handler is replaced for each, and answers are not matched by
      // their number, so two under way could be confused.
      for (const [id, sql] of statements.entries()) {
        database.postMessage({ id, sql, params: [] });
        const answer = await new Promise<{ error?: string }>((resolve) => {
          database.onmessage = ({ data }) => resolve(data);
        });
        // An error rejects the whole evaluation and fails the test here, instead of leaving it
        // with half the data.
        if (answer.error) throw new Error(answer.error);
      }
    },
    [file, statements] as const,
  );
}

test.describe('a network that breaks again and again', () => {
  test.use({ complaints: ['ERR_CONNECTION_RESET'] });

  test('lets thirty reports with their photos through, without a tap', async ({ worker }) => {
    const { page } = worker;
    await worker.signIn();
    // A time of synchronisation shows that the first start is through, so the tables exist before
    // anything is written into them.
    await expect(page.getByText('Última sincronización')).toContainText(/\d/);
    const user = await page.evaluate(() => localStorage.getItem('id_usuario'));
    const photo = 'data:image/jpeg;base64,/9j/';
    // The first statement counts from 1 to 30 and makes that many closed reports, and the second
    // gives each its detail row. The third pairs every report with the numbers 1 to 20, which
    // makes 600 photos.
    await store(page, [
      `WITH RECURSIVE n(i) AS (VALUES (1) UNION ALL SELECT i + 1 FROM n WHERE i < 30)
       INSERT INTO cedulas_general (tipo_cedula, id_usuario, nombre_cliente, estatus)
       SELECT 'levantamiento', ${user}, 'Cliente ' || i, 1 FROM n`,
      'INSERT INTO levantamiento_Vantu (id_cedula) SELECT id_cedula FROM cedulas_general',
      `WITH RECURSIVE n(i) AS (VALUES (1) UNION ALL SELECT i + 1 FROM n WHERE i < 20)
       INSERT INTO evidencia_levantamiento_Vantu (id_cedula, foto_observacion)
       SELECT id_cedula, '${photo}' FROM cedulas_general, n`,
    ]);
    let uploads = 0;
    // Every eighth request breaks: 7 % 8 is 7 and goes on, 8 % 8 is 0 and is reset. The count runs
    // over all matching endpoints, so the break can hit any stage of a report.
    await page.route('**/guardar_levantamiento*.php', (route) =>
      ++uploads % 8 ? route.continue() : route.abort('connectionreset'),
    );
    await page.goto('menu.html');
    await expect(page.getByRole('dialog')).toContainText('Enviado!', { timeout: 60_000 });
    await worker.reads('Enviado!');
    await worker.tap('Menú');
    await expect(page.locator('#contceb')).toHaveText('0');
    const keys = (await worker.received('guardar_levantamiento.php')).map((sent) => {
      const [{ id_cedula }] = sent.datosCedulaGeneral as [{ id_cedula: number }];
      return id_cedula;
    });
    // Thirty arrivals with thirty different numbers: a smaller first figure means a lost report, a
    // smaller second one a report sent twice.
    expect([keys.length, new Set(keys).size]).toEqual([30, 30]);
  });
});

test('an open report is gone on with after the browser was closed, or discarded', async ({ worker }) => {
  const { page, tap, reads, type } = worker;
  await worker.signIn();
  await tap('Nueva Cédula');
  await worker.takePhoto('Fotografía de llegada:');
  await type('Nombre del cliente:', 'Bodega Sur');
  await tap('Ya llegué');
  await tap('Levantamiento');
  await tap('Datos del equipo');
  await type('Modelo:', 'X-20');
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await worker.goBack();
  await tap('Datos del equipo');
  // Typed but not saved. The form has to come back with this value and not with the saved X-20.
  await type('Modelo:', 'X-30');

  // The phone throws the page away, as it does under the camera, and comes back to it.
  await page.reload();
  await expect(page.getByLabel('Modelo:')).toHaveValue('X-30');

  // Stands for closing the browser: this time the worker returns through the menu and the list of
  // open reports, not by a reload in place.
  await page.goto('about:blank');
  await page.goto('menu.html');
  await tap('Menú');
  await expect(page.locator('#contce')).toHaveText('1');
  await tap('Continuar cédula 1');
  await page.getByText('Bodega Sur').click();
  await expect(page.getByText('Sin guardar')).toHaveCount(1);
  await tap('Datos del equipo');
  await expect(page.getByLabel('Modelo:')).toHaveValue('X-30');
  // Once from the form to the report, and once more to the list, where it can be deleted.
  await worker.goBack();
  await worker.goBack();
  await tap('Eliminar Bodega Sur');
  await tap('Eliminar');
  await expect(page.getByText('Bodega Sur')).toHaveCount(0);
});

test('the lists are refreshed on request, and a failure is told', async ({ worker }) => {
  const { page, tap, reads } = worker;
  await worker.signIn('jv');
  await worker.goOffline();
  await tap('Menú');
  await tap('Sincronizar datos');
  await reads('No se actualizaron los datos');
  await worker.goOnline();
  // The wait starts before the tap, so that a quick response is not missed.
  const list = page.waitForResponse('**/jv/Clientes.json');
  await tap('Menú');
  await tap('Sincronizar datos');
  expect((await list).ok()).toBe(true);
  await expect(page.getByText('Actualizando datos…')).toBeHidden();

  // What is no list replaces none, and the list is asked for again.
  for (const body of ['<html>Portal del hotel</html>', '{"message":"Error"}', '[{"IdCte":1,"nom']) {
    await page.route('**/jv/Clientes.json', (route) => route.fulfill({ body }), { times: 1 });
    await tap('Menú');
    await tap('Sincronizar datos');
    await reads('No se actualizaron los datos');
  }
  // The last refresh failed, so the next start has to ask for the list without a tap.
  const again = page.waitForResponse('**/jv/Clientes.json');
  await page.reload();
  await again;
  await tap('Nueva Cédula');
  await worker.type('Cliente:', 'fogón');
  await tap('Restaurante El Fogón de Lupita · Coyoacán · 105');
  await expect(page.getByText('Francisco Sosa')).toBeVisible();
});

test('a second window says that the application is open already, and takes over when the first is closed', async ({
  worker,
  context,
}) => {
  await worker.signIn();
  await worker.tap('Nueva Cédula');
  await worker.takePhoto('Fotografía de llegada:');
  await worker.type('Nombre del cliente:', 'Bodega Norte');
  await worker.tap('Ya llegué');
  await worker.tap('Levantamiento');
  const second = await context.newPage();
  await second.goto('menu.html');
  await expect(second.getByText('Ya está abierta en otra ventana')).toBeVisible();
  // Closing the first window frees the database. The second does not take over until its message
  // is answered.
  await worker.page.close();
  await second.getByRole('button', { name: 'OK' }).click();
  await second.getByRole('button', { name: 'Menú' }).click();
  await expect(second.locator('#contce')).toHaveText('1');

  // The phone throws the page away, and brings it back while yet another window is open.
  await second.getByRole('button', { name: 'Continuar cédula' }).click();
  await expect(second.getByText('Bodega Norte')).toBeVisible();
  await second.goto('about:blank');
  const third = await context.newPage();
  await third.goto('menu.html');
  await expect(third.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();
  await second.goBack();
  await expect(second.getByText('Ya está abierta en otra ventana')).toBeVisible();
  await third.close();
  await second.getByRole('button', { name: 'OK' }).click();
  // The window comes back to the report it showed before, not to the start page.
  await expect(second.getByText('Bodega Norte')).toBeVisible();
});

test.describe('the page of an earlier version', () => {
  // Service workers are blocked because requests they answer would not pass through the routes
  // below.
  test.use({ complaints: ['404'], serviceWorkers: 'block' });

  test('whose files are gone says so, and gives way to the new one', async ({ worker }) => {
    const { page } = worker;
    await worker.signIn();
    // This part of the application is loaded only when it is opened, so the page runs well until
    // the tap on it. The changed document in the next route stands for the newer version.
    await page.route('**/assets/continue-*.js', (route) => route.fulfill({ status: 404 }));
    await page.route('**/menu.html', (route) => route.fulfill({ contentType: 'text/html', body: 'Otra versión' }));
    await worker.tap('Menú');
    await worker.tap('Continuar cédula');
    await expect(page.getByText('Hay una versión nueva')).toBeVisible();
    // From here the server delivers everything again, and the same taps must lead to the page.
    await page.unrouteAll();
    await worker.reads('Hay una versión nueva');
    await worker.tap('Menú');
    await worker.tap('Continuar cédula');
    await expect(page.getByRole('heading', { name: 'Continuar Cédulas' })).toBeVisible();
  });
});

test('all that match are offered, and a list that has not arrived says so', async ({ worker }) => {
  const { page } = worker;
  let arrive = () => {};
  // The promise runs its function at once, so `arrive` is the real one before any route can use
  // it.
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // Too long a list for the page to read at once, and they stand at its end.
  const others = Array.from({ length: 9000 }, (_, index) => ({ id: 102, name: `Bodega ${index}` }));
  const hotels = Array.from({ length: 90 }, (_, index) => ({ id: 101, name: `Hotel ${index + 1}` }));
  await page.clock.install();
  // Holds the list back until `arrive` is called, which keeps the notice on the page long enough
  // to be checked.
  await page.route('**/jv/clientes_desc.json', (route) =>
    arrived.then(() => route.fulfill({ json: [...others, ...hotels] })),
  );
  // What breaks off at first goes on by itself.
  const broken = { contentType: 'text/html', body: 'Portal del hotel' };
  // The route added last is asked first. It spoils one request and is then used up, so the next
  // attempt falls to the held one above.
  await page.route('**/jv/clientes_desc.json', (route) => route.fulfill(broken), { times: 1 });
  await worker.signIn('jv');
  await worker.tap('Nueva Cédula');
  await worker.type('Cliente:', 'hotel');
  const onItsWay = page.getByText('Esta lista todavía se está descargando');
  await expect(onItsWay).toBeVisible();
  arrive();
  // Each round moves the clock past another minute, so that the next attempt falls due without the
  // test waiting for it.
  await expect(async () => {
    await page.clock.fastForward(61_000);
    await expect(onItsWay).toBeHidden({ timeout: 1000 });
  }).toPass();
  const last = page.getByRole('button', { name: 'Hotel 90' });
  // The offers grow while the list is scrolled, so it is taken to its end again and again until
  // the last hotel is there.
  await expect(async () => {
    await page.locator('.offered').evaluate((list) => list.scrollTo(0, list.scrollHeight));
    await expect(last).toBeVisible({ timeout: 100 });
  }).toPass();
  await last.click();
  await expect(page.getByLabel('Cliente:')).toHaveValue('Hotel 90');
});
