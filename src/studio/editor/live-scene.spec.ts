/*
 * Opens two scenes one after the other in the same LiveScene, then writes a text and a typing mark
 * to the first, and checks that neither shows in the second.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { aStudio } from '../testing/a-studio';
import { LiveScene } from './live-scene';

it('hears nothing more of the scene that was open before', async () => {
  const { projectId, backend, put, putScene } = await aStudio([LiveScene]);
  await putScene('shore', {}, []);
  await putScene('lake', {}, []);
  const live = TestBed.inject(LiveScene);
  for (const scene of ['shore', 'lake']) {
    live.open(projectId, scene);
    // Without this wait the second scene could be opened before the first has arrived.
    await expect.poll(() => live.scene()?.id).toBe(scene);
  }
  await put('scenes/shore', { t: 'The shore, corrected' });
  await put('scenes/shore/typings/june', { at: Date.now() });
  await backend.quiet();
  expect([live.scene()?.t, live.typings()]).toEqual(['lake', []]);
});
