/** Players who talk about a community story, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { DocumentError } from '../../platform/documents';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { CommunityComment, storyThreads } from './story-comments';
import { UgcCommentsPage } from './ugc-comments-page';

// Checks how comments are put into threads, how a new one goes from its writer to everybody, what
// happens when sending or reading fails, and which comments the backend's rules refuse. Most tests
// go through a helper that fills a test backend, signs a player in and opens the sheet for the
// story "fog". Posting scrolls the sheet to the top, so an empty scrollTo is put in where the test
// environment has none.
Element.prototype.scrollTo ??= () => {};

/**
 * An approved comment by Ada whose text is its id, so a test can look for the id on the screen.
 * Whatever is passed last overrides these values.
 */
const comment = (id: string, at: number, more: Partial<CommunityComment> = {}): CommunityComment => ({
  id,
  at,
  prj: 'fog',
  pt: 'Fog',
  uid: 'ada',
  n: 'Ada',
  m: id,
  st: 'approved',
  ...more,
});

/**
 * The id becomes the name of the document and is left out of its data, as in the real collection.
 * The player is signed in before the sheet opens, so their own comments can be asked for from the
 * start.
 */
async function open(comments: readonly CommunityComment[] = []) {
  const documents: Record<string, object> = { 'cugc/feeds/catalogue/fog': { t: 'Fog', l: true } };
  for (const { id, ...data } of comments) documents[`cugc/comments/comments/${id}`] = data;
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  const { uid } = await backend.player.auth.signInAnonymously();
  const screen = await openScreen(UgcCommentsPage, { storyId: 'fog' });
  return { backend, uid, screen };
}

// Threads are ordered by their first comment, not by their latest answer: "question" from time 1
// stays below "orphan" from time 2, although it was answered at 4. An answer to a comment that is
// not there stands as a thread of its own.
it('has the newest thread first, and in each the oldest answer', () => {
  const approved = [
    comment('question', 1),
    comment('later', 4, { re: 'question' }),
    comment('sooner', 3, { re: 'question' }),
    comment('newer', 5),
    comment('orphan', 2, { re: 'gone' }),
    comment('mine', 6),
  ];
  const threads = storyThreads([comment('mine', 6, { st: 'rejected' })], approved, 'ada');
  expect(threads.map(({ root, replies }) => [root.key, ...replies.map(({ key }) => key)])).toEqual([
    ['mine'],
    ['newer'],
    ['orphan'],
    ['question', 'sooner', 'later'],
  ]);
  // "mine" is in both lists, approved in one and rejected in the other. It must appear once, with
  // the state from the player's own list.
  expect(threads[0].root.comment).toMatchObject({ st: 'rejected' });
});

it('shows a new comment to its writer at once, and to others when it is approved', async () => {
  const { backend, uid, screen } = await open([comment('first', 1), comment('hidden', 2, { st: 'pending' })]);
  await expect.poll(screen.text).toContain('1 comment');
  expect(screen.text()).not.toContain('hidden');

  // Forty letters between blanks are to be stored as thirty-two without blanks, and the text loses
  // its outer blanks, too.
  await screen.enter('Your name', ` ${'N'.repeat(40)} `);
  await screen.enter('Write a comment', ' I liked it. ');
  await screen.tap('Post');
  await expect.poll(screen.text).toContain('In review');
  // The count covers approved comments alone, so the new one is visible to its writer but not yet
  // counted.
  expect(screen.text()).toContain('1 comment');
  const written = () =>
    backend.data.list(['cugc', 'comments', 'comments']).then(all => all.find(({ data }) => data['uid'] === uid)!);
  const { id, data } = await written();
  expect(data).toMatchObject({ prj: 'fog', pt: 'Fog', n: 'N'.repeat(32), m: 'I liked it.', st: 'pending' });

  await backend.write(`cugc/comments/comments/${id}`, { ...data, st: 'approved', au: true });
  await expect.poll(screen.text).toContain('2 comments');
  expect(screen.text()).toContain('Author');
  // The same document changes its state again, and the open sheet has to follow without being
  // reloaded.
  await backend.write(`cugc/comments/comments/${id}`, { ...data, st: 'support' });
  await expect.poll(screen.text).toContain('Moved to Messages');
});

it('keeps what could not be sent, and says what cannot be read', async () => {
  const { backend, screen } = await open();
  await expect.poll(screen.text).toContain('Nothing here yet');
  // Fails once, at the write behind "Post". The words must still be in the field afterwards.
  vi.spyOn(backend.player.documents, 'transaction').mockRejectedValueOnce(new Error('lost'));
  await screen.enter('Your name', 'Ada');
  await screen.enter('Write a comment', 'Hello?');
  await screen.tap('Post');
  expect(screen.all<HTMLTextAreaElement>('textarea')[0].value).toBe('Hello?');
  await screen.leave();

  vi.spyOn(backend.player.documents, 'watchList').mockImplementation((_path, _query, _changed, failed) => {
    // Reports the failure only after the watch has returned its stop function, as a real one
    // would, and not in the middle of the call.
    queueMicrotask(() => failed?.(new DocumentError('unavailable')));
    return () => {};
  });
  const later = await openScreen(UgcCommentsPage, { storyId: 'fog' });
  await expect.poll(later.text).toContain('Try again');
});

// Each row changes one thing in a comment that is otherwise pending and signed by the player, so
// the refusal can be put down to that change.
it.each([
  ['approved by its writer', { st: 'approved' }],
  ['signed by somebody else', { uid: 'bob' }],
  ['marked as by the author', { au: true }],
  ['an answer that nobody has checked', { re: 'first' }],
  ['longer than allowed', { m: 'x'.repeat(1001) }],
])('refuses a comment that is %s', async (_, more) => {
  const { backend, uid } = await open();
  const { id: _id, ...written } = comment('c', 1, { uid, st: 'pending', ...more });
  const writing = backend.player.documents.set(['cugc', 'comments', 'comments', `${uid}_1`], written);
  await expect(writing).rejects.toMatchObject({ code: 'permission-denied' });
});
