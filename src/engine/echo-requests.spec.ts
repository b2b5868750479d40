/*
 * Checks how published scenes are fetched, kept, restarted and offered in other languages, by
 * asking a story player's engine for them and looking at what the player ends up with. A test
 * hands documents, keyed by their path, to a test backend, opens a scene, and moves the clock on
 * so that lines get said. It then compares three traces: the answer of the call, the recorded
 * calls such as opened chats and alerts, and the lines marked as sent in the cached scene. The
 * connection is cut and restored between steps, so the order of the steps within a test matters.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { EventsService } from '../platform/events';
import { SignalService } from '../shell/signal';
import { testBackend, TestBackend } from '../testing/backend';
import { communitySceneId } from './community-feeds';
import { Scene, SceneInfo } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { says, sceneOf } from './testing/tiny-stories';

const HOUR_MS = 3_600_000;

/**
 * The first line adds 5 to sys_tickets, which shows whether the scene was allowed to set
 * variables. 'Bye' is held back by its p: it is still unsaid after the waits of ten seconds, and
 * said after two hours. The id 'any' does not last, since a fetched scene is kept under the id by
 * which it was asked for.
 */
function inBackend(t: string, info: Partial<SceneInfo> = {}): Scene {
  return sceneOf({ i: 'any', ...info }, says(t, { vars: [{ key: 'sys_tickets', val: '+5' }] }), says('Bye', { p: 60 }));
}

/**
 * The keys must match the paths that the requests build, down to the upper-case language code, or
 * the scene counts as missing.
 */
const beat = (language: string, scene = 'kst_1') => `cugc/echoes/echoes/kst/echoes/${scene}/langs/${language}`;
const communityBeat = (language: string) => `cugc/feeds/feeds/tale/scenes/1/langs/${language}`;
/**
 * The code is in lower case on purpose for the lookup: it is put in upper case before the path is
 * built, so 'de' finds the document under DE.
 */
const COMMUNITY_FEED = { ty: 'feed', ugc: true, lang: 'de' };

function startWith(documents: Record<string, object>): { player: StoryPlayer; backend: TestBackend } {
  const backend = testBackend({ documents });
  // With no scenes of its own, the player can get one only from the documents given here.
  return { backend, player: new StoryPlayer({ scenes: [], providers: backend.providers }) };
}

/** The scenes whose chats were opened. */
function opened({ calls }: StoryPlayer): unknown[] {
  // Repeated openings stay in the list, in order, so it also tells how often a chat was opened.
  return calls.filter(([name]) => name === 'navigation.openChat').map(([, sceneId]) => sceneId);
}

/** What was said in the scene so far. */
async function linesOf(player: StoryPlayer, sceneId: string): Promise<(string | undefined)[]> {
  // An empty list means that the scene is here and has said nothing yet. A scene that is not here
  // at all makes this throw.
  return (await player.engine.getCachedScene(sceneId))!.messages.filter(({ sent }) => sent).map(({ t }) => t);
}

