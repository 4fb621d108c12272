/*
 * Plays a promoter's visits in the browser, from signing in to the request that the server
 * receives. The first test fills a whole programmed visit and checks the prices, inventory and
 * training sent. Two tests look at the programme of visits offline, and the last makes an
 * unprogrammed visit with a typed store, a slow position and a restored browser history. Each
 * waits for the synchronisation notice after signing in, because the later steps, above all the
 * offline ones, rely on the downloaded lists.
 */
import { expect, image, test } from './worker';

/**
 * Parts may have one digit, so both 2026-1-5 9:3:7 and 2026-01-05 09:03:07 match. The shape is
 * checked, not whether the date exists.
 */
const moment = expect.stringMatching(/^\d{4}-\d{1,2}-\d{1,2} \d{1,2}:\d{1,2}:\d{1,2}$/);
const SAVED = 'Se guardaron los datos correctamente';

test('a promoter’s visit reaches the server with prices, inventory and training', async ({ worker }) => {
  const { page, tap, type, pick, choose, takePhoto, reads, sign, goBack, leave } = worker;
  await worker.signIn('kalvesh');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await tap('Iniciar visita');
  await reads('Por favor seleccione el tipo de visita para continuar con el proceso.');
  // Visit type and arrival photo are both marked, though the message speaks of the type. The
  // customer is demanded later, once Programada is picked.
  await expect(page.locator('[data-missing]')).toHaveCount(2);
  await pick('Visita:', 'Programada');
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar visita');
  await reads('El nombre del cliente es requerido para continuar con el proceso');
  await page.getByRole('button', { name: 'Super Alameda - Portales' }).click();
  await tap('Iniciar visita');

  await tap('Datos generales');
  // The branch was not typed: it comes with the programmed visit chosen above.
  await expect(page.locator('#sucursal')).toHaveText('Portales');
  await goBack();
  await tap('Inventario');
  // Without products there is nothing to count. The steps that follow fill the product form
  // without a tap on another module, so the application must have led there by itself.
  await reads('Por favor agregue productos en el módulo correspondiente');

  await tap('Guardar');
  await reads('La seleccion del producto es obligatoria para continuar con el proceso.');
  // Another kind of product has other brands.
  await choose('Producto:', 'Brócoli en floretes, 500 g');
  await choose('Producto:', 'Papa gajo, 1 kg');
  await type('Papalinda:', '9,5');
  // Moving the focus away is what triggers the check of the price, and the complaint must name the
  // brand that was left, not the one entered.
  await page.getByLabel('Kalvesh:').focus();
  await expect(page.getByRole('dialog')).toHaveText(/Papalinda no es valido/);
  await reads('Papalinda no es valido');
  // An empty price is allowed. Papalinda stays in the request as a brand, but without `precio`.
  await type('Papalinda:', '');
  await type('Kalvesh:', '45.50');
  await type('Comentario:', 'En oferta');
  // Who forgets to save finds all of it at its own product.
  await choose('Producto:', 'Brócoli en floretes, 500 g');
  // The draft for Papa gajo must not spill over into the next product.
  await expect(page.getByLabel('Comentario:')).toHaveValue('');
  // This one was a slip: what is said now is about the next one.
  await type('Comentario:', 'Sin etiqueta');
  await choose('Producto:', 'Helado de vainilla, 1 L');
  await expect(page.getByLabel('Comentario:')).toHaveValue('Sin etiqueta');
  // Emptied so that no draft stays with the ice cream, whose form is used again further down.
  await type('Comentario:', '');
  // The unsaved draft is announced in the option's own label, so the text to choose differs from
  // the one used before.
  await choose('Producto:', 'Papa gajo, 1 kg · Sin guardar');
  await expect(page.getByLabel('Kalvesh:')).toHaveValue('45.50');
  await expect(page.getByLabel('Comentario:')).toHaveValue('En oferta');
  await type('Dorada:', '12,50');
  await tap('Guardar');
  await reads('El precio para la marca Dorada no es valido');
  // A refused save must leave the text as typed, so that the promoter can correct it.
  await expect(page.getByLabel('Dorada:')).toHaveValue('12,50');
  await type('Dorada:', '12.50');
  await takePhoto('Fotografía:');
  await tap('Guardar');
  await reads(SAVED);
  // Papalinda lies between these two in the request, but having no price it is left out of this
  // line.
  await expect(page.getByText('Kalvesh $45.50, Dorada $12.50')).toBeVisible();
  // A product without a photo was seen when the last one was taken.
  await choose('Producto:', 'Helado de vainilla, 1 L');
  // Prices belong to the product just saved and must not be offered for the next. This one is then
  // saved with neither price nor photo.
  await expect(page.getByLabel('Kalvesh:')).toHaveValue('');
  await tap('Guardar');
  await reads(SAVED);
  await tap('Actualizar evidencia de Helado de vainilla');
  await type('Comentario:', 'Sin existencias');
  await tap('Actualizar');
  await reads('Se actualizaron los datos correctamente');
  await expect(page.getByText('Sin existencias')).toBeVisible();
  await goBack();

  await tap('Inventario');
  await page.locator('summary').filter({ hasText: 'Kalvesh' }).first().click();
  // The same labels are repeated for other brands and products, so this takes the first in page
  // order, which lies in the section opened above. `exact` keeps longer labels out.
  const first = (label: string) => page.getByLabel(label, { exact: true }).first();
  await first('Precio:').fill('45-');
  await first('Piezas en bodega:').focus();
  await reads('El precio para la marca Kalvesh no es valido');
  // Unlike the price form, the inventory accepts a decimal comma. This value replaces the 45.50
  // entered earlier and is sent unchanged as '45,90'.
  await first('Precio:').fill('45,90');
  await page.getByText('Sí', { exact: true }).first().click();
  await first('Congelador con falla').check();
  await first('Falla:').selectOption('Puerta dañada');
  await first('Piezas en bodega:').fill('14');
  // This one is asked by its question alone.
  await page.locator('textarea').first().fill('Pide otro congelador');
  await tap('Guardar');
  await reads(SAVED);
  // Questions are counted, not fields: the one about pieces counts as answered with the storeroom
  // filled in and the sales floor left blank.
  await expect(page.getByText('$45,90 · 4 de 4 respuestas')).toBeVisible();
  await goBack();

  await tap('Capacitación');
  await tap('Guardar capacitación');
  await reads('El objetivo es requerido para continuar con el proceso');
  await type('Objetivo:', 'Conocer el producto');
  await type('Tema:', 'Argumentos de venta');
  await pick('¿A quién se imparte?', 'Vendedor');
  await type('Tipo de material:', 'Folleto');
  await type('Cantidad:', '3');
  await takePhoto('Evidencia fotográfica:');
  await tap('Guardar capacitación');
  await reads(SAVED);
  // The people trained are entered after the training itself has been saved, and travel in a table
  // of their own, `datos_capacitado`.
  await type('Nombre:', 'Omar Gil');
  await type('Correo:', 'omar@tienda.example');
  await choose('¿Que tal le parecio la capacitación?', 'Buena');
  await tap('Guardar datos');
  await reads(SAVED);
  await goBack();

  await tap('Cierre');
  await type('Nombre de quién firma:', 'Omar Gil');
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('kalvesh/guardarPromotoria.php');
  // Expected for brands without inventory answers: their questions are still sent, whatever they
  // are, and the general list is empty.
  const untouched = { checkListUnicos: expect.any(Array), checkListGeneral: [] };
  // Arrays must match in length, so exactly two products may arrive. The broccoli was opened and
  // commented on but never saved, and must not appear.
  expect(sent).toMatchObject({
    datos_generales: [
      {
        cliente: 'Super Alameda',
        sucursal: 'Portales',
        fecha: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
        visita_calendario: 1,
        nombre_evalua: 'Omar Gil',
        foto_entrada: image,
        foto_salida: image,
        firma_cliente: image,
      },
    ],
    datos_cedula_general: [
      {
        tipo_cedula: 'Promotoria',
        id_cliente: '901',
        horario_programado: expect.stringMatching(/^\d{4}-\d\d-\d\d 10:30$/),
        comentario_cliente: 'N/A',
      },
    ],
    datos_promotoria: [
      {
        id_producto: 11,
        producto: 'Papa gajo',
        fecha_foto: moment,
        geolocalizacion_foto: '19.43,-99.13',
        foto_producto: image,
      },
      { id_producto: 30, comentario: 'Sin existencias', foto_producto: '' },
    ],
    datos_capacitacion: [
      { nombre_imparte: 'Ana Ruiz Soto', aquien_imparte: 'vendedor', producto: '', foto_evidencia: image },
    ],
    datos_capacitado: [{ nombre_capacitado: 'Omar Gil', calificacion_capacitacion: 'Buena' }],
  });
  const [priced, second] = sent!.datos_promotoria as Record<string, string>[];
  // The ice cream was saved without a photo in the same stay on the screen, so it takes over the
  // time of the previous product's photo.
  expect(second!.fecha_foto).toBe(priced!.fecha_foto);
  // The price list travels as JSON text inside the row and has to be parsed first. `toEqual` is
  // strict about extra properties, so an unanswered input must come without `valueInput` and an
  // unticked box without `checked`. The parts wrapped in `objectContaining` may carry more.
  expect(JSON.parse(priced!.jsonPrecioList!)).toEqual([
    {
      marca: 'Kalvesh',
      precio: '45,90',
      checkListUnicos: [
        expect.objectContaining({
          radioList: [
            { titulo: 'Sí', checked: true },
            { titulo: 'No', checked: false },
          ],
        }),
        expect.objectContaining({
          checkList: [
            { titulo: 'Producto caduco', inputList: [{ titulo: 'Piezas caducas:' }] },
            {
              titulo: 'Congelador con falla',
              checked: true,
              selectList: [
                {
                  titulo: 'Falla:',
                  optionsSelect: [
                    { titulo: 'No enfría', valueSelected: 1, selected: false },
                    { titulo: 'Puerta dañada', valueSelected: 2, selected: true },
                  ],
                },
              ],
            },
          ],
        }),
        expect.objectContaining({
          inputList: [{ titulo: 'Piezas en piso de venta:' }, { titulo: 'Piezas en bodega:', valueInput: '14' }],
        }),
        expect.objectContaining({ textareaList: [{ valueTextarea: 'Pide otro congelador' }] }),
      ],
      checkListGeneral: [],
    },
    { marca: 'Papalinda', ...untouched },
    { marca: 'Dorada', precio: '12.50', ...untouched },
  ]);
});

