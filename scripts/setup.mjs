// Installs what the machine lacks. Runs before anything is installed: Node.js alone must do.
import { spawnSync } from 'node:child_process';
import { existsSync, lstatSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

export function run(command, ...options) {
  const { status, error } = spawnSync(command, options, { cwd: root, stdio: 'inherit' });
  if (error) console.error(`${command}: ${error.message}`);
  if (error || status) process.exit(status || 1);
}

const tried = (command, ...options) => spawnSync(command, options, { cwd: root, stdio: 'inherit' }).status === 0;

const folder = join(root, 'node_modules');

/** Whether each package of the lock file is there in its version; optional ones are made for some machines only. */
function isInstalled() {
  const [locked, there] = [join(root, 'package-lock.json'), join(folder, '.package-lock.json')].map(
    (file) => existsSync(file) && JSON.parse(readFileSync(file, 'utf8')).packages,
  );
  const others = Object.entries(locked).filter(([path, { optional }]) => path && !optional);
  return there && others.every(([path, { version }]) => there[path]?.version === version);
}

/** The packages of the lock file, unless they are there already. What lies behind a link is not ours to empty. */
export function installPackages() {
  const isLink = lstatSync(folder, { throwIfNoEntry: false })?.isSymbolicLink();
  if (!isLink && !isInstalled()) run('npm', 'ci', '--no-audit', '--no-fund');
}

/** The one without windows comes first: a test run is half the work for it. */
const browsers = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];
const onPath = () =>
  browsers.flatMap((name) => process.env.PATH.split(delimiter).map((folder) => join(folder, name))).find(existsSync);

/** The Chromium for the tests: the one that CHROMIUM names or that is on the PATH; without one, Playwright's own is used. */
export const chromium = () => process.env.CHROMIUM || onPath();

export function installChromium() {
  if (chromium() || tried('npx', 'playwright', 'install', 'chromium')) return;
  const packages = ['chromium-headless-shell', 'chromium'];
  if (tried('apt-get', 'update') && packages.some((name) => tried('apt-get', 'install', '--yes', name))) return;
  console.error('The tests need a Chromium: install one, or name it in CHROMIUM.');
  process.exit(1);
}
