import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../../kit/ask';
import { NavigationService } from '../../../shell/navigation';
import { openScreen } from '../../../testing/screen';
import { aStudioAt } from '../../testing/a-studio-at';
import { ProjectPage } from './project-page';

it('lets a member go, and leads back once', async () => {
  const { backend, put, read, uid, projectId } = await aStudioAt();
  await put(`collabs/${uid}`, { id: uid });
  await backend.player.documents.delete(['cugc', 'projects', 'projects', projectId, 'admins', uid]);
  const ask = TestBed.inject(Ask);
  const tell = vi.spyOn(ask, 'tell').mockResolvedValue();
  vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  const pop = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();
  const screen = await openScreen(ProjectPage);
  await expect.poll(() => screen.text()).toContain('Aus Projekt zurückziehen');

  await screen.tap(
    'Aus Projekt zurückziehen Wenn du nicht mehr am Projekt beteiligt sein möchtest, kannst du dich daraus zurückziehen.',
  );
  await expect.poll(() => read(`collabs/${uid}`)).toBeNull();
  await backend.quiet();
  await screen.settle();
  expect([pop.mock.calls.length, tell.mock.calls]).toEqual([1, []]);
});
