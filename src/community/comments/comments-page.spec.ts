/** Readers of the studio's catalogue, of whom each has one comment on a story. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { APPROVING } from '../../../backend/functions/index.ts';
import { comments } from '../../../backend/makers/comments.ts';
import { reports } from '../../../backend/makers/reports.ts';
import { Ask } from '../../kit/ask';
import { Documents, LateWrite } from '../../platform/documents';
import { aStudioAt } from '../../studio/testing/a-studio-at';
import { cataloguePlace, projectPlace } from '../../studio/places';
import { WORDS } from '../../studio/words';
import { openScreen } from '../../testing/screen';
import { CommentsPage } from './comments-page';

/**
 * Runs the comments page against a test backend, with the tasks by which the makers approve
 * comments and handle reports. The helper sets up the story "fog" with comments r1, r2 and so on,
 * whose times are their numbers, and then opens the page. By default the backend approves what is
 * written; a test that passes an empty object instead leaves comments waiting until the task is
 * run. What the page shows, what its text field holds and what the catalogue stores are read
 * separately, because the tests are about where these differ.
 */
async function readers(count: number, whenWritten = APPROVING) {
  const studio = await aStudioAt({ contentId: 'fog' }, { whenWritten });
  const { backend, uid } = studio;
  const tell = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const at = (id: string) => cataloguePlace('fog', 'comments', id).join('/');
  const say = (id: string, time: number, m = `says ${id}`) => backend.write(at(id), { uid: id, n: id, m, at: time });
  for (let nr = 1; nr <= count; nr++) await say(`r${nr}`, nr);
  const screen = await openScreen(CommentsPage);
  const shown = () => screen.all('article p').map(({ textContent }) => textContent);
  const typed = () => screen.all<HTMLTextAreaElement>('textarea')[0].value;
  const own = () => backend.read(at(uid));
  return { ...studio, screen, tell, say, shown, typed, own };
}

// With four others and a first page of three, the reader's own comment at time 0 is the oldest and
// falls outside the list. It still has to reach the text field, which watches it separately.
it('keeps one comment of a reader, also where it is not among those that are shown', async () => {
  const { uid, screen, tell, say, shown, typed, own } = await readers(4);
  await expect.poll(shown).toEqual(['says r4', 'says r3', 'says r2']);
  await say(uid, 0, 'mine');
  await expect.poll(typed).toBe('mine');

  // The text is changed before more is loaded, to show that the arrival of the own comment in the
  // list does not overwrite it.
  await screen.enter('Kommentar eingeben...', 'mine, but better');
  await screen.tap('Mehr laden...');
  await expect.poll(shown).toEqual(['says r4', 'says r3', 'says r2', 'says r1', 'mine']);
  expect(screen.text()).not.toContain('Mehr laden');
  expect(typed()).toBe('mine, but better');

  // Some tap twice.
  void screen.page.pushOwnComment();
  // The direct call just before is still running when this tap comes. Only one message may follow,
  // which the exact list of calls checks.
  await screen.tap('Kommentar abschicken');
  await expect.poll(() => tell.mock.calls).toEqual([[WORDS.comments.saved]]);
  await expect.poll(own).toMatchObject({ uid, m: 'mine, but better', n: 'Anonym' });
  // The new text carries the time of sending instead of 0, yet the comment keeps its place at the
  // end and does not jump to the top.
  await expect.poll(shown).toEqual(['says r4', 'says r3', 'says r2', 'says r1', 'mine, but better']);

  await screen.tap('Kommentar löschen');
  await expect.poll(() => tell.mock.lastCall).toEqual([WORDS.comments.deleted]);
  expect(own()).toBeNull();
  expect(typed()).toBe('');
  await expect.poll(screen.text).not.toContain('Kommentar löschen');
});

