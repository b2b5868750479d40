/** The page of a published story, as readers and its authors see it. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { UserService } from '../../account/user';
import { EngineService } from '../../engine/engine';
import { VariasService } from '../../shell/variables/varias';
import { NavigationService } from '../../shell/navigation';
import { TelemetryService } from '../../shell/telemetry';
import { authorPlace, cataloguePlace, echoPlace, episodePlace, projectPlace } from '../../studio/places';
import { aStudioAt } from '../../studio/testing/a-studio-at';
import { openScreen } from '../../testing/screen';
import { ContentPage } from './content-page';

/**
 * Opens the page of a single story on a test backend and checks what readers and authors get to
 * see, what the address leaves to be found out, and where the buttons lead. Documents are put at
 * the places the page reads from, mostly before it opens; those put later show whether a part is
 * watched or only read again on entering. Calls into engine, telemetry and navigation are spied on
 * and compared by their arguments. This episode is the published header that the tests vary.
 */
const EPISODE = { i: 'fog', n: 'Fog', l: true, epi: true, v: '1' };

async function visit(address: Record<string, string> = { contentId: 'fog', projectId: 'fog', type: 'episode' }) {
  const studio = await aStudioAt(address);
  const put = (place: readonly string[], data: object) => studio.backend.write(place.join('/'), data);
  return { ...studio, put, open: () => openScreen(ContentPage) };
}

it('shows a withdrawn story to its authors alone', async () => {
  const { uid, put, open } = await visit();
  await put(episodePlace('fog'), { ...EPISODE, l: false });
  const reader = await open();
  await expect.poll(reader.text).toContain('Dieser Inhalt scheint noch nicht veröffentlicht zu sein.');
  // Until now there was no catalogue entry, hence the general message. The entry is watched, so
  // the open page changes its explanation without being entered again.
  await put(cataloguePlace('fog'), { t: 'Fog', l: false });
  await expect.poll(reader.text).toContain('Currently offline');
  await reader.leave();

  // The link to the project among the user's own is what makes an author. It is looked up only for
  // an authenticated user, so both are needed before the page opens.
  await put(authorPlace(uid, 'projects', 'fog'), { id: 'fog' });
  vi.spyOn(TestBed.inject(UserService), 'authenticated', 'get').mockReturnValue(true);
  const author = await open();
  await expect.poll(author.text).toContain('Projekt bearbeiten');
  expect(author.text()).toContain('Currently offline');
  expect(author.text()).not.toContain('Play now');
});

it('finds out by itself what a shared address names', async () => {
  // No type is given, so the page has to wait for the entry, whose ty and prj make this an echo of
  // the project fog.
  const { put, open } = await visit({ contentId: 'fog_bell', projectId: '' });
  await put(cataloguePlace('fog_bell'), { ty: 'ech', prj: 'fog', l: true, a_bdg_fav: true, msgc: 3_001 });
  await put(echoPlace('fog', 'fog_bell'), { info: { i: 'fog_bell', t: 'The bell', l: true } });
  const request = vi.spyOn(TestBed.inject(EngineService), 'openEchoOrTell').mockResolvedValue();
  const screen = await open();
  await expect.poll(screen.text).toContain('The bell');
  // The awards stand alone here. In the fuller interface the number of messages would come before
  // them, so this also pins the reduced one.
  expect(screen.all('app-story-awards button').map(({ textContent }) => textContent!.trim())).toEqual([
    'Tome',
    "Fan's Favorite",
  ]);
  await screen.tap('Play now');
  expect(request).toHaveBeenCalledExactlyOnceWith({ projectId: 'fog', sceneId: 'fog_bell', isLenient: true });
});

it('asks whoever has read it for a vote, and shows the tapped one at once', async () => {
  const { uid, put, open } = await visit();
  // The author has an id but no name, which is what brings up Anonym further down.
  await put(episodePlace('fog'), { ...EPISODE, athrs: [{ id: 'nameless' }] });
  await put(cataloguePlace('fog', 'votes', uid), { up: true });
  await put(cataloguePlace('fog', 'comments', 'bea'), { uid: 'bea', n: 'Bea', m: 'Foggy.', at: 1 });
  const varias = TestBed.inject(VariasService);
  // For an episode the marks are its id with _std and _cmp: begun, and read to the end.
  await varias.setVariable('fog_std', true);
  await varias.setVariable('fog_cmp', true);
  const down = vi.spyOn(TestBed.inject(TelemetryService), 'cugc_downvote').mockReturnValue();
  const screen = await open();
  const pressed = () => screen.all('[aria-pressed=true]').map(button => button.getAttribute('aria-label'));
  await expect.poll(pressed).toEqual(['Yes']);
  await screen.tap('No');
  // Read without polling, so the test fails if the button waits for the backend before it changes.
  expect(pressed()).toEqual(['No']);
  await expect.poll(() => down.mock.calls).toEqual([['fog', uid]]);

  expect(screen.text()).toContain('Anonym');
  expect(screen.text()).toContain('Foggy.');
  // Comments are read once and not watched. The new one appears only because entering the page
  // refreshes them.
  await put(cataloguePlace('fog', 'comments', 'cyd'), { uid: 'cyd', n: 'Cyd', m: 'Foggier.', at: 2 });
  screen.page.ionViewWillEnter();
  await expect.poll(screen.text).toContain('Foggier.');
});

it('opens a challenge in the feed where the project has entered it', async () => {
  const { put, open } = await visit();
  await put(episodePlace('fog'), EPISODE);
  await put(projectPlace('fog', 'challenges', 'rain'), { id: 'rain' });
  // With lkh set, the challenge is read from the lkh feed instead of the ordinary one, and the
  // same feed has to go along when it is opened.
  await put(projectPlace('fog', 'challenges', 'snow'), { id: 'snow', lkh: true });
  await put(['cugc', 'challenges', 'challenges', 'rain'], { t: 'Rain' });
  await put(['cugc', 'challenges', 'lkh', 'snow'], { t: 'Snow' });
  const push = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_challenge').mockReturnValue();
  const screen = await open();
  await expect.poll(screen.text).toContain('Snow');
  // Other rows on the page are cards too, so only those that name a challenge are tapped.
  for (const row of screen.all('blm-card-row')) if (/Rain|Snow/.test(row.textContent!)) row.click();
  expect(push.mock.calls).toEqual([
    ['rain', null],
    ['snow', 'lkh'],
  ]);
});
