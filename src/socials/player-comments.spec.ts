/*
 * Runs PlayerCommentsService against a test backend that refuses what players may not do, and
 * threadsOf on plain data. Most tests begin with signedIn, write through the service, call settle
 * and then look at forPost. Where the access rules themselves are in question, they go to the
 * documents directly, past the service.
 */
import { TestBed } from '@angular/core/testing';
import { testBackend } from '../testing/backend';
import { threadsOf } from './comment-thread/threads';
import { PlayerComment, PlayerCommentsService } from './player-comments';

/**
 * The time is the id as a number, so comment('2') is newer than comment('1'). Ids made here should
 * therefore be numeric. Fields in "more" win over the defaults.
 */
const comment = (id: string, more: Partial<PlayerComment> = {}): PlayerComment => ({
  id,
  post: 'p',
  ctx: 'lkh',
  uid: 'ada',
  n: 'Ada',
  m: id,
  lang: 'EN',
  at: Number(id),
  st: 'approved',
  ...more,
});

async function signedIn(documents = {}) {
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  await backend.player.auth.signInAnonymously();
  const service = TestBed.inject(PlayerCommentsService);
  const settle = async () => {
    // The first tick runs the effects that start or stop watching, quiet lets the backend finish,
    // and the second tick passes on what came in.
    TestBed.tick();
    await backend.quiet();
    TestBed.tick();
  };
  await settle();
  return { backend, service, settle };
}

it('shows a new comment to its author at once, and to others when it is approved', async () => {
  const { backend, service, settle } = await signedIn();
  await service.post('p', null, ` ${'N'.repeat(40)}`, 'M'.repeat(1200), { id: 'x', n: 'Nobody' });
  await settle();
  const [own] = service.forPost('p');
  expect(own).toMatchObject({ n: 'N'.repeat(32), m: 'M'.repeat(1000), ctx: 'lkh', st: 'pending' });
  expect(own).not.toHaveProperty('rn');
  expect(await service.resolveName()).toEqual({ name: 'N'.repeat(32), locked: false });

  const other = backend.newPlayer();
  const approved = () =>
    other.documents.list(['socials2_comments'], {
      where: [
        ['post', '==', 'p'],
        ['st', '==', 'approved'],
      ],
    });
  expect(await approved()).toEqual([]);
  // The id is the document's name and not one of its fields, so it is taken off before writing
  // back.
  const { id, ...stored } = own;
  // Stands for the approving side: a player who writes 'approved' is refused, as a test below
  // shows.
  await backend.write(`socials2_comments/${id}`, { ...stored, st: 'approved' });
  expect(await approved()).toHaveLength(1);
  // Without the filter on approved ones the whole query is refused, not merely shortened.
  await expect(other.documents.list(['socials2_comments'])).rejects.toMatchObject({ code: 'permission-denied' });
  await expect(service.post('p', null, 'Ada', '  ')).rejects.toThrow('incomplete');

  // The phone changes hands.
  await service.post('p', null, 'Ada', 'Not for everybody yet');
  await backend.player.auth.signOut();
  await settle();
  // Nothing here calls watchPosts, so the list held the player's own comments alone, and those go
  // with the account.
  expect(service.forPost('p')).toEqual([]);
});

it('sends a comment once, though the player tries again because no answer came', async () => {
  const { backend, service, settle } = await signedIn();
  vi.useFakeTimers();
  // The answer takes longer than the 12 seconds that pass next, so the sender has to give up by
  // itself.
  backend.answersAfterMs = 15_000;
  // The expectation is attached before the clock moves, so the rejection finds somebody waiting
  // for it.
  const sending = expect(service.post('p', null, 'Ada', 'Hello')).rejects.toMatchObject({ code: 'unavailable' });
  await vi.advanceTimersByTimeAsync(12_000);
  await sending;
  backend.answersAfterMs = 0;
  await vi.advanceTimersByTimeAsync(12_000);
  await service.post('p', null, 'Ada', 'Hello');
  await settle();
  expect(service.forPost('p')).toHaveLength(1);

  // The same words after a success are a new comment, not another try.
  await service.post('p', null, 'Ada', 'Hello');
  await settle();
  expect(service.forPost('p')).toHaveLength(2);
});

it('lets an author comment under their pseudonym alone', async () => {
  const { backend, service, settle } = await signedIn();
  await backend.write(`cugc/authors/authors/${service.currentUid()}`, { n: ' The Heron ' });
  await settle();
  expect(await service.resolveName()).toEqual({ name: 'The Heron', locked: true });
  await service.post('p', null, 'Somebody else', 'Hello');
  await settle();
  expect(service.forPost('p')[0].n).toBe('The Heron');
});

// Each row changes one thing in a pending comment of the signed-in player. The last is one
// character over the limit of 1000.
it.each([
  ['approved by its author', { st: 'approved' }],
  ['signed by somebody else', { uid: 'bob' }],
  ['in the voice of the stories', { ch: true }],
  ['with a translation of its own', { tr: { DE: 'x' } }],
  ['longer than allowed', { m: 'x'.repeat(1001) }],
])('refuses a comment that is %s', async (_, more) => {
  const { backend, service } = await signedIn();
  const { id: _id, ...written } = comment('1', { uid: service.currentUid(), st: 'pending', ...more });
  const writing = backend.player.documents.set(['socials2_comments', `${service.currentUid()}_1`], written);
  await expect(writing).rejects.toMatchObject({ code: 'permission-denied' });
});

it('shows a translation to those who need it', async () => {
  const { service } = await signedIn();
  // The service starts in EN and the comment belongs to 'ada', not to the signed-in player, so the
  // translation is chosen. An author reads their own words.
  const german = comment('1', { lang: 'DE', m: 'Hallo', tr: { EN: 'Hello' } });
  expect(service.text(german)).toBe('Hello');
  expect(service.text(german, true)).toBe('Hallo');
  expect(service.isTranslated({ ...german, uid: service.currentUid() })).toBe(false);
});

it('gathers answers, and answers to them, under the comment that began', () => {
  const reader = { isMine: () => false, isCharacter: () => false, isTranslated: () => false, text: ({ m = '' }) => m };
  const comments = [
    comment('1'),
    comment('2', { re: '1', rn: 'Ada', m: 'no @Ada, yes' }),
    comment('3', { re: '2' }),
    comment('4', { re: '3' }),
    comment('5', { re: 'gone' }),
  ];
  const threads = threadsOf([{ n: 'Tobin', t: 'first' }, { n: 'Ilka' }], comments, reader, new Set());
  // Ilka's entry has no text and gives no thread. 3 answers 2 and still stands under 1, but 4, one
  // step further, begins its own thread, as does 5, whose target is not there.
  expect(threads.map(({ root, replies }) => [root.key, ...replies.map(({ key }) => key)])).toEqual([
    ['c0'],
    ['1', '2', '3'],
    ['4'],
    ['5'],
  ]);
  expect(threads[1].replies[0].parts).toEqual([
    { text: 'no ', mention: false },
    { text: '@Ada', mention: true },
    { text: ', yes', mention: false },
  ]);
});
