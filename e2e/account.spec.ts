import type { Page } from '@playwright/test';
import { expect, test } from './app.ts';

const PASSWORD = 'lake+lantern';

/** The app starts anew once both sides have come together. */
async function send(page: Page): Promise<void> {
  const restarted = page.waitForEvent('load');
  await page.locator('form button[type="submit"]').tap();
  await restarted;
}

test('a player finds their place in the story on the next phone', async ({ newPhone }) => {
  const address = `ada.${Date.now()}@example.org`;
  const played = { usr_name: 'Ada', sys_tickets: 25, sys_prog_kst: 4, kst_std: true };
  const old = await newPhone({ variables: played });
  await old.goto('/applets/feed/kst');
  const place = await old.locator('ion-content').getByRole('heading', { level: 1 }).first().textContent();
  await old.goto('/account');
  await old.getByRole('button', { name: 'Sign Up' }).first().tap();
  await old.getByPlaceholder('Email').fill(` ${address} `);
  await old.getByPlaceholder('Password', { exact: true }).fill(PASSWORD);
  await old.getByPlaceholder('Repeat password').fill(PASSWORD);
  await send(old);

  const next = await newPhone({ variables: { sys_tickets: 3 } });
  await next.goto('/account');
  await next.getByPlaceholder('Email').fill(address);
  await next.getByPlaceholder('Password', { exact: true }).fill(PASSWORD);
  await send(next);
  await next.goto('/account');
  await expect(next.getByText(address).first()).toBeVisible();
  expect(await next.evaluate(readVariables)).toMatchObject({ usr_name: 'Ada', sys_tickets: '25', sys_prog_kst: '4' });
  await next.goto('/applets/feed/kst');
  await expect(next.locator('ion-content').getByRole('heading', { level: 1 }).first()).toHaveText(place!);
});

function readVariables(): Promise<Record<string, unknown>> {
  return new Promise(resolve => {
    const request = indexedDB.open('larkmoorhills', 1);
    request.onsuccess = () => {
      const values = request.result.transaction('values').objectStore('values');
      const keys = values.getAllKeys();
      const all = values.getAll();
      all.onsuccess = () => {
        const entries = keys.result.map((key, n) => [String(key).replace('var_', ''), all.result[n]]);
        resolve(Object.fromEntries(entries));
      };
    };
  });
}
