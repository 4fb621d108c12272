/*
 * Walks through a service report application in the browser as a technician would, and compares
 * what the server received with what was entered. The `worker` fixture does the tapping, typing
 * and photographing, while `arrive` takes a signed-in user from the home page into a chosen
 * report. One looped test covers two treatments up to the request, and a survey is filled offline
 * and sent later. The remaining tests stay on single screens and check refusals, warnings and what
 * survives leaving or reloading.
 */
import { expect, image, test, type worker } from './worker';

/**
 * Derived from the fixture's own function, so the helpers below follow its signature. The import
 * is type-only and is gone at run time.
 */
type Worker = ReturnType<typeof worker>;

/**
 * Needs a signed-in user on the home page and ends inside the report whose title is passed. The
 * survey test calls it after going offline, so search, photo and start must work from what was
 * synchronised before.
 */
async function arrive({ page, tap, takePhoto, type }: Worker, report: string) {
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  // A lower-case fragment is enough to find the customer. The suggestion tapped next ends in 105,
  // the `id_cliente` expected in the requests.
  await type('Cliente:', 'fogón');
  await tap('Restaurante El Fogón de Lupita · Coyoacán · 105');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap(report);
}

/**
 * No step types the schedule or the address below, so finding them in a request shows that the
 * application filled them in by itself.
 */
const customer = {
  id_cliente: '105',
  nombre_cliente: 'Restaurante El Fogón de Lupita',
  horario_programado: '08:00 a 10:00',
};
const address = 'Francisco Sosa 45, Santa Catarina, Coyoacán, CDMX';

/**
 * Call it with Antes or Después open. The phase is not passed, so the `fase` sent for an area
 * follows from the screen it was saved on. Waiting for the confirmation keeps the caller from
 * leaving too early.
 */
async function photographArea({ tap, takePhoto, type, reads }: Worker, area: string) {
  await type('Nombre Área:', area);
  await takePhoto('Foto Área:');
  await tap('Guardar área');
  await reads('Se guardaron los datos correctamente');
}

/**
 * What differs between the two reports: `before` and `after` run on the screens of those phases,
 * and `stored` is merged into the expected row. `type` also names the endpoint, the tables in the
 * request and `tipo_cedula`. A step without questions stays an empty function, so the loop can
 * call both without asking.
 */
