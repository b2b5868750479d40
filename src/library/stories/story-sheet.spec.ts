/*
 * Runs the story sheet, the loading of serials and the invitation page against a backend fed with
 * fixed documents. For the sheet, `open` fills the stores, fakes the played episodes and only then
 * renders, so each case starts from a series whose first episode is done and whose second is under
 * way. Navigation and the trailer browser are stubbed, and the cases check what those stubs were
 * called with. Texts that depend on loaded data are awaited through `shown` before a button is
 * tapped.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EngineService } from '../../engine/engine';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { SETTINGS } from '../../platform/settings';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { goTo } from '../../testing/address';
import { testBackend } from '../../testing/backend';
import { openScreen, OpenScreen } from '../../testing/screen';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { CoopPage } from './coop-page';
import { SerialsService } from './serials';
import { StorySheet } from './story-sheet';

/**
 * Three kinds of story: a live series, a live single tale with one section of information, and one
 * whose release lies so far ahead that it counts as upcoming.
 */
const SERIES: SpinoffInfo = { id: 'glass', ty: 'series', t: 'Glass', bli: 'gl', epts: ['One', 'Two'], live: true };
const TALE: SpinoffInfo = { id: 'tale', t: 'A tale', live: true, info: [{ t: 'The lamp', d: 'It burns.' }] };
const SOON: SpinoffInfo = { id: 'soon', t: 'Later', rel: '2999-1-1', trl: 'videos/soon.mp4' };

/**
 * The first recap line depends on the variable `lied`, the second has no condition. The second
 * episode has no recap lines at all.
 */
const episodes = [
  {
    id: 'gl1',
    n: 1,
    t: 'One',
    r: [{ t: 'You lied.', conds: [{ key: 'lied', val: 'true', equ: true }] }, { t: 'It rained.' }],
  },
  { id: 'gl2', n: 2, t: 'Two' },
];

describe('the sheet of a story', () => {
  // Set by `open`, and read by the helpers below as well as by the clean-up.
  let screen: OpenScreen<StorySheet>;

  // The order matters: providers must be configured before the first `inject`, and stored
  // variables, spies and the catalogue must be ready before the sheet renders and reads them.
  async function open(story: SpinoffInfo) {
    const spinoffs = [SERIES, TALE, SOON];
    const documents = { 'serials/stories/langs/EN': { spinoffs }, 'serials/glass/langs/EN': { episodes } };
    TestBed.configureTestingModule({ providers: testBackend({ documents }).providers });
    await TestBed.inject(VariasService).keepHere('lied', true);
    const engine = TestBed.inject(EngineService);
    const played = [
      { i: 'gl1', completed: true },
      { i: 'gl2', completed: false },
    ];
    // The registry is a getter, hence the `get` spy; `as never` lets the short records pass for
    // full ones.
    vi.spyOn(engine, 'storyboardsRegistry', 'get').mockReturnValue(played as never);
    vi.spyOn(engine, 'getCachedStoryboard').mockImplementation(async id => ({
      info: played.find(({ i }) => i === id)!,
      touched: 5,
    }));
    // Marks episode 2 as the last one used, which the sheet reads while loading its episodes.
    await TestBed.inject(VariasService).keepHere('spinoff_glass_lastUsed', 'gl2');
    await TestBed.inject(SpinoffsService).getSpinoffs();
    screen = await openScreen(StorySheet, { detail: signal({ story }) });
  }
  // Polls, because episodes arrive some time after the sheet is rendered.
  const shown = (text: string) => vi.waitFor(() => expect(screen.text()).toContain(text));
  const names = () => screen.all('button').map(({ textContent }) => textContent!.trim());

  afterEach(async () => {
    // If `open` fails before a screen exists, there is nothing to leave.
    await screen?.leave();
    vi.restoreAllMocks();
  });

  // `lied` was stored as true, so its line meets the condition `'true'` and appears ahead of the
  // unconditional one. The two texts touch because the screen's text is read without separators.
  it('goes on with the episode that the player is in, and recalls those before', async () => {
    await open(SERIES);
    await shown('Continue 2. Two');
    await screen.tap('Recap');
    await shown('You lied.It rained.');
    // With an episode featured, `play` goes through `playEpisode`, which uses `navigateRoot`;
    // stubbing it keeps the test from really changing pages.
    const go = vi.spyOn(TestBed.inject(NavigationService), 'navigateRoot').mockReturnValue();
    await screen.tap('Continue 2. Two');
    expect(go).toHaveBeenCalledWith('/applets/spinoff/glass/gl2');
  });

  it('changes the covers everywhere at once, and remembers it', async () => {
    await open(SERIES);
    await shown('2. Two');
    // Keeps what follows `cover/` in the address, for example `photo/gl1.jpg`, so the base address
    // does not matter.
    const covers = () => screen.all<HTMLImageElement>('app-episode-row img').map(({ src }) => src.split('cover/')[1]);
    const before = covers();
    await screen.tap('Illustrated');
    // The illustrated style takes its files from the `widescreen` folder.
    expect(covers()).toEqual(['widescreen/gl1.jpg', 'widescreen/gl2.jpg']);
    await screen.tap('Photo');
    expect(covers()).toEqual(['photo/gl1.jpg', 'photo/gl2.jpg']);
    expect(before).toHaveLength(2);
    // The choice is kept under a key that ends in the series' id.
    expect(await TestBed.inject(VariasService).getVariable('pref_coverStyle_glass')).toBe('photo');
  });

  it('makes way for a related story, and offers nothing to play before its day', async () => {
    await open(SERIES);
    await shown('Continue 2. Two');
    // The related poster puts the tale into the sheet that is already open; its information can
    // then be unfolded, and the episodes of the series must be gone.
    screen.all('app-story-poster button')[0].click();
    await screen.settle();
    await screen.tap('The lamp');
    expect(screen.text()).toContain('It burns.');
    expect(screen.text()).not.toContain('2. Two');
    // TestBed refuses new configuration once something was injected, so it is reset before `open`
    // runs a second time.
    await screen.leave();
    TestBed.resetTestingModule();

    await open(SOON);
    await shown('Out January 1');
    const film = vi.spyOn(TestBed.inject(IabService), 'create').mockReturnValue();
    await screen.tap('Trailer');
    // Resolving against the page's address makes the expected link absolute even if the media base
    // is relative.
    expect(film).toHaveBeenCalledWith(new URL(`${SETTINGS.mediaBase}videos/soon.mp4`, location.href).href);
    expect(names().filter(name => /Start|Continue|Restart/.test(name))).toEqual([]);
  });
});

