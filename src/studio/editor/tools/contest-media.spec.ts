/** Pictures and music of contest entries, and the cards that the editor opens, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Sheets } from '../../../kit/open-sheet';
import { anEditor } from '../../testing/an-editor';
import { say, write } from '../../testing/write-items';
import { Composing } from '../composing';
import { Companions } from './companions';
import { ContestMedia } from './contest-media';

/**
 * Tests pictures, music and cards with the sheets replaced by fixed answers, while the desk and
 * the backend do their real work. The first test goes through the input modes one after another,
 * so each step builds on the lines and the mode that the last one left. The card tests let a
 * co-author write while the sheet is open and check that both changes survive.
 */
const cast = [
  { id: 'mara', n: 'Mara' },
  { id: 'user', n: 'Du', driv: true },
];

it('places pictures as lines, and drops them where the player speaks', async () => {
  const { desk, said, stored, backend, read } = await anEditor(write(say('mara', 'Look')), cast);
  await backend.write('cugc/presets/presets/spring', { gal: [{ src: 'boat.v2.jpg' }] });
  desk.presetId.set('spring');
  const media = TestBed.inject(ContestMedia);
  // Answers each sheet from here on, until another value is set.
  const open = vi.spyOn(TestBed.inject(Sheets), 'open').mockResolvedValue({ image: { src: 'boat.v2.jpg' } });
  await media.placeImage();
  expect(open.mock.calls[0][1].inputs).toMatchObject({ images: [{ src: 'boat.v2.jpg' }], presetId: 'spring' });
  // The name is cut at its first dot: "boat.v2.jpg" gives "boat".
  expect(said()).toEqual(['Look', 'IMG: boat']);
  // Inserting before the second line puts the new picture between the two, which makes three
  // lines.
  TestBed.inject(Composing).startInserting('before', desk.path()[1]);
  await media.placeImage();
  expect(said()).toEqual(['Look', 'IMG: boat', 'IMG: boat']);
  const [look] = desk.path();
  // Editing replaces the text line itself, so the count stays at three and the mode falls back to
  // creating.
  await media.replaceImage(look);
  expect([desk.inputMode(), stored(look)]).toMatchObject([
    'creating',
    { m: 'IMG: boat', isImage: true, imageId: 'boat' },
  ]);

  // The user is marked `driv`, so the chosen picture is dropped.
  desk.selectedContact.set('user');
  await media.placeImage();
  // From here the sheets are closed without a choice, which must add neither a line nor music.
  open.mockResolvedValue(undefined);
  await media.placeImage();
  await media.selectMusic();
  expect(said()).toHaveLength(3);
  expect(read('scenes/shore')).not.toHaveProperty('mu');
  open.mockResolvedValue({ i: 'kst_fog', t: 'Fog' });
  await media.selectMusic();
  expect(read('scenes/shore')).toMatchObject({ mu: { i: 'kst_fog', t: 'Fog' } });
});

it('stores a card beside what a co-author has written meanwhile', async () => {
  const { desk, put, stored } = await anEditor(write(say('mara', 'Read this', 'Lies das', { crd: true })));
  const [item] = desk.path();
  vi.spyOn(TestBed.inject(Sheets), 'open').mockImplementation(async (_, { inputs }) => {
    // Happens while the card sheet is open. The wait makes sure that the desk has the new text
    // before the sheet answers.
    await put(`scenes/shore/items/${item.i}`, { ...desk.getStep(item.i), m_DE: 'Lies das!' });
    await expect.poll(() => desk.getStep(item.i)?.m).toBe('Lies das!');
    // The answer still carries the old text of the line, but `editCard` takes nothing but `cdi`
    // from it, so "Lies das!" stays.
    return { step: Object.assign(inputs!['step'] as object, { cdi: { h: 'Post' } }) };
  });
  await TestBed.inject(Companions).editCard(item);
  expect(stored(item)).toMatchObject({ m_DE: 'Lies das!', cdi: { h: 'Post' } });
});

it('changes of a card only what its author has changed', async () => {
  const card = { id: 'post', h: 'Post', m: 'Hello', t: 'routeLink' };
  const { desk, put, stored } = await anEditor(write(say('mara', 'Read this', 'Lies das', { crd: true, cdi: card })));
  const [item] = desk.path();
  vi.spyOn(TestBed.inject(Sheets), 'open').mockImplementation(async () => {
    await put(`scenes/shore/items/${item.i}`, { ...desk.getStep(item.i), cdi: { ...card, h: 'Letter', li: '/post' } });
    await expect.poll(() => desk.getStep(item.i)?.cdi?.h).toBe('Letter');
    // Against the card that was shown, `m` is new, while `h` is merely the old heading. So
    // "Letter" stays, and the empty `li` does not displace the co-author's "/post".
    return { step: { ...item, cdi: { ...card, m: 'Good morning', s: '', li: '' } } };
  });
  await TestBed.inject(Companions).editCard(item);
  expect(stored(item)).toMatchObject({ cdi: { ...card, h: 'Letter', m: 'Good morning', s: '', li: '/post' } });
});
