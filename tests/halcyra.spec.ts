/*
 * Checks service orders from arrival to the server's record, along with tickets, work without a
 * network and lists that fail to load. The four plain kinds of service share one test body: the
 * roads table gives each its steps and its expected lists, while choose() and closeAndLeave() do
 * the beginning and the end. The programmed preventive service is written out on its own because
 * it mixes tickets, a change of service and a refused upload. The last tests cover an order whose
 * units arrive late and a ticket reported outside a visit.
 */
import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';

async function choose({ page, tap, type, takePhoto }: Worker, order: string) {
  await tap('Nueva Cédula');
  await type('Cliente:', order);
  await page.getByRole('button', { name: new RegExp(order) }).click();
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
}

/**
 * Expects the closing page to be open. The first attempt has no name and must be refused. With
 * rated false the question must not be on the page at all. The callbacks run at fixed moments:
 * meanwhile while the warning about the exit photo still stands, afterwards between that warning
 * and the word that the report was sent.
 */
async function closeAndLeave(
  { page, tap, type, reads, rate, sign }: Worker,
  { rated = true, meanwhile = async () => {}, afterwards = async () => {} } = {},
) {
  await tap('Terminar servicio');
  await reads('Por favor ingresa el nombre de quien recibe el servicio');
  await type('Nombre de quién recibió el servicio:', 'Carla Rojas');
  await type('Cargo de quién recibió el servicio:', 'Jefa de cocina');
  await sign();
  if (rated) await rate(5);
  else await expect(page.getByText('Evalúe nuestro servicio')).toHaveCount(0);
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await expect(page.getByText('La foto de salida esta vacía')).toBeVisible();
  await meanwhile();
  await reads('La foto de salida esta vacía');
  await afterwards();
  await reads('Enviado!');
}

/** Opens one of several things to photograph, and fills it. */
async function fillItem({ page, tap, type, takePhoto, reads }: Worker, title: string, says: string, photoless = false) {
  await page.locator('summary').filter({ hasText: title }).click();
  await type('Observaciones:', `${title}, bien`);
  // An item that needs a photo is first saved without one, to see it refused; the observation
  // typed before must survive that, as it is not typed again.
  if (!photoless) {
    await tap('Guardar');
    await reads('Te hace falta tomar la fotografía');
    await takePhoto('Fotografía:');
  }
  await tap('Guardar');
  await reads(says);
}

async function addPhoto({ tap, type, takePhoto, reads }: Worker, photo: string, observation: string, text: string) {
  await takePhoto(photo);
  await type(observation, text);
  await tap('Guardar');
  await reads(SAVED);
}

/**
 * The part of the record that is the same for the four roads. The exit photo is empty because
 * closeAndLeave() goes past the warning without taking one.
 */
const order = {
  orden_servicio: 'OS-7400',
  local: 'Marea Miraflores',
  foto_entrada: image,
  firma_cliente: image,
  foto_salida: '',
};
/**
 * The second unit has no place listed here. toMatchObject does not look at what is left out, so
 * only the installation, which sets one, checks it.
 */
const units = [
  { modelo: 'Halcyra GT 200', marca: 'Tambo 20 L', ubicacion: 'Cocina' },
  { modelo: 'Nivelador de pH', marca: 'Bidón 10 L' },
];

interface Road {
  report: string;
  /**
   * Starts on the page of the chosen service and must end there too, since the caller taps Cierre
   * next.
   */
  fills(worker: Worker): Promise<void>;
  sent: [path: string, lists: object];
}

