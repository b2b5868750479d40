/*
 * Plays the whole life of a support letter in one browser page. The player sends a message with a
 * screenshot from the support page. The test then plays the makers' side by calling the letters
 * command against the same backend, without words to list the threads and with words to answer one
 * and give tickets. The phone must show the answer and let the gift be redeemed.
 */
import { letters } from '../backend/makers/letters.ts';
import { STATES } from '../src/testing/states/index.ts';
import { expect, test } from './app.ts';
import { expectNoBarrier } from './barriers.ts';

test('a player writes to the support, and finds an answer and a gift', async ({ newPhone, backend }) => {
  const phone = await newPhone(STATES['letters']);
  await phone.goto('/support');
  const sent = phone.getByText('Sent. We will get back to you here.');
  await expect(sent).toBeInViewport({ ratio: 1 });
  await expectNoBarrier(phone);

  await phone.getByPlaceholder('Write a message').fill('He is typing again.\nSince noon.');
  // Listens before the tap, because the event may come at once and would be missed afterwards.
  const choosing = phone.waitForEvent('filechooser');
  await phone.getByRole('button', { name: 'Add screenshot' }).tap();
  await (await choosing).setFiles('content/media/images/hu1_corridor.jpg');
  await phone.locator('form').getByRole('button', { name: 'Photo' }).waitFor();
  await phone.getByRole('button', { name: 'Send' }).tap();
  const own = phone.locator('app-letter-bubble', { hasText: 'He is typing again.' });
  await expect(own.getByRole('button', { name: 'Photo' })).toBeVisible();
  // It reads like a chat: whatever comes, the end stays in sight above the field.
  await expect(sent).toBeInViewport({ ratio: 1 });

  await phone.goto('/settings');
  const ask = (...words: string[]) => letters({ words, data: backend.data, address: backend.address });
  const letter = (await ask()).split('\n\n').find(thread => thread.includes('He is typing again.'))!;
  await ask(letter.split(' ')[0], 'He is writing a novel.', '--tickets', '5');

  await phone.getByText('Open reply').tap();
  const answer = phone.locator('app-letter-bubble', { hasText: 'He is writing a novel.' });
  await answer.getByRole('button', { name: 'Redeem' }).tap();
  await expect(phone.getByText('5 Tickets have found their way into your pocket.')).toBeVisible();
  // After a reload, "Redeemed" cannot come from what the page merely remembered.
  await phone.reload();
  await expect(answer).toContainText('Redeemed');
});
