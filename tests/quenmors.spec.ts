/*
 * Walks through the work of several accounts, from a write-off and an inventory count to a
 * driver's day, a logistics survey and a technical service, and compares the requests that reach
 * the server. arrive opens the visits that name no customer; visit opens those of a listed
 * customer and runs fillSheet, whose outcome the object sheet describes for both tests that use
 * it. Many steps save an incomplete form first to see the refusal, then fill in what was missing.
 * Forms are also left, reloaded or changed midway, so later steps and the final expectations rest
 * on the drafts and deletions before them.
 */
import { expect, image, PHOTO, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';

/**
 * Ends on the menu of the chosen kind. No customer is picked and no arrival photo is taken, unlike
 * in visit.
 */
async function arrive({ page, signIn, tap }: Worker, kind: string) {
  await signIn('quenmors');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await tap('Ya llegué');
  await tap(kind);
}

// The division chosen in the general data is what the server gets as nombre_cliente.
test('a write-off reaches the server', async ({ page, worker }) => {
  const { tap, type, choose, pick, takePhoto, sign, reads, goBack } = worker;
  await arrive(worker, 'Baja de productos');

  await tap('Datos generales');
  // Nothing is filled in yet, so this save has to be refused. The division alone is then enough.
  await tap('Guardar');
  await reads('Debes de llenar todos los campos');
  await choose('División:', 'Almacén');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();

  await tap('Productos');
  await type('Código:', 'LR-101');
  await type('Descripción:', 'Detergente');
  await type('Cantidad:', '3');
  await pick('Aplica:', 'Destrucción');
  await choose('Motivo:', 'Caducado');
  await takePhoto('Foto (antes):');
  await tap('Agregar producto');
  await reads(SAVED);
  // What is destroyed is photographed afterwards.
  const camera = page.waitForEvent('filechooser');
  await tap('Foto (después)');
  // The wait for the file chooser was started before the tap, since an event that fires before
  // anyone listens is missed. The file is set by hand here instead of through takePhoto.
  await (await camera).setFiles(PHOTO);
  // The button changes its name once the photo is in place. Waiting for that keeps the test from
  // leaving the page too early.
  await expect(page.getByRole('button', { name: 'Tomar otra: Foto (después)' })).toBeVisible();
  await goBack();

  await tap('Cierre con cliente');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  // The reload comes after the tab was picked, and the fields are typed without picking it again,
  // so the page has to come back with that tab's fields in reach.
  await page.reload();
  await type('Nombre y firma', 'Noé Campos');
  await type('Puesto', 'Almacenista');
  await type('Correo Electronico', 'noe@ejemplo.mx');
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await reads('Enviado!');

  const [sent] = await worker.received('guardarBajaQuenmors.php');
  // The quantity was typed as text and is expected as the number 3, while the choice 'Destrucción'
  // is expected as the string '1'. Valor is 0 for the first product and for the closing alike.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'baja', nombre_cliente: 'Almacén', nombre_evalua: 'Noé Campos' }],
    productos: [
      {
        Valor: 0,
        codigo_producto: 'LR-101',
        cantidad_producto: 3,
        aplica: '1',
        evidencia_foto_antes: image,
        evidencia_foto_despues: image,
      },
    ],
    datosProductos: [{ Valor: 0, puesto: 'Almacenista', firma_cliente: image, correo: 'noe@ejemplo.mx' }],
  });
});