// Follows the kept words through three visits: they come back on the second, and after sending
// they must not hide a newer comment on the third.
it('keeps what a reader has begun until it is sent', async () => {
  const { uid, screen, say, typed, own } = await readers(0);
  await say(uid, 0, 'mine');
  await expect.poll(typed).toBe('mine');
  await screen.enter('Kommentar eingeben...', 'mine, bu');
  await screen.leave();
  const again = await openScreen(CommentsPage);
  const text = () => again.all<HTMLTextAreaElement>('textarea')[0].value;
  await expect.poll(text).toBe('mine, bu');
  // It arrives after nobody has waited any more.
  const documents = TestBed.inject(Documents);
  // Bound before the spy takes its place, as the replacement has to call the real method and not
  // itself.
  const set = documents.set.bind(documents);
  vi.spyOn(documents, 'set').mockImplementationOnce(async (...written) => {
    await set(...written);
    throw new LateWrite();
  });
  // The write reaches the backend but its promise fails with LateWrite. The page must count this
  // as sent and forget the kept words, or "mine, bu" would return on the last visit.
  await again.tap('Kommentar abschicken');
  await expect.poll(own).toMatchObject({ m: 'mine, bu' });
  await again.leave();
  await say(uid, 1, 'from the other phone');
  const last = await openScreen(CommentsPage);
  await expect.poll(() => last.all<HTMLTextAreaElement>('textarea')[0].value).toBe('from the other phone');
});

// The empty object switches the approval off, so the published "before" and the waiting "after"
// exist side by side until the task moves one over the other.
it('shows a comment once somebody has read it, where the makers want that', async () => {
  const { backend, uid, screen, tell, say, shown, typed, own } = await readers(0, {});
  await say(uid, 1, 'before');
  await expect.poll(typed).toBe('before');
  await screen.enter('Kommentar eingeben...', 'after');
  await screen.tap('Kommentar abschicken');
  await expect.poll(() => tell.mock.calls).toEqual([[WORDS.comments.saved]]);
  // The writer sees the waiting text in the field, while the list still has the published one.
  expect([typed(), shown()]).toEqual(['after', ['before']]);
  const stranger = backend.newPlayer();
  await stranger.auth.signInAnonymously();
  const waiting = ['cugc', 'comments', 'catalogue'];
  await expect(stranger.documents.list(waiting)).rejects.toMatchObject({ code: 'permission-denied' });

  const task = (...words: string[]) => comments({ words, data: backend.data, address: '' });
  expect(await task()).toContain('on fog');
  expect(await task(`${uid}_fog`)).toBe('Approved.');
  // An exact match: the story and the state, which the waiting comment carries, do not go into the
  // published one.
  expect(own()).toEqual({ uid, n: 'Anonym', m: 'after', at: expect.any(Number) });
  await expect.poll(shown).toEqual(['after']);
  expect(await task()).toBe('No comment waits.');
});

// The button hangs on a document under the story's admins, and appears without reopening the page
// once that is written.
it("lets the story's admins report what others say, once", async () => {
  const { backend, uid, screen, tell } = await readers(1);
  await expect.poll(screen.text).toContain('says r1');
  expect(screen.text()).not.toContain('Kommentar melden');
  await backend.write(projectPlace('fog', 'admins', uid).join('/'), { id: uid });
  await expect.poll(screen.text).toContain('Kommentar melden');
  await screen.tap('Kommentar melden');
  await screen.tap('Kommentar melden');
  // Both taps are answered alike, but the second writes nothing, so the list of reports below
  // holds a single one.
  await expect.poll(() => tell.mock.calls).toEqual([[WORDS.comments.reported], [WORDS.comments.reported]]);
  const [{ id, data }, ...others] = await backend.data.list(['cugc', 'reportings', 'reportings']);
  expect(data).toEqual({ prj: 'fog', cid: 'r1', uid: 'r1', rid: uid, ty: 'comment', n: 'r1', m: 'says r1' });
  expect(others).toEqual([]);

  const task = (...words: string[]) => reports({ words, data: backend.data, address: '' });
  expect(await task()).toBe(`${id}  r1, on fog\n    says r1`);
  await expect(task(id)).rejects.toThrow('--remove or --fine');
  // Kept so that the same report can be put back after "--fine" has removed it, to try the other
  // outcome.
  const reported = { ...data };
  expect(await task(id, '--fine')).toBe('Left.');
  expect(await task()).toBe('Nothing was reported.');
  expect(screen.text()).toContain('says r1');
  await backend.write(`cugc/reportings/reportings/${id}`, reported);
  // The first five characters of the id are enough for the task to find the report.
  expect(await task(id.slice(0, 5), '--remove')).toBe('Taken away.');
  await expect.poll(screen.text).toContain('Keine Kommentare vorhanden.');
  expect(await task()).toBe('Nothing was reported.');
});
