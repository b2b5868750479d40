/** Nobody waits for long because strangers ask for much. */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TakesLong, Turns, type Asker } from '../../../backend/turns.ts';

/**
 * Time moves only when a task adds to it. It is not set back between tests, so they measure from a
 * `began` of their own.
 */
let now = 0;
// `void` matters: vitest would take a returned function for a cleanup and call it, and the spy is
// a function.
beforeEach(() => void vi.spyOn(performance, 'now').mockImplementation(() => now));
afterEach(() => vi.restoreAllMocks());

const STRANGERS = 250;

/** Each stranger asks once over a line of their own, then comes back with a new one. */
function waitBeside(strangers: (n: number) => Asker, tookMs: number): number {
  // Lets every stranger ask, serves a first round and lets them all ask again. Then one player
  // puts ten questions, each after the answer to the last, and the result is the time all ten
  // took.
  const turns = new Turns();
  const ask = (asker: Asker, ms: number, done = () => {}) =>
    turns.add(turns.newLine(asker), { work: () => (now += ms), done, failed: () => {} });
  // The callback says stop after it has said go on `tasks` times. With 0 it stops at the first
  // asking, so the player's wait is measured in the smallest steps.
  const work = (tasks: number) => {
    for (const { task } of turns.take(() => !tasks--)) task.done(task.work(true));
  };
  const askAll = () => {
    for (let n = 0; n < STRANGERS; n++) ask(strangers(n), tookMs);
  };
  askAll();
  work(STRANGERS - 1);
  askAll();

  let answered = Infinity;
  const began = now;
  for (let question = 0; question < 10; question++) {
    answered = Infinity;
    ask({ from: 'home', uid: 'mara' }, 1, () => (answered = now));
    while (answered === Infinity) work(0);
  }
  return answered - began;
}

it('hears somebody from elsewhere at once, however many strangers ask from one address', () => {
  // Allows each question one stranger's task of 200 ms, already begun, and its own 1 ms.
  expect(waitBeside(n => ({ from: 'school', uid: `${n}` }), 200)).toBeLessThanOrEqual(10 * 201);
});

it('hears who arrives before the others ask again, though somebody was just told a long answer', () => {
  const turns = new Turns();
  const ask = (from: string) =>
    turns.add(turns.newLine({ from, uid: null }), { work: () => (now += 100), done: () => {}, failed: () => {} });
  const next = () =>
    Array.from(
      turns.take(() => true),
      ({ task, asker }) => (task.work(true), asker),
    )[0];
  for (const from of ['a', 'b', 'c', 'a', 'b', 'c']) ask(from);
  const first = next();
  turns.charge(first, 1_000);
  turns.spend(first)();
  // Five older tasks still wait here, yet the newcomer must be among the next three.
  ask('home');
  expect([next(), next(), next()].map(({ from }) => from)).toContain('home');
});

it('answers a player before it begins anew with whoever has had much time', () => {
  const turns = new Turns();
  const ask = (from: string, ms: number) =>
    turns.add(turns.newLine({ from, uid: null }), { work: () => (now += ms), done: () => {}, failed: () => {} });
  const round = () =>
    Array.from(
      turns.take(moreMs => moreMs > 20),
      ({ task, asker }) => (task.work(true), asker.from),
    );
  ask('school', 400);
  round();
  for (const from of ['school', 'home', 'inn']) ask(from, 1);
  // School asked first but has had 400 ms, so the other two go before it and it gets the next
  // round.
  expect([round(), round()]).toEqual([['home', 'inn'], ['school']]);
});

it('hears a player soon beside a stranger at the same address who comes back again and again', () => {
  // Address and bound are shared with the player this time; only the `uid` tells the two apart.
  expect(waitBeside(() => ({ from: 'home', uid: 'eve' }), 200)).toBeLessThanOrEqual(10 * 201);
});

it('lets a player go before strangers from everywhere who each begin with something long', () => {
  const turns = new Turns();
  const ask = (from: string, ms: number) => {
    const work = (mayTakeLong: boolean) => {
      if (ms > 20 && !mayTakeLong) throw new TakesLong();
      now += ms;
    };
    turns.add(turns.newLine({ from, uid: null }), { work, done: () => {}, failed: () => {} });
  };
  for (let stranger = 0; stranger < STRANGERS; stranger++) ask(`${stranger}`, 200);
  let waiting = STRANGERS;
  const began = now;
  for (const turn of turns.take(() => false)) {
    try {
      // On the first turn nothing was put off, so the long tasks throw before they move the clock.
      // Only a second turn lets them run.
      turn.task.work(!!turn.task.wasPutOff);
    } catch {
      turns.putOff(turn);
      // Who comes only now finds them all waiting for their second turn.
      if (!--waiting) ask('home', 1);
    }
    if (turn.asker.from === 'home') break;
  }
  // At most one long task of 200 ms may come before the player's 1 ms, though 250 are waiting.
  expect(now - began).toBeLessThanOrEqual(201);
});
