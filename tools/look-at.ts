/** Draws routes at 390 × 844 in light and dark, once wide and once with large letters. */
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { startBackend } from '../backend/server.ts';
import { STATES } from '../src/testing/states/index.ts';
import { findChromium } from './chromium.js';
import { enterState } from './enter-state.ts';
import { DIST } from './project.js';
import { setVariables } from './set-variables.ts';

const { values, positionals: routes } = parseArgs({
  allowPositionals: true,
  options: {
    /** Story variables, such as dev_debugMode=true. */
    var: { type: 'string', multiple: true, default: [] },
    /** What the player has: one of `src/testing/states/`. */
    state: { type: 'string' },
    /** What is tapped before the picture, by its text. */
    tap: { type: 'string', multiple: true, default: [] },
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
  { name: 'large', width: 390, height: 844, darkmode: 'never', letters: '200%' },
];

const state = values.state === undefined ? undefined : STATES[values.state];
if (values.state !== undefined && !state)
  throw new Error(`There is no state ${values.state}, only ${Object.keys(STATES)}`);

mkdirSync('look', { recursive: true });
const backend = await startBackend({ appFolder: DIST, approvesComments: true });
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
for (const view of VIEWS) {
  await Promise.all(
    routes.map(async route => {
      // The app is played in one window at a time, so each screen gets a phone of its own.
      const context = await browser.newContext({
        viewport: { width: view.width, height: values.tall ? 2400 : view.height },
        isMobile: view.name !== 'wide',
        hasTouch: view.name !== 'wide',
        deviceScaleFactor: 2,
      });
      if (values.phone) await context.addInitScript('window.CapacitorCustomPlatform = { name: "android" }');
      if (state) await enterState(context, backend, state);
      await setVariables(context, backend.address, [`stt_darkmode=${view.darkmode}`, 'stt_lang=EN', ...values.var]);
      const page = await context.newPage();
      page.on('pageerror', error => console.log(`${route}: ${error}`));
      page.on('response', response => {
        if (response.status() >= 400) console.log(`${route}: ${response.status()} ${response.url()}`);
      });
      await page.goto(backend.address + route);
      if (view.letters) await page.addStyleTag({ content: `html { font-size: ${view.letters}; }` });
      await page.waitForTimeout(Number(values.wait));
      for (const text of values.tap) {
        await page.getByText(text, { exact: true }).first().click();
        await page.waitForTimeout(Number(values.wait) / 2);
      }
      const name = route.replace(/[^A-Za-z0-9]+/g, '_').replace(/^_|_$/g, '') || 'start';
      await page.screenshot({ path: `look/${name}-${view.name}.png` });
      console.log(`look/${name}-${view.name}.png`);
      await context.close();
    }),
  );
}
await browser.close();
await backend.close();
