/** One player on two phones, whose lines carry nothing for a while. */
import type { BrowserContext, Page } from '@playwright/test';
import type { RunningBackend } from '../backend/server.ts';
import { newPlayer, type Player } from '../tools/player.ts';
import { fillStore } from '../tools/set-variables.ts';
import { expect, PHONE, test as base } from './app.ts';
import { runFast } from './fast-clock.ts';
import { tunnelFor, type Tunnel } from './tunnel.ts';

/**
 * Both the account and each phone's own store begin with these values, so no phone has anything to
 * catch up on at first. The expected numbers below build on them, such as 12 tickets.
 */
const VARIABLES = {
  ...{ usr_name: 'Ada', sys_tickets: 12, sys_reputation: 500, sys_prog_kst: 900, stt_darkmode: 'never' },
  ...{ ach_music: true, ach_settings: true },
};

interface Phone extends Tunnel {
  page: Page;
}

/** Both have been with the account for long. */
const test = base.extend<{ player: Player; phones: Phone[] }>({
  // Fills the account before any phone opens. The prefix of a key picks its group: `sys_tickets`
  // goes to `sync/UID/vars_s/sys_tickets` as `{ v: 12 }`, `usr_name` to `vars_a`.
  player: async ({ backend }, use) => {
    const player = await newPlayer(backend.address, `${crypto.randomUUID()}@example.org`);
    for (const [key, v] of Object.entries(VARIABLES)) {
      const group = key.startsWith('sys_') ? 'vars_s' : 'vars_a';
      await backend.data.write({ type: 'set', path: ['sync', player.uid, group, key], data: { v } });
    }
    await use(player);
    player.close();
  },
  // Each phone is a browser context of its own, as pages of one context would share their
  // IndexedDB and thus be one phone. Asking for `player` makes sure that the account is filled
  // first.
  phones: async ({ browser, backend, contextOptions, player }, use) => {
    const contexts = await Promise.all(
      [1, 2].map(() => browser.newContext({ ...contextOptions, ...PHONE, baseURL: backend.address })),
    );
    await use(await Promise.all(contexts.map(context => phoneOf(context, backend, player))));
    await Promise.all(contexts.map(context => context.close()));
  },
});

/**
 * The order matters: the store and the tunnel must be ready before the page exists, since only
 * lines that are opened after the routing go through the tunnel. The store keeps text under
 * prefixed names, so 12 tickets become `var_sys_tickets: '12'`.
 */
async function phoneOf(context: BrowserContext, backend: RunningBackend, { uid, session }: Player): Promise<Phone> {
  const variables = Object.entries(VARIABLES).map(([key, value]) => [`var_${key}`, String(value)]);
  const stored = { sync_owner: uid, ...Object.fromEntries(variables) };
  await fillStore(context, backend.address, stored, { larkmoorhills_session: JSON.stringify(session) });
  const tunnel = await tunnelFor(context);
  return { page: await context.newPage(), ...tunnel };
}

