import { fileURLToPath } from 'node:url';
import { test as base, expect, type Locator, type Page } from '@playwright/test';

export const PHOTO = fileURLToPath(new URL('./photo.jpg', import.meta.url));

/** Where a photo or a signature stood in what the server received. */
export const image = expect.stringMatching(/^data:image\/(jpeg|png);base64,[\w+/]+=*$/);

/** How the servers can fail a worker. */
type Failure = 'refuse' | 'stall' | 'drop' | 'page';

export interface Sent {
  path: string;
  form: Record<string, unknown>;
}

/** All that a page shows of something, once the page is there. */
export async function all(shown: Locator) {
  await shown.first().waitFor();
  return shown.all();
}

/** Each word as a step of its road: where one breaks, the report names the word and the road's own line. */
const asSteps = <W extends object>(words: W) =>
  Object.fromEntries(
    Object.entries(words).map(([word, does]) => {
      async function step(...said: unknown[]) {
        const named = said.filter((text) => typeof text === 'string');
        // Without a wait the line would be lost.
        return await base.step([word, ...named].join(' '), () => does(...said), { box: true });
      }
      return [word, typeof does === 'function' ? step : does];
    }),
  ) as W;

let workers = 0;

/** A worker with a phone of their own: what they do, and what the server has of them. */
export function worker(page: Page) {
  const suffix = `${process.pid}.${Date.now() % 1_000_000}.${++workers}`;
  const id = () => page.evaluate(() => localStorage.getItem('id_usuario')!);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const input = (label: string) => page.getByLabel(label, { exact: true }).filter({ visible: true });

  /** While an operation runs, its page may be about to go: a worker waits, unless it asks them something. */
  const idle = () =>
    page.locator('body:not(:has(dialog:modal)) [aria-busy="true"]').first().waitFor({ state: 'detached' });

  let signatures = 0;
  const slot = (label: string) => page.locator('.photo').filter({ hasText: label, visible: true });
  async function photograph(slot: Locator) {
    const camera = page.waitForEvent('filechooser');
    await slot.locator('.capture').click();
    await (await camera).setFiles(PHOTO);
  }

  const words = {
    page,
    /** Opens the application and signs in as a worker of a company, whom no other test knows. */
    async signIn(company = 'vantu') {
      await page.goto('index.html');
      await words.enter(company);
      await expect(page.getByRole('heading', { name: 'Bienvenido' })).toBeVisible();
    },
    /** Signs in where the application asks for it. */
    async enter(company: string) {
      await page.getByLabel('Usuario').fill(`${company}-${suffix}`);
      await page.getByLabel('Contraseña', { exact: true }).fill('demo');
      await button('Entrar').click();
    },
    async tap(name: string) {
      await idle();
      await button(name).last().click();
    },
    async type(label: string, text: string) {
      await idle();
      await input(label).fill(text);
    },
    async choose(label: string, option: string) {
      await idle();
      // A finger on it ends what was being typed.
      await input(label).focus();
      await input(label).selectOption(option);
    },
    /** Opens one of the things to fill, unless it is open already. */
    async unfold(summary: Locator) {
      await idle();
      const isOpen = await summary.evaluate((element) => (element.parentElement as HTMLDetailsElement).open);
      if (!isOpen) await summary.click();
    },
    /** One of the options side by side. */
    async pick(group: string, option: string) {
      await idle();
      await page.getByRole('group', { name: group }).getByText(option, { exact: true }).click();
    },
    async takePhoto(label: string) {
      await idle();
      await photograph(slot(label));
      await expect(slot(label).getByRole('img')).toBeVisible();
    },
    /** Takes one of any number of photos, which goes below the others at once. */
    async addPhoto(label: string) {
      await idle();
      const photos = page.locator('.lines').filter({ visible: true }).first().getByRole('listitem');
      await slot(label).waitFor();
      const before = await photos.count();
      await photograph(slot(label));
      await expect(photos).toHaveCount(before + 1);
    },
    /** Draws a signature: the only one of the page, or the one with that label. Nobody signs twice alike. */
    async sign(label = '') {
      await idle();
      const signature = page.locator('.signature').filter({ hasText: label, visible: true });
      await signature.getByRole('button', { name: 'Firmar' }).click();
      const pad = await page.locator('#signature-pad').boundingBox();
      await page.mouse.move(pad!.x + 40, pad!.y + 60);
      await page.mouse.down();
      await page.mouse.move(pad!.x + 200, pad!.y + 100 + 5 * ++signatures, { steps: 4 });
      await page.mouse.up();
      await button('Guardar Firma').click();
    },
    /** Rates the only thing that there is to rate, or the one with that label. */
    rate: (stars: number, label = /./) =>
      page
        .getByRole('radiogroup', { name: label })
        .getByRole('radio', { name: `${stars} de 5` })
        .click(),
    /** Reads a message and closes it. */
    async reads(text: string) {
      // One that was closed is hidden at once, and gone a moment later.
      const message = page.getByRole('dialog', { includeHidden: true }).filter({ hasText: text });
      await message.getByRole('button').last().click();
      await expect(message).toHaveCount(0);
    },
    /** Leaves a page, which was no wider than the phone. */
    async goBack() {
      await idle();
      const excess = await page.locator('.content').evaluate((page) => page.scrollWidth - page.clientWidth);
      expect(excess, 'The page is too wide').toBeLessThan(2);
      await button('Regresar').click();
    },
    /** The worker loses the network, once the application is kept on the phone. */
    async goOffline() {
      await page.waitForFunction(() => navigator.serviceWorker.controller);
      await page.context().setOffline(true);
    },
    async goOnline() {
      await page.context().setOffline(false);
    },
    /** The server fails this worker from now on, at one address or at all, or serves them again. */
    async failing(how?: Failure, path = '') {
      await page.request.post('stand-in/fail', { form: { id_usuario: await id(), path, ...(how && { how }) } });
    },
    /** The server answers at an address only once the test lets it. */
    async answersLate(path: string) {
      let answer = () => {};
      const late = new Promise<void>((resolve) => {
        answer = resolve;
      });
      await page.route(`**/${path}`, (route) => late.then(() => route.continue()));
      return answer;
    },
    /** What the server has received from the worker at an address, with the lists read. */
    async received(path: string): Promise<Sent['form'][]> {
      const reply = await page.request.get('stand-in/received', { params: { id_usuario: await id() } });
      const all: { path: string; form: Record<string, string> }[] = await reply.json();
      return all
        .filter((sent) => sent.path.endsWith(path))
        .map(({ form }) => Object.fromEntries(Object.entries(form).map(([name, text]) => [name, read(text)])));
    },
  };

  return asSteps({
    ...words,
    /** Ends the visit with the exit photo, and the worker's own signature where it is asked for: the server has the report. */
    async leave({ signing = false } = {}) {
      await words.takePhoto('Fotografía de salida:');
      if (signing) await words.sign();
      await words.tap('Terminar');
      await words.reads('Enviado!');
    },
  });
}

const read = (text: string) => (/^[[{]/.test(text) ? JSON.parse(text) : text);

/** Every test has its worker, and fails on whatever the browser or a server complains of beside what the test expects. */
export const test = base.extend<{ worker: ReturnType<typeof worker>; complaints: string[] }>({
  complaints: [[], { option: true }],
  worker: async ({ page, complaints }, use, info) => {
    const heard: string[] = [];
    page.on('pageerror', (error) => heard.push(error.message));
    page.on('console', (message) => message.type() === 'error' && heard.push(message.text()));
    page.on('response', (response) => {
      const refused = response.headers().refused;
      if (refused) heard.push(decodeURIComponent(refused));
    });
    await use(worker(page));
    // Roads are long: in which section did this one break?
    if (info.errors.length && !page.isClosed())
      await info.attach('in view', { body: (await page.locator('h1').allInnerTexts()).join() });
    const lostNetwork = 'ERR_INTERNET_DISCONNECTED';
    // The recording of a test looks into frames that let no script run.
    const recording = "Blocked script execution in 'about:srcdoc'";
    const expected = [lostNetwork, recording, ...complaints];
    expect(heard.filter((complaint) => !expected.some((text) => complaint.includes(text)))).toEqual([]);
  },
});
export { expect };