const roads: Road[] = [
  {
    report: 'Reposición',
    async fills(worker) {
      const { page, tap, type, choose, takePhoto, reads, goBack } = worker;
      await tap('Equipos y cantidades');
      // Each quantity becomes a row of its own, with null for the other one: 5 kits in the first
      // row, 1 unit in the second. The observation goes with the first row alone.
      await type('Kits de microorganismos:', '5');
      await type('Unidades para el nivelador de pH:', '1');
      await type('Observaciones:', 'Sin fugas');
      await takePhoto('Foto antes de la reposición');
      await choose('Tipo de fotografía:', 'Antes de la revisión');
      await tap('Guardar foto');
      await reads('Te hace falta tomar la fotografía');
      await takePhoto('Foto de la revisión:');
      await tap('Guardar foto');
      await reads(SAVED);
      await goBack();
      await tap('Evidencias');
      await fillItem(worker, 'Panel de control', SAVED);
      await goBack();
      // The warning does not hold the worker back: the heading of the service is on screen right
      // after it.
      await reads('Aun no agregas las evidencias que son obligatorias');
      await expect(page.getByRole('heading', { name: 'Reposición' })).toBeVisible();
    },
    sent: [
      'guardar_Reposicion.php',
      {
        datos_generales_halcyra: [order],
        datos_equipos_halcyra: units,
        reposicion_halcyra: [
          { kit_micro: '5', nivelador: null, observaciones: 'Sin fugas' },
          { kit_micro: null, nivelador: '1', observaciones: null },
        ],
        evidencias_halcyra: [
          { page: 2, comentario: 'Foto antes de la reposición', foto: image },
          { page: 9, comentario: 'Panel de control, bien', foto: image },
        ],
        fotografias_reposicion_revision: [{ tipo_fotografia: 'Antes de la revisión', fotografia: image }],
      },
    ],
  },
  {
    report: 'Correctivo',
    async fills(worker) {
      const { page, tap, type, pick, reads, goBack } = worker;
      await tap('Mantenimiento');
      await type('Reparación a realizar:', 'Cambio de bomba');
      await tap('Guardar');
      await reads('Falta indicar si se válido el funcionamiento.');
      await pick('¿Se validó el funcionamiento?', 'Sí');
      await tap('Guardar');
      await reads(SAVED);
      await goBack();
      await tap('Evidencias');
      await addPhoto(worker, 'Foto del mantenimiento:', 'Observación:', 'Bomba nueva');
      await page.getByRole('tab', { name: 'Prueba' }).click();
      // This text is left without being saved, and the photo is then added without choosing the
      // tab again. Two evidences are expected, pages 8 and 9, so the abandoned text must not
      // become a third.
      await type('Observación:', 'Dosifica');
      await goBack();
      await tap('Evidencias');
      await addPhoto(worker, 'Foto del equipo funcionando:', 'Observación:', 'Dosifica');
      await expect(page.getByText('Dosifica')).toBeVisible();
      await goBack();
    },
    sent: [
      'guardarCorrectivo_7_5_65.php',
      {
        datosGeneralesHalcyra: [order],
        datos_equipos_halcyra: units,
        evidencias_halcyra: [
          { page: 8, comentario: 'Bomba nueva', foto: image },
          { page: 9, comentario: 'Dosifica' },
        ],
        mmto_correctivo: [{ reparacion: 'Cambio de bomba', funcionamiento: 'Si' }],
        tickets_halcyra: [],
      },
    ],
  },
  {
    report: 'Instalación',
    async fills(worker) {
      const { page, tap, type, goBack } = worker;
      await tap('Ubicación de los equipos');
      await tap('Ubicar Nivelador de pH');
      await type('Ubicación:', 'Azotea');
      await tap('Guardar');
      await expect(page.getByText('Azotea')).toBeVisible();
      // Deleting cannot be undone, so the page asks first. After cancelling, both units must still
      // be in the record.
      await page.getByRole('button', { name: 'Eliminar' }).first().click();
      await expect(page.getByText('El equipo no se puede volver a agregar')).toBeVisible();
      await tap('Cancelar');
      await goBack();
      await expect(page.locator('.tour .done')).toHaveCount(2);
      await tap('Después de la instalación');
      // An empty comment is sent as 'Sin comentario', not as an empty string.
      await addPhoto(worker, 'Fotografía:', 'Comentario:', '');
      await goBack();
    },
    sent: [
      'guardarInstalacion_7_5_65.php',
      {
        datosGeneralesHalcyra: [order],
        evidencias_halcyra: [{ page: 12, comentario: 'Sin comentario', foto: image }],
        datos_equipos_halcyra: [units[0], { ...units[1], ubicacion: 'Azotea' }],
      },
    ],
  },
  {
    report: 'Flow',
    async fills(worker) {
      const { page, tap, type, reads, goBack } = worker;
      await tap('Datos generales');
      await type('Teléfono 2:', '');
      await tap('Guardar');
      await reads('Ingresa el teléfono 2');
      await type('Teléfono 2:', '999');
      await tap('Guardar');
      await reads(SAVED);
      await goBack();
      await tap('Checklist del equipo');
      await fillItem(worker, 'Equipo al llegar', 'Datos guardados correctamente');
      // The same item is open after a restart.
      await page.reload();
      // The second save must be an update. A new entry would put page 1 into the record twice, and
      // the expected list has just two items, pages 1 and 7.
      await tap('Guardar');
      await reads('Datos actualizados correctamente');
      await fillItem(worker, 'Observaciones generales', 'Datos guardados correctamente', true);
      // This is the browser's own way back, not the button used elsewhere through the worker, and
      // the same warning must appear.
      await page.goBack();
      await reads('Aun no agregas las evidencias que son obligatorias');
    },
    sent: [
      'guardarHalcyraFlow_7_5_72.php',
      {
        datosGenerales: [{ ...order, telefono2: '999', tipo_servicio: 'Flow' }],
        datosEquipos: units,
        datosEvidencias: [
          { page: 1, comentario: 'Equipo al llegar, bien', foto: image },
          { page: 7, comentario: 'Observaciones generales, bien', foto: '' },
        ],
      },
    ],
  },
];

