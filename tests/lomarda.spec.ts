/*
 * Drives the app in a browser through the forms of a driver and of a seller, and compares what the
 * server received with what was typed. Tests sign in through begin, walk the pages with the
 * worker's helpers, and mostly end by reading the sent visit from worker.received. Steps that
 * several tests share are functions that take the worker and expect to start on a given page, so
 * their order matters: a seller's closing, for one, refuses to open before a minute is saved. In
 * toMatchObject extra properties pass, but arrays must agree in length, so an expected empty array
 * proves that no row was sent.
 */
import { all, expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';

/** Signs in, and waits until the day's lists have arrived. */
async function begin({ page, signIn }: Worker, side = '') {
  // The side is the end of the account's name: '' signs in as lomarda, '-ventas' as
  // lomarda-ventas. Waiting for the sync text matters to what follows, since the tests go on to
  // use the lists, one of them with the network cut off.
  await signIn(`lomarda${side}`);
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
}

/**
 * Takes whichever visit is first in the list. The tests that use it do not know the customer
 * beforehand, so they check names and numbers by pattern or against each other. It ends where the
 * visit offers 'Entrada'.
 */
async function openToday({ page, tap, reads }: Worker) {
  await tap('Visitas de hoy');
  await reads('visita(s)');
  await page.locator('#calendar-items').getByRole('button').first().click();
  await tap('Iniciar visita');
}

/** A hasty finger on a slow phone: its second tap comes when another page has just come into view. */
async function tapTwice({ page }: Worker, name: string) {
  const button = page.getByRole('button', { name });
  // A trial click does the waiting of a real one, until the button is visible, still and enabled,
  // but presses nothing. The box measured next is therefore the place where the button really
  // rests, and is not null.
  await button.click({ trial: true });
  const { x, y, width, height } = (await button.boundingBox())!;
  const place = { x: x + width / 2, y: y + height / 2 };
  // Not awaited yet: the promise resolves after the page has changed, and it is the mouse click
  // further down that changes it. Awaiting it here would block the test until its timeout.
  const second = page.evaluate(({ x, y }) => {
    const first = document.querySelector('.page');
    const slowly = () => {
      // An empty loop that holds the page's main thread for 600 ms after the first click, so that
      // no other script of the page runs meanwhile. Being registered once, it does not slow the
      // second click too.
      for (const since = performance.now(); performance.now() < since + 600; );
    };
    addEventListener('click', slowly, { once: true });
    return new Promise<void>((resolve) => {
      // Compares the element itself, not its content: a new page counts as come into view when
      // another .page element has taken the place of the first. If the app kept the same element,
      // this would go on looking until the test times out.
      const look = setInterval(() => {
        if (document.querySelector('.page') === first) return;
        clearInterval(look);
        // Presses whatever button now lies under the same point, as a finger would, whatever its
        // name. With no button there nothing is pressed, and the promise still resolves.
        document.elementFromPoint(x, y)?.closest('button')?.click();
        resolve();
      });
    });
  }, place);
  // A click by coordinates, which like the measured box and elementFromPoint count from the corner
  // of the viewport, so both taps fall on one point.
  await page.mouse.click(place.x, place.y);
  await second;
}

test('a driver prepares the route', async ({ worker }) => {
  const { tap, type, pick, takePhoto, reads, goBack } = worker;
  await begin(worker);
  await tap('Nueva Cédula');
  await tap('Inicio de Ruta');

  await tap('Evidencia de Carga');
  await type('Temperatura de la caja', '-2');
  await takePhoto('Foto de la temperatura caja:');
  await type('¿Cuantas facturas llevas?', '12');
  await type('¿Número de vuelta?', '1');
  // Saved too early on purpose: temperature, photo, invoices and round are filled in, so the
  // message has to name just the two that are left, Kilos and Clientes.
  await tap('Guardar Datos');
  await reads('Debes llenar estos campos para poder guardar: Kilos, Clientes');
  await type('¿Cuantos kilos llevas?', '640');
  await type('¿Cuantos clientes visitaras?', '9');
  await tap('Guardar Datos');
  await reads(SAVED);
  await goBack();

  await tap('Arranque de ruta');
  await takePhoto('Foto:');
  // The form refuses twice, first for the hygiene box and then for the name, and one thing is
  // added after each refusal. The messages come in this order because the box is asked for before
  // the name.
  await tap('Enviar ruta');
  await reads('Debes palomear la opción');
  await pick('Medidas de higiene:', 'Confirmo cumplir las medidas');
  await tap('Enviar ruta');
  await reads('Debes escribir tu nombre completo para poder terminar');
  await type('Nombre completo', 'Ana Ruiz Soto');
  await tap('Enviar ruta');
  await reads('Enviado!');

  // Takes the first visit that arrived at this address; whether more came is not checked here.
  const [sent] = await worker.received('lomarda/guardarRuta.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [
      { tipo_cedula: 'Ruta', id_cliente: '100001', nombre_cliente: expect.stringMatching(/^Ruta \| \d+-\d+-\d{4}$/) },
    ],
    evidencias_carga: [],
  });
  // Comparing entries instead of the object also fixes the order of the columns, and fails on a
  // column too many or too few, which toMatchObject would let pass. Numbers typed by the driver go
  // out as text, '-2' or '640', while the ticked box goes out as the number 1. Columns that this
  // form does not fill must still be present, as null.
  expect(Object.entries((sent!.datos_lm as object[])[0]!)).toEqual([
    ['Valor', 0],
    ...['foto_entrada', 'id_cliente', 'nombre_cliente', 'nombre_usuario', 'firma_cliente', 'fecha_cliente'].map(
      (never) => [never, null],
    ),
    ['foto_salida', image],
    ...['pesocon_taras', 'pesosin_taras', 'total_coincide', 'comentarios'].map((never) => [never, null]),
    ['temperatura_caja', '-2'],
    ['confirmacion_medidas', 1],
    ['foto_temp_caja', image],
    ['foto_caja_cargada', null],
    ['nombre_completo', 'Ana Ruiz Soto'],
    ['id_cedula', expect.any(Number)],
    ['cuantas_facturas', '12'],
    ['cuantos_kilos', '640'],
    ['cuantos_clientes', '9'],
    ['numero_vuelta', '1'],
  ]);
});

