/*
 * Plays a worker's visits through the real pages in a browser, from signing in to the report that
 * the server receives. `arrive` or `arriveProgrammed` begins a visit, a road or the test itself
 * fills the sections, and `closeAndLeave` ends it. What the pages show is checked along the way,
 * and `worker.received` tells which forms came through to the server. The later tests hold back,
 * refuse or cut off requests, to check that nothing is lost or told twice.
 */
import { expect, image, test, type worker } from './worker';

/**
 * Derived from the fixture's own function, so the helpers follow its changes. They take its
 * methods out by destructuring, so those have to work without `this`.
 */
type Worker = ReturnType<typeof worker>;

/** The customer is found by the forklift's serial number. */
async function arrive({ choose, page, tap, takePhoto, type }: Worker, by = 'Nueva Cédula') {
  await tap(by);
  await choose('Buscar por:', 'Número de serie');
  // Typed in small letters, though the forklift's number is 8FG1537. The field must then hold the
  // customer's name in place of the number.
  await type('Cliente:', '8fg1537');
  await page.getByRole('button', { name: /OS2041/ }).click();
  await expect(page.getByLabel('Cliente:')).toHaveValue('Bodega Norte');
  await expect(page.getByText('OS2041', { exact: true })).toBeVisible();
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
}

/**
 * Has to start on a report's own page, where 'Evaluación y cierre' is offered, and ends once the
 * whole report was sent. Saving the closure and leaving are two steps: the photo of leaving comes
 * after 'Guardado correctamente', and `inProcess` puts one more step between them.
 */
