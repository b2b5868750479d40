/*
 * Runs requests for a published episode from the backend's documents to the opened chat and checks
 * what is kept on the device. The helper `published` builds the documents, `open` wires them to a
 * StoryPlayer, and its `request` performs one whole request, of which the recorded calls, the
 * registry and the cached scenes are then read. Later requests in a test build on the copy that
 * the first one left, so the order of requesting, shipping and answering matters.
 */
import { vi } from 'vitest';
import { LoadingOverlay } from '../kit/loading-overlay';
import { testBackend } from '../testing/backend';
import { Scene, StoryboardInfo } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { asks, BEN, says, sceneOf, to } from './testing/tiny-stories';

const PLACE = 'cugc/episodes/episodes/pier';

/** An episode that its author has played before publishing it, with a scene that would replace an official one. */
function published(v: StoryboardInfo['v'], line = 'Hi') {
  // The foreign `stb`, the started mark and the sent message must not survive the import: `load`
  // puts the requested id in place of `stb`, and the reset before the start clears what the author
  // had played.
  const start = sceneOf(
    { i: 'pier_1', stb: 'hu1', s: true, started: true, n: [to('pier_2')] },
    { ...says(line), sent: true, at: 5 },
    asks({ Bye: 'end' }),
  );
  const next = sceneOf({ i: 'pier_2', sc: BEN, n: [to('end')] }, says('Still there?', { c: BEN, p: 60 }));
  // Scenes lie below their version, so shipping a newer one changes the header and adds paths
  // beside the old ones. The key `hu1_desk` lacks the prefix `pier_`, so `load` drops that scene.
  return {
    [PLACE]: { i: 'hu1', n: 'The Pier', v, epi: true, lang: 'EN' },
    [`${PLACE}/versions/${v}/scenes/pier_1`]: start,
    [`${PLACE}/versions/${v}/scenes/pier_2`]: next,
    [`${PLACE}/versions/${v}/scenes/hu1_desk`]: sceneOf({ i: 'hu1_desk', s: true }, says('Gotcha')),
  };
}

describe('an episode that a player has published', () => {
  const official = sceneOf({ i: 'hu1_desk' }, says('Good evening'));

  function open(documents: Record<string, object>) {
    const backend = testBackend({ documents });
    const uncovered = { during: (_isAwaited: boolean, _message: string, work: () => Promise<unknown>) => work() };
    const providers = [...backend.providers, { provide: LoadingOverlay, useValue: uncovered }];
    const player = new StoryPlayer({ scenes: [official], providers });
    // Keeps just the first argument of each recorded call with that name, so opening a chat with
    // options shows up as its scene id alone.
    const calls = (name: string) => player.calls.filter(([called]) => called === name).map(([, ...args]) => args[0]);
    // The request is not awaited, so that the clock can be moved on while it is still under way.
    const request = async () => {
      void player.engine.STB_requestFromCUGC('pier');
      await vi.dynamicImportSettled();
      await vi.advanceTimersByTimeAsync(12_000);
    };
    return { backend, player, calls, request };
  }
  const linesOf = (scene: Scene | null) => scene!.messages.filter(({ sent }) => sent).map(({ t }) => t);

  it('starts at once under the id that was asked for, and replaces no other story', async () => {
    const { player, calls, request } = open(published(1));
    await request();
    expect(calls('alert')).toEqual([]);
    expect(calls('navigation.openChat')).toEqual(['pier_1']);
    // The header in the backend says `hu1`; the entry must carry the id that was requested.
    expect(player.engine.storyboardsRegistry).toMatchObject([{ i: 'pier', ugc: true, running: true }]);
    const scene = await player.engine.getCachedScene('pier_1');
    expect([linesOf(scene), scene!.source]).toEqual([['Hi'], 'player']);
    expect((await player.engine.getCachedScene('hu1_desk'))!.messages[0].t).toBe('Good evening');
    expect(await player.varias.getVariable('hu1_std')).toBeNull();
  });

  // Versions come as text or as numbers and are compared as integers. With 10 held and 9 published
  // the copy is new enough and starts again with "Hi"; with 9 held and 10 published the newer
  // scenes are fetched and "Hello" appears.
  it.each([
    ['10', 9, 'Hi'],
    [9, '10', 'Hello'],
  ])('is started again from version %j when %j is published: %s', async (held, newer, line) => {
    const { backend, player, calls, request } = open(published(held));
    await request();
    backend.ship(published(newer, 'Hello'));
    // Cancelling chooses neither way, so the held version stays and no chat opens. That is why
    // three requests lead to two opened chats.
    player.alertButton = 'Cancel';
    await request();
    expect(player.engine.storyboardsRegistry).toMatchObject([{ v: held }]);
    player.alertButton = 'OK';
    await request();
    expect(calls('alert')).toHaveLength(2);
    expect(linesOf(await player.engine.getCachedScene('pier_1'))).toEqual([line]);
    expect(calls('navigation.openChat')).toEqual(['pier_1', 'pier_1']);
  });

  // After "Bye" the second chat is running, so going on opens `pier_2`, while restarting opens
  // `pier_1`. Without a connection the registry entry serves as header; compared with its own copy
  // it is never newer, so nothing has to be fetched.
  it.each(['with', 'without'])('goes on in its latest chat, or begins anew, %s a connection', async connection => {
    const { backend, player, calls, request } = open(published(1));
    await request();
    await player.read('pier_1', ['Bye']);
    if (connection === 'without') backend.cut();
    player.alertButton = 'Continue';
    await request();
    player.alertButton = 'OK';
    await request();
    expect(calls('navigation.openChat')).toEqual(['pier_1', 'pier_2', 'pier_1']);
    expect(linesOf(await player.engine.getCachedScene('pier_1'))).toEqual(['Hi']);
    expect((await player.engine.getCachedScene('pier_2'))!.info.started).toBe(false);

    // Playing goes through the following chat to the end of the episode. Its entry is then no
    // longer running, and the third question offers no way to go on.
    await player.play('pier_1', ['Bye']);
    await request();
    expect(calls('alert')).toMatchObject([{}, {}, { buttons: [{ text: 'Cancel' }, { text: 'OK' }] }]);
  });

  it('that cannot be read says so, and leaves the copy as it was', async () => {
    const { backend, player, calls, request } = open(published(1));
    await request();
    // Version 2 has no readable start scene, so fetching throws before anything is imported. The
    // two alerts are the question about restarting and the error.
    backend.ship({ ...published(2), [`${PLACE}/versions/2/scenes/pier_1`]: null });
    await request();
    await vi.waitFor(() => expect(calls('alert')).toHaveLength(2));
    expect(linesOf(await player.engine.getCachedScene('pier_1'))).toEqual(['Hi']);
    // A missing header fails before the question is asked, which adds one alert only. The copy
    // stands in for the header when offline, not when the episode is gone.
    backend.ship({ [PLACE]: null });
    await request();
    await vi.waitFor(() => expect(calls('alert')).toHaveLength(3));
    expect(player.engine.storyboardsRegistry).toMatchObject([{ v: 1 }]);
  });
});
