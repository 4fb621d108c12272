import { expect, test } from './worker';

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
    await expect(page.getByLabel('Usuario')).toHaveValue('ana');
    expect(await page.evaluate(() => localStorage.length)).toBe(0);
  });
}

test('a blank password is not sent', async ({ page, worker }) => {
  await page.goto('index.html');
  await worker.type('Usuario', 'ana');
  await worker.type('Contraseña', '   ');
  await page.keyboard.press('Enter');
  await worker.reads('Datos incompletos');
});

test('the session lasts until the worker signs out', async ({ page, worker }) => {
  await worker.signIn('vantu');
  await page.goto('index.html');
  await expect(page.getByText('Bienvenido Ana')).toBeVisible();
  await worker.tap('Menú');
  await worker.tap('Cerrar sesión');
  await expect(page.getByText('Iniciar sesión')).toBeVisible();
  await page.goto('menu.html');
  await expect(page.getByText('Iniciar sesión')).toBeVisible();
});

test('without a network the entrance says so until there is one', async ({ page, context }) => {
  await page.goto('index.html');
  await page.evaluate(() => navigator.serviceWorker.ready);
  await context.setOffline(true);
  await expect(page.getByText('No tienes internet.')).toBeVisible();
  await page.goto('index.html');
  await expect(page.getByText('No tienes internet.')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText('Iniciar sesión')).toBeVisible();
});
