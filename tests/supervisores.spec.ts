/*
 * Drives the supervisores application in a browser and checks both what it tells its user and what
 * it sends to the server. A test signs in through the worker fixture, taps and types as a user
 * would, and then compares the request captured by received with an expected body. toMatchObject
 * ignores extra properties but wants arrays of exactly the given length, so an expected list also
 * proves that no entry is surplus. The steps of a test build on one another: a refused action
 * leaves a draft or opens the module in which the next step goes on. Tests that expect fixed dates
 * hold the clock at TODAY before they sign in.
 */
import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';
/**
 * Month, day and time parts come without leading zeros, as in 2030-3-5 10:0:0, so one digit must
 * be accepted as well as two. The date is fixed by TODAY; the time of day is left open.
 */
const moment = expect.stringMatching(/^2030-3-5 \d{1,2}:\d{1,2}:\d{1,2}$/);

/** A Tuesday: on a weekend the programme need not be worked. */
const TODAY = new Date('2030-03-05T10:00:00-06:00');

/**
 * The clock is set before signing in, so that the application already starts on TODAY. Waiting for
 * the synchronisation notice keeps later steps from running into lists that are still being
 * downloaded. Inside the function signIn means the fixture's method, which hides this function's
 * own name.
 */
async function signIn({ page, signIn }: Worker) {
  await page.clock.setFixedTime(TODAY);
  await signIn('supervisores');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
}

/**
 * The answers are typed one after another, in the order in which the object names them. That order
 * counts where one field resets another, so keep the calls awaited in sequence and do not gather
 * them in Promise.all.
 */
const fill = async ({ type }: Worker, answers: Record<string, string>) => {
  for (const [label, answer] of Object.entries(answers)) await type(label, answer);
};

/** What a shift leaves to the next one. */
const left = [
  'Nombre del supervisor que entrega:',
  '(Card) Asignadas:',
  '(Card) Se dejan en:',
  'Total de rutinas:',
  'No. de tarjetas de acceso que se dejan:',
  '(Radios) asignadas en:',
  '(Radios) Se dejan en:',
  'Celular y cargador:',
  'Lugar donde se deja la tablet:',
  '(Herramientas) asignadas:',
  '(Herramientas) se dejan en:',
  'Indicar las actividades pendientes:',
];

/**
 * The wait for the file chooser has to begin before the tap, because an event that fires earlier
 * would be missed. It is therefore stored without await, and awaited once the tap has opened the
 * chooser.
 */
async function photographLater({ page, tap }: Worker, what: string) {
  const camera = page.waitForEvent('filechooser');
  await tap(what);
  await (await camera).setFiles('tests/photo.jpg');
}

