// Installs what the machine lacks. Runs before anything is installed: Node.js alone must do.
import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

export function run(command, ...options) {
  const { status, error } = spawnSync(command, options, { cwd: root, stdio: 'inherit' });
  if (error) console.error(`${command}: ${error.message}`);
  if (error || status) process.exit(status || 1);
}

const tried = (command, ...options) => spawnSync(command, options, { cwd: root, stdio: 'inherit' }).status === 0;

/** The packages of the lock file, unless they are there already. */
export function installPackages() {
  const installed = join(root, 'node_modules', '.package-lock.json');
  const lock = join(root, 'package-lock.json');
  if (!existsSync(installed) || statSync(installed).mtimeMs < statSync(lock).mtimeMs)
    run('npm', 'ci', '--no-audit', '--no-fund');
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
