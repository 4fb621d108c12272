/*
 * Takes photo reports for the tandiq tenant through the browser and compares what reaches the
 * server. The first group of tests runs the same visit for the customers in reports, whose forms
 * and scripts differ. The others cover what may go wrong around a visit: no network, lists that
 * are late or empty, and project steps with gaps. The last one looks at the copies of photos that
 * are kept on the phone. Routes and delayed answers are set up before the step that triggers the
 * request.
 */
import { expect, image, test } from './worker';

/**
 * Describes one site per customer: the script that receives the report, the lists to choose from,
 * the fields expected with the photo and the key that must come last in the report record. In the
 * first entry no comment is typed, and the chosen concept, Colado, is expected as the observation.
 */
const reports = [
  {
    project: 'Torre Norte',
    customer: 'BELQUIN',
    script: 'guardarReporteFotograficoTandiq.php',
    choices: { 'Etapa del proyecto:': 'Obra civil', 'Sección:': 'Cimentación', 'Concepto:': 'Colado' },
    photo: {
      nombre_tracking: 'Obra civil',
      nombre_seccion: 'Cimentación',
      nombre_concepto: 'Colado',
      observacion: 'Colado',
    },
    last: 'cliente',
  },
  {
    project: 'Enlace San Jacinto',
    customer: 'KALNET',
    script: 'reporteFotograficoSemanal.php',
    choices: { 'Etapa del proyecto:': 'Montaje' },
    photo: { nombre_tracking: 'Montaje', comentario: 'Sin novedad' },
    last: 'cliente',
  },
  {
    project: 'Subestación Sur 3',
    customer: 'UVNTE',
    script: 'reporteFotograficoUvn.php',
    photo: { comentario: 'Sin novedad' },
    last: 'firma_cliente',
  },
];

// A customer without choices gets an empty object, so the loop over them simply does nothing.
for (const { project, customer, script, choices = {}, photo, last } of reports) {
  test(`the photos of a site of ${customer} reach the server`, async ({ worker }) => {
    const { tap, type, choose, takePhoto, reads, sign, goBack } = worker;
    await worker.signIn('tandiq');
    await tap('Nueva Cédula');
    await type('Cliente:', project);
    await tap(`${project} ${customer}`);
    await takePhoto('Fotografía de llegada:');
    await tap('Ya llegué');

    await tap('Toma de evidencias');
    for (const [label, option] of Object.entries<string>(choices)) await choose(label, option);
    if (photo.comentario) await type('Comentario:', photo.comentario);
    await takePhoto('Fotografía:');
    // Whoever saves it later, somewhere else, still sends the place where it was taken.
    await worker.page.context().setGeolocation({ latitude: 20.67, longitude: -103.35 });
    await goBack();
    await tap('Cierre');
    // The photo was left unsaved, and the closing names the page concerned. On return it can be
    // saved without being taken again.
    await reads('Hay datos sin guardar en: Toma de evidencias.');
    await tap('Toma de evidencias');
    await tap('Guardar evidencia');
    await reads('Se guardaron los datos correctamente');
    await goBack();

    await tap('Cierre');
    await type('Nombre de quién recibe el trabajo:', 'Eva Luna');
    await sign();
    await tap('Guardar cierre');
    await reads('Guardado correctamente');
    await tap('Terminar');
    await reads('Enviado!');

    const [sent] = await worker.received(script);
    expect(sent).toMatchObject({
      datosCedulaGeneral: [
        {
          id_cliente: '',
          nombre_cliente: `${project} ${customer}`,
          fecha_entrada: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
          calificacion: 'N/A',
          nombre_evalua: 'Eva Luna',
        },
      ],
      reporteFotografico: [
        { nombre_cliente: project, proceso: 'Obra civil', foto_entrada: image, firma_cliente: image, foto_salida: '' },
      ],
      evidenciaFotografica: [{ Valor: 0, coordenadas: '19.43,-99.13', foto: image, ...photo }],
    });
    // toMatchObject does not look at the order of keys, so the last one is checked by itself.
    // Object.keys gives such names in the order in which they were sent.
    expect(Object.keys((sent!.reporteFotografico as object[])[0]!).at(-1)).toBe(last);
  });
}

