/*
 * Plays visits for three companies, each with its own modules, and compares what the server
 * receives with what was entered. A test signs in, chooses a site, fills the modules and closes
 * the visit; the shorter ones stop where a visit is refused or where lists could mix. signIn,
 * arrive and closeAndLeave hide the worker's own gestures behind stricter ones that also try the
 * refusals on the way, so each test that uses them checks those too. Much of the input is left
 * unsaved on purpose, and the final request shows whether it survived.
 */
import { all, expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

/**
 * Parts of a date may come without a leading zero, as in 2026-3-7 10:0:5, so one or two digits are
 * taken.
 */
const moment = expect.stringMatching(/^\d{4}-\d{1,2}-\d{1,2} \d{1,2}:\d{1,2}:\d{1,2}$/);
const SAVED = 'El registro se guardo satisfactoriamente';

async function signIn({ page, signIn }: Worker, company: string) {
  await signIn(company);
  // Waiting for this text keeps the test from going on before the lists are reported as
  // synchronised.
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
}

async function arrive({ page, tap, takePhoto, reads }: Worker, site: string) {
  // The first tap comes without a site and has to be refused. The second one, after the suggestion
  // and the photo, starts the visit.
  await tap('Iniciar recorrido');
  await reads('Seleccione una de las sugerencias');
  await page.getByRole('button', { name: site }).click();
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar recorrido');
}

async function closeAndLeave({ tap, type, reads, sign, leave }: Worker) {
  // The blanks around the name are deliberate: the audit expects it in nombre_evalua without them.
  await type('Nombre de quién recibió el servicio:', ' Eva Luna ');
  await tap('Guardar cierre');
  await reads('El puesto es obligatorio para continuar con el proceso');
  await type('Puesto:', 'Gerente');
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  // The exit photo is not taken yet, so leaving is refused. leave() has to supply it, as
  // foto_salida is expected in the requests.
  await tap('Terminar');
  await reads('La fotografía es obligatoria');
  await leave();
}

const photos = { foto_entrada: image, foto_salida: image, firma_cliente: image };
/**
 * Describes one photo as the server gets it. Its place and moment belong to the photo itself, not
 * to the visit, and a kind of evidence can be added around it.
 */
const evidence = (comentario_evidencia: string) => ({
  comentario_evidencia,
  geolocationimagen: '19.43,-99.13',
  fechaCaptura: moment,
  imagen: image,
});

test('an audit reaches the server as its questionnaires were last finished', async ({ worker }) => {
  const { page, tap, pick, type, takePhoto, reads, goBack } = worker;
  await signIn(worker, 'rendalo');
  await tap('Nueva Cédula');
  await arrive(worker, 'Sucursal Lindavista');

  await expect(page.locator('.next')).toHaveText('Cuestionarios');
  await tap('Cuestionarios');
  await tap('Factores críticos Sin terminar');
  const activities = page.locator('summary');
  // Waiting for all eight activities first means that the loop cannot start on a list that is
  // still being drawn.
  await expect(activities).toHaveCount(8);
  for (const [index, activity] of (await all(activities)).entries()) {
    await worker.unfold(activity);
    // Index 0 counts as false, so the first activity alone gets the anomaly, and with it the
    // demand for a justification.
    await pick('Respuesta:', index ? 'Todo bien' : 'Anomalía encontrada');
    await tap('Guardar respuesta');
    if (!index) {
      await reads('Actividad 1 por favor justifique su respuesta Anomalía encontrada');
      await type('Comentarios sobre actividad:', 'Marca 9 °C');
      await tap('Guardar respuesta');
      await reads(SAVED);
      // With one of eight answered, finishing must name activity 2, unfold it and mark its missing
      // answer.
      await tap('Terminar cuestionario');
      await reads('por favor conteste la actividad 2 antes de tratar de finalizar las actividades');
      await expect(page.locator('details[open] [data-missing]')).toContainText('Respuesta:');
    } else await reads(SAVED);
  }
  // No activity is unfolded here: the loop left the eighth one open, so both photos end up in
  // factors[7].
  await takePhoto('Evidencia fotográfica:');
  await type('Comentario de la foto:', 'Borrosa');
  await tap('Agregar otra foto');
  await reads(SAVED);
  // What was entered after the last save is finished with the rest, as far as it can be saved.
  await takePhoto('Evidencia fotográfica:');
  await type('Comentario de la foto:', 'Termómetro');
  await worker.unfold(activities.nth(1));
  await pick('Respuesta:', 'Medida a tomar o corrección');
  // Two things are unsaved at this moment: the second photo of activity 8 and the changed answer
  // of activity 2. The refusal below shows that the answer came back, and the request shows the
  // photo.
  await page.reload();
  await tap('Terminar cuestionario');
  await reads('Actividad 2 por favor justifique su respuesta Medida a tomar o corrección');
  await type('Comentarios sobre actividad:', 'Se cambió el filtro');
  await tap('Terminar cuestionario');
  await reads('Sus respuestas se guardaron satisfactoriamente');
  await worker.unfold(activities.last());
  // The questionnaire was finished just before, so this deletion changes the working copy only.
  // The screen shows one photo and asks to finish again, while the request still carries both
  // photos of the last finish.
  await page.getByRole('button', { name: 'Eliminar foto' }).first().click();
  await tap('Eliminar');
  await reads('El registro se elimino satisfactoriamente');
  await expect(page.getByText('Todo bien · 1 foto')).toBeVisible();
  await goBack();
  // The two that do not comply are activity 1 with its anomaly and activity 2 with its correction.
  await expect(page.getByText('2 no cumplen · Cambió: falta terminar')).toBeVisible();
  await goBack();

  await tap('Cierre');
  // An unfinished change is a warning and does not block the closing, which goes through further
  // down.
  await reads('Falta terminar: Factores críticos.');
  await worker.rate(2);
  await page.getByText('Mala atención brindada (Técnico)').click();
  // The phone restarts the application while the customer is writing.
  await page.getByLabel('¿Quieres decir algo más?').pressSequentially('Volver en enero');
  await page.reload();
  await reads('Falta terminar: Factores críticos.');
  await closeAndLeave(worker);

  const [sent] = await worker.received('rendalo/guardarReporteAuditoria.php');
  // The day of the schedule varies, so only its hour is compared. mejoraServicio is JSON inside a
  // text, matched by the piece for the ticked reason; there checked has to stand before mensaje.
  expect(sent).toMatchObject({
    datos_cedula_general: [
      {
        tipo_cedula: 'rendalo_auditoria',
        id_cliente: '411',
        nombre_cliente: 'Sucursal Lindavista',
        horario_programado: expect.stringMatching(/ 10:00:00$/),
        calificacion: 2,
        nombre_evalua: 'Eva Luna',
        comentario_cliente: 'Volver en enero',
      },
    ],
    datos_generales: [
      {
        ...photos,
        calendario: '1',
        puesto: 'Gerente',
        fecha_firma: moment,
        mejoraServicio: expect.stringContaining('{"checked":true,"mensaje":"Mala atención brindada (Técnico)"}'),
        datos_cliente: { id_sucursal: 411, zona: 'Norte' },
      },
    ],
    riesgosInminentes: '',
  });
  // Comparing objects would pass with the keys in any order, so the first answer is turned into a
  // list of entries below.
  const factors = sent!.factorCritico as object[];
  expect(factors).toHaveLength(8);
  // The server takes the keys in this order.
  expect(Object.entries(factors[0]!)).toEqual([
    ['indice_pregunta', 0],
    ['texto_pregunta', 'Los alimentos fríos se conservan a 4 °C o menos'],
    ['texto_respuesta', 'Anomalía encontrada'],
    ['texto_asegura', 'Que las bacterias no se multipliquen en refrigeradores y barras frías'],
    ['resta_puntos', 10],
    ['comentario_actividad', 'Marca 9 °C'],
    ['html_input', 'radio'],
    ['evidencias', []],
  ]);
  expect(factors[1]).toMatchObject({ comentario_actividad: 'Se cambió el filtro' });
  // Borrosa was deleted after the last finish and is therefore still here.
  expect(factors[7]).toMatchObject({ evidencias: [evidence('Borrosa'), evidence('Termómetro')] });
});

test('a detector’s maintenance reaches the server', async ({ worker }) => {
  const { page, tap, pick, type, reads, goBack } = worker;
  await signIn(worker, 'otrav');
  await tap('Nueva Cédula');
  // An unscheduled visit is sent with calendario '0' and the fixed time 2000-01-01 00:00:00, where
  // the scheduled audit has '1' and a real hour.
  await page.getByText('Sin programar').click();
  await arrive(worker, 'Hospital San Gabriel');

  await tap('Equipos');
  await tap('VESDA VLF-500');
  for (const [index, activity] of (await all(page.locator('summary'))).entries()) {
    await worker.unfold(activity);
    // Activities 1 to 4 are done and need a photo later; 5 and 6 do not apply and need none. That
    // is why four fields are marked as missing below.
    await pick('¿Se realizó?', index < 4 ? 'Sí' : 'No aplica');
    // A fault can be told even where the activity does not apply: the sixth answer carries both.
    if (index === 5) {
      await pick('¿Se encontró alguna falla?', 'Sí');
      await type('Comentarios sobre falla:', 'Filtro roto');
    }
    await tap('Guardar respuesta');
    await reads(SAVED);
  }
  await tap('Terminar cuestionario');
  await reads('por favor agrega minimo 1 evidencia fotograficas de la actividad 1');
  await expect(page.locator('[data-missing]')).toHaveCount(4);
  // None of these photos is saved by itself. Finishing has to store all four, and Foto 4 is looked
  // for in answers[3].
  for (const [index, activity] of (await all(page.locator('summary'))).slice(0, 4).entries()) {
    await worker.unfold(activity);
    await worker.takePhoto('Evidencia fotográfica:');
    await worker.choose('Tipo de evidencia:', 'Después');
    await type('Comentario de la foto:', `Foto ${index + 1}`);
  }
  await tap('Terminar cuestionario');
  await reads('Sus respuestas se guardaron satisfactoriamente');
  await goBack();
  await goBack();
  await tap('Cierre');
  await closeAndLeave(worker);

  const [sent] = await worker.received('otrav/guardarReporteInformeTecnico.php');
  // No rating was given in this visit, and the request carries 0 for it.
  expect(sent).toMatchObject({
    datos_cedula_general: [{ horario_programado: '2000-01-01 00:00:00', id_cliente: '7101', calificacion: 0 }],
    datos_generales: [{ ...photos, calendario: '0', datos_cliente: { nombre_cliente: 'Hospital San Gabriel' } }],
  });
  const answers = sent!.equipoDetectorAspiracion as object[];
  expect(answers).toHaveLength(6);
  expect(Object.entries(answers[5]!)).toEqual([
    ['indice_pregunta', 5],
    ['texto_pregunta', 'Corrección de fallas.'],
    ['texto_respuesta', 'No aplica'],
    ['html_input', 'select'],
    ['comentario_actividad', ''],
    ['respuesta_falla', 'Sí'],
    ['comentario_respuesta_falla', 'Filtro roto'],
    ['html_input_falla', 'select'],
    ['evidencias', []],
  ]);
  expect(answers[3]).toMatchObject({
    respuesta_falla: '',
    evidencias: [{ tipo_evidencia: 'Después', ...evidence('Foto 4') }],
  });
});

test('a day’s routines reach the server with their evidence', async ({ worker }) => {
  const { page, tap, pick, type, takePhoto, reads, goBack } = worker;
  await signIn(worker, 'temarin');
  await tap('Nueva Cédula');
  await arrive(worker, 'Sucursal Alameda');

  await tap('Cierre');
  await reads('Por favor complete la información del módulo Datos Generales');
  // No module is opened by hand: the refused closing has led to Datos Generales, and this is its
  // Guardar.
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await goBack();

  await tap('Actividades diarias 0 de 2 iniciadas');
  await page.getByText('Desinfectar pantallas y teclados').click();
  await tap('Iniciar actividad');
  // The zone is typed just this once, yet it is expected in ubicacion_zona. The draft has to
  // outlive the mark, the way back and the second start.
  await type('Zona:', 'Cajero 2');
  // What was begun is there again when the activity goes on.
  await tap('Marcar como no iniciada');
  await expect(page.getByText('Sin guardar')).toBeVisible();
  await goBack();
  await tap('Actividades diarias 0 de 2 iniciadas');
  await page.getByText('Desinfectar pantallas y teclados').click();
  await tap('Iniciar actividad');
  await tap('Guardar evidencia');
  await reads('La observación es requerida para continuar con el proceso.');
  await type('Observación:', 'Pantalla rayada');
  await takePhoto('Fotografía:');
  // The photo keeps its place, whatever the phone knows when it is saved.
  await page.context().setGeolocation(null);
  await page.reload();
  // What is complete is stored, whatever becomes of its activity.
  await tap('Marcar como no iniciada');
  // The photos of the documents further down need a position again.
  await page.context().setGeolocation({ latitude: 19.43, longitude: -99.13 });
  // The evidence had an observation and a photo, so it was stored without Guardar evidencia. The
  // bare zone before it only stayed as Sin guardar.
  await expect(page.getByText('1 evidencia')).toBeVisible();
  await tap('Iniciar actividad');
  await goBack();
  await tap('Cierre');
  await reads('por favor complete la información del módulo Actividades Diarias');
  // The closing was refused again and has opened the daily activities, where the second one still
  // has to be started.
  await page.getByText('Barrer la banqueta').click();
  await tap('Iniciar actividad');
  await goBack();

  await tap('Dictamen de áreas');
  await page.getByText('Cajeros').click();
  await tap('Guardar dictamen');
  await reads('Cajeros Debes seleccionar una opción valida');
  await pick('¿El área cuenta con su hoja?', 'Sí');
  await tap('Guardar dictamen');
  await reads('El nombre del documento es requerido');
  // A yes calls for a name and a photo, and both are marked although the message speaks of the
  // name alone.
  await expect(page.locator('[data-missing]')).toHaveCount(2);
  await type('Nombre del documento:', 'Bitácora');
  await takePhoto('Fotografía del documento:');
  await tap('Guardar dictamen');
  await reads(SAVED);
  // The next area has opened.
  await pick('¿El área cuenta con su hoja?', 'Sí');
  await type('Nombre del documento:', 'Rol');
  await takePhoto('Fotografía del documento:');
  await tap('Guardar dictamen');
  await reads(SAVED);
  // No further area opens after the second, so this answers Fachada anew.
  await pick('¿El área cuenta con su hoja?', 'No');
  await tap('Guardar dictamen');
  await reads(SAVED);
  // By a slip of the finger nothing is lost.
  await pick('¿El área cuenta con su hoja?', 'Sí');
  await expect(page.getByLabel('Nombre del documento:').filter({ visible: true })).toHaveValue('Rol');
  // No is saved last, so Fachada goes out with an empty name and photo, although Rol came back on
  // the screen a moment ago.
  await pick('¿El área cuenta con su hoja?', 'No');
  await tap('Guardar dictamen');
  await reads(SAVED);
  await goBack();
  await tap('Cierre');
  await closeAndLeave(worker);

  const [sent] = await worker.received('grupoTemarin/guardarReporteGeneralRutina.php');
  // The larger units have to be zero, so this fits only a time of less than a minute.
  const seconds = expect.stringMatching(/^{"años":0,"meses":0,"dias":0,"horas":0,"minutos":0,"segundos":\d+}$/);
  const placed = { fecha_guardado: moment, geolocalizacion_foto: '19.43,-99.13' };
  // Both activities were started and carry checked '1', but only one has evidence, and the counts
  // expected are one done and one missing out of two.
  expect(sent).toMatchObject({
    datos_cedula_general: [{ tipo_cedula: 'grupoTemarin_reporteGeneralRutinas', id_cliente: 'ALA-1' }],
    datos_generales: [
      { ...photos, id_cliente: 'ALA-1', direccion: 'Av. Juárez 42, Centro, CDMX', fecha_visita: moment },
    ],
    datos_dictamen: [
      { ...placed, area_general: 'Cajeros', dictamen: '1', tipo_documento: 'Bitácora', foto_documento: image },
      { ...placed, area_general: 'Fachada', dictamen: '0', tipo_documento: '', foto_documento: '' },
    ],
    datos_evidencias: [
      {
        ...placed,
        ubicacion_zona: 'Cajero 2',
        observacion: 'Pantalla rayada',
        tiempoTranscurrido: seconds,
        foto: image,
      },
    ],
    datos_rutinaDiaria: [
      {
        activi_especifica: 'Desinfectar pantallas y teclados',
        version_rutina: '3',
        Necesidad_hora: null,
        vespertino: '',
        checked: '1',
        fecha_checked: moment,
      },
      { activi_especifica: 'Barrer la banqueta y retirar grafiti', checked: '1' },
    ],
    datos_cumplimiento_rutina: [
      { conteo_asignadas: 2, conteo_realizadas: 1, conteo_faltante: 1, id_sitio: 'ALA-1', fecha: moment },
    ],
  });
  const [cashMachines, front] = sent!.datos_dictamen as Record<string, unknown>[];
  // The area with a document has an elapsed time, and the one changed to No has null.
  expect([cashMachines!.tiempoTranscurrido, front!.tiempoTranscurrido]).toEqual([seconds, null]);
});

test('a day’s routines give way only to others', async ({ worker }) => {
  const { page, tap, type, reads, goBack } = worker;
  await signIn(worker, 'temarin');
  await tap('Nueva Cédula');
  await arrive(worker, 'Sucursal Alameda');
  await tap('Datos generales');
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  await tap('Actividades diarias 0 de 2 iniciadas');
  await page.getByText('Barrer la banqueta').click();
  await tap('Iniciar actividad');
  // The zone stays unsaved, which leaves two traces to follow: the count of started activities and
  // the words Sin guardar.
  await type('Zona:', 'Entrada');
  await goBack();

  await tap('Datos generales');
  await type('Buscar estación:', 'vallejo');
  await tap('Central de Carga Vallejo');
  await tap('Guardar');
  // A station without routines for the shift is refused before anything is removed, so the count
  // still reads 1 de 2.
  await reads('No se encontraron rutinas asignadas para el turno MATUTINO');
  await goBack();
  await expect(page.getByText('1 de 2 iniciadas')).toBeVisible();

  // The station that was refused waits there as it was chosen.
  await tap('Datos generales');
  await type('Buscar estación:', 'alameda');
  // Typing a name is not choosing it: until the suggestion is tapped, the station cannot be saved.
  await tap('Guardar');
  await reads('Por favor utilice el autocomplete');
  await tap('Sucursal Alameda');
  await tap('Guardar');
  await reads('Estas apunto de eliminar todas las actividades');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  // The accepted station brings fresh routines, even though it is the same one as before. The
  // started activity and its draft are both gone.
  await expect(page.getByText('0 de 2 iniciadas')).toBeVisible();
  await expect(page.getByText('Sin guardar')).toBeHidden();
});

test('a programmed visit of an unknown kind starts nothing', async ({ worker }) => {
  const { page, tap } = worker;
  await signIn(worker, 'rendalo');
  await page.evaluate(async () => {
    // The synchronised visits are changed in the phone's own cache, after signing in, so the
    // server's answers stay as they are. Only categoria differs; the site can still be found and
    // chosen.
    const folder = await caches.open('jsons');
    const visits = await (await folder.match('/jsons/RENDALO/visitasProgramadas.json'))!.json();
    const others = visits.map((visit: object) => ({ ...visit, categoria: 'inventario' }));
    await folder.put('/jsons/RENDALO/visitasProgramadas.json', Response.json(others));
  });
  await tap('Nueva Cédula');
  await arrive(worker, 'Sucursal Reforma');
  await worker.reads('Esta visita es de otro tipo (inventario)');
  await worker.goBack();
  await tap('Menú');
  // The refused visit must leave no report behind, so the counter in the menu stays at 0.
  await expect(page.locator('#contce')).toHaveText('0');
});

test('two companies on one phone keep their lists apart', async ({ worker }) => {
  const { page, goBack, tap } = worker;
  const sites = { rendalo: 'Sucursal Reforma', otrav: 'Centro de Datos Anáhuac' };
  // The first company comes back in the third round, so a list overwritten by the second one would
  // show up there.
  for (const company of ['rendalo', 'otrav', 'rendalo'] as const) {
    await signIn(worker, company);
    await tap('Nueva Cédula');
    await expect(page.getByRole('button', { name: sites[company] })).toBeVisible();
    await goBack();
    await tap('Menú');
    await tap('Cerrar sesión');
    await expect(page.getByText('Iniciar sesión')).toBeVisible();
  }
});
