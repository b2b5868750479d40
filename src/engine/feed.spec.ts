/*
 * Runs the feed service against an in-memory backend and a simulated player, and checks which
 * beats a feed loads, which rows its list shows and how far the progress stands. A test seeds
 * documents and variables through startWith, drives the service or the player, and then reads the
 * live state of the feed or its rows. The beats in the state reach beyond the player's progress,
 * while the rows stop at what the player may see, so the two can differ for the same feed.
 * Documents shipped later reach the service through its watches, which is why a short wait follows
 * before the state is read.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { RemoteConfig } from '../platform/remote-config';
import { DataService } from '../shell/data';
import { DeviceService } from '../shell/device';
import { testBackend } from '../testing/backend';
import { StoredBeat } from './beats';
import { Restarting } from './app-restart';
import { VarValue } from './story-format';
import { feedService, openBeat, readFeed, rowsOf } from './testing/feed-reader';
import { StoryPlayer } from './testing/story-player';
import { says, sceneOf } from './testing/tiny-stories';

const LANGUAGE = 'EN';

/**
 * Id, scene and contact are all derived from the progress, so no two beats share a contact. The
 * list, which otherwise keeps just the newest beat of a contact, therefore has a row for each of
 * them.
 */
function beat(prog: number, more: Partial<StoredBeat> = {}): StoredBeat {
  return { i: `b${prog}`, prog, prj: 'tale', scn: `s${prog}`, cid: `c${prog}`, n: 'Anna', pic: '', msgs: 1, ...more };
}

const inFeed = (prog: number, more?: Partial<StoredBeat>) => ({
  [`feed/tale/beats/public/${LANGUAGE}/b${prog}`]: beat(prog, more),
});
/**
 * The p of 60 holds the second line back: after the ten seconds that tests wait, the chat still
 * stands at "Hi" and has not ended.
 */
const scene = (prog: number) => ({
  [`cugc/echoes/echoes/tale/echoes/s${prog}/langs/${LANGUAGE}`]: sceneOf(
    { i: 'any' },
    says('Hi'),
    says('Bye', { p: 60 }),
  ),
});

/**
 * The providers of the backend go to the player, so that the services read the seeded documents.
 * The state is looked up anew at each call, because a feed has no entry before its first use.
 */
function startWith(documents: Record<string, object>, variables: Record<string, VarValue> = {}) {
  const backend = testBackend({ documents });
  const player = new StoryPlayer({ scenes: [], variables, providers: backend.providers });
  const stateOf = (feedId = 'tale') => feedService().feeds[feedId];
  const beats = (feedId = 'tale') => stateOf(feedId).feed.map(({ i }) => i);
  return { backend, player, stateOf, beats };
}