for (const { report, fills, sent } of roads) {
  test(`${report}: from the order to the server`, async ({ worker }) => {
    await worker.signIn('halcyra');
    await choose(worker, 'OS-7400');
    await worker.tap(report);
    await fills(worker);
    await worker.tap('Cierre');
    await closeAndLeave(worker);
    const [path, lists] = sent;
    // The array has one element, so a report sent twice would fail here as surely as one never
    // sent.
    expect(await worker.received(path)).toMatchObject([
      {
        datosCedulaGeneral: [
          { id_cliente: '2301', nombre_cliente: 'Grupo Marea S.A.C. Marea Miraflores', calificacion: 5 },
        ],
        ...lists,
      },
    ]);
  });
}

test('a programmed preventive service attends its ticket', async ({ page, worker }) => {
  // This addPhoto belongs to the worker and hides the helper of the same name above; it is called
  // with the label alone.
  const { tap, type, pick, takePhoto, addPhoto, reads, goBack } = worker;
  await page.clock.setFixedTime(new Date('2030-03-05T10:00:00-06:00'));
  await worker.signIn('halcyra');
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  await tap('Programa de visitas');
  await page.locator('#calendar-items').getByRole('button').first().click();
  await tap('Iniciar visita');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Preventivo');
  await tap('Sistema de dispensación');
  await goBack();
  await reads('Aun no agregas evidencias');
  await goBack();
  // A look is no entry, and a telephone is not another one for another kind of service.
  await tap('Flow');
  await tap('Datos generales');
  await type('Teléfono 2:', '999');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await goBack();
  // The first change, from Preventivo to Flow, raised no question because nothing had been
  // entered. Now a telephone has been saved under Flow, so the way back asks. The number itself is
  // kept through the change: telefono2 is expected as 999 in the preventive record.
  await tap('Preventivo');
  await reads('Si cambias el tipo, se eliminan');

  await tap('Cierre');
  await reads('debes tomar la fotografía del panel de control por dentro');
  await tap('Checklist');
  await addPhoto('Fotografía del panel de control por dentro');
  await pick('¿Se require comprar algún componente o repuesto?', 'Sí');
  await type('¿Qué componente o repuesto se requiere?', 'Manguera');
  await pick('¿Se esta llevando algún componente?', 'Sí');
  await type('¿Qué componente se lleva y por qué?', 'La bomba');
  // Going from yes to no must empty the text that belonged to the yes: p12 is expected with an
  // empty valor, and the answer itself as p11-2 with 0, where a yes such as p8-1 has 1.
  await pick('¿Se esta llevando algún componente?', 'No');
  await goBack();

  await tap('Limpieza del equipo');
  await takePhoto('Foto antes del servicio');
  await expect(page.getByText('Foto guardada correctamente')).toBeVisible();
  await pick('¿Se encontraron fallos?', 'No');
  await type('Observación:', 'Sin sarro');
  // An observation has been typed but has no photo yet, so the page asks for one. Taking this
  // photo a second time must not add a second entry for page 2.
  await takePhoto('Foto antes del servicio');
  await expect(page.getByText('La fotografía es requerida para poder guardar')).toBeVisible();
  await takePhoto('Foto de la observación');
  await goBack();
  await reads('Aun no agregas evidencias en el apartado de: Limpieza del equipo por fuera');
  await tap('Trampa de grasa');
  await goBack();
  await reads('Aun no agregas evidencias en el apartado de: Foto de la trampa de grasa abierta');

  await tap('Levantar ticket');
  // Of two that waited for a network, one is taken back, and the other one gets its number later.
  await worker.goOffline();
  for (const problem of ['Manguera rota', 'Me equivoqué']) {
    await type('Descripción del problema:', problem);
    await goBack();
    // The first tap opens the page again, the second sends the form. The problem is not retyped in
    // between, so the draft has to survive leaving the page.
    await tap('Levantar ticket');
    await tap('Levantar ticket');
    await reads('tu solicitud quedará en espera');
  }
  await worker.goOnline();
  // The newest stands first in the list: this removes 'Me equivoqué', and 'Manguera rota' is the
  // one that reaches the record.
  await page.getByRole('button', { name: 'Eliminar' }).first().click();
  await reads('El registro se elimino satisfactoriamente');
  await type('Descripción del problema:', 'Fuga en la tarja');
  await tap('Levantar ticket');
  await reads('Se levanto el ticket # TKT');
  await goBack();

  await tap('Cierre');
  await expect(page.getByText('Tienes un ticket asignado a esta visita')).toBeVisible();
  await tap('Cancelar');
  await tap('Ticket de la visita');
  await expect(page.getByRole('listitem').filter({ hasText: /^Revisar fusible$/ })).toBeVisible();
  await takePhoto('Fotografía:');
  await type('Comentario:', 'Bomba purgada');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await tap('Cierre');
  await worker.failing('refuse', 'guardarPreventivo_7_5_65.php');
  // The wait starts before the closing and is awaited later; started afterwards, it could miss a
  // response that had already come.
  const refused = page.waitForResponse('**/guardarPreventivo_7_5_65.php');
  // The clock goes from 10:00 to 10:31 while the warning is open, yet fecha_salida is expected as
  // 10:0:0, the time of the tap.
  await closeAndLeave(worker, {
    rated: false,
    // The worker leaves when they tap for it, however late they answer.
    meanwhile: () => page.clock.setFixedTime(new Date('2030-03-05T10:31:00-06:00')),
    async afterwards() {
      // The order matters. Once the report has been refused, the waiting ticket gets its number,
      // and only then does the server accept again. Were the refusal lifted first, the report
      // could go out before 'Manguera rota' had the TKT number expected below.
      await refused;
      await tap('Reportar problema');
      await tap('Levantar Ticket');
      await reads('Se levanto el ticket # TKT');
      await goBack();
      await worker.failing();
    },
  });

  const received = await worker.received('guardarPreventivo_7_5_65.php');
  const numbers = (received[0]!.tickets_halcyra as { id_ticket: string }[]).map(({ id_ticket }) => id_ticket);
  // Three different numbers: the ticket assigned to the visit, the one raised offline and the one
  // raised online. A number given twice would shrink the set.
  expect(new Set(numbers).size).toBe(3);
  // One report is expected although the first attempt was refused. Without a rating, both the mark
  // and the customer's comment are 'N/A'. The two empty objects check just that there are two
  // units.
  expect(received).toMatchObject([
    {
      datosCedulaGeneral: [
        {
          calificacion: 'N/A',
          comentario_cliente: 'N/A',
          nombre_evalua: 'Carla Rojas',
          fecha_salida: '2030-3-5 10:0:0',
        },
      ],
      datosGeneralesHalcyra: [
        { orden_servicio: expect.stringMatching(/^OS-35\d$/), telefono2: '999', cargo: 'Jefa de cocina' },
      ],
      datos_equipos_halcyra: [{}, {}],
      evidencias_halcyra: [
        { page: 2, comentario: 'Foto antes del servicio' },
        { page: 6, comentario: 'Foto de la observación._.Sin sarro', foto: image },
      ],
      fotos_halcyra: [{ fase: 2, apartado: 1, foto: image }],
      check_limpieza: [{ fallos: 'No', componente: null }],
      check_revision: [{ fallos: null, observaciones: null }],
      tickets_halcyra: [
        { seccion: 1, estado: 1, criticidad: 'Alta' },
        { seccion: 2, estado: 1, id_ticket: expect.stringMatching(/^TKT/), descripcion_ticket: 'Manguera rota' },
        { seccion: 2, estado: 1, id_ticket: expect.stringMatching(/^TKT/), descripcion_ticket: 'Fuga en la tarja' },
      ],
      fotografias_tickets_halcyra: [{ id_ticket: expect.stringMatching(/^TKT-35\d$/), comentario: 'Bomba purgada' }],
      checklist_halcyra: [
        {
          fase: 1,
          pregunta: '¿Se require comprar algún componente o repuesto?',
          id: 'p8-1',
          valor: '1',
          tipo: 'radio',
        },
        { pregunta: '¿Qué componente o repuesto se requiere?', id: 'p9', valor: 'Manguera', tipo: 'TEXTAREA' },
        { pregunta: '¿Se esta llevando algún componente?', id: 'p11-2', valor: '0' },
        { pregunta: '¿Qué componente se lleva y por qué?', id: 'p12', valor: '' },
      ],
    },
  ]);

  await tap('Menú');
  await tap('Bandeja de salida');
  await expect(page.getByRole('listitem')).toHaveText(/^\s*OS-35\d \| .+ \| 2030\/03\/05\s*Enviado/);
});

