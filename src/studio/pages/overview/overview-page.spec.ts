/*
 * Runs the overview page against the studio that aStudio sets up, and checks what is on the screen
 * and what reaches the backend. Each test starts with aHub, which sets whether the studio is open
 * and whether the player is signed in, before the page is made. Writes are not awaited by the
 * page, so the tests poll for their results.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { expect, it, vi } from 'vitest';
import { UserService } from '../../../account/user';
import { VariasService } from '../../../shell/variables/varias';
import { Ask } from '../../../kit/ask';
import { openScreen } from '../../../testing/screen';
import { authorPlace, publicInfoOf } from '../../places';
import { aStudio } from '../../testing/a-studio';
import { CONTACT_PICTURES, TAGS, TRACKS } from './offered';
import { OverviewPage } from './overview-page';

/**
 * The variable must be kept before the page opens, because the page reads it once, in its
 * constructor.
 */
async function aHub(hasCreateMode = true, authenticated = true) {
  TestBed.configureTestingModule({ providers: [provideRouter([])] });
  const studio = await aStudio();
  await TestBed.inject(VariasService).keepHere('conf_hasCreateMode', hasCreateMode);
  vi.spyOn(TestBed.inject(UserService), 'authenticated', 'get').mockReturnValue(authenticated);
  return studio;
}

// Each row lacks one of the two conditions, and either is enough to hide the fields and tiles. The
// first accepts the German or the English text.
it.each([
  [false, true, 'Bald wirst du|Soon'],
  [true, false, 'Einloggen'],
])('opens the studio to those who are signed in, once there is one', async (hasCreateMode, authenticated, said) => {
  await aHub(hasCreateMode, authenticated);
  const screen = await openScreen(OverviewPage);
  await expect.poll(() => screen.text()).toMatch(new RegExp(said, 'i'));
  expect(screen.all('input, .tiles')).toEqual([]);
});

it('writes an author down with the first field that is left', async () => {
  const { backend, uid } = await aHub();
  const screen = await openScreen(OverviewPage);
  await expect.poll(() => screen.all('input').length).toBe(1);
  expect(screen.all('.tiles button')).toHaveLength(2);
  await screen.enter('Pseudonym', 'Wren');
  // Typing alone is not what the test relies on: it leaves the field, then expects the name in
  // both the public info and the author's own document.
  screen.all('input')[0].dispatchEvent(new Event('blur'));
  await expect.poll(() => backend.read(publicInfoOf(uid).join('/'))).toEqual({ id: uid, n: 'Wren' });
  expect(backend.read(authorPlace(uid).join('/'))).toMatchObject({ n: 'Wren' });
});

it('lets only makers write the lists that authors choose from, and none that are shipped', async () => {
  const { backend, uid } = await aHub();
  const refused = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const { page } = await openScreen(OverviewPage);
  // Without the maker role, the write is refused with a message and nothing is stored.
  page.storeTags();
  await expect.poll(() => refused.mock.calls.length).toBe(1);
  expect(backend.read('meta/tags')).toBeNull();

  await backend.write(`roles/${uid}`, { maker: true });
  backend.ship({ 'meta/tags': { tags: ['own'] } });
  page.storeTracks();
  page.storeTags();
  page.storePics();
  // The count includes the refusal from before the role was given. The second comes from the tags,
  // which are shipped by now, so "own" stays in place below.
  await expect.poll(() => refused.mock.calls.length).toBe(2);
  await expect.poll(() => backend.read('meta/contactpics')).toEqual(CONTACT_PICTURES);
  expect(backend.read('meta/tracks')).toEqual({ tracks: TRACKS });
  expect(backend.read('meta/tags')).toEqual({ tags: ['own'] });

  const { contactpics, memberpics } = CONTACT_PICTURES;
  // 178 is 3 × 59 + 1, so the list for everybody has 60 numbers and ends on the last one.
  expect([contactpics.length, contactpics.at(-1), memberpics.length, memberpics.at(-1)]).toEqual([60, 178, 118, 177]);
  const sections = [...TRACKS.tracks, ...TRACKS.membertracks];
  const ids = sections.flatMap(({ t }) => t.map(({ i }) => i));
  expect([sections.length, ids.length, new Set(ids).size, TAGS.length]).toEqual([19, 100, 100, 52]);
});
