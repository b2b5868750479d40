/*
 * Plays signing up, signing in and signing out on separate phones, and checks that a player's
 * state follows the account and leaves the phone with it. The forms are filled by small helpers
 * that end in `send`, which returns only after the app has loaded again. Beside what the screen
 * shows, `readVariables` looks into the page's own database. Addresses carry the current time, so
 * that a repeated run does not meet an account that exists already.
 */
import type { Page } from '@playwright/test';
import { STATES } from '../src/testing/states/index.ts';
import { newPlayer } from '../tools/player.ts';
import { expect, test } from './app.ts';

const PASSWORD = 'lake+lantern';

/** The app starts anew once both sides have come together. */
async function send(page: Page): Promise<void> {
  // Listens before the tap: a load that came before the listener would be missed, and the test
  // would hang until its timeout.
  const restarted = page.waitForEvent('load');
  await page.locator('form button[type="submit"]').tap();
  await restarted;
}

async function signIn(page: Page, address: string): Promise<void> {
  await page.getByPlaceholder('Email').fill(address);
  await page.getByPlaceholder('Password', { exact: true }).fill(PASSWORD);
  await send(page);
}

async function signUp(page: Page, address: string): Promise<void> {
  await page.getByRole('button', { name: 'Sign Up' }).first().tap();
  await page.getByPlaceholder('Email').fill(address);
  // `exact` is needed because placeholders are otherwise matched by part and without regard to
  // case, and "Repeat password" would match, too.
  await page.getByPlaceholder('Password', { exact: true }).fill(PASSWORD);
  await page.getByPlaceholder('Repeat password').fill(PASSWORD);
  await send(page);
}

test('a player finds their place in the story on the next phone', { tag: '@hosted' }, async ({ newPhone }) => {
  const address = `ada.${Date.now()}@example.org`;
  const played = { usr_name: 'Ada', sys_tickets: 25, sys_prog_kst: 4, kst_std: true };
  const old = await newPhone({ variables: played });
  await old.goto('/applets/feed/kst');
  // The heading on the old phone is kept as the place in the story, to be compared with the next
  // phone's at the end.
  const place = await old.locator('ion-content').getByRole('heading', { level: 1 }).first().textContent();
  await old.goto('/account');
  // The blanks around the address are deliberate: the next phone signs in without them and has to
  // reach the same account.
  await signUp(old, ` ${address} `);

  // Has 3 tickets of its own, so that the 25 found after signing in can only be the account's.
  const next = await newPhone({ variables: { sys_tickets: 3 } });
  await next.goto('/account');
  // Nobody types an address that fast: what the phone still sends for whoever played here before would be refused.
  const isAllSent = async () => {
    const kept = Object.keys(await next.evaluate(readVariables));
    return kept.includes('usr_init') && !kept.some(key => /^(unsent|earned)_/.test(key));
  };
  await expect.poll(isAllSent).toBe(true);
  await signIn(next, address);
  await next.goto('/account');
  await expect(next.getByText(address).first()).toBeVisible();
  // Numbers come back from the phone's storage as strings, hence '25' for the 25 put in.
  expect(await next.evaluate(readVariables)).toMatchObject({ usr_name: 'Ada', sys_tickets: '25', sys_prog_kst: '4' });
  await next.goto('/applets/feed/kst');
  await expect(next.locator('ion-content').getByRole('heading', { level: 1 }).first()).toHaveText(place!);
});

test('whoever takes over a phone finds nothing of the player who has signed out', async ({ newPhone, backend }) => {
  const { author, letters } = STATES;
  const phone = await newPhone({
    email: 'mara@example.org',
    variables: { stt_lang: 'EN', usr_name: 'Mara' },
    // Both states bring their documents as a function of player and time; merged into one, they
    // give Mara a project and letters at once.
    documents: (player, now) => ({ ...author.documents!(player, now), ...letters.documents!(player, now) }),
  });
  // Loads the address anew for each check, so a text left over on the previous screen cannot
  // satisfy it.
  const expectOn = async (address: string, text: string) => {
    await phone.goto(address);
    await expect(phone.getByText(text).first()).toBeVisible();
  };
  await expectOn('/support', 'Good morning, Mara!');
  await expectOn('/quest_projects', 'Schirm Nr. 7');

  await phone.goto('/account');
  await phone.getByRole('button', { name: 'Sign out' }).tap();
  const restarted = phone.waitForEvent('load');
  await phone.locator('ion-modal').getByRole('button', { name: 'Confirm' }).tap();
  await restarted;

  const address = `bea.${Date.now()}@example.org`;
  // Bea's account is made beside the phone, and her name is written to the backend alone. If the
  // phone knows it later, it came with signing in.
  const bea = await newPlayer(backend.address, address);
  bea.close();
  await backend.data.write({ type: 'set', path: ['sync', bea.uid, 'vars_a', 'usr_name'], data: { v: 'Bea' } });
  await phone.goto('/account');
  await signIn(phone, address);
  await expectOn('/account', address);
  expect(await phone.evaluate(readVariables)).toMatchObject({ usr_name: 'Bea' });
  await expectOn('/support', 'Write to us right here.');
  // Stands after the check for a text that must be there: on a screen that is still empty, a count
  // of 0 would hold at once and prove nothing.
  await expect(phone.getByText('Mara')).toHaveCount(0);
  await expectOn('/quest_projects', 'Du hast keine offenen Projekte.');
  await expect(phone.getByText('Schirm Nr. 7')).toHaveCount(0);
});

test('a post leads to the writer’s desk and back, and signing up leads to it, too', async ({ newPhone }) => {
  const phone = await newPhone({ variables: { stt_lang: 'EN' } });
  await phone.goto('/applets/socials');
  const desk = phone.getByRole('button', { name: 'Sit down and write' });
  await phone.getByRole('button', { name: 'Load more' }).press('Enter');
  await desk.press('Enter');
  await phone.locator('app-overview').getByRole('button', { name: 'Back', exact: true }).tap();
  await expect(phone).toHaveURL(/\/applets\/socials$/);
  // Going back has to restore the scroll position as well, as the button was reached only after
  // "Load more".
  await expect(desk).toBeInViewport();

  await desk.press('Enter');
  await phone.getByRole('button', { name: 'Einloggen' }).tap();
  await signUp(phone, `wren.${Date.now()}@example.org`);
  await expect(phone).toHaveURL(/\/quest_overview$/);
  await expect(phone.getByRole('textbox', { name: 'Pseudonym' })).toBeVisible();
});

/**
 * Handed to `evaluate`, which runs it inside the page: it can use nothing from this module, only
 * what the browser offers.
 */
function readVariables(): Promise<Record<string, unknown>> {
  return new Promise(resolve => {
    const request = indexedDB.open('larkmoorhills', 1);
    request.onsuccess = () => {
      const values = request.result.transaction('values').objectStore('values');
      const keys = values.getAllKeys();
      const all = values.getAll();
      // Waiting for the second request is enough, since requests of one transaction are answered
      // in order and the keys are there by then. Both lists are sorted by key, so the same index
      // belongs to the same entry.
      all.onsuccess = () => {
        const entries = keys.result.map((key, n) => [String(key).replace('var_', ''), all.result[n]]);
        resolve(Object.fromEntries(entries));
      };
    };
  });
}