test('a promoter without a network starts a kept visit, and then no second one', async ({ worker }) => {
  const { page, tap, pick, takePhoto, reads, goBack } = worker;
  await worker.signIn('kalvesh');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  await worker.goOffline();
  await tap('Programa de visitas');
  await expect(page.locator('#RelizadasC')).toHaveText('2');
  await tap('Mes siguiente');
  await reads('no puedes ver las visitas del siguiente mes');
  // The next month is refused offline, and the count of the current one must stay on the screen
  // instead of being cleared.
  await expect(page.locator('#RelizadasC')).toHaveText('2');
  await page.getByRole('button', { name: 'Super Alameda - Centro' }).click();
  await tap('Iniciar visita');
  // A visit opened from the programme asks for no visit type. Its general data is already marked
  // as done on arrival.
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar visita');
  await expect(page.locator('.done').filter({ hasText: 'Datos generales' })).toBeVisible();
  await goBack();
  await goBack();
  await tap('Nueva Cédula');
  await reads('debido a que existen 1 reportes pendientes');
  // The warning does not close the form, so the promoter can still fill it in. Starting must then
  // be refused as well, even for an unprogrammed visit.
  await pick('Visita:', 'No programada');
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar visita');
  await reads('debido a que existen 1 reportes pendientes');
});

