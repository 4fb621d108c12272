// Measures the application as it feels on a mid-range phone: Chromium, its page and its database slowed four times.
import { randomBytes } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium, installChromium, installPackages, root } from './setup.mjs';

installPackages();
installChromium();
const { chromium: browsers } = await import('@playwright/test');
const { build, createServer, preview } = await import('vite');

const port = Number(process.env.PORT ?? 4190);
const address = `http://localhost:${port}`;
const SLOWED = 4;
const PHOTO = 200_000;
const CUSTOMERS = 50_000;
/** For the phones, and for what users get: the application that is served or tested stays as it is. */
const folder = mkdtempSync(join(tmpdir(), 'bench-'));
const outDir = join(folder, 'dist');

// Before anything else: a server for development would make it one for development, too.
await build({ logLevel: 'error', build: { outDir } });
slowDatabase();

const phones = [];
/** With its files on the disk, as users have it: those of a private window are far slower to write. */
async function newPhone() {
  const phone = await browsers.launchPersistentContext(mkdtempSync(join(folder, 'phone-')), {
    executablePath: chromium(),
    viewport: { width: 390, height: 844 },
    permissions: ['geolocation'],
    geolocation: { latitude: 19.43, longitude: -99.13 },
    reducedMotion: 'reduce',
    serviceWorkers: 'block',
  });
  phones.push(phone);
  return phone;
}
const phone = await newPhone();
await seed();
const served = await preview({ preview: { port, strictPort: true }, build: { outDir }, logLevel: 'error' });
const page = await phone.newPage();
await slow(page);

const scripts = [];
const collect = (response) => /\.js$/.test(response.url()) && scripts.push(response.body());
page.on('response', collect);
const home = '#button_nueva_cedula';
const counters = '.bar-button .badge:not([hidden])';
// The page says itself what it shows: to ask it meanwhile takes a tenth of a second on a slowed phone.
await page.addInitScript(
  (awaited) => {
    const look = () => {
      for (const shown of awaited.filter((selector) => document.querySelector(selector))) {
        console.info(shown, performance.now());
        awaited.splice(awaited.indexOf(shown), 1);
      }
      if (awaited.length) requestAnimationFrame(look);
    };
    look();
  },
  [home, counters],
);
const startUntil = async (shown) => {
  const said = page.waitForEvent('console', (message) => message.text().startsWith(shown));
  await page.goto(`${address}/menu.html`);
  return Number((await said).text().split(' ').at(-1));
};
await startUntil(home);
page.off('response', collect);
const size = (await Promise.all(scripts)).reduce((sum, script) => sum + gzipSync(script).length, 0);

// The start sends the large report that is waiting.
const freeze = await longestFreeze(page, 'dialog.success');
const homeAnswers = await middle(() => startUntil(home));
const countersStand = await middle(() => startUntil(counters));

const list = await middle(async () => {
  await startUntil(counters);
  await page.getByRole('button', { name: 'Menú' }).click();
  return timed('#titulo_continuar_cedula', '#conc500');
});
await page.locator('#conc500 .row').click();
await page.getByRole('button', { name: 'Revisión del equipo' }).click();
await page.locator('#lugarReparacion').selectOption('1');
await page.getByText('No', { exact: true }).click();
const save = await middle(async (time) => {
  await page.locator('#comentariosEquipo').fill(`Bien ${time}`);
  return saved('.content > .primary:has(~ .photo)');
});
const savePhoto = await middle(async () => {
  const camera = page.waitForEvent('filechooser');
  await page.locator('#photoIcon').click();
  await (await camera).setFiles(noise());
  await page.locator('#smallImage').waitFor();
  await page.locator('#observacion').fill('Fuga');
  return saved('.content > .primary');
});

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
  row('home page answers', homeAnswers, 500, 'ms'),
  row('its counters stand', countersStand, 1500, 'ms'),
  row('tap on save until its answer', save, 100, 'ms'),
  row('the same with a photo of 300 KB', savePhoto, 250, 'ms'),
  row('longest freeze while a question beside eight photos is answered', answer, 100, 'ms'),
  row('continue list of 500 open reports', list, 300, 'ms'),
  row('longest freeze while a report with 60 photos is sent', freeze, 100, 'ms'),
  row(`longest freeze while one of ${CUSTOMERS} customers is searched`, typed, 100, 'ms'),
  row('and while that customer is chosen', chosen, 100, 'ms'),
]);
await Promise.all(phones.map((phone) => phone.close()));
await served.close();
rmSync(folder, { recursive: true });

/** The throttle of the browser does not reach the database's worker: there each statement takes four times as long, disk included. */
function slowDatabase() {
  const assets = join(outDir, 'assets');
  const worker = join(
    assets,
    readdirSync(assets).find((name) => name.startsWith('database.worker')),
  );
  const slowed = `{
    let asked;
    addEventListener('message', () => { asked = performance.now(); });
    const answer = self.postMessage.bind(self);
    self.postMessage = (message) => {
      const end = asked + ${SLOWED} * (performance.now() - asked);
      while (performance.now() < end);
      answer(message);
    };
  }`;
  writeFileSync(worker, slowed + readFileSync(worker, 'utf8'));
}

async function slow(page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
}

async function photograph(page, slot) {
  const camera = page.waitForEvent('filechooser');
  await page.locator('.capture').nth(slot).click();
  await (await camera).setFiles(noise());
  await page.locator('.capture img').nth(slot).waitFor();
}

async function signIn(page, user) {
  await page.goto(`${address}/index.html`);
  await page.getByLabel('Usuario').fill(user);
  await page.getByLabel('Contraseña', { exact: true }).fill('demo');
  await page.getByRole('button', { name: 'Entrar' }).click();
  await page.getByText('Última sincronización').waitFor();
}

/** A picture of noise: taken as a photo it has some 300 KB, like those of a phone. */
function noise(width = 640, height = 480) {
  const header = Buffer.alloc(54);
  header.write('BM');
  for (const [at, number] of Object.entries({ 10: 54, 14: 40, 18: width, 22: height, 26: 1, 28: 24 })) {
    header.writeUInt16LE(number, Number(at));
  }
  const buffer = Buffer.concat([header, randomBytes(3 * width * height)]);
  return { name: 'photo.bmp', mimeType: 'image/bmp', buffer };
}

/** The middle one of some measurements: what else the machine does spoils one or the other. */
async function middle(measure) {
  const all = [];
  for (let time = 0; time < 7; time++) all.push(await measure(time));
  return all.sort((a, b) => a - b)[3];
}

/** From the tap on a save until its answer. A finger needs a moment to get there. */
async function saved(button) {
  await page.waitForTimeout(300);
  const time = await timed(button, 'dialog.success');
  await page.getByRole('button', { name: 'OK' }).click();
  return time;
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
