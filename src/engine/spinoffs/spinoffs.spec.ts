/*
 * Runs the story catalogue service against a test backend and checks what it lists, what it calls
 * running, how it starts a story and how it gets its screen layout. `open` puts documents and
 * variables in place and hands out the service; nothing is loaded until a test calls
 * `getSpinoffs`. The running stories and the chats are worked out from the loaded list, so tests
 * of these load it first. Where stored episodes matter, the engine's answers are replaced by spies
 * after `open`.
 */
import { TestBed } from '@angular/core/testing';
import { EngineService } from '../engine';
import { StoryboardOverview } from '../overview';
import { SceneInfo } from '../story-format';
import { asks, says, sceneOf, to } from '../testing/tiny-stories';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { ConsentPlatform } from '../../platform/consent/consent-platform';
import { Documents } from '../../platform/documents';
import { EventsService } from '../../platform/events';
import { TelemetryService } from '../../shell/telemetry';
import { testBackend } from '../../testing/backend';
import { pretendPhone } from '../../testing/phone';
import { StoriesComposition } from './composition';
import { SpinoffInfo } from './spinoff-info';
import { SpinoffsService } from './spinoffs';

/**
 * Noon on 20 May 2030, local time, as months count from 0. A story dated that day came out at
 * midnight, twelve hours earlier; one dated the 21st is still to come.
 */
const NOW = new Date(2030, 4, 20, 12).getTime();
const CATALOGUE = 'serials/stories/langs/EN';
const COMPOSITION = 'serials/storiesScreen/langs/composition';

const feed = (id: string, more: Partial<SpinoffInfo> = {}): SpinoffInfo => ({ id, ty: 'feed', t: id, ...more });

/**
 * The titles give the series its length of five, so its ids run from `ep1` to `ep5`, and the
 * episode after `ep5` is `ep5` again.
 */
const SERIES: SpinoffInfo = { id: 'ser', ty: 'series', t: 'Series', bli: 'ep', epts: ['1', '2', '3', '4', '5'] };

/** An episode that waits for an answer. */
function episodeDocuments(id: string) {
  const scene = sceneOf({ i: `${id}_1`, stb: id, s: true, n: [to('end')] }, says('Hi'), asks({ Bye: 'end' }));
  return {
    [`episodes_EN/${id}`]: { i: id, n: id, epi: true, l: true },
    [`episodes_EN/${id}/versions/40/scenes/${id}_1`]: scene,
  };
}

/**
 * A document given under `CATALOGUE` replaces the one made from `spinoffs`, because it is spread
 * in later. The variables are set before the service is created, so its first load finds them.
 */
function open(spinoffs: SpinoffInfo[], { variables = {}, documents = {} }: Given = {}) {
  const backend = testBackend({ documents: { [CATALOGUE]: { spinoffs }, ...documents } });
  TestBed.configureTestingModule({ providers: backend.providers });
  const varias = TestBed.inject(VariasService);
  for (const [key, value] of Object.entries(variables)) void varias.keepHere(key, value);
  const service = TestBed.inject(SpinoffsService);
  const ids = (list: readonly SpinoffInfo[] = service.spinoffs) => list.map(({ id }) => id).join(' ');
  return { backend, service, varias, ids };
}

interface Given {
  variables?: Record<string, unknown>;
  documents?: Record<string, object>;
}