test('a promoter without programmed visits has an empty month, and not none', async ({ worker }) => {
  const { page, tap } = worker;
  // Replaced before signing in, because the synchronisation fetches both lists. Each gets a single
  // row with a user and a date but no visit, which must count as 0. The trailing `*` also matches
  // a query string.
  for (const list of ['detallesVisitasCalendario', 'conteoVisitasCalendarioOffline'])
    await page.route(`**/${list}.json*`, (route) => route.fulfill({ json: [{ id_usuario: 1, fecha: '2026-01-05' }] }));
  await worker.signIn('kalvesh');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  await worker.goOffline();
  await tap('Programa de visitas');
  await expect(page.locator('#TotalC')).toHaveText('0');
});

test('a visit without the programme keeps the store that the promoter typed', async ({ worker }) => {
  const { page, tap, type, pick, choose, takePhoto, reads, goBack } = worker;
  await worker.signIn('kalvesh');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  // Whoever needs no programme need not wait for it.
  await page.route('**/detallesVisitasCalendario.php*', () => {});
  // The handler above neither answers nor aborts, so the request for the programme hangs. The
  // unprogrammed visit has to start all the same.
  await tap('Nueva Cédula');
  await pick('Visita:', 'No programada');
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar visita');
  await tap('Datos generales');
  await type('Cliente:', 'luna');
  await tap('Abarrotes La Luna - Vallejo');
  await type('Sucursal:', 'Vallejo II');
  // The store is picked from the suggestions first and then both names are changed. The typed
  // names must win in the request, where `id_cliente` is '0'.
  await type('Cliente:', 'Abarrotes La Luna Nueva');
  await tap('Guardar');
  await reads(SAVED);
  // The new name matches no known store, so the note of the search must not linger after saving.
  await expect(page.getByText('Sin resultados')).toBeHidden();
  await goBack();
  // The promoter is quicker than the phone, which still looks for its place.
  await page.evaluate(() => {
    // `bind` is needed because the browser's method fails when called detached from its object.
    // Each request for the position now starts 1.5 seconds late, so the product is saved before
    // the position is known, yet must still be sent with it.
    const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
    navigator.geolocation.getCurrentPosition = (...asked) => setTimeout(() => find(...asked), 1500);
  });
  await tap('Precios');
  await choose('Producto:', 'Papa gajo, 1 kg');
  await takePhoto('Fotografía:');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  // Whoever comes back later sees the next product then, and not when that photo was taken.
  await tap('Precios');
  // The price screen was left in between, which ends the sharing of the photo's time seen in the
  // first test: this product's `fecha_foto` must equal its own `fecha`.
  await choose('Producto:', 'Helado de vainilla, 1 L');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await tap('Cierre');
  // An unprogrammed visit closes without name, signature or exit photo. The request then carries
  // '' for the signature and null for the photo.
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  // Taken before Terminar, while the history entry still describes the way into the closing
  // screen. It is needed afterwards to rebuild that way.
  const atTheDoor = await page.evaluate(() => history.state);
  await tap('Terminar');
  await reads('Enviado!');
  // Where the phone had no time to open the home page, the promoter does not leave twice.
  await page.evaluate(({ trail, worker }) => {
    // Rebuilds one history entry per level, skipping the first: a trail of three yields entries
    // with two and then three levels. The reload thus starts from the closing screen of a visit
    // already sent, and must end on the home page.
    for (const depth of trail.keys()) if (depth) history.pushState({ trail: trail.slice(0, depth + 1), worker }, '');
  }, atTheDoor);
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();
  const [sent] = await worker.received('kalvesh/guardarPromotoria.php');
  expect(sent).toMatchObject({
    datos_generales: [
      {
        cliente: 'Abarrotes La Luna Nueva',
        sucursal: 'Vallejo II',
        zona: 'Zona Norte',
        foto_salida: null,
        firma_cliente: '',
      },
    ],
    datos_cedula_general: [
      { id_cliente: '0', nombre_cliente: 'Promotoria', horario_programado: '2000-01-01 00:00:00' },
    ],
  });
  const [first, second] = sent!.datos_promotoria as Record<string, string>[];
  expect(first!.geolocalizacion_foto).toBe('19.43,-99.13');
  expect(second!.fecha_foto).toBe(second!.fecha);
});
