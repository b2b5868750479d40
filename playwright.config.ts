import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.js';
import { findEngine } from './tools/engine.js';

export default defineConfig<object, { isHosted: boolean }>({
  testDir: 'e2e',
  fullyParallel: true,
  // They end what hangs. A busy machine is slow and still right.
  timeout: 240_000,
  expect: { timeout: 60_000 },
  workers: process.env['CI'] ? 4 : undefined,
  reporter: 'line',
  projects: [
    // One project serves them all.
    ...(findEngine() ? [{ name: 'hosted', grep: /@hosted/, workers: 1, use: { isHosted: true } }] : []),
    { name: 'embedded' },
  ],
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    launchOptions: { executablePath: findChromium() ?? undefined },
  },
});
