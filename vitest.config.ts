/*
 * Runs the unit tests after a shared setup.
 */
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/**/*.unit.ts'],
    setupFiles: ['tests/phone.ts'],
    // False drops the message.
    onConsoleLog: (log) => !log.startsWith('Lit is in dev mode'),
  },
});
