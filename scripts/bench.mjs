// Measures the application as it feels on a mid-range phone: Chromium, slowed four times.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium, installChromium, installPackages, root } from './setup.mjs';

installPackages();
installChromium();
const { chromium: browsers } = await import('@playwright/test');
const { build, createServer, preview } = await import('vite');

const port = 4190;
const address = `http://localhost:${port}`;
const SLOWED = 4;
const PHOTO = 200_000;
const CUSTOMERS = 50_000;
/** What users get, in a folder of its own: the one that is served or tested stays as it is. */
const outDir = mkdtempSync(join(tmpdir(), 'bench-'));

// Before anything else: a server for development would make it one for development, too.
await build({ logLevel: 'error', build: { outDir } });

const browser = await browsers.launch({ executablePath: chromium() });
const newPhone = () =>
  browser.newContext({
    viewport: { width: 390, height: 844 },
    permissions: ['geolocation'],
    geolocation: { latitude: 19.43, longitude: -99.13 },
    reducedMotion: 'reduce',
    serviceWorkers: 'block',
  });
const phone = await newPhone();
await seed();
const served = await preview({ preview: { port, strictPort: true }, build: { outDir }, logLevel: 'error' });
const page = await phone.newPage();
await slow(page);

const scripts = [];
page.on('response', (response) => /\.js$/.test(response.url()) && scripts.push(response.body()));
await page.addInitScript(() => {
  const look = () => {
    if (document.querySelector('#button_nueva_cedula')) console.info('home answers', performance.now());
    else requestAnimationFrame(look);
  };
  look();
});
// The page says so itself: to ask it meanwhile takes a tenth of a second on a slowed phone.
const homeAnswers = page.waitForEvent('console', (message) => message.text().startsWith('home answers'));
await page.goto(`${address}/menu.html`);
const home = Number((await homeAnswers).text().split(' ').at(-1));
const size = (await Promise.all(scripts)).reduce((sum, script) => sum + gzipSync(script).length, 0);

// The start sends the large report that is waiting.
const freeze = await longestFreeze(page, 'dialog.success');
await page.getByRole('button', { name: 'OK' }).click();

await page.getByRole('button', { name: 'Menú' }).click();
const list = await timed('#titulo_continuar_cedula', '#conc500');
await page.locator('#conc500 .row').click();
await page.getByRole('button', { name: 'Revisión del equipo' }).click();
await page.locator('#comentariosEquipo').fill('Bien');
await page.locator('#lugarReparacion').selectOption('1');
await page.getByText('No', { exact: true }).click();
const save = await timed('.content > .primary:has(~ .photo)', 'dialog.success');
await page.getByRole('button', { name: 'OK' }).click();
const camera = page.waitForEvent('filechooser');
await page.locator('#photoIcon').click();
await (await camera).setFiles(`${root}tests/photo.jpg`);
await page.locator('#smallImage').waitFor();
await page.locator('#observacion').fill('Fuga');
const savePhoto = await timed('.content > .primary', 'dialog.success');

// Another worker chooses one of very many customers.
const other = await (await newPhone()).newPage();
await signIn(other, 'jv-bench');
await other.locator('#Fecha2', { hasText: /\d/ }).waitFor();
await other.evaluate(async (count) => {
  const lists = await caches.open('jsons');
  const keep = (name, entries) => lists.put(`/jsons/J%26V/${name}.json`, new Response(JSON.stringify(entries)));
  const all = [...Array(count).keys()];
  await keep(
    'clientes_desc',
    all.map((id) => ({ id, name: `Restaurante El Fogón ${id} · Coyoacán` })),
  );
  await keep(
    'Clientes',
    all.map((IdCte) => ({ IdCte, nombre: `Cliente ${IdCte}`, direccion: 'x'.repeat(300) })),
  );
}, CUSTOMERS);
await slow(other);
await other.getByRole('button', { name: 'Nueva Cédula' }).click();
const customer = other.getByLabel('Cliente:');
await customer.waitFor();
const typing = longestFreeze(other, '.offered');
await customer.fill(`fogon ${CUSTOMERS - 1}`);
const typed = await typing;
const choosing = longestFreeze(other, 'main:not(:has(.offered))');
await other.locator('.offered button').click();
const chosen = await choosing;