test('a driver delivers the route of the day without a network', async ({ page, worker }) => {
  const { tap, type, pick, takePhoto, reads, goBack } = worker;
  await begin(worker);
  // Cut off only after begin, when the lists are already on the phone. From here to goOnline the
  // visit has to be opened, filled and closed with what is kept there.
  await worker.goOffline();
  await openToday(worker);
  await tap('Entrada');

  await tap('Temperatura y entrega');
  await tap('Guardar Datos');
  await reads('Debes colocar la temperatura del producto para poder guardar');
  await type('Temperatura del producto entregado:', '3');
  await type('Kilos entregados:', '40');
  await tap('Guardar Datos');
  await reads('Datos guardados correctamente');
  // A second measure, not a correction of the first: two rows are expected in fotos_entrega_lm,
  // one with 3 degrees and one with 4.
  await type('Temperatura del producto entregado:', '4');
  await tap('Guardar Datos');
  await reads('Datos guardados correctamente');
  await goBack();

  await tap('Cierre de Visita');
  await tap('Terminar servicio');
  await reads('Debes indicar si existió alguna anomalía');
  await pick('Existe alguna anomalia en la entrega:', 'Si');
  // 'E. Otro' is the choice that goes with a description. Both are joined in the sent comment: 'E.
  // Otro' and 'bolsa rota' become 'E. Otro - bolsa rota'.
  await pick('Anomalias comunes:', 'E. Otro');
  await type('Describir anomalía', 'bolsa rota');
  await tap('Terminar servicio');
  await reads('Falta tomar la fotografía de la anomalía');
  await takePhoto('Foto anomalia*:');
  await type('Nombre de quién recibe el producto', 'Chuy Robledo');
  await worker.rate(5);
  await worker.sign();
  // The exit, which asks for nothing, has its button where this one was.
  await tapTwice(worker, 'Terminar servicio');
  await reads('Guardado correctamente');

  await takePhoto('Foto de la factura:');
  await tap('Guardar foto');
  await reads('Foto guardada correctamente');
  // This second photo is not saved with its own button before 'Finalizar' is tapped. Two rows are
  // expected in fotos_lm, so finishing has to keep a photo that is still on the page.
  await takePhoto('Foto de la factura:');
  await tap('Finalizar');
  await reads('Asegúrate de que el dispositivo móvil esté conectado a internet');
  await worker.goOnline();
  // The reload drops whatever the page held in memory, so the visit that now goes out must come
  // from what was stored while offline.
  await page.reload();
  await reads('Enviado!');

  const [sent] = await worker.received('lomarda/guardarEntrega.php');
  // The customer depends on the list of the day, so the name is read out of the sent visit. It
  // must not be empty, and the check below expects the same name again as id_cliente and in
  // datosEntrega.
  const [{ nombre_cliente }] = sent!.datosCedulaGeneral as [{ nombre_cliente: string }];
  expect(nombre_cliente).not.toBe('');
  // The delivery was measured twice but has one anomaly. It belongs to the first row, together
  // with its photo and comment, while the second row keeps null for both; repeated on each row it
  // would be counted twice.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [
      { tipo_cedula: 'Entrega', id_cliente: nombre_cliente, nombre_evalua: 'Chuy Robledo', calificacion: 5 },
    ],
    datosEntrega: [
      {
        nombre_cliente,
        nombre_contacto: expect.stringMatching(/./),
        orden: expect.stringMatching(/^F-/),
        comanda: expect.stringMatching(/^C/),
        firma_cliente: image,
        foto_salida: null,
      },
    ],
    fotos_lm: [
      { foto: image, comentarios: 'Foto factura', fase: '4', apartado: '1', enviado: null },
      { foto: image, comentarios: 'Foto factura', fase: '4' },
    ],
    fotos_entrega_lm: [
      {
        temp_entregado: '3',
        peso_cliente: '40',
        anomalia: 1,
        anomalia_comun: 'E. Otro',
        comentarios: 'E. Otro - bolsa rota',
        foto: image,
      },
      { temp_entregado: '4', anomalia: null, foto: null },
    ],
    datos_lm: [],
  });
});

