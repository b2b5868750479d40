/*
 * Tests the comment field twice over: alone, with a `send` that the test controls, and inside the
 * comments sheet with a test backend. The first tests look at sending and at a missing name. The
 * others follow a begun comment as sheets close and reopen, the player changes, or an answer gets
 * lost.
 */
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { DocumentError } from '../../platform/documents';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { BegunComments } from './begun-comments';
import { CommentField } from './comment-field';
import { SocialsCommentsPage } from './comments-sheet';

it('takes no more words while a comment is sent, as they would go with it, and says what it lacked', async () => {
  const tell = vi.spyOn(Ask.prototype, 'tell').mockResolvedValue();
  // Takes the `reject` of the promise that `send` returns, so the comment stays under way until
  // the test lets it fail.
  let fail = (_: Error): void => {};
  const screen = await openScreen(CommentField, {
    placeholder: 'Comment',
    action: 'Send',
    about: { post: 'goose' },
    name: { name: 'Ada', locked: true },
    send: () => new Promise<void>((_, reject) => (fail = reject)),
  });
  const [field] = screen.all<HTMLTextAreaElement>('textarea');
  await screen.enter('Comment', 'Honk');
  await screen.tap('Send');
  expect(field.readOnly).toBe(true);
  fail(new DocumentError('unavailable'));
  await expect.poll(() => [field.readOnly, field.value]).toEqual([false, 'Honk']);
  expect(tell).toHaveBeenCalledExactlyOnceWith({ message: 'Please connect to the Internet.' });
});

it('puts the cursor where a name is missing', async () => {
  const send = vi.fn();
  const screen = await openScreen(CommentField, {
    placeholder: 'Comment',
    action: 'Send',
    about: { post: 'goose' },
    send,
  });
  // An element takes the focus only while it is in the document.
  document.body.append(screen.element);
  await screen.enter('Comment', 'Honk');
  await screen.tap('Send');
  expect(document.activeElement).toBe(screen.all('input')[0]);
  expect(send).not.toHaveBeenCalled();
});

describe('a comment that was begun', () => {
  // The providers must be set before `openScreen` creates anything. The sheets opened in one test
  // share a backend and one `BegunComments`.
  async function aPlayer() {
    const backend = testBackend();
    TestBed.configureTestingModule({ providers: backend.providers });
    const { auth } = backend.player;
    await auth.signInAnonymously();
    const open = async (postId: string) => {
      const screen = await openScreen(SocialsCommentsPage, {
        postId,
        characterComments: [{ n: 'Wim', t: 'Honk.' }],
      });
      return { ...screen, said: () => screen.all<HTMLTextAreaElement>('textarea')[0].value };
    };
    return { backend, auth, open };
  }

  it('stands there again with the name that it answers, under its post and for its player alone', async () => {
    const { auth, open } = await aPlayer();
    const first = await open('goose');
    await first.tap('Reply');
    // The mention has to stay in the text, or the field would drop the target.
    await first.enter('Write a comment', '@Wim who');
    await first.leave();
    const other = await open('swan');
    expect(other.said()).toBe('');
    await other.leave();
    const second = await open('goose');
    expect([second.said(), second.text()]).toEqual(['@Wim who', expect.stringContaining('Replying to @Wim')]);
    // A second instance starts with an empty signal but takes its store from the same parent
    // injector, so what it finds must have been written to the store.
    const nextApp = createEnvironmentInjector([BegunComments], TestBed.inject(EnvironmentInjector)).get(BegunComments);
    await expect.poll(() => nextApp.at({ post: 'goose' })).toEqual({ text: '@Wim who', target: { n: 'Wim' } });
    // The new anonymous player has another uid and with it another key, so the open sheet turns
    // empty without being reopened.
    await auth.signOut();
    await auth.signInAnonymously();
    await second.settle();
    expect([second.said(), second.text()]).toEqual(['', expect.not.stringContaining('Replying')]);
  });

  it('has gone once it has arrived, though no answer came and the sheet was closed', async () => {
    const { backend, open } = await aPlayer();
    const { documents } = backend.player;
    const transaction = documents.transaction.bind(documents);
    // The comment is really written, then the answer is lost. The field sees a failure and keeps
    // the text; the reopened sheet finds the player's own comment in the thread and clears it.
    vi.spyOn(documents, 'transaction').mockImplementationOnce(async work => {
      await transaction(work);
      throw new DocumentError('unavailable');
    });
    vi.spyOn(Ask.prototype, 'tell').mockResolvedValue();
    const first = await open('goose');
    await first.enter('Your name', 'Ada');
    await first.enter('Write a comment', ' Hello ');
    await first.tap('Send');
    await first.leave();
    const second = await open('goose');
    await expect.poll(second.text).toContain('Hello');
    await expect.poll(second.said).toBe('');
  });
});
