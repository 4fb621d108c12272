/*
 * Runs the services of one sign-in end to end, from a customer visit to a driver's arrival, and
 * compares the uploads with what was entered. Most tests start through arrive, fill in sections,
 * then go through evaluate and leaveClosed; services that differ only in data share one body
 * driven by a table. Refusals are provoked along the way, by saving or closing too early, and then
 * put right, so the order of the steps matters. Photos that a stored row still lacks are added by
 * photographLater, which in some services decides whether the closing opens at all.
 */
import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';

/**
 * Brings the worker to the menu of one kind of service. It waits for the notice of today's
 * synchronisation before starting, because the customer is then picked from a list and cannot just
 * be typed. Programmed visits and the driver do not come this way.
 */
async function arrive({ page, signIn, tap, type, takePhoto }: Worker, kind: string) {
  await signIn('sorvana');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', 'arcos');
  await tap('1400 · Hotel Arcos del Río');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap(kind);
}
/**
 * What the uploads must say of the customer. Only arcos is typed during arrival, so number, name,
 * contact and mail have to come from the list. Tests that change one of these put their own value
 * after the spread, where it wins.
 */
const customer = {
  foto_inicio: image,
  id_cliente: '1400',
  nombre_cliente: 'Hotel Arcos del Río',
  nombre_contacto: 'Miriam Solano',
  correo: 'compras1400@ejemplo.mx',
};

/** Takes a photo that a stored row still lacks. */
async function photographLater({ page, tap }: Worker, phase: string) {
  // The wait is started but not awaited yet: awaiting it here would block the tap that opens the
  // chooser. The button going away afterwards shows that the photo was stored, and leaves nothing
  // half done for the next step.
  const camera = page.waitForEvent('filechooser');
  await tap(phase);
  await (await camera).setFiles('tests/photo.jpg');
  await expect(page.getByRole('button', { name: phase, exact: true })).toHaveCount(0);
}

/**
 * Stops at the tap and does not look at the outcome, because that depends on the caller: with
 * three stars the closing is refused at first, with four or five it goes through and leaveClosed
 * follows.
 */
async function evaluate({ page, tap, type, rate, sign }: Worker, stars: number) {
  await tap('Evaluación y cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Miriam Solano');
  await rate(stars);
  await sign();
  await tap('Terminar servicio');
}

async function leaveClosed({ reads, leave }: Worker) {
  await reads('Guardado correctamente');
  await leave();
}

