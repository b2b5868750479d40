/*
 * Plays a small episode of two scenes through the engine, against a test backend, and checks what
 * the player finds after a start, a restart, an update, a removal or a change of language. A case
 * hands its documents to `startWith`, lets the player read and answer, and moves the clock itself,
 * as lines come due by time. The results are read from cached scenes, the registry, stored entries
 * and recorded calls. Where something has to be proved from the store and not from memory,
 * `restartApp` comes before the check.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { EventsService } from '../platform/events';
import { testBackend, TestBackend } from '../testing/backend';
import { Restarting } from './app-restart';
import { PlannedMessage } from './looking-ahead';
import { Scene, StoryboardInfo } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { ANNA, asks, BEN, says, sceneOf, to } from './testing/tiny-stories';

const HOUR_MS = 3_600_000;
const HEADER: StoryboardInfo = { i: 'ep', n: 'The Pier', v: 1, l: true, epi: true, lang: 'EN', d: 'A walk' };

/** Anna asks on the pier, then Ben writes. */
function episode(header: Partial<StoryboardInfo> = {}, texts = { hi: 'Hi', go: 'Go', stay: 'Stay', bye: 'Bye' }) {
  const { hi, go, stay, bye } = texts;
  // Ids and ways are the same whatever the texts, so a translation differs in its words alone.
  // 'Stay' comes first and leads to the end, 'Go' comes second and leads to m3: the answer at
  // index 1 is 'Go', or 'Los' in German.
  const scenes = {
    ep_1: sceneOf(
      { i: 'ep_1', stb: 'ep', s: true, t: hi, n: [to('ep_2')] },
      says(hi, { i: 'm1' }),
      asks({ [stay]: 'end', [go]: 'm3' }, { i: 'm2' }),
      says(bye, { i: 'm3', n: [to('end')] }),
    ),
    ep_2: sceneOf({ i: 'ep_2', stb: 'ep', sc: BEN, n: [to('end')] }, says(bye, { c: ANNA, p: 30 })),
  };
  return { header: { ...HEADER, ...header }, scenes };
}

/**
 * Header and scenes are documents of their own, so a case can publish or withhold one without the
 * others.
 */
function documentsOf({ header, scenes }: ReturnType<typeof episode>, collection = 'episodes_EN') {
  const documents: Record<string, object> = { [`${collection}/ep`]: header };
  for (const [id, scene] of Object.entries(scenes)) documents[`${collection}/ep/versions/40/scenes/${id}`] = scene;
  return documents;
}

/**
 * The player gets no scenes directly: what it plays has to come through the backend, which can
 * also be cut off or be given something new.
 */
function startWith(documents: Record<string, object>): { player: StoryPlayer; backend: TestBackend } {
  const backend = testBackend({ documents });
  return { backend, player: new StoryPlayer({ scenes: [], providers: backend.providers }) };
}

/**
 * The titles of the alerts in the order in which they came; an empty list proves that none was
 * shown.
 */
function alertsOf({ calls }: StoryPlayer): unknown[] {
  return calls.filter(([name]) => name === 'alert').map(([, alert]) => (alert as { subHeader: string }).subHeader);
}

/**
 * Lines still to come and answers not given are left out. Fails on null, so it also demands that
 * the scene is here.
 */
const textsOf = (scene: Scene | null) => scene!.messages.filter(({ sent }) => sent).map(({ t }) => t);

