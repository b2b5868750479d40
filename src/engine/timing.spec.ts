/*
 * Runs timeOf over a table of messages and compares when typing starts and when the line arrives.
 * The base is 0, so the expected numbers are plain durations: the longest of pause, reading time
 * and one second, and then the typing on top. A row may add the line before, or change the pace.
 */
import { Message } from './story-format';
import { ANNA, BEN, says } from './testing/tiny-stories';
import { timeOf } from './timing';

/**
 * At 35 characters a second, 350 take 10 seconds to read, hence the 10_000 below. Typing them
 * would take 7 seconds, so the consent row shows that its single second does not depend on length.
 */
const long = 'x'.repeat(350);
/**
 * With gateHours at null, the games of a message do not count; a row overrides only what it needs.
 */
const pace = { pauseFactor: 1, gateHours: null };
const games = { mng: true, mngLev: [{ id: 'l1', ty: 'memory' }] };

describe('a line that is planned at 0', () => {
  it.each<[string, Partial<Message>, { after?: Partial<Message>; pace?: object; startTyping: number; at: number }]>([
    ['takes a second, and a second to type', says('Hi'), { startTyping: 1000, at: 2000 }],
    ['is typed at 50 characters a second', says('x'.repeat(100)), { startTyping: 1000, at: 3000 }],
    ['waits as its author says', says('Hi', { p: 2 }), { startTyping: 120_000, at: 121_000 }],
    ['waits a second when that is no number', says('Hi', { p: 'soon' }), { startTyping: 1000, at: 2000 }],
    [
      'waits less at a quicker pace',
      says('Hi', { p: 2 }),
      { pace: { pauseFactor: 4 }, startTyping: 30_000, at: 31_000 },
    ],
    [
      'follows what another has had to read',
      says('Hi', { c: BEN }),
      { after: says(long), startTyping: 10_000, at: 11_000 },
    ],
    ['follows the own line at once', says('Hi', { c: ANNA }), { after: says(long), startTyping: 1000, at: 2000 }],
    ['of a narrator is not typed', says(long, { nar: true }), { startTyping: 1000, at: 1000 }],
    ['of a log is not typed', says(long, { c: { i: 'mmorpg' } }), { startTyping: 1000, at: 1000 }],
    [
      'of the consent scene is always typed',
      says(long, { sys: true, scn: 'hlp_consent' }),
      { startTyping: 1000, at: 2000 },
    ],
    ['waits for games', says('Hi', games), { pace: { gateHours: 2 }, startTyping: 7_200_000, at: 7_201_000 }],
    ['ignores games that are switched off', says('Hi', games), { startTyping: 1000, at: 2000 }],
  ])('%s', (_, message, { after, pace: other, startTyping, at }) => {
    expect(timeOf(message as Message, after as Message, 0, { ...pace, ...other })).toMatchObject({ startTyping, at });
  });
});