async function closeAndLeave({ page, tap, takePhoto, type, reads, rate, sign }: Worker, inProcess?: boolean) {
  await tap('Evaluación y cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await rate(4);
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  if (inProcess) {
    await tap('Dejar en proceso');
    await reads('Se envio tu reporte por email');
  }
  await takePhoto('Fotografía de salida:');
  // Waiting starts before the tap, since a request that went out earlier than the listener would
  // be missed. The promise is awaited below, after the tap.
  const finished = page.waitForRequest('**/finalizacion_cedula.php');
  await tap('Terminar');
  // The field holds a JSON list of exactly two entries, the first a text of digits and the second
  // the number 2, such as ["12",2].
  expect(new URLSearchParams((await finished).postData()!).get('arrFinTXN')).toMatch(/^\["\d+",2\]$/);
  await reads('Enviado!');
}

/**
 * Types the answers one after another, in the order in which they are written, since
 * `Object.entries` keeps that order for keys such as these labels.
 */
const fill = async ({ type }: Worker, answers: Record<string, string>) => {
  for (const [label, answer] of Object.entries(answers)) await type(label, answer);
};

/**
 * What the first row of the report's main list must hold on all four roads. Nobody types the
 * order, the contact or `id_visita` on the way, so the app has to carry them over from the
 * customer it found.
 */
const visit = {
  orden_servicio: 'OS2041',
  nombre_cliente: 'Bodega Norte',
  nombre_contacto: 'Luis Peña',
  correo_contacto: 'contacto1@ejemplo.mx',
  id_visita: '701',
  foto_entrada: image,
  firma_cliente: image,
  foto_salida: image,
};
/**
 * The forklift by which the customer was found. It must be in the equipment list of a sale and of
 * a service though the worker does not type its brand, model or number there.
 */
const forklift = { marca: 'M02 Terrak', tipo_motor: 'Eléctrico', modelo: 'FX-21', serie: '8FG1537' };
/**
 * Begins each form expected in `told`. The server's number for the report differs from run to run,
 * so any text with a digit in it will do.
 */
const section = { idCedulaServer: expect.stringMatching(/\d+/), cliente: 'Bodega Norte', usuario: 'Ana Ruiz' };

interface Road {
  report: string;
  /** Whether the worker can leave it in process first. */
  inProcess?: boolean;
  fills(worker: Worker): Promise<void>;
  /** The sections that the server was told of as they were saved, in order. */
  told: Record<string, object>;
  /**
   * The script that takes the whole report, and the lists that it must receive besides
   * `datosCedulaGeneral`, which the test adds itself.
   */
  sent: [path: string, object];
}

/**
 * One entry for each type of report. The expected objects name just some fields, as
 * `toMatchObject` lets an object have more, but a list must have exactly as many entries as are
 * written here.
 */
const roads: Road[] = [
  {
    report: 'Levantamiento',
    inProcess: true,
    async fills(worker) {
      await worker.tap('Revisión del equipo');
      await fill(worker, { 'Comentarios de Revisión del Equipo:': 'Fuga', 'Observaciones:': 'Manguera rota' });
      await worker.pick('¿El equipo se reparó en esta visita?', 'No');
      await worker.takePhoto('Foto Revisión:');
      // Refused because the place of repair is not chosen yet. What was typed and photographed has
      // to survive that, as the second try adds the place alone.
      await worker.tap('Guardar Revisión');
      await worker.reads('Debes llenar todos los campos');
      await worker.choose('Lugar de Reparación:', 'Reparación en Sitio');
      await worker.tap('Guardar Revisión');
      await worker.reads('Se guardaron los datos correctamente');
      await worker.goBack();
    },
    told: {
      'levantamiento/revisionDelEquipo.php': {
        ...section,
        recorrido: 'Levantamiento',
        modulo: 'Revision del Equipo',
        comentariosEquipo: 'Fuga',
        lugarReparacion: '1',
        reparado: 'No',
        observaciones: 'Manguera rota',
        foto: image,
      },
    },
    sent: [
      'guardarLevantamientoTXN.php',
      {
        datosLevantamiento: [{ ...visit, numero_serie: null, comentario_equipo: 'Fuga', reparo_visita: 2 }],
        evidenciaLevantamiento: [{ observacion: 'Manguera rota', foto_observacion: image }],
      },
    ],
  },
  {
    report: 'Mantenimiento',
    inProcess: true,
    async fills(worker) {
      await worker.tap('Antes');
      await fill(worker, {
        'Marca:': 'Terrak',
        'Modelo:': 'FX-21',
        'Numero de serie del equipo:': '8FG1537',
        'Horómetro:': '1200',
        'Observaciones:': 'Sin aceite',
      });
      await worker.takePhoto('Foto del Equipo:');
      await worker.takePhoto('Foto:');
      await worker.tap('Guardar Antes');
      await worker.reads('Se guardaron los datos correctamente');
      // A slip of the finger is corrected without another photo.
      await worker.type('Horómetro:', '1250');
      // This second save stays on the phone: `told` expects a single form for 'antes.php', still
      // with 1200, whereas the report in `sent` has 1250.
      await worker.tap('Guardar Antes');
      await worker.reads('Se guardaron los datos correctamente');
      await worker.goBack();
      await worker.tap('Después');
      await worker.pick('¿Qué muestra la foto?', 'Pieza');
      // The section's form carries this text as it is, but the whole report carries it escaped, as
      // 'V%E1lvula%20nueva'.
      await worker.type('Descripción:', 'Válvula nueva');
      await worker.takePhoto('Foto:');
      await worker.tap('Guardar Después');
      await worker.reads('Se guardaron los datos correctamente');
      await expect(worker.page.getByText('Válvula nueva')).toBeVisible();
      await worker.goBack();
    },
    told: {
      'mantenimiento/antes.php': {
        ...section,
        orden: 'OS2041',
        serie: '8FG1537',
        odometro: '1200',
        foto_equipo: image,
      },
      'mantenimiento/despues.php': { ...section, fase: 'Pieza', observacion: 'Válvula nueva', foto: image },
    },
    sent: [
      'guardarMantenimientoTXN.php',
      {
        datosMantenimiento: [{ ...visit, marca: 'Terrak', odometro: '1250', foto_equipo: image }],
        evidenciaMantenimiento: [
          { fase: 'antes', descripcion: 'Sin aceite' },
          { fase: 'pieza', descripcion: 'V%E1lvula%20nueva' },
        ],
      },
    ],
  },
  {
    report: 'Venta',
    async fills(worker) {
      await worker.tap('Prospección');
      await worker.pick('Los montacarga son:', 'RENTADOS');
      await fill(worker, {
        'Objetivo de la visita:': 'Renovar flota',
        'Necesidad del cliente:': 'Más carga',
        '¿Que marca de montacarga tiene?:': 'M01',
        '¿Cuantos montacargas tiene?:': '6',
        '¿Cuando vence el contrato?:': '2027-03-05',
        '¿Que marca de llantas usan?:': 'Rodal',
        '¿Que tipo de llantas son?:': 'Sólidas',
        '¿Cuales son las medidas?:': '6.50-10',
        '¿Por que?:': 'Aún no',
        'Competencia:': 'Ninguna',
        'Sugerencias del cliente:': 'Plazos',
        'Comentarios:': 'Volver',
      });
      // Changes the first choice after the date of the contract was typed. The report must have
      // the status 1 and still that date.
      await worker.pick('Los montacarga son:', 'PROPIOS');
      await worker.tap('Guardar');
      await worker.reads('Registro guardado');
      await worker.goBack();
      await worker.tap('Datos del equipo');
      await fill(worker, {
        'Marca:': 'Gruvo',
        'Tipo de motor:': 'Diésel',
        'Marca del motor:': 'Gruvo',
        'Modelo:': 'G7',
        'Número de serie:': 'G7-1',
        'Aditamentos:': 'Ninguno',
      });
      // Adds to the list and does not replace: `datosEquipoVenta` expects the customer's forklift
      // first and this one second.
      await worker.tap('Agregar equipo');
      await worker.reads('Registro guardado');
      await worker.goBack();
      await worker.tap('Evidencia de cierre');
      await worker.type('Comentarios Generales:', 'Flota vsita');
      await worker.takePhoto('Foto:');
      await worker.tap('Guardar Antes');
      await worker.reads('Se guardaron los datos correctamente');
      // Without a new photo the save may mean a correction, so the app asks. The corrected comment
      // changes the stored entry: the report has one piece of evidence, with 'Flota vista', while
      // the server was told 'Flota vsita' when it was first saved.
      await worker.type('Comentarios Generales:', 'Flota vista');
      await worker.tap('Guardar Antes');
      await worker.reads('¿Quieres corregir el comentario de la anterior?');
      await worker.reads('Se guardaron los datos correctamente');
      await worker.goBack();
    },
    told: {
      'ventas/prospeccion.php': { ...section, numero: '6', pregunta1: '1', cuandoc: '2027-03-05', pregunta3: '' },
      'ventas/datosDelEquipo.php': { ...section, marca: 'Gruvo', tipoMotor: 'Diésel' },
      'ventas/evidenciaDeCierre.php': { ...section, comentarios: 'Flota vsita', foto: image },
    },
    sent: [
      'guardarVentaTXN.php',
      {
        datosVenta: [
          {
            ...visit,
            rfc_cliente: 'TXN001010AB0',
            comentario_antes: 'Flota vista',
            marca_montacargas_prospeccion: 'M01 Norvik',
            status_montacarga_prospeccion: 1,
            venc_contrato: '2027-03-05',
            resolvio_prospeccion: null,
          },
        ],
        evidenciaVenta: [{ fase: 'antes', comentario: 'Flota vista', foto: image }],
        datosEquipoVenta: [forklift, { marca: 'Gruvo', serie: 'G7-1' }],
      },
    ],
  },
  {
    report: 'Servicio',
    async fills(worker) {
      await worker.tap('Datos del equipo');
      // Brand and number are left alone here, and yet the form must carry 'M02 Terrak' from the
      // customer's forklift.
      await fill(worker, { 'Aditamentos:': 'Ninguno', 'Horómetro:': '88' });
      await worker.tap('Guardar');
      await worker.reads('Registro guardado');
      await worker.goBack();
      await worker.tap('Después');
      await worker.type('Comentarios Generales:', 'Listo');
      await worker.takePhoto('Foto:');
      await worker.tap('Guardar Después');
      await worker.reads('Se guardaron los datos correctamente');
      await worker.goBack();
    },
    told: {
      'servicios/datosDelEquipo.php': { ...section, marca: 'M02 Terrak', odometro: '88' },
      'servicios/despues.php': { ...section, comentarios: 'Listo', foto: image },
    },
    sent: [
      'guardarServicioTXN.php',
      {
        datosServicio: [{ ...visit, tipo_visita: 'Correctivo', marca: null, comentario_despues: 'Listo' }],
        evidenciaServicio: [{ fase: 'despues', comentario: 'Listo', foto: image }],
        datosEquipoServicio: [{ ...forklift, aditamentos: 'Ninguno', odometro: '88' }],
      },
    ],
  },
];

for (const { report, inProcess, fills, told, sent } of roads) {
  test(`${report}: each section reaches the server at once, and the whole report in the end`, async ({ worker }) => {
    await worker.signIn('txn');
    await arrive(worker);
    await worker.tap(report);
    await fills(worker);
    // Polled, because the forms go out while the worker already does something else. The list of
    // one form also checks that a section saved twice was told once.
    for (const [script, form] of Object.entries(told))
      await expect.poll(() => worker.received(script)).toMatchObject([form]);
    await closeAndLeave(worker, inProcess);
    const [path, lists] = sent;
    // Needs no polling, since `closeAndLeave` has already read 'Enviado!'. The 4 is the rating
    // that was given there.
    expect(await worker.received(path)).toMatchObject([
      { datosCedulaGeneral: [{ id_cliente: 'C1', nombre_cliente: 'Bodega Norte', calificacion: 4 }], ...lists },
    ]);

    // The report has left the phone's hands by now, so this checks that it can be looked up again
    // by its order.
    await worker.tap('Menú');
    await worker.tap('Buscar una orden enviada');
    await worker.type('Ingresa la Orden de Servicio que deseas buscar', 'OS2041');
    await worker.tap('OK');
    await expect(worker.page.getByRole('heading', { name: 'Cédula enviada' })).toBeVisible();
    await expect(worker.page.getByText('Eva Luna')).toBeVisible();
  });
}

test('a late answer does not call away a worker who did not wait for it', async ({ page, worker }) => {
  await worker.signIn('txn');
  // Has to be set before `arrive`, whose last tap sends the request. The function that comes back
  // lets the held answer go.
  const answer = await worker.answersLate('setDatosGeneralesInicio.php');
  await arrive(worker);
  await expect(page.getByText('Enviando')).toBeVisible();
  // Leaves while the request is still under way, so the answer comes when nobody waits on that
  // page.
  await page.getByRole('button', { name: 'Regresar' }).click();
  await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();
  answer();
  await expect(page.getByText('Enviando')).toBeHidden();
  await worker.tap('Menú');
  await expect(page.locator('#contce')).toHaveText('0');
  await page.keyboard.press('Escape');
  // The same customer again, before any type was chosen: the arrival that the server already knows
  // is taken up, so one request is all there is.
  await arrive(worker);
  await expect(page.getByText('¿Qué vas a realizar?')).toBeVisible();
  expect(await worker.received('setDatosGeneralesInicio.php')).toHaveLength(1);

  // Another visit to the same customer is another report there.
  await worker.tap('Levantamiento');
  await worker.goBack();
  await arrive(worker);
  await expect(page.getByText('¿Qué vas a realizar?')).toBeVisible();
  expect(await worker.received('setDatosGeneralesInicio.php')).toHaveLength(2);
});

/** A day whose first programmed visit is to a sale. */
const TODAY = new Date('2030-03-05T10:00:00-06:00');
/** The visit is found by its order. */
async function startProgrammed({ tap, type }: Worker) {
  // Stops at the page of arrival without arriving, so it also serves to look up a visit that has
  // already begun.
  await tap('Programa de visitas');
  await tap('Buscar visita');
  await type('Ingresa la Orden de Servicio que deseas buscar', 'OS-3003051');
  await tap('OK');
  await tap('Iniciar visita');
}
/**
 * Fixes the date before signing in, so that the app sees the day of the programme from the start;
 * timers still run. The flag is set after signing in, because `localStorage` belongs to the page
 * that is open. It ends before 'Ya llegué', so that a test can first cut the network or make the
 * server refuse.
 */
async function arriveProgrammed(worker: Worker) {
  await worker.page.clock.setFixedTime(TODAY);
  await worker.signIn('txn');
  await worker.page.evaluate(() => localStorage.setItem('programa', '1'));
  await startProgrammed(worker);
  await worker.takePhoto('Fotografía de llegada:');
}

/**
 * The pages show the message from this answer after 'Ocurrió un error: ', and the tests below look
 * for that very text.
 */
const refusal = { status: 500, json: { message: 'Base de datos ocupada' } };

test('a programmed visit that began without a network is one report, and reaches the server once there is one', async ({
  page,
  worker,
}) => {
  await arriveProgrammed(worker);
  await worker.goOffline();
  await worker.reads('Vaya! No tienes internet');
  await worker.tap('Ya llegué');
  await worker.reads('No hay conexión con el servidor');
  // The first try has failed, and the reload clears all that the page held in memory. What is
  // shown next can come just from what the phone stored.
  await page.reload();
  await expect(page.getByText('Esta visita ya comenzó')).toBeVisible();
  await worker.tap('Ya llegué');
  await expect(page.getByRole('heading', { name: 'Venta' })).toBeVisible();
  await page.goto('menu.html');
  await worker.tap('Menú');
  // The 1 counts the open reports: the two taps on 'Ya llegué' must not have made two.
  await worker.tap('Continuar cédula 1');
  await page.getByRole('button', { name: /^OS-3003051 Bodega Norte/ }).click();
  await worker.tap('Evidencia de cierre');
  // Saves one piece of evidence. Each call has its own comment, by which the forms are told apart
  // below.
  const photograph = async (seen: string) => {
    await worker.type('Comentarios Generales:', seen);
    await worker.takePhoto('Foto:');
    await worker.tap('Guardar Antes');
    await worker.reads('Se guardaron los datos correctamente');
  };
  await photograph('Flota vista');
  await photograph('Nave vista');

  // The server learns of each once, also of one that is saved meanwhile, and where a weak network lets only some through.
  const answer = await worker.answersLate('ventas/datosDelEquipo.php');
  const number = await worker.answersLate('setDatosGeneralesCalendario.php');
  await worker.goOnline();
  await photograph('Muelle visto');
  number();
  await expect.poll(() => worker.received('setDatosGeneralesCalendario.php')).toHaveLength(1);
  // The server's number is known by now, so this one goes straight out while the older ones still
  // wait. That is why 'Patio visto' comes first in the list expected below.
  await photograph('Patio visto');
  let tries = 0;
  // Cuts off the first form that mentions 'Nave' and lets all others through. `tries` rises just
  // for those forms: at 0 the request is aborted, and from 1 on it goes on to the server.
  await page.route('**/ventas/evidenciaDeCierre.php', (route) =>
    route.request().postData()?.includes('Nave') && !tries++ ? route.abort('internetdisconnected') : route.continue(),
  );
  answer();
  await worker.goBack();
  // Makes sure that the cut has happened before the page is left; otherwise the test could pass
  // without it.
  await expect.poll(() => tries).toBe(1);
  await page.goto('menu.html');
  await startProgrammed(worker);
  await expect(page.getByText('Esta visita ya comenzó')).toBeVisible();
  expect(await worker.received('setDatosGeneralesCalendario.php')).toMatchObject([
    { tipoCedula: 'Ventas', orden_servicio: 'OS-3003051', serie: expect.stringMatching(/./), foto_llegada: image },
  ]);
  // Four forms in this exact order, each once. 'Muelle visto' comes after 'Nave vista', so the one
  // that failed was sent again before the next in line.
  await expect
    .poll(() => worker.received('ventas/evidenciaDeCierre.php'))
    .toMatchObject(
      ['Patio visto', 'Flota vista', 'Nave vista', 'Muelle visto'].map((comentarios) => ({
        ...section,
        comentarios,
        foto: image,
      })),
    );

  await worker.tap('Hallazgos');
  await fill(worker, { 'Módulo o área:': 'Frenos', 'Explicación:': 'Balatas gastadas' });
  await worker.takePhoto('Foto del problema:');
  await worker.tap('Enviar hallazgo');
  await worker.reads('Se ha enviado tu hallazgo!');
  await page.goto('menu.html');
  await worker.tap('Mis Hallazgos');
  await worker.type('Orden de Servicio:', 'OS-3003051');
  await expect(page.getByText('Balatas gastadas')).toBeVisible();
});

test('a programmed visit of no known type, begun without a network, waits for its type over a restart', async ({
  page,
  worker,
}) => {
  // Lets the usual answer come and changes just the type of each visit. It has to be in place
  // before the programme is loaded.
  await page.route('**/DetallesRutas2dev.php**', async (route) => {
    const visits: object[] = await (await route.fetch()).json();
    await route.fulfill({ json: visits.map((visit) => ({ ...visit, tipo_servicio: 'Otro' })) });
  });
  await arriveProgrammed(worker);
  await worker.goOffline();
  await worker.reads('Vaya! No tienes internet');
  await worker.tap('Ya llegué');
  await worker.reads('No hay conexión con el servidor');
  await expect(page.getByText('¿Qué vas a realizar?')).toBeVisible();
  // Opens the app anew before a type is chosen. The choice must be offered again from there, as
  // the visit still waits for it.
  await page.goto('menu.html');
  await worker.tap('Levantamiento');
  await expect(page.getByRole('heading', { name: 'Levantamiento' })).toBeVisible();
  // The server hears of the visit for the first time now, so one request brings both the arrival
  // and the type chosen since.
  await worker.goOnline();
  // All that was known of the visit, also what a survey keeps in no column.
  await expect
    .poll(() => worker.received('setDatosGeneralesCalendario.php'))
    .toMatchObject([
      { tipoCedula: 'Levantamiento', orden_servicio: 'OS-3003051', no_contrato: 'CT-350', foto_llegada: image },
    ]);
});

// Requests fail here in two ways: with the answer `refusal`, or by `route.abort()`, which the
// browser reports as ERR_FAILED; `complaints` names both. With `times` a route fails that many
// requests and then lets the next ones pass, so a repeated try can succeed.
test.describe('when a server refuses', () => {
  // Now and then the worker of the installed application asks in the page's place, where nothing refuses it.
  test.use({ complaints: ['status of 500', 'ERR_FAILED'], serviceWorkers: 'block' });

  test('a visit found by its order starts one report, however often the server has to be told', async ({
    page,
    worker,
  }) => {
    // The phone is slower than whoever photographs and goes on at once.
    await page.addInitScript(() => {
      // `bind` is needed, since the browser's own method throws when it is called apart from its
      // object. The script has to be added before the first page loads, and delays each position
      // by three seconds.
      const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
      navigator.geolocation.getCurrentPosition = (...asked) => setTimeout(() => find(...asked), 3000);
    });
    await arriveProgrammed(worker);
    await page.route('**/setDatosGeneralesCalendario.php', (route) => route.fulfill(refusal), { times: 1 });
    await worker.tap('Ya llegué');
    await worker.reads('Ocurrió un error: Base de datos ocupada');
    // Goes on with the report that the refused try has left on the phone. A second one would show
    // as a second forklift in the list or a higher count in the menu.
    await worker.tap('Ya llegué');
    await worker.tap('Datos del equipo');
    await expect(page.locator('#tabla_equipos li')).toHaveCount(1);
    await worker.goBack();
    const [started] = await worker.received('setDatosGeneralesCalendario.php');
    // The position is there although the worker was faster than the phone, so the sending has to
    // wait for it.
    expect(started).toMatchObject({
      tipoCedula: 'Ventas',
      nombre_cliente: 'OS-3003051 | Bodega Norte',
      geolocalizacion_entrada: '19.43,-99.13',
      foto_llegada: image,
    });

    await page.goto('menu.html');
    await worker.tap('Menú');
    await worker.tap('Continuar cédula 1');
    await page.getByRole('button', { name: /^OS-3003051 Bodega Norte/ }).click();
    await worker.tap('Valores del activo');
    await expect(page.getByLabel('Número de contrato:')).toHaveValue('CT-350');
  });

  test('a section that the server refuses is stored on the phone, and the next one is shown by a link', async ({
    page,
    worker,
  }) => {
    await worker.signIn('txn');
    await arrive(worker);
    await worker.tap('Servicio');
    await worker.tap('Valores del activo');
    await fill(worker, { 'Número de activo:': 'A-1', 'Número de contrato:': 'C-1' });
    let refuse = () => {};
    // The promise runs its function at once, so `refuse` is the real one before the route can use
    // it. Until it is called the server's answer is held, which shows that 'Registro guardado'
    // does not depend on that answer.
    const late = new Promise<void>((resolve) => {
      refuse = resolve;
    });
    await page.route('**/valoresDeMantenimiento.php', (route) => late.then(() => route.fulfill(refusal)), { times: 1 });
    await worker.tap('Guardar');
    await worker.reads('Registro guardado');
    refuse();
    await worker.reads('Ocurrió un error: Base de datos ocupada');
    await worker.type('Número de contrato:', 'C-2');
    await worker.tap('Guardar');
    await worker.reads('Registro guardado');

    const told = () => worker.received('valoresDeMantenimiento.php');
    await expect.poll(told).toHaveLength(1);
    // The default `{}` keeps an empty list from throwing here. The number is the server's own, and
    // the link below finds the section by it, not by what the phone stored.
    const [{ idCedulaServer } = {}] = await told();
    await page.goto(`menu.html?id_empresa=3&seccion=4&idCedula=${idCedulaServer}`);
    await expect(page.getByText('C-2')).toBeVisible();
    // Checked after 'C-2' is visible, since a page that is still loading would have no 'C-1'
    // either.
    await expect(page.getByText('C-1')).toHaveCount(0);
  });

  test('a type that the server was not told of reaches it later', async ({ page, worker }) => {
    await worker.signIn('txn');
    await arrive(worker);
    await page.route('**/setTipoCedulaInicio.php', (route) => route.fulfill(refusal), { times: 1 });
    await worker.tap('Mantenimiento');
    await worker.reads('Ocurrió un error: Base de datos ocupada');
    await expect(page.getByText('Toca "Mantenimiento" para seguir')).toBeVisible();
    // After the refusal the worker is still at the choice of types, and the same button leads on.
    // The server must end up with the type exactly once.
    await worker.tap('Mantenimiento');
    await worker.tap('Antes');
    await expect
      .poll(() => worker.received('setTipoCedulaInicio.php'))
      .toMatchObject([{ tipoDeCedula: 'Mantenimiento' }]);
  });

  test('a finding that was not sent can be sent again', async ({ page, worker }) => {
    await worker.signIn('txn');
    await arrive(worker);
    await worker.tap('Mantenimiento');
    await worker.tap('Hallazgos');
    await fill(worker, { 'Módulo o área:': 'Frenos', 'Explicación:': 'Balatas gastadas' });
    await worker.takePhoto('Foto del problema:');
    await page.route('**/prInicio.php', (route) => route.abort(), { times: 1 });
    await worker.tap('Enviar hallazgo');
    await worker.reads('Hallazgo no enviado');
    await expect(page.getByText('No enviado')).toBeVisible();
    await worker.tap('Enviar los pendientes');
    await worker.reads('Se ha enviado tu hallazgo!');
    await expect(page.getByText('No enviado')).toBeHidden();

    // One that is still not sent goes by itself, whenever the network lets it.
    await fill(worker, { 'Módulo o área:': 'Mástil', 'Explicación:': 'Cadena floja' });
    await worker.takePhoto('Foto del problema:');
    // The tap uses up the first failure, and the second is left for a try that the app makes by
    // itself. A later one gets through, so nobody has to tap 'Enviar los pendientes' again.
    await page.route('**/prInicio.php', (route) => route.abort(), { times: 2 });
    await worker.tap('Enviar hallazgo');
    await worker.reads('Hallazgo no enviado');
    await worker.goBack();
    await closeAndLeave(worker);
    // One for each finding: neither the tries that failed nor the closing of the report may send
    // one twice.
    await expect.poll(() => worker.received('prInicio.php')).toHaveLength(2);
    await worker.tap('Mis Hallazgos');
    // The field takes a customer's name as well as an order.
    await worker.type('Orden de Servicio:', 'Bodega Norte');
    await expect(page.getByText('Balatas gastadas')).toBeVisible();
    await worker.type('Orden de Servicio:', 'OS2042');
    await expect(page.getByText('Orden de Servicio NO Encontrada')).toBeVisible();
  });

  test('a finding is sent also when its report was deleted meanwhile', async ({ page, worker }) => {
    // Another company's customers report problems in the same way.
    await worker.signIn('volmiro-cliente');
    await arrive(worker, 'Reportar problema');
    await worker.tap('Servicio');
    await worker.tap('Hallazgos');
    await fill(worker, { 'Módulo o área:': 'Frenos', 'Explicación:': 'Balatas gastadas' });
    await worker.takePhoto('Foto del problema:');
    // Has no `times`, so each try fails until `unroute` below, and the finding is sure to be
    // unsent when its report is deleted.
    await page.route('**/prInicio.php', (route) => route.abort());
    await worker.tap('Enviar hallazgo');
    await worker.reads('Hallazgo no enviado');
    await page.goto('menu.html');
    await worker.tap('Menú');
    await worker.tap('Continuar cédula 1');
    await page.getByRole('button', { name: 'Eliminar' }).click();
    await worker.reads('Estas apunto de eliminar todos los datos');
    await expect(page.getByText('OS2041')).toHaveCount(0);
    await page.unroute('**/prInicio.php');
    await page.goto('menu.html');
    // The finding has to carry the customer's number and name itself, as the report that held them
    // is gone. `arrayContaining` leaves the place of the values open, but the outer list allows
    // one finding and no more.
    const sent = async () => (await worker.received('prInicio.php')).map(({ arrInicioPr }) => arrInicioPr);
    await expect.poll(sent).toEqual([expect.arrayContaining(['Frenos', 'C1', 'Bodega Norte'])]);
  });
});
