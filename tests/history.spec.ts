/*
 * Plays a worker who looks up past reports, reads them, mails them and sees the customers'
 * ratings. Most reports are posted straight to the server instead of being filled in on the page,
 * and the page then has to find and show them. Where the timing or the content of an answer
 * matters, a route stands in front of the server and must be set before the tap that asks for it.
 * Signing in comes first in each test, because the posted report takes its user from what the page
 * has stored.
 */
import { readFileSync } from 'node:fs';
import { expect, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const photo = `data:image/jpeg;base64,${readFileSync(new URL('./photo.jpg', import.meta.url), 'base64')}`;

/** The server has a report of the worker's, or as much of it as a test looks at. */
async function sent({ page }: Worker, general: object, lists: Record<string, object[]>) {
  // Read from the page's localStorage, so a worker must be signed in before this runs.
  const id_usuario = await page.evaluate(() => localStorage.getItem('id_usuario'));
  // What the caller gives comes last and wins over the defaults, for the general row as well as
  // for whole lists.
  const form = { datosCedulaGeneral: [{ id_cedula: 1, id_usuario, id_cliente: 7, ...general }], ...lists };
  // Every list travels as a form field of its own, holding JSON text.
  const texts = Object.entries(form).map(([name, list]) => [name, JSON.stringify(list)]);
  const reply = await page.request.post('stand-in/report', { form: Object.fromEntries(texts) });
  expect(await reply.text()).toMatch(/^CEDULA/);
}

/**
 * The rating is 3 and there is no comment: the first test counts three lit marks and expects a
 * message for the comment alone.
 */
const survey = (worker: Worker, nombre_cliente: string | null, fecha_entrada: string) =>
  sent(
    worker,
    { tipo_cedula: 'levantamiento', nombre_cliente, fecha_entrada, calificacion: 3 },
    { levantamiento_Vantu: [{ lugar_reparacion: 3, foto_entrada: photo }], evidencia_levantamiento_Vantu: [] },
  );

test('a worker finds a sent report by its month, reads it and has it e-mailed', async ({ worker }) => {
  const { page, tap, reads, type, choose } = worker;
  const year = new Date().getFullYear();
  await worker.signIn();
  // The running year is used since the test picks a month and no year.
  await survey(worker, 'Café & Co <b>', `${year}-3-5 9:7:3`);
  await survey(worker, 'Bodega Norte', `${year}-11-30 9:7:3`);
  await survey(worker, null, `${year}-11-30 9:7:3`);

  await tap('Historial de visitas');
  // An array asks for exactly these items in this order, so the report sent last comes first. The
  // one without a customer is matched by its type, and <b> must appear as text, not act as markup.
  await expect(page.getByRole('listitem')).toHaveText([/levantamiento/, /Bodega Norte/, /Café & Co <b>/]);
  await choose('Mes:', 'Abril');
  await expect(page.getByText('No hay datos para mostrar')).toBeVisible();
  await choose('Mes:', 'Marzo');
  // The locator must match a single item here, so this also shows that the November reports are
  // gone.
  await expect(page.getByRole('listitem')).toContainText(`levantamiento · 5 mar ${year}`);

  await page.getByRole('button', { name: 'Café & Co' }).click();
  await expect(page.getByText('Taller externo')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Foto entrada' })).toHaveAttribute('src', photo);
  await expect(page.locator('#calificacion .lit')).toHaveCount(3);
  await expect(page.locator('#message-calificacion')).toHaveCount(0);
  await expect(page.locator('#message-comentario')).toBeVisible();

  // The wait begins before the taps, or a quick request would be missed.
  const mail = page.waitForRequest('**/EnviarVANTU.php*');
  await tap('Enviar PDF');
  await type('Ingresa el correo electronico', 'eva+1@norte.mx');
  await tap('OK');
  await tap('Aceptar');
  await reads('Ok, enviando a: eva+1@norte.mx');
  // Reading the query turns a bare plus sign into a space, so eva+1 comes back whole only if the
  // page had encoded it.
  const asked = new URL((await mail).url()).searchParams;
  expect([...asked.keys()]).toEqual(['name', 'IdCedula', 'id_empresa', 'TipoCed', 'db_development']);
  expect(asked.get('name')).toBe('eva+1@norte.mx');

  await worker.goOffline();
  await tap('Enviar PDF');
  await type('Ingresa el correo electronico', 'eva@norte.mx');
  await tap('OK');
  await tap('Aceptar');
  await reads('No se envió el PDF.');
});

test('of two months asked for, the newest is shown, whichever answer comes first', async ({ worker }) => {
  const { page, tap, choose } = worker;
  const report = (Cliente: string) => ({ json: [{ TipoCed: 'x', Cliente, FechaCaptura: '', IdCte: 1, IdCedula: 1 }] });
  await worker.signIn();
  // Does nothing until January's request reaches the route, which puts the function that releases
  // the answer here.
  let answerJanuary = () => {};
  await page.route('**/historialzrtrange.php*', async (route) => {
    // The closing & keeps months 10, 11 and 12 from passing for month 1.
    const january = route.request().url().includes('mes_pdfs=1&');
    if (january)
      await new Promise<void>((resolve) => {
        answerJanuary = resolve;
      });
    await route.fulfill(report(january ? 'Enero' : 'Febrero'));
  });
  await tap('Historial de visitas');
  const asked = page.waitForRequest('**/historialzrtrange.php*');
  await choose('Mes:', 'Enero');
  await asked;
  await choose('Mes:', 'Febrero');
  await expect(page.getByRole('listitem')).toContainText('Febrero');
  // January's answer has to be completely in before the last look at the list; otherwise that look
  // could pass simply by being early.
  const late = page.waitForResponse(/mes_pdfs=1&/);
  answerJanuary();
  await (await late).finished();
  await expect(page.getByRole('listitem')).toContainText('Febrero');
});

test('a report shows its audit, and says what it lacks', async ({ worker }) => {
  const { page, tap } = worker;
  await worker.signIn();
  await survey(worker, 'Bodega Norte', '2026-3-5 9:7:3');
  const answer = { id_pregunta: 4, pregunta: '¿Hay extintor?', nivel_riesgo: 'Alto', comentario: '' };
  const report = {
    datosGenerales: [{ calificacion: '', comentario_cliente: 'Bien' }],
    secciones: [],
    auditoria: [1, 0, '', 2].map((respuesta) => ({ ...answer, respuesta })),
  };
  await page.route('**/datosgralesVANTU.php*', (route) => route.fulfill({ json: report }));
  await tap('Historial de visitas');
  await page.getByRole('button', { name: 'Bodega Norte' }).click();
  await expect(page.getByText('4.- ¿Hay extintor?')).toHaveCount(4);
  // Zero and an empty answer both read as not complied, while 2, which is neither yes nor no,
  // leaves the cell empty.
  await expect(page.locator('#auditoriaTab td:last-child')).toHaveText(['Si cumple', 'No cumple', 'No cumple', '']);
  // The reverse of the first test: the rating is empty and the comment is there, so the messages
  // change places.
  await expect(page.locator('#message-calificacion')).toBeVisible();
  await expect(page.locator('#message-comentario')).toHaveCount(0);
  await expect(page.locator('#calificacion')).toHaveCount(0);
});

// The table ids do not follow one pattern, so they are listed beside the phases and not built from
// them.
for (const [fase, id] of [
  ['antes', 'tablaantes'],
  ['durante', 'tabladurante'],
  ['despues', 'tabledespues'],
]) {
  test(`a sanitation report with photos of "${fase}" alone shows them`, async ({ worker }) => {
    const { page, tap } = worker;
    await worker.signIn('jv');
    // The other two phases have no photo at all, and that must not keep this one from being shown.
    await sent(
      worker,
      { tipo_cedula: 'sanitizacion', nombre_cliente: 'Bodega Norte', fecha_entrada: '2026-3-5 9:7:3' },
      {
        sanitizacion: [{ areas_despejadas: 0 }],
        fotos_sanitizacion: [{ fase, nombre_area: 'Cocina', foto_area: photo, fecha_foto: '2026-3-5 9:10:0' }],
      },
    );
    await tap('Historial de visitas');
    await page.getByRole('button', { name: 'Bodega Norte' }).click();
    await expect(page.locator(`#entrenamiento-container #${id}`)).toContainText('Cocina');
    await expect(page.getByText('No, las áreas no estaban despejadas')).toBeVisible();
  });
}

test('the ratings are shown once there is a network', async ({ worker }) => {
  const { page, tap } = worker;
  await worker.signIn();
  await worker.goOffline();
  await tap('Calificiones de Cliente');
  await expect(page.getByText('No tienes internet.')).toBeVisible();
  const rows = [0, 0, 1, 2, 0].map((Total) => ({ Total }));
  // Set while still offline, so the answer is ready when the page asks again without a further
  // tap.
  await page.route('**/EvaluacionZRT.php*', (route) => route.fulfill({ json: rows }));
  await worker.goOnline();
  // Taken as one mark of 3 and two of 4, the rows average 11 / 3, and twice that is 7.33.
  await expect(page.locator('#calificacion-cedulas-tablero')).toHaveText('7.33');
  await expect(page.locator('#mysecondchart dd')).toHaveText(['0', '0', '1', '2', '0']);
});
