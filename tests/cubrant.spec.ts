/*
 * Takes each of the four services from arrival to the record on the server, and then a programmed
 * visit to a customer who was closed. The table services holds what differs: how the general form
 * and the evidence are filled in, and what the record should hold. One loop turns each entry into
 * a test of the same steps, so a new service needs an entry rather than another test. Several
 * inputs are changed or dropped on the way, and the record shows what is left of them.
 */
import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

/**
 * Needs the exact label of the customer, which is typed and then tapped, and ends inside the
 * chosen service.
 */
async function arrive({ page, signIn, tap, type, takePhoto }: Worker, site: string, service: string) {
  await signIn('cubrant');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', site);
  await tap(site);
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap(service);
}

/** The same area is photographed before and after. */
const byArea = (choose: (worker: Worker) => Promise<unknown>) => async (worker: Worker, phase: string) => {
  // Only the first phase runs the given choice. The second takes the option at index 1 of the
  // list, after the one at index 0, so it relies on the area saved before and must be the later
  // phase.
  if (phase === 'Antes') await choose(worker);
  else await worker.choose('Área:', (await worker.page.getByLabel('Área:').locator('option').nth(1).textContent())!);
};

/**
 * What describeRepair enters, as the record should hold it; the two have to be changed together.
 */
const repaired = { tipo_servicio: 'Preventivo', problematica: 'Fuga', observaciones: 'Se cambió el sello' };
async function describeRepair({ pick, type }: Worker) {
  await type('Problemática:', 'Fuga');
  await type('Observaciones:', 'Se cambió el sello');
  await pick('Tipo de servicio:', 'Preventivo');
}

/**
 * An entry's type is also part of the server's path and the tipo_cedula of the record, while title
 * is the label that is tapped.
 */
const services = [
  {
    type: 'Trampa',
    title: 'Trampa de grasa',
    general: ({ type }: Worker) => type('Observaciones:', 'Tapa rota'),
    evidence: byArea(async ({ page, choose, type }) => {
      for (const [area, station] of [
        ['2. Patio de servicio', 'T#02'],
        ['Seleccione una opción de área', ''],
      ] as const) {
        // An area with a station fills in its number, and going back to no area has to empty the
        // field again.
        await choose('Área:', area);
        await expect(page.getByLabel('Número Estación:')).toHaveValue(station);
      }
      // Another area has no station, however soon it is saved.
      await choose('Área:', 'Otra opción');
      // The record expects 'Azotea 2-B' for both phases: the sign # is dropped from the area,
      // though the station T#02 keeps it.
      await type('¿Cuál?', 'Azotea #2-B');
    }),
    table: 'datos_trampa_cubrant',
    stored: { estaciones: 'T-01, T#02', numero_estaciones: '2', capacidad: '120 L', observaciones: 'Tapa rota' },
    photographed: { recorrido: 1, area: 'Azotea 2-B', page: 'NA' },
  },
  {
    type: 'Extraccion',
    title: 'Extracción',
    general: ({ type }: Worker) => type('Área:', 'Campana 1'),
    evidence: byArea(({ type }) => type('Área:', 'Ducto')),
    table: 'datos_extracciones_cubrant',
    stored: { area: 'Campana 1' },
    photographed: { recorrido: 1, area: 'Ducto', page: 'NA' },
  },
  {
    type: 'Mantenimiento',
    title: 'Mantenimiento',
    async general(worker: Worker) {
      await worker.type('Equipo:', 'Bomba');
      await describeRepair(worker);
    },
    // There is no area to enter for these photos, and the record expects null for it.
    async evidence() {},
    table: 'datos_mmto_cubrant',
    stored: { equipo: 'Bomba', ...repaired },
    photographed: { recorrido: 2, area: null },
  },
  {
    type: 'Desasolve',
    title: 'Desazolve',
    async general(worker: Worker) {
      await worker.type('Título del reporte:', 'Línea principal');
      await worker.type('Número de líneas:', '3');
      await describeRepair(worker);
    },
    async evidence() {},
    table: 'datos_desasolve_cubrant',
    stored: { titulo_reporte: 'Línea principal', numero_lineas: '3', ...repaired },
    photographed: { recorrido: 2, area: null },
  },
];
for (const { type, title, general, evidence, table, stored, photographed } of services) {
  test(`a ${type} report reaches the server`, async ({ page, worker }) => {
    const { tap, takePhoto, reads, goBack, leave } = worker;
    await arrive(worker, 'Tacos El Farolito · Condesa', title);
    await tap('Datos generales');
    // Saves the untouched form first, which must be refused before general fills it in.
    await tap('Guardar');
    await reads('Debes llenar todos los campos');
    await general(worker);
    await tap('Guardar');
    await reads('Se guardaron los datos correctamente');
    await goBack();

    // The order matters: the second phase chooses from the area that the first one saved.
    for (const phase of ['Antes', 'Después']) {
      await tap(phase);
      // What the servers do not take falls away as it is typed, and the caret stays.
      const comment = page.getByLabel('Comentario:');
      await worker.type('Comentario:', phase);
      await comment.press('Home');
      // The slash is dropped as it is typed. If the caret jumped to the end at that moment, the
      // rest would land there and give '1Antes2 ' instead of '12 Antes'.
      await page.keyboard.type('1/2 ');
      await expect(comment).toHaveValue(`12 ${phase}`);
      await takePhoto(`Foto ${phase}:`);
      await evidence(worker, phase);
      await tap('Guardar Evidencia');
      await reads('Se guardaron los datos correctamente');
      await goBack();
    }

    await tap('Evaluación y cierre');
    await page.getByRole('tab', { name: 'Cierre' }).click();
    await worker.type('Nombre de quién recibió el servicio:', 'Eva Luna');
    await worker.rate(5);
    // Name and rating are there but no signature, so the first attempt must be refused.
    await tap('Terminar servicio');
    await reads('Todos los campos son obligatorios');
    await worker.sign();
    await tap('Terminar servicio');
    await reads('Guardado correctamente');
    await leave();

    const [sent] = await worker.received(`cubrant/guardar_${type}.php`);
    // Arrays must match in length, so there have to be exactly two pieces of evidence, with the
    // first phase before the second.
    expect(sent).toMatchObject({
      datosCedulaGeneral: [{ tipo_cedula: type, id_cliente: '1900', nombre_cliente: 'Tacos El Farolito' }],
      [table]: [
        {
          nombre_cliente: 'Tacos El Farolito',
          sucursal: 'Condesa',
          direccion: 'Altata 19, Condesa, CDMX',
          foto_entrada: image,
          firma_cliente: image,
          foto_salida: image,
          ...stored,
        },
      ],
      evidencias_cubrant: [
        { fase: 1, comentario: '12 Antes', foto: image, ...photographed },
        { fase: 2, comentario: '12 Después', foto: image, ...photographed },
      ],
    });
  });
}

