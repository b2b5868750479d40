/** What happens to a comment before others see it. */
import { comments } from '../../backend/makers/comments.ts';
import { vi } from 'vitest';
import { RunningBackend, startBackend } from '../../backend/server.ts';

/**
 * Each test must call `start` before it writes or reads, as the helpers use this backend and
 * `afterEach` closes it.
 */
let backend: RunningBackend;
afterEach(() => backend.close());

const start = async (approvesComments: boolean) =>
  (backend = await startBackend({ contentFolders: [], approvesComments }));

/**
 * Each text is also the id of its comment, and its position becomes the date: 'hello' gets 0,
 * 'help' 1.
 */
async function write(...texts: string[]): Promise<void> {
  const comment = { post: 'robot', ctx: 'lkh', uid: 'ada', n: 'Ada', lang: 'EN', st: 'pending' };
  const writes = texts.map((m, at) => ({
    type: 'set' as const,
    path: ['socials2_comments', m],
    data: { ...comment, m, at },
  }));
  await backend.data.write(...writes);
}

const state = async (id: string) => (await backend.data.get(['socials2_comments', id]))?.['st'];

it('approves comments as they come, and dates each when it came at the latest', async () => {
  await start(true);
  await write('hello');
  await vi.waitFor(async () => expect(await state('hello')).toBe('approved'));
  const first = { post: 'robot', uid: 'ada', m: 'Me first', st: 'pending' };
  // 82,800,000 ms is 23 hours ahead. The undated one has no `at` at all, so the comparison below
  // passes only if approving has given it a date.
  for (const [id, data] of Object.entries({ ahead: { ...first, at: Date.now() + 82_800_000 }, undated: first })) {
    await backend.data.write({ type: 'set', path: ['socials2_comments', id], data });
    await vi.waitFor(async () => expect(await state(id)).toBe('approved'));
    expect((await backend.data.get(['socials2_comments', id]))!['at']).toBeLessThanOrEqual(Date.now());
  }
});

it('leaves them to those who run the game, if they want to read them first', async () => {
  await start(false);
  const task = (...words: string[]) => comments({ words, data: backend.data, address: backend.address });
  expect(await task()).toBe('No comment waits.');
  // The last id begins with an escape character, which a terminal would obey. The list shows it
  // without that character, and '[2J' is then enough to find the comment.
  await write('hello', 'help', '\u001b[2Jrude');
  expect(await task()).toMatch(/^hello .*robot.*\n {4}hello\n\nhelp .*\n {4}help\n\n\[2Jrude .*\n {4}\[2Jrude$/);
  await expect(task('hel')).rejects.toThrow('Several comments begin with hel.');
  // One wrong word stops the whole command: 'hello' is found, yet stays pending.
  await expect(task('hello', 'nothing')).rejects.toThrow('No comment begins with nothing.');
  expect(await state('hello')).toBe('pending');

  // 'hell' is a full id and also the beginning of 'hello'. The exact match wins, where 'hel' alone
  // was refused as ambiguous.
  await write('hell');
  expect(await task('hell', '--refuse')).toBe('Refused.');
  expect(await task('hello', 'help')).toBe('Approved.');
  expect(await task('[2J', '--refuse')).toBe('Refused.');
  expect([await state('hello'), await state('help')]).toEqual(['approved', 'approved']);
  expect(await task()).toBe('No comment waits.');
});

it('shows a comment of each player before the thousands of one', async () => {
  await start(false);
  const comment = { post: 'goose', ctx: 'kst', n: 'Ada', lang: 'EN', st: 'pending' };
  // The dates 0 to 599 all lie before Ada's 1,000, so a list by date alone would reach her comment
  // last. The quote and `$(` in the player's id check that the command offered for the next page
  // is quoted for a shell.
  const rude = Array.from({ length: 600 }, (_, n) => ({
    ...comment,
    uid: "it's $(rude)",
    at: n,
    m: 'x'.repeat(1_000),
  }));
  const all = [...rude, { ...comment, uid: 'ada', at: 1_000, m: 'Honk!' }];
  const writes = all.map(
    (data, n) => ({ type: 'set', path: ['socials2_comments', `${data.uid}_${n}`], data }) as const,
  );
  await backend.data.write(...writes);
  const shown = await comments({ words: [], data: backend.data, address: backend.address });
  expect(shown).toContain('Honk!');
  expect(shown).toMatch(/And \d+ more: npm run comments -- --after 'it'\\''s \$\(rude\)_\d+'$/);
});

it('marks who has written the story on which they comment', async () => {
  await start(false);
  const comment = { prj: 'fog', pt: 'Fog', uid: 'ada', n: 'Ada', m: 'Thank you!', at: 1, st: 'pending' };
  const folder = ['cugc', 'comments', 'comments'];
  await backend.data.write({ type: 'set', path: [...folder, 'thanks'], data: comment });
  // An empty document is enough: that it exists under `admins` makes Ada an author of the story.
  // The comment was written without `au`, so approving must have added it.
  await backend.data.write({ type: 'set', path: ['cugc', 'projects', 'projects', 'fog', 'admins', 'ada'], data: {} });
  const task = (...words: string[]) => comments({ words, data: backend.data, address: backend.address });
  expect(await task()).toMatch(/^thanks {2}Ada, on Fog, .*\n {4}Thank you!$/);
  expect(await task('thanks')).toBe('Approved.');
  expect(await backend.data.get([...folder, 'thanks'])).toMatchObject({ st: 'approved', au: true });
});