describe('a feed', () => {
  // With 60 beats from 100 to 6000 and a progress of 3000, the margins of 10 steps of 100 on
  // either side load 2000 to 4000.
  it('loads the beats around the progress, and further ones as the player comes near or looks back', async () => {
    const steps = Array.from({ length: 60 }, (_, step) => inFeed(step * 100 + 100));
    const { beats, stateOf } = startWith(Object.assign({}, ...steps), { sys_prog_tale: 3000 });
    await feedService().getFeed('tale', true);
    expect([beats().at(0), beats().at(-1), stateOf().hasMoreBefore]).toEqual(['b4000', 'b2000', true]);

    // At 3500 the beats up to 4000 still suffice. At 3600 the progress plus REACH passes that end,
    // so the window is read again, up to 3600 + 1000 = 4600.
    for (const [progress, newest] of [
      [3500, 'b4000'],
      [3600, 'b4600'],
    ] as const) {
      // This just stores the progress; the window moves when updateFeed compares it with the
      // loaded range.
      await feedService().updateProgress('tale', progress);
      await feedService().updateFeed('tale');
      expect(beats().at(0)).toBe(newest);
    }
    // Each call widens the margin before the progress by 5 steps: 15 steps give 3600 - 1500 =
    // 2100. Four more make it 35 steps, which gives 100, and from there on nothing earlier is
    // expected.
    await feedService().loadMoreBefore('tale');
    expect([beats().at(-1), stateOf().hasMoreBefore]).toEqual(['b2100', true]);
    for (let more = 0; more < 4; more++) await feedService().loadMoreBefore('tale');
    expect([beats().at(-1), stateOf().hasMoreBefore]).toEqual(['b100', false]);
  });

  it('is loaded anew when its version rises, and only then', async () => {
    const { backend, player, stateOf, beats } = startWith({
      'feed/tale': { v: 1, cliff: 100, chp: 2 },
      ...inFeed(100),
    });
    // The first load also starts the watch on the feed's document. Version, cliff and chapter come
    // from that watch and not from the beats, so it needs a moment to deliver.
    await feedService().getFeed('tale', true);
    await player.wait(1);
    expect(stateOf()).toMatchObject({ version: 1, cliff: 100, currentChapter: 2, loaded: true });

    // The version stays at 1, so the whole document is passed over: neither the new cliff nor the
    // new beat may show.
    backend.ship({ ...inFeed(200), 'feed/tale': { v: 1, cliff: 300 } });
    await player.wait(1);
    expect([beats(), stateOf().cliff]).toEqual([['b100'], 100]);
    // One date comes as an object with seconds and the other as an ISO string; both must end up as
    // milliseconds, here 2,000,000,000 * 1000 = 2e12.
    const nxt = { seconds: 2_000_000_000, nanoseconds: 0 };
    backend.ship({ 'feed/tale': { v: 2, cliff: 300, nxt, nxs: '2030-01-01T00:00:00Z', lnk: 'https://x' } });
    await player.wait(1);
    // The second document has no chp, and a release replaces the earlier one as a whole, so the
    // chapter goes back to null instead of staying at 2.
    expect([beats(), stateOf()]).toMatchObject([
      ['b200', 'b100'],
      {
        cliff: 300,
        currentChapter: null,
        nextChapterDate: 2e12,
        nextChapterStart: 1893456000000,
        comingSoonLink: 'https://x',
      },
    ]);
  });

  // A failed load still counts as ended, so loaded is true beside a failure. The source stays
  // null, which lets the next load ask for it again.
  it('keeps its beats without a connection, and says why there are no new ones', async () => {
    const { backend, player, stateOf, beats } = startWith({ ...inFeed(100), ...inFeed(200) }, { ech_s100_cmp: true });
    backend.cut();
    await feedService().resolveFeedSource('tale');
    await feedService().getFeed('tale', true);
    expect(stateOf()).toMatchObject({ loaded: true, failure: 'unavailable', source: null, feed: [], atCliff: false });

    backend.restore();
    // No force is needed: the failed load left needsReload set and no beats stored.
    await feedService().getFeed('tale');
    expect([beats(), stateOf().failure, stateOf().source]).toEqual([['b200', 'b100'], null, 'standard']);

    backend.cut();
    await feedService().updateProgress('tale', 100);
    await feedService().getFeed('tale', true);
    expect([beats(), stateOf().failure]).toEqual([['b200', 'b100'], 'unavailable']);
    expect(rowsOf('tale').map(({ i }) => i)).toEqual(['b200', 'b100']);

    backend.ship(inFeed(300));
    backend.restore();
    await player.wait(1);
    // Progress 100 lies well inside the loaded range, so it is the needsReload left by the failure
    // that brings in b300.
    await feedService().updateFeed('tale');
    expect([beats(), stateOf().failure]).toEqual([['b300', 'b200', 'b100'], null]);
  });

  // A draft takes the place of the public beat with the same id, and b200 exists as a draft alone.
  // Switching the variable marks the feed for reloading, so the unforced getFeed reads again each
  // time.
  it('shows drafts to developers', async () => {
    const draft = (prog: number, t: string) => ({ [`feed/tale/beats/drafts/${LANGUAGE}/b${prog}`]: beat(prog, { t }) });
    const { player, stateOf } = startWith({ ...inFeed(100), ...draft(100, 'new'), ...draft(200, 'new') });
    const titles = async () => {
      await feedService().getFeed('tale');
      return stateOf().feed.map(({ t }) => t);
    };
    expect(await titles()).toEqual([undefined]);
    await player.varias.setVariable('dev_debugMode', true);
    expect(await titles()).toEqual(['new', 'new']);
    await player.varias.setVariable('dev_debugMode', false);
    expect(await titles()).toEqual([undefined]);
  });

  it('goes on while it is looked at: the last line, and the next beat once the chat has ended', async () => {
    const { player } = startWith({ ...inFeed(100), ...inFeed(200), ...scene(100) });
    await feedService().getFeed('tale', true);
    const sceneId = await openBeat(player, 'tale', rowsOf('tale')[0]);
    await feedService().updateFeed('tale');
    // No screen is open here, so the test names the visible feed itself. Without it a said line
    // would not redraw a loaded list, and sceneDone would not list the next beat.
    feedService().visibleFeedId = 'tale';
    await player.wait(10_000);
    expect(rowsOf('tale')).toMatchObject([{ i: 'b100', lastTxt: 'Hi', lastSender: 'Anna', unreadCount: 0 }]);

    // The chat has been left, and does not wait for what it sets going.
    void player.engine.ECH_complete(sceneId);
    await feedService().sceneDone('tale', sceneId);
    expect(rowsOf('tale').map(({ i }) => i)).toEqual(['b200', 'b100']);
  });

  // Both calls may read the old progress before either writes. The maximum is taken against the
  // value held at the time of writing, so 200 cannot overwrite 300 in either order.
  it('remembers the furthest progress, whoever tells it first', async () => {
    const { player } = startWith({});
    const feed = feedService();
    await Promise.all([feed.updateProgress('tale', 300), feed.updateProgress('tale', 200)]);
    expect([await feed.updateProgress('tale', 100), await player.varias.getVariable('sys_prog_tale')]).toEqual([
      300, 300,
    ]);
  });
});

