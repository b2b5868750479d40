/*
 * Votes in a poll through the component and a test backend, then checks the rows drawn, the counts
 * stored and the pure reckoning of results. The helper show() signs the player in, if online,
 * before it freezes the clock, and later() moves the clock past the component's second look at the
 * counts. Other players are made on the same backend, so their votes meet in one document.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { PostPoll } from './post-poll';
import { readCounts, resultsOf } from './poll-results';

const poll = { q: 'What is he called?', o: ['Gerald', 'Receipt', 'He'] };

async function show(backend = testBackend(), isOnline = true) {
  const id = 'the_robot';
  TestBed.configureTestingModule({ providers: backend.providers });
  if (isOnline) await backend.player.auth.signInAnonymously();
  vi.useFakeTimers();
  const screen = await openScreen(PostPoll, { post: { id, poll } });
  const rows = () => screen.all('button').map(row => row.textContent?.trim().replace(/\s+/g, ' '));
  const counts = () => backend.read(`socials2_polls/${id}`);
  // The component asks again 2.5 s after a vote; 3 s take the test past that.
  const later = async () => {
    await vi.advanceTimersByTimeAsync(3_000);
    await screen.settle();
  };
  return { backend, screen, rows, counts, later };
}

it('counts a vote, and moves it when the player thinks again', async () => {
  const { backend, screen, rows, counts, later } = await show();
  const other = backend.newPlayer();
  // A player who has not signed in is not counted; the same call counts after signing in.
  await other.functions.get('verify', { id: 'poll_the_robot_0' });
  expect(counts()).toBeNull();
  await other.auth.signInAnonymously();
  await other.functions.get('verify', { id: 'poll_the_robot_0' });
  // Someone has voted by now, but no percentages show until this player has too.
  expect(rows()).toEqual(['Gerald', 'Receipt', 'He']);

  await screen.tap('Receipt');
  await later();
  expect(rows()).toEqual(['Gerald 50%', 'Receipt 50%', 'He 0%']);
  expect(counts()).toEqual({ o0: 1, o1: 1 });

  // Tapping one's own choice changes nothing. The next tap moves the vote on the screen at once,
  // before the stored counts follow.
  await screen.tap('Receipt 50%');
  await screen.tap('Gerald 50%');
  expect(rows()).toEqual(['Gerald 100%', 'Receipt 0%', 'He 0%']);
  await later();
  expect(counts()).toEqual({ o0: 2, o1: 0 });
  expect(screen.text()).toContain('Votes · 2');
});

it('remembers the vote, and shows it without a connection', async () => {
  // Set before the component opens, as the vote is read when it is first needed. With no counts to
  // be had, the own vote stands alone and makes 100%.
  localStorage.setItem('poll_the_robot', '2');
  const backend = testBackend();
  backend.cut();
  const { rows, later } = await show(backend, false);
  await later();
  expect(rows()).toEqual(['Gerald 0%', 'Receipt 0%', 'He 100%']);
});

it('counts nothing for options and posts that cannot be', async () => {
  const { backend } = await show();
  // In turn: an option beyond the four, a post id that is no name, an empty one, and a change that
  // names one option instead of the old and the new.
  for (const id of ['poll_the_robot_4', 'poll_.._1', 'poll__1', 'pollchg_the_robot_1']) {
    await backend.player.functions.get('verify', { id });
  }
  expect(await backend.player.documents.list(['socials2_polls'])).toEqual([]);
});

it('shows at most four options, the own vote and who leads', () => {
  const six = { q: '?', o: ['a', 'b', 'c', 'd', 'e', 'f'] };
  const show = (stored: object | null, mine: number, of = six) =>
    resultsOf(of, readCounts(of, stored as Record<string, unknown>, mine), mine)
      .map(({ pct, mine: own, top }) => `${pct}${own ? ' mine' : ''}${top ? ' top' : ''}`)
      .join(', ');
  // The own vote is not in the stored counts yet, so its 0 is raised to 1: 5 and 1 of 6 are 83 and
  // 17.
  expect(show({ o0: 5, o1: 0 }, 1)).toBe('83 top, 17 mine, 0, 0');
  // Those who tie for the lead are all on top. A negative count is taken as 0, and the sixth
  // option is left out.
  expect(show({ o0: 1, o1: 1, o2: 1, o3: -4, o5: 9 }, -1)).toBe('33 top, 33 top, 33 top, 0');
  expect(show(null, 9)).toBe('0, 0, 0, 0');
  // A count that is no number is 0, and the own vote makes it 1.
  expect(show({ o0: 'many' }, 0)).toBe('100 mine top, 0, 0, 0');
});