// Begins as a write-off and becomes a count within the same visit. Afterwards products are counted
// at two locations, and one location is deleted whole.
test('an inventory count reaches the server', async ({ page, worker }) => {
  const { tap, type, choose, reads, goBack } = worker;
  await arrive(worker, 'Baja de productos');
  await tap('Datos generales');
  await choose('División:', 'Almacén');
  await tap('Guardar');
  await reads(SAVED);
  // It is none after all: the division goes with it.
  for (const _ of ['Productos', 'Baja de productos']) await goBack();
  // The visit carries on under the new kind: tipo_cedula is expected as 'conteo', and
  // nombre_cliente begins with a year instead of being the division 'Almacén'.
  await tap('Conteo de inventario');

  // Counting needs the general data first. The refusal marks three fields, which are the pair, the
  // company and the warehouse filled in next.
  await tap('Conteo');
  await reads('Elige primero la empresa y el almacén');
  await expect(page.locator('[data-missing]')).toHaveCount(3);
  await type('Pareja de conteo:', 'Sara Nieto');
  await choose('Empresa:', 'Empresa 1');
  await choose('Almacén:', 'Merma');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();

  await tap('Conteo');
  // A locator looks up its elements at each use, so this one stays valid while products come and
  // go and the page is left and opened again.
  const counted = page.locator('#inventario').getByRole('listitem');
  // Adds the product at the location typed last, so Ubicación has to be filled before the first
  // call.
  async function add(product: string) {
    await type('Buscar producto:', product);
    await page.locator('.offered').getByText(product).click();
  }
  // Typed with a space, the location is expected at the server as 'A01'.
  await type('Ubicación:', 'A 01');
  await add('Detergente');
  await expect(counted).toHaveCount(1);
  await goBack();
  // What was counted in the wrong warehouse goes with it.
  await tap('Datos generales');
  await choose('Almacén:', 'Producto terminado');
  await tap('Guardar');
  await reads('Ya contaste productos de otro almacén');
  await reads(SAVED);
  await goBack();
  await tap('Conteo');
  // Changing the warehouse also emptied the location, so scanning is refused until it is typed
  // again.
  await tap('Escanear producto');
  await reads('Debes de escanear primero la ubicacion');
  await expect(page.locator('[data-missing]')).toContainText('Ubicación:');
  await type('Ubicación:', 'A 01');
  await add('Suavizante');
  // One and not two: the Detergente counted in the other warehouse is gone.
  await expect(counted).toHaveCount(1);
  // A second time at the same location is refused, and the count goes on to 3 with the two
  // products after it. At B02 the same product is accepted, so the rule holds per location.
  await add('Suavizante');
  await reads('El codigo 500102 ya fue escaneado');
  await add('Abrillantador 19 L');
  await add('Lavaloza');
  await expect(counted).toHaveCount(3);

  const stored = counted.filter({ hasText: 'Suavizante' });
  await stored.getByLabel('Físico').fill('5');
  // The comparison with the stock runs when the field is left. The stock is 10 and 5 were counted,
  // a difference of 5 or 50%, which already brings the notice. The value is kept nevertheless and
  // reaches the server as fisico '5'.
  await stored.getByLabel('Físico').blur();
  await reads('excediendo el rango del 50%');

  await type('Ubicación:', 'B02');
  const others = ['Detergente', 'Suavizante', 'Blanqueador', 'Lavaloza', 'Abrillantador 4 L', 'Jabón'];
  // Six products at B02 join the three at A01, which makes nine.
  for (const product of others) await add(product);
  await expect(counted).toHaveCount(9);
  // The search ignores case and also looks at the location: 'a01' leaves the three products of
  // A01.
  await type('Buscar:', 'a01');
  await expect(counted).toHaveCount(3);
  await type('Buscar:', '');
  await choose('Ordenar por:', 'Existencia');
  await expect(counted.first()).toContainText('Blanqueador');
  await type('Buscar:', 'b02');
  await tap('Eliminar ubicación');
  await reads('Se eliminarán todos los productos contados en B02');
  await reads('Ubicacion eliminada');
  // Nine less the six of B02 leaves three. The search for 'b02' would show none of them, so it
  // must no longer apply after the deletion.
  await expect(counted).toHaveCount(3);
  await goBack();
  await tap('Finalizar conteo');
  await tap('Finalizar');
  await reads('Enviado!');

  const [sent] = await worker.received('guardarConteoQuenmors.php');
  // What the three remaining products have in common. Only one had its Físico filled in; the one
  // with fisico null was left untouched and has no date of recording either.
  const product = { ubicacion: 'A01', id_conteo_general: 1, enviado: '0' };
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'conteo', nombre_cliente: expect.stringMatching(/^20\d\d-/) }],
    inventario: [{ empresa: '1', pareja_almacen: 'Sara Nieto', almacen: '2' }],
    conteo: [
      { ...product, codigo_sap: '500102', inventario: '10', fisico: '5', estatus_diferencia: '0' },
      { ...product, codigo_sap: '500202', fisico: null, estatus_diferencia: null, fecha_registro: null },
      { ...product, codigo_sap: '500201' },
    ],
  });
});