// Two ways to be without units: a reply that is a web page instead of JSON, as a network's login
// page would be, and a valid list with nothing in it. Each has its own message, whose beginning is
// the third value.
for (const [kept, list, says] of [
  ['no list', { contentType: 'text/html', body: 'Portal' }, 'Esta lista'],
  ['yesterday’s list', { json: [] }, 'la lista del teléfono no tiene ninguno'],
] as const) {
  test(`an order has one report on a phone with ${kept}, and its units once they come`, async ({ page, worker }) => {
    const { tap, type, reads, goBack } = worker;
    await page.clock.setFixedTime(new Date('2030-03-05T10:00:00-06:00'));
    await page.route('**/equipos.json', (asked) => asked.fulfill(list));
    await worker.signIn('halcyra');
    await choose(worker, 'OS-7401');
    await tap('Reposición');
    await expect(page.getByText(`Equipos de la orden: ${says}`)).toBeVisible();
    await tap('Equipos y cantidades');
    await type('Observaciones:', 'Sin fugas');
    await goBack();
    await page.unroute('**/equipos.json');
    await page.clock.setFixedTime(new Date('2030-03-06T10:00:00-06:00'));
    await page.goto('menu.html');
    // The same order is chosen a day later, now with the real list within reach. It must be
    // refused as already begun, so the first report is continued from the menu instead.
    await choose(worker, 'OS-7401');
    await reads('ya la has iniciado');
    await page.goto('menu.html');
    await tap('Menú');
    await tap('Continuar cédula 1');
    await page.getByRole('button', { name: 'OS-7401' }).click();
    await tap('Equipos y cantidades');
    // The units have arrived and give the 2, while the observation typed when there were none is
    // still there.
    await expect(page.getByLabel('Unidades para el nivelador de pH:')).toHaveValue('2');
    await expect(page.getByLabel('Observaciones:')).toHaveValue('Sin fugas');
  });
}

