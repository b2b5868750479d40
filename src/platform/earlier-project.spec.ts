/*
 * Checks that opening the earlier project is refused while the settings name none, and gives
 * working accounts and documents once they do.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { EarlierProject } from './earlier-project';
import { SETTINGS } from './settings';

it('opens once the earlier project has its keys, whichever backend the game has', async () => {
  const project = TestBed.inject(EarlierProject);
  await expect(project.open()).rejects.toMatchObject({ code: 'auth/operation-not-allowed' });

  Object.assign(SETTINGS.earlierProject, { apiKey: 'any', projectId: 'demo-earlier' });
  const { auth, documents } = await project.open();
  expect(await auth.ready()).toBeNull();
  // One segment names a collection, so reading it as a document is refused.
  await expect(documents.get(['users'])).rejects.toMatchObject({ code: 'invalid-argument' });
  Object.assign(SETTINGS.earlierProject, { apiKey: '', projectId: '' });
});