test('a customer visit reaches the server', async ({ page, worker }) => {
  // Triples the time limit, as this one test walks through every section of the visit.
  test.slow();
  const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'Visita a cliente');

  await tap('Equipos');
  await tap('Despachador higiénico · DH-10');
  await pick('Estado del equipo:', 'Mal estado');
  await choose('Motivo:', 'Mantenimiento correctivo');
  await type('Cantidad:', '2');
  await type('Ubicación:', 'Lobby');
  // The application is closed before the entry is saved.
  await goBack();
  // Seeing the menu proves that the step back is complete before the page is reloaded. The
  // half-filled entry must then return from storage, although it was never saved.
  await expect(page.getByRole('button', { name: 'Equipos' })).toBeVisible();
  await page.reload();
  await tap('Equipos');
  await expect(page.getByLabel('Equipo:')).toHaveValue('Despachador higiénico');
  await type('Comentarios:', 'Gotea');
  await takePhoto('Foto del antes:');
  await tap('Guardar datos');
  await reads(SAVED);
  await photographLater(worker, 'Durante');
  await goBack();
  await tap('Evaluación y cierre');
  // The row was saved with its first photo and has got the second, but the third is missing. That
  // alone bars the evaluation, and the message names the section to go back to.
  await reads('Te hacen falta fotografías en el módulo de: EQUIPO no puedes continuar.');
  await tap('Equipos');
  // The form is empty again for a next piece of equipment, while the row stored before still
  // offers the button for its missing photo. The two must not be mixed up.
  await expect(page.getByLabel('Equipo:')).toHaveValue('');
  await photographLater(worker, 'Después');
  await goBack();

  await tap('Almacén');
  await type('Observaciones:', 'En obra');
  await tap('Guardar Datos');
  await reads('Debes de llenar todos los campos');
  // Two of the three fields are marked, the permission and the photo. The observation was typed
  // and therefore is not.
  await expect(page.locator('[data-missing]')).toHaveCount(2);
  await pick('¿El cliente autorizo las fotografías de su almacén?:', 'No');
  await takePhoto('Foto:');
  await tap('Guardar Datos');
  await reads(SAVED);
  await goBack();
  await tap('Pedido');
  await type('Producto:', 'suaviz');
  // The list shows a long text, but the upload has a shorter description for the same code,
  // Suavizante 20 L. The product that follows is in no list and is sent with the code and
  // description typed by hand.
  await tap('Suavizante para blancos, cubeta de 20 litros · QL-02');
  await type('Inventario del día:', '1');
  await type('Cantidad solicitada:', '4');
  await type('Comentarios:', 'Urge');
  await tap('Guardar producto');
  await reads(SAVED);
  // No list holds it: what was typed by hand stays while the worker looks for it.
  await type('Código:', 'CE-1');
  await type('Descripción:', 'Cubeta especial');
  await type('Producto:', 'cubeta especial');
  await type('Inventario del día:', '0');
  await type('Cantidad solicitada:', '1');
  await type('Comentarios:', 'Con tapa');
  await tap('Guardar producto');
  await reads(SAVED);
  await type('Observaciones generales:', 'Entregar por la mañana');
  await tap('Guardar observaciones');
  await reads('Comentario General Guardado Correctamente');
  await goBack();

  // Three stars lead through the refusals one at a time: first the choice about the account
  // statement, then the person and mail that Sí calls for, last the reason for the rating. The
  // signature given here is kept through all of them and not asked for again.
  await evaluate(worker, 3);
  await reads('Elige una opción para el estado de cuenta');
  await pick('Solicitar estado de cuenta', 'Sí');
  await type('Nombre de la persona:', 'Raúl Meza');
  await tap('Terminar servicio');
  await reads('Agrega una persona y correo para el estado de cuenta');
  await type('Correo de la persona:', 'raul@ejemplo.mx');
  await tap('Terminar servicio');
  await reads('Por favor, ingresa el motivo de tu calificacion');
  await type('¿Porqué coloco esa calificacion?', 'Llegaron tarde');
  await tap('Terminar servicio');
  await leaveClosed(worker);

  const [sent] = await worker.received('sorvana/guardar_visitaSorvana.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ calificacion: 3, nombre_evalua: 'Miriam Solano', comentario_cliente: 'Llegaron tarde' }],
    visitaSorvana: [
      {
        ...customer,
        estatus_cliente: 'Estatus',
        observaciones_generales: 'Entregar por la mañana',
        permite_almacen: 'No',
        estado_cuenta: 'Sí',
        persona_cuenta: 'Raúl Meza',
        correo_cuenta: 'raul@ejemplo.mx',
        firma_cliente: image,
        foto_salida: image,
      },
    ],
    equiposSQ: [
      {
        equipo: 'DH-10',
        descripcion: 'Despachador higiénico',
        cantidad: '2',
        ubicacion: 'Lobby',
        estado: 'Mal Estado',
        motivo: 3,
        comentarios: 'Gotea',
        foto: image,
        foto_durante: image,
        foto_despues: image,
      },
    ],
    almacenSQ: [{ observaciones: 'En obra', foto: image }],
    pedidosSQ: [
      { codigo: 'QL-02', descripcion: 'Suavizante 20 L', inventario_dia: '1', cantidad_solicitada: '4' },
      { codigo: 'CE-1', descripcion: 'Cubeta especial' },
    ],
  });
  // The path leads to the first row of visitaSorvana. This visit was not started from the
  // programme, so the key must be absent altogether; the programmed visits below expect a string
  // in its place.
  expect(sent).not.toHaveProperty('visitaSorvana.0.id_visita');
});

