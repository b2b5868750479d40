/*
 * Drives the scrapbook by touch, then checks that a moved photo and a written note outlast a
 * reload and that sharing yields a picture of the right size. The drag goes through the browser's
 * debugging protocol, which lets the test hold the finger down and measure the photo before it is
 * lifted. The place reached then is the measure for the later checks.
 */
import { readFileSync } from 'node:fs';
import type { Locator } from '@playwright/test';
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';

test('a finger arranges a page of the scrapbook, words find their place on it, and it becomes a picture', async ({
  newPhone,
}) => {
  const page = await newPhone(STATES['scrapbook']);
  await page.goto('/applets/scrapbook');
  const photo = page.getByRole('group', { name: 'Unsinkable Two' });
  await expect(photo).toBeVisible();
  await expectNoBarrier(page);

  const browser = await page.context().newCDPSession(page);
  const touch = (type: string, ...touchPoints: { x: number; y: number }[]) =>
    browser.send('Input.dispatchTouchEvent', { type: type as 'touchStart', touchPoints });
  // Whole pixels can be compared exactly: a box at x 20.4 that is 101 wide has its middle at 70.9,
  // which becomes 71.
  const middle = async () => {
    const { x, y, width, height } = (await photo.boundingBox())!;
    return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) };
  };
  const from = await middle();
  // From a middle of (200, 300) the finger passes (140, 400) and ends at (90, 540).
  const to = { x: from.x - 110, y: from.y + 240 };
  await touch('touchStart', from);
  await touch('touchMove', { x: from.x - 60, y: from.y + 100 });
  await touch('touchMove', to);
  // It is under the finger before it is put down.
  await expect.poll(middle).toEqual(to);
  await touch('touchEnd');
  await expect.poll(middle).toEqual(to);

  // The first tap may only bring the buttons back.
  const tapFor = (name: string, answer: Locator) =>
    expect(async () => {
      await page.getByRole('button', { name }).tap();
      await expect(answer).toBeVisible({ timeout: 1_000 });
    }).toPass();
  await tapFor('Write something', page.getByRole('dialog'));
  await page.getByRole('textbox', { name: 'Write it down' }).fill('who is awake?');
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByRole('group', { name: 'who is awake?' })).toBeInViewport({ ratio: 0.9 });
  await page.reload();
  await expect(page.getByRole('group', { name: 'who is awake?' })).toBeVisible();
  expect(await middle()).toEqual(to);

  const file = page.waitForEvent('download');
  await tapFor('Share', page.getByText('Creating screenshot…'));
  const png = readFileSync(await (await file).path());
  // A PNG holds its width in the four bytes from 16 on and its height in those from 20 on, the
  // highest byte first.
  expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([780, 1688]);
});