test('a driver records the day and collects from a customer', async ({ page, worker }) => {
  // Triples the time limit, which the delayed positions below and the many steps of the day call
  // for.
  test.slow();
  const { signIn, tap, type, takePhoto, sign, rate, reads, goBack, leave } = worker;
  // The phone is slower than whoever photographs and goes on at once.
  await page.addInitScript(() => {
    // Kept and bound before it is replaced, because getCurrentPosition fails when called without
    // its object. Each position then comes 2 seconds late.
    const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
    navigator.geolocation.getCurrentPosition = (...asked) => setTimeout(() => find(...asked), 2000);
  });
  await signIn('quenmors2');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();

  // One point of the day: the photo has to be there before the button is tapped, as the refusal
  // below shows.
  async function record(what: string, said: string) {
    await takePhoto('Fotografía:');
    await tap(what);
    await reads(said);
  }
  await tap('Nueva Cédula');
  await tap('Registrar llegada');
  await reads('La fotografía es requerida para este proceso');
  await record('Registrar llegada', 'Registro de oficina guardado correctamente');
  await tap('Nueva Cédula');
  // Without a server the hours wait in the outbox.
  await worker.failing('refuse', 'guardar_control.php');
  // Listening begins before the tap so that the response cannot be missed. It is awaited before
  // failing() is called without arguments, or the request might still get through and leave
  // nothing in the outbox.
  const refused = page.waitForResponse(/guardar_control/);
  await takePhoto('Fotografía:');
  await tap('Registrar arranque');
  await refused;
  await worker.failing();
  await tap('Menú');
  // With a record still unsent, signing out asks first. Cancelling keeps the session, so the
  // record can be sent from the outbox.
  await tap('Cerrar sesión');
  await expect(page.getByText('Tienes un registro sin enviar')).toBeVisible();
  await tap('Cancelar');
  await page.locator('#bandeja_salida').click();
  await tap('Enviar Horario Arranque');
  await reads('Registro de arranque cobranza guardado correctamente');
  await goBack();
  await tap('Nueva Cédula');
  // The second arrival at the office uses the same button and message as the first, but is
  // expected with estatus 3 instead of 0.
  await tap('Regresar a la oficina');
  await record('Registrar llegada', 'Registro de oficina guardado correctamente');
  await tap('Menú');
  await page.locator('#bandeja_salida').click();
  // With a plain string, toContainText accepts exactly one matching element, so the records of the
  // day so far have to show as a single entry.
  await expect(page.locator('#div_horas li')).toContainText('Horario de Inicio de Ruta');
  await goBack();

  await tap('Nueva Cédula');
  await type('Cliente:', 'burbuja');
  await tap('Lavandería La Burbuja');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Evidencias y documentos');
  const document = page.locator('#table_docs').getByRole('listitem').filter({ hasText: 'F-2238' });
  // The answer 'No' opens a dialog that asks for the reason, which is expected as porque. The
  // other invoice is not touched and keeps realizado as null.
  await document.getByLabel('¿Realizado?').selectOption('No');
  await page.getByRole('dialog').getByRole('textbox').fill('Falta sello');
  await tap('Guardar');
  await expect(document).toContainText('Falta sello');
  await type('Observación:', 'Cerrado por inventario');
  await takePhoto('Evidencia fotográfica:');
  await tap('Guardar evidencia');
  await reads('Datos guardados correctamente');
  await goBack();
  await tap('Cierre con cliente');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Óscar Pineda');
  // The name alone is refused; signature and rating are added before the second try.
  await tap('Terminar servicio');
  await reads('Todos los campos son obligatorios');
  await sign();
  await rate(5);
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();

  await tap('Nueva Cédula');
  await tap('Cerrar ruta');
  await reads('¿Estas seguro de querer cerrar tu ruta?');
  await record('Registrar cierre', 'Cierre de ruta registrada correctamente');

  const [visit] = await worker.received('guardarCobranzaQuenmors2-1.php');
  expect(visit).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'cobranza', nombre_cliente: 'Lavandería La Burbuja', calificacion: 5 }],
    cobranza: [{ id_cliente: '701', id_visita: '9101', calle: 'Av. Hidalgo', foto_inicio: image, foto_salida: image }],
    evidencia: [{ Valor: 0, observacion: 'Cerrado por inventario', foto: image }],
    documentos: [
      { no_documentos: 'F-2201', importe_app: '12,480.00', realizado: null },
      { no_documentos: 'F-2238', realizado: 'No', porque: 'Falta sello' },
    ],
  });
  const days = await worker.received('guardar_control.php');
  // Four entries stand for arrival, start, return and closing, in that order. The start was
  // refused once and sent again, yet it is counted once. The cast is needed because the type of
  // the received data does not say what control holds.
  expect(days.map(({ control }) => (control as { estatus: number }[])[0]!.estatus)).toEqual([0, 2, 3, 4]);
  // The position belongs to the first arrival, although the phone gave it only after the button
  // had been tapped.
  expect(days[0]).toMatchObject({ control: [{ geolocalizacion_oficina: '19.43,-99.13' }] });
});