// A stored 0 counts as progress of its own: the old variable is used just when the new one has no
// value at all.
describe('the earlier version of the main story', () => {
  it.each([
    [{ sys_lkhapp_prog: 700 }, 700],
    [{ sys_lkhapp_prog: 700, sys_prog_lkh: 0 }, 0],
  ])('takes over the progress of older apps once: %j', async (variables, progress) => {
    const { player } = startWith({}, variables);
    expect(await feedService().getProgress('lkh')).toBe(progress);
    expect(await player.varias.getVariable('sys_prog_lkh')).toBe(progress);
  });

  // The wanted segment is taken on a phone and when it is one of the known ones. The beat under
  // "elsewhere" would show up if an unknown name were followed.
  it.each([
    ['a phone', 'lkh_1XB', 'lkh_1XB'],
    ['a phone', 'elsewhere', 'lkh_1X'],
    ['the web', 'lkh_1XB', 'lkh_1X'],
  ])('is read on %s, where the makers want %s, from %s', async (device, wanted, segment) => {
    const { beats, stateOf } = startWith({
      [`feed/${segment}/beats/public/${LANGUAGE}/b1`]: beat(100),
      'feed/elsewhere/beats/public/EN/b2': beat(200),
    });
    // Both answers must be in place before the first getFeed, since the segment is chosen while
    // the feed is being initialized.
    vi.spyOn(TestBed.inject(DeviceService), 'isPhone').mockResolvedValue(device === 'a phone');
    vi.spyOn(TestBed.inject(RemoteConfig), 'text').mockResolvedValue(wanted);
    await feedService().getFeed('lkh', true);
    expect([beats('lkh'), stateOf('lkh').feedSegment, TestBed.inject(DataService).feed_feedSegment]).toEqual([
      ['b100'],
      segment,
      segment,
    ]);
  });
});

describe('a feed of the community', () => {
  const root = 'cugc/feeds/feeds/tale';
  const HEADER = { ty: 'feed', ugc: true, l: true, uat: 5, im: 'cover.jpg' };
  const documents = {
    [root]: HEADER,
    [`${root}/beats/a`]: beat(100, { loc: { EN: { n: 'Anne' }, DE: { n: 'Änne' } } }),
    [`${root}/beats/b`]: beat(200, { end: true }),
    ...Object.fromEntries(
      [100, 200].map(prog => [`${root}/scenes/s${prog}/langs/EN`, sceneOf({ i: 'any' }, says('Hi'))]),
    ),
  };

  // The variables set beforehand mark an official scene s100 as read. The community scene of the
  // same id must still be played, because its own marks carry the feed id, as in
  // ech_tale_s200_cmp.
  it('is read from its first beat to its last, under ids of its own', async () => {
    const { player, stateOf } = startWith(documents, { ech_s100_std: true, ech_s100_cmp: true });
    expect(await readFeed(player, 'tale', () => 0)).toEqual(['s100', 's200']);
    expect(feedService().isCugcFeed('tale')).toBe(true);
    expect(stateOf()).toMatchObject({ progress: 200, coverImage: 'cover.jpg', cmp: true, atCliff: false });
    expect(rowsOf('tale')).toMatchObject([{ lastTxt: 'Hi' }, { lastTxt: 'Hi', n: 'Anne' }]);
    expect(await player.varias.getVariable('ech_tale_s200_cmp')).toBe(true);
  });

  // The new beat is shipped each time, but the list is read again when uat changes or l flips.
  // With l false the stored beats become empty.
  it('follows its author: news come at once, and what is taken back goes', async () => {
    const { backend, player, beats } = startWith(documents);
    await feedService().getFeed('tale', true);
    const ship = async (more: object) => {
      backend.ship({ [`${root}/beats/c`]: beat(300), [root]: { ...HEADER, ...more } });
      await player.wait(1);
      return beats();
    };
    expect(await ship({})).toEqual(['b200', 'b100']);
    expect(await ship({ uat: 6 })).toEqual(['b300', 'b200', 'b100']);
    expect(await ship({ uat: 6, l: false })).toEqual([]);
  });
});