test('a day’s report reaches the server', async ({ worker }) => {
  const { page, tap, type, pick, takePhoto, reads, goBack } = worker;
  await signIn(worker);
  // Delays each position by three seconds, so the arrival below is sent with coordinates only if
  // the application waits for them. The bind is needed because the browser's method refuses to run
  // detached from navigator.geolocation. The replacement lasts until the page is loaded anew.
  await page.evaluate(() => {
    const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
    navigator.geolocation.getCurrentPosition = (...asked) => setTimeout(() => find(...asked), 3000);
  });
  await tap('Nueva Cédula');
  // The first attempt is made without a photo in order to see the refusal; the same button
  // succeeds once the photo is there.
  await tap('Ya llegué');
  await reads('La fotografía es requerida para este proceso');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await reads('Se envió la información de inicio del servicio');
  const [start] = await worker.received('pelmo2/guardarInicioCedulaReporteGeneral.php');
  expect(start).toMatchObject({
    datos_inicio_cedula: [
      {
        nombre_usuario: 'Hospital Santa Elena',
        turno: 'Matutino',
        geolocalizacion_entrada: '19.43,-99.13',
        id_cliente: '5101',
        foto_inicio: image,
      },
    ],
  });

  // Nothing is missing at the closing once each of these is done.
  await tap('Cierre');
  // A refused closing leads straight into the module that it complains about, so the steps after
  // such a message work there without opening it from the menu.
  await reads('No han realizado las actividades marcadas en el programa de limpieza');
  const cleaner = page.locator('details').filter({ hasText: /\d críticas/ });
  await cleaner.locator('summary').click();
  // One choice ticks the three critical activities together, which the counter confirms with 3 de
  // 3. The activity clicked afterwards is a general one, and these four are what the report must
  // show as checked at the end of this test.
  await pick('Actividades realizadas:', 'Críticas');
  await expect(cleaner).toContainText('3 de 3 críticas');
  await cleaner.getByText('Desengrasar mesas y barra').click();
  await type('Comentario general:', 'Sin agua de 9 a 10');
  // Leaving is refused while activities are ticked without saying who did them. The page stays
  // open, so the missing answer can be picked and the second attempt goes through.
  await goBack();
  await reads('debe especificar el tipo de personal que realizo las actividades (Plantilla o Apoyo).');
  await pick('Personal que las realizó:', 'Apoyo');
  await goBack();

  await tap('Cierre');
  await reads('Complete la información en el módulo de Maquinaria');
  await page.getByText('Pulidora de alta velocidad').click();
  // There is such a checkbox for more than one machine, and those in closed details are still in
  // the document. The filter for visible ones leaves the box of the machine that was just opened.
  await page.getByLabel('Disponible en el turno').filter({ visible: true }).uncheck();
  // Goes away without saving on purpose: the change must survive as a draft, and the Maquinaria
  // menu must say that it is unsaved.
  await goBack();
  await tap('Maquinaria');
  await expect(page.getByText('Sin guardar')).toBeVisible();
  await tap('Disponibilidad');
  await page.getByText('Pulidora de alta velocidad').click();
  // The hyphen, the colon and the question mark are there to be removed: the report is expected to
  // carry this text as ÁREA2 sin cable, with its accent kept.
  await type('Observaciones:', 'ÁREA-2: sin cable?');
  const washer = page.locator('details').filter({ hasText: 'Lavadora de pisos' });
  await washer.locator('summary').click();
  // Saving accepts a machine that is unavailable without an observation, but the closing does not
  // count the module as complete. The polisher passes because it has an observation; the washer
  // passes after it is ticked as available again.
  await washer.getByRole('checkbox').uncheck();
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await goBack();
  await tap('Cierre');
  await reads('Complete la información en el módulo de Maquinaria');
  await washer.locator('summary').click();
  await washer.getByRole('checkbox').check();
  await tap('Guardar');
  await reads(SAVED);
  // One step back is enough here, since the closing opened this form directly. Above it took two,
  // because the way in led through the Maquinaria menu.
  await goBack();

  await tap('Limpieza correctiva');
  await fill(worker, { 'Solicitud:': 'Derrame', 'Observaciones:': 'Pasillo 3' });
  await takePhoto('Fotografía antes:');
  // With the photo from before the work alone the ticket can be saved, but it stays pending and
  // holds up the closing until the photo from afterwards is added.
  await tap('Guardar datos');
  await reads(SAVED);
  await goBack();
  await tap('Cierre');
  await reads('Se encontraron 1 tickets emergentes pendientes por atender');
  await photographLater(worker, 'Foto después');
  await expect(page.getByText('Pendiente')).toHaveCount(0);
  // After the first photo the button has a new label, and a photo can still be replaced although
  // the ticket no longer counts as pending.
  await photographLater(worker, 'Tomar otra: Foto después');
  await goBack();

  await tap('Acuerdos');
  for (const agreed of ['Pulir el vestíbulo', 'Cambiar filtros']) {
    await fill(worker, { 'Acuerdo:': agreed, 'Fecha compromiso:': '2030-03-08' });
    await pick('Urgencia:', 'Alta');
    await tap('Guardar datos');
    await reads(SAVED);
  }
  await tap('Agregar evidencia');
  await tap('Guardar');
  await reads(SAVED);
  // An array given to toHaveText also fixes the number of elements: exactly one item may be in
  // this list, and it is the first of the two agreements.
  await expect(page.locator('#tabla_PELMO12b li')).toHaveText([/Pulir el vestíbulo/]);
  await goBack();

  await tap('Cierre');
  await reads('Complete la información en el módulo de Entrega turno');
  // The first label is left out so that the refusal can be seen to name that very field. The photo
  // is asked for only after the text fields are complete, hence the three attempts to save.
  for (const label of left.slice(1)) await type(label, 'Caseta');
  await tap('Guardar datos');
  await reads('Nombre del supervisor que entrega: es requerido para este proceso');
  await type(left[0]!, 'Iris Vela');
  await tap('Guardar datos');
  await reads('La fotografía: es requerida para este proceso');
  await takePhoto('Fotografía:');
  await tap('Guardar datos');
  await reads(SAVED);
  await goBack();

  await tap('Materiales');
  await tap('Pedido de materiales');
  // Typed without its accent, the word must still find Jabón.
  await type('Material:', 'jabon');
  // Typing a name is not choosing a material: until an entry of the list is tapped, saving is
  // refused even with a quantity and a name filled in.
  await fill(worker, { 'Cantidad a pedir:': '7', 'Nombre de quien solicita:': 'Iris Vela' });
  await tap('Guardar datos');
  await reads('Selecciona un material');
  await tap('JAB-20 Jabón líquido para manos');
  // Choosing a material puts the quantity back to 0, so the 7 typed before is gone. A quantity
  // therefore has to be typed after the material.
  await expect(page.getByLabel('Cantidad a pedir:')).toHaveValue('0');
  await type('Cantidad a pedir:', '20');
  await tap('Guardar datos');
  await reads(SAVED);
  await expect(page.getByText('Presupuesto utilizado: 68.8 %')).toBeVisible();
  // A material that is already in the order is refused instead of being added up. This refused
  // entry stays in the form, which is why the closing later warns about unsaved data in Pedido de
  // materiales.
  await type('Material:', 'jabon');
  await tap('JAB-20 Jabón líquido para manos');
  await type('Cantidad a pedir:', '1');
  await tap('Guardar datos');
  await reads('Este material ya está en el pedido');
  await tap('Pedir varios de la lista');
  await expect(page.getByLabel('Jabón líquido para manos')).toHaveValue('20');
  // The list edits the same order as the form, so the soap appears with its 20. Emptying the field
  // takes it out: the report has no JAB-20 among the requested materials, and the budget used
  // falls from 68.8 % to 15.9 %.
  await fill(worker, { 'Jabón líquido para manos': '', 'Papel higiénico jumbo': '1', 'Bolsa negra 90 × 120': '10' });
  await type('Escoba de 14"', '1');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await expect(page.getByText('Presupuesto utilizado: 15.9 %')).toBeVisible();
  await goBack();
  await tap('Entrada de materiales');
  // Nothing is saved with a button here: the quantities are kept when the page is left. Emptying
  // the chlorine on the second visit removes its line, so that the report holds the soap alone.
  await fill(worker, { 'Jabón líquido para manos': '6', 'Cloro al 6 %': '2' });
  await goBack();
  await tap('Entrada de materiales');
  await type('Cloro al 6 %', '');
  await goBack();
  await goBack();

  await tap('Maquinaria');
  await tap('Tickets');
  // The screen shows single spaces, while the report is expected to carry the name with two spaces
  // before pisos, percent-encoded as %20%20. Do not tidy the expected name to match this label.
  await tap('Lavadora de pisos - TN-48211 - T300');
  await pick('Tipo de ticket:', 'Correctivo');
  await type('Comentarios:', 'No enciende');
  await takePhoto('Fotografía:');
  await tap('Guardar datos');
  await reads(SAVED);
  await goBack();
  await goBack();

  await tap('Cierre');
  await expect(page.locator('#nivel_asistencias')).toHaveText('95.83 %');
  // The signature alone is not enough; the closing also wants the name of whoever received the
  // service.
  await worker.sign();
  await tap('Terminar servicio');
  await reads('Todos los campos son obligatorios');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await tap('Terminar servicio');
  // No tap lies between these two messages: the warning about unsaved data does not prevent the
  // report from being sent.
  await reads('Hay datos sin guardar en: Pedido de materiales');
  await reads('Se envió la información de su reporte!');

  const [sent] = await worker.received('pelmo2/guardar_reporte_general.php');
  // The due dates follow from TODAY, a Tuesday: the weekly routine ends on Sunday 10 March, the
  // monthly and the quarterly one on 31 March. The rating is N/A and the survey list empty because
  // nobody answered the survey. The name of the person who asks for material was typed in the
  // single form, yet it also stands on a line that was added through the list.
  expect(sent).toMatchObject({
    datos_cedula_general: [
      {
        tipo_cedula: 'reporte_general',
        nombre_usuario: 'Hospital Santa Elena Matutino',
        id_cliente: '5101',
        nombre_cliente: 'Hospital Santa Elena',
        fecha_salida: moment,
        nombre_evalua: 'Eva Luna',
        calificacion: 'N/A',
        comentario_cliente: 'N/A',
      },
    ],
    datos_generales_pelmo2: [
      { foto_inicio: image, cliente: 'Hospital Santa Elena', turno: 'Matutino', firma_cliente: image },
    ],
    programa_limpieza_otros_filtrado_periodo: [
      { semanal: '1', mensual: '0', fecha_vencimiento: '2030-03-10', checked: '0' },
      { semanal: '0', mensual: '1', fecha_vencimiento: '2030-03-31' },
      { trimestral: '1', fecha_vencimiento: '2030-03-31' },
    ],
    ProgramLimpComent: [{ comentgeneral: 'Sin agua de 9 a 10' }],
    checklist: [
      { nombre_material: '31', disponible: 1, comentariocheck: ' ', encargado: 'Matutino' },
      { nombre_material: '32', disponible: 0, comentariocheck: 'ÁREA2 sin cable' },
    ],
    tickets: [
      { nombre_maquina: 'Lavadora%20de%20%20pisos', no_serie: 'TN-48211', foto_ticket: image, fecha_registro: moment },
    ],
    TicketsLimpieza: [{ solicitud: 'Derrame', evidencia: image, evidencia_desp: image, fecha_atencion: moment }],
    solicitud_material: [
      { codigo_material: 'PAP-12', cantidad_solicitada: 1 },
      { codigo_material: 'BOL-90', cantidad_solicitada: 10, precio_unitario: '48.00', quiem_solicita: 'Iris Vela' },
      // What has no code is known by its name.
      { codigo_material: 'Escoba de 14"', cantidad_solicitada: 1, precio_unitario: '1,045.00' },
    ],
    entrada_materiales: [{ codigo_material: 'JAB-20', cantidad_entrada: 6 }],
    entrega_turno: [{ nombre_entrega: 'Iris Vela', activi_pendi: 'Caseta', obser_gene: '', foto_evi: image }],
    encuesta_pelmo2: [],
  });
  const routines = sent!.programa_limpieza_filtrado_dia_semana as Record<string, string>[];
  // Compares the hours with a sorted copy of themselves. map makes a new array for each side, so
  // sort does not touch the one being checked. Text order equals time order as long as hours have
  // two digits.
  expect(routines.map(({ hora }) => hora!.slice(0, 5))).toEqual(routines.map(({ hora }) => hora!.slice(0, 5)).sort());
  expect(routines.filter(({ checked }) => checked === '1').map(({ zona }) => zona)).toEqual([
    'Crítica',
    'Crítica',
    'Crítica',
    'General',
  ]);
});

