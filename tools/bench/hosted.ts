/**
 * Counts the documents that a player's phone reads and writes in a hosted project, as each has its price there: on the first day,
 * up to the first chat, and at the next start.
 */
import { chromium } from '@playwright/test';
import { createServer, request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { findChromium } from '../chromium.js';
import { startRehearsal } from '../rehearsal.js';

const SETTLES_AFTER_MS = 5_000;
const READ = /"document(Change|Delete)":|"(found|missing)":/g;
const WRITTEN = /"(update|delete)":\s*["{]/g;

let read = 0;
let written = 0;

/** Stands between the browser and the project. What they tell each other there is text. */
const line = createServer((asked, answer) => {
  const told = request(asked.url!, { method: asked.method, headers: asked.headers }, response => {
    answer.writeHead(response.statusCode!, response.headers);
    response.pipe(answer);
    if (isDatabase) response.on('data', part => (read += String(part).match(READ)?.length ?? 0));
  });
  const isDatabase = /google\.firestore|\/documents:/.test(asked.url!);
  if (isDatabase) asked.on('data', part => (written += decodeURIComponent(String(part)).match(WRITTEN)?.length ?? 0));
  told.on('error', () => answer.destroy());
  answer.on('close', () => told.destroy());
  asked.pipe(told);
});
await new Promise<void>(resolve => line.listen(0, '127.0.0.1', resolve));

const project = await startRehearsal({ isSilent: true });
const browser = await chromium.launch({
  executablePath: findChromium() ?? undefined,
  proxy: { server: `http://127.0.0.1:${(line.address() as AddressInfo).port}`, bypass: '<-loopback>' },
});
const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

await page.goto(project.address);
for (const step of ['one', 'two', 'three']) {
  await page.getByRole('button', { name: 'Continue' }).tap();
  await page.waitForTimeout(step === 'three' ? SETTLES_AFTER_MS : 1_000);
}
await page.locator('app-feed-chat-row').first().tap();
await page.waitForTimeout(SETTLES_AFTER_MS);
tell('the first day, up to the first chat');
await page.goto(project.address);
await page.waitForTimeout(SETTLES_AFTER_MS);
tell('the next start');

await browser.close();
await project.close();
line.close();

function tell(what: string): void {
  console.log(`${what}: ${read} documents read, ${written} written`);
  read = written = 0;
}
