/** A contest as players find it, and what they do with their entries there. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { UserService } from '../../account/user';
import { Ask } from '../../kit/ask';
import { NavigationService } from '../../shell/navigation';
import { goTo } from '../../testing/address';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { ContestsService } from '../contests';
import { ConfirmGuidelines } from '../guidelines/confirm-guidelines';
import { contributionsPlace, presetPlace } from '../places';
import { aContest, CONTEST } from '../testing/a-contest';
import { ContestPage } from './contest-page';

/**
 * Opens the contest page on a test backend and plays through it with taps and written documents.
 * `visit` sets up each test and returns the screen together with the backend and helpers. What the
 * page shows follows the documents with some delay, so expectations on it mostly poll. Services
 * are spied on where a test needs a given answer or wants to see that a call was made.
 */
const BRIEF = { [presetPlace(CONTEST, 'infos', 'EN').join('/')]: { infos: [{ ty: 'txt', txt: 'Whose roof?' }] } };

/**
 * A catalogue entry with just what these tests need: `card('Attic', 2)` has two votes and "Attic's
 * author".
 */
const card = (t: string, vts: number) => ({ t, vts, athrn: `${t}'s author`, pre: CONTEST, uid: 'june' });
const placeOf = (entry: string) => presetPlace(CONTEST, 'catalogue', entry).join('/');

/**
 * The order counts: providers are set before the first `inject`, and the address and spies before
 * the page opens, since it reads `presetId` from the address and the sign-in state while it
 * renders.
 */
async function visit({ documents = { ...aContest(), ...BRIEF } as Record<string, object>, isSignedIn = true } = {}) {
  // Nothing is ranked or checked by itself.
  const backend = testBackend({ documents, whenWritten: {} });
  // This gives a `uid` under which entries can be stored. Whether the player counts as having an
  // account is set apart from it, by the spy on `authenticated`.
  const { uid } = await backend.player.auth.signInAnonymously();
  TestBed.configureTestingModule({ providers: backend.providers });
  await goTo({ presetId: CONTEST });
  // `authenticated` is read as a property, so its getter is replaced.
  vi.spyOn(TestBed.inject(UserService), 'authenticated', 'get').mockReturnValue(isSignedIn);
  // Questions are answered with yes unless a test says otherwise.
  const confirm = vi.spyOn(TestBed.inject(Ask), 'confirm').mockResolvedValue(true);
  const screen = await openScreen(ContestPage);
  const shows = (text: string) => expect.poll(screen.text).toContain(text);
  const titles = (part: string) => screen.all(`${part} app-community-title`).map(title => title.textContent!.trim());
  return { ...screen, backend, uid, confirm, shows, titles };
}

it('tells what it is about, and offers another try when that is missing', async () => {
  // Here the contest exists and only its brief is missing, which is enough for the page to count
  // as failed.
  const { backend, shows, tap } = await visit({ documents: aContest() });
  await shows('Try again');
  // The brief is fetched once and not watched, so writing it changes nothing until the tap asks
  // again.
  for (const [path, brief] of Object.entries(BRIEF)) await backend.write(path, brief);
  await tap('Try again');
  await shows('Mara · You');
  await shows('Whose roof?');
});

it('ranks the entries while votes come in, each in one place', async () => {
  const { backend, shows, tap, titles } = await visit();
  await backend.write(placeOf('a'), card('Attic', 2));
  await backend.write(placeOf('b'), card('Balcony', 2));
  await backend.write(placeOf('c'), card('Chimney', 1));
  await tap('All entries');
  // Attic and Balcony have two votes each and stay in the order in which they were written.
  // Chimney is last with one.
  await expect.poll(() => titles('.rest')).toEqual(['Attic', 'Balcony', 'Chimney']);
  await backend.write(placeOf('c'), card('Chimney', 3));
  await expect.poll(() => titles('.rest')).toEqual(['Chimney', 'Attic', 'Balcony']);
  // Chimney is now both an entry of its own and in `top`. It may appear on the podium only, which
  // leaves two for the rest and for the count.
  await backend.write(placeOf('catalogue'), { top: [{ id: 'c', ...card('Chimney', 3) }] });
  await expect.poll(() => [titles('.podium'), titles('.rest')]).toEqual([['Chimney'], ['Attic', 'Balcony']]);
  await shows('More entries 2');
});

