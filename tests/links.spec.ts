/*
 * Opens menu.html by addresses that carry a visit in their query, and checks that the view they
 * ask for opens once, even when signing in comes later.
 */
import { expect, test } from './worker';

test('a link opens a view of a report, once', async ({ page, worker }) => {
  await worker.signIn('txn');
  const asked = page.waitForRequest(/idCedula=/);
  // Here %26 and %3D stand for & and =, so the id is 57&rol=jefe. Passed on without encoding, it
  // would split in two and the check below would get 57.
  await page.goto('menu.html?id_empresa=3&seccion=1&idCedula=57%26rol%3Djefe');
  expect(new URL((await asked).url()).searchParams.get('idCedula')).toBe('57&rol=jefe');
  await expect(page.getByRole('heading', { name: 'Cédula en proceso' })).toBeVisible();

  await worker.goBack();
  await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();
});

test('a link that was opened while signed out opens after signing in', async ({ page, worker }) => {
  await page.goto('menu.html?id_empresa=3&seccion=1&idCedula=57');
  await worker.enter('txn');
  await expect(page.getByRole('heading', { name: 'Cédula en proceso' })).toBeVisible();
});