/**
 * Starts on the closing page and ends once the closing is saved, leaving 'Finalizar' to the
 * caller. With 'Si' it picks one of the listed anomalies, which needs a photo but, unlike 'E.
 * Otro' above, is closed here without a description.
 */
async function closeDelivery({ tap, type, pick, takePhoto, reads, sign }: Worker, anomaly: 'Si' | 'No') {
  await pick('Existe alguna anomalia en la entrega:', anomaly);
  if (anomaly === 'Si') {
    await pick('Anomalias comunes:', 'B. Precios incorrectos precios no acordados con el cliente');
    await takePhoto('Foto anomalia*:');
  }
  await type('Nombre de quién recibe el producto', 'Chuy Robledo');
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
}

// The rows that the server should get when no temperature was entered. Without an anomaly there is
// nothing to tell, so the list is empty; with one, a row has to be made for the anomaly alone, its
// temperature null. The const assertion keeps 'No' and 'Si' as literal types, which closeDelivery
// asks for.
for (const [anomaly, rows] of [
  ['No', []],
  ['Si', [{ temp_entregado: null, anomalia: 1, foto: image }]],
] as const) {
  test(`a delivery of which nothing was measured closes, anomaly: ${anomaly}`, async ({ worker }) => {
    const { tap, reads } = worker;
    await begin(worker);
    await openToday(worker);
    await tap('Entrada');
    await tap('Cierre de Visita');
    await closeDelivery(worker, anomaly);
    await tap('Finalizar');
    await reads('Enviado!');
    const [sent] = await worker.received('lomarda/guardarEntrega.php');
    expect(sent).toMatchObject({ fotos_entrega_lm: rows });
  });
}

test('an anomaly outlives the measures of its delivery, and leaves none behind', async ({ page, worker }) => {
  const { tap, type, pick, reads, goBack } = worker;
  await begin(worker);
  await openToday(worker);
  await tap('Entrada');
  await tap('Temperatura y entrega');
  // Two measures are needed, so that one is left to take over the anomaly when the other is
  // deleted.
  for (const degrees of ['3', '4']) {
    await type('Temperatura del producto entregado:', degrees);
    await tap('Guardar Datos');
    await reads('Datos guardados correctamente');
  }
  await goBack();
  await tap('Cierre de Visita');
  await closeDelivery(worker, 'Si');
  await page.goBack();

  await tap('Temperatura y entrega');
  const measures = page.locator('#entregas li');
  // The number is how many measures remain after the deletion. In the first turn the anomaly
  // stands on the first of two; in the second it has to stand on the one that is left, so deleting
  // a measure hands it on. Waiting for the new count keeps the next turn from looking at the row
  // just deleted.
  for (const left of [1, 0]) {
    await expect(measures.first()).toContainText('B. Precios incorrectos');
    await measures.first().getByRole('button', { name: 'Eliminar' }).click();
    await reads('El registro se elimino satisfactoriamente');
    await expect(measures).toHaveCount(left);
  }
  await goBack();
  await tap('Cierre de Visita');
  // No measure is left to carry the anomaly, yet its photo is still shown at the closing.
  // Answering 'No' afterwards has to remove it for good, which the empty list at the end confirms.
  await expect(page.getByRole('img', { name: 'Foto anomalia*:' })).toBeVisible();
  await pick('Existe alguna anomalia en la entrega:', 'No');
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await tap('Finalizar');
  await reads('Enviado!');
  const [sent] = await worker.received('lomarda/guardarEntrega.php');
  expect(sent).toMatchObject({ fotos_entrega_lm: [] });
});

