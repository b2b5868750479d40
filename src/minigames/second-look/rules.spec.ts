/*
 * These tests pin the rules of second look through their exported functions. Level ids go through
 * `parseLevelId` and `harderLevel`, while `spot` and `photo` build small photographs for
 * `chooseChanges` and `changeAt`. The tests share no state. Numbers sit just inside and just
 * outside a limit, so a changed preset, clamp or tolerance shows up here.
 */
import type { SecondLookPhoto, SecondLookSpot } from './photo';
import { changeAt, changesFor, chooseChanges, DIFFICULTIES, harderLevel, parseLevelId } from './rules';

const spot = (id: string, lv: 1 | 2 | 3, more: Partial<SecondLookSpot> = {}): SecondLookSpot => ({
  id,
  lv,
  box: [100, 100, 200, 200],
  ...more,
});
const photo = (...spots: SecondLookSpot[]): SecondLookPhoto => ({
  id: 'hall',
  w: 1080,
  h: 1822,
  original: 'hall-original.jpg',
  changed: 'hall-changed.jpg',
  spots,
});

const PORCH_EASY = { photo: 'porch', difficulty: 'easy', mix: [2, 1, 0], flips: 8, peek: 4, misses: 3 };

// An empty id falls back to the first level, but blanks are truthy and trim to an empty id. Of
// repeated numbers the last counts, then it is clamped: flips 2 and 30 give 12.
it.each([
  [undefined, { id: 'secondlook_easy' }],
  ['', { id: 'secondlook_easy' }],
  [' \n', { id: '' }],
  [
    ' Secondlook_WAITROOM_Hard_1 ',
    { id: 'secondlook_waitroom_hard_1', photo: 'waitroom', difficulty: 'hard', mix: [1, 2, 2], flips: 5, peek: 3 },
  ],
  [
    'easy_waitroom_nightmare_fentrain',
    { photo: 'fentrain', difficulty: 'nightmare', mix: [1, 3, 3], flips: 3, peek: 2 },
  ],
  ['flips0_misses0', { flips: 1, misses: 1 }],
  ['flips2_flips30_misses9', { flips: 12, misses: 5 }],
  ['flips_flips7x_misses_constructor_veryeasy', {}],
])('reads the level %j', (id, expected) => {
  expect(parseLevelId(id)).toEqual({ id, ...PORCH_EASY, ...expected });
});

// The first id names no difficulty, so a word is appended; after that the word is replaced in
// place. Nightmare has no successor and stays.
it('goes on with the same photograph, one step harder each time', () => {
  const levels = ['ha4_secondlook_waitroom_misses2'];
  for (let n = 0; n < 5; n++) levels.push(harderLevel(parseLevelId(levels[n])).id);
  expect(levels.slice(1).map(id => id.replace('ha4_secondlook_waitroom_misses2_', ''))).toEqual([
    'medium',
    'hard',
    'veryhard',
    'nightmare',
    'nightmare',
  ]);
  expect(DIFFICULTIES.map(changesFor)).toEqual([3, 4, 5, 6, 7]);
});

it('always shows the key changes, and draws the others by tier', () => {
  const hall = photo(
    spot('clock', 1),
    spot('guest', 1, { key: true }),
    spot('door', 1),
    spot('host', 1, { key: true }),
    spot('rug', 2),
    spot('cup', 2),
    spot('pen', 2),
    spot('key', 3),
  );
  const last = () => 0.999;
  const idsOf = (mix: [number, number, number]) => chooseChanges(hall, mix, last).map(({ id }) => id);
  // Two keys fill more than the share of their tier; the last tier has one to give.
  expect(idsOf([1, 2, 2])).toEqual(['guest', 'host', 'rug', 'cup', 'key']);
  expect(idsOf([3, 0, 0])).toEqual(['guest', 'host', 'clock']);
  // The two keys come first, so index 2 holds the drawn one.
  const drawn = new Set(Array.from({ length: 200 }, () => chooseChanges(hall, [0, 1, 0], Math.random)[2].id));
  expect(drawn).toEqual(new Set(['rug', 'cup', 'pen']));
});

it('finds the nearest change within reach of a tap', () => {
  const vase = spot('vase', 1, { more: [[100, 300, 120, 320]], fill: [[400, 100, 500, 200]] });
  // It shares x 150 to 200 with the vase. At 175 both distances are 0, and the strict comparison
  // keeps the earlier spot; at 230 the vase is 30 away.
  const lamp = spot('lamp', 1, { box: [150, 100, 250, 200] });
  const hall = photo(vase, lamp);
  const found = (x: number, y: number, spots = [vase]) => changeAt(x, y, spots, hall)?.id;
  // The reach is 0.04 × 1080 = 43.2: x 60 is 40 from the box, x 56 is 44.
  expect([found(60, 150), found(56, 150)]).toEqual(['vase', undefined]);
  // Across a corner it is farther.
  expect([found(70, 70), found(69, 69)]).toEqual(['vase', undefined]);
  // `more` boxes count, here from 20 below; `fill` is not measured.
  expect([found(110, 340), found(450, 150)]).toEqual(['vase', undefined]);
  // Where two overlap, the first one counts.
  expect([found(175, 150, [vase, lamp]), found(175, 150, [lamp, vase]), found(230, 150, [vase, lamp])]).toEqual([
    'vase',
    'lamp',
    'lamp',
  ]);
  expect(found(150, 150, [])).toBeUndefined();
});
