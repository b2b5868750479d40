/** Things with many lines. */
import { along, arc, circle, pair, pen, type Point, star, whole } from './pen.ts';

/**
 * Each entry is a flat list of strokes, on coordinates where 50 is the middle. What pair gives is
 * a list, so it needs the spread; a path for whole starts and ends at x = 50 and describes the
 * right half only. In the web, the sine is zero at every eighth of the turn, so the threads meet
 * the spokes at full radius; midway between two spokes the outer one comes in to 38 * 0.84 =
 * 31.92. The table uses around while the module still loads, which works because function
 * declarations are hoisted; a const arrow below the table wouldn't be ready yet.
 */
export const DETAILED = {
  seal: [circle(50, 53, 42), star(50, 53, 42, 3, 1), pen('M33 74V40H67V74'), circle(50, 57, 13)],
  key: [circle(50, 24, 16), circle(50, 24, 6), pen('M50 40V94'), pen('M50 74H68'), pen('M50 90H68')],
  candle: [
    whole('M50 10C56 20 62 26 62 33C62 41 56 44 50 44'),
    pen('M50 44V54'),
    pen('M38 82V54H62V82'),
    pen('M14 82H76Q72 94 60 94H30Q18 94 14 82Z'),
    circle(84, 82, 8),
  ],
  padlock: [pen('M22 44H78V90H22Z'), pen('M34 44V30C34 4 66 4 66 30V44'), circle(50, 62, 5), pen('M50 67V78')],
  ladder: [...pair('M68 6V94'), ...[18, 34, 50, 66, 82].map(y => pen(`M32 ${y}H68`))],
  bell: [whole('M50 20C66 20 70 34 70 48C70 64 78 68 86 78H50'), circle(50, 14, 6), pen('M40 78C40 92 60 92 60 78')],
  sigil: [
    pen('M50 8V92'),
    circle(50, 44, 14),
    pen('M18 70H82'),
    ...pair('M82 70V58'),
    ...pair('M50 16C62 10 74 16 74 28'),
  ],
  house: [
    pen('M8 48L50 10L92 48'),
    pen('M20 37V90H80V37'),
    pen('M42 90V62H58V90'),
    circle(50, 40, 6),
    pen('M66 25V12H78V35'),
  ],
  skull: [
    whole('M50 8C78 8 90 28 86 50C84 62 74 62 72 68V88H50'),
    circle(36, 46, 9),
    circle(64, 46, 9),
    pen('M50 58L45 68H55Z'),
    pen('M42 76V88'),
    pen('M58 76V88'),
  ],
  spider: [
    pen('M50 6V34'),
    circle(50, 41, 7),
    circle(50, 62, 14),
    ...pair('M56 38L74 28L82 10'),
    ...pair('M57 44L80 42L94 28'),
    ...pair('M62 55L82 58L94 76'),
    ...pair('M60 72L74 76L80 94'),
  ],
  web: [
    ...Array.from({ length: 8 }, (_, n) => along(1, part => around(43 * part, n / 8))),
    // Between two spokes each thread sags towards the middle.
    ...[14, 26, 38].map(radius =>
      along(64, part => around(radius * (1 - 0.16 * Math.abs(Math.sin(8 * Math.PI * part))), part)),
    ),
  ],
  lantern: [
    arc(50, 24, 14, -90, 90),
    whole('M50 24H66L72 34H50'),
    ...pair('M68 34C74 46 74 62 68 76'),
    whole('M50 76H70L74 90H50'),
    whole('M50 44C56 52 58 56 58 60C58 66 54 68 50 68'),
  ],
  camera: [pen('M8 30H30L37 18H63L70 30H92V82H8Z'), circle(50, 55, 18), circle(50, 55, 8), pen('M78 40H83')],
  pumpkin: [
    whole('M50 26C74 16 94 32 92 56C90 82 70 92 50 86'),
    pen('M50 26C50 18 54 12 60 10'),
    ...pair('M58 50L65 38L74 50Z'),
    pen('M26 62L38 70L44 64L50 72L56 64L62 70L74 62'),
  ],
  scythe: [pen('M36 94L64 10'), pen('M64 10C40 4 16 16 8 42C24 26 42 24 60 23'), pen('M47 60L60 64')],
  providence: [
    pen('M50 18L88 84H12Z'),
    pen('M30 64Q50 44 70 64Q50 80 30 64'),
    circle(50, 63, 5),
    pen('M50 4V10'),
    ...pair('M72 34L82 28'),
    ...pair('M84 54L94 50'),
  ],
  planchette: [whole('M50 6C54 24 84 36 86 64C88 88 64 94 50 82'), circle(50, 46, 12)],
  bat: [whole('M50 36L55 26L59 38Q67 40 71 26Q88 32 96 52Q86 50 80 60Q72 55 66 64Q57 62 50 76')],
};

/** A point at a part of the whole turn, clockwise from the top. */
function around(radius: number, part: number): Point {
  // The part is a share of a turn, not degrees: 1/8 is 45 degrees, and 0 and 1 give the same
  // direction, which closes the web's threads.
  const angle = 2 * Math.PI * part;
  // y grows downwards, hence the minus: part 0 lands at the top, (50, 50 - radius), and part 0.25
  // on the right, (50 + radius, 50).
  return [50 + radius * Math.sin(angle), 50 - radius * Math.cos(angle)];
}