const treatments = [
  {
    type: 'fumigacion',
    title: 'Fumigación',
    async before() {},
    // Choices are sent as a number together with their text: Nebulización becomes 3, Sin Actividad
    // 1, and Si for maintenance 1.
    async after({ type, choose, pick }: Worker) {
      await type('Producto utilizado:', 'Cipermetrina');
      await choose('Tipo de aplicación:', 'Nebulización');
      await choose('Grado de infestación:', 'Sin Actividad');
      await pick('¿Se realizó mantenimiento?', 'Si');
      await type('Detalle del mantenimiento:', 'Se sellaron coladeras');
    },
    stored: {
      alcance_servicio: 'Interior y perímetro',
      producto_utilizado: 'Cipermetrina',
      tipo_aplicacion: 3,
      descripcion_tipo: 'Nebulización',
      grado_infestacion: 1,
      descripcion_infestacion: 'Sin Actividad',
      mantenimiento: 1,
      detalle_mantenimiento: 'Se sellaron coladeras',
    },
  },
  {
    type: 'sanitizacion',
    title: 'Sanitización',
    async before({ pick }: Worker) {
      // Answered twice on purpose: the later No must replace the Si, which gives
      // `areas_despejadas: 0`.
      await pick('¿Áreas despejadas y en óptimas condiciones de limpieza?', 'Si');
      await pick('¿Áreas despejadas y en óptimas condiciones de limpieza?', 'No');
    },
    async after() {},
    stored: { areas_despejadas: 0 },
  },
];
for (const { type, title, before, after, stored } of treatments) {
  test(`a ${type} report reaches the server`, async ({ page, worker }) => {
    await worker.signIn('jv');
    await arrive(worker, title);

    await worker.tap('Antes');
    await worker.type('Descripción:', 'Cocina sin personal');
    // The browser's own Back is used with no save button tapped before it. The description must
    // still be there when the screen is opened again.
    await page.goBack();
    await worker.tap('Antes');
    await expect(page.getByLabel('Descripción:')).toHaveValue('Cocina sin personal');
    await worker.takePhoto('Quimico a utilizar:');
    await expect(page.getByText('Foto quimico fue guardada correctamente')).toBeVisible();
    await worker.takePhoto('Equipo a utilizar:');
    await before(worker);
    await photographArea(worker, 'Cocina');
    await worker.goBack();

    await worker.tap('Después');
    await after(worker);
    await worker.takePhoto('Reporte en papel:');
    await photographArea(worker, 'Comedor');
    await worker.goBack();

    await worker.tap('Evaluación y cierre');
    await worker.type('Recomendaciones adicionales para el cliente', 'Ventilar 2 horas');
    await page.getByRole('tab', { name: 'Cierre' }).click();
    // One entry feeds two fields of the request, `nombre_evalua` and `persona_recibe`.
    await worker.type('Nombre de quién recibió el servicio:', 'Iván Rentería');
    await worker.rate(4);
    await worker.sign();
    await worker.tap('Terminar servicio');
    await worker.reads('Guardado correctamente');
    await worker.leave();

    const [sent] = await worker.received(`jv/guardar_${type}.php`);
    // `toMatchObject` tolerates extra properties but compares array lengths, so a duplicated row
    // or a third area photo would fail here. Cocina was saved under Antes and Comedor under
    // Después, hence their phases.
    expect(sent).toMatchObject({
      datosCedulaGeneral: [{ ...customer, tipo_cedula: type, nombre_evalua: 'Iván Rentería', calificacion: 4 }],
      [type]: [
        {
          foto_entrada: image,
          sucursal: 'Coyoacán',
          direccion: address,
          persona_recibe: 'Iván Rentería',
          documento_ingresar: 'Identificación oficial',
          descripcion_antes: 'Cocina sin personal',
          descripcion_durante: null,
          foto_quimico: image,
          foto_equipo: image,
          foto_reporte: image,
          ...stored,
          recomendaciones: 'Ventilar 2 horas',
          firma_evalua: image,
          foto_salida: image,
        },
      ],
      [`fotos_${type}`]: [
        { fase: 'antes', nombre_area: 'Cocina', foto_area: image },
        { fase: 'despues', nombre_area: 'Comedor', foto_area: image },
      ],
    });
  });
}

test('a pest survey is filled without a network and sent when there is one', async ({ page, worker }) => {
  const { tap, type, choose, takePhoto, reads, goBack } = worker;
  await worker.signIn('jv');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  // The synchronisation must be finished before the network goes, since `arrive` then searches the
  // customer offline and expects the same notice to be still visible.
  await worker.goOffline();
  await arrive(worker, 'Levantamiento');
  await tap('Datos Generales');
  await type('Colonia:', 'Santa Catarina');
  await tap('Guardar');
  await reads('Debes llenar todos los campos');
  await type('Revisión:', 'Primera');
  // The first attempt was refused for lack of Revisión. Colonia is not typed again, so the refusal
  // must have left it in place.
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await goBack();

  await tap('Recorrido');
  await type('Nombre Área:', 'Bodega');
  await takePhoto('Foto Plaga:');
  await type('Plaga detectada:', 'Cucaracha');
  await tap('Guardar recorrido');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  await expect(page.getByText('Aun no agregas el grado de infestación')).toBeVisible();
  // Leaving the round without a degree of infestation raises a question. Cancelar stays on the
  // screen, where the degree can still be chosen, and the next attempt to go back passes.
  await tap('Cancelar');
  // This choice is sent as `grado_infeccion: 2` along with a longer description than the one shown
  // in the list.
  await choose('Grado de infestación:', 'Media | Servicio Regular');
  await goBack();

  await tap('Evaluación y cierre');
  await type('Comentarios adicionales del Técnico', 'Volver en 15 días');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién firma', 'Iván Rentería');
  await tap('Terminar Cierre');
  await reads('Todos los campos son obligatorios');
  // The name alone was not enough to close. After signing, the same button goes on to the exit
  // photo.
  await worker.sign();
  await tap('Terminar Cierre');
  await takePhoto('Fotografía de salida:');
  await tap('Terminar');
  await reads('Asegúrate de que el dispositivo móvil esté conectado a internet');
  // The finished report has to outlast the failed attempt to send it. Once there is a network,
  // reloading the page is enough: nothing is tapped before Enviado! appears.
  await worker.goOnline();
  await page.reload();
  await reads('Enviado!');

  const [sent] = await worker.received('jv/guardar_levantamiento.php');
  // No rating is given in this test, so `calificacion` must arrive as null, while the untouched
  // observation of the area arrives as an empty string.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ ...customer, nombre_evalua: 'Iván Rentería', calificacion: null }],
    levantamiento_servicio: [
      {
        foto_entrada: image,
        nombre_cliente: customer.nombre_cliente,
        direccion: address,
        colonia: 'Santa Catarina',
        revision: 'Primera',
        grado_infeccion: 2,
        descripcion: 'MEDIA: SERVICIO REGULAR,ASPERSIÓN,GEL,POLVO,PRESENCIA EN 2 ÁREAS',
        comentarios_tecnico: 'Volver en 15 días',
        firma_cliente: image,
        foto_salida: image,
      },
    ],
    levantamiento_evidencia: [{ area: 'Bodega', descripcion_plaga: 'Cucaracha', observacion: '', foto_plaga: image }],
  });
});

