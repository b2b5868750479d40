/** An entry as other players find it: what it tells, and how they vote for it. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { EventsService } from '../../platform/events';
import { goTo } from '../../testing/address';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { ContestsService } from '../contests';
import { submissionPlace, votePlace } from '../places';
import { aContest, CONTEST } from '../testing/a-contest';
import { SubmissionPage } from './submission-page';

/**
 * The ten votes are the base of the totals below: one vote of the player makes 11, three make 13.
 */
const ENTRY = { prj: 'roof', scn: 's', pre: CONTEST, t: 'Up there', d: 'It is windy.', athrn: 'June', vts: 10 };
/**
 * The place is a list of path segments, while the test backend is addressed by one string with
 * slashes.
 */
const place = submissionPlace(CONTEST, 'june', 'roof').join('/');

/**
 * Prepares the backend, the address and the tickets before it opens the page. `entry` is merged
 * over ENTRY, and null leaves the entry out altogether.
 */
async function visit({
  tickets = 0,
  votes = 0,
  isSignedIn = true,
  entry = {} as object | null,
  /** Until then nobody hears how often they have voted. */
  votesArrive = Promise.resolve(),
} = {}) {
  const backend = testBackend({ documents: aContest() });
  // Signing in comes first, because the place of the votes contains the uid. Signed out, a made-up
  // one merely completes the path.
  const { uid } = isSignedIn ? await backend.player.auth.signInAnonymously() : { uid: 'nobody' };
  const vote = votePlace('roof', uid).join('/');
  if (entry) await backend.write(place, { ...ENTRY, ...entry });
  // By this the backend finds the entry that a vote is for.
  await backend.write('cugc/votes/votes/roof', { pre: CONTEST, uid: 'june' });
  // With `lst` equal to `vts` these votes are already contained in the ten of the entry, so the
  // page still starts at 10.
  if (votes) await backend.write(vote, { vts: votes, lst: votes });
  const { documents } = backend.player;
  // Taken before the spy replaces the method. Calling `documents.watch` from inside the mock would
  // end in the mock again.
  const watch = documents.watch.bind(documents) as typeof documents.watch;
  // Holds back whatever a watch hears until `votesArrive` resolves. By default that is resolved
  // already and the news passes almost at once.
  vi.spyOn(documents, 'watch').mockImplementation((path, changed, failed) =>
    watch(path, data => void votesArrive.then(() => changed(data as never)), failed),
  );
  TestBed.configureTestingModule({ providers: backend.providers });
  // The page takes its three ids from the address, so this must stand before the screen opens.
  await goTo({ presetId: CONTEST, authorId: 'june', submissionId: 'roof' });
  await TestBed.inject(VariasService).setVariable('sys_tickets', tickets);
  const ask = TestBed.inject(Ask);
  const said: unknown[] = [];
  // Keeps the headings of messages instead of showing them, and resolves at once so that nothing
  // waits for a player to close one.
  vi.spyOn(ask, 'tell').mockImplementation(async ({ subHeader }) => void said.push(subHeader));
  const confirm = vi.spyOn(ask, 'confirm').mockResolvedValue(true);
  const screen = await openScreen(SubmissionPage);
  const shows = (text: string) => expect.poll(screen.text).toContain(text);
  // Clicks without waiting for anything, which lets a test tap while an earlier vote is still on
  // its way.
  const giveVote = () => screen.all('app-vote-button button')[0].click();
  return {
    ...screen,
    backend,
    vote,
    said,
    confirm,
    shows,
    giveVote,
    tickets: () => TestBed.inject(VariasService).getCount('sys_tickets'),
  };
}

