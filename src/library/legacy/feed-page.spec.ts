/*
 * Drives the older page through its rendered screen, with documents and variables from a test
 * backend. The first suite opens the page through `open`, taps tabs and buttons by their visible
 * words, and replaces the services behind them with spies to see what the page asks of them. The
 * second suite needs no screen: it hands beats straight to `LegacyBeats` and checks whether the
 * chat opens or the reader is held back. Variables and spies have to be in place before the page
 * is created, because its constructor already navigates and loads.
 */
import { TestBed } from '@angular/core/testing';
import { MolertsService } from '../../alerts/molerts';
import { FeedBeat } from '../../engine/beats';
import { EngineService } from '../../engine/engine';
import { FeedService } from '../../engine/feed';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { Overlays } from '../../platform/overlays';
import { SocialsService } from '../../socials/socials';
import { EventsService } from '../../platform/events';
import { InstanceService } from '../../shell/instance';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { openScreen, OpenScreen } from '../../testing/screen';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { LegacyBeats } from './beats';
import { LegacyFeedPage } from './feed-page';

/**
 * Three episodes, of which the second has an empty title, so that the episode list has to fall
 * back to a label made from the number.
 */
const GLASS: SpinoffInfo = {
  id: 'drfgl',
  ty: 'series',
  t: 'Glass',
  bli: 'glz',
  eps: 3,
  epts: ['One', '', 'Three'],
  live: true,
};
/**
 * A story without episodes or a type, the plain counterpart to the series above.
 */
const TALE: SpinoffInfo = { id: 'tale', t: 'Tale', tsr: 'Once', live: true };

describe('the older page', () => {
  let screen: OpenScreen<LegacyFeedPage>;
  let varias: VariasService;
  const forward = vi.fn();

  // Prepares one page for a test: `variables` are stored and `build` is laid over the instance
  // flags before the screen opens. Both default to nothing.
  async function open(variables: Record<string, unknown> = {}, build: Partial<InstanceService> = {}) {
    // Each photo carries the beat that it belongs to, with the same `prog`, so a test can tell
    // from the opened beat which photo was tapped.
    const photo = (prog: number) => ({
      [`feed/kst/photos/p${prog}`]: {
        i: `p${prog}`,
        cov: `p${prog}.jpg`,
        prog,
        beat: { i: 'b', prog, prj: 'kst', scn: 's' },
      },
    });
    const backend = testBackend({
      documents: {
        'serials/stories/langs/EN': { spinoffs: [GLASS, TALE] },
        ...photo(100),
        ...photo(200),
        ...photo(300),
      },
    });
    TestBed.configureTestingModule({ providers: backend.providers });
    Object.assign(TestBed.inject(InstanceService), build);
    varias = TestBed.inject(VariasService);
    for (const [key, value] of Object.entries(variables)) await varias.setVariable(key, value);
    // The spy is shared by all the tests of this suite, so calls from an earlier one must be
    // dropped before they are counted again.
    forward.mockClear();
    // This has to precede `openScreen`, since the page navigates in its constructor.
    vi.spyOn(TestBed.inject(NavigationService), 'navigateForward').mockImplementation(forward);
    // The page itself asks for the catalogue only after three seconds; loading it here lets the
    // tests find the stories at once.
    await TestBed.inject(SpinoffsService).getSpinoffs();
    screen = await openScreen(LegacyFeedPage);
    await vi.waitFor(() => expect(screen.all('.tabs button')).toHaveLength(5));
  }
  afterEach(() => screen.leave());
  // The words of the buttons whose icon bounces, read from the parent of each icon.
  const bounces = () => screen.all('.blm-icon--bounce').map(icon => icon.parentElement!.textContent.trim());

  it('leads on to the library once, and then shows what the player shall look for', async () => {
    await open({ tutFlow: 'radio' });
    // Exactly one call, made while the page was being created.
    expect(forward.mock.calls).toEqual([['/applets/spinoffs']]);
    await vi.waitFor(() => expect(bounces()).toEqual(['Media']));
    await screen.tap('Media');
    expect([screen.text(), bounces()]).toEqual([expect.stringContaining('Radio feature has been removed'), []]);
    // The variables are written asynchronously after the tap, hence the wait: the hint is switched
    // off and the achievement is set.
    await vi.waitFor(async () => expect(await varias.getVariables(['tutFlow', 'ach_radio'])).toEqual([false, true]));

    // Leaves the Media tab first, so that the event has something to point at; the mark then goes
    // out once Media is tapped.
    await screen.tap('Contests');
    TestBed.inject(EventsService).publish('goToSocials');
    await screen.settle();
    expect(bounces()).toEqual(['Media']);
    await screen.tap('Media');
    await vi.waitFor(() => expect(screen.text()).toContain("It's quiet here"));
    // Entering the page again must not send the player to the library a second time; the count
    // still covers the call from the constructor.
    screen.page.ionViewDidEnter();
    expect(forward).toHaveBeenCalledOnce();
  });

  it('starts a story, shows one that has begun, and lets the player choose an episode', async () => {
    // The last used episode is `glz2`, so the second entry should come preselected; the `!` in the
    // expected labels stands for `checked`.
    await open({ spinoff_drfgl_lastUsed: 'glz2' });
    const spinoffs = TestBed.inject(SpinoffsService);
    const start = vi.spyOn(spinoffs, 'startSpinoff').mockResolvedValue();
    const alert = vi.spyOn(TestBed.inject(Overlays), 'showAlert').mockResolvedValue(null as never);
    await screen.tap('Stories');
    await screen.tap('Episodes');
    await vi.waitFor(() => expect(alert).toHaveBeenCalled());
    const { inputs, buttons } = alert.mock.lastCall![0];
    expect(inputs!.map(({ label, checked }) => label + (checked ? '!' : ''))).toEqual([
      '1. One',
      'Episode 2!',
      '3. Three',
    ]);
    // The alert is mocked and no dialog appears, so the handler of its second button is called by
    // hand with the value of the third episode.
    (buttons![1] as { handler(chosen: string): void }).handler('glz3');
    await vi.waitFor(() => expect(start).toHaveBeenCalledWith(expect.objectContaining({ id: 'drfgl' }), 'glz3'));
    expect(await varias.getVariable('spinoff_drfgl_lastUsed')).toBe('glz3');

    start.mockClear();
    // A story that has been touched offers Continue and Restart. Continue must show it without
    // starting it anew, which is why `start` was cleared just before.
    spinoffs.spinoffs.find(({ id }) => id === 'tale')!.touched = 5;
    await screen.tap('Stories');
    await screen.tap('Continue');
    expect(start).not.toHaveBeenCalled();
    const again = vi.spyOn(spinoffs, 'restartEpisode').mockReturnValue();
    await screen.tap('Stories');
    await screen.tap('Restart');
    await vi.waitFor(() => expect(again).toHaveBeenCalledWith('tale'));
  });

  it('shows the photos up to the progress, with the way to their chats', async () => {
    // Of the photos at 100, 200 and 300 the progress of 200 admits two. "Photo 1" is the one at
    // 200, so the newest comes first.
    await open({ sys_prog_kst: 200 });
    await screen.tap('Media');
    await screen.tap('Photos');
    await vi.waitFor(() => expect(screen.all('.photos img').map(image => image.getAttribute('src'))).toHaveLength(2));
    vi.spyOn(TestBed.inject(Ask), 'choose').mockResolvedValue('openChat' as never);
    const openItem = vi.spyOn(TestBed.inject(LegacyBeats), 'openItem').mockResolvedValue();
    await screen.tap('Photo 1');
    expect(openItem).toHaveBeenCalledWith(expect.objectContaining({ prog: 200 }));
  });

  // The full feed build has five shortcuts, a spinoff build two of them, and a build with neither
  // flag shows none.
  it.each([
    [{ feed: true }, ['Themes', 'Notifications', 'Re-Play', 'Account', 'Settings']],
    [{ feed: false, spinoff: true }, ['Notifications', 'Settings']],
    [{ feed: false }, []],
  ])('in the build %o offers the shortcuts %j', async (build, titles) => {
    await open({}, build);
    await screen.tap('Profile');
    await screen.tap('Customize');
    expect(screen.all('app-legacy-shortcuts h2').map(title => title.textContent.trim())).toEqual(titles);
  });

  it('follows a post to where it leads', async () => {
    await open();
    const socials = TestBed.inject(SocialsService);
    // Loading is stubbed so that the posts set by hand below stay in place.
    vi.spyOn(socials, 'loadPosts').mockResolvedValue();
    socials.feedState = 'ready';
    // `constructor` is a name that every plain object inherits, so looking up a way by name could
    // find something that isn't one. Tapping that post first shows that the page still works for
    // the next.
    socials.posts = [
      { id: '1', at: 1, cta: 'Play', deep: 'spinoff', did: 'tale' },
      { id: '2', at: 1, cta: 'Lost', deep: 'constructor' },
    ];
    const start = vi.spyOn(TestBed.inject(SpinoffsService), 'startSpinoff').mockResolvedValue();
    await screen.tap('Media');
    await screen.tap('Lost');
    await screen.tap('Play');
    await vi.waitFor(() => expect(start).toHaveBeenCalledWith(expect.objectContaining({ id: 'tale' })));
  });
});