describe('an episode', () => {
  it('starts once, however many ask for it, and is played to its end', async () => {
    const { player } = startWith(documentsOf(episode()));
    // Both calls go out before either is done, so the second can't rely on a finished copy. Both
    // have to answer that the episode starts, yet its start scene may begin just once.
    expect(await Promise.all([player.engine.STB_start('ep'), player.engine.STB_start('ep', true)])).toEqual([
      { start: true },
      { start: true },
    ]);
    expect(player.calls.filter(([, event]) => event === 'start_scene')).toHaveLength(1);
    expect(player.engine.storyboardsRegistry).toMatchObject([{ i: 'ep', running: true, completed: false }]);
    const { variables } = await player.play('ep_1', ['Go']);
    expect(variables).toMatchObject({ ep_std: true, ep_rnn: false, ep_cmp: true });
  });

  it('is started again only if the player wants it', async () => {
    const { player } = startWith(documentsOf(episode()));
    await player.engine.STB_start('ep');
    await player.play('ep_1', ['Go']);
    player.alertButton = 'Cancel';
    expect(await player.engine.STB_start('ep')).toEqual({ start: false });
    // Ten seconds would be enough for a restart that was begun in spite of 'Cancel' to show
    // itself.
    await player.wait(10_000);
    expect(player.engine.storyboardsRegistry[0].completed).toBe(true);

    player.alertButton = 'Restart';
    await player.engine.STB_start('ep');
    // Short of the first line: by now the old run has to be gone, while nothing of the new one is
    // told yet.
    await vi.advanceTimersByTimeAsync(3_900);
    expect(textsOf(await player.engine.getCachedScene('ep_1'))).toEqual([]);
    expect(player.engine.storyboardsRegistry[0].completed).toBe(false);
    const [scene, next] = await Promise.all(['ep_1', 'ep_2'].map(id => player.engine.getCachedScene(id)));
    expect([scene!.info.started, next!.info.started]).toEqual([false, false]);
    await vi.advanceTimersByTimeAsync(10_000);
    // `scene` was fetched before the wait and shows the new line all the same, so the engine goes
    // on working on the object it handed out.
    expect(textsOf(scene)).toEqual(['Hi']);
    // This is the question that was answered with 'Go' in the first run; nothing of that choice
    // may be left in it.
    expect(scene!.messages[1].n).toBeUndefined();
    // Asked once for the attempt that was cancelled and once for the one that went through; the
    // very first start asks nothing.
    expect(alertsOf(player)).toEqual(['Restart?', 'Restart?']);
  });

  // Versions may be numbers or strings and have to be compared as numbers: as text, '10' comes
  // before '9', and the second row would offer an older version. Between equal versions `u`
  // decides, as with 1 and 2 in the third row, but not if the stored header has no `u`.
  it.each([
    ['a greater version', { v: 1 }, { v: '2' }, true],
    ['the same', { v: '10', u: 1 }, { v: 9, u: 1 }, false],
    ['a greater counter', { v: 1, u: 1 }, { v: 1, u: 2 }, true],
    ['a counter of its own', { v: 1 }, { v: 1, u: 2 }, false],
  ])('is offered anew when the published one has %s', async (_, stored, published, isOffered) => {
    const { player, backend } = startWith(documentsOf(episode(stored)));
    await player.engine.STB_start('ep');
    backend.ship({ 'episodes_EN/ep': { ...HEADER, ...published } });
    // Not awaited, as the case is just about whether the question appears, and a millisecond is
    // enough for that.
    void player.engine.STB_checkUpdates((await player.engine.getCachedStoryboard('ep'))!);
    await player.wait(1);
    expect(alertsOf(player)).toEqual(isOffered ? ['Update?'] : []);
  });

  it('is replaced only by a version that has arrived whole', async () => {
    const { player, backend } = startWith(documentsOf(episode()));
    await player.engine.STB_start('ep');
    await player.wait(10_000);
    const stored = (await player.engine.getCachedStoryboard('ep'))!;
    // Without a connection the new scenes can't arrive, so the played copy has to survive the
    // attempt with its line.
    backend.cut();
    await player.engine.STB_doUpdateAndStart(stored, { ...HEADER, v: 2 });
    expect(textsOf(await player.engine.getCachedScene('ep_1'))).toEqual(['Hi']);

    const { scenes } = episode({}, { hi: 'Hello', go: 'Go', stay: 'Stay', bye: 'Bye' });
    // The new version consists of ep_1 alone, so it counts as whole without ep_2.
    backend.ship({
      'episodes_EN/ep/versions/40/scenes/ep_1': scenes.ep_1,
      'episodes_EN/ep/versions/40/scenes/ep_2': null,
    });
    backend.restore();
    await player.engine.STB_doUpdateAndStart(stored, { ...HEADER, v: 2 });
    await player.wait(10_000);
    expect(textsOf(await player.engine.getCachedScene('ep_1'))).toEqual(['Hello']);
    // Nothing in the new version overwrites the old ep_2, so it has to be deleted expressly.
    expect(player.stored.has('scn_ep_2')).toBe(false);
    expect(player.engine.storyboardsRegistry).toMatchObject([{ i: 'ep', v: 2 }]);
  });

  it('without scenes is not there, and says so', async () => {
    const { player } = startWith({ 'episodes_EN/ep': HEADER });
    expect(await player.engine.STB_start('ep')).toEqual({ start: false });
    expect(player.engine.storyboardsRegistry).toEqual([]);
    // A failed start may not leave the mark of a started episode behind.
    expect(await player.varias.getVariable('ep_std')).toBeNull();
    await vi.waitFor(() => expect(alertsOf(player)).toEqual(['Error']));
  });

  it('can play one of its scenes again, and leave the device', async () => {
    const { player } = startWith(documentsOf(episode()));
    await player.engine.STB_start('ep');
    await player.read('ep_1');
    // The promise is kept for later: the scene plays by timers, and these move on with the waits
    // below.
    const again = player.engine.SCN_restart('ep_1', 'ep');
    await player.wait(1_000);
    expect(textsOf(await player.engine.getCachedScene('ep_1'))).toEqual([]);
    await player.wait(10_000);
    expect(textsOf(await again)).toEqual(['Hi']);
    await player.engine.STB_remove('ep');
    // Empties the memory, so that the null below speaks for the store.
    player.restartApp();
    expect(await player.engine.getCachedScene('ep_1')).toBeNull();
    expect(await player.engine.getCachedStoryboard('ep')).toEqual({ info: HEADER });
  });

  it('takes none of the lines with it that wait in an echo with a similar id', async () => {
    const { player } = startWith(documentsOf(episode()));
    await player.engine.STB_start('ep');
    // The id begins like ep_1 and ep_2. A removal that went by the beginning of ids would take
    // this line too.
    player.engine.setCachedScene(sceneOf({ i: 'ep_aside' }, says('Psst', { p: 60 })), 'official');
    await player.engine.startScene('ep_aside');
    await player.engine.STB_remove('ep');
    await player.wait(2 * HOUR_MS);
    expect(textsOf(await player.engine.getCachedScene('ep_aside'))).toEqual(['Psst']);
  });
});

