// Drives a report from the arrival to the server in WebKit, the engine of iPhones, and leaves pictures of its pages.
import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { installPackages, root, run } from './setup.mjs';

installPackages();
if (!['WebKitWebDriver', 'xvfb-run', 'xauth'].every((name) => existsSync(`/usr/bin/${name}`))) {
  run('apt-get', 'update');
  run('apt-get', 'install', '--yes', 'webkit2gtk-driver', 'xvfb', 'xauth');
}

const address = 'http://localhost:4191/';
const folder = mkdtempSync(join(tmpdir(), 'webkit-'));
const wait = (ms) => new Promise((resolve) => setTimeout(resolve, ms));

/** A folder for the database, which a window under automation lacks: a cache, written soon after each change. */
function giveFolder() {
  const bytesOf = ({ buffer, byteOffset, byteLength }) => new Uint8Array(buffer, byteOffset, byteLength);
  const file = (name) => ({
    kind: 'file',
    async createSyncAccessHandle() {
      const files = await caches.open('files');
      const kept = await files.match(name);
      // The whole file stays in memory while it is open; a name the cache does not know begins
      // with 0 bytes.
      let bytes = new Uint8Array(kept ? await kept.arrayBuffer() : 0);
      let writing;
      // Growing fills up with zeros, shrinking cuts. Each call also puts off the copy to the cache
      // by 100 ms, so a burst of writes is kept once. The timer reads the bytes only when it
      // fires, and thus gets what write() sets after this returns.
      const truncate = (length) => {
        const resized = new Uint8Array(length);
        resized.set(bytes.subarray(0, length));
        bytes = resized;
        clearTimeout(writing);
        writing = setTimeout(() => files.put(name, new Response(bytes)), 100);
      };
      return {
        getSize: () => bytes.length,
        truncate,
        read(into, { at }) {
          const part = bytes.subarray(at, at + into.byteLength);
          bytesOf(into).set(part);
          return part.length;
        },
        write(from, { at }) {
          // Called even where the length stays the same, as it starts the timer. With 10 bytes
          // there, 4 written at 8 make the file 12 long.
          truncate(Math.max(bytes.length, at + from.byteLength));
          bytes.set(bytesOf(from), at);
          return from.byteLength;
        },
        flush() {},
      };
    },
  });
  // Each directory is this same one, so files are told apart by name alone.
  const folder = {
    getDirectoryHandle: async () => folder,
    getFileHandle: async (name) => file(name),
    async *[Symbol.asyncIterator]() {
      for (const { url } of await (await caches.open('files')).keys()) yield [url, file(url)];
    },
  };
  StorageManager.prototype.getDirectory = async () => folder;
  // The library looks for it before it begins.
  FileSystemFileHandle.prototype.createSyncAccessHandle ??= () => {};
}

const outDir = join(folder, 'application');
/**
 * Imported only here, since installPackages() may have just put Vite there.
 */
const { build, preview } = await import('vite');
await build({ logLevel: 'error', build: { outDir } });
const assets = join(outDir, 'assets');
const worker = join(
  assets,
  readdirSync(assets).find((name) => name.startsWith('database.worker')),
);
// Goes in front of the worker's code as source text, so giveFolder() can use nothing else from
// this module.
writeFileSync(worker, `(${giveFolder})();${readFileSync(worker)}`);
const served = await preview({ preview: { port: 4191, strictPort: true }, build: { outDir }, logLevel: 'error' });

const screen = '--server-args=-screen 0 390x844x24';
/**
 * Detached, it leads a process group of its own, which the end of the script kills as a whole.
 */
const driver = spawn('xvfb-run', ['--auto-servernum', screen, 'WebKitWebDriver', '--port=4192'], { detached: true });
const features = ['StorageAPI', 'FileSystem', 'ScreenOrientationAPI'].map((name) => `+${name}`);
const browser = { args: ['--automation', '--full-screen', `--features=${features}`] };
let session = '';

/**
 * Until there is a session its part of the path is empty, so the first call goes to /session
 * itself. An error that the driver reports is thrown, which lets eventually() try again.
 */
async function tell(path, body, method = 'POST') {
  const reply = await fetch(`http://localhost:4192/session${session}${path}`, { method, body: JSON.stringify(body) });
  const { value } = await reply.json();
  if (value?.error) throw new Error(`${value.error}: ${value.message}`);
  return value;
}
const evaluate = (script, ...args) => tell('/execute/sync', { script, args });
const onElement = (element, action, body = {}) => tell(`/element/${Object.values(element)[0]}/${action}`, body);

/** Tries until something can be done: pages take their time, and slide into view. */
async function eventually(work) {
  for (let tries = 1; ; tries++) {
    try {
      return await work();
    } catch (error) {
      // After 99 waits of 200 ms, some 20 seconds, the last error ends the run.
      if (tries === 100) throw error;
      await wait(200);
    }
  }
}

/** What an expression finds in the page; `seen` are the elements in view that a selector names. */
async function find(expression, ...args) {
  const seen =
    'const seen = (selector) => [...document.querySelectorAll(selector)].filter((e) => e.getClientRects().length)';
  const found = await evaluate(`${seen}; return ${expression}`, ...args);
  // Zero, false and an empty string count as not there, too. photograph() relies on it: an image
  // that has not loaded has a naturalWidth of 0.
  if (!found) throw new Error(`Not there: ${args} ${expression}`);
  return found;
}

