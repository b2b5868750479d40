/*
 * Drives a whole engine through a StoryPlayer and compares what the engine hands out with the raw
 * entries in `stored`. Records are shared in memory and written only after a delay, so a test that
 * looks at the store lets time pass with `wait` first. The later tests cover the store as a whole:
 * how a common queue entry is split up, and that nothing comes back after a reset.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { KeyValueStore } from '../platform/key-value-store';
import { Restarting } from './app-restart';
import { StoryRecords } from './records';
import type { Scene } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { aScene, says, sceneOf } from './testing/tiny-stories';

describe('a record', () => {
  it('is shared by all who read it', async () => {
    const { engine } = new StoryPlayer({ scenes: [aScene(says('Hi'))] });
    // Both calls start before either is done. `toBe` asks for the same object, as a change made in
    // place to one of two equal copies would be missing in the other.
    const [one, other] = await Promise.all([engine.getCachedScene('tale'), engine.getCachedScene('tale')]);
    expect(one).toBe(other);
  });

  it('is written once for many changes, as it stands last', async () => {
    const player = new StoryPlayer({ scenes: [aScene(says('Hi'))] });
    const scene = (await player.engine.getCachedScene('tale'))!;
    const before = player.writes;
    for (const t of ['One', 'Two']) {
      scene.info.t = t;
      // Each call restarts the timer of the key, and the JSON is made only when it fires, so 'One'
      // never reaches the store.
      player.engine.storeCachedScene('tale');
    }
    await player.wait(1000);
    expect(player.writes).toBe(before + 1);
    expect(JSON.parse(player.stored.get('scn_tale') as string).info.t).toBe('Two');
  });

  it('redraws what was there before it', async () => {
    const { engine } = new StoryPlayer({ scenes: [aScene(says('Hi'))] });
    const records = TestBed.inject(StoryRecords);
    // `get` is a plain lookup in a Map, which signals cannot see. Without the call of `revision`
    // the computed would keep its first undefined.
    const title = computed(() => (records.revision('scn_tale'), records.get<Scene>('scn_tale')?.info.i));
    // This first run also creates the revision signal; a record that arrives counts up only a
    // signal that is there already.
    expect(title()).toBeUndefined();
    await engine.getCachedScene('tale');
    expect(title()).toBe('tale');
  });

  it('that was removed stays away, also before that is written', async () => {
    const player = new StoryPlayer({ scenes: [aScene(says('Hi'))] });
    player.engine.removeSceneFromCache('tale');
    player.engine.storeCachedScene('tale');
    // A pending write makes `read` answer from memory, where the record is gone, instead of from
    // the store.
    expect(await player.engine.getCachedScene('tale')).toBeNull();
    await player.wait(1000);
    expect(await player.engine.getCachedScene('tale')).toBeNull();
  });

  it('of a transient scene is never stored', async () => {
    const player = new StoryPlayer({ scenes: [] });
    player.engine.setCachedScene(sceneOf({ i: 'stk_1', stb: 'stk' }, says('Hi')));
    expect((await player.play('stk_1')).said).toHaveLength(1);
    expect([...player.stored.keys()].filter(key => key.startsWith('scn_'))).toEqual([]);
  });
});

it('moves lines that wait in one entry into those of their scenes', async () => {
  const player = new StoryPlayer({ scenes: ['one', 'other'].map(i => sceneOf({ i }, says('Hi', { p: 60 }))) });
  for (const id of ['one', 'other']) await player.engine.startScene(id);
  const entries = ['one', 'other'].map(id => `globalQueue_${id}`);
  // Both lists become one array, the form in which a common entry holds the lines of several
  // scenes.
  const lines = entries.flatMap(key => JSON.parse(player.stored.get(key) as string));
  for (const key of entries) player.stored.delete(key);
  player.stored.set('globalQueue', JSON.stringify(lines));
  player.restartApp();
  await player.wait(1000);
  expect([...player.stored.keys()].filter(key => key.startsWith('globalQueue'))).toEqual(entries);
  await player.wait(2 * 3_600_000);
  expect(player.said).toHaveLength(2);
});

it('forgets everything on a factory reset', async () => {
  const player = new StoryPlayer({ scenes: [aScene(says('Hi'), says('Later', { p: 60 }))], variables: { x: 1 } });
  const reload = vi.spyOn(TestBed.inject(Restarting), 'reload').mockImplementation(() => {});
  await player.engine.startScene('tale');
  const reset = player.engine.resetApp();
  // Not awaited on purpose: this change falls into the reset while it is under way and must not
  // end up in the emptied store.
  void player.varias.setVariable('x', 2);
  await reset;
  await player.wait(2 * 3_600_000);
  expect([...player.stored.keys()]).toEqual([]);
  expect(reload).toHaveBeenCalledOnce();
});

it('starts anew also when a factory reset fails, as nothing is kept any more', async () => {
  const player = new StoryPlayer({ scenes: [] });
  const reload = vi.spyOn(TestBed.inject(Restarting), 'reload').mockImplementation(() => {});
  vi.spyOn(TestBed.inject(KeyValueStore), 'clear').mockRejectedValue(new Error('The store is asleep'));
  await expect(player.engine.resetApp()).rejects.toThrow('asleep');
  await player.varias.setVariable('x', 1);
  expect([...player.stored.keys()]).toEqual([]);
  expect(reload).toHaveBeenCalledOnce();
});
