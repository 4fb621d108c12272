/*
 * Plays a worker's whole day with three types of report, from the arrival to the request that the
 * server receives, along with two tests of what is kept when a step goes wrong. The helpers run in
 * a fixed order: register stops at the question of the type, arrive answers it, and closeAndLeave
 * ends the report. Reloads, a full storage, broken file handles and a lost network are put in
 * between on purpose. The final comparison of the sent data then proves that nothing typed before
 * them was lost.
 */
import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

/**
 * Leaves the report at the question of its type, with the arrival saved but nothing chosen; the
 * tests of a lost arrival and of the full phone need just that state.
 */
async function register({ page, tap, takePhoto, type }: Worker) {
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await type('Nombre del cliente:', 'Bodega Norte');
  await tap('Ya llegué');
  await expect(page.getByText('¿Qué vas a realizar?')).toBeVisible();
}

async function arrive(worker: Worker, report: string) {
  await register(worker);
  await worker.tap(report);
}

async function fillContact({ page, tap, type, reads, goBack }: Worker) {
  await tap('Datos generales');
  await type('Nombre del contacto:', 'Luis Peña');
  await type('Teléfono del contacto:', '5512345678');
  await type('Correo del contacto:', 'luis@norte.mx');
  // The reload comes before Guardar, so the three fields have to return from what was kept during
  // typing. If they did not, the contact expected in the sent survey would be missing.
  await page.reload();
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await goBack();
}

/**
 * Rates with 5, for which no reason is asked. The interest letter gives 2 and has to explain it,
 * so it goes through its own closing steps.
 */
async function closeAndLeave({ page, tap, type, reads, rate, sign, leave }: Worker) {
  await tap('Evaluación y cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await rate(5);
  await sign();
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await leave();

  // What was finished is not opened again.
  await page.goForward();
  await expect(page).toHaveURL(/menu\.html$/);
}

/**
 * These are the values typed by register, fillContact and the maintenance test, under the keys
 * that the server gets. A change in one place has to be made in the others.
 */
const contact = {
  nombre_cliente: 'Bodega Norte',
  nombre_contacto: 'Luis Peña',
  telefono_contacto: '5512345678',
  correo_contacto: 'luis@norte.mx',
};
const photos = { foto_entrada: image, firma_cliente: image, foto_salida: image };

test('an arrival without a type is not lost by a slip of the finger', async ({ page, worker }) => {
  await worker.signIn();
  await register(worker);
  await worker.goBack();
  // Cancelar stays at the question, so a type can still be picked. Once it is, two steps back
  // reach the start without being asked again.
  await worker.tap('Cancelar');
  await worker.tap('Levantamiento');
  await worker.goBack();
  await worker.goBack();
  await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();

  await register(worker);
  await worker.goBack();
  // Descartar is the deliberate way out: an arrival that never got a type is given up.
  await worker.tap('Descartar');
  await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();
});

test('a full phone loses nothing, and still deletes what is in the way', async ({ page, context, worker }) => {
  await worker.signIn();
  await arrive(worker, 'Levantamiento');
  // The report left here is the one deleted later, when the storage is full.
  await worker.goBack();
  await worker.goBack();
  await worker.tap('Nueva Cédula');
  await worker.takePhoto('Fotografía de llegada:');
  const phone = await context.newCDPSession(page);
  const origin = new URL(page.url()).origin;
  const { usage } = await phone.send('Storage.getUsageAndQuota', { origin });
  // The quota becomes exactly what is in use, so the origin has no room left to grow. A CDP
  // session exists in Chromium only, which ties this test to that browser.
  await phone.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: usage });
  // More than there is room for inside the database.
  await worker.type('Nombre del cliente:', 'Bodega Sur'.repeat(300_000));
  await worker.reads('Lo que capturas sigue en la pantalla');
  await worker.tap('Ya llegué');
  await worker.reads('Revisa que le quede espacio');
  await worker.goBack();
  await worker.tap('Menú');
  await worker.tap('Continuar cédula 1');
  await worker.tap('Eliminar Bodega Norte');
  await worker.tap('Eliminar');
  // Deleting has to work although nothing more can be stored, or the worker could never make room.
  await expect(page.getByText('Bodega Norte')).toHaveCount(0);
  await worker.goBack();

  // Without quotaSize the override is lifted, and a new arrival can be saved again.
  await phone.send('Storage.overrideQuotaForOrigin', { origin });
  await register(worker);
});