test.describe('on an iPhone, which writes the day in its own way', () => {
  // Changes the name the browser gives itself, not its engine. The dates of this delivery are then
  // expected with slashes and the year first, as the patterns in the final check show.
  test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15' });

  test('a home delivery reaches the server', async ({ page, worker }) => {
    const { tap, type, takePhoto, reads } = worker;
    await begin(worker);
    await tap('Nueva Cédula');
    await tap('Entrega a Domicilio');
    // Two letters are not enough: the form answers as if the name were missing.
    await type('Cliente *', 'Él');
    await tap('Finalizar entrega');
    await reads('El nombre del cliente es requerido');
    // The curly quotes and the space at the end are there to be removed: the server should get
    // 'Élida Lili Ríos', with the accents kept.
    await type('Cliente *', 'Élida “Lili” Ríos ');
    // The decimal is answered twice, by a hint beside the field while typing and by a refusal when
    // finishing. The valid number after it begins with zeros, which must survive: '0042' is sent
    // as text, not as 42.
    await type('No de Remisión *', '12.5');
    await expect(page.getByText('Solo se permiten números enteros.')).toBeVisible();
    await tap('Finalizar entrega');
    await reads('El número de remisión no es válido');
    await type('No de Remisión *', '0042');
    // The order is written at the shop, and photographed at the door, where the phone looks for its place a while longer.
    await page.context().setGeolocation({ latitude: 19.5, longitude: -99.2 });
    await page.evaluate(() => {
      const { geolocation } = navigator;
      // Bound to its object, because the browser refuses getCurrentPosition when it is called
      // without geolocation as this, as a timer would do. The replacement hands the same arguments
      // on a second later. It lives in this document, so a reload would undo it.
      const find = geolocation.getCurrentPosition.bind(geolocation);
      geolocation.getCurrentPosition = (...asked) => void setTimeout(find, 1000, ...asked);
    });
    await takePhoto('Foto Producto');
    // Tapped at once after the photo, while the place may still be looked for. The sent
    // geolocalizacion_foto has to be 19.5,-99.2 all the same, the place set just before the photo.
    await tap('Finalizar entrega');
    await reads(SAVED);

    await tap('Terminar servicio');
    await reads('El nombre del cliente es obligatorio para continuar con el proceso');
    await type('Nombre y firma de quién recibe el servicio', 'Élida Ríos');
    await type('Puesto', 'Dueña');
    // What the customer takes back is not told.
    await tap('Comentarios del cliente');
    await type('Escriba sus comentarios para mejorar nuestro servicio', 'Llegaron tarde');
    // The second tap on the heading folds the comments away again. Text in the folded part does
    // not count, so both comment fields are expected as 'N/A' and not as 'Llegaron tarde'.
    await tap('Comentarios del cliente');
    await worker.sign();
    await tap('Terminar servicio');
    await reads('Guardado correctamente');
    // Nor is it when the order is looked over once more.
    await worker.goBack();
    await tap('Finalizar entrega');
    await reads(SAVED);
    await tap('Terminar servicio');
    await reads('Guardado correctamente');
    await tap('Finalizar');
    await reads('La fotografía es obligatoria');
    await takePhoto('Fotografía de salida:');
    await tap('Finalizar');
    await reads('Enviado!');

    const [sent] = await worker.received('lomarda/guardarEntregaDomicilio.php');
    // No stars were given in this visit, so calificacion is null, whereas the delivery above,
    // rated with 5, sends that number.
    expect(sent).toMatchObject({
      datos_cedula_general: [
        {
          nombre_cliente: 'Élida Lili Ríos',
          nombre_evalua: 'Élida Ríos',
          fecha_salida: expect.stringMatching(/^\d{4}\/\d/),
          comentario_cliente: 'N/A',
          calificacion: null,
        },
      ],
      datos_entregaDomicilio: [
        {
          cliente: 'Élida Lili Ríos',
          remision: '0042',
          direccion: '',
          fechaCapturaimagen: expect.stringMatching(/^\d{4}\/\d/),
          geolocalizacion_foto: '19.5,-99.2',
          foto_producto: image,
          fecha_firma: expect.stringMatching(/^\d{4}\/\d/),
          firma_cliente: image,
          puesto: 'Dueña',
          comentarios_cliente: 'N/A',
          foto_salida: image,
        },
      ],
    });
  });
});