describe('a beat', () => {
  it('starts once and goes on when it is opened again, also without a connection', async () => {
    const { player, backend } = startWith({ [beat('EN')]: inBackend('Hi') });
    expect(await player.engine.openEcho({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_1' })).toBe(true);
    await player.wait(10_000);
    backend.cut();
    expect(await player.engine.openEcho({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_1' })).toBe(true);
    expect(await linesOf(player, 'kst_1')).toEqual(['Hi']);
    // Nothing of kst_2 is on the device, and without a connection nobody can tell whether its feed
    // is a community feed, so the answer is false and no chat opens.
    expect(await player.engine.openEcho({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_2' })).toBe(false);
    expect(opened(player)).toEqual(['kst_1', 'kst_1']);
  });

  it.each([
    ['after its feed was restarted', { sys_run_kst: '+1' }],
    ['when its feed is read once more', { sys_replay_kst: '[timestamp]' }],
  ])('starts again %s, and only once', async (_, variables) => {
    const { player } = startWith({ [beat('EN')]: inBackend('Hi') });
    const open = async () => {
      await player.engine.openEcho({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_1' });
      // Read before the wait, so the result shows what the opening itself left: nothing after a
      // new start, the old lines when the scene went on.
      const lines = await linesOf(player, 'kst_1');
      await player.wait(10_000);
      return lines;
    };
    await open();
    for (const [key, value] of Object.entries(variables)) await player.varias.setVariable(key, value);
    await player.wait(1);
    // The first opening finds that the run no longer counts and plays the scene from its start,
    // hence []. The second finds the new run valid and goes on, hence 'Hi'.
    expect([await open(), await open()]).toEqual([[], ['Hi']]);
  });

  it('may set what its author wrote, and a scene of another player may not', async () => {
    const { player } = startWith({ [beat('EN')]: inBackend('Hi') });
    await player.engine.openEcho({ projectId: 'kst', sceneId: 'kst_1' });
    await player.wait(10_000);
    // Without a feed or a source, and with no official copy to go by, the scene is played as a
    // player's, so its +5 has no effect.
    expect(await player.varias.getVariable('sys_tickets')).toBe(0);
    // The feed trusts its own scene only.
    await player.engine.openEcho({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_1' });
    await player.wait(10_000);
    expect(await player.varias.getVariable('sys_tickets')).toBe(5);
    // Fetched again, the scene stays the feed's.
    await player.engine.replayEcho({ projectId: 'kst', sceneId: 'kst_1' });
    // This request names neither feed nor source. The copy is official, and its project, taken
    // from the id as 'kst' when the copy names none, equals the one asked for, so source and feed
    // are carried over.
    expect(await player.engine.getCachedScene('kst_1')).toMatchObject({ source: 'official', info: { feed: 'kst' } });
  });
});

describe('a scene in another language', () => {
  const START = { [beat('EN')]: inBackend('Hi'), [beat('DE')]: inBackend('Hallo', { lang: 'DE' }) };

  it.each([
    ['No thanks', 'Hi'],
    ['Restart', 'Hallo'],
  ])('is started again only if the player wants it: %s', async (button, text) => {
    const { player } = startWith(START);
    player.alertButton = button;
    await player.engine.openEcho({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_1' });
    await player.wait(10_000);
    // The answer is false because the question is put instead of opening the chat. The button then
    // does the opening, which is why two openings are counted in the end.
    expect(await player.engine.openEcho({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_1', language: 'DE' })).toBe(
      false,
    );
    await player.wait(10_000);
    expect(player.calls.find(([name]) => name === 'alert')?.[1]).toMatchObject({
      message: expect.stringContaining('language version (EN). Do you want to restart the scene in the DE version?'),
      buttons: [{ text: 'No thanks' }, { text: 'Restart' }],
    });
    expect(await linesOf(player, 'kst_1')).toEqual([text]);
    expect(opened(player)).toEqual(['kst_1', 'kst_1']);
  });

  // An original ('---') is simply fetched anew when a language is named, so nothing is asked. A
  // lenient reader of SV accepts the English copy although a Swedish version exists; a strict one
  // is asked. For DE leniency does not help, because it is one of the major languages.
  it.each([
    ['---', 'DE', false, 0],
    ['EN', 'SV', true, 0],
    ['EN', 'SV', false, 1],
    ['EN', 'DE', true, 1],
  ])('in %s for a reader of %s, lenient: %s', async (written, wanted, isLenient, alerts) => {
    const swedish = inBackend('Hej', { lang: 'SV' });
    const { player } = startWith({ ...START, [beat('EN')]: inBackend('Hi', { lang: written }), [beat('SV')]: swedish });
    await player.engine.openEcho({ projectId: 'kst', sceneId: 'kst_1' });
    await player.engine.openEcho({ projectId: 'kst', sceneId: 'kst_1', isLenient, language: wanted });
    expect(player.calls.filter(([name]) => name === 'alert')).toHaveLength(alerts);
  });

  // Begun in PL, the scene comes in English for want of a Polish version. A change to EN then fits
  // the copy, while a change to DE finds another text and asks. Begun in DE and changed to PL,
  // there is no Polish version to offer, so 'Hallo' stays.
  it.each([
    ['EN', 'DE', 'Hi', 1],
    ['EN', 'PL', 'Hi', 0],
    ['DE', 'PL', 'Hallo', 0],
    ['PL', 'EN', 'Hi', 0],
    ['PL', 'DE', 'Hi', 1],
  ])('begun in %s goes on without a question in %s unless there is a version', async (begun, now, text, alerts) => {
    const { player, backend } = startWith(START);
    const open = () => player.engine.openEcho({ feedId: 'kst', projectId: 'kst', sceneId: 'kst_1' });
    const speak = (language: string) => TestBed.inject(LocalizationService).setLanguage(language, false);
    await speak(begun);
    await open();
    await player.wait(10_000);
    await speak(now);
    backend.cut();
    // Whether another version exists cannot be looked up now, so the copy goes on without a
    // question, even where one follows once the connection is back.
    expect(await open()).toBe(true);
    backend.restore();
    expect(await open()).toBe(!alerts);
    expect(await linesOf(player, 'kst_1')).toEqual([text]);
    expect(player.calls.filter(([name]) => name === 'alert')).toHaveLength(alerts);
  });

  it('says so when there is no connection to start it again', async () => {
    const { player, backend } = startWith(START);
    await player.engine.openEcho({ projectId: 'kst', sceneId: 'kst_1' });
    const warn = vi.spyOn(TestBed.inject(SignalService), 'alertNoConnection').mockReturnValue();
    backend.cut();
    player.alertButton = 'Restart';
    await player.engine.ECH_alertMismatchLanguage('kst', 'kst_1', 'EN', true, false, 'DE');
    player.alertButton = 'Play in DE';
    await player.engine.ECH_alertCUGCFeedLanguageUnavailable('tale', '1', 'PL', ['DE'], true);
    // The buttons start their work without anyone waiting for it, so both attempts need time to
    // fail before the warnings are counted.
    await player.wait(1_000);
    expect(warn).toHaveBeenCalledTimes(2);
  });

  it('comes in English when there is no other, and without a language for the lenient', async () => {
    const root = 'cugc/echoes/echoes/kst/echoes/kst_2';
    const { player } = startWith({ [beat('EN')]: inBackend('Hi'), [root]: inBackend('Hej') });
    const request = (id: string, isLenient: boolean) =>
      player.engine.replayEcho({ projectId: 'kst', sceneId: id, showLoading: false, isLenient, language: 'SV' });
    // The strict request looks under SV and then EN: kst_1 is found in English, kst_2 in neither.
    // Only the lenient one goes on to the document without a language, where kst_2 lies.
    expect([await request('kst_1', false), await request('kst_2', false), await request('kst_2', true)]).toEqual([
      true,
      false,
      true,
    ]);
  });
});

it('comes in a language that was chosen by name, also when the phone holds the original', async () => {
  const root = 'cugc/echoes/echoes/roof/echoes/roof_1';
  const { player } = startWith({
    [root]: inBackend('Is that you?', { lang: '---' }),
    [`${root}/langs/DE`]: inBackend('Bist du das?', { lang: 'DE' }),
  });
  const play = async (language: string | null) => {
    await player.engine.openEcho({ projectId: 'roof', sceneId: 'roof_1', isLenient: true, language });
    await player.wait(10_000);
    return linesOf(player, 'roof_1');
  };
  // No language leads to the original. Naming DE replaces it, since an original on the device does
  // not satisfy a chosen language. The third time the copy is already in DE and goes on; 'Bye' is
  // still not due.
  expect([await play(null), await play('DE'), await play('DE')]).toEqual([
    ['Is that you?'],
    ['Bist du das?'],
    ['Bist du das?'],
  ]);
});

describe('a scene of a community feed', () => {
  const id = communitySceneId('tale', '1');

  it('goes on under an id of its own, whichever way it is opened', async () => {
    const { player } = startWith({ 'cugc/feeds/feeds/tale': COMMUNITY_FEED, [communityBeat('EN')]: inBackend('Hi') });
    expect(await player.engine.openEcho({ feedId: 'tale', projectId: 'tale', sceneId: '1' })).toBe(true);
    await player.wait(10_000);
    await player.engine.openEcho({ feedId: 'tale', projectId: 'tale', sceneId: '1' });
    // With keepStarted the copy goes on, as it does through openEcho, which passes a community
    // feed's scene on with the same setting.
    await player.engine.openCommunityEcho({ feedId: 'tale', sceneId: '1', keepStarted: true });
    expect(await linesOf(player, id)).toEqual(['Hi']);
    expect(await player.engine.getCachedScene(id)).toMatchObject({ source: 'player', info: { i: id, feed: 'tale' } });
    expect(await player.varias.getVariable(`ech_${id}_std`)).toBe(true);
    // The feed was named in the request, yet its scene is played as a player's, so the +5 is not
    // applied.
    expect(await player.varias.getVariable('sys_tickets')).toBe(0);
    await player.engine.openCommunityEcho({ feedId: 'tale', sceneId: '1' });
    // Without keepStarted the scene is played from its start, and no time has passed since, so
    // nothing is said yet.
    expect(await linesOf(player, id)).toEqual([]);
    expect(opened(player)).toEqual([id, id, id, id]);
  });

  it('comes in the language of its feed, or in one that the player chooses', async () => {
    const documents = {
      'cugc/feeds/feeds/tale': COMMUNITY_FEED,
      [communityBeat('DE')]: inBackend('Hallo', { lang: 'DE' }),
      [communityBeat('FR')]: inBackend('Salut', { lang: 'FR' }),
    };
    const { player } = startWith(documents);
    // There is no version in the player's own language, so that of the feed is taken. This works
    // only while the request names no language.
    expect(await player.engine.openCommunityEcho({ feedId: 'tale', sceneId: '1' })).toBe(true);
    player.alertButton = 'Play in FR';
    // A language named by the caller is not replaced by the feed's: IT is missing, so the versions
    // that exist are offered, sorted by code.
    expect(await player.engine.openCommunityEcho({ feedId: 'tale', sceneId: '1', language: 'IT' })).toBe(false);
    expect(player.calls.find(([name]) => name === 'alert')?.[1]).toMatchObject({
      header: 'This Feed is not available in IT',
      message: 'Choose an available language to continue: DE, FR.',
      buttons: [{ text: 'Cancel', role: 'cancel' }, { text: 'Play in DE' }, { text: 'Play in FR' }],
    });
    await player.wait(10_000);
    expect(await linesOf(player, id)).toEqual(['Salut']);
  });

  it('says when there is none, unless the connection is gone and nobody knows', async () => {
    const { player, backend } = startWith({ 'cugc/feeds/feeds/tale': COMMUNITY_FEED });
    backend.cut();
    expect(await player.engine.openCommunityEcho({ feedId: 'tale', sceneId: '1' })).toBe(false);
    // A failure for want of a connection is kept apart from a missing scene: no alert claims that
    // there is no version, and the engine reports the echo as unreachable.
    expect([player.calls.some(([name]) => name === 'alert'), player.engine.isEchoUnreachable()]).toEqual([false, true]);
    backend.restore();
    expect(await player.engine.openCommunityEcho({ feedId: 'tale', sceneId: '../1' })).toBe(false);
    expect(player.calls.find(([name]) => name === 'alert')?.[1]).toMatchObject({
      message: 'No playable language version is available for this Feed yet.',
      buttons: [{ text: 'Cancel' }],
    });
  });
});

describe('an echo of the catalogue', () => {
  it('loses what it went through when it is fetched again, also the lines that wait', async () => {
    const { player, backend } = startWith({ 'echoes_EN/tale': inBackend('Hi') });
    TestBed.inject(EventsService).publish('ECH_downloadAndStart', { sceneId: 'tale' });
    // Publishing the event gives nothing to wait for, so this covers the fetching and the start as
    // well as the first line.
    await player.wait(10_000);
    expect(await linesOf(player, 'tale')).toEqual(['Hi']);
    expect(await player.engine.ECH_download('tale', true)).toBe(true);
    // 'Bye' was waiting when the scene was fetched again. Two hours would bring it out if the
    // waiting lines had not been dropped with the old copy.
    await player.wait(2 * HOUR_MS);
    expect(await linesOf(player, 'tale')).toEqual([]);
    await player.engine.startScene('tale');
    await player.wait(2 * HOUR_MS);
    expect(await linesOf(player, 'tale')).toEqual(['Hi', 'Bye']);

    backend.cut();
    // The catalogue is read before anything is replaced, so a failed fetch leaves the copy and its
    // lines as they were.
    expect([await player.engine.ECH_download('tale', true), await linesOf(player, 'tale')]).toEqual([
      false,
      ['Hi', 'Bye'],
    ]);
  });
});

describe('a tutoring scene', () => {
  const TUTORING = { 'echoes_EN/hlp_1': inBackend('Tap here') };

  it('is fetched once, however often it is asked for', async () => {
    const { player } = startWith(TUTORING);
    const tutor = () => player.engine.ECH_downloadAndStartTutoring('hlp_1', true);
    // Both calls run at once and share one piece of work under the scene's id, so the second does
    // not start the scene over.
    await Promise.all([tutor(), tutor()]);
    await player.wait(10_000);
    await tutor();
    // The third call finds the scene marked as started and fetches nothing. A new start would have
    // left the list empty here, as no time passes after it.
    expect(await linesOf(player, 'hlp_1')).toEqual(['Tap here']);
  });

  it('waits for a connection, also through a restart of the app', async () => {
    const { player, backend } = startWith(TUTORING);
    backend.cut();
    await player.engine.ECH_downloadAndStartTutoring('hlp_1');
    TestBed.inject(SignalService).connected = false;
    // Being offline says nothing about whether the scene exists, so this id is remembered too. It
    // is dropped once the catalogue can answer that there is no such scene.
    await player.engine.ECH_downloadAndStartTutoring('missing');
    player.restartApp();
    backend.restore();
    await vi.advanceTimersByTimeAsync(70_000);
    expect(await linesOf(player, 'hlp_1')).toEqual(['Tap here']);
    // No request is left over: neither the scene that was played nor the one that does not exist
    // is asked for again at later starts.
    expect([...player.stored.keys()].filter(key => key.startsWith('tto_'))).toEqual([]);
  });
});