// The route starts at 23:40 on 5 March and is closed at 00:20 on 6 March. The closing must be
// filed under the 5th, and the 6th must be able to begin while that closing is still unsent.
test('a route that goes on after midnight is closed with its own day', async ({ page, worker }) => {
  const { signIn, tap, takePhoto, reads } = worker;
  await page.clock.setFixedTime(new Date('2030-03-05T23:40:00-06:00'));
  await signIn('quenmors2');
  for (const point of ['Registrar llegada', 'Registrar arranque']) {
    await tap('Nueva Cédula');
    await takePhoto('Fotografía:');
    await tap(point);
    // This is the part that the messages of both points share, so one text serves the whole loop.
    await reads('guardado correctamente');
  }
  await tap('Nueva Cédula');
  const close = async () => {
    await tap('Cerrar ruta');
    await reads('¿Estas seguro de querer cerrar tu ruta?');
  };
  await close();
  // Taken before midnight but not recorded. After the reload on the next day the closing asks for
  // a photo again.
  await takePhoto('Fotografía:');
  await page.clock.setFixedTime(new Date('2030-03-06T00:20:00-06:00'));
  await page.reload();
  // A photo that was not recorded has ended with its day.
  await close();
  await tap('Registrar cierre');
  await reads('La fotografía es requerida para este proceso');
  await takePhoto('Fotografía:');
  // A day that the server refuses holds up no other, and can be sent again.
  await page.route('**/guardar_control.php', (route) =>
    route.request().postData()!.includes('2030-3-5') ? route.fulfill({ body: 'Error' }) : route.continue(),
  );
  await tap('Registrar cierre');
  // The closing just failed, because its data contains '2030-3-5' and was answered with 'Error'. A
  // record dated 2030-3-6 does not contain that text and passes, so the new day can be opened.
  await tap('Nueva Cédula');
  await takePhoto('Fotografía:');
  await tap('Registrar llegada');
  await reads('Registro de oficina guardado correctamente');
  // The refusal has to be lifted before the closing is sent again from the outbox.
  await page.unrouteAll();
  await tap('Menú');
  await page.locator('#bandeja_salida').click();
  await tap('Enviar Horario Cierre');
  await reads('Cierre de ruta registrada correctamente');
  // The closing was sent last, so it is at the end of the list. Date and times are written without
  // leading zeros: 00:20:00 is expected as '0:20:0'.
  const sent = await worker.received('guardar_control.php');
  expect(sent.at(-1)).toMatchObject({
    control: [{ fecha: '2030-3-5', hora_arranque: '23:40:0', hora_cierre: '0:20:0', foto_cierre: image }],
  });
});

// The visit is opened from the calendar instead of by a customer's name, and ends without
// signature or rating.
test('a programmed visit brings its invoices, and can end as a false trip', async ({ page, worker }) => {
  const { signIn, tap, takePhoto } = worker;
  await page.clock.setFixedTime(new Date('2030-03-05T10:00:00-06:00'));
  await signIn('quenmors2');
  // Set after signing in and before the menu entry is tapped, so that the page opened next finds
  // it.
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  await tap('Programa de visitas');
  await page.locator('#calendar-items button:enabled').first().click();
  await tap('Iniciar visita');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Evidencias y documentos');
  // The photo is deliberately left unsaved: the false trip then has to warn about this section by
  // name.
  await takePhoto('Evidencia fotográfica:');
  await worker.goBack();
  await tap('Cierre con cliente');
  await tap('Vuelta en Falso');
  await worker.reads('Hay datos sin guardar en: Evidencias y documentos');
  // The reason typed here is expected as motivo_vuelta, together with vuelta '1'. The test enters
  // no invoices, so the two expected ones have to come with the visit.
  await page.getByRole('dialog').getByRole('textbox').fill('Cerrado');
  await tap('Guardar');
  await worker.reads('Enviado!');
  const [visit] = await worker.received('guardarCobranzaQuenmors2-1.php');
  expect(visit).toMatchObject({
    cobranza: [{ motivo_vuelta: 'Cerrado', vuelta: '1', proceso_pago: expect.stringContaining('factura sellada') }],
    documentos: [{ no_documentos: 'F-2201', movimiento_realizado: 'Cobro' }, { no_documentos: 'F-2238' }],
  });
});