test('a driver adds a visit to the route', async ({ page, worker }) => {
  const { tap, type, reads } = worker;
  await begin(worker);
  await tap('Visitas de hoy');
  await reads('visita(s)');
  await tap('Cargar Nueva Visita');
  await type('Comercial:', 'Fonda Ángela');
  await tap('Guardar Nueva Ruta');
  await reads('Necesitas llenar todos los campos!');
  // Leaves the form with nothing but the name filled in. The name is not typed again after coming
  // back, and the saving succeeds, so what was typed must have been kept on the way.
  await worker.goBack();
  await tap('Cargar Nueva Visita');
  await type('Comanda:', 'C77');
  await type('Documento:', 'F 901');
  await type('Importe:', '1250');
  await type('Kilos:', '12');
  await tap('Guardar Nueva Ruta');
  await reads('Se cargo una nueva visita');
  await worker.goBack();
  // The new visit is looked for in the day's list by its name, and then has to open with its own
  // order, C77.
  await page.locator('#calendar-items').getByText('Fonda Ángela').click();
  await expect(page.getByRole('main')).toContainText('C77');
});

test('a driver looks for a branch of the route', async ({ page, worker }) => {
  const { tap, reads } = worker;
  await begin(worker);
  await tap('Visitas de hoy');
  await reads('visita(s)');
  const visits = page.locator('#calendar-items').getByRole('button');
  // Counted before searching, since a search that finds nothing must leave the whole list
  // standing.
  const { length: today } = await all(visits);
  // The first line of the visit's text is taken as the branch name. The last visit is used so that
  // a filter that merely kept the first one would not pass.
  const branch = (await visits.last().locator('span').innerText()).split('\n')[0]!;
  // The second name is written in small letters with a space at both ends, though the app asks for
  // the exact name. The question shown must have it trimmed and in capitals, and the list must
  // shrink to one visit.
  for (const [name, answer, found] of [
    ['ninguna', 'Sucursal NO Encontrada', today],
    [` ${branch.toLowerCase()} `, 'Sucursal Encontrada', 1],
  ] as const) {
    await tap('Buscar visita');
    await page.getByLabel('Ingresa el nombre EXACTO y COMPLETO de la Sucursal').fill(name);
    await tap('OK');
    await reads(`El nombre de la Sucursal es: ${name.trim().toUpperCase()} ?`);
    await reads(answer);
    await expect(visits).toHaveCount(found);
  }
  // Works because the search has left a single visit: with several matches Playwright would refuse
  // to click.
  await visits.click();
  await expect(page.getByRole('main')).toContainText(branch);
  await tap('Iniciar visita');
  await tap('Entrada');
  // Without exact, a name matches any heading that contains it in either case, such as one with
  // 'entrega' among other words.
  await expect(page.getByRole('heading', { name: 'Entrega', exact: true })).toBeVisible();
});

/**
 * Begins by trying the closing, which must refuse while there are no minutes. It can therefore run
 * once per visit, before any minute is saved. It starts on the visit's page and goes back there,
 * ready for the closing.
 */
async function addMinute({ tap, type, reads, goBack }: Worker) {
  await tap('Cierre');
  await reads('Debes tener registros en minuta para poder entrar al cierre');
  await tap('Minuta');
  await type('Siguientes acciones:', 'Enviar lista de precios');
  await type('Fecha de siguientes acciones:', '2030-03-05');
  await tap('Guardar Datos');
  await reads(SAVED);
  await goBack();
}

/**
 * Needs a saved minute, so it comes after addMinute. It fills the closing, takes the exit photo
 * and waits until the visit has been sent, after which the caller can read what was received.
 */
async function closeWithoutSale({ tap, type, pick, reads, takePhoto }: Worker) {
  await tap('Cierre');
  await pick('¿Hubo cierre de venta?', 'No');
  await type('Cual es razón:', 'Compara precios');
  await tap('Guardar');
  await reads(SAVED);
  await takePhoto('Fotografía de salida:');
  await tap('Finalizar');
  await reads('Felicidades!');
  await reads('Enviado!');
}

/**
 * What addMinute types, in the form the server gets it. Change both together.
 */
const minutes = [{ acciones: 'Enviar lista de precios', fecha_minuta: '2030-03-05' }];
/**
 * The counterpart of closeWithoutSale: the reason it types and the photo it takes. Tests use it
 * whole or spread it into a longer expected row.
 */
const unsold = { porque_cierre: 'Compara precios', foto_salida: image };

