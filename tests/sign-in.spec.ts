/*
 * Tests the way into the application and out of it: what the server's reply to a sign-in leads to,
 * how long the session lasts, and what a worker sees when the network, the storage or the browser
 * lets them down. Replies and failures are mostly faked by routes or by scripts that run before
 * the page's own. Several tests then take the obstacle away and check that the same worker gets in
 * without more ado.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './worker';

/**
 * The first two are the server's own codes. The others must not pass for a worker: a web page that
 * also contains slashes, a line with too few parts, and a complete one whose number is 0.
 */
const replies = [
  { reply: '0', says: 'Usuario y/o Contraseña invalido(s).' },
  { reply: '1', says: 'Usuario inactivo' },
  { reply: '<HTML><p>Portal del hotel</p></HTML>', says: 'No cuentas con internet!' },
  { reply: '17/Ana/Ruiz', says: 'No cuentas con internet!' },
  { reply: '0/Ana/Ruiz/Soto/a@b.mx/1/1/Vantu/tecnico/1', says: 'No cuentas con internet!' },
];
for (const { reply, says } of replies) {
  test(`a worker is not signed in by "${reply}"`, async ({ page, worker }) => {
    await page.route('**/validarUsuario_vantu.php', (route) => route.fulfill({ body: reply }));
    await page.goto('index.html');
    await worker.type('Usuario', 'ana');
    await worker.type('Contraseña', 'secreto');
    await worker.tap('Entrar');
    await worker.reads(says);
    // The name stays for the next attempt, and nothing of a session may be stored.
    await expect(page.getByLabel('Usuario')).toHaveValue('ana');
    expect(await page.evaluate(() => localStorage.length)).toBe(0);
  });
}

test('a blank password is not sent', async ({ page, worker }) => {
  await page.goto('index.html');
  await worker.type('Usuario', 'ana');
  await page.keyboard.press('Enter');
  // Enter in the first field moves on to the password instead of sending. The exact label keeps
  // out others that merely contain the word.
  await expect(page.getByLabel('Contraseña', { exact: true })).toBeFocused();
  // Spaces alone count as no password.
  await page.keyboard.type('   ');
  await page.keyboard.press('Enter');
  await worker.reads('Datos incompletos');
});

/**
 * A long press arrives in the browser as a right click, so that is what stands for it here.
 */
const otherWays = {
  'the Enter key': (page: Page) => page.getByLabel('Contraseña', { exact: true }).press('Enter'),
  'a long press': (page: Page) => page.getByRole('button', { name: 'Entrar' }).click({ button: 'right' }),
};
for (const [way, signIn] of Object.entries(otherWays)) {
  test(`${way} signs in as a tap does`, async ({ page, worker }) => {
    await page.goto('index.html');
    await worker.type('Usuario', 'vantu');
    await worker.type('Contraseña', 'demo');
    await signIn(page);
    await expect(page.getByText('Bienvenido Ana')).toBeVisible();
    // Copies the stored entries into a plain object that can leave the page. Storage holds text
    // only, hence the quoted numbers below.
    const session = await page.evaluate(() => ({ ...localStorage }));
    expect(session).toMatchObject({ nombre_empresa: 'Vantu', division: '1', sendFlag: '0', camera: '1' });
  });
}

test.describe('a lost request', () => {
  test.use({ complaints: ['ERR_FAILED'] });

  test('says nothing, and the worker tries again', async ({ page, worker }) => {
    await page.route('**/validarUsuario_vantu.php', (route) => route.abort(), { times: 1 });
    await page.goto('index.html');
    await worker.type('Usuario', 'vantu');
    await worker.type('Contraseña', 'demo');
    // Listens before the tap, as the request may fail at once.
    const lost = page.waitForEvent('requestfailed');
    await worker.tap('Entrar');
    await lost;
    // The waiting sign must be gone too, or the page would seem busy and the second attempt would
    // be in doubt.
    await expect(page.locator('#preloader')).toBeEmpty();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await worker.tap('Entrar');
    await expect(page.getByText('Bienvenido Ana')).toBeVisible();
  });
});

test('the session lasts until the worker signs out', async ({ page, worker }) => {
  await worker.signIn('vantu');
  // With a session the entrance leads straight on to the application.
  await page.goto('index.html');
  await expect(page.getByText('Bienvenido Ana')).toBeVisible();
  await worker.tap('Menú');
  // Without a network nobody comes in again.
  await worker.goOffline();
  await worker.tap('Cerrar sesión');
  await expect(page.getByText('no podrás volver a entrar')).toBeVisible();
  await worker.tap('Cancelar');
  await worker.goOnline();
  await worker.tap('Cerrar sesión');
  await expect(page.getByText('Iniciar sesión')).toBeVisible();
  // After signing out, the inner page must lead back to the entrance, even when opened directly.
  await page.goto('menu.html');
  await expect(page.getByText('Iniciar sesión')).toBeVisible();
});

test('where cookies are blocked, the worker is told so', async ({ page, worker }) => {
  // Reading the property itself throws, as in a browser that blocks cookies, so even a check
  // whether storage exists can fail.
  await page.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new DOMException('Access is denied for this document.', 'SecurityError');
      },
    }),
  );
  await page.goto('menu.html');
  await worker.enter('vantu');
  await worker.reads('El navegador bloquea las cookies');
});