describe('the story catalogue', () => {
  // Nothing but `Date` is faked, so promises and timers that a load may wait for go on as usual.
  beforeEach(() => vi.useFakeTimers({ now: NOW, toFake: ['Date'] }));
  afterEach(() => vi.restoreAllMocks());

  // Both groups keep the order of the catalogue: `b` and `tale` have no progress, then come `a`,
  // `c` and `d`. Among the begun ones `c` was played at 9 and `a` at 5; `d` has progress but no
  // time, counts as 0 and falls out of the latest two.
  it('lists what the player has not begun first, and announces it', async () => {
    const { service, ids } = open([feed('a'), feed('b'), feed('c'), feed('d'), { id: 'tale', t: 'Tale' }], {
      variables: { sys_prog_a: 100, sys_played_a: 5, sys_prog_c: 1, sys_played_c: 9, sys_prog_d: 300 },
      documents: episodeDocuments('tale'),
    });
    const heard = vi.fn();
    TestBed.inject(EventsService).subscribe('spinoffsLoaded', heard);
    await service.getSpinoffs();
    expect(ids()).toBe('b tale a c d');
    expect(ids(service.latestUsed)).toBe('c a');
    // The list is filled by now, so this call returns before it reads or announces anything.
    await service.getSpinoffs();
    expect(heard).toHaveBeenCalledExactlyOnceWith(service.spinoffs);
  });

  // Walks through three states: no answer at all, an answer without stories, and stories in
  // English alone while the language is German. An empty list is not taken as loaded, so each
  // plain call reads again without `force`. The last step also shows that `spinoffsNext` is put
  // after `spinoffs`.
  it('falls back to English, and tries again as long as there is nothing', async () => {
    const { backend, service, ids } = open([]);
    await TestBed.inject(LocalizationService).setLanguage('DE', false);
    backend.cut();
    await service.getSpinoffs();
    expect([ids(), service.isUnreachable]).toEqual(['', true]);
    backend.restore();
    await service.getSpinoffs();
    expect([ids(), service.isUnreachable]).toEqual(['', false]);
    backend.ship({ [CATALOGUE]: { spinoffs: [feed('a')], spinoffsNext: [feed('b')], info: { t: 'Stories' } } });
    await service.getSpinoffs();
    expect([ids(), service.info]).toEqual(['a b', { t: 'Stories' }]);
  });

  it('keeps stories for two that are still tried out in the browser', async () => {
    // These documents replace the catalogue that holds `a`, which is why `a` is not in the list
    // below.
    const spinoffsDuo = [
      { id: 'duo', ty: 'coop' },
      { id: 'trial', ty: 'coop', test: true },
    ];
    const { service, ids } = open([feed('a')], { documents: { [CATALOGUE]: { spinoffsDuo } } });
    await service.getSpinoffs();
    expect(ids()).toBe('duo trial');
    pretendPhone('android');
    // Without `force` the filled list would be kept, and the change to a phone would have no
    // effect on it.
    await service.getSpinoffs(true);
    expect(ids()).toBe('duo');
  });

  // A date counts when it has exactly three parts and none of them is 0 or no number. Month 0, a
  // missing day, a word and no date at all therefore give the release time 0: the story is not
  // upcoming, yet its text says that it is coming soon. A day that has passed is still named.
  it.each([
    ['2030-5-21', true, 'Out May 21'],
    ['2030-5-20', false, 'Out May 20'],
    ['2030-0-21', false, 'Coming soon'],
    ['2030-06', false, 'Coming soon'],
    ['soon', false, 'Coming soon'],
    [undefined, false, 'Coming soon'],
  ])('knows when a story comes out: %s', (rel, isUpcoming, text) => {
    const { service } = open([]);
    const spinoff = feed('a', { rel });
    expect([service.isUpcoming(spinoff), service.releaseText(spinoff)]).toEqual([isUpcoming, text]);
  });
});

