// Builds the application and serves it together with the stand-ins for its servers.
import { once } from 'node:events';
import { existsSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { installPackages, root, run } from './setup.mjs';

installPackages();
// The stand-ins serve only what is not set.
const settings = join(root, '.env');
// Variables that are already set win over the file, and PORT is read only after it, so both the
// shell and .env can choose it.
if (existsSync(settings)) process.loadEnvFile(settings);
const port = process.env.PORT ?? '4173';
/**
 * Tries the port before the long build: once() rejects on the server's error event. For 4173 the
 * message proposes 4183.
 */
const trial = createServer().listen(port);
await once(trial, 'listening').catch(() => {
  console.error(`Port ${port} is taken. On another one: PORT=${Number(port) + 10} npm start`);
  process.exit(1);
});
trial.close();
// Must come before the build, which writes VITE_ variables into the bundle.
process.env.VITE_PORTAL ??= `http://localhost:${port}/stand-in/portal`;
process.env.VITE_MAP ??= '/stand-in/map';
run('npx', 'vite', 'build', '--logLevel', 'warn');
console.log(`
  http://localhost:${port}/

  Sign in with the name of a company's folder in src/tenants, as "vantu", and the password "demo".
  "lomarda" is a driver; "lomarda-ventas" sells for the same company.
`);
run('npx', 'vite', 'preview', '--host', '--port', port, '--strictPort', '--logLevel', 'warn');