test('a new prospect buys, and counts for the seller', async ({ page, worker }) => {
  const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
  await begin(worker, '-ventas');
  await tap('Nueva Cédula');
  await tap('Cliente Nuevo');

  await tap('Prospeccion');
  await type('Nombre:', 'Inés Arroyo');
  await type('Correo:', 'ines@azahar.mx');
  await type('Nombre del negocio:', 'Hotel Azahar');
  await type('Medio por el cual se contactará / contactó', 'Llamada');
  await tap('Guardar Datos');
  await reads('Debes llenar estos campos para poder guardar: Teléfono, Ubicación');
  // More fields are marked than the message names. It lists two texts, while the two lists chosen
  // further down are also still open.
  await expect(page.locator('[data-missing]')).toHaveCount(4);
  await type('Teléfono:', '5512345678');
  await type('Ubicación:', 'Av. Juárez 85');
  await tap('Guardar Datos');
  await reads('Debes seleccionar la potencia de KG');
  // The server gets a code and not the label: this choice is sent as 'B', and 'Otros' below as
  // '6'. 'Otros' also makes the next field compulsory, which the following refusal shows.
  await choose('Potencia Kilogramos al mes:', 'B < 300 - 800kg');
  await choose('Medio por el que nos conoció:', 'Otros');
  await tap('Guardar Datos');
  await reads('Debes indicar el medio por el cual nos conoció');
  await type('Especificar otro medio:', 'Expo Carnes');
  await tap('Guardar Datos');
  await reads(SAVED);
  await goBack();

  await tap('Primer Visita');
  await choose('Tipo visita:', 'Prospecto');
  await type('Ubicación:', 'Av. Juárez 85');
  await type('Proveedor actual:', 'Empacadora del Centro');
  await type('Cual es la problemática actual (Dolores):', 'Entregan tarde');
  await takePhoto('Foto carta general:');
  await tap('Guardar Datos');
  await reads(SAVED);
  await expect(page.locator('#evidencias li')).toHaveCount(1);
  await goBack();

  await tap('Productos que compra el cliente');
  await type('Producto:', 'Arrachera');
  await type('Precio (Indagar):', '280');
  await type('Kilos:', '40');
  // Observaciones is still empty, and that alone is enough for the product to be refused. It is
  // saved once the field is filled.
  await tap('Guardar Datos');
  await reads('Todos los campos son obligatorios');
  await type('Observaciones:', 'Porciones de 200 g');
  await tap('Guardar Datos');
  await reads(SAVED);
  await goBack();
  await addMinute(worker);

  await tap('Cierre');
  await pick('¿Hubo cierre de venta?', 'Si');
  await pick('Documento de la venta', 'Factura');
  await pick('Requiere pedido', 'No');
  await tap('Terminar servicio');
  await reads(SAVED);
  await goBack();
  // The order comes with the second saving.
  await pick('¿Hubo cierre de venta?', 'Si');
  // The answer has an accent here and none in the question above it. Both must be written as the
  // page shows them, or the choice is not found.
  await pick('Requiere pedido', 'Sí');
  await tap('Terminar servicio');
  // The order's fields become compulsory once an order is asked for. The first saving, with 'No',
  // went through without them.
  await reads('Observaciones del pedido, Forma de pago, Día, Dirección de entrega, Entre calle');
  await type('Observaciones del pedido', '40 kg de arrachera');
  await choose('Forma de pago', 'Otro');
  await type('Especifique otra forma de pago:', 'Vales');
  await type('Día:', '2030-03-07');
  await type('Dirección de entrega:', 'Av. Juárez 85');
  // Two fields share this label, so a single fill would be refused as ambiguous. Both get the same
  // street, which is sent as calle_1 and calle_2.
  for (const street of await all(page.getByLabel('Entre calle:'))) await street.fill('Balderas');
  await type('Fecha de caducidad:', '2030-03-20');
  await type('CFDI:', 'G03');
  await type('Correo cliente:', 'ines@azahar.mx');
  await type('Número de teléfono:', '5512345678');
  await type('Número de celular:', '5587654321');
  await tap('Terminar servicio');
  await reads(SAVED);
  await tap('Finalizar');
  await expect(page.getByRole('heading', { name: 'Enviado!' })).toBeVisible();
  await reads('Tu nuevo top se a actualizado a top 2');
  await reads('Enviado!');

  const [sent] = await worker.received('lomarda/guardarVenta.php');
  // Compares the names and their order, which toMatchObject does not do. The names must be written
  // as they are sent, prodcutos_lm included.
  expect(Object.keys(sent!)).toEqual([
    'datosCedulaGeneral',
    'datos_ventas',
    'visitas_lm',
    'prodcutos_lm',
    'minuta_lm',
    'visita_seguimiento',
    'cierre_seguimiento_lm',
    'pedido_lm',
    'fotos_lm',
    'visita_numero',
    'numero_visita',
    'id_visita_calendario',
  ]);
  // 'Otro' is sent as payment 6, with its explanation in otro_pago. This visit was not opened from
  // the calendar, so its number and calendar id are empty texts and visita_numero has no row; the
  // programmed visit in the next test fills all three.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'Prospecto', id_cliente: null, nombre_cliente: 'Hotel Azahar' }],
    visitas_lm: [{ tipo_visita: 'Prospecto', potencia: null, problematica: 'Entregan tarde' }],
    prodcutos_lm: [{ producto: 'Arrachera', precio: '280', kilos: '40', foto_producto: null, enviado: null }],
    minuta_lm: minutes,
    visita_seguimiento: [],
    cierre_seguimiento_lm: [{ credito: null, factura: 1, pedido: 1, pagos: 6, otro_pago: 'Vales', dia: '2030-03-07' }],
    pedido_lm: [{ cfdi: 'G03', calle_1: 'Balderas', calle_2: 'Balderas', numero_celular: '5587654321' }],
    fotos_lm: [{ foto: image, comentarios: 'Foto carta general', fase: '1' }],
    visita_numero: [],
    numero_visita: '',
    id_visita_calendario: '',
  });
  expect(Object.entries((sent!.datos_ventas as object[])[0]!)).toEqual([
    ['Valor', 0],
    ['nombre', 'Inés Arroyo'],
    ['telefono', '5512345678'],
    ['correo', 'ines@azahar.mx'],
    ['medio_conocido', '6'],
    ['potencia_kg', 'B'],
    ['negocio', 'Hotel Azahar'],
    ['ubicacion', 'Av. Juárez 85'],
    ['medio_contacto', 'Llamada'],
    ['otro_medio', 'Expo Carnes'],
    ...['foto_entrada', 'id_cliente', 'firma_cliente', 'fecha_cliente', 'foto_salida', 'porque_cierre'].map((never) => [
      never,
      null,
    ]),
  ]);
});

