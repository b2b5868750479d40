/*
 * Pins the rules with fixed examples: how an id is read, which board it builds and what the small
 * helpers return. The boards are written out, so a change in the order of the random draws shows
 * up here.
 */
import { around, buildBoard, flip, parseLevelId, starsFor, themeForType } from './rules';
import { runePath } from './runes';

/**
 * One group of signs for each row, "#" for a cell that is on.
 */
const draw = (grid: readonly boolean[], size: number) =>
  grid
    .map((on, i) => (on ? '#' : '.') + (i % size === size - 1 ? ' ' : ''))
    .join('')
    .trim();

// Values out of range are pulled in: size 9 becomes 7 and 200 moves become 99. Of 50 taps on nine
// cells 8 are left, and 3 moves are raised to those 8.
it.each([
  [null, 'reset_easy', [4, 3, 7, 3]],
  ['RESET_EASY ', 'reset_easy', [4, 3, 7, 3]],
  ['a_hard_easy', 'a_hard_easy', [4, 3, 7, 3]],
  ['a_easy1_size07', 'a_easy1_size07', [7, 3, 7, 3]],
  ['x_size9_taps0_moves200_hints9', 'x_size9_taps0_moves200_hints9', [7, 1, 99, 5]],
  ['x_size2_taps50_moves3', 'x_size2_taps50_moves3', [3, 8, 8, 3]],
])('reads the level %s', (given, id, [size, taps, moves, hints]) => {
  expect(parseLevelId(given)).toEqual({ id, difficulty: 'easy', size, taps, moves, hints });
});

it.each([
  ['reset_easy', '.### #.#. ##.# #.##', [2, 8, 15]],
  ['ha4_18_reset_easy_1', '.#.. .##. #### ..#.', [0, 4, 10]],
  // Its first eight presses cancel each other out.
  ['reset_size4_taps8_470', '#.#. #.## #### ##.#', [2, 4, 5, 7, 8, 12, 13, 14]],
])('builds the same board for %s every time, and it can be solved', (id, drawn, pressed) => {
  const { grid, need } = buildBoard(parseLevelId(id));
  expect(draw(grid, 4)).toBe(drawn);
  expect(need.flatMap((needed, i) => (needed ? i : []))).toEqual(pressed);
  // Flips in place, so the board had to be drawn before.
  for (const cell of pressed) flip(grid, 4, cell);
  expect(grid).not.toContain(true);
});

it('knows neighbours, stars, runes and looks', () => {
  expect([around(0, 4), around(5, 4), around(15, 4)]).toEqual([
    [4, 1],
    [1, 9, 4, 6],
    [11, 14],
  ]);
  expect([2, 3, 5, 6].map(used => starsFor(used, 3))).toEqual([3, 3, 2, 1]);
  expect(runePath(25)).toBe('M8 2L3 8M3 8L8 14');
  // "toString" is inherited by every object and must not count as a type.
  expect(['reset_cam', 'lockon_hack', null, 'toString'].map(themeForType)).toEqual(['cam', 'hack', 'hack', 'hack']);
});
