/*
 * Checks that importing a scene brings along everybody who speaks in it, on each entry of
 * BACKENDS. The player is a fellow in the project "ours" and an admin in "mine". The test fills
 * both, waits until the live lists of "ours" have arrived, imports the scene "shore" and then
 * counts the contacts in the backend.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { BACKENDS } from '../../testing/hosted/backend';
import { projectPlace } from '../places';
import { Importing } from './importing';
import { ProjectService } from './project';

/**
 * Runs the work at once and hands back its promise, so importScene still gets the result of what
 * it stores.
 */
const uncovered = { during: (_isAwaited: boolean, _message: string, work: () => Promise<unknown>) => work() };

it.each(BACKENDS)('lets a fellow take over a scene in which many new people speak (%s)', async (_, open) => {
  const backend = await open({ whenWritten: {} });
  const { uid } = await backend.player.auth.signInAnonymously();
  const write = (data: object, ...place: [string, ...string[]]) =>
    backend.write(projectPlace(...place).join('/'), data);
  // From person0 to person17, each with a contact and one line in the scene. None of them is in
  // "ours" yet, so all 18 count as missing.
  const people = Array.from({ length: 18 }, (_, n) => `person${n}`);
  const node = { id: 'shore', t: 'Shore', sce: true, que: false, s: true, n: 'end' };
  await write({ id: 'ours', n: 'Ours' }, 'ours');
  await write({ id: uid }, 'ours', 'fellows', uid);
  await write({ id: 'mine', n: 'Mine' }, 'mine');
  await write({ id: uid }, 'mine', 'admins', uid);
  await write(node, 'mine', 'scenes', 'shore');
  await Promise.all(people.map(id => write({ id, n: id }, 'mine', 'contacts', id)));
  await Promise.all(people.map(c => write({ i: c, c, m: 'Hm' }, 'mine', 'scenes', 'shore', 'items', c)));

  TestBed.configureTestingModule({
    providers: [...backend.providers, { provide: LoadingOverlay, useValue: uncovered }],
  });
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const project = TestBed.inject(ProjectService);
  TestBed.tick();
  project.syncProject('ours');
  project.syncContacts('ours');
  project.syncScenes('ours');
  // The import compares with these lists and returns at once without them, so it must not begin
  // earlier.
  await expect.poll(() => project.projects['ours'].has('doc', 'contacts', 'scenes', 'role')).toBe(true);
  await TestBed.inject(Importing).importScene('ours', 'mine', node as never);
  // The array has to match in length too: exactly one message, and it speaks of the import.
  expect(tell.mock.calls.flat()).toMatchObject([{ header: expect.stringMatching(/import/i) }]);
  const contacts = await backend.player.documents.list(projectPlace('ours', 'contacts'));
  expect(contacts).toHaveLength(people.length);
});