test('a programmed follow-up keeps its number', async ({ worker }) => {
  const { tap, type, pick, takePhoto, reads, goBack } = worker;
  await begin(worker, '-ventas');
  await openToday(worker);
  await tap('Entrada');
  await tap('Visita de seguimiento 1, 2 , 3');
  await type('Objetivo de la visita', 'Degustación');
  await pick('Muestras', 'Si');
  await takePhoto('Foto de muestras:');
  await type('Observación de muestra', 'Arrachera');
  await pick('Crédito', 'No');
  await type('Resultado de la visita', 'Gustó');
  await tap('Guardar Datos');
  await reads(SAVED);
  await goBack();
  await addMinute(worker);
  await closeWithoutSale(worker);

  const [sent] = await worker.received('lomarda/guardarVenta.php');
  // The visit is whichever comes first in the list, so its number may be 1, 2 or 3 and its
  // calendar id any digits. Name and potencia_kg were not typed here and must come from the
  // programmed visit. The remark about the samples, 'Arrachera', is sent as the comment of their
  // photo.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'Seguimiento' }],
    datos_ventas: [{ ...unsold, nombre: expect.stringMatching(/./), foto_entrada: '', potencia_kg: 'B' }],
    visitas_lm: [],
    minuta_lm: minutes,
    visita_seguimiento: [{ objetivo: 'Degustación', muestras_check: 1, credito_check: 0, resultado_visita: 'Gustó' }],
    fotos_lm: [{ foto: image, comentarios: 'Arrachera', fase: '3', apartado: '1' }],
    visita_numero: [{ Valor: 0, numero_visita: expect.stringMatching(/^[123]$/) }],
    numero_visita: expect.stringMatching(/^[123]$/),
    id_visita_calendario: expect.stringMatching(/^\d+$/),
  });
});

/**
 * Opens a new visit to a known customer. The first tap comes with no customer chosen and must be
 * refused. The words searched, juarez 85, have no accent and are not in the entry tapped next, so
 * the search has to look at more than the entry shows. The kind is the label of the last button.
 */
async function visitKnown({ tap, type, reads }: Worker, kind: string) {
  await tap('Nueva Cédula');
  await tap('PostVenta');
  await reads('Busca y elige al cliente que vas a visitar');
  await type('Cliente', 'juarez 85');
  await tap('Hotel Plaza Azahar · Chef Inés Arroyo · 505');
  await tap('PostVenta');
  await tap(kind);
}

