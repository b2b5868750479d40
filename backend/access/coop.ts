/** Runs of stories for two players: who knows the code of a run may look at it, and sit down where a seat is free. */
import { LETTERS } from '../limits.ts';
import type { Data } from '../../src/platform/documents/values.ts';
import {
  all,
  any,
  becomes,
  both,
  condition,
  either,
  elsewhere,
  isGone,
  isNew,
  isOne,
  named,
  signedIn,
} from './conditions.ts';
import { anything, holds, number, orNull, record, text } from './fields.ts';
import type { Access } from './index.ts';

export type Seat = 'a' | 'b';

/** The seat that the player holds in a run. */
export function seatOf(run: Data | null | undefined, uid: string | null): Seat | null {
  const holds = (seat: Seat) => uid !== null && (run?.[seat] as Data | null | undefined)?.['u'] === uid;
  return holds('a') ? 'a' : holds('b') ? 'b' : null;
}

const ME = 'request.auth.uid';

const mark = text(LETTERS.mark);
const player = record('Player', { u: mark, n: text(LETTERS.name), g: mark, l: mark, p: text(LETTERS.picture) });
const isRun = holds({ story: mark, lead: mark, createdAt: number, a: player, b: orNull(player) });
const isVariable = holds({ v: anything, by: mark, at: number });

/** Its creator sits in the first seat, and the second one is free. */
const begins = all(
  isNew,
  condition(
    ({ uid, next }) => seatOf(next, uid) === 'a' && next!['b'] === null,
    ({ next }) => `${next}.a.u == ${ME} && ${next}.b == null`,
  ),
);

/** Players change their own seat, or take the free one, and nothing else. */
const keepsToSeat = condition(
  ({ uid, now, next }) => {
    const before = now();
    const seat = seatOf(before, uid) ?? (before?.['b'] === null ? 'b' : null);
    return !!seat && seatOf(next, uid) === seat && isSameBut(seat, before!, next!);
  },
  ({ right, now, next }) => {
    if (right !== 'update') return 'false';
    const changes = (seat: Seat) => `${next}.diff(${now}).affectedKeys().hasOnly(['${seat}'])`;
    const first = both(`${now}.a.u == ${ME}`, `${next}.a.u == ${ME}`, changes('a'));
    const isFree = either(`${now}.b == null`, `${now}.b.u == ${ME}`);
    return either(first, both(`${now}.a.u != ${ME}`, isFree, `${next}.b.u == ${ME}`, changes('b')));
  },
);

const plays = (seat: Seat) =>
  condition(
    ({ uid, now }) => seatOf(now(), uid) === seat,
    ({ now }) => (seat === 'a' ? `${now}.a.u == ${ME}` : `${now}.a.u != ${ME} && ${now}.b.u == ${ME}`),
  );

const playsIn = named('playsIn', elsewhere('coop/{code}', any(plays('a'), plays('b'))));

const isSeat = (seat: Seat) =>
  condition(
    ({ at }) => at['seat'] === seat,
    ({ at }) => `${at['seat']} == '${seat}'`,
  );

const holdsSeat = named(
  'holdsSeat',
  elsewhere('coop/{code}', any(all(isSeat('a'), plays('a')), all(isSeat('b'), plays('b')))),
);

/** It says which seat it comes from. */
const isSigned = any(
  all(becomes('by', 'a'), elsewhere('coop/{code}', plays('a'))),
  all(becomes('by', 'b'), elsewhere('coop/{code}', plays('b'))),
);

export const coop: Access = {
  documents: {
    'coop/{code}': {
      read: all(signedIn, isOne),
      write: all(any(begins, keepsToSeat), isRun),
      without: leaveSeat,
      foundBy: ['a.u', 'b.u'],
    },
    // What was answered stays so, as the partner's story has gone on with it.
    'coop/{code}/vars/co_{name}': { read: playsIn, write: all(isNew, isSigned, isVariable) },
    'coop/{code}/vars/_left_{seat}': { read: playsIn, write: all(holdsSeat, any(isGone, isVariable)) },
    'coop/{code}/vars/{mark}': { read: playsIn },
    'coop/{code}/seen/{seat}': { read: playsIn, write: all(holdsSeat, any(isGone, holds({ at: number }))) },
  },
};

/** The seat is not free again: the partner reads that nobody sits there any more. */
function leaveSeat(run: Data, uid: string): Data {
  const seat = seatOf(run, uid);
  return seat ? { ...run, [seat]: { u: '', n: '', g: 'unknown' } } : run;
}

function isSameBut(seat: Seat, before: Data, next: Data): boolean {
  const fields = new Set([...Object.keys(before), ...Object.keys(next)]);
  fields.delete(seat);
  return [...fields].every(field => JSON.stringify(before[field]) === JSON.stringify(next[field]));
}