// Series `a` exists in English alone and `b` in German alone, so with German chosen the first
// proves the fallback and the second the direct hit. After the connection is cut, `c` is asked for
// because it was not loaded before; a failed load gives null.
it('reads a series in the language of the player, else in English', async () => {
  const backend = testBackend({
    documents: { 'serials/a/langs/EN': { episodes: [] }, 'serials/b/langs/DE': { episodes } },
  });
  TestBed.configureTestingModule({ providers: backend.providers });
  await TestBed.inject(LocalizationService).setLanguage('DE', false);
  const serials = TestBed.inject(SerialsService);
  expect(await serials.load('a')).toEqual({ episodes: [] });
  expect((await serials.load('b'))?.episodes).toHaveLength(2);
  vi.spyOn(console, 'error').mockReturnValue();
  backend.cut();
  expect(await serials.load('c')).toBeNull();
});

// A known code wins over whatever follows it, and the unknown `NOBODY00` leads to the plain
// library. In first place `lamp2345` is taken for a story's name, in second place it is raised to
// capitals and used as a code. Second parts of three or nine characters are dropped.
it.each([
  ['', '', {}],
  ['LAMP2345', '', { details: 'far', code: 'LAMP2345' }],
  ['LAMP2345', 'ignored', { details: 'far', code: 'LAMP2345' }],
  ['NOBODY00', '', {}],
  ['lamp2345', '', { details: 'lamp2345' }],
  ['far', 'lamp2345', { details: 'far', code: 'LAMP2345' }],
  ['far', 'abc', { details: 'far' }],
  ['far', 'LAMP23456', { details: 'far' }],
])('leads the invitation %s/%s to the library', async (first, second, queryParams) => {
  const backend = testBackend({ documents: { 'coop/LAMP2345': { story: 'far' } } });
  // A new player is signed in while the app starts.
  setTimeout(() => void backend.player.auth.signInAnonymously());
  TestBed.configureTestingModule({ providers: backend.providers });
  await goTo({}, second ? { first, second } : { first });
  // The stub must stand before the page is created, since the page navigates by itself.
  const go = vi.spyOn(TestBed.inject(NavigationService), 'navigateRoot').mockReturnValue();
  TestBed.createComponent(CoopPage);
  await vi.waitFor(() => expect(go).toHaveBeenCalledWith('/applets/stories', { queryParams }));
});