describe('the overview of an episode', () => {
  it('has a chat for each contact, the latest first, with what was said last', async () => {
    const { player } = startWith(documentsOf(episode()));
    const overview = () => player.engine.createStoryboardsOverview('ep', false, 'ep', false);
    expect(await overview()).toEqual([]);
    await player.engine.STB_start('ep');
    await player.read('ep_1', ['Go']);
    await player.wait(HOUR_MS);
    // ep_1 was read to its end, so nothing is unread in Anna's chat. The line of ep_2 came within
    // the hour and was not opened: Ben's chat counts 1 and, being the later one, stands first.
    const anna = { i: 'anna', lastScene: { i: 'ep_1' }, latestMessage: { t: 'Bye' }, unreadMessages: 0 };
    // Anna writes in Ben's chat.
    const ben = { i: 'ben', latestMessage: { t: 'Bye' }, unreadMessages: 1, secondaryContactName: 'Anna' };
    expect(await overview()).toMatchObject([{ i: 'ep', chats: [ben, { ...anna, secondaryContactName: '' }] }]);

    const hiding = says('Forget him', { eff: true, e_hs: true, e_hs_stb: 'ep', e_hs_i: 'ep_2' });
    // The same effect from two sources: in a player's scene it may hide nothing, in an official
    // one it hides ep_2 and with it Ben's chat. The player's has to come first, as after the
    // official one there would be no chat left that could stay.
    for (const [source, chats] of [['player', [ben, anna]] as const, ['official', [anna]] as const]) {
      player.engine.setCachedScene(sceneOf({ i: source }, hiding), source);
      await player.play(source);
      expect(await overview()).toMatchObject([{ chats }]);
    }
  });

  it('leads on in the running chat, and tells its last line, after the clock was set ahead and back', async () => {
    const scenes = {
      ep_1: sceneOf({ i: 'ep_1', stb: 'ep', s: true, n: [to('ep_2')] }, says('Hi')),
      ep_2: sceneOf({ i: 'ep_2', stb: 'ep' }, says('Morning'), says('Well?'), asks({ Hm: 'end' })),
    };
    const { player } = startWith(documentsOf({ header: HEADER, scenes }));
    const now = Date.now();
    // 720 hours are 30 days, so everything up to 'Morning' gets a time far ahead of what follows.
    vi.setSystemTime(now + 720 * HOUR_MS);
    await player.engine.STB_start('ep');
    await player.read('ep_1');
    const [morning, question] = await player.engine.SCN_continue((await player.engine.getCachedScene('ep_2'))!);
    await player.engine.MSG_receive('ep_2', (morning as PlannedMessage).i, Date.now(), true);
    vi.setSystemTime(now);
    // 'Well?' now bears an earlier time than 'Morning' and the lines of ep_1. Whoever went by time
    // alone would take 'Morning' for the last line.
    await player.engine.MSG_receive('ep_2', (question as PlannedMessage).i, Date.now(), true);
    const chat = async () => (await player.engine.createStoryboardsOverview('ep', false, 'ep', false))[0].chats[0];
    expect(await chat()).toMatchObject({ lastScene: { i: 'ep_2' }, latestMessage: { t: 'Well?' } });
    await player.read('ep_2', ['Hm']);
    expect(await chat()).toMatchObject({ lastScene: { i: 'ep_2', completed: true }, latestMessage: { t: 'Hm' } });
  });

  it('tells the last words where a picture came last', async () => {
    // The picture has an empty text and the question is still open, so ep_2 has no words to show.
    // The chat leads to ep_2 but tells 'Look', from the scene before.
    const scenes = [
      sceneOf({ i: 'ep_1', stb: 'ep', n: [to('ep_2')] }, says('Look')),
      sceneOf({ i: 'ep_2', stb: 'ep' }, says('', { img: true }), asks({ Nice: 'end' })),
    ];
    const player = new StoryPlayer({ scenes, storyboards: [{ info: HEADER, scenes: scenes.map(({ info }) => info) }] });
    await player.engine.loadStoryboardsRegistry();
    // Entered by hand, as the episode is not begun through `STB_start` here.
    player.engine.storyboardsRegistry.push({ ...HEADER, started: true, running: true, touched: 0 });
    await player.play('ep_1');
    const [{ chats }] = await player.engine.createStoryboardsOverview('ep', false, 'ep', false);
    expect(chats).toMatchObject([{ lastScene: { i: 'ep_2' }, latestMessage: { t: 'Look' }, unreadMessages: 0 }]);
  });
});

