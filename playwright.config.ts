import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.js';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  timeout: 60_000,
  workers: process.env['CI'] ? 4 : undefined,
  reporter: 'line',
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    launchOptions: { executablePath: findChromium() ?? undefined },
  },
});