describe('the stories that are running', () => {
  // A stored episode with just what the progress code reads: when it was last touched, which
  // scenes are completed and whether the whole is.
  const played = (touched: number, scenes: Partial<SceneInfo>[] = [], completed = false) => ({
    info: { i: 'x', completed },
    touched,
    scenes: scenes as SceneInfo[],
  });
  // The registry has to name each id too, since `playedStoryboard` answers null for an id that is
  // not in it, without asking for the copy. Call this after `open`: injecting the engine creates
  // the test module, which cannot be configured any more afterwards.
  const copies = (storyboards: Record<string, ReturnType<typeof played>>) => {
    const engine = TestBed.inject(EngineService);
    const registry = Object.keys(storyboards).map(i => ({ i, started: true, running: true, touched: 1 }));
    vi.spyOn(engine, 'storyboardsRegistry', 'get').mockReturnValue(registry);
    vi.spyOn(engine, 'getCachedStoryboard').mockImplementation(async id => storyboards[id] ?? null);
  };

  afterEach(() => vi.restoreAllMocks());

  // 1 of 1000 rounds to 0 percent and is raised to 4, while 1500 of 1000 is cut to 100. Full
  // progress ends a story only when the document says it is complete; otherwise it stays in the
  // list at 100. Without a document there is no `cliff` to measure by, so the percentage remains
  // 0. Progress 0 means not begun, and the story is left out.
  it.each([
    [1, { cliff: 1000 }, 'Continue 4'],
    [500, { cliff: 1000, chp: 1 }, 'Chapter 1 50'],
    [1500, { cliff: 1000, chp: 2 }, 'Continue 100'],
    [1500, { cliff: 1000, cmp: true }, undefined],
    [300, null, 'Continue 0'],
    [0, { cliff: 1000 }, undefined],
  ])('tell how far a feed is: %s of %o', async (progress, document, told) => {
    // The progress is kept under the story's id, but the document is looked up by its segment,
    // which for `shb` is `shb2`.
    const { service } = open([feed('shb')], {
      variables: { sys_prog_shb: progress },
      documents: document ? { 'feed/shb2': document } : {},
    });
    await service.getSpinoffs();
    await service.refreshRunning();
    expect(service.running.map(({ status, percent }) => `${status} ${percent}`)[0]).toBe(told);
  });

  // 200 of 201 is 99.5 percent and rounds to 100, so the percentage alone would call the story
  // finished. The mark on the chat `light` decides: without it the story stays at 98, with it the
  // story leaves the list.
  it.each([
    ['was only opened', {}, [98]],
    ['has ended', { ech_light_cmp: true }, []],
  ])('hold a feed until its last chat has ended: it %s', async (_, marks, running) => {
    const { service } = open([feed('shb')], {
      variables: { sys_prog_shb: 200, ech_light_std: true, ...marks },
      documents: {
        'feed/shb2': { cliff: 201, cmp: true },
        'feed/shb2/beats/public/EN/100': { prog: 100, scn: 'dark' },
        'feed/shb2/beats/public/EN/200': { prog: 200, scn: 'light' },
        'feed/shb2/beats/public/EN/250': { prog: 250, scn: 'else', contest: true },
      },
    });
    await service.getSpinoffs();
    await service.refreshRunning();
    expect(service.running.map(({ percent }) => percent)).toEqual(running);
  });

  // Without a last episode, or with one of another series such as `other3`, the series stands at
  // `ep1`. `ep5` is the last but not completed, so it stays at 100 percent. `ep7` lies beyond the
  // five titles and is completed: the series counts as finished, and its next episode is held at
  // `ep5`.
  it.each([
    [undefined, 'Episode 1 of 5 20', 'ep2'],
    ['ep2', 'Episode 2 of 5 40', 'ep3'],
    ['ep5', 'Episode 5 of 5 100', 'ep5'],
    ['ep7', undefined, 'ep5'],
    ['other3', 'Episode 1 of 5 20', 'ep2'],
  ])('tell where a series stands: %s', async (lastUsed, told, next) => {
    const { service } = open([SERIES], { variables: { spinoff_ser_lastUsed: lastUsed ?? null } });
    copies({ ep1: played(1), ep2: played(1), ep5: played(1), ep7: played(1, [], true), other3: played(1) });
    await service.getSpinoffs();
    await service.refreshRunning();
    expect(service.running.map(({ status, percent }) => `${status} ${percent}`)[0]).toBe(told);
    expect(service.spinoffs[0].nextEpisodeId).toBe(next);
  });

  it('come with the last one first, and leave out what is finished, withdrawn or not out yet', async () => {
    const story = (id: string, more: Partial<SpinoffInfo> = {}): SpinoffInfo => ({ id, t: id, ...more });
    // `shb` and `kst` were both played at 50, and `shb` is listed first. The context `lkh` belongs
    // to `kst`, which therefore goes ahead. `unread` has no stored copy and `duo` no current run,
    // so neither counts as begun.
    const { service } = open(
      [
        story('old'),
        feed('shb'),
        feed('kst'),
        story('new'),
        story('done'),
        story('gone', { live: false }),
        story('later', { rel: '2999-1-1' }),
        story('unread'),
        { id: 'duo', ty: 'coop', t: 'Duo' },
      ],
      {
        variables: {
          sys_prog_shb: 5,
          sys_played_shb: 50,
          sys_prog_kst: 5,
          sys_played_kst: 50,
          last_used_context: 'lkh',
        },
      },
    );
    copies({
      old: played(10, [{ completed: true }, {}, {}]),
      new: played(90),
      done: played(95, [{ completed: true }], true),
      gone: played(99),
      later: played(99),
    });
    await service.getSpinoffs();
    await service.refreshRunning();
    // `old` has one of three scenes completed, hence 33. `new` has no scenes and the feeds have no
    // documents, so their percentages stay at 0.
    expect(service.running.map(({ spinoff, percent }) => `${spinoff.id} ${percent}`)).toEqual([
      'new 0',
      'kst 0',
      'shb 0',
      'old 33',
    ]);
  });
});

