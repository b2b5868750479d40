/** Things of a few lines. */
import { arc, circle, ellipse, pair, pen, star, whole } from './pen.ts';

/**
 * Each list holds the strokes of one symbol, written on the field of 100 and scaled to 0 to 1 by
 * the helpers. A path for `whole` must start and end at x = 50, where its mirror image is joined
 * on: the pine runs from 50 8 down to 50 82 and back up. `pair` gives two strokes, so it is spread
 * into the list. The arcs of the crescent meet because both end near 70.9 17.2 and 70.9 82.8; a
 * change to one angle, radius or middle pulls them apart. The heptagram takes every second tip and
 * closes after two turns.
 */
export const MEDIUM = {
  eye: [pen('M12 50Q50 6 88 50'), pen('M12 50Q50 94 88 50'), circle(50, 50, 11)],
  heptagram: [star(50, 52, 44, 7, 2)],
  hourglass: [
    pen('M24 10H76'),
    pen('M24 90H76'),
    ...pair('M68 10C68 36 54 40 54 50C54 60 68 64 68 90'),
    pen('M38 90L50 76L62 90'),
  ],
  crescent: [arc(48, 50, 40, 145, 395), arc(68.2, 50, 32.9, 175.2, 364.8)],
  pine: [whole('M50 8L68 32H60L78 57H68L86 82H50'), pen('M44 82V94H56V82')],
  mountain: [pen('M6 84L40 20L57 51L67 36L94 84Z'), pen('M29 41L35 50L41 42L47 50L51 41')],
  envelope: [pen('M10 24H90V78H10Z'), pen('M10 24L50 56L90 24')],
  speech: [
    pen('M22 16H78Q90 16 90 28V54Q90 66 78 66H48L28 86V66H22Q10 66 10 54V28Q10 16 22 16Z'),
    ...[32, 50, 68].map(x => circle(x, 41, 1.8)),
  ],
  phone: [pen('M36 8H64Q72 8 72 16V84Q72 92 64 92H36Q28 92 28 84V16Q28 8 36 8Z'), pen('M44 19H56'), circle(50, 80, 4)],
  battery: [pen('M8 32H82V68H8Z'), pen('M82 43H92V57H82'), pen('M22 44V56'), pen('M36 44V56')],
  signal: [...[18, 36, 54].map(radius => arc(50, 78, radius, -45, 45)), circle(50, 78, 3)],
  door: [pen('M26 90V10H74V90'), pen('M12 90H88'), circle(64, 52, 3), pen('M38 22H62V40H38Z')],
  mirror: [ellipse(50, 36, 25, 29), pen('M45 65L43 88Q50 96 57 88L55 65'), pen('M38 42L54 22')],
  book: [...pair('M50 28C64 16 78 16 92 22V76C78 70 64 70 50 82'), pen('M50 28V82')],
  ghost: [whole('M50 10C72 10 80 26 80 46V88L70 78L60 88L50 78'), circle(40, 42, 4), circle(60, 42, 4)],
  chalice: [whole('M50 12H76C76 40 66 52 50 52'), pen('M50 52V78'), whole('M50 78Q64 80 72 90H50')],
  dagger: [whole('M50 36H60V70L50 94'), pen('M28 36H72'), pen('M50 36V20'), circle(50, 14, 6)],
  coffin: [whole('M50 6H62L76 30L64 94H50'), pen('M50 24V62'), pen('M40 36H60')],
  hammer: [pen('M24 14H62Q78 16 86 36Q72 32 62 38H24Z'), pen('M42 38V92H56V38')],
  anchor: [
    circle(50, 15, 7),
    pen('M50 22V88'),
    pen('M34 36H66'),
    pen('M14 56C16 78 32 88 50 88C68 88 84 78 86 56'),
    ...pair('M72 64L86 54L94 68'),
  ],
};