const errands = [
  {
    kind: 'Entrega',
    evidence: 'Evidencias de la entrega',
    // Nothing has to be said beforehand for this kind. The empty function lets the shared test
    // call result for both rows without a condition.
    async result() {},
    path: 'guardar_Entregas.php',
    received: { DatosentregasSQ: [customer], entregasSQ: [{ comentarios: '2 cubetas', foto_entrega: image }] },
  },
  {
    kind: 'Cobranza',
    evidence: 'Cobranza de la factura',
    async result({ page, goBack, reads, pick, type }: Worker) {
      // Leaving the section is refused as long as nobody has said whether the invoice was paid, so
      // the worker is still on the page and can answer right there.
      await goBack();
      await reads('Favor de indicar si se cobro la factura.');
      await expect(page.locator('[data-missing]')).toContainText('¿Se cobró la factura?');
      await pick('¿Se cobró la factura?', 'No');
      await type('Comentarios de la entrega de la factura:', 'Paga el viernes');
    },
    path: 'guardar_Cobranza.php',
    received: {
      DatoscobranzasSQ: [{ ...customer, cobro: 2, porque_cobro: 'Paga el viernes', firma_cliente: image }],
      cobranzasSQ: [{ comentarios: '2 cubetas', foto_entrega: image }],
    },
  },
];
for (const { kind, evidence, result, path, received } of errands) {
  test(`${kind}: whoever receives it signs`, async ({ worker }) => {
    const { tap, type, takePhoto, reads, goBack } = worker;
    await arrive(worker, kind);
    await tap(evidence);
    await result(worker);
    await type('Comentarios:', '2 cubetas');
    await tap('Guardar datos');
    await reads('Debes de tomar una fotografía e ingresar un comentario');
    await takePhoto('Fotografía:');
    await tap('Guardar datos');
    await reads(SAVED);
    await goBack();
    await tap('Cierre');
    await type('Nombre y firma de quien recibe:', 'Almacén');
    await tap('Terminar servicio');
    // The name alone does not close the visit; the signature is required too. No stars are given
    // in these two services, and the upload follows directly on the closing.
    await reads('Todos los campos son obligatorios para poder terminar');
    await worker.sign();
    await tap('Terminar servicio');
    await reads('Enviado!');
    const [sent] = await worker.received(path);
    expect(sent).toMatchObject({
      datosCedulaGeneral: [{ nombre_evalua: 'Almacén', geolocalizacion_salida: '19.43,-99.13' }],
      ...received,
      pedidosSQ: [],
    });
  });
}

/** A Tuesday with an odour control and an installation. */
const TUESDAY = new Date('2030-03-05T09:00:00-06:00');

/**
 * Two programmed services with the same steps but other labels, endpoint and phase number. The
 * chosen equipment and its quantity must agree with one of the programmed rows: LGS with 3 in the
 * first case, Dispensador jabón with 4 in the second.
 */
const works = [
  {
    customer: 'Clínica Santa Lucía',
    section: 'Tipo de equipo',
    label: 'Tipo de equipo:',
    chosen: 'LGS',
    quantity: '3',
    module: 'TIPO DE EQUIPO Y/O BAÑOS',
    path: 'sorvana/guardarControlOlores.php',
    tipo_cedula: 'Control',
    fase: 1,
    programmed: [
      { equipo: 'LGS', cantidad: '3', reporte: 'Control' },
      { equipo: 'Odocontrol', cantidad: '1', reporte: 'Control' },
    ],
  },
  {
    customer: 'Balneario Las Pozas',
    section: 'Equipos',
    label: 'Equipo:',
    chosen: 'Dispensador jabón',
    quantity: '4',
    module: 'EQUIPOS',
    path: 'sorvana/guardarInstalacionDesinstalacion.php',
    tipo_cedula: 'Instalacion',
    fase: 3,
    programmed: [
      { equipo: 'Despachador toalla', cantidad: '2', reporte: 'Instalacion' },
      { equipo: 'Dispensador jabón', cantidad: '4', reporte: 'Instalacion' },
    ],
  },
];
for (const { customer, section, label, chosen, quantity, module, path, tipo_cedula, fase, programmed } of works) {
  test(`a programmed ${tipo_cedula} shows the work on its equipment`, async ({ page, worker }) => {
    const { tap, type, choose, takePhoto, reads, goBack } = worker;
    // Fixes the date before the page is used, so that the programme opens on the day of these
    // visits. Only the clock reading stands still; timers go on running, and the application does
    // not hang.
    await page.clock.setFixedTime(TUESDAY);
    await worker.signIn('sorvana');
    await page.evaluate(() => localStorage.setItem('programa', '1'));
    await tap('Programa de visitas');
    await page.locator('#calendar-items').getByText(customer).click();
    await tap('Iniciar visita');
    await takePhoto('Fotografía de llegada:');
    await tap('Ya llegué');

    await tap(section);
    await choose(label, chosen);
    // Nobody types the quantity: choosing the equipment takes it from the programme.
    await expect(page.getByLabel('Cantidad:')).toHaveValue(quantity);
    await type('Comentarios:', 'Pasillo');
    await takePhoto('Foto del antes:');
    await tap('Guardar datos');
    await reads(SAVED);
    // The last phase is photographed before the middle one, which is allowed. The closing must
    // still notice the gap, whatever the order in which the photos came.
    await photographLater(worker, 'Después');
    await goBack();
    await tap('Evaluación y cierre');
    await reads(`Te hacen falta fotografías en el módulo de: ${module} no puedes continuar.`);
    await tap(section);
    await photographLater(worker, 'Durante');
    await goBack();
    await evaluate(worker, 4);
    await leaveClosed(worker);

    const [sent] = await worker.received(path);
    // Compares the names of the tables exactly and in their order. The looser match below would
    // let an additional table pass unnoticed.
    expect(Object.keys(sent!)).toEqual([
      'datosCedulaGeneral',
      'datosentregasSQ',
      'evidencias_equipo',
      'equipo_comision',
    ]);
    expect(sent).toMatchObject({
      datosCedulaGeneral: [{ tipo_cedula, calificacion: 4 }],
      datosentregasSQ: [{ Valor: 0, nombre_cliente: customer, id_visita: expect.any(String), foto_salida: image }],
      evidencias_equipo: [{ equipo: chosen, fase, foto: image, foto_durante: image }],
    });
    // Valor is the position of the row, so LGS gets 0 and Odocontrol 1. All programmed equipment
    // has to be sent, including the piece that was not worked on, and an extra property in a row
    // would fail.
    expect(sent!.equipo_comision).toEqual(programmed.map((row, Valor) => ({ Valor, ...row })));
  });
}

