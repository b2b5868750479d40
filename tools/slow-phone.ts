/** What the measurements in the browser share: the built game with made-up content, on a phone that is slow. */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Browser, type CDPSession, type Page } from '@playwright/test';
import { startBackend } from '../backend/server.ts';
import { findChromium } from './chromium.js';
import { DIST } from './project.js';

export const SLOWER = 4;
export const PHONE = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true };

export interface Game {
  address: string;
  browser: Browser;
  end(): Promise<void>;
}

export async function startGame(documents: Record<string, object> = {}): Promise<Game> {
  const folder = mkdtempSync(join(tmpdir(), 'larkmoor-bench-'));
  mkdirSync(join(folder, 'documents'));
  writeFileSync(join(folder, 'documents/bench.json'), JSON.stringify(documents));
  const backend = await startBackend({ appFolder: DIST, contentFolders: ['content', folder] });
  const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
  return {
    address: backend.address,
    browser,
    async end() {
      await browser.close();
      await backend.close();
      rmSync(folder, { recursive: true });
    },
  };
}

export async function slowDown(page: Page): Promise<CDPSession> {
  const client = await page.context().newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  return client;
}

/** The middle one of several measurements. */
export function middle(values: readonly number[]): number {
  return Math.round(values.toSorted((a, b) => a - b)[values.length >> 1]);
}
