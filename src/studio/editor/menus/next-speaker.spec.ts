/*
 * Checks how a line passes from one speaker to the next, on a cast of four where a and c carry
 * driv. nextSpeaker walks the whole cast and then the system's voice, while nextOfKind circles
 * among those with the same flag.
 */
import { expect, it } from 'vitest';
import { nextOfKind, nextSpeaker } from './next-speaker';

const cast = [{ id: 'a', driv: true }, { id: 'b' }, { id: 'c', driv: true }, { id: 'd' }];

// An unknown id counts as place 0, so the step from it leads to b.
it.each([
  [
    { c: 'a', sys: false },
    { c: 'b', sys: false },
  ],
  [
    { c: 'd', sys: false },
    { c: 'd', sys: true },
  ],
  [
    { c: 'd', sys: true },
    { c: 'a', sys: false },
  ],
  [
    { c: 'somebody else', sys: false },
    { c: 'b', sys: false },
  ],
])('goes through all who may speak, and the system: %j', (now, next) => expect(nextSpeaker(cast, now)).toEqual(next));

it('finds only the system where nobody may speak', () => {
  expect(nextSpeaker([], { c: 'a', sys: false })).toEqual({ c: 'a', sys: true });
  expect(nextSpeaker([], { c: 'a', sys: true })).toEqual({ c: 'a', sys: true });
});

it.each([
  ['a', 'c'],
  ['c', 'a'],
  ['b', 'd'],
  ['d', 'b'],
])('stays among those whom the player leads, or does not lead: %s', (now, next) =>
  expect(nextOfKind(cast, now)).toBe(next),
);

it('knows nobody else of the kind', () =>
  expect(nextOfKind([{ id: 'a', driv: true }, { id: 'b' }], 'a')).toBe(undefined));
