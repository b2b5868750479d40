import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Sheets } from '../../../kit/open-sheet';
import { openScreen } from '../../../testing/screen';
import type { StudioContact } from '../../records';
import { aStudioAt } from '../../testing/a-studio-at';
import { ContactsPage } from './contacts-page';

it('lets whoever is made for a scene speak there, and the player with the first of them', async () => {
  const { backend } = await aStudioAt();
  const screen = await openScreen(ContactsPage, { sceneId: 'shore', sceneMode: true, noOwnContacts: true });
  const chosen = () => screen.all('[aria-checked=true]').map(box => box.getAttribute('aria-label'));
  for (const [n, expected] of [
    ['Mara', ['Mara', 'You']],
    ['Toby', ['Mara', 'You', 'Toby']],
  ] as const) {
    vi.spyOn(TestBed.inject(Sheets), 'open').mockResolvedValue({ n, im: 'thea.jpg' });
    await screen.tap('Eigenen Charakter erstellen Erstelle eine neue Figur nach deinen Vorstellungen');
    await backend.quiet();
    await expect.poll(() => chosen().sort()).toEqual([...expected].sort());
  }
});

it('leaves alone what a co-author writes while only a face is chosen', async () => {
  const { put, read, backend } = await aStudioAt();
  const mara = { n: 'Mara', im: 'thea.jpg', d: 'Keeps the lamp.', c_c: 'Calm' };
  await put('contacts/mara', mara);
  const screen = await openScreen(ContactsPage);
  const theirs = { ...mara, n: 'Mara Quill', d: 'Keeps the light.', c_c: 'Restless' };
  vi.spyOn(TestBed.inject(Sheets), 'open').mockImplementation(async (_, { inputs }) => {
    await put('contacts/mara', theirs);
    return { ...(inputs!['contact'] as StudioContact), im: 'fog.jpg' };
  });
  await screen.tap('Mara Keeps the lamp.');
  await backend.quiet();
  expect(read('contacts/mara')).toEqual({ ...theirs, im: 'fog.jpg' });
});
