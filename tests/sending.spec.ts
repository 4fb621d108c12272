import { expect, test, type worker } from './worker';

const UPLOAD = 'guardar_cartaVantu.php';

/** The shortest report there is. */
async function visit({ tap, takePhoto, type, reads, rate, sign }: ReturnType<typeof worker>, client: string) {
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

test('a report that the server refuses is told to its log, holds up no other, and goes later', async ({ worker }) => {
  await worker.signIn();
  await worker.failing('refuse', UPLOAD);
  await visit(worker, 'Primero');
  await worker.reads('Procesando!');
  await expect
    .poll(() => worker.received('guardarErrorRespuesta.php'))
    .toMatchObject([{ datos: [{ respuesta: 'Error' }] }]);
  await worker.failing();

  await visit(worker, 'Segundo');
  await worker.reads('Enviado!');
  await worker.page.reload();
  await worker.reads('Enviado!');
  const sent = await worker.received(UPLOAD);
  expect(sent).toMatchObject([
    { datosCedulaGeneral: [{ nombre_cliente: 'Segundo' }] },
    { datosCedulaGeneral: [{ nombre_cliente: 'Primero' }] },
  ]);
});

test('the outbox sends what waits, and what was sent once more with the password', async ({ worker }) => {
  const { page, tap, reads, type } = worker;
  await worker.signIn();
  await worker.failing('refuse', UPLOAD);
  await visit(worker, 'Café Ñ');
  await reads('Procesando!');

  await tap('Menú');
  await expect(page.locator('#contceb')).toHaveText('1');
  await tap('Bandeja de salida 1');
  await tap('Enviar Café Ñ');
  await reads('Ha ocurrido un error inesperado');
  await worker.failing();
  const line = page.getByRole('listitem').filter({ hasText: /Café Ñ\|20\d\d\/\d\d\/\d\d/ });
  await expect(line).toContainText('Enviando...');
  await tap('Enviar Café Ñ');
  await reads('Enviado!');
  await expect(line).toContainText('Enviado');
  await expect(line.getByRole('button')).toHaveCount(0);

  await tap('Reenviar cédulas');
  await type('Por favor escribe la contraseña', 'otra');
  await tap('OK');
  await reads('Contraseña Incorrecta.');
  await expect(line.getByRole('button')).toHaveCount(0);
  await tap('Reenviar cédulas');
  await type('Por favor escribe la contraseña', 'demo');
  await tap('OK');
  await tap('Enviar Café Ñ');
  await reads('Enviado!');
  expect(await worker.received(UPLOAD)).toHaveLength(2);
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
  await type('Modelo:', 'X-30');

  // The phone throws the page away, as it does under the camera, and comes back to it.
  await page.reload();
  await expect(page.getByLabel('Modelo:')).toHaveValue('X-30');

  await page.goto('about:blank');
  await page.goto('menu.html');
  await tap('Menú');
  await expect(page.locator('#contce')).toHaveText('1');
  await tap('Continuar cédula 1');
  await page.getByText('Bodega Sur').click();
  await tap('Datos del equipo');
  await expect(page.getByLabel('Modelo:')).toHaveValue('X-20');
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
  const list = page.waitForResponse('**/jv/Clientes.json');
  await tap('Menú');
  await tap('Sincronizar datos');
  expect((await list).ok()).toBe(true);
  await expect(page.getByText('Actualizando datos…')).toBeHidden();

  // What a hotel's network answers before its sign-in replaces no list.
  await page.route('**/jv/Clientes.json', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<html>Portal del hotel</html>' }),
  );
  await tap('Menú');
  await tap('Sincronizar datos');
  await reads('No se actualizaron los datos');
  await tap('Nueva Cédula');
  await worker.type('Cliente:', 'fogón');
  await tap('Restaurante El Fogón de Lupita · Coyoacán');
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
  await worker.page.close();
  await second.getByRole('button', { name: 'OK' }).click();
  await second.getByRole('button', { name: 'Menú' }).click();
  await expect(second.locator('#contce')).toHaveText('1');
});