async function claim({ page }: Phone, badge: string): Promise<void> {
  await page
    .locator('button.sticker')
    .filter({ has: page.getByAltText(badge) })
    .tap();
  await page.getByRole('button', { name: /^Claim/ }).tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  // The next claim taps the page beneath, so this one ends only when its modal is gone.
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

/** What its store keeps. */
const ticketsOn = ({ page }: Phone) =>
  page.evaluate(
    () =>
      new Promise(resolve => {
        // Runs inside the page and reads IndexedDB directly, so it tells what the phone has stored
        // and not what it shows. The result is text: 13 tickets are '13'.
        const request = indexedDB.open('larkmoorhills', 1);
        request.onsuccess = () => {
          const found = request.result.transaction('values').objectStore('values').get('var_sys_tickets');
          found.onsuccess = () => resolve(String(found.result));
        };
      }),
  );

test('a badge that is claimed on two phones pays once, and nothing that is won meanwhile is lost', async ({
  backend,
  phones,
  player,
}) => {
  const [a, b] = phones;
  for (const { page } of phones) {
    await page.goto('/applets/achievements');
    await expect(page.getByAltText('The Lake Hums')).toBeVisible();
  }
  // Phone A claims one badge in the tunnel and counts 12 + 1 = 13. Phone B claims the same one and
  // another, which makes 14. Once they meet, 15 would mean that the shared badge was paid twice,
  // and 13 that B's second badge was lost.
  a.enterTunnel();
  await claim(a, 'The Lake Hums');
  await claim(b, 'The Lake Hums');
  await claim(b, 'Every Switch in the House');
  expect(await ticketsOn(a)).toBe('13');
  a.leaveTunnel();
  for (const phone of phones) await expect.poll(() => ticketsOn(phone)).toBe('14');
  const account = (key: string) => backend.data.get(['sync', player.uid, 'vars_s', key]);
  expect(await account('sys_tickets')).toEqual({ v: 14 });
  // Two badges, and a visit on each phone.
  await expect.poll(() => account('sys_reputation')).toEqual({ v: 522 });
});

// The tap falls into the tunnel, and the line that was open then stays dead afterwards. The chat
// can thus only open in time if the page gets itself a new line within the five seconds.
test('a chat that is tapped in a tunnel opens as soon as the phone is out of it', async ({
  phones: [{ page, ...phone }],
}) => {
  await page.goto('/applets/feed/kst');
  const chat = page.locator('[data-feed-anchor-id=kst_twin]');
  await expect(chat).toBeVisible();
  phone.enterTunnel();
  await chat.tap();
  await page.waitForTimeout(3_000);
  phone.leaveTunnel();
  await expect(page).toHaveURL(/\/chat/, { timeout: 5_000 });
});

test('an old chat that is looked at takes no decision back that was made on another phone', async ({
  backend,
  phones: [{ page }],
  player,
}) => {
  // Writes straight to the account, as if another phone had synced. Here only keys with `kst_` go
  // to `vars_a`; the `ech_` and `sys_` ones go to `vars_s`.
  const elsewhere = (variables: Record<string, unknown>) =>
    backend.data.write(
      ...Object.entries(variables).map(([key, v]) => {
        const group = key.startsWith('kst_') ? 'vars_a' : 'vars_s';
        return { type: 'set' as const, path: ['sync', player.uid, group, key], data: { v } };
      }),
    );
  const beat = (scene: string) => page.locator(`[data-feed-anchor-id=${scene}]`);
  const answers = page.locator('app-decision-options button');
  const wayBack = page.locator('app-chat-footer').getByRole('button', { name: 'Back' });

  await elsewhere({ sys_prog_kst: 1500, ech_kst_programme_std: true, ech_kst_programme_cmp: true });
  await runFast(page);
  await page.goto('/applets/feed/kst');
  await expect(beat('kst_two_ways')).toBeVisible();
  // The list stays open meanwhile.
  await elsewhere({ kst_lamp: true, sys_prog_kst: 1600, ech_kst_two_ways_std: true, ech_kst_two_ways_cmp: true });
  await expect(beat('kst_light')).toBeVisible();

  await beat('kst_two_ways').tap();
  let offered: string[] = [];
  // Takes the first answer each time until only the way back is left. Waiting for the tapped
  // answer to vanish keeps the next round from reading or tapping the same question again.
  for (;;) {
    await expect(answers.first().or(wayBack)).toBeVisible();
    if (await wayBack.isVisible()) break;
    offered = await answers.allTextContents();
    const id = await answers.first().getAttribute('id');
    await answers.first().tap();
    await expect(page.locator(`[id="${id}"]`)).toBeHidden();
  }
  // `offered` still holds the answers of the last question. This proves that the replay really
  // came to the decision about the lamp, without which the final check would say nothing.
  expect(offered.join()).toContain('The lamp');
  await wayBack.tap();
  await expect(beat('kst_light')).toBeVisible();
  expect(await backend.data.get(['sync', player.uid, 'vars_a', 'kst_lamp'])).toEqual({ v: true });
});