it('takes the first vote for free and a ticket for each further one, and never counts one twice', async () => {
  const { all, backend, vote, said, confirm, shows, giveVote, settle, text, tickets } = await visit({ tickets: 2 });
  const paid = vi.fn();
  TestBed.inject(EventsService).subscribe('reputation', paid);
  await shows('10 Votes');
  const totals: number[] = [];
  // Samples the total on the screen all the while, to catch even a short drop between two steps.
  const watching = setInterval(() => totals.push(Number(/(\d+) Votes/.exec(text())![1])));
  giveVote();
  await shows('Vote submitted Vote again? 11 Votes');
  // The result is announced in one status region. The next line makes sure that it does not lie
  // inside the button.
  expect(all('[role=status]').map(({ textContent }) => textContent!.trim())).toEqual(['Vote submitted: 11 Votes']);
  expect(all('button [role=status]')).toEqual([]);
  // `lst` reaches 1 once the backend has moved the vote into the entry.
  await expect.poll(() => backend.read(vote)).toMatchObject({ vts: 1, lst: 1 });
  // The free vote took no ticket and asked nothing.
  expect([await tickets(), confirm.mock.calls.length]).toEqual([2, 0]);

  // One tap more than there are tickets.
  for (let tap = 0; tap < 3; tap++) {
    // Each tap settles before the next. The first two take the two tickets and the third is turned
    // down, which leaves 3 votes and a total of 13.
    giveVote();
    await settle();
  }
  await expect.poll(() => backend.read(vote)).toMatchObject({ vts: 3, lst: 3 });
  await shows('13 Votes');
  clearInterval(watching);
  // A list that equals its sorted self has never fallen.
  expect(totals).toEqual(totals.toSorted((a, b) => a - b));
  // One question served all paid taps, and only the last one led to a message.
  expect([await tickets(), confirm.mock.calls.length, said]).toEqual([0, 1, ['Not enough Tickets']]);
  // Two events for three stored votes: the free one publishes none.
  expect(paid.mock.calls).toEqual([[{ source: 'vote', id: 'roof' }], [{ source: 'vote', id: 'roof' }]]);
});

it('never takes an early tap for a first vote', async () => {
  const arrived = Promise.withResolvers<void>();
  const { all, backend, vote, confirm, giveVote, settle, text } = await visit({
    tickets: 1,
    votes: 5,
    votesArrive: arrived.promise,
  });
  // The button is there although the five votes are still held back, so it wrongly looks as if
  // none had been given.
  await expect.poll(() => all('app-vote-button')).toHaveLength(1);
  expect(text()).toContain('Vote for this entry');
  giveVote();
  await settle();
  arrived.resolve();
  // Six proves that the tap waited for the five. Taken for a first vote, it would have been free
  // and without a question.
  await expect.poll(() => backend.read(vote)).toMatchObject({ vts: 6, lst: 6 });
  expect(confirm).toHaveBeenCalledOnce();
});

it('keeps the ticket when the vote does not arrive', async () => {
  const { backend, vote, said, shows, giveVote, tickets } = await visit({ tickets: 1, votes: 2 });
  await shows('Vote submitted');
  // Cut only after the votes have been read, so it is the write that fails and not the read before
  // it.
  backend.cut();
  giveVote();
  await expect.poll(() => said).toEqual(['Error']);
  // The total had gone up with the tap and has to come back to what is stored.
  await shows('10 Votes');
  expect([await tickets(), backend.read(vote)]).toEqual([1, { vts: 2, lst: 2 }]);
});

it('tells whoever is not signed in', async () => {
  const { giveVote, shows } = await visit({ isSignedIn: false });
  await shows('Vote for this entry');
  giveVote();
  await shows('You are not signed in.');
});

it('plays in the language that is chosen, and takes reports', async () => {
  const entry = { tloc: { EN: 'Up there', DE: 'Da oben' }, trl: true, langs: ['EN', 'DE'], sel: true };
  const { backend, all, enter, said, shows, tap } = await visit({ entry });
  const play = vi.spyOn(TestBed.inject(ContestsService), 'playSubmission').mockResolvedValue();
  await shows('Winner');
  await tap('Start');
  await tap('DE');
  // Start leaves the language out, while a language button passes its own.
  expect(play.mock.calls.map(([{ prj }, language]) => [prj, language])).toEqual([
    ['roof', undefined],
    ['roof', 'DE'],
  ]);
  await tap('Report a problem');
  await enter('Describe the problem', 'It is too high.');
  await tap('Submit report');
  // The message comes after the field has closed, so waiting for it makes the next check
  // dependable.
  await expect.poll(() => said).toEqual(['Report submitted']);
  expect(all('textarea')).toEqual([]);
  const reports = ['cugc', 'reports', 'presets', CONTEST, 'submissions', 'roof', 'reports'];
  expect((await backend.data.list(reports)).map(({ data }) => data)).toEqual([{ report: 'It is too high.' }]);
});

it('says that an entry is gone', async () => {
  const { shows } = await visit({ entry: null });
  await shows('Entry not found. It may have been deleted.');
});