test('a choice taken back is warned about, and maintenance counts with its detail only', async ({ page, worker }) => {
  await worker.signIn('jv');
  await arrive(worker, 'Fumigación');
  await worker.tap('Después');
  await worker.choose('Tipo de aplicación:', 'Gel');
  // Going back to the blank entry has to warn at once, and the blank must be kept: the list still
  // has the value '' when the screen is reopened.
  await worker.choose('Tipo de aplicación:', 'Selecciona…');
  await worker.reads('Debes seleccionar un tipo de aplicación valido');
  await worker.pick('¿Se realizó mantenimiento?', 'Si');
  await worker.goBack();
  // Si was picked without a detail, so the phase is marked as unsaved, yet the answer itself is
  // still checked on return.
  await expect(page.getByText('Sin guardar')).toBeVisible();
  await worker.tap('Después');
  await expect(page.getByLabel('Tipo de aplicación:')).toHaveValue('');
  await expect(page.getByRole('radio', { name: 'Si' })).toBeChecked();
  await worker.pick('¿Se realizó mantenimiento?', 'No');
  await worker.goBack();
  await worker.tap('Después');
  await expect(page.getByRole('radio', { name: 'No' })).toBeChecked();
  // A detail that is erased again is stored as it is.
  await worker.pick('¿Se realizó mantenimiento?', 'Si');
  for (const detail of ['Coladera', '']) {
    await worker.type('Detalle del mantenimiento:', detail);
    await worker.goBack();
    // Waiting for the button proves that the overview is drawn. Without it the count of zero below
    // could pass before the mark had a chance to appear. Each round ends inside Después again,
    // where the next one types.
    await expect(page.getByRole('button', { name: 'Después' })).toBeVisible();
    await expect(page.getByText('Sin guardar')).toHaveCount(0);
    await worker.tap('Después');
    await expect(page.getByLabel('Detalle del mantenimiento:')).toHaveValue(detail);
  }
});

