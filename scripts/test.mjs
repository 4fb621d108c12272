// The whole check of a change, on any machine with Node.js.
import { installChromium, installPackages, run } from './setup.mjs';

installPackages();
installChromium();
run('npm', 'run', 'check');
run('npx', 'vitest', 'run');
run('npx', 'playwright', 'test');