/**
 * Starts and ends on the visit's menu and goes through three sections. sheet lists the outcome, so
 * a value changed here has to be changed there too.
 */
async function fillSheet({ page, tap, type, pick, reads, goBack }: Worker) {
  await tap('Datos generales');
  // The surname is already filled in for the chosen customer. Of the required fields the refusal
  // then names the mail, which is typed next.
  await expect(page.getByLabel('Apellido:')).toHaveValue('Quintana');
  await tap('Guardar');
  await reads('Te faltaron algunos campos por llenar: Correo');
  await type('Correo:', 'leonor@ejemplo.mx');
  await tap('Guardar');
  await reads('Guardado correctamente');
  await goBack();

  await tap('Documentos y horarios');
  // Exact matching is needed because a label such as 'No. Copias de TIA:' also contains the name
  // of a document.
  for (const document of ['OC', 'Factura']) await page.getByLabel(document, { exact: true }).uncheck();
  await tap('Guardar');
  await reads('Debes seleccionar al menos un documento');
  await expect(page.locator('[data-missing]')).toHaveCount(5);
  for (const document of ['OC', 'TIA']) await page.getByLabel(document, { exact: true }).check();
  // Checking documents clears all five marks at once, before anything is saved.
  await expect(page.locator('[data-missing]')).toHaveCount(0);
  await tap('Guardar');
  // TIA has no number of copies yet. OC brings its own: OC_copias is expected as 2 although it is
  // not typed here.
  await reads('Debes llenar el no de copias de: TIA');
  await type('No. Copias de TIA:', '3');
  const days = page.getByRole('group', { name: 'Días:' });
  // Without these two days none is left, and the save is refused for the days.
  for (const day of ['Lunes', 'Miércoles']) await days.getByLabel(day).uncheck();
  await tap('Guardar');
  await reads('Falta seleccionar horarios');
  await expect(page.locator('[data-missing]')).toContainText('Días:');
  // Left after a refused save. Lunes must still be unchecked on return, so the changes are kept as
  // a draft.
  await goBack();
  await tap('Documentos y horarios');
  await expect(days.getByLabel('Lunes')).not.toBeChecked();
  for (const day of ['Martes', 'Viernes']) await days.getByLabel(day).check();
  const saturday = page.getByLabel('Sábado', { exact: true });
  // The hour is typed and the day is then taken out again, so horasS_F is expected as ''.
  await saturday.check();
  await type('Sábado, hasta:', '12:00');
  await saturday.uncheck();
  await type('Entre semana, desde:', '08:30');
  await type('Entre semana, hasta:', '12:00');
  await tap('Guardar');
  await reads('Guardado correctamente');
  await goBack();

  await tap('Permiso y cita');
  const permission = '¿Se requiere gestionar algún permiso para la entrega?:';
  await pick(permission, 'Sí');
  // A mail belongs to the answer 'Sí'. Once the answer is 'No', permiso and correo1 are expected
  // as 0 and correo1_campo as ''.
  await page.locator('#correo1').check();
  await type('Correo:', 'permisos@ejemplo.mx');
  await pick(permission, 'No');
  await pick('¿Se requiere gestionar cita para la entrega?:', 'Sí');
  // This choice requires a link, so the first save is refused and the second passes.
  await page.getByLabel('Medio electrónico').check();
  await tap('Guardar');
  await reads('Te faltaron algunos campos por llenar: Link');
  await type('Link:', 'citas.ejemplo.mx');
  await tap('Guardar');
  await reads('Guardado correctamente');
  await goBack();
}