// A third one answers a question on a page that holds eight photos already.
const auditor = await (await newPhone()).newPage();
await signIn(auditor, 'cavendra-bench');
await auditor.locator('#Fecha2', { hasText: /\d/ }).waitFor();
await auditor.getByRole('button', { name: 'Nueva Cédula' }).click();
await auditor.getByText('Revisión de ventas', { exact: true }).click();
await photograph(auditor, 0);
for (const name of ['Sucursal Lindavista', 'Iniciar recorrido', 'Cuestionarios', 'Puntos importantes']) {
  await auditor.getByRole('button', { name }).click();
}
const answers = auditor.getByText('No', { exact: true });
for (let question = 0; question < 8; question++) {
  await answers.nth(question).click();
  await photograph(auditor, question);
}
await slow(auditor);
const answering = longestFreeze(auditor, '.answered');
await auditor.getByText('Sí', { exact: true }).last().click();
await auditor.waitForTimeout(500);
await auditor.evaluate(() => document.body.classList.add('answered'));
const answer = await answering;

const row = (what, measured, limit, unit) => ({
  what,
  measured: `${Math.round(measured)} ${unit}`,
  limit: `${limit} ${unit}`,
});
console.table([
  row('script before the home page works (gzip)', size / 1000, 150, 'KB'),
  row('home page answers', home, 500, 'ms'),
  row('tap on save until its answer', save, 100, 'ms'),
  row('the same with a photo', savePhoto, 250, 'ms'),
  row('longest freeze while a question beside eight photos is answered', answer, 100, 'ms'),
  row('continue list of 500 open reports', list, 300, 'ms'),
  row('longest freeze while a report with 60 photos is sent', freeze, 100, 'ms'),
  row(`longest freeze while one of ${CUSTOMERS} customers is searched`, typed, 100, 'ms'),
  row('and while that customer is chosen', chosen, 100, 'ms'),
]);
await browser.close();
await served.close();
rmSync(outDir, { recursive: true });

async function slow(page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
}

async function photograph(page, slot) {
  const camera = page.waitForEvent('filechooser');
  await page.locator('.capture').nth(slot).click();
  await (await camera).setFiles(`${root}tests/photo.jpg`);
  await page.locator('.capture img').nth(slot).waitFor();
}

async function signIn(page, user) {
  await page.goto(`${address}/index.html`);
  await page.getByLabel('Usuario').fill(user);
  await page.getByLabel('Contraseña', { exact: true }).fill('demo');
  await page.getByRole('button', { name: 'Entrar' }).click();
  await page.getByText('Última sincronización').waitFor();
}

/** The longest time without a picture until something is there. */
function longestFreeze(page, awaited) {
  return page.evaluate(async (awaited) => {
    let [longest, last] = [0, performance.now()];
    while (!document.querySelector(awaited)) {
      await new Promise(requestAnimationFrame);
      const now = performance.now();
      [longest, last] = [Math.max(longest, now - last), now];
    }
    return longest;
  }, awaited);
}

/** From a tap until something is there, as the page itself sees it. */
async function timed(tapped, awaited) {
  await page.locator(tapped).last().waitFor();
  return page.evaluate(
    async ([tapped, awaited]) => {
      const started = performance.now();
      [...document.querySelectorAll(tapped)].at(-1).click();
      while (!document.querySelector(awaited)) await new Promise(requestAnimationFrame);
      return performance.now() - started;
    },
    [tapped, awaited],
  );
}

/** A worker with 500 open reports, and a closed one of 60 photos, written through the application's own database. */
async function seed() {
  const server = await createServer({ server: { port, strictPort: true }, logLevel: 'error' });
  await server.listen();
  const page = await phone.newPage();
  await signIn(page, 'vantu-bench');
  await page.evaluate(
    async ([folder, size]) => {
      const { db } = await import(`/@fs${folder}src/platform/database.ts`);
      const run = (statement) => db.run(statement);
      const user = Number(localStorage.getItem('id_usuario'));
      const report = (id, status) =>
        `INSERT INTO cedulas_general (id_cedula, tipo_cedula, id_usuario, nombre_cliente, fecha_entrada, estatus)
         VALUES (${id}, 'levantamiento', ${user}, 'Cliente ${id}', '2026-1-1 9:0:0', ${status})`;
      for (let id = 1; id <= 501; id++) {
        await run(report(id, id === 501 ? 1 : 0));
        await run(`INSERT INTO levantamiento_Vantu (id_cedula, nombre_cliente) VALUES (${id}, 'Cliente ${id}')`);
      }
      const photo = `data:image/jpeg;base64,${'A/+9'.repeat(size / 4)}`;
      for (let photos = 0; photos < 60; photos++) {
        await run(`INSERT INTO evidencia_levantamiento_Vantu (id_cedula, foto_observacion) VALUES (501, '${photo}')`);
      }
    },
    [root, PHOTO],
  );
  await page.close();
  await server.close();
}
