/*
 * Opens the page of one story on a test backend and checks what it shows and where it leads. The
 * first suite uses episodes with a single chat and replaces the ways of navigation with spies, so
 * that leading away is recorded and not carried out. The second suite needs a run that is created,
 * joined and remembered before the page opens. Much of the page's work goes on after a call
 * returns, so tests wait for a text or a call. Two tables at the end check how the next episode
 * and the text of a chat row are found.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CoopService } from '../engine/coop';
import { DUO } from '../engine/coop/testing/duo';
import { PartnerPhone } from '../engine/coop/testing/partner-phone';
import { EngineService } from '../engine/engine';
import { Message } from '../engine/story-format';
import { ANNA, asks, BEN, says, sceneOf, to } from '../engine/testing/tiny-stories';
import { VariasService } from '../shell/variables/varias';
import { SETTINGS } from '../platform/settings';
import { EventsService } from '../platform/events';
import { NavigationService } from '../shell/navigation';
import { goTo } from '../testing/address';
import { testBackend } from '../testing/backend';
import { openScreen, OpenScreen } from '../testing/screen';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../engine/spinoffs/spinoffs';
import { SpinoffAppletPage } from './story-page';
import { nextEpisodeOf, toEpisodeRows } from './story-page-chats';

/**
 * Two episodes, glass1 and glass2: enough for one step onward and for an end.
 */
const SERIES: SpinoffInfo = { id: 'glass', ty: 'series', t: 'Glass', bli: 'glass', eps: 2, cov: 'glass.jpg' };

/** An episode that ends when the player answers. */
function episodeDocuments(id: string, sc = ANNA) {
  // The contact tells the tests which episode is on the screen: Anna is in glass1 and tale, Ben in
  // glass2.
  const scene = sceneOf({ i: `${id}_1`, stb: id, s: true, sc, n: [to('end')] }, says('Hi'), asks({ Bye: 'end' }));
  return {
    [`episodes_EN/${id}`]: { i: id, n: id, epi: true, l: true },
    [`episodes_EN/${id}/versions/40/scenes/${id}_1`]: scene,
  };
}