test('a visit after the sale begins with what is known', async ({ page, worker }) => {
  await begin(worker, '-ventas');
  await visitKnown(worker, 'Postventa');
  await worker.tap('Productos que compra el cliente');
  // Two products are listed before anything is typed, so they come with the chosen customer.
  await expect(page.locator('#productos li')).toHaveCount(2);
  await worker.goBack();
  await worker.tap('Visita de seguimiento 1, 2 , 3');
  await worker.type('Objetivo de la visita', 'Degustación');
  await worker.pick('Muestras', 'Si');
  await worker.takePhoto('Foto de muestras:');
  await worker.type('Resultado de la visita', 'Sin tiempo');
  await worker.tap('Guardar Datos');
  await worker.reads(SAVED);
  // Taking back the answer about samples would lose their photo, so the app asks first and saves
  // after 'Continuar'. The list of evidence is then empty.
  await worker.pick('Muestras', 'No');
  await worker.tap('Guardar Datos');
  await worker.tap('Continuar');
  await worker.reads(SAVED);
  await expect(page.locator('#evidencias li')).toHaveCount(0);
  await worker.goBack();
  await addMinute(worker);
  await closeWithoutSale(worker);

  const [sent] = await worker.received('lomarda/guardarVenta.php');
  // Rows that were known before the visit go out again with enviado 1, while the new prospect's
  // rows above have null there. The photo of the samples is gone: the one left is the older
  // general one.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'Postventa', id_cliente: '505' }],
    datos_ventas: [{ ...unsold, id_cliente: '505', nombre: 'Chef Inés Arroyo', negocio: 'Hotel Plaza Azahar' }],
    visitas_lm: [{ tipo_visita: null, proveedor_actual: 'Empacadora del Centro', potencia_correcta: '1' }],
    prodcutos_lm: [{ producto: 'Arrachera marinada', enviado: 1 }, { enviado: 1 }],
    visita_seguimiento: [{ muestras_check: 0 }],
    fotos_lm: [{ comentarios: 'Foto carta general', fase: '1', enviado: 1 }],
  });
});

test('a prospect whose data have not arrived can be chosen all the same', async ({ page, worker }) => {
  // Must be set before signing in, because the lists are fetched then. The customer's details
  // arrive as four empty lists, yet the customer can still be found by name.
  await page.route('**/get_prospectos_lm_desc.json', (list) => list.fulfill({ json: [[], [], [], []] }));
  await begin(worker, '-ventas');
  await worker.tap('Nueva Cédula');
  await worker.type('Cliente', 'plaza');
  await worker.tap('Hotel Plaza Azahar · Chef Inés Arroyo · 505');
  await worker.reads('no están en el teléfono');
  // The field keeps business and contact but drops the number that stood in the suggestion.
  await expect(page.getByLabel('Cliente', { exact: true })).toHaveValue('Hotel Plaza Azahar · Chef Inés Arroyo');
});

test('a recovery visit is left open, gone on with and sent', async ({ page, worker }) => {
  const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
  await begin(worker, '-ventas');
  await visitKnown(worker, 'Recuperación');
  await expect(page.getByRole('heading', { name: 'Visita de recuperación' })).toBeVisible();
  // Leaves the visit before anything is filled in. It must nevertheless be found again among the
  // open ones, under its own kind.
  await goBack();
  await tap('Menú');
  await page.getByRole('button', { name: 'Continuar cédula' }).click();
  await expect(page.getByRole('heading', { name: 'Continuar Cedulas' })).toBeVisible();
  await page.locator('#recuperacion').getByRole('button').first().click();

  await tap('Actividad comercial');
  await tap('Guardar Datos');
  await reads('Favor de seleccionar el tipo de visita');
  await pick('Tipo de visita:', 'Recuperación');
  await takePhoto('Foto de la visita:');
  await choose('Actividad comercial:', 'Cotización');
  await type('Pendientes del vendedor:', 'Mandar cotización');
  await pick('¿Sube de nivel?', 'Si');
  await tap('Guardar Datos');
  await reads(SAVED);
  await goBack();
  // A text given alone demands exactly one matching element, so this also proves that no other
  // step is marked as done yet.
  await expect(page.locator('.tour .done')).toHaveText('Actividad comercial');
  await addMinute(worker);
  await closeWithoutSale(worker);
  const [sent] = await worker.received('lomarda/guardarVenta.php');
  expect(sent).toMatchObject({ datosCedulaGeneral: [{ tipo_cedula: 'Recuperacion' }], datos_ventas: [unsold] });
});
