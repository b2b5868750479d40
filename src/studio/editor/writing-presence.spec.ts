/** As whom an author may write, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { anEditor } from '../testing/an-editor';
import { choose, say, write } from '../testing/write-items';
import { Composing } from './composing';
import { WritingPresence } from './writing-presence';

const CAST = ['mara', 'pym', 'toby', 'user'].map(id => ({ id, n: id }));

const offered = () =>
  TestBed.inject(WritingPresence)
    .elligibleContacts()
    .map(({ id }) => id);

it('keeps offering whom it offered before the first line', async () => {
  const { said } = await anEditor([], CAST);
  expect(offered()).toEqual(['mara', 'pym', 'toby']);
  // Now "user" is the only one who speaks in the scene, so the suggestion shrinks to that one
  // contact. The three offered before must stay, with "user" added behind them.
  await TestBed.inject(Composing).addStep('text', 'Hm', 'user');
  await expect.poll(said).toEqual(['Hm']);
  expect(offered()).toEqual(['mara', 'pym', 'toby', 'user']);
});

it('offers those who speak in the scene, also in its answers', async () => {
  const decision = choose(['Go', 'Geh'], ['Stay', 'Bleib']);
  // The fork itself is given to "narrator", who is not in the cast and so must not be offered.
  const items = write(say('toby', 'Hm'), decision).map(item => (item.spl ? { ...item, c: 'narrator' } : item));
  await anEditor(items, CAST);
  expect(offered()).toEqual(['toby', 'user']);
});

it('lets the player answer, and whoever spoke before go on', async () => {
  const { desk, said } = await anEditor(write(say('mara', 'Hm?')), CAST);
  const composing = TestBed.inject(Composing);
  await expect.poll(() => desk.selectedContact()).toBe('mara');
  // The new option still waits for its text, which makes the player the speaker. Once "Yes." has
  // filled it, the selection returns to "mara".
  await composing.addStep('decision', 'Option 1');
  await expect.poll(() => desk.selectedContact()).toBe('user');
  desk.inputText.set('Yes.');
  await composing.sendMessage();
  await expect.poll(said).toEqual(['Hm?', 'Yes.']);
  expect(desk.last()!.c).toBe('user');
  await expect.poll(() => desk.selectedContact()).toBe('mara');
});

it('lets nobody type for hours because their clock is ahead', async () => {
  const { put } = await anEditor();
  const presence = TestBed.inject(WritingPresence);
  // The mark is dated one hour ahead, so by its own date it would stay fresh for more than an
  // hour.
  await put('scenes/shore/typings/june', { id: 'june', n: 'Mara', at: Date.now() + 3_600_000 });
  await expect.poll(() => presence.typingMessage()).toContain('Mara');
  // Eleven seconds is one more than a mark lasts. Only Date.now is replaced; the presence's
  // interval keeps running in real time, hence the waiting.
  const later = Date.now() + 11_000;
  const clock = vi.spyOn(Date, 'now').mockReturnValue(later);
  await vi.waitFor(() => expect(presence.typingMessage()).toBe(''));
  clock.mockRestore();
});