test.describe('while the lists do not arrive', () => {
  // An aborted route ends as net::ERR_FAILED in the browser, and this option announces that
  // complaint to the fixture for the tests in this block.
  test.use({ complaints: ['ERR_FAILED'] });

  test('a shift waits for its cleaning programme', async ({ worker }) => {
    const { page, tap, takePhoto, reads, goBack } = worker;
    const programme = '**/concentradoVersionesProgramaLimpieza.json';
    // The clock and the sign-in are done by hand, since the helper signIn waits for a completed
    // synchronisation, which is what this test withholds.
    await page.clock.setFixedTime(TODAY);
    await page.route(programme, (route) => route.abort());
    await page.route('**/concentradoVersionesRutinasEspeciales.json', (route) => route.abort());
    await worker.signIn('supervisores');
    await tap('Nueva Cédula');
    await takePhoto('Fotografía de llegada:');
    await tap('Ya llegué');
    await reads('Todavía no llega el programa de limpieza.');
    // The programme is let through while the special routines stay blocked. The synchronisation
    // thus still reports a failure, although it brings the one list without which no shift can
    // start.
    await page.unroute(programme);
    await goBack();
    await tap('Menú');
    await tap('Sincronizar datos');
    await reads('No se actualizaron los datos');
    await tap('Nueva Cédula');
    await takePhoto('Fotografía de llegada:');
    await tap('Ya llegué');
    // Missing special routines lead to a question and not to a refusal: the shift starts once it
    // is answered.
    await reads('¿Quieres iniciar sin ellas?');
    await reads('Se envió la información de inicio del servicio');
    await tap('Programa de limpieza');
    // The total has to begin with a digit other than 0, so a programme that came without
    // activities would fail here.
    await expect(page.getByRole('button', { name: 'Actividades diarias' })).toContainText(/0 de [1-9]/);
  });
});

