import { defineConfig } from '@playwright/test';
import { chromium } from './scripts/setup.mjs';

const port = process.env.PORT ?? '4174';

// The stand-in servers and the tests have the phone's day: they run in its zone.
process.env.TZ = 'America/Mexico_City';

export default defineConfig({
  testDir: 'tests',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  workers: 6,
  // They end a test that hangs. Wide enough for a machine that is busy with something else.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  // What passes only when it is tried again is listed as flaky. It tells of a fault, here or in the application.
  retries: 1,
  reporter: 'list',
  use: {
    baseURL: `http://localhost:${port}/`,
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'es-MX',
    timezoneId: process.env.TZ,
    permissions: ['geolocation', 'camera'],
    geolocation: { latitude: 19.43, longitude: -99.13 },
    actionTimeout: 20_000,
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: chromium(),
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream', '--disable-background-networking'],
    },
    trace: process.env.CI ? 'off' : 'retain-on-failure',
  },
  webServer: {
    command: `npx vite build --logLevel warn && npx vite preview --port ${port} --strictPort --bypass-lock --logLevel warn`,
    url: `http://localhost:${port}/`,
    // Another one would serve another build.
    reuseExistingServer: false,
    env: { VITE_PORTAL: `http://localhost:${port}/stand-in/portal` },
  },
});
