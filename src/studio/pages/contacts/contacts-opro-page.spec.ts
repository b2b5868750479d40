/*
 * Opens the plain cast list in a test studio, replaces its form with a prepared answer and checks
 * which fields of it reach the stored character.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Sheets } from '../../../kit/open-sheet';
import { openScreen } from '../../../testing/screen';
import { aStudioAt } from '../../testing/a-studio-at';
import { ContactsOproPage } from './contacts-opro-page';

it('changes names and faces alone', async () => {
  const { put, read, backend } = await aStudioAt();
  await put('contacts/mara', { n: 'Mara', im: 'mara.jpg', d: 'Keeps the lamp.' });
  // An empty name is stored from this list, while the empty `d` and the `fixID` must be dropped.
  const edited = { id: 'mara', n: '', im: 'fog.jpg', d: '', fixID: 'fog' };
  vi.spyOn(TestBed.inject(Sheets), 'open').mockResolvedValue(edited);
  const screen = await openScreen(ContactsOproPage);
  await expect.poll(() => screen.text()).toContain('Mara');
  await screen.tap('Mara');
  await backend.quiet();
  expect(read('contacts/mara')).toEqual({ n: '', im: 'fog.jpg', d: 'Keeps the lamp.' });
});