const reviews = [
  { kind: 'Mantenimiento', path: 'sorvana/guardar_Mantenimiento.php' },
  { kind: 'Instalación de botones', path: 'sorvana/guardarInstalacionBotones.php' },
];
for (const { kind, path } of reviews) {
  test(`${kind}: the review is stored as it is entered`, async ({ page, worker }) => {
    const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
    // A plain string must equal the whole class attribute, so a second class on the button would
    // make this fail even with the section done.
    const done = (section: string) => expect(page.getByRole('button', { name: section })).toHaveClass('done');
    // What is known of the customer stays when another kind of service is chosen.
    await arrive(worker, 'Entrega');
    await tap('Datos generales');
    await type('Nombre del Contacto:', 'Raúl Meza');
    await tap('Guardar');
    await reads(SAVED);
    await goBack();
    await goBack();
    await tap(kind);
    await reads('Cambiar');
    await tap('Datos generales');
    await type('Ciudad:', 'Cuernavaca');
    await tap('Guardar');
    await reads('Debes de llenar todos los campos');
    // The save was refused for lack of other fields, yet the city is not lost: it is expected in
    // the upload next to a direccion of null.
    await goBack();

    await tap('Revisión de equipos');
    await pick('¿Aplica el análisis de suministros?', 'No');
    await page.getByRole('tab', { name: 'Lavado' }).click();
    await pick('¿Aplica la revisión del lavado?', 'Sí');
    await pick('Bomba de lavado:', 'Malo');
    await type('Temperatura de prelavado (°C):', '40');
    await type('Temperatura de lavado (°C):', '60');
    await type('Canastillas:', '12');
    await tap('Guardar');
    // Sí makes the fields of this group compulsory, and the message names the one still empty.
    // Groups answered with No ask for nothing more, which is why those can be saved at once.
    await reads('Debes llenar estos campos para poder guardar: Temperatura de enjuague (°C)');
    await type('Temperatura de enjuague (°C):', '82');
    await takePhoto('Foto del proceso:');
    await tap('Guardar');
    await reads('Información guardada correctamente');
    await goBack();
    await done('Revisión de equipos');

    await tap('Resultados de lavado');
    await pick('¿Aplican los resultados físicos?', 'No');
    await pick('¿Aplican los reactivos?', 'No');
    await page.getByRole('tab', { name: 'Métodos' }).click();
    await pick('¿Aplican los métodos de lavado?', 'No');
    await tap('Guardar');
    await reads(SAVED);
    await goBack();
    await done('Resultados de lavado');

    await tap('Levantamiento de equipos');
    // Otro brings up a field for the name, and what is typed there is sent as equipo in place of
    // the option.
    await choose('Equipo:', 'Otro');
    await type('¿Cuál?', 'Bomba Titán');
    await type('Químico:', 'Cloro');
    await pick('Condición del equipo:', 'Buena');
    await type('Comentarios:', 'Nueva');
    await takePhoto('Foto del antes:');
    await tap('Guardar datos');
    await reads(SAVED);
    await goBack();

    await tap('Biodigestor');
    await type('1.- Calibración: *', '15-20 ml');
    await tap('Guardar información');
    await reads('El campo Programación: es requerido para este proceso');
    await type('2.- Programación: *', '7:30');
    // Each question is found by the number that opens its label, so 3 looks for "3.- ". The first
    // two are typed values and were filled in above.
    for (const item of ['3', '4', '5', '6', '7', '8', '9']) await pick(`${item}.- `, 'Bueno');
    await takePhoto('Fotografía del antes:');
    await tap('Guardar información');
    await reads(SAVED);
    await photographLater(worker, 'Durante');
    await goBack();
    // Photos are still missing here, both for the equipment and for the biodigestor, and the
    // closing accepts it. The gap shows in the upload as a foto_despues of null.
    await evaluate(worker, 5);
    await leaveClosed(worker);

    const [sent] = await worker.received(path);
    expect(sent).toMatchObject({
      datos_entregas: [{ nombre_contacto: 'Raúl Meza', ciudad: 'Cuernavaca', direccion: null, firma_cliente: image }],
      evidencias_equipo: [{ equipo: 'Bomba Titán', quimico: 'Cloro', condiciones_equipo: 'Buena', foto: image }],
      dosificadores_lavanderia: [
        { lavad_rdio: 'No', dureza_agua: '', bomba_lavado: 'Malo', temp_enju: '82', foto_proceso: image },
      ],
      dosificadores_detergente: [{ seccion: null }],
      resultados_lavado: [{ pregunta1: 'No', pregunta2: 'No', pregunta3: 'No', manual_auto: null }],
      biodigestor: [
        { calibracion: '15-20 ml', programacion: '7:30', foto_antes: image, foto_durante: image, foto_despues: null },
      ],
    });
  });
}