describe('reading a story once more', () => {
  const documents = Object.assign({}, ...[100, 200, 300, 400, 500, 600].flatMap(prog => [inFeed(prog), scene(prog)]));

  async function readTo(progress: number) {
    const begun = startWith(documents, { sys_prog_tale: progress });
    await feedService().getFeed('tale', true);
    const done = vi.fn();
    // Without a choice the dialog is left and done is not called, so the answer is undefined until
    // a first replay has begun. After that the mock keeps its last answer.
    const replay = async (chosen?: number) => {
      begun.player.alertEntry = chosen;
      await feedService().replayFeed('tale', done);
      await begun.player.wait(1);
      return done.mock.lastCall?.[0];
    };
    return { ...begun, replay };
  }

  it('begins where the player likes, and ends where they had been', async () => {
    const { player, stateOf, replay } = await readTo(1234);
    expect(await replay()).toBe(undefined);
    expect(player.calls.find(([name]) => name === 'alert')?.[1]).toMatchObject({
      message: expect.stringContaining('progress is 12.'),
      inputs: [0, 5, 10].map(value => ({ value })),
    });
    expect(await replay(5)).toBe(true);
    expect([stateOf().progress, rowsOf('tale').some(({ upcoming }) => upcoming)]).toEqual([500, false]);
    await openBeat(player, 'tale', rowsOf('tale')[0]);
    await player.read('s500');
    await feedService().updateFeed('tale');
    expect(rowsOf('tale')[0]).toMatchObject({ i: 'b600', upcoming: true });
    // During a second reading, replay ends it: done hears false, and the progress returns to 1234,
    // which is beyond the 500 just read.
    expect([await replay(), stateOf().progress]).toEqual([false, 1234]);
  });

  it('counts what was read beyond', async () => {
    const { stateOf, replay } = await readTo(500);
    await replay(5);
    await feedService().updateProgress('tale', 600);
    expect([await replay(), stateOf().progress]).toEqual([false, 600]);
  });

  it('ends when the story begins anew, and so do the chats that still run', async () => {
    const { player, replay } = await readTo(500);
    await replay(0);
    await openBeat(player, 'tale', rowsOf('tale').at(-1)!);
    await player.wait(10_000);
    const reload = vi.spyOn(TestBed.inject(Restarting), 'reload').mockReturnValue();
    player.alertButton = 'Restart';
    // The title contains "$&", which String.replace would expand to the matched text if it were
    // passed as a replacement string. It must appear in the question as it is.
    void feedService().restartFeed('tale', 'The "$&" tale');
    await player.wait(1_000);
    expect(player.calls.findLast(([name]) => name === 'alert')?.[1]).toMatchObject({
      message: expect.stringContaining('"The "$&" tale"'),
    });
    expect(reload).toHaveBeenCalledExactlyOnceWith('/applets/feed/tale');

    player.restartApp();
    // Three hours would be ample for the held-back "Bye" of the chat that was open before the
    // restart; it must not be said any more.
    await player.wait(3 * 3_600_000);
    const said = player.said.map(({ text }) => text);
    expect(said).toEqual(['Hi']);
    expect(await player.varias.getVariable('homescreen_last_used_applet_route')).toBe('/applets/feed/tale');
    expect(await readFeed(player, 'tale', () => 0)).toEqual(['s100', 's200', 's300', 's400', 's500', 's600']);
  });

  it('can be read again to its end after a restart with the clock a year ahead', async () => {
    const { player } = await readTo(300);
    const reload = vi.spyOn(TestBed.inject(Restarting), 'reload').mockReturnValue();
    const now = Date.now();
    // The restart happens a year ahead and the clock is then set back, so what is read next has
    // earlier times than the restart. It must count all the same.
    vi.setSystemTime(now + 365 * 24 * 3_600_000);
    player.alertButton = 'Restart';
    void feedService().restartFeed('tale', null);
    await player.wait(1_000);
    expect(reload).toHaveBeenCalledOnce();
    vi.setSystemTime(now);
    player.restartApp();
    expect(await readFeed(player, 'tale', () => 0)).toEqual(['s100', 's200', 's300', 's400', 's500', 's600']);
    expect(rowsOf('tale')[0].lastTxt).toBeTruthy();
  });
});

// Calls without a language move on from English to German. A language that is named is shown as
// asked, and the next call without one comes back to English.
it('shows the feed of the screenshots in one language after the other', async () => {
  const { stateOf } = startWith({});
  const texts = [];
  for (const language of [undefined, undefined, 'TR', undefined]) {
    await feedService().mockFeed('tale', language);
    texts.push(stateOf().feed[0].txt);
  }
  expect(texts).toEqual([
    "Don't turn round. Your light is on.",
    'Dreh dich nicht um. Dein Licht ist an.',
    'Arkana dönme. Işığın açık.',
    texts[0],
  ]);
  expect(stateOf().feed.map(({ n }) => n)).toEqual(['???', 'Maxwell', 'Alex', 'Ruvevo', 'Radio Larkmoor']);
});
