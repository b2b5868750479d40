/** What the measurements in the browser share: the built game with made-up content, on a phone that is slow. */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Browser, type CDPSession, type Page } from '@playwright/test';
import { startBackend, type RunningBackend } from '../backend/server.ts';
import { findChromium } from './chromium.js';
import { DIST } from './project.js';

export const SLOWER = 4;
/**
 * About 16.7 ms, one frame of a display that shows 60 in a second.
 */
const FRAME_MS = 1_000 / 60;
export const PHONE = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true };

export interface Game {
  address: string;
  backend: RunningBackend;
  browser: Browser;
  end(): Promise<void>;
}

/**
 * The documents go into a folder of their own, which the backend gets as content beside the
 * game's. Whoever starts a game has to call `end`, or browser, backend and folder stay.
 */
export async function startGame(documents: Record<string, object> = {}, appFolder = DIST): Promise<Game> {
  const folder = mkdtempSync(join(tmpdir(), 'larkmoor-bench-'));
  mkdirSync(join(folder, 'documents'));
  writeFileSync(join(folder, 'documents/bench.json'), JSON.stringify(documents));
  const backend = await startBackend({ appFolder, contentFolders: ['content', folder] });
  const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
  return {
    address: backend.address,
    backend,
    browser,
    // Goes backwards through the start: the folder is removed last, when the backend that was
    // given it has closed.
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
  // Sorts a copy, so the caller's list keeps its order. Of an even number it takes the upper of
  // the two in the middle: 1, 2, 3, 4 give 3.
  return Math.round(values.toSorted((a, b) => a - b)[values.length >> 1]);
}

/** Frames that came later than the display wanted them, from now until the answer is asked for. */
export async function watchFrames(page: Page): Promise<() => Promise<string>> {
  await page.evaluate(() => {
    // The list lies on the page's global object, where the later question finds it. Loading
    // another page in between would lose it.
    const gaps: number[] = ((globalThis as { gaps?: number[] }).gaps = []);
    let before = performance.now();
    const look = (now: number) => {
      gaps.push(now - before);
      before = now;
      requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  });
  return async () => {
    // The first gap began at some moment between two frames and says nothing about a whole one.
    const gaps = await page.evaluate(() => (globalThis as { gaps?: number[] }).gaps!.slice(1));
    // A gap of 50 ms is three frames long, so two were dropped; one of 20 ms rounds to a single
    // frame and counts as none.
    const dropped = gaps.reduce((sum, gap) => sum + Math.max(0, Math.round(gap / FRAME_MS) - 1), 0);
    return `${dropped} frames dropped in ${gaps.length}, the longest took ${Math.round(Math.max(...gaps))} ms`;
  };
}
