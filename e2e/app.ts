/** A journey gets the built app on a backend of its own, and fails on what a player should never meet. */
import { test as base, expect, type BrowserContext, type Page, type Response } from '@playwright/test';
import { startBackend, type RunningBackend } from '../backend/server.ts';
import type { State } from '../src/testing/states/index.ts';
import { enterState, type SignIn } from '../tools/enter-state.ts';
import { startHosted } from './hosted.ts';

export { expect };

export const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

/** Opens a player's phone. Several play together in one journey. */
type NewPhone = (state?: State) => Promise<Page>;

interface Stage {
  backend: RunningBackend;
  signIn?: SignIn;
}

export const test = base.extend<
  { troubles: string[]; newPhone: NewPhone },
  { isHosted: boolean; stage: Stage; backend: RunningBackend }
>({
  isHosted: [false, { option: true, scope: 'worker' }],
  stage: [
    async ({ isHosted }, use) => {
      const embedded = () => startBackend({ appFolder: process.env['DIST'] || 'dist', approvesComments: true });
      const stage = isHosted ? await startHosted() : { backend: await embedded() };
      await use(stage);
      await stage.backend.close();
    },
    { scope: 'worker', timeout: 240_000 },
  ],
  backend: [async ({ stage }, use) => use(stage.backend), { scope: 'worker' }],
  baseURL: async ({ backend }, use) => use(backend.address),
  newPhone: async ({ browser, stage: { backend, signIn }, contextOptions }, use) => {
    const contexts: BrowserContext[] = [];
    const troubles: string[][] = [];
    await use(async (state = {}) => {
      const context = await browser.newContext({ ...contextOptions, ...PHONE, baseURL: backend.address });
      contexts.push(context);
      troubles.push(listen(context));
      await enterState(context, backend, state, signIn);
      return context.newPage();
    });
    await Promise.all(contexts.map(context => context.close()));
    expect(troubles.flat()).toEqual([]);
  },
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
    if (response.status() >= 400 && !isEveryday(response)) troubles.push(`${response.status()} ${response.url()}`);
  });
  return troubles;
}

/**
 * What a hosted database says every day: that a document is not there, where the app asks for it before its client has
 * come, or that somebody else was quicker to write. Then the app tries again.
 */
function isEveryday(response: Response): boolean {
  const [, asked] = response.url().split('/databases/(default)/documents');
  if (asked?.startsWith(':commit')) return [400, 409].includes(response.status());
  return !!asked?.startsWith('/') && response.status() === 404;
}