test('without a network the entrance says so until there is one', async ({ page, context }) => {
  await page.goto('index.html');
  // Only an active service worker can deliver the entrance when it is opened again without a
  // network.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await context.setOffline(true);
  await expect(page.getByText('No tienes internet.')).toBeVisible();
  await page.goto('index.html');
  await expect(page.getByText('No tienes internet.')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText('Iniciar sesión')).toBeVisible();
});

test('a device that is wrong about its network keeps nobody out', async ({ page, worker }) => {
  // The browser claims to be offline for the whole test although requests get through. Signing in
  // must depend on the request and not on this claim.
  await page.addInitScript(() => Object.defineProperty(Navigator.prototype, 'onLine', { get: () => false }));
  await worker.signIn();
});

test('the page without a network keeps nobody who has one', async ({ page }) => {
  // Opened with a network, this page must pass the worker on to the entrance.
  await page.goto('offline.html');
  await expect(page.getByText('Iniciar sesión')).toBeVisible();
});

for (const document of ['index', 'menu']) {
  test(`a phone that is too old for the application is told so by ${document}`, async ({ page }) => {
    await page.addInitScript(() => {
      // Denies the `lh` unit alone, so the page takes the browser for an old one while all else
      // works.
      CSS.supports = (condition: string) => !condition.includes('lh');
    });
    // Goes on as soon as the document begins to arrive, so the check does not depend on the page
    // ever finishing to load.
    await page.goto(`${document}.html`, { waitUntil: 'commit' });
    await expect(page.getByText('iOS 16.4')).toBeVisible();
  });
}

test('a link opens without a network, even after an installation that broke off', async ({ page, worker }) => {
  await worker.signIn();
  // Without the service worker the next visit has to install it anew, and that visit is the last
  // one with a network.
  await page.evaluate(async () => (await navigator.serviceWorker.ready).unregister());
  await page.goto('menu.html');
  await worker.goOffline();
  // The link carries parameters, and must still find the stored page that was kept without them.
  await page.goto('menu.html?id_empresa=3&seccion=1&idCedula=57');
  await expect(page.getByText('Bienvenido Ana')).toBeVisible();
});

test('every document runs the code of the application alone', async ({ request }) => {
  for (const name of ['index', 'offline', 'menu']) {
    // Quotes may be written as entities in the built document, so they are turned back before the
    // comparison.
    const document = (await (await request.get(`${name}.html`)).text()).replaceAll('&#39;', "'");
    expect(document).toMatch(
      /"Content-Security-Policy" content="default-src 'self'; script-src 'self' 'wasm-unsafe-eval';/,
    );
  }
});

test('a first start that was broken off does not lock the database for ever', async ({ worker }) => {
  await worker.page.goto('index.html');
  await worker.page.evaluate(async () => {
    // Builds the nested folders of the SQLite file pool with one empty file in them, which is what
    // a start leaves when it ends before the file is filled. The first real start must cope with
    // it.
    let folder = await navigator.storage.getDirectory();
    for (const name of ['.opfs-sahpool', '.opaque']) folder = await folder.getDirectoryHandle(name, { create: true });
    await folder.getFileHandle('first', { create: true });
  });
  await worker.signIn();
  await expect(worker.page.getByText('Última sincronización')).toContainText(/\d/);
});

test.describe('on a weak network', () => {
  test.use({ complaints: ['ERR_FAILED', 'Failed query'], serviceWorkers: 'block' });

  // One is the script that opens the database, the other the code of the worker's company. The
  // application cannot start without either.
  for (const part of ['database.worker', 'vantu']) {
    test(`a worker learns at once that ${part} did not come, and the next attempt succeeds`, async ({
      page,
      worker,
    }) => {
      await page.route(`**/${part}-*.js`, (route) => route.abort());
      await page.goto('index.html');
      await worker.enter('vantu');
      await expect(page.getByText('No se pudo abrir la aplicación')).toBeVisible();
      await page.unrouteAll();
      // Answering the message is enough for a new attempt; the worker does not sign in again.
      await worker.tap('OK');
      await expect(page.getByText('Última sincronización')).toContainText(/\d/);
    });
  }
});

test.describe('after a page that still holds the database', () => {
  test.use({ serviceWorkers: 'block' });

  test('the next one waits, and finds all that is in it', async ({ page, worker }) => {
    await worker.signIn();
    const refreshed = page.getByText('Última sincronización');
    await expect(refreshed).toContainText(/\d/);
    // Put in front of the database script, this makes the first request for a file handle fail as
    // if another page held it. It restores the real function before throwing, so the next request
    // succeeds. The outer braces keep its names apart from those of the script.
    const heldAtFirst = `{
      const { prototype } = FileSystemFileHandle;
      const { createSyncAccessHandle } = prototype;
      prototype.createSyncAccessHandle = async () => {
        Object.assign(prototype, { createSyncAccessHandle });
        throw new DOMException('', 'NoModificationAllowedError');
      };
    }`;
    await page.route('**/database.worker-*.js', async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, body: heldAtFirst + (await response.text()) });
    });
    // The reload starts a new database worker, which now comes with the added lines. The time of
    // synchronisation shows that the stored data was found after the wait.
    await page.reload();
    await expect(refreshed).toContainText(/\d/);
  });
});
