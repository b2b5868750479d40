/*
 * Takes one context through creating, renaming by a co-author, saving and deleting, and compares
 * the stored document and the toasts after the steps. The steps build on each other, so their
 * order matters.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Overlays } from '../../../platform/overlays';
import { openScreen } from '../../../testing/screen';
import { projectPlace } from '../../places';
import { aStudioAt } from '../../testing/a-studio-at';
import { ContextPage } from './context-page';

it('creates, saves and deletes contexts, and brings none back', async () => {
  const studio = await aStudioAt();
  const { projectId, backend, read, project } = studio;
  const said: unknown[] = [];
  // Collects the headers in order and returns an object whose `present` does nothing, so no toast
  // is shown.
  vi.spyOn(TestBed.inject(Overlays), 'createToast').mockImplementation(async ({ header }) => {
    said.push(header);
    return { present: async () => {} } as never;
  });
  const screen = await openScreen(ContextPage);
  await expect.poll(() => screen.all('form').length).toBe(1);

  await screen.tap('Create');
  await screen.enter('New context', 'genre');
  await screen.tap('Create');
  await expect.poll(() => said).toEqual(['Created']);
  const [{ id }] = project.projects[projectId].contexts;
  expect(read(`contexts/${id}`)).toEqual({ t: 'genre', d: '' });

  await screen.tap('genre');
  await screen.enter('genre', 'Noir');
  // A co-author gives it another name meanwhile.
  await backend.data.write({ type: 'update', path: projectPlace(projectId, 'contexts', id), data: { t: 'mood' } });
  // Leaving the field writes the text alone, so the co-author's 'mood' survives.
  screen.all('textarea')[0].dispatchEvent(new Event('blur'));
  await expect.poll(() => read(`contexts/${id}`)).toEqual({ t: 'mood', d: 'Noir' });

  const text = screen.all('textarea')[0];
  // The text is unchanged by now, yet a second 'Saved' is expected.
  text.dispatchEvent(new Event('focusout', { bubbles: true }));
  await expect.poll(() => said).toEqual(['Created', 'Saved', 'Saved']);
  await screen.tap('Delete');
  await expect.poll(() => said.at(-1)).toBe('Deleted');
  // The text field was left only after its context was deleted; a late save must not create the
  // document again.
  text.dispatchEvent(new Event('blur'));
  await backend.quiet();
  expect(read(`contexts/${id}`)).toBeNull();
});