it('numbers the best, also behind the first three, and counts no votes where nobody has voted yet', async () => {
  const { backend, shows, tap, all } = await visit();
  // The votes run 9, 8, 7, 6. Four is one more than the podium holds, so Drain has to get its
  // number behind it.
  const top = ['Attic', 'Balcony', 'Chimney', 'Drain'].map((t, at) => ({ id: t, ...card(t, 9 - at) }));
  await backend.write(placeOf('catalogue'), { top });
  // It has no `vts` at all, which must read as "0 Votes" and not as an empty label.
  await backend.write(placeOf('e'), { t: 'Eaves', athrn: 'June', pre: CONTEST, uid: 'june' });
  await tap('All entries');
  await shows('Eaves');
  expect(all('.rank').map(({ textContent }) => textContent)).toEqual(['1', '2', '3', '4']);
  expect(all('.rest .votes').map(({ ariaLabel }) => ariaLabel)).toEqual(['0 Votes']);
});

it('submits an entry once the guidelines are confirmed', async () => {
  const { backend, uid, shows, tap, confirm } = await visit();
  const entry = contributionsPlace(uid, CONTEST, 'roof').join('/');
  // Without `s_gd` the guidelines come first.
  await backend.write(entry, { prj: 'roof', scn: 's', pre: CONTEST, t: 'Up there', at: 1 });
  const publish = vi.spyOn(TestBed.inject(ContestsService), 'publishContribution').mockResolvedValue();
  const remind = vi.spyOn(TestBed.inject(ConfirmGuidelines), 'remind').mockResolvedValue(false);
  await tap('My entries');
  await shows('Up there');
  await tap('Publish');
  // The reminder was declined, so the entry must stay as it was.
  expect(backend.read(entry)).not.toHaveProperty('s_gd');
  remind.mockResolvedValue(true);
  await tap('Publish');
  await expect.poll(() => backend.read(entry)).toMatchObject({ s_gd: true });
  // Confirming the guidelines is a step of its own: that tap neither asks about publishing nor
  // publishes.
  expect([confirm.mock.calls.length, publish.mock.calls.length]).toEqual([0, 0]);
  await tap('Publish');
  // The third tap finds `s_gd` in the entry, gets its yes from the mocked question and publishes.
  await expect.poll(() => publish.mock.calls).toMatchObject([[{ id: CONTEST }, { id: 'roof', s_gd: true }]]);
});

it('warns before a submitted entry is edited', async () => {
  const { backend, uid, shows, tap, confirm } = await visit();
  // Replaced so that no real navigation takes place.
  const push = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_editor').mockReturnValue(undefined);
  // `pub` is what makes the editor button ask first.
  await backend.write(contributionsPlace(uid, CONTEST, 'roof').join('/'), { prj: 'roof', scn: 's', pub: true, at: 1 });
  await tap('My entries');
  await shows('Submitted');
  confirm.mockResolvedValue(false);
  await tap('Editor');
  expect(push).not.toHaveBeenCalled();
  confirm.mockResolvedValue(true);
  await tap('Editor');
  expect(push).toHaveBeenCalledWith('roof', 's', CONTEST);
});

it('shows those without an account the way to one', async () => {
  // The anonymous user is still there. It is `authenticated` being false that leads to the
  // invitation.
  const { shows, tap, all } = await visit({ isSignedIn: false });
  await tap('My entries');
  await shows('Sign in to take part');
  expect(all('app-pseudonym-field')).toEqual([]);
});