describe('a beat of the older page', () => {
  // The columns are the place in the list, the variables stored beforehand and the outcome. Place
  // 1 is beat 200, so its own mark is `ech_s200_std` and that of the chapter before is
  // `ech_s100_cmp`; either one is enough to open it.
  it.each([
    ['the newest', 0, {}, 'opens'],
    ['one whose chapter before is not finished', 1, {}, 'is held back'],
    ['one that has begun', 1, { ech_s200_std: true }, 'opens'],
    ['one behind a finished chapter', 1, { ech_s100_cmp: true }, 'opens'],
  ])('%s', async (_, place, variables, outcome) => {
    TestBed.configureTestingModule({ providers: testBackend().providers });
    for (const [key, value] of Object.entries(variables)) await TestBed.inject(VariasService).setVariable(key, value);
    const feeds = TestBed.inject(FeedService);
    const beat = (prog: number) => ({ i: `b${prog}`, prog, prj: 'kst', scn: `s${prog}`, upcoming: true }) as FeedBeat;
    // Newest first, the order on which the search for the chapter before relies.
    const beats = [beat(300), beat(200), beat(100)];
    feeds.createFeed('kst').feed = beats;
    const chat = vi.spyOn(TestBed.inject(EngineService), 'openEchoOrTell').mockResolvedValue();
    const held = vi.spyOn(TestBed.inject(MolertsService), 'alert_feedOptions').mockResolvedValue();
    await TestBed.inject(LegacyBeats).openItem(beats[place]);
    // Exactly one of the two may happen: the chat opens, or the alert is shown.
    expect([chat.mock.calls.length, held.mock.calls.length]).toEqual(outcome === 'opens' ? [1, 0] : [0, 1]);
    // Opening moves the progress to that of the beat, for example 200; a beat held back leaves it
    // at 0.
    expect(await feeds.getProgress('kst')).toBe(outcome === 'opens' ? beats[place].prog : 0);
  });
});