describe('starting a story', () => {
  afterEach(() => vi.restoreAllMocks());

  // The answers are held back and given in the wrong order, `ep3` before `ep2`. The late answer
  // would overwrite the right one if `getChats` did not ask again where the player is before it
  // stores what it found.
  it('forgets what it asked of an episode that the player has left meanwhile', async () => {
    const { service, varias } = open([SERIES], { variables: { spinoff_ser_lastUsed: 'ep2' } });
    await service.getSpinoffs();
    const answers: Record<string, (found: StoryboardOverview[]) => void> = {};
    vi.spyOn(TestBed.inject(EngineService), 'createStoryboardsOverview').mockImplementation(
      id => new Promise(answer => (answers[id] = answer)),
    );
    const asked = [service.getChats('ser')];
    // The first call must have settled on `ep2` before the variable changes; otherwise both calls
    // would ask for `ep3` and nothing would be tested.
    await vi.waitFor(() => expect(answers).toHaveProperty('ep2'));
    await varias.keepHere('spinoff_ser_lastUsed', 'ep3');
    asked.push(service.getChats('ser'));
    await vi.waitFor(() => expect(answers).toHaveProperty('ep3'));
    for (const id of ['ep3', 'ep2']) answers[id]([{ i: id } as StoryboardOverview]);
    await Promise.all(asked);
    expect(service.storyboards['ser'].i).toBe('ep3');
  });

  it('happens once, however often it is tapped, and then shows its chats', async () => {
    const { service } = open([{ id: 'tale', t: 'Tale' }], { documents: episodeDocuments('tale') });
    const started = vi.spyOn(TestBed.inject(EngineService), 'STB_start');
    const counted = vi.spyOn(TestBed.inject(TelemetryService), 'verify');
    await service.getSpinoffs();
    const [tale] = service.spinoffs;
    // The two taps share one start of the story. `startEpisode` takes another way in, but meets
    // them at the start of the episode, which is shared by the episode's id.
    await Promise.all([service.startSpinoff(tale), service.startSpinoff(tale), service.startEpisode('tale', 'tale')]);
    // The earlier start is over, so there is nothing left to share. This one stops because the
    // episode has chats by now.
    await service.startSpinoff(tale);
    expect(started).toHaveBeenCalledExactlyOnceWith('tale', true);
    expect(counted).toHaveBeenCalledExactlyOnceWith('spinoff_ep_tale');
    expect(service.latestUsed).toEqual([tale]);

    await service.getChats('tale');
    expect(service.storyboards['tale'].chats.map(({ n }) => n)).toEqual(['Anna']);
  });

  it('only marks what is started beat by beat or by two, and leaves alone what is not out yet', async () => {
    const { service, varias } = open([
      feed('a'),
      { id: 'duo', ty: 'coop', t: 'Duo' },
      { id: 'later', t: 'Later', rel: '2999-1-1' },
    ]);
    const started = vi.spyOn(TestBed.inject(EngineService), 'STB_start');
    await service.getSpinoffs();
    for (const spinoff of service.spinoffs) await service.startSpinoff(spinoff);
    expect(started).not.toHaveBeenCalled();
    // A feed gets its time but no `touched`, since that holds its progress and no beat was played.
    // The story for two gets both. The one that is not out yet is turned away before anything is
    // marked.
    expect(service.spinoffs.map(({ playedAt, touched }) => [!!playedAt, !!touched])).toEqual([
      [true, false],
      [true, true],
      [false, false],
    ]);
    expect(await varias.getCount('sys_played_a')).toBeGreaterThan(0);
  });

  // Starts are counted, not players: the two starts of `a` come one after the other and give 2. A
  // start with an episode id is counted under a key of its own, `a_a3`.
  it('is counted among all players, with their consent', async () => {
    const { backend, service } = open([feed('a')]);
    await service.getSpinoffs();
    await service.startSpinoff(service.spinoffs[0]);
    expect(backend.read('journ/lkh/spinoffs/a')).toBeNull();

    pretendPhone('android');
    // A new test module gives fresh services, while the same backend keeps its documents, so the
    // counts can be read from it below.
    TestBed.resetTestingModule().configureTestingModule({ providers: backend.providers });
    await backend.player.auth.signInAnonymously();
    await TestBed.inject(ConsentPlatform).choose({ 4: true });
    const phone = TestBed.inject(SpinoffsService);
    await phone.startSpinoff(feed('a'));
    await phone.startSpinoff(feed('a'));
    await phone.startSpinoff(feed('a'), 'a3');
    expect(backend.read('journ/lkh/spinoffs/a')).toEqual({ count: 2 });
    expect(backend.read('journ/lkh/spinoffs/a_a3')).toEqual({ count: 1 });
  });
});