test('a list on its way is no empty one', async ({ worker }) => {
  const { page, tap } = worker;
  // The empty function satisfies the compiler until the promise hands over its resolve. A promise
  // runs its executor at once, so arrives is the real one before the route is registered.
  let arrives = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrives = resolve;
  });
  // Holds the request open until arrives is called, then lets it go to its ordinary answer. In
  // between the page must say that the list is still coming, not that there are no orders.
  await page.route('**/materiales_aprobacion_pedido.json', (route) => arrived.then(() => route.continue()));
  await worker.signIn('supervisores');
  await tap('Menú');
  await tap('Historial de pedidos');
  await expect(page.getByText('Esta lista todavía se está descargando')).toBeVisible();
  arrives();
  await expect(page.getByRole('button', { name: 'Pedido 1204' })).toBeVisible();
});

test('a machine that is in no list keeps what was typed of it', async ({ worker }) => {
  const { page, tap, type, takePhoto, reads } = worker;
  await signIn(worker);
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await tap('Reporte de un solo tema');
  await tap('Maquinaria');
  await tap('Máquinas recibidas');
  await type('Máquina:', 'Pulidora de alta');
  await tap('Pulidora de alta velocidad');
  await expect(page.getByLabel('Serie:')).toHaveValue('PU-10934');
  // A name that is not in the list clears the serial number of the machine chosen before.
  // Otherwise PU-10934 would be reported for a different machine.
  await type('Máquina:', 'Barredora de pario');
  await expect(page.getByLabel('Serie:')).toHaveValue('');
  await fill(worker, { 'Serie:': 'B-7', 'Marca:': 'Karvel', 'Modelo:': 'BX' });
  // Corrects one letter of a name that is still in no list. Unlike the change above, this must
  // leave the typed serial number, brand and model alone.
  await type('Máquina:', 'Barredora de patio');
  await fill(worker, { 'Nombre de quien recibe:': 'Iris Vela', 'Propietario:': 'Vantu' });
  await type('Encargado del mantenimiento:', 'Karvel');
  await tap('Guardar datos');
  await reads(SAVED);
  // The cells may be separated by line breaks, and the s flag lets the dots match across them.
  await expect(page.locator('#tabla_registros')).toContainText(/Barredora de patio.*B-7.*Karvel.*BX/s);
});