test('damaged equipment is listed with its ticket, and only products of the list can be added', async ({
  page,
  worker,
}) => {
  const { tap, type, choose, pick, reads } = worker;
  // Tries to save and expects one particular complaint. The calls below fix the order in which
  // fields are demanded: code, state, quantity, location, reason.
  const refused = async (message: string) => {
    await tap('Guardar equipo');
    await reads(message);
  };
  await worker.signIn('jv');
  await arrive(worker, 'Sanitización');
  // The list of what the customer has never came.
  await page.evaluate(async () => (await caches.open('jsons')).delete('/jsons/J%26V/equipos_cte.json'));
  await tap('Equipos instalados');
  await expect(page.getByText('Esta lista todavía se está descargando')).toBeVisible();

  // Typed in capitals here and as a lower-case fragment further down, and both must find the same
  // product.
  await type('¿No está en la lista?', 'DESPACHADOR DE GEL');
  await tap('GA-050 - Despachador de gel antibacterial con sensor');
  // Changing the text after picking a suggestion must drop the pick, even though GA-05 is the
  // beginning of its code. That is why adding is refused after the reload.
  await type('¿No está en la lista?', 'GA-05');
  // The phone throws the application away, as when its camera needs the memory.
  await page.reload();
  await tap('Agregar a la lista de códigos');
  await reads('Favor de buscar un producto.');
  await type('¿No está en la lista?', 'gel');
  await tap('GA-050 - Despachador de gel antibacterial con sensor');
  await tap('Agregar a la lista de códigos');
  await reads('El equipo se agrego al listado de codigos.');

  await refused('Seleccione un codigo.');
  await choose('Código:', 'GA-050   Despachador de gel antibacterial con sensor');
  await refused('Seleccione el estado del equipo.');
  await pick('Estado del equipo:', 'Mal estado');
  await page.reload();
  await refused('El campo: Cantidad. Es requerido.');
  // Code and state survived the reload, so quantity, location and reason are the three left. All
  // three are marked although the message names just the first.
  await expect(page.locator('[data-missing]')).toHaveCount(3);
  await type('Cantidad:', '2');
  await refused('El campo: Ubicación. Es requerido.');
  await type('Ubicación:', 'Acceso');
  await refused('Seleccione un motivo(Ticket).');
  await choose('Motivo (ticket):', 'Mantenimiento correctivo');
  await tap('Guardar equipo');
  await reads('Se guardaron los datos correctamente');
  // Typed after the equipment was saved and followed by no save button, so it must be kept by
  // leaving the screen.
  await type('Observaciones del pedido:', 'Entregar en recepción');
  await worker.goBack();
  await tap('Equipos instalados');
  await expect(page.locator('#TabEquipos')).toContainText('Mantenimiento correctivo');
  await expect(page.getByLabel('Observaciones del pedido:')).toHaveValue('Entregar en recepción');
});

test('trainings are noted one by one', async ({ page, worker }) => {
  const { tap, type, choose, reads } = worker;
  await worker.signIn('jv');
  await arrive(worker, 'Sanitización');
  await tap('Equipos instalados');
  await tap('Capacitaciones');

  const saved = page.locator('#tablaE li');
  await tap('Guardar capacitación');
  await reads('Favor de seleccionar un tipo de capacitacion.');
  await expect(page.locator('[data-missing]')).toHaveCount(5);
  // Chosen once, before the loop. The second person's line must show it too, so saving has to
  // leave the type selected.
  await choose('Tipo de capacitación:', 'Capacitacion presencial');
  for (const person of ['Rosa Medina', 'Hugo Rangel']) {
    await type('Persona capacitada:', person);
    await type('Puesto:', 'Cocina');
    await tap('Guardar capacitación');
    // Expected in both rounds: the second refusal shows that the first save emptied the topic.
    await reads('El campo: Tema capacitación. Es requerido.');
    await type('Tema capacitación:', 'Uso del despachador');
    await type('Comentario:', 'Sin dudas');
    await tap('Guardar capacitación');
    await reads('El registro se guardo correctamente.');
    await expect(saved.filter({ hasText: person })).toContainText('Capacitacion presencial');
  }
  // Without a photo there is nothing to ask about. A hasty second tap leaves the next line alone.
  const { x, y } = (await saved.first().getByRole('button', { name: 'Eliminar' }).boundingBox())!;
  // The position is measured once, so both clicks land on the same spot even if the next line has
  // moved up there. A locator would look for the button anew. The second press is held for 200 ms.
  await page.mouse.click(x + 9, y + 9);
  await page.mouse.click(x + 9, y + 9, { delay: 200 });
  await reads('El registro se elimito satisfactoriamente');
  await expect(saved).toHaveCount(1);
});