/** What iPhones may do to an application in the background. */
const closeFiles = ({ page }: Worker) =>
  page
    .workers()
    .find((worker) => worker.url().includes('database'))!
    .evaluate(() => {
      // Stands in for the methods of a closed handle, which throw InvalidStateError.
      const closed = () => {
        throw new DOMException('', 'InvalidStateError');
      };
      const { prototype: file } = Reflect.get(globalThis, 'FileSystemSyncAccessHandle');
      // The prototype is changed, so handles that are already open fail as well as new ones, for
      // as long as this worker lives. The save that follows must still succeed.
      Object.assign(file, { read: closed, write: closed, flush: closed, truncate: closed, getSize: closed });
    });

test('a survey reaches the server', async ({ worker }) => {
  await worker.signIn();
  // The phone is still looking for its place when it throws the page away.
  await worker.page.evaluate(() => {
    // Neither callback is ever called, so this page never learns its place. The replacement is
    // gone with the page, and the place of arrival is still expected in the sent report.
    navigator.geolocation.getCurrentPosition = () => {};
  });
  await arrive(worker, 'Levantamiento');
  await fillContact(worker);

  await worker.tap('Revisión del equipo');
  await worker.type('Comentarios del equipo:', 'Fuga de aceite');
  await worker.choose('Lugar de la reparación:', 'Taller externo');
  await worker.pick('¿Se reparó durante la visita?', 'No');
  await closeFiles(worker);
  await worker.tap('Guardar revisión');
  await worker.reads('Se guardaron los datos correctamente');
  await worker.takePhoto('Foto de la observación:');
  // A percent sign that is not escaped spoils a form body, so it must arrive just as typed.
  await worker.type('Observación:', 'Manguera 100% rota');
  // The phone throws the page away, as it does under the camera, and comes back to it.
  await worker.page.reload();
  await worker.tap('Agregar observación');
  await worker.reads('Se guardaron los datos correctamente');
  await worker.goBack();

  await worker.tap('Datos del equipo');
  await worker.type('Marca:', 'Norvik');
  await worker.tap('Guardar');
  await worker.reads('Se guardaron los datos correctamente');
  await worker.goBack();

  await closeAndLeave(worker);

  const [log] = await worker.received('guardarEnvioCedula.php');
  expect(log).toMatchObject({ datos: [{ id_empresa: '1', tipo_cedula: 'levantamiento', versionapp: '7.5.83' }] });
  const [sent] = await worker.received('vantu/guardar_levantamiento.php');
  // Keys that are not named here are ignored, but lists must have the same length, so a row sent
  // twice would fail. Choices travel as numbers: Taller externo as 3, and No as the text '2'.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [
      {
        Valor: 0,
        tipo_cedula: 'levantamiento',
        nombre_usuario: 'Ana Ruiz',
        geolocalizacion_entrada: '19.43,-99.13',
        id_cliente: 'N/A',
        nombre_cliente: 'Bodega Norte',
        calificacion: 5,
        geolocalizacion_salida: '19.43,-99.13',
        nombre_evalua: 'Eva Luna',
      },
    ],
    levantamiento_Vantu: [
      {
        Valor: 0,
        ...contact,
        ...photos,
        comentario_equipo: 'Fuga de aceite',
        lugar_reparacion: 3,
        reparo_visita: '2',
        marca: 'Norvik',
      },
    ],
    evidencia_levantamiento_Vantu: [{ Valor: 0, observacion: 'Manguera 100% rota', foto_observacion: image }],
  });
});