test('a programmed visit is reported as itself, also when nothing of it needs a network', async ({ page, worker }) => {
  const { tap, type, takePhoto, reads, sign, goBack } = worker;
  await worker.signIn('tandiq');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  // Nor does anybody wait for a server that says nothing.
  await worker.failing('stall');
  await tap('Programa de visitas');
  await page.getByText('Enlace San Jacinto KALNET').click();
  await tap('Iniciar visita');
  await worker.failing();
  await worker.goOffline();
  // The notice does not stop the visit: arrival, photo and closing are all done offline, and only
  // the final sending comes after the network is back.
  await reads('Vaya! No tienes internet');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Cierre');
  // A closing is refused as long as the visit has no photos.
  await reads('Te hacen falta fotografías');
  await tap('Toma de evidencias');
  await worker.choose('Etapa del proyecto:', 'Montaje');
  await takePhoto('Fotografía:');
  // The network comes and goes: the photo keeps its place.
  await worker.goOnline();
  await worker.goOffline();
  await tap('Guardar evidencia');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  await tap('Cierre');
  await type('Nombre de quién recibe el trabajo:', 'Eva Luna');
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await worker.goOnline();
  await tap('Terminar');
  await reads('Enviado!');

  // The clock is not fixed in this test, so the expected day is computed. The Swedish locale
  // writes it as year-month-day with leading zeros, the form used in the report.
  const today = new Date().toLocaleDateString('sv');
  expect(await worker.received('reporteFotograficoSemanal.php')).toMatchObject([
    {
      datosCedulaGeneral: [{ id_cliente: '2', horario_programado: `${today} 10:00:00` }],
      reporteFotografico: [
        {
          id_visita: 812,
          orden_compra: 'OC-812',
          nombre_cliente: 'Enlace San Jacinto',
          contratista: 'Constructora Mesa',
          tipo_proyecto: 'Fibra óptica',
          region: 'Centro',
          torre: 'SJ-12',
          proceso: 'Obra civil',
        },
      ],
      evidenciaFotografica: [{ coordenadas: '19.43,-99.13' }],
    },
  ]);
});

test('a worker without visits has an empty calendar, also without a network', async ({ page, worker }) => {
  // The lists arrive with a single row that has a user number of 0 and no visit. Such a row must
  // count as an empty calendar, not as an appointment.
  for (const list of ['RutasVantuTandiq', 'getVisitasTandiq'])
    await page.route(`**/${list}.json`, (route) => route.fulfill({ json: [{ id_usuario: 0 }] }));
  await worker.signIn('tandiq');
  // Going offline before this notice could leave the phone without the lists, and the test would
  // then no longer be about a calendar known to be empty.
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await worker.goOffline();
  await worker.tap('Programa de visitas');
  await expect(page.getByText('No hay visitas programadas.')).toBeVisible();
});

test('a track shows each of its steps, also one of which nothing is known yet', async ({ page, worker }) => {
  // The state comes as text, as a number or as null, and fields may be absent. The same four steps
  // are shown for both stages: the state 3 gives a PDF in the second stage alone, and 0 reads
  // Pendiente in the first but Reporte Pendiente in the second.
  const steps = [
    { fecha: '2026-4-15', agente: 'Marta Gil', boton: '2', liga: './docs/obra12.pdf' },
    { boton: 3, liga: 'https://planos.example/9.pdf' },
    { boton: '0' },
    { fecha: null, agente: null, boton: null, liga: null },
  ];
  await page.route('**/trackingDetalleTnq.php*', (route) => route.fulfill({ json: steps }));
  await worker.signIn('tandiq');
  await worker.tap('Menú');
  await worker.tap('Seguimiento de proyectos');
  const stands = page.locator('[id^=boton-P]');

  await page.getByRole('button', { name: 'Etapa 1' }).click();
  await expect(stands).toHaveText(['PDF', 'Pendiente', 'Pendiente', 'Pendiente']);
  await expect(page.locator('#barra-global1')).toHaveText('14%');
  await worker.goBack();
  await page.getByRole('button', { name: 'Etapa 2' }).click();
  await expect(stands).toHaveText(['PDF', 'PDF', 'Reporte Pendiente', 'Pendiente']);
  await expect(page.locator('#barra-global2')).toHaveText('29%');
  const [own, elsewhere] = await page.getByRole('link', { name: 'PDF' }).all();
  // A relative address is resolved below pages_tandiq, whereas a complete one must be left as it
  // is.
  await expect(own!).toHaveAttribute('href', /\/pages_tandiq\/docs\/obra12\.pdf$/);
  await expect(elsewhere!).toHaveAttribute('href', steps[1]!.liga!);
});

