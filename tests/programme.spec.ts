/*
 * Goes through the programme of visits in a browser whose date is fixed, by calendar and by
 * monthly summary. Routes reshape the server's answers or hold them back, so that the page meets
 * odd names, doubled orders and late replies. Two tests move the clock on by a day to see that
 * yesterday's visits are no longer offered as today's.
 */
import type { Route } from '@playwright/test';
import { expect, test, type worker } from './worker';

/** A Tuesday with three visits, late enough to be tomorrow elsewhere. */
const TODAY = new Date('2030-03-05T23:30:00-06:00');
const DAY = 86_400_000;
/**
 * At 23:30 six hours behind UTC it is already 5:30 on 6 March there, so a date worked out in UTC
 * would show the list below instead of this one.
 */
const today = ['Bodega Norte', 'Hotel Las Jacarandas', 'Refrigerados del Valle'];
const tomorrow = ['Panificadora El Trigal'];

type Worker = ReturnType<typeof worker>;

/**
 * Switches from the summary, which is what opens without this setting, to the calendar. The clock
 * is set before signing in, so that whatever is loaded from then on sees the same day.
 */
async function openCalendar({ page, signIn, tap, pick, reads, goBack }: Worker) {
  await page.clock.setFixedTime(TODAY);
  await signIn();
  await tap('Menú');
  await tap('Configuración');
  await pick('Programa de visitas:', 'Calendario');
  await reads('Se cambio exitosamente la configuracion del programa de visitas.');
  await goBack();
  await tap('Programa de visitas');
}

test('a programmed visit starts its report', async ({ page, worker }) => {
  // Some servers name an order's customer in the list alone, and behind the order.
  await page.route('**/getVisitas_dev.php?*', async (route) => {
    const visits: Record<string, string>[] = await (await route.fetch()).json();
    // An order OS-1 of a customer Norte reads 'OS-1| Norte', and the page has to take the name out
    // again.
    const named = ({ orden_servicio, nombreCliente }: (typeof visits)[0]) => `${orden_servicio}| ${nombreCliente}`;
    await route.fulfill({ json: visits.map((visit) => ({ ...visit, nombreCliente: named(visit) })) });
  });
  await openCalendar(worker);
  const visits = page.locator('#calendar-items li');
  await expect(visits).toContainText(today);
  await expect(page.getByText('RESUMEN TOTAL - MARZO')).toBeVisible();

  // Of two orders of one customer's, the chosen one comes first, whatever the server's order.
  await page.route('**/DetallesRutas2dev.php*', async (route) => {
    // Without nombre_comercial the name can come only from the list. The order OS-1 is put in
    // front of the real one, so the first button starts the right visit only if the page sorts the
    // chosen order to the top.
    const [{ nombre_comercial, ...visit }] = await (await route.fetch()).json();
    await route.fulfill({ json: [{ ...visit, orden_servicio: 'OS-1' }, visit] });
  });
  await visits.getByText('Hotel Las Jacarandas').click();
  await expect(page.getByRole('main')).toContainText('Paseo del Río 300, Centro');
  await page.getByRole('button', { name: 'Iniciar visita' }).first().click();
  await worker.takePhoto('Fotografía de llegada:');
  await worker.tap('Ya llegué');
  await worker.tap('Levantamiento');
  await worker.tap('Datos generales');
  // The anchors prove that no order number is left before the name; more than one space within it
  // is allowed.
  await expect(page.getByLabel('Nombre del cliente:')).toHaveValue(/^Hotel Las\s+Jacarandas$/);
  await worker.goBack();
  await worker.tap('Datos del equipo');
  await expect(page.getByLabel('Orden de servicio:')).toHaveValue('OS-3003052');

  // Nobody who comes back from the report is asked to start it again, nor offered yesterday's visits as today's.
  await page.clock.setFixedTime(Number(TODAY) + DAY);
  // The date has changed before the way back begins, so the programme at its end has to show the
  // visit of 6 March.
  for (const title of ['Levantamiento', 'Tipo de cédula', 'Programa de visitas']) {
    await worker.goBack();
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
  }
  await expect(visits).toContainText(tomorrow);
});