test('a laundry is checked', async ({ page, worker }) => {
  const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'Lavandería');
  await tap('Datos generales');
  await tap('Guardar');
  await reads('Debes seleccionar un tipo de servicio');
  await choose('Tipo de servicio:', 'Capacitación');
  await type('Dirección:', 'Río Balsas 14');
  await type('Puesto:', 'Encargada');
  await type('Ciudad:', 'Cuernavaca');
  // Not every customer has an address for mails.
  await type('Correo:', '');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await tap('Revisión de lavado');
  await page.getByRole('tab', { name: 'Lavadora' }).click();
  await pick('Niveles de agua:', 'Bueno');
  await page.getByRole('tab', { name: 'Resultados' }).click();
  await pick('Olor:', 'Bueno');
  await tap('Guardar');
  await reads('Debes llenar estos campos');
  await page.getByRole('tab', { name: 'Lavadora' }).click();
  // Looked up afresh at each use, so it follows the tab on display. After the refused save, only
  // questions without an answer are marked: extraction is, the water level chosen before is not.
  const missing = page.locator('[data-missing]');
  await expect(missing.filter({ hasText: 'Extracción:' })).toBeVisible();
  await expect(missing.filter({ hasText: 'Niveles de agua:' })).toHaveCount(0);
  await goBack();
  await tap('Suministro de agua');
  for (const value of ['Cloro residual', 'Dureza del agua', 'Bicarbonatos', 'Hierro'])
    await type(`${value} (ppm):`, '1');
  await type('pH:', '7.2');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await tap('Comentarios');
  await type('Comentarios del servicio:', 'Sin novedad');
  await tap('Guardar');
  await reads('Se guardo correctamente el comentario');
  await goBack();
  await evaluate(worker, 5);
  await reads('Guardado correctamente');
  await takePhoto('Fotografía de salida:');
  await tap('Terminar');
  // The washing check was left after a refused save. Finishing mentions it but does not wait for
  // it, and the upload goes ahead without those answers: olor is expected as null although Bueno
  // was picked. The pH of the water section was saved and arrives as pH2.
  await reads('Hay datos sin guardar en: ');
  await reads('Enviado!');
  const [sent] = await worker.received('sorvana/guardar_Lavanderia.php');
  expect(sent).toMatchObject({
    Datos_lavanderia: [{ ...customer, correo: '', tipo_servicio: 'Capacitación', comentarios_servicio: 'Sin novedad' }],
    check_lavanderia: [{ olor: null, pH: null, pH2: '7.2' }],
  });
});

test('a driver says whether the visit is programmed', async ({ page, worker }) => {
  const { tap, pick, takePhoto, reads } = worker;
  await worker.signIn('sorvana-chofer');
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  // The refusals come one after the other: first whether the visit is programmed, then, after No,
  // a customer from the list. Only the answer Sí offers the way into the programme, and the
  // customer field stays beside it.
  await reads('Selecciona si es una visita programada');
  await pick('¿Es una visita programada?', 'No');
  await tap('Ya llegué');
  await reads('Selecciona un cliente de la lista');
  await pick('¿Es una visita programada?', 'Sí');
  // The programme needs a network, the list of customers does not.
  await expect(page.getByLabel('Cliente:')).toBeVisible();
  await tap('Elegirla en el programa');
  await expect(page.getByRole('main')).toContainText('Total programadas');
});