test('a visit starts, and its photos can be taken, as soon as their lists have arrived', async ({ page, worker }) => {
  const { tap, type, takePhoto } = worker;
  // The request succeeds, but with a web page in place of JSON. Such an answer must count as a
  // list that has not arrived.
  await page.route('**/listado_fotografias.json', (list) => list.fulfill({ contentType: 'text/html', body: 'Portal' }));
  const visitsArrive = await worker.answersLate('datos_visitas_tandiq.json');
  await worker.signIn('tandiq');
  await tap('Nueva Cédula');
  await type('Cliente:', 'Torre Norte');
  await tap('Torre Norte BELQUIN');
  await worker.reads('no están en el teléfono');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await worker.reads('Esta lista todavía se está descargando');
  visitsArrive();
  await expect(page.getByText('Cerro del Mirador')).toBeVisible();
  // The same visit goes on once its list is there; the customer and the photo do not have to be
  // entered again.
  await tap('Ya llegué');
  await tap('Toma de evidencias');
  await expect(page.getByText('Esta lista todavía se está descargando')).toBeVisible();
  await page.unroute('**/listado_fotografias.json');
  // After the reload the list is requested again, this time without the false answer, and the page
  // for the photos is still the open one.
  await page.reload();
  await worker.choose('Etapa del proyecto:', 'Obra civil');
  await worker.choose('Sección:', 'Cimentación');
});

test('each photo has a copy in the folder that the worker picked, by project and concept', async ({ page, worker }) => {
  const { tap, type, takePhoto, reads } = worker;
  // The browser's own dialog is nothing that a test can tap.
  await page.addInitScript(() =>
    Object.assign(window, {
      // Stands in for the dialog with a folder in the browser's private file system, which the
      // test can read back later. As an init script it is in place before the application's own
      // code runs.
      showDirectoryPicker: async () =>
        (await navigator.storage.getDirectory()).getDirectoryHandle('Camera', { create: true }),
    }),
  );
  await worker.signIn('tandiq');
  await tap('Nueva Cédula');
  await type('Cliente:', 'Sur 3');
  await tap('Subestación Sur 3 UVNTE');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Toma de evidencias');
  await page.getByRole('button', { name: 'Guardar copias en el teléfono' }).click();
  await page.getByText('Copias en la carpeta Camera').waitFor();
  await takePhoto('Fotografía:');
  await tap('Guardar evidencia');
  await reads('Se guardaron los datos correctamente');

  const copy = () =>
    page.evaluate(async () => {
      const camera = await (await navigator.storage.getDirectory()).getDirectoryHandle('Camera');
      // The folder is named after the project, with the accented letter dropped and underscores in
      // place of spaces.
      const project = await camera.getDirectoryHandle('Subestacin_Sur__3');
      const { value: name } = await (project as unknown as { keys(): AsyncIterator<string> }).keys().next();
      // The first three bytes, 255, 216 and 255, are how a JPEG begins, so the copy is known to
      // hold a picture and not just a name.
      const bytes = await (await (await project.getFileHandle(name)).getFile()).bytes();
      return `${name} ${[...bytes.slice(0, 3)]}`;
    });
  await expect.poll(copy).toMatch(/^foto_[\d-]+ [\d-]+\.jpeg 255,216,255$/);

  // A browser that lets nobody pick a folder puts the copies among the downloads.
  await page.evaluate(() => Reflect.deleteProperty(window, 'showDirectoryPicker'));
  // Both places are cleared, because a property inherited from the prototype would still be found
  // after the window's own one is gone.
  await page.evaluate(() => Reflect.deleteProperty(Window.prototype, 'showDirectoryPicker'));
  await takePhoto('Fotografía:');
  const download = page.waitForEvent('download');
  await tap('Guardar evidencia');
  // Downloads have no project folder, so its name goes in front of the file name instead.
  expect((await download).suggestedFilename()).toMatch(/^Subestacin_Sur__3 foto_.+\.jpeg$/);
});
