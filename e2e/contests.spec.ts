/** One player writes an entry for a contest and submits it; another one finds it, plays it and votes. Then it is withdrawn. */
import type { Page } from '@playwright/test';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';
import { runFast } from './fast-clock.ts';

const CONTEST = '/contest?presetId=waving';
const ANSWER = 'Those are my coats.';
/** With the answer and the first lines of the contest there are as many as an entry needs. */
const LINES = Array.from({ length: 17 }, (_, at) => `Coat number ${at + 1} waves back.`);

const player = (email: string) => ({ email, variables: { sys_tickets: 3, stt_darkmode: 'never' } });
/**
 * Finds a button by its exact name, capitals included, and only where it shows, as screens lying
 * underneath may keep one of the same name.
 */
const button = (phone: Page, name: string) =>
  phone.getByRole('button', { name, exact: true }).filter({ visible: true });
const desk = (phone: Page) => phone.locator('app-contribution');

/**
 * Writes the entry in the open editor: one line as the player, which the playtest later offers as
 * an answer, then 17 as Tobin. Each bubble is awaited before the next line, which keeps the order.
 * Whole sentences are compared, so "Coat number 1 waves back." is not found in the bubble of
 * number 11.
 */
async function write(phone: Page): Promise<void> {
  const editor = phone.locator('app-editor');
  const send = async (text: string) => {
    await editor.getByRole('textbox', { name: 'Write a message...' }).fill(text);
    await button(phone, 'Send').tap();
    await expect(editor.locator('.bubble', { hasText: text })).toBeVisible();
  };
  await expect(editor.locator('.bubble', { hasText: "so who's in your window" })).toBeVisible();
  await button(phone, 'You').tap();
  await send(ANSWER);
  await button(phone, 'Tobin').tap();
  for (const line of LINES) await send(line);
}

test('an entry goes from the brief to the first votes, and back', { tag: '@hosted' }, async ({ newPhone }) => {
  test.slow();
  const [wren, bea] = [await newPhone(player('wren@example.com')), await newPhone(player('bea@example.com'))];
  await runFast(wren);
  // No fixed step waits for the card, as it may come up at various moments. The handler taps it
  // away when it stands in the way of an action, which then goes on.
  for (const phone of [wren, bea]) {
    // The town thinks more of who takes part.
    await phone.addLocatorHandler(phone.locator('ion-modal[class*=ALERT] app-reputation'), card => card.tap());
  }
  await wren.goto(CONTEST);
  await wren.getByRole('button', { name: 'Take part' }).tap();
  await wren.getByRole('textbox', { name: 'Pseudonym' }).fill('Wren');
  await wren.getByRole('textbox', { name: 'Pseudonym' }).press('Enter');
  await button(wren, 'New entry').tap();

  await desk(wren).getByRole('textbox', { name: 'Title' }).fill('Seventeen Coats');
  await desk(wren).getByRole('textbox', { name: 'Description' }).fill('They came in by the window.');
  await desk(wren).getByRole('button', { name: 'Open in editor' }).tap();
  await write(wren);
  await wren.goBack();
  await expectNoBarrier(wren);
  await desk(wren).getByRole('button', { name: 'Playtest' }).tap();
  await wren.locator('app-decision-options').getByRole('button', { name: ANSWER }).tap();
  await expect(wren.locator('app-chat .bubble', { hasText: LINES.at(-1)! })).toBeVisible();
  await wren.goBack();

  // The first attempt leads to the guidelines; once they are confirmed, the same button submits.
  // The two confirming buttons differ only in the capital G, which the exact name tells apart.
  await desk(wren).getByRole('button', { name: 'Submit to the contest' }).tap();
  await button(wren, 'Confirm Guidelines').tap();
  await wren.getByRole('checkbox').tap();
  await expectNoBarrier(wren);
  await button(wren, 'Confirm guidelines').tap();
  await desk(wren).getByRole('button', { name: 'Submit to the contest' }).tap();
  await expect(wren.getByText('Your entry has been submitted to the contest.')).toBeVisible();
  await button(wren, 'OK').tap();
  await expect(desk(wren).getByRole('button', { name: 'Verified' })).toBeVisible();

  await bea.goto(CONTEST);
  await bea.getByRole('button', { name: 'Play the entries' }).tap();
  const found = bea.locator('app-contest').getByRole('button', { name: 'Seventeen Coats' });
  await found.tap();
  const entry = bea.locator('app-submission');
  await entry.getByRole('button', { name: 'Start' }).tap();
  await expect(bea.locator('app-chat .bubble', { hasText: "so who's in your window" })).toBeVisible();
  await bea.goBack();
  // The label changes after the first vote, and the pattern fits both wordings, so one locator
  // serves throughout. The first tap casts a vote, the second asks for another, and "Vote"
  // confirms it: 1 + 1 = 2.
  const vote = entry.getByRole('button', { name: /^Vote (for this entry|submitted)/ });
  await vote.tap();
  await expect(vote).toContainText('Vote again?');
  await vote.tap();
  await button(bea, 'Vote').tap();
  await expect(vote).toContainText(/2\s*Votes/);
  // Wren's desk has stayed open all the while, so the votes must reach it without a reload.
  await expect(desk(wren).getByRole('button', { name: '2 Votes' })).toBeVisible();

  await desk(wren).getByRole('button', { name: 'Withdraw entry' }).tap();
  await button(wren, 'Withdraw').tap();
  await expect(desk(wren).getByRole('button', { name: 'Submit to the contest' })).toBeVisible();
  await expect(desk(wren).getByRole('button', { name: '2 Votes' })).toBeHidden();
  await bea.goBack();
  // Back from the entry, Bea must no longer find it in the contest's list.
  await expect(found).toBeHidden();
});