test('a report on one topic reaches the server', async ({ worker }) => {
  const { page, tap, type, takePhoto, reads, goBack } = worker;
  await signIn(worker);
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await tap('Reporte de un solo tema');
  await tap('Entrega de turno');
  await tap('Datos generales');
  await type('Encargado de turno:', 'Iris Vela');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await tap('Entrega de turno');
  for (const label of left) await type(label, 'Caseta');
  await takePhoto('Fotografía:');
  await tap('Guardar datos');
  await reads(SAVED);
  await goBack();

  // It can be left and gone on with.
  await goBack();
  await goBack();
  await tap('Menú');
  // Continues the report from the menu after leaving it completely; what was typed before has to
  // be there still, since nothing of the handover is entered again.
  await tap('Continuar cédula 1');
  await page.locator('#EntregaTurno .row').click();
  await tap('Cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quien recibe el servicio:', 'Eva Luna');
  await tap('Terminar servicio');
  await reads('Todos los campos son obligatorios');
  // This first signature is the customer's. The one further down, after the exit photo, belongs to
  // the specialist, and the report carries them in separate fields.
  await worker.sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  // Ending takes two stages: the customer's name and signature close the service, then the visit
  // itself wants an exit photo and a signature, asked for in that order.
  await tap('Terminar');
  await reads('La fotografia es obligatoria');
  await takePhoto('Fotografía de salida:');
  await tap('Terminar');
  await reads('La firma es obligatoria');
  await worker.sign();
  await tap('Terminar');
  await reads('Ya se envio tu visita!');

  const [sent] = await worker.received('pelmo2/guardarEntregaTurno.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'EntregaTurno', nombre_evalua: 'Eva Luna', fecha_salida: moment }],
    datos_entrega: [{ Valor: 0, nombre_entrega: 'Caseta', herramientas_asign: 'Caseta', activi_pendi: 'Caseta' }],
    datos_generales: [
      {
        Valor: 0,
        foto_inicio: image,
        cliente: 'Hospital Santa Elena',
        firma_cliente: image,
        foto_salida: image,
        encargado_turno: 'Iris Vela',
        turno: 'Matutino',
        firma_especialista: image,
      },
    ],
  });
  // A separate check is needed because toMatchObject says nothing about extra properties. A photo
  // was taken for the handover, but this script must not receive it as foto_evi, whereas the
  // report of a whole day does.
  expect(Object.keys((sent!.datos_entrega as object[])[0]!)).not.toContain('foto_evi');
});

