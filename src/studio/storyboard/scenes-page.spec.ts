/** What authors write on the storyboard's cards, while a co-author does the same. */
import { expect, it } from 'vitest';
import { openScreen } from '../../testing/screen';
import { aStudioAt } from '../testing/a-studio-at';
import { ScenesPage } from './scenes-page';

/**
 * Checks that a title or a description written without a connection is not lost, and does not
 * overwrite what a co-author stored in the meantime. Both texts must survive: the author's in the
 * field, the other's in the store and as an offer beside it.
 */
const SCENE = { id: 'shore', t: 'Shore', n: 'end', s: true, sce: true, que: false };

it.each([
  ['Titel', 't', 'input'],
  ['Beschreibung', 'd', 'textarea'],
])(
  'keeps a %s from a tunnel beside that of a quicker co-author, also on a card that was closed',
  async (label, key, kind) => {
    const { backend, put, read } = await aStudioAt();
    await put('scenes/shore', SCENE);
    const screen = await openScreen(ScenesPage);
    const field = () => screen.all<HTMLInputElement>(`app-scene-card ${kind}`)[0];
    const toggle = async () => {
      screen.all('app-scene-card .title')[0].dispatchEvent(new MouseEvent('click', { bubbles: true }));
      await screen.settle();
    };
    await expect.poll(() => screen.all('app-scene-card').length).toBe(1);
    await toggle();
    // From here until restore() the author's text cannot reach the store, so the blur below starts
    // a save that has to wait.
    backend.cut();
    await screen.enter(label, 'Rain');
    field().dispatchEvent(new Event('blur'));
    // Closing and opening the card again proves that the waiting text does not depend on the field
    // staying on the page.
    await toggle();
    await toggle();
    expect(field().value).toBe('Rain');
    await put('scenes/shore', { ...SCENE, [key]: 'Snow' });
    backend.restore();
    await expect
      .poll(() => screen.all('blm-saved-field button').map(({ textContent }) => textContent))
      .toEqual(['Snow']);
    // The offer alone is not enough: the field must still say Rain, and the store must still hold
    // Snow although the connection is back.
    expect([field().value, read('scenes/shore')?.[key]]).toEqual(['Rain', 'Snow']);
  },
);