describe('another language', () => {
  const GERMAN = { hi: 'Hallo', go: 'Los', stay: 'Bleib', bye: 'Ade' };

  /** The player has said "Go" and chooses German, or another language. */
  async function switchToGerman(documents: Record<string, object>, [from, to] = ['EN', 'DE']) {
    const { player } = startWith({ ...documentsOf(episode()), ...documents });
    await TestBed.inject(LocalizationService).setLanguage(from, false);
    await player.engine.STB_start('ep');
    // Chosen by position, since the wording depends on the language the episode was begun in.
    await player.read('ep_1', [1]);
    // Replaced, so that the test can go on and count the calls.
    const reload = vi.spyOn(TestBed.inject(Restarting), 'reload').mockImplementation(() => {});
    await TestBed.inject(LocalizationService).setLanguage(to, false);
    TestBed.inject(EventsService).publish('languageChanged');
    await vi.dynamicImportSettled();
    // The reload is due between 9 and 11 seconds after the change: not yet here, but done by the
    // time the callers look for it.
    await vi.advanceTimersByTimeAsync(9_000);
    expect(reload).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(2_000);
    return { player, reload, texts: textsOf(await player.engine.getCachedScene('ep_1')) };
  }

  it('takes the place of the old one, with the answers that were given', async () => {
    const german = episode({ lang: 'DE', d: 'Ein Spaziergang' }, GERMAN);
    const { player, reload, texts } = await switchToGerman(documentsOf(german, 'episodes'));
    // 'Go' has become 'Los', the answer in the same place of the German question, and the line
    // that followed it is there as well; nothing has to be answered again.
    expect(texts).toEqual(['Hallo', 'Los', 'Ade']);
    expect(player.engine.storyboardsRegistry).toMatchObject([{ lang: 'DE', d: 'Ein Spaziergang', running: true }]);
    expect(reload).toHaveBeenCalledOnce();
    // The translated headers have to be in the store too, the first one still marked as started.
    player.restartApp();
    expect(await player.engine.getCachedStoryboard('ep')).toMatchObject({
      scenes: [{ t: 'Hallo', started: true }, {}],
    });
  });

  // The connection is cut in both rows. They differ in whether the app has 20 seconds to try, or
  // is closed at once.
  it.each(['the app ends', 'there is no connection'])('comes later where %s', async reason => {
    const german = documentsOf(episode({ lang: 'DE' }, GERMAN), 'episodes');
    const { player, backend } = startWith({ ...documentsOf(episode()), ...german });
    await player.engine.STB_start('ep');
    await player.read('ep_1', ['Go']);
    vi.spyOn(TestBed.inject(Restarting), 'reload').mockImplementation(() => {});
    backend.cut();
    await TestBed.inject(LocalizationService).setLanguage('DE', false);
    TestBed.inject(EventsService).publish('languageChanged');
    await vi.dynamicImportSettled();
    if (reason !== 'the app ends') await player.wait(20_000);
    // Until the translation can be had, the English copy stays as it was played, and no alert
    // appears.
    expect(textsOf(await player.engine.getCachedScene('ep_1'))).toEqual(['Hi', 'Go', 'Bye']);
    expect(alertsOf(player)).toEqual([]);

    backend.restore();
    player.restartApp();
    await vi.dynamicImportSettled();
    // No second `languageChanged` is published: the change that was left undone has to be taken up
    // by the start of the app itself.
    await player.wait(1_000);
    expect(textsOf(await player.engine.getCachedScene('ep_1'))).toEqual(['Hallo', 'Los', 'Ade']);
    expect([...player.stored.keys()].filter(key => key.startsWith('pending_'))).toEqual([]);
  });

  // Here the episode is begun in German, and an English one is published beside it. For Polish,
  // which has none, the German copy stays and one alert appears; for Dutch the English one takes
  // its place without an alert.
  it.each([
    ['PL', ['Hallo', 'Los', 'Ade']],
    ['NL', ['Hi', 'Go', 'Bye']],
  ])('is not English in place of %s, but for the Dutch', async (language, told) => {
    const german = documentsOf(episode({ lang: 'DE' }, GERMAN), 'episodes');
    const { player, texts } = await switchToGerman(german, ['DE', language]);
    expect(texts).toEqual(told);
    expect(alertsOf(player)).toHaveLength(language === 'PL' ? 1 : 0);
  });

  it('is not there for every episode', async () => {
    // Here `l` is false in the header that German would use, so the episode has to stay English
    // although a document is there.
    const { player, reload, texts } = await switchToGerman({ 'episodes/ep': { ...HEADER, l: false } });
    expect(texts).toEqual(['Hi', 'Go', 'Bye']);
    // The pattern is tied to the end of the message, so 'The Pier' has to be the one name listed;
    // the comma and the blank after it are part of the text.
    expect(player.calls.findLast(([name]) => name === 'alert')?.[1]).toMatchObject({
      message: expect.stringMatching(/available for: The Pier, $/),
    });
    // The app is loaded anew even where the episode keeps its old language.
    expect(reload).toHaveBeenCalledOnce();
  });
});