describe('the page of one story', () => {
  let screen: OpenScreen<SpinoffAppletPage>;
  let navigation: NavigationService;

  async function open(address: Record<string, string>, spinoffs: SpinoffInfo[] = [SERIES]) {
    const backend = testBackend({
      documents: {
        'serials/stories/langs/EN': { spinoffs },
        ...episodeDocuments('glass1'),
        ...episodeDocuments('glass2', BEN),
        ...episodeDocuments('tale'),
      },
    });
    TestBed.configureTestingModule({ providers: backend.providers });
    // The address has to stand before the page is made, because the page reads its parameters in
    // the constructor.
    await goTo({}, address);
    navigation = TestBed.inject(NavigationService);
    for (const way of ['pop', 'navigateForward', 'navigateRoot', 'openChat'] as const) {
      // The page stays where it is when it wants to leave, so the tests can go on with it and
      // count the calls.
      vi.spyOn(navigation, way).mockReturnValue(undefined as never);
    }
    screen = await openScreen(SpinoffAppletPage);
  }
  afterEach(() => screen.leave());

  // The browser gives src as a full address, which is why the expected one is resolved against the
  // location as well.
  const header = () => screen.all<HTMLImageElement>('app-feed-header img').map(({ src }) => src);

  it('begins a series with its first episode, and leads from a finished one to the next', async () => {
    await open({ id: 'glass' });
    await vi.waitFor(() => expect(screen.text()).toContain('Anna'));
    // No episode is named in the address, so the page picks the first one, and it is remembered as
    // the last used.
    expect(await TestBed.inject(VariasService).getVariable('spinoff_glass_lastUsed')).toBe('glass1');
    expect(header().at(-1)).toBe(`${new URL(SETTINGS.mediaBase, location.href)}logos/logo_glass1.png`);
    expect(screen.text()).not.toContain('Episode complete');

    await finish('glass1');
    await screen.tap('Next Episode');
    await vi.waitFor(() => expect(screen.text()).toContain('Ben'));

    await finish('glass2');
    expect(screen.text()).toContain("You're all caught up");
    expect(screen.text()).not.toContain('Next Episode');
  });

  /** Ends the episode as its last answer does. */
  async function finish(episodeId: string) {
    await TestBed.inject(EngineService).STB_complete(episodeId);
    // Accepts both endings, since the last episode says something else than one that has a
    // successor.
    await vi.waitFor(() => expect(screen.text()).toMatch(/Episode complete|all caught up/));
  }

  it('goes on with the very next episode, however often the way there is tapped', async () => {
    // A third episode is needed for this test: with two, a step too far would have nowhere to go
    // and would stay unnoticed.
    const three = { ...SERIES, eps: 3 };
    await open({ id: 'glass' }, [three]);
    await vi.waitFor(() => expect(screen.text()).toContain('Anna'));
    await finish('glass1');
    const next = screen.all('app-feed-note button')[0];
    // Both taps fall before the chats of glass2 are there. The page counts on from the episode
    // whose chats it shows, so the second tap asks for glass2 again and not for glass3.
    next.click();
    next.click();
    await vi.waitFor(() => expect(screen.text()).toContain('Ben'));
    expect(await TestBed.inject(VariasService).getVariable('spinoff_glass_lastUsed')).toBe('glass2');
  });

  it('is still in the episode that the player has gone on to when its address is opened anew', async () => {
    // The address keeps naming glass1 throughout. Only the state of the history entry, written
    // when the player goes on, tells the reopened page about glass2.
    await open({ id: 'glass', episodeId: 'glass1' });
    await vi.waitFor(() => expect(screen.text()).toContain('Anna'));
    await finish('glass1');
    await screen.tap('Next Episode');
    await vi.waitFor(() => expect(screen.text()).toContain('Ben'));
    await screen.leave();
    screen = await openScreen(SpinoffAppletPage);
    // Waits for either name, so that a return to the first episode fails at the next line with a
    // clear message and not by running out of time.
    await vi.waitFor(() => expect(screen.text()).toMatch(/Anna|Ben/));
    expect(screen.text()).toContain('Ben');
  });

  it('begins as soon as there is a connection', async () => {
    const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    await open({ id: 'glass' });
    await vi.waitFor(() => expect(screen.page.isLoading).toBe(false));
    expect(screen.text()).not.toContain('Anna');
    // Fails once, as when the code for beginning an episode cannot be fetched. The episode id is
    // already set by then, and loading has to end despite the error, for the page tries again only
    // if both hold.
    vi.spyOn(TestBed.inject(SpinoffsService), 'startEpisode').mockRejectedValueOnce(new TypeError('no code'));
    await expect(screen.page.loadSpinoff('glass', null)).rejects.toThrow('no code');
    // The browser must count as online again before the event goes out.
    isOnline.mockRestore();
    dispatchEvent(new Event('online'));
    await vi.waitFor(() => expect(screen.text()).toContain('Anna'));
  });

  // One number beyond the last episode, one id of another story, and one of a scene instead of an
  // episode. Each falls back to the episode that the player's progress gives, here the first.
  it.each(['glass9', 'hu1', 'glass1_1'])('takes no link to "%s" for an episode of its own', async episodeId => {
    await open({ id: 'glass', episodeId });
    await vi.waitFor(() => expect(screen.text()).toContain('Anna'));
    expect(await TestBed.inject(VariasService).getVariable('spinoff_glass_lastUsed')).toBe('glass1');
  });

  it('opens the chat that is tapped, and leads to the episodes in the library', async () => {
    await open({ id: 'glass', episodeId: 'glass2' });
    await vi.waitFor(() => expect(screen.text()).toContain('Ben'));
    screen.all('app-feed-chat-row button')[0].click();
    // The scene's id is the episode's with _1 behind it, as episodeDocuments builds it.
    expect(navigation.openChat).toHaveBeenCalledWith('glass2_1', { progNext: true });
    await screen.tap('Switch Episode');
    expect(navigation.navigateForward).toHaveBeenCalledWith('/applets/spinoffs', { queryParams: { details: 'glass' } });
  });

  it('goes back from a story that is not there, and makes way for the details of one that is still to come', async () => {
    await open({ id: 'gone' });
    // The catalogue holds only glass here, so the page finds no story and goes back.
    await vi.waitFor(() => expect(navigation.pop).toHaveBeenCalledOnce());
    await screen.leave();
    // The next open configures the test module again, which Angular refuses once something has
    // been injected.
    TestBed.resetTestingModule();

    await open({ id: 'ha2' }, [{ id: 'ha2', t: 'Blightmoor', rel: `${new Date().getFullYear() + 1}-10-31` }]);
    await vi.waitFor(() =>
      expect(navigation.navigateForward).toHaveBeenCalledWith('/applets/spinoffs', {
        queryParams: { details: 'ha2' },
        replaceUrl: true,
      }),
    );
    // The discovery is kept before the page looks the story up and makes way, so it counts even
    // for a story that is not out.
    expect(await TestBed.inject(VariasService).getVariable('ach_blightmoor')).toBe(true);
  });

  it('still makes way when the player comes back to a page that they left while it loaded', async () => {
    await open({ id: 'ha2' }, [{ id: 'ha2', t: 'Blightmoor', rel: `${new Date().getFullYear() + 1}-10-31` }]);
    // Forgets the calls made while opening, so that only those of the load below are counted.
    const leadsOn = vi.mocked(navigation.navigateForward).mockClear();
    const loaded = screen.page.loadSpinoff('ha2', null);
    // Leaves while the load is still under way. The page then only notes that it has to make way,
    // and does so after the player has entered again.
    screen.page.ionViewWillLeave();
    await loaded;
    expect(leadsOn).not.toHaveBeenCalled();
    screen.page.ionViewWillEnter();
    void screen.page.ionViewDidEnter();
    await vi.waitFor(() => expect(leadsOn).toHaveBeenCalledOnce());
  });

  it('makes way all the same when its tile is tapped twice, and once the connection is back', async () => {
    await open({ id: 'ha2' }, [{ id: 'ha2', t: 'Blightmoor', rel: `${new Date().getFullYear() + 1}-10-31` }]);
    await vi.waitFor(() => expect(navigation.navigateForward).toHaveBeenCalledOnce());
    const router = TestBed.inject(Router);
    // The router skips a navigation to the address it is already at, and the page takes that skip
    // as a second tap on its tile.
    await router.navigateByUrl(router.url);
    expect(navigation.navigateForward).toHaveBeenCalledTimes(2);

    const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    dispatchEvent(new Event('offline'));
    // No route matches, so the navigation ends in an error, after which the page remembers that it
    // still has to leave. The rejection itself is of no interest here.
    await router.navigateByUrl('/lost/on/the/way').catch(() => {});
    // Lets the page's effect run while there is no connection, before the connection comes back.
    TestBed.tick();
    isOnline.mockRestore();
    dispatchEvent(new Event('online'));
    await vi.waitFor(() => expect(navigation.navigateForward).toHaveBeenCalledTimes(3));
  });

  it('leads to the feed of a story that is told as one', async () => {
    await open({ id: 'kst' }, [{ id: 'kst', ty: 'feed', t: 'Kestrine' }]);
    // A feed is recognised before any episode is started, and its own page replaces this one in
    // the history.
    await vi.waitFor(() =>
      expect(navigation.navigateRoot).toHaveBeenCalledWith('/applets/feed/kst', { replaceUrl: true }),
    );
  });

  it('refreshes its chats when a line arrives, as long as it is in sight', async () => {
    await open({ id: 'tale' }, [{ id: 'tale', t: 'Tale' }]);
    await vi.waitFor(() => expect(screen.text()).toContain('Anna'));
    expect(screen.text()).not.toContain('Switch Episode');
    // The page calls this method on itself when the event comes, so a spy on the instance sees it.
    const refresh = vi.spyOn(screen.page, 'refreshSpinoffChats');
    TestBed.inject(EventsService).publish('updateStoryboardsOverview');
    expect(refresh).toHaveBeenCalledOnce();
    screen.page.ionViewWillLeave();
    TestBed.inject(EventsService).publish('updateStoryboardsOverview');
    // Still one call: the subscription lives on after leaving, but its handler does nothing while
    // the page is out of sight.
    expect(refresh).toHaveBeenCalledOnce();
  });
});