test('what arrives of an order reaches the server', async ({ worker }) => {
  const { page, tap, type, pick, takePhoto, reads, goBack } = worker;
  await signIn(worker);
  const openOrders = async () => {
    await tap('Menú');
    await tap('Historial de pedidos');
  };
  const order = (number: string) => page.getByRole('button', { name: `Pedido ${number}` }).click();
  await openOrders();
  // Both refused orders leave the list open, so the next one can be tapped directly. One is past
  // its time, the other has not been approved.
  await order('1198');
  await reads('Ya no puedes ingresar este pedido');
  await order('1211');
  await reads('No puedes realizar el ingreso del material porque no se ha aprobado');
  await order('1204');
  await type('Jabón líquido para manos', '6');
  await type('Nombre de quien recibe:', 'Iris Vela');
  await goBack();

  // The same order goes on in the same report.
  await order('1204');
  await expect(page.getByLabel('Jabón líquido para manos')).toHaveValue('6');
  await pick('¿El pedido llegó completo?', 'No');
  await tap('Terminar');
  await reads('La fotografia es obligatoria');
  await takePhoto('Fotografía del material:');
  await tap('Terminar');
  // Waits for the question without answering it, so that the reload comes while the receipt is
  // complete but unsent.
  await expect(page.getByText('esto enviará la información')).toBeVisible();
  // A phone that ends the application here has not ended the receipt.
  await page.reload();
  await tap('Terminar');
  await reads('esto enviará la información');
  await reads('Se envió la información de su reporte!');

  const [sent, ...more] = await worker.received('guardarReporteGeneralEntradaMaterial_7_5_39.php');
  // The receipt was ended twice, before and after the reload, yet it may reach the server just
  // once.
  expect(more).toEqual([]);
  const name = 'Hospital Santa Elena | Materiales | Matutino';
  expect(sent).toMatchObject({
    datos_cedula_general: [
      {
        tipo_cedula: 'Materiales',
        id_cliente: '1204',
        nombre_usuario: name,
        horario_programado: null,
        fecha_salida: null,
      },
    ],
    datos_entrada_materiales: [
      {
        Valor: 0,
        id_pedidoDetalle: '1204-1',
        id_pedido: '1204',
        id_sitio: '5101',
        nombre_sitio: name,
        estado_completo: 1,
        nombre_recibe: 'Iris Vela',
        foto_entrada_material: image,
        fecha_entrada: moment,
      },
    ],
    entrada_materiales: [
      { Valor: 0, id_pedido: '1204', sitio: 'Hospital Santa Elena', codigo_material: 'JAB-20', cantidad_entrada: 6 },
    ],
  });
});

