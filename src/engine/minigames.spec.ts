/*
 * Plays a story with one waiting line and reports wins and losses in the games tied to it. A
 * helper registers the session, whose fields a test may override, and gives access to the service,
 * the published wins, the tickets and the minutes left. The tests follow how a win shortens the
 * wait and pays, how a gate holds the wait back, and what a restart or a reset leaves.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { EventsService } from '../platform/events';
import { MinigamesService, MinigameSession } from './minigames';
import { StoryPlayer } from './testing/story-player';
import { aScene, says } from './testing/tiny-stories';

const MINUTE = 60_000;
const LEVELS = ['one', 'two', 'three'];

/** A line that waits for 30 minutes behind three levels. */
async function aWait(session: Partial<MinigameSession> = {}) {
  const player = new StoryPlayer({ scenes: [aScene(says('One', { p: 30 }))] });
  await player.engine.startScene('tale');
  // Looked up on each call, so that no test holds on to an instance from before a restart.
  const minigames = () => TestBed.inject(MinigamesService);
  await minigames().registerSession({
    mngId: 'wait',
    sceneId: 'tale',
    messageId: 'm1',
    reductionMs: 10 * MINUTE,
    total: 3,
    levelIds: LEVELS,
    levelTypes: { one: 'flicker' },
    gate: false,
    ...session,
  });
  const won = vi.fn();
  TestBed.inject(EventsService).subscribe('minigameLevelWon', won);
  const minutesLeft = () => {
    // Read from the stored queue, so this is the wait that was saved. Rounding absorbs the
    // milliseconds that pass while the test runs.
    const [line] = JSON.parse(player.stored.get('globalQueue_tale') as string) as { at: number }[];
    return Math.round((line.at - Date.now()) / MINUTE);
  };
  return { player, minigames, won, minutesLeft, tickets: () => player.varias.getCount('sys_tickets') };
}

describe('a wait with games', () => {
  it('is shortened by each level once, which pays once', async () => {
    const { minigames, won, minutesLeft, tickets } = await aWait();
    await minigames().markLevelAttempted('wait', 'one');
    // The first report marks the level as won before it waits for the engine, so the second finds
    // it won and returns: 30 - 10 = 20 minutes, and 2 tickets instead of 4.
    await Promise.all([minigames().reportLevelComplete('wait', 'one'), minigames().reportLevelComplete('wait', 'one')]);
    expect([minutesLeft(), await tickets()]).toEqual([20, 2]);
    expect(won.mock.calls).toEqual([[{ mngId: 'wait', levelId: 'one', type: 'flicker', firstTry: true, tickets: 2 }]]);
  });

  it('counts a level that was begun as lost until it is won', async () => {
    const { minigames } = await aWait();
    await minigames().markLevelAttempted('wait', 'one');
    // Outside of a gate a level already counted as lost adds no further attempt, so the count
    // stays at 1.
    await minigames().markLevelAttempted('wait', 'one');
    expect([minigames().getFailedLevels('wait'), minigames().getAttempts('wait', 'one')]).toEqual([['one'], 1]);
    await minigames().reportLevelComplete('wait', 'one');
    await minigames().reportLevelFailed('wait', 'one');
    expect(minigames().getFailedLevels('wait')).toEqual([]);
  });

  it('stays whole behind a gate until the last level, which may take many tries', async () => {
    const { minigames, won, minutesLeft } = await aWait({ gate: true });
    for (const level of LEVELS) {
      // Behind a gate a win takes 0 off until each listed level is won; the last one then takes
      // off the whole wait.
      expect(minutesLeft()).toBe(30);
      await minigames().markLevelAttempted('wait', level);
      await minigames().reportLevelFailed('wait', level);
      await minigames().markLevelAttempted('wait', level);
      await minigames().reportLevelComplete('wait', level);
    }
    expect(minutesLeft()).toBe(0);
    // A gate counts each try, so every level is won at its second attempt. Losses behind it are
    // not recorded as failed.
    expect(won.mock.calls.map(([{ firstTry }]) => firstTry)).toEqual([false, false, false]);
    expect(minigames().getFailedLevels('wait')).toEqual([]);
  });

  it('pays and opens in one step, wherever the app ends', async () => {
    const { player, minigames, minutesLeft } = await aWait({ gate: true, levelIds: ['one'], total: 1 });
    const before = player.writes;
    await minigames().reportLevelComplete('wait', 'one');
    // A won level is not paid or applied again, so with separate writes an end between them could
    // leave the level won and the gate shut.
    expect(player.writes - before).toBe(1);
    expect([minutesLeft(), player.stored.get('var_sys_tickets')]).toEqual([0, '2']);
    player.restartApp();
    // The completed levels are read without waiting, so the records must be loaded first.
    await minigames().load();
    expect(minigames().getCompletedLevels('wait')).toEqual(['one']);
  });

  it('can be won again after a reset', async () => {
    const { minigames, tickets } = await aWait();
    await minigames().reportLevelComplete('wait', 'one');
    await minigames().incrementLevelProgress('wait', 'two');
    await minigames().resetPause('wait');
    expect(minigames().getCompletedLevels('wait')).toEqual([]);
    expect(await minigames().getLevelProgress('wait', 'two')).toBe(0);
    // The reset also dropped the session, so this win pays another 2 tickets, 4 in all, but
    // shortens no wait.
    await minigames().reportLevelComplete('wait', 'one');
    expect(await tickets()).toBe(4);
  });
});
