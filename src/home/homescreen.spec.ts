/*
 * Checks the service without a component: which favourites a use or a reordering leaves, which
 * applet the app reopens with, and how stories and themes change the list of applets. Each test
 * creates the service from a TestBed, writes earlier uses through the variables service where it
 * needs them, and compares the ids of the row. Only the date is faked, so promises and waiting run
 * in real time.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../shell/variables/varias';
import { EventsService } from '../platform/events';
import { HomescreenService } from './homescreen';

const NOW = 1_800_000_000_000;
const LAST_USED = 'homescreen_last_used_icons_with_timestamps';

describe('HomescreenService', () => {
  const create = () => TestBed.inject(HomescreenService);
  const row = (homescreen: HomescreenService) => homescreen.topRowApplets.map(({ id }) => id).join(' ');
  // Hands out the array that the variables service holds: remember pushes into it, and the service
  // under test then finds those entries.
  const uses = async () => TestBed.inject(VariasService).getArray<{ id: string; timestamp: number }>(LAST_USED);
  // The first id is the one used last, and each further one a second earlier: of four ids the
  // fourth lies 3,000 ms back and is the first to give way.
  const remember = async (...ids: string[]) => {
    (await uses()).push(...ids.map((id, place) => ({ id, timestamp: NOW - 1_000 * place })));
  };
  // Hears only what is published after it is called, so call it just before the step in question.
  const updates = () => {
    const heard = vi.fn();
    TestBed.inject(EventsService).subscribe('homescreen:lastUsedUpdated', heard);
    return heard;
  };

  // With more than Date faked, vi.waitFor and promises that depend on timers would need advancing
  // by hand.
  beforeEach(() => vi.useFakeTimers({ now: NOW, toFake: ['Date'] }));

  it('shows nothing before the first load, then the default favourites and three sections', async () => {
    const homescreen = create();
    expect([homescreen.topRowApplets, homescreen.sections, homescreen.toggleApplet]).toEqual([[], [], null]);
    await homescreen.loadLastUsedIcons();
    expect(row(homescreen)).toBe('kst feed socials radio expand');
    // The defaults are stored at the first load, a second apart, so that it is clear which of them
    // gives way first.
    expect((await uses()).map(({ timestamp }) => NOW - timestamp)).toEqual([0, 1_000, 2_000, 3_000]);
    expect(
      homescreen.sections.map(({ title, applets }) => `${title}: ${applets.map(({ id }) => id).join(' ')}`),
    ).toEqual([
      'System: me settings support themes photos',
      'The Town: radio musicstore audiobooks halloweek socials hidden-object merge decrypt radio-schedule',
      'Stories: driftglass thistlecomb feed kst spinoffs mirefall blightmoor fennick sallowreach pellingham',
    ]);
    // Four and not five: the applet that unfolds the rest is no member of this list.
    expect(homescreen.remainingApplets.filter(({ inTopRow }) => inTopRow)).toHaveLength(4);
  });

  // Each case holds its name, the ids used before with the latest first, the applet used now, and
  // the row after it. In the first one radio was used longest ago, so scrapbook takes over its
  // fourth place and the others stay where they are.
  it.each([
    [
      'a newcomer takes the place of the one not used for longest',
      ['kst', 'feed', 'socials', 'radio'],
      'scrapbook',
      'kst feed socials scrapbook',
    ],
    ['a favourite keeps its place', ['kst', 'feed', 'socials', 'radio'], 'feed', 'kst feed socials radio'],
    ['the first use leaves the default row as it is', [], 'radio', 'kst feed socials radio'],
    ['a short list grows at the front', ['kst', 'feed'], 'halloweek', 'halloweek kst feed socials'],
    [
      'one from further down moves up',
      ['kst', 'feed', 'socials', 'radio', 'halloweek'],
      'halloweek',
      'kst feed socials halloweek',
    ],
    [
      'what cannot be a favourite changes nothing',
      ['kst', 'feed', 'socials', 'radio'],
      'settings',
      'kst feed socials radio',
    ],
    [
      'a favourite without an applet makes way for a default',
      ['gone', 'feed', 'kst', 'scrapbook'],
      'kst',
      'feed kst scrapbook socials',
    ],
  ])('%s', async (_, before, used, after) => {
    const homescreen = create();
    // Comes before the load, which would otherwise find no uses and store the defaults.
    await remember(...before);
    await homescreen.loadLastUsedIcons();
    await homescreen.updateLastUsedIcons(used);
    expect(row(homescreen)).toBe(`${after} expand`);
  });

  it('follows new habits also when the clock was ahead before', async () => {
    const homescreen = create();
    await homescreen.loadLastUsedIcons();
    // The clock runs 365 days ahead while four uses are recorded, and is then set back. The new
    // uses carry a smaller time than the stored ones and must still count as later.
    vi.setSystemTime(NOW + 31_536_000_000);
    for (const id of ['kst', 'feed', 'socials', 'radio']) await homescreen.updateLastUsedIcons(id);
    for (const [second, id] of ['scrapbook', 'halloweek'].entries()) {
      vi.setSystemTime(NOW + second * 1_000);
      await homescreen.updateLastUsedIcons(id);
    }
    // Leaves open which two of the older favourites remain.
    expect(row(homescreen)).toMatch(/scrapbook.*halloweek/);
  });

  it('reorders places, not habits', async () => {
    const homescreen = create();
    await remember('feed', 'kst', 'socials', 'radio');
    await homescreen.loadLastUsedIcons();
    await homescreen.reorderFavoriteIcons(['radio', 'feed', 'kst', 'socials']);
    expect(row(homescreen)).toBe('radio feed kst socials expand');
    // Radio now stands first but is still the one used longest ago, so the newcomer gets the first
    // place. Had the reordering touched the habits, another one would have gone.
    await homescreen.updateLastUsedIcons('scrapbook');
    expect(row(homescreen)).toBe('scrapbook feed kst socials expand');

    const heard = updates();
    // Neither a single id nor a list with an applet that cannot be a favourite is accepted: both
    // return before anything is stored or published.
    await homescreen.reorderFavoriteIcons(['feed']);
    await homescreen.reorderFavoriteIcons(['feed', 'settings']);
    expect(row(homescreen)).toBe('scrapbook feed kst socials expand');
    expect(heard).not.toHaveBeenCalled();
  });

  it('remembers the applet to reopen, but never the legacy feed', async () => {
    const homescreen = create();
    expect(await homescreen.getLastUsedAppletRoute()).toBeNull();
    // Contests can be a start without being a favourite, so its route is remembered though no use
    // is recorded.
    await homescreen.registerAppletUsageByRoute('/applets/contests');
    await homescreen.registerAppletUsageByRoute('/applets/weather');
    await homescreen.registerAppletUsageByRoute('/applets/library');
    // Refused by the service, so contests remains the answer below.
    await homescreen.setLastUsedAppletRoute('/applets/feed/lkh');
    expect(await homescreen.getLastUsedAppletRoute()).toBe('/applets/contests');
    expect(await uses()).toEqual([]);
    await homescreen.registerAppletUsageByRoute('/applets/feed/shb');
    expect(homescreen.lastUsedAppletRoute).toBe('/applets/feed/shb');
    // A favourite that can be a start also leaves its id, beside the route.
    expect(await TestBed.inject(VariasService).getVariable('sys_startApplet')).toBe('feed');
  });

  it('takes the live stories for two into the grid, and keeps them for the next start', async () => {
    // Only raft and ferry pass: kst has the id of a built-in applet, old is not live, and ha1 is
    // no coop story. Raft has no live field and counts as live. Ferry lacks a short title and an
    // icon, so its title and cover step in.
    const catalogue = [
      { id: 'raft', ty: 'coop', t: 'The Raft', sho: 'Raft', ico: 'raft.jpg?v=2', cov: 'raft_cover.jpg' },
      { id: 'ferry', ty: 'coop', t: 'Ferry', cov: 'ferry.jpg', live: true },
      { id: 'kst', ty: 'coop', t: 'Not a second Kestrine' },
      { id: 'old', ty: 'coop', t: 'Old', live: false },
      { id: 'ha1', ty: 'series', t: 'Mirefall' },
    ];
    const homescreen = create();
    const heard = updates();
    const events = TestBed.inject(EventsService);
    events.publish('spinoffsLoaded', catalogue);
    // Registering does not wait for its own reload, so the event tells when it is done.
    await vi.waitFor(() => expect(heard).toHaveBeenCalledOnce());
    const shown = homescreen.sections[2].applets.filter(({ story }) => story);
    expect(shown.map(({ title, icon, route }) => [title, icon, route])).toEqual([
      ['Raft', '/media/images/raft.jpg?v=2', '/applets/spinoff/raft'],
      ['Ferry', '/media/images/ferry.jpg', '/applets/spinoff/ferry'],
    ]);

    // Drops the services but not localStorage, from which the next instance takes the stories in
    // its constructor.
    TestBed.resetTestingModule();
    const next = create();
    const heardNext = updates();
    expect(next.applets.filter(({ story }) => story).map(({ id }) => id)).toEqual(['raft', 'ferry']);
    // The same catalogue again equals what was restored, so there must be no event.
    TestBed.inject(EventsService).publish('spinoffsLoaded', catalogue);
    await next.loadLastUsedIcons();
    expect(heardNext).not.toHaveBeenCalled();
    // Null counts as an empty catalogue and removes the stories.
    next.registerStoryApplets(null);
    await vi.waitFor(() => expect(heardNext).toHaveBeenCalledOnce());
    expect(next.applets.some(({ story }) => story)).toBe(false);
  });

  it('starts with unreadable story applets as with none', () => {
    // Cut off on purpose, so that JSON.parse throws.
    localStorage.setItem('homescreen_story_applets', '{"id":');
    expect(create().applets).toHaveLength(29);
  });

  it('gives each theme its pictures, and the scrapbook what it may keep', () => {
    const homescreen = create();
    const find = (id: string) => homescreen.applets.find(applet => applet.id === id);
    homescreen.setIconsToTheme(false);
    expect(find('radio')!.icon).toBe('/media/images/icon_homescreen_light_radio.jpg?v=2');
    expect(find('me')!.icon).toBe('/media/images/icon_homescreen_account_v3.png');
    homescreen.setIconsToTheme(true);
    expect(find('radio')!.icon).toBe('/media/images/icon_homescreen_dark_radio.jpg?v=2');

    expect(homescreen.scrapbookIcon(find('kst'))).toBe('/media/images/icon_homescreen_lkh_v12.jpg');
    expect(homescreen.scrapbookIcon(find('radio'))).toBe('/media/images/icon_scrapbook_radio.jpg');
    expect(homescreen.scrapbookIcon(find('weather'))).toBeNull();
    // The favourites were not loaded in this test, so toggleApplet is null here and the check
    // covers a missing applet.
    expect(homescreen.scrapbookIcon(homescreen.toggleApplet)).toBeNull();
  });
});