test('a programmed visit knows its customer; where that one was closed, nobody signs', async ({ page, worker }) => {
  const { tap, takePhoto, reads, leave } = worker;
  // Fixes what Date returns but lets timers run, so the programme opens on the same day in every
  // run.
  await page.clock.setFixedTime(new Date('2030-03-05T10:00:00-06:00'));
  await worker.signIn('cubrant');
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  await tap('Programa de visitas');
  // What was begun at another door stays there.
  const visits = page.locator('#calendar-items');
  await visits.getByText('Tacos El Farolito · Narvarte').first().click();
  await tap('Iniciar visita');
  await takePhoto('Fotografía de llegada:');
  await worker.type('Sucursal:', 'Roma');
  await page.reload();
  // The draft of this visit outlives a reload, which makes the check at the next customer
  // meaningful: neither 'Roma' nor the photo may turn up there.
  await expect(page.getByLabel('Sucursal:')).toHaveValue('Roma');
  await worker.goBack();

  await visits.getByText('Comedor Central · Planta 2').click();
  await tap('Iniciar visita');
  await expect(page.getByLabel('Sucursal:')).toHaveValue('Planta 2');
  await expect(page.getByRole('img', { name: 'Fotografía de llegada:' })).toBeHidden();
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Trampa de grasa');

  await tap('Evaluación y cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await worker.type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await worker.rate(1);
  const closed = page.getByLabel('Cliente Cerrado');
  // Ticking the box asks for confirmation: cancelling has to leave it unticked, and only accepting
  // ticks it.
  await closed.click();
  await tap('Cancelar');
  await expect(closed).not.toBeChecked();
  await closed.click();
  await tap('Aceptar');
  // No signature was given, and here the service can end without one.
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();
  const [sent] = await worker.received('cubrant/guardar_Trampa.php');
  // The name and the rating of 1 were entered before the box was ticked, yet neither may be sent:
  // the record expects an empty name, and null for rating and signature.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [
      { id_cliente: '1903', nombre_cliente: 'Comedor Central', calificacion: null, nombre_evalua: '' },
    ],
    datos_trampa_cubrant: [
      { sucursal: 'Planta 2', numero_estaciones: '3', foto_entrada: image, cliente_cerrado: '1', firma_cliente: null },
    ],
  });
});