test('a maintenance report reaches the server', async ({ worker }) => {
  await worker.signIn();
  await arrive(worker, 'Mantenimiento');
  await worker.tap('Datos generales');
  await worker.type('Nombre del contacto:', 'Luis Peña');
  await worker.type('Teléfono del contacto:', '5512345678');
  await worker.type('Correo del contacto:', 'luis@norte.mx');
  await worker.tap('Guardar');
  // The contact is complete, so the refusal can only come from the service type that is still
  // open.
  await worker.reads('Debes llenar todos los campos');
  await worker.pick('Tipo de servicio:', 'Correctivo');
  await worker.tap('Guardar');
  await worker.reads('Se guardaron los datos correctamente');
  await worker.goBack();

  await worker.tap('Piezas y cambios');
  for (const kind of ['cambio', 'pieza']) {
    await worker.takePhoto('Foto:');
    await worker.type('Descripción:', `Un ${kind}`);
    // A hasty finger taps twice: the second tap neither adds nor asks for anything.
    await worker.page.getByRole('button', { name: `Agregar como ${kind}` }).dblclick({ delay: 120 });
    await worker.reads('Se guardaron los datos correctamente');
  }
  await worker.goBack();
  await worker.tap('Evaluación y cierre');
  // The s flag lets the dot cross line breaks. Pieza has to stand before Cambio here, although the
  // cambio was added first; the request keeps the order of adding.
  await expect(worker.page.locator('#durante')).toContainText(/Pieza: Un pieza.+Cambio: Un cambio/s);
  await worker.goBack();
  await closeAndLeave(worker);

  const [sent] = await worker.received('vantu/guardar_mantenimiento.php');
  expect(sent).toMatchObject({
    mantenimiento_Vantu: [{ ...contact, ...photos, tipo_servicio: 1 }],
    evidencia_mantenimiento_Vantu: [
      { fase: 'cambio', descripcion: 'Un cambio', foto_decripcion: image },
      { fase: 'pieza', descripcion: 'Un pieza' },
    ],
  });
});

test('an interest letter is filled without a network and sent when there is one', async ({ worker }) => {
  await worker.signIn();
  // The network goes before the arrival, so the report is created, filled and closed without it.
  await worker.goOffline();
  await arrive(worker, 'Carta de interés');
  await worker.tap('Interés del cliente');
  await worker.type('¿Qué producto o servicio le interesa?', 'Montacargas');
  await worker.tap('Guardar');
  await worker.reads('Se guardaron los datos correctamente');
  await worker.goBack();

  await worker.tap('Evaluación y cierre');
  await worker.type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await worker.rate(2);
  await worker.sign();
  await worker.tap('Terminar cierre');
  await worker.reads('Por favor, ingresa el motivo de tu calificacion');
  // The rating of 2 makes this one field required, and no other field may be marked.
  await expect(worker.page.locator('[data-missing]')).toHaveText('¿Porqué coloco esa calificacion?');
  await worker.type('¿Porqué coloco esa calificacion?', 'Llegaron tarde');
  await worker.tap('Terminar cierre');
  await worker.reads('Guardado correctamente');
  await worker.tap('Terminar');
  await worker.reads('La fotografia es obligatoria');
  await worker.takePhoto('Fotografía de salida:');
  await worker.tap('Terminar');
  await worker.reads('Asegúrate de que el dispositivo móvil esté conectado a internet');

  await worker.goOnline();
  // Nothing is tapped after the network returns: the waiting report goes out by itself.
  await worker.reads('Enviado!');
  const [sent] = await worker.received('vantu/guardar_cartaVantu.php');
  // Datos generales was never opened, so the client's name comes from the arrival. The evidence
  // list is sent even when it is empty.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ calificacion: 2, comentario_cliente: 'Llegaron tarde' }],
    carta_Vantu: [{ orden_servicio: 'Montacargas', nombre_cliente: 'Bodega Norte', ...photos }],
    evidencia_carta_Vantu: [],
  });
});
