/** An author at their desk, with the real backend: `const studio = await aStudio()`, then `TestBed.inject(ProjectService)`. */
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { testBackend, type TestBackend, type TestOptions } from '../../testing/backend';
import { AuthorService } from '../model/author';
import { ProjectService } from '../model/project';
import type { StudioItem } from '../records';
import { projectPlace } from '../places';

export interface StudioDesk {
  backend: TestBackend;
  uid: string;
  projectId: string;
  project: ProjectService;
  /** Writes below the project: `put('contacts/mara', { n: 'Mara' })`. */
  put(path: string, data: object): Promise<void>;
  /** A scene with its items. */
  putScene(id: string, node: object, items: readonly StudioItem[]): Promise<void>;
  /**
   * Takes paths below the project, as put does, and gives null for a record that isn't there.
   */
  read(path: string): Record<string, unknown> | null;
}

export async function aStudio(providers: readonly Provider[] = [], options?: TestOptions): Promise<StudioDesk> {
  const backend = testBackend(options);
  // Must come before the first inject, which fixes the injector. The caller's providers stand
  // last, so they win over the backend's for the same token.
  TestBed.configureTestingModule({ providers: [...backend.providers, ...providers] });
  const { auth, functions } = backend.player;
  // Signing in comes first, so that the project is created by this user.
  const { uid } = await auth.signInAnonymously();
  const { data } = await functions.call<{ id: string }>('cugc_createProject');
  const projectId = data!.id;
  // Injected only to bring the service to life; the tick below then runs the effects that are
  // waiting.
  TestBed.inject(AuthorService);
  const project = TestBed.inject(ProjectService);
  TestBed.tick();
  // Empty parts are dropped, so "/contacts//mara" and "contacts/mara" name the same record.
  const at = (path: string) => projectPlace(projectId, ...path.split('/').filter(Boolean)).join('/');
  const put = (path: string, record: object) => backend.write(at(path), record);
  return {
    backend,
    uid,
    projectId,
    project,
    put,
    async putScene(id, node, items) {
      // The node is spread last and may replace any default, such as the ending n. Its items
      // follow one by one, each stored under its own i.
      await put(`scenes/${id}`, { t: id, sce: true, que: false, s: false, n: 'end', ...node });
      for (const item of items) await put(`scenes/${id}/items/${item.i}`, item);
    },
    read: path => backend.read(at(path)),
  };
}