describe('the layout of the stories screen', () => {
  const OLD: StoriesComposition = { sections: [{ type: 'keepPlaying' }] };
  const NEW: StoriesComposition = { sections: [], new: ['kst'] };

  // The stored layout is returned without waiting, but the backend is asked all the same. Its
  // different answer is announced, replaces the layout in memory and is stored for the next start.
  it('is there at once where it was read before, and tells of a newer one', async () => {
    localStorage.setItem('lkh_composition_cache', JSON.stringify(OLD));
    const { service, backend } = open([], { documents: { [COMPOSITION]: NEW } });
    const changed = vi.fn();
    service.onCompositionChange = changed;
    expect(await service.getComposition()).toEqual(OLD);
    await backend.quiet();
    expect(changed).toHaveBeenCalledExactlyOnceWith(NEW);
    expect(await service.getComposition()).toEqual(NEW);
    expect(JSON.parse(localStorage.getItem('lkh_composition_cache')!)).toEqual(NEW);
  });

  // A stored text that cannot be parsed counts as none, so the backend's layout is waited for.
  // That first layout is announced too, although the caller also gets it as the result. An equal
  // layout is not announced.
  it.each([
    ['is what the backend sends', NEW, 'no JSON', NEW],
    ['is missing where there is none', null, '', null],
    ['does not change when the backend has the same', OLD, JSON.stringify(OLD), OLD],
  ])('%s', async (_, document, cached, composition) => {
    localStorage.setItem('lkh_composition_cache', cached);
    const { service, backend } = open([], { documents: document ? { [COMPOSITION]: document } : {} });
    const changed = vi.fn();
    service.onCompositionChange = changed;
    expect(await service.getComposition()).toEqual(composition);
    await backend.quiet();
    expect(changed).toHaveBeenCalledTimes(document === NEW ? 1 : 0);
  });

  it('is not waited for longer than five seconds', async () => {
    vi.useFakeTimers();
    const { service } = open([]);
    // A promise that never settles stands for a backend that does not answer, so the time limit
    // alone can end the wait.
    vi.spyOn(TestBed.inject(Documents), 'get').mockReturnValue(new Promise(() => {}));
    const composition = service.getComposition();
    await vi.advanceTimersByTimeAsync(5_000);
    expect(await composition).toBeNull();
    vi.restoreAllMocks();
  });
});