test.describe('on an iPhone, which writes the day in its own way', () => {
  // This changes only what the browser says it is, not its engine, so it reaches code that looks
  // at the user agent.
  test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15' });

  test('a problem reported without a network is sent later, with its own date', async ({ page, worker }) => {
    const { tap, type, reads } = worker;
    await worker.signIn('halcyra');
    await tap('Reportar problema');
    await tap('Levantar ticket');
    await reads('Por favor selecciona un cliente de la lista');
    await type('Cliente:', 'malecón');
    await page.getByRole('button', { name: 'Hoteles del Pacífico S.A. Hotel Malecón' }).click();
    await worker.choose('Equipo:', 'Nivelador de pH · HG-420');
    await type('Descripción del problema:', 'No enciende');
    await worker.goOffline();
    await tap('Levantar ticket');
    await reads('tu solicitud quedará en espera');
    await expect(page.getByLabel('Descripción del problema:')).toHaveValue('');
    await worker.goOnline();
    // The button with the capital T sends a ticket that is waiting; the other spelling belongs to
    // the form. Once sent, the ticket must leave the list.
    await tap('Levantar Ticket');
    await reads('Se levanto el ticket # TKT');
    await expect(page.getByText('No enciende')).toHaveCount(0);

    const [ticket] = await worker.received('guardarTicket_7_5_64.php');
    // toEqual is stricter than the toMatchObject used above: a further field or a second ticket
    // would fail. The equipment chosen as one text arrives as model and code apart, and the date
    // is written with slashes.
    expect(ticket!.datos_tickets).toEqual([
      {
        id_cliente: '2304',
        nombre_local: 'Hotel Malecón',
        id_equipo: '5031',
        modelo_equipo: 'Nivelador de pH',
        codigo_equipo: 'HG-420',
        criticidad: '',
        descripcion: 'No enciende',
        fotografia_evidencia: '',
        fecha_levanta: expect.stringMatching(/^\d+\/\d+\/\d+ \d+:\d+:\d+$/),
        id_usuario: expect.stringMatching(/^\d+$/),
        estado: 1,
      },
    ]);
  });
});