/** What the server gets of the data sheet that both kinds of visit fill. */
const sheet = {
  Valor: 0,
  foto_entrada: image,
  nocliente: 'C-3001',
  correo: 'leonor@ejemplo.mx',
  OC: 1,
  OC_copias: 2,
  factura: 0,
  factura_copias: '',
  TIA: 1,
  TIA_copias: 3,
  horas_I: '08:30',
  horasS_F: '',
  permiso: 0,
  correo1: 0,
  correo1_campo: '',
  cita: 1,
  medio2: 1,
  medio2_campo: 'citas.ejemplo.mx',
  entrada_almacen: 1,
  folio_recepcion: 0,
  cofia: 1,
};

/**
 * account decides who signs in and kind which visit is opened. The customer is found by a part of
 * the name and tapped with its number, and the photo taken here is the foto_entrada of sheet.
 */
async function visit(worker: Worker, account: string, kind: string) {
  const { page, signIn, tap, type, takePhoto } = worker;
  await signIn(account);
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', 'ríos');
  await tap('C-3001 Grupo Hotelero Tres Ríos SA de CV');
  await takePhoto('Fotografía de llegada:');
  await tap(kind);
  await fillSheet(worker);
}

test('a logistics survey reaches the server', async ({ page, worker }) => {
  test.slow();
  const { tap, type, choose, pick, takePhoto, sign, rate, reads, goBack } = worker;
  await visit(worker, 'quenmorsl', 'Logística');
  await tap('Documentos del cliente');
  await pick('¿El cliente tiene devoluciones?', 'Sí');
  await choose('Motivo de la devolución:', 'Otro');
  await type('Describe el motivo:', 'Etiqueta rota');
  // This section is left without saving, and its answers are still expected at the server, 'Sí' as
  // 'Si' and the reason as '6'.
  await goBack();
  await tap('Evidencias');
  await type('Comentario:', 'Andén 4');
  await takePhoto('Evidencia fotográfica:');
  await tap('Guardar evidencia');
  await reads(SAVED);
  await goBack();
  await tap('Cierre con cliente');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  // A false trip is chosen with its reason and then undone. motivo must go back to null, while
  // estatus carries the regular result.
  await page.getByLabel('Vuelta en falso').check();
  await choose('Motivo:', 'Dirección incorrecta');
  await page.getByLabel('Vuelta en falso').uncheck();
  await choose('Estatus:', 'Realizado');
  // The angle brackets and the emoji are dropped on the way to the server, and no blank remains at
  // the end: 'Ángela jefa Argüelles'.
  await type('Nombre de quién recibió el servicio:', 'Ángela <jefa> Argüelles 🙂');
  await sign();
  await rate(4);
  // Closing page left and opened again before the end, so name, signature and rating have to be
  // kept.
  await goBack();
  await tap('Cierre con cliente');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await reads('Enviado!');

  const [sent] = await worker.received('quenmorsl/guardar_logistica.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ nombre_evalua: 'Ángela jefa Argüelles', calificacion: 4 }],
    logistica_quenmorsL: [
      { ...sheet, dias: 'Martes,Viernes,', devoluciones: 'Si', motivo_devolucion: '6', estatus: '1', motivo: null },
    ],
    evidencias_quenmorsL: [{ comentario: 'Andén 4', foto: image }],
  });
});