let taps = 0;
async function picture(name) {
  const png = await tell('/screenshot', undefined, 'GET');
  writeFileSync(join(folder, `${taps} ${name}.png`), png, 'base64');
}

const tap = (name) =>
  eventually(async () => {
    // Waits while something is busy, unless a modal dialog is open: then what is busy behind it
    // does not matter.
    await find(`!document.querySelector('body:not(:has(dialog:modal)) [aria-busy="true"]')`);
    const named = '(e.ariaLabel || e.textContent).trim().startsWith(arguments[0])';
    // An aria-label goes before the text, the beginning of the name is enough, and of several
    // matches the last in the document is taken.
    const button = await find(`seen('button').findLast((e) => ${named})`, name);
    await picture(name);
    await onElement(button, 'click');
    // Counts only taps that worked, so a retry writes over its own picture. The first ones are "0
    // Entrar" and "1 Nueva Cédula".
    taps++;
  });

const type = (label, text) =>
  eventually(async () => {
    const input = await find(`seen('label').find((e) => e.textContent.trim() === arguments[0])?.control`, label);
    await onElement(input, 'value', { text });
  });

/** Takes a photo. The engine has time to throw away what nothing holds while the camera is open. */
async function photograph() {
  // Stands in for the next click on an input, which would open a file dialog; deleting it brings
  // back the inherited click. The weak reference does not keep the input alive, so it is lost if
  // the page does not hold it.
  await evaluate(`HTMLInputElement.prototype.click = function () {
    delete HTMLInputElement.prototype.click;
    window.camera = new WeakRef(this);
  }`);
  await tap('Tomar foto');
  await evaluate('window.work = setInterval(() => Array.from({ length: 3e5 }, (_, i) => ({ i })), 50)');
  await wait(10_000);
  await evaluate('clearInterval(window.work)');
  // Not tried again: an input that was thrown away ends the run. It joins the document because the
  // driver reaches only elements in there.
  const input = await find('window.camera.deref() && document.body.appendChild(window.camera.deref())');
  await onElement(input, 'value', { text: join(root, 'tests/photo.jpg') });
  await eventually(() => find(`seen('.photo img')[0]?.naturalWidth`));
  await evaluate('arguments[0].remove()', input);
}

async function sign() {
  await tap('Firmar');
  const pad = await eventually(() => find(`seen('#signature-pad')[0]`));
  const [down, up] = ['pointerDown', 'pointerUp'].map((type) => ({ type, button: 0 }));
  // Offsets count from the middle of the pad. With the remainder of 40 the line runs from (-90,
  // -10) through (0, 0) to (90, 10).
  const [start, ...line] = [-90, -50, 0, 50, 90].map((x) => ({ type: 'pointerMove', origin: pad, x, y: x % 40 }));
  await tell('/actions', { actions: [{ type: 'pointer', id: 'finger', actions: [start, down, ...line, up] }] });
  await tap('Guardar Firma');
}

try {
  const capabilities = { alwaysMatch: { 'webkitgtk:browserOptions': browser } };
  session = `/${(await eventually(() => tell('', { capabilities }))).sessionId}`;
  await tell('/window/rect', { width: 390, height: 844 });
  await tell('/url', { url: address });
  await type('Usuario', 'vantu');
  await type('Contraseña', 'demo');
  await tap('Entrar');
  await tap('Nueva Cédula');
  await photograph();
  await type('Nombre del cliente:', 'Bodega Norte');
  await tap('Ya llegué');
  await tap('Levantamiento');
  await tap('Datos generales');
  await type('Nombre del contacto:', 'Luis');
  // Leaves time for the last change to reach the cache, which gets it 100 ms after the write.
  await wait(1000);
  // The phone threw the application away.
  await tell('/url', { url: 'about:blank' });
  await tell('/url', { url: address });
  await tap('Menú');
  await tap('Continuar cédula');
  await tap('Bodega Norte');
  await tap('Datos generales');
  await eventually(() => find(`seen('input').some((e) => e.value === 'Luis')`));
  await type('Teléfono del contacto:', '5512345678');
  await type('Correo del contacto:', 'luis@norte.mx');
  // This engine keeps a page that was left, and shows it again as it was.
  await evaluate('window.isKept = true');
  await wait(1000);
  await tell('/url', { url: 'about:blank' });
  await tell('/back', {});
  // A page shown again from memory would still have the mark. Only one that was loaded anew and
  // has the typed address again passes.
  await eventually(() => find(`!window.isKept && seen('input').some((e) => e.value === 'luis@norte.mx')`));
  await tap('Guardar');
  await tap('Regresar');
  await tap('Evaluación y cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await tap('5 de 5');
  await sign();
  await tap('Terminar cierre');
  await photograph();
  await tap('Terminar');
  await eventually(() => find(`document.body.innerText.includes('Enviado!')`));
  console.log('The report has reached its server.');
} finally {
  // Failures of these two are swallowed, so that the driver and the server are still ended, even
  // where no session was ever opened.
  await picture('end').catch(() => {});
  await tell('', undefined, 'DELETE').catch(() => {});
  process.kill(-driver.pid);
  await served.close();
  console.log(`Pictures of its pages: ${folder}`);
}
