/** A journey gets the built app on a backend of its own, and fails on what a player should never meet. */
import { test as base, expect, type BrowserContext } from '@playwright/test';
import { startBackend, type RunningBackend } from '../backend/server.ts';

export { expect };

export const test = base.extend<{ troubles: string[] }, { backend: RunningBackend }>({
  backend: [
    async ({ browserName: _browserName }, use) => {
      const backend = await startBackend({ appFolder: process.env['DIST'] || 'dist' });
      await use(backend);
      await backend.close();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ backend }, use) => use(backend.address),
  /** Page errors and missing files. */
  troubles: [
    async ({ context }, use) => {
      const troubles = listen(context);
      await use(troubles);
      expect(troubles).toEqual([]);
    },
    { auto: true },
  ],
});

function listen(context: BrowserContext): string[] {
  const troubles: string[] = [];
  context.on('weberror', error => troubles.push(String(error.error())));
  context.on('response', response => {
    if (response.status() >= 400) troubles.push(`${response.status()} ${response.url()}`);
  });
  return troubles;
}