test('what a customer asks for without a network waits on the phone', async ({ worker }) => {
  const { page, tap, type, takePhoto, reads } = worker;
  await signIn(worker);
  await tap('Tickets de limpieza');
  // The connection is cut after the page has been opened, so that it is the sending which finds no
  // network.
  await worker.goOffline();
  await fill(worker, { 'Solicitud:': 'Vidrios rotos', 'Observaciones:': 'Acceso 2' });
  await takePhoto('Fotografía:');
  await tap('Levantar Ticket');
  await reads('tu solicitud quedará en espera');
  await worker.goOnline();

  // The next shift hands it over.
  await worker.goBack();
  await tap('Menú');
  await tap('Cerrar sesión');
  await expect(page.getByText('Tienes un registro sin enviar')).toBeVisible();
  // The first tap brings a warning about the unsent record, the second logs out all the same. The
  // waiting ticket must outlast the session, because the next user finds it.
  await tap('Cerrar sesión');
  await worker.enter('ejecutivos');
  await tap('Tickets de limpieza');
  const waiting = page.locator('#body_tickets li');
  // Has to be in place before the click. It holds back the server's answer until the returned
  // function is called, which gives the test time to leave the page and come back.
  const answer = await worker.answersLate('guardarTicketCliente.php');
  await waiting.getByRole('button', { name: 'Levantar Ticket' }).click();
  // As long as it is on its way nobody can send it again, and the next one can be written.
  await expect(waiting).toHaveCount(0);
  await worker.goBack();
  await tap('Tickets de limpieza');
  await type('Solicitud:', 'Baño tapado');
  await expect(waiting).toHaveCount(0);
  answer();
  await reads('Se levanto el ticket # TKC-');
  // The late answer concerns the old ticket and must not clear the text that was typed for a new
  // one in the meantime.
  await expect(page.getByLabel('Solicitud:')).toHaveValue('Baño tapado');
  await expect(waiting).toHaveCount(0);

  // The phone throws the application away while another ticket is being closed.
  const tickets = page.locator('#lista_tickets').getByRole('button');
  // Leaves a comment on the second ticket and then drops the page. The first ticket is opened
  // afterwards and must ask for its own comment instead of taking over Secado. The locator still
  // works after the reload because it is looked up anew at each use.
  await tickets.nth(1).click();
  await type('Comentario general:', 'Secado');
  await page.goto('about:blank');
  await page.goto('menu.html');
  await tap('Tickets de limpieza');
  await tickets.first().click();
  await tap('Cerrar ticket');
  await reads('Debes de llenar el campo de comentario general');
  // The two marks belong to the comment and the photo, which are then supplied before the ticket
  // can be closed.
  await expect(page.locator('[data-missing]')).toHaveCount(2);
  await type('Comentario general:', 'Recogidos');
  await takePhoto('Fotografía después:');
  await tap('Cerrar ticket');
  await reads('Se ha cerrado el ticket');
  await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();

  expect(await worker.received('pelmo2/guardarTicketCliente.php')).toMatchObject([
    { datos_tickets: [{ solicitud: 'Vidrios rotos', fotografia_antes: image, id_sitio: '5101' }] },
  ]);
  expect(await worker.received('pelmo2/cerrarTicketLimpiezaCliente.php')).toMatchObject([
    { comentario_general: 'Recogidos', fotografia_despues: image },
  ]);
});

test('a machine’s ticket is found by its site and closed', async ({ worker }) => {
  const { page, tap, type, reads } = worker;
  await signIn(worker);
  await tap('Tickets Maquinaria');
  await type('Sitio:', 'nadie');
  await expect(page.getByText('Sitio NO Encontrado')).toBeVisible();
  await type('Sitio:', 'encinos');
  const ticket = page.getByRole('button', { name: 'Plaza Los Encinos' });
  // The first request is answered with a JSON null and nothing else; times: 1 lets the second
  // opening reach the ordinary answer. Without data there must be no button for closing either.
  await page.route('**/getDataTicketMaquinaria.php*', (route) => route.fulfill({ body: 'null' }), { times: 1 });
  await ticket.click();
  await expect(page.getByText('No hay datos para mostrar')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cerrar ticket' })).toHaveCount(0);
  await worker.goBack();
  await ticket.click();
  await expect(page.getByText('No succiona')).toBeVisible();
  const close = page.getByRole('button', { name: 'Cerrar ticket' });
  const answer = await worker.answersLate('cerrarTicketMaquinaria.php');
  // Starts listening before the click and is awaited afterwards, so the request cannot slip past.
  // Its answer is still held back at that point.
  const closed = page.waitForRequest('**/cerrarTicketMaquinaria.php');
  await close.click();
  expect((await closed).postData()).toBe('id_ticket=802');
  // Nobody who does not wait for the answer can close it a second time.
  await page.getByRole('button', { name: 'Regresar' }).click();
  await ticket.click();
  await close.click();
  await expect(page.getByText('Ya se está enviando')).toBeVisible();
  answer();
  await reads('Se ha cerrado el ticket');
});