describe('the page of a story for two', () => {
  const DUO_STORY: SpinoffInfo = { id: 'duo', ty: 'coop', t: 'Duo' };

  async function open({ isStarted }: { isStarted: boolean }) {
    const backend = testBackend({ documents: { 'serials/stories/langs/EN': { spinoffs: [DUO_STORY] }, ...DUO } });
    TestBed.configureTestingModule({ providers: backend.providers });
    await goTo({}, { id: 'duo' });
    await backend.player.auth.signInAnonymously();
    const coop = TestBed.inject(CoopService);
    const run = await coop.create('duo', 'b');
    const bea = await PartnerPhone.of(backend, 'Bea');
    await bea.coop.join(run.run, 'duo');
    // The partner's name arrives some time after joining, and the texts checked later contain it.
    await vi.waitFor(() => expect(run.partner?.n).toBe('Bea'));
    if (isStarted) await TestBed.inject(EngineService).COOP_start(run);
    // The address names no episode, so the page finds the run through what was last used.
    await TestBed.inject(VariasService).setVariable('spinoff_duo_lastUsed', run.stb);
    // Has to be in place before the screen opens, since a run that has not started makes the page
    // leave while it loads.
    const leave = vi.spyOn(TestBed.inject(NavigationService), 'navigateRoot').mockReturnValue();
    return { screen: await openScreen(SpinoffAppletPage), coop, run, leave };
  }

  it('shows both players in place of the ways to begin again, and calls the partner', async () => {
    const { screen, coop, run } = await open({ isStarted: true });
    await vi.waitFor(() => expect(screen.text()).toContain('Your turn'));
    expect(screen.text()).not.toContain('Restart');

    vi.spyOn(TestBed.inject(EngineService), 'COOP_status').mockResolvedValue('waiting');
    // The page asks for the status anew only on such an event. The bell that is tapped below is
    // there only while the status is waiting.
    TestBed.inject(EventsService).publish('coopChanged', { run: run.run, stb: run.stb });
    await vi.waitFor(() => expect(screen.text()).toContain('Waiting for Bea'));
    const nudge = vi.spyOn(coop, 'nudge');
    // Waiting times are rounded up to whole minutes and never fall below one: 30,000 ms gives 1,
    // 150,000 ms is two and a half and gives 3, and 0 still gives 1.
    const answers = [
      [{ status: 'sent' }, 'Bea got your ping'],
      [{ status: 'wait', retryInMs: 30_000 }, 'You can ping again in 1 min.'],
      [{ status: 'wait', retryInMs: 150_000 }, 'You can ping again in 3 min.'],
      [{ status: 'wait', retryInMs: 0 }, 'You can ping again in 1 min.'],
      [{ status: 'failed' }, 'Something went wrong.'],
    ] as const;
    for (const [answer, note] of answers) {
      // Each answer serves a single tap, and the note it brings replaces the one before.
      nudge.mockResolvedValueOnce(answer as never);
      await screen.tap('Ping Bea');
      expect(screen.text()).toContain(note);
    }
    await screen.leave();
  });

  it('makes way for the lobby when the player leaves the game', async () => {
    const { screen, run, leave } = await open({ isStarted: true });
    await vi.waitFor(() => expect(screen.text()).toContain('Your turn'));
    await TestBed.inject(EngineService).COOP_leave(run);
    const details = { queryParams: { details: 'duo' } };
    // Exactly once, although further events may follow: the page drops the run before it leaves,
    // so a later refresh finds none and ends there.
    await vi.waitFor(() => expect(leave).toHaveBeenCalledExactlyOnceWith('/applets/stories', details));
    await screen.leave();
  });

  it('leaves a run that has not started to the lobby', async () => {
    const { screen, leave } = await open({ isStarted: false });
    const details = { queryParams: { details: 'duo' } };
    await vi.waitFor(() => expect(leave).toHaveBeenCalledWith('/applets/stories', details));
    await screen.leave();
  });
});

