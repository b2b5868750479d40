/** Whoever reads a story again finds it as they choose this time, whatever they chose before. */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { Restarting } from '../../src/engine/app-restart';
import { DecisionOption } from '../../src/engine/story-format';
import { feedService, readFeed } from '../../src/engine/testing/feed-reader';
import { StoryPlayer } from '../../src/engine/testing/story-player';
import { testBackend } from '../../src/testing/backend';
import { shippedDocuments } from '../compile';

/**
 * Compiled once and given to the backend of each new player.
 */
const DOCUMENTS = shippedDocuments();

interface Reader {
  choose: (options: readonly DecisionOption[]) => number;
  /** Of two that come together. */
  chat: string;
}

/**
 * An option counts as remembered when choosing it sets at least one variable.
 */
const isRemembered = ({ vars }: DecisionOption) => !!vars?.length;

/** Tells the sergeant of the lamp, holds Tobin back, … */
const open: Reader = { choose: options => Math.max(options.findIndex(isRemembered), 0), chat: 'kst_routine' };
/** Never meets the sergeant, lets Tobin go, … */
const silent: Reader = {
  // Takes the last option that sets nothing. Of three options where only the middle one sets
  // nothing, the reversed index is 1, and 3 - 1 - 1 gives index 1. If all of them set something,
  // -1 is raised to 0 and the last option is taken.
  choose: options =>
    options.length -
    1 -
    Math.max(
      options.toReversed().findIndex(option => !isRemembered(option)),
      0,
    ),
  chat: 'kst_stranger',
};

const newPlayer = () => new StoryPlayer({ scenes: [], providers: testBackend({ documents: DOCUMENTS }).providers });

/**
 * `said` grows over the player's whole life, so only what came after `before` belongs to this
 * reading. Without the cut, a second reading would contain the first.
 */
async function read(player: StoryPlayer, feedId: string, { choose, chat }: Reader) {
  const before = player.said.length;
  const scenes = await readFeed(player, feedId, choose, ({ i }) => i === chat);
  return { scenes, said: player.said.slice(before).map(({ by, text }) => `${by}: ${text}`) };
}

/**
 * The alert's answer is set before the restart asks for it. The promise is awaited only after the
 * dynamic imports have settled and the player's time has moved on; restartApp then does what the
 * mocked reload leaves out.
 */
async function restart(player: StoryPlayer, feedId: string) {
  vi.spyOn(TestBed.inject(Restarting), 'reload').mockReturnValue();
  player.alertButton = 'Restart';
  const restarting = feedService().restartFeed(feedId, null);
  await vi.dynamicImportSettled();
  await player.wait(1_000);
  await restarting;
  player.restartApp();
}

/**
 * Unlike a restart, this goes on in the same running app.
 */
async function replay(player: StoryPlayer, feedId: string) {
  player.alertEntry = 0;
  await feedService().replayFeed(feedId, () => {});
  await player.wait(1_000);
}

describe.each([
  ['kst', restart],
  ['kst', replay],
  ['shb', restart],
] as const)('%s, read once more', (feedId, beginAgain) => {
  it.each([
    [open, silent],
    [silent, open],
  ])('follows the new choices alone (%#)', async (first, second) => {
    // What a fresh player with the second reader's choices gets is the measure for the second
    // reading.
    const expected = await read(newPlayer(), feedId, second);
    const player = newPlayer();
    // Makes sure that the two readers differ in this feed; otherwise the last comparison would
    // hold even if old choices lived on.
    expect(await read(player, feedId, first)).not.toEqual(expected);
    await beginAgain(player, feedId);
    expect(await read(player, feedId, second)).toEqual(expected);
  });
});

it('lets nobody check out of Pellingham before both chats of the night are read, the second time neither', async () => {
  const player = newPlayer();
  const readNight = async () => {
    const following = [];
    for (const sceneId of ['hu1_desk', 'hu1_toast', 'hu1_twelve', 'hu1_checkout']) {
      following.push(await player.read(sceneId, silent.choose));
    }
    return following;
  };
  await player.engine.STB_start('hu1');
  // The null in second place is the point: after hu1_toast alone nothing follows, and hu1_checkout
  // comes only with hu1_twelve. Were the first reading still counted, the second would show a
  // scene there.
  expect(await readNight()).toEqual(['hu1_toast', null, 'hu1_checkout', null]);

  void player.engine.STB_restart('hu1', true);
  await player.wait(5_000);
  expect(await readNight()).toEqual(['hu1_toast', null, 'hu1_checkout', null]);
});
