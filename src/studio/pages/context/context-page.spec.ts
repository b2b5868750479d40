import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Overlays } from '../../../platform/overlays';
import { openScreen } from '../../../testing/screen';
import { aStudioAt } from '../../testing/a-studio-at';
import { ContextPage } from './context-page';

it('creates, saves and deletes contexts, and brings none back', async () => {
  const studio = await aStudioAt();
  const { projectId, backend, read, project } = studio;
  const said: unknown[] = [];
  vi.spyOn(TestBed.inject(Overlays), 'createToast').mockImplementation(async ({ header }) => {
    said.push(header);
    return { present: async () => {} } as never;
  });
  const contexts = () => project.projects[projectId].contexts;
  const screen = await openScreen(ContextPage);
  await expect.poll(() => screen.all('form').length).toBe(1);

  await screen.tap('Create');
  await screen.enter('New context', 'genre');
  await screen.tap('Create');
  await expect.poll(() => said).toEqual(['Created']);
  const [{ id }] = contexts();
  expect(read(`contexts/${id}`)).toEqual({ t: 'genre', d: '' });

  await studio.put(`contexts/${id}`, { t: 'genre', d: 'Noir\n' });
  await expect.poll(() => contexts()[0].d).toBe('Noir\n');
  await screen.tap('genre');
  screen.all('textarea')[0].dispatchEvent(new Event('blur'));
  await expect.poll(() => read(`contexts/${id}`)).toEqual({ t: 'genre', d: 'Noir', id });

  const text = screen.all('textarea')[0];
  await screen.tap('Delete');
  await expect.poll(() => said).toEqual(['Created', 'Saved', 'Deleted']);
  text.dispatchEvent(new Event('blur'));
  await backend.quiet();
  expect(read(`contexts/${id}`)).toBeNull();
});