test('a technical service reaches the server', async ({ page, worker }) => {
  test.slow();
  const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
  await visit(worker, 'quenmorsl-servicio', 'Servicio técnico');
  await tap('Llamadas de servicio');
  await pick('¿Qué atendiste?', 'Llamada de servicio');
  await type('Número de llamada:', '81001');
  await tap('81001');
  await type('Resolución:', 'Se cambió la boquilla');
  // The other choice is made while the call is only half filled. On return the call has to be
  // there again, ready to be saved.
  await pick('¿Qué atendiste?', 'Documento o ticket');
  await goBack();
  await tap('Llamadas de servicio');
  await expect(page.getByLabel('Número de llamada:')).toHaveValue('81001');
  await tap('Guardar llamada');
  await reads(SAVED);
  await pick('¿Qué atendiste?', 'Documento o ticket');
  await tap('Guardar documento');
  await reads('Debes llenar todos los campos');
  // The four marks match the four entries that the loop below makes for a document.
  await expect(page.locator('[data-missing]')).toHaveCount(4);
  for (const number of ['T-77', 'T-78']) {
    await type('Cliente:', '3002');
    await tap('C-3002 Cocinas del Bajío SA de CV');
    await type('Número de documento o ticket:', number);
    await choose('Tipo de servicio:', 'Retiro');
    await type('Descripción:', 'Se retiró un dosificador');
    await tap('Guardar documento');
    await reads(SAVED);
  }
  await page.getByRole('tab', { name: 'Fotografías' }).click();
  // One photo goes to the second document and one to the call, so 'T-77' stays without. The call
  // is typed as 81001, its DocNum, but is listed here under its id_llamada 5501.
  for (const shown of ['T-78 · Retiro', '5501 · Lavaloza no enjuaga']) {
    await choose('Llamada o documento:', shown);
    await takePhoto('Foto antes del servicio:');
    await type('Comentario de la foto:', 'Boquilla');
    await tap('Guardar fotografía');
    await reads(SAVED);
  }
  // A document that was none takes its photo along.
  await page.getByRole('tab', { name: 'Servicios' }).click();
  await page.locator('li', { hasText: 'T-78' }).getByRole('button', { name: 'Eliminar' }).click();
  await reads('La fotografía se pierde con el registro');
  await reads('El registro se elimino satisfactoriamente');
  await goBack();
  // With 'T-78' deleted, the call has its photo and 'T-77' has none, so the section is not
  // finished and the closing speaks of missing photos.
  await expect(page.getByRole('button', { name: 'Llamadas de servicio' })).not.toHaveClass('done');
  await tap('Cierre con cliente');
  await reads('Te hacen falta fotografías');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await tap('Terminar servicio');
  await reads('Todos los campos son obligatorios');
  await expect(page.locator('[data-missing]')).toHaveCount(4);
  // A false trip needs none of the four marked entries: the closing passes with a reason alone,
  // and estatus and firma_cliente are expected as null.
  await page.getByLabel('Vuelta en falso').check();
  await choose('Motivo:', 'Dirección incorrecta');
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await reads('Enviado!');

  const [sent] = await worker.received('guardarServicioTecnico7_4_50.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'servicio_tecnico', id_cliente: 'C-3001' }],
    evidencias: [{ no_llamada: '5501', foto: image, foto_despues: null }],
    datosGenerales: [{ ...sheet, motivo: '3', estatus: null, firma_cliente: null }],
    calls: [
      { DocNum: '81001', id_llamada: '5501', name_problem: 'Lavaloza no enjuaga', nom_com: 'Grupo Hotelero Tres Ríos' },
    ],
    ticket_documento: [
      {
        id_cliente: 'C-3002',
        nombre_cliente: 'Cocinas del Bajío SA de CV',
        numero_documento: 'T-77',
        tipo_servicio: 'Retiro',
      },
    ],
  });
});

test('a customer without rules can be visited, and a call waits for its record', async ({ page, worker }) => {
  const { signIn, tap, type, pick, takePhoto, reads, goBack } = worker;
  // Registered before signing in, so that the data loaded afterwards already contains an empty
  // list.
  await page.route('**/getLlamadas_desc_quenmors.json', (list) => list.fulfill({ json: [] }));
  await signIn('quenmorsl-servicio');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', '3002');
  await tap('C-3002 Cocinas del Bajío SA de CV');
  // The notice does not block the visit: the photo, the kind and the general data can still be
  // reached.
  await reads('no están en el teléfono');
  await takePhoto('Fotografía de llegada:');
  await tap('Servicio técnico');
  await tap('Datos generales');
  await expect(page.locator('#nocliente')).toHaveText('C-3002');
  await expect(page.locator('#razon_social')).toHaveText('Cocinas del Bajío SA de CV');
  await goBack();
  await tap('Llamadas de servicio');
  await pick('¿Qué atendiste?', 'Llamada de servicio');
  await type('Número de llamada:', '81001');
  await tap('81001');
  // Picking the call brings up the notice, and the save at the end is refused for the same reason,
  // even with a resolution typed.
  await reads('no están en el teléfono');
  await type('Resolución:', 'Se cambió la boquilla');
  await tap('Guardar llamada');
  await reads('Los datos de esta llamada no están en el teléfono');
});
