/*
 * Opens the scene menu against a test backend seeded with two stored scenes and checks the texts,
 * pictures and badges it shows. The first test opens the page twice, before and after the
 * signed-in player is given the editor role, and then reads the stored status back. The second
 * test records finds in the progress service before it opens the menu, so the page has to pick up
 * progress that already exists.
 */
import { TestBed } from '@angular/core/testing';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { HiddenObjectMenuPage } from './menu-page';
import { HoService } from './progress';

const objects = [{ name: 'cup', x: 0.5, y: 0.5, radius: 0.1 }];
/**
 * Shed has no status, and its third picture has a blank address, so isUsable drops it: of three
 * angles two are left, with two objects.
 */
const SCENES = {
  'hiddenObject/attic': { name: 'Attic', status: 'ready', images: [{ id: 'a', label: 'A', image: 'a.jpg', objects }] },
  'hiddenObject/shed': {
    name: 'Shed',
    images: [
      { id: 'a', label: 'A', image: 'https://example.org/a.jpg?size=2', objects },
      { id: 'b', label: 'B', image: 'b.jpg', objects },
      { id: 'c', label: 'C', image: ' ', objects },
    ],
  },
};

it('lists all scenes, and lets content editors alone decide which are ready', async () => {
  const backend = testBackend({ documents: SCENES });
  TestBed.configureTestingModule(backend);
  const { uid } = await backend.player.auth.signInAnonymously();
  const visitor = await openScreen(HiddenObjectMenuPage);
  expect(visitor.all('article').map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim())).toEqual([
    'Attic 1 angle 0 / 1 objectsready',
    'Shed 2 angles 0 / 2 objects',
  ]);
  // A bare file name gets the first parameter of its address, ?v=, while an address that already
  // has a query must get &v= instead.
  const addresses = visitor.all<HTMLImageElement>('img').map(({ src }) => src);
  expect(addresses[0]).toMatch(/\/hidden-object\/scenes\/a\.jpg\?v=\d+$/);
  expect(addresses[1]).toMatch(/^https:\/\/example\.org\/a\.jpg\?size=2&v=\d+$/);
  expect(visitor.all('button.status')).toEqual([]);
  await visitor.leave();

  await backend.write(`roles/${uid}`, { editor: true });
  const editor = await openScreen(HiddenObjectMenuPage);
  await editor.tap('ready');
  // The badge changes only after the write and the reload of the list, so the check is repeated
  // until both are through.
  await vi.waitFor(() =>
    expect(editor.all('.status').map(badge => badge.className)).toEqual(['status draft', 'status']),
  );
  expect(backend.read('hiddenObject/attic')).toMatchObject({ name: 'Attic', status: 'draft' });
});

it('ticks the scenes in which all is found', async () => {
  TestBed.configureTestingModule(testBackend({ documents: SCENES }));
  const found = TestBed.inject(HoService);
  found.markObjectFound('attic', 'a', 'cup', 1);
  // One find out of two leaves the shed open, while the attic was complete with its only object.
  found.markObjectFound('shed', 'a', 'cup', 2);
  const menu = await openScreen(HiddenObjectMenuPage);
  const scenes = menu.all('article').map(scene => [scene.textContent, !!scene.querySelector('[name=circle-check]')]);
  expect(scenes).toEqual([
    [expect.stringContaining('1 / 1'), true],
    [expect.stringContaining('1 / 2'), false],
  ]);
});
