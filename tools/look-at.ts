/** Draws routes at 390 × 844 in light and dark, and once wide. */
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { startBackend } from '../backend/server.ts';
import { findChromium } from './chromium.js';
import { DIST } from './project.js';
import { setVariables } from './set-variables.ts';

const { values, positionals: routes } = parseArgs({
  allowPositionals: true,
  options: {
    /** Story variables, such as dev_debugMode=true. */
    var: { type: 'string', multiple: true, default: [] },
    /** How long a screen may settle. */
    wait: { type: 'string', default: '1500' },
    /** Draw the whole length of the page. */
    tall: { type: 'boolean', default: false },
    /** Pretend to be the phone's app. */
    phone: { type: 'boolean', default: false },
  },
});

const VIEWS = [
  { name: 'light', width: 390, height: 844, darkmode: 'never' },
  { name: 'dark', width: 390, height: 844, darkmode: 'always' },
  { name: 'wide', width: 1180, height: 820, darkmode: 'always' },
];

mkdirSync('look', { recursive: true });
const backend = await startBackend({ appFolder: DIST });
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
for (const view of VIEWS) {
  const context = await browser.newContext({
    viewport: { width: view.width, height: values.tall ? 2400 : view.height },
    isMobile: view.name !== 'wide',
    hasTouch: view.name !== 'wide',
    deviceScaleFactor: 2,
  });
  if (values.phone) await context.addInitScript('window.CapacitorCustomPlatform = { name: "android" }');
  await setVariables(context, backend.address, [`stt_darkmode=${view.darkmode}`, 'stt_lang=EN', ...values.var]);
  await Promise.all(
    routes.map(async route => {
      const page = await context.newPage();
      page.on('pageerror', error => console.log(`${route}: ${error}`));
      page.on('response', response => {
        if (response.status() >= 400) console.log(`${route}: ${response.status()} ${response.url()}`);
      });
      await page.goto(backend.address + route);
      await page.waitForTimeout(Number(values.wait));
      const name = route.replace(/[^A-Za-z0-9]+/g, '_').replace(/^_|_$/g, '') || 'start';
      await page.screenshot({ path: `look/${name}-${view.name}.png` });
      console.log(`look/${name}-${view.name}.png`);
    }),
  );
  await context.close();
}
await browser.close();
await backend.close();