test('a visit that was left in view overnight is not offered as one of today', async ({ page, worker }) => {
  await openCalendar(worker);
  // Listening starts before the tap, or the request could be gone before anyone waits for it.
  const asked = page.waitForRequest(/DetallesRutas2dev/);
  await page.locator('#calendar-items').getByText('Bodega Norte').click();
  await expect(page.getByRole('button', { name: 'Iniciar visita' })).toBeVisible();
  // The server finds its customers by their names as it writes them.
  expect(new URL((await asked).url()).searchParams.get('cliente')).toBe('Bodega Norte ');
  // The phone throws the application away meanwhile.
  await page.goto('about:blank');
  await page.clock.setFixedTime(Number(TODAY) + DAY);
  // Going back loads the visit's address afresh, now a day later, and has to end at the welcome
  // page.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();
});

test('the list shows the days that were chosen last, in whatever order the answers come', async ({ page, worker }) => {
  let answer = () => {};
  // The function given to a Promise runs at once, so answer is the real resolve by the time a
  // route can need it.
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const answerLate = async (route: Route) => {
    await late;
    await route.continue();
  };
  // Nor do the visits wait for the month's counts.
  await page.route('**/RutasVantu.php?*', answerLate);
  await openCalendar(worker);
  const visits = page.locator('#calendar-items li');
  await expect(visits).toContainText(today);

  await page.route('**/getVisitas_dev.php?*', answerLate);
  // The first tap chooses the 7th, the second begins a range there, and the third ends it
  // backwards, which gives 6 to 7 March.
  await worker.tap('7 de marzo');
  await worker.tap('7 de marzo');
  await worker.tap('6 de marzo');
  const range = ['Panificadora El Trigal', 'Hotel Las Jacarandas', 'Refrigerados del Valle'];
  // The answers are still held back at this point, so the list cannot be waiting for them.
  await expect(visits).toContainText(range);
  const answered = page.waitForResponse('**/getVisitas_dev.php?*');
  answer();
  await (await answered).finished();
  // Gives the page a frame to draw what the late answer brought; otherwise the last check could
  // pass on the old list.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await expect(visits).toContainText(range);
});

test('the programme says when there is no connection, and comes back with it', async ({ page, worker }) => {
  await openCalendar(worker);
  await expect(page.getByText('RESUMEN TOTAL - MARZO')).toBeVisible();
  await page.context().setOffline(true);
  // Going on to April without a network brings the notice. Once the connection is back, April's
  // total has to appear without another tap.
  await worker.tap('Mes siguiente');
  await expect(page.getByText('No tienes internet.')).toBeVisible();
  await worker.goOnline();
  await expect(page.getByText('RESUMEN TOTAL - ABRIL')).toBeVisible();
  await expect(page.getByText('No tienes internet.')).toBeHidden();
});

test('without the calendar the programme is a summary by month and customer', async ({ page, worker }) => {
  await page.clock.setFixedTime(TODAY);
  await worker.signIn();
  await worker.tap('Programa de visitas');
  await worker.choose('Mes:', 'Abril');
  await expect(page.getByText('RESUMEN TOTAL - ABRIL')).toBeVisible();
  await page.getByText('Bodega Norte').click();
  // Without exact, 15 and 25 April would match as well.
  await page.locator('#calendar-items').getByText('5 abr 2030', { exact: true }).click();
  await expect(page.getByRole('main')).toContainText('Av. Industria 120, Vallejo');
});

for (const [company, customer] of Object.entries({ ezr: 'Constructora Peñasco', kalvesh: 'Super Alameda' })) {
  test(`a visit of ${company} starts from the summary as from the calendar`, async ({ page, worker }) => {
    await page.clock.setFixedTime(TODAY);
    await worker.signIn(company);
    await worker.tap('Programa de visitas');
    await page.getByText(customer).click();
    await page.locator('#calendar-items button:enabled').first().click();
    await expect(page.locator('#visitsContainer')).toContainText(customer);
    await page.getByRole('button', { name: 'Iniciar visita' }).first().click();
    await worker.takePhoto('Fotografía de llegada:');
    // The chosen customer has to be carried over from the programme to the page of the arrival.
    await expect(page.getByRole('main')).toContainText(customer);
  });
}