// The number of episodes may come as text, and the list of titles stands in when it is missing.
// Without either, without a bli, or with an id from elsewhere, there is no next episode.
it.each<[Partial<SpinoffInfo>, string, string | null]>([
  [{ eps: '3' }, 'glass2', 'glass3'],
  [{ eps: 3 }, 'glass3', null],
  [{ eps: undefined, epts: ['One', 'Two'] }, 'glass1', 'glass2'],
  [{ eps: undefined }, 'glass1', null],
  [{ bli: undefined }, 'glass1', null],
  [{}, 'other1', null],
])('with %o the episode after %s is %s', (more, episodeId, next) => {
  expect(nextEpisodeOf({ ...SERIES, ...more }, episodeId)).toBe(next);
});

// The male wording is used only for a male player who has one; otherwise the plain text stays,
// even where t_t is given. A message without text leaves the sender out as well.
it.each<[Partial<Message>, unknown, string]>([
  [{ t: 'Hi', t_m: 'Hi, sir', t_t: 'Hi, you' }, 'female', 'Ben: Hi'],
  [{ t: 'Hi', t_m: 'Hi, sir' }, 'male', 'Ben: Hi, sir'],
  [{ t: 'Hi', t_m: 'Hi, sir' }, undefined, 'Ben: Hi'],
  [{ at: 0 }, 'male', ''],
])('the row of %o says to a %s player: %s', (latestMessage, gender, line) => {
  const chat = { ...BEN, latestMessage, secondaryContactName: 'Ben', unreadMessages: 0 };
  const [row] = toEpisodeRows({ chats: [chat] } as never, { usr_gender: gender });
  // Empty parts are dropped before joining, so a row without text gives an empty line and no lone
  // colon.
  expect([row.sender, row.text].filter(Boolean).join(': ')).toBe(line);
});
