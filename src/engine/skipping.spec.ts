import { vi } from 'vitest';
import { TestBed } from '@angular/core/testing';
import { EventsService } from '../platform/events';
import { StoryPlayer } from './testing/story-player';
import { aScene, says, sceneOf } from './testing/tiny-stories';

const MINUTE = 60_000;

/** Two lines that wait 30 minutes and 10 more, and one of another scene. */
async function waiting() {
  const player = new StoryPlayer({
    scenes: [aScene(says('One', { p: 30 }), says('Two', { p: 10 })), sceneOf({ i: 'other' }, says('Hi', { p: 30 }))],
  });
  await player.engine.startScene('tale');
  await player.engine.startScene('other');
  const heard = vi.fn();
  TestBed.inject(EventsService).subscribe('executedSkip', heard);
  const minutesLeft = () => {
    const stored = ['tale', 'other'].map(id => player.stored.get(`globalQueue_${id}`) as string);
    const lines = stored.flatMap(text => JSON.parse(text) as { at: number }[]);
    return lines.map(({ at }) => Math.round((at - Date.now()) / MINUTE));
  };
  return { player, heard, minutesLeft };
}

describe('a wait', () => {
  it('is skipped together with all that waits in its scene', async () => {
    const { player, heard, minutesLeft } = await waiting();
    const moved = await player.engine.skip({ i: 'tale' });
    expect(minutesLeft()).toEqual([0, 10, 30]);
    expect(heard).toHaveBeenCalledWith({ messagesToAdjustInCurrentScene: moved });
    expect(player.calls).toContainEqual([
      'telemetry.logEvent',
      'pause_skipped',
      { messageId: 'm1', pause: 30, minutesWaited: 0, minutesGained: 30 },
    ]);
    expect(await player.engine.skip({ i: 'nothing' })).toEqual([]);
    expect(heard).toHaveBeenCalledTimes(1);
  });

  it.each([
    [10 * MINUTE, [20, 30, 30]],
    [Number.MAX_SAFE_INTEGER, [0, 10, 30]],
  ])('is shortened by %i ms', async (byMs, left) => {
    const { player, minutesLeft } = await waiting();
    expect(await player.engine.applyPauseReduction('tale', 'm1', byMs)).toHaveLength(2);
    expect(minutesLeft()).toEqual(left);
  });

  it('that is over is not shortened', async () => {
    const { player, heard } = await waiting();
    vi.setSystemTime(Date.now() + 32 * MINUTE);
    expect(await player.engine.applyPauseReduction('tale', 'm1', MINUTE)).toEqual([]);
    expect(heard).not.toHaveBeenCalled();
  });
});
