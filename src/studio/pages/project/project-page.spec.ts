/*
 * Drives the story's page against a test backend, mostly through its title field: a title is
 * typed, leaving the field stores it in a transaction, and publishing reads the project back. The
 * tests replace a single transaction by one that is late, refused or never answered, and let the
 * following ones through to the real method. That way they fix the order in which a co-author's
 * change, a second title or a publication meets a title still on its way.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../../kit/ask';
import { DocumentError, Documents } from '../../../platform/documents';
import { NavigationService } from '../../../shell/navigation';
import { openScreen } from '../../../testing/screen';
import { aStudioAt } from '../../testing/a-studio-at';
import { ProjectPage } from './project-page';

it('lets a member go, and leads back once', async () => {
  const { backend, put, read, uid, projectId } = await aStudioAt();
  await put(`collabs/${uid}`, { id: uid });
  // The user must be a member without being an admin before the page opens, for the row that
  // leaves the project to be offered.
  await backend.player.documents.delete(['cugc', 'projects', 'projects', projectId, 'admins', uid]);
  const ask = TestBed.inject(Ask);
  // Replaced so that no dialog blocks the test, and recorded to show that no message came up.
  const tell = vi.spyOn(ask, 'tell').mockResolvedValue();
  vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  const pop = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();
  const screen = await openScreen(ProjectPage);
  await expect.poll(() => screen.text()).toContain('Aus Projekt zurückziehen');

  await screen.tap(
    'Aus Projekt zurückziehen Wenn du nicht mehr am Projekt beteiligt sein möchtest, kannst du dich daraus zurückziehen.',
  );
  await expect.poll(() => read(`collabs/${uid}`)).toBeNull();
  // The backend and the screen come to rest before the calls are counted, or a second step back
  // that comes late would go unnoticed.
  await backend.quiet();
  await screen.settle();
  expect([pop.mock.calls.length, tell.mock.calls]).toEqual([1, []]);
});

it('shows both where a co-author was quicker to change the title, and leaves the choice', async () => {
  const { put, read, projectId } = await aStudioAt();
  const screen = await openScreen(ProjectPage);
  const documents = TestBed.inject(Documents);
  // Bound before the spy takes its place, so the replacement can still run the real transaction.
  const transaction = documents.transaction.bind(documents);
  vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
    // The co-author's title lands after the field was left but before the transaction reads, which
    // is the moment a conflict has to be noticed.
    await put('', { id: projectId, n: 'Snow' });
    return transaction(work);
  });
  await screen.enter('Titel', 'Rain');
  const [title] = screen.all<HTMLInputElement>('app-title-card input');
  title.dispatchEvent(new Event('blur'));
  await expect.poll(() => screen.all('app-title-card button').map(({ textContent }) => textContent)).toEqual(['Snow']);
  // The author's text stays in the field and the co-author's in the backend; neither is
  // overwritten until someone decides.
  expect([title.value, read('')?.['n']]).toEqual(['Rain', 'Snow']);
  // Typing again is one way to decide: this title is stored over 'Snow'.
  await screen.enter('Titel', 'Rain and snow');
  title.dispatchEvent(new Event('blur'));
  await expect.poll(() => read('')?.['n']).toBe('Rain and snow');
});

it('stores what is typed while the last title is still on its way', async () => {
  const { read } = await aStudioAt();
  const screen = await openScreen(ProjectPage);
  const [title] = screen.all<HTMLInputElement>('app-title-card input');
  // Nothing is awaited within the loop, so the second title is left while the first is still being
  // stored.
  for (const text of ['Rain', 'Rain and snow']) {
    title.value = text;
    title.dispatchEvent(new Event('input'));
    title.dispatchEvent(new Event('blur'));
  }
  await expect.poll(() => read('')?.['n']).toBe('Rain and snow');
  // No button means that the author's own earlier title was not mistaken for a co-author's change.
  await expect.poll(() => screen.all('app-title-card button').length).toBe(0);
  expect(title.value).toBe('Rain and snow');
});

it('publishes a story under the title that was just typed, also over a slow line', async () => {
  const { backend, project, projectId } = await aStudioAt();
  const screen = await openScreen(ProjectPage);
  await screen.enter('Titel', 'Rain');
  // Slowed down after typing and before leaving the field, so that the store itself is what takes
  // long. The next read must then wait for it instead of returning the old title.
  backend.answersAfterMs = 100;
  screen.all('app-title-card input')[0].dispatchEvent(new Event('blur'));
  expect((await project.whole(projectId)).doc.n).toBe('Rain');
});

it('publishes nothing under an old title while the new one does not come up', async () => {
  const { project, projectId } = await aStudioAt();
  const screen = await openScreen(ProjectPage);
  const transaction = vi.spyOn(TestBed.inject(Documents), 'transaction');
  const leave = async (text: string) => {
    await screen.enter('Titel', text);
    screen.all('app-title-card input')[0].dispatchEvent(new Event('blur'));
    await screen.settle();
  };
  transaction.mockRejectedValueOnce(new DocumentError('unavailable'));
  await leave('Rain');
  // One refused attempt is made up for: the refusal was set for a single call, and the project
  // comes back with the new title.
  expect((await project.whole(projectId)).doc.n).toBe('Rain');

  // A promise that never settles stands for a line that gives no answer at all, not even an error.
  transaction.mockReturnValueOnce(new Promise(() => {}));
  await leave('Snow');
  // Faked before the project is asked for, so that its time limit runs on this clock. Just the
  // timeouts are replaced; other timers stay real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // Settling the promise here keeps its rejection handled while the clock is moved on.
  const asked = Promise.allSettled([project.whole(projectId)]);
  // The real timers come back even if advancing fails, so the tests after this one are not left
  // with a standing clock.
  await vi.advanceTimersByTimeAsync(10_000).finally(() => vi.useRealTimers());
  expect(await asked).toMatchObject([{ reason: { code: 'unavailable' } }]);
});

it('replaces no later title with an earlier one that had to wait', async () => {
  const { read } = await aStudioAt();
  const screen = await openScreen(ProjectPage);
  const documents = TestBed.inject(Documents);
  const transaction = documents.transaction.bind(documents);
  const wait = Promise.withResolvers<void>();
  // Holds back the first title's transaction until released, while the second title is typed and
  // left.
  const late = vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
    await wait.promise;
    return transaction(work);
  });
  const [title] = screen.all<HTMLInputElement>('app-title-card input');
  for (const text of ['Rain', 'Snow']) {
    title.value = text;
    title.dispatchEvent(new Event('input'));
    title.dispatchEvent(new Event('blur'));
  }
  await screen.settle();
  wait.resolve();
  // Waits for the held transaction itself; checking earlier could pass before the old title had
  // its chance to overwrite the new one.
  await late.mock.results[0].value;
  await expect.poll(() => read('')?.['n']).toBe('Snow');
  // A second look after everything has settled, since the poll stops at the first match and 'Rain'
  // could still follow it.
  await screen.settle();
  expect([read('')?.['n'], title.value]).toEqual(['Snow', 'Snow']);
});
