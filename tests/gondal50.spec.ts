/*
 * Follows two kinds of visit from the menu to the record the server receives: a supervisor's
 * special activity and an inventory. The helpers hold the steps both share, arriving, filling in
 * the general data and closing, and each expects the right page to be open already. The constants
 * general and taken describe what those steps leave in a record and are spread into the expected
 * objects.
 */
import { all, expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

/**
 * The store comes before the photo because choosing another store drops the photo taken. An
 * inventory has no store to choose here, so it passes none.
 */
async function arrive({ tap, takePhoto, choose }: Worker, entry: string, store?: string) {
  await tap(entry);
  if (store) await choose('Cliente:', store);
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
}

/**
 * The first save has neither state nor brand and must be refused; the branch typed before it is
 * not entered again.
 */
async function fillGeneral({ tap, type, choose, reads }: Worker, brand = 'Brisa 50') {
  await type('Sucursal:', 'Centro');
  await tap('Guardar');
  await reads('Debes de seleccionar');
  await choose('Estado:', 'Jalisco');
  await choose('Marca:', brand);
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
}

/**
 * A rating of 2 asks for a reason and stops the closing, while 5 goes through without one. Name,
 * position and signature are entered once, so they must outlast the refused attempt.
 */
async function close({ type, rate, sign, tap, reads, leave }: Worker) {
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await type('Puesto:', 'Gerente');
  await rate(2);
  await sign();
  await tap('Terminar cierre');
  await reads('Por favor, ingresa el motivo de tu calificacion');
  await rate(5);
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await leave();
}

const general = {
  nombre_evalua: 'Eva Luna',
  puesto: 'Gerente',
  foto_entrada: image,
  foto_salida: image,
  firma_cliente: image,
};
const taken = { fecha_captura: expect.stringMatching(/^\d/), geolocation_foto: '19.43,-99.13' };

test('a supervisor’s special activity is closed when all is answered', async ({ worker }) => {
  // The promise runs its callback at once, so send is the real release before the route can use
  // it; the empty function just satisfies the compiler. The route has to stand before sign-in, or
  // the store list could load before the test sees it waiting.
  let send = () => {};
  const arriving = new Promise<void>((resolve) => {
    send = resolve;
  });
  await worker.page.route('**/gondal50/clientes.json', (route) => arriving.then(() => route.continue()));
  await worker.signIn('gondal50-supervisora');
  await worker.tap('Actividades Especiales');
  await expect(worker.page.getByText('Esta lista todavía se está descargando')).toBeVisible();
  send();
  await expect(worker.page.getByLabel('Cliente:')).toBeEnabled();
  // The photo of one store is none of the next.
  await worker.choose('Cliente:', 'Abarrotes La Estrella');
  await worker.takePhoto('Fotografía de llegada:');
  await worker.choose('Cliente:', 'Tienda Las Palmas');
  await expect(worker.page.getByRole('img', { name: 'Fotografía de llegada:' })).toHaveCount(0);
  await worker.goBack();
  await arrive(worker, 'Actividades Especiales', 'Tienda Las Palmas');
  await worker.tap('Datos generales');
  await fillGeneral(worker);
  await worker.goBack();
  await worker.tap('Cierre');
  await worker.reads('No se encontró evidencia fotográfica en Reporte Supervisor');
  await expect(worker.page.locator('[data-missing]')).toHaveCount(8);
  await worker.tap('Guardar');
  await worker.reads('La actividad especial es requerida');
  await expect(worker.page.locator('[data-missing]')).toHaveCount(8);
  await worker.type('Actividad especial:', 'Degustación');
  // Each photo knows where it was taken, if the phone does, and not where the last one was.
  const there = { latitude: 20.67, longitude: -103.35 };
  await worker.page.context().setGeolocation(there);
  await worker.takePhoto('Evidencia 2:');
  // Null makes the position unavailable, so this photo must be sent with an empty place and not
  // with the 20.67,-103.35 of the photo before.
  await worker.page.context().setGeolocation(null);
  await worker.takePhoto('Evidencia 3:');
  // A photo will do in place of an answer.
  for (const [index, asked] of (await all(worker.page.getByRole('group'))).entries())
    if (index !== 1) await asked.getByText('Sí hay').click();
  // The loop left the second group (index 1) unanswered. Saving without a mark left over shows
  // that its photo was enough.
  await worker.tap('Guardar');
  await worker.reads('Se guardaron los datos correctamente');
  await expect(worker.page.locator('[data-missing]')).toHaveCount(0);
  await worker.page.context().setGeolocation(there);
  await worker.goBack();
  await worker.tap('Cierre');
  await close(worker);

  const [sent] = await worker.received('gondal50/guardarSupervisor.php');
  expect(sent).toMatchObject({
    datos_reporte_supervisor: [
      { actividad: 'Degustación', POP: 'Sí hay', foto_bodega: null, foto_productoExhibido: image },
    ],
    datos_generales_supervisor: [
      { ...general, id_cliente: '104', nombre_comercial: 'Tienda\nLas Palmas', marca: 'Brisa 50' },
    ],
    datos_cedula_general: [
      { tipo_cedula: 'actividadesEspeciales_supervisor', horario_programado: '2000-01-01 00:00:00' },
    ],
  });
  expect(sent!.datos_photo_geolocation).toHaveLength(7);
  // Entries go by position: the first has no photo and so no date, the second was taken at the new
  // place, the third without one. An empty object accepts whatever the entry holds.
  expect(sent!.datos_photo_geolocation).toMatchObject([
    { fecha_captura: '' },
    { ...taken, geolocation_foto: '20.67,-103.35' },
    { ...taken, geolocation_foto: '' },
    {},
    {},
    {},
    {},
  ]);
  expect(await worker.received('guardarEnvioCedula.php')).toEqual([]);
});

test('an inventory goes from its count straight to the closing', async ({ worker }) => {
  await worker.signIn('gondal50');
  // Whose division has no brands of its own chooses among all.
  await worker.page.evaluate(() => localStorage.setItem('division', '9'));
  await worker.page.reload();
  await arrive(worker, 'Inventario');
  await worker.tap('Guardar inventario');
  await worker.reads('El campo tienda es requerido para continuar con el proceso');
  await worker.choose('Tienda:', 'Bodega Mirador');
  await worker.choose('Supervisor:', 'Hugo Cano');
  await worker.choose('Promotor:', 'Lidia Mora');
  await worker.type('SKU:', '750100');
  await worker.type('Inventario en sistema:', '12');
  await worker.type('Inventario físico:', '9');
  await worker.choose('Acción:', 'Resurtido');
  await worker.choose('Motivo:', 'Merma');
  // A bare date is parsed as midnight UTC. Written back as a local day six hours behind, it would
  // slip with each reload: 29, 28, then 27 February. The record must still say 2024-02-29 after
  // two reloads, one before the photo and one after it.
  await worker.type('Fecha del inventario:', '2024-02-29');
  // However often the phone throws the page away, the day stays the one that was entered.
  await worker.page.reload();
  await worker.takePhoto('Foto testigo:');
  await worker.page.reload();
  await worker.tap('Guardar inventario');
  await worker.reads('Se guardaron los datos correctamente');
  await worker.tap('Faltan los datos generales');
  await fillGeneral(worker, 'Gondal Mascotas');
  // No tap on Cierre is needed: the general data were opened from the closing, and saving them
  // leads back to it.
  await close(worker);

  const [sent] = await worker.received('gondal50/guardarInventario.php');
  // The store travels by its name, supervisor and promoter by their numbers. As no store was
  // chosen on arrival, id_cliente is '0' and the kind of visit stands in for the trade name.
  expect(sent).toMatchObject({
    datos_reporte_inventario: [
      {
        tienda: 'Bodega Mirador',
        supervisor: '2',
        promotor: '11',
        inventario_fisico: '9',
        fecha_inventario: '2024-02-29',
        foto_testigo: image,
        ...taken,
      },
    ],
    datos_generales_inventario: [
      {
        ...general,
        id_cliente: '0',
        nombre_comercial: 'Inventario',
        marca: 'Gondal Mascotas',
        estado: expect.any(String),
      },
    ],
  });
});
